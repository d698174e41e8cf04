namespace Realm.Game.Modules.Equipment.Inherited;

/// <summary>Celebrates an inherited suit that has just become complete.</summary>
public sealed class ChuanShiSuitAwakeView : BaseView<ChuanShiSuitAwakeView>
{
    const int MiddleSuit = 4, ShownOfTooMany = 2;
    const float TitleDelay = 0.2f, AttributesDelay = 0.6f, SlideSeconds = 0.3f, Outside = -1000;
    const string TitleEffect = "10503", LinkEffect = "10504";

    public override string url => "UI/Role/ChuanShiSuitAwakeView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IsCloseCantrol => false;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool CanCloseByMask => true;

    [Child("effect")]          EffectSlot effectGo;
    [Child("pieces")]          UIGrid pieces;
    [Child("text/title")]      UILabel title;
    [Child("text/attr")]       SceneObject attributeBlock;
    [Child("text/attr/label")] UILabel attributes;

    SysSuitAttVo? targetCfg;

    public void OpenView(SysSuitAttVo cfg)
    {
        targetCfg = cfg;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        if (CommonNewItemsAlertView.Instance.IsOpened) CommonNewItemsAlertView.Instance.CloseView();
        ShowEffect();
        Show();
    }

    void ShowEffect() => effectGo.Show(TitleEffect, true);

    void Show()
    {
        var worn = ChuanShiEquipMode.Instance.GetChuansEquipList();
        if (targetCfg is not { } suit || worn.Count < suit.num)
        {
            CloseView();
            return;
        }
        var places = suit.compose.Select(part => BaseDataMgr.instance.GetDataById<SysEquipVo>(part.FirstOrDefault())).OfType<SysEquipVo>();
        List<PGoods> matching = [.. worn.SelectMany(piece => places.Where(part => part.pos == piece.EquipRow?.pos).Select(_ => piece))];
        if (suit.num == MiddleSuit && matching.Count > MiddleSuit) matching = matching[..ShownOfTooMany];

        foreach (var (i, holder) in pieces.Owner.Children.Index())
        {
            holder.Active = i < matching.Count;
            if (!holder.Active) continue;
            bool linked = i + 1 < Math.Min(matching.Count, pieces.Owner.ChildCount);
            holder.Find("item")!.Get<ItemContainer>()!.Show(matching[i]);
            holder.Find("link")!.Active = linked;
            holder.Find("effGo")!.Get<EffectSlot>()!.Show(LinkEffect, linked);
        }
        pieces.Reposition();

        title.text = suit.name;
        attributes.text = string.Join('\n', PlayerConst.GetDicByAttr(suit.attribute, true).Select(line => $"{line.Key}: {line.Value}"));
        SlideIn(title.Owner, TitleDelay);
        SlideIn(attributeBlock, AttributesDelay);
    }

    void SlideIn(SceneObject part, float delay)
    {
        var place = part.LocalPosition with { X = 0 };
        part.Active = false;
        Opening.After(delay, () =>
        {
            part.Active = true;
            TweenUtils.AddTweenPositionComponent(part, place with { X = Outside }, place, SlideSeconds);
        });
    }

    public override void OnReturn() => CloseView();

    public override void HandleBeforeCloseView()
    {
        (targetCfg, ChuanShiEquipMode.Instance.currId) = (null, null);
        base.HandleBeforeCloseView();
    }
}
