/*
 * Covers two kinds of places: gates that heroes contend for and fallen stars that ask for gear and
 * attempts. A gate test opens the gates, by command or by letting time pass, sends heroes in with
 * GoTo, wounds the keeper through Strike and reads the holder from the latest 156/2 report. Gold
 * is compared before and after a step to see who was paid and that it happened once. Admission
 * gives the code with which a place lets in or refuses.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Who holds a gate, and what that pays; and the stars that have fallen for one hero alone.</summary>
public sealed class GateRuleTests : PracticeTest
{
    const uint Ember = 17201, Ram = 17401, StarTicket = 100054, Gold = 900003, Diamonds = 900001;

    Player Come(string name) => Come(name, level: 40);

    void Strike(Player player, double share) => World.Step("test", () =>
    {
        var place = player.Hero.Place!;
        // Single throws unless exactly one beast stands there, so a strike needs a living keeper.
        // The hurt is a share of full health: 0.2 takes a fifth, 1 fells it from any state.
        var keeper = place.Beasts.Values.Single();
        World.Feature<Monsters>().Wound(place, keeper, (ulong)(keeper.HpFull * share), player.Hero);
    });

    /// <summary>
    /// Takes the name from the entry that carries isCurOccupy:1. The [^}]* cannot cross a closing
    /// brace, so one hero's name is not paired with another's flag. Without a holder the result is
    /// empty.
    /// </summary>
    static string Holder(Player player) => Regex.Match(player.Received().Last(line => line.StartsWith("reply 156/2 ")), @"name:""?(\w+)[^}]*isCurOccupy:1").Groups[1].Value;

    [Fact]
    public void A_gate_is_taken_by_whoever_strikes_its_holder_down_and_each_second_pays()
    {
        var (mira, bert) = (Come("Mira"), Come("Bert"));
        Assert.Equal(55601, Admission(mira, Ember));
        Assert.DoesNotContain("nextOpenTime:0", Answer(mira, Module_156.write_156_1(), "156/1"));
        World.Console.Run("activity 498 20");
        Assert.Contains("aliveMaps:[17201 17202 17203]", mira.Received().Last(line => line.StartsWith("reply 156/1 ")).Replace(",", ""));
        mira.GoTo(Ember);
        bert.GoTo(Ember);
        // Sends the wanderers off, so that only Mira and Bert can take the gate or hurt each
        // other.
        World.Step("test", () => mira.Hero.Place!.Wanderers.ToList().ForEach(World.Feature<Fighters>().Dismiss));
        // Mira strikes first but lightly, Bert twenty times as hard. She holds the gate all the
        // same, until he strikes her down.
        Strike(mira, 0.01);
        Strike(bert, 0.2);
        Wait(1);
        Assert.Equal("Mira", Holder(bert));
        World.Step("test", () => World.Feature<Health>().Die(mira.Hero, bert.Hero));
        Wait(1);
        Assert.Equal("Bert", Holder(bert));
        // A minute in Bert's hands is what sets the two rewards apart: below, his gold has to grow
        // more than ten times as much as hers.
        Wait(60);

        ulong before = bert.Hero.Goods.Count(Gold), shared = mira.Hero.Goods.Count(Gold);
        Strike(bert, 1);
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 156/3 "));
        // One blow earns a little, and no more.
        Assert.True(bert.Hero.Goods.Count(Gold) - before > 10 * (mira.Hero.Goods.Count(Gold) - shared) && mira.Hero.Goods.Count(Gold) > shared);
        Assert.DoesNotContain("17201", Answer(bert, Module_156.write_156_1(), "156/1"));
        before = bert.Hero.Goods.Count(Gold);
        // The gate has paid already when it fell, so the end of the activity must add nothing.
        World.Console.Run("activity 498 0");
        Assert.Equal(before, bert.Hero.Goods.Count(Gold));
    }

    [Fact]
    public void The_hour_of_the_gates_goes_on_after_a_restart_and_pays_once()
    {
        Come("Mira");
        // Here the gates open because time passes, not by the activity command, so the restart
        // falls into an hour that is still running.
        World.Console.Run("away 8.8");
        var mira = Come("Mira");
        Wait(2);
        mira.GoTo(Ember);
        Strike(mira, 1);
        ulong paid = mira.Hero.Goods.Count(Gold);
        Restart();
        mira = Enter("Mira");
        Wait(3);
        string gates = Answer(mira, Module_156.write_156_1(), "156/1");
        // The gate that was taken stays closed after the restart while the next one is still open,
        // so both the hour and its outcome were kept.
        Assert.True(!gates.Contains("17201") && gates.Contains("17202"), gates);
        Wait(1500);
        Assert.Equal(paid, mira.Hero.Goods.Count(Gold));
    }

    [Fact]
    public void Each_return_to_a_gate_takes_longer()
    {
        var mira = Come("Mira");
        World.Console.Run("activity 498 20");
        foreach (int wait in (int[])[10, 15, 20])
        {
            mira.GoTo(Ember);
            mira.GoTo(Town);
            // Four seconds short of the wait she is refused, and after four more the next round
            // can enter: 6 + 4, then 11 + 4, then 16 + 4 seconds.
            Wait(wait - 4);
            Assert.Equal(55602, Admission(mira, Ember));
            // Signing in anew is no way round it.
            mira = Enter("Mira");
            Assert.Equal(55602, Admission(mira, Ember));
            Wait(4);
        }
        Assert.Equal(0, Admission(mira, Ember));
    }

    [Fact]
    public void Stars_ask_for_star_gear_and_the_client_hears_of_attempts_before_they_are_paid_for()
    {
        var mira = Come("Mira");
        Assert.Equal(40872, Admission(mira, Ram));
        World.Console.Run("wear 112000101 112000102 112000103");
        Assert.Equal(0, Admission(mira, Ram));

        mira.Hero.Goods.Give(new Goods(StarTicket), new Goods(Diamonds, 200));
        var ticket = mira.Hero.Goods.Bag.Items.Single(item => item.GoodsId == StarTicket);
        var heard = mira.Ask(Module_5.write_5_4(ticket.Id, 1));
        // First picks whichever of the two replies came earlier. Only 8/88 is expected to carry
        // the attempts, so the check fails if the use of the ticket is confirmed before the client
        // knows the new number.
        Assert.Contains("remainTimes:3", heard.First(line => line.StartsWith("reply 8/88 ") || line.StartsWith("reply 5/2 ")));
        heard = mira.Ask(Module_136.write_136_4(9));
        Assert.Contains("remainTimes:4 totalTimes:4 buyTimes:1", heard.First(line => line.StartsWith("reply 8/88 ") || line.StartsWith("reply 136/4 ")));
        // The second purchase still succeeds and the third is refused.
        Assert.Equal(0, Code(Answer(mira, Module_136.write_136_4(9), "136/4")));
        Assert.Equal(40874, Code(Answer(mira, Module_136.write_136_4(9), "136/4")));
    }
}
