namespace Realm.Game.Ui;

// How a window comes and goes.
public partial class BaseView<T>
{
    public TweenPlay? showTween;
    /// <summary>Played backwards before the window hides.</summary>
    public TweenPlay? closeTween;

    void OpenWithTween(SceneObject window)
    {
        AddOpenTween();
        // Taps must not reach what is still moving.
        TopMaskView.Instance.OpenView(window);
        if (showTween == null)
        {
            OpenTweenDone();
            return;
        }
        showTween.onFinished.AddOnce(OpenTweenDone);
        showTween.PlayForward();
        // A layout without anything to play has come at once.
        if (showTween.mTweens.Count == 0) showTween.onFinished.Run("opening");
    }

    void OpenTweenDone()
    {
        OpenTweenFinished();
        TopMaskView.Instance.CloseView(gameObject);
        CloseAnchor?.runOnlyOnce = true;
    }

    public virtual void AddOpenTween()
    {
        if (gameObject is not { } window) return;
        TweenOpenView.AddTween(window, isShowTween);
        showTween = window.GetOrAdd<TweenPlay>();
    }

    /// <summary>The window is open and stands still.</summary>
    public virtual void OpenTweenFinished()
    {
        var opened = AfterOpenGuideDelegate;
        AfterOpenGuideDelegate = null;
        opened?.Invoke();
        if (!IsOpened) CloseView();
    }

    void CloseWithTween()
    {
        TopMaskView.Instance.OpenView(gameObject);
        UIMask?.Owner.Active = false;
        closeTween!.onFinished.Add(CloseTweenDone);
        closeTween.PlayReverse();
        if (closeTween.mTweens.Count == 0) closeTween.onFinished.Run("closing");
    }

    void CloseTweenDone()
    {
        TopMaskView.Instance.CloseView();
        CloseViewHelp();
        if (UIMask.Alive()) UIMask.Owner.Active = true;
    }
}
