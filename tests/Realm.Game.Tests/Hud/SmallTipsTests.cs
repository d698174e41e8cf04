/*
 * Covers timing, limits and texts of the small views on the main screen. Some rules are checked on
 * plain objects, such as PingView and PowerRoll; the others put a view up with Show, sometimes in
 * a named state or from a script made by Write, and then let seconds pass, tap, or send news
 * through a model. Waits are chosen to fall just before or after a deadline, so changing a
 * duration in a view means changing them here too.
 */
namespace Realm.Game.Tests.Hud;

/// <summary>The rules of the main screen's small parts that no journey reaches.</summary>
public sealed class SmallTipsTests : CaseTest
{
    static UIHand Screen => new(MainView.Instance.gameObject!);

    /// <summary>
    /// 100 is the last delay in the first colour; 101 already has the second.
    /// </summary>
    [Theory]
    [InlineData(100, "[00d124]100ms[-]")]
    [InlineData(101, "[FED600]101ms[-]")]
    [InlineData(459, "[FED600]459ms[-]")]
    public void The_delay_has_the_colour_of_its_quality(uint delay, string text) => Assert.Equal(text, PingView.DelayText(delay));

    /// <summary>
    /// The text is read as present and full charge: 50 of 100 gives 0.5. A missing part, letters,
    /// or a full charge of 0, which cannot be divided by, leave the bar at 1.
    /// </summary>
    [Theory]
    [InlineData("50-100", 0.5f)]
    [InlineData("50", 1)]
    [InlineData("a-b", 1)]
    [InlineData("5-0", 1)]
    public void Only_two_numbers_set_the_battery(string told, float charge)
    {
        var bar = new PingView();
        bar.SetCurrentBattery(told);
        Assert.Equal(charge, bar.current);
    }

    [Fact]
    public void The_buff_list_leaves_a_page_that_has_emptied_and_tells_who_follows_it()
    {
        var buffs = Show("GlobalBuffView");
        buffs.Tap("list/btn_right");
        // The page already is the last one after two taps at most, and a tap beyond it does not
        // turn further.
        buffs.Tap("list/btn_right");
        Assert.Equal(("2/2", "Adept Contract", "Permanent"),
            (buffs.Text("list/page"), buffs.Text("list/grid/1/lab_name"), buffs.Text("list/grid/1/lab_time")));
        int told = 0;
        // Listening begins after the paging, so the count holds only what the empty reply below
        // sets off, and that has to be a single notice.
        GlobalBuffMode.Instance.dataUpdated += (_, _) => told++;
        // The value of this deed is no buff's number.
        SpriteDeedDModel.Instance.msg.deedList.Add(new() { deed = new() { goodsId = 100136 } });
        Hear(Reply_3.write_3_2([]));
        Assert.Equal(("1/1", "2", 1), (buffs.Text("list/page"), buffs.Text("buffIcon/value"), told));
    }

    /// <summary>
    /// A step is a ninth of the gain in whole numbers, and at least 1. 100 gives steps of 11 up to
    /// 99 and a tenth to 100; 90 divides evenly and needs nine; 5 is done after five steps of 1.
    /// </summary>
    [Theory]
    [InlineData(5, "1 2 3 4 5")]
    [InlineData(90, "10 20 30 40 50 60 70 80 90")]
    [InlineData(100, "11 22 33 44 55 66 77 88 99 100")]
    public void Power_rolls_up_in_nine_steps_and_the_rest(long gain, string steps)
    {
        var (roll, shown) = (new PowerRoll(), new List<long>());
        for (roll.Start(gain); !roll.IsOver; Platform.Frame())
            if (roll.Step()) shown.Add(roll.Shown);
        Assert.Equal(steps, string.Join(' ', shown));
    }

    /// <summary>
    /// The whole gain is reached by 0.6 seconds, and the tip is gone by 1.8.
    /// </summary>
    [Fact]
    public void The_power_tip_closes_after_its_roll_and_keeps_few_lines()
    {
        var tip = Show("AttributeTipsView");
        Seconds(0.6);
        Assert.Equal("+319", tip.Node("zhanliAdd").Get<UILabel>()!.plainText);
        Seconds(1.2);
        Assert.False(AttributeTipsView.Instance.IsOpened);
        // No frame runs between these calls, so nothing leaves the queue and only its limit keeps
        // it from growing to 100.
        for (int gain = 0; gain < 100; gain++) AttributeTipsView.Instance.ShowAttributeTips(1, gain);
        Assert.Equal(AttributeTipsView.MostWaiting, AttributeTipsView.Instance.msgQueue.Count);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 10000)]
    public void A_warning_runs_from_its_last_call_and_may_leave_the_screen_to_a_story(bool story, float place)
    {
        Show("WarningView");
        WarningView.Instance.DontShowMainView = story;
        // Show has opened the warning before; this call starts the time anew. It is still there
        // after 1.8 seconds and gone after 2.2.
        WarningView.Instance.OpenView(2f);
        Seconds(1.8);
        Assert.True(WarningView.Instance.IsOpened);
        Seconds(0.4);
        // With DontShowMainView the window of the main screen stays moved aside, at 10000, after
        // the warning has closed; otherwise it is at 0.
        Assert.Equal((false, place), (WarningView.Instance.IsOpened, Screen.Window.LocalPosition.X));
    }

    [Fact]
    public void The_elixir_is_drunk_once_in_its_time_and_not_at_full_health()
    {
        var panel = Show("EatView");
        MeVo.instance.CurHp = MeVo.instance.Hp;
        // Drops what was sent while the panel opened, so that Empty speaks of the tap alone.
        Sent.Clear();
        panel.Tap("item1");
        Assert.Contains(Everyday.Word("EatView_100"), Texts());
        Assert.Empty(Sent);
        MeVo.instance.CurHp = 5;
        EatView.Instance.UseMedicine(100136);
        // The first use has to send something and the second, with no time between, nothing more.
        // The health is still 5, so it is not full health that stops the second.
        int requests = Sent.Count;
        EatView.Instance.UseMedicine(100136);
        Assert.True(requests > 0 && Sent.Count == requests);
    }

    [Theory]
    [InlineData("usual", "Active Combine Combine")]
    [InlineData("held", "Open bag Open bag Open bag")]
    public void Each_contract_offers_its_next_step(string state, string steps)
    {
        var tips = Show("ExpContractTipsView", state);
        Assert.Equal(steps, string.Join(' ', Enumerable.Range(0, 3).Select(slot => tips.Text($"scrollview/grid/{slot}/btn/Label"))));
    }

    [Fact]
    public void Five_ways_to_grow_raise_the_bubble_until_the_button_is_clicked()
    {
        const string Hint = "right/grid/AscensionTips/";
        // The script loads the hero and the ways to grow, opens the screen on map 10001 and waits
        // 1.2 seconds, after which the bubble is up.
        Show(Write("MainView", "include hero\ninclude ways\nmap 10001\nopen\nwait 1.2"));
        Assert.True(Screen.Shows(Hint + "upTips"));
        Screen.Tap(Hint + "Opentips");
        Seconds(1.2);
        // One click trades the bubble for the list. The list holds only ways that are open to this
        // hero, so achievementTips is absent, and choosing a way closes it.
        Assert.Equal((false, true), (Screen.Shows(Hint + "upTips"), Screen.Shows(Hint + "tips/ScrolView/grid/petAwakenTips")));
        Assert.False(Screen.Shows(Hint + "tips/ScrolView/grid/achievementTips"));
        Screen.Tap(Hint + "tips/ScrolView/grid/petAwakenTips");
        Assert.False(Screen.Shows(Hint + "tips"));
    }

    [Fact]
    public void Only_the_first_welcome_of_a_run_begins_the_quest()
    {
        for (int round = 0; round < 2; round++)
        {
            // Show would set the case up afresh; the second round reopens the same view, so that
            // what it remembers of the first is kept.
            if (round == 0) Show("WelcomeView");
            else WelcomeView.Instance.OpenView();
            Stage.Settle();
            Seconds(0.5);
            new UIHand(WelcomeView.Instance.gameObject!).Tap("Panel/btn_go");
            // IsPending asks for the callback and not for who scheduled it, so the first round's
            // timer has to have run out during the waits of the second.
            Assert.Equal(round == 0, Platform.Timers.IsPending(WelcomeView.BeginMainQuest));
        }
    }

    /// <summary>
    /// Level 14 gets no tip, 39 gets the tip but has to dig by hand, and 40 digs by itself. Of the
    /// two spots only the second is dug for the player, hence 1 and not 2.
    /// </summary>
    [Theory]
    [InlineData(14, false, 0)]
    [InlineData(39, true, 0)]
    [InlineData(40, true, 1)]
    public void The_first_dig_is_the_players_and_the_experienced_dig_on_by_themselves(int level, bool shown, int digs)
    {
        Show(Write("MianTipsView", "include hero\nmap 10001\nopen MainView\nset MapParser.IsChange false\nopen"));
        MeVo.instance.Level = level;
        for (int spot = 0; spot < 2; spot++)
        {
            // Going from false to true stands for arriving at a new spot. The 4.5 seconds leave
            // time for a dig that starts by itself.
            DiggerModle.Instance.ShowTips = false;
            Seconds(1.2);
            DiggerModle.Instance.ShowTips = true;
            Seconds(4.5);
        }
        Assert.Equal((shown, digs), (Screen.Shows("MainTipsView/WabaoTips"), Sent.Count(Hex(Module_67.write_67_2(0)).Equals)));
    }

    [Fact]
    public void Clicked_balloons_stay_away()
    {
        Show("MainView", "balloons");
        var row = Screen["bottom/container/BallonTool/grid"];
        Assert.Equal(("Done", true), (row.Text("MiningDig/time"), row.Shows("MiningDig/tips")));
        foreach (string name in (string[])["ResourcesBackTips", "NewMailTips", "redPacketTips", "NoGouldTips"])
        {
            row.Tap(name);
            Seconds(1.2);
            // The balloons lead to different windows, so all of these are closed after each tap,
            // before the row is read and tapped again.
            ExperienceView.Instance.CloseView();
            FriendView.Instance.CloseView();
            RedPacketView.Instance.CloseView();
            // No server answers here.
            WaitingView.Instance.CloseView();
            Assert.False(row.Shows(name), name);
        }
        Assert.True(GuildMode.Instance.IsCreateFreeGuild);
        Assert.Contains(Everyday.Word("BallonToolTipView_100"), Texts());
    }

    [Fact]
    public void Partners_of_a_transfer_are_those_online_the_furthest_in_level_first()
    {
        var list = Show("MainRightView", "transfer")["btn_trans/tips/scrollview/ScrolView/grid"];
        // The levels fall from 52 to 28, and the row after the third stays hidden.
        Assert.Equal(["Mirelle (Lv. 52)", "Bertram (Lv. 41)", "[b]Fenn (Lv. 28)"],
            Enumerable.Range(0, 3).Select(i => list.Text($"{i}/name")));
        Assert.Equal(("+5,472 experience", false), (list.Text("0/lvl"), list.Shows("3")));
    }

    /// <summary>
    /// The notice needs a boss map and an attacker who is not the one already being fought; each of
    /// the first two cases lacks one of these.
    /// </summary>
    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, true, false)]
    [InlineData(true, false, true)]
    public void An_attacker_is_announced_once_on_a_boss_map_unless_already_fought(bool bossMap, bool fought, bool announced)
    {
        using var pretence = new Pretence();
        var right = Show("MainRightView", "activity");
        pretence.Replace<MapParser>("get_IsDarkBoss", bossMap);
        var me = GameData.ShowMe();
        me.AttackMeRole = DisplayCreater.CreatePlayer(new PlayerVo { Id = 77, Name = "Grimwald", job = 2, sex = 1 }, isScene: true);
        // The very same display is given as the one under attack, so attacker and target coincide.
        if (fought) pretence.Replace<RoleDisplay>("get_AttackRoleDis", me.AttackMeRole);

        Assert.Equal(announced, ShowsAfterABlow());
        if (!announced) return;
        // A click settles the matter for this attacker: further blows from 77 stay silent until 77
        // has left the map, which makes the next blow news again.
        right.Tap("BeAttack/bg");
        Assert.False(ShowsAfterABlow());
        MapMode.Instance.DataUpdateWithParam(MapMode.ROLE_LEAVE, 77UL);
        Assert.True(ShowsAfterABlow());

        bool ShowsAfterABlow()
        {
            SkillMode.Instance.DataUpdateWithParam(SkillMode.UPDATE_BEHURT, 77UL);
            return right.Node("BeAttack").Active;
        }
    }

    [Fact]
    public void An_attacker_is_handed_to_the_fight_on_a_click_and_forgotten_when_gone()
    {
        var right = Show("MainRightView", "attacker");
        // Somebody else leaves, so the notice about 77 has to stay and can still be clicked.
        MapMode.Instance.DataUpdateWithParam(MapMode.ROLE_LEAVE, 78UL);
        object? aim = null;
        // Keeps the id of the last SET_TARGET and passes over other codes, so unrelated news
        // cannot spoil the result.
        ViewMode.Instance.dataUpdatedWithParam += (_, code, id) => aim = code == ViewMode.SET_TARGET ? id : aim;
        right.Tap("BeAttack/bg");
        Assert.Equal((77UL, false), (aim, right.Shows("BeAttack")));
    }

    [Fact]
    public void Guild_tasks_show_their_state_and_no_time_below_zero()
    {
        var rows = Show("GuildTaskShowView")["grid"];
        Assert.Equal(("Iron Ore", "Hand in", ""), (rows.Text("0/name"), rows.Text("0/btn/label"), rows.Text("0/time")));
        // Row 2 is past its end and stops at 00:00, while row 0, ready to be handed in, shows no
        // time at all.
        Assert.Equal(("1/3", "View", "00:00 left"), (rows.Text("1/num"), rows.Text("1/btn/label"), rows.Text("2/time")));
    }

    [Fact]
    public void Kills_on_the_first_map_rise_by_what_was_added()
    {
        var right = Show("MainRightView", "kills");
        // A count of 5 brings +3, so the view remembered 2. The next count, 1, is lower than 5 and
        // is taken as a fresh start from zero: +1 and not -4.
        foreach (var (count, gain) in (ReadOnlySpan<(uint, string)>)[(5, "+3"), (1, "+1")])
        {
            TaskModel.Instance.CurrentMainTaskVo!.Num = count;
            MainRightView.Instance.DataUpdated(TaskModel.Instance, 0);
            Seconds(0.7);
            Assert.Contains(gain, Texts());
        }
        Assert.Equal(("Defeat: Meadow Slime", "1/4"), (right.Text("mainTask"), right.Text("mainTask/mainTask")));
    }

    [Fact]
    public void One_thing_at_a_time_flies_into_the_activity_button()
    {
        Show("MainRightView", "activity");
        SceneObject first = new("first"), second = new("second");
        MainRightView.Instance.FlyToLimitActBtn(first, 0, 0, 0);
        MainRightView.Instance.FlyToLimitActBtn(second, 0, 0, 0);
        // The second object is destroyed at once because the first is still flying; the first
        // follows when it arrives. Whatever is passed in is therefore given away.
        Assert.Equal((true, false), (first.Alive(), second.Alive()));
        Seconds(0.5);
        Assert.False(first.Alive());
    }
}
