/*
 * Checks the recharge store, the first payment gift in parts, the recharge rewards and the smaller
 * payment windows. Replies are fed through Hear, the clock is moved through ServerTime, and
 * results are read from MallMode, from PayView, from the screen or from the last requests in Sent.
 * Some tests change the product table or the static function mode, and these put them back in a
 * finally block so that later tests start from the usual state.
 */
using Realm.Game.Login;

namespace Realm.Game.Tests.Modules.Shop;

/// <summary>What the journeys of a recharge do not meet: odd lists, late replies, other modes, and what no button opens.</summary>
public sealed class RechargeTests : CaseTest
{
    static MallMode Mode => MallMode.Instance;
    static PayView Store => PayView.Instance;

    /// <summary>
    /// Builds the reply for gift 1, with the day of a part in val and its state in type. Without
    /// arguments it sends an empty list.
    /// </summary>
    void Parts(params (uint Day, byte State)[] parts) =>
        Hear(Reply_29.write_29_76([.. parts.Select(part => new PKvt { key = 1, val = part.Day, type = part.State })]));

    /// <summary>
    /// Money is counted in hundredths, so 7 must be padded to "0.07" and not read as "0.7".
    /// </summary>
    [Theory]
    [InlineData(0, "0.00")]
    [InlineData(7, "0.07")]
    [InlineData(10, "0.10")]
    [InlineData(123456, "1234.56")]
    public void A_price_has_two_decimals(int money, string text) => Assert.Equal(text, PayView.convertMoney(money));

    /// <summary>
    /// The states stand in the order of the parts: 1 can be claimed, 2 has been claimed. The last
    /// two numbers are the hours until parts 2 and 3 open, counted on from the last part listed:
    /// with one part they are 12 and 36, with two parts the third opens in 12.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { }, MallMode.FirstPayStatus.CANNOT, 1, 0, 0)]
    [InlineData(new byte[] { 0 }, MallMode.FirstPayStatus.CANNOT, 2, 12, 36)]
    [InlineData(new byte[] { 1 }, MallMode.FirstPayStatus.CANGET, 1, 12, 36)]
    [InlineData(new byte[] { 2, 2 }, MallMode.FirstPayStatus.CANNOT, 3, 0, 12)]
    [InlineData(new byte[] { 2, 1, 2 }, MallMode.FirstPayStatus.CANGET, 2, 0, 0)]
    [InlineData(new byte[] { 2, 2, 2 }, MallMode.FirstPayStatus.HASGET, 1, 0, 0)]
    public void The_parts_of_the_gift_say_what_can_be_claimed_and_when_the_next_opens(byte[] states, MallMode.FirstPayStatus status, int day, int second, int third)
    {
        Show("PayView");
        // The parts are sent last day first, so that nothing may depend on their order: states 2,
        // 1, 2 arrive as days 3, 2, 1, and day 2 must still be found.
        Parts([.. states.Select((state, at) => ((uint)(states.Length - at), states[^(at + 1)]))]);
        Assert.Equal((status, day, status == MallMode.FirstPayStatus.CANGET), (Mode.firstPayStatus, Mode.CanGetFristPayDay(), Mode.ShowTips));
        Assert.Equal((second, third), (Hours(2), Hours(3)));
        // Day 9 is in no list and has to pass without harm. After the update for day 2 that part
        // may no longer be claimable, and a part that is missing counts as 0.
        Mode.UpdateInitalReward(1, 9);
        Mode.UpdateInitalReward(1, 2);
        Assert.NotEqual(1u, Mode.GetFristPayGiftKV(2)?.type ?? 0);

        // Rounding to whole hours keeps a few seconds on the clock from changing the result.
        static int Hours(int part) => (int)Math.Round(Mode.GetDayCD(part) / 3600.0);
    }

    [Fact]
    public void The_gift_claims_what_waits_and_asks_again_when_a_part_is_late()
    {
        var gift = Show("FristPayGiftView", "title");
        gift.Tap("go_root/btn_get");
        Assert.Equal(Hex(Module_29.write_29_77(1, 2)), Sent[^1]);
        // The last part is due, and the server has not sent it.
        Parts((1, 2), (2, 2));
        // The next part opens twelve hours on, so thirteen hours put it past due while the list
        // still ends at day 2.
        ServerTime.Instance.Timestamp += 13 * 3600;
        int asked = Sent.Count;
        Stage.Frames(65);
        // The request is repeated while the part is missing: two go out within these 65 frames.
        Assert.Equal([Hex(Module_29.write_29_76()), Hex(Module_29.write_29_76())], Sent[asked..]);
        Parts((1, 2), (2, 2), (3, 2));
        Assert.False(FristPayGiftView.Instance.IsOpened);
    }

    [Fact]
    public void Recharge_rewards_follow_their_updates_and_hide_the_far_steps()
    {
        var shop = Show("PayView", "rewards");
        const string Row = "payReturn/scrollView/grid/";
        Assert.True(Mode.ShowGetAwardTips);
        Assert.False(shop.Shows(Row + "5"));
        Hear(Reply_29.write_29_14([new() { id = 9, type = 2 }]));
        Hear(Reply_29.write_29_16(0, 1, 2));
        Assert.True(shop.Shows(Row + "1/isGet"));
        Assert.False(Mode.ShowGetAwardTips);
        // Id 7 and step 77 are unknown and must be passed over. The known step 4 becomes
        // claimable, which lights the tip again and brings the rows in view to six.
        Hear(Reply_29.write_29_15([new() { id = 7 }, new() { id = 1, value = 50000, state = [new() { index = 4, state = 1 }, new() { index = 77 }] }]));
        Assert.True(Mode.ShowGetAwardTips);
        Assert.Equal(6, shop[Row.TrimEnd('/')].Node("").Children.Count(row => row.Active));
        Hear(Reply_29.write_29_16(0, 99, 99));
        Assert.Contains("The reward is yours.", Texts());
    }

    [Fact]
    public void A_closed_store_and_a_running_card_begin_no_payment()
    {
        // The card is added to the product table that all tests share, so it has to be removed
        // again even when an assertion fails.
        const uint Card = 5;
        var products = BaseDataMgr.instance.GetDicByType<SysPay>()!;
        products[Card] = new SysPay { unikey = Card, type = 2, money = 499, diamond = 300, name = "Card", pay_mode = 7000 };
        try
        {
            Show("PayView");
            Hear(Reply_45.write_45_3([99], 4));
            Assert.Equal(Card, Store.GetPayList()[^1].unikey);
            int sent = Sent.Count;
            Store.onItemClick(Card);
            Assert.Contains(Texts(), text => text.StartsWith("Your month card runs"));
            LoginMode.Instance.PaymentOpened = false;
            Store.onItemClick(499);
            Assert.Contains("The store is closed in this realm at the moment.", Texts());
            // Neither click may reach the server: the first is stopped by the running card, the
            // second by the closed store.
            Assert.Equal(sent, Sent.Count);
        }
        finally { products.Remove(Card); }
    }

    [Fact]
    public void The_reduced_mode_adds_its_own_amounts_by_price()
    {
        Show("PayView");
        GameConfig.FuncMode = GameConfig.FUNCTION_MODE.TW_CHECK;
        // The extra amount is sorted in by price, so 600 stands between 499 and 1499.
        Store.PayNum = [[600, 3]];
        try { Assert.Equal([99, 499, 600, 1499, 2999, 4999, 9999], Store.GetPayList().ConvertAll(product => product.money)); }
        finally { GameConfig.FuncMode = GameConfig.FUNCTION_MODE.NORMAL; }
        // An amount counts as extra only if PayNum lists it, so 499 is none although it is on
        // sale. The made-up product names ten diamonds for each unit of money, here 6000 for 600.
        Assert.Equal((true, false, "6000 diamonds"), (Store.CheckIsPayNum(600), Store.CheckIsPayNum(499), Store.SetNewSysPay(600, 3).name));
    }

    [Fact]
    public void An_invitation_leaves_the_game_only_where_the_store_is_installed()
    {
        var alert = Show("OOIFView");
        alert.Tap("btn_invite");
        Assert.Contains("You need your phone's app store to invite friends.", Texts());
        Assert.True(OOIFView.Instance.IsOpened);
        // Without a package name the tap above left the window open. With one, the same tap closes
        // it and stores 1 as the local mark of the invitation.
        OOIFView.Instance.YYBPackageName = "com.realm.game";
        alert.Tap("btn_invite");
        Assert.False(OOIFView.Instance.IsOpened);
        Assert.Equal(1, MainTopRightView.Instance.GetQQInviteLocalValue());
    }

    [Fact]
    public void A_first_gift_is_claimed_or_leads_to_the_products()
    {
        var shop = Show("FirstPayView");
        shop.Tap("right/btn_pay");
        Assert.Equal(Hex(Module_29.write_29_10(0)), Sent[^1]);
        Hear(Reply_29.write_29_10(0, 1));
        // With the gift claimed and no parts left, the same button no longer sends a claim but
        // closes this window and opens the store.
        Parts();
        Hear(Reply_29.write_29_9(1, []));
        shop.Tap("right/btn_pay");
        Stage.Settle();
        Assert.Equal((false, true), (FirstPayView.Instance.IsOpened, Store.IsOpened));
    }

    [Fact]
    public void A_festival_row_claims_through_its_own_event()
    {
        var rows = Show("SamplePayGiftView");
        rows.Tap("list/grid/1/btn_get");
        // The claim carries the row's own event and step, 5 and 2.
        Assert.Equal(Hex(Module_29.write_29_16(5, 2)), Sent[^1]);
        Assert.Equal("350/300", rows.Text("list/grid/1/go_info/lab_curV"));
    }
}
