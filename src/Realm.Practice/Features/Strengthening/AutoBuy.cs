namespace Realm.Practice.Features;

/// <summary>Buys for diamonds what a hero lacks for an operation, at the price that it has quoted before.</summary>
sealed class AutoBuy : PracticeFeature
{
    const uint DiamondKind = 1;

    readonly Dictionary<byte, Func<Hero, Request_14_70, List<Goods>?>> bills = [];
    readonly Dictionary<uint, uint> prices = [];

    protected override void Register() => On<Request_14_70>((hero, wish) =>
    {
        if (!bills.TryGetValue(wish.type, out var ask))
        {
            hero.Send(Reply_14.write_14_70(ResultCodes.NotOffered, wish.type, false, []));
            return;
        }
        var bill = ask(hero, wish);
        ulong price = bill == null ? 0 : Diamonds(bill);
        hero.Send(Reply_14.write_14_70(ResultCodes.Done, wish.type, bill != null,
            price == 0 ? [] : [new() { key = DiamondKind, val = (uint)price }]));
    });

    /// <summary>Lets a feature tell what its operation would cost: a <see cref="Bill"/>, or null for what cannot be bought.</summary>
    public void Quotes(byte type, Func<Hero, Request_14_70, List<Goods>?> bill) => bills.Add(type, bill);

    /// <summary>Puts goods on sale for those who lack them.</summary>
    public void Sells(uint goods, uint diamonds) => prices[goods] = diamonds;

    /// <summary>What to take for these needs: what the hero holds, and diamonds for the rest. Null when something is not on sale.</summary>
    /// <param name="extra">Diamonds for what are no goods, such as a better chance.</param>
    public List<Goods>? Bill(Hero hero, IEnumerable<Goods> needs, ulong extra = 0)
    {
        List<Goods> bill = [];
        foreach (var need in needs)
        {
            ulong held = Math.Min(need.Count, hero.Goods.Count(need.Id)), missing = need.Count - held;
            if (held > 0) bill.Add(need with { Count = held });
            if (missing == 0) continue;
            if (!prices.TryGetValue(need.Id, out uint price)) return null;
            extra += missing * price;
        }
        if (extra > 0) bill.Add(new(Money.Diamonds, extra));
        return bill;
    }

    static ulong Diamonds(List<Goods> bill) => bill.Find(one => one.Id == Money.Diamonds)?.Count ?? 0;
}
