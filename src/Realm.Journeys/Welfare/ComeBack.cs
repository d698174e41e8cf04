/*
 * Visits the news, a daily event, a timed gift and a return of spent pearls, then stays away and
 * claims the welcome. The orders and the spending come before the window is opened, so that the
 * tabs have something to show. Each payment is checked against a count taken just before its
 * claim.
 */
namespace Realm.Journeys.Welfare;

/// <summary>A notice is read, a day of an event claimed, something comes back for pearls, and after a week away Sunhaven is glad.</summary>
public sealed class ComeBack : RewardJourney
{
    const uint Pearls = 900007, Tea = 100049, Chest = 1022;

    protected override void Play()
    {
        Begin(level: 20);
        Order("event news 1");
        Order("event visits 5");
        Order("event returns 5");
        Give(Pearls, 400);
        Venue.Home.Ask(world =>
        {
            // The pearls are spent straight in the practice world: 300 of the 400 go, without a
            // visit to a shop. Playing[0] needs the hero to be in the world already.
            world.Step("shopping", () => world.Heroes.Playing[0].Goods.Take(new Practice.World.Goods(Pearls, 300)));
            return true;
        });

        var rewards = OpenRewards();
        Require(rewards.Shows("right_gonggao"), "news come first");
        Picture("news");
        rewards.Tap("left/grid/2");
        Wait(0.5);

        Choose(rewards, "Come and see");
        rewards.Row("Day 1").Button("Claim").Tap();
        Until(() => !rewards.Says("Day 1"), "the day is claimed");
        Close<CommonNewItemsAlertView>();
        Picture("the event of days");
        Choose(rewards, "Tea time");
        long tea = Owned(Tea);
        rewards["right_xsdl_1002"].Button("Claim").Tap();
        Expect(() => Owned(Tea), tea + 1);
        Close<CommonNewItemsAlertView>();
        // Just under eight hours are left until the next claim, so the countdown has begun to run.
        See("07:59:", rewards);

        Choose(rewards, "Pearls return");
        uint bound = Me.bindingDiamond;
        rewards.Row("every 100").Button("Claim").Tap();
        // The 300 pearls spent hold three full hundreds, and one claim pays 60 for them.
        Expect(() => Me.bindingDiamond, bound + 60);
        Picture("pearls return");
        Close<ActivityView>();

        // Eight days make the absence longer than a week.
        Away(TimeSpan.FromDays(8));
        rewards = OpenRewards("Welcome back");
        See("How good to see you again", rewards);
        Picture("welcome back");
        long chests = Owned(Chest);
        rewards.Row("Day 1: for coming back").Button("Claim").Tap();
        Expect(() => Owned(Chest), chests + 3);
        Until(() => !rewards.Shows("left/grid/901tab_hg/hhhd"), "the dot goes out");
        Close<ActivityView>();
    }
}
