namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>Celebrates a new stage of a blood suit: its pieces, its name, and then what it gives.</summary>
public sealed class BloodSuitAwakeView : BaseView<BloodSuitAwakeView>
{
    const int FirstStage = 2;
    const float TitleDelay = 0.2f, AttributesDelay = 0.6f, SlideSeconds = 0.3f, Outside = -1000, Middle = -60, BelowFirst = -82;
    const string TitleEffect = "10503", LinkEffect = "10504";

    public override string url => "UI/Role/BloodSuitAwakeView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;
    public override bool WaitsForMap => true;
    public override bool CanCloseByMask => true;

    [Child("effect")]                  EffectSlot effectGo;
    [Child("M/go_equips")]             UIGrid go_equips;
    [Child("text/lab_title")]          UILabel lab_title;
    [Child("text/go_attr")]            SceneObject go_attr;
    [Child("text/go_attr/lab_attr")]   UILabel lab_attr;
    [Child("text/go_attr/lab_attr_1")] UILabel lab_attr_1;

    SysSuitAttVo? targetCfg;

    public void OpenView(SysSuitAttVo cfg)
    {
        targetCfg = cfg;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        effectGo.Show(TitleEffect, true);
        Show();
    }

    void Show()
    {
        // A piece may have been taken off since.
        if (targetCfg is not { } stage || !BloodMode.Instance.IsSuitOk(stage))
        {
            CloseView();
            return;
        }
        var pieces = BloodMode.Instance.PiecesOf(stage)[..(int)stage.num];
        foreach (var (i, holder) in go_equips.Owner.Children.Index())
        {
            holder.Active = i < pieces.Count;
            if (!holder.Active) continue;
            bool linked = i + 1 < pieces.Count;
            holder.Find("item")!.Get<ItemContainer>()!.Show(pieces[i]);
            holder.Find("link")!.Active = linked;
            holder.Find("effGo")!.Get<EffectSlot>()!.Show(LinkEffect, linked);
        }
        go_equips.Reposition();

        // A later stage adds to the first, which stands above it.
        var first = stage.num == FirstStage ? null : BaseDataMgr.instance.GetItem<SysSuitAttVo>(row =>
            row.type == stage.type && row.suit == stage.suit && row.grade == stage.grade && row.num == FirstStage);
        (lab_title.text, lab_attr.text, lab_attr_1.text) = (Word("BloodSuitAwakeView.Stage", stage.name, stage.num), Lines(first), Lines(stage));
        lab_attr_1.Owner.LocalPosition = new(0, first == null ? Middle : BelowFirst, 0);
        SlideIn(lab_title.Owner, TitleDelay);
        SlideIn(go_attr, AttributesDelay);
    }

    static string Lines(SysSuitAttVo? stage) => stage == null ? ""
        : string.Join("   ", PlayerConst.GetDicByAttr(stage.attribute, true).Select(static line => $"{line.Key}: {line.Value}"));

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
        targetCfg = null;
        base.HandleBeforeCloseView();
    }
}
