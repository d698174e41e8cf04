/*
 * Plays out the quarry's digs and raids by sending the requests a client would send and reading
 * the reply lines. Employer brings a player of sufficient level to the quarry; a raid or a
 * recovery is then asked for with 160/5 or 160/7, Arrive enters the duel and lets its time pass,
 * and 160/6 or 160/8 reports the result. The replayId from the victim's 160/10 line ties a
 * recovery to the raid it answers. Reputation serves as the measure of what was taken and brought
 * back.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Two players at one quarry: what one takes the other loses, once, and it comes back once.</summary>
public sealed class QuarryRuleTests : PracticeTest
{
    const uint Quarry = 37101;

    Player Employer(string name)
    {
        var player = Enter(name);
        World.Console.Run("level 45");
        player.GoTo(Quarry);
        // Drops the lines of the arrival, so that later searches see only what follows.
        player.Received();
        return player;
    }

    /// <summary>
    /// The space after the code matters: without it 160/1 would also match 160/10. The latest line
    /// counts, and Last throws if there is none.
    /// </summary>
    static string Line(IEnumerable<string> lines, string code) => lines.Last(line => line.StartsWith($"reply {code} "));
    /// <summary>
    /// Takes the first number that follows the field's name; where the field is missing, the empty
    /// group makes Parse throw and the test fails.
    /// </summary>
    static int Number(string line, string field) => int.Parse(System.Text.RegularExpressions.Regex.Match(line, $"{field}:(\\d+)").Groups[1].Value);
    static ulong Fame(Player player) => player.Hero.Goods.Count(Money.Reputation);

    /// <summary>Goes to the duel, and fights it.</summary>
    void Arrive(Player player)
    {
        // The two requests complete the change of map that the accepted raid has begun. The result
        // may be reported only after the wait.
        player.Ask(Module_4.write_4_2());
        player.Ask(Module_4.write_4_3());
        Wait(LongDuel);
    }

    [Fact]
    public void Loot_changes_hands_once_and_comes_back_once()
    {
        var (mira, bert) = (Employer("Mira"), Employer("Bert"));
        Assert.Contains("code:0", Line(mira.Ask(Module_160.write_160_3()), "160/3"));
        // A second dig is refused while the first one still runs.
        Assert.Contains("code:56002", Line(mira.Ask(Module_160.write_160_3()), "160/3"));

        Assert.Contains("code:0", Line(bert.Ask(Module_160.write_160_5(mira.Hero.Id)), "160/5"));
        Arrive(bert);
        Assert.Contains("isWin:1", Line(bert.Ask(Module_160.write_160_6(mira.Hero.Id, 1)), "160/6"));
        // Reporting the same victory again gets no reply at all, so the loot cannot be paid twice.
        Assert.DoesNotContain(bert.Ask(Module_160.write_160_6(mira.Hero.Id, 1)), line => line.StartsWith("reply 160/6 "));
        ulong loot = Fame(bert);
        Assert.True(loot > 0);
        bert.GoTo(Quarry);
        // The same raider may not come to the same dig again, even after returning to the quarry.
        Assert.Contains("code:56006", Line(bert.Ask(Module_160.write_160_5(mira.Hero.Id)), "160/5"));

        int replay = Number(Line(mira.Received(), "160/10"), "replayId");
        Assert.Contains("code:0", Line(mira.Ask(Module_160.write_160_7(mira.Hero.Id, (ulong)replay)), "160/7"));
        Arrive(mira);
        mira.Ask(Module_160.write_160_8(mira.Hero.Id, (ulong)replay, 1));
        // Mira ends with exactly what Bert gained. A second attempt on the same replay then gets
        // 56007, because the loot is already back.
        Assert.Equal(loot, Fame(mira));
        mira.GoTo(Quarry);
        Assert.Contains("code:56007", Line(mira.Ask(Module_160.write_160_7(mira.Hero.Id, (ulong)replay)), "160/7"));
    }

    [Fact]
    public void Somebody_else_may_bring_the_loot_back_and_is_thanked()
    {
        var (mira, bert, finn) = (Employer("Mira"), Employer("Bert"), Employer("Finn"));
        mira.Ask(Module_160.write_160_3());
        bert.Ask(Module_160.write_160_5(mira.Hero.Id));
        Arrive(bert);
        bert.Ask(Module_160.write_160_6(mira.Hero.Id, 1));
        ulong loot = Fame(bert), replay = (ulong)Number(Line(mira.Received(), "160/10"), "replayId");
        Assert.Contains("code:0", Line(mira.Ask(Module_160.write_160_14(replay)), "160/14"));
        // Finn's lines are emptied after the first call for help, so the empty list further down
        // proves that the refused second call reached nobody.
        finn.Received();
        Assert.Contains($"code:{Calls.StillHeard} ", Line(mira.Ask(Module_160.write_160_14(replay)), "160/14"));
        Assert.Empty(finn.Received());

        // Nobody wins against themselves.
        Assert.Contains("state:1", Line(bert.Ask(Module_160.write_160_16(mira.Hero.Id, replay)), "160/16"));
        Assert.Contains("state:0", Line(finn.Ask(Module_160.write_160_16(mira.Hero.Id, replay)), "160/16"));
        Assert.Contains("code:0", Line(finn.Ask(Module_160.write_160_7(mira.Hero.Id, replay)), "160/7"));
        Arrive(finn);
        Assert.Contains("isFirstWin:1", Line(finn.Ask(Module_160.write_160_8(mira.Hero.Id, replay, 1)), "160/8"));
        // The owner gets the whole loot back, and the helper's 50 are paid on top, not taken out
        // of it.
        Assert.Equal((loot, 50ul), (Fame(mira), Fame(finn)));
        Assert.Contains("\"Finn\"", Line(mira.Received(), "160/18"));
        finn.GoTo(Quarry);
        // The same question gave Finn state 0 before his duel; now that the loot is back it gives
        // 1.
        Assert.Contains("state:1", Line(finn.Ask(Module_160.write_160_16(mira.Hero.Id, replay)), "160/16"));
    }

    /// <summary>Who leaves, or whose line is cut, has lost, and the attempt is gone.</summary>
    [Fact]
    public void Who_leaves_a_duel_has_lost_it()
    {
        var bert = Employer("Bert");
        // Employer has thrown away the lines of the first arrival, so Bert leaves and comes back
        // to get the 160/4 list again. The first miner in it is the victim.
        bert.GoTo(Town);
        int victim = Number(Line(bert.GoTo(Quarry), "160/4"), "minerId");
        Assert.Contains("code:0", Line(bert.Ask(Module_160.write_160_5((ulong)victim)), "160/5"));
        Arrive(bert);
        bert.GoTo(Town);
        var back = bert.GoTo(Quarry);
        // The attempt is used up although the duel was never finished: 4 are left.
        Assert.Contains("pillageRemainTimes:4", Line(back, "160/1"));
        // The clock of the duel has stopped.
        Assert.Contains("expire:999999", Line(back, "8/8"));
        // A victory reported after leaving is not answered and brings no reputation.
        Assert.Empty(bert.Ask(Module_160.write_160_6((ulong)victim, 1)));
        Assert.Equal(0ul, Fame(bert));

        // The client does not report that the time is over.
        bert.Ask(Module_160.write_160_5((ulong)victim));
        Arrive(bert);
        // No result is sent this time. After 125 more seconds the world itself closes the duel as
        // lost.
        World.Advance(125);
        Assert.Contains("isWin:0", Line(bert.Received(), "160/6"));
    }

    [Fact]
    public void A_dig_and_its_digger_survive_a_restart_and_pay_once()
    {
        var mira = Employer("Mira");
        World.Console.Run("give 900001 80");
        Assert.Contains("digRemainTimes:4 digMaxTimes:4", Line(mira.Ask(Module_136.write_136_4(22)), "160/1"));
        Assert.Contains("minerLevel:4", Line(mira.Ask(Module_160.write_160_2(1)), "160/2"));
        mira.Ask(Module_160.write_160_3());
        // Code 56004 stands for a dig that cannot be collected: here because it is still running,
        // at the end because it has been paid already.
        Assert.Contains("code:56004", Line(mira.Ask(Module_160.write_160_9(1)), "160/9"));
        Restart();
        // After the restart the player must enter again, as the old object belongs to the world
        // that has ended.
        mira = Enter("Mira");
        World.Console.Run("quarry end");
        Assert.Contains("code:0", Line(mira.Ask(Module_160.write_160_9(1)), "160/9"));
        Assert.Equal(4ul, mira.Hero.Goods.Count(100003));
        Assert.Contains("code:56004", Line(mira.Ask(Module_160.write_160_9(1)), "160/9"));
    }

    /// <summary>Also while the hero is away: somebody comes to each dig, and every second one loses something.</summary>
    [Fact]
    public void Every_second_dig_is_robbed()
    {
        var mira = Employer("Mira");
        // The expected results of two digs in a row. Both rounds share one world, because whether
        // a dig is robbed depends on the one before it.
        foreach (string found in (string[])["state:3", "replayId:2"])
        {
            mira.Ask(Module_160.write_160_3());
            // The line is cut before time moves on, so the dig ends and is visited while the hero
            // is away.
            mira.Client.Wire.Close();
            World.Console.Run("away 1");
            mira = Enter("Mira");
            Assert.Contains("finishTime:1", Line(mira.Welcome, "160/15"));
            Assert.Contains(found, Line(mira.Ask(Module_160.write_160_9(0)), "160/9"));
            // Collects the pay, so that the next round can start a new dig.
            mira.Ask(Module_160.write_160_9(1));
        }
    }
}
