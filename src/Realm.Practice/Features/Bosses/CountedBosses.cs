namespace Realm.Practice.Features;

/// <summary>Bosses that take a few attempts a day, and more for tickets and diamonds.</summary>
/// <param name="kind">As <see cref="BossHunts"/> names it.</param>
/// <param name="purchaseKind">What clients call it when they buy an attempt.</param>
/// <param name="noPurchases">Refuses one more than a day allows.</param>
abstract class CountedBosses(byte kind, uint function, int attemptsADay, uint ticket, byte purchaseKind, uint prices, ushort noPurchases) : PracticeFeature
{
    sealed class Counts
    {
        public SortedDictionary<byte, Count> Kinds { get; set; } = [];
    }

    sealed class Count
    {
        public int Used { get; set; }
        public int Added { get; set; }
        public byte Bought { get; set; }
    }

    protected IEnumerable<SysBossFight> Bosses => Rules.Rows<SysBossFight>().Where(boss => boss.group == kind);

    protected override void Register()
    {
        When<DayChanged>(day => Send(day.Hero));
        // Clients show the number that they know when the ticket leaves the bag, so that they must hear of it before.
        Other<Bag>().AddUse(ticket, use =>
        {
            ushort code = use.Hero.Goods.Check([new Goods(ticket, use.Count)], []);
            if (code != ResultCodes.Done) return code;
            Kept(use.Hero).Added += use.Count;
            Send(use.Hero);
            return use.Spend();
        });
        Claim<Request_136_4>((_, wish) => wish.type == purchaseKind, (hero, _) =>
        {
            ushort code = Buy(hero);
            if (code == ResultCodes.Done) Send(hero);
            hero.Send(Reply_136.write_136_4(code));
        });
    }

    /// <summary>Tells the client of the bosses and of its attempts.</summary>
    protected abstract void Send(Hero hero);

    static Count Seen(Hero hero, byte kind) => hero.Today<Counts>().Kinds.GetValueOrDefault(kind) ?? new();
    Count Kept(Hero hero) => hero.Today<Counts>().Kinds[kind] = Seen(hero, kind);

    protected int Left(Hero hero) => Math.Max(0, Allowed(hero) - Seen(hero, kind).Used);
    protected int Allowed(Hero hero) => attemptsADay + Seen(hero, kind).Added + Bought(hero);
    protected byte Bought(Hero hero) => Seen(hero, kind).Bought;

    protected void Use(Hero hero)
    {
        Kept(hero).Used++;
        Send(hero);
    }

    ushort Buy(Hero hero)
    {
        if (!hero.HasOpen(function)) return MapRules.Refused.TooWeak;
        if (Rules.Purchase(prices, Bought(hero)) is not { } price) return noPurchases;
        ushort code = hero.Goods.Take(price);
        if (code == ResultCodes.Done) Kept(hero).Bought++;
        return code;
    }
}
