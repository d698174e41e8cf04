/*
 * Checks the daily limit of the money tree by asking for the same shake again and again, through a
 * level gate, ten shakes, a restart and a new day.
 */
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

public sealed class MoneyTreeRuleTests : PracticeTest
{
    const byte Gold = 1;

    [Fact]
    public void A_bare_tree_still_gives_its_free_shake_and_is_full_again_at_midnight()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 15");
        Answers("code:42903");
        World.Console.Run("level 16");
        World.Console.Run($"give {Money.Diamonds} 1000");
        Answers("opType:1 maxTimes:10");
        for (int shake = 1; shake <= 10; shake++) Answers($"shookTimes:{shake} ");
        Answers("code:55801");
        Restart();
        mira = Enter("Mira");
        Answers("code:55801");
        World.Console.Run("day");
        Answers("opType:1 maxTimes:10");
        Answers("shookTimes:1 ");

        // Callers end shookTimes with a space, so that 1 does not also match 10.
        void Answers(string what) => Assert.Contains(mira.Ask(Module_158.write_158_1(Gold)), line => line.StartsWith("reply 158/1 ") && line.Contains(what));
    }
}
