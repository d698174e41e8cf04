using Realm.Practice;
using Realm.Practice.World;
using Stores = Realm.Practice.World.Store;

namespace Realm.Game.Tests.Practice;

public sealed class WorkshopRuleTests : PracticeTest
{
    const uint Armour = 101100102, Crest = 400010004, GildedCrest = 400010005, Novice = 120001, Adept = 120002;
    const int NotRecyclable = 41421, Gone = 41422, IsClosed = 41423, NeedsEarlierSuit = 41425;

    readonly Player mira;

    public WorkshopRuleTests() => mira = Enter("Mira");

    uint Give(uint goodsId, ulong count = 1)
    {
        mira.Hero.Goods.Give(new Goods(goodsId, count));
        return mira.Hero.Goods.Bag.Items[^1].Id;
    }

    void Answers(int code, ByteStream request)
    {
        mira.Received();
        Assert.Contains($"code:{code} ", mira.Ask(request).Last(line => line.Contains("code:")) + " ");
    }

    static ByteStream Recycle(params uint[] ids) => Module_14.write_14_5([.. ids.Select(id => new PKeyValue { key = id, val = 1 })]);

    [Fact]
    public void A_recycling_takes_all_that_it_names_or_nothing_and_pays_once()
    {
        uint armour = Give(Armour), crest = Give(Crest);
        Answers(IsClosed, Recycle(armour));
        World.Console.Run("level 15");
        Answers(NotRecyclable, Recycle(armour, crest));
        Answers(Gone, Recycle(armour, armour));
        Answers(0, Recycle(armour));
        Answers(Gone, Recycle(armour));
        Assert.Equal((1u, 1u), (mira.Hero.Goods.Count(100300), mira.Hero.Goods.Count(Crest)));
    }

    [Fact]
    public void A_later_suit_needs_the_one_before_and_a_refusal_costs_nothing()
    {
        World.Console.Run("level 60");
        Give(110002, 9);
        Answers(NeedsEarlierSuit, Module_14.write_14_49(1, 2));
        Answers(ResultCodes.NotOffered, Module_14.write_14_49(11, 1));
        Assert.Equal(9u, mira.Hero.Goods.Count(110002));
    }

    [Fact]
    public void A_gilded_badge_keeps_what_quests_have_added()
    {
        World.Console.Run("level 60");
        World.Console.Run($"wear {Crest}");
        mira.Hero.Goods[Stores.Badges].Items.Single().Growth = new() { [1] = 40 };
        Give(Crest);
        Give(Money.Gold, 2000);
        Answers(0, Module_5.write_5_27(4001, 1, true));
        var worn = mira.Hero.Goods[Stores.Badges].Items.Single();
        Assert.Equal((GildedCrest, 40u), (worn.GoodsId, (uint)worn.Growth![1]));
    }

    [Fact]
    public void A_worn_contract_counts_for_a_better_one_which_takes_its_place()
    {
        World.Console.Run("level 60");
        mira.Ask(Module_5.write_5_59(Give(Novice)));
        Give(Novice);
        Give(Money.Gold, 5000);
        Answers(0, Module_5.write_5_27(6001, 1, true));
        Assert.Contains($"goodsId:{Adept} ", mira.Ask(Module_153.write_153_1())[^1]);
        Assert.Equal((0u, 0u), (mira.Hero.Goods.Count(Novice), mira.Hero.Goods.Count(Adept)));
    }
}
