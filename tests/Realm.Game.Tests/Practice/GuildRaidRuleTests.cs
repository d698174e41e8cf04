/*
 * Checks the guild raid on robbers' nests: who may go, how company and nests are shared out, what
 * a victory pays and what a restart keeps. A fight follows a fixed order: the activity is opened
 * by console command or clock, FindCompany gathers a team on the green, Enter picks a nest, Arrive
 * reports the client as loaded, and Win ends the fight. Request 8/4 then leads out, and a step of
 * the world is run before the next move. Codes are compared as the numbers a client gets.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;

namespace Realm.Game.Tests.Practice;

public sealed class GuildRaidRuleTests : PracticeTest
{
    const uint Green = 42000, Thicket = 97100, FirstNest = 13801;

    Player Come(string name, bool joins = true) => Come(name, level: 30, joins, map: joins ? Green : Town);

    /// <summary>
    /// Reads the code of the first reply with the given number. It throws when no such reply came
    /// or when the reply carries no code, so a missing answer fails the test instead of passing for
    /// 0.
    /// </summary>
    static int Code(Player player, ByteStream request, string reply) =>
        int.Parse(Regex.Match(player.Ask(request).First(line => line.StartsWith($"reply {reply} ")), @"code:(\d+)").Groups[1].Value);

    int FindCompany(Player player)
    {
        // The code is read before the six seconds pass, so it is the answer to the request itself;
        // the seconds give company the time to gather.
        int code = Code(player, Module_49.write_49_2(Thicket), "49/2");
        for (int second = 0; second < 6; second++) World.Advance(1);
        return code;
    }

    static int Enter(Player player, uint nest = FirstNest) => Code(player, Module_49.write_49_22(Thicket, nest), "49/22");

    static void Arrive(Player player)
    {
        player.Ask(Module_4.write_4_2());
        player.Ask(Module_4.write_4_3());
    }

    /// <summary>
    /// Needs a hero who stands in a dungeon: Place must be set and its rules must be DungeonRules.
    /// It goes through World.Step, so the victory is handled as part of the world's own run.
    /// </summary>
    void Win(Player player) => World.Step("test", () => ((DungeonRules)player.Hero.Place!.Rules).End(won: true));

    [Fact]
    public void Only_members_on_the_green_go_after_robbers_and_only_while_there_are_any()
    {
        var (mira, stranger) = (Come("Mira"), Come("Stranger", joins: false));
        Assert.Equal(54509, Code(stranger, Module_4.write_4_1(Green, 0, 0, 0), "4/1"));
        // Each refusal has its own code: 43141 while no robbers are about, 44912 for somebody
        // without a guild, and 43143 for a member who is not on the green.
        Assert.Equal(43141, FindCompany(mira));
        mira.Received();
        World.Console.Run("activity 138 30");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 4/36 ") && line.Contains("npcId:1051"));
        Assert.DoesNotContain(stranger.Received(), line => line.StartsWith("reply 4/36 "));
        Assert.Equal(44912, FindCompany(stranger));
        mira.GoTo(Town);
        Assert.Equal(43143, FindCompany(mira));
        World.Console.Run("activity 138 0");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 31/57 ") && line.EndsWith("state:0"));
        // A client whose clock is late would announce it now.
        Assert.Matches("id:138 [^}]*signUp:2}", stranger.Received().Last(line => line.StartsWith("reply 53/8 ")));
    }

    [Fact]
    public void Mercenaries_stay_for_the_next_nest_and_go_home_with_the_raid()
    {
        var mira = Come("Mira");
        World.Console.Run("activity 138 30");
        FindCompany(mira);
        Enter(mira);
        Arrive(mira);
        Win(mira);
        mira.Ask(Module_8.write_8_4(false, 0, 0, 0));
        World.Advance(1);
        mira.GoTo(Green);
        // The team must outlast these sixteen seconds on the green and still have its robots,
        // since only the end of the activity may dissolve it.
        for (int second = 0; second < 16; second++) World.Advance(1);
        var teams = World.Feature<Teams>();
        Assert.NotEmpty(teams.Of(mira.Hero)!.Robots);
        // Clients tell where they are now.
        mira.Ask(Module_50.write_50_11(Green, 1, 999));
        World.Console.Run("activity 138 0");
        Assert.Null(teams.Of(mira.Hero));
    }

    [Fact]
    public void A_restart_brings_no_robbers_back_and_leads_a_team_into_its_fight_again()
    {
        var mira = Come("Mira");
        World.Console.Run("clock 18:46");
        World.Advance(1);
        // Collects what a client is told about the first nest on coming to the green. Comparing
        // two such texts shows whether the nest's state has changed.
        string Nest() => string.Join(' ', mira.GoTo(Green).FindAll(line => line.StartsWith("reply 31/56 ") && line.Contains($":{FirstNest} ")));
        FindCompany(mira);
        Enter(mira);
        Arrive(mira);
        Win(mira);
        mira.Ask(Module_8.write_8_4(false, 0, 0, 0));
        World.Advance(1);
        string left = Nest();
        Restart();
        mira = Enter("Mira");
        World.Advance(1);
        Assert.Equal(left, Nest());

        Enter(mira);
        Arrive(mira);
        // This restart falls into the middle of a fight. Afterwards Mira only enters the world and
        // reports her arrival, without asking for the nest again, and must still be in the
        // thicket.
        Restart();
        mira = Enter("Mira");
        World.Advance(1);
        Arrive(mira);
        Assert.Equal(Thicket, mira.Hero.Place!.Map);
        Win(mira);
        mira.Ask(Module_8.write_8_4(false, 0, 0, 0));
        World.Advance(1);
        Assert.NotEqual(left, Nest());
    }

    [Fact]
    public void A_nest_is_free_again_for_those_who_come_after_a_defeat_and_three_victories_a_day_are_rewarded()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        World.Console.Run("activity 138 30");
        // The pair is worked out from left to right, so Mira's six seconds are over before Bert
        // asks.
        Assert.Equal((0, 0), (FindCompany(mira), FindCompany(bert)));
        Assert.Equal(0, Enter(mira));
        Arrive(mira);
        Assert.Equal(43142, Enter(bert));
        // Leaving without Win counts as the defeat, which has to free the nest Bert was just
        // refused.
        mira.Ask(Module_8.write_8_4(false, 0, 0, 0));
        World.Advance(1);
        mira.GoTo(Green);
        for (int victory = 1; victory <= 4; victory++)
        {
            // The others of a team are waited for.
            for (int second = 0; second < 16; second++) World.Advance(1);
            Assert.Equal(0, FindCompany(mira));
            // Wanderers may be after one of them.
            Assert.Contains(Enumerable.Range(0, 3), nest => Enter(mira, FirstNest + (uint)nest) == 0);
            Arrive(mira);
            mira.Received();
            ulong gold = mira.Hero.Goods.Count(900003);
            Win(mira);
            Assert.Equal(victory <= 3, mira.Hero.Goods.Count(900003) > gold);
            var told = mira.Received();
            Assert.Contains(told, line => line.StartsWith("reply 31/55 ") && line.Contains("id:900013"));
            // The four rounds must tell 2, 1, 0 and 0; without the lower bound the last would be
            // expected as -1. The fourth victory brings no gold, but the 31/55 message still
            // comes.
            Assert.Contains(told, line => line == $"reply 31/68 GuildRobberTimes remain:{Math.Max(0, 3 - victory)}");
            mira.Ask(Module_8.write_8_4(false, 0, 0, 0));
            World.Advance(1);
            mira.GoTo(Green);
        }
        Restart();
        Assert.Contains("reply 31/68 GuildRobberTimes remain:0", Enter("Mira").Welcome);
    }

    [Fact]
    public void Who_follows_a_call_comes_to_the_green_and_from_there_into_the_fight()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        bert.GoTo(Town);
        Assert.NotEqual(0, Code(bert, Module_4.write_4_1(Thicket, 0, 0, FirstNest), "4/1"));
        World.Console.Run("activity 138 30");
        mira.Received();
        World.Console.Run("raidcall");
        var told = mira.Received();
        Assert.Contains(told, line => line.StartsWith("reply 31/75 ") && line.Contains($"\"{Thicket}\""));
        uint nest = uint.Parse(Regex.Match(told.Single(line => line.StartsWith("reply 31/58 ")), @"npcId:(\d+)").Groups[1].Value);

        // From town the way leads to the green, and then into the thicket with whoever has called.
        Assert.Equal((0, Green), (Code(bert, Module_4.write_4_1(Thicket, 0, 0, nest), "4/1"), bert.Hero.Character.Map));
        Arrive(bert);
        World.Advance(5);
        World.Advance(1);
        Assert.Equal(Thicket, bert.Hero.Character.Map);
        // Empties what Mira has been told so far, so that the count checked below must stem from
        // Bert's arrival.
        mira.Received();
        Arrive(bert);
        Assert.Contains("reply 31/69 GuildRobberCount remainCount:1", mira.Received());
        Assert.NotEqual(0, Code(mira, Module_4.write_4_1(Thicket, 0, 0, nest), "4/1"));
        Win(bert);
        bert.Ask(Module_8.write_8_4(false, 0, 0, 0));
        World.Advance(1);
        bert.GoTo(Green);
        World.Advance(5);

        // The caller has gone its way, and can call again.
        World.Console.Run("raidcall");
        mira.Ask(Module_4.write_4_1(Thicket, 0, 0, nest));
        World.Advance(1);
        Assert.Equal((Thicket, Green), (mira.Hero.Character.Map, bert.Hero.Character.Map));
    }
}
