/*
 * Checks the heroes of World.Heroes.Elsewhere: forty different names, offline and without a place,
 * absent from the wanderers, and within a job stronger the higher their level.
 */
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>The people whom nobody meets: they make rankings, guilds and ladders long enough.</summary>
public sealed class ElsewhereTests : PracticeTest
{
    [Fact]
    public void Forty_of_all_levels_and_jobs_are_as_strong_as_their_level_and_stay_away()
    {
        var mira = Enter("Mira");
        mira.GoTo(Town);
        Hero[] all = [.. World.Heroes.Elsewhere];
        Assert.Equal(40, all.DistinctBy(one => one.Name).Count());
        Assert.All(all, one => Assert.True(one is { IsOnline: false, Place: null }));
        Assert.DoesNotContain(World.Heroes.Wanderers, all.Contains);
        foreach (var job in all.GroupBy(one => one.Character.Job))
        {
            ulong[] powers = [.. job.OrderBy(one => one.Level).Select(one => one.Attributes.Power)];
            // Groups of 13 or 14 add up to forty only with three jobs: 14 + 13 + 13.
            Assert.InRange(powers.Length, 13, 14);
            Assert.Equal(powers.Order(), powers);
            Assert.True(powers[^1] > 5 * powers[0]);
        }

        var strongest = all.MaxBy(one => one.Attributes.Power)!;
        Restart();
        // The hero is looked up again by its id, so its power has to come out the same after a
        // restart.
        Assert.Equal(strongest.Attributes.Power, World.Heroes.Find(strongest.Id)!.Attributes.Power);
    }
}
