/*
 * Handles what heroes own: finds from monsters, the bag, worn equipment, money, potions and the
 * client's stored settings. Fall calls Scatter, which leaves drops either in the place for
 * everybody or in the killer's own finds; picking one up removes it there and passes it to Give.
 * Give sorts money and experience from real goods, and sales, chests and dungeon rewards use it
 * too. PutOn and TakeOff move an item between bag and body, tell the client each step, and end in
 * Dressed, which has the strength measured again.
 */
using Realm.Practice.World;
using Realm.Tables;

namespace Realm.Practice.Features.World;

// Finds, the bag, potions and clothes.
sealed partial class Land
{
    /// <summary>
    /// Goods numbers that never reach the bag: Give turns them into money or experience.
    /// </summary>
    const uint Gold = 900003, Diamonds = 900001, Experience = 900000;
    const ushort BagIsFull = 65006;

    /// <summary>
    /// One counter for public and private drops alike; FirstPublicDrop keeps their ranges apart.
    /// </summary>
    uint lastDrop;

    void RegisterGoods()
    {
        // Any store but the bag is answered with an empty list.
        On<Request_5_1>((hero, ask) =>
            hero.Session.Send(Reply_5.write_5_1(ask.repos, ask.repos == Bag.Store ? Records(hero.Character.Bag) : [])));
        On<Request_5_56>((hero, _) => hero.Session.Send(Reply_5.write_5_56(1, Records(hero.Character.Worn))));
        // Using one and using several share the same steps; the two functions only build the reply
        // that fits the request.
        On<Request_5_3>((hero, use) => Use(hero, use.id, 1, (item, left) => Reply_5.write_5_3(0, item.Id, item.GoodsId, left), code => Reply_5.write_5_3(code, use.id)));
        On<Request_5_4>((hero, use) => Use(hero, use.id, use.count, (item, left) => Reply_5.write_5_4(0, item.Id, item.GoodsId, left), code => Reply_5.write_5_4(code, use.id)));
        On<Request_5_5>(Sell);
        On<Request_5_6>((hero, wish) => PutOn(hero, wish.id));
        On<Request_5_7>((hero, wish) => TakeOff(hero, wish.id));
        On<Request_5_17>((hero, wish) => Tidy(hero, wish.repos));
        On<Request_8_59>((hero, pick) =>
        {
            // Nothing is picked up twice, and nothing that belongs to somebody else.
            List<uint> found = [.. pick.list.Where(id => hero.Finds.ContainsKey(id))];
            // An empty request succeeds. If only some numbers are known the answer is still 0,
            // with just those listed; if none is, it is refused.
            hero.Session.Send(Reply_8.write_8_59(found.Count > 0 || pick.list.Count == 0 ? (ushort)0 : ResultCodes.NotOffered, found));
            // A number sent twice passes the filter twice, but the second Remove fails, so the
            // find is given once.
            foreach (uint id in found)
                if (hero.Finds.Remove(id, out var drop)) Give(hero, drop.GoodsId, drop.Count);
        });
        On<Request_4_62>((hero, pick) =>
        {
            // Whoever removes the drop first has it. The comparison with true also refuses a hero
            // who is in no place.
            if (hero.Place?.Drops.Remove(pick.id, out var drop) != true)
            {
                hero.Session.Send(Reply_4.write_4_62(ResultCodes.NotOffered, hero.Id, pick.id));
                return;
            }
            hero.Place.Send(Reply_4.write_4_62(0, hero.Id, pick.id));
            Give(hero, drop.GoodsId, drop.Count);
        });
    }

    List<PGoods> Records(List<Item> items) => [.. items.Select(item => Bag.Record(item, Rules))];

    void SendMoney(Hero hero, bool isPlay = false) =>
        hero.Session.Send(Reply_3.write_3_5(isPlay ? (byte)1 : (byte)0, hero.Character.Gold, diam: hero.Character.Diamonds));

    /// <summary>
    /// The one way in for goods of every origin. Money and experience return early; the rest goes
    /// to the bag, and a null from Bag.Add is reported as a full bag.
    /// </summary>
    void Give(Hero hero, uint goodsId, uint count)
    {
        var character = hero.Character;
        switch (goodsId)
        {
            case Gold: character.Gold += count; SendMoney(hero, isPlay: true); return;
            case Diamonds: character.Diamonds += count; SendMoney(hero, isPlay: true); return;
            case Experience: Learn(hero, count); return;
        }
        if (Bag.Add(character, goodsId, count, Rules) is { } item) SendBag(hero, item);
        else hero.Session.Send(Reply_5.write_5_3(BagIsFull));
    }

    /// <summary>
    /// Sends only the records of the items that changed, not the whole bag.
    /// </summary>
    void SendBag(Hero hero, params Item[] changed) => hero.Session.Send(Reply_5.write_5_1(Bag.Store, Records([.. changed])));

    // ---- what monsters leave

    void Scatter(Place place, Beast beast, Hero killer)
    {
        // Gold is always among the finds: the first number of the monster's gold entry, or 1 if it
        // has none.
        var finds = new List<(uint Goods, uint Count)> { (Gold, beast.Kind.gold is [var gold, ..] ? gold : 1) };
        // Each roll stands alone, so one monster may leave all of these or nothing but gold.
        // Next(100) gives 0 to 99, so 35 means 35 in a hundred.
        if (world.Chance.Next(100) < 35) finds.Add((Trophy(beast.Kind), 1));
        // The better potion starts at level 10: a monster of level 9 leaves 1001, one of level 10
        // leaves 1002.
        if (world.Chance.Next(100) < 15) finds.Add((beast.Kind.lvl < 10 ? 1001u : 1002u, 1));
        if (world.Chance.Next(100) < 8) finds.Add((beast.Kind.lvl < 10 ? 1003u : 1004u, 1));
        // Quality 3 gets two tries for equipment, others one try in a fifth of the cases. A try
        // adds nothing if no piece fits the killer's job.
        for (int chances = beast.Kind.quality == 3 ? 2 : world.Chance.Next(100) < 20 ? 1 : 0; chances > 0; chances--)
            if (Piece(killer.Character.Job, beast.Kind.lvl) is { } piece) finds.Add((piece, 1));

        // Numbered once and kept, so that the numbers sent are those under which the drops are
        // stored.
        var drops = new List<(uint Id, Drop Drop)>();
        foreach (var (goods, count) in finds)
            drops.Add((++lastDrop + (place.IsSynchronised ? FirstPublicDrop : 0), new Drop(goods, count, beast.X, beast.Y)));
        // On a synchronised map the drops belong to the place and all are told; otherwise only the
        // killer has them and hears of them.
        foreach (var (id, drop) in drops) (place.IsSynchronised ? place.Drops : killer.Finds)[id] = drop;
        if (place.IsSynchronised)
            place.Send(Reply_4.write_4_60([.. drops.Select(find => new PMapDrop
                { id = find.Id, fromX = beast.X, fromY = beast.Y, x = beast.X, y = beast.Y, isFirst = true, item = [Simple(find.Drop)] })]));
        else
            killer.Session.Send(Reply_8.write_8_58((byte)beast.Kind.quality,
                [.. drops.Select(find => new PPrivateDrop { id = find.Id, x = beast.X, y = beast.Y, item = Simple(find.Drop) })]));
    }

    static PGoodsSimple Simple(Drop drop) => new() { id = drop.GoodsId, count = drop.Count, bind = 1 };

    /// <summary>
    /// The division drops the last two digits: 10234 becomes 102 and gives 2004. Numbers that are
    /// not listed, such as 104, give 2001.
    /// </summary>
    static uint Trophy(SysMonsterVo kind) => (kind.res / 100) switch { 100 => 2003, 101 => 2007, 102 => 2004, 103 => 2006, 105 => 2008, 106 => 2005, _ => 2001u };

    /// <summary>The best piece for each part of the body that this job may wear at a level.</summary>
    SysEquipVo[] Fitting(byte job, int level) =>
    [
        .. Rules.Rows<SysEquipVo>().Where(piece => piece.type == 1 && (piece.job == job || piece.job == 0) && piece.lvl <= level)
            .GroupBy(piece => piece.pos, (_, pieces) => pieces.MaxBy(piece => piece.lvl)!),
    ];

    /// <summary>A piece of equipment for this job, as good as the monster was strong.</summary>
    uint? Piece(byte job, int level)
    {
        // Looks two levels higher, so a monster of level 8 may leave a piece of level 10. Each
        // part of the body that has a fitting piece is equally likely.
        var fitting = Fitting(job, level + 2);
        return fitting.Length == 0 ? null : (uint)fitting[world.Chance.Next(fitting.Length)].id;
    }

    /// <summary>
    /// A dungeon of level 10 gives 500 gold, a piece of up to level 17 and half the experience of
    /// that level. A level without a row gives no experience.
    /// </summary>
    void Reward(Hero hero, int level)
    {
        List<PGoodsSimple> goods = [new() { id = Gold, count = (ulong)(100 + 40 * level), bind = 1 }];
        if (Piece(hero.Character.Job, level + 5) is { } piece) goods.Add(new() { id = piece, count = 1, bind = 1 });
        foreach (var item in goods) Give(hero, item.id, (uint)item.count);
        Learn(hero, (Rules.Row<SysRoleGrowUp>((uint)level)?.exp_level ?? 0) / 2);
        // Only shows the list; the goods were handed over above.
        hero.Session.Send(Reply_5.write_5_21(2, goods));
    }

    // ---- what the bag is for

    void Use(Hero hero, uint id, uint count, Func<Item, ushort, ByteStream> used, Func<ushort, ByteStream> refused)
    {
        var item = hero.Character.Bag.Find(item => item.Id == id);
        // A potion has a buff of its own number; 1011 leads home, 1021 is a chest.
        var potion = item == null || Bag.IsEquipment(item.GoodsId) ? null : Rules.Row<SysBuffVo>(item.GoodsId * 100 + 1);
        // The dead can use nothing, nor is equipment used here. A potion is found by its buff:
        // item 1001 needs buff 100101.
        bool usable = item != null && !hero.Dead && (potion != null || item.GoodsId is 1011 or 1021);
        // Bag.Take runs only after the other checks, so a refused use costs nothing.
        if (!usable || Bag.Take(hero.Character, id, count) == null)
        {
            hero.Session.Send(refused(ResultCodes.NotOffered));
            return;
        }
        SendBag(hero, item!);
        // Count is read after the taking, so the reply tells how many are left.
        hero.Session.Send(used(item!, item!.Count));
        if (potion != null) Drink(hero, potion, count);
        if (item.GoodsId == 1011) hero.Session.Send(Reply_4.write_4_17(world.Home.Map, world.Home.X, world.Home.Y));
        if (item.GoodsId == 1021)
        {
            (uint, uint)[] inside = [(1001, 5), (1003, 5), (Gold, 100)];
            foreach (var (goods, amount) in inside) Give(hero, goods, amount);
            hero.Session.Send(Reply_5.write_5_21(2, [.. inside.Select(one => new PGoodsSimple { id = one.Item1, count = one.Item2, bind = 1 })]));
        }
    }

    void Sell(Hero hero, Request_5_5 wish)
    {
        var item = Bag.Take(hero.Character, wish.id, wish.num);
        // The answer goes out before the bag and the money, and a failed sale ends here without
        // changing either.
        hero.Session.Send(Reply_5.write_5_5(item == null ? ResultCodes.NotOffered : (ushort)0, wish.id, item?.Count ?? 0));
        if (item == null) return;
        SendBag(hero, item);
        // Equipment is priced by level, 70 gold at level 10; other goods take the table's price,
        // and without one they bring no gold.
        uint price = Rules.Row<SysEquipVo>(item.GoodsId) is { } piece ? (uint)(20 + 5 * piece.lvl) : (uint)(Rules.Row<SysItemVo>(item.GoodsId)?.price ?? 0);
        // Multiplied by the number sold: three pieces at 70 bring 210.
        if (price > 0) Give(hero, Gold, wish.num * price);
    }

    void PutOn(Hero hero, uint id)
    {
        var character = hero.Character;
        var item = character.Bag.Find(item => item.Id == id);
        var piece = item == null ? null : Rules.Row<SysEquipVo>(item.GoodsId);
        // The piece must be in the bag, within the hero's level and made for his job; job 0 suits
        // everybody.
        if (piece == null || piece.lvl > character.Level || piece.job != 0 && piece.job != character.Job)
        {
            hero.Session.Send(Reply_5.write_5_6(ResultCodes.NotOffered));
            return;
        }
        // The old piece takes the place in the bag that the new one leaves.
        var old = character.Worn.Find(worn => Rules.Row<SysEquipVo>(worn.GoodsId)?.pos == piece.pos);
        character.Bag.Remove(item!);
        // The client is told that the piece has left the bag before it hears where the piece is
        // now.
        hero.Session.Send(Reply_5.write_5_2(Bag.Store, 0, [id]));
        if (old != null)
        {
            character.Worn.Remove(old);
            // Has to happen before item.Cell is overwritten below, or the old piece would land in
            // the wrong cell.
            old.Cell = item!.Cell;
            character.Bag.Add(old);
            hero.Session.Send(Reply_5.write_5_2(Bag.Worn, 1, [old.Id]));
            SendBag(hero, old);
        }
        // A worn item uses its cell for the part of the body, no longer for a place in the bag.
        item!.Cell = (byte)piece.pos;
        character.Worn.Add(item);
        hero.Session.Send(Reply_5.write_5_56(1, Records([item])));
        hero.Session.Send(Reply_5.write_5_6());
        Dressed(hero);
    }

    void TakeOff(Hero hero, uint id)
    {
        var character = hero.Character;
        var item = character.Worn.Find(item => item.Id == id);
        // The lowest free cell: with 1, 2 and 4 taken it is 3. Cells begin at 1, so 0 can mean
        // that none is free.
        int free = Enumerable.Range(1, Bag.Cells).FirstOrDefault(cell => !character.Bag.Exists(other => other.Cell == cell));
        if (item == null || free == 0)
        {
            hero.Session.Send(Reply_5.write_5_7(item == null ? ResultCodes.NotOffered : BagIsFull));
            return;
        }
        character.Worn.Remove(item);
        item.Cell = (byte)free;
        character.Bag.Add(item);
        hero.Session.Send(Reply_5.write_5_2(Bag.Worn, 1, [id]));
        SendBag(hero, item);
        hero.Session.Send(Reply_5.write_5_7());
        Dressed(hero);
    }

    /// <summary>
    /// Ends both PutOn and TakeOff: strength first, then the weapon now in hand for everybody in
    /// the place.
    /// </summary>
    void Dressed(Hero hero)
    {
        Remeasure(hero);
        hero.Place?.Send(Reply_4.write_4_10(hero.Id, [Change(8, hero.Weapon, 0)]));
    }

    void Tidy(Hero hero, byte store)
    {
        // Store 3 is left as it is, but the request is still confirmed below.
        if (store != 3)
        {
            hero.Character.Bag.Sort((a, b) => a.GoodsId.CompareTo(b.GoodsId));
            // Sorting moves only the list, so the cells are numbered again from 1 without gaps,
            // and the whole bag is sent.
            for (int i = 0; i < hero.Character.Bag.Count; i++) hero.Character.Bag[i].Cell = (byte)(i + 1);
            hero.Session.Send(Reply_5.write_5_1(Bag.Store, Records(hero.Character.Bag)));
        }
        hero.Session.Send(Reply_5.write_5_17());
    }

    void RegisterSettings()
    {
        // Two lists that belong together by position: the first value goes with the first key.
        On<Request_11_1>((hero, _) => hero.Session.Send(Reply_11.write_11_1([.. hero.Character.Settings.Keys], [.. hero.Character.Settings.Values])));
        On<Request_11_2>((hero, wish) =>
        {
            // Adds a new key or replaces the old value; either way the answer confirms the key.
            hero.Character.Settings[wish.key] = wish.value;
            hero.Session.Send(Reply_11.write_11_2(0, wish.key));
        });
    }
}
