/*
 * Signs three days on the calendar, claims the chest for them and checks after a new sign-in that
 * it has all stayed. The window stays open while the days are turned by order, so the calendar has
 * to renew itself under the player's eyes. The chest can be claimed only after the loop, when the
 * third day is signed.
 */
namespace Realm.Journeys.Recharges;

/// <summary>Three days are signed on the calendar; then the chest for three days opens. Signed days stay.</summary>
public sealed class SignInForDays : Journey
{
    const uint Chest = 1027;
    /// <summary>
    /// Calendar cells are numbered by day, from 1, but cell 1 among the chests is the one for three
    /// days.
    /// </summary>
    const string Calendar = "right_award/content/grid/", Chests = "right_award/go_dayAward/grid_dayAward/";

    protected override void Play()
    {
        Begin(level: 12);
        var rewards = Open<ActivityView>("btn_denglujiangli");
        rewards.Button("Sign-in").Tap();
        uint gold = Me.gold;
        rewards.Button("Sign in for today").Tap();
        Expect(() => Me.gold, gold + 1000);
        Require(rewards.Shows(Calendar + "1/getTag"), "the first day is signed");
        See("Come back tomorrow", rewards);
        Picture("the first day");

        for (int day = 2; day <= 3; day++)
        {
            Order("day");
            // The order comes first and the button later; a tap before it shows would sign
            // nothing. For day 2 this waits for cell 2, and then for "2 days signed".
            Until(() => rewards.Shows($"{Calendar}{day}/btn_sign"), "the next day can be signed");
            rewards.Tap($"{Calendar}{day}/btn_sign");
            See($"{day} days signed", rewards);
        }
        Wait(0.6);
        rewards.Tap(Chests + "1/root/claim");
        // The chest must be in the bag and its cell marked as taken.
        Until(() => Owned(Chest) == 1 && rewards.Shows(Chests + "1/root/get"), "the chest is open");
        Picture("the chest for three days");

        SignInAnew();
        rewards = Open<ActivityView>("btn_denglujiangli");
        rewards.Button("Sign-in").Tap();
        See("3 days signed", rewards);
        // The fourth day is checked as well, so that a signature too many would be noticed.
        Require(rewards.Shows(Calendar + "3/getTag") && !rewards.Shows(Calendar + "4/getTag") && rewards.Shows(Chests + "1/root/get"));
        Require(!rewards.Shows("left/grid/900tab_mrjl/hhhd"), "nothing waits here today");
        Close<ActivityView>();
    }
}
