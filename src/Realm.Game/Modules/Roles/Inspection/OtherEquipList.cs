using Realm.Engine.Motion;
using Page = Realm.Game.Modules.Equipment.Worn.EquipList.ShowEquiptType;

namespace Realm.Game.Modules.Roles.Inspection;

/// <summary>What another player wears, set by set, around its figure. It stands in <see cref="OtherInfoView"/>, which drives it.</summary>
public sealed partial class OtherEquipList : BaseView<OtherEquipList>
{
    const float FlipSeconds = 0.12f, AloneAlpha = 0.2f;
    const string Reached = "[00cc2d]{0}[-]", Grey = "[7c7c7c]{0}[-]";

    static readonly Vector3 PlaceInWindow = new(-292, -25, 0), PlaceElsewhere = new(-418, 27, 0);

    public override string url => "UI/Role/EquipList.assetbundle";
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;
    public override bool waiting => false;

    [Child("Background/TypeTog")]                 UIGrid go_typeTog;
    [Child("Background/TypeTog/0")]               SceneObject btn_mode;
    [Child("Background/TypeTog/btn_Blood")]       Button btn_blood;
    [Child("Background/TypeTog/btn_Star")]        Button btn_star;
    [Child("Background/go_markRoot/go_funcMark")] UISprite go_funcMark;
    [Child("Background/role/model")]              TurningModel modelSpin;
    [Child("Background/role/model/zhanli")]       UILabel zhanLi;
    [Child("Background/role/fight_bg/Label")]     CountUp txtFightNum;
    [Child("Background/left")]                    SceneObject EquiptList;
    [Child("Background/btns/btn_4")]              Button btn4;
    [Child("Background/btns/btn_5")]              Button btn5;
    [Child("Background/btns/btn_5/background")]   UISprite loveGround;
    [Child("flowerTips")]                         SceneObject flowerTips;
    [Child("flowerTips/txt/curCharm")]            UILabel txtFlowerCharm;
    [Child("flowerTips/txt/attrList")]            UILabel txtFlowerAttrList;
    [Child("flowerTips/txt/totalAttr")]           UILabel txtFlowerAttrTotal;
    [Child("loveTips")]                           SceneObject loveTips;
    [Child("loveTips/txt/loverName")]             UILabel txtLoverName;
    [Child("loveTips/txt/loveValue")]             UILabel txtIntimate;
    [Child("loveTips/txt/attrList")]              UILabel txtLoveAttrList;
    [Child("loveTips/txt/totalAttr")]             UILabel txtLoveAttrTotal;

    SceneObject? parent;
    byte curSet;
    int VpTimeId;

    public Page CurEquiptType { get; private set; } = Page.RoleEquipt;
    public RoleDisplay? RoleModel => modelSpin.Display as RoleDisplay;

    static RoleMode Store => RoleMode.Instance;

    public void OpenView(SceneObject parent)
    {
        this.parent = mParentObject = parent;
        OpenView();
    }

    // ---- opening

    public override void Init()
    {
        // The window around it says who this is.
        foreach (string own in (ReadOnlySpan<string>)["name", "vip", "exp"]) FindChild("Background/" + own)!.Active = false;
        (btn_blood.onClick, btn_star.onClick) = (OnBloodEquipBtnClick, OnStarEquipBtnClick);
        (btn4.onPress, btn5.onPress) = (onFlowerPress, onLovePress);
        foreach (var column in EquiptList.Children)
            column.Add(new TweenRotation { to = new(0, 90, 0), duration = FlipSeconds, Enabled = false });
        GetLeftItemList();
    }

    public override void HandleAfterOpenView()
    {
        createEquiptTog();
        CMessageModel.Instance.TriggerModelInUI();
        loveGround.alpha = string.IsNullOrEmpty(Store.Inspected?.loveName) ? AloneAlpha : 1;
        bool inWindow = parent == OtherInfoView.Instance.gameObject;
        gameObject!.PlaceLocally(inWindow ? PlaceInWindow : PlaceElsewhere, Quaternion.Identity, Vector3.One);
        if (UIPanel.Find(parent) is { } host)
            foreach (var panel in gameObject.AllBelow<UIPanel>(includeInactive: true)) panel.depth = host.depth + 1;
        // It may be another player than a moment ago.
        DisposeRole();
        ShowText();
        OnEquipBtnClick(btn_mode);
    }

    void createEquiptTog()
    {
        var strip = go_typeTog.Owner;
        int sets = Math.Max(1, Store.otherDicEquipt.Count);
        for (int i = 0; i < sets; i++)
        {
            var tab = strip.Find(i.ToString()) ?? btn_mode.Clone(strip);
            (tab.Name, tab.SiblingIndex, tab.Active) = (i.ToString(), i, true);
            var button = tab.Get<Button>()!;
            (button.text, button.onClick) = (Word("OtherEquipList_800", i), OnEquipBtnClick);
        }
        for (int i = sets; strip.Find(i.ToString()) is { } spare; i++) spare.Active = false;
        go_typeTog.Reposition();
    }

    public void updatePanel()
    {
        if (!IsOpened || !isInited || Store.otherAttr == null) return;
        SetSelectItem(null);
        ShowText();
        UpdateEquipInfo();
    }

    void ShowText()
    {
        ulong power = Store.Inspected is { } role ? RoleMode.PowerOf(role) : 0;
        zhanLi.text = power.ToString();
        txtFightNum.Set(power);
    }

    // ---- the figure

    public void loadRoleMode()
    {
        if (Store.Inspected is { } role) SetModel(new PlayerVo(role));
    }

    public void SetModel(PlayerVo vo)
    {
        if (RoleModel != null) return;
        modelSpin.Show(DisplayCreater.CreatePlayer(vo, false, null));
        RoleModel?.PlayShowAnimation();
    }

    public void DisposeRole() => modelSpin.Clear();
    public void destoryModel() => DisposeRole();

    // ---- tabs

    void OnEquipBtnClick(SceneObject tab)
    {
        curSet = byte.Parse(tab.Name);
        TurnTo(Page.RoleEquipt, tab);
    }

    void OnBloodEquipBtnClick(SceneObject tab) => TurnTo(Page.BloodEquipt, tab);

    void OnStarEquipBtnClick(SceneObject tab)
    {
        CurEquiptType = Page.StarEquip;
        BloodEquipView.Instance.CloseView();
        OtherStarEquipView.Instance.OpenView();
        Mark(tab, "bb_diban1");
        DisposeRole();
    }

    public void OnChildViewClosed(IView view) => OnEquipBtnClick(btn_mode);

    void TurnTo(Page page, SceneObject tab)
    {
        CurEquiptType = page;
        Mark(tab, "yq_dz_1");
        OtherStarEquipView.Instance.CloseView();
        foreach (var column in EquiptList.Children) column.Get<TweenRotation>()!.PlayForward();
        Platform.Timers.Cancel(VpTimeId);
        VpTimeId = Platform.Timers.After(FlipSeconds, OnOpenChangeEquiptViewFinished, gameObject!.Scope);
        // In a frame of its own: that of the opening has made the cells.
        Platform.Timers.After(0, () =>
        {
            if (CurEquiptType != Page.StarEquip) loadRoleMode();
        }, gameObject.Scope);
    }

    void Mark(SceneObject chosen, string sprite)
    {
        foreach (var tab in go_typeTog.Owner.Children) tab.Find("on")!.Active = tab == chosen;
        go_funcMark.spriteName = sprite;
        go_funcMark.Owner.Position = go_funcMark.Owner.Position with { X = chosen.Position.X };
    }

    void OnOpenChangeEquiptViewFinished()
    {
        UpdateEquipInfo();
        foreach (var column in EquiptList.Children) column.Get<TweenRotation>()!.PlayReverse();
    }

    void UpdateEquipInfo()
    {
        if (CurEquiptType == Page.BloodEquipt) UpdateBloodEquipInfo();
        else if (CurEquiptType == Page.RoleEquipt) UpdateRoleEquipInfo();
    }

    // ---- what charm and intimacy add, shown while their buttons are held

    public void onFlowerPress(SceneObject button, bool pressed)
    {
        if (EquipList.Hold(flowerTips, pressed) && Store.Inspected is { } role) showFlowerTips(role.charm);
    }

    public void showFlowerTips(uint curCharm)
    {
        var tiers = BaseDataMgr.instance.GetDataListByType<SysFlowerTargetVo>().Select(row => (row.att, row.att_sum, row.charm));
        txtFlowerCharm.text = Word("OtherEquipList_300") + string.Format(Reached, curCharm);
        (txtFlowerAttrList.text, txtFlowerAttrTotal.text) = EquipList.Tiers(tiers, curCharm,
            new("OtherEquipList_100", "OtherEquipList_200", "OtherEquipList_500", "OtherEquipList_400") { AheadColor = Grey });
    }

    public void onLovePress(SceneObject button, bool pressed)
    {
        if (EquipList.Hold(loveTips, pressed)) updateLoveTips();
    }

    public void updateLoveTips()
    {
        if (Store.Inspected is not { } role) return;
        bool alone = string.IsNullOrEmpty(role.loveName);
        uint intimacy = alone ? 0 : role.loveIntimate;
        var tiers = BaseDataMgr.instance.GetDataListByType<SysIntimateTargetVo>().Select(row => (row.att, row.att_sum, row.intimate));
        txtLoverName.text = alone ? Word("OtherInfoView_100") : $"[d248fa]{ChatText.Name(role.loveName)}[-]{Word("OtherInfoView_200")}";
        txtIntimate.text = Word("OtherInfoView_500", string.Format(Reached, intimacy));
        (txtLoveAttrList.text, txtLoveAttrTotal.text) = EquipList.Tiers(tiers, intimacy,
            new("OtherInfoView_300", "OtherInfoView_400", "OtherInfoView_700", "OtherInfoView_600") { AheadColor = Grey });
    }

    // ---- closing; the timers go with the layout

    public override void HandleBeforeCloseView()
    {
        (CurEquiptType, currentSelectedItem) = (Page.RoleEquipt, null);
        DestroySpriteDressEffect();
        destoryModel();
        CMessageModel.Instance.TriggerModelOutUI();
        OtherStarEquipView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }
}
