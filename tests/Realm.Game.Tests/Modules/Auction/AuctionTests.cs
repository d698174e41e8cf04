/*
 * Walks through the auction house: the market with its bids and purchases, selling, the goods a
 * player follows, and the guild's own lots. Most market tests begin with Market, which opens the
 * house, replaces its list and empties Sent, so that Sent can then be compared as a whole. A tap
 * on a row sends a request or opens AuctionBuyView, and OnReturn there confirms the bid or the
 * purchase. Hear then plays the server's part, and the rows, AuctionMode and Texts show the
 * result. Rows are named from 10000 upwards by their place, so row 10001 holds the second lot.
 */
using Realm.Engine.Devices;

namespace Realm.Game.Tests.Modules.Auction;

public sealed class AuctionTests : CaseTest
{
    const uint Ember = 110001, Casket = 191050, Now = CaseStage.Now;
    const string Rows = "auctionView/list/MyBiddingView/items";

    static AuctionMode Mode => AuctionMode.Instance;

    /// <summary>
    /// Ten pieces of Ember with an opening bid of 40 and a whole price of 120. A bidder of 0 means
    /// that nobody has bid, and the lot runs out 5000 seconds after the stage's clock.
    /// </summary>
    static PAuctionHouse Lot(ulong id, uint price = 40, ulong bidder = 0, uint goods = Ember, uint count = 10) => new()
    {
        id = id, goodsId = goods, count = count, price = price, status = 1, expireTime = Now + 5000, curBidderId = bidder, canFixedPrice = 1,
    };

    static List<PAuctionHouse> Lots(int first, int count) => [.. Enumerable.Range(first, count).Select(id => Lot((ulong)id))];

    /// <summary>
    /// Rows that are not in use stay in dicList but are inactive, so they are left out, and the
    /// rest is sorted by its place on the screen.
    /// </summary>
    static ulong[] Shown => [.. SubAuctionView.Instance.dicList.Where(row => row.Owner.Active).OrderBy(row => row.index).Select(row => row.Data!.id)];

    /// <summary>
    /// Opens the house from a script and puts the given lots, numbered from 1, in place of the
    /// scripted ones as page 1. Sent is emptied last, so requests made on opening do not count in
    /// the tests.
    /// </summary>
    UIHand Market(int pages, int lots)
    {
        var house = Show(Write("AuctionView", "include hero\nopen AuctionView\nreply 71/1 AuctionHouseInfo"));
        Hear(Reply_71.write_71_1(1, (ushort)pages, Lots(1, lots)));
        Sent.Clear();
        return house;
    }

    [Fact]
    public void The_list_grows_by_four_and_asks_for_the_next_page_once()
    {
        var house = Market(pages: 2, lots: 4);
        Assert.Equal([1, 2, 3, 4], Shown);
        house.Scroll("auctionView/list/MyBiddingView", -1);
        // The last number is the page wanted. Comparing the whole of Sent also catches a second
        // request for the same page.
        Assert.Equal([Hex(Module_71.write_71_1(0, 0, 1, 0, 2))], Sent);

        // One lot has moved up since, and comes twice.
        Hear(Reply_71.write_71_1(2, 2, Lots(4, 3)));
        Assert.Equal([1, 2, 3, 4, 5, 6], Mode.listAuction.Select(lot => lot.pAuctionHouse.id));
        Assert.Equal(6, house.Node(Rows).Get<UIList>()!.Count);
    }

    [Fact]
    public void A_lot_that_is_bought_leaves_its_place_to_the_first_that_is_not_shown()
    {
        var house = Market(pages: 1, lots: 6);
        house.Tap($"{Rows}/10001/item/btn_buy");
        Stage.Settle();
        Assert.Equal("120", AuctionBuyView.Instance.FindInChild<UILabel>("lab_price")!.plainText);
        // Confirming twice, as a double click would, must buy only once. In the request 2 is the
        // lot and 1 stands for the whole price; a bid carries 0 there.
        AuctionBuyView.Instance.OnReturn();
        AuctionBuyView.Instance.OnReturn();
        Assert.Equal([Hex(Module_71.write_71_5(2, 1))], Sent);

        Hear(Reply_71.write_71_5(0, 2, 1, 120));
        Assert.Contains("You have bought Forge Ember.", Texts());
        Assert.Equal([1, 3, 4], Shown);
        // The fresh page has six lots, yet only four are shown as before: 5 moves up into the free
        // place, while 6 and 7 wait for scrolling.
        Hear(Reply_71.write_71_1(1, 1, [Lot(1), Lot(3), Lot(4), Lot(5), Lot(6), Lot(7)]));
        Assert.Equal([1, 3, 4, 5], Shown);
        Assert.False(Mode.IsUpdate || WaitingView.Instance.IsOpened);

        // What the page was waiting for is not merged into another choice.
        Mode.IsUpdate = Mode.isRefresh = true;
        house.Tap("auctionView/toggles/jobToggles/tab/0");
        Hear(Reply_71.write_71_1(1, 1, [Lot(9)]));
        Assert.Equal([9], Shown);
    }

    [Theory]
    [InlineData(0, "40")]                   // the first bid pays what is asked
    [InlineData(77, "41")]
    public void A_bid_asks_for_the_lot_as_it_stands_and_marks_it(ulong bidder, string pays)
    {
        var house = Market(pages: 1, lots: 3);
        house.Tap($"{Rows}/10002/item/btn_bidding");
        Assert.Equal([Hex(Module_71.write_71_37(3))], Sent);
        // An answer about lot 2 must not open the dialog, because the question was about lot 3.
        Hear(Reply_71.write_71_37(0, [Lot(2)]));
        Assert.False(AuctionBuyView.Instance.IsOpened);
        Hear(Reply_71.write_71_37(0, [Lot(3, bidder: bidder)]));
        Assert.Equal(pays, AuctionBuyView.Instance.FindInChild<UILabel>("lab_price")!.plainText);
        AuctionBuyView.Instance.OnReturn();
        // The row is brought up to date from this answer alone: it takes the price paid and names
        // the player as leader, without a new list.
        Hear(Reply_71.write_71_5(0, 3, 0, uint.Parse(pays)));
        Assert.Equal((pays, "You lead"), (house.Text($"{Rows}/10002/item/CurBiddingPrice"), house.Text($"{Rows}/10002/item/CurBiddingDesc")));
    }

    [Theory]
    [InlineData(true, "80")]                // the bid of 40 is paid already
    [InlineData(false, "120")]              // and comes back when somebody bids more
    public void Whoever_leads_is_told_what_is_left_to_pay(bool stillLeads, string pays)
    {
        var house = Show(Write("AuctionView", "include hero\nopen AuctionView\nreply 71/1 AuctionHouseInfo"));
        Hear(Reply_71.write_71_1(1, 1, [Lot(3, bidder: MeVo.instance.Id)]));
        // As the list names the player as leader, the lot is asked for again before the dialog
        // opens, for somebody may have bid more since. Then 120 - 40 = 80 is left to pay, or the
        // full 120 if bidder 77 has taken over. A lot without a bidder opens the dialog at once.
        house.Tap($"{Rows}/10000/item/btn_buy");
        Assert.Equal(Hex(Module_71.write_71_37(3)), Sent[^1]);
        Hear(Reply_71.write_71_37(0, [Lot(3, bidder: stillLeads ? MeVo.instance.Id : 77)]));
        Assert.Equal(pays, AuctionBuyView.Instance.FindInChild<UILabel>("lab_price")!.plainText);
        Assert.Equal(stillLeads, Texts().Contains("The price is 120. What you have bid already counts towards it."));
        AuctionBuyView.Instance.OnReturn();
        Assert.Equal(Hex(Module_71.write_71_5(3, 1)), Sent[^1]);
    }

    [Fact]
    public void A_refusal_asks_again_and_a_later_answer_opens_nothing()
    {
        var house = Market(pages: 1, lots: 3);
        house.Tap($"{Rows}/10000/item/btn_bidding");
        // The refusal also ends the wait for lot 1, which is why the proper answer further down
        // comes too late to open the dialog. The list is asked for again from page 1.
        Hear(Reply_71.write_71_37(47101, []));
        Assert.Contains("Somebody was faster: this lot is gone.", Texts());
        Assert.Equal(Hex(Module_71.write_71_1(0, 0, 1, 0, 1)), Sent[^1]);
        Hear(Reply_71.write_71_37(0, [Lot(1)]));
        Assert.False(AuctionBuyView.Instance.IsOpened);
    }

    [Fact]
    public void Whole_prices_go_beyond_32_bits()
    {
        var house = Market(pages: 1, lots: 1);
        Hear(Reply_71.write_71_1(1, 1, [Lot(1, goods: 102100601, count: 4_000_000)]));
        // 4,000,000 pieces at 1,500 each. Multiplied in 32 bits the price would wrap round to
        // 1,705,032,704.
        Assert.Equal("6,000,000,000", house.Text($"{Rows}/10000/item/Price"));
    }

    [Fact]
    public void A_lot_of_unknown_goods_stays_empty_and_the_others_are_there()
    {
        var house = Market(pages: 1, lots: 1);
        // Goods 999 have no entry in the tables. Their row keeps its place with an empty name and
        // a price of 0, and a tap on it must do nothing, while the row after it is filled as
        // usual.
        Hear(Reply_71.write_71_1(1, 1, [Lot(1, goods: 999), Lot(2)]));
        Assert.Equal(("", "0", "Forge Ember"),
            (house.Text($"{Rows}/10000/item/name"), house.Text($"{Rows}/10000/item/Price"), house.Text($"{Rows}/10001/item/name")));
        house.Tap($"{Rows}/10000/item/btn_buy");
        Assert.False(AuctionBuyView.Instance.IsOpened);
    }

    [Fact]
    public void After_a_broken_link_the_market_goes_on_where_the_player_was()
    {
        var house = Market(pages: 1, lots: 3);
        house.Tap("auctionView/toggles/jobToggles/tab/1/auctionToggles/grid/3");
        string kinds = Hex(Module_71.write_71_36(31)), lots = Hex(Module_71.write_71_1(3, 2, 1, 0, 1));
        // After a broken link the last question is put again, whichever it was: first the one for
        // the kinds, later the one for the lots. The kinds were asked for twice by then, so two
        // answers follow.
        SubAuctionView.Instance.OnReConnect();
        for (int answer = 0; answer < 2; answer++) Hear(Reply_71.write_71_36([new() { subtype = 2, name = "Stables", count = 1 }]));
        house.Tap("auctionView/itemToggles/items/0");
        SubAuctionView.Instance.OnReConnect();
        Assert.Equal([kinds, kinds, lots, lots], Sent);
    }

    [Fact]
    public void Escape_closes_the_dialog_before_the_house()
    {
        var house = Market(pages: 1, lots: 3);
        house.Tap($"{Rows}/10001/item/btn_buy");
        Stage.Settle();
        bool[] open = [AuctionBuyView.Instance.IsOpened];
        for (int i = 0; i < 2; i++)
        {
            house.Press(Key.Escape);
            Stage.Settle();
            open = [.. open, AuctionBuyView.Instance.IsOpened, AuctionView.Instance.IsOpened];
        }
        // Read in pairs after the first value: one Escape closes the dialog and leaves the house
        // open, the second closes the house. Sent stays empty, so leaving the dialog is no
        // purchase.
        Assert.Equal([true, false, true, false, false], open);
        Assert.Empty(Sent);
    }

    // ---- selling

    [Fact]
    public void The_chosen_stack_is_offered_as_it_is_after_a_sale()
    {
        var page = Show("SubSellView");
        // The stack chosen on opening now holds 14 pieces. The dialog has to go by this number, so
        // 15 is the first amount to be refused.
        Hear(Reply_5.write_5_1(1, [new() { id = 1, goodsId = Ember, count = 14, pos = 1, canAuction = 1 }]));
        Hear(Reply_71.write_71_4(0));
        page.Tap("btnSell");
        Stage.Settle();
        AuctionSellTipsView.Instance.num = 15;
        Assert.Contains("You have no more than that.", Texts());
    }

    [Fact]
    public void Goods_that_were_bought_lately_say_when_they_may_be_sold()
    {
        Show("SubSellView").Tap("itemsMy/grid/3/mask");
        Assert.Contains(Texts(), text => text.Contains("It can be sold on in 10d", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_has_nothing_to_sell_is_told_where_such_goods_come_from()
    {
        Show("SubSellView", "empty").Tap("btnSell");
        Assert.Contains(Texts(), text => text.StartsWith("You have nothing to sell.", StringComparison.Ordinal));
    }

    [Fact]
    public void No_more_is_sold_than_there_is()
    {
        var sale = Show("AuctionSellTipsView");
        // 24 pieces at 12 make 288, and bidding begins at a third of that, 96. All 24 are offered
        // from the start, so one more is refused and the request still says 24.
        Assert.Equal(("96", "288"), (sale.Text("clapPrice"), sale.Text("totlePrice")));
        sale.Tap("add");
        Assert.Contains("You have no more than that.", Texts());
        sale.Tap("btnWorld");
        Assert.Equal(Hex(Module_71.write_71_4(1, 24, 0)), Sent[^1]);
    }

    /// <summary>
    /// Empty input is treated like a price that is too low. With 12, the price of the table, the
    /// next dialog opens.
    /// </summary>
    [Theory]
    [InlineData("11", "That is too little. One piece costs 12.")]
    [InlineData("", "That is too little. One piece costs 12.")]
    [InlineData("13", "That is too much. One piece costs 12.")]
    [InlineData("12", null)]
    public void Only_the_price_of_the_table_is_accepted(string price, string? refusal)
    {
        var window = Show("AuctionSellView");
        AuctionSellView.Instance.FindInChild<UIInput>("priceSell")!.value = price;
        window.Tap("btnOK");
        Stage.Settle();
        Assert.Equal(refusal == null, AuctionSellTipsView.Instance.IsOpened);
        if (refusal != null) Assert.Contains(refusal, Texts());
    }

    /// <summary>
    /// The tax is counted in ten-thousandths: 500 of 1000 takes 50 and leaves 950. For 7 at 2000 it
    /// is 1.4, rounded up to 2, which leaves 5.
    /// </summary>
    [Theory]
    [InlineData(1000, 500, 950)]
    [InlineData(7, 2000, 5)]
    [InlineData(1, 0, 1)]
    public void The_tax_is_rounded_up(uint price, uint tax, uint income) =>
        Assert.Equal(income, LotPrices.Income(price, new() { server_tax = tax }));

    // ---- following

    static List<PAuctionHouseFocus> Focus => SubFocusOnView.Instance.CurFocus;

    [Fact]
    public void Ticks_edit_a_copy_and_a_group_is_followed_for_as_long_as_any_of_its_goods()
    {
        var page = Show("SubFocusOnView", "groups");
        page.Tap("4/ScrollView/tab_/0/Grid/1/frame");
        // Group 3 is noted together with its first goods and stays while 8103 or 8101 is ticked.
        // Taking out 8101 leaves it there; only when 8103 goes too is the list of groups empty.
        Assert.Equal([3], Focus[0].subtypeList);
        Assert.Equal([8103, 8101], Focus[0].goodsList);
        page.Tap("4/ScrollView/tab_/0/Grid/1/frame");
        page.Tap("4/ScrollView/tab_/0/Grid/3/frame");
        Assert.Empty(Focus[0].subtypeList);
        // The saved list still has 8103, since the ticks work on CurFocus and reach the server
        // only through btn_ok.
        Assert.Equal([8103u], Mode.FocusList.Find(saved => saved.type == 5)!.goodsList);

        page.Tap("itemKindView/4");
        Assert.Empty(Focus);
        page.Tap("3/ScrollView/Grid/1/frame");
        Assert.Equal([1, 2, 3, 4], Focus[0].subtypeList);
        Sent.Clear();
        page.Tap("btn_ok");
        Assert.Equal([Hex(Module_71.write_71_39(Focus))], Sent);
    }

    [Fact]
    public void Blocks_of_groups_stand_below_each_other()
    {
        var page = Show("SubFocusOnView", "groups");
        // Each block starts where the one above it ends, so the first is 344 high and the second
        // 197.
        Assert.Equal([0, -344, -541], page.Node("4/ScrollView/tab_").Children.Select(block => (int)block.LocalPosition.Y));
    }

    [Fact]
    public void Treasures_are_followed_one_by_one()
    {
        var page = Show("SubFocusOnView", "treasures");
        page.Tap("3/ScrollView/Grid/1/frame");
        // One tick adds a single piece of goods here, where the kind in the test above takes up
        // four groups at once.
        Assert.Equal((AuctionTypes.Treasures, 1), ((uint)Focus[0].type, Focus[0].goodsList.Count));
    }

    // ---- the guild

    [Fact]
    public void A_guild_without_spoils_leads_to_the_market()
    {
        Show("SubGuildAuctionView", "empty").Tap("go_none/lab_none_desc");
        Stage.Settle();
        Assert.Equal((true, false), (SubAuctionView.Instance.IsOpened, SubGuildAuctionView.Instance.IsOpened));
        AuctionView.Instance.CloseView();
        Stage.Settle();
        // The bar with the player's money belongs to the house and must not stay behind when the
        // house was entered by way of the guild.
        Assert.False(MoneyView.Instance.IsOpened);
    }

    [Fact]
    public void The_casket_goes_first_and_lots_that_run_out_together_ask_once()
    {
        var page = Show("SubGuildAuctionView");
        Assert.Equal("Heirloom Casket", page.Text("bg_right/list/auction/Grid/1/itemName"));
        // These lots end at the stage's present moment, so they run out together as soon as the
        // clock moves, and one request has to serve the three of them.
        PGuildAuction Over(ulong id) => new() { auctionId = id, id = Ember, goodsId = Ember, num = 1, price = 4, state = 1, endTime = Now };
        Sent.Clear();
        Hear(Reply_162.write_162_1(10, [Over(1), Over(2), Over(3)], 0, 0, 0));
        Seconds(3);
        Assert.Equal([Hex(Module_162.write_162_1(10))], Sent);
    }

    [Theory]
    [InlineData(102100201u, true)]
    [InlineData(102200201u, false)]         // for another job
    [InlineData(102100401u, false)]         // for a later stage of the job
    [InlineData(3011u, false)]
    [InlineData(1u, false)]
    public void Lots_that_would_make_the_player_stronger_are_marked(uint goods, bool better)
    {
        Show("SubAuctionView");
        MeVo.instance.Level = 70;
        Assert.Equal(better, AuctionMode.CheackItemShowIsUp(goods));
    }

    [Fact]
    public void The_main_screen_points_at_the_finest_weapon()
    {
        Show(Write("MainView", "include hero\nopen MainView"));
        Hear(Reply_71.write_71_40(102100601, 5, 0));
        // The first reply only sets a time and opens nothing. The second, with the casket and a 6,
        // brings the tip up at once.
        Assert.InRange(Mode.AuctionHouseFocusTipsTime, 10, 15);
        Assert.False(AuctionFocusTipsView.Instance.IsOpened);
        Hear(Reply_71.write_71_40(Casket, 6, 0));
        Assert.True(AuctionFocusTipsView.Instance.IsOpened);
    }
}
