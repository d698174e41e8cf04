/*
 * Runs the gold mine from hiring to collecting, then lets the hero help another miner. OpenMine is
 * the way in for both visits, as it waits for the balloon before tapping it. Orders bring about
 * the end of the dig and a call for help, so the run needn't wait for them. Gold and chests are
 * noted just before the step that changes them, and the daily counts are checked after a new
 * sign-in.
 */
using Realm.Journeys.Guilds;

namespace Realm.Journeys.Events;

/// <summary>A better miner is hired and digs, guildmates help it, and its gold is collected. Then the hero helps somebody else.</summary>
public sealed class DigForGold : GuildJourney
{
    const uint Gold = 900003, Chest = 1022;
    const string Balloon = "MinerRewardTips";

    static GoldMinerModel Mine => GoldMinerModel.Instance;

    protected override void Play()
    {
        Begin(level: 31);
        JoinGuild();
        Close<GuildView>();
        Travel(Maps.Sunmeadow);
        Give(Gold, 60000);

        var mine = OpenMine();
        See("The Mole waits for work", mine);
        uint gold = Me.gold;
        mine.Button("Try it").Tap();
        Expect(() => Me.gold, gold - 1500);
        // The outcome of a try varies, so it is repeated until the quality leaves 0; at 1,500 a
        // try, the 60,000 given pay for 40.
        while (Mine.MyMinersQuality == 0)
        {
            Wait(0.8);
            mine.Button("Try it").Tap();
            Wait(0.4);
        }
        See("The Hedgehog waits for work", mine);
        Picture("a better miner");
        mine.Button("Send it digging").Tap();
        See("The Hedgehog is digging", mine);
        int ends = Mine.MyRemainTime;
        Wait(0.8);
        mine.Button("Call your guild").Tap();
        Toast("Your guild has heard you");
        // Help takes exactly 600 off the value noted before the call, so the value must not run
        // down by itself meanwhile.
        Until(() => Mine.MyRemainTime == ends - 600, "a guildmate helps", seconds: 40);
        Picture("many hands");
        Close<GoldMinerView>();

        Order("mine");
        mine = OpenMine();
        See("14,880 gold in the cart", mine);
        // Noted afresh, because the tries have spent gold since the first reading.
        gold = Me.gold;
        mine.Button("Collect the gold").Tap();
        Expect(() => Me.gold, gold + 14880);
        See("Digs left today: 2/3", mine);
        Close<GoldMinerView>();

        Order("minecall");
        long chests = Owned(Chest);
        Opened<GoldMinerHelpView>().Button("Lend a hand").Tap();
        Expect(() => Owned(Chest), chests + 1);
        SignInAnew();
        // One dig of three is used up, which leaves 2.
        Require((Mine.MinerSum, Mine.HelpRewardTimes) == (2, 2), "all is kept");
    }

    UIHand OpenMine()
    {
        Until(() => Screen.ShowsNamed(Balloon), "the mine has a balloon");
        Screen.Named(Balloon).Tap();
        return Opened<GoldMinerView>();
    }
}
