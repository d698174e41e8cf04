/*
 * Plays three cases of calling others to a team: pay for those who come, the pause between two
 * calls, and what a restart leaves of a team. Players join a guild by asking 31/44 or on entering,
 * calls go out through GuildCalls, request 50/4 or the console, and the checks read reply lines,
 * goods and Teams. World.Advance lets the waiting times pass.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Calls for help within a guild: what the journey does not reach.</summary>
public sealed class GuildCallTests : PracticeTest
{
    const uint Pass = 21021;

    Teams Teams => World.Feature<Teams>();

    [Fact]
    public void Who_leaves_and_comes_again_is_paid_once()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        World.Console.Run("level 22");
        foreach (var player in (Player[])[mira, bert])
        {
            player.GoTo(Town);
            player.Ask(Module_31.write_31_44([]));
        }
        World.Step("a call", () =>
        {
            Teams.Found(mira.Hero, Pass);
            World.Feature<GuildCalls>().CallToTeam(mira.Hero);
        });
        uint reputation = bert.Hero.Goods.Count(Money.Reputation);
        List<uint> paid = [];
        for (int i = 0; i < 3; i++)
        {
            World.Step("comes", () => Teams.Add(Teams.Of(mira.Hero)!, bert.Hero));
            // Before the first win, too.
            if (i == 0)
            {
                World.Step("leaves", () => Teams.Remove(bert.Hero, Teams.Silently));
                World.Step("comes", () => Teams.Add(Teams.Of(mira.Hero)!, bert.Hero));
            }
            World.Step("wins", () => World.Tell(new DungeonWon(bert.Hero, bert.Hero.Place!)));
            paid.Add(bert.Hero.Goods.Count(Money.Reputation) - reputation);
            World.Step("leaves", () => Teams.Remove(bert.Hero, Teams.Silently));
        }
        // The entries are totals since before the first win, not gains per round, so 50, 50, 50
        // means that the first win paid 50 and the two later ones nothing.
        Assert.Equal([50u, 50u, 50u], paid);
    }

    [Fact]
    public void Calls_come_one_at_a_time_and_the_last_one_stands()
    {
        const byte ToGuild = 3;
        Player mira = Come("Mira", 22, joins: true), bert = Come("Bert", 22, joins: true);
        mira.Ask(Module_50.write_50_1(Pass));
        mira.Ask(Module_50.write_50_4(ToGuild, 0));
        Assert.NotEmpty(bert.Received());
        // No time is let pass between these calls, so all three meet the first one still standing,
        // and Bert must hear none of them.
        for (int i = 0; i < 3; i++) Assert.Contains($"code:{Calls.StillHeard} ", Assert.Single(mira.Ask(Module_50.write_50_4(ToGuild, 0))));
        Assert.Empty(bert.Received());
        // A single player may be asked at any time.
        mira.Ask(Module_50.write_50_4(4, bert.Hero.Id));
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 50/4 "));

        for (int i = 0; i < 5; i++)
        {
            World.Advance(20);
            Assert.Contains(mira.Ask(Module_50.write_50_4(ToGuild, 0)), line => line.StartsWith("reply 50/4 TeamInvite code:0"));
        }
        // Splitting at Mira's name gives one part more than there are entries. With the first part
        // skipped a single one must be left, although six calls to the guild went through.
        Assert.Single(bert.Ask(Module_31.write_31_75(0)).Single().Split("roleName:\"Mira\"").Skip(1));
    }

    [Fact]
    public void A_wanderer_to_whom_nobody_came_has_no_team_after_a_restart()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 22");
        mira.GoTo(Town);
        mira.Ask(Module_31.write_31_44([]));
        World.Console.Run("guildcall Ansel");
        var ansel = World.Heroes.Find("Ansel")!;
        Assert.NotNull(Teams.Of(ansel));
        Restart();
        // The team is looked for after this wait, not right after the restart.
        World.Advance(620);
        Assert.Null(Teams.Of(World.Heroes.Find("Ansel")!));
    }
}
