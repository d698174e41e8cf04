/*
 * Signs up for one timed activity, looks at the preview of another, and then lives through the
 * beginning of the first. The sign-up is read again after a new sign-in, before the clock is
 * moved. From there the announcement, the changed button, the way to the meadow and the points
 * follow in the order a player would meet them, and a last order closes the activity.
 */
namespace Realm.Journeys.Daily;

/// <summary>Signing up brings a gift or a look at the guilds, and is kept; when the activity begins, its button leads there.</summary>
public sealed class JoinTimedActivity : HubJourney
{
    const uint SlimeTide = 20112, GuildFair = 20114, HealthPotion = 1002;

    protected override void Play()
    {
        Begin(level: 20);
        // Read before the sign-up, so that the three potions are measured as a gain and not as a
        // total.
        long potions = Owned(HealthPotion);
        var hub = OpenTimedPage();
        Entry(hub, SlimeTide).Button("Sign up").Tap();
        See("Health Potion", Opened<activitySignUpView>());
        Picture("the gift for signing up");
        Opened<activitySignUpView>().Button("OK").Tap();
        See("Signed up", Entry(hub, SlimeTide));
        Require(Owned(HealthPotion) == potions + 3);

        Entry(hub, GuildFair).Button("Preview").Tap();
        See("pearls", Opened<activitySignUpView>()["Type2/ranking/3"]);
        Picture("the best guilds");
        Close<activitySignUpView>();
        hub.Button("Calendar").Tap();
        See("Crystal Night", Opened<WeekView>());
        Picture("the week");
        Close<WeekView>();

        SignInAnew();
        See("Signed up", Entry(OpenTimedPage(), SlimeTide));
        Close<ExperienceView>();
        Away(TimeSpan.FromHours(4));
        // Two seconds before a quarter past four, so that the hero is present when Slime Tide
        // begins and the announcement comes by itself.
        Order("clock 16:14:58");
        See("Slime Tide", Opened<ActivitysShowView>());
        Picture("it has begun");
        Close<ActivitysShowView>();
        hub = OpenTimedPage();
        See("Join", Entry(hub, SlimeTide));
        Picture("the button leads in");
        Entry(hub, SlimeTide).Tap("btn");
        Arrive(Maps.Sunmeadow);
        WalkTo(12, 1.5f);
        Fight(() => ExperienceMode.Instance.CurLivenessValue == 10);

        Order($"activity {SlimeTide} 0");
        See("Closed", Entry(OpenTimedPage(), SlimeTide));
    }
}
