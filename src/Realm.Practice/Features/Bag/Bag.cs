namespace Realm.Practice.Features;

/// <summary>What the bag is for: listing, using, selling and tidying. Features say what their items do by <see cref="AddUse"/>.</summary>
public sealed class Bag : PracticeFeature
{
    const byte GainsWindow = 2;

    readonly Dictionary<uint, Func<ItemUse, ushort>> usesById = [];
    readonly Dictionary<(int Type, int? Subtype), Func<ItemUse, ushort>> usesByKind = [];

    protected override void Register()
    {
        On<Request_3_5>((hero, _) => hero.Goods.SendMoneys());
        On<Request_5_1>((hero, ask) => hero.Goods.Send(ask.repos, ask.repos == Store.Worn ? [] : hero.Goods[ask.repos].Items));
        On<Request_5_3>((hero, wish) => Use(hero, wish.id, 1, Reply_5.write_5_3));
        On<Request_5_4>((hero, wish) => Use(hero, wish.id, wish.count, Reply_5.write_5_4));
        On<Request_5_5>(Sell);
        On<Request_5_17>((hero, wish) => Tidy(hero, wish.repos));
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing)
                if (hero.Place != null) hero.Goods.PayOwed();
        });
        Order("give GOODS [COUNT]", "gives goods or money; what finds no room waits for some", (hero, words) =>
            hero.Goods.Grant(new Goods(uint.Parse(words[0]), words.Length > 1 ? uint.Parse(words[1]) : 1)));
    }

    protected internal override void Describe(Hero hero, PRoleAttr record)
    {
        var own = hero.Goods;
        (record.gold, record.valuableGold) = (own.Count(Money.Gold), own.Count(Money.Pearls));
        (record.diam, record.diamBind) = (own.Count(Money.Diamonds), own.Count(Money.BoundDiamonds));
        (record.repu, record.justice, record.magicCrystal) =
            (own.Count(Money.Reputation), own.Count(Money.Justice), own.Count(Money.Crystals));
        (record.arena, record.expedition) = (own.Count(Money.ArenaCoins), own.Count(Money.ExpeditionCoins));
        record.medal = (ushort)Math.Min(own.Count(Money.Medals), ushort.MaxValue);
        (record.bagCount, record.storeCount, record.storeCount1) =
            (own.Bag.Cells, own[Store.Warehouse].Cells, own[Store.SecondWarehouse].Cells);
    }

    /// <summary>What one item does. It goes before the use of its kind.</summary>
    public void AddUse(uint goodsId, Func<ItemUse, ushort> use) => usesById.Add(goodsId, use);

    /// <summary>What a kind of items does; without a subtype, all of the type that have no use of their own.</summary>
    public void AddUse(int type, int? subtype, Func<ItemUse, ushort> use) => usesByKind.Add((type, subtype), use);

    /// <summary>Opens the client's window of gains, 5/21.</summary>
    public static void ShowGains(Hero hero, IEnumerable<Goods> gains, ushort window = GainsWindow) =>
        hero.Send(Reply_5.write_5_21(window, Goods.Records(gains)));

    void Use(Hero hero, uint id, ushort count, Func<ushort, uint, uint, ushort, List<PGoodsSimple>, ByteStream> reply)
    {
        if (hero.Goods.Bag.Find(id) is not { } item || Rules.Row<SysItemVo>(item.GoodsId) is not { } row || UseOf(row) is not { } handler
            || count == 0 || hero.Dead || hero.Goods.HasExpired(item))
        {
            hero.Send(reply(ResultCodes.NotOffered, id, 0, 0, []));
            return;
        }
        var use = new ItemUse(hero, item, row, count);
        ushort code = handler(use);
        hero.Send(reply(code, id, item.GoodsId, item.Count, Goods.Records(use.Listed)));
        if (code == ResultCodes.Done) World.Tell(new GoodsUsed(hero, item.GoodsId, count));
    }

    Func<ItemUse, ushort>? UseOf(SysItemVo row) => usesById.GetValueOrDefault((uint)row.id)
        ?? usesByKind.GetValueOrDefault((row.type, row.subtype)) ?? usesByKind.GetValueOrDefault((row.type, null));

    void Sell(Hero hero, Request_5_5 wish)
    {
        var item = hero.Goods.Bag.Find(wish.id);
        ushort code = item == null || wish.num == 0 ? ResultCodes.NotOffered
            : hero.Goods.Trade([item.Some(wish.num)], [new(Money.Gold, wish.num * Price(item.GoodsId))]);
        hero.Send(Reply_5.write_5_5(code, wish.id, item?.Count ?? 0));
    }

    ulong Price(uint goodsId) =>
        (ulong)(Rules.Row<SysEquipVo>(goodsId) is { } piece ? 20 + 5 * piece.lvl : Rules.Row<SysItemVo>(goodsId)?.price ?? 0);

    static void Tidy(Hero hero, byte store)
    {
        if (store != Store.Warehouse)
        {
            var items = hero.Goods.Bag.Items;
            items.Sort((a, b) => (a.GoodsId, a.Id).CompareTo((b.GoodsId, b.Id)));
            for (int i = 0; i < items.Count; i++) items[i].Cell = (byte)(i + 1);
            hero.Goods.Send(Store.Bag, items);
        }
        hero.Send(Reply_5.write_5_17());
    }
}
