namespace Realm.Practice.Features;

// Those who are not there: they fill the market, bid against heroes, and buy from them.
public sealed partial class AuctionHouse
{
    const int Stock = 220, Percent = 100;
    const uint Minute = 60, Hour = 3600, Longest = 15 * Hour;
    /// <summary>So often a new lot is one that somebody who plays is looking for.</summary>
    const int ForFollowers = 35;
    const int OpensLater = 8, HasABid = 30, IsWanted = 85, IsBoughtOut = 25, IsBidFor = 60;
    const ushort LeastFinder = 20;
    /// <summary>For no more than this do strangers ask as the first bid, unless a single piece is dearer.</summary>
    const uint UsualLot = 150;

    /// <summary>The strangers' own chance: what they do changes nothing of what monsters leave.</summary>
    Random luck = new(Treasures);

    /// <summary>When something happens next, so that the saved lots are left alone until then.</summary>
    uint nextDue = Lot.Never;

    bool Lucky(int percent) => luck.Next(Percent) < percent;
    uint Within(uint from, uint to) => from + (uint)luck.Next((int)(to - from));

    void RegisterStrangers()
    {
        When<Started>(_ =>
        {
            // A house that nobody has entered yet stays empty.
            if (World.State<House>() is not { LastId: > 0 } house) return;
            luck = new((int)house.LastId);
            nextDue = 0;
        });
        Every(1, () =>
        {
            if (World.Timestamp >= nextDue) Live();
        });
        Other<Loot>().AddFinds(Finds);
        Order("lot GOODS [COUNT]", "a stranger puts goods up for auction", (_, words) =>
        {
            uint id = uint.Parse(words[0]);
            if (Rules.Row<SysAuctionVo>(id) == null) throw new ArgumentException($"Goods {id} are not auctioned.");
            List(Stranger(), new(id, words.Length > 1 ? ushort.Parse(words[1]) : 1ul), World.Timestamp, OnSale);
        });
        Order("outbid", "strangers bid more wherever the hero leads", (hero, _) =>
            Open().Lots.FindAll(lot => lot.Bidder == hero.Id).ForEach(lot => Outbid(lot, World.Timestamp)));
        Order("endlots", "ends what the hero sells and bids for", (hero, _) =>
            Open().Lots.FindAll(lot => lot.Seller == hero.Id || lot.Bidders.Contains(hero.Id)).ForEach(lot => End(lot, World.Timestamp)));
        Order("interest", "a stranger bids for each lot that the hero sells", (hero, _) =>
            Open().Lots.FindAll(lot => lot.Seller == hero.Id).ForEach(lot => Outbid(lot, World.Timestamp)));
    }

    /// <summary>The house, with something on sale from the first visit on.</summary>
    House Open()
    {
        var house = World.State<House>();
        if (house.LastId > 0) return house;
        house.LastId = 1;
        for (int i = 0; i < Stock; i++) PutUp(World.Timestamp, isOld: true);
        return house;
    }

    void Expect(Lot lot) => nextDue = Math.Min(nextDue, lot.Due);

    /// <summary>All that has fallen due, each at its own time: the house goes on while nobody is there.</summary>
    void Live()
    {
        var house = Open();
        uint now = World.Timestamp;
        // Put up while the machine's date was wrong: nobody would see the end of them.
        foreach (var lot in house.Lots.Where(lot => !World.IsAhead(lot.Ends, Longest) && !World.HasBegun(lot.Ends))) lot.Ends = now;
        while (house.Lots.MinBy(lot => lot.Due) is { } lot && !World.IsAhead(lot.Due, Longest))
            if (lot.Ends <= lot.Visit) End(lot, lot.Ends);
            else Visit(lot, lot.Visit);
        while (house.Lots.Count(lot => lot.Spoils == 0) < Stock) PutUp(now, isOld: false);
        nextDue = house.Lots.Min(lot => lot.Due);
    }

    ulong Stranger()
    {
        Hero[] all = [.. World.Heroes.Wanderers];
        return all.Length == 0 ? 0 : all[luck.Next(all.Length)].Id;
    }

    // ---- sellers

    /// <param name="isOld">It has been there for a while, so that lots do not all end together.</param>
    void PutUp(uint now, bool isOld)
    {
        var row = Wanted() ?? Any();
        uint count = Within(1, Math.Clamp(UsualLot / row.opening_bid, 1, Math.Min(row.sell_limit, 20)) + 1);
        bool later = Lucky(OpensLater);
        var lot = List(Stranger(), new(row.id, count), later ? now + Within(5 * Minute, 40 * Minute) : now,
            Within(isOld ? 10 * Minute : 6 * Hour, 14 * Hour));
        if (!later && Lucky(HasABid)) (lot.Bidder, lot.Price) = (Stranger(), lot.Price + row.premium * Within(0, 4));
    }

    /// <summary>There are thousands of rows, and dozens of lots are put up when the first hero looks in.</summary>
    ILookup<uint, SysAuctionVo>? types;

    SysAuctionVo Any()
    {
        // Gems fit nothing: they are only for sale where somebody looks for them.
        types ??= Rules.Rows<SysAuctionVo>().Where(row => row.type != Gems).ToLookup(row => row.type);
        // Equipment has the most kinds by far.
        var type = Lucky(45) ? types[Equipment] : types.ElementAt(luck.Next(types.Count));
        return type.ElementAt(luck.Next(type.Count()));
    }

    SysAuctionVo? Wanted()
    {
        if (!Lucky(ForFollowers) || World.Heroes.Playing.Count == 0) return null;
        PAuctionHouseFocus[] wishes = [.. World.Heroes.Playing.SelectMany(hero => hero.State<Following>().Wishes)];
        if (wishes.Length == 0) return null;
        SysAuctionVo[] rows = [.. Rules.Rows<SysAuctionVo>().Where(row => Array.Exists(wishes, wish => IsMet(wish, row)))];
        return rows.Length == 0 ? null : rows[luck.Next(rows.Length)];
    }

    // ---- rivals and buyers

    /// <summary>A hero leads in a stranger's lot: somebody may want it as much, once or twice.</summary>
    void Answer(Lot lot)
    {
        if (World.Heroes.Find(lot.Seller) is { IsWanderer: false }) return;
        if (lot.Bidders.Count == 1 && lot.Rivals == 0) lot.Rivals = (byte)luck.Next(3);
        lot.Visit = lot.Rivals > 0 ? World.Timestamp + Within(40, 150) : Lot.Never;
        Expect(lot);
    }

    /// <summary>Most of what heroes and guilds sell finds a buyer within a few hours.</summary>
    void Interest(Lot lot)
    {
        if (Lucky(IsWanted)) lot.Visit = World.Timestamp + Within(3 * Minute, 20 * Minute);
        Expect(lot);
    }

    void Visit(Lot lot, uint time)
    {
        lot.Visit = Lot.Never;
        bool heroLeads = World.Heroes.Find(lot.Bidder) is { IsWanderer: false };
        if (lot.Spoils != 0 ? heroLeads : World.Heroes.Find(lot.Seller) is not { IsWanderer: false })
        {
            if (lot.Rivals == 0) return;
            lot.Rivals--;
            Outbid(lot, time);
            return;
        }
        lot.Visit = time + Within(20 * Minute, 2 * Hour);
        // Heroes are left to themselves.
        if (heroLeads) return;
        if (lot.Guild == 0 && Lucky(IsBoughtOut) && lot.Price < BuyOutPrice(lot)) Sold(null, lot, (uint)BuyOutPrice(lot), boughtOut: true, time);
        else if (Lucky(IsBidFor)) Outbid(lot, time);
    }

    /// <summary>A stranger bids a whole price for each piece: the stall of the seller shows that.</summary>
    void Outbid(Lot lot, uint time)
    {
        ulong bid = (NextBid(lot) + lot.Count - 1) / lot.Count * lot.Count;
        if (World.Heroes.Find(lot.Guild == 0 ? Stranger() : Mate(lot.Guild)) is { } rival && bid < BuyOutPrice(lot)) Lead(rival, lot, bid, time);
    }

    // ---- what heroes can sell

    /// <summary>Strong monsters carry what others would pay for.</summary>
    IEnumerable<Goods> Finds(Hero hero, Beast beast)
    {
        if (hero.Level < LeastFinder || !Lucky(beast.Kind.quality switch { Beast.Boss => 100, Beast.Elite => 20, _ => 3 })) yield break;
        SysAuctionVo[] rows = [.. Rules.Rows<SysAuctionVo>().Where(row => row.type is not (Treasures or WingGear) && IsLike(row, beast))];
        if (rows.Length > 0) yield return new(rows[luck.Next(rows.Length)].id) { Bound = false, CanAuction = true };
    }

    /// <summary>Equipment of the monster's level, or cheap goods.</summary>
    bool IsLike(SysAuctionVo row, Beast beast) => row.type == Equipment
        ? Rules.Row<SysEquipVo>(row.id) is { } piece && Math.Abs(piece.lvl - beast.Kind.lvl) <= 8
        : row.opening_bid <= beast.Kind.lvl / 2;
}
