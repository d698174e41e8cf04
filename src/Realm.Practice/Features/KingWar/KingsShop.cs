/*
 * Sells goods for medals from a stall that a hero has for the day. WaresOf fills it on first need,
 * Show sends it, and Buy lowers the stock in the stored wares themselves. A refresh empties the
 * list, so that the next WaresOf draws anew. Buying and refreshing need the king's war to be open
 * to the hero; looking does not.
 */
namespace Realm.Practice.Features;

/// <summary>The king's shop. It takes skill points, and has other goods each day and after each refreshing.</summary>
sealed class KingsShop : PracticeFeature
{
    static class Refused
    {
        public const ushort Gone = 55512;
    }

    const uint Refreshing = 3415;
    const byte Kind = 16;
    const int Changing = 9;

    /// <summary>
    /// Num is the pieces in one purchase, Limit the purchases a stall allows, Price the medals for
    /// one.
    /// </summary>
    sealed record Ware(uint Goods, ushort Num, ushort Limit, uint Price);

    static readonly Ware[] always = [new(100015, 1, 5, 2), new(100016, 1, 10, 1), new(1027, 1, 2, 6)],
        others =
        [
            new(160007, 2, 5, 2), new(160008, 1, 3, 3), new(100120, 1, 5, 1), new(110001, 1, 5, 2), new(1032, 1, 10, 1), new(100050, 1, 3, 2), new(117001, 5, 10, 1),
            new(1026, 1, 3, 3), new(100022, 1, 2, 4), new(100069, 1, 2, 2), new(1024, 1, 2, 4),
        ];

    sealed class Stall
    {
        public byte Refreshed { get; set; }
        public List<PShopItem> Wares { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_155_12>((hero, wish) => Show(hero, wish.type));
        On<Request_155_13>((hero, wish) =>
        {
            var (code, left) = Buy(hero, wish);
            hero.Send(Reply_155.write_155_13(code, wish.type, wish.pos, left));
        });
        On<Request_155_16>((hero, wish) =>
        {
            var stall = hero.Today<Stall>();
            // The price depends on how often the hero has refreshed today.
            ushort code = !hero.HasOpen(KingWar.Function) ? MapRules.Refused.TooWeak : hero.Goods.Take(Rules.Price(Refreshing, stall.Refreshed));
            if (code == ResultCodes.Done)
            {
                // Held at 255, since a wrap to 0 would bring back the price of the first refresh.
                stall.Refreshed = (byte)Math.Min(stall.Refreshed + 1, byte.MaxValue);
                stall.Wares = [];
            }
            hero.Send(Reply_155.write_155_16(code, stall.Refreshed, wish.type));
            if (code == ResultCodes.Done) Show(hero, wish.type);
        });
    }

    List<PShopItem> WaresOf(Hero hero)
    {
        var stall = hero.Today<Stall>();
        if (stall.Wares.Count > 0) return stall.Wares;
        // A copy, since Shuffle works in place and the static list serves all stalls.
        Ware[] changing = [.. others];
        World.Chance.Shuffle(changing);
        // Three fixed wares and nine of the eleven others take positions 1 to 12.
        return stall.Wares = [.. always.Concat(changing.Take(Changing)).Select((ware, place) => new PShopItem
        {
            pos = (byte)(place + 1), type = Kind, goodsId = ware.Goods, num = ware.Num, count = ware.Limit, countLimit = ware.Limit, priceType = Kind, price = ware.Price,
        })];
    }

    void Show(Hero hero, byte type) => hero.Send(Reply_155.write_155_12(type, hero.Today<Stall>().Refreshed, type == Kind ? WaresOf(hero) : []));

    (ushort Code, byte Left) Buy(Hero hero, Request_155_13 wish)
    {
        // Both must match: after a refresh another ware may stand at the position that the client
        // still shows.
        var ware = WaresOf(hero).Find(one => one.pos == wish.pos && one.goodsId == wish.goodsId);
        if (ware == null || wish.count == 0 || wish.count > ware.count) return (Refused.Gone, (byte)(ware?.count ?? 0));
        if (!hero.HasOpen(KingWar.Function)) return (MapRules.Refused.TooWeak, (byte)ware.count);
        Goods gain = new(ware.goodsId, (ulong)ware.num * wish.count);
        ushort code = hero.Goods.Trade([new Goods(Money.Medals, (ulong)ware.price * wish.count)], [gain]);
        if (code != ResultCodes.Done) return (code, (byte)ware.count);
        // Only after the trade went through. Three purchases of a ware with Num 5, Limit 10 and
        // Price 1 cost 3 medals, give 15 pieces and leave 7.
        ware.count -= wish.count;
        Bag.ShowGains(hero, [gain]);
        return (code, (byte)ware.count);
    }
}
