/*
 * Runs the panel MainTopRightView in a practice world and compares which of its buttons are
 * active, and where they stand, with what a test expects. The constructor arrives in the world,
 * waits for the panel and makes FunOpenMgr.CheckIsOpen answer true; a test then lowers level gates
 * through Open or Allow and reads the panel through Places and Shown. Gates, GameConfig and the
 * views are shared and outlive a test, so Dispose, or the test itself, has to put back what was
 * changed.
 */
using Realm.Engine.Devices;
using Realm.Game.Login;

namespace Realm.Game.Tests.Hud;

/// <summary>The buttons of the functions beside the map.</summary>
public sealed class UpperRightTests : WorldTest
{
    const string Row = "container/content/container/firstRow", Grid = "container/content/horizontal";
    const string Rewards = Row + "/btn_denglujiangli(Clone)";
    const string Fold = "container/content/btn_hide", Unfold = "container/content/btn_show";

    readonly Pretence pretence = new();
    /// <summary>
    /// The level that each gate had before Allow lowered it. Dispose writes them back in this
    /// order, so a test allows a function only once: a second entry would hold 1 and be written
    /// last.
    /// </summary>
    readonly List<(SysGuideLimitVo Gate, int Level)> gates = [];

    static MainTopRightView Panel => MainTopRightView.Instance;
    static UIHand Hand => new(Panel.gameObject!);

    public UpperRightTests()
    {
        Arrive();
        Until(() => Panel.IsOpened, "the upper right is there");
        Seconds(2);
        // Other tests see how an icon flies to a new button.
        pretence.Replace<FunOpenMgr>("CheckIsOpen", true);
    }

    /// <summary>The buttons that show, in the order of their places.</summary>
    static string Shown(string group) => string.Join(' ', Places(group).Select(place => place.Name[4..]));

    /// <summary>
    /// Only active children count. Sorting by the negated pair puts the higher Y first and, within
    /// a row, the larger X: (189, 0), (99, 0), (9, 0), then (189, -90). Shown cuts the four
    /// characters "btn_" off these names.
    /// </summary>
    static List<(string Name, int X, int Y)> Places(string group) => [.. Hand.Node(group).Children.Where(node => node.Active)
        .Select(node => (node.Name, X: (int)MathF.Round(node.LocalPosition.X), Y: (int)node.LocalPosition.Y)).OrderBy(at => (-at.Y, -at.X))];

    /// <summary>
    /// The 1.2 seconds let the panel take up the functions before the test reads it. Tests that
    /// must act before that call Allow alone.
    /// </summary>
    void Open(params int[] functions)
    {
        Allow(functions);
        Seconds(1.2);
    }

    void Allow(params int[] functions)
    {
        foreach (int function in functions)
        {
            var gate = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(function)!;
            gates.Add((gate, gate.lvl));
            gate.lvl = 1;
        }
        OpenLevelLimitManager.ClearCloseDic();
    }

    void Travel(uint map)
    {
        Server.World.Console.Run($"go {map}");
        // The map's number alone would not do: the scene change must be over and the panel open
        // again before its buttons can be read or tapped. 1200 is the limit in frames.
        Until(() => MapParser.Instance.MapId == map && !MapMode.Instance.IsChangingScene && Panel.IsOpened, "the player has travelled", 1200);
        Seconds(2);
    }

    [Fact]
    public void Open_functions_fill_the_first_row_and_wait_in_groups_below_it()
    {
        Assert.Equal(("", ""), (Shown(Row), Shown(Grid)));

        SevenDayActivityMode.Instance.SevenDayActivityIsOpen = true;
        Open(16, 46, 60, 400, 509);
        Assert.Equal([("btn_lilian", 189, 0), ("btn_shangcheng", 99, 0), ("btn_sevenDay", 9, 0)], Places(Row));
        // One of its kind needs no group.
        Assert.Equal([("btn_leichong", 189, -90), ("btn_challenge", 99, -90)], Places(Grid));

        // Kinds with several open functions now get one button each, named "(Clone)", and their
        // members leave the rows: leichong waits behind the rewards, challenge behind the
        // contests.
        Open(302, 480, 561, 590);
        Assert.Equal("lilian denglujiangli(Clone) shangcheng sevenDay", Shown(Row));
        Assert.Equal([("btn_contests(Clone)", 189, -90)], Places(Grid));
        Hand.Tap(Rewards);
        Assert.Equal((true, true, true), (Hand.Shows(Row + "/btn_denglujiangli"), Hand.Shows(Grid + "/btn_leichong"), Hand.Shows(Grid + "/btn_HangUp")));
        Hand.Tap(Rewards);
        Assert.Equal("contests(Clone)", Shown(Grid));
    }

    [Fact]
    public void A_function_that_opens_in_a_group_flies_to_it_and_a_guide_finds_it_there()
    {
        Open(400, 480);
        var (target, group) = (Panel.btn_WorldServer.Owner, Hand.Node(Grid + "/btn_contests(Clone)"));
        // Allow does not wait, so AddFlyTargetButton announces the button before any time passes.
        Allow(590);
        Panel.AddFlyTargetButton(target);
        Assert.False(target.Active);
        // The hidden button is put where the group's button stands, because the icon has to fly
        // there and not to a place in the row.
        Assert.Equal(0, Vector3.Distance(group.Position, target.Position), 0.001f);

        Seconds(1.2);
        // The target lies in a folded group, so the guide must unfold that group first; menuBg
        // shows that it did.
        GuideView.Instance.OpenGuide(target, "Look", null, 0, false, 0, 0, 0, 0, true);
        Assert.True(Hand.Shows("container/content/menuBg"));
        GuideView.Instance.CloseView();
    }

    [Fact]
    public void A_short_offer_stands_first_counts_down_and_goes()
    {
        Open(400);
        (MallMode.Instance.PushGoodsID, MallMode.Instance.PushGoodsCountdown) = (7, (float)Platform.Clocks.Game + 4);
        // The offer ends 4 seconds after it was set. After 1 second 3 are left; 3.2 more make 4.2,
        // so it is gone and challenge moves up to the first place at 189.
        Seconds(1);
        Assert.Equal(("pushgoods challenge", "00:00:03"), (Shown(Grid), Hand.Text(Grid + "/btn_pushgoods/value")));
        Seconds(3.2);
        Assert.Equal([("btn_challenge", 189, -90)], Places(Grid));
    }

    [Theory]
    [InlineData("none", "denglujiangli shouchong", "challenge")]
    [InlineData("review", "denglujiangli", "challenge")]
    [InlineData("check", "shouchong", "challenge")]
    [InlineData("first row only", "denglujiangli shouchong", "")]
    [InlineData("strip", "", "")]
    [InlineData("not flown in", "", "")]
    public void Filters_keep_buttons_of_open_functions_away(string filter, string row, string grid)
    {
        MallMode.Instance.firstPayStatus = MallMode.FirstPayStatus.CANNOT;
        Open(43, 302, 400);
        // These three switches are set in every case, so no case depends on what they held before.
        // "none" is the control: it shows what the others take away.
        GameConfig.IS_BANSHU = filter == "review";
        GameConfig.FuncMode = filter == "check" ? GameConfig.FUNCTION_MODE.TW_CHECK : GameConfig.FUNCTION_MODE.NORMAL;
        Panel.IsHideIcon = filter == "first row only";
        if (filter == "not flown in") pretence.Replace<FunOpenMgr>("CheckNeedAddToOpenList", false);
        if (filter == "strip") MainTopGongNengView.Instance.OpenView();

        // The switches changed after Open had let the panel settle, so it is told to look again at
        // once.
        Panel.UpdateButtonOpenStatus(true, null, true);

        Assert.Equal((row, grid), (Shown(Row), Shown(Grid)));
    }

    [Fact]
    public void On_a_narrow_screen_the_buttons_of_a_fight_make_room_for_a_bosss_health_only_while_that_is_shown()
    {
        Open(16, 46);
        ((NoWindow)Platform.Window).Width = 1080;
        Travel(10002);
        float Height() => Hand.Node("container/content").LocalPosition.Y;
        float usual = Height();
        MainTopLeftView.Instance.GetMonsterInfo(AppMap.Instance.monsterList[0].MonsterVo!);
        Seconds(1.2);
        // The whole container sinks by 82 while the health is shown and must return to the height
        // measured before.
        Assert.Equal(usual - 82, Height(), tolerance: 1);
        MainTopLeftView.Instance.TryCloseHP();
        Seconds(1.2);
        Assert.Equal(usual, Height(), tolerance: 1);
    }

    [Fact]
    public void In_the_town_folding_keeps_the_first_row_and_what_has_a_red_dot()
    {
        Open(46);
        Assert.False(Hand.Shows(Fold));
        Open(509, 590);
        WorldServerModel.Instance.Boss591HHHD = true;
        MoneyTreeMode.Instance.info.list.Clear();

        Hand.Tap(Fold);
        Seconds(1.2);
        Assert.Equal("shangcheng", Shown(Row));
        Assert.Equal([("btn_WorldServer", 189, -90)], Places(Grid));

        // challenge and WorldServer now make a group. Its button stays out while folded, as
        // WorldServer with its red dot did alone; leichong returns only with the unfolding.
        Open(400);
        Assert.Equal("contests(Clone)", Shown(Grid));
        Hand.Tap(Unfold);
        Assert.Equal("leichong contests(Clone)", Shown(Grid));
    }

    [Fact]
    public void In_a_field_all_but_the_first_payment_wait_behind_one_button()
    {
        MallMode.Instance.firstPayStatus = MallMode.FirstPayStatus.CANNOT;
        Open(43, 46, 400);
        Travel(10002);
        var told = new List<bool>();
        // Listening starts after the journey, so the list holds just the two taps: true for
        // unfolding, false for folding.
        Panel._OnHideOrShow = told.Add;
        Assert.Equal(("shouchong", ""), (Shown(Row), Shown(Grid)));

        Hand.Tap(Unfold);
        Assert.Equal(("shangcheng shouchong", "challenge"), (Shown(Row), Shown(Grid)));
        Hand.Tap(Fold);
        Assert.Equal(("shouchong", ""), (Shown(Row), Shown(Grid)));
        Assert.Equal([true, false], told);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Buttons_make_room_for_a_new_one_and_then_the_quests_go_on(bool tutorialWaits, int resumed)
    {
        var quests = pretence.Replace<TaskModel>("AutoFindTask");
        // A waiting guide callback must keep the quests from going on, hence 0 calls of
        // AutoFindTask in that case.
        if (tutorialWaits) FunOpenMgr.Instance.AddGuideCallBack(() => { });
        Open(400);
        var target = Hand.Node(Grid + "/btn_leichong");
        Allow(509);

        Panel.AddFlyTargetButton(target);

        // The new button already has its place at 189 but is hidden, while challenge still stands
        // there. By 1.2 seconds challenge has moved to 99, and only after that may the quests go
        // on.
        Assert.Equal((false, 189), (target.Active, target.LocalPosition.X));
        Assert.Equal([("btn_challenge", 189, -90)], Places(Grid));
        Seconds(1.2);
        Assert.Equal(99, Hand.Node(Grid + "/btn_challenge").LocalPosition.X);
        Assert.Empty(quests);
        Seconds(1);
        Assert.Equal(resumed, quests.Count);
    }

    /// <summary>
    /// Level 60 is enough for the first change and 59 is not. After one change 60 is too low for
    /// the next, and after two even level 200 brings none.
    /// </summary>
    [Theory]
    [InlineData(59, 0, "")]
    [InlineData(60, 0, "changeJob")]
    [InlineData(60, 1, "")]
    [InlineData(200, 2, "")]
    public void The_job_button_shows_while_a_next_job_is_in_reach(int level, byte changes, string grid)
    {
        Panel.AddFlyTargetButton(Panel.btn_changeJob.Owner);
        (Me.Level, Me.ChangeJobLevel) = (level, changes);
        Panel.UpdateButtonOpenStatus(true, null, true);
        Assert.Equal(grid, Shown(Grid));
    }

    [Fact]
    public void A_tap_leads_to_the_function_and_ends_its_calling()
    {
        var activities = pretence.Replace<ExperienceMode>("OpenExperieItem");
        pretence.Replace<TeilTavernModel>("IsOpened", true);
        pretence.Replace<ActivityMode>("CheckRankOpenState", true);
        var races = pretence.Replace<ActivityControl>("RequestRankOpenActivityInfo");
        pretence.Replace<TeamCopyMode>("get_ShowTips", true);
        ActivityMode.Instance.hundredGift = new() { endTime = uint.MaxValue };
        // Opening the panel anew makes it take in the answers and the gift prepared above.
        Panel.CloseView();
        Panel.OpenView();
        Seconds(2.2);
        Assert.True(Hand.Shows(Grid + "/btn_hundred/hhhd"));

        foreach (string button in (string[])["btn_act_62", "btn_compete", "btn_hundred"]) Hand.Tap($"{Grid}/{button}");
        // The carnival's button is a member of the rewards group and can be tapped only once that
        // is unfolded.
        Hand.Tap(Rewards);
        Assert.True(Hand.Shows(Grid + "/btn_carnival/effect"));
        Hand.Tap(Grid + "/btn_carnival");
        Seconds(1.2);

        // Index 1 is the second argument of the one recorded call: the number in btn_act_62.
        Assert.Equal(62, Assert.Single(activities)[1]);
        Assert.Single(races);
        Assert.Equal((false, false), (Hand.Shows(Grid + "/btn_carnival/effect"), Hand.Shows(Grid + "/btn_hundred/hhhd")));
    }

    [Fact]
    public void An_invitation_on_the_last_of_a_month_does_not_count_for_the_first_of_the_next()
    {
        // The day goes from 31 to 1 and the month from 3 to 4, so the stored invitation must be
        // told apart by more than a growing day. Noon keeps the date the same in time zones less
        // than twelve hours from UTC.
        var noon = new DateTimeOffset(2025, 3, 31, 12, 0, 0, TimeSpan.Zero);
        Server.Sends(Reply_1.write_1_0((ulong)noon.ToUnixTimeMilliseconds()));
        Panel.SetQQInviteLocalValue();
        Assert.Equal(1, Panel.GetQQInviteLocalValue());
        Server.Sends(Reply_1.write_1_0((ulong)noon.AddDays(1).ToUnixTimeMilliseconds()));
        Assert.Equal(0, Panel.GetQQInviteLocalValue());
    }

    [Fact]
    public void A_function_of_tomorrow_opens_when_the_day_changes()
    {
        var gate = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(400)!;
        // The day keeps the function shut although Open lowers its level. Dispose restores levels
        // only, so the finally block resets the day.
        gate.day = (uint)LoginMode.Instance.serverOpenedDay + 1;
        try
        {
            Open(400);
            Assert.Equal("", Shown(Grid));
            // Timestamp counts seconds and the message takes milliseconds. Nothing else is called
            // afterwards: the panel must notice the new day by itself.
            Server.Sends(Reply_1.write_1_0((ulong)(ServerTime.Instance.Timestamp + 24 * 3600L) * 1000));
            Seconds(1.2);
            Assert.Equal("challenge", Shown(Grid));
        }
        finally { gate.day = 0; }
    }

    public override void Dispose()
    {
        // The real methods come back before the views are put in order, and the base class comes
        // last because the lines before it still use the running game.
        pretence.Dispose();
        foreach (var (gate, level) in gates) gate.lvl = level;
        (GameConfig.IS_BANSHU, GameConfig.FuncMode, Panel.IsHideIcon, Panel._OnHideOrShow) = (false, GameConfig.FUNCTION_MODE.NORMAL, false, null);
        Panel.modifyButtonList(true, Panel.btn_changeJob, true, true);
        MainTopGongNengView.Instance.CloseView();
        base.Dispose();
    }
}
