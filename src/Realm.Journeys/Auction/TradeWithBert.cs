namespace Realm.Journeys.Auction;

/// <summary>Two players trade: he bids for her goods and buys them, she buys what he sells, and a link breaks in the middle of it.</summary>
public sealed class TradeWithBert : AuctionJourney
{
    protected override void Play()
    {
        Begin(level: 30);
        var bert = Join("Bert");
        Order("level 30");
        Order($"tradable {Ember} 5");
        Order($"give {Diamond} 500");
        uint diamonds = Me.diamond;

        bert.Send(Module_71.write_71_4(StackOf(bert), 5, 0));
        Require(Hears<AuctionHouseSaleMsg_71_4>(bert).code == 0);
        var house = OpenHouse();
        house[Market].Row("Materials").Tap();
        house[Market].Row("Forging").Tap();
        Until(() => !WaitingView.Instance.IsOpened);
        var row = Lot(house, Market, lot => lot is { goodsId: Ember, count: 5, price: 20, curBidderId: 0, status: 1 });
        ulong his = row.Window.Get<AuctionItemView>()!.Data!.id;
        row.Button("Buy now").Tap();
        var dialog = Opened<AuctionBuyView>();
        Wait(0.4);
        dialog.Button("Confirm").Tap();
        CutLink();
        Reconnected();
        if (AuctionView.Instance.IsOpened) Close<AuctionView>();

        // The request went out before the break, or it did not: never half of it.
        bool bought = Me.diamond < diamonds;
        Require((Me.diamond, Count(Ember)) == (bought ? (diamonds - 60, 10L) : (diamonds, 5L)));
        house = OpenHouse();
        house[Market].Row("Materials").Tap();
        house[Market].Row("Forging").Tap();
        Until(() => !WaitingView.Instance.IsOpened);
        Require(AuctionMode.Instance.listAuction.Exists(lot => lot.pAuctionHouse.id == his) == !bought);
        Picture("the trade happened once, or not at all");
    }

    uint StackOf(OtherPlayer player)
    {
        player.Send(Module_5.write_5_1(1));
        uint? found = null;
        Until(() => (found = player.Take<GoodsInfoMsg_5_1>()?.goodsInfo.Find(goods => goods.goodsId == Ember)?.id) != null);
        return found!.Value;
    }
}
