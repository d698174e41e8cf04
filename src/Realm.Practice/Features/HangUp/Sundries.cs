namespace Realm.Practice.Features;

/// <summary>The drop lists that are given as a whole.</summary>
static class Sundries
{
    public static Goods[] Contents(WorldRules rules, uint drop) =>
        [.. (rules.Row<SysDrop>(drop)?.drop_list ?? []).Select(row => new Goods((uint)row[0], row[1]))];

    /// <summary>Gives all that a drop list names, and shows it.</summary>
    public static ushort Present(Hero hero, uint drop, params IEnumerable<Goods> costs)
    {
        var gains = Contents(hero.World.Rules, drop);
        ushort code = hero.Goods.Trade(costs, gains);
        if (code == ResultCodes.Done) Bag.ShowGains(hero, gains);
        return code;
    }
}
