namespace Realm.Practice.World;

/// <summary>
/// A hero's goods and moneys. A change happens whole or not at all, tells the client, and answers with 0 or the code of its refusal.
/// </summary>
public sealed class Inventory(Hero hero)
{
    public static class Refused
    {
        /// <summary>For these three the client shows where there is more.</summary>
        public const ushort NoGold = 4, NoDiamonds = 5, NoPearls = 83;
        public const ushort BagIsFull = 65006, NotEnough = 65007, PurseIsFull = 65008;
    }

    internal sealed class Kept
    {
        public uint LastItem { get; set; }
        public SortedDictionary<uint, uint> Moneys { get; set; } = [];
        public SortedDictionary<byte, Store> Stores { get; set; } = [];
        /// <summary>What was granted and still waits for room.</summary>
        public List<Goods> Owed { get; set; } = [];
    }

    internal Kept State => hero.State<Kept>();

    public Store this[byte store] => State.Stores.TryGetValue(store, out var kept) ? kept : State.Stores[store] = Store.New(store);
    public Store Bag => this[Store.Bag];

    /// <summary>How much of it could be spent.</summary>
    public uint Count(uint goodsId) =>
        Money.Is(goodsId) ? State.Moneys.GetValueOrDefault(goodsId) : (uint)Spendable(goodsId).Sum(item => item.Count);

    /// <summary>With what was granted and waits for room: it is the hero's already, and may pay for something.</summary>
    public uint Owned(uint goodsId) => Count(goodsId) + Waiting(goodsId);

    // ---- gains and costs

    public ushort Give(params IEnumerable<Goods> gains) => Trade([], gains);
    public ushort Take(params IEnumerable<Goods> costs) => Trade(costs, []);

    /// <summary>Takes and gives in one; the gains may use the room that the costs leave.</summary>
    public ushort Trade(IEnumerable<Goods> costs, IEnumerable<Goods> gains)
    {
        var deal = new Deal(hero, costs, gains);
        if (deal.Refusal != ResultCodes.Done) return deal.Refusal;
        deal.Close();
        return ResultCodes.Done;
    }

    /// <summary>What <see cref="Trade"/> would answer.</summary>
    public ushort Check(IEnumerable<Goods> costs, IEnumerable<Goods> gains) => new Deal(hero, costs, gains).Refusal;

    /// <summary>For what <see cref="Check"/> has just allowed. A refusal now is a mistake of the caller's.</summary>
    public void Settle(IEnumerable<Goods> costs, params IEnumerable<Goods> gains)
    {
        if (Trade(costs, gains) is not ResultCodes.Done and var code)
            throw new InvalidOperationException($"{hero.Name} was allowed a trade that is refused with {code}.");
    }

    /// <summary>For gains that cannot be refused, as a dungeon's reward: what finds no room arrives as soon as there is some.</summary>
    public void Grant(params IEnumerable<Goods> gains)
    {
        if (hero.Due != null)
        {
            hero.Due.Goods.AddRange(gains);
            return;
        }
        foreach (var goods in gains)
            if (Pay(goods with { Stack = null }) is { } rest) Owe(rest);
        MayOwe = State.Owed.Count > 0;
    }

    void Owe(Goods goods)
    {
        var owed = State.Owed;
        int alike = owed.FindIndex(one => one with { Count = goods.Count } == goods);
        if (alike < 0) owed.Add(goods);
        else owed[alike] = goods with { Count = owed[alike].Count + goods.Count };
        hero.World.Tell(new GoodsOwed(hero, goods.Id));
    }

    internal uint Waiting(uint goodsId) => !MayOwe ? 0
        : (uint)State.Owed.Where(goods => goods.Id == goodsId).Aggregate(0ul, (sum, goods) => Math.Min(sum + goods.Count, uint.MaxValue));

    internal void TakeWaiting(uint goodsId, ulong count)
    {
        for (int at = State.Owed.Count - 1; at >= 0 && count > 0; at--)
        {
            if (State.Owed[at] is var goods && goods.Id != goodsId) continue;
            ulong taken = Math.Min(count, goods.Count);
            count -= taken;
            if (taken == goods.Count) State.Owed.RemoveAt(at);
            else State.Owed[at] = goods with { Count = goods.Count - taken };
        }
    }

    /// <summary>Spares the look into the saved state, which would have it written out every second.</summary>
    bool MayOwe { get; set; } = true;

    /// <summary>The stores as they were when the owed goods found no room. Until they change, nobody tries again.</summary>
    int lastTried;

    internal void PayOwed()
    {
        if (!MayOwe || Filling() == lastTried) return;
        var owed = State.Owed;
        State.Owed = [];
        Grant(owed);
        lastTried = Filling();
    }

    int Filling()
    {
        var sum = new HashCode();
        foreach (var store in State.Stores.Values)
        {
            sum.Add(store.Cells);
            foreach (var item in store.Items) sum.Add(item.Count);
        }
        return sum.ToHashCode();
    }

    /// <returns>What has found no room.</returns>
    Goods? Pay(Goods goods)
    {
        if (Give(goods) == ResultCodes.Done) return null;
        var stack = goods with { Count = MostInStack(goods.Id) };
        while (goods.Count > stack.Count && Give(stack) == ResultCodes.Done) goods = goods with { Count = goods.Count - stack.Count };
        return goods;
    }

    // ---- whole items

    /// <summary>Moves an item to a free cell of another store, of this hero or another, with all that features keep of it.</summary>
    public ushort Move(Item item, byte from, byte to, Hero? receiver = null)
    {
        var target = receiver?.Goods ?? this;
        if (!this[from].Items.Contains(item)) return Refused.NotEnough;
        if (!target[to].FreeCells().Any()) return Refused.BagIsFull;
        Remove(item, from);
        if (target != this) item.Id = ++target.State.LastItem;
        target.Place(item, to);
        if (target == this) return ResultCodes.Done;
        hero.World.Tell(new GoodsChanged(hero, item.GoodsId, -item.Count));
        hero.World.Tell(new GoodsChanged(receiver!, item.GoodsId, item.Count));
        return ResultCodes.Done;
    }

    void Place(Item item, byte store)
    {
        item.Cell = this[store].FreeCells().First();
        this[store].Items.Add(item);
        Send(store, item);
    }

    /// <summary>
    /// Puts a piece of the bag into a cell of the store in which it is worn. The old one takes the place that it leaves, so a full bag is no
    /// obstacle. The caller tells the client of the new one.
    /// </summary>
    public void Wear(Item item, byte store, byte cell, Item? old)
    {
        byte left = item.Cell;
        Remove(item, Store.Bag);
        if (old != null)
        {
            Remove(old, store);
            PutBack(old, left);
        }
        (item.Cell, item.Bound, item.CanAuction) = (cell, true, false);
        this[store].Items.Add(item);
    }

    /// <summary>Puts a piece that is worn in this store into the bag.</summary>
    public ushort TakeOff(uint id, byte store) => this[store].Find(id) is { } piece ? Move(piece, store, Store.Bag) : ResultCodes.NotOffered;

    /// <summary>Puts a piece that was worn into a cell that is free.</summary>
    public void PutBack(Item item, byte cell, byte store = Store.Bag)
    {
        item.Cell = cell;
        this[store].Items.Add(item);
        Send(store, item);
    }

    /// <summary>Takes a whole item out of the bag, for a feature that keeps it with all that it has grown by.</summary>
    public void Lend(Item item)
    {
        Remove(item, Store.Bag);
        hero.World.Tell(new GoodsChanged(hero, item.GoodsId, -item.Count));
    }

    /// <summary>Puts such an item into a free cell of the bag. The caller has made sure that there is one.</summary>
    public void Return(Item item)
    {
        item.Id = ++State.LastItem;
        Place(item, Store.Bag);
        hero.World.Tell(new GoodsChanged(hero, item.GoodsId, item.Count));
    }

    /// <summary>Takes an item out of a store, 5/2. The caller puts it somewhere else.</summary>
    public void Remove(Item item, byte store)
    {
        this[store].Items.Remove(item);
        hero.Send(Reply_5.write_5_2(store, store is Store.Worn or Store.Badges or Store.Stones ? Record(item).set : (byte)0, [item.Id]));
    }

    // ---- what the client hears

    public void Send(byte store, params IEnumerable<Item> items) => hero.SendInParts(Records(items), part => Reply_5.write_5_1(store, part));

    public void SendMoneys(bool gained = false) => hero.Send(Reply_3.write_3_5(gained ? (byte)1 : (byte)0,
        Count(Money.Gold), Count(Money.Pearls), Count(Money.Diamonds), Count(Money.BoundDiamonds), Count(Money.Reputation),
        Count(Money.ArenaCoins), Count(Money.ExpeditionCoins), Count(Money.Medals), Count(Money.Crystals), Count(Money.Justice)));

    public List<PGoods> Records(IEnumerable<Item> items) => [.. items.Select(Record)];

    public PGoods Record(Item item)
    {
        var record = new PGoods
        {
            id = item.Id, goodsId = item.GoodsId, count = item.Count, pos = item.Cell, expire = item.Expire,
            bind = item.Bound ? (byte)1 : (byte)0, canAuction = item.CanAuction ? 1u : 0,
            type = (ushort)(hero.World.Rules.Row<SysItemVo>(item.GoodsId)?.type ?? 0),
        };
        foreach (var feature in hero.World.Features) feature.Describe(item, record);
        return record;
    }

    // ---- where goods lie

    internal byte StoreFor(uint goodsId)
    {
        foreach (var feature in hero.World.Features)
            if (feature.StoreFor(goodsId) is { } store) return store;
        return Store.Bag;
    }

    internal ushort MostInStack(uint goodsId) =>
        (ushort)Math.Clamp(hero.World.Rules.Row<SysItemVo>(goodsId)?.max_stack ?? 1, 1, ushort.MaxValue);

    /// <summary>No goods last longer than a year.</summary>
    const uint Longest = 366 * 24 * 3600;

    public bool HasExpired(Item item) => item.Expire != 0 && SecondsLeft(item) == 0;

    /// <summary>Until it goes off; 0 also for what never does.</summary>
    public uint SecondsLeft(Item item) => hero.World.SecondsTo(item.Expire, Longest);

    internal IEnumerable<Item> Spendable(uint goodsId) => this[StoreFor(goodsId)].Items
        .Where(item => item.GoodsId == goodsId && !HasExpired(item))
        .OrderByDescending(item => item.Bound).ThenBy(item => item.Expire == 0 ? uint.MaxValue : item.Expire).ThenBy(item => item.Count);
}
