/*
 * Tests the boss floors: who gets a boss's hoard, what vigour has to do with it, how many blossoms
 * a day yields and when a hero may return. Come puts a grown hero on a floor, and Strike deals
 * measured wounds to the boss there. The order of the blows matters, because a hoard goes by the
 * damage done before the fall and not by the last hit.
 */
using Realm.Practice.Features;

namespace Realm.Game.Tests.Practice;

/// <summary>The floors where realms meet, as the world counts them.</summary>
public sealed class RealmRuleTests : PracticeTest
{
    const uint Marches = 59101, GlassReach = 59102, Greymantle = 59111, SkySteel = 110003;

    /// <summary>
    /// The level is set on the character directly, so Remeasure has to follow before the hero
    /// travels.
    /// </summary>
    Player Come(string name, uint map = Marches, byte level = 52)
    {
        var player = Enter(name);
        player.Hero.Character.Level = level;
        player.Hero.Remeasure();
        player.GoTo(map);
        return player;
    }


    /// <summary>
    /// The wound is a share of full health, not of what is left, and at least 1. The boss must
    /// still be on the player's floor, or First throws.
    /// </summary>
    void Strike(Player player, int percent) => World.Step("test", () =>
    {
        var boss = player.Hero.Place!.Beasts.Values.First(beast => beast.Kind.id == Greymantle);
        World.Feature<Monsters>().Wound(player.Hero.Place!, boss, Math.Max(1, boss.HpFull * (ulong)percent / 100), player.Hero);
    });

    [Fact]
    public void Whoever_has_hurt_a_boss_most_gets_its_hoard_and_without_vigour_there_is_nothing()
    {
        var (mira, bert, tom) = (Come("Mira"), Come("Bert"), Come("Tom"));
        World.Console.Run("vigour 30");
        World.Step("test", () => { });
        Strike(bert, 60);
        Strike(tom, 10);
        mira.Received();
        // Bert has done 60 percent and Tom 10, so 30 are left for this blow. Bert's 60 still wins,
        // although the blow is called for 100.
        Strike(mira, 100);
        Assert.Equal((0u, 1u, 0u), (mira.Hero.Goods.Count(SkySteel), bert.Hero.Goods.Count(SkySteel), tom.Hero.Goods.Count(SkySteel)));
        // The date of its return comes before the news of its fall.
        var heard = mira.Received();
        // FindIndex gives -1 for a missing line, and the range then fails whichever of the two is
        // absent.
        Assert.InRange(heard.FindIndex(line => line.StartsWith("reply 174/5 ") && line.Contains($"{Greymantle}")), 0, heard.FindIndex(line => line.StartsWith("reply 4/20 ")));
        Assert.Contains("remainVigour:25", Answer(mira, Module_174.write_174_2(), "174/2"));
        Restart();
        Assert.Contains("remainVigour:25", Answer(Enter("Mira"), Module_174.write_174_2(), "174/2"));
    }

    [Fact]
    public void Whoever_is_too_tired_for_the_hoard_leaves_it_to_the_next()
    {
        var bert = Come("Bert");
        World.Console.Run("vigour 0");
        // Mira comes after the command, so it leaves her vigour alone and she is next in line
        // behind Bert.
        var mira = Come("Mira");
        Strike(bert, 60);
        Strike(mira, 100);
        Assert.Equal((1u, 0u), (mira.Hero.Goods.Count(SkySteel), bert.Hero.Goods.Count(SkySteel)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_goes_leaves_the_hoard_to_the_others_but_not_who_loses_the_line(bool isCut)
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        Strike(bert, 60);
        // A closed line keeps Bert's claim, and his letters then name the floor; being sent
        // outside gives the claim up to Mira.
        if (isCut) bert.Client.Wire.Close();
        else World.Step("test", () => bert.Hero.Place!.Rules.SendOutside(bert.Hero));
        Strike(mira, 100);
        Assert.Equal(isCut ? 0u : 1u, mira.Hero.Goods.Count(SkySteel));
        bert = Enter("Bert");
        Assert.Equal(isCut, string.Concat(bert.Ask(Module_12.write_12_1())).Contains($"\"{Rules.Row<SysMapVo>(Marches)!.name}\""));
    }

    [Fact]
    public void Six_blossoms_a_day_are_a_heros_to_pick()
    {
        var mira = Come("Mira");
        for (int picked = 0; picked < 7; picked++)
        {
            // The blossom is looked up anew in each round, and the hero is set on its spot. Rounds
            // 0 to 5 succeed and the seventh is refused at the start, so no picking has to be
            // finished.
            var blossom = World.Feature<Traps>().In(mira.Hero.Place)[0];
            (mira.Hero.Character.X, mira.Hero.Character.Y) = (blossom.X, blossom.Y);
            Assert.Contains(picked < 6 ? "code:0" : "code:57403", Answer(mira, Module_62.write_62_1(1, blossom.Id), "62/1"));
            if (picked == 6) break;
            World.Advance(4);
            Assert.Contains("code:0", Answer(mira, Module_62.write_62_2(), "62/2"));
            World.Advance(61);
        }
        Assert.Contains("{key:3 type:6}", Answer(mira, Module_174.write_174_2(), "174/2"));
    }

    [Fact]
    public void Who_leaves_must_rest_but_may_go_on_to_another_floor()
    {
        var mira = Come("Mira", level: 60);
        mira.GoTo(GlassReach);
        Assert.Equal(GlassReach, mira.Hero.Place!.Map);
        // Moving straight from floor to floor met no wait; going outside starts one, which is over
        // after 31 seconds.
        World.Step("test", () => mira.Hero.Place!.Rules.SendOutside(mira.Hero));
        Assert.Contains("code:57401", Answer(mira, Module_4.write_4_1(Marches, 0, 0, 0), "4/1"));
        World.Advance(31);
        Assert.Contains("code:0", Answer(mira, Module_4.write_4_1(Marches, 0, 0, 0), "4/1"));
    }
}
