/*
 * Shows the notice of a dungeon phase when the server announces one and the tables hold a text for
 * it. A counted notice is driven by Update, which rewrites the seconds and hides the strip when
 * time is up; any other is hidden by a single timer. HideStrip ends both kinds.
 */
namespace Realm.Game.Modules.Dungeons;

/// <summary>The strip of the main screen that announces a phase of a dungeon, for a while or with a countdown.</summary>
public sealed class CopyPhaseView : BaseView<CopyPhaseView>
{
    const uint Counted = 1;

    [Child("root")]          SceneObject root;
    [Child("root/lab_desc")] UILabel lab_desc;
    [Child("root/lab_cd")]   UILabel lab_cd;

    /// <summary>A countdown runs.</summary>
    bool show;
    /// <summary>When the countdown ends, and when it last stepped.</summary>
    double time, timer;
    int hideTimer;

    public override void RegisterUpdateHandler() => Listen(RobberTreasureBattleMode.Instance, DataUpdatedWithParam);
    public override void HandleAfterOpenView() => HideStrip();

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == RobberTreasureBattleMode.UpdateMapDungeonForenoticeInfo && param is MapDungeonForenoticeMsg_4_63 notice)
            OpenTheView(notice.mapId, notice.phase);
    }

    public void OpenTheView(uint mapId, int phase)
    {
        if (!isInited || BaseDataMgr.instance.getCopyNoticVo(mapId, phase) is not { } notice) return;
        // Cancels the timer of the previous notice, which would otherwise hide this one too early.
        HideStrip();
        (root.Active, lab_desc.text) = (true, notice.notice);
        lab_cd.Owner.Active = show = notice.show == Counted;
        (timer, time) = (Platform.Clocks.Real, Platform.Clocks.Real + notice.time);
        if (show) ShowSeconds(notice.time);
        else hideTimer = Opening.After(notice.time, HideStrip);
    }

    public override void Update()
    {
        if (!show) return;
        double now = Platform.Clocks.Real;
        if (now > time) HideStrip();
        else if (now - timer >= 1)
        {
            // Moves on by one second, not to now, so late frames do not add up. With a start at
            // 100 and 10 seconds to go, a frame at 101.2 shows 9 and the next step is due at 102,
            // not 102.2.
            timer++;
            ShowSeconds((uint)Math.Round(time - now));
        }
    }

    void ShowSeconds(uint seconds) => lab_cd.text = $"djs_{seconds}";

    void HideStrip()
    {
        Platform.Timers.Cancel(hideTimer);
        root.Active = show = false;
    }

    public override void HandleBeforeCloseView()
    {
        HideStrip();
        base.HandleBeforeCloseView();
    }
}
