/*
 * Slides two bars in around a scene and out again, and offers the skip button between. Show keeps
 * the times and opens the window, whose opening starts the slide; Hide or a forced stop sends the
 * bars out. Both ways go through Slide, whose timer then shows the button or closes the window.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Story.Windows;

/// <summary>The black bars around a scene, and the button that skips it.</summary>
public sealed class BlackSlideStoryView : BaseView<BlackSlideStoryView>
{
    /// <summary>
    /// Seconds. A time of 0 becomes AtOnce, so the button then appears after 0.01 + 0.1 = 0.11
    /// seconds.
    /// </summary>
    const float AtOnce = 0.01f, Rest = 0.1f;

    public override string url => "UI/Story/BlackSlideStoryView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool IsCloseCantrol => false;
    public override bool isDestroy => true;
    public override bool MustStay => true;
    public override bool waiting => false;

    [Child("skip")] Button btn_skip;
    [Child("slide1/bg")] TweenPosition tw1;
    [Child("slide2/bg")] TweenPosition tw2;

    float showTime, hideTime;
    int timerId;
    /// <summary>
    /// Written by Slide alone. It turns true as the way out begins, so Frames is false while the
    /// window is still open.
    /// </summary>
    bool leaving;

    /// <summary>The bars are there, or on their way in.</summary>
    public bool Frames => IsOpened && !leaving;

    public void Show(float showTime, float hideTime)
    {
        if (Frames) return;
        (this.showTime, this.hideTime) = (showTime == 0 ? AtOnce : showTime, hideTime == 0 ? AtOnce : hideTime);
        // One scene may follow the other while the bars still leave.
        if (leaving) SlideIn();
        else OpenView();
    }

    public override void Init() => btn_skip.onClick = OnSkip;
    public override void RegisterUpdateHandler() => Listen(StoryMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => SlideIn();

    public override void DataUpdated(object sender, int code)
    {
        if (code == StoryMode.FORCE_STOP_STORY) Hide();
    }

    void SlideIn() => Slide(true, showTime, () => btn_skip.Owner.Active = true);

    public void Hide()
    {
        if (!Frames) return;
        // Without a layout there are no bars to move, so the window closes directly.
        if (gameObject == null) CloseView();
        else Slide(false, hideTime, CloseView);
    }

    void Slide(bool inward, float seconds, Action then)
    {
        (leaving, btn_skip.isEnabled, btn_skip.Owner.Active) = (!inward, inward, false);
        tw1.duration = tw2.duration = seconds;
        tw1.Restart(inward);
        tw2.Restart(inward);
        // A slide in may interrupt a slide out. Its pending CloseView must go first, or it would
        // close the bars that have just come back.
        CancelTimerId();
        timerId = Opening.After(seconds + Rest, then);
        AppMap.Instance.PopSort();
    }

    public void CancelTimerId()
    {
        Platform.Timers.Cancel(timerId);
        timerId = 0;
    }

    public void SkipByKey()
    {
        if (Frames && gameObject != null) btn_skip.PressByKey();
    }

    public void OnSkip(object? go)
    {
        // Disabled until the next slide in, so that one scene is not skipped twice.
        btn_skip.isEnabled = false;
        StoryActionMgr.Instance.SkipCG();
    }
}
