/*
 * Covers the recharge panel and the data behind its tabs: growth funds, daily and total payments,
 * gifts for liveness and monthly cards. Replies from Reply_29 fill CActivityMode, whose lists and
 * red dots are read directly, while the panel tests go through LeiChongView and call Stage.Settle
 * before they look. The first tests follow which tab opens and where closing leads. The later ones
 * send claims, refusals and unknown ids and check that the sums and dots still agree.
 */
namespace Realm.Game.Tests.Modules.Welfare;

/// <summary>What the journeys of the recharge panel do not meet: closed tabs, the way back to the gift shop, and odd answers.</summary>
public sealed class RechargePanelTests : CaseTest
{
    const uint Pearls = 900007, Diamonds = 900001;

    static CActivityMode Mode => CActivityMode.Instance;

    public RechargePanelTests() => Show(Write("DownloadGiftView", "include hero\nopen"));

    /// <summary>
    /// Makes one step of a growth fund. Judging by the sums below, state 0 is not reached yet, 1
    /// waits to be claimed and 2 has been claimed.
    /// </summary>
    static PGrowFund Fund(ushort id, byte page, byte state, uint pays = 10, byte type = 1, uint max = 1) =>
        new() { id = id, page = page, state = state, type = type, max = max, reward = [new() { id = Diamonds, count = pays }] };

    [Fact]
    public void A_closed_tab_gives_way_to_the_first_that_shows_but_the_events_ask_whether_they_run()
    {
        // At this level the Tree tab that is asked for is closed, so the panel falls back to
        // MonthlyCardView.
        var panel = Show(Write("LeiChongView", "include hero\nset MeVo.Level 15\nlimits\nopen LeiChongView.OpenTheView Tree\nshows MonthlyCardView"));
        Assert.Equal((false, false, false), (panel.Shows("menu/0"), panel.Shows("menu/3"), panel.Shows("node4")));
        int before = Sent.Count;
        LeiChongView.Instance.OpenTheView(LeiChongView.OpenType.Pay);
        Stage.Settle();
        // The payment tab opens before its data is there: it shows a note and sends a single
        // request for it.
        Assert.True(panel.Shows("node1/none/note"));
        Assert.Equal([Hex(Module_29.write_29_105())], Sent.Skip(before));
        Hear(Reply_29.write_29_105(1, 0, [new() { diam = 10 }]));
        Assert.True(panel["node1"].Says("Recharge 1 more"));
        // Without a wish it opens where it was last asked to.
        LeiChongView.Instance.CloseView();
        LeiChongView.Instance.OpenView();
        // The panel is opened here without naming a tab, so the choice must have outlived the
        // closing.
        Stage.Settle();
        Assert.True(LeiChongView.Instance.openType == LeiChongView.OpenType.Pay);
    }

    [Fact]
    public void Only_the_cross_leads_back_to_the_gift_shop()
    {
        var panel = Show("MonthlyCardView");
        GratiaGiftShopMode.Instance.CanOpenSelfFormMonCard = true;
        // Closing from code drops the wish to return and does not open the shop.
        LeiChongView.Instance.CloseView();
        Assert.False(GratiaGiftShopView.Instance.IsOpened || GratiaGiftShopMode.Instance.CanOpenSelfFormMonCard);
        LeiChongView.Instance.OpenView();
        Stage.Settle();
        // The flag has to be set again because the close above cleared it. OnEscape takes the way
        // of the cross, which does lead back.
        GratiaGiftShopMode.Instance.CanOpenSelfFormMonCard = true;
        LeiChongView.Instance.OnEscape();
        Assert.True(GratiaGiftShopView.Instance.IsOpened);
    }

    [Fact]
    public void A_claimed_step_is_found_whatever_page_is_shown()
    {
        Hear(Reply_29.write_29_12(7, 0));
        // The claim and this update both come before the list itself, so there is nothing to
        // change and no fund may appear.
        Hear(Reply_29.write_29_11(true, [Fund(7, 1, 1)]));
        Assert.False(Mode.HasGrowthFunds);
        Hear(Reply_29.write_29_11(false, [Fund(1, 1, 0, max: 30), Fund(2, 1, 1), Fund(3, 2, 1), Fund(4, 1, 2), Fund(5, 9, 1), Fund(6, 3, 0)]));
        // The waiting step comes first, then the one not reached, then the claimed one. Fund 5
        // names a page 9 that does not exist and is left out.
        Assert.Equal([2, 1, 4], Mode.GrowthFundList[0].ConvertAll(fund => (int)fund.id));
        Assert.Equal([true, true, false], Mode.growthFundTips);
        Assert.Equal([10, 0, 0], Mode.claimedDiamond);
        // Three steps of 10 make 30 on the first page, and the other two pages have one step each.
        Assert.Equal([30, 10, 10], Mode.totalDiamond);
        Hear(Reply_29.write_29_12(3, 0));
        // The repeated claim must not add its 10 diamonds again, and the refused claim below must
        // leave fund 2 waiting.
        Hear(Reply_29.write_29_12(3, 0));
        Hear(Reply_29.write_29_12(2, 42903));
        Assert.Equal([true, false, false], Mode.growthFundTips);
        Assert.Equal([10, 10, 0], Mode.claimedDiamond);
        Hear(Reply_29.write_29_11(true, [Fund(2, 1, 2)]));
        Assert.False(Mode.growthFundTip);
    }

    [Fact]
    public void Grades_stand_in_their_order_and_a_missed_day_is_open()
    {
        Hear(Reply_29.write_29_105(1, 60, [new() { diam = 50, state = 2 }, new() { diam = 300 }, new() { diam = 60, state = 1 }]));
        // Grades that can be claimed come first, then those still ahead, and claimed ones last.
        Assert.Equal([60, 300, 50], Mode.GetDailyPayVOList().ConvertAll(grade => grade.diam));
        // No grade has 999 diamonds, so the one of 60 keeps waiting until it is named itself.
        Hear(Reply_29.write_29_106(0, 1, 999));
        Assert.True(Mode.LeiChongTip);
        Hear(Reply_29.write_29_106(0, 1, 60));
        Assert.False(Mode.LeiChongTip);

        Assert.Empty(Mode.GetTotalPayVOList());
        Hear(Reply_29.write_29_107(0, 3, [new() { id = 1, days = 1, state = 2 }, new() { id = 2, days = 2 }, new() { id = 3, days = 3 }, new() { id = 5, days = 5 }]));
        // The number is the days still missing: 0 for grades 2 and 3, which three days have
        // reached, and 5 - 3 = 2 for grade 5. The claimed grade gets -1 and moves to the end.
        Assert.Equal([0, 0, 2, -1], Mode.GetTotalPayVOList().ConvertAll(grade => grade.day));
    }

    /// <summary>
    /// 86399 seconds are one short of a day and are told down to the second; from 86400 on, days
    /// appear and the seconds are dropped.
    /// </summary>
    [Theory]
    [InlineData(0, "This event is over")]
    [InlineData(86399, "23h 59min 59s")]
    [InlineData(86400, "1d 00h 00min")]
    public void The_time_that_is_left_is_told_as_people_say_it(int seconds, string told)
    {
        Hear(Reply_29.write_29_107((uint)(ServerTime.Instance.Timestamp + seconds), 1, []));
        Assert.Equal(told, Mode.GetRemainTime().Trim());
    }

    [Fact]
    public void A_gift_for_liveness_waits_from_its_very_points_on()
    {
        Hear(Reply_29.write_29_102([new() { id = 1000, type = 1, val = 20, showReward = [new() { id = Pearls, count = 5 }] }]));
        // The gift asks for 20 points, so 19 fall just short and 20 are enough.
        foreach (var (points, waits) in new[] { (19, false), (20, true) })
        {
            ExperienceMode.Instance.CurLivenessValue = (ushort)points;
            // The points are set by hand, so the mode has to be told to look at them again.
            Mode.UpdateLivenessInfo();
            Assert.Equal(waits, Mode.dailyGiftTip);
        }
        // The points still stand at 20; it is the claim that ends the waiting.
        Hear(Reply_29.write_29_104(0, 1000));
        Assert.False(Mode.dailyGiftTip);
    }

    [Fact]
    public void Cards_that_the_server_does_not_sell_stay_empty()
    {
        // The server's list holds one card, 2001. The left card keeps its button but has no text
        // about a return, and the middle one shows no button.
        var panel = Show(Write("MonthlyCardView", "include hero\nreply 45/33 list:[{id:2001 price:499}]\nopen LeiChongView.OpenTheView Card"));
        Assert.Equal((true, false, ""), (panel.Shows("left/btn_left"), panel.Shows("mid/btn_mid"), panel.Text("left/lab_return")));
    }
}
