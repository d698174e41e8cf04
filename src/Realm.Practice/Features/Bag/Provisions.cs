namespace Realm.Practice.Features;

/// <summary>What everybody sets out with, and the scroll that leads home.</summary>
sealed class Provisions : PracticeFeature
{
    const uint TownScroll = 1011, TravellersChest = 1021;

    protected override void Register()
    {
        When<Created>(created => created.Hero.Goods.Grant(new(Money.Gold, 200), new(Money.Diamonds, 100), new(TravellersChest)));
        Other<Bag>().AddUse(TownScroll, ReadScroll);
    }

    ushort ReadScroll(ItemUse use)
    {
        // One way home takes one scroll, however many a request names.
        ushort code = (use with { Count = 1 }).Spend();
        if (code == ResultCodes.Done) Maps.Call(use.Hero, World.Home);
        return code;
    }
}
