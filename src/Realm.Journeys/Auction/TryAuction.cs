/*
 * Bids on a lot whose next bid is no higher than the diamonds she holds, and waits for the balance
 * to fall as proof that the bid was taken.
 */
namespace Realm.Journeys.Auction;

/// <summary>The first savings are enough for a bid.</summary>
public sealed class TryAuction : AuctionJourney, IFirstUse
{
    public int Opens => Function.Auction;

    protected override void Play()
    {
        var house = OpenHouse();
        uint diamonds = Me.diamond;
        var row = Lot(house, Market, lot => lot.status == 1 && LotPrices.RowOf(lot.goodsId) is { is_pearl: false } kind
            && LotPrices.NextBid(lot, kind) <= diamonds);
        row.Button("Bid").Tap();
        Opened<AuctionBuyView>().Button("Pay").Tap();
        Toast("You are the highest bidder");
        Until(() => Me.diamond < diamonds);
        Close<AuctionView>();
    }
}
