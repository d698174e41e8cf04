/*
 * Fights at court as a guild member, ends the event and follows the spoils into the guild's
 * auction. The first lot is bid for, lost to a guildmate and bid for again; the second is bought
 * at its fixed price. Answer confirms each payment and returns only when its dialog has closed.
 * Two days later the letter with the share must bring diamonds.
 */
namespace Realm.Journeys.Lords;

/// <summary>What the guild has won at court is auctioned among its members: one lot is bid for against a guildmate, another bought, and all share the price.</summary>
public sealed class BidForSpoils : LordsJourney
{
    const string Page = "guildAuctionView", Lots = $"{Page}/bg_right/list/auction/Grid";

    protected override void Play()
    {
        BeginAsMember();
        Order("give 900001 50000");
        Order("give 900007 50000");
        SetOut(OpenCourt());
        int turns = 0;
        // Stops the fight by counting checks: turns goes from 0 to 60, so the 61st check is the
        // first to be true.
        Fight(() => turns++ == 60);
        Order("kill");
        var hall = Leave();
        Close<CommonNewItemsAlertView>();
        Close<ChallengeTheLordsView>("windows/btn_close");
        Order("lord end");
        Opened<ChallengeLeaderCompleteView>().Button("To the auction").Tap();
        var house = Opened<AuctionView>();
        See("Begins in", house[Page]);
        Wait(1);
        Picture("the members may look at it first");
        // The auction opens only after a time for looking; this passes it, so that the clock
        // changes from the beginning to the end.
        Pass(TimeSpan.FromMinutes(2.1));
        See("Ends in", house[Page]);

        house.Tap($"{Lots}/1/go_bidding/btn_auctionBuy");
        Answer();
        Toast("You are the highest bidder");
        See("You lead", house[Page]);
        Order("outbid");
        // The window is closed and opened again, then its guild page is chosen anew, before the
        // lost lead is looked for.
        Close<AuctionView>();
        house = Open<AuctionView>("btn_auction");
        house.Button("Guild").Tap();
        See("Somebody else leads", house[Page]);
        Picture("a guildmate wants it, too");
        house.Tap($"{Lots}/1/go_bidding/btn_auctionBuy");
        Answer();
        See("You lead", house[Page]);
        // Read while the lot still offers its price, to be compared with the page once it is sold.
        string price = house.Text($"{Lots}/2/go_bidding/btn_buy/fixedPrice");
        house.Tap($"{Lots}/2/go_bidding/btn_buy");
        Answer();
        Toast("You have bought");
        See("Bought by", house[Page]);
        Require(house[Page].Says(price));
        Wait(1);
        Picture("one lot is sold");

        Away(TimeSpan.FromDays(2));
        // Read before the letter is answered, since the share is seen as a rise.
        uint diamonds = Me.diamond;
        var letters = Open<FriendView>("btn_friend");
        letters.Tap("toggles/ckb_mail");
        letters["mail/left/mails/content"].Row("Your share").Tap();
        Wait(0.5);
        Picture("a share of the price");
        letters.Tap("mail/right1/btn_queding");
        Until(() => Me.diamond > diamonds, "the share is paid");
    }

    void Answer()
    {
        var dialog = Opened<AuctionBuyView>();
        Wait(0.4);
        dialog.Button("Pay").Tap();
        Closed<AuctionBuyView>();
    }
}
