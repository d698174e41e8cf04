/*
 * Attaches the opening animation to a window's object. AddTween maps a type to one of the public
 * methods, which add scale, alpha or position tweens, NormalTween two at once. Each is added
 * disabled, so it moves nothing until it is enabled elsewhere, and a tween of the same class
 * already on the object is kept instead.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Ui;

/// <summary>The ways in which a window can appear. What its layout brings along stays as it is.</summary>
public static class TweenOpenView
{
    public static void AddTween(SceneObject gameObject, ShowTweenType type)
    {
        // A type without a case here adds no tween.
        switch (type)
        {
            case ShowTweenType.SCALE: ScaleTween(gameObject); break;
            case ShowTweenType.ALPHA: AlphaTween(gameObject); break;
            case ShowTweenType.NORMAL: NormalTween(gameObject); break;
            case ShowTweenType.MOVER2C: PostionTween(gameObject); break;
        }
    }

    public static void ScaleTween(SceneObject gameObject) => AddScale(gameObject, 0.5f, 0.01f);
    public static void AlphaTween(SceneObject gameObject) => AddAlpha(gameObject, 0.8f);

    public static void NormalTween(SceneObject gameObject)
    {
        AddScale(gameObject, 0.4f, 0.3f);
        AddAlpha(gameObject, 0.4f);
    }

    public static void PostionTween(SceneObject gameObject)
    {
        if (gameObject.Get<TweenPosition>() != null) return;
        // Starts 1500 units along X and ignores the time scale setting's default.
        gameObject.Add(new TweenPosition { duration = 0.5f, from = new(1500, 0, 0), ignoreTimeScale = false, Enabled = false });
    }

    static void AddScale(SceneObject gameObject, float seconds, float from)
    {
        if (gameObject.Get<TweenScale>() != null) return;
        // The end is the scale at this moment, so call this before anything shrinks the object.
        // NormalTween on a scale of 1 grows from 0.3 to 1 in 0.4 seconds.
        gameObject.Add(new TweenScale { duration = seconds, from = new(from), to = gameObject.LocalScale, method = Ease.BackOut, Enabled = false });
    }

    static void AddAlpha(SceneObject gameObject, float seconds)
    {
        if (gameObject.Get<TweenAlpha>() != null) return;
        gameObject.Add(new TweenAlpha { duration = seconds, from = 0, to = 1, method = Ease.BackOut, Enabled = false });
    }
}
