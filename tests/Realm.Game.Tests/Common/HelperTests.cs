/*
 * Checks three helpers that stand apart from each other: the chat filter for advertisements, the
 * Bezier curve and the timed list of steps. The filter and the curve need the texts loaded first,
 * and the steps need a started Platform, whose frames the test runs by hand.
 */
using Realm.Game.Common.Helpers;

namespace Realm.Game.Tests.Common;

public sealed class HelperTests
{
    [Theory]
    [InlineData("77", false)]
    [InlineData("077 123 4567", false)]             // twelve characters, none of them broad
    [InlineData("加qx1234", true)]
    [InlineData("+49 077 12 345 67", true)]
    [InlineData("Anyone up for the dungeon tonight? We are four, need a mage, level 60 or more, and will stay for all 3 bosses.", false)]
    [InlineData("!!!!!!!!!!!!!!!!!!!!", false)]
    [InlineData("buy at 0123456789012345, best rates and quick help in all lands", true)]
    public void Advertisements_are_told_by_their_letters(string message, bool advertisement)
    {
        GameData.LoadTexts();
        Assert.Equal(advertisement, ChatFilterUtil.isAdvertisement(message));
    }

    [Fact]
    public void A_curve_runs_from_its_first_point_to_its_last()
    {
        GameData.LoadTexts();
        var curve = new Bezier([Vector3.Zero, new(1, 2, 0), new(2, 0, 0)]);
        // Positions outside 0 to 1 are held at the ends. Halfway, the weights 1/4, 1/2 and 1/4
        // give (1, 1, 0).
        Assert.Equal([Vector3.Zero, new(1, 1, 0), new(2, 0, 0)], new[] { -1f, 0.5f, 2f }.Select(curve.GetPoint));
        // Index 3 equals the number of points and is refused already, so this call cannot append.
        Assert.Throws<ArgumentOutOfRangeException>(() => curve.AddPointAt(3, default));
        // The two points left make a straight line; a curve refuses to go below two.
        curve.RemovePointAt(1);
        Assert.Equal(new(1, 0, 0), curve.GetPoint(0.5f));
        Assert.Throws<InvalidOperationException>(() => curve.RemovePointAt(0));
    }

    [Fact]
    public void Steps_follow_each_other_and_a_call_waits_for_its_owner()
    {
        Platform.Start();
        var log = new List<string>();
        var plays = new PlaytList();
        plays.AddTimeInterval(0.5f);
        plays.AddDelegate(() => log.Add("call"));
        plays.AddTimeInterval(1);
        plays.AddDelegate(() => log.Add("end"));
        // Position 9 lies beyond the list, and the step never runs.
        plays.AddDelegate(() => log.Add("nowhere"), 9);
        plays.Start();
        Pass(0.4f);
        Assert.Empty(log);
        // Two seconds would cover both intervals, but after a delegate the list stands still until
        // Continue is called. Only then does the second interval start to count.
        Pass(2);
        Assert.Equal(["call"], log);
        plays.Continue();
        Pass(1.1f);
        Assert.Equal(["call", "end"], log);

        static void Pass(float seconds)
        {
            for (float time = 0; time < seconds; time += 0.1f) Platform.Frame(0.1f);
        }
    }
}
