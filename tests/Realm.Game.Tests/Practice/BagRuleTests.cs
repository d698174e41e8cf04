/*
 * Tests what may be done with goods in a hero's bag, warehouse and boxes, and which finds a boss
 * leaves. The constructor enters Mira anew for each test; Give then puts goods into her inventory
 * directly, and most tests send the client's request and read the result code from the reply
 * through Answers. Counts are read from the inventory afterwards, to show that a refusal took
 * nothing or that a success took the right amount. The console, the clock and Restart of the base
 * class change level, time and world where a rule depends on them.
 */
using Realm.Practice;
using Realm.Practice.World;
using Loot = Realm.Practice.Features.Loot;
using Stores = Realm.Practice.World.Store;
using WorldBag = Realm.Practice.Features.Bag;

namespace Realm.Game.Tests.Practice;

public sealed class BagRuleTests : PracticeTest
{
    const int Box = 1;
    const uint Chest = 1022, Casket = 1023, Strongbox = 1024, Star = 1026, GemBox = 1027, Basket = 1041, Ore = 2001, BoneKey = 2008;
    const uint StarStone = 100101, Sketch = 7011, Eggshell = 4002, Egg = 5001, CellKey = 100020, Tonic = 100125, Elixir = 100136, Sword = 101100201;

    readonly Player mira;

    public BagRuleTests() => mira = Enter("Mira");

    Inventory Own => mira.Hero.Goods;

    /// <summary>
    /// Returns the id of the stack, which the requests need, and not the id of the goods. It takes
    /// the last matching stack in the bag, so it suits only goods that land there. Received is
    /// called to drop the messages of the gift, so that later checks don't see them.
    /// </summary>
    uint Give(uint goodsId, ulong count = 1)
    {
        Assert.Equal(0, Own.Give(new Goods(goodsId, count)));
        mira.Received();
        return Own.Bag.Items.Last(item => item.GoodsId == goodsId).Id;
    }

    /// <summary>
    /// Only the last line of the reply is looked at. The space after the number keeps code 1 from
    /// matching code 10, and one is added to the line in case the code ends it.
    /// </summary>
    void Answers(ushort code, ByteStream request) => Assert.Contains($"code:{code} ", mira.Ask(request)[^1] + " ");

    [Theory]
    [InlineData(Chest, 0, ResultCodes.NotOffered)]
    [InlineData(Chest, 10, Inventory.Refused.NotEnough)]
    [InlineData(Casket, 2, Inventory.Refused.NotEnough)]        // one key
    [InlineData(Strongbox, 6, Inventory.Refused.NoDiamonds)]    // 120 of 100
    [InlineData(Star, 1, ResultCodes.NotOffered)]               // it needs a wish
    [InlineData(100039, 1, WorldBag.Refused.LevelTooLow)]
    [InlineData(7005, 1, WorldBag.Refused.LevelTooLow)]         // clothes
    public void What_is_refused_takes_nothing(uint box, ushort count, ushort code)
    {
        // Each case has nine boxes, one key and the 100 diamonds a new hero owns. Ten boxes are
        // one too many, two caskets need a second key, and six strongboxes at 20 diamonds each
        // cost 120. All three counts must be unchanged afterwards.
        Give(BoneKey);
        Answers(code, Module_5.write_5_4(Give(box, 9), count));
        Assert.Equal((9u, 1u, 100u), (Own.Count(box), Own.Count(BoneKey), Own.Count(Money.Diamonds)));
    }

    /// <summary>What leads to a window, and what is worn, combined or opened by a request of its own, is not used from the bag.</summary>
    [Fact]
    public void Whatever_offers_to_be_used_has_its_use()
    {
        (int, int)[] others = [(20, 1), (20, 2), (52, 2), (6, 9), (1, 13)];
        mira.GoTo(Town);
        // The filter keeps the items that the bag offers to use but then sends elsewhere, so a
        // failure lists their names. Other refusals, such as a level that is too low, are
        // accepted, for they show that the item has a use.
        Assert.Empty(World.Rules.Rows<SysItemVo>().Where(row =>
        {
            if (row is not { can_use: true, direction: 0 } || others.Contains((row.type, row.subtype))) return false;
            // Emptied for each item, so that there is room for the next one and it is the last in
            // the list.
            Own.Bag.Items.Clear();
            Give((uint)row.id);
            return World.Feature<WorldBag>().Use(mira.Hero, Own.Bag.Items[^1], 1).Code == WorldBag.Refused.NotFromHere;
        }).Select(row => row.name));
        Assert.DoesNotContain(World.Rules.Rows<SysItemVo>(), row => row is { type: Box, can_use: false });
    }

    [Fact]
    public void An_egg_holds_a_pet_and_a_sketch_a_portrait()
    {
        Answers(ResultCodes.Done, Module_5.write_5_3(Give(Egg), ""));
        Assert.Single(Realm.Practice.Features.Pets.Of(mira.Hero).Pets);
        Answers(ResultCodes.Done, Module_5.write_5_3(Give(Sketch), ""));
        // The first sketch gave the portrait, so a second one is refused as owned.
        Answers(Realm.Practice.Features.Portraits.Refused.Owned, Module_5.write_5_3(Give(Sketch), ""));
    }

    [Fact]
    public void A_box_gives_only_what_it_offers_and_only_where_there_is_room()
    {
        uint box = Give(GemBox, 3);
        Answers(ResultCodes.NotOffered, Module_5.write_5_42(box, [new() { key = Sword, val = 1 }]));
        Answers(ResultCodes.NotOffered, Module_5.write_5_25(box, StarStone));
        // Each box gives one pick, so four picks from three boxes are too many.
        Answers(Inventory.Refused.NotEnough, Module_5.write_5_42(box, [new() { key = StarStone, val = 4 }]));
        // Swords don't stack: one for each free cell fills the bag. The count is taken after the
        // boxes have their own cell.
        Give(Sword, (ulong)Own.Bag.FreeCells().Count());
        // Two picks would leave one box in its cell, so the stones find no room. Three picks use
        // up the stack, and its cell is free for them.
        Answers(Inventory.Refused.BagIsFull, Module_5.write_5_42(box, [new() { key = StarStone, val = 2 }]));
        Answers(ResultCodes.Done, Module_5.write_5_42(box, [new() { key = StarStone, val = 3 }]));
        Assert.Equal((0u, 3u), (Own.Count(GemBox), Own.Count(StarStone)));
    }

    [Theory]
    [InlineData(19, 55)]
    [InlineData(20, 65)]
    [InlineData(42, 85)]
    public void The_bag_grows_with_its_owner(int level, int cells)
    {
        World.Console.Run($"level {level}");
        Assert.Equal(cells, Own.Bag.Cells);
        // The client is told of the cells only when they become more than the 55 it began with; at
        // level 19 there must be no such message.
        Assert.Equal(cells > 55, mira.Received().Exists(line => line.StartsWith("reply 5/16 ") && line.Contains($"count:{cells}")));
    }

    [Fact]
    public void Fragments_of_an_item_are_combined_by_its_formula()
    {
        Give(Eggshell, 25);
        // An egg takes ten shells: three would need 30 of the 25, and two leave five. With the
        // last argument false, even one egg is refused.
        Answers(Inventory.Refused.NotEnough, Module_5.write_5_8(Egg, 3, true));
        Answers(Inventory.Refused.NotEnough, Module_5.write_5_8(Egg, 1, false));
        Answers(ResultCodes.Done, Module_5.write_5_8(Egg, 2, true));
        Assert.Equal((5u, 2u), (Own.Count(Eggshell), Own.Count(Egg)));
    }

    [Fact]
    public void A_full_store_refuses_and_cells_end_at_their_limit()
    {
        // Each sword is moved before the next is given, so that the bag stays open while the 20
        // cells of the warehouse fill up.
        for (int i = 0; i < 20; i++) Answers(ResultCodes.Done, Module_5.write_5_22(Stores.Warehouse, Give(Sword)));
        uint last = Give(Sword);
        Answers(WorldBag.Refused.WarehouseIsFull, Module_5.write_5_22(Stores.Warehouse, last));
        // This request moves goods between bag and warehouse, but does not put them on.
        Answers(ResultCodes.NotOffered, Module_5.write_5_22(Stores.Worn, last));
        Give(CellKey, 60);
        // The keys are checked before any cell is opened. For the bag 60 are offered, but it takes
        // just the 45 that lead from 55 cells to 100, so 15 are left.
        Answers(Inventory.Refused.NotEnough, Module_5.write_5_16(Stores.Warehouse, 61));
        Answers(ResultCodes.Done, Module_5.write_5_16(Stores.Bag, 60));
        Answers(WorldBag.Refused.AllCellsOpen, Module_5.write_5_16(Stores.Bag, 1));
        Assert.Equal((100, 15u), (Own.Bag.Cells, Own.Count(CellKey)));
    }

    [Fact]
    public void Tidying_joins_stacks_and_says_which_are_gone()
    {
        uint first = Give(Ore, 5);
        // The first stack leaves the bag before the second is given; otherwise they would be
        // joined there and tidying would have nothing to do.
        mira.Ask(Module_5.write_5_22(Stores.Warehouse, first));
        uint second = Give(Ore, 7);
        mira.Ask(Module_5.write_5_22(Stores.Warehouse, second));
        var said = mira.Ask(Module_5.write_5_17(Stores.Warehouse));
        // The stack that came later is the one that is gone, and its id is told first. The other
        // holds 5 + 7 = 12.
        Assert.Contains($"id:{second} ", said[0]);
        Assert.Equal((3, 12), (said.Count(), Assert.Single(Own[Stores.Warehouse].Items).Count));
    }

    [Fact]
    public void Tonics_need_a_pause_and_a_picnic_goes_off()
    {
        Give(Tonic, 2);
        Answers(ResultCodes.Done, Module_13.write_13_31(Tonic, false));
        Answers(WorldBag.Refused.TooSoon, Module_13.write_13_31(Tonic, false));
        // The refused second drink must still be in the bag.
        Assert.Equal(1u, Own.Count(Tonic));
        uint basket = Give(Basket);
        for (int day = 0; day < 4; day++) World.Console.Run("day");
        Answers(WorldBag.Refused.Expired, Module_5.write_5_3(basket, ""));
    }

    [Theory]
    [InlineData(Tonic)]
    [InlineData(Elixir)]
    public void Who_is_winded_drinks_nothing_in_vain(uint drink)
    {
        const uint Winded = 100041;
        Give(drink);
        uint flask = Own.Bag.Items[^1].Id;
        // This puts the state on the hero, and the request 35/4 below takes it off. The flask must
        // outlast the refusal, since the same one is drunk afterwards.
        mira.Ask(Module_35.write_35_2(2, mira.Hero.Id, Winded, 1, 0, 1, 7, 0));
        Answers(WorldBag.Refused.OutOfBreath, Module_5.write_5_3(flask, ""));
        mira.Ask(Module_35.write_35_4(2, mira.Hero.Id, Winded));
        Answers(ResultCodes.Done, Module_5.write_5_3(flask, ""));
    }

    [Fact]
    public void A_piece_is_weighed_as_if_it_were_worn()
    {
        World.Console.Run("exp 60000");
        uint sword = Give(Sword);
        // Asked before the sword is put on, so that the forecast can be compared with the real
        // power after it. The unknown id 404 is left out of the list without an error.
        string told = mira.Ask(Module_5.write_5_33(Stores.Bag, [sword, 404]))[0];
        Answers(ResultCodes.Done, Module_5.write_5_6(sword, Stores.Bag, 0));
        Assert.Contains($"list:[{{key:{sword} val:{mira.Hero.Attributes.Power}}}]", told);
    }

    [Fact]
    public void A_reliquary_holds_the_seal_of_the_job_and_a_second_letter_is_kept()
    {
        World.Console.Run("level 20");
        Answers(ResultCodes.Done, Module_5.write_5_3(Give(7024), ""));
        uint letters = Give(7004, 2);
        Assert.Contains(mira.Ask(Module_5.write_5_3(letters, "")), line => line.StartsWith("reply 42/4 "));
        // The title came with the first letter, so the second is refused and stays: one of two is
        // left.
        Answers(WorldBag.Refused.TitleOwned, Module_5.write_5_3(letters, ""));
        Assert.Equal((1u, 1u), (Own.Count(7021), Own.Count(7004)));
    }

    [Fact]
    public void A_horn_strengthens_and_a_card_gives_a_level()
    {
        World.Console.Run("level 61");
        mira.GoTo(Field);
        Assert.Contains(mira.Ask(Module_5.write_5_3(Give(100119), "")), line => line.Contains("id:410001"));
        mira.Ask(Module_5.write_5_3(Give(100039), ""));
        Assert.Equal((62, 0u), ((int)mira.Hero.Level, Own.Count(100119) + Own.Count(100039)));
    }

    [Fact]
    public void Timed_and_tradable_goods_are_saved_and_what_goes_off_soon_is_told_once()
    {
        World.Console.Run($"timed {Basket} 1 3600");
        World.Console.Run($"tradable {Ore} 2");
        // Entering a map tells what goes off within the hour, and the next map must not repeat it.
        Assert.Contains(mira.GoTo(Field), line => line.StartsWith("reply 5/35 ") && line.Contains($"[{Basket}]"));
        Assert.DoesNotContain(mira.GoTo(Town), line => line.StartsWith("reply 5/35 "));
        uint end = World.Timestamp + 3600;
        // A minute passes before the restart, so that an end saved as a moment differs from an
        // hour that is counted anew.
        World.Advance(60);
        Restart();
        var items = Enter("Mira").Hero.Goods.Bag.Items;
        Assert.Equal(end, items.Single(item => item.GoodsId == Basket).Expire);
        Assert.Contains(items, item => item is { GoodsId: Ore, Bound: false, CanAuction: true });
    }

    [Fact]
    public void Each_boss_leaves_its_own_keys_and_boxes_and_any_treasure()
    {
        World.Console.Run("level 20");
        mira.GoTo(Field);
        string broodmother = FindsOf(11009), tusk = FindsOf(11019);
        Assert.All(new uint[] { CellKey, 7002, 7004 }, goods => Assert.Contains(Found(goods), broodmother));
        Assert.DoesNotContain(Found(Star), broodmother);
        Assert.Contains(Found(Star), tusk);

        // The opening brace and the word after the number make sure that the whole id matches, not
        // a part of a longer one.
        static string Found(uint goods) => $"{{id:{goods} count:";

        string FindsOf(uint kind)
        {
            var boss = new Beast(1, World.Rules.Row<SysMonsterVo>(kind)!, mira.Hero.Place!.Beasts.Values.First().Home);
            // Finds are drawn by chance, so 500 rewards make even rare ones all but certain to
            // turn up. Received empties the messages, which keeps the finds of one boss out of
            // those of the next.
            for (int i = 0; i < 500; i++) World.Feature<Loot>().Reward(mira.Hero, boss, mira.Hero.Place);
            return string.Concat(mira.Received().Where(line => line.StartsWith("reply 4/60 ") || line.StartsWith("reply 8/58 ")));
        }
    }

    [Fact]
    public void A_well_filled_bag_gets_what_is_used_or_wanted_and_gold_in_place_of_anything_new()
    {
        var boss = World.Rules.Row<SysMonsterVo>(14005)!;
        uint[] carried = [Ore, Eggshell, CellKey, Chest, Tonic, Star, Basket];
        // Passes one of each carried goods through the sorting for this hero. Ordered by id, gold
        // comes last, which the checks below rely on.
        uint[] Finds() => [.. World.Feature<Loot>().Sorted(mira.Hero, boss, carried.Select(id => new Goods(id))).Select(find => find.Id).Order()];
        // A boss has a few new things, and never one of each kind.
        Assert.Equal((4, Money.Gold), (Finds().Length - 1, Finds()[^1]));

        // What was spent counts as used, also after a restart.
        Assert.Equal(0, Own.Take(new Goods(Tonic) { Stack = Own.Bag.Find(Give(Tonic)) }));
        // Different goods that fill a third of the cells make the bag count as well filled. Those
        // carried by the boss are left out, since holding them would change the result.
        foreach (var other in World.Rules.Rows<SysItemVo>().Where(row => row.type == 4 && !carried.Contains((uint)row.id)).Take(Own.Bag.Cells / 3).ToList()) Give((uint)other.id);
        Give(Chest);
        // The chest lies in the bag and the tonic was spent, so both remain; the other five become
        // a single entry of gold.
        Assert.Equal([Chest, Tonic, Money.Gold], Finds());
        Restart();
        Assert.Equal([Chest, Tonic, Money.Gold], World.Feature<Loot>().Sorted(Enter("Mira").Hero, boss, carried.Select(id => new Goods(id))).Select(find => find.Id).Order());
    }
}
