/*
 * Checks whether a hero can pay a list of costs and has room for a list of gains, then applies
 * both together. The constructor runs costs, then gains, against a plan in moneys, stacks and
 * waiting, and stops at the first that fails. Each step reads through MoneyOf and CountOf, so it
 * sees what earlier steps spent or added. Callers must look at Refusal before Close, which does
 * not check it. Planned stacks and moneys are final amounts, so the hero's goods must not change
 * in between.
 */
using Realm.Practice.Features;

namespace Realm.Practice.World;

/// <summary>Costs and gains, worked out on paper. Nothing of the hero changes until <see cref="Close"/>.</summary>
sealed class Deal
{
    readonly Hero hero;
    readonly Inventory own;
    readonly Dictionary<uint, uint> moneys = [];

    /// <summary>The stacks that change, and the new ones, which have no id yet.</summary>
    readonly OrderedDictionary<Item, (byte Store, ushort Count)> stacks = [];

    /// <summary>What the stores lack, and the hero has only been granted.</summary>
    readonly Dictionary<uint, ulong> waiting = [];
    /// <summary>
    /// Signed differences, told in Close. An entry left by the costs also marks the deal as paid.
    /// </summary>
    readonly List<GoodsChanged> changes = [];
    ulong experience;

    public Deal(Hero hero, IEnumerable<Goods> costs, IEnumerable<Goods> gains)
    {
        (this.hero, own) = (hero, hero.Goods);
        // Named stacks first, or the other costs might use them up.
        foreach (var cost in costs.Where(cost => cost.Count > 0).OrderBy(cost => cost.Stack == null))
            if ((Refusal = Money.Is(cost.Id) ? Pay(cost) : Take(cost)) != ResultCodes.Done) return;
        // Who gives something for it must get all of it; a present only fills the purse.
        bool isPaid = changes.Count > 0;
        // The costs are already planned, so a cell they emptied or money they spent makes room for
        // the gains.
        foreach (var gain in gains.Where(gain => gain.Count > 0))
            if ((Refusal = isPaid && Money.Is(gain.Id) && gain.Count > uint.MaxValue - MoneyOf(gain.Id) ? Inventory.Refused.PurseIsFull
                : Give(gain)) != ResultCodes.Done) return;
    }

    public ushort Refusal { get; }

    uint MoneyOf(uint id) => moneys.GetValueOrDefault(id, own.Count(id));
    ushort CountOf(Item item) => stacks.TryGetValue(item, out var planned) ? planned.Count : item.Count;

    void SetMoney(uint id, uint amount)
    {
        // The difference is from the planned amount, so it must be taken before that is
        // overwritten.
        if (amount != MoneyOf(id)) changes.Add(new(hero, id, (long)amount - MoneyOf(id)));
        moneys[id] = amount;
    }

    ushort Pay(Goods cost)
    {
        uint paid = (uint)Math.Min(cost.Count, MoneyOf(cost.Id));
        SetMoney(cost.Id, MoneyOf(cost.Id) - paid);
        // With 30 bound diamonds, a price of 100 takes those 30 and asks for the other 70 in
        // diamonds.
        return paid == cost.Count ? ResultCodes.Done : cost.Id switch
        {
            // The client counts both kinds for a price in bound diamonds.
            Money.BoundDiamonds => Pay(new(Money.Diamonds, cost.Count - paid)),
            Money.Diamonds => Inventory.Refused.NoDiamonds,
            Money.Gold => Inventory.Refused.NoGold,
            Money.Pearls => Inventory.Refused.NoPearls,
            _ => Inventory.Refused.NotEnough,
        };
    }

    ushort Take(Goods cost)
    {
        // A named stack that lies in none of the hero's stores gives no source, and the cost is
        // refused.
        var sources = cost.Stack is { } named
            ? own.State.Stores.Where(store => store.Value.Items.Contains(named)).Select(store => (store.Key, named))
            : own.Spendable(cost.Id).Select(item => (own.StoreFor(cost.Id), item));
        ulong left = cost.Count;
        foreach (var (store, item) in sources.ToArray())
        {
            ushort taken = (ushort)Math.Min(left, CountOf(item));
            if (taken > 0) stacks[item] = (store, (ushort)(CountOf(item) - taken));
            left -= taken;
        }
        // Only an unnamed cost may fall back on granted goods, less what this deal has already
        // used of them. A cost of 10 with 6 in the stacks and 5 granted takes 6 and then 4.
        if (left > 0 && cost.Stack == null && Math.Min(left, own.Waiting(cost.Id) - waiting.GetValueOrDefault(cost.Id)) is > 0 and var granted)
        {
            waiting[cost.Id] = waiting.GetValueOrDefault(cost.Id) + granted;
            left -= granted;
        }
        changes.Add(new(hero, cost.Id, -(long)cost.Count));
        return left == 0 ? ResultCodes.Done : Inventory.Refused.NotEnough;
    }

    ushort Give(Goods gain)
    {
        if (gain.Id == Goods.Experience) experience += gain.Count;
        else if (Money.Is(gain.Id)) SetMoney(gain.Id, MoneyOf(gain.Id) + (uint)Math.Min(gain.Count, uint.MaxValue - MoneyOf(gain.Id)));
        else return Stow(gain);
        return ResultCodes.Done;
    }

    ushort Stow(Goods gain)
    {
        if (!hero.World.Rules.HasGoods(gain.Id)) throw new ArgumentException($"There are no goods {gain.Id}.");
        // The expiry is set before stacks are compared, so timed goods join only those that run
        // out at the same second.
        if (gain.Expire == 0 && hero.World.Rules.Row<SysItemVo>(gain.Id) is { time: > 0 } timed)
            gain = gain with { Expire = hero.World.Timestamp + (uint)timed.time };
        byte store = own.StoreFor(gain.Id);
        ushort most = own.MostInStack(gain.Id);
        // Stacks emptied by the costs drop out here, which frees their cells; stacks planned by
        // earlier gains count as present.
        List<Item> there =
        [
            .. own[store].Items.Union(stacks.Where(stack => stack.Value.Store == store).Select(stack => stack.Key))
                .Where(item => CountOf(item) > 0),
        ];
        var alike = there.Where(item =>
            (item.GoodsId, item.Bound, item.Expire, item.CanAuction, item.Traded)
                == (gain.Id, gain.Bound, gain.Expire, gain.CanAuction, gain.Traded));
        // Made one at a time as the loop below asks for them. They keep the id 0 and belong to no
        // store until Close.
        var fresh = Enumerable.Range(1, own[store].Cells).Except(there.Select(item => (int)item.Cell)).Select(cell => new Item
        {
            GoodsId = gain.Id, Cell = (byte)cell, Bound = gain.Bound, Expire = gain.Expire, CanAuction = gain.CanAuction, Traded = gain.Traded,
        });
        ulong left = gain.Count;
        // Fills matching stacks before free cells. With a limit of 99, a gain of 150 beside a
        // stack of 60 adds 39 there, then 99 and 12 in new cells.
        foreach (var item in alike.Concat(fresh).Where(item => CountOf(item) < most).TakeWhile(_ => left > 0))
        {
            ushort added = (ushort)Math.Min(left, (ulong)(most - CountOf(item)));
            stacks[item] = (store, (ushort)(CountOf(item) + added));
            left -= added;
        }
        changes.Add(new(hero, gain.Id, (long)gain.Count));
        return left == 0 ? ResultCodes.Done : Inventory.Refused.BagIsFull;
    }

    public void Close()
    {
        foreach (var (item, (store, count)) in stacks)
        {
            item.Count = count;
            if (count == 0) own[store].Items.Remove(item);
            // The id 0 marks a stack made by Stow, which still needs an id and a place in its
            // store.
            if (item.Id != 0) continue;
            item.Id = ++own.State.LastItem;
            own[store].Items.Add(item);
        }
        foreach (var (id, amount) in moneys) own.State.Moneys[id] = amount;
        foreach (var (id, count) in waiting) own.TakeWaiting(id, count);

        // An emptied stack is sent with the count 0, before the one that takes its cell.
        foreach (var store in stacks.GroupBy(stack => stack.Value.Store, stack => stack.Key)) own.Send(store.Key, store);
        if (moneys.Count > 0) own.SendMoneys(gained: changes.Exists(change => change.Change > 0 && Money.Is(change.GoodsId)));
        // Told only once stores and moneys are written, so whoever hears of a change finds the new
        // amounts.
        foreach (var change in changes) hero.World.Tell(change);
        // Wherever the client shows experience among goods, it counts the world's bonus in.
        if (experience > 0) hero.World.Feature<Growth>().Learn(hero, experience + hero.World.Feature<WorldLevel>().Extra(hero, experience));
    }
}
