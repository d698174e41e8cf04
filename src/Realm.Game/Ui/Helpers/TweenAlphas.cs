/*
 * Fades through one alpha property that Find backs with either the object's panel or a list of
 * widgets. Begin takes the present alpha as the start, and OnUpdate then writes the value between
 * from and to.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Ui.Helpers;

/// <summary>Fades a whole panel or, on an object without one, every widget on it and below it.</summary>
public sealed class TweenAlphas : Tween
{
    public float from = 1, to = 1;

    [OwnState] UIPanel? mPanel;
    [OwnState] readonly List<UIWidget> mWidgets = [];

    public float alpha
    {
        get
        {
            Find();
            return mWidgets.Count > 0 ? mWidgets[0].alpha : mPanel.Alive() ? mPanel.alpha : 0;
        }
        set
        {
            Find();
            foreach (var widget in mWidgets)
                if (widget.Alive()) widget.alpha = value;
            if (mPanel.Alive()) mPanel.alpha = value;
        }
    }

    void Find()
    {
        // The result is kept while the panel or the first widget lives, so widgets added later are
        // missed until the list is cleared.
        if (mPanel.Alive() || mWidgets.Count > 0 && mWidgets[0].Alive()) return;
        mWidgets.Clear();
        mPanel = Owner.Get<UIPanel>();
        if (mPanel == null) Owner.AllBelow(true, mWidgets);
    }

    public static TweenAlphas Begin(SceneObject go, float duration, float alpha)
    {
        var tween = Begin<TweenAlphas>(go, duration);
        // Forces a new search for widgets, before tween.alpha is read as the start.
        tween.mWidgets.Clear();
        (tween.from, tween.to) = (tween.alpha, alpha);
        tween.Ready();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) => alpha = from + (to - from) * factor;
    public override void SetStartToCurrentValue() => from = alpha;
    public override void SetEndToCurrentValue() => to = alpha;
}
