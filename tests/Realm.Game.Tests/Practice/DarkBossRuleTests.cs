/*
 * Plays fights for a dark boss among players and the wanderers who compete with them, and checks
 * who counts as its owner, what an entry costs, how a helper counts and who earns the first
 * victories of an event. Players come in with Come and are set before the boss with Reach; where
 * wanderers would disturb the result, SendRivalsHome removes them. Strike deals shares of the
 * boss's health, and World.Advance gives the world time to announce owner and rewards. Direct
 * changes to the world run inside World.Step, while requests go through Ask or Answer.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Who owns a dark boss, what that brings, and help among members of a guild.</summary>
public sealed class DarkBossRuleTests : PracticeTest
{
    const uint Whisper = 17101, Jack = 17102, Lantern = 100056, Reputation = 900056;

    /// <summary>
    /// Naming the level picks the longer Come and not this one again.
    /// </summary>
    Player Come(string name, bool joins = false) => Come(name, level: 45, joins);


    /// <summary>
    /// Deals a share of the boss's full health, not of what is left, so a share of 1 fells it after
    /// any earlier blows. Single throws unless exactly one beast is in the place, so the player has
    /// to stand before the boss already.
    /// </summary>
    void Strike(Player player, double share) => World.Step("test", () =>
    {
        var place = player.Hero.Place!;
        var boss = place.Beasts.Values.Single();
        World.Feature<Monsters>().Wound(place, boss, (ulong)(boss.HpFull * share), player.Hero);
    });

    /// <summary>To the real fight, as if the first one were won.</summary>
    void Reach(Player player, uint map)
    {
        // Travel goes past the request 4/1, where a hero without entries is turned away. The two
        // requests after it complete the arrival, as they do after an ordinary entry.
        World.Step("test", () => World.Feature<Realm.Practice.Features.Maps>().Travel(player.Hero, map));
        player.Ask(Module_4.write_4_2());
        player.Ask(Module_4.write_4_3());
        Assert.Equal(map, player.Hero.Place?.Map);
    }

    /// <summary>Nobody but the players fights.</summary>
    void SendRivalsHome(Player player) => World.Step("test", () =>
    {
        // The loop walks a copy, because sending a rival home may change the list itself.
        foreach (var rival in player.Hero.Place!.Wanderers.ToArray()) World.Feature<Fighters>().Dismiss(rival);
    });

    /// <summary>
    /// The owner can change during a fight, so the newest announcement counts. Last throws if none
    /// was heard.
    /// </summary>
    static string LastOwner(IEnumerable<string> heard) => heard.Last(line => line.StartsWith("reply 157/5 "));

    [Fact]
    public void Whoever_falls_loses_the_boss_and_each_who_fought_uses_an_entry()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        Reach(mira, Whisper);
        Reach(bert, Whisper);
        SendRivalsHome(mira);
        // Mira's 0.4 outweighs Bert's 0.2, so she owns the boss at first. When she dies her part
        // is gone, and Bert's smaller one makes him the owner.
        Strike(mira, 0.4);
        Strike(bert, 0.2);
        World.Advance(1);
        Assert.Contains("Mira", LastOwner(bert.Received()));
        World.Step("test", () => World.Feature<Health>().Die(mira.Hero));
        World.Advance(1);
        Assert.Contains("Bert", LastOwner(mira.Received()));
        bert.Received();

        Strike(bert, 1);
        var heard = bert.Received().ToList();
        int told = heard.FindIndex(line => line.StartsWith("reply 157/1 ")), fell = heard.FindIndex(line => line.StartsWith("reply 4/20 "));
        // FindIndex gives -1 for a missing line, and either absence fails here: told must be at
        // least 0, and fell must be greater than told.
        Assert.True(told >= 0 && told < fell, "a client knows until when it is gone before it sees it fall");
        // The hp field is cut out where it appears, so the pattern fits with or without it.
        Assert.Matches(@"bossId:17101 hpFull:\d+ refreshTime:\d+", heard[told].Replace("hp:0 ", ""));
        World.Advance(3);
        Assert.Contains("reply 5/21 GoodsRewardPopUp type:17", string.Join('\n', bert.Received()));
        Assert.Contains("remanTimes:2", Answer(bert, Module_157.write_157_1(), "157/1"));
        // Her part was lost with her.
        Assert.Contains("remanTimes:3", Answer(mira, Module_157.write_157_1(), "157/1"));

        Restart();
        bert = Enter("Bert");
        // The pattern stops at a closing brace, so the refreshTime it finds belongs to boss 17101.
        // Both that time and the used entry must outlast the restart.
        Assert.Matches(@"remanTimes:2.*bossId:17101 [^}]*refreshTime:\d+", Answer(bert, Module_157.write_157_1(), "157/1"));
    }

    [Fact]
    public void Without_entries_nobody_comes_in_until_a_lantern_is_lit()
    {
        var mira = Come("Mira");
        // Counts three entries as used under the number 497 without a fight. Three is what a hero
        // has at first, so the knock is refused with 55701.
        World.Feature<Activities>().Count(mira.Hero, 497, 3);
        Assert.Equal(55701, Code(Answer(mira, Module_4.write_4_1(Whisper, 0, 0, 0), "4/1")));
        mira.Hero.Goods.Give(new Goods(Lantern));
        var lantern = mira.Hero.Goods.Bag.Items.Single(item => item.GoodsId == Lantern);
        // The request wants the number of the item in the bag, not its GoodsId.
        mira.Ask(Module_5.write_5_4(lantern.Id, 1));
        Assert.Contains("remanTimes:1", Answer(mira, Module_157.write_157_1(), "157/1"));
    }

    [Fact]
    public void What_a_helper_does_counts_for_the_one_who_called()
    {
        var (mira, bert, stranger) = (Come("Mira", joins: true), Come("Bert", joins: true), Come("Stranger"));
        var tom = Come("Tom", joins: true);
        // Mira is not before the boss yet, so her call for help gets 55702. After Reach it gets 0,
        // and calling again gets 55704.
        Assert.Equal(55702, Code(Answer(mira, Module_157.write_157_8(), "157/8")));
        Reach(mira, Jack);
        SendRivalsHome(mira);
        bert.Received();
        Assert.Equal(0, Code(Answer(mira, Module_157.write_157_8(), "157/8")));
        Assert.Equal(55704, Code(Answer(mira, Module_157.write_157_8(), "157/8")));
        Assert.Contains(bert.Received(), line => line.Contains($"dark_help#{mira.Hero.Id}#{Jack}"));
        Assert.Contains("state:1", Answer(stranger, Module_157.write_157_12(mira.Hero.Id, Jack), "157/12"));
        // The stranger has not joined the guild: 157/12 still answers, but the offer to help is
        // refused with 55703.
        Assert.Equal(55703, Code(Answer(stranger, Module_157.write_157_10(mira.Hero.Id, Jack), "157/10")));

        // Nobody waits for a helper who goes home before the fight.
        Assert.Equal(0, Code(Answer(tom, Module_157.write_157_10(mira.Hero.Id, Jack), "157/10")));
        tom.Client.Wire.Close();
        World.Advance(1);

        Assert.Contains("count:3", Answer(bert, Module_157.write_157_12(mira.Hero.Id, Jack), "157/12"));
        Assert.Equal(0, Code(Answer(bert, Module_157.write_157_10(mira.Hero.Id, Jack), "157/10")));
        Reach(bert, Jack);
        // Bert is already helping Mira, so she cannot become his helper in turn.
        Assert.Equal(55707, Code(Answer(mira, Module_157.write_157_10(bert.Hero.Id, Jack), "157/10")));
        // Bert deals 0.8 and Mira 0.1, yet she must be the owner, because the blows of a helper
        // are added to hers.
        Strike(mira, 0.1);
        Strike(bert, 0.8);
        World.Advance(1);
        Assert.Contains("Mira", LastOwner(bert.Received()));
        ulong before = bert.Hero.Goods.Count(Reputation);
        Strike(mira, 1);
        var heard = bert.Received();
        Assert.Contains(heard, line => line.StartsWith("reply 157/11 ") && line.Contains("Mira"));
        // The news say so, too.
        Assert.Contains(heard, line => line.StartsWith("reply 10/7 ") && line.Contains("\"Mira\"") && line.Contains($"\"{Jack}\""));
        // Helping has its own reward and its own count: 60 reputation come in, the entries stay at
        // 3, and one of three helps is used, which leaves count:2.
        Assert.Equal(before + 60, bert.Hero.Goods.Count(Reputation));
        Assert.Contains("remanTimes:3", Answer(bert, Module_157.write_157_1(), "157/1"));
        Assert.Contains("count:2 max:3", Answer(bert, Module_157.write_157_7(), "157/7"));
    }

    [Fact]
    public void Whoever_fells_a_boss_first_in_the_first_week_earns_something_for_everybody()
    {
        var (mira, tom, bert) = (Come("Mira"), Come("Tom"), Come("Bert"));
        // Gives the code of a claim: 0 when it is paid, 42924 while its condition is not met,
        // 42925 when it was taken before, and 42921 after the event.
        int Claim(Player player, uint reward) => Code(Answer(player, Module_29.write_29_128(485, reward), "29/128"));
        World.Console.Run("event celebration");
        World.Advance(1);
        Assert.Equal(42924, Claim(mira, 4854));
        World.Step("test", () => World.Feature<Teams>().Add(World.Feature<Teams>().Found(mira.Hero, 0), tom.Hero));
        Reach(mira, Jack);
        Reach(tom, Jack);
        SendRivalsHome(mira);
        // Tom takes part in the fight as Mira's team mate, so he can claim the victors' reward
        // 4856 below although the last blow is hers.
        Strike(tom, 0.2);
        bert.Received();
        Strike(mira, 1);
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 29/127 ") && line.Contains("name:\"Mira\""));
        // What follows the first claim, and what only the victors get.
        Assert.Equal([42924, 0, 0, 42924], [Claim(bert, 4855), Claim(bert, 4854), Claim(bert, 4855), Claim(bert, 4856)]);
        Assert.Equal([0, 42925, 0, 0], [Claim(mira, 4856), Claim(mira, 4856), Claim(tom, 4856), Claim(mira, 4854)]);

        // Mira has left 4855 unclaimed. Once the event is over she can no longer ask for it, and a
        // letter about the first victories comes.
        World.Console.Run("event celebration 0");
        World.Advance(1);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 12/1 ") && line.Contains("First victories"));
        Assert.Equal(42921, Claim(mira, 4855));
    }

    [Fact]
    public void A_first_visit_counts_as_ones_own_victory_and_not_as_the_realms()
    {
        const uint FirstVisitToJack = 17152;
        var mira = Come("Mira");
        World.Console.Run("event celebration");
        Reach(mira, FirstVisitToJack);
        mira.Ask(Module_8.write_8_44());
        Strike(mira, 1);
        World.Advance(3);
        // The first visit earns Mira the victors' reward 4856, but 4854, which opens to everybody
        // after a victory in the real fight, stays closed.
        Assert.Equal([0, 42924], new uint[] { 4856, 4854 }.Select(reward => Code(Answer(mira, Module_29.write_29_128(485, reward), "29/128"))));
        mira.GoTo(Town);
        // The visit cannot be repeated once it is won; the test leaves open which code refuses it.
        Assert.NotEqual(0, Code(Answer(mira, Module_4.write_4_1(FirstVisitToJack, 0, 0, 0), "4/1")));
    }

    [Fact]
    public void A_boss_that_falls_to_the_people_of_the_realm_has_its_first_victor_too()
    {
        var mira = Come("Mira");
        World.Console.Run("event celebration");
        Reach(mira, Jack);
        World.Advance(5);
        mira.Received();
        string name = "";
        World.Step("test", () =>
        {
            // Nobody is sent home here, because one of the rivals has to strike. His blow is all
            // the health the boss has left, and his name is noted first to be compared with the
            // announcement.
            var (place, rival) = (mira.Hero.Place!, mira.Hero.Place!.Wanderers[0]);
            name = rival.Name;
            var boss = place.Beasts.Values.Single();
            World.Feature<Monsters>().Wound(place, boss, boss.Hp, rival);
        });
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 29/127 ") && line.Contains($"name:\"{name}\""));
    }
}
