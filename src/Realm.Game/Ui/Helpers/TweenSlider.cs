using Realm.Engine.Motion;

namespace Realm.Game.Ui.Helpers;

/// <summary>
/// Moves the value of the slider on its object. It runs once, but may go the way of a bar that fills up again and again
/// (<see cref="TweenStyle.Loop"/>: always up, over the end) or runs empty (<see cref="TweenStyle.PingPong"/>: always down).
/// </summary>
public sealed class TweenSlider : Tween
{
    public float from, to;

    public static TweenSlider Begin(SceneObject go, float duration, float value, TweenStyle style = TweenStyle.Once)
    {
        var tween = Begin<TweenSlider>(go, duration);
        tween.from = Start(tween.value, value, style);
        tween.to = value;
        tween.Ready();
        return tween;
    }

    internal static float Start(float now, float value, TweenStyle style) => style switch
    {
        TweenStyle.PingPong when value > now => 1,
        TweenStyle.Loop when value < now => 0,
        _ => now,
    };

    public float value
    {
        get
        {
            if (Owner.Get<UISlider>() is { } slider) return slider.value;
            Remove();
            return 0;
        }
        set => Owner.Get<UISlider>()?.value = value;
    }

    protected override void OnUpdate(float factor, bool isFinished) => value = (1 - factor) * from + factor * to;
    public override void SetStartToCurrentValue() => from = value;
    public override void SetEndToCurrentValue() => to = value;
}
