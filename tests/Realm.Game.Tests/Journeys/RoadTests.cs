/*
 * Plays Road once with each of three jobs, whose number also seeds the world's chance so that a
 * run can be repeated, and judges it by the last stage reported.
 */
using Realm.Tour;

namespace Realm.Game.Tests.Journeys;

/// <summary>What <c>realm tour</c> plays in the real window, within seconds.</summary>
public sealed class RoadTests : WorldTest
{
    [Theory]
    [InlineData(Road.Knight)]
    [InlineData(Road.Mage)]
    [InlineData(Road.Ranger)]
    public void A_newcomer_comes_from_the_login_screen_to_the_end_of_the_road(int job)
    {
        Server.World.Chance = new Random(job);
        var stages = new List<string>();
        new Road(stages.Add, order => Server.World.Console.Run(order)).Play("Rowan", job);
        Assert.Equal("came back as the same character", stages[^1]);
    }
}
