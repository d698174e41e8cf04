/*
 * Drives a scroll bar's value from a start that Begin works out to the given goal. The bar is
 * looked up at every access; without one, reading gives 0 and calls Remove, and writing does
 * nothing.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Ui.Helpers;

/// <summary>Moves the value of the scroll bar on its object, in the ways of <see cref="TweenSlider"/>.</summary>
public sealed class TweenScrollbar : Tween
{
    public float from, to;

    public static TweenScrollbar Begin(SceneObject go, float duration, float value, TweenStyle style = TweenStyle.Once)
    {
        var tween = Begin<TweenScrollbar>(go, duration);
        // The style only picks the start here: from 0.8 to 0.3, Loop starts at 0, and Once starts
        // at 0.8.
        tween.from = TweenSlider.Start(tween.value, value, style);
        tween.to = value;
        tween.Ready();
        return tween;
    }

    public float value
    {
        get
        {
            if (Owner.Get<UIScrollBar>() is { } bar) return bar.value;
            Remove();
            return 0;
        }
        set => Owner.Get<UIScrollBar>()?.value = value;
    }

    protected override void OnUpdate(float factor, bool isFinished) => value = (1 - factor) * from + factor * to;
    public override void SetStartToCurrentValue() => from = value;
    public override void SetEndToCurrentValue() => to = value;
}
