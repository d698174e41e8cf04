/*
 * Shows the goal, the team and the time left in an invasion dungeon, and decides what follows a
 * fall. HandleAfterOpenView resets the state and draws everything; after that the events of
 * TeamMode, MapMode and VoidInvasionMode each refresh their own part. Revive starts the exit
 * countdown for a lone player and offers a team the revive window. Update drives both that
 * countdown and the clock, and a countdown that runs out ends in OnExitClick, just as the button
 * does.
 */
namespace Realm.Game.Modules.EventGames.Invasion;

/// <summary>Behind the invaders: whom to defeat, who is along, and the time that is left. Who falls alone is led out.</summary>
public sealed class VoidInvasionBattleView : BattleNodeView<VoidInvasionBattleView>
{
    /// <summary>
    /// Idle must differ from 0: -1 means that no exit countdown runs, while 0 means that it has run
    /// out and Update has to leave.
    /// </summary>
    const int Idle = -1, ExitSeconds = 10, MyTeam = 4;

    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("left/task/panel")]                   SceneObject panel;
    [Child("left/task/btnLeft")]                 Button btnLeft;
    [Child("left/task/panel/task/stage")]        UILabel stage;
    [Child("left/task/panel/task/taskContent")]  UILabel taskContent;
    [Child("left/task/panel/task/wancheng")]     SceneObject wancheng;
    [Child("left/task/panel/team/no_team")]      Button no_team;
    [Child("left/task/panel/team/members")]      SceneObject members;
    [Child("left/task/panel/team/members/grid")] UIGrid grid;
    [Child("center/Sprite/Label")]               UILabel title;
    [Child("center/Sprite/time")]                UILabel timeLabel;
    [Child("fail")]                              SceneObject fail;
    [Child("fail/button_exit")]                  Button button_exit;

    int failExitTimeLeft = Idle, m_endTime = Idle, reviveTimeLeft;
    double time = Idle;
    bool isOpen = true;

    /// <summary>
    /// The panel is asked last, so it is not touched before the view is open and initialised.
    /// </summary>
    public override bool ShowsResult => IsOpened && isInited && fail.Active;

    public override void Init()
    {
        btnLeft.onClick = OnFoldClick;
        button_exit.onClick = OnExitClick;
        // Escape presses the exit button, so it leaves by OnExitClick and stops the countdown too.
        fail.ClosesOnEscape(button_exit.PressByKey);
        no_team.onClick = static _ => TeamSelectView.Instance.OpenView(true, 0);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(TeamMode.Instance, DataUpdatedWithParam);
        Listen(MapMode.Instance, DataUpdate);
        Listen(VoidInvasionMode.Instance, DataUpdate);
    }

    public override void HandleAfterOpenView()
    {
        // Whoever left in another way while it counted is not thrown out of this one.
        failExitTimeLeft = Idle;
        fail.Active = false;
        title.text = Word("VoidInvasionBattleView_500");
        stage.text = Word("VoidInvasionBattleView_600");
        m_endTime = MapMode.EndTimestamp;
        // Revival counts only on a map that has a revive_cost; without one this is 0, and a fallen
        // team member gets a message instead of the revive window.
        reviveTimeLeft = MapParser.Instance.MapVo is { revive_cost.Length: > 0 } map ? map.can_revive : 0;
        // A scene that is already won is drawn as 1/1 at once, without waiting for a CopyFinish.
        SetTaskContentColor(MapControl.Instance.isSceneWon ? 1 : 0);
        InitTeamMemberInfo();
    }

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == MyTeam) InitTeamMemberInfo();
    }

    public void DataUpdate(object sender, int code)
    {
        // Two modes report here and the sender is not looked at, so the codes tested must stay
        // distinct between them.
        if (code == VoidInvasionMode.CopyFinish) SetTaskContentColor(1);
        else if (code == MapMode.EVENT_CODE_UPDATE_LEFTTIME) m_endTime = MapMode.EndTimestamp;
    }

    /// <param name="num">How many of its lord are beaten.</param>
    public void SetTaskContentColor(int num)
    {
        // There is a single lord, so 0 gives "0/1" and 1 gives "1/1", which also shows the mark of
        // completion.
        taskContent.text = $"{Word("VoidInvasionBattleView_400")}{VoidInvasionMode.Instance.GetMonsterName()}: {num}/1";
        wancheng.Active = num > 0;
    }

    public void InitTeamMemberInfo()
    {
        var team = TeamMode.Instance.MyTeamInfo;
        no_team.Owner.Active = team == null;
        members.Active = team != null;
        // Without a team the grid is filled from an empty list, so no members of a former team
        // stay behind.
        grid.Fill<Member, PTeamMember>(team?.list ?? []);
    }

    // ---- falling

    public void Revive()
    {
        // Who falls before the panel is there is asked again.
        if (!IsOpened) return;
        // No team and a team of one are both treated as alone; from two members on the revive
        // rules apply.
        if (TeamMode.Instance.MyTeamInfo is not { list.Count: > 1 })
        {
            // Blows that fall on the dead do not begin the count anew.
            if (!fail.Active) (failExitTimeLeft, fail.Active) = (ExitSeconds, true);
        }
        else if (reviveTimeLeft != 0) ReviveView.Instance.OpenView(0, true, false, null);
        else MessageManager.Show(Word("VoidInvasionBattleView_200"));
    }

    public override void Update()
    {
        // The body runs about once a second, and both the countdown and the clock rely on that
        // pace.
        if (Platform.Clocks.Game - time <= 1) return;
        time = Platform.Clocks.Game;
        // Zero is tested before counting down, so it is still shown for one tick: from 10 the
        // ticks show 9, 8 and so on to 0, and the eleventh leaves.
        if (failExitTimeLeft == 0)
        {
            OnExitClick(null);
            return;
        }
        if (failExitTimeLeft > 0) button_exit.text = Word("VoidInvasionBattleView_700", --failExitTimeLeft);
        int timeLeft = m_endTime - ServerTime.Instance.Timestamp;
        // When no time is left the label keeps its last text instead of showing a negative one.
        if (timeLeft > 0) timeLabel.text = TimeUtil.GetTimeMmss(timeLeft);
    }

    public void OnFoldClick(SceneObject? go) => FunctionMenuSwitch(panel, ref isOpen, btnLeft);

    public void OnExitClick(SceneObject? go)
    {
        // Back to Idle first: a countdown left at 0 would make Update ask to quit again on its
        // next tick.
        failExitTimeLeft = Idle;
        fail.Active = false;
        CloseView();
        CopyMode.Instance.ApplyQuitCopy();
    }

    sealed class Member : UIEntry<PTeamMember>
    {
        [Child("name")] UILabel name;
        [Child("lvl")]  UILabel lvl;

        protected override void Show()
        {
            name.SetLiteral(data.name);
            lvl.text = Word("VoidInvasionBattleView_300", data.lvl);
        }
    }
}
