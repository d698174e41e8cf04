/*
 * Drives the gift shop through its windows and through server replies built by hand. A test opens
 * a window with Show, feeds lists and purchase results through Hear, then reads the outcome from
 * the shared GratiaGiftShopMode, from the views or from the texts on screen. A new list takes the
 * place of the one before, so the order of the replies is part of what is tested.
 */
namespace Realm.Game.Tests.Modules.Shop;

/// <summary>What the journey of the gift shop does not meet: its red dot, gifts that go, month cards and the panel that buys several.</summary>
public sealed class GiftShopTests : CaseTest
{
    const string Pay = "node3/diban/buybtn";

    static GratiaGiftShopMode Mode => GratiaGiftShopMode.Instance;

    /// <summary>
    /// The end lies 90,000 seconds ahead, which is one day and one hour. The countdown test relies
    /// on it: it reads "Ends in 1d and" beside "01:00:00".
    /// </summary>
    static POpenServerGift Gift(uint id, uint type, uint left = 1, byte paid = 0) =>
        new() { id = id, type = type, remainTimes = left, isPayed = paid, endTime = (uint)ServerTime.Instance.Timestamp + 90_000 };

    void List(params List<POpenServerGift> gifts) => Hear(Reply_29.write_29_141(gifts));

    /// <summary>
    /// A part of a percent counts in favour of the badge: 88 of 128 is 68.75%, a saving of 31.25%,
    /// and the badge says 32. A price at or above the former one gives 0, since the unsigned
    /// difference must not wrap.
    /// </summary>
    [Theory]
    [InlineData(60, 100, 40)]
    [InlineData(88, 128, 32)]
    [InlineData(100, 100, 0)]
    [InlineData(120, 100, 0)]
    public void The_badge_says_how_much_is_saved(uint price, uint former, uint percent) =>
        Assert.Equal(percent, MultiGiftItem.Saving(price, former));

    [Fact]
    public void The_red_dot_is_lit_until_the_shop_was_seen_and_while_a_paid_gift_waits()
    {
        Show("GratiaGiftShopView", "deals");
        List(Gift(5601, 1));
        Assert.False(Mode.ShowTips);
        List(Gift(5601, 1), Gift(5611, 2, 0, 1));
        Assert.True(Mode.ShowTips);
        // Gift 5611 was listed with type 2. A result that names type 3 does not match it, so the
        // dot stays lit until the next reply names type 2.
        Hear(Reply_29.write_29_142(0, 5611, 3, 0));
        Assert.True(Mode.ShowTips);
        Hear(Reply_29.write_29_142(0, 5611, 2, 0));
        Assert.False(Mode.ShowTips);
    }

    [Fact]
    public void Gifts_may_leave_the_shop_while_it_is_open()
    {
        var shop = Show("GratiaGiftShopView", "soldout");
        // Three gifts arrive, but the one with id 99 and type 9 gets no entry, so GetData holds
        // two.
        List(Gift(5601, 1, 0), Gift(5612, 3, 0, 1), Gift(99, 9));
        Assert.Equal("Weekly Deals", Mode.nowSelectGiftVo!.data[0].words[0][0]);
        Assert.Equal(2, Mode.GetData().Count);
        shop.Tap("menu/3");
        Assert.Equal(("Claim", "Paid already"), (shop.Text(Pay + "/label"), shop.Text("node3/diban/price")));
        Assert.Equal(("01:00:00", "Ends in 1d and"), (shop.Text("sprite/time"), shop.Text("sprite/days")));
        // An empty list closes the open view and also marks the shop itself as not open.
        List();
        Assert.False(GratiaGiftShopView.Instance.IsOpened);
        Assert.False(Mode.IsOpen);
    }

    [Fact]
    public void Gifts_that_are_known_do_not_wait_for_the_answer()
    {
        Show("GratiaGiftShopView");
        GratiaGiftShopView.Instance.CloseView();
        Stage.Settle();
        // No reply is fed by hand between closing and opening, so the texts have to come from the
        // gifts the mode already holds.
        GratiaGiftShopView.Instance.OpenView();
        Stage.Settle();
        Assert.Contains("Weekly Deals", Texts());
    }

    [Fact]
    public void It_opens_by_itself_once_after_a_purchase()
    {
        Show("MainTopRightView", "bubble");
        Hear(Reply_29.write_29_142(0, 5601, 1, 4));
        Assert.True(GratiaGiftShopView.Instance.IsOpened);
        GratiaGiftShopView.Instance.CloseView();
        // The same gift is bought again after the view was closed by hand, and this time the shop
        // must stay closed.
        Hear(Reply_29.write_29_142(0, 5601, 1, 3));
        Assert.False(GratiaGiftShopView.Instance.IsOpened);
    }

    [Fact]
    public void Some_gifts_are_for_holders_of_a_month_card()
    {
        var shop = Show("GratiaGiftShopView", "deals");
        int before = Sent.Count;
        shop.Row("Dreamer's Hourglass").Button("Buy").Tap();
        Stage.Settle();
        Assert.Contains(Texts(), text => text.StartsWith("Only holders of a month card"));
        Assert.Equal(before, Sent.Count);
        CActivityMode.Instance.monthCardData = new() { list = [new() { id = 2003, remainDays = 5 }] };
        ConfirmMgr.Instance.CloseAll();
        shop.Row("Dreamer's Hourglass").Button("Buy").Tap();
        // Twice in a moment is a slip.
        shop.Row("Dreamer's Hourglass").Button("Buy").Tap();
        Assert.Equal(before + 1, Sent.Count);
    }

    [Fact]
    public void Several_are_bought_in_steps_that_keep_to_what_is_left()
    {
        var panel = Show("GGS_BatchBuyView");
        List(Gift(5601, 1, 25));
        string[] buttons = ["btn_batch_add", "btn_batch_add", "btn_batch_add", "btn_batch_add", "btn_batch_reduce", "btn_batch_reduce", "btn_batch_reduce", "btn_reduce"];
        // The batch buttons step by ten and are held between 1 and the 25 that are left: 22 goes
        // to 25 instead of 32, and 5 goes to 1. Select is lazy, so a button is tapped just before
        // its number is read, while Assert.Equal walks the list.
        Assert.Equal(["12", "22", "25", "25", "15", "5", "1", "1"], buttons.Select(button =>
        {
            panel.Tap("root/go_buy/num/" + button);
            return panel.Text("root/go_buy/num/lab_num");
        }));
        Assert.Contains(Texts(), text => text == "There are no more than that.");
        panel.Tap("root/go_buy/btn_buy");
        Assert.False(GGS_BatchBuyView.Instance.IsOpened);
    }
}
