/*
 * Checks the inventory: stacking, paying, trading, full bags and purses, and goods that wait for
 * room. Most tests call FillBag first, then act through Give, Take, Trade or Move or through
 * client requests, and compare counts, cells and the messages sent. A refused action must leave
 * goods and messages as they were. The figures rest on what a new hero owns: 200 gold, 100
 * diamonds and one chest.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;
using Stores = Realm.Practice.World.Store;

namespace Realm.Game.Tests.Practice;

public sealed class InventoryTests : PracticeTest
{
    const uint Potion = 1001, Chest = 1021, Ore = 2001, Key = 2008;
    const uint Most = 999;
    const ushort Full = Inventory.Refused.BagIsFull;

    readonly Player mira;

    public InventoryTests() => mira = Enter("Mira");

    Inventory Own => mira.Hero.Goods;
    /// <summary>
    /// The first stack in the bag's order; it fails if there is none.
    /// </summary>
    Item Stack(uint goodsId) => Own.Bag.Items.First(item => item.GoodsId == goodsId);

    /// <summary>
    /// Puts a full stack of 999 keys into each free cell except those to be left open. With 10
    /// cells free and one to leave, that is 8991 keys.
    /// </summary>
    void FillBag(int leaving = 0) => Assert.Equal(0, Own.Give(new Goods(Key, Most * (ulong)(Own.Bag.FreeCells().Count() - leaving))));

    [Fact]
    public void Goods_fill_their_stacks_and_mix_only_with_their_like()
    {
        // 990 and 20 make 1010, which is one stack of 999 and one of 11. The unbound ones and
        // those that expire get stacks of their own.
        Own.Give(new(Potion, 990), new(Potion, 20), new(Potion, 2) { Bound = false, CanAuction = true }, new(Potion, 3) { Expire = 1 });
        string told = Assert.Single(mira.Received());
        Assert.Equal([999, 11, 2, 3], Own.Bag.Items.Where(item => item.GoodsId == Potion).Select(item => (int)item.Count));
        Assert.Matches(@"count:2 pos:4 (?![^}]*bind)[^}]*canAuction:1.*count:3 pos:5 expire:1 [^}]*bind:1", told);

        // What has gone off pays for nothing; the bound ones go first.
        Assert.Equal(Inventory.Refused.NotEnough, Own.Take(new Goods(Potion, 1013)));
        // Usable are 999 + 11 + 2 = 1012, so 1013 was refused although 1015 lie in the bag. Taking
        // 1010 uses up the bound ones and leaves the 2 unbound.
        Assert.Equal(0, Own.Take(new Goods(Potion, 1010)));
        Assert.Equal((false, 2u), (Stack(Potion).Bound, Own.Count(Potion)));
    }

    [Fact]
    public void A_full_purse_takes_presents_but_sells_nothing()
    {
        // Added to the 200 already there this would overflow; the purse stops at the highest value
        // and the gift still succeeds.
        Assert.Equal(0, Own.Give(new Goods(Money.Gold, uint.MaxValue)));
        Assert.Equal(Inventory.Refused.PurseIsFull, Own.Trade([new(Chest)], [new(Money.Gold, 5)]));
        Assert.Equal((1u, uint.MaxValue), (Own.Count(Chest), Own.Count(Money.Gold)));
    }

    /// <summary>
    /// The prices lie one above what the hero owns. Diamonds stand in for bound ones, hence 101
    /// there too. In the last row the price can be paid, but 1000 potions need two cells and the
    /// chest leaves only one.
    /// </summary>
    [Theory]
    [InlineData(Money.Gold, 201, 1, 4)]
    [InlineData(Money.Diamonds, 101, 1, 5)]
    [InlineData(Money.BoundDiamonds, 101, 1, 5)]
    [InlineData(Money.Pearls, 1, 1, 83)]
    [InlineData(Ore, 1, 1, Inventory.Refused.NotEnough)]
    [InlineData(Chest, 1, 1, Inventory.Refused.NotEnough)]       // named twice, there once
    [InlineData(Money.Gold, 200, Most + 1, Full)]
    public void A_trade_that_is_refused_changes_nothing(uint cost, ulong price, ulong potions, ushort code)
    {
        FillBag();
        mira.Received();
        Assert.Equal(code, Own.Trade([new(Chest), new(cost, price)], [new(Goods.Experience, 5), new(Potion, potions)]));
        // Even the experience among the gains must not have been told, which shows that the trade
        // is checked as a whole before anything is given.
        Assert.Empty(mira.Received());
        Assert.Equal((1u, 200u, 100u, 0u), (Own.Count(Chest), Own.Count(Money.Gold), Own.Count(Money.Diamonds), Own.Count(Potion)));
    }

    [Fact]
    public void Gains_use_the_room_that_the_costs_leave_and_diamonds_make_up_for_bound_ones()
    {
        FillBag();
        Own.Give(new Goods(Money.BoundDiamonds, 30));
        // The potions land in cell 1, which the chest leaves. Of the 50 bound diamonds 30 are
        // there, and 20 ordinary ones make up the rest: 100 - 20 = 80.
        Assert.Equal(0, Own.Trade([new(Chest), new(Money.BoundDiamonds, 50)], [new(Potion, 99)]));
        Assert.Equal((1, 0u, 80u), (Stack(Potion).Cell, Own.Count(Money.BoundDiamonds), Own.Count(Money.Diamonds)));
    }

    [Fact]
    public void Every_money_is_told_in_its_own_field()
    {
        uint[] moneys =
        [
            Money.Gold, Money.Pearls, Money.Diamonds, Money.BoundDiamonds, Money.Reputation, Money.ArenaCoins, Money.ExpeditionCoins,
            Money.Medals, Money.Crystals, Money.Justice,
        ];
        // Gives 1 of the first money, 2 of the second and so on, so that two fields mixed up would
        // show. Gold and diamonds come on top of 200 and 100.
        Own.Give(moneys.Select((money, i) => new Goods(money, (ulong)i + 1)));
        const string told = "gold:201 valuableGold:2 diam:103 diamBind:4";
        Assert.EndsWith($"{told} repu:5 arena:6 expedition:7 medal:8 magicCrystal:9 justice:10", mira.Received()[0]);
        Restart();
        Assert.Matches($"{told} magicCrystal:9 .*repu:5 .*arena:6 expedition:7 .*medal:8 .*justice:10 ",
            Enter("Mira").Welcome.First(line => line.StartsWith("reply 3/1 ")));
    }

    [Fact]
    public void A_chest_stays_shut_and_a_find_stays_lying_until_there_is_room()
    {
        FillBag();
        Assert.Contains($"code:{Full}", Assert.Single(mira.Ask(Module_5.write_5_3(Stack(Chest).Id, ""))));
        mira.GoTo(Town);
        // Lays a find on the ground directly, under an id that the request can name.
        mira.Hero.Place!.Drops[7] = new(new(Ore));
        Assert.Contains($"code:{Full}", Assert.Single(mira.Ask(Module_4.write_4_62(7))));

        // Gets rid of one full stack of keys, which frees the cell that the ore needs.
        mira.Ask(Module_5.write_5_5(Stack(Key).Id, (ushort)Most));
        mira.Ask(Module_4.write_4_62(7));
        Assert.Equal((1u, 1u), (Own.Count(Chest), Own.Count(Ore)));
    }

    /// <summary>What a boss leaves comes along, and other finds stay behind. What has a bag of its own is not even left without room there.</summary>
    [Fact]
    public void Spoils_that_a_full_bag_refuses_follow_their_finder()
    {
        uint soul = Rules.Rows<SysEleSoul>().First().id;
        World.Console.Run("level 40");
        mira.GoTo(Wood);
        var place = mira.Hero.Place!;
        var (boss, slime) = (place.Beasts.Values.First(beast => beast.Kind.quality == Beast.Boss), place.Beasts.Values.First(beast => beast.Kind.quality < Beast.Elite));
        FillBag();
        // Souls have a store of their own, so it has to be filled separately from the bag.
        Assert.Equal(0, Own.Give(new Goods(soul, (ulong)Own[Stores.Souls].FreeCells().Count())));
        mira.Received();
        void Leave(Beast beast, params Goods[] finds) => World.Step("finds", () => World.Feature<Loot>().Scatter(mira.Hero, beast, place, finds, own: true));
        Leave(boss, new(soul), new(Ore, 5));
        Leave(slime, new Goods(Ore, 7));
        uint[] ids = [.. mira.Received().SelectMany(line => Regex.Matches(line, @"\{id:(\d+) x").Select(found => uint.Parse(found.Groups[1].Value)))];
        // Two finds, not three: the soul was not left at all, as its store had no room.
        Assert.Equal(2, ids.Length);
        Assert.Contains($"code:{Full}", mira.Ask(Module_8.write_8_59([.. ids]))[^1]);
        place.Drops[10_000_007] = new(new(Ore, 10), IsFromBoss: true);
        mira.Ask(Module_4.write_4_62(10_000_007));

        // Once she has left the map and has a free cell, the boss's ore reaches her: 5 from the
        // first find and 10 from the one laid by hand. The slime's 7 stay behind.
        mira.GoTo(Town);
        Own.Take(new Goods(Key, Most));
        World.Advance(5);
        Assert.Equal(15u, Own.Count(Ore));
    }

    [Fact]
    public void What_is_granted_waits_for_room_even_over_a_restart()
    {
        // One cell takes 999 of the 1500 potions. The other 501 wait: Owned includes them, Count
        // does not.
        FillBag(leaving: 1);
        World.Console.Run($"give {Potion} 1500");
        Assert.Equal((Most, 1500u), (Own.Count(Potion), Own.Owned(Potion)));
        // It may pay already, though nobody sees it yet.
        Assert.Equal(Inventory.Refused.NotEnough, Own.Take(new(Potion, 1000), new(Potion, 501)));
        // The costs name the potion twice and are added up: 1500 - 1400 + 900 = 1000.
        Assert.Equal(0, Own.Trade([new(Potion, 1000), new(Potion, 400)], [new(Potion, 900)]));

        Restart();
        var again = Enter("Mira");
        again.GoTo(Town);
        // Frees two cells, which 1000 potions need: 999 and 1.
        again.Hero.Goods.Take(new Goods(Key, 2 * Most));
        World.Advance(5);
        Assert.Equal(1000u, again.Hero.Goods.Count(Potion));
    }

    [Fact]
    public void An_item_moves_to_another_store_or_hero_if_there_is_a_cell()
    {
        var (bert, chest) = (Enter("Bert").Hero, Stack(Chest));
        Assert.Equal(0, Own.Move(chest, Stores.Bag, Stores.Warehouse));
        // The first four words are enough to show the order: gone from store 1, then present in
        // store 3.
        Assert.Equal(["reply 5/2 GoodsDelete repos:1", "reply 5/1 GoodsInfo repos:3"],
            mira.Received().Select(line => string.Join(' ', line.Split(' ')[..4])));
        FillBag();
        Assert.Equal(Full, Own.Move(chest, Stores.Warehouse, Stores.Bag));
        // The cell is sought in the receiver's bag, so Mira's full one does not matter here. Bert
        // then has his own chest and hers, under different ids.
        Assert.Equal(0, Own.Move(chest, Stores.Warehouse, Stores.Bag, bert));
        Assert.Empty(Own[Stores.Warehouse].Items);
        Assert.Equal(2, bert.Goods.Bag.Items.DistinctBy(item => item.Id).Count());
    }
}
