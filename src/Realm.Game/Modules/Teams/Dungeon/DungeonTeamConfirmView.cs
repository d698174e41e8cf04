/*
 * Shows a team's ready check and sends the player's answer. OpenView() serves a check held by the
 * server, drawn from TeamConfirmModel's message and redrawn at each OPEN_CONFIRMVIEW.
 * OpenView(mapid) serves a team of robots, for which AskRobots builds such a message itself and
 * fills in the answers by a timer. A mapid other than 0 tells the second kind from the first until
 * CloseView clears it. In both, Update counts down to the deadline and declines for the player
 * when it has passed.
 */
namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>
/// The ready check: who has answered, and how long the others may take. Robots are not asked by the server, so for a team of them
/// the window plays the check itself.
/// </summary>
public sealed class DungeonTeamConfirmView : BaseView<DungeonTeamConfirmView>
{
    /// <summary>
    /// In seconds, but for Idle: the length of a check, the time left from which the leader may
    /// force the way, and how long the window waits for the server after a no.
    /// </summary>
    const int totalTime = 15, ForceFrom = 5, Patience = 3, Idle = -1;

    public override string url => "UI/team/DungeonTeamConfirmView.assetbundle";
    public override Kind Kind => Kind.Call;
    /// <summary>The others have waited in vain, or there is nobody left to ask.</summary>
    public override bool IsPointless => mapid != 0 ? !TeamMode.Instance.HasOnlyRobots() : TeamConfirmModel.Instance.IsOver;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool MustStay => true;

    [Child("title")]          UILabel title;
    [Child("team")]           UIGrid team;
    [Child("countDown")]      UISlider countDown;
    [Child("countDown/time")] UILabel seconds;
    [Child("btn_cancel")]     Button btn_cancel;
    [Child("btn_confirm")]    Button btn_confirm;
    [Child("btn_force")]      Button btn_force;

    int timeLeft = Idle, deadline = Idle;
    double time = Idle;
    /// <summary>The dungeon of a check among robots; 0 while the server asks.</summary>
    uint mapid;
    /// <summary>
    /// The first keeps Update from declining again at each tick after the deadline; the second
    /// records that an alert was opened, which CloseView then has to take away.
    /// </summary>
    bool hasDeclined, asksToForce;

    /// <summary>In these the leader answers too, and cannot force the way.</summary>
    bool LeaderAnswers => mapid is 21071 or 21171;

    public override void OpenView()
    {
        if (!IsOpened) base.OpenView();
    }

    public void OpenView(uint mapid)
    {
        // Tested before mapid is stored; otherwise a server check already on the screen would turn
        // into one among robots. The field in turn must be set before opening, as
        // HandleAfterOpenView chooses its path by it.
        if (IsOpened) return;
        this.mapid = mapid;
        OpenView();
    }

    public override void Init() => (btn_cancel.onClick, btn_confirm.onClick, btn_force.onClick) = (OnCancel, OnConfirm, OnClickForce);

    public override void RegisterUpdateHandler() => Listen(TeamConfirmModel.Instance, dataUpdated);

    public override void HandleAfterOpenView()
    {
        ViewManager.CloseAllView(topObj: this);
        // Closed at first; ShowTimeLeft opens it when five seconds are left.
        btn_force.isEnabled = false;
        btn_force.SetActive(TeamMode.Instance.IsLeader() && !LeaderAnswers);
        // Among robots the yes is sent by the timer, so this button works there only in the
        // dungeons where the leader answers too.
        btn_confirm.isEnabled = mapid == 0 || LeaderAnswers;
        if (mapid != 0)
        {
            AskRobots();
            return;
        }
        TeamConfirmControl.Instance.m_isConfirm = false;
        UpdateInfo(TeamConfirmModel.Instance.msg);
        UpdateConfirmView(TeamConfirmModel.Instance.msg, false);
        // Comes last because OnConfirm disables the button, which the lines above have just
        // enabled.
        if (SystemSettingMode.Instance.sysAutoConfirm) OnConfirm(btn_confirm.Owner);
    }

    /// <summary>One robot answers each second, and then the player's yes goes to the server.</summary>
    void AskRobots()
    {
        // OnConfirm and OnCancel send this id and not the window's own, so it has to be set before
        // either can be pressed.
        TeamCopyMode.Instance.IntoMapId = mapid;
        var check = new TeamDungeonEnterConfirmMsg_49_5
        {
            mapId = mapid, deadline = (uint)(ServerTime.Instance.Timestamp + totalTime),
            members = [.. TeamMode.Instance.Members],
        };
        // Wipes answers left from an earlier check. It must run before the first member's answer
        // is set, or it would wipe that too.
        UpdateMembers(check);
        check.members.FirstOrDefault()?.confirmStatus = LeaderAnswers ? TeamControl.No : TeamControl.Yes;
        UpdateInfo(check);
        UpdateConfirmView(check, LeaderAnswers);
        int next = 1;
        // The first member is settled above, so counting starts at 1. If MostMembers were 4, ticks
        // one to three would set members 1 to 3 and the fourth would send the yes and close. In a
        // smaller team the ticks for missing members change nothing.
        Opening.Repeat(1, 1, TeamMode.MostMembers, () =>
        {
            if (next < TeamMode.MostMembers)
            {
                check.members.ElementAtOrDefault(next++)?.confirmStatus = TeamControl.Yes;
                UpdateConfirmView(check, LeaderAnswers);
                return;
            }
            TeamConfirmControl.Instance.SendConfirmMsg(check.mapId, TeamControl.Yes);
            // The check's list holds the same member objects that TeamMode gave out, so the
            // answers are taken off them again before the window closes.
            UpdateMembers(check);
            CloseView();
        });
    }

    public void dataUpdated(object sender, int code, object? param)
    {
        if (code == TeamConfirmModel.OPEN_CONFIRMVIEW && param is TeamDungeonEnterConfirmMsg_49_5 check)
        {
            UpdateInfo(check);
            UpdateConfirmView(check, false);
        }
        // Any end of the check closes the window; the message is added only when the parameter
        // says that somebody declined.
        if (code != TeamConfirmModel.CLOSE_CONFIRMVIEW) return;
        CloseView();
        if (param is TeamConfirmModel.Declined) MessageManager.Show(Word("DungeonTeamConfirmView_200"));
    }

    public override void Update()
    {
        if (Platform.Clocks.Real - time < 1) return;
        time = Platform.Clocks.Real;
        // Computed anew from the deadline instead of counted down, so slow or skipped frames do
        // not lengthen the check.
        timeLeft = deadline - ServerTime.Instance.Timestamp;
        if (timeLeft > 0) ShowTimeLeft();
        else if (!hasDeclined) OnCancel(btn_cancel.Owner);
    }

    public override void CloseView()
    {
        base.CloseView();
        // Back to the server's kind, since OpenView() does not set the field and would otherwise
        // open as a check among robots again.
        mapid = 0;
        if (asksToForce) ConfirmMgr.Instance.CloseAll();
    }

    /// <summary>
    /// The leader usually has no button to confirm with, so the key then goes to the one that
    /// forces the way.
    /// </summary>
    public override void OnReturn() => (btn_confirm.Owner.Active ? btn_confirm : btn_force).PressByKey();

    // ---- drawing

    public void UpdateInfo(TeamDungeonEnterConfirmMsg_49_5 msg)
    {
        deadline = (int)msg.deadline;
        timeLeft = deadline - ServerTime.Instance.Timestamp;
        // A deadline that is past or too far off by this clock is replaced by a full check from
        // now: both -3 and 40 seconds left become 15.
        if (timeLeft is < 0 or > totalTime) (timeLeft, deadline) = (totalTime, ServerTime.Instance.Timestamp + totalTime);
        ShowTimeLeft();
    }

    void ShowTimeLeft()
    {
        (seconds.text, countDown.value) = ($"{timeLeft}", (float)timeLeft / totalTime);
        // The button has three texts: a countdown while it is closed, one at exactly 5 seconds,
        // and another below that.
        btn_force.isEnabled = timeLeft <= ForceFrom;
        btn_force.text = timeLeft > ForceFrom ? $"{Word("DungeonTeamConfirmView_400")}{timeLeft})"
            : Word(timeLeft == ForceFrom ? "DungeonTeamConfirmView_300" : "DungeonTeamConfirmView_500");
    }

    /// <param name="show">The leader has a button to answer with, too.</param>
    public void UpdateConfirmView(TeamDungeonEnterConfirmMsg_49_5 msg, bool show)
    {
        // The leader sees this button only when show is set, as in a robot check where the leader
        // has to answer.
        btn_confirm.SetActive(show || !TeamMode.Instance.IsLeader());
        title.text = Word("DungeonTeamView_100", TeamMode.MapName(msg.mapId));
        team.Fill<Answer, PTeamMember>([.. msg.members.Take(TeamMode.MostMembers)]);
    }

    public void UpdateMembers(TeamDungeonEnterConfirmMsg_49_5 msg)
    {
        foreach (var member in msg.members) member.confirmStatus = TeamControl.No;
    }

    sealed class Answer : UIEntry<PTeamMember>
    {
        [Child("avatar")]  UISprite avatar;
        [Child("name")]    UILabel name;
        [Child("mall")]    SceneObject ready;
        [Child("confirm")] SceneObject waits;

        protected override void Show()
        {
            avatar.SetHeadIcon(data.customIcon, data.job, data.sex, data.turnLvl);
            // The client names its robots.
            name.SetLiteral((TeamMode.Instance.Member(data.id) ?? data).name);
            // Whatever is not a yes is drawn as waiting, so a no looks the same as no answer yet.
            ready.Active = data.confirmStatus == TeamControl.Yes;
            waits.Active = !ready.Active;
        }
    }

    // ---- clicks

    public void OnConfirm(SceneObject go)
    {
        // Disabled before sending, so that a second press does not send the answer again.
        btn_confirm.isEnabled = false;
        TeamConfirmControl.Instance.SendConfirmMsg(TeamCopyMode.Instance.IntoMapId, TeamControl.Yes);
    }

    // The server ends the check, but the window must not stand for ever when that word is lost or the robots were the only ones asked.
    public void OnCancel(SceneObject go)
    {
        // Set first, so that Update does not send another no while the window waits for the
        // server.
        hasDeclined = true;
        TeamConfirmControl.Instance.SendConfirmMsg(TeamCopyMode.Instance.IntoMapId, TeamControl.No);
        if (mapid != 0) CloseView();
        else Opening.After(Patience, CloseView);
    }

    public void OnClickForce(SceneObject go)
    {
        // With a member offline the leader is asked before the request goes out; otherwise it goes
        // at once.
        asksToForce = TeamMode.Instance.Members.Any(member => member.state == TeamMode.Offline);
        if (!asksToForce) DungeonTeamControl.Instance.Request_49_6();
        else ConfirmMgr.Instance.ShowOkCancelAlert(Word("DungeonTeamConfirmView_100"), "OK_CANCEL",
            DungeonTeamControl.Instance.Request_49_6);
    }
}
