/*
 * Checks by request and reply when attempts at the blood bosses can be bought and how long they
 * last. Console commands set the level and turn the day, and the answers are read from the reply
 * lines. The refusals at level 50 must leave the goods alone, because the same two writs are used
 * again at 51.
 */
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>The attempts at the blood bosses; the journey shows the rest.</summary>
public sealed class BloodBossRuleTests : PracticeTest
{
    const uint Writ = 100618, Diamonds = 900001;
    const byte Purchase = 4;

    /// <summary>
    /// The blank after the number keeps 6500 from matching 65005; the one added to the line lets a
    /// code at its end match.
    /// </summary>
    static void Says(Player player, ByteStream request, string code, int result) =>
        Assert.Contains($" code:{result} ", player.Ask(request).Last(line => line.StartsWith($"reply {code} ", StringComparison.Ordinal)) + " ");

    static void Has(Player player, int attempts) => Assert.Contains($" remainTimes:{attempts}", string.Join('\n', player.Ask(Module_163.write_163_1())));

    /// <summary>An attempt lasts for a day, so whoever may not fight yet would lose it.</summary>
    [Fact]
    public void Nobody_pays_for_attempts_before_the_bosses_open()
    {
        var mira = Enter("Mira");
        mira.Hero.Goods.Give(new Goods(Writ, 2));
        uint writs = mira.Hero.Goods.Bag.Items[^1].Id;
        uint diamonds = mira.Hero.Goods.Count(Diamonds);
        World.Console.Run("level 50");
        Says(mira, Module_5.write_5_4(writs, 2), "5/4", 40501);
        Says(mira, Module_136.write_136_4(Purchase), "136/4", 65005);
        Assert.Equal((2u, diamonds), (mira.Hero.Goods.Count(Writ), mira.Hero.Goods.Count(Diamonds)));
        World.Console.Run("level 51");
        Says(mira, Module_5.write_5_4(writs, 2), "5/4", 0);
        Says(mira, Module_136.write_136_4(Purchase), "136/4", 0);
        // Three and two writs and one purchase make 6; the new day leaves only the 3.
        Has(mira, 6);
        World.Console.Run("day");
        Has(mira, 3);
    }
}
