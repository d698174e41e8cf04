/*
 * Tests achievements (module 37) and titles (module 42) by sending requests as a player and
 * searching the replies, which come as lines of text. Progress is made with console commands or by
 * telling the world of an event. Enter signs a hero in, and Welcome holds what the server sent on
 * the way; after Restart a player must enter again before asking anything.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world allows and refuses; the journeys show the rest.</summary>
public sealed class AchievementRuleTests : PracticeTest
{
    const uint FiveSlimes = 2011, TwentyFiveSlimes = 2012, HundredSlimes = 2013, OldBoneKey = 2008;

    [Fact]
    public void Every_group_is_listed_before_the_first_progress()
    {
        // Order counts here: the whole list, 37/1, has to come before the first update, 37/3.
        var told = Enter("Mira").Welcome.FindAll(line => line.StartsWith("reply 37/"));
        Assert.StartsWith("reply 37/1 ", told[0]);
        Assert.Contains("{type:4 subtype:6}", told[0]);
        Assert.Contains(told, line => line.StartsWith("reply 37/3 AchieveUpdate type:6 subtype:1 n:1"));
    }

    [Fact]
    public void A_reward_is_paid_once_and_only_when_it_is_earned_and_has_room()
    {
        var mira = Enter("Mira");
        // 25 is enough for FiveSlimes and TwentyFiveSlimes but not for HundredSlimes.
        World.Console.Run("achieve 2 1 25");
        // Stacks of 99 fill the bag until Give returns a refusal, so a reward with goods finds no
        // room.
        while (mira.Hero.Goods.Give(new Goods(OldBoneKey, 99)) == 0) { }
        uint gold = mira.Hero.Goods.Count(Money.Gold);

        Assert.Contains("code:43701", mira.Ask(Module_37.write_37_2(HundredSlimes)).Single());
        Assert.Contains("code:65006", mira.Ask(Module_37.write_37_2(FiveSlimes)).Single());
        // The reward named twice is listed and paid once; then FiveSlimes fails for want of room,
        // and its code is the answer for the batch.
        Assert.Contains($"reply 37/4 AchieveBatchGetReward code:65006 list:[{TwentyFiveSlimes}]",
            mira.Ask(Module_37.write_37_4([TwentyFiveSlimes, TwentyFiveSlimes, FiveSlimes])));

        Restart();
        mira = Enter("Mira");
        // One payment of 500 has survived the restart. FiveSlimes is still waiting in doList,
        // while TwentyFiveSlimes has moved to doneList.
        Assert.Equal(gold + 500, mira.Hero.Goods.Count(Money.Gold));
        Assert.Contains(mira.Welcome, line => line.Contains($"n:25 doList:[{FiveSlimes}] doneList:[{TwentyFiveSlimes}]"));
    }

    [Fact]
    public void Others_see_a_title_until_it_runs_out_and_it_cannot_be_worn_again()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        mira.GoTo(Town);
        bert.GoTo(Town);
        // Taken before the title is worn, so that the same power afterwards shows its bonus is
        // gone.
        ulong power = mira.Hero.Attributes.Power;
        World.Console.Run("title 7 60");
        mira.Ask(Module_42.write_42_2(1, 7));
        Assert.Contains(bert.Received(), line => line.Contains($"{mira.Hero.Id}") && line.Contains("{key:9 value:[7]}"));

        // 62 goes past the 60 the title was given for. Bert is then told key 9 without a value.
        World.Advance(62);
        Assert.Contains(bert.Received(), line => line.Contains($"{mira.Hero.Id}") && line.Contains("{key:9}"));
        Assert.Equal(power, mira.Hero.Attributes.Power);
        Assert.Contains("code:44201", mira.Ask(Module_42.write_42_2(1, 7)).Single());
    }

    [Fact]
    public void What_heroes_do_with_others_counts_for_each_of_them()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        World.Tell(new Befriended(mira.Hero, bert.Hero));
        // Friendship counts for both heroes, the change of job for Mira alone.
        World.Tell(new JobChanged(mira.Hero, 1));
        Assert.All(new[] { mira, bert }, one => Assert.Contains("type:6 subtype:3 n:1 doList:[6031]", one.Ask(Module_37.write_37_1()).Single()));
        Assert.Contains("type:1 subtype:3 n:1 doList:[1031]", mira.Ask(Module_37.write_37_1()).Single());
    }

    [Fact]
    public void A_day_that_is_missed_ends_the_row_of_days()
    {
        Enter("Mira");
        World.Console.Run("day");
        World.Console.Run("away 48");
        Enter("Mira");
        World.Console.Run("day");
        string list = Enter("Mira").Ask(Module_37.write_37_1()).Single();
        // Subtype 1 counts all days with a visit, two before the gap and two after it. Subtype 2
        // counts the row, which began again after the gap and stands at 2.
        Assert.Contains("type:6 subtype:1 n:4", list);
        Assert.Contains("type:6 subtype:2 n:2", list);
    }
}
