/*
 * Drives the parts around the edge of the main screen as a player or the server would. A typical
 * test puts a view up with Show, feeds it a reply with Hear or a change in a model, then taps or
 * lets frames pass, and finally reads the scene tree or the last entry of Sent. The views and
 * models are reached through their Instance, so a test sets what it depends on before the news
 * that makes the view read it. Where a map's kind matters, a Pretence replaces the property getter
 * that tells it.
 */
namespace Realm.Game.Tests.Hud;

/// <summary>What the journeys do not reach of the money bar, the team's list, the strip of functions and their neighbours.</summary>
public sealed class PanelTests : CaseTest
{
    /// <summary>
    /// Robot's small id is what sets it apart in these teams: its row offers Roll to a leader and
    /// nothing to an ordinary member.
    /// </summary>
    const ulong Me = 1000001001, Player = 1000001002, Other = 1000001003, Robot = 5;

    static UIHand Screen => new(MainView.Instance.gameObject!);

    /// <summary>
    /// Members keep the order in which they are passed, so a row's number in the list is the index
    /// of its id here. The leader is the one with pos 1 and has to be among the members too, or
    /// nobody leads.
    /// </summary>
    static PTeam Team(ulong leader, params ulong[] members) =>
        new() { list = [.. members.Select(id =>
            new PTeamMember { id = id, name = "Someone", job = 1, pos = (byte)(id == leader ? 1 : 0) })] };

    /// <summary>
    /// Rows 0 to 3 are Me, Player, Other and Robot. With Player as leader, row 1 is the leader and
    /// gets requestChange, while row 2 is a plain member and gets no change at all. One's own row
    /// offers Exit whoever leads.
    /// </summary>
    [Theory]
    [InlineData(Me, 1, "SiLiao Cheack AddFriend Change Roll")]
    [InlineData(Me, 3, "Roll")]
    [InlineData(Me, 0, "Exit")]
    [InlineData(Player, 1, "SiLiao Cheack AddFriend requestChange")]
    [InlineData(Player, 2, "SiLiao Cheack AddFriend")]
    [InlineData(Player, 3, "")]
    [InlineData(Player, 0, "Exit")]
    public void The_menu_of_a_member_goes_by_who_looks_at_whom(ulong leader, int row, string actions)
    {
        Show("MainTeam");
        Hear(Reply_50.write_50_2(Team(leader, Me, Player, Other, Robot), []));
        var team = Screen["left/task/panel/team"];

        team.Tap($"members/{row}/bg");

        // Buttons are taken in the order of the grid and only when visible, so the expected
        // strings fix the order as well as the choice.
        var shown = team.Node("TeamMembersManagementView/grid").Children.Where(button => button.ActiveInTree);
        Assert.Equal(actions, string.Join(' ', shown.Select(button => button.Name["btn_".Length..])));
    }

    [Fact]
    public void A_second_list_stands_by_itself_and_grows_with_its_team()
    {
        Show("MainTeam");
        // The second list is built on a copy of the first one's objects. The first is closed
        // before any reply arrives, so the second has to hear the replies by itself.
        var second = new MainTeam { gameObject = MainTeam.Instance.gameObject!.Clone(Screen.Window) };
        second.OpenView();
        MainTeam.Instance.CloseView();

        // Five members make five rows. The second reply has two, and the rows are kept: numbers 2
        // to 4 remain as children with their info hidden.
        Hear(Reply_50.write_50_2(Team(Me, Me, Player, Other, 6, 7), []));
        Hear(Reply_50.write_50_2(Team(Me, Me, Player), []));

        Assert.Equal([true, true, false, false, false], second.FindChild("members")!.Children.Select(row => row.Find("info")!.Active));
        second.CloseView();
    }

    [Theory]
    [InlineData(9, 1)]
    [InlineData(20, 2)]
    public void Gains_that_follow_each_other_closely_share_one_effect(int framesBetween, int effects)
    {
        Show("MoneyView");
        RoleMode.Instance.UpdateDimaAdd();
        Stage.Frames(framesBetween);
        RoleMode.Instance.UpdateDimaAdd();
        // With 20 frames between the gains the first effect is 25 frames old here, and it still
        // has to exist for the count to be 2.
        Stage.Frames(5);
        var slot = MoneyView.Instance.FindChild("lingshi")!;
        Assert.Equal(effects, slot.Children.Count(child => child.Name == "effect"));

        MoneyView.Instance.ShowRepu();
        Assert.Equal("415", new UIHand(slot.Parent!).Text("btn_thrid/value"));
        // Closing GoodsView ends the special display: the slot has lost its effect at once,
        // without another frame, and CurSpecialType is 3.
        GoodsView.Instance.CloseView();
        Assert.Equal((null, 3u), (slot.Find("effect"), MoneyView.Instance.CurSpecialType));
    }

    [Theory]
    [InlineData("a click beside it")]
    [InlineData("a change of maps")]
    [InlineData("the main screen closes")]
    public void The_strip_of_functions_leaves_neither_mask_nor_hook(string cause)
    {
        Show("MainTopGongNengView");
        Screen.Tap("functionStrip/grid/btn_rank");
        Assert.Equal((true, false), (MainTopGongNengView.Instance.IsOpened, Screen.Shows("topleft/juese")));

        // Any text but the first two ends in closing the main screen, so a new cause needs a
        // branch of its own.
        if (cause == "a click beside it") UIHand.TapAt(new(700, 400));
        else if (cause == "a change of maps") MainTopGongNengView.Instance.ShowView(false);
        else MainView.Instance.CloseView();

        Assert.Equal((false, false, true),
            (MainTopGongNengView.Instance.IsOpened, MainTopRightView.Instance.mask.Active, Screen.Node("topleft/juese").Active));
        // The hook is static and would outlast the view that set it, meeting clicks meant for
        // others.
        Assert.Null(UIEvents.pressHook);
    }

    [Fact]
    public void The_members_of_a_group_go_away_at_a_click_beside_them()
    {
        Show("MainTopRightView", "contests");
        Assert.True(MainTopRightView.Instance.btn_KingWar.Owner.Active);
        UIHand.TapAt(new(700, 400));
        // Both have to be gone, the button and the background of the menu; either one left visible
        // fails the test.
        Assert.False(MainTopRightView.Instance.btn_KingWar.Owner.Active || Screen.Shows("topright/container/content/menuBg"));
    }

    /// <summary>
    /// A tier counts as reached at exactly its score: 19 still looks forward to 20 with one reward
    /// shown, 20 already looks to 50 with two.
    /// </summary>
    [Theory]
    [InlineData(19, "19, next reward at 20", 1)]
    [InlineData(20, "20, next reward at 50", 2)]
    [InlineData(90, "90, the best", 4)]
    public void The_mine_event_shows_the_tier_that_is_reached_and_no_time_below_zero(uint score, string line, int rewards)
    {
        Show("MainTopView");
        (GuildMode.Instance.MTaskScore, GuildMode.Instance.MTaskTime) = (score, ServerTime.Instance.Timestamp - 7);
        // The end was set 7 seconds before the server's present time, so a plain difference would
        // be negative; the line has to stop at 00:00. Score and time are set before this news
        // because the view is to draw from them.
        GuildMode.Instance.DataUpdate(GuildMode.UPDATE_MTASK_SCORE);
        Stage.Frames(2);

        Assert.Contains(Texts(), text => text.Contains(line));
        Assert.Contains("Ends in 00:00", Texts());
        Assert.Equal(rewards, Screen.Node("top/guildMTask/items").Children.Count(cell => cell.Active));
    }

    [Theory]
    [InlineData("IsGuildRobber", "tog_Robber btnTeam robber")]
    [InlineData("IsYearMonsterMap", "tog_YearMonster btnTeam yearMonster")]
    public void On_the_map_of_an_event_its_score_takes_the_place_of_the_quests(string kind, string shown)
    {
        using var pretence = new Pretence();
        Show("MainLeftView");
        // The view is already up when the map changes its kind, so it is OnChangeScene below that
        // has to swap the parts.
        pretence.Replace<MapParser>("get_" + kind, true);

        MainLeftView.Instance.OnChangeScene();

        // The first child and noQuests are left out of the comparison; the rest has to match in
        // the order of the panel.
        Assert.Equal(shown, string.Join(' ', Screen.Node("left/task/panel").Children.Skip(1)
            .Where(part => part.Active && part.Name != "noQuests").Select(part => part.Name)));
        Assert.Equal(Hex(Module_4.write_4_32()), Sent[^1]);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 780)]
    public void Where_a_boss_is_named_the_line_makes_way_for_the_upper_buttons(bool bossMap, float rise)
    {
        using var pretence = new Pretence();
        Show("MainLeftView", "lines");
        pretence.Replace<MapParser>("get_IsDarkBoss", bossMap);

        // The unfolded height is measured first, then the folded one, and the difference is
        // compared to one decimal. Off a boss map folding moves nothing; on one the line stands
        // 780 higher while the buttons are out.
        Assert.Equal(rise, HeightWhen(folded: false) - HeightWhen(folded: true), 1);

        static float HeightWhen(bool folded)
        {
            CMessageModel.Instance.TriggerMainIconGroupAction(folded);
            return Screen.Node("left/map").LocalPosition.Y;
        }
    }

    [Fact]
    public void The_banner_of_a_level_does_not_stay_above_a_loading_screen()
    {
        using var pretence = new Pretence();
        Show("LevelUpEffect");
        Assert.True(LevelUpEffect.Instance.IsOpened);
        // The scene begins to change only after the banner is seen open. Nothing tells the banner
        // to close, so it has to notice by itself within two frames.
        pretence.Replace<MapMode>("get_IsChangingScene", true);
        Stage.Frames(2);
        Assert.False(LevelUpEffect.Instance.IsOpened);
    }

    [Fact]
    public void The_trailer_names_the_function_whose_reward_waits_and_claims_it()
    {
        Show("MainLeftView", "tracker");
        // The id is set before the trailer opens, and the same 106 has to come back in the claim
        // that the second tap sends.
        TaskModel.Instance.TrainId = 106;
        MainTrailer.Instance.OpenView();
        var trailer = new UIHand(MainTrailer.Instance.gameObject!);

        Assert.Contains("Achievements", trailer.Text("trumpwakeup/name"));
        trailer.Tap("trumpwakeup");
        trailer.Tap("view/btn_get");
        Assert.Equal(Hex(Module_6.write_6_31(106)), Sent[^1]);
    }

    [Fact]
    public void The_chapter_target_leads_to_the_chapters()
    {
        Show("MainTargetView").Tap();
        Stage.Frames(Clocks.FramesPerSecond);
        Assert.True(ChapterView.Instance.IsOpened);
        Assert.NotEmpty(MainTargetView.Instance.infoList);
    }

    [Fact]
    public void The_guild_is_recommended_once_and_not_to_who_could_join_at_sign_in()
    {
        Show("FuncRecommendTipView");
        Screen.Tap("FuncRecommendTip/root/btn_OK");
        Assert.Equal(Hex(Module_31.write_31_44([])), Sent[^1]);
        // A further look at the hero's level, after the tip was answered, must not bring it back.
        FuncRecommendModel.Instance.UpdateHeroLv();
        Assert.False(FuncRecommendTipView.Instance.IsOpened);

        // Clear drops what the first half has left, so that the state after signing in comes from
        // OnHeroLoginSucc alone.
        FuncRecommendModel.Instance.Clear();
        FuncRecommendModel.Instance.OnHeroLoginSucc();
        Assert.False(FuncRecommendModel.Instance.GuildOpenState);
    }
}
