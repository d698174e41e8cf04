namespace Realm.Practice.Features;

/// <summary>The shop's page with what unattended fighting needs: boosts, hourglasses and the key of the glade.</summary>
sealed class Sundries : PracticeFeature
{
    static class Refused
    {
        public const ushort NotOnSale = 41515;
    }

    /// <summary>The quick purchase takes an offer's type of sale for its page.</summary>
    const byte Page = 15, Diamonds = 1;
    const uint MostAtOnce = 999;

    static readonly SortedDictionary<uint, uint> prices =
        new() { [100044] = 25, [100242] = 20, [100503] = 10, [100508] = 30, [100509] = 80 };

    protected override void Register()
    {
        Claim<Request_15_2>((_, wish) => wish.page == Page, (hero, _) => hero.Send(Reply_15.write_15_2(Page,
        [
            .. prices.Select(offer => new PLimitGoods
            {
                id = offer.Key, saleType = Page, moneyType = Diamonds, value = offer.Value, price = offer.Value,
                items = [new Goods(offer.Key).Record()],
            }),
        ])));
        Claim<Request_15_1>((_, wish) => wish.page == Page, (hero, wish) =>
        {
            ushort code = !prices.ContainsKey(wish.id) || wish.num is 0 or > MostAtOnce ? Refused.NotOnSale
                : hero.Goods.Trade([PriceOf(wish.id, wish.num)], [new(wish.id, wish.num)]);
            hero.Send(Reply_15.write_15_1(code, Page, wish.id, wish.num));
        });
    }

    public static Goods PriceOf(uint goodsId, ulong count = 1) => new(Money.Diamonds, prices[goodsId] * count);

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
