using Realm.Engine.Motion;

namespace Realm.Game.Ui.Helpers;

/// <summary>Puts a tween with its settings on an object, and starts it.</summary>
public static class TweenUtils
{
    const float ClickSeconds = 0.3f;

    public static TweenPosition AddTweenPositionComponent(SceneObject go, Vector3 from, Vector3 to, float duration, bool run = true, Ease method = Ease.Linear)
    {
        var tween = Idle<TweenPosition>(go);
        (tween.from, tween.to) = (from, to);
        return Set(tween, duration, run, method);
    }

    public static TweenScale AddTweenScaleComponent(SceneObject go, Vector3 from, Vector3 to, float duration, bool run = true, Ease method = Ease.Linear)
    {
        var tween = Idle<TweenScale>(go);
        (tween.from, tween.to) = (from, to);
        return Set(tween, duration, run, method);
    }

    public static TweenAlpha AddTweenAlphaComponent(SceneObject go, float from, float to, float duration, bool run = true)
    {
        var tween = Idle<TweenAlpha>(go);
        (tween.from, tween.to) = (from, to);
        return Set(tween, duration, run, Ease.Linear);
    }

    /// <summary>What lets an object grow out of the point that was tapped. Where the tweens lead is left to the caller.</summary>
    public static TweenPlay AddClickTween(SceneObject go, out TweenPosition positionTween)
    {
        positionTween = Idle<TweenPosition>(go);
        positionTween.duration = ClickSeconds;
        var alpha = Idle<TweenAlphas>(go);
        (alpha.duration, alpha.from) = (ClickSeconds, 0);
        var scale = Idle<TweenScale>(go);
        (scale.duration, scale.from) = (ClickSeconds, new(0.2f));
        return go.GetOrAdd<TweenPlay>();
    }

    /// <summary>Lets a movement begin where the last touch was.</summary>
    public static void AdjustTransformToClick(TweenPosition positionTween)
    {
        positionTween.Owner.Position = UIEvents.lastWorldPosition;
        positionTween.SetStartToCurrentValue();
    }

    /// <summary>The object's tween of a kind, made if there is none; it must not run before its ends are known.</summary>
    static T Idle<T>(SceneObject go) where T : Tween, new()
    {
        var tween = go.Get<T>() ?? go.Add(new T { Enabled = false });
        tween.Enabled = false;
        return tween;
    }

    static T Set<T>(T tween, float duration, bool run, Ease method) where T : Tween
    {
        (tween.method, tween.style, tween.duration) = (method, TweenStyle.Once, duration);
        tween.Play(true);
        tween.Enabled = false;
        tween.ResetToBeginning();
        if (run) tween.Begin();
        return tween;
    }
}
