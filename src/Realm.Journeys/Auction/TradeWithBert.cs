/*
 * Plays both sides of a trade: she uses the windows, while Bert sends messages and his answers are
 * checked directly. First he bids on her 10 embers and buys them out; then she buys 5 of his
 * through BuyHis, with the link cut during payment. Balances and stacks on both sides show that
 * goods and diamonds changed hands once.
 */
namespace Realm.Journeys.Auction;

/// <summary>Two players trade: he bids for what she sells and then buys it out, and she buys what he sells while her link breaks.</summary>
public sealed class TradeWithBert : AuctionJourney
{
    const uint Price = 12;

    protected override void Play()
    {
        Begin(level: 30);
        var bert = Join("Bert");
        Order("level 30");
        Order($"tradable {Ember} 10");
        Order($"give {Diamond} 500");

        var house = OpenHouse(1);
        PutUp(house, 10);
        ulong hers = Only(AuctionMode.Instance.listMyStall!).id;
        bert.Send(Module_71.write_71_37(hers));
        Require(Only(Hears<AuctionHouseAuctionDetailMsg_71_37>(bert).items) is { goodsId: Ember, count: 10, price: 40, canFixedPrice: 1 });
        // The last argument chooses the deal: 0 bids the asking price of 40, and 1 below buys out
        // for 10 * 12 = 120.
        bert.Send(Module_71.write_71_5(hers, 0));
        Require(Hears<AuctionHouseBidMsg_71_5>(bert) is { code: 0, price: 40 });
        Turn(house, 0);
        Turn(house, 1);
        See("Highest bid", house[Stall]);
        Picture("Bert bids");
        uint diamonds = Me.diamond;
        bert.Send(Module_71.write_71_5(hers, 1));
        Require(Hears<AuctionHouseBidMsg_71_5>(bert) is { code: 0, price: 10 * Price });
        Close<AuctionView>();
        TakeLetter("Sold!");
        Until(() => Me.diamond > diamonds);
        // His own 10 and the 10 he bought make 20.
        Require(Stack(bert, Ember).Sum(stack => stack.count) == 20);

        bert.Send(Module_71.write_71_4(Stack(bert, Ember).First(stack => stack.canAuction != 0).id, 5, 0));
        Require(Hears<AuctionHouseSaleMsg_71_4>(bert).code == 0);
        diamonds = Me.diamond;
        // The cut may come before or after the purchase has gone through, so she buys again only
        // if the goods are missing. The exact price of 5 * 12 = 60 then rules out a double
        // payment.
        if (!BuyHis(whileTheLinkBreaks: true)) BuyHis(whileTheLinkBreaks: false);
        Expect(() => (Me.diamond, Owned(Ember)), (diamonds - 5 * Price, 5L));
        Picture("she has paid once, and has it once");
    }

    /// <summary>Whether his lot is hers now.</summary>
    bool BuyHis(bool whileTheLinkBreaks)
    {
        var house = OpenHouse();
        house[Market].Row("Materials").Tap();
        house[Market].Row("Forging").Tap();
        Until(() => !WaitingView.Instance.IsOpened);
        Lot(house, Market, lot => lot is { goodsId: Ember, count: 5, price: 20, curBidderId: 0, status: 1, isBidder: 0 }).Button("Buy now").Tap();
        var dialog = Opened<AuctionBuyView>();
        Wait(0.4);
        dialog.Button("Pay").Tap();
        if (whileTheLinkBreaks)
        {
            CutLink();
            Reconnected();
        }
        else Toast("You have bought");
        if (AuctionView.Instance.IsOpened) Close<AuctionView>();
        // She has put all her own embers up and sold them, so any in the bag come from his lot.
        return Owned(Ember) > 0;
    }

    /// <summary>
    /// An empty list fails just as a longer one does.
    /// </summary>
    static T Only<T>(List<T> list) => list is [var one] ? one : throw new JourneyException($"there are {list.Count} instead of one {typeof(T).Name}");

    List<PGoods> Stack(OtherPlayer player, uint goodsId)
    {
        // Lists that came earlier are taken out first, so that the one heard below answers this
        // request.
        while (player.Take<GoodsInfoMsg_5_1>() != null) { }
        player.Send(Module_5.write_5_1(1));
        return Hears<GoodsInfoMsg_5_1>(player).goodsInfo.FindAll(goods => goods.goodsId == goodsId);
    }
}
