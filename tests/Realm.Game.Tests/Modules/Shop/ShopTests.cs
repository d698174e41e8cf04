/*
 * Checks the limited offers of the shop, the VIP gifts, exchanges and payments. Offer and Page
 * build the offers and deliver them as server replies; MallMode keeps them by page, and the tests
 * read them back from there or from the windows. The payment tests put a recording Store in the
 * place of the SDK manager, start payments through PayUtils and compare what arrived there with
 * what was asked for.
 */
using System.Text.Json.Nodes;
using Realm.Game.Login;

namespace Realm.Game.Tests.Modules.Shop;

/// <summary>What the journeys of the shop do not meet: odd replies, limits, and payments that go wrong.</summary>
public sealed class ShopTests : CaseTest
{
    const uint Crystal = 2005, Silver = 2002;

    static MallMode Mode => MallMode.Instance;

    /// <summary>
    /// The defaults describe an offer that can be bought: five in stock, five for the player, one
    /// piece of the goods in it.
    /// </summary>
    static PLimitGoods Offer(uint id, uint goods, byte sale = 3, uint sum = 5, uint count = 5, byte money = 1, uint price = 10) =>
        new() { id = id, saleType = sale, moneyType = money, price = price, sum = sum, count = count, items = [new() { id = goods, count = 1 }] };

    void Page(byte page, params List<PLimitGoods> offers) => Hear(Reply_15.write_15_2(page, offers));

    /// <summary>
    /// Three pieces are bought in each row. Sale type 3 lowers count alone, so 2 becomes 0 and sum
    /// stays. Type 6 lowers both: 2 and 9 become 0 and 6, but a sum of uint.MaxValue is left as it
    /// is. Type 1 at zero stays at zero.
    /// </summary>
    [Theory]
    [InlineData(3, 2u, 2u, 2u, 0u)]                                  // count may not wrap
    [InlineData(6, 2u, 9u, 0u, 6u)]                                  // the stock of all
    [InlineData(6, uint.MaxValue, 4u, uint.MaxValue, 1u)]
    [InlineData(1, 0u, 0u, 0u, 0u)]
    public void A_purchase_never_leaves_less_than_nothing(byte sale, uint sum, uint count, uint sumLeft, uint countLeft)
    {
        Show("MallShopView");
        var offer = Offer(7, Crystal, sale, sum, count);
        Page(1, offer);
        Hear(Reply_15.write_15_1(0, 1, 7, 3));
        Assert.Equal((sumLeft, countLeft), (Mode.GetLimitGoods(1, 7)!.sum, Mode.GetLimitGoods(1, 7)!.count));
        // An unknown offer and an unknown page must change nothing and must not throw. Only the
        // last reply, which names page 1 and offer 7, takes the offer away.
        Hear(Reply_15.write_15_1(0, 1, 99, 3));
        Hear(Reply_15.write_15_12(9, 7, 1));
        Hear(Reply_15.write_15_12(1, 7, 1));
        Assert.Null(Mode.GetLimitGoods(1, 7));
    }

    [Fact]
    public void Other_features_find_and_price_goods_over_all_pages()
    {
        Show("MallShopView");
        Page(1, Offer(1, Crystal, price: 30), Offer(2, Silver, sum: 5, count: 0));
        Page(12, Offer(3, Crystal, money: 17, price: 4));
        Page(4, Offer(4, Crystal, price: 50));
        // With true, an offer whose count is 0 is passed over, which is why Silver gives null here
        // and offer 2 with false. For Crystal the offer at price 4 on page 12 wins over those at
        // 30 and 50.
        Assert.Equal(3u, Mode.GetLimitGoodsFromAll(Crystal, true)!.id);
        Assert.Null(Mode.GetLimitGoodsFromAll(Silver, true));
        Assert.Equal(2u, Mode.GetLimitGoodsFromAll(Silver, false)!.id);
        // The price is asked for in diamonds, so the 4 of offer 3, which is in money type 17, may
        // not be given.
        Assert.Equal(50u, Mode.GetPrice(Crystal, StoreShopConst.MoneyType.Diamond));
        // Goods 42 are in no offer, and page 1 is the answer for them.
        Assert.Equal((1, 1), (Mode.GetLimitGoddsPage(Crystal), Mode.GetLimitGoddsPage(42)));
        Assert.Equal(MallShopView.OpenType.guard, Mode.GetOpenTypeByGoodsId(Crystal, 2, MallShopView.OpenType.must));
    }

    [Fact]
    public void A_page_is_asked_for_once_in_five_minutes()
    {
        Show("MallShopView");
        int before = Sent.Count;
        for (int i = 0; i < 3; i++) Mode.ApplyLimitInfo(9, false);
        ServerTime.Instance.Timestamp += 300;
        Mode.ApplyLimitInfo(9, false);
        Mode.ApplyLimitInfo(9, true);
        // The loop sends one request, the call 300 seconds later a second, and the forced call a
        // third although the page was asked for just before.
        Assert.Equal(3, Sent.Count - before);
    }

    [Fact]
    public void The_first_page_that_comes_ends_the_wait_for_all()
    {
        Show("MallShopView");
        for (byte page = 1; page < 4; page++) Mode.ApplyLimitInfo(page, true);
        // Three pages were asked for, and the answer for one of them is enough to close the
        // waiting window.
        Page(2);
        Assert.False(WaitingView.Instance.IsOpened);
    }

    [Fact]
    public void A_lesson_finds_its_offer_from_the_second_draw_on()
    {
        Show("MallShopView");
        Page(2, Offer(59, Silver), Offer(60, Crystal));
        Assert.Equal("60", MallView.Instance.guideButton?.Owner.Name);
        // The page is drawn again without offer 60, so the guide must let go of the button it
        // held.
        Page(2, Offer(59, Silver));
        Assert.Null(MallView.Instance.guideButton);
    }

    [Fact]
    public void The_first_offer_that_is_shown_is_chosen_and_names_of_friends_are_no_markup()
    {
        var shop = Show("MallShopView");
        // This offer begins a minute from now, so it is not shown and the choice has to fall on
        // the second one.
        var evening = Offer(1, Crystal);
        (evening.startTime, evening.endTime) = ((uint)ServerTime.Instance.Timestamp + 60, (uint)ServerTime.Instance.Timestamp + 600);
        Page(2, evening, Offer(2, Silver));
        Assert.False(shop.Shows("mall/scrollView/grid/1"));
        Assert.Equal(2u, MallPuyView.Instance.plGoods!.id);
        Hear(Reply_15.write_15_4(5, "[b]Tom"));
        Assert.Contains(Texts(), text => text.StartsWith("[b]Tom has bought you"));
    }

    [Fact]
    public void A_VIP_level_that_is_chosen_stays_and_its_own_gift_is_bought()
    {
        var levels = Show("VIPInfoView");
        // Rows count from 0, so row 2 is VIP 3.
        levels.Tap("panel/left/scrollView/grid/2/tog");
        Stage.Settle();
        Assert.Equal("VIP 3 gift", levels.Text("panel/right/title/value"));
        levels.Tap("panel/right/btn_get");
        Assert.Equal(Hex(Module_15.write_15_1(3, 3, 1)), Sent[^1]);
    }

    [Fact]
    public void A_double_click_pays_once_also_where_another_button_lies_beneath()
    {
        var dialog = Show("MallPuyView", "present");
        int before = Sent.Count;
        dialog.Tap("window/gift/btn_buy");
        // The second click lands at the same point after the dialog has reacted to the first, so
        // it can hit whatever lies there now. That may not send a second purchase.
        UIHand.TapAt(Platform.Input.Scripted.Pointer);
        Assert.Equal(before + 1, Sent.Count);

        var levels = Show("VIPInfoView", "buy");
        before = Sent.Count;
        levels.DoubleTap("panel/right/btn_get");
        Assert.Equal(before + 1, Sent.Count);
    }

    [Fact]
    public void An_exchange_is_measured_against_its_own_cost()
    {
        Show("GoodsView", "full");
        // Takes goods that the full bag really holds, so that an exchange which costs one of them
        // can be paid.
        uint owned = GoodsMode.Instance.AllDic.Values.First().goodsId;
        PExchange For(uint goods) => new() { id = 1, countdown = 60, count = 1, costList = [new() { id = goods, count = 1 }] };
        // The first exchange costs goods 42, which the player lacks, and the second can be paid.
        // One that can be paid is enough to light the tip.
        ExchangeMode.Instance.SetActExchanges([For(42), For(owned)]);
        Assert.True(ExchangeMode.Instance.ShowHHHdHolidayCelebrations);
        ExchangeMode.Instance.SetActExchanges([For(42)]);
        Assert.False(ExchangeMode.Instance.ShowHHHdHolidayCelebrations);
    }

    // ---- payments

    sealed class Store : SDKManager
    {
        public List<SDKPayData> Payments { get; } = [];
        public override void SDKPay(SDKPayData payData) => Payments.Add(payData);
    }

    Store OpenStore(string channel)
    {
        Show("MallShopView");
        var store = new Store { SDKType = channel };
        Main.MySDKManager = store;
        // Two lists name a product for the same price and type. For channel 900000 the payment
        // must carry "small", from the first one.
        Hear(Reply_45.write_45_5([new() { key = 99, type = 7000, val = "small" }], [new() { key = 99, type = 7000, val = "other" }]));
        return store;
    }

    static void Pay(int money)
    {
        // Clears the time of the last payment, so that several in a row are not held back as
        // repeated clicks.
        PayUtils.payTime = double.NegativeInfinity;
        PayUtils.GoToPay(7000, money, "60", "60 diamonds", false);
    }

    [Fact]
    public void A_payment_names_its_product_and_a_second_click_begins_no_other()
    {
        var store = OpenStore("900000");
        Pay(99);
        // Calls GoToPay directly, without that reset, so this one counts as a second click and
        // must not reach the store.
        PayUtils.GoToPay(7000, 499, "300", "300 diamonds", false);
        Assert.Equal(("small", 99), (store.Payments.Single().productId, store.Payments[0].amount));
        Assert.Equal(32, store.Payments[0].orderId.Length);
        int sent = Sent.Count;
        // Neither a result with code "1" nor one without any code may send a request.
        PayUtils.PayComplete(new JsonObject { ["retCode"] = "1" });
        PayUtils.PayComplete([]);
        Assert.Equal(sent, Sent.Count);
    }

    [Fact]
    public void Each_order_goes_with_its_payment_and_a_refused_one_pays_nothing()
    {
        var store = OpenStore(PayUtils.SDK_VIVO);
        // On this channel a payment waits for its order from the server. Replies are matched to
        // the waiting payments in turn, so the refused one has to use up the place of 499;
        // otherwise order C would go to 499 instead of 1499.
        foreach (int money in (int[])[99, 499, 1499]) Pay(money);
        Hear(Reply_45.write_45_6(0, "A", "1"));
        Hear(Reply_45.write_45_6(44501, "", ""));
        Hear(Reply_45.write_45_6(0, "C", "3"));
        Assert.Equal([(99, "A"), (1499, "C")], store.Payments.ConvertAll(paid => (paid.amount, paid.extInfo)));
    }
}
