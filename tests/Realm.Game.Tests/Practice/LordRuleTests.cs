/*
 * Tests the lord's challenge through its whole course: entry, blows, score, plunder, inspiration,
 * end and the sale of spoils. Strike wounds the lord directly in the world, without a fight
 * message from a client, and Info, ScoreOf and Number read the outcome from the text of the 127
 * replies. A hero must stand in the Court before Lord or Strike can be used. The end comes either
 * by waiting 1800 seconds or by the order "lord end", and some checks let the world run one more
 * second first.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

public sealed class LordRuleTests : PracticeTest
{
    const uint Court = 12001, Road = 12012, Gold = 900003, Diamonds = 900001;

    /// <summary>
    /// The named level binds this call to the inherited Come; without it the method would call
    /// itself.
    /// </summary>
    Player Come(string name, bool joins = false) => Come(name, level: 40, joins);

    /// <summary>
    /// Takes the first field of that name. The word boundary keeps "score" from matching the tail
    /// of a longer word, and a missing field makes long.Parse throw.
    /// </summary>
    static long Number(string line, string field) => long.Parse(Regex.Match(line, $@"\b{field}:(\d+)").Groups[1].Value);
    static string Info(Player player) => Answer(player, Module_127.write_127_1(), "127/1");
    /// <summary>
    /// Reads the score in the first personal entry only, since the pattern cannot pass its closing
    /// brace. No entry counts as 0, which the plunder test needs for a hero who has not scored yet.
    /// </summary>
    static long ScoreOf(Player player) => Regex.Match(Info(player), @"personalInfo:\[\{[^}]*score:(\d+)") is { Success: true } found ? long.Parse(found.Groups[1].Value) : 0;

    /// <summary>
    /// Finds the Court through the heroes who play, so it throws while nobody stands there, and
    /// also when there is not exactly one beast.
    /// </summary>
    Beast Lord => World.Heroes.Playing.Select(hero => hero.Place).First(place => place?.Map == Court)!.Beasts.Values.Single();
    void Strike(Player player, ulong hurt) => World.Step("test", () => World.Feature<Monsters>().Wound(player.Hero.Place!, Lord, hurt, player.Hero));

    [Fact]
    public void One_lord_waits_for_the_first_hero_remembers_every_blow_and_lets_in_who_has_rested()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        Assert.Equal(World.Timestamp + 1800, (uint)Number(Info(mira), "endTime"));
        Wait(100);
        mira.GoTo(Court);
        // Before the first entry the end was always 1800 seconds from now. From here it must stand
        // still: five seconds later Bert still reads this moment, give or take two seconds.
        uint end = World.Timestamp + 1800;
        Wait(5);
        Assert.InRange(Number(Info(bert), "endTime"), end - 2, end + 2);
        ulong full = Lord.HpFull;
        Strike(mira, full / 10);
        // A hundred points of hurt give one point of score, so a tenth of the life gives full /
        // 1000.
        Assert.InRange(ScoreOf(mira), (long)(full / 1000) - 1, (long)(full / 1000) + 1);
        Strike(mira, full / 2);
        // Below seven tenths a blow counts twice.
        Assert.InRange(ScoreOf(mira), (long)(full * 11 / 1000) - 2, (long)(full * 11 / 1000) + 2);

        ulong gold = mira.Hero.Goods.Count(Gold);
        mira.Received();
        string[] way = [.. mira.Ask(Module_8.write_8_4(false, 0, 0, 0))];
        // The client shows it outside, so it must hear of it inside.
        Assert.True(Array.FindIndex(way, line => line.StartsWith("reply 127/7 ")) is >= 0 and var paid && paid < Array.FindIndex(way, line => line.StartsWith("reply 4/1 ")));
        Assert.True(mira.Hero.Goods.Count(Gold) > gold);
        mira.GoTo(Town);
        // Whoever has just left is refused with 52703; after the 61 seconds below the same hero
        // gets in again.
        Assert.Equal(52703, Number(Answer(mira, Module_4.write_4_1(Court, 0, 0, 0), "4/1"), "code"));
        bert.GoTo(Court);
        Assert.Equal(full, Lord.HpFull);
        // One tenth and one half are gone, so at most four tenths are left for Bert. The one added
        // allows for rounding.
        Assert.True(Lord.Hp <= full * 4 / 10 + 1);
        Wait(61);
        Assert.Contains(mira.GoTo(Court), line => line.StartsWith("reply 127/10 "));
    }

    [Fact]
    public void The_world_may_stop_in_the_middle_of_it()
    {
        var mira = Come("Mira");
        mira.GoTo(Court);
        (ulong full, uint end) = (Lord.HpFull, World.Timestamp + 1800);
        Strike(mira, full / 2);
        long score = ScoreOf(mira);
        Restart();
        mira = Enter("Mira");
        // The restored challenge gets a second to run before its score, life and end are compared
        // with those from before the restart.
        World.Advance(1);
        Assert.InRange(ScoreOf(mira), score, score + 1);
        Assert.Contains("bossHp:50 ", Info(mira));
        Assert.InRange(Number(Info(mira), "endTime"), end - 2, end + 2);
    }

    [Fact]
    public void The_end_pays_once_by_letter_and_the_guild_sells_its_spoils()
    {
        var (mira, bert) = (Come("Mira", joins: true), Come("Bert", joins: true));
        mira.GoTo(Court);
        bert.GoTo(Court);
        Strike(bert, Lord.HpFull / 4);
        // Cuts out the guild list first, because Number would otherwise take the first score in
        // the whole line. Only Bert has struck so far, so a higher value later shows that Mira's
        // blow counts for the same guild.
        long alone = Number(Regex.Match(Info(mira), @"guildInfo:\[[^\]]*\]").Value, "score");
        Strike(mira, Lord.HpFull);
        World.Advance(1);
        Assert.True(Number(Regex.Match(Info(bert), @"guildInfo:\[[^\]]*\]").Value, "score") > alone && alone > 0);
        Assert.Contains("bossHp:0", Info(mira));
        mira.Received();
        // The lord is dead already, yet the reward comes only when the full time is over.
        Wait(1800);
        string told = Assert.Single(mira.Received(), line => line.StartsWith("reply 127/14 "));
        Assert.Contains("withGoods:1", told);
        Assert.Contains("The lords' challenge", string.Join('\n', mira.Ask(Module_12.write_12_1())));
        Assert.Contains("goodsId:", Answer(mira, Module_162.write_162_1(10), "162/1"));
        Assert.Equal(52701, Number(Answer(mira, Module_4.write_4_1(Court, 0, 0, 0), "4/1"), "code"));
        // A second end must not pay again.
        World.Console.Run("lord end");
        Assert.DoesNotContain(mira.Received(), line => line.StartsWith("reply 127/14 "));
        World.Console.Run("away 24");
        mira = Come("Mira");
        World.Advance(1);
        Assert.Matches("bossHp:100 ", Info(mira));
    }

    [Fact]
    public void Who_fights_for_no_guild_is_paid_as_well_and_nobody_is_invited_any_more()
    {
        const uint activity = 108;
        var mira = Come("Mira");
        mira.GoTo(Court);
        Strike(mira, Lord.HpFull / 2);
        Assert.True(World.Feature<Timetable>().IsRunning(activity));
        World.Console.Run("lord end");
        World.Advance(1);
        Assert.False(World.Feature<Timetable>().IsRunning(activity));
        Assert.Contains("The lords' challenge", string.Join('\n', mira.Ask(Module_12.write_12_1())));
    }

    [Fact]
    public void The_guild_hears_when_the_last_of_its_spoils_is_sold()
    {
        var mira = Come("Mira", joins: true);
        mira.GoTo(Court);
        Strike(mira, Lord.HpFull / 2);
        World.Console.Run("lord end");
        // Enough of both kinds of money that no lot fails for its price.
        foreach (uint money in (uint[])[Money.Diamonds, Money.Pearls]) mira.Hero.Goods.Give(new Goods(money, 1_000_000));
        ulong[] lots = [.. Regex.Matches(Answer(mira, Module_162.write_162_1(10), "162/1"), @"auctionId:(\d+)").Select(lot => ulong.Parse(lot.Groups[1].Value))];
        Assert.NotEmpty(lots);
        // Bids are sent only after this wait, and then each of them must succeed.
        Wait(121);
        string[] told = [.. lots.Select(lot => string.Join('\n', mira.Ask(Module_71.write_71_5(lot, 1))))];
        Assert.All(told, answer => Assert.Matches(@"reply 71/5 \w+ code:0 ", answer));
        // The first answer with 127/11 must be the one to the last lot: with three lots that is
        // index 2, and the two sales before it stay silent.
        Assert.Equal(lots.Length - 1, Array.FindIndex(told, answer => answer.Contains("reply 127/11 ")));
    }

    [Fact]
    public void On_Sundays_those_who_can_be_plundered_are_of_the_realms_that_the_ranking_names()
    {
        var mira = Come("Mira");
        World.Console.Run("day");
        Wait(2);
        mira.GoTo(Court);
        Strike(mira, Lord.HpFull / 2);
        Wait(2);
        var (ranked, targets) = (Realms(Info(mira)), Realms(Answer(mira, Module_127.write_127_2(), "127/2")));
        // Without a target from another realm the comparison below would prove little. A target
        // that the ranking lacks makes the lookup throw, which fails the test too.
        Assert.Contains(targets.Values, realm => realm != "1");
        Assert.All(targets, target => Assert.Equal(ranked[target.Key], target.Value));

        // A name can occur more than once in the line, and ToDictionary throws on a double key, so
        // the first occurrence is kept.
        static Dictionary<string, string> Realms(string line) => Regex.Matches(line, @"roleName:""([^""]+)"".*?serverId:(\d+)")
            .DistinctBy(one => one.Groups[1].Value).ToDictionary(one => one.Groups[1].Value, one => one.Groups[2].Value);
    }

    [Fact]
    public void Inspiration_is_paid_in_steps_and_ends_with_the_challenge()
    {
        var mira = Come("Mira");
        mira.Hero.Goods.Give(new Goods(Diamonds, 500));
        ulong before = mira.Hero.Goods.Count(Diamonds);
        for (int step = 1; step <= 5; step++)
        {
            string answer = Answer(mira, Module_127.write_127_9(), "127/9");
            Assert.Equal((0, step), (Number(answer, "code"), Number(answer, "stimulateTimes")));
        }
        // The five steps cost 450 together, and a sixth is refused.
        Assert.Equal(before - 450, mira.Hero.Goods.Count(Diamonds));
        Assert.NotEqual(0, Number(Answer(mira, Module_127.write_127_9(), "127/9"), "code"));
        World.Console.Run("lord end");
        Assert.Contains("stimulateTimes:0", Info(mira));
    }

    [Fact]
    public void A_plunder_moves_a_part_of_the_score_once_and_leaves_the_loser_in_peace()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        ulong id = mira.Hero.Id;
        // Mira has no score yet, so there is nothing to plunder and the answer is 52704.
        Assert.Equal(52704, Number(Answer(bert, Module_127.write_127_3(id), "127/3"), "code"));
        mira.GoTo(Court);
        Strike(mira, Lord.HpFull / 5);
        mira.Ask(Module_8.write_8_4(false, 0, 0, 0));
        mira.GoTo(Town);
        long score = ScoreOf(mira);
        Assert.Contains("Mira", Answer(bert, Module_127.write_127_2(), "127/2"));
        Assert.Matches(@"code:0 vsInfo:\[\{userid:", Answer(bert, Module_127.write_127_3(id), "127/3"));
        bert.GoTo(Road);
        Wait(LongDuel);
        bert.Received();
        // Nobody runs from one duel into the next.
        Assert.DoesNotContain(bert.Ask(Module_127.write_127_3(id)), line => line.StartsWith("reply 127/"));
        // A result against somebody who was never challenged must change nothing and must not use
        // up the real duel.
        bert.Ask(Module_127.write_127_4(12345, 1));
        Assert.Equal(0, ScoreOf(bert));
        string result = Answer(bert, Module_127.write_127_4(id, 1), "127/4");
        // The winner gets 15 percent, rounded down: of a score of 1000 that is 150.
        Assert.Equal((1, score * 15 / 100), (Number(result, "isWin"), Number(result, "score")));
        Assert.DoesNotContain(bert.Ask(Module_127.write_127_4(id, 1)), line => line.StartsWith("reply 127/4 "));
        // What Bert wins Mira loses; one point may vanish in rounding.
        Assert.InRange(ScoreOf(mira) + ScoreOf(bert), score - 1, score);
        Assert.Contains("Bert", Answer(mira, Module_127.write_127_8(), "127/8"));
        bert.Ask(Module_8.write_8_4(false, 0, 0, 0));
        bert.GoTo(Town);
        // Two refusals follow each other: 52706 right after the duel, and when 121 seconds have
        // passed, 52705.
        Assert.Equal(52706, Number(Answer(bert, Module_127.write_127_3(id), "127/3"), "code"));
        Wait(121);
        Assert.Equal(52705, Number(Answer(bert, Module_127.write_127_3(id), "127/3"), "code"));
    }
}
