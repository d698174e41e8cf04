/*
 * Checks the sign-in calendar, the level cards offered on arrival, and the seven-day event. The
 * constructor opens DownloadGiftView before each case, and replies from Reply_29 or Reply_5 then
 * fill the modes. The calendar and the cards are read from their data, while the event is followed
 * through its window, which opens and closes by itself as replies come in. The event test is one
 * long sequence in which each step builds on the state left by the last.
 */
namespace Realm.Game.Tests.Modules.Welfare;

/// <summary>The calendar's arithmetic, and the seven-day event against odd answers.</summary>
public sealed class FirstDaysTests : CaseTest
{
    static LoginAwardMode Calendar => LoginAwardMode.Instance;

    public FirstDaysTests() => Show(Write("DownloadGiftView", "include hero\nopen"));

    [Theory]
    [InlineData(1, 9, 0, 0, 9, true)]       // today can be signed
    [InlineData(2, 5, 1, 3, 9, true)]       // a missed day can be made up for
    [InlineData(2, 5, 3, 3, 9, false)]
    [InlineData(2, 9, 0, 3, 9, false)]
    public void The_red_dot_says_that_a_day_can_be_signed(byte status, int signed, ushort used, ushort most, ushort today, bool waits)
    {
        // Before the calendar has arrived nothing waits, and a day counts as signed so that it is
        // not offered.
        Assert.Equal((false, 0, true, false), (Calendar.ShowTips, Calendar.GetSignDays(), Calendar.IsSigned(5), Calendar.IsGetDayAward(7)));
        Hear(Reply_29.write_29_3(today, 0, status, used, most, [.. Enumerable.Range(1, signed).Select(day => (ushort)day)], []));
        // With today signed, a missed day waits as long as attempts remain: 5 of 9 days signed
        // with 1 of 3 attempts used gives a dot, 3 of 3 used gives none. With 9 of 9 signed
        // nothing is missing.
        Assert.Equal(waits, Calendar.ShowTips);
    }

    /// <summary>
    /// Each quarter of the bar is filled by the days up to its chest, however many those are. Two
    /// days are two thirds of the first quarter, five are half of the second, and more than 30 do
    /// not overfill it.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 0.25 / 3 * 2)]
    [InlineData(5, 0.375)]
    [InlineData(30, 1)]
    [InlineData(31, 1)]
    public void Each_chest_has_an_equal_share_of_the_bar(int days, double part) => Assert.Equal(part, LoginAwardView.GetDaysExp(days), 0.0001);

    [Theory]
    [InlineData(59)]
    [InlineData(60, 100039u)]
    [InlineData(100, 100040u, 100039u)]
    [InlineData(149, 100042u, 100041u, 100040u, 100039u)]
    public void Who_signs_in_is_offered_the_level_cards_that_can_be_used(ushort level, params uint[] cards)
    {
        // Puts four cards, 100039 to 100042, into the bag in rising order, so the falling order
        // expected below must come from the offer itself.
        Hear(Reply_5.write_5_1(1, [.. Enumerable.Range(1, 4).Select(card => new PGoods { id = (uint)card, goodsId = 100038 + (uint)card, count = 1, pos = (byte)card })]));
        MeVo.instance.Level = level;
        // The level has to be set first, since the offer is drawn up from it: 59 is one short of
        // the first card, 60 is enough.
        GoodsMode.Instance.OfferLevelCards(onArrival: true);
        Assert.Equal(cards, GoodsMindUseView.Instance.pgoods.Select(card => card.goodsId));
    }

    [Fact]
    public void The_event_closes_with_its_last_present_and_without_its_record()
    {
        var week = Show("SevenDayActivityView");
        Assert.Equal((true, false, true), (week.Shows("reward/0/isGet"), week.Shows("reward/2/cur"), week.Shows("reward/1/cur")));
        // Keys are days counted from 1 and the nodes count from 0, so claiming day 2 moves the
        // mark from node 1 to node 2.
        Hear(Reply_29.write_29_144(0, 100011, [new() { key = 2, val = 1 }, new() { key = 6, val = 1 }]));
        Assert.True(week.Shows("reward/2/cur"));
        Hear(Reply_29.write_29_144(0, 100011, [new() { key = 3, val = 1 }]));
        // With the last present taken the window closes and nothing waits, yet the event itself is
        // still open.
        Assert.Equal((false, true, false), (SevenDayActivityView.Instance.IsOpened, SevenDayActivityMode.Instance.SevenDayActivityIsOpen, SevenDayActivityMode.Instance.CanGetReward));

        MapMode.Instance.IsFirstInToScene = false;
        // A record with an unclaimed day opens the window again without a tap.
        Hear(Reply_29.write_29_143([new() { actId = 100011, loginInfo = [new() { key = 1 }] }]));
        Assert.True(SevenDayActivityView.Instance.IsOpened);
        // This list no longer contains event 100011, which ends it: the window, the open flag and
        // the waiting reward all go.
        Hear(Reply_29.write_29_143([new() { actId = 5 }]));
        Assert.Equal((false, false, false), (SevenDayActivityView.Instance.IsOpened, SevenDayActivityMode.Instance.SevenDayActivityIsOpen, SevenDayActivityMode.Instance.CanGetReward));
    }
}
