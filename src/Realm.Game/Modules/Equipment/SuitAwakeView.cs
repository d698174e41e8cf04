/*
 * Base for the popups that celebrate a suit. OpenView(cfg) stores the suit row in targetCfg and
 * opens the view; once it is open, HandleAfterOpenView plays the title effect and calls the
 * subclass's Show. Present and Lines serve that method: the one lays out pieces, links and the two
 * sliding parts, the other writes attributes as text. The row is dropped again just before
 * closing.
 */
namespace Realm.Game.Modules.Equipment;

/// <summary>Celebrates a suit: its pieces side by side, its name, and then what it gives.</summary>
public abstract class SuitAwakeView<T> : BaseView<T> where T : class, new()
{
    const float TitleDelay = 0.2f, AttributesDelay = 0.6f, SlideSeconds = 0.3f, Outside = -1000;
    const string TitleEffect = "10503", LinkEffect = "10504";

    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;
    public override bool CanCloseByMask => true;

    [Child("effect")] EffectSlot effectGo;

    protected SysSuitAttVo? targetCfg;

    public void OpenView(SysSuitAttVo cfg)
    {
        // Set before opening, because Show takes no argument and finds the row in this field.
        targetCfg = cfg;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        ShowEffect();
        Show();
    }

    protected void ShowEffect() => effectGo.Show(TitleEffect, true);

    /// <summary>Closes when the suit is not worn any more.</summary>
    protected abstract void Show();

    /// <summary>A link shines between two neighbours. Then name and attributes slide in.</summary>
    protected void Present(UIGrid pieces, List<PGoods> worn, SceneObject title, SceneObject attributes)
    {
        // The smaller count wins: with five holders and three pieces, holders 0 to 2 are shown,
        // and the links light on 0 and 1 but not on the last piece.
        int shown = Math.Min(worn.Count, pieces.Owner.ChildCount);
        foreach (var (i, holder) in pieces.Owner.Children.Index())
        {
            holder.Active = i < shown;
            if (!holder.Active) continue;
            bool linked = i + 1 < shown;
            holder.Find("item")!.Get<ItemContainer>()!.Show(worn[i]);
            holder.Find("link")!.Active = linked;
            holder.Find("effGo")!.Get<EffectSlot>()!.Show(LinkEffect, linked);
        }
        pieces.Reposition();
        SlideIn(title, TitleDelay);
        SlideIn(attributes, AttributesDelay);
    }

    protected static string Lines(SysSuitAttVo? suit, string between) => suit == null ? ""
        : string.Join(between, PlayerConst.GetDicByAttr(suit.attribute, true).Select(static line => $"{line.Key}: {line.Value}"));

    void SlideIn(SceneObject part, float delay)
    {
        // The resting place is x = 0 at the part's own height. The part stays hidden during its
        // delay, then travels from x = -1000, so the title arrives after about 0.5 seconds and the
        // attributes after 0.9.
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
