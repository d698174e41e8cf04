/*
 * Follows a team's run from messages and a tick of about one second. HandleAfterOpenView clears
 * the last run's state and draws the first numbers, and MapMode's messages then raise the count of
 * beaten monsters. SUCCESS or FAIL from DungeonTeamMode shows the matching panel and starts
 * ExitTimeLeft, which Update counts down until OnExitClick closes the window and leaves the
 * dungeon.
 */
namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>A team's run on the screen: the time, the monsters beaten, and how it has ended.</summary>
public sealed class DungeonTeamBattleView : CountingBattleView<DungeonTeamBattleView>
{
    /// <summary>
    /// Idle has to be negative, because an ExitTimeLeft of 0 already means that it is time to
    /// leave.
    /// </summary>
    const int ExitSeconds = 10, Idle = -1, RewardCells = 7;

    /// <summary>A defeat closes all windows, and this one has to show it.</summary>
    public override bool IsCloseCantrol => false;

    [Child("panel/info/cur")]           UILabel cur;
    [Child("panel/info/max")]           UILabel max;
    [Child("panel/info/mon_wave")]      UILabel goal;
    [Child("panel/info/mon_wave/desc")] UILabel counted;
    [Child("fail/button_exit")]         Button failExit;
    [Child("success/reward")]           UIGrid reward;
    [Child("success/button_exit")]      Button successExit;

    public int AllMonCount;
    /// <summary>The run is decided.</summary>
    public bool IsOver;
    int timeLeft = Idle, ExitTimeLeft = Idle;
    double time = Idle;

    static int Duration => MapParser.Instance.MapVo?.duration ?? 0;

    public override void Init()
    {
        base.Init();
        failExit.onClick = successExit.onClick = OnExitClick;
        // Escape presses the panel's own button, so it leaves the dungeon by OnExitClick and does
        // not merely hide the panel.
        fail.ClosesOnEscape(failExit.PressByKey);
        success.ClosesOnEscape(successExit.PressByKey);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(DungeonTeamMode.Instance, DataUpdated);
        Listen(MapMode.Instance, DataUpdateWithParamHandler);
    }

    public override void HandleAfterOpenView()
    {
        AllMonCount = MapParser.Instance.MonsterNum;
        fail.Active = success.Active = IsOver = false;
        timeLeft = ExitTimeLeft = Idle;
        ShowTime(Duration);
        goal.text = Word(AllMonCount > 1 ? "DungeonTeamBattleView_500" : "DungeonTeamBattleView_700");
        counted.text = Word(AllMonCount > 1 ? "DungeonTeamBattleView_600" : "DungeonTeamBattleView_800");
        UpdateNum((int)MapMode.Instance.killNum);
        max.text = Digits(AllMonCount);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code is not (DungeonTeamMode.SUCCESS or DungeonTeamMode.FAIL)) return;
        if (ReviveView.Instance.IsOpened) ReviveView.Instance.CloseView();
        (IsOver, success.Active, fail.Active) = (true, code == DungeonTeamMode.SUCCESS, code == DungeonTeamMode.FAIL);
        // The rewards are ready by now: BattleSuccess stores them before it starts the delay that
        // ends in SUCCESS.
        if (success.Active) UpdateRewards();
        // Must follow the switching of the panels, since ShowExitTime picks the button to label by
        // success.Active.
        ShowExitTime(ExitSeconds);
    }

    public void DataUpdateWithParamHandler(object sender, int code, object? param)
    {
        if (code == MapMode.UPDATE_MAP_MONSTER_NUM && param is MapMonCountMsg_4_59 beaten) UpdateNum((int)beaten.count);
    }

    public override void Update()
    {
        if (Platform.Clocks.Game - time <= 1) return;
        time = Platform.Clocks.Game;
        // Zero is tested before counting down, so "0" stays on the button for one tick: from 10,
        // ten ticks lead to 0 and the eleventh leaves.
        if (ExitTimeLeft == 0) OnExitClick(null);
        else if (ExitTimeLeft > 0) ShowExitTime(ExitTimeLeft - 1);
        timeLeft = MapMode.EndTimestamp - ServerTime.Instance.Timestamp;
        // An end time that is past, or further off than the map lasts, is not drawn, and the label
        // keeps its last value.
        if (timeLeft >= 0 && timeLeft <= Duration) ShowTime(timeLeft);
    }

    public override void CloseView()
    {
        // The right to begin that a match gave ends with the run. IsOpened is asked before the
        // base closes the window, so a call on a closed window leaves that right alone.
        if (IsOpened) DungeonTeamMode.Instance.isCaptain = false;
        base.CloseView();
    }

    // ---- drawing

    public void UpdateNum(int num) => cur.text = Digits(num);

    public void UpdateRewards() => ResultCell.ShowRow(reward,
        DungeonTeamMode.Instance.rewards.Take(RewardCells).Select(goods => (goods.id, goods.count)), hasTips: true, RewardCells);

    void ShowExitTime(int left) => (success.Active ? successExit : failExit).text = Word("DungeonTeamBattleView_1100", ExitTimeLeft = left);

    // ---- clicks

    public void OnExitClick(SceneObject? go)
    {
        // Stops the countdown, so that a later tick cannot leave a second time. Update passes null
        // here, so the argument must stay unused.
        timeLeft = ExitTimeLeft = Idle;
        fail.Active = success.Active = false;
        CloseView();
        CopyMode.Instance.ApplyQuitCopy();
    }
}
