/*
 * Lets heroes, wanderers and a boss fight in the wood and checks who can be hurt, who falls and
 * what is remembered. The constructor brings Mira to the clearing, and the tests add rivals
 * through Arrive or through the Fighters feature. Blows are claims by a client, while the fighters
 * act by themselves as the world's time advances. After a restart the field mira must be replaced,
 * because the former player belongs to the world that has ended.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Heroes, wanderers and monsters among each other, where the world keeps everybody's strength.</summary>
public sealed class FighterRuleTests : PracticeTest
{
    /// <summary>Behind the safe ground of the wood.</summary>
    const ushort Clearing = 60;

    Player mira;

    /// <summary>
    /// The test framework makes a new instance for each test and each row of a theory, so Mira
    /// always starts afresh.
    /// </summary>
    public FighterRuleTests() => mira = Arrive("Mira");

    /// <summary>
    /// Goes to the wood before the column and the mode are set; the level order follows Enter at
    /// once, while the newcomer is the latest to have come.
    /// </summary>
    Player Arrive(string name, ushort column = Clearing, byte mode = Fights.PlayersToo)
    {
        var player = Enter(name);
        World.Console.Run("level 30");
        player.GoTo(Wood);
        player.Ask(Module_4.write_4_6(column, 9));
        player.Ask(Module_3.write_3_53(mode));
        return player;
    }

    static ByteStream Blow(Hero victim) => Module_13.write_13_12([new() { id = victim.Id, type = ActorKind.Player, hurt = 99999 }]);

    [Theory]
    [InlineData(Clearing, Fights.PlayersToo, true)]
    [InlineData(Clearing, Fights.MonstersOnly, false)]
    [InlineData(20, Fights.PlayersToo, false)]      // on safe ground
    [InlineData(160, Fights.PlayersToo, false)]     // out of reach
    public void A_client_can_hurt_a_foe_in_reach_but_kill_nobody_by_its_word(ushort column, byte mode, bool hurts)
    {
        var bert = Arrive("Bert", column, mode);
        bert.Received();
        // Twenty blows of 99999 are claimed with no time between them. Taken at their word, a
        // single one would be enough to kill.
        for (int again = 0; again < 20; again++) mira.Ask(Blow(bert.Hero));
        Assert.Equal(hurts, bert.Hero.Character.Hp < bert.Hero.HpFull);
        // Even the case that hurts must leave at least a third of the full health.
        Assert.InRange(bert.Hero.Character.Hp, bert.Hero.HpFull / 3, bert.Hero.HpFull);
        Assert.Equal(hurts, bert.Received().Exists(line => line.StartsWith("reply 13/13 ")));
    }

    [Fact]
    public void A_fighter_comes_strikes_falls_returns_and_goes_home_with_the_last_player()
    {
        var fighters = World.Feature<Fighters>();
        var place = mira.Hero.Place!;
        var rival = fighters.Call(place, 1, new() { Seeks = Quarry.Players, Rest = 5 }).Single();
        // The rival's strength is measured against the player it seeks. The cast matters: whole
        // numbers would make 0 of any share below one.
        Assert.InRange((double)rival.HpFull / mira.Hero.HpFull, 0.59, 1.01);
        World.Advance(12);
        Assert.True(mira.Hero.Character.Hp < mira.Hero.HpFull);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 13/13 ") && line.Contains($"actorId:{rival.Id}"));

        for (int seconds = 0; !rival.Dead && seconds < 100; seconds++)
        {
            // Restores Mira every second, so that the rival's own strikes cannot end the duel
            // before it falls.
            Health.Refresh(mira.Hero);
            mira.Ask(Blow(rival));
            World.Advance(1);
        }
        Assert.True(rival.Dead);
        // Six seconds are just more than the Rest of 5 with which it was called.
        World.Advance(6);
        Assert.False(rival.Dead);

        mira.GoTo(Town);
        World.Advance(1);
        Assert.Null(fighters.DutyOf(rival));
        // With its duty gone it fights with its own attributes again, not with a strength fitted
        // to somebody else.
        Assert.Equal(rival.Attributes, rival.Strength);
    }

    void RestartAndReturn()
    {
        Restart();
        mira = Enter("Mira");
        mira.GoTo(Wood);
    }

    [Fact]
    public void Two_camps_of_wanderers_fight_it_out_around_their_posts()
    {
        var fighters = World.Feature<Fighters>();
        // Fifteen wanderers to a camp, with the posts 15 columns apart. A Rest of 100 is longer
        // than the 40 seconds of battle, so whoever falls is still lying there when the dead are
        // looked for.
        List<Hero> Camp(byte camp, ushort column) =>
            fighters.Call(mira.Hero.Place!, 15, new() { Seeks = Quarry.Wanderers, Camp = camp, Post = (column, 9), Rest = 100 });
        var (left, right) = (Camp(1, 80), Camp(2, 95));
        List<HeroHurt> wounds = [];
        // Listens before time moves, so that no wound of the battle is missed.
        World.When<HeroHurt>(wounds.Add);
        Assert.Equal((15, 15), (left.Count, right.Count));
        World.Advance(40);
        Assert.Contains(left.Concat(right), one => one.Dead);
        Assert.DoesNotContain(wounds, wound => left.Contains(wound.Hero) && left.Contains(wound.By));
        Assert.DoesNotContain(wounds, wound => right.Contains(wound.Hero) && right.Contains(wound.By));
        mira.GoTo(Town);
        World.Advance(1);
        Assert.All(left.Concat(right), one => Assert.Null(fighters.DutyOf(one)));
    }

    [Fact]
    public void Blows_on_a_boss_count_for_whoever_struck_and_it_outlives_the_world()
    {
        // Looks the boss up anew at each call, since a restart replaces both the player and the
        // place. Single also makes sure that there is exactly one.
        Beast Boss() => mira.Hero.Place!.Beasts.Values.Single(beast => beast.Kind.quality == Beast.Boss);
        var boss = Boss();
        var ally = World.Feature<Fighters>().Call(mira.Hero.Place!, 1, new() { Seeks = Quarry.Monsters, Post = (boss.X, boss.Y) }).Single();
        World.Advance(3);
        Strike(boss.HpFull / 2);
        // Mira's half of its health must rank above what the ally did in three seconds.
        Assert.Equal([mira.Hero.Id, ally.Id], boss.Damage.Ranking().Select(share => share.Hero));
        ulong left = boss.Hp;

        RestartAndReturn();
        Assert.Equal(left, Boss().Hp);
        // The boss from before the restart and the one after it must name the same damage for her.
        Assert.Equal(boss.Damage.Of(mira.Hero), Boss().Damage.Of(mira.Hero));
        Strike(left);

        RestartAndReturn();
        // Its death is remembered, too: a restart must not bring it back early. Only after 61
        // seconds more does it stand there at full health.
        Assert.DoesNotContain(mira.Hero.Place!.Beasts.Values, beast => beast.Kind.quality == Beast.Boss);
        World.Advance(61);
        Assert.Equal(Boss().HpFull, Boss().Hp);

        void Strike(ulong hurt)
        {
            mira.Hero.Character.X = Boss().X;
            mira.Ask(Module_13.write_13_12([new() { id = Boss().Id, type = ActorKind.Monster, hurt = hurt }]));
        }
    }
}
