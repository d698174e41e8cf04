/*
 * Plays a single hero through a race event by sending module 29 requests and reading the text
 * replies, while console commands and clock steps move the world. Claim cuts a reply down to its
 * code, so that payments and refusals can be compared side by side. The steps build on one
 * another: the event must be opened before a goal pays, and the restart halfway shows that claims
 * are kept.
 */
using Realm.Practice.Features;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world allows in races, and what it pays when they are over.</summary>
public sealed class RaceRuleTests : PracticeTest
{
    const uint Level = 20001, Mounts = 20023, Tea = 100049;
    const string IsOver = "42911", NotReached = "42912", Claimed = "42913";

    static string Claim(Player player, uint race, uint goal)
    {
        // A missing reply, or one without a "code:" word, throws here; "code:42913" is cut to
        // "42913".
        string reply = player.Ask(Module_29.write_29_136(race, goal)).First(line => line.StartsWith("reply 29/136 "));
        return reply.Split(' ').First(word => word.StartsWith("code:"))[5..];
    }

    [Fact]
    public void Goals_are_paid_once_and_the_rest_comes_by_letter_when_the_race_is_over()
    {
        var mira = Enter("Mira");
        Assert.Equal(IsOver, Claim(mira, Level, 101));
        World.Console.Run("level 26");
        Assert.Contains("list:[]", mira.Ask(Module_29.write_29_133()).Single());
        World.Console.Run("event races");
        World.Advance(1);
        string list = mira.Ask(Module_29.write_29_133()).Single();
        Assert.Contains("{key:101 val:1} {key:102 val:1} {key:103}", list);
        Assert.DoesNotContain($"id:{Mounts} ", list);
        // At level 26 goals 101 and 102 are reached and 103 is not. The unknown goal 999 is
        // refused like an unreached one.
        Assert.Equal(["0", Claimed, NotReached, NotReached, IsOver],
            [Claim(mira, Level, 101), Claim(mira, Level, 101), Claim(mira, Level, 103), Claim(mira, Level, 999), Claim(mira, Mounts, 201)]);
        Restart();
        mira = Enter("Mira");
        Assert.Equal((1u, Claimed), (mira.Hero.Goods.Count(Tea), Claim(mira, Level, 101)));

        mira.Ask(Module_29.write_29_133());
        World.Console.Run("level 29");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 29/135 ") && line.Contains("{key:103 val:1}"));

        // On the fourth day the first race is over, and how it ended is written down for good.
        for (int day = 0; day < 3; day++) World.Console.Run("day");
        World.Advance(1);
        // Goal 101 was claimed by hand; 102 and 103 were reached but left unclaimed.
        Assert.Equal(2, mira.Received().Count(line => line.StartsWith("reply 12/1 ") && line.Contains("title:\"The race: Level\"")));
        string ended = mira.Ask(Module_29.write_29_134(Rankings.Level)).Single();
        World.Console.Run("level 39");
        Assert.Equal(ended, mira.Ask(Module_29.write_29_134(Rankings.Level)).Single());
        Assert.Equal(IsOver, Claim(mira, Level, 102));
    }
}
