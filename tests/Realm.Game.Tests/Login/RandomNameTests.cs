/*
 * Hands small XML tables to RoleRandomNameMode through its load callback and checks the names it
 * builds for a sex and a seed. Names sets a fixed random source first, so that even draws with
 * seed 0 repeat from run to run.
 */
using Realm.Game.Login;

namespace Realm.Game.Tests.Login;

public sealed class RandomNameTests
{
    static RoleRandomNameMode Names(string special, string single)
    {
        Platform.Start();
        Platform.Random = new Random(5);
        var names = new RoleRandomNameMode();
        names.LoadRandomNameCallback($"<?xml version=\"1.0\"?><root><special>{special}</special>" +
            $"<man><single>{single}</single><first>F</first><second>g</second></man><women><single>Eva</single><first>F</first><second>g</second></women></root>");
        return names;
    }

    [Fact]
    public void The_same_seed_always_gives_the_same_short_name()
    {
        // The line break before Tom stands for a table wrapped in the middle of a list; it must
        // not end up in a name.
        var names = Names("An,Bel", "Max,Rowan,\nTom,Ulrich");
        for (ulong seed = 1; seed < 40; seed++)
        {
            string name = names.getRandomName(1, seed);
            Assert.Equal(name, names.getRandomName(1, seed));
            Assert.InRange(name.Length, 1, 6);
            Assert.DoesNotContain('\n', name);
        }
        Assert.Contains("Eva", names.getRandomName(2, 4));
        // Seed 0 draws afresh each time. Men have four single names here, so more than four
        // results need other parts mixed in.
        Assert.True(Enumerable.Range(0, 50).Select(_ => names.getRandomName(1, 0)).Distinct().Count() > 4);
    }

    [Fact]
    public void Parts_that_are_all_too_long_are_cut()
    {
        // Anastasia has nine letters and Maximilian ten, both over the limit of six.
        var names = Names("Anastasia", "Maximilian");
        Assert.Equal(6, names.getRandomName(1, 7).Length);
        Assert.Equal(6, names.getRandomName(1, 0).Length);
    }

    [Fact]
    public void Without_its_table_there_are_no_names()
    {
        Platform.Start();
        Assert.Equal("", new RoleRandomNameMode().getRandomName(1, 3));
        var damaged = new RoleRandomNameMode();
        // Broken XML must not throw: isLoaded stays false and names stay empty.
        damaged.LoadRandomNameCallback("<root><man>");
        Assert.Equal(("", false), (damaged.getRandomName(2, 0), damaged.isLoaded));
    }
}
