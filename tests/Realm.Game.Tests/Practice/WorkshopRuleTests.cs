using Realm.Practice;
using Realm.Practice.World;
using Stores = Realm.Practice.World.Store;

namespace Realm.Game.Tests.Practice;

public sealed class WorkshopRuleTests : PracticeTest
{
    const uint Ember = 110001, Ingot = 110002, Stone = 100210, Armour = 101100402;
    const int NotRecyclable = 41421, Gone = 41422, LevelTooLow = 41423, Highest = 41424, NeedsEarlierSuit = 41425, NeedsStars = 41426;

    readonly Player mira;

    public WorkshopRuleTests()
    {
        mira = Enter("Mira");
        World.Console.Run("level 40");
    }

    Inventory Own => mira.Hero.Goods;

    uint Give(uint goodsId, ulong count = 1)
    {
        Own.Give(new Goods(goodsId, count));
        return Own.Bag.Items.LastOrDefault()?.Id ?? 0;
    }

    void Answers(int code, ByteStream request)
    {
        mira.Received();
        Assert.Contains(mira.Ask(request), reply => (reply + " ").Contains($"code:{code} "));
    }

    static ByteStream Recycle(params uint[] ids) => Module_14.write_14_5([.. ids.Select(id => new PKeyValue { key = id, val = 1 })]);

    [Fact]
    public void A_recycling_takes_all_or_nothing_and_pays_once()
    {
        uint first = Give(Armour), second = Give(Armour), badge = Give(400010004);
        Answers(NotRecyclable, Recycle(first, badge));
        Answers(Gone, Recycle(first, first));
        Answers(Gone, Recycle(first, Own[Stores.Worn].Items[0].Id));
        Answers(Gone, Recycle());
        Assert.Equal(2u, Own.Count(Armour));
        Answers(0, Recycle(first, second));
        Answers(Gone, Recycle(first, second));
        Assert.Equal((0u, 2u), (Own.Count(Armour), Own.Count(Ember)));
    }

    [Fact]
    public void A_slot_is_forged_to_its_top_and_no_further_than_in_the_suit_before()
    {
        Give(Ember, 100);
        Give(Ingot, 2);
        Give(Money.Gold, 500);
        Answers(NeedsEarlierSuit, Module_14.write_14_49(1, 2));
        Answers(ResultCodes.NotOffered, Module_14.write_14_49(11, 1));
        for (int level = 0; level < 5; level++) Answers(0, Module_14.write_14_49(1, 1));
        Answers(Highest, Module_14.write_14_49(1, 1));
        Answers(0, Module_14.write_14_49(1, 2));
        Assert.Equal((80u, 0u), (Own.Count(Ember), Own.Count(Ingot)));
    }

    [Fact]
    public void A_refused_recipe_offer_or_polish_costs_nothing()
    {
        Give(Ember, 5);
        Give(Money.Gold, 9000);
        Give(Money.Crystals, 30);
        Give(Stone, 9);
        World.Console.Run($"wear 102{mira.Hero.Character.Job}00202");
        Answers(Inventory.Refused.NotEnough, Module_5.write_5_27(1001, 2, true));
        Answers(40541, Module_5.write_5_27(1002, 1, true));
        Answers(Inventory.Refused.NotEnough, Module_17.write_17_2(4102, 2));
        Answers(NeedsStars, Module_14.write_14_11(Own[Stores.Worn].Items[^1].Id, [1]));
        Answers(ResultCodes.NotOffered, Module_14.write_14_11(999, [1]));
        Assert.Equal((5u, 30u, 9u), (Own.Count(Ember), Own.Count(Money.Crystals), Own.Count(Stone)));
        var novice = Enter("Bert");
        Assert.Contains($"code:{LevelTooLow} ", novice.Ask(Module_17.write_17_2(4102, 1))[^1]);
    }

    [Fact]
    public void A_worn_heirloom_is_taken_last_and_its_heir_is_worn_in_its_place()
    {
        uint sword = 103000110 + 100000u * mira.Hero.Character.Job;
        var recipe = (ushort)World.Rules.Rows<SysCombineVo>().Single(row => row.target[0] == sword + 10).id;
        World.Console.Run($"wear {sword}");
        Give(sword, 3);
        Give(Ingot, 4);
        foreach (uint worn in (uint[])[sword, sword + 10])
        {
            Answers(0, Module_5.write_5_27(recipe, 1, true));
            Assert.Equal(worn, Own[Stores.Inherited].Items.Single().GoodsId);
        }
        Assert.Equal((0u, 1u), (Own.Count(sword), Own.Count(sword + 10)));
    }

    [Fact]
    public void An_uncertain_recipe_takes_its_materials_whatever_comes_of_it()
    {
        Give(3012, 90);
        Give(Money.Gold, 15_000);
        Answers(0, Module_5.write_5_27(1005, 30, true));
        Assert.Equal(0u, Own.Count(3012));
        Assert.InRange(Own.Count(3013), 15u, 29u);
    }
}
