/*
 * Takes a guild member through two visits to the same lord, with a new sign-in between them. The
 * first visit ends in the player's fall, and its score, the lord's wounds and the inspiration must
 * outlast the sign-in; the second ends with the lord's. Only then is the event closed by order,
 * which brings the result window and, through it, the guild's auction.
 */
namespace Realm.Journeys.Lords;

/// <summary>The player reads what the challenge pays, is inspired, falls, comes back and sees the lord fall. At the end the guild's spoils are for sale.</summary>
public sealed class StrikeTheLord : LordsJourney
{
    protected override void Play()
    {
        BeginAsMember();
        var call = Open<ChallengeShowView>("btn_challenge");
        See("A lord waits", call);
        Picture("the herald calls");
        call.Button("To the court").Tap();
        var hall = Opened<ChallengeTheLordsView>();
        hall.Button("Rewards").Tap();
        See("Every fighter", hall);
        hall.Button("Spoils").Tap();
        Picture("what a guild can win");
        hall.Button("Inspire").Tap();
        Opened<InspireView>().Button("Be inspired").Tap();
        Toast("a tenth stronger");
        Until(() => Lord.inspireNum == 1);

        SetOut(hall);
        int turns = 0;
        // The old value of turns is compared, so the condition is false for its first 250 calls
        // and true at the 251st.
        Fight(() => turns++ == 250);
        Picture("everybody strikes the lord");
        Order("kill");
        hall = Leave();
        Until(() => Score > 0, "the blows are in the ranking");
        Wait(1.5);
        Picture("what the fight has earned");
        Close<CommonNewItemsAlertView>();
        See("Catching your breath", hall);
        // The yardstick for after the sign-in, where four fifths of it are enough: of 1000, at
        // least 800 must be left.
        uint score = Score;

        SignInAnew();
        Pass(TimeSpan.FromMinutes(1.1));
        hall = OpenCourt();
        // Somebody may have plundered a part of it.
        Until(() => Lord.cacheData.bossHp is > 0 and < 100 && Score >= score * 4 / 5 && Lord.inspireNum == 1, "nothing is forgotten");
        SetOut(hall);
        Order("lord 2");
        Fight(() => MapControl.Instance.isSceneFightOver || Hero.IsDie);
        // The fight above also stops when the hero dies, so the lord's fall still has to be
        // awaited here.
        Until(() => MapControl.Instance.isSceneFightOver, "the lord has fallen");
        Wait(1);
        Picture("the lord has fallen");
        hall = Leave();
        Close<CommonNewItemsAlertView>();
        See("Gone", hall);
        Picture("there is time to plunder");
        Close<ChallengeTheLordsView>("windows/btn_close");

        Order("lord end");
        var result = Opened<ChallengeLeaderCompleteView>();
        See("The Open Hearth", result);
        Picture("how the guilds came out of it");
        result.Button("To the auction").Tap();
        Until(() => AuctionView.Instance.IsOpened, "the auction is open");
        Until(() => GuildAuctionModel.Instance.typeInfo.auctionList.Count > 0, "the spoils are for sale");
    }
}
