/*
 * Uses up two of five herb attempts, lets a day pass, and buys back the other three in two ways.
 * The balances are read once, before the first purchase, and serve the checks on both sides of the
 * new sign-in. OpenMissed gives each half a hub whose list of missed activities is already filled.
 */
namespace Realm.Journeys.Daily;

/// <summary>On the next day the hub sells what was missed: one attempt for gold, then all the rest for diamonds.</summary>
public sealed class FindBackRewards : HubJourney
{
    const uint Gold = 900003, Diamonds = 900001, Duskmint = 2111;
    const string HerbRow = "newFindback/list/sv_/grid_/7";

    protected override void Play()
    {
        Begin(level: 12);
        Order($"attempt {Herbs} 2");
        // Nothing has been missed on the first day, so the tab must be absent.
        Require(!OpenHub().Shows("left/ckb_findback"));
        Close<ExperienceView>();
        Away(TimeSpan.FromHours(24));
        Give(Gold, 1000);
        Give(Diamonds, 100);

        var hub = OpenMissed();
        See("Missed attempts: 3", hub[HerbRow]);
        Picture("what was missed");
        var (gold, diamonds) = (Owned(Gold), Owned(Diamonds));
        // Two quick taps must buy a single attempt: the row falls from 3 to 2 and the gold by 150
        // once.
        hub[HerbRow]["go_btns/btn_coindBuy"].DoubleTap();
        See("Missed attempts: 2", hub[HerbRow]);
        Require(Owned(Gold) == gold - 150 && Owned(Duskmint) == 1);

        SignInAnew();
        hub = OpenMissed();
        See("16 diamonds in all", hub);
        hub.Button("All for diamonds").Tap();
        See("Duskmint", Opened<CommonNewItemsAlertView>());
        Picture("all is made up");
        Close<CommonNewItemsAlertView>();
        See("Made up", hub[HerbRow]);
        // The last two attempts cost 16 diamonds and bring the Duskmint from 1 to 5.
        Require(Owned(Diamonds) == diamonds - 16 && Owned(Duskmint) == 5 && !hub.Shows("left/ckb_findback/tips"));
    }

    UIHand OpenMissed()
    {
        var hub = OpenHub();
        hub.Tap("left/ckb_findback");
        Until(() => hub.Shows(HerbRow), "the herbs are listed");
        return hub;
    }
}
