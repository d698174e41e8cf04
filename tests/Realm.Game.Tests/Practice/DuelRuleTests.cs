/*
 * Lets a hero fight a copy of another player and checks that each listed way out, from a reported
 * victory to the end of the world, leaves exactly one result. Contests reaches the world through
 * MoreFeatures and gives the Cave its Ring, whose Decided writes to results. That list belongs to
 * the test, so it outlives a restart of the world.
 */
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>A duel with a copy has one result, however it ends.</summary>
public sealed class DuelRuleTests : PracticeTest
{
    /// <summary>
    /// An initializer runs before the constructor of the base class, so the list exists even if
    /// MoreFeatures is called from there.
    /// </summary>
    readonly List<bool> results = [];
    readonly Player mira;

    public DuelRuleTests()
    {
        mira = Enter("Mira");
        World.Console.Run("level 30");
        mira.GoTo(Town);
    }

    /// <summary>It has its duels in the cave.</summary>
    sealed class Contests(List<bool> results) : PracticeFeature
    {
        sealed class Ring(PracticeWorld world, List<bool> results) : RingRules(world)
        {
            protected override void Decided(Hero hero, bool won) => results.Add(won);
        }

        protected override void Register() { }
        protected override MapRules? RulesFor(SysMapVo map) => map.id == Cave ? new Ring(World, results) : null;
    }

    protected override IEnumerable<PracticeFeature> MoreFeatures() => [new Contests(results)];

    /// <summary>
    /// Does nothing once Mira has left the ring, because the cast then gives null.
    /// </summary>
    void Report(bool won) => World.Step("a report", () => (mira.Hero.Place?.Rules as RingRules)?.End(won));

    [Theory]
    [InlineData("won", true)]
    [InlineData("lost", false)]
    [InlineData("fell", false)]
    [InlineData("left", false)]
    [InlineData("cut", false)]
    [InlineData("never arrived", false)]
    [InlineData("the world ended", false)]
    public void It_has_one_result(string end, bool won)
    {
        Assert.Contains("code:65000", mira.Ask(Module_4.write_4_1(Cave, 0, 0, 0))[0]);
        var foe = Enter("Bert").Hero;
        // The foe is nearly dead, yet the copy must show three times the full health: its strength
        // comes from HpFull, not from Hp.
        foe.Character.Hp = 1;
        mira.Received();
        World.Step("a duel", () => World.Feature<Duels>().Begin(mira.Hero, Cave, Copies.Of(foe), copy => Reply_172.write_172_1(0, copy)));
        var told = mira.Received();
        Assert.Matches($"^reply 172/1 .*\"Bert\".*key:{Attr.HpNow} val:{3 * foe.HpFull}\\b", told.Find(line => line.StartsWith("reply 172/1"))!);
        Assert.True(told.FindIndex(line => line.StartsWith("reply 172/1")) < told.FindIndex(line => line.StartsWith("reply 4/1 ")));
        Assert.Equal(3 * mira.Hero.Attributes[Attr.Hp], mira.Hero.Character.Hp);
        if (end != "never arrived")
        {
            mira.Ask(Module_4.write_4_2());
            mira.Ask(Module_4.write_4_3());
        }
        switch (end)
        {
            case "won" or "lost": Report(won); break;
            case "fell": mira.Ask(Module_4.write_4_13(mira.Hero.Id)); break;
            case "left": mira.GoTo(Town); break;
            case "cut" or "never arrived": mira.Client.Wire.Close(); break;
            case "the world ended":
                Restart();
                Enter("Mira");
                Assert.Equal([false], results);
                // The field mira still holds the player of the ended world, so the checks below do
                // not apply.
                return;
        }
        // A late report of the opposite must change nothing, and neither may the 700 seconds after
        // it.
        Report(!won);
        World.Advance(700);
        Assert.Equal([won], results);
        if (mira.Hero.IsOnline) mira.GoTo(Town);
        // The tripled health was for the duel and must not be carried out of it.
        Assert.InRange(mira.Hero.Character.Hp, 0ul, mira.Hero.Attributes[Attr.Hp]);
    }
}
