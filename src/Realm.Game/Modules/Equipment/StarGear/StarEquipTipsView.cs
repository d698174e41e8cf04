namespace Realm.Game.Modules.Equipment.StarGear;

/// <summary>Explains a piece of star gear, with the bonuses of the suit at its grade.</summary>
public sealed class StarEquipTipsView : BaseView<StarEquipTipsView>
{
    public override string url => "UI/Tips/StarEquipTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool waiting => false;
    public override bool IsAdaptive => true;

    [Child("info/item")]                      UISprite icon;
    [Child("info/lab_name")]                  UILabel lab_name;
    [Child("info/lab_parts")]                 UILabel lab_parts;
    [Child("info/lab_grade")]                 UILabel lab_grade;
    [Child("info/Score/lab_fightPoint")]      UILabel lab_fightPoint;
    [Child("panel/table/baseattr/lab_value")] UILabel attributes;
    [Child("panel/table/forgeAttr/suit")]     SceneObject suits;
    [Child("Grid/use")]                       Button use;
    [Child("Grid/unUse")]                     Button unUse;
    [Child("close")]                          Button close;

    TipsFrame? frame;
    PGoods? pgoods;
    SysEquipVo? Equipvo;
    bool showBtns, showUnuse;

    public void OpenView(PGoods pgoods, bool showBtns, bool showUnuse)
    {
        if (pgoods.EquipRow is not { } row) return;
        (this.pgoods, Equipvo, this.showBtns, this.showUnuse) = (pgoods, row, showBtns, showUnuse);
        OpenView();
    }

    public override void Init()
    {
        frame = new(gameObject!);
        (use.onClick, unUse.onClick, close.onClick) = (OnUseClick, OnUnUseClick, OnClickClose);
    }

    public override void HandleAfterOpenView()
    {
        if (pgoods == null || Equipvo == null) return;
        WatchPresses();
        InitInfo(Equipvo);
        InitBaseAttr(pgoods);
        InitSuitAttr(Equipvo);
        UpdateItemFloorAndBox();
        frame!.Arrange();
    }

    public override void SelfAdaptive() => gameObject!.LocalPosition = new(0, 0, gameObject.LocalPosition.Z);

    void InitInfo(SysEquipVo row)
    {
        lab_name.text = GoodsConst.ConvertColorFormat(row.color, true) + row.name;
        lab_grade.text = Word("StarEquipTipsView_200", row.grade);
        lab_parts.text = Word("StarEquipTipsView_300") + VoUtils.GetStarEquipPosName(row.pos);
        (unUse.Owner.Active, use.Owner.Active) = (showBtns && showUnuse, showBtns && !showUnuse);
        icon.SetEquiptIcon(row.icon);
        lab_fightPoint.text =
            Word("EquiptTipsView_3900") + CommonPart.Amount(GoodsConst.CalcFightPoint(PlayerConst.GetPKeyValueBySysVo(row.attribute)));
    }

    void InitBaseAttr(PGoods piece) => attributes.text = EquipFacts.Lines(GoodsConst.GetEquipProperty(piece));

    void InitSuitAttr(SysEquipVo row)
    {
        var bonuses = BaseDataMgr.instance.GetItems<SysSuitAttVo>(suit =>
            suit.suit == StarEquipMode.Suit && suit.grade == row.grade && suit.attribute.Length > 0);
        foreach (var (cell, bonus) in VoUtils.GetGameObjList(suits, suits.Children[0], bonuses.Count).Zip(bonuses))
        {
            StarSuitCell.ShowTitle(cell, Word("StarEquipTipsView_100", bonus.grade, bonus.num));
            StarSuitCell.ShowPlaces(cell, StarEquipMode.Worn, row.grade, dim: false);
            StarSuitCell.ShowLines(cell.Find("attr")!.Get<UIGrid>()!,
                [.. EquipFacts.Pairs(bonus.attribute).Select(pair => StarSuitCell.Line(pair[0], pair[1], StarSuitCell.Pale, false))]);
        }
    }

    void UpdateItemFloorAndBox() => frame!.ShowQuality(Equipvo!.color, false);

    // ---- clicks

    void WatchPresses() => Platform.Timers.After(0, () => UIEvents.pressHook = OnGlobalClickHandler, gameObject!.Scope);

    void OnGlobalClickHandler(SceneObject? pressed)
    {
        if (!IsOpened || gameObject is not { } window || pressed == null) return;
        if (CommonMode.IsChild(window, pressed) || GuideModel.Instance.IsShowGuide) WatchPresses();
        else CloseView();
    }

    public override void OnReturn() => use.PressByKey();

    void OnUseClick(SceneObject button)
    {
        uint id = pgoods!.id;
        CloseView();
        if (OpenLevelLimitManager.CheckOpenState(Function.StarMarks, false))
        {
            // First, since the bag takes the star page with it.
            if (GoodsView.Instance.IsOpened) GoodsView.Instance.CloseView();
            AlchemyView.Instance.InitOpenView(AlchemyType.XingHen, 0);
        }
        GoodsControl.Instance.Sen_5_47(id);
    }

    void OnUnUseClick(SceneObject button)
    {
        EquipPutOnMode.Instance.NoteTakenOff(pgoods!.id);
        GoodsControl.Instance.Sen_5_48(pgoods.id);
        CloseView();
    }

    /// <summary>For scripts: no button offers it.</summary>
    public void OnAuctionClick(SceneObject button)
    {
        ViewManager.CloseAllView();
        AuctionView.Instance.OpenAuctionView(Function.AuctionPage5, pgoods!.id);
    }

    public override void HandleBeforeCloseView()
    {
        if (UIEvents.pressHook == OnGlobalClickHandler) UIEvents.pressHook = null;
        base.HandleBeforeCloseView();
    }
}
