namespace Realm.Practice.Features;

/// <summary>What everybody sets out with, and the scroll that leads home.</summary>
sealed class Provisions : PracticeFeature
{
    const uint SmallHealthPotion = 1001, SmallManaPotion = 1003, TownScroll = 1011, TravellersChest = 1021;

    protected override void Register()
    {
        When<Created>(created => created.Hero.Goods.Grant(new(Money.Gold, 200), new(Money.Diamonds, 100), new(TravellersChest)));
        Other<Bag>().AddUse(TownScroll, ReadScroll);
        Other<Bag>().AddUse(TravellersChest, OpenChest);
    }

    ushort ReadScroll(ItemUse use)
    {
        ushort code = use.Spend();
        if (code == ResultCodes.Done) Maps.Call(use.Hero, World.Home);
        return code;
    }

    static ushort OpenChest(ItemUse use)
    {
        Goods[] inside = [new(SmallHealthPotion, 5u * use.Count), new(SmallManaPotion, 5u * use.Count), new(Money.Gold, 100u * use.Count)];
        ushort code = use.Spend(inside);
        if (code == ResultCodes.Done) Bag.ShowGains(use.Hero, inside);
        return code;
    }
}
