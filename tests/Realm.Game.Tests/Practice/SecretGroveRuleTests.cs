/*
 * Plays the guild area through requests of module 177 and checks codes, rewards, points and what a
 * restart keeps. Find orders a find by console and reads its number from the 177/1 answer; Do acts
 * on that number, and where this leads into a fight, Arrive must follow before Win can strike the
 * beast. Points and remaining tries are read back from the answers as text. After Restart the
 * players have to enter again, since the old ones belong to the world before.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>The guilds' secret area: finds, calls for help, the event, and the floors below the hall.</summary>
public sealed class SecretGroveRuleTests : PracticeTest
{
    const uint Grove = 50010, FirstFloor = 50001, Gold = 900003, Reputation = 900056, ChestGoods = 2005;

    Player Come(string name, bool joins = true) => Come(name, level: 30, joins);

    /// <summary>
    /// The argument chooses the act: 0 takes up a find, or offers a lucky bag to the guild; 1 calls
    /// for help against an elite; 2 takes from a lucky bag.
    /// </summary>
    static int Do(Player player, uint id, uint arg = 0) => Code(Answer(player, Module_177.write_177_3(id, arg), "177/3"));
    static string Info(Player player) => Answer(player, Module_177.write_177_1(), "177/1");

    /// <summary>Has something found, and answers its number.</summary>
    uint Find(Player player, string kind, int type)
    {
        World.Console.Run($"grove {kind}");
        // Finds of the same type may be lying there already, so the highest number is taken as the
        // newest. The \b keeps type 1 from matching 10 or more. If nothing matches, Max throws and
        // the test ends here.
        return Regex.Matches(Info(player), $@"\{{id:(\d+) type:{type}\b").Select(found => uint.Parse(found.Groups[1].Value)).Max();
    }

    /// <summary>
    /// The client's share of a change of map. Do only begins the move; Place and its beasts are
    /// read after these two requests.
    /// </summary>
    static void Arrive(Player player)
    {
        player.Ask(Module_4.write_4_2());
        player.Ask(Module_4.write_4_3());
    }

    void Win(Player player)
    {
        // Expects exactly one beast in the place, and Single fails otherwise. The wound equals the
        // Hp that is left, so a boss already hurt falls as well.
        var beast = player.Hero.Place!.Beasts.Values.Single();
        World.Step("test", () => World.Feature<Monsters>().Wound(player.Hero.Place!, beast, beast.Hp, player.Hero));
        // Results come after the applause.
        Wait(4);
    }

    [Fact]
    public void Exploring_has_its_pause_and_its_end_and_belongs_to_members()
    {
        var (mira, stranger) = (Come("Mira"), Come("Stranger", joins: false));
        Assert.Equal(57701, Code(Answer(stranger, Module_177.write_177_2(), "177/2")));
        Assert.Contains("remainTimes:9", Answer(mira, Module_177.write_177_2(), "177/2"));
        // Asked again at once, the pause answers 57703, and the remaining 9 is not lowered, as the
        // look after the restart shows.
        Assert.Equal(57703, Code(Answer(mira, Module_177.write_177_2(), "177/2")));
        Restart();
        mira = Enter("Mira");
        Assert.Matches("remainTimes:9 cd:[1-9].*Adventure:[^ ]*id:1", Info(mira));
        for (int more = 0; more < 9; more++)
        {
            // Just over a minute, enough for the pause to pass.
            Wait(61);
            foreach (Match find in Regex.Matches(Info(mira), @"\{id:(\d+) type:1\b")) Do(mira, uint.Parse(find.Groups[1].Value));
            Assert.Equal(0, Code(Answer(mira, Module_177.write_177_2(), "177/2")));
        }
        Wait(61);
        // One exploration before the restart and nine after it make ten. The wait before this one
        // rules out the pause, so 57702 speaks of the daily end.
        Assert.Equal(57702, Code(Answer(mira, Module_177.write_177_2(), "177/2")));
    }

    [Fact]
    public void A_chest_pays_once_and_a_monster_whoever_has_found_it()
    {
        var mira = Come("Mira");
        uint chest = Find(mira, "chest", 1);
        ulong before = mira.Hero.Goods.Count(ChestGoods);
        Assert.Equal(0, Do(mira, chest));
        Assert.True(mira.Hero.Goods.Count(ChestGoods) > before);
        Assert.Equal(57705, Do(mira, chest));

        uint beast = Find(mira, "beast", 2);
        // The ordinary way of travelling must not lead into the grove; the find does.
        Assert.NotEqual(0, Code(Answer(mira, Module_4.write_4_1(Grove, 0, 0, 0), "4/1")));
        Assert.Equal(0, Do(mira, beast));
        Arrive(mira);
        ulong gold = mira.Hero.Goods.Count(Gold);
        Win(mira);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 5/21 ") && line.Contains("type:24"));
        Assert.True(mira.Hero.Goods.Count(Gold) > gold);
        Assert.DoesNotContain($"id:{beast} ", Info(mira));
    }

    [Fact]
    public void Only_a_guildmate_beats_an_elite_boss_and_both_are_rewarded_once()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        uint elite = Find(mira, "elite", 3);
        var stranger = Come("Stranger", joins: false);
        // The finder may not fight it himself, and before the call at argument 1 a guildmate may
        // not either. Afterwards Bert can, while the stranger still cannot.
        Assert.Equal(57710, Do(mira, elite));
        Assert.NotEqual(0, Do(bert, elite));
        Assert.Equal(0, Do(mira, elite, 1));
        Assert.Equal(57703, Do(mira, elite, 1));
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 31/75 ") && line.Contains("type:6"));
        Assert.NotEqual(0, Do(stranger, elite));
        // This request is more than a check: it also takes Bert into the fight, so Arrive follows
        // it.
        Assert.Contains("name:\"Mira\"", Answer(bert, Module_177.write_177_3(elite, 0), "177/3"));
        Arrive(bert);
        // The guild's wanderers do not take it away from who is fighting.
        Wait(60);
        (ulong found, ulong thanks) = (mira.Hero.Goods.Count(ChestGoods), bert.Hero.Goods.Count(Reputation));
        Win(bert);
        Assert.True(mira.Hero.Goods.Count(ChestGoods) > found && bert.Hero.Goods.Count(Reputation) > thanks);
        Assert.Equal(57705, Do(mira, elite, 1));
    }

    [Fact]
    public void The_event_shares_finds_counts_points_and_pays_its_places_once()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        Wait(2);
        uint bag = Find(mira, "luckybag", 4);
        mira.Hero.Goods.Give(new Goods(Gold, 100_000));
        bert.Hero.Goods.Give(new Goods(Gold, 100_000));
        // Bert cannot take from the bag until Mira has offered it; the same request succeeds three
        // lines on.
        Assert.Equal(57705, Do(bert, bag, 2));
        Assert.Equal(0, Do(mira, bag));
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 177/7 ") && line.Contains("type:3"));
        Assert.Equal(0, Do(bert, bag, 2));
        // Taking from the bag has brought Bert 4 points and offering it has brought Mira 1.
        Assert.Contains("personalScore:4", Info(bert));
        Assert.Contains("personalScore:1", Info(mira));
        Assert.Contains("roleName:\"Bert\" shareName:\"Mira\" type:1 data:1001", Answer(mira, Module_177.write_177_9(), "177/9"));
        Restart();
        Wait(2);
        (mira, bert) = (Enter("Mira"), Enter("Bert"));
        Assert.Contains("personalScore:4", Info(bert));
        // Clears what came with entering, so that the letter found next can only be from the end
        // of the event.
        bert.Received();
        World.Console.Run("activity 651 0");
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 12/"));
        Assert.Contains("personalScore:0", Info(bert));
        Assert.DoesNotContain($"id:{bag} ", Info(bert));
        // Ending it a second time must send no letter. Received was emptied by the check above, so
        // an old one cannot be mistaken for new.
        World.Console.Run("activity 651 0");
        Assert.DoesNotContain(bert.Received(), line => line.StartsWith("reply 12/"));
    }

    [Fact]
    public void On_Sundays_all_realms_are_ranked_and_pay_more_to_who_is_old_enough()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        // The lookahead finds any serverId other than exactly 1, so the test fails as soon as
        // another realm is listed.
        Assert.DoesNotMatch("serverId:(?!1 )", Answer(mira, Module_177.write_177_5(), "177/5"));
        World.Console.Run("day");
        Wait(2);
        World.Console.Run("activity 113 600");
        World.Console.Run("activity 651 600");
        // The others collect theirs little by little.
        Wait(400);
        // Bert stays at level 30 and both take the same kind of bag, so the level is what sets
        // their rewards apart.
        mira.Hero.Character.Level = 50;
        Assert.Matches("serverId:[2-9]", Answer(mira, Module_177.write_177_5(), "177/5"));
        foreach (var player in (Player[])[mira, bert])
        {
            uint bag = Find(player, "luckybag", 4);
            player.Hero.Goods.Give(new Goods(Gold, 100_000));
            Assert.Equal(0, Do(player, bag, 2));
        }
        World.Console.Run("activity 651 0");
        Assert.True(Letters(mira) > Letters(bert));

        static ulong Letters(Player player)
        {
            const uint merit = 900013;
            ulong before = player.Hero.Goods.Count(merit);
            // Asks for the contents of letters 1 to 200 without knowing which exist, and measures
            // the gain in one kind of goods. Collecting uses the letters up, so call it once for
            // each player.
            player.Ask(Module_12.write_12_4([.. Enumerable.Range(1, 200).Select(id => (uint)id)]));
            return player.Hero.Goods.Count(merit) - before;
        }
    }

    [Fact]
    public void Who_is_cut_off_before_the_guilds_boss_falls_is_paid_by_letter()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        Wait(2);
        uint boss = Find(mira, "guildboss", 6);
        Do(mira, boss);
        Arrive(mira);
        // Mira must have hurt the boss before her line is cut, or she would have no share to be
        // paid.
        World.Step("test", () => World.Feature<Monsters>().Wound(mira.Hero.Place!, mira.Hero.Place!.Beasts.Values.Single(), 1000, mira.Hero));
        mira.Client.Wire.Close();
        Do(bert, boss);
        Arrive(bert);
        Win(bert);
        mira = Enter("Mira");
        // One mention in the whole list means one letter, neither missing nor doubled.
        Assert.Single(Regex.Matches(string.Concat(mira.Ask(Module_12.write_12_1())), "Cloverdeep"));
        Assert.NotEqual(50010u, mira.Hero.Character.Map);
    }

    [Fact]
    public void The_guilds_boss_keeps_its_wounds_and_all_who_hurt_it_score()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        Wait(2);
        uint boss = Find(mira, "guildboss", 6);
        Assert.Equal(0, Do(mira, boss));
        Arrive(mira);
        var beast = mira.Hero.Place!.Beasts.Values.Single();
        ulong full = beast.HpFull;
        // Half of the full Hp is taken and Mira leaves; Bert must then meet the boss with that
        // wound, not a fresh one.
        World.Step("test", () => World.Feature<Monsters>().Wound(mira.Hero.Place!, beast, full / 2, mira.Hero));
        mira.Ask(Module_8.write_8_4(false, 0, 0, 0));
        mira.GoTo(Town);
        World.Advance(1);
        // Having fought, Mira is not let in again, while Bert still is.
        Assert.Equal(57708, Do(mira, boss));
        Assert.Equal(0, Do(bert, boss));
        Arrive(bert);
        Assert.InRange(bert.Hero.Place!.Beasts.Values.Single().Hp, 1ul, full / 2);
        Win(bert);
        // Both get the 120 points, although Bert struck the last blow and Mira was in town.
        Assert.Contains("personalScore:120", Info(mira));
        Assert.Contains("personalScore:120", Info(bert));
        Assert.Equal(57705, Do(bert, boss));
    }

    [Fact]
    public void A_floor_is_entered_by_the_open_way_and_leads_to_the_next()
    {
        var mira = Come("Mira");
        mira.Ask(Module_50.write_50_1(FirstFloor));
        // The way has to be opened with 8/86 first: before that, entering gives 40893. Opening it
        // twice gives 860, and the second floor stays shut with 40894 until the first is won.
        Assert.Equal(40893, Code(Answer(mira, Module_49.write_49_5(FirstFloor, 1), "49/5")));
        Assert.Equal(0, Code(Answer(mira, Module_8.write_8_86(), "8/86")));
        Assert.Equal(860, Code(Answer(mira, Module_8.write_8_86(), "8/86")));
        Assert.Equal(40894, Code(Answer(mira, Module_49.write_49_5(FirstFloor + 1, 1), "49/5")));
        Assert.Equal(0, Code(Answer(mira, Module_49.write_49_5(FirstFloor, 1), "49/5")));
        mira.GoTo(FirstFloor);
        Assert.Equal(16537, mira.Hero.Place!.Beasts.Values.Single().Kind.id);
        Win(mira);
        // The last 8/85 line is taken because earlier ones may still show the state before the
        // victory.
        Assert.Matches("remainTimes:2 maxTimes:3 enterCd:[1-9]", mira.Received().Last(line => line.StartsWith("reply 8/85 ")));
        Restart();
        Assert.Contains(Enter("Mira").Welcome, line => line.StartsWith("reply 8/85 ") && line.Contains("remainTimes:2"));
    }

    [Fact]
    public void A_floor_counts_for_whose_way_it_was_though_another_leads_by_the_end()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        mira.Ask(Module_50.write_50_1(FirstFloor));
        mira.Ask(Module_50.write_50_4(4, bert.Hero.Id));
        bert.Ask(Module_50.write_50_5(World.Feature<Teams>().Of(mira.Hero)!.Id, FirstFloor));
        mira.Ask(Module_8.write_8_86());
        mira.Ask(Module_49.write_49_5(FirstFloor, 1));
        bert.Ask(Module_49.write_49_5(FirstFloor, 1));
        mira.GoTo(FirstFloor);
        bert.GoTo(FirstFloor);
        // Leadership passes to Bert after both have gone in, so leader and opener of the way are
        // now different people. The try is charged to Mira, who opened it: she has 2 left, Bert 3.
        mira.Ask(Module_50.write_50_32(bert.Hero.Id));
        bert.Ask(Module_50.write_50_35(1, mira.Hero.Id));
        Assert.Equal(bert.Hero, World.Feature<Teams>().LeaderOf(World.Feature<Teams>().Of(mira.Hero)!));
        Win(mira);
        Assert.Contains("remainTimes:2", Answer(mira, Module_8.write_8_85(), "8/85"));
        Assert.Contains("remainTimes:3", Answer(bert, Module_8.write_8_85(), "8/85"));
    }
}
