/*
 * Checks the two changes of job: their conditions, what they take, and the phases the whole world
 * goes through for the second. Begin prepares a hero at a given level, console commands supply
 * goods or move progress on, and Change asks for the change itself. Kills and victories are
 * reported to the world directly, so that no fight has to be played out. Progress must outlast a
 * Restart, after which both the player and the world's features are fetched anew.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What a change of job takes and brings, and how the world goes through the second one.</summary>
public sealed class JobChangeRuleTests : PracticeTest
{
    const uint Ember = 140011, Shard = 140012, Feather = 140014, Diamonds = 900001, Dawnwater = 140001, Seal = 140004, Name = 140005;
    const byte Pays = 1, Free = 0;

    Player Begin(int level)
    {
        var mira = Enter("Mira");
        World.Console.Run($"level {level}");
        World.Console.Run("quest end");
        mira.Ask(Module_6.write_6_1());
        return mira;
    }

    /// <summary>
    /// Pays lets diamonds make up for what the trials lack; Free asks for the change with the goods
    /// alone.
    /// </summary>
    static List<string> Change(Player player, byte round) => player.Ask(Module_144.write_144_2(round));

    [Fact]
    public void What_the_trials_lack_is_paid_for_and_all_of_it_is_taken_at_once()
    {
        var mira = Begin(59);
        Assert.Contains("code:54401", Change(mira, Pays).Single());
        World.Console.Run("level 60");
        Assert.Contains("code:54402", Change(mira, Free).Single());
        World.Console.Run($"give {Ember} 10");
        World.Console.Run($"give {Shard} 25");
        World.Console.Run($"give {Feather} 20");
        // Takes all diamonds away, so that the paid change fails for lack of them. The check below
        // shows that the goods already brought were not touched.
        World.Step("a poor hero", () => mira.Hero.Goods.Take(new Goods(Diamonds, mira.Hero.Goods.Count(Diamonds))));
        Assert.Contains("code:5", Change(mira, Pays).Single());
        Assert.Equal((10u, (byte)0), (mira.Hero.Goods.Count(Ember), JobChanges.Of(mira.Hero)));

        World.Console.Run($"give {Diamonds} 200");
        uint owned = mira.Hero.Goods.Count(Diamonds);
        ulong power = mira.Hero.Attributes.Power;
        var told = Change(mira, Pays);
        Assert.StartsWith("reply 144/1 TurnJobLvlInfo turnLvl:1", told.First(line => line.StartsWith("reply 144/")));
        // Ten embers, twenty shards and twenty feathers are covered, which leaves 5 of the 25
        // shards. The thirty tusks are missing and cost 5 diamonds each, 150 in all.
        Assert.Equal((owned - 30 * 5, 0u, 5u), (mira.Hero.Goods.Count(Diamonds), mira.Hero.Goods.Count(Ember), mira.Hero.Goods.Count(Shard)));
        Assert.True(mira.Hero.Attributes.Power > power);

        Restart();
        mira = Enter("Mira");
        Assert.Equal(1, JobChanges.Of(mira.Hero));
        Assert.DoesNotContain("taskId:472", mira.Ask(Module_6.write_6_1())[0]);
        Assert.Contains("109013", mira.Ask(Module_13.write_13_1())[0]);
        // The next change has a higher level of its own, so asking again straight away gives
        // 54401.
        Assert.Contains("code:54401", Change(mira, Pays).Single());
        // The window of the next change shows a trial that is not held as handed in.
        World.Console.Run("secondchange 4");
        // Splitting yields one piece more than there are matches, so this counts five trials.
        Assert.Equal(5, mira.Ask(Module_6.write_6_1())[0].Split("taskId:473").Length - 1);
        Assert.Contains("code:54401", Change(mira, Pays).Single());
    }

    /// <summary>What it has no room for counts towards its trials, and is handed over with the rest.</summary>
    [Fact]
    public void A_full_bag_holds_up_no_trial()
    {
        const uint Downs = 10091, Boars = 13023, Tusk = 140013, HuntTrial = 472003, Filler = 2008;
        var mira = Begin(60);
        var own = mira.Hero.Goods;
        // Far more than the bag holds. Grant keeps the surplus waiting, where later goods have to
        // wait too.
        own.Grant(new Goods(Filler, 100_000));
        mira.GoTo(Downs);
        var place = mira.Hero.Place!;
        var boar = place.Beasts.Values.First(beast => beast.Kind.id == Boars);
        for (int i = 0; i < 60; i++) World.Step("a kill", () => World.Tell(new Killed(mira.Hero, boar, place)));
        // No tusk is in the bag, but thirty are owned, and those are enough to hand the trial in.
        Assert.Equal((0u, 30u), (own.Count(Tusk), own.Owned(Tusk)));
        Assert.Contains("code:0", mira.Ask(Module_6.write_6_4(HuntTrial, 0, 0)).First(line => line.StartsWith("reply 6/4 ")));

        foreach (var (goods, count) in ((uint, int)[])[(Ember, 10), (Shard, 20), (Feather, 20)]) World.Console.Run($"give {goods} {count}");
        uint diamonds = own.Count(Diamonds);
        Assert.Contains("code:0", Change(mira, Pays).First(line => line.StartsWith("reply 144/2")));
        // The diamonds are unchanged although the change was asked for with Pays: goods that wait
        // count in full, so nothing was lacking. They are taken from the waiting ones too.
        Assert.Equal((1, 0u, 0u, diamonds), (JobChanges.Of(mira.Hero), own.Owned(Tusk), own.Owned(Ember), own.Count(Diamonds)));
    }

    [Fact]
    public void The_first_at_the_seal_opens_the_second_change_and_the_world_goes_through_it()
    {
        var mira = Begin(79);
        var change = World.Feature<SecondChange>();
        World.Console.Run("jobchange 1");
        // Level 79 does not open the second change, even after the first one. Reaching 80 does,
        // and sets the seal at 80.
        Assert.Equal(0, change.Phase);
        World.Console.Run("level 80");
        Assert.Equal(1, change.Phase);
        Assert.Equal(80, change.SealOf(mira.Hero));

        // Experience for ten levels, yet the seal holds the hero at 80. It is not lost: once the
        // seal is gone, it shows as experience or as higher levels.
        World.Step("a lesson", () => World.Feature<Growth>().Learn(mira.Hero, 10 * World.Feature<Growth>().ExpFull(80)));
        Assert.Equal(80, mira.Hero.Level);
        // With 1300 reached, the step at 1240 can be claimed once and then gives 54412. The step
        // at 2760 is still out of reach and gives 54411.
        World.Console.Run("purify 1300");
        Assert.Contains("code:0", mira.Ask(Module_144.write_144_7(1240)).First(line => line.StartsWith("reply 144/7")));
        Assert.Contains("code:54412", mira.Ask(Module_144.write_144_7(1240)).First(line => line.StartsWith("reply 144/7")));
        Assert.Contains("code:54411", mira.Ask(Module_144.write_144_7(2760)).First(line => line.StartsWith("reply 144/7")));

        Restart();
        mira = Enter("Mira");
        // The feature held before belongs to the world that was stopped, so its phase would no
        // longer tell anything.
        change = World.Feature<SecondChange>();
        mira.Ask(Module_6.write_6_1());
        World.Console.Run("purify 10000");
        Assert.Equal(2, change.Phase);
        // The last step is reached as the altars close: what nobody could claim any more comes by letter, once.
        Assert.Equal((8u, 2u, 1u), TakeLetters(mira));
        Assert.Contains("10000]", mira.Ask(Module_144.write_144_5()).Single());
        // The world stays in phase 2 for ten minutes; one second more brings phase 3.
        World.Advance(601);
        Assert.Equal(3, change.Phase);
        World.Console.Run("secondchange 4");
        Assert.Null(change.SealOf(mira.Hero));
        Assert.True(mira.Hero.Character.Exp > 0 || mira.Hero.Level > 80);
        Assert.Contains("taskId:473005", mira.Ask(Module_6.write_6_1())[0]);

        // The altars rest. Whoever comes later finds the same on four bosses a day.
        uint owned = mira.Hero.Goods.Count(Dawnwater);
        mira.GoTo(Wood);
        var place = mira.Hero.Place!;
        var boss = place.Beasts.Values.First(beast => beast.Kind.quality == Beast.Boss);
        for (int i = 0; i < 5; i++) World.Step("a kill", () => World.Tell(new Killed(mira.Hero, boss, place)));
        // Five bosses are reported but four count, with 3 dawnwater each: 12 in all.
        Assert.Equal(owned + 4 * 3, mira.Hero.Goods.Count(Dawnwater));

        // Pays for whatever the trials still lack. The dawnwater she does have is used up first,
        // down to none.
        World.Console.Run($"give {Diamonds} 20000");
        Assert.Contains("code:0", Change(mira, Pays).First(line => line.StartsWith("reply 144/2")));
        Assert.Equal((2, 0u), (JobChanges.Of(mira.Hero), mira.Hero.Goods.Count(Dawnwater)));
        Assert.DoesNotContain("taskId:473", mira.Ask(Module_6.write_6_1())[0]);
    }

    [Fact]
    public void Who_changed_before_there_were_clothes_for_it_finds_them_in_the_wardrobe()
    {
        const string clothes = "id:1051";
        var mira = Begin(80);
        World.Console.Run("jobchange 2");
        Assert.DoesNotContain(clothes, mira.Ask(Module_72.write_72_1())[0]);
        ulong power = mira.Hero.Attributes.Power;
        // The first visit finds the clothes added; the second shows that entering again does not
        // add them twice.
        for (int visit = 0; visit < 2; visit++)
        {
            Restart();
            mira = Enter("Mira");
            // It counts from the first record on, so that nothing is announced as a gain.
            Assert.DoesNotContain(mira.Welcome, line => line.StartsWith("reply 72/4 "));
            Assert.Contains($"{mira.Hero.Attributes.Power}", mira.Welcome.First(line => line.StartsWith("reply 3/1 ")));
            Assert.True(mira.Hero.Attributes.Power > power);
            // Cutting at the id leaves one piece behind each match, so a single piece means that
            // the clothes are listed once.
            Assert.Single(mira.Ask(Module_72.write_72_1())[0].Split(clothes)[1..]);
        }
    }

    /// <summary>What the letters about the altars hold: dawnwater, seals, names.</summary>
    static (uint, uint, uint) TakeLetters(Player player)
    {
        // The counts are taken before the letters are opened, so that Gained tells only what the
        // letters brought.
        uint[] goods = [Dawnwater, Seal, Name], before = Array.ConvertAll(goods, player.Hero.Goods.Count);
        // Asks for the ids 1 to 200 at once instead of reading the list of letters first.
        player.Ask(Module_12.write_12_4([.. Enumerable.Range(1, 200).Select(id => (uint)id)]));
        return (Gained(0), Gained(1), Gained(2));

        uint Gained(int i) => player.Hero.Goods.Count(goods[i]) - before[i];
    }

    [Fact]
    public void A_stage_has_one_first_victory_also_for_those_who_have_won_it()
    {
        const uint belfry = 25008;
        Player mira = Begin(79), bert = Enter("Bert");
        World.Console.Run("level 80");
        World.Console.Run("jobchange 1");
        World.Console.Run("secondchange 3");
        Assert.Contains("taskId:480001", mira.Ask(Module_6.write_6_1())[0]);
        // These three requests bring Mira and Bert together for the stage, and Bert's answer has
        // to come after Mira's invitation.
        mira.Ask(Module_50.write_50_1(belfry));
        mira.Ask(Module_50.write_50_4(4, bert.Hero.Id));
        bert.Ask(Module_50.write_50_5(1, belfry));
        foreach (uint victory in (uint[])[1, 2])
        {
            foreach (var member in (Player[])[mira, bert]) member.Ask(Module_49.write_49_5(belfry, 1));
            foreach (var member in (Player[])[mira, bert]) member.GoTo(belfry);
            // Ends the stage as won, without a fight, for both who stand in it.
            World.Step("a victory", () => ((DungeonRules)mira.Hero.Place!.Rules).End(won: true));
            foreach (var member in (Player[])[mira, bert])
            {
                // Seals come with each victory, 3 and then 6. The two names come with the first
                // one and stay at two.
                Assert.Equal((3 * victory, 2u), (member.Hero.Goods.Count(Seal), member.Hero.Goods.Count(Name)));
                // Leaves the stage and arrives outside, so that the next round can enter it
                // afresh.
                foreach (var step in (ByteStream[])[Module_8.write_8_4(false, 0, 0, 0), Module_4.write_4_2(), Module_4.write_4_3()]) member.Ask(step);
            }
        }
    }

    [Fact]
    public void A_boss_that_was_paid_for_outlasts_a_cut_line_and_who_leaves_early_keeps_what_was_won()
    {
        const uint altar = 25004, gold = 900003, eveningGold = 140003;
        var mira = Begin(79);
        World.Console.Run("jobchange 1");
        World.Console.Run("level 80");
        World.Console.Run($"give {gold} 50000");
        mira.Ask(Module_4.write_4_1(altar, 0, 0, 0));
        Arrive();
        // Counted after entering, so that the difference is the price of the boss alone: 20000
        // once, and nothing more when it is called again after the restart.
        uint before = mira.Hero.Goods.Count(gold);
        CallBoss();
        Assert.Equal(before - 20000, mira.Hero.Goods.Count(gold));

        Restart();
        mira = Enter("Mira");
        Arrive();
        CallBoss();
        Assert.Equal(before - 20000, mira.Hero.Goods.Count(gold));
        var place = mira.Hero.Place!;
        var boss = place.Beasts.Values.Single(beast => beast.Kind.quality == Beast.Boss);
        // A blow as large as the boss's whole life, dealt in Mira's name, so that the victory is
        // hers.
        World.Step("a blow", () => World.Feature<Monsters>().Wound(place, boss, boss.Hp, mira.Hero));
        // She leaves by herself before the stage is over, and the closing message must still name
        // the evening gold she has won.
        Assert.Contains(mira.Ask(Module_8.write_8_4(false, 0, 0, 0)), line => line.StartsWith("reply 8/99 ") && line.Contains($"key:{eveningGold}"));
        Assert.Equal(3u, mira.Hero.Goods.Count(eveningGold));

        void Arrive()
        {
            foreach (var step in (ByteStream[])[Module_4.write_4_2(), Module_4.write_4_3()]) mira.Ask(step);
        }

        // Uses whatever mira holds at the time of the call, so it works for the player entered
        // after the restart too.
        void CallBoss()
        {
            mira.Ask(Module_8.write_8_44());
            Assert.Contains(mira.Ask(Module_8.write_8_97()), line => line.StartsWith("reply 8/97 ") && line.EndsWith("code:0"));
        }
    }
}
