/*
 * Checks the tower, duel and Babel windows in states that are awkward to reach by playing. Tests
 * open a scene with Show, play replies with Hear and move time with Seconds, then compare models,
 * nodes and the requests in Sent. Many checks are about timing: they look shortly before and
 * shortly after a moment at which something should change. The clock scale, the map's end time,
 * the input lock and the player queue are shared through statics and singletons, so several tests
 * set them by hand before the step they examine.
 */
namespace Realm.Game.Tests.Modules.Dungeons;

/// <summary>What no journey through the towers reaches.</summary>
public sealed class TowerWindowTests : CaseTest
{
    /// <summary>
    /// A reward state of 1 is waiting and wins; otherwise the first stage that is not yet 2 is
    /// current. With 2, 0, 0 that is index 1. When all states are 2 the last stage stays current,
    /// so 2, 2 gives 1, and an empty ladder gives 0.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 1, 0, 0 }, 0)]
    [InlineData(new byte[] { 2, 0, 0 }, 1)]
    [InlineData(new byte[] { 2, 2, 2 }, 2)]
    [InlineData(new byte[] { 2, 2 }, 1)]
    [InlineData(new byte[] { }, 0)]
    public void The_ladder_stands_at_a_waiting_reward_or_else_at_the_next_duel(byte[] states, int current)
    {
        Show("BraveChallengeView");
        // The stages arrive in reverse, so the index must follow the stage number and not the
        // order in the reply.
        Hear(Reply_169.write_169_1([.. states.Select((state, place) =>
            new PBraveChallenge { stage = (byte)(place + 1), name = "Odo", challengeMax = 5, rewardState = state }).Reverse()]));
        Assert.Equal(current, BraveChallengeModel.Instance.GetCurIndex());
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(5, false)]
    public void A_challenged_card_rests_for_ten_seconds_or_for_good_without_attempts(byte used, bool wakes)
    {
        var window = Show(Write("BraveChallengeView", "include hero\nmap 10001"));
        Hear(Reply_169.write_169_1([new() { stage = 1, name = "Odo", challengeCount = used, challengeMax = 5 }]));
        Seconds(1);
        var button = window.Node("list/sv_/grid_/1/btn_go").Get<Button>()!;
        button.PressByKey();
        // The two waits close in on the ten seconds: the button is still disabled after 9 and is
        // looked at again after 11. With 0 of 5 attempts used it wakes; with 5 of 5 it stays
        // disabled.
        Seconds(9);
        Assert.Single(Sent, Hex(Module_169.write_169_2(1)));
        Assert.False(button.isEnabled);
        Seconds(2);
        Assert.Equal(wakes, button.isEnabled);
    }

    [Fact]
    public void The_keys_belong_to_the_ranking_of_the_climbers_while_it_is_open()
    {
        Show("MysteriousPlacesView").Tap("go_towerRoot/go_can/btn_rank");
        Seconds(1);
        // Opening the ranking may have sent requests of its own. They are dropped, so that the
        // return key is judged alone.
        Sent.Clear();
        // The return key must not reach the window underneath, where it would send a request or
        // open the tips. Escape then closes the ranking and leaves that window open.
        ViewManager.Return();
        Seconds(1);
        Assert.Empty(Sent);
        Assert.False(MysteriousPlacesView.Instance.FindChild("go_tips")!.Active);
        ViewManager.Escape();
        Seconds(1);
        Assert.Equal((true, false), (MysteriousPlacesView.Instance.IsOpened, MysteriousPlacesRankView.Instance.IsOpened));
    }

    [Fact]
    public void One_nameless_opponent_renames_all()
    {
        Show("BraveChallengeView");
        Realm.Game.Login.RoleRandomNameMode.Instance.LoadRandomNameData(null);
        Seconds(0.2);
        // Stage 1 has a name and stage 2 has none. Both must be given new names, and these go back
        // to the server in one message, listed by stage.
        Hear(Reply_169.write_169_1([new() { stage = 1, sex = 1, name = "Kept?" }, new() { stage = 2, sex = 2 }]));
        var ladder = BraveChallengeModel.Instance;
        List<PKeyString> names = [.. Enumerable.Range(1, 2)
            .Select(stage => new PKeyString { key = (uint)stage, val = ladder.GetChallengeInfoByStage(stage)!.name })];
        Assert.DoesNotContain(names, name => name.val is "" or "Kept?");
        Assert.Contains(Hex(Module_169.write_169_3(names)), Sent);
    }

    [Theory]
    [InlineData("Give up", true)]
    [InlineData("Fight on", false)]
    [InlineData("Another question takes its place", false)]
    public void Time_goes_on_however_the_question_of_giving_up_is_answered(string answer, bool lost)
    {
        Show("ArenaFightView");
        ArenaFightView.Instance.LoseOnClick(null);
        // The question stops the game's clock, so every way out of it has to set the scale back to
        // 1.
        Assert.Equal(0, Platform.Clocks.Scale);
        Seconds(0.5);
        if (answer.StartsWith("Another", StringComparison.Ordinal))
        {
            // A second question pushes the first aside without an answer. The clock must still run
            // again, and nothing may be reported as lost.
            ConfirmMgr.Instance.ShowOkCancelAlert("Will you join?", "OK_CANCEL", null);
            Seconds(0.5);
        }
        else new UIHand(Platform.Scene.Root).Button(answer).Tap();
        Assert.Equal((1, lost), (Platform.Clocks.Scale, Sent.Contains(Hex(Module_169.write_169_5(1)))));
    }

    [Theory]
    [InlineData(23001, 77)]
    [InlineData(12002, 500)]
    public void News_of_Babel_leave_the_clock_of_a_dungeon_alone(uint map, int end)
    {
        Show(Write("BabelTowerView", $"include hero\nmap {map}"));
        // 77 stands for the end already set for the map. The reply brings 500, which may replace
        // it on map 12002 but not on 23001.
        MapMode.EndTimestamp = 77;
        Hear(Reply_128.write_128_1(0, [], [], 0, 500));
        Assert.Equal(end, MapMode.EndTimestamp);
    }

    [Fact]
    public void The_panel_of_Babel_folds_and_slides_without_drifting()
    {
        var panel = Show("BabelTowerBattleView");
        var (view, place) = (BabelTowerBattleView.Instance, panel.Node("container").LocalPosition);
        // Folding moves the inner panel and SetActive moves the container around it. Both are
        // undone in the same order, and each must end exactly where it began, or repeated use
        // would push the panel away bit by bit.
        view.Hide();
        view.SetActive(false);
        Seconds(1);
        Assert.False(panel.Shows("container/btnLeft"));
        view.Show();
        view.SetActive(true);
        Seconds(1);
        Assert.Equal((place, 0), (panel.Node("container").LocalPosition, panel.Node("container/panel").LocalPosition.X));
    }

    [Fact]
    public void An_older_notice_does_not_hide_a_newer_one()
    {
        Show("CopyPhaseView");
        var strip = CopyPhaseView.Instance.FindChild("root")!;
        // The first notice comes at 0 seconds and the next two at 3. At 6 seconds the strip must
        // still show, although the time of the first may be over; at 9 the later ones have run out
        // as well.
        Hear(Reply_4.write_4_63(0, 12005, 1, 0));
        Seconds(3);
        Hear(Reply_4.write_4_63(0, 12005, 2, 0));
        Hear(Reply_4.write_4_63(0, 12005, 9, 0));
        Seconds(3);
        Assert.True(strip.Active);
        Seconds(3);
        Assert.False(strip.Active);
    }

    [Fact]
    public void A_way_to_grow_stops_the_countdown_of_a_lost_layer()
    {
        Show("heroExpeditionResultView", "lost").Tap("FailView/go_award/grid_/0");
        // If the countdown were still running, twelve seconds would let it end and take the player
        // out its own way. The panel noted for after the exit must still be the skills.
        Seconds(12);
        Assert.Equal(Function.Skills, CopyMode.Instance.AfterExitCopyOpenPanelStruct.PanelId);
    }

    [Fact]
    public void Results_and_periods_that_name_nothing_leave_their_parts_empty()
    {
        var window = Show("MysteriousPlacesView");
        // An extreme period, 2,147,483,647, must leave the slider at 0.
        Hear(Reply_8.write_8_84(0, 0, 0, uint.MaxValue / 2));
        Assert.Equal(0, window.Node("go_towerRoot/slider").Get<UISlider>()!.value);
        // Result 99 leads to no next floor, so the button for it must be inactive once the window
        // is up.
        Hear(Reply_8.write_8_91(0, 99, [new() { id = 900003, count = 1 }], 0, 0));
        Seconds(1);
        Assert.False(heroExpeditionResultView.Instance.FindChild("btns/btn_next")!.Active);
    }

    [Theory]
    [InlineData("BossAssistView")]
    [InlineData("TowerCopyWinRewardView")]
    public void A_result_with_nothing_after_it_leads_out(string window)
    {
        Show(window);
        // The reply names nothing that follows. The window then waits out its countdown and asks
        // to leave once.
        Hear(Reply_8.write_8_77(23030));
        Seconds(12);
        Assert.Single(Sent, Hex(Module_8.write_8_4(false, 0, 0, 0)));
    }

    [Theory]
    [InlineData("MysteriousPlacesView", "warning", "go_tips/btn_return", typeof(SuggestStrongerView))]
    [InlineData("MysteriousPlacesView", "usual", "go_towerRoot/go_can/btn_title", typeof(RoleView))]
    [InlineData("steriousTipsView", "usual", "btn_ok", typeof(RoleView))]
    public void The_mysterious_places_give_way_to_advice_and_titles(string window, string name, string button, Type next)
    {
        Show(window, name).Tap(button);
        Stage.Settle();
        // Views are compared by type for the window that should open and by name for the one that
        // should be gone, since the rows give the former as a Type and the latter as a string.
        var open = ViewManager.OpenViews.Select(view => view.GetType()).ToList();
        Assert.Contains(next, open);
        Assert.DoesNotContain(open, view => view.Name == window);
    }

    [Fact]
    public void A_floor_above_the_heros_level_is_named_and_leads_out()
    {
        var window = Show("TowerCopyWinRewardView");
        // The level is lowered after the window is up, so the check has to happen when the button
        // is tapped.
        MeVo.instance.Level = 1;
        window.Tap("btn_next");
        Seconds(0.5);
        Assert.Contains(LanguageManager.GetWord("TowerCopyWinRewardView_100"), Texts());
        Assert.Single(Sent, Hex(Module_8.write_8_4(false, 0, 0, 0)));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(10, 3)]
    public void A_duel_holds_the_player_for_three_seconds_at_most(uint asked, int held)
    {
        Show("ArenaFightView");
        bool begun = false;
        PkStartCountdownControl.StartCountdown(asked, () => begun = true);
        // Looks 0.2 seconds before and 0.2 after the expected end. For 10 asked seconds that is
        // 2.8 and 3.2, which shows the cap of three; input is locked until the callback has run.
        Seconds(held - 0.2);
        Assert.Equal((false, true), (begun, MapMode.DisableInput));
        Seconds(0.4);
        Assert.Equal((true, false), (begun, MapMode.DisableInput));
        begun = false;
        // With 0 seconds the callback runs before StartCountdown returns, and input is never left
        // locked.
        PkStartCountdownControl.StartCountdown(0, () => begun = true);
        Assert.Equal((true, false), (begun, MapMode.DisableInput));
    }

    [Fact]
    public void The_clock_of_an_arena_duel_runs_down_and_giving_up_is_reported()
    {
        Show("ArenaFightView");
        (MeVo.instance.mapId, MapMode.EndTimestamp) = (MapTypeConst.ARENA_MAP, ServerTime.Instance.Timestamp + 62);
        // The kind of map is cached, so it is worked out again after the map number was changed by
        // hand.
        MapParser.Instance.CacheMapTypes(reset: true);
        var (view, clock) = (ArenaFightView.Instance, BattleView.Instance._topTimeLabel2!);
        view.UpdateLeftTime();
        Assert.Equal("01:02", clock.text);
        Seconds(3.5);
        // 62 seconds less 3.5 leaves 58.5, so either 58 or 59 may be on show, depending on where
        // the second turns.
        Assert.Matches("^00:5[89]$", clock.text);
        Sent.Clear();
        view.LoseOnClick(null);
        Seconds(0.5);
        new UIHand(Platform.Scene.Root).Button("Give up").Tap();
        // On the arena map giving up is reported with message 19_5, while the duel of the test on
        // giving up uses 169_5.
        Assert.Contains(Hex(Module_19.write_19_5(1)), Sent);
    }

    [Fact]
    public void Robots_come_once_and_a_nameless_one_is_named()
    {
        Show("ArenaFightView");
        Realm.Game.Login.RoleRandomNameMode.Instance.LoadRandomNameData(null);
        Seconds(0.2);
        var robots = PlayerRobotMgr.Instance;
        robots.SetRobot([new() { userid = 77, job = 1, sex = 1, lvl = 20 }], null);
        robots.CreateRobot();
        Assert.True(robots.IsPVPRobot);
        // The second call finds the robots already used up: it clears the flag and adds no one, so
        // the queue below holds exactly one player.
        robots.CreateRobot();
        Assert.False(robots.IsPVPRobot);
        Assert.True(Assert.Single(PlayerMgr.Instance.waitCreatePlayerList) is { isMachine: true, Name.Length: > 0 });
        // The queue belongs to a singleton and is emptied, so that this robot is not created
        // later.
        PlayerMgr.Instance.Clear();
    }
}
