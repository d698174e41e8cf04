namespace Realm.Practice.Features;

/// <summary>What the bag is for: listing, using and selling. Features say what their items do by <see cref="AddUse"/>.</summary>
public sealed class Bag : PracticeFeature
{
    public static class Refused
    {
        public const ushort LevelTooLow = 40501, Expired = 40502, NotForSale = 40503, WarehouseIsFull = 40504, AllCellsOpen = 40505,
            TooSoon = 40506, NotFromHere = 40507, TitleOwned = 40508, OutOfBreath = 40509;
    }

    const uint Day = 24 * 3600;

    sealed class Warned
    {
        public bool Done { get; set; }
    }

    readonly Dictionary<uint, Func<ItemUse, ushort>> usesById = [];
    readonly Dictionary<(int Type, int? Subtype), Func<ItemUse, ushort>> usesByKind = [];

    protected override void Register()
    {
        On<Request_3_5>((hero, _) => hero.Goods.SendMoneys());
        On<Request_5_1>((hero, ask) => hero.Goods.Send(ask.repos, ask.repos == Store.Worn ? [] : hero.Goods[ask.repos].Items));
        On<Request_5_3>((hero, wish) => Use(hero, wish.id, 1, Reply_5.write_5_3));
        On<Request_5_4>((hero, wish) => Use(hero, wish.id, wish.count, Reply_5.write_5_4));
        On<Request_5_5>(Sell);
        On<Request_5_33>(Weigh);
        When<MapEntered>(entered => WarnOfExpiry(entered.Hero));
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing)
                if (hero.Place != null) hero.Goods.PayOwed();
        });
        Order("give GOODS [COUNT]", "gives goods or money; what finds no room waits for some", (hero, words) =>
            hero.Goods.Grant(new Goods(uint.Parse(words[0]), words.Length > 1 ? uint.Parse(words[1]) : 1)));
        Order("timed GOODS COUNT SECONDS", "gives goods that expire", (hero, words) =>
            hero.Goods.Grant(new Goods(uint.Parse(words[0]), uint.Parse(words[1])) { Expire = World.Timestamp + uint.Parse(words[2]) }));
        Order("tradable GOODS COUNT", "gives goods that are unbound and may be auctioned", (hero, words) =>
            hero.Goods.Grant(new Goods(uint.Parse(words[0]), uint.Parse(words[1])) { Bound = false, CanAuction = true }));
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

    /// <summary>Opens the client's window of gains, 5/21. In lines it leaves out gold, of which the client writes a line by itself.</summary>
    public static void ShowGains(Hero hero, IEnumerable<Goods> gains, ushort window = RewardPopUp.Alert)
    {
        Goods[] told = [.. gains.Where(one => window != RewardPopUp.Lines || one.Id != Money.Gold)];
        if (told.Length > 0) hero.Send(Reply_5.write_5_21(window, Goods.Records(told)));
    }

    /// <summary>Gives a reward, all or nothing, and shows it.</summary>
    public static ushort Pay(Hero hero, Goods[] gains, ushort window = RewardPopUp.Alert)
    {
        ushort code = hero.Goods.Give(gains);
        if (code == ResultCodes.Done) ShowGains(hero, gains, window);
        return code;
    }

    void Use(Hero hero, uint id, ushort count, Func<ushort, uint, uint, ushort, List<PGoodsSimple>, ByteStream> reply)
    {
        var item = hero.Goods.Bag.Find(id);
        var (code, listed) = Use(hero, item, count);
        hero.Send(reply(code, id, item?.GoodsId ?? 0, item?.Count ?? 0, Goods.Records(listed)));
    }

    /// <summary>Uses so many of a stack, if the hero may: by what its row does, or by <paramref name="handler"/>.</summary>
    public (ushort Code, List<Goods> Listed) Use(Hero hero, Item? item, ushort count, Func<ItemUse, ushort>? handler = null)
    {
        if (item == null || count == 0 || hero.Dead || Rules.Row<SysItemVo>(item.GoodsId) is not { } row)
            return (ResultCodes.NotOffered, []);
        if ((handler ?? UseOf(row)) is not { } effect) return (row.can_use ? Refused.NotFromHere : ResultCodes.NotOffered, []);
        var use = new ItemUse(hero, item, row, count);
        ushort code = hero.Level < row.lvl ? Refused.LevelTooLow : hero.Goods.HasExpired(item) ? Refused.Expired : effect(use);
        if (code != ResultCodes.Done) return (code, []);
        World.Tell(new GoodsUsed(hero, item.GoodsId, count));
        return (code, use.Listed);
    }

    Func<ItemUse, ushort>? UseOf(SysItemVo row) => usesById.GetValueOrDefault((uint)row.id)
        ?? usesByKind.GetValueOrDefault((row.type, row.subtype)) ?? usesByKind.GetValueOrDefault((row.type, null));

    void Sell(Hero hero, Request_5_5 wish)
    {
        var item = hero.Goods.Bag.Find(wish.id);
        ushort code = item == null || wish.num == 0 ? ResultCodes.NotOffered
            : Rules.Row<SysItemVo>(item.GoodsId) is { can_sell: false } ? Refused.NotForSale
            : hero.Goods.Trade([item.Some(wish.num)], [new(Money.Gold, wish.num * Price(item.GoodsId))]);
        hero.Send(Reply_5.write_5_5(code, wish.id, item?.Count ?? 0));
    }

    ulong Price(uint goodsId) =>
        (ulong)(Rules.Row<SysEquipVo>(goodsId) is { } piece ? 20 + 5 * piece.lvl : Rules.Row<SysItemVo>(goodsId)?.price ?? 0);

    /// <summary>For each piece, the hero's whole power with it on in the place of what it wears there.</summary>
    void Weigh(Hero hero, Request_5_33 ask)
    {
        List<PKeyValue64> powers = [];
        foreach (var item in hero.Goods.Bag.Items.Where(item => ask.list.Contains(item.Id)))
            if (Other<Equipment>().PowerWith(hero, item) is { } power) powers.Add(new() { key = item.Id, val = power });
        hero.Send(Reply_5.write_5_33(ResultCodes.Done, ask.repos, powers, []));
    }

    /// <summary>Once in a visit, of what goes off within a day.</summary>
    void WarnOfExpiry(Hero hero)
    {
        if (hero.Visit<Warned>().Done) return;
        hero.Visit<Warned>().Done = true;
        var soon = hero.Goods.Bag.Items.FindAll(item => hero.Goods.SecondsLeft(item) is > 0 and < Day);
        if (soon.Count > 0) hero.Send(Reply_5.write_5_35(soon.ConvertAll(item => item.GoodsId)));
    }
}
