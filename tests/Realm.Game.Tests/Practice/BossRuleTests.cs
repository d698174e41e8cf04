/*
 * Plays out who owns a world boss, who is paid for its fall, how attempts are spent and regained,
 * and who may enter, follow or strike. Come prepares a grown player on a map, Strike wounds the
 * boss directly in the world, and Beat lets time pass so that ownership and returns are worked
 * out. Replies, goods and the Activities feature then show the outcome. Most tests give several
 * players fixed percentages of damage, and the expected owner follows from their sums.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>The leaders of the world, the guests of honour and the reminders, as the world counts them.</summary>
public sealed class BossRuleTests : PracticeTest
{
    const uint Bay = 17001, Bramble = 17002, FirstVisitToBay = 17051, Hen = 17301, Diamonds = 900001, Writ = 100057, OwnersMetal = 110001, Leaders = 117, Whisper = 17101, Dark = 497;

    /// <summary>
    /// The level is written straight into the character, so Remeasure has to follow before the
    /// hero's values fit it. The veteran command comes before the journey, since it bears on which
    /// maps let the player in.
    /// </summary>
    Player Come(string name, uint map = Town)
    {
        var player = Enter(name);
        player.Hero.Character.Level = 40;
        player.Hero.Remeasure();
        World.Console.Run("veteran");
        player.GoTo(map);
        return player;
    }

    /// <summary>
    /// Only a beast with a lair counts as the boss. Without one on the map this throws, so it
    /// cannot be used after the fall.
    /// </summary>
    static Beast BossOf(Player player) => player.Hero.Place!.Beasts.Values.First(beast => beast.Lair != null);

    /// <summary>
    /// The percentage is of the full health, not of what is left, so 100 fells a boss however much
    /// it has already been hurt.
    /// </summary>
    void Strike(Player player, int percent) => World.Step("test", () =>
        World.Feature<Monsters>().Wound(player.Hero.Place!, BossOf(player), BossOf(player).HpFull * (ulong)percent / 100, player.Hero));

    /// <summary>
    /// Ownership is read only after time has moved on; a strike alone is not expected to announce a
    /// new owner.
    /// </summary>
    void Beat()
    {
        for (int i = 0; i < 2; i++) World.Advance(1);
    }

    /// <summary>
    /// The last announcement is the valid one, as several owners may follow each other before a
    /// player's replies are read.
    /// </summary>
    static string Owner(Player player) => player.Received().Last(line => line.StartsWith("reply 135/10 "));
    int Attempts(Player player, uint kind = Leaders) => World.Feature<Activities>().Left(player.Hero, kind);

    [Fact]
    public void A_boss_is_whose_side_has_hurt_it_most_until_they_fall_or_leave()
    {
        var (mira, bert, tom) = (Come("Mira", Bay), Come("Bert", Bay), Come("Tom", Bay));
        Strike(mira, 30);
        Strike(bert, 22);
        Strike(tom, 12);
        Beat();
        Assert.Contains("\"Mira\"", Owner(bert));
        // Two who fight together outdo one.
        World.Step("test", () => World.Feature<Teams>().Add(World.Feature<Teams>().Found(bert.Hero, 0), tom.Hero));
        // Bert and Tom now count together: 22 + 12 = 34 against Mira's 30.
        Beat();
        Assert.Contains("\"Bert\"", Owner(mira));
        // With Bert fallen only Tom's 12 count for their side, and Mira's 30 lead again until she
        // goes to town.
        World.Step("test", () => World.Feature<Health>().Hurt(bert.Hero, ulong.MaxValue));
        Beat();
        Assert.Contains("\"Mira\"", Owner(tom));
        mira.GoTo(Town);
        Beat();
        Assert.Contains("\"Tom\"", Owner(tom));
    }

    [Fact]
    public void Its_owners_take_the_hoard_the_others_a_share_and_who_only_watched_keeps_the_attempt()
    {
        var (mira, wilma, bert, tom) = (Come("Mira", Bay), Come("Wilma", Bay), Come("Bert", Bay), Come("Tom", Bay));
        World.Step("test", () => World.Feature<Teams>().Add(World.Feature<Teams>().Found(mira.Hero, 0), wilma.Hero));
        Strike(wilma, 1);
        Strike(bert, 20);
        // Empties what Tom has received so far, so that the check below sees only what the fall of
        // the boss sends him.
        tom.Received();
        Strike(mira, 100);
        // Wilma did 1 percent and still gets the same six as Mira, because the whole team owns the
        // boss. Bert has a share but none of this metal.
        Assert.Equal((6u, 6u, 0u, 0u), (mira.Hero.Goods.Count(OwnersMetal), wilma.Hero.Goods.Count(OwnersMetal), bert.Hero.Goods.Count(OwnersMetal), tom.Hero.Goods.Count(OwnersMetal)));
        // From three attempts one is taken from whoever owned or had a share; Tom did nothing and
        // keeps all three.
        Assert.Equal((2, 2, 2, 3), (Attempts(mira), Attempts(wilma), Attempts(bert), Attempts(tom)));
        Assert.Contains(tom.Received(), line => line.StartsWith("reply 136/5 ") && line.Contains("\"Mira\""));
        Assert.Contains("\"Mira\"", Answer(tom, Module_136.write_136_6(), "136/6"));
    }

    /// <summary>
    /// The two maps count their attempts under different kinds, Leaders and Dark, and the rule has
    /// to hold for both.
    /// </summary>
    [Theory]
    [InlineData(Bay)]
    [InlineData(Whisper)]
    public void Whoever_only_loses_the_line_keeps_the_boss_and_finds_the_hoard_in_a_letter(uint map)
    {
        var (mira, bert, tom) = (Come("Mira", map), Come("Bert", map), Come("Tom", map));
        Strike(mira, 55);
        Strike(tom, 20);
        // A cut line is not a departure: Mira's 55 percent go on counting, while Tom's 20 are gone
        // once he travels to town.
        mira.Client.Wire.Close();
        tom.GoTo(Town);
        Beat();
        bert.Received();
        // Only 25 percent are left for this blow, so Mira stays ahead with 55 although Bert fells
        // the boss.
        Strike(bert, 100);
        Beat();
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 10/7 ") && line.Contains("\"Mira\"") && line.Contains($"\"{map}\""));
        mira = Enter("Mira");
        Assert.Equal(Town, mira.Hero.Character.Map);
        // The title is the name of the map. The pattern does not cross a closing brace, so the id
        // and the title come from the same letter.
        var letter = Regex.Match(string.Concat(mira.Ask(Module_12.write_12_1())), $@"\bid:(\d+) [^}}]*title:""{Rules.Row<SysMapVo>(map)!.name}""");
        mira.Ask(Module_12.write_12_4([uint.Parse(letter.Groups[1].Value)]));
        // Mira holds the metal only because the letter's contents were taken just before; Bert,
        // who struck the last blow, gets none.
        Assert.Equal((6u, 0u), (mira.Hero.Goods.Count(OwnersMetal), bert.Hero.Goods.Count(OwnersMetal)));
        // Who has gone home has lost the share, and no attempt.
        uint kind = map == Bay ? Leaders : Dark;
        Assert.Equal((2, 2, 3), (Attempts(mira, kind), Attempts(bert, kind), Attempts(tom, kind)));
    }

    [Fact]
    public void Whoever_had_no_share_in_a_boss_that_has_fallen_does_not_come_back_to_its_empty_field()
    {
        var (mira, bert) = (Come("Mira", Bay), Come("Bert", Bay));
        // Mira has not struck once, so losing the line leaves her nothing to come back for, and
        // she enters in town.
        mira.Client.Wire.Close();
        Strike(bert, 100);
        Beat();
        Assert.Equal(Town, Enter("Mira").Hero.Character.Map);
    }

    [Fact]
    public void Nobodys_word_is_enough_to_fell_or_to_own_a_boss()
    {
        var mira = Come("Mira", Bay);
        var boss = BossOf(mira);
        PHurt Claim() => new() { id = boss.Id, type = 1, hurt = uint.MaxValue };
        // A hundred claims of the greatest possible damage, two in each message. The boss must
        // still have at least eight tenths of its health.
        for (int i = 0; i < 50; i++) mira.Client.Send(Module_13.write_13_12([Claim(), Claim()]));
        Assert.InRange(boss.Hp, boss.HpFull * 8 / 10, boss.HpFull);
        mira.Client.Send(Module_4.write_4_12(boss.Id, 1, 0, 300, 50, 45, 9, 44, 9, [], []));
        Assert.True(boss.Hp > 0 && mira.Hero.Place!.Beasts.ContainsKey(boss.Id));
        Assert.Equal(3, Attempts(mira));
        // Nor does a veteran get back to the copies, who own nothing for long.
        mira.Ask(Module_4.write_4_1(FirstVisitToBay, 0, 0, 0));
        // The request for the first-visit map has no effect, and Mira is still in the bay.
        Assert.Equal(Bay, mira.Hero.Place!.Map);
    }

    [Fact]
    public void Attempts_come_back_are_bought_and_stand_on_writs()
    {
        var mira = Come("Mira");
        uint[] bosses = [Bay, Bramble, Bay];
        // Three fallen bosses use up the three attempts. The bay comes twice, so it has to be
        // woken again before the second visit.
        foreach (uint boss in bosses)
        {
            World.Console.Run($"boss wake {boss}");
            Beat();
            mira.GoTo(boss);
            Strike(mira, 100);
        }
        World.Console.Run($"boss wake {Bay}");
        Beat();
        Assert.Contains("code:53501", mira.Ask(Module_4.write_4_1(Bay, 0, 0, 0))[0]);
        // Takes the last diamond, so that the purchase fails for want of money before it is tried
        // with 500.
        mira.Hero.Goods.Take(new Goods(Diamonds, mira.Hero.Goods.Count(Diamonds)));
        Assert.DoesNotContain("code:0 ", Answer(mira, Module_136.write_136_4(1), "136/4") + " ");
        mira.Hero.Goods.Give(new Goods(Diamonds, 500));
        Assert.Contains("code:0", Answer(mira, Module_136.write_136_4(1), "136/4"));
        // One attempt costs 50 diamonds: 500 - 50 = 450.
        Assert.Equal((1, 450u), (Attempts(mira), mira.Hero.Goods.Count(Diamonds)));
        for (int i = 0; i < 5; i++) mira.Ask(Module_136.write_136_4(1));
        Assert.Equal(2, Attempts(mira));        // two a day

        mira.Hero.Goods.Give(new Goods(Writ, 1));
        mira.Ask(Module_5.write_5_4(mira.Hero.Goods.Bag.Items.Last(item => item.GoodsId == Writ).Id, 1));
        Assert.Equal(3, Attempts(mira));
        // Time away gives an attempt back, and the count rises from 3 to 4.
        World.Console.Run("away 2.1");
        Assert.Equal(4, Attempts(Enter("Mira")));
    }

    [Fact]
    public void A_crowded_boss_keeps_its_last_places_for_the_mates_of_those_who_fight_there()
    {
        // Eighteen strangers are enough to close the bay to one more, but not to a mate of
        // somebody inside.
        var crowd = Enumerable.Range(0, 18).Select(i => Come($"Guest{i}", Bay)).ToList();
        var late = Come("Late");
        Assert.Contains("code:5801", late.Ask(Module_4.write_4_1(Bay, 0, 0, 0))[0]);
        World.Step("test", () => World.Feature<Teams>().Add(World.Feature<Teams>().Found(crowd[0].Hero, 0), late.Hero));
        late.GoTo(Bay);
    }

    [Fact]
    public void Who_follows_a_boss_hears_of_its_return_and_nobody_else()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        // The double entry, the boss of another kind and the unknown number are dropped, and the
        // answer lists the bay once.
        Assert.Contains($"list:[{Bay}]", Answer(mira, Module_136.write_136_2(1, [Bay, Bay, 17101, 5]), "136/1"));
        World.Console.Run($"boss wake {Bay}");
        Beat();
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 136/3 ") && line.Contains($"list:[{Bay}]"));
        Assert.DoesNotContain(bert.Received(), line => line.StartsWith("reply 136/3 "));
        Restart();
        Assert.Contains($"list:[{Bay}]", Answer(Enter("Mira"), Module_136.write_136_1(1), "136/1"));
    }

    [Fact]
    public void A_guest_of_honour_is_fought_once_a_day_by_whom_it_has_invited()
    {
        var mira = Come("Mira");
        Assert.Contains("code:40895", mira.Ask(Module_4.write_4_1(Hen, 0, 0, 0))[0]);
        World.Console.Run("vip 1");
        Assert.Contains($"{{key:{Hen} val:1}}", Answer(mira, Module_8.write_8_79(), "8/79"));
        mira.GoTo(Hen);
        mira.Ask(Module_8.write_8_44());
        var hen = mira.Hero.Place!.Beasts.Values.Single();
        World.Step("test", () => World.Feature<Monsters>().Wound(mira.Hero.Place!, hen, hen.Hp, mira.Hero));
        Beat();
        // A zero may be written out or left out of the line; removing it makes both forms compare
        // equal.
        Assert.Contains($"{{key:{Hen}}}", Answer(mira, Module_8.write_8_79(), "8/79").Replace(" val:0", ""));
        mira.GoTo(Town);
        Assert.Contains("code:40896", mira.Ask(Module_4.write_4_1(Hen, 0, 0, 0))[0]);
        World.Console.Run("away 13");
        // The time away reaches into the next day, and the one fight is there again.
        Assert.Contains($"{{key:{Hen} val:1}}", Answer(Enter("Mira"), Module_8.write_8_79(), "8/79"));
    }

    [Fact]
    public void Whoever_strikes_players_can_strike_a_peaceful_rival_but_no_mate()
    {
        var (mira, bert, tom) = (Come("Mira", Bay), Come("Bert", Bay), Come("Tom", Bay));
        World.Step("test", () => World.Feature<Teams>().Add(World.Feature<Teams>().Found(mira.Hero, 0), tom.Hero));
        mira.Ask(Module_3.write_3_53(Fights.PlayersToo));
        tom.Ask(Module_3.write_3_53(Fights.PlayersToo));
        var fights = World.Feature<Fights>();
        // Being a foe has a direction. Mira strikes players and may attack Bert, who has not
        // chosen to do so and may not attack her; between mates the choice changes nothing.
        Assert.Equal((true, false, false), (fights.AreFoes(mira.Hero, bert.Hero), fights.AreFoes(bert.Hero, mira.Hero), fights.AreFoes(mira.Hero, tom.Hero)));
    }

    [Fact]
    public void A_boss_that_is_woken_while_it_stands_there_stays_the_only_one()
    {
        var mira = Come("Mira", Bay);
        Strike(mira, 30);
        World.Console.Run($"boss wake {Bay}");
        Beat();
        var boss = Assert.Single(mira.Hero.Place!.Beasts.Values, beast => beast.Lair != null);
        // The wound is still there, so waking has neither healed the boss nor put a fresh one in
        // its place.
        Assert.True(boss.Hp < boss.HpFull);
    }
}
