/*
 * Brings two players through a gift of flowers, a sale in the auction house and a duel. Play sends
 * and sells, PlaySecond receives and buys, and both end in Fight, each naming the other. Meet and
 * Both carry the same words in the same order on each side; that order makes sure the lot is up
 * before Bert looks for it, and sold before Tilda looks for her letter.
 */
using Realm.Journeys.Auction;

namespace Realm.Journeys.Together;

/// <summary>One player sends flowers and sells something, the other thanks and buys it. Then they fight each other in the wood.</summary>
public sealed class TradeAndFight : AuctionJourney, IForTwo
{
    const uint Posy = 100043;
    const string Mode = "skillbtns/container/jineng/btn_change";

    protected override void Play()
    {
        Begin(level: 30);
        SettleOffers();
        Give(Posy, 3);
        // The ten embers made here are the ten that PutUp offers and the count that Bert's search
        // for the lot asks for, so the three numbers change together.
        Order($"tradable {Ember} 10");
        Meet("both are there");
        Click("Bert");
        Opened<SeeOtherInfoAlert>().Tap("window/btn_see");
        var him = Opened<OtherInfoView>();
        him.Tap("right/btn_profile");
        him.Button("Send flowers").Tap();
        var flowers = Opened<FlowerView>();
        flowers["bottom/1"].Button("Give").Tap();
        flowers.Type("alert/inp_msg", "For the wolves!");
        flowers.Button("Send it off").Tap();
        Toast("Your flowers have arrived");
        Both("flowers");
        Close<FlowerView>();
        // The profile may or may not still be open behind the flowers, so it is closed on
        // condition.
        if (OtherInfoView.Instance.IsOpened) Close<OtherInfoView>();

        PutUp(OpenHouse(1), 10);
        Close<AuctionView>();
        // Taken after the lot is put up and before Bert is told of it, so the later comparison
        // shows the payment and not a change made by putting it up.
        uint diamonds = Me.diamond;
        Meet("it is for sale");
        Meet("it is sold");
        Wait(1);
        Both("she hears of the sale");
        TakeLetter("Sold!");
        Until(() => Me.diamond > diamonds, "she is paid");
        Fight("Bert");
    }

    public void PlaySecond()
    {
        Begin(Job.Ranger, level: 30, name: "Bert", isMan: true);
        SettleOffers();
        Give(Diamond, 500);
        Meet("both are there");
        Until(() => FlowerAlertView.Instance.IsOpened, "flowers come", seconds: 200);
        Both("flowers");
        Close<FlowerAlertView>();

        Meet("it is for sale");
        var house = OpenHouse();
        house[Market].Row("Materials").Tap();
        house[Market].Row("Forging").Tap();
        // The lots are read once the waiting window has gone, as the list may still be on its way
        // until then.
        Until(() => !WaitingView.Instance.IsOpened);
        // The pattern picks her lot by goods and count, and passes over one that already has a
        // bidder.
        Lot(house, Market, lot => lot is { goodsId: Ember, count: 10, curBidderId: 0, status: 1, isBidder: 0 }).Button("Buy now").Tap();
        Confirm("");
        Toast("You have bought");
        Close<AuctionView>();
        Meet("it is sold");
        Both("she hears of the sale");
        Fight("Tilda");
    }

    void Fight(string name)
    {
        Travel(Maps.Emberwood);
        Meet("both are in the wood");
        WalkTo(10, 1.8f);
        Both("still at peace");
        Screen.Tap(Mode);
        Wait(1);
        // Each side taps the mode button for itself, and FightOut starts after both have done so.
        Both("ready to fight");
        FightOut(name);
        // For a hero still standing this holds at once; the one who has fallen has up to 60
        // seconds to rise.
        Until(() => !Hero.IsDie, "whoever has fallen rises", seconds: 60);
        Both("both are up again");
    }
}
