/*
 * Buys, gives and earns through the shop requests of module 15 and its neighbours, and checks that
 * each refusal carries its reason and leaves money and goods as they were. Buy and the local
 * helpers send a request and return the answer lines; Refuses looks for the code in them, and the
 * bag is counted afterwards. Limits are tested across Restart and the console's "day", which have
 * to be told apart: the first must keep them, the second frees the daily ones. Payments and
 * victories are told to the world as events inside a Step, without a real payment or fight.
 */
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>What the shops refuse, and that money and goods always add up.</summary>
public sealed class ShopRuleTests : PracticeTest
{
    const byte Everyday = 6;
    /// <summary>
    /// These number offers, not the goods they bring: Potion puts 1002 into the bag, Casket 1023
    /// and Supper 1041. LevelCard is the exception, being counted in the bag under the same number.
    /// </summary>
    const uint Potion = 602, Casket = 102, Supper = 108, Gems = 105, Title = 703, LevelCard = 100039, Chest = 101;

    static List<string> Buy(Player player, uint offer, uint count = 1) => player.Ask(Module_15.write_15_1(Everyday, offer, count));
    static void Refuses(ushort code, List<string> answers) => Assert.Contains(answers, line => line.Contains($"code:{code}"));

    [Fact]
    public void Money_and_goods_come_before_the_answer_and_a_refusal_costs_nothing()
    {
        var mira = Enter("Mira");
        mira.Hero.Goods.Give(new Goods(Money.Gold, 1000), new Goods(Money.Diamonds, 1000));
        uint gold = mira.Hero.Goods.Count(Money.Gold);
        // The second word of each line is its record number. The client hears of the new money and
        // goods before the shop's own answer, and that order is part of the check.
        Assert.Equal(["5/1", "3/5", "15/1"], Buy(mira, Potion, 5).ConvertAll(line => line.Split(' ')[1]));
        // Five potions at 30 gold make 150.
        Assert.Equal((gold - 150, 5u), (mira.Hero.Goods.Count(Money.Gold), mira.Hero.Goods.Count(1002)));

        // A count of zero is refused just like an offer that does not exist.
        Refuses(Shops.Refused.NotOnSale, Buy(mira, Potion, 0));
        Refuses(Shops.Refused.NotOnSale, Buy(mira, 99999));
        Refuses(Inventory.Refused.NoGold, Buy(mira, Potion, 999));
        Refuses(Shops.Refused.LevelTooLow, Buy(mira, 607));
        Refuses(Shops.Refused.VipTooLow, Buy(mira, 104));
        Refuses(Shops.Refused.ClosedNow, Buy(mira, Supper));
        // Five caskets are the limit of a day, so six are refused as a whole and none is sold.
        Refuses(Shops.Refused.SoldOut, Buy(mira, Casket, 6));
        // Fills the bag until Give no longer answers Done. This comes after the other refusals
        // because nothing more fits in afterwards.
        while (mira.Hero.Goods.Give(new Goods(101100401)) == ResultCodes.Done) { }
        Refuses(Inventory.Refused.BagIsFull, Buy(mira, Casket));
        Assert.Equal((gold - 150, 1100u), (mira.Hero.Goods.Count(Money.Gold), mira.Hero.Goods.Count(Money.Diamonds)));
    }

    [Fact]
    public void Limits_outlive_a_restart_and_end_with_the_day_or_never()
    {
        var mira = Enter("Mira");
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 5000));
        Buy(mira, Casket, 5);
        // The title can be bought once in a lifetime, so its offer is closed for good at once.
        Assert.Contains(Buy(mira, Title), line => line == $"reply 15/12 MallALifetimeForPurchasing page:7 id:{Title} isClose:1");
        Restart();
        mira = Enter("Mira");
        Refuses(Shops.Refused.SoldOut, Buy(mira, Casket));
        World.Console.Run("day");
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 15/2 MallLimitInfo page:1 "));
        Buy(mira, Casket);
        // Five from before the restart and one from the new day. The title stays sold out, since
        // its limit does not end with the day.
        Assert.Equal(6u, mira.Hero.Goods.Count(1023));
        Refuses(Shops.Refused.SoldOut, Buy(mira, Title));
    }

    [Fact]
    public void One_stock_is_for_all_and_an_evening_offer_comes_in_the_evening()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 5000));
        bert.Received();
        // Forty gems are the whole stock, shared by everybody, so Bert is told of it and finds
        // nothing left.
        Buy(mira, Gems, 40);
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 15/2 MallLimitInfo page:1 ") && line.Contains($"id:{Gems} "));
        Refuses(Shops.Refused.SoldOut, Buy(bert, Gems));
        // Six hours and a second bring the world into the evening, when the supper that was closed
        // in the first test can be bought. One offer holds two pieces.
        World.Advance(6 * 3600 + 1);
        Assert.Contains(mira.Received(), line => line.StartsWith("reply 15/2 MallLimitInfo page:1 "));
        Buy(mira, Supper);
        Assert.Equal(2u, mira.Hero.Goods.Count(1041));
    }

    [Fact]
    public void Only_the_mighty_give_presents_and_only_to_friends()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        List<string> Give(uint count) => mira.Ask(Module_15.write_15_3(bert.Hero.Id, 1, Chest, count));
        mira.Hero.Goods.Give(new Goods(Money.Diamonds, 5000));
        // Friendship is checked before the right to give: a stranger gets NotAFriend, a friend of
        // too weak a giver MayNotGive.
        Refuses(Shops.Refused.NotAFriend, Give(1));
        mira.Ask(Module_7.write_7_2(bert.Hero.Id));
        bert.Ask(Module_7.write_7_4(mira.Hero.Id, 1));
        Refuses(Shops.Refused.MayNotGive, Give(1));
        World.Console.Run("vip 8");
        World.Console.Run("level 100");
        Assert.True(mira.Hero.Attributes.Power >= 30_000);
        // Counted after the console orders, in case these bring diamonds of their own.
        uint diamonds = mira.Hero.Goods.Count(Money.Diamonds);
        bert.Received();
        // Three chests leave room for two, so asking for three more is refused whole. The 45
        // diamonds at the end are the price of the first three alone, 15 each.
        Assert.Contains("giveMax:2", Give(3)[^1]);
        Assert.Contains($"reply 15/4 MallNoticeGive friendId:{mira.Hero.Id} friendName:\"Mira\"", bert.Received());
        Refuses(Shops.Refused.EnoughGifts, Give(3));
        Assert.Equal(diamonds - 45, mira.Hero.Goods.Count(Money.Diamonds));
    }

    [Fact]
    public void VIP_experience_raises_the_level_of_the_chapters_and_neither_lowers_it()
    {
        var mira = Enter("Mira");
        uint bound = mira.Hero.Goods.Count(Money.BoundDiamonds);
        World.Console.Run("vipexp 3000");
        var told = mira.Received();
        Assert.Contains("reply 32/1 VipInfo vip:2 exp:3000 lvl:[]", told);
        Assert.Contains("reply 150/5 ChapterHasGotChapter list:[1 2]", told);
        Assert.True(mira.Hero.Goods.Count(Money.BoundDiamonds) >= bound + 120);
        World.Console.Run("chapter");
        for (uint target = 301; target <= 306; target++) mira.Ask(Module_150.write_150_2((ushort)target));
        World.Console.Run("level 20");
        // The targets are asked for both before and after level 20, so it does not matter which of
        // them depend on the level.
        for (uint target = 301; target <= 306; target++) mira.Ask(Module_150.write_150_2((ushort)target));
        // The third chapter adds 3000 to the 3000 given by console; 6000 makes VIP 3, and the
        // lower level is not brought back.
        Assert.Contains("reply 32/1 VipInfo vip:3 exp:6000 lvl:[]", mira.Ask(Module_150.write_150_6(3)));
        Restart();
        Assert.Contains("reply 32/1 VipInfo vip:3 exp:6000 lvl:[]", Enter("Mira").Welcome);
    }

    [Fact]
    public void A_payment_brings_VIP_experience_and_is_remembered()
    {
        var mira = Enter("Mira");
        var small = World.Feature<Payments>().Products.First(product => product.Diamonds == 60);
        // Sixty diamonds bring 600 experience, ten for each.
        World.Step("a payment", () => World.Tell(new Paid(mira.Hero, small, "1")));
        Assert.Contains("reply 32/1 VipInfo vip:1 exp:600 lvl:[]", mira.Received());
        var pack = World.Feature<Payments>().Products.First(product => product is { Diamonds: 0, Price: 499 });
        World.Step("a gift pack", () => World.Tell(new Paid(mira.Hero, pack, "2")));
        Restart();
        // Only the price 99 is remembered here; the gift pack at 499, which has no diamonds, is
        // left out of the list.
        Assert.Equal("reply 45/3 PayPayGoodsInfo moneyList:[99] monthCardDays:0", Enter("Mira").Ask(Module_45.write_45_3()).Single());
    }

    [Fact]
    public void The_first_level_card_is_nearly_free_but_once_and_in_time()
    {
        var mira = Enter("Mira");
        List<string> Take() => mira.Ask(Module_15.write_15_11(LevelCard));
        Refuses(Shops.Refused.OfferIsOver, Take());
        World.Console.Run("level 59");
        Take();
        Refuses(Shops.Refused.OfferIsOver, Take());
        Assert.Equal(1u, mira.Hero.Goods.Count(LevelCard));
        // The card is still listed after it has been taken, so the list does not tell whether it
        // can be had.
        Assert.Equal($"reply 15/10 MallDiscountGoods list:[{LevelCard}]", mira.Ask(Module_15.write_15_10()).Single());
    }

    [Fact]
    public void Reputation_is_won_up_to_the_most_of_a_day()
    {
        var mira = Enter("Mira");
        uint most = World.Rules.Row<SysMiscClient>(1142)!.num[0][0];
        mira.GoTo(Field);
        var place = mira.Hero.Place!;
        var boss = new Beast(1, World.Rules.Rows<SysMonsterVo>().First(monster => monster.quality == Beast.Boss), place.Beasts.Values.First().Home);
        void Win(int bosses)
        {
            for (; bosses > 0; bosses--) World.Step("a victory", () => World.Tell(new Killed(mira.Hero, boss, place)));
        }
        string Won() => mira.Ask(Module_5.write_5_64(Money.Reputation)).Single();
        Win(1);
        Assert.EndsWith(" num:60", Won());
        // Enough victories to pass the limit whatever its remainder by 60. With a limit of 200 it
        // would be 200 / 60 + 1 = 4 more, 300 in all, of which 200 count.
        Win((int)most / 60 + 1);
        Assert.EndsWith($" num:{most}", Won());
        World.Console.Run("day");
        Assert.EndsWith(" num:0", Won());
        Win(1);
        // The new day sets the tally back to zero but not the goods: the full first day and one
        // more victory are in the bag.
        Assert.Equal(most + 60, mira.Hero.Goods.Count(Money.Reputation));
    }

    [Fact]
    public void All_that_is_sold_exists()
    {
        var mira = Enter("Mira");
        // Asks for pages 1 to 99 whether they exist or not, and each must give exactly one line.
        // An empty name would betray an offer whose goods are unknown.
        for (byte page = 1; page < 100; page++) Assert.DoesNotContain("name:\"\"", mira.Ask(Module_15.write_15_2(page)).Single());
    }
}
