using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Story.Windows;

/// <summary>A picture over everything, with a line of text: it fades in, stays, and fades out. It outlasts a change of maps.</summary>
public sealed class FadeView : BaseView<FadeView>
{
    const float WaitsForPicture = 0.5f, FadeOutTime = 1.8f;
    /// <summary>The strip that lets the text be seen is twice as wide, and moves over it from the left.</summary>
    const int HalfStrip = 500, Beyond = 10, Stride = 6, StridesAFrame = 3;

    public override string url => "UI/Story/FadeView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IsCloseCantrol => false;
    public override bool isDestroy => true;
    public override bool MustStay => true;
    public override bool waiting => false;

    [Child("bg")] UITextureLoader texture;
    [Child("panel")] UIPanel panel;
    [Child("panel/label")] UILabel label;

    /// <summary>A quest that waits for the picture to go.</summary>
    public uint TaskId;

    /// <summary>It was closed, and is still to be seen.</summary>
    public bool IsFadingOut => tw.Alive() && tw.to == 0;

    string bgUrl = "", text = "";
    Action? callBack;
    float showTime, duration;
    bool haveCompleted;
    int frame, timerId;
    TweenValue? tw;
    TaskHandle? task;

    /// <param name="time">Seconds from the beginning of the fade-in to that of the fade-out.</param>
    public void OpenView(string url, float time, string text, Action? call, float duration)
    {
        // A picture that this one replaces need not stay in memory.
        if (bgUrl != "") AssetManager.Instance.RemoveManualList(bgUrl);
        (frame, showTime, bgUrl, this.duration, this.text, haveCompleted) = (0, time, url, duration, text, false);
        // Who waits for a picture that this one replaces, waits for this one.
        callBack += call;
        if (IsOpened && gameObject != null) HandleAfterOpenView();
        else OpenView();
        AssetManager.Instance.AddManualList(this.url);
        if (bgUrl != "") AssetManager.Instance.AddManualList(bgUrl);
        if (!IsOpened) OnFinish();
    }

    public override void LoadViewCallBack(SceneObject? layout)
    {
        bool wanted = IsOpened;
        base.LoadViewCallBack(layout);
        if (wanted && !IsOpened) OnFinish();
    }

    public override void Init()
    {
        texture.makePixelPerfect = false;
        gameObject!.GetOrAdd<UIPanel>().alpha = 0;
    }

    public override void HandleAfterOpenView()
    {
        DestoryTask();
        label.text = text;
        panel.clipOffset = new(Start, 0);
        Await(WaitsForPicture, OnCompelte);
        if (bgUrl == "") OnCompelte();
        else texture.Load(bgUrl, OnCompelte);
    }

    void Fade(float to, float seconds)
    {
        var all = gameObject!.GetOrAdd<UIPanel>();
        tw = TweenValue.Begin(all.Owner, seconds, all.alpha, to, alpha => all.alpha = alpha);
    }

    void Await(float seconds, Action then)
    {
        Platform.Timers.Cancel(timerId);
        timerId = Opening.After(seconds, then);
    }

    public void OnCompelte()
    {
        if (!IsOpened || gameObject is not { } window) return;
        GameUtils.AdaptGameObject(texture.Owner);
        if (haveCompleted) return;
        haveCompleted = true;
        Fade(1, duration);
        Await(showTime, CloseView);
        if (text != "") task = Opening.Start(Reveal());
    }

    int Start => -HalfStrip - label.width / 2;

    IEnumerator Reveal()
    {
        int end = label.width / 2 - HalfStrip + Beyond;
        for (; IsOpened && Start + frame * Stride <= end; frame += StridesAFrame)
        {
            panel.clipOffset = new(Start + frame * Stride, 0);
            yield return null;
        }
        // The last stride may fall short of the last letter.
        panel.clipOffset = new(end, 0);
    }

    public void DestoryTask()
    {
        task?.Stop();
        task = null;
    }

    public override void CloseView()
    {
        if (!tw.Alive())
        {
            OnFinish();
            return;
        }
        Fade(0, FadeOutTime);
        Await(FadeOutTime, OnFinish);
    }

    /// <summary>Goes at once, and nobody hears of it.</summary>
    public void Drop()
    {
        (callBack, TaskId) = (null, 0);
        if (IsOpened) OnFinish();
    }

    public void OnFinish()
    {
        var (closed, quest) = (callBack, TaskId);
        (callBack, TaskId, tw) = (null, 0, null);
        base.CloseView();
        // Only now: questing waits for as long as this window is open.
        if (quest != 0) TaskModel.Instance.DoTask(quest);
        closed?.Invoke();
        AssetManager.Instance.ReleaseManual(url);
        if (bgUrl != "") AssetManager.Instance.ReleaseManual(bgUrl);
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        DestoryTask();
    }
}
