/*
 * Shows a pulsing warning for a given time and hides the main screen until it closes.
 * OpenView(time) stores the time, HandleAfterOpenView starts the effects and the wait, and
 * WaitAndClose ends it. HandleBeforeCloseView then brings the main screen back, unless a story is
 * open or DontShowMainView is set.
 */
using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>Warns of a lord who makes an entrance. The main screen steps aside meanwhile.</summary>
public sealed class WarningView : BaseView<WarningView>
{
    const string Alarm = "10606";
    const float Dimmest = 0.3f, PulseSeconds = 0.25f;

    public override string url => "UI/Main/WarningView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;
    public override bool IgnoresKeys => true;

    [Child("warning")]       SceneObject warning;
    [Child("warning/alarm")] EffectSlot effectMode;

    /// <summary>A story is about to begin, and wants the screen for itself.</summary>
    public bool DontShowMainView;
    float showTime;
    TaskHandle? task;

    /// <summary>Shows it for so many seconds from now.</summary>
    public void OpenView(float time)
    {
        showTime = time;
        if (!IsOpened) OpenView();
        else if (task != null) CloseAfter(time);
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        effectMode.Play(Alarm);
        var pulse = TweenUtils.AddTweenAlphaComponent(warning, Dimmest, 1, PulseSeconds);
        (pulse.style, pulse.ignoreTimeScale) = (TweenStyle.PingPong, false);
        CloseAfter(showTime == 0 ? 1 : showTime);
        MainView.Instance.HideView();
    }

    void CloseAfter(float seconds)
    {
        // Without this the older wait would still close the window. A 3 second warning renewed
        // with 3 after 2 seconds ends at 5.
        task?.Stop();
        task = Opening.Start(WaitAndClose(seconds));
    }

    IEnumerator WaitAndClose(float seconds)
    {
        yield return new WaitSeconds(seconds);
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        if (StoryView.Instance.IsOpened) return;
        // The flag holds for one closing and is then reset.
        if (!DontShowMainView) MainView.Instance.ShowView();
        DontShowMainView = false;
    }
}
