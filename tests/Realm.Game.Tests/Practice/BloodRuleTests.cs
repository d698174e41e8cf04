/*
 * Tests the limits of bloodlines, exchanges, artifacts and skills by sending requests and
 * comparing the result codes with the goods that remain. Grown enters a player at a level where
 * the feature is open, and the console sets blood, artifacts or days to reach a limit quickly.
 * Several expected numbers depend on earlier steps of the same test, so the order of requests
 * matters.
 */
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world refuses of bloodlines and artifacts, and what it counts; the journeys show the rest.</summary>
public sealed class BloodRuleTests : PracticeTest
{
    const uint Experience = 900030, Phial = 100613, Vial = 7032, Wine = 100621, Primer = 100611, Chalice = 100, Shield = 200, DeepBreath = 81100;

    Player Grown(int level = 44)
    {
        var mira = Enter("Mira");
        World.Console.Run($"level {level}");
        return mira;
    }

    static void Says(Player player, ByteStream request, string code, int result) => Assert.Contains($" code:{result}", Answer(player, request, code) + " ");

    [Fact]
    public void A_soul_wakes_once_and_before_the_next_step()
    {
        Says(Enter("Mira"), Module_137.write_137_2(), "137/2", 53701);
        var mira = Grown(42);
        mira.Hero.Goods.Give(new Goods(Experience, 400));
        // Enough experience is there, but the first soul has to be claimed before the blood may
        // rise. Soul 2 cannot be claimed yet.
        Says(mira, Module_137.write_137_2(), "137/2", 53705);
        Says(mira, Module_137.write_137_5(2), "137/5", 53704);
        // The souls come first, or the client would claim this one again.
        var claimed = mira.Ask(Module_137.write_137_5(1));
        Assert.True(claimed.FindIndex(line => line.StartsWith("reply 137/4 ")) < claimed.FindIndex(line => line.StartsWith("reply 137/5 ")));
        Assert.DoesNotContain(mira.Ask(Module_137.write_137_5(1)), line => line.StartsWith("reply 137/4 "));
        for (int step = 0; step < 2; step++) Says(mira, Module_137.write_137_2(), "137/2", 0);
        Says(mira, Module_137.write_137_2(), "137/2", 65007);
        // The two steps cost 150 and 185 and leave 65, which is too little for the third.
        Assert.Equal(400u - 150 - 185, mira.Hero.Goods.Count(Experience));

        World.Console.Run("blood 12");
        mira.Hero.Goods.Give(new Goods(Experience, 50_000));
        // Climbs until the first refusal. The bound of 80 only keeps the loop finite, and the
        // request after it reads the reason: 53703, not the 65007 of missing experience.
        for (int step = 12; step < 80 && Answer(mira, Module_137.write_137_2(), "137/2").Contains("code:0"); step++) { }
        Says(mira, Module_137.write_137_2(), "137/2", 53703);
        World.Console.Run("blood 80");
        Says(mira, Module_137.write_137_2(), "137/2", 53702);
    }

    [Fact]
    public void A_day_has_three_exchanges_and_ten_phials()
    {
        var mira = Grown();
        Says(mira, Module_137.write_137_10(), "137/10", 53707);
        World.Console.Run("exp 70000");
        ulong exp = mira.Hero.Character.Exp;
        for (int i = 0; i < 3; i++) Says(mira, Module_137.write_137_10(), "137/10", 0);
        // The exchanges are paid out of the experience of the level, and they must not cost the
        // level itself.
        Assert.True(mira.Hero.Character.Exp < exp && mira.Hero.Level == 44);
        Says(mira, Module_137.write_137_10(), "137/10", 53706);

        uint before = mira.Hero.Goods.Count(Experience);
        mira.Hero.Goods.Give(new Goods(Phial, 12));
        uint stack = mira.Hero.Goods.Bag.Items.First(item => item.GoodsId == Phial).Id;
        // Twelve are asked for and the answer is a success, yet only the ten of the day are used:
        // 2 stay in the bag and 10 * 200 = 2000 experience comes in.
        Says(mira, Module_5.write_5_4(stack, 12), "5/4", 0);
        Assert.Equal((2u, before + 2000), (mira.Hero.Goods.Count(Phial), mira.Hero.Goods.Count(Experience)));
        Says(mira, Module_5.write_5_4(stack, 1), "5/4", 53708);
        World.Console.Run("day");
        Says(mira, Module_5.write_5_4(stack, 1), "5/4", 0);
        // Read again, because the phial just used has added to the count.
        before = mira.Hero.Goods.Count(Experience);
        mira.Hero.Goods.Give(new Goods(Vial));
        Says(mira, Module_5.write_5_4(mira.Hero.Goods.Bag.Items.First(item => item.GoodsId == Vial).Id, 1), "5/4", 0);
        Assert.Equal(before + 2500, mira.Hero.Goods.Count(Experience));
    }

    [Fact]
    public void An_artifact_eats_what_it_needs_and_grows_no_further_than_the_blood()
    {
        var mira = Grown();
        Says(mira, Module_137.write_137_7(Chalice, Wine, 1), "137/7", 53712);
        World.Console.Run("blood 3");
        mira.Hero.Goods.Give(new Goods(Wine, 200));
        Says(mira, Module_137.write_137_7(Shield, Wine, 1), "137/7", 53712);
        Says(mira, Module_137.write_137_7(Chalice, Primer, 1), "137/7", 65000);
        Says(mira, Module_137.write_137_15(Chalice), "137/15", 53716);
        // Asleep it needs sixty, and is woken by hand.
        Says(mira, Module_137.write_137_7(Chalice, Wine, 1), "137/7", 0);
        // A single request takes as much wine as is needed: 60 at 10 a piece is 6, so 200 becomes
        // 194.
        Assert.Equal(194u, mira.Hero.Goods.Count(Wine));
        // Fed but not yet woken, it takes no more; waking it is what lets the next request
        // through.
        Says(mira, Module_137.write_137_7(Chalice, Wine, 1), "137/7", 53715);
        Says(mira, Module_137.write_137_15(Chalice), "137/15", 0);
        // The second level takes 88 and blood of 3; the third would take blood of 5.
        Says(mira, Module_137.write_137_7(Chalice, Wine, 1), "137/7", 0);
        // 88 needs 9 wines, since 8 give only 80: 194 - 9 = 185, with 2 left over.
        Assert.Equal(185u, mira.Hero.Goods.Count(Wine));
        Says(mira, Module_137.write_137_7(Chalice, Wine, 1), "137/7", 53714);
    }

    [Fact]
    public void What_an_artifact_has_eaten_too_much_counts_when_the_blood_rises()
    {
        const uint Vintage = 100622;
        var mira = Grown();
        World.Console.Run("blood 1");
        mira.Hero.Goods.Give(new Goods(Wine, 5));
        mira.Hero.Goods.Give(new Goods(Vintage));
        // The wine must come first. Its 5 * 10 = 50 stays below 60, so the artifact is still
        // hungry for the vintage, which brings 100. The other way round the wine would be refused.
        foreach (uint food in (uint[])[Wine, Vintage]) Says(mira, Module_137.write_137_7(Chalice, food, 1), "137/7", 0);
        Says(mira, Module_137.write_137_15(Chalice), "137/15", 0);
        // 150 less the 60 for waking leaves 90. Blood of 1 holds the artifact at level 1, although
        // 88 would be enough for the next.
        Assert.Contains("type:100 lvl:1 exp:90", Answer(mira, Module_137.write_137_6(), "137/6"));
        World.Console.Run("blood 3");
        // Raising the blood is enough, without another meal: 90 - 88 = 2.
        Assert.Contains("type:100 lvl:2 exp:2", Answer(mira, Module_137.write_137_6(), "137/6"));
    }

    [Fact]
    public void A_skill_is_learned_in_its_order_and_kept()
    {
        var mira = Grown();
        World.Console.Run("blood 20");
        mira.Hero.Goods.Give(new Goods(Primer, 5));
        Says(mira, Module_13.write_13_3(DeepBreath, 0), "13/3", 53718);
        World.Console.Run("artifact 100 1");
        // The second skill is refused before the first is known, and later the first is refused
        // once it is known, both with 53717.
        Says(mira, Module_13.write_13_3(DeepBreath + 1, 0), "13/3", 53717);
        ulong power = mira.Hero.Attributes.Power;
        Says(mira, Module_13.write_13_3(DeepBreath, 0), "13/3", 0);
        Says(mira, Module_13.write_13_3(DeepBreath, 0), "13/3", 53717);
        Assert.True(mira.Hero.Attributes.Power > power);
        // One primer for one skill learned; the refused requests took none.
        Assert.Equal(4u, mira.Hero.Goods.Count(Primer));
        Restart();
        Assert.Equal([DeepBreath], Enter("Mira").Hero.Whole().cultivateSkill.Single(entry => entry.key == 1).list);
    }
}
