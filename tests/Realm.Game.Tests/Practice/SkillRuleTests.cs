using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world refuses in the skill book; the journeys show the rest.</summary>
public sealed class SkillRuleTests : PracticeTest
{
    const uint Primer = 8101;

    [Fact]
    public void Only_the_next_level_is_learned_and_a_refusal_takes_no_book()
    {
        var mira = Enter("Mira");
        uint first = mira.Hero.Character.Job * 10000u + 301;
        string Learn(uint id) => mira.Ask(Module_13.write_13_3(id, 0)).Single(line => line.StartsWith("reply 13/3 "));
        World.Console.Run("level 6");
        Assert.DoesNotContain("code:0 ", Learn(first + 1));
        mira.Hero.Goods.Give(new Goods(Primer, 9));

        Assert.Contains("code:41301", Learn(first + 2));
        Assert.Contains("code:0 ", Learn(first + 1));
        Assert.Contains("code:41301", Learn(first + 1));
        Assert.Contains("code:41302", Learn(first + 2));
        Assert.Equal(8u, mira.Hero.Goods.Count(Primer));
    }

    [Fact]
    public void A_locked_slot_takes_no_skill_and_gets_its_own_later()
    {
        var mira = Enter("Mira");
        uint first = mira.Hero.Character.Job * 10000u + 301, second = first + 100;
        string Place(uint id, byte slot) => mira.Ask(Module_13.write_13_6(id, slot)).Single(line => line.StartsWith("reply 13/6 "));
        World.Console.Run("level 6");

        Assert.Contains("code:41305", Place(first, 3));
        Assert.Contains("code:41304", Place(second, 2));
        Assert.Contains("code:0 ", Place(0, 3));
        World.Console.Run("level 10");
        Assert.Contains(second * 10 + 3, mira.Hero.Whole().skills);
    }
}
