/*
 * Runs the first day of the races, a return, the next day and the end. Orders switch the event on,
 * move the day on and switch it off; after each the journey waits for the screen to follow. Two
 * goals are claimed before the hero signs in anew, so that the later check can tell stored claims
 * from ones merely shown.
 */
namespace Realm.Journeys.Festivals;

/// <summary>The first race of a new realm: a goal is claimed, the hero finds itself in the ranking, and the button leads to where one catches up.</summary>
public sealed class RunRaces : Journey
{
    const uint Tea = 100049;

    protected override void Play()
    {
        Begin(level: 26);
        Require(!Screen.ShowsNamed("btn_compete"), "nothing runs yet");
        Order("event races");
        Until(() => Screen.ShowsNamed("btn_compete"), "the races have a button");
        var window = Open<CompeteActivityView>("btn_compete");
        See("Experience counts", window);
        Picture("the first race");
        long tea = Owned(Tea);
        window.Row("Warm-up").Button("Claim").Tap();
        Expect(() => Owned(Tea), tea + 1);
        window.Row("First lap").Button("Claim").Tap();
        // Measured from the count before both claims: 1 from the warm-up and 2 from the first lap
        // make 3.
        Expect(() => Owned(Tea), tea + 3);
        Until(() => !window.Shows("left/grid_left/1/hhhd"), "nothing waits any more");
        window["left/grid_left/2"].Tap();
        Toast("begins on day 2");

        window["reward/ranking"].Row("Places 4 to 10").Button("All").Tap();
        var ranking = Opened<CompeteActivityRankView>();
        See(Me.Name!, ranking);
        Picture("the ranking");
        Close<CompeteActivityRankView>();
        Close<CompeteActivityView>();

        SignInAnew();
        window = Open<CompeteActivityView>("btn_compete");
        Require(window.Row("First lap").Says("Claimed") && window.Row("Half way").Says("Not yet"), "all is kept");
        window.Button("Catch up").Tap();
        Opened<ExperienceView>();
        Close<ExperienceView>();

        Order("day");
        // This handle dates from before the detour to ExperienceView, so the races must still be
        // open beneath it.
        window.Row("Mounts").Tap();
        See("Feed your mount", window);
        // Nothing is tapped to close the window here: the end of the event has to do it.
        Order("event races 0");
        Closed<CompeteActivityView>();
        Until(() => !Screen.ShowsNamed("btn_compete"), "the week is over");
    }
}
