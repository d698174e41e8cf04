/*
 * Leads one hero through the two ways in which the godhead grows: skills sublimed place by place,
 * and stars bought with experience. Console commands set up the level, blood, artifact and change
 * that each step asks for, and a request made before its condition is met shows the refusal. Says
 * looks for words in any of the reply lines. Both tests end with a restart and read the saved
 * state back with 137/6.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world refuses of the godhead, and what it keeps.</summary>
public sealed class GodheadRuleTests : PracticeTest
{
    const uint Shard = 100619, Primer = 100611;

    static bool Says(IEnumerable<string> lines, string words) => lines.Any(line => line.Contains(words));

    [Fact]
    public void Skills_are_sublimed_together_and_become_others()
    {
        var mira = Enter("Mira");
        Assert.True(Says(mira.Ask(Module_137.write_137_16(100, 1)), "code:53731"));
        World.Console.Run("level 53");
        World.Console.Run("blood 6");
        World.Console.Run("artifact 100 6");
        // The shards are counted out: subliming all that follows uses up exactly these 28.
        mira.Hero.Goods.Give(new Goods(Shard, 28), new Goods(Primer, 3));
        mira.Ask(Module_13.write_13_3(81100, 0));
        ulong power = mira.Hero.Attributes.Power;
        Assert.True(Says(mira.Ask(Module_137.write_137_16(100, 1)), "code:0 type:100 inscriptionType:1 quality:4"));
        // The first place cannot go on alone. It is refused until places 2 to 4 have caught up,
        // and only then does its second step turn skill 81100 into 81110.
        Assert.True(Says(mira.Ask(Module_137.write_137_16(100, 1)), "code:53732"));
        Assert.True(Says(mira.Ask(Module_137.write_137_16(100, 5)), "code:65000"));
        for (byte place = 2; place <= 4; place++) mira.Ask(Module_137.write_137_16(100, place));
        Assert.True(Says(mira.Ask(Module_137.write_137_16(100, 1)), "skillId:81110"));
        Assert.Equal((0u, true), (mira.Hero.Goods.Count(Shard), mira.Hero.Attributes.Power > power));
        // The other skill has the same levels.
        Assert.True(Says(mira.Ask(Module_13.write_13_3(81101, 0)), "code:0 skillId:81111"));

        Restart();
        // The first place reached quality 4 in its first step and 5 in its second; that 5 is what
        // must have been saved.
        Assert.True(Says(Enter("Mira").Ask(Module_137.write_137_6()), "{key:1 val:5}"));
    }

    [Fact]
    public void Stars_are_sold_from_the_seal_on()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 80");
        World.Console.Run("jobchange 1");
        World.Console.Run("exp 100000");
        World.Console.Run("secondchange 0");
        // She has the experience already, so the refusal is for the change alone; with
        // secondchange 4 the same request succeeds and her experience falls.
        Assert.True(Says(mira.Ask(Module_137.write_137_17()), "code:53734"));
        World.Console.Run("secondchange 4");
        ulong exp = mira.Hero.Character.Exp;
        Assert.True(Says(mira.Ask(Module_137.write_137_17()), "code:0"));
        Assert.True(mira.Hero.Character.Exp < exp);
        World.Console.Run("secondchange 1");
        World.Console.Run("stars 24");
        // Refused for want of experience: with 200000 more the same request brings the 25th star,
        // which fills the page.
        Assert.True(Says(mira.Ask(Module_137.write_137_17()), "code:53736"));
        World.Console.Run("exp 200000");
        mira.Ask(Module_137.write_137_17());

        Restart();
        mira = Enter("Mira");
        Assert.True(Says(mira.Ask(Module_137.write_137_6()), "star:25"));
        Assert.True(World.Feature<Titles>().Owns(mira.Hero, 21), "a full page brings its title");
    }
}
