/*
 * Tests the windows of unattended fighting, its reports, its assistant and the meditation. Each
 * test shows a prepared case, changes the hero or sends a reply, and then reads texts, buttons,
 * the model or the requests in Sent. Seconds lets windows open and times run out, so the checks
 * after it depend on its length. Several tests pin a limit with values on both sides of it.
 */
namespace Realm.Game.Tests.Modules.HangUp;

/// <summary>The windows of unattended fighting, where no journey reaches.</summary>
public sealed class HangUpTests : CaseTest
{
    const uint Now = CaseStage.Now;

    static bool Says(string words) => Texts().Exists(text => text.Contains(words));

    [Fact]
    public void A_hero_who_is_too_weak_must_read_the_warning_first()
    {
        // The button is held while the test opens, disabled until the warning has stood for its
        // time. It is looked up once, and the same object is read again after the wait.
        var go = Show("HangUpMainView", "too_weak").Node("curMonster/btn_go").Get<Button>()!;
        Assert.False(go.isEnabled);
        Seconds(3);
        Assert.Equal((true, "Train here"), (go.isEnabled, go.text));
    }

    [Theory]
    [InlineData(15, "10 levels above")]
    [InlineData(35, "10 levels below")]
    public void A_camp_ten_levels_away_is_asked_about(int level, string asked)
    {
        Show("HangUpMainView", "camp");
        MeVo.instance.Level = level;
        // The level changes after the window has opened, and the handler is called directly
        // instead of through a tap. Levels 15 and 35 each lie ten away from 25, one below and one
        // above.
        HangUpMainView.Instance.OnGo_(HangUpMainView.Instance.gameObject!);
        Seconds(1);
        Assert.True(Says(asked));
    }

    [Fact]
    public void The_assistant_wants_enough_points_for_its_minute()
    {
        // The replies stand after the included camp, so they have the last word: the assistant has
        // an entry, but the liveness is 1.
        var window = Show(Write("HangUpMainView", """
            include hero
            map 10002
            include HangUpMainView/camp
            reply 171/1 state:1 lastTime:1741300000 list:[{key:8 val:1}]
            reply 8/80 liveness:1
            """));
        window.Tap("curMonster/btn_go");
        Seconds(1);
        Assert.True(Says("you have fewer"));
    }

    [Fact]
    public void Only_regions_that_are_open_can_be_chosen()
    {
        var window = Show("HangUpMainView", "regions");
        window.Tap("go_select/ScrollView/Grid/1");
        // The first tap is refused and the button keeps the region it had. After the change of
        // level the same tap works without reopening the window, so the level is read when the row
        // is tapped.
        Assert.Equal("Mosswater Fen", window.Text("btn_select"));
        MeVo.instance.Level = 36;
        window.Tap("go_select/ScrollView/Grid/1");
        Seconds(1);
        Assert.True(Says("Rime Bat") && !Says("Bog Slime"));
    }

    [Fact]
    public void Time_and_boost_that_have_run_out_read_zero()
    {
        var panel = Show("HangUpBattleView");
        // The boost ends two seconds from now, and the wait goes two seconds past that. The rest
        // must stop at zero rather than turn negative, and the 50 percent must go with it.
        Hear(Reply_8.write_8_80(1, 2, 0, Now + 2, 50, 0));
        Seconds(4);
        Assert.Equal(("0min 0s", "0%"), (panel.Text("top/time"), panel.Text("right/btn_add/lab_add")));
    }

    [Fact]
    public void A_boost_in_the_bag_is_used_and_one_that_is_not_on_sale_cannot_be_bought()
    {
        var rows = Show("HangUpBattleView", "boosts")["UseItemTips/ScrollView/grid"];
        Sent.Clear();
        rows.Tap("1/btn_use");
        rows.Tap("2/btn_use");
        // The first four hex digits tell which request was sent. The two rows lead to different
        // ones, in the order of the taps.
        Assert.Equal(["0503", "0853"], Sent.Select(request => request[..4]));
        Assert.False(rows.Node("3/btn_use").Get<Button>()!.isEnabled);
    }

    [Fact]
    public void The_best_contract_that_is_worn_gives_the_percent() =>
        Assert.Equal("50%", Show("HangUpBattleView", "contract").Text("right/btn_pig/lab_add"));

    [Theory]
    [InlineData(18000, true)]
    [InlineData(18001, false)]
    public void The_report_offers_time_when_little_is_left(uint left, bool offered)
    {
        var report = Show("OffHookTip");
        Hear(Reply_3.write_3_56(new() { key = 0, val = left }));
        report.Tap("container/btn_get");
        // The limit itself still belongs to the offer: 18000 opens the purchase, 18001 does not.
        Assert.Equal(offered, QuickBuyItemView.Instance.IsOpened);
    }

    [Fact]
    public void Finds_that_were_taken_close_the_report_and_shares_are_kept_by_their_keys()
    {
        Show("OffHookTip");
        Assert.Equal([900000, 900007, 900003, 100074], OffHookMode.Instance.info.goods.Select(goods => (int)goods.key));
        Hear(Reply_3.write_3_56(new() { key = 7, val = 1 }));
        // A second value for key 7 replaces the first, so one entry with 2 remains, neither two
        // entries nor a sum of 3.
        Hear(Reply_3.write_3_56(new() { key = 7, val = 2 }));
        Hear(Reply_3.write_3_60(0));
        Assert.True(OffHookMode.Instance.info is { goods: [], expAdd: [{ val: 2 }] } && !OffHookTip.Instance.IsOpened);
    }

    [Theory]
    [InlineData("OffHookView", "usual", "info/btn_elves")]
    [InlineData("SystemSettingNewView", "unhired", "HookHelperView/btn_open")]
    public void Ways_to_the_shops_leave_the_window_and_buy_nothing(string window, string name, string button)
    {
        var hand = Show(window, name);
        // With no diamonds a purchase could not be paid for, yet the tap must still lead out of
        // the window without sending the request to buy.
        MeVo.instance.diamond = 0;
        hand.Tap(button);
        Seconds(1);
        Assert.False(OffHookView.Instance.IsOpened || SystemSettingNewView.Instance.IsOpened);
        Assert.DoesNotContain(Hex(Module_171.write_171_2()), Sent);
    }

    [Fact]
    public void A_purchase_begins_at_one_again_and_needs_an_offer()
    {
        Show("OffHookQuickBuyView").Tap("close");
        // The window was closed before, so this shows that an article without an offer does not
        // open it. The next article has one, and its count starts at 1.
        OffHookQuickBuyView.Instance.InitOpenView(100509);
        Assert.False(OffHookQuickBuyView.Instance.IsOpened);
        OffHookQuickBuyView.Instance.InitOpenView(100242);
        Seconds(1);
        Assert.Equal(1, OffHookQuickBuyView.Instance.CurBuyCount);
    }

    [Fact]
    public void The_assistant_works_to_its_last_second_and_knows_only_its_entries()
    {
        Show("SystemSettingNewView", "assistant");
        var assistant = HookHelperModel.Instance;
        Assert.True(assistant.IsOpen(484, true) && !assistant.IsOpen(561, true) && assistant.IsScreenFunc(99));
        // An entry the assistant does not know, 12345, also counts as one time instead of failing.
        Assert.Equal((1, 1), (assistant.GetCurTimes(423), assistant.GetCurTimes(12345)));
        assistant.UpdateMsg_171_3((ulong)ServerTime.Instance.Timestamp);
        // The end is set to the present second. The assistant is still open then although nothing
        // is left to wait, so the end itself belongs to the open time.
        Assert.Equal((true, 0), (assistant.IsOpen(), assistant.CD()));
        Seconds(2);
        Assert.False(assistant.IsOpen(484, true));
    }

    [Fact]
    public void A_boss_offer_is_answered_by_its_latest_number_or_not_at_all()
    {
        var offer = Show("AutoJoinBossCopyTipsView");
        Sent.Clear();
        Hear(Reply_171.write_171_7(7, 0, 5, 9));
        offer.Tap("root/btn_ok");
        // Number 10 arrives after the tap has answered number 9. It must get no answer of its own,
        // even after three seconds, and the window must be closed.
        Hear(Reply_171.write_171_7(1, 0, 2, 10));
        Seconds(3);
        Assert.Equal([Hex(Module_171.write_171_4(9))], Sent);
        Assert.False(AutoJoinBossCopyTipsView.Instance.IsOpened);
    }

    [Fact]
    public void A_full_meditation_belongs_to_one_hero()
    {
        Show("MeditationView");
        Hear(Reply_83.write_83_1(MeditationMode.FullTime, 1, 1));
        Assert.True(MeditationMode.IsFull);
        // Clear has to take back both the full time and the gains, or the next hero would see
        // those of the last.
        MeditationMode.Instance.Clear();
        Assert.False(MeditationMode.IsFull || MeditationMode.Instance.HasGains);
    }

    [Fact]
    public void A_fifth_friend_is_not_taken_along()
    {
        var window = Show("MPAutomaticKillView");
        foreach (int row in (int[])[1, 3, 4, 5]) window.Tap($"scrollView/grid/{row}");
        // The item has to be in the bag before the button is tapped, since the request is expected
        // right after it.
        Hear(Reply_5.write_5_1(1, [new() { id = 1, goodsId = MPAutomaticKillView.DUNGEON_ITEM, type = 1, count = 1, pos = 1 }]));
        window.Tap("btn_ok");
        Assert.Equal(Hex(Module_8.write_8_52([11, 12, 14, 15])), Sent[^1]);
        // This answer is a refusal, so the message of success must not appear.
        Hear(Reply_8.write_8_52(40887));
        Assert.False(Says("on their way"));
    }
}
