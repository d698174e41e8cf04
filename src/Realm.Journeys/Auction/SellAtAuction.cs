/*
 * Follows 24 embers through the stall: lots of 10 and 4 leave 10 in the bag, a letter brings
 * diamonds, and a last lot of 3 comes back unsold. A new sign-in in between shows that lots and
 * bag are kept.
 */
namespace Realm.Journeys.Auction;

/// <summary>A part of a stack goes on sale and is there after a new sign-in; one lot is sold, another comes back.</summary>
public sealed class SellAtAuction : AuctionJourney
{
    protected override void Play()
    {
        Begin(level: 30);
        Order($"tradable {Ember} 24");
        var house = OpenHouse(1);
        See("Your stall is empty", house);
        PutUp(house, 10);
        Expect(() => Owned(Ember), 14L);
        PutUp(house, 4);
        Expect(() => house.Text($"{Stall}/count"), "On sale: 2");
        Picture("two lots in the stall");

        SignInAnew();
        house = OpenHouse(1);
        Expect(() => house.Text($"{Stall}/count"), "On sale: 2");
        Expect(() => Owned(Ember), 10L);
        Order("interest");
        Close<AuctionView>();
        // The house is closed and opened again so that the stall shows the new bid.
        house = OpenHouse(1);
        See("Highest bid", house[Stall]);
        Picture("somebody bids");
        Close<AuctionView>();

        uint diamonds = Me.diamond;
        Order("endlots");
        TakeLetter("Sold!");
        Until(() => Me.diamond > diamonds);
        Require(Owned(Ember) == 10);

        Open<GoodsView>("btn_beibao").Goods(Ember).Tap();
        Opened<GoodsDetailView>().Button("Auction").Tap();
        Sell(3);
        Close<AuctionView>();
        Order("endlots");
        TakeLetter("Unsold");
        // The lot took 3 of 10, and the letter must make up the 7 again.
        Expect(() => Owned(Ember), 10L);
    }
}
