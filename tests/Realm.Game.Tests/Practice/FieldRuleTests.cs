/*
 * Plays out on a running practice world what lies in the fields and what players may do to each
 * other there. A test enters players through the base class, sets the scene with console orders,
 * sends client requests with Ask and reads the reply lines or the hero's state. StandAt and
 * Refuses serve most of the gathering tests: the one puts a hero on a thing, the other looks for a
 * refusal code. The world's time moves only when a test advances it or waits, so the order of
 * requests and waits is part of what is tested.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the fields give once, and what they refuse.</summary>
public sealed class FieldRuleTests : PracticeTest
{
    const uint Herb = 7101, Chest = 7102, Wisp = 7103, Duskmint = 2111, Cellar = 20030, Granary = 20031;

    /// <summary>
    /// Writes the position straight into the character, without a move request, so the world is not
    /// told of any steps on the way. It searches the place where the hero is now, so GoTo must come
    /// first, and First throws if nothing of that kind lies there. What comes back is the id of
    /// this one thing, which the requests need, and not its kind.
    /// </summary>
    uint StandAt(Player player, uint kind)
    {
        var trap = World.Feature<Traps>().In(player.Hero.Place).First(trap => trap.Row.id == kind);
        (player.Hero.Character.X, player.Hero.Character.Y) = (trap.X, trap.Y);
        return trap.Id;
    }

    /// <summary>
    /// One matching line among the replies is enough, wherever it stands, since other news may come
    /// along with the refusal.
    /// </summary>
    static void Refuses(int code, List<string> replies) => Assert.Contains(replies, line => line.Contains($"code:{code}"));

    [Fact]
    public void Gathering_takes_its_time_and_its_key_and_yields_once()
    {
        var mira = Enter("Mira");
        mira.GoTo(Field);
        uint chest = StandAt(mira, Chest);
        // She stands at the chest, so distance cannot be the reason: what is missing is the key.
        Refuses(Inventory.Refused.NotEnough, mira.Ask(Module_62.write_62_1(1, chest)));
        uint herb = StandAt(mira, Herb);
        // The same chest, asked for from beside the herb, is now refused for the distance, so the
        // distance is judged before the key.
        Refuses(46202, mira.Ask(Module_62.write_62_1(1, chest)));
        mira.Ask(Module_62.write_62_1(1, herb));
        // Ending at once is too early and gives nothing, which is why the gathering is begun a
        // second time below before three seconds pass.
        Refuses(46203, mira.Ask(Module_62.write_62_2()));

        mira.Ask(Module_62.write_62_1(1, herb));
        World.Advance(3);
        mira.Ask(Module_62.write_62_2());
        // One code answers both an end without a beginning and a beginning on a herb that is
        // already gathered. The two Duskmint counted at the end therefore come from the single
        // success.
        Refuses(46201, mira.Ask(Module_62.write_62_2()));
        Refuses(46201, mira.Ask(Module_62.write_62_1(1, herb)));
        Assert.Equal(2u, mira.Hero.Goods.Count(Duskmint));
    }

    [Fact]
    public void Beasts_wait_until_whoever_gathers_has_free_hands()
    {
        const uint Pass = 10005, Footprint = 6111;
        var mira = Enter("Mira");
        World.Console.Run("level 31");
        mira.GoTo(Pass);
        uint print = StandAt(mira, Footprint);
        var fox = mira.Hero.Place!.Beasts.Values.First(beast => !beast.IsThing);
        // Puts the fox on the hero and wounds it by 1 in her name, so that it has a reason to
        // attack. The replies that came before are thrown away, and the result counts only the
        // fox's own 13/9 lines from the seconds waited.
        int Bites(int seconds)
        {
            (fox.X, fox.Y) = (mira.Hero.Character.X, mira.Hero.Character.Y);
            World.Step("test", () => World.Feature<Monsters>().Wound(mira.Hero.Place!, fox, 1, mira.Hero));
            mira.Received();
            Wait(seconds);
            return mira.Received().Count(line => line.StartsWith($"reply 13/9 ") && line.Contains($"id:{fox.Id} "));
        }
        // Shows first that this fox does bite within four seconds; without that, the zeros below
        // would prove nothing.
        Assert.NotEqual(0, Bites(4));
        // Four gatherings of three seconds each make twelve seconds in which the fox, wounded anew
        // each round, must not bite.
        for (int step = 0; step < 4; step++)
        {
            mira.Ask(Module_62.write_62_1(1, print));
            Assert.Equal(0, Bites(3));
            mira.Ask(Module_62.write_62_2());
        }
        Wait(3);
        Assert.NotEqual(0, Bites(4));
    }

    [Fact]
    public void Night_falls_over_Emberwood_for_the_harvest_and_everybody_comes_along()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 20");
        mira.GoTo(Wood);
        var day = mira.Hero.Place!;
        int people = day.Wanderers.Count;
        // With 30 minutes the harvest begins and the wood must be in phase 2; with 0 it ends and
        // phase 1 must return.
        foreach (var (minutes, phase) in (ReadOnlySpan<(int, int)>)[(30, 2), (0, 1)])
        {
            World.Console.Run($"activity 20115 {minutes}");
            mira.Received();
            Wait(8);
            // Whoever stands still may be reading something.
            Assert.DoesNotContain(mira.Received(), line => line.StartsWith("reply 4/1 "));
            // One step to the side is enough to set off the switch that eight seconds of standing
            // still did not.
            mira.Client.Send(Module_4.write_4_6((ushort)(mira.Hero.Character.X + 1), mira.Hero.Character.Y));
            Wait(1);
            Assert.Contains(mira.Received(), line => line.StartsWith($"reply 4/1 MapSwitch code:0 mapid:{Wood} "));
            // The switch is complete only after these two requests, so the hero's place is read
            // behind them. The map id stays the same; what differs is the phase.
            mira.Ask(Module_4.write_4_2());
            mira.Ask(Module_4.write_4_3());
            // Counting the wanderers is not enough: each must also name the new place as its own,
            // or it would be listed here and still belong to the old one.
            Assert.Equal((phase, people, true), (mira.Hero.Place!.Phase, mira.Hero.Place.Wanderers.Count, mira.Hero.Place.Wanderers.TrueForAll(one => one.Place == mira.Hero.Place)));
        }
        // The very same place object must come back after the night, not a fresh one with equal
        // contents.
        Assert.Same(day, mira.Hero.Place);
    }

    [Fact]
    public void A_wisp_is_given_once_and_is_not_back_for_who_only_comes_again()
    {
        var mira = Enter("Mira");
        mira.GoTo(Field);
        uint wisp = StandAt(mira, Wisp);
        Assert.Contains(mira.Ask(Module_4.write_4_28(wisp)), line => line.StartsWith("reply 3/2 "));
        // The second request still gets its one answer, but no gain is told beside it.
        Assert.Single(mira.Ask(Module_4.write_4_28(wisp)));
        mira.GoTo(Town);
        Assert.DoesNotContain(mira.GoTo(Field), line => line.Contains($"elemId:{Wisp}"));
    }

    [Fact]
    public void Gold_and_wisps_are_only_for_who_comes_past()
    {
        const uint LostGold = 7104;
        var mira = Enter("Mira");
        mira.GoTo(Field);
        var lying = World.Feature<Traps>().In(mira.Hero.Place);
        Trap wisp = lying.First(trap => trap.Row.id == Wisp), gold = lying.First(trap => trap.Row.id == LostGold);
        // She has only just arrived and stands away from the wisp, so it is refused like a herb
        // out of reach.
        Refuses(46202, mira.Ask(Module_4.write_4_28(wisp.Id)));
        uint owned = mira.Hero.Goods.Count(Money.Gold);
        mira.Ask(Module_3.write_3_69(1));
        Assert.Equal(owned, mira.Hero.Goods.Count(Money.Gold));
        // It flies after a hero who runs on.
        mira.Client.Send(Module_4.write_4_6(gold.X, gold.Y));
        // Moves her off the gold without a request. The claim below can thus only succeed because
        // of the step onto the gold that her client sent before.
        StandAt(mira, Herb);
        mira.Ask(Module_3.write_3_69(1));
        Assert.True(mira.Hero.Goods.Count(Money.Gold) > owned);
    }

    [Fact]
    public void The_cellar_sells_inspiration_up_to_its_limit_and_keeps_the_granary_shut()
    {
        var mira = Enter("Mira");
        World.Console.Run("level 10");
        World.Console.Run($"give {Money.Gold} 9000");
        mira.GoTo(Cellar);
        uint gold = mira.Hero.Goods.Count(Money.Gold);
        // Three purchases at 100 gold each make the 300 that are missing below; the refused fourth
        // must cost nothing.
        for (int i = 0; i < 3; i++) mira.Ask(Module_4.write_4_31(Cellar));
        Refuses(40431, mira.Ask(Module_4.write_4_31(Cellar)));
        Assert.Equal(gold - 300, mira.Hero.Goods.Count(Money.Gold));

        mira.Ask(Module_3.write_3_75(1));
        Assert.Single(mira.Ask(Module_3.write_3_75(1)));
        Refuses(65000, mira.Ask(Module_4.write_4_1(Granary, 0, 0, 0)));
    }

    [Fact]
    public void A_kill_is_told_to_the_killer_and_a_hazard_names_nobody()
    {
        var (mira, bert, tom) = (Enter("Mira"), Enter("Bert"), Enter("Tom"));
        World.Console.Run("level 20");
        foreach (var player in (Player[])[mira, bert, tom])
        {
            player.GoTo(Wood);
            player.Ask(Module_4.write_4_6(50, 9));
            player.Ask(Module_3.write_3_53(Fights.PlayersToo));
        }
        Refuses(40433, mira.Ask(Module_4.write_4_33(Wood, 3)));
        List<string> told = [];
        // The blows go on until Bert is dead, for at most 60 seconds. The list is replaced each
        // round, so at the end it holds the replies to the killing blow alone.
        for (int seconds = 0; !bert.Hero.Dead && seconds < 60; seconds++)
        {
            told = mira.Ask(Blow(bert));
            World.Advance(1);
        }
        Assert.Contains(told, line => line.StartsWith("reply 4/66 ") && line.Contains("Bert"));
        Assert.Contains(tom.Received(), line => line.StartsWith($"reply 4/39 MapKillNotice killerId:{mira.Hero.Id} "));
        // His client reports the same death, and still learns who it was.
        Assert.Contains(bert.Ask(Module_4.write_4_13(bert.Hero.Id)), line => line.StartsWith("reply 4/67 ") && line.Contains("Mira"));
        // A blow against herself stands for a hazard: victim and striker are the same, so neither
        // a kill nor a killer may be told.
        Assert.DoesNotContain(mira.Ask(Blow(mira)), line => line.StartsWith("reply 4/66 ") || line.StartsWith("reply 4/67 "));

        static ByteStream Blow(Player victim) =>
            Module_13.write_13_12([new() { id = victim.Hero.Id, type = ActorKind.Player, hurt = 99999 }]);
    }
}
