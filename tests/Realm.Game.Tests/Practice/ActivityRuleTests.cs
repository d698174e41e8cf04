/*
 * Tests the points and prizes of daily activities, sign-ups for timed ones and the sale of missed
 * rewards. Requests go through modules 53 and 118 and are judged by their reply text, while
 * counters are read directly from the Activities, Timetable and Studies features. Time, level and
 * attempts are set with console commands, and Happens tells the world of events such as a kill.
 * Many steps build on the counts left by earlier ones, so their order matters.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world allows and refuses of liveness, sign-ups and missed rewards; the journeys show the rest.</summary>
public sealed class ActivityRuleTests : PracticeTest
{
    const uint Herbs = 20101, Champions = 20102, Hollow = 20103, Grounds = 484, Ticket = 100069, Tea = 100049, OldBoneKey = 2008;

    /// <summary>
    /// Looked up at each use instead of being kept, so that it also fits the world after a restart.
    /// </summary>
    Activities Activities => World.Feature<Activities>();

    /// <summary>
    /// Level 25 is enough for the sign-up that a newcomer is refused below.
    /// </summary>
    Player Grown(string name = "Mira")
    {
        var player = Enter(name);
        World.Console.Run("level 25");
        return player;
    }

    /// <summary>
    /// Tells the news within a step of the world, as the tests below also do when they call
    /// TakePart.
    /// </summary>
    void Happens(WorldEvent news) => World.Step("test", () => World.Tell(news));

    [Fact]
    public void Points_stop_at_the_cap_and_chests_and_prizes_pay_once_when_earned_and_with_room()
    {
        var mira = Grown();
        Assert.Contains("code:5301", mira.Ask(Module_53.write_53_6(Herbs)).Single());
        // 200 attempts go far beyond what gives points: the chest at 20 stays shut until two
        // champions bring the sum to exactly 20.
        World.Console.Run($"attempt {Herbs} 200");
        Assert.Contains("code:45301", mira.Ask(Module_53.write_53_3(20)).Single());
        World.Console.Run($"attempt {Champions} 2");
        Assert.Equal(20, Activities.Liveness(mira.Hero));
        // 20 points are more than 7, yet 7 is refused: the number must be that of a chest, not
        // just one that has been reached.
        Assert.Contains("code:45301", mira.Ask(Module_53.write_53_3(7)).Single());
        Assert.Contains("reply 53/3 LivenessGetReward code:0 id:20", mira.Ask(Module_53.write_53_3(20)));
        // Takes the prize for herbs while there is room; the same request after the restart must
        // be refused as paid.
        mira.Ask(Module_53.write_53_6(Herbs));

        Restart();
        mira = Enter("Mira");
        // The bag is filled only now, so the champions' prize is earned but finds no room. A chest
        // already opened is still refused with its own code.
        while (mira.Hero.Goods.Give(new Goods(OldBoneKey, 99)) == 0) { }
        Assert.Contains("code:45302", mira.Ask(Module_53.write_53_3(20))[^1]);
        Assert.Contains("code:5301", mira.Ask(Module_53.write_53_6(Herbs)).Single());
        Assert.Contains("code:65006", mira.Ask(Module_53.write_53_6(Champions)).Single());
        // isReward:1 shows that the refused prize has not been lost and can still be fetched.
        Assert.Contains($"{{id:{Champions} value:10 count:2 totalTimes:2 isReward:1}}", mira.Ask(Module_53.write_53_1()).Single());
    }

    [Fact]
    public void Herbs_and_the_hollow_count_by_themselves_and_only_so_often()
    {
        var mira = Grown();
        mira.GoTo(Field);
        World.Console.Run("activity 20111");
        // Seven gatherings of 7101 and one of 7102 leave Herbs at 5, where counting stops. The
        // goods of the running activity are not held back by that: 14 are two for each of the
        // seven.
        for (int picked = 0; picked < 7; picked++) Happens(new Gathered(mira.Hero, 7101, IsMonster: false));
        Happens(new Gathered(mira.Hero, 7102, IsMonster: false));
        mira.GoTo(Cave);
        Happens(new DungeonWon(mira.Hero, mira.Hero.Place!));
        Assert.Equal([5, 1, 1], [Activities.Used(mira.Hero, Herbs), Activities.Used(mira.Hero, Hollow), Activities.Used(mira.Hero, 20111)]);
        Assert.Equal((35, 14u), (Activities.Liveness(mira.Hero), mira.Hero.Goods.Count(2111)));
    }

    [Theory]
    [InlineData(20113, Money.Gold)]
    [InlineData(20114, Money.Pearls)]
    public void A_boss_counts_as_a_champion_and_pays_more_while_an_activity_runs(uint key, uint goods)
    {
        var mira = Grown();
        mira.GoTo(Wood);
        var boss = mira.Hero.Place!.Beasts.Values.First(beast => beast.Kind.quality == Beast.Boss);
        // The first kill comes before the activity starts and before the goods are counted, so the
        // comparison rests on the second kill alone.
        Happens(new Killed(mira.Hero, boss, mira.Hero.Place));
        uint before = mira.Hero.Goods.Count(goods);
        World.Console.Run($"activity {key} 1");
        Happens(new Killed(mira.Hero, boss, mira.Hero.Place));
        Assert.True(mira.Hero.Goods.Count(goods) > before);
        Assert.Equal(20, Activities.Liveness(mira.Hero));
        // The run was started with a length of 1, and 61 goes past its end.
        World.Advance(61);
        Assert.False(World.Feature<Timetable>().IsRunning(key));
    }

    [Fact]
    public void Who_took_part_in_the_morning_may_still_sign_up_for_the_evening()
    {
        // Morning and Evening are two runs of the same activity, Tower: the sign-up names Tower,
        // the states are listed by run.
        const uint Morning = 101, Evening = 106, Tower = 402;
        var mira = Grown();
        World.Console.Run("level 40");
        World.Console.Run("clock 10:20:00");
        World.Console.Run($"activity {Morning}");
        World.Step("test", () => World.Feature<Timetable>().TakePart(mira.Hero, Morning));
        string States() => mira.Ask(Module_53.write_53_8()).Single();
        // In the pattern [^}] keeps each search within one entry of the list. Morning stands at 2
        // after taking part; Evening ends with endTime, so it has no signUp yet.
        Assert.Matches($@"id:{Morning} [^}}]*signUp:2.*id:{Evening} [^}}]*endTime:\d+}}", States());
        Assert.Contains("code:0", string.Concat(mira.Ask(Module_53.write_53_9(Tower))));
        // Signing up gives Evening a 1 and leaves Morning at 2.
        Assert.Matches($@"id:{Morning} [^}}]*signUp:2.*id:{Evening} [^}}]*signUp:1", States());
        World.Step("test", () => World.Feature<Timetable>().TakePart(mira.Hero, Evening));
        // Both runs were attended, yet Tower counts once.
        Assert.Equal((15, 1), (Activities.Liveness(mira.Hero), Activities.Used(mira.Hero, Tower)));
    }

    [Theory]
    [InlineData(20115, Wood, 2112)]
    [InlineData(20116, Cave, 2005)]
    public void An_activity_gives_its_goods_only_on_its_own_map(uint key, uint map, uint goods)
    {
        var mira = Grown();
        World.Console.Run($"activity {key}");
        mira.GoTo(Field);
        // This slime from Field is used on both maps; between the two calls of Gained only the
        // hero's place changes.
        var slime = mira.Hero.Place!.Beasts.Values.First();
        uint Gained()
        {
            uint before = mira.Hero.Goods.Count(goods);
            // Each round tells of a gathering and of a kill, so one helper serves both activities,
            // and thirty rounds leave room for goods that do not come every time.
            for (int round = 0; round < 30; round++)
            {
                Happens(new Gathered(mira.Hero, 7101, IsMonster: false));
                Happens(new Killed(mira.Hero, slime, mira.Hero.Place!));
            }
            return mira.Hero.Goods.Count(goods) - before;
        }
        Assert.Equal(0u, Gained());
        mira.GoTo(map);
        Assert.True(Gained() > 0);
    }

    [Fact]
    public void A_sign_up_needs_the_level_and_a_run_to_come_and_its_gift_comes_once()
    {
        const uint goldRush = 20113, pouch = 1031;
        var mira = Enter("Mira");
        // At the starting level the sign-up is refused for the level, with a code of its own.
        Assert.Contains("code:45312", mira.Ask(Module_53.write_53_9(goldRush)).Single());
        World.Console.Run("level 25");
        // Now the level is high enough, so the refusal is about the run: none of these has one to
        // come.
        foreach (uint past in (uint[])[20111, 20115, 9]) Assert.Contains("code:45311", mira.Ask(Module_53.write_53_9(past))[^1]);
        // Asked twice, but only one pouch may arrive.
        mira.Ask(Module_53.write_53_9(goldRush));
        mira.Ask(Module_53.write_53_9(goldRush));
        Assert.Equal(1u, mira.Hero.Goods.Count(pouch));
    }

    [Fact]
    public void Only_what_was_missed_yesterday_is_sold_from_four_o_clock_and_all_or_nothing()
    {
        var mira = Grown();
        // On the first day there is no yesterday, so nothing is for sale.
        Assert.Contains("code:51801", mira.Ask(Module_118.write_118_4(2))[^1]);
        // Four of the five herbs that count are done, which leaves one to buy back the next day.
        World.Console.Run($"attempt {Herbs} 4");
        World.Console.Run("day");
        // The day has changed but it is not four o'clock yet; the five hours away then take the
        // clock past it.
        Assert.Contains("code:51802", mira.Ask(Module_118.write_118_2(7, 1, 2))[^1]);
        World.Console.Run("away 5");
        mira = Enter("Mira");
        // Emptying the purse first makes the sum exactly 200, whatever the hero started with.
        mira.Hero.Goods.Take(new Goods(Money.Gold, mira.Hero.Goods.Count(Money.Gold)));
        mira.Hero.Goods.Give(new Goods(Money.Gold, 200));
        // 200 is not enough for everything that was missed, and no part of it may be sold instead.
        Assert.DoesNotContain("code:0", mira.Ask(Module_118.write_118_4(2))[^1]);
        // Refused in turn: more than the one that was missed, none at all, an unknown id and an
        // unknown kind of money.
        foreach (var (id, times, money) in ((byte, byte, byte)[])[(7, 2, 2), (7, 0, 2), (99, 1, 2), (7, 1, 3)])
            Assert.DoesNotContain("code:0", mira.Ask(Module_118.write_118_2(id, times, money)).Single());
        Assert.Contains(mira.Ask(Module_118.write_118_2(7, 1, 2)), line => line.Contains("code:0 id:7 gainTimes:1"));
        Assert.Contains("code:51801", mira.Ask(Module_118.write_118_2(7, 1, 2)).Single());
        // 200 - 150 = 50: one purchase was paid, and the refused requests took nothing.
        Assert.Equal(50u, mira.Hero.Goods.Count(Money.Gold));
    }

    [Fact]
    public void A_ticket_adds_a_visit_for_today_and_tea_works_through_a_new_sign_in()
    {
        var mira = Grown();
        mira.Hero.Goods.Give(new Goods(Ticket), new Goods(Tea));
        // FindAll returns a new list, so using up a stack does not disturb the loop.
        foreach (var stack in mira.Hero.Goods[Realm.Practice.World.Store.Bag].Items.FindAll(item => item.GoodsId is Ticket or Tea))
            mira.Ask(Module_5.write_5_3(stack.Id, ""));
        Restart();
        mira = Enter("Mira");
        // The ticket raises the visits from 2 to 3, and the tea adds 50 to 100. Both outlast the
        // restart and are gone on the next day.
        Assert.Equal((3, 50ul), (Activities.Allowed(mira.Hero, Grounds), World.Feature<Studies>().Extra(mira.Hero, 100)));
        World.Console.Run("day");
        Assert.Equal((2, 0ul), (Activities.Allowed(mira.Hero, Grounds), World.Feature<Studies>().Extra(mira.Hero, 100)));
    }
}
