namespace Realm.Practice.Features;

/// <summary>The cells of the bag and of the warehouse's two pages: moving between them, opening more, tidying.</summary>
sealed class Stores : PracticeFeature
{
    const uint CellKey = 100020, SizesSetting = 1051;
    const byte LargestBag = 100;
    /// <summary>New features bring materials of their own, for which the first bag is too small.</summary>
    const int FirstGrowth = 20, LastGrowth = 30, LevelsBetween = 5, GrownCells = 10;

    protected override void Register()
    {
        On<Request_5_16>(OpenCells);
        On<Request_5_17>((hero, wish) =>
        {
            byte[] stores = wish.repos == Store.Warehouse ? [Store.Warehouse, Store.SecondWarehouse] : [Store.Bag];
            foreach (byte store in stores) Tidy(hero, store);
            hero.Send(Reply_5.write_5_17());
        });
        On<Request_5_22>((hero, wish) => hero.Send(Reply_5.write_5_22(Move(hero, wish.id, Store.Bag, wish.repos))));
        On<Request_5_23>((hero, wish) => hero.Send(Reply_5.write_5_23(Move(hero, wish.id, wish.repos, Store.Bag))));
        When<LevelChanged>(grown => GrowBag(grown.Hero, grown.Before));
    }

    static void GrowBag(Hero hero, int before)
    {
        var bag = hero.Goods.Bag;
        int cells = bag.Cells;
        for (int level = FirstGrowth; level <= LastGrowth; level += LevelsBetween)
            if (before < level && level <= hero.Level) cells = Math.Min(cells + GrownCells, LargestBag);
        if (cells == bag.Cells) return;
        bag.Cells = (byte)cells;
        hero.Send(Reply_5.write_5_16(ResultCodes.Done, Store.Bag, bag.Cells));
        Broadcasts.Tell(hero, $"Your bag has grown. It has {cells} cells now.");
    }

    static bool IsWarehouse(byte store) => store is Store.Warehouse or Store.SecondWarehouse;

    static ushort Move(Hero hero, uint id, byte from, byte to)
    {
        if (!IsWarehouse(from) && !IsWarehouse(to) || hero.Goods[from].Find(id) is not { } item) return ResultCodes.NotOffered;
        ushort code = hero.Goods.Move(item, from, to);
        return code == Inventory.Refused.BagIsFull && IsWarehouse(to) ? Bag.Refused.WarehouseIsFull : code;
    }

    /// <summary>A key for each cell. Asked for more than there are, it opens the rest and takes only those keys.</summary>
    void OpenCells(Hero hero, Request_5_16 wish)
    {
        if (wish.num == 0 || wish.repos != Store.Bag && !IsWarehouse(wish.repos))
        {
            hero.Send(Reply_5.write_5_16(ResultCodes.NotOffered, wish.repos));
            return;
        }
        var store = hero.Goods[wish.repos];
        int count = Math.Min(wish.num, Largest(wish.repos) - store.Cells);
        ushort code = count <= 0 ? Bag.Refused.AllCellsOpen : hero.Goods.Take(new Goods(CellKey, (ulong)count));
        if (code == ResultCodes.Done) store.Cells += (byte)count;
        hero.Send(Reply_5.write_5_16(code, wish.repos, store.Cells));
    }

    int Largest(byte store) =>
        store == Store.Bag ? LargestBag : (int)Rules.Row<SysMiscClient>(SizesSetting)!.num[store - Store.Warehouse][1];

    /// <summary>Joins what can be stacked and sorts by kind and quality, equipment last. The whole store goes out in one list.</summary>
    void Tidy(Hero hero, byte store)
    {
        var items = hero.Goods[store].Items;
        foreach (var alike in items.OrderBy(item => item.Id).GroupBy(item => (item.GoodsId, item.Bound, item.Expire, item.CanAuction)))
        {
            long left = alike.Sum(item => (long)item.Count);
            // A stack above its limit, from before the table changed, keeps what it has.
            long most = Math.Max(hero.Goods.MostInStack(alike.Key.GoodsId), alike.Max(item => item.Count));
            foreach (var item in alike) left -= item.Count = (ushort)Math.Min(left, most);
        }
        var emptied = items.FindAll(item => item.Count == 0);
        items.RemoveAll(item => item.Count == 0);
        items.Sort((a, b) => Rank(a).CompareTo(Rank(b)));
        for (int i = 0; i < items.Count; i++) items[i].Cell = (byte)(i + 1);
        hero.Goods.Send(store, [.. emptied, .. items]);
    }

    (int Kind, int Quality, uint GoodsId, uint Id) Rank(Item item) => Rules.Row<SysItemVo>(item.GoodsId) is { } row
        ? (row.type, -row.color, item.GoodsId, item.Id)
        : (int.MaxValue, -(Rules.Row<SysEquipVo>(item.GoodsId)?.color ?? 0), item.GoodsId, item.Id);
}
