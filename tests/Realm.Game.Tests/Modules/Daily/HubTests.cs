/*
 * Checks the activity hub by driving its real views and reading back what they show, send or call.
 * A test usually opens the view with a written script, then sets state in the shared singletons,
 * feeds server replies through Hear, or replaces a method through the pretence. Replacements also
 * record the arguments of their calls, which lets a test tell where an entry leads without going
 * there. Stage.Frames lets time pass wherever the view redraws, scrolls or closes by itself.
 */
namespace Realm.Game.Tests.Modules.Daily;

/// <summary>The rules of the hub that no journey reaches.</summary>
public sealed class HubTests : CaseTest
{
    const string Entries = "activitys/list/right/Grid";

    /// <summary>
    /// Replace makes a method return the given value and hands back a list with one argument array
    /// for each call, so a test can both steer and observe.
    /// </summary>
    readonly Pretence pretence = new();

    static ExperienceMode Mode => ExperienceMode.Instance;
    static uint Now => (uint)ServerTime.Instance.Timestamp;

    public override void Dispose()
    {
        pretence.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The given lines follow the usual set-up, so a tap or reply in them meets a hub that already
    /// has its data.
    /// </summary>
    UIHand Hub(string lines = "") => Show(Write(nameof(ExperienceView), $"include ExperienceView/usual\n{lines}"));
    /// <summary>
    /// Only active children count, in the order of the grid. That order is what the sorting test
    /// compares.
    /// </summary>
    static string[] Listed(UIHand hub) => [.. hub.Node(Entries).Children.Where(entry => entry.Active).Select(entry => entry.Name)];

    /// <summary>
    /// Times are seconds from now. In the first row 754 seconds are left, 12 * 60 + 34, hence
    /// "12:34". An activity 3 seconds ahead is announced and may already be entered, while one 30
    /// seconds ahead may not. There the sign-up value decides: 2 reads as signed up and 5 as over.
    /// An end equal to the present second is over.
    /// </summary>
    [Theory]
    [InlineData(-10, 754, 0, ExperienceMode.Running, true, "12:34")]
    [InlineData(3, 60, 0, ExperienceMode.Announced, true, "00:00")]
    [InlineData(30, 60, 2, ExperienceMode.SignedUp, false, "00:00")]
    [InlineData(30, 60, 5, ExperienceMode.Over, false, "00:00")]
    [InlineData(30, null, 0, ExperienceMode.Over, false, "00:00")]
    [InlineData(-60, 0, 1, ExperienceMode.Over, false, "00:00")]
    public void A_timed_activity_has_its_state_by_the_clock(int start, int? end, byte signUp, int state, bool mayEnter, string left)
    {
        Hub();
        // The sum binds tighter than ??, so a null end gives an endTime of 0 and not the present
        // time.
        Mode.activityList =
            [new() { id = 7, actId = 8, startTime = (uint)(Now + start), endTime = (uint)(Now + end ?? 0), signUp = signUp }];
        // State and entry are looked up by id 7, but the remaining time by actId 8 because isKey
        // is false. Different numbers show up a lookup by the wrong one.
        Assert.Equal((state, mayEnter, left),
            (ExperienceMode.GetActivityState(7), ExperienceMode.CheckTimeBykey(7), Mode.GetActivityRemainTime(8, isKey: false)));
    }

    [Fact]
    public void Prizes_come_first_and_what_is_done_last_and_news_keep_the_choice()
    {
        // The tap chooses 20103 before any news arrives, and the last assertion expects its name
        // still in the tips after the list is redrawn.
        var hub = Hub($"tap {Entries}/20103/info");
        Assert.Equal(["10007", "532"], Listed(hub)[..2]);
        Assert.Equal("10005", Listed(hub)[^1]);
        // More attempts than the limit do not read as used up.
        Hear(Reply_53.write_53_1(60, [20, 20], [new() { id = 532, count = 11, totalTimes = 10 }, new() { id = 9 }, new() { id = 9 }]));
        Stage.Frames(10);
        // With 11 of 10 attempts counted the remainder is held at 0 instead of going negative, and
        // the button stays. The reply also names id 9 twice, which must not upset the list.
        Assert.Equal(("Left today: 0/10", true), (hub.Text($"{Entries}/532/info/v0"), hub.Shows($"{Entries}/532/btn")));
        Assert.Equal("Glimmer Hollow", hub.Text("activitys/ActivityTipsView/lab_name"));
    }

    [Fact]
    public void A_timed_entry_far_down_is_scrolled_to()
    {
        var hub = Hub();
        // All twenty rows share one id and differ by key, so the entry can only be found by its
        // key, which also names its node.
        pretence.Replace<ExperienceMode>(nameof(Mode.GetActLimitList), Enumerable.Range(1, 20)
            .Select(key => new SysCrontabActivity
            {
                key = (uint)key, id = 20111, name = $"No. {key}", start_min = (uint)key, icon = "icon_sun", rewards = "", jb = [],
            }).ToList());
        ExperienceView.Instance.OpenView(ExperienceViewType.RCHD, ExperienceView.SubViewType.LimitTask, 15);
        Stage.Frames(60);
        Assert.Equal("No. 15", hub.Text("activitys/ActivityTipsView/lab_name"));
        // The right tips alone would not prove the scrolling, so the position of the entry must
        // also lie in the visible part of the list.
        Assert.True(hub.Node("activitys/list/right").Get<UIScrollView>()!.Shows(hub.Node($"{Entries}/15").Position));
    }

    /// <summary>
    /// The whole bar is 5.5 steps long and the value is the share of it that is filled: 30 points
    /// reach 1.5 steps, 1.5 / 5.5 or about 0.2727, and 145 points fill it.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(30, 1.5)]
    [InlineData(130, 5.4)]
    [InlineData(145, 5.5)]
    public void The_bar_reaches_each_chest_at_its_points(int points, double steps)
    {
        Hub();
        Assert.Equal(steps / 5.5, ExperienceView.Instance.GetSliderValue(points), 4);
    }

    [Fact]
    public void A_locked_section_leaves_the_one_before()
    {
        var hub = Hub();
        pretence.Replace(typeof(OpenLevelLimitManager), nameof(OpenLevelLimitManager.CheckOpenState), false);
        // The tab is switched on by hand and the grid laid out again, so that there is a tab to
        // tap although its section is locked.
        hub.Node("left/ckb_copy").Active = true;
        hub.Node("left").Get<UIGrid>()!.Reposition();
        hub.Tap("left/ckb_copy");
        Assert.True(hub.Shows("activitys") && hub.Node("left/ckb_rchd").Get<UIToggle>()!.value && !ExperienceCopyView.Instance.IsOpened);
    }

    /// <summary>
    /// Some entries depend on where the hero stands. 511 travels to map 37101 from elsewhere but
    /// jumps to 606 once there, whereas 513 does the reverse and asks for the map only when the
    /// hero is on it.
    /// </summary>
    [Theory]
    [InlineData(511, 10001, "map 37101")]
    [InlineData(511, 37101, "jump 606")]
    // To the foreman, who stands there.
    [InlineData(513, 37101, "map 37101")]
    [InlineData(513, 10001, "jump 513")]
    [InlineData(515, 10001, "map 42000")]
    [InlineData(138, 10001, "Join a guild first.")]
    [InlineData(10006, 10001, "You have no experience quest right now")]
    [InlineData(10008, 10001, "jump 10008")]
    [InlineData(281, 10001, "jump 281")]
    [InlineData(7, 10001, "jump 7")]
    [InlineData(423, 10001, "jump 423")]
    [InlineData(606, 10001, "map 37101")]
    [InlineData(606, 37101, "jump 606")]
    [InlineData(20002, 10001, "map 10003")]
    [InlineData(20101, 10002, "You are in the right place already.")]
    public void An_entry_leads_where_it_belongs(int type, uint map, string way)
    {
        Hub();
        // A property is replaced through the name of its getter.
        pretence.Replace<MapParser>("get_MapId", map);
        var maps = pretence.Replace<MapMode>(nameof(MapMode.changeScene), true);
        var jumps = pretence.Replace(typeof(UIGuideConst), nameof(UIGuideConst.openByUIGuideID2));
        var said = pretence.Replace(typeof(MessageManager), nameof(MessageManager.Show));
        Mode.OpenExperieItem(type);
        // Travels, jumps and messages are joined into one list that must hold a single item, so an
        // entry that does two things fails as surely as one that does nothing.
        Assert.Equal([way],
            [.. maps.Select(call => $"map {call[1]}"), .. jumps.Select(call => $"jump {call[0]}"), .. said.Select(call => $"{call[0]}")]);
    }

    [Theory]
    [InlineData(100111, true)]
    [InlineData(100112, false)]
    public void A_part_of_the_story_that_somebody_gives_is_not_accepted_from_afar(uint quest, bool isAccepted)
    {
        Hub();
        var walks = pretence.Replace(typeof(TaskUtil), nameof(TaskUtil.DoTask), true);
        TaskModel.Instance.TaskList[(int)TaskType.Main] = TaskVoFactory.CreateTaskVoUnAccepted(quest);
        // Packets sent while the hub opened are dropped, leaving only what opening the quest
        // sends.
        Sent.Clear();
        Mode.OpenExperieItem(TaskModel.TypeFunctions + (int)TaskType.Main);
        // Exactly one of the two happens: quest 100111 is accepted by packet without a walk, and
        // 100112 starts one walk and sends no acceptance.
        Assert.Equal((isAccepted, !isAccepted), (Sent.Contains(Hex(Module_6.write_6_2(quest, 0))), walks.Count == 1));
    }

    [Fact]
    public void The_hub_slides_back_and_keeps_its_place_among_the_windows()
    {
        var window = Hub().Window;
        var place = window.LocalPosition;
        ExperienceView.Instance.MoveSelf();
        // The window jumps more than 500 units down at once, and only the following frames bring
        // it back to exactly where it stood.
        Assert.True(window.LocalPosition.Y < place.Y - 500);
        Stage.Frames(20);
        Assert.Equal(place, window.LocalPosition);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void A_running_power_transfer_is_offered_only_to_who_has_transfers_left(byte left, bool offered)
    {
        const uint key = ActivityId.PowerTransfer;
        var entry = Hub()[$"{Entries}/532"];
        TransPowerMode.Instance.remainTimes = left;
        Mode.activityList = [new() { id = key, actId = key, startTime = Now, endTime = Now + 60 }];
        // An existing entry is filled with the new row, since its look is worked out in InitData.
        // The activity is running in both cases, so only the remaining transfers decide between
        // button and dot or the mark for over.
        entry.Node("").Get<ExperienceItem>()!.InitData(new SysCrontabActivity { key = key, id = key, hd = 1, icon = "icon_team", jb = [] });
        Assert.Equal((offered, offered, !offered), (entry.Shows("btn"), entry.Shows("info/hhhd"), entry.Shows("info/over")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_material_dungeon_that_is_used_up_keeps_its_button_while_sweeps_are_left(bool sweeps)
    {
        // Replaced before the hub opens, because the reply in the script already reports 2 of 2
        // visits used and the button then hangs on the sweeps alone.
        pretence.Replace<MaterialCopyModel>(nameof(MaterialCopyModel.CheaskMopUpTimes), sweeps);
        var hub = Hub("reply 53/1 LivenessInfo info:[{id:441 count:2 totalTimes:2}]");
        Assert.Equal(sweeps, hub.Shows($"{Entries}/441/btn"));
    }

    [Fact]
    public void The_hint_leads_to_its_activity()
    {
        var maps = pretence.Replace<MapMode>(nameof(MapMode.changeScene), true);
        Show(Write(nameof(ActivityOpenHintView), "include hero\ncall ExperienceMode.OpenActivityOpenHintView 20101")).Tap("btn_queding");
        // Confirming must travel exactly once, to map 10002 for activity 20101, and close the
        // hint.
        Assert.Equal((10002u, false), ((uint)maps.Single()[1]!, ActivityOpenHintView.Instance.IsOpened));
    }

    [Fact]
    public void Missed_rewards_bear_odd_answers_and_put_what_is_finished_last()
    {
        var page = Show(nameof(NewFindBackView));
        page.Tap("list/sv_/grid_/2/go_btns/btn_diamondBuy");
        Assert.DoesNotContain(Hex(Module_118.write_118_2(2, 1, 1)), Sent);
        Hear(Reply_118.write_118_2(0, 99, 1, 0));
        Hear(Reply_118.write_118_2(0, 1, 300, 0));
        Hear(Reply_118.write_118_2(51801, 2, 1, 0));
        Hear(Reply_118.write_118_5(8));
        // The unknown id 99 adds nothing, 300 for entry 1 reads as 10, and the refusal with code
        // 51801 leaves entry 2 at 0. Entries 1 and 3 are finished and so stand behind the others,
        // each group in order of id.
        Assert.Equal(["2:0", "4:0", "7:0", "1:10", "3:2"], Mode.GetFindBackList()!.Select(entry => $"{entry.id}:{entry.already}"));
        Assert.Equal(8u, Mode.GetFindBackACTMoney());
    }

    /// <summary>
    /// The text shows what is left of 5 tasks. Seven done would give -2, which is held at 0 and
    /// takes the dot away.
    /// </summary>
    [Theory]
    [InlineData(0, "Tasks left: 5/5", true)]
    [InlineData(7, "Tasks left: 0/5", false)]
    public void A_reused_entry_loses_its_tags_and_the_blood_task_has_its_dot_while_tasks_are_left(int done, string text, bool dot)
    {
        var entry = Hub()[$"{Entries}/532"];
        BaseDataMgr.instance.GetTable(nameof(SysGuideLimitVo))[ActivityId.BloodTeamTask] = new SysGuideLimitVo { ID = ActivityId.BloodTeamTask };
        (BloodTaskMode.Instance.TeamTaskMaxNum, BloodTaskMode.Instance.TeamTaksNum) = (5, done);
        entry.Node("").Get<ExperienceItem>()!.InitData(new SysDailyActivityVo { id = ActivityId.BloodTeamTask, hd = 1, icon =
            "icon_team", jb = [] });
        Assert.Equal((text, dot, false), (entry.Text("info/v0"), entry.Shows("info/hhhd"), entry.Shows("info/l_jb")));
    }

    [Fact]
    public void The_hint_comes_once_and_goes_by_itself()
    {
        Hub();
        Mode.OpenActivityOpenHintView(20103);
        Assert.False(ActivityOpenHintView.Instance.IsStanding);
        // The hint is not standing while the hub is up, so the other views must close first. It
        // then still stands after 290 frames and is gone 30 frames later.
        ViewManager.CloseAllView();
        Stage.Settle();
        Stage.Frames(290);
        Assert.True(ActivityOpenHintView.Instance.IsStanding);
        Stage.Frames(30);
        // A second call for the same activity must not bring the hint back.
        Mode.OpenActivityOpenHintView(20103);
        Assert.False(ActivityOpenHintView.Instance.IsOpened);
    }

    [Fact]
    public void Bosses_name_their_next_time_and_the_party_keeps_its_hours()
    {
        Hub();
        // Noon here is eight in the evening for the random bosses.
        Mode.BossRandomNextTime([new() { bornHour = 12 }, new() { bornHour = 21, bornMin = 5 }]);
        Assert.Equal("Appears today at 21:05", Mode.NextOpenTime_Random_BOSS);
        Mode.BossRandomNextTime([new() { bornHour = 12 }, new() { bornHour = 20 }]);
        // Hours 12 and 20 are both no later than the present eight o'clock, so the next time is
        // the first one of tomorrow.
        Assert.Equal("Appears tomorrow at 12:00", Mode.NextOpenTime_Random_BOSS);
        bool IsPartyAt(int seconds)
        {
            pretence.Replace(typeof(TimeUtil), nameof(TimeUtil.GetServerDateTime), new DateTime(2025, 3, 1, 20, 0, 0).AddSeconds(seconds));
            return ExperienceMode.CheckTimeBykey(ActivityId.GuildParty);
        }
        // Both ends belong to the party: it runs from 20:00:00 up to and including second 900,
        // which is 20:15:00.
        Assert.Equal([false, true, true, false], [IsPartyAt(-1), IsPartyAt(0), IsPartyAt(900), IsPartyAt(901)]);
    }
}
