/*
 * Plays the 155 messages as a client would and checks the replies as text. Noble prepares a hero
 * of level 50 in Town, Standing reads its 155/4 line, and FirstRival and Rivals cut out of that
 * line whom Duel may challenge. Where a test is about the crown, console orders set rank and
 * popularity, so no duels are fought for it. Reading a player's messages also empties them, so a
 * read before the event keeps older lines out of the check.
 */
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Tasks count, ranks are claimed once, and the nights are settled also when nobody is there.</summary>
public sealed class KingWarRuleTests : PracticeTest
{
    const uint Glove = 100015;

    Player Noble(string name)
    {
        var player = Enter(name);
        player.GoTo(Town);
        World.Console.Run("level 50");
        return player;
    }

    static string Standing(Player player) => player.Ask(Module_155.write_155_4()).Find(line => line.StartsWith("reply 155/4 "))!;

    /// <summary>
    /// Plays a duel through: the challenge, the entry by 4/2 and 4/3, the waiting time, then the
    /// result. The same result is sent twice and only the first may be answered, so one fight
    /// cannot count twice.
    /// </summary>
    void Duel(Player player, byte type, ulong foe, byte result)
    {
        Assert.Contains("reply 155/5 KingHegemonyChallengeTheObject code:0", string.Join('\n', player.Ask(Module_155.write_155_5(type, foe))));
        player.Ask(Module_4.write_4_2());
        player.Ask(Module_4.write_4_3());
        Wait(LongDuel);
        Assert.Single(player.Ask(Module_155.write_155_10(result)), line => line.StartsWith("reply 155/10 "));
        Assert.Empty(player.Ask(Module_155.write_155_10(result)).FindAll(line => line.StartsWith("reply 155/10 ")));
        player.GoTo(Town);
    }

    /// <summary>
    /// An empty list leaves the group empty, and ulong.Parse then throws instead of giving a false
    /// rival.
    /// </summary>
    static ulong FirstRival(string standing) => ulong.Parse(System.Text.RegularExpressions.Regex.Match(standing, "challengeObject:\\[\\{roleId:(\\d+)").Groups[1].Value);

    [Fact]
    public void A_rank_is_won_and_claimed_once()
    {
        var mira = Noble("Mira");
        mira.Hero.Goods.Grant(new Goods(Glove, 2));
        ulong rival = FirstRival(Standing(mira));
        Assert.Contains("code:55502", mira.Ask(Module_155.write_155_5(0, 7))[0]);
        // Before the duel both claims get 55503, the same code that a second claim gets below.
        Assert.Contains("code:55503", mira.Ask(Module_155.write_155_14(1, 0))[0]);
        Assert.Contains("code:55503", mira.Ask(Module_155.write_155_14(0, 1))[0]);
        Duel(mira, 0, rival, 0);
        // Two gloves were granted and one is left, so the duel has cost one.
        Assert.Equal(1u, mira.Hero.Goods.Count(Glove));
        Assert.Contains("code:55505", mira.Ask(Module_155.write_155_5(0, rival))[0]);
        Assert.Contains(mira.Ask(Module_155.write_155_14(1, 0)), line => line.StartsWith("reply 155/14 KingHegemonyActivationAward code:0"));
        Assert.Contains(mira.Ask(Module_155.write_155_14(1, 0)), line => line.Contains("code:55503"));
        Restart();
        Assert.Contains("nobility:1", Standing(Enter("Mira")));
    }

    [Fact]
    public void Contenders_duel_each_other_and_both_read_of_it()
    {
        var (mira, bert) = (Noble("Mira"), Noble("Bert"));
        World.Console.Run("king rank 7");
        mira.Hero.Goods.Grant(new Goods(Glove, 2));
        // Until the other player is among those who can be chosen.
        string standing = Standing(mira);
        // The space after the id keeps 12 from matching 123. Each 155/9 may bring other rivals;
        // after 200 tries the loop simply ends, and Duel has to show whether Bert can be
        // challenged.
        for (int tries = 0; tries < 200 && !Rivals(standing).Contains($"roleId:{bert.Hero.Id} "); tries++)
        {
            mira.Ask(Module_155.write_155_9());
            standing = Standing(mira);
        }
        Duel(mira, 2, bert.Hero.Id, 0);
        Assert.Contains("\"Bert\"", mira.Ask(Module_155.write_155_11())[0]);
        string told = bert.Ask(Module_155.write_155_11()).Find(line => line.StartsWith("reply 155/11 "))!;
        Assert.Contains("type:1", told);
        Assert.Contains("\"Mira\"", told);
    }

    /// <summary>
    /// Cuts the line down to the rivals, so that an id elsewhere in it does not count. It throws
    /// when either label is missing.
    /// </summary>
    static string Rivals(string standing) => standing[standing.IndexOf("challengeObject:")..standing.IndexOf("contention:")];

    [Fact]
    public void An_open_window_sees_who_is_crowned_at_ten()
    {
        var mira = Noble("Mira");
        Standing(mira);
        World.Console.Run("king rank 7");
        World.Console.Run("king popular 250");
        World.Console.Run("clock 21:59:50");
        mira.Received();
        // Forty seconds from 21:59:50 lead to 22:00:30, past the hour. Both lines must then come
        // unasked.
        World.Advance(40);
        var told = mira.Received();
        Assert.Contains(told, line => line.StartsWith("reply 155/1 ") && line.Contains($"surfaceInfo:[{{id:{mira.Hero.Id} "));
        Assert.Contains(told, line => line.StartsWith("reply 155/4 ") && line.Contains("nobility:8"));
    }

    [Fact]
    public void The_crown_is_given_while_nobody_plays()
    {
        var mira = Noble("Mira");
        World.Console.Run("king rank 7");
        World.Console.Run("king popular 250");
        World.Console.Run("away 30");
        mira = Enter("Mira");
        Assert.Contains("nobility:8", Standing(mira));
        Assert.Contains($"surfaceInfo:[{{id:{mira.Hero.Id} ", mira.Ask(Module_155.write_155_1())[0]);
        string letters = string.Join('\n', mira.Ask(Module_12.write_12_1()));
        Assert.Single(System.Text.RegularExpressions.Regex.Matches(letters, "The crown has spoken"));
        // Nobody bows to themselves.
        Assert.Contains("code:55506", mira.Ask(Module_155.write_155_3())[0]);
    }
}
