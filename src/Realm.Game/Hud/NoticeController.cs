using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>The notice strip: a band into which notices and rumours rise, one after another.</summary>
public sealed class NoticeController : BaseView<NoticeController>
{
    const float Rise = 18, BandSeconds = 0.5f, ReadSeconds = 3, LingerSeconds = 1, Hurry = 0.2f;
    /// <summary>Below the buttons of the main screen; while a window is open, in the middle of its title bar, where no title reaches.</summary>
    static readonly Vector3 OverTheScene = new(60, 168, 0), AboveWindows = new(0, 334, 0);
    /// <summary>How wide a strip is, and what the panels to its left and right take of the screen.</summary>
    const float Strip = 500, Panels = 566;

    public override string url => "UI/Main/NoticeView.assetbundle";
    public override Kind Kind => Kind.Word;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IgnoresKeys => true;
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;

    [Child("anchor")]               SceneObject anchor;
    [Child("anchor/content")]       SceneObject background;
    [Child("anchor/content/label")] UILabel labNotice;

    public bool isPlaying, isBGMoveUp;
    TaskHandle? MoneNoticeLabelTask, MoveNoticeViewDownTask;
    TweenPosition? tp;

    public override void Init() => Rest();

    // What was queued before the strip opened waits for the next item.
    public override void RegisterUpdateHandler() => Listen(NoticeMode.Instance, DataUpdated);

    public override void DataUpdated(object sender, int code)
    {
        if (code == NoticeMode.UPDATE_NOTICE) UpdateNotice();
    }

    public override void Update()
    {
        // A scene has the screen to itself: what is said meanwhile follows it.
        bool mayShow = Unasked.MayShow(Kind);
        if (anchor.Active != mayShow)
        {
            anchor.Active = mayShow;
            if (mayShow) UpdateNotice();
        }
        var place = (Unasked.Now & (Busy.Window | Busy.Result)) != 0 ? AboveWindows : OverTheScene;
        var scale = place == OverTheScene ? BetweenPanels : Vector3.One;
        if ((anchor.LocalPosition, anchor.LocalScale) == (place, scale)) return;
        (anchor.LocalPosition, anchor.LocalScale) = (place, scale);
        anchor.SetDown();
    }

    /// <summary>On a narrow screen a strip shrinks, or it would cover the button that folds the quests.</summary>
    internal static Vector3 BetweenPanels => new(Vector2.One * Math.Min(1, (UIRoot.Width - Panels) / Strip), 1);

    public void UpdateNotice()
    {
        if (isPlaying || !labNotice.Alive() || !Unasked.MayShow(Kind) || NoticeMode.Instance.GetNotice() is not { } item) return;
        labNotice.text = ChatMode.ForStrip(item.content);
        StopTask();
        if (isBGMoveUp) ShowLblNoticeMove();
        else ShowNoticeView(true);
    }

    public void StopTask()
    {
        MoveNoticeViewDownTask?.Stop();
        MoneNoticeLabelTask?.Stop();
        MoveNoticeViewDownTask = MoneNoticeLabelTask = null;
    }

    public void ShowNoticeView(bool IsShow)
    {
        var (low, high) = (background.LocalPosition, background.LocalPosition + new Vector3(0, Rise, 0));
        tp = background.Get<TweenPosition>()
            ?? background.Add(new TweenPosition { Enabled = false, from = low, to = high, duration = BandSeconds });
        isPlaying = background.Active = true;
        tp.onFinished.Set(IsShow ? ShowLblNoticeMove : BandIsDown);
        tp.Play(IsShow);
        TweenUtils.AddTweenAlphaComponent(background, IsShow ? 0 : 1, IsShow ? 1 : 0, BandSeconds);
    }

    void BandIsDown()
    {
        Rest();
        UpdateNotice();
    }

    public void ShowLblNoticeMove()
    {
        isPlaying = isBGMoveUp = true;
        float seconds = ChatControl.IsCrowdedMap ? Math.Max(1 - Hurry * NoticeMode.Instance.rumorList.Count, Hurry) : 1;
        var text = labNotice.Owner;
        TweenUtils.AddTweenAlphaComponent(text, 0, 1, seconds);
        TweenUtils.AddTweenPositionComponent(text, text.LocalPosition, text.LocalPosition with { Y = 0 }, seconds)
            .onFinished.Set(MoveLbNoticeFinished);
    }

    public void MoveLbNoticeFinished() => MoneNoticeLabelTask = Opening.Start(MoveNoticeLabel());

    public IEnumerator MoveNoticeLabel()
    {
        yield return new WaitSeconds(ReadSeconds);
        DropText();
        isPlaying = false;
        if (NoticeMode.Instance.AllSize != 0) UpdateNotice();
        else MoveNoticeViewDownTask = Opening.Start(MoveNoticeViewDown());
    }

    public IEnumerator MoveNoticeViewDown()
    {
        yield return new WaitSeconds(LingerSeconds);
        if (NoticeMode.Instance.AllSize != 0) UpdateNotice();
        else ShowNoticeView(false);
    }

    void DropText() => (labNotice.Owner.LocalPosition, labNotice.alpha) = (labNotice.Owner.LocalPosition with { Y = -Rise }, 0);

    void Rest()
    {
        isPlaying = isBGMoveUp = background.Active = false;
        DropText();
    }

    // A logout may come in the middle of a line; the strip must not be busy with it for ever.
    public override void HandleBeforeCloseView()
    {
        StopTask();
        foreach (var tween in background.AllBelow<Tween>(includeInactive: true)) tween.Enabled = false;
        if (tp != null)
        {
            background.LocalPosition = tp.from;
            background.Remove(tp);
            tp = null;
        }
        Rest();
        base.HandleBeforeCloseView();
    }
}
