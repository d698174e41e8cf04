/*
 * Checks the entries, sweeps, purchases, passes, rests and rewards of the dungeons by playing them
 * as Mira. Knock asks for entry and Settle for a sweep, and both give back the reply line with the
 * result; Arrive goes all the way in, Beat also fells beasts there, and Leave returns to the town.
 * The field mira is set again after a restart, as the earlier player belongs to the old world. The
 * steps of a test build on one another, since victories, sweeps and purchases use up what later
 * lines count.
 */
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the dungeons take, pay and refuse.</summary>
public sealed class DungeonRuleTests : PracticeTest
{
    const uint OatField = 26101, HayMeadow = 26102, Terrace = 26109, FreeVisit = 32201, Squires = 32203, Oats = 100403, Pass = 100068;

    Player mira;

    public DungeonRuleTests()
    {
        mira = Enter("Mira");
        World.Console.Run("level 30");
        mira.GoTo(Town);
    }

    /// <summary>
    /// First throws when no such reply came, which fails the test. The space after the code keeps
    /// 8/1 from matching 8/15.
    /// </summary>
    string Answer(ByteStream request, string code) => mira.Ask(request).First(line => line.StartsWith($"reply {code} "));
    /// <summary>
    /// With times 0 the sweep uses a free entry, with 1 it is bought.
    /// </summary>
    string Settle(uint map, byte times) => Answer(Module_8.write_8_15(map, times, false), "8/15");
    string Knock(uint map) => Answer(Module_4.write_4_1(map, 0, 0, 0), "4/1");
    void Leave() => Arrive(Module_8.write_8_4(true, 10000, 225, 10));

    void Arrive(ByteStream wish)
    {
        Assert.Contains("code:0", Answer(wish, "4/1"));
        mira.Ask(Module_4.write_4_2());
        mira.Ask(Module_4.write_4_3());
    }

    /// <summary>
    /// Fells up to most beasts, by default until none is left. 8/44 is asked before the first blow
    /// and after each one, so that further beasts can appear before the place is taken for empty.
    /// With most 0 Mira is inside and nothing has been struck.
    /// </summary>
    void Beat(uint map, int most = int.MaxValue)
    {
        Arrive(Module_4.write_4_1(map, 0, 0, 0));
        var place = mira.Hero.Place!;
        for (mira.Ask(Module_8.write_8_44()); most-- > 0 && place.Beasts.Values.FirstOrDefault() is { } beast;)
        {
            World.Step("a blow", () => World.Feature<Monsters>().Wound(place, beast, beast.Hp, mira.Hero));
            mira.Ask(Module_8.write_8_44());
        }
    }

    [Fact]
    public void Vigour_doubles_the_gold_of_the_hollow_until_it_is_used_up()
    {
        ulong Win()
        {
            mira.GoTo(Cave);
            // Read after the arrival and before the victory, so the difference is what this one
            // victory paid.
            ulong before = mira.Hero.Goods.Count(Money.Gold);
            World.Step("a victory", () => ((DungeonRules)mira.Hero.Place!.Rules).End(won: true));
            ulong won = mira.Hero.Goods.Count(Money.Gold) - before;
            mira.GoTo(Town);
            return won;
        }

        // Ten victories at 512 use the vigour up, and the eleventh pays the plain 256.
        Assert.Equal([.. Enumerable.Repeat(512ul, 10), 256ul], Enumerable.Range(0, 11).Select(_ => Win()));
        Assert.Equal(0, mira.Hero.Whole().vigour);
        World.Step("the next morning", () => World.Tell(new DayChanged(mira.Hero)));
        Assert.Equal(Vigour.Full, mira.Hero.Whole().vigour);
    }

    [Fact]
    public void Entries_sweeps_and_purchases_of_a_material_dungeon_have_their_limits()
    {
        Assert.Contains("code:40802", Settle(OatField, 0));
        Assert.Contains("code:65005", Knock(26108));
        Assert.Contains("code:65000", Knock(26999));
        Beat(OatField);
        Leave();
        // The victory used one of two free entries and this sweep the other. The entries belong to
        // the group, so HayMeadow is closed too, although it was not played.
        Assert.Contains("code:0", Settle(OatField, 0));
        Assert.Contains("code:40801", Settle(OatField, 0));
        Assert.Contains("code:40801", Knock(HayMeadow));

        mira.Hero.Goods.Take(new Goods(Money.Diamonds, mira.Hero.Goods.Count(Money.Diamonds)));
        // Without diamonds a purchase gets code 5; the space behind it keeps longer codes from
        // matching.
        Assert.Contains("code:5 ", Settle(OatField, 1));
        World.Console.Run("give 900001 160");
        Assert.Contains("code:0", Settle(OatField, 1));
        Assert.Contains("code:40804", Settle(OatField, 1));
        // Buying again at once gets 40804. After 301 seconds it works, and the third purchase
        // meets the daily limit with 40803.
        World.Advance(301);
        Assert.Contains("code:0", Settle(OatField, 1));
        Assert.Contains("code:40803", Settle(OatField, 1));
        // One victory and three sweeps brought these ten oats; the refused requests added none.
        Assert.Equal(2u + 2 + 2 + 4, mira.Hero.Goods.Count(Oats));

        Assert.EndsWith("code:0", Answer(Module_136.write_136_4(23), "136/4"));
        Assert.EndsWith("code:0 group:1 remain:2 buy:2", Answer(Module_8.write_8_63(0, 1), "8/63"));
        mira.Ask(Module_136.write_136_4(23));
        Assert.EndsWith("code:40805", Answer(Module_136.write_136_4(23), "136/4"));
        World.Console.Run("give 100067");
        uint token = mira.Hero.Goods.Bag.Items.Find(item => item.GoodsId == 100067)!.Id;
        // Using the item is answered with the list 8/3, where group 1 now has 4 entries.
        Assert.Contains("{group:1 remainTimes:4 buyTimes:3 mopUpTimes:2", Answer(Module_5.write_5_4(token, 1), "8/3"));
        Assert.Equal(0u, mira.Hero.Goods.Count(Money.Diamonds));

        Beat(Terrace);
        World.Console.Run("day");
        // The new day sets both groups to 2 entries, while the dungeons passed before stay passed.
        Assert.Matches(@"group:1 remainTimes:2 passedList:\[26101\].*group:2 remainTimes:2 .*\[26109\]",
            Answer(Module_8.write_8_3(0), "8/3"));
    }

    /// <summary>
    /// Two kills leave the fight open, so Mira returns to OatField; nine are enough to win it, so
    /// she is in Town. Either way one of two entries is used, and beginning anew takes no second
    /// one.
    /// </summary>
    [Theory]
    [InlineData(2, OatField)]
    [InlineData(9, Town)]
    public void A_restart_begins_an_open_fight_anew_without_an_entry_and_never_a_won_one(int kills, uint map)
    {
        Beat(OatField, kills);
        Restart();
        mira = Enter("Mira");
        Assert.Contains($"mapId:{map} ", Answer(Module_4.write_4_2(), "4/2"));
        Assert.Contains("group:1 remainTimes:1", Answer(Module_8.write_8_3(0), "8/3"));
    }

    [Fact]
    public void Who_stays_in_a_lost_dungeon_is_revived_and_taken_out()
    {
        Beat(OatField, 0);
        World.Console.Run("kill");
        World.Advance(21);
        // Single compares the whole line and also fails on a second one, so the end must be told
        // exactly once.
        Assert.Single(mira.Received(), line => line == "reply 4/15 MapFinish code:1");
        Assert.Equal((Town, false), (mira.Hero.Character.Map, mira.Hero.Dead));
    }

    [Fact]
    public void The_training_grounds_take_a_pass_rest_afterwards_and_double_once()
    {
        Assert.Contains("code:65007", Knock(Squires));
        World.Console.Run("give 100068 3");
        World.Console.Run("give 900001 100");
        uint diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        Assert.Contains("code:40813", Knock(32202));
        Beat(Squires, 61);
        // Doubling gets 40814 while the fight is on, works once after the result in 8/72, and is
        // then refused again. The 30 diamonds missing below are the price of that one time.
        Assert.EndsWith("code:40814", Answer(Module_8.write_8_73(), "8/73"));
        World.Advance(91);
        World.Advance(3);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 8/72") && line.Contains("grade:6 isNewGrade:1 times:1"));
        Assert.EndsWith("code:0", Answer(Module_8.write_8_73(), "8/73"));
        Assert.EndsWith("code:40814", Answer(Module_8.write_8_73(), "8/73"));
        Leave();
        Assert.Equal((Town, diamonds - 30), (mira.Hero.Character.Map, mira.Hero.Goods.Count(Money.Diamonds)));
        // Coming back at once gets 40812, and after 61 seconds of rest the way is open. After the
        // second visit the code is 40811, as the entries are used up.
        Assert.Contains("code:40812", Knock(Squires));

        // Who gives up keeps the grade that was reached.
        World.Advance(61);
        Beat(Squires, 30);
        Assert.Contains(mira.Ask(Module_8.write_8_4(false, 0, 0, 0)), line => line.StartsWith("reply 3/10"));
        Arrive(Module_4.write_4_1(Town, 0, 0, 0));
        Assert.Contains("code:40811", Knock(Squires));
        Beat(FreeVisit, 1);
        Leave();
        Assert.Contains("code:40811", Knock(FreeVisit));
        // Three passes were given and the two visits to Squires took one each; FreeVisit took
        // none.
        Assert.Equal(1u, mira.Hero.Goods.Count(Pass));
    }

    [Fact]
    public void A_box_of_stars_is_opened_once_and_stays_so()
    {
        Beat(OatField);
        // One victory does not bring enough stars for the first box, the second one does. There is
        // no box 4 to open, which gives 65000.
        Assert.Contains("code:40821", Answer(Module_8.write_8_26(101, 1), "8/26"));
        Beat(HayMeadow);
        Assert.Contains("code:0", Answer(Module_8.write_8_26(101, 1), "8/26"));
        Assert.Contains("code:65000", Answer(Module_8.write_8_26(101, 4), "8/26"));
        Restart();
        mira = Enter("Mira");
        Assert.Contains("code:40822", Answer(Module_8.write_8_26(101, 1), "8/26"));
        Assert.EndsWith("info:[{groupid:101 info:[1]}]", Answer(Module_8.write_8_28(), "8/28"));
        // The two victories and one opening of the box make ten oats; the refused try after the
        // restart added nothing.
        Assert.Equal(2u + 3 + 5, mira.Hero.Goods.Count(Oats));
    }
}
