/*
 * Checks the rules for the gear, stars, stones and skills of fight elves by sending requests and
 * comparing reply codes with what the hero then owns. Begin enters Mira at level 40 and runs the
 * console orders a test needs; PutOn dresses the elf, and Reply picks out the one line that
 * answers a request. Goods move between the bag and the elf's and stones' stores, so an id must be
 * looked up in the store where the piece is at that moment. Several tests restart the world to see
 * what is kept.
 */
using Realm.Practice.Features;
using Stores = Realm.Practice.World.Store;

namespace Realm.Game.Tests.Practice;

/// <summary>What the world allows fight elves to wear and to become, and what it takes for it; the journeys show the rest.</summary>
public sealed class FightElfRuleTests : PracticeTest
{
    const uint Wand = 126010101, FineRobe = 126010202, Star1 = 126010111, Star2 = 126010112, OtherStar = 126020111, Biscuit = 126201,
        StarStone = 100101, PolishingStone = 100210, Dust = 900053, Stone = 127010101, NextStone = 127010102;

    /// <summary>
    /// Requests name a single item by its id, not by its kind. Last takes the latest in the store's
    /// list if there are several, and throws if there is none; the bag is searched unless a store
    /// is named.
    /// </summary>
    static uint Id(Player client, uint goods, byte store = Stores.Bag) => client.Hero.Goods[store].Items.Last(item => item.GoodsId == goods).Id;

    /// <summary>
    /// The level always comes first, then the orders in their sequence, separated by semicolons.
    /// What the orders caused to be told is thrown away at the end.
    /// </summary>
    Player Begin(string orders = "")
    {
        var mira = Enter("Mira");
        foreach (string order in ("level 40;" + orders).Split(';', StringSplitOptions.RemoveEmptyEntries)) World.Console.Run(order);
        mira.Received();
        return mira;
    }

    /// <summary>The answer itself: what has changed is told before it, and a gain in power after it.</summary>
    static string Reply(Player mira, ByteStream request)
    {
        // The first two bytes of a request are its module and its command, and the answer bears
        // the same pair: 5 and 50 give "reply 5/50 ". The blank at the end keeps 5/5 from matching
        // 5/50.
        string code = $"reply {request.AsSpan()[0]}/{request.AsSpan()[1]} ";
        return mira.Ask(request).Find(line => line.StartsWith(code))!;
    }

    static void PutOn(Player mira, params uint[] pieces)
    {
        // Each id is looked up just before its request, and the first refusal ends the test, so
        // the order of the pieces counts.
        foreach (uint piece in pieces) Assert.Contains("code:0 ", Reply(mira, Module_5.write_5_50(Id(mira, piece))));
    }

    [Fact]
    public void Power_opens_a_place_for_good_and_is_told_before_the_answer()
    {
        var mira = Begin($"give {Wand};give {FineRobe}");
        // Without any power yet, the robe's place is still closed; the wand can be put on at once
        // and brings the first power.
        Assert.Contains("code:41460", Reply(mira, Module_5.write_5_50(Id(mira, FineRobe))));
        var told = mira.Ask(Module_5.write_5_50(Id(mira, Wand)));
        // Of the answer and the two kinds of news that go with it, the answer must come last.
        Assert.StartsWith("reply 5/50", told.Last(line => line.StartsWith("reply 5/50") || line.StartsWith("reply 14/77") || line.StartsWith("reply 4/47")));
        Assert.True(told.FindIndex(line => line.StartsWith("reply 3/71")) < told.FindIndex(line => line.StartsWith("reply 14/77")));
        uint best = FightElves.BestPower(mira.Hero);
        Assert.True(best > 0);
        // The wand is taken off and the world restarted, yet the best power stays: it is the
        // highest ever reached, not the present one.
        mira.Ask(Module_5.write_5_51(Id(mira, Wand, Stores.Elf)));
        Restart();
        Assert.Equal(best, FightElves.BestPower(Enter("Mira").Hero));
    }

    [Fact]
    public void A_place_waits_at_each_ten_for_the_others()
    {
        var mira = Begin($"give {FineRobe} 30");
        uint[] robes = [.. mira.Hero.Goods.Bag.Items.Where(item => item.GoodsId == FineRobe).Select(item => item.Id)];
        // 25 points each: level 10 takes 325 of them.
        Assert.Contains("code:0 pos:1 stren:10", Reply(mira, Module_14.write_14_60(1, [.. robes.Take(13)])));
        // The fourteenth robe finds the place at level 10, where it waits for the others.
        Assert.Contains("code:41463", Reply(mira, Module_14.write_14_60(1, [robes[13]])));
        // The first robe was used up among the thirteen, so its id no longer stands for anything
        // in the bag.
        Assert.Contains("code:41464", Reply(mira, Module_14.write_14_60(2, [robes[0]])));
        // 30 less 13 leaves 17: neither refusal has taken a robe.
        Assert.Equal(17, mira.Hero.Goods.Bag.Items.Count(item => item.GoodsId == FineRobe));
    }

    [Fact]
    public void A_star_takes_food_of_the_right_kind_and_keeps_what_is_left_over()
    {
        var mira = Begin($"give {Star1};give {Star1};give {OtherStar};give {Biscuit} 9;give {StarStone} 5");
        PutOn(mira, Star1);
        uint worn = Id(mira, Star1, Stores.Elf), power = (uint)mira.Hero.Attributes.Power;
        // The worn piece goes first in the list and its food behind it.
        string Ask(params uint[] food) => Reply(mira, Module_14.write_14_64(Star2, false, [worn, .. food]));
        Assert.Contains("code:41464", Ask(Id(mira, OtherStar)));
        Assert.Contains("code:41465", Ask(Id(mira, Star1)));
        // Sets the stored energy by hand so that one more piece is just enough. Of 35 and the
        // worth of one Star1, 5 are left over, so this step costs 30 more than such a piece is
        // worth.
        mira.Hero.Goods[Stores.Elf].Find(worn)!.Energy = 35;
        Assert.Contains("code:0", Ask(Id(mira, Star1)));
        var piece = mira.Hero.Goods[Stores.Elf].Find(worn)!;
        Assert.Equal((Star2, (ushort)5), (piece.GoodsId, piece.Energy));
        Assert.True(mira.Hero.Attributes.Power > power);
        // Of a stack one counts, so one must do for the longest step, too.
        piece.GoodsId = Star1 + 3;
        Assert.Contains("code:0", Reply(mira, Module_14.write_14_64(Star1 + 4, false, [worn, Id(mira, Biscuit)])));
        // Nine biscuits were given and one request named their stack: a single one is gone.
        Assert.Equal(8u, mira.Hero.Goods.Count(Biscuit));
    }

    [Fact]
    public void Fine_pieces_become_dust_once_and_dust_becomes_a_piece()
    {
        var mira = Begin($"give {Star1};give {Wand};give {Dust} 60");
        Assert.Contains("code:41464", Reply(mira, Module_14.write_14_63([Id(mira, Wand)])));
        uint piece = Id(mira, Star1);
        mira.Ask(Module_14.write_14_63([piece]));
        Assert.Contains("code:41464", Reply(mira, Module_14.write_14_63([piece])));
        // The 60 given and 20 for the one piece make 80; the refused wand and the repeated request
        // add nothing. The new piece then costs all 80.
        Assert.Equal(80u, mira.Hero.Goods.Count(Dust));
        mira.Ask(Module_14.write_14_62(OtherStar));
        Assert.Equal((0u, 1u), (mira.Hero.Goods.Count(Dust), mira.Hero.Goods.Count(OtherStar)));
    }

    [Fact]
    public void Polish_needs_five_stars_and_stays_in_its_line()
    {
        var mira = Begin($"give {Star1};give {Star1 + 4};give {PolishingStone} 9");
        PutOn(mira, Star1);
        Assert.Contains("code:41468", Reply(mira, Module_14.write_14_67(Id(mira, Star1, Stores.Elf), [1])));
        PutOn(mira, Star1 + 4);
        Assert.Contains("code:0", Reply(mira, Module_14.write_14_67(Id(mira, Star1 + 4, Stores.Elf), [2])));
        // Two of the nine stones are gone, so the refused try on the piece with fewer stars was
        // free.
        Assert.Equal(7u, mira.Hero.Goods.Count(PolishingStone));
        Restart();
        // The one polish that is kept has the key 2, the same that was asked for above.
        Assert.Equal(2, Assert.Single(Enter("Mira").Hero.Goods[Stores.Elf].Items[0].Polish!).Key);
    }

    [Fact]
    public void Gear_opens_slots_for_stones_and_a_worn_stone_grows_where_it_is()
    {
        var mira = Begin($"give {Wand};give {Stone} 4");
        // With no gear on the elf there is no slot, though the stone itself is at hand.
        Assert.Contains("code:41475", Reply(mira, Module_5.write_5_65(Id(mira, Stone), 1)));
        PutOn(mira, Wand);
        Assert.Contains("code:0", Reply(mira, Module_5.write_5_65(Id(mira, Stone), 1)));
        uint worn = Id(mira, Stone, Stores.Stones);
        Assert.Contains("code:0", Reply(mira, Module_14.write_14_75(128102, [worn], 1)));
        // Of four stones one was worn and two more from the bag went into it, so one is left. The
        // stone is found under its old id, now as the next kind: it has grown without being taken
        // out.
        Assert.Equal((NextStone, 1u), (mira.Hero.Goods[Stores.Stones].Find(worn)!.GoodsId, mira.Hero.Goods.Count(Stone)));
        Assert.Contains(mira.Ask(Module_5.write_5_66(worn)), line => line.StartsWith("reply 5/2") && line.Contains("repos:32 set:1"));
    }

    [Fact]
    public void A_skill_comes_by_itself_and_rises_only_when_its_conditions_are_met()
    {
        var mira = Begin($"give {Wand}");
        PutOn(mira, Wand);
        Assert.Contains("79101", Reply(mira, Module_13.write_13_41()));
        // The next skill is refused until its conditions are met, and the one after it with
        // another code, because a step would be left out.
        Assert.Contains("code:41386", Reply(mira, Module_13.write_13_40(79102)));
        Assert.Contains("code:41385", Reply(mira, Module_13.write_13_40(79103)));
        World.Console.Run($"give {FineRobe}");
        // Raises the power before the robe is put on, since too little power would keep the robe's
        // place shut.
        World.Console.Run("elfpower 1000");
        PutOn(mira, FineRobe);
        Assert.Contains("code:0", Reply(mira, Module_13.write_13_40(79102)));
    }
}
