/*
 * Takes a knight with 5000 diamonds through the market: he pages and filters, buys one lot
 * outright, then bids on another, is outbid, bids again and wins. The balance and the count of
 * goods are read before a payment and compared after it. The ids kept in bought and wanted tie the
 * later checks to the same lots, even after a new sign-in.
 */
namespace Realm.Journeys.Auction;

/// <summary>The market is browsed by page, type and kind; one lot is bought out, another won against somebody who bids as well.</summary>
public sealed class BuyAtAuction : AuctionJourney
{
    protected override void Play()
    {
        Begin(Job.Knight, level: 30);
        Give(Diamond, 5000);
        var house = OpenHouse();
        See("Bid", house[Market]);
        Picture("all that a knight can use");
        Until(() =>
        {
            house.Scroll($"{Market}/list/MyBiddingView", -2);
            Wait(0.3);
            return AuctionMode.Instance.pageCur >= 3;
        }, "the third page of the server comes", seconds: 60);
        Picture("further down the list");

        house[Market].Row("Materials").Tap();
        See("Forging", house[Market]);
        Picture("the kinds of materials");
        house[Market].Row("Forging").Tap();
        // The pattern asks for at least two lots, because TrueForAll also holds for an empty list
        // and would pass before any lot has come.
        Until(() => AuctionMode.Instance.listAuction is [_, ..] list && list.TrueForAll(lot => LotPrices.RowOf(lot.pAuctionHouse.goodsId)!.subtype == 1));

        Until(() => !WaitingView.Instance.IsOpened);
        var row = Lot(house, Market, lot => lot is { status: 1, canFixedPrice: 1 });
        // The lot is read before the purchase, as its row leaves the list afterwards.
        var bought = row.Window.Get<AuctionItemView>()!.Data!;
        ulong price = LotPrices.BuyOut(LotPrices.RowOf(bought.goodsId), bought.count);
        var (diamonds, had) = (Me.diamond, Owned(bought.goodsId));
        row.Button("Buy now").Tap();
        See($"{price}", Opened<AuctionBuyView>());
        Wait(0.4);
        Picture("the price before it is paid");
        Confirm($"{price}");
        Toast("You have bought");
        Expect(() => (Me.diamond, Owned(bought.goodsId)), (diamonds - (uint)price, had + bought.count));
        Until(() => !AuctionMode.Instance.listAuction.Exists(lot => lot.pAuctionHouse.id == bought.id));

        diamonds = Me.diamond;
        Turn(house, 0);
        house[Market].Row("All jobs").Tap();
        Until(() => !WaitingView.Instance.IsOpened);
        // With no bidder yet, the first bid costs the lot's own price, which the dialog and the
        // balance are checked against.
        row = Lot(house, Market, lot => lot is { status: 1, canFixedPrice: 1, curBidderId: 0 } && LotPrices.RowOf(lot.goodsId) is { is_pearl: false, type: not 7 });
        var wanted = row.Window.Get<AuctionItemView>()!.Data!;
        row.Button("Bid").Tap();
        Confirm($"{wanted.price}");
        Toast("You are the highest bidder");
        Expect(() => Me.diamond, diamonds - wanted.price);
        See("You lead", row);
        Picture("the ribbon marks the bid");

        Order("outbid");
        // Being outbid returns the whole stake, so the balance is again the one read before the
        // bid.
        Expect(() => Me.diamond, diamonds);
        Turn(house, 4);
        row = Lot(house, Bids, lot => lot.id == wanted.id);
        See("Somebody else leads", row);
        Picture("outbid, and the diamonds are back");
        row.Button("Bid").Tap();
        Opened<AuctionBuyView>().Button("Pay").Tap();
        Toast("You are the highest bidder");
        // The amount of the second bid is not worked out here; a fall is enough, and the new
        // balance serves the checks below.
        Until(() => Me.diamond < diamonds);
        diamonds = Me.diamond;

        SignInAnew();
        Expect(() => Me.diamond, diamonds);
        house = OpenHouse(4);
        See("You lead", Lot(house, Bids, lot => lot.id == wanted.id));
        Picture("the bid is still there");
        Close<AuctionView>();

        had = Owned(wanted.goodsId);
        Order("endlots");
        TakeLetter("You won!");
        Expect(() => Owned(wanted.goodsId), had + wanted.count);
        // The stake was paid with the bid, so winning must not cost anything more.
        Require(Me.diamond == diamonds);
    }
}
