/*
 * Checks how inspiration is bought, shown and ended for one boss. Pits puts the rules of Pit on
 * the cave, so that being there counts as being before that boss; the test buys steps through
 * 178/1 and reads their effect from the hero's defence.
 */
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Inspiration for one fight, tried on a boss that waits in the cave.</summary>
public sealed class InspirationRuleTests : PracticeTest
{
    const ushort SecretArea = 1;
    const byte InGold = 2;
    const uint Boss = 7;

    sealed class Pit(PracticeWorld world) : MapRules(world)
    {
        /// <summary>
        /// The pair that ties bought steps to a fight. The request must name the same area and
        /// boss, or it is answered with NotOffered.
        /// </summary>
        public override (ushort Type, uint Boss)? FightOf(Hero hero) => (SecretArea, Boss);
    }

    sealed class Pits : PracticeFeature
    {
        protected override void Register() { }
        protected override MapRules? RulesFor(SysMapVo map) => map.id == Cave ? new Pit(World) : null;
    }

    protected override IEnumerable<PracticeFeature> MoreFeatures() => [new Pits()];

    [Fact]
    public void It_is_bought_step_by_step_and_lasts_before_its_boss_until_the_fight_is_over()
    {
        var mira = Enter("Mira");
        mira.Hero.Character.Level = 30;
        mira.Hero.Remeasure();
        mira.Hero.Goods.Give(new Goods(Money.Gold, 2900));
        string Buy(uint boss = Boss) => mira.Ask(Module_178.write_178_1(SecretArea, InGold, boss)).Single(line => line.StartsWith("reply 178/1 "));
        ulong Defence() => mira.Hero.Attributes[Attr.Defence];
        Assert.Contains($"code:{ResultCodes.NotOffered}", Buy());

        Assert.Contains(mira.GoTo(Cave), line => line.StartsWith("reply 178/2 ") && line.Contains("key:2"));
        ulong usual = Defence();
        Assert.Contains($"code:{ResultCodes.NotOffered}", Buy(Boss + 1));
        for (int step = 1; step <= 3; step++) Assert.Matches($"type:1 moneyType:2 num:{step}$", Buy());
        Assert.Matches("code:[1-9].* num:3$", Buy());
        // A new hero's 200 gold and the 2900 given make 3100, and 100 is left, so three steps cost
        // 3000. Together they raise defence by 45 percent, rounded down.
        Assert.Equal((100u, usual * 145 / 100), (mira.Hero.Goods.Count(Money.Gold), Defence()));

        mira.GoTo(Town);
        // Away from the boss the steps have no effect, but they are kept, even over a restart,
        // until End is called.
        Assert.Equal(usual, Defence());
        Restart();
        mira = Enter("Mira");
        Assert.Contains(mira.GoTo(Cave), line => line.StartsWith("reply 178/2 ") && line.Contains("key:2 val:3"));
        Assert.True(Defence() > usual);
        World.Feature<Inspiration>().End(SecretArea, Boss);
        Assert.Equal(usual, Defence());
    }
}
