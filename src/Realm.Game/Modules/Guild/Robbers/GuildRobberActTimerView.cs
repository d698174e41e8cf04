/*
 * Shows the raid's name and remaining time while the player is on the guild's map and the raid is
 * open, and hides go_root otherwise. CheckState decides this on opening and when GuildMode reports
 * a change of the raid; while open_ is set, Update renews the time. The button sends the player
 * walking to a robber.
 */
namespace Realm.Game.Modules.Guild.Robbers;

/// <summary>While robbers raid the guild's land, the main screen says how long they stay.</summary>
public sealed class GuildRobberActTimerView : BaseView<GuildRobberActTimerView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IgnoresKeys => true;
    public override bool IsCloseCantrol => false;

    [Child("go_root")]            SceneObject go_root;
    [Child("go_root/lab_actName")] UILabel lab_actName;
    [Child("go_root/lab_time")]   UILabel lab_time;
    [Child("go_root/btn_talk")]   Button btn_talk;

    bool open_;
    double timer;

    public override void Init() => btn_talk.onClick = _ => WalkToRobber();
    public override void RegisterUpdateHandler() => Listen(GuildMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => CheckState();

    public override void HandleBeforeCloseView()
    {
        open_ = false;
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == GuildMode.UPDATE_GUILD_ROBBER_ISPOEN) CheckState();
    }

    public void CheckState()
    {
        bool raided = MapParser.Instance.IsGuildMap && GuildMode.Instance.RobberIsOpen;
        // Reads open_ before the next line changes it, so the clock starts only when the raid
        // appears and not with each later check.
        if (raided && !open_) timer = Platform.Clocks.Game;
        go_root.Active = open_ = raided;
        if (!raided) return;
        lab_actName.text = ExperienceMode.Instance.GetActivityName(ActivityId.GuildRobbers);
        ShowTime();
    }

    public override void Update()
    {
        // Redraws once more than 1 has passed on the game clock: after 10.0 nothing happens at
        // 11.0, but it does at 11.1.
        if (!open_ || Platform.Clocks.Game - timer <= 1) return;
        timer = Platform.Clocks.Game;
        ShowTime();
    }

    /// <summary>To the nearest whom nobody fights yet: nothing else tells that a fight begins with a talk.</summary>
    static void WalkToRobber()
    {
        // The squared distance picks the same robber as the true one and spares the root.
        if (AppMap.Instance.me is { } me) AutoRoad.intance.moveTo(AppMap.Instance.serverNpcList.Where(static robber => robber is { HasObject: true, Invasionstate: 0 })
            .MinBy(robber => Vector3.DistanceSquared(robber.Position, me.Position)), null);
    }

    void ShowTime() => lab_time.text = ExperienceMode.Instance.GetActivityRemainTime(ActivityId.GuildRobbers, false);
}
