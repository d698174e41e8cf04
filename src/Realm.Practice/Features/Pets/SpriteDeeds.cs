namespace Realm.Practice.Features;

/// <summary>
/// Deeds bind a sprite to a set of equipment. In the first week of the world all are sold, and later one;
/// experience contracts are deeds as well.
/// </summary>
sealed class SpriteDeeds : PracticeFeature
{
    public static class Refused
    {
        public const ushort StallIsClosed = 55301, BetterWorn = 40565, EverySetIsTaken = 40566;
    }

    /// <summary>The store of the worn deeds. The cell is the set, from 1 on.</summary>
    public const byte Worn = 110;
    const uint Function = 463, Prices = 4806, Rates = 1081, Sprites = 100;
    const int Deed = 52, OfSprite = 2, Experience = 1;

    sealed class Watch
    {
        /// <summary>How many deeds counted a second ago.</summary>
        public int Count { get; set; }
        /// <summary>Spares the look into the saved goods of heroes who wear none.</summary>
        public bool IsIdle { get; set; }
    }

    protected override void Register()
    {
        On<Request_153_1>((hero, _) => Send(hero));
        On<Request_153_2>(Buy);
        On<Request_5_59>((hero, wish) => hero.Send(Reply_5.write_5_59(PutOn(hero, wish.id), wish.id)));
        On<Request_5_60>((hero, wish) => hero.Send(Reply_5.write_5_60(TakeOff(hero, wish.id), wish.id)));
        When<EventTurned>(turn =>
        {
            if (turn.Event != Sale) return;
            foreach (var hero in World.Heroes.Playing) Send(hero);
        });
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing.Where(hero => hero.Place != null && !hero.Visit<Watch>().IsIdle))
            {
                var (watch, count) = (hero.Visit<Watch>(), WornBy(hero).Count);
                bool hasLost = count < watch.Count;
                (watch.Count, watch.IsIdle) = (count, count == 0);
                if (hasLost) Changed(hero);
            }
        });
    }

    SysElf? ElfOf(Item deed) => Rules.Row<SysElf>(deed.GoodsId);
    /// <summary>Without those that have run out. They stay where they are until another takes their place: the machine's date may have been wrong.</summary>
    public static List<Item> WornBy(Hero hero) => hero.Goods[Worn].Items.FindAll(deed => !hero.Goods.HasExpired(deed));

    DayEvent Sale => Other<EventDays>().Gifts;

    void Send(Hero hero) => hero.Send(Reply_153.write_153_1(Sale.Ends,
        WornBy(hero).ConvertAll(deed => new PDeed { set = deed.Cell, deed = hero.Goods.Record(deed) })));

    /// <summary>The client reads the deeds only from this list, so it goes out before the reply.</summary>
    void Changed(Hero hero)
    {
        hero.Visit<Watch>().IsIdle = false;
        Send(hero);
        hero.Remeasure();
    }

    // ---- the stall

    void Buy(Hero hero, Request_153_2 wish)
    {
        var stall = Rules.Rows<SysWardrobe>().Where(row => row.type == Sprites).OrderBy(row => row.id).ToList();
        int place = stall.FindIndex(row => row.id == wish.id);
        uint expire = 0;
        ushort code = place < 0 ? ResultCodes.NotOffered
            : place > 0 && !Sale.IsRunning || !hero.HasOpen(Function) ? Refused.StallIsClosed : ResultCodes.Done;
        if (code == ResultCodes.Done)
        {
            uint goods = stall[place].goods;
            expire = World.Timestamp + uint.Parse(Rules.Row<SysItemVo>(goods)!.value);
            code = hero.Goods.Trade([Rules.Price(Prices, place)], [new Goods(goods) { Expire = expire }]);
        }
        hero.Send(Reply_153.write_153_2(code, wish.id, code == ResultCodes.Done ? expire : 0));
    }

    // ---- wearing

    /// <summary>It takes the place of a lesser one of its type, or a set that has none.</summary>
    public ushort PutOn(Hero hero, uint id)
    {
        if (hero.Goods.Bag.Find(id) is not { } item || Rules.Row<SysItemVo>(item.GoodsId) is not { type: Deed, subtype: OfSprite } row
            || ElfOf(item) is not { } elf) return ResultCodes.NotOffered;
        if (hero.Level < row.lvl) return Bag.Refused.LevelTooLow;
        if (hero.Goods.HasExpired(item)) return Bag.Refused.Expired;
        var worn = WornBy(hero);
        var rival = worn.Find(deed => ElfOf(deed)?.type == elf.type);
        if (rival != null && rival.GoodsId >= item.GoodsId) return Refused.BetterWorn;
        int set = rival?.Cell ?? Equipment.Sets(hero).Select(one => one + 1).FirstOrDefault(one => !worn.Exists(deed => deed.Cell == one));
        if (set == 0) return Refused.EverySetIsTaken;

        var (goods, left) = (hero.Goods, item.Cell);
        goods.Remove(item, Store.Bag);
        if (rival != null) goods.PutBack(rival, left);
        goods[Worn].Items.RemoveAll(deed => deed.Cell == set || deed == rival);
        item.Cell = (byte)set;
        goods[Worn].Items.Add(item);
        Changed(hero);
        return ResultCodes.Done;
    }

    ushort TakeOff(Hero hero, uint id)
    {
        var (worn, bag) = (hero.Goods[Worn].Items, hero.Goods.Bag);
        if (WornBy(hero).Find(deed => deed.Id == id) is not { } item) return ResultCodes.NotOffered;
        if (!bag.FreeCells().Any()) return Inventory.Refused.BagIsFull;
        worn.Remove(item);
        hero.Goods.PutBack(item, bag.FreeCells().First());
        Changed(hero);
        return ResultCodes.Done;
    }

    /// <summary>Takes a worn deed away, because something is made of it.</summary>
    public void GiveUp(Hero hero, Item deed)
    {
        hero.Goods[Worn].Items.Remove(deed);
        Changed(hero);
    }

    // ---- what it counts for

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer) return;
        foreach (var deed in WornBy(hero)) sum.Add(ElfOf(deed)?.attribute ?? []);
    }

    /// <summary>What the worn contract adds to the experience of a fight.</summary>
    public ulong Extra(Hero hero, ulong gain)
    {
        if (hero.IsWanderer || WornBy(hero).Find(deed => ElfOf(deed)?.type == Experience) is not { } contract) return 0;
        return gain * (Rules.Row<SysMiscClient>(Rates)?.num[0].ElementAtOrDefault((int)((contract.GoodsId + 9) % 10)) ?? 0) / 100;
    }
}
