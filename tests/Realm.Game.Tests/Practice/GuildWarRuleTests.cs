/*
 * Plays the guild war through its phases and checks applications, pairing, totems, bets, cheers
 * and rewards. Come prepares a hero with or without a guild, Apply enters that guild, and Next or
 * Wait moves the war on. Going to Wall and then calling Arrive puts a player into the fight, and
 * another phase change ends it. After a Restart the old Player is of no more use, so the tests
 * enter again under the same name.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>The war between guilds: who is in it, who meets whom, what a totem is worth, and that bets and rewards are paid once.</summary>
public sealed class GuildWarRuleTests : PracticeTest
{
    const uint Wall = 23201, WestWall = 23202, Gold = 900003, Stake = 10000;
    const ulong Hearth = 10000, Lamplighters = 1;

    /// <summary>
    /// Guild 0 means none. The level is set directly on the character, so Remeasure has to follow.
    /// A hero who already has a guild keeps it.
    /// </summary>
    Player Come(string name, ulong guild = Hearth)
    {
        var player = Enter(name);
        player.Hero.Character.Level = 30;
        player.Hero.Remeasure();
        var guilds = World.Feature<Guilds>();
        if (guild != 0 && guilds.GuildOf(player.Hero) == 0) World.Step("test", () => guilds.Join(guilds.Find(guild)!, player.Hero));
        player.GoTo(Town);
        return player;
    }

    /// <summary>
    /// Gives the code of the 55/2 answer; 0 means that the guild was accepted.
    /// </summary>
    static int Apply(Player player) => Code(Answer(player, Module_55.write_55_2(), "55/2"));
    static string State(Player player) => Answer(player, Module_55.write_55_1(), "55/1");
    /// <summary>
    /// Counts how often the title occurs in the 12/1 replies, so a letter sent twice is counted
    /// twice.
    /// </summary>
    static int Letters(Player player, string title) => Regex.Count(string.Concat(player.Ask(Module_12.write_12_1()).Where(line => line.StartsWith("reply 12/1 "))), title);

    void Next() => World.Console.Run("guildwar next");

    /// <summary>
    /// The two requests of a client that has reached a map, in this order. They are sent after the
    /// war has moved on as well as after entering anew.
    /// </summary>
    static void Arrive(Player player)
    {
        player.Ask(Module_4.write_4_2());
        player.Ask(Module_4.write_4_3());
    }

    [Fact]
    public void The_guilds_of_players_meet_first_and_whoever_stands_at_the_totem_holds_it()
    {
        var (mira, bert, stranger) = (Come("Mira"), Come("Bert", Lamplighters), Come("Stranger", guild: 0));
        // The calls run from left to right: without a guild 45501, Mira's guild is accepted, its
        // second application gets 45503, and Bert's guild is accepted.
        Assert.Equal((45501, 0, 45503, 0), (Apply(stranger), Apply(mira), Apply(mira), Apply(bert)));
        Assert.Equal(16, Regex.Count(Answer(mira, Module_55.write_55_9(), "55/9"), "pos:"));
        Wait(121);
        Assert.Contains("state:2", State(mira));
        Assert.Equal(45502, Apply(bert));
        mira.GoTo(Wall);
        bert.GoTo(Wall);
        // Before the fight both stand on the map Wall but in separate places, and the way to
        // WestWall is refused with 45509. The same request gets 0 once the fight is on.
        Assert.NotSame(mira.Hero.Place, bert.Hero.Place);
        Assert.Equal(45509, Code(Answer(mira, Module_4.write_4_1(WestWall, 0, 0, 0), "4/1")));

        Wait(61);
        Arrive(mira);
        Arrive(bert);
        var place = mira.Hero.Place!;
        // Sharing one place as foes proves the pairing: of the sixteen positions, the two guilds
        // of players were put together.
        Assert.Same(place, bert.Hero.Place);
        Assert.True(World.Feature<Fights>().AreFoes(mira.Hero, bert.Hero));
        Assert.Equal(176, Math.Abs(mira.Hero.Character.X - bert.Hero.Character.X));
        // The copy keeps the loop valid while guards are removed. With them gone, Mira's position
        // decides about the totem.
        foreach (var guard in place.Wanderers.ToArray()) World.Feature<Fighters>().Dismiss(guard);
        mira.Hero.Character.X = 188;
        // Empties what was told so far, so that the score found below stems from the next two
        // seconds. Its val:10000 is the id of Hearth, Mira's guild.
        mira.Received();
        Wait(2);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 55/4 ") && line.Contains("{key:1 val:10000}"));
        Assert.Equal(0, Code(Answer(mira, Module_4.write_4_1(WestWall, 0, 0, 0), "4/1")));
    }

    [Fact]
    public void The_guilds_that_fight_are_told_when_the_war_begins_and_of_the_final()
    {
        const string Fights = "id:116 ", Final = "id:120 ";
        var (mira, stranger) = (Come("Mira"), Come("Stranger", guild: 0));
        Apply(mira);
        HearOf(Fights);
        mira.GoTo(Wall);
        Next();
        Arrive(mira);
        World.Console.Run("guildwar 5000");
        // These four changes end the first fight, begin and end the second, and begin the third.
        // The fifth, inside HearOf, ends the third and announces the final.
        for (int phase = 0; phase < 4; phase++) Next();
        HearOf(Final);
        Assert.False(Runs(mira, Fights));

        // Messages are emptied before the phase changes, so exactly one rumour must come from that
        // change. The stranger without a guild must get none and must not see the run in his list.
        void HearOf(string run)
        {
            foreach (var player in (Player[])[mira, stranger]) player.Received();
            Next();
            Assert.Equal((1, 0), (Calls(mira), Calls(stranger)));
            Assert.Equal((true, false), (Runs(mira, run), Runs(stranger, run)));
        }

        static int Calls(Player player) => player.Received().Count(line => line.StartsWith("reply 10/7 ChatRumor channel:3 "));
        static bool Runs(Player player, string run) => Regex.IsMatch(Answer(player, Module_53.write_53_8(), "53/8"), $@"{run}actId:75 startTime:\d\d");
    }

    [Fact]
    public void Guilds_of_players_alone_hold_no_totem_without_going_there()
    {
        // Each founds a guild of their own, so that no guild but those of players has a member in
        // this test.
        Player[] founders = [Come("Mira", guild: 0), Come("Bert", guild: 0)];
        foreach (var founder in founders)
        {
            Assert.Equal(0, Code(Answer(founder, Module_31.write_31_1($"{founder.Hero.Name}s", 1010101, ""), "31/1")));
            Assert.Equal(0, Apply(founder));
        }
        Next();
        founders[0].GoTo(Wall);
        Next();
        // Bert never goes to Wall, and Mira stays where she arrives, so nobody stands at a totem.
        Arrive(founders[0]);
        founders[0].Received();
        Wait(100);
        var scores = founders[0].Received().FindAll(line => line.StartsWith("reply 55/4 "));
        // Without this check the next one would also pass if no scores had been sent at all.
        Assert.NotEmpty(scores);
        Assert.DoesNotContain(scores, line => Regex.IsMatch(line, @"\{key:[123] "));
    }

    [Fact]
    public void A_bet_is_paid_once_also_when_the_world_stops_in_the_middle_of_the_fight()
    {
        var mira = Come("Mira");
        // Enough for three bets, so the refusals below cannot come from a lack of gold.
        mira.Hero.Goods.Grant(new Goods(Gold, 3 * Stake));
        Apply(mira);
        Next();
        ulong before = mira.Hero.Goods.Count(Gold);
        // The first bet is taken and the second gets 45505; the gold may fall by one stake only.
        // Once the fight has begun, the code is 45504.
        Assert.Equal((0, 45505), (Bet(1), Bet(1)));
        Assert.Equal(before - Stake, mira.Hero.Goods.Count(Gold));
        Next();
        Assert.Equal(45504, Bet(1));
        mira.GoTo(Wall);
        World.Console.Run("guildwar 5000");
        // Stops the world while the fight is running. Mira must find herself on Wall again, and
        // the points set before must still win her the fight.
        Restart();
        mira = Enter("Mira");
        Arrive(mira);
        Assert.Equal(Wall, mira.Hero.Place!.Map);
        Next();
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 55/5 ") && line.Contains("isWin:1"));
        // A second stop, now after the fight was settled. Two more phases pass, and there must
        // still be a single letter for the bet and a single one for the war.
        Restart();
        mira = Enter("Mira");
        Next();
        Next();
        Assert.Equal((1, 1), (Letters(mira, "Your bet"), Letters(mira, "Guild war")));

        int Bet(byte side) => Code(Answer(mira, Module_55.write_55_11(side), "55/11"));
    }

    [Fact]
    public void The_best_three_of_an_area_fight_the_final_and_then_all_go_home_and_may_apply_again()
    {
        var mira = Come("Mira");
        Apply(mira);
        Next();
        for (int fight = 1; fight <= 4; fight++)
        {
            mira.GoTo(Wall);
            // Begins the fight; the second Next in this round ends it, and the points set in
            // between make Mira's guild the winner.
            Next();
            Arrive(mira);
            World.Console.Run("guildwar 5000");
            mira.Received();
            Next();
            Assert.Contains(mira.Received(), line => line.StartsWith("reply 55/5 ") && line.Contains("isWin:1"));
            Wait(7);
            // After the final the war itself has to bring her home. Moving her here as well would
            // make the check for Town below worthless.
            if (fight < 4) mira.GoTo(Town);
        }
        Assert.Equal(Town, mira.Hero.Character.Map);
        Assert.Contains("rank:1", Answer(mira, Module_55.write_55_10(), "55/10"));
        Assert.Contains("canJoin:0", State(mira));
        Assert.NotEqual(0, Code(Answer(mira, Module_4.write_4_1(Wall, 0, 0, 0), "4/1")));
        Assert.Equal(0, Apply(mira));
    }

    [Fact]
    public void Guilds_of_players_fill_the_war_and_fight_it_to_its_end()
    {
        // One founder more than the war has places.
        var founders = Enumerable.Range(0, 17).Select(number => Come($"Founder{number}", guild: 0)).ToList();
        foreach (var founder in founders)
        {
            founder.Hero.Goods.Grant(new Goods(Gold, 10_000_000));
            // Cuts off the seven letters of "Founder": Founder12 founds "Guild 12".
            Assert.Equal(0, Code(Answer(founder, Module_31.write_31_1($"Guild {founder.Hero.Name[7..]}", 1010101, ""), "31/1")));
        }
        // Sixteen are accepted and the seventeenth gets 45510.
        Assert.Equal([.. Enumerable.Repeat(0, 16), 45510], founders.ConvertAll(Apply));
        // The first founder gives up his guild, which frees its place for the one turned away. He
        // then leaves the list, so that the sixteen left are just those in the war.
        founders[0].Ask(Module_31.write_31_2());
        founders.RemoveAt(0);
        Assert.Equal(0, Apply(founders[^1]));
        Next();
        Assert.All(founders, founder => Assert.Equal(3, Regex.Count(State(founder), "{stage:1 round:")));
        founders.ForEach(founder => founder.GoTo(Wall));
        for (int fight = 1; fight <= 4; fight++)
        {
            Next();
            foreach (var founder in founders.Where(founder => State(founder).Contains("canJoin:1"))) Arrive(founder);
            // Sixteen guilds in pairs need 8 places. The final has 4, which fits three guilds in
            // each: 4 × 3 = 12.
            Assert.Equal(fight < 4 ? 8 : 4, founders.Where(founder => founder.Hero.Place?.Map == Wall).Select(founder => founder.Hero.Place).Distinct().Count());
            Wait(5);
            Next();
            Wait(7);
            founders.ForEach(Arrive);
        }
        Assert.All(founders, founder => Assert.Equal(Town, founder.Hero.Character.Map));
        // The twelve finalists fought four times and the other four three times, with one letter
        // for each fight. The counts are sorted, so it does not matter who reached the final.
        Assert.Equal([.. Enumerable.Repeat(3, 4), .. Enumerable.Repeat(4, 12)], founders.Select(founder => Letters(founder, "Guild war")).Order());
    }

    [Fact]
    public void Whoever_missed_the_applications_cheers_once()
    {
        var stranger = Come("Stranger", guild: 0);
        // Two changes lead past the applications and into the fight. There the stranger may cheer:
        // the status goes from 1 to 2, and a second cheer gets 45507.
        Next();
        Next();
        Assert.Contains("cheerOnStatus:1", State(stranger));
        Assert.Equal((0, 45507), (Cheer(), Cheer()));
        Assert.Contains("cheerOnStatus:2", State(stranger));

        int Cheer() => Code(Answer(stranger, Module_55.write_55_12(), "55/12"));
    }
}
