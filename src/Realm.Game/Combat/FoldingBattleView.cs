using Realm.Engine.Motion;

namespace Realm.Game.Combat;

/// <summary>A part of the battle panel that stands at the left side and can be folded away: the block "foldingpanel".</summary>
public abstract class FoldingBattleView<T> : BattleNodeView<T> where T : class, new()
{
    const float Outside = -250, SlideTime = 0.5f, PopScale = 1.5f, PopTime = 0.2f, PopEnd = 0.3f;

    [Child("container")]         protected SceneObject mainContainer;
    [Child("container/btnLeft")] protected Button btnLeft;

    protected SceneObject container = null!;
    /// <summary>It is unfolded.</summary>
    protected bool isOpen = true;

    readonly Dictionary<SceneObject, int> pops = [];

    /// <summary>The part that folds.</summary>
    protected virtual string FoldingPath => "container/container";

    public override void Init()
    {
        container = FindChild(FoldingPath)!;
        btnLeft.onClick = OnClickFold;
    }

    protected virtual void OnClickFold(SceneObject? go) => FunctionMenuSwitch(container, ref isOpen, btnLeft);

    /// <summary>Folds or unfolds it, and has its button there or not.</summary>
    protected void Offer(bool offered)
    {
        if (!isInited) return;
        if (isOpen != offered) OnClickFold(null);
        btnLeft.Owner.Active = offered;
    }

    /// <summary>Slides the whole panel in or out, with its button.</summary>
    public virtual void SetActive(bool active)
    {
        if (!isInited) return;
        mainContainer.LocalPosition = mainContainer.LocalPosition with { X = active ? Outside : 0 };
        TweenPosition.Begin(mainContainer, SlideTime, mainContainer.LocalPosition with { X = active ? 0 : Outside });
    }

    /// <summary>A number that has changed swells for a moment.</summary>
    public void PlayTween(SceneObject go)
    {
        go.LocalScale = Vector3.One;
        TweenScale.Begin(go, PopTime, new(PopScale, PopScale, 0));
        Platform.Timers.Cancel(pops.GetValueOrDefault(go));
        pops[go] = Opening.After(PopEnd, () => go.LocalScale = Vector3.One);
    }
}
