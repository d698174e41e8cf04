/*
 * Accompanies a team's fight for old blood, from the round number to the way out.
 * BloodTaskBattleModel reports success or failure, DataUpdated then shows the matching panel and
 * starts a countdown, and Update runs it down. At its end a victory leads to OnGoOnClick and a
 * defeat to OnExitClick. ExitTimeLeft serves as the state: while it is Idle, no countdown runs.
 */
namespace Realm.Game.Modules.Bloodline.Tasks;

/// <summary>Over a fight for old blood: which of today's quests it is, and how it has ended.</summary>
public sealed class BloodTaskBattleView : BattleNodeView<BloodTaskBattleView>
{
    /// <summary>
    /// Idle is -1 because 0 has a meaning of its own: the time is up and the next beat acts.
    /// </summary>
    const int Idle = -1, SecondsToGo = 3;
    const float BeforeFighting = 0.5f;

    /// <summary>A defeat closes all windows, and this one has to show it.</summary>
    public override bool IsCloseCantrol => false;

    [Child("left/task/panel/task/title")] UILabel TaskInfo;
    [Child("Tips")]                       SceneObject Tips;
    [Child("Tips/revive/time")]           UILabel TipsTime;
    [Child("fail")]                       SceneObject fail;
    [Child("fail/button_exit")]           Button btn_failExit;

    readonly SecondBeat beat = new(byRealTime: false);
    int ExitTimeLeft = Idle;
    bool IsSuccess, hasCaught;

    /// <summary>The fight is decided.</summary>
    public bool IsOver;

    public override bool ShowsResult => IsOpened && isInited && fail.Active;

    public override void Init()
    {
        btn_failExit.onClick = _ => OnExitClick();
        fail.ClosesOnEscape(btn_failExit.PressByKey);
    }

    public override void RegisterUpdateHandler() => Listen(BloodTaskBattleModel.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        if (!TeamMode.Instance.IsLeader())
        {
            TeamControl.Instance.ExitFollow();
            Opening.After(BeforeFighting, static () => AppMap.Instance.me?.SetHalfAi(true));
        }
        Tips.Active = fail.Active = IsOver = IsSuccess = hasCaught = false;
        ExitTimeLeft = Idle;
        var tasks = BloodTaskMode.Instance;
        // Kept apart, so that TeamTaksTimes still counts from the start of this fight when newer
        // numbers arrive.
        tasks.CurTeamTaksNum = tasks.TeamTaksNum;
        // The present fight is counted in: with 2 of 5 done it is round 3 of 5. With 5 of 5 done,
        // 6 exceeds the limit and the other text appears.
        UpdateEnterNum(tasks.TeamTaksNum + 1, tasks.TeamTaskMaxNum);
    }

    void UpdateEnterNum(int n, int max) => TaskInfo.text = max < n ? Word("BloodTaskBattleView_100") : Word("BloodTaskBattleView.Round", n, max);

    public override void DataUpdated(object sender, int code)
    {
        if (code is not (BloodTaskBattleModel.SUCCESS or BloodTaskBattleModel.FAIL)) return;
        (IsOver, IsSuccess, ExitTimeLeft) = (true, code == BloodTaskBattleModel.SUCCESS, SecondsToGo);
        (Tips.Active, fail.Active) = (IsSuccess, !IsSuccess);
        if (!IsSuccess && ReviveView.Instance.IsOpened) ReviveView.Instance.CloseView();
        beat.Restart();
        ShowTime();
    }

    public override void Update()
    {
        base.Update();
        DrawBlood();
        if (ExitTimeLeft == Idle || !beat.IsDue()) return;
        // The number is drawn before it is lowered. After the 3 shown at once, the beats draw 3, 2
        // and 1, and the fourth beat acts.
        if (ExitTimeLeft > 0)
        {
            ShowTime();
            ExitTimeLeft--;
        }
        else if (IsSuccess) OnGoOnClick();
        else OnExitClick();
    }

    /// <summary>The beast stands there: all who are here draw its blood, once.</summary>
    void DrawBlood()
    {
        // Tried on each Update until the monster has its object; hasCaught then keeps it from
        // being repeated.
        if (hasCaught || IsOver || TaskModel.Instance.TeamTask?.SysTeamTask is not { } task) return;
        hasCaught = AppMap.Instance.FindMonster(task.target_monster) is { HasObject: true };
        if (hasCaught) MonsterMgr.Instance.ShowBloodMonster(task.target_monster);
    }

    void ShowTime()
    {
        TipsTime.text = Word("BloodTaskBattleView.GoesOn", ExitTimeLeft);
        btn_failExit.text = Word("BloodTaskBattleView.Leaves", ExitTimeLeft);
    }

    void OnExitClick()
    {
        // Stops the countdown first, so that Update does not leave a second time after a click.
        ExitTimeLeft = Idle;
        fail.Active = false;
        CopyMode.Instance.ApplyQuitCopy();
        CloseView();
    }

    /// <summary>The leader leads on to the next quest, and the others go to its map.</summary>
    void OnGoOnClick()
    {
        ExitTimeLeft = Idle;
        Tips.Active = false;
        var next = BaseDataMgr.instance.GetDataById<SysTeamTask>(BloodTaskBattleModel.Instance.nextTask);
        // Without a present quest, a known next one or a second member there is nothing to go on
        // to, so a victory ends like an exit.
        if (TaskModel.Instance.TeamTask == null || next == null || TeamMode.Instance.Members.Count <= 1)
        {
            OnExitClick();
            return;
        }
        // A member starts following only after the map has changed, and not if he has left the
        // group by then. A next quest without a valid meeting point just closes the window.
        if (TeamMode.Instance.IsLeader()) BloodTaskMode.Instance.OnTeamTask();
        else if (BloodTaskMode.MeetingPoint(next) is { } meeting)
            MapMode.Instance.changeScene(meeting.Map, func: static () =>
            {
                if (!TeamMode.Instance.MeIsLeave) TeamControl.Instance.FollowLeader();
            });
        CloseView();
    }
}
