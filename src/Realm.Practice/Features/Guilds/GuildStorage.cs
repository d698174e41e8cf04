/*
 * Keeps a storage for each guild, in which members and wanderers leave goods and from which
 * members take them. Register binds giving, taking out and throwing away to methods that check the
 * whole wish first, then change the depot, write its log and return a code. The hero is answered
 * with that code, and after a success the guild mates who are playing are told. These methods get
 * the depot from Of, which creates and fills it on first use. BringGift, called for guilds from
 * time to time or by an order, adds what wanderers give.
 */
namespace Realm.Practice.Features;

/// <summary>
/// What the members of a guild give to each other. Who gives something gets score for it, and pays with score for what it takes out. A
/// piece of equipment lies there as it is, with all that it has grown by.
/// </summary>
public sealed class GuildStorage : PracticeFeature
{
    public static class Refused
    {
        /// <summary>
        /// Taken also stands for a stack that has become smaller than the wish. NotForStorage
        /// covers what has expired, bound equipment, and goods whose row does not allow storing.
        /// </summary>
        public const ushort IsFull = 43161, Taken = 43162, NoScore = 43163, NotForStorage = 43164;
    }

    /// <summary>What gifts are paid in.</summary>
    public const uint Score = 900044;

    const uint Function = 132, CellsSetting = 1013;
    const int KeptLines = 50;
    /// <summary>Wanderers give no more once so many things lie there.</summary>
    const int EnoughGifts = 18, FirstGifts = 8;
    const double SecondsBetweenGifts = 600;

    enum Deed : byte
    {
        /// <summary>
        /// The numbers go to clients as opType in the log, so TookOut must stay 2 and ThrewAway 3.
        /// </summary>
        Gave = 1, TookOut, ThrewAway,
    }

    public sealed class Depot
    {
        /// <summary>
        /// Only counts up, so the number of a thing that is gone is not given to another, and a
        /// late request for it finds nothing.
        /// </summary>
        public uint LastId { get; set; }
        public List<Item> Items { get; set; } = [];
        /// <summary>The newest first.</summary>
        public List<PGuildStorageLog> Log { get; set; } = [];
    }

    sealed class Depots : SortedDictionary<ulong, Depot>;

    Guilds Guilds => Other<Guilds>();
    /// <summary>
    /// Without the settings row there are 0 cells, and each valid gift is refused as IsFull.
    /// </summary>
    int Cells => (int)(Rules.Row<SysMiscClient>(CellsSetting)?.num[0][0] ?? 0);

    protected override void Register()
    {
        On<Request_31_51>((hero, _) => Show(hero));
        On<Request_31_52>((hero, wish) => Answer(hero, Give(hero, wish.donateList), Reply_31.write_31_52));
        On<Request_31_70>((hero, wish) => Answer(hero, TakeOut(hero, wish.goodsList), Reply_31.write_31_70));
        On<Request_31_59>((hero, wish) =>
        {
            ushort code = ThrowAway(hero, wish.id);
            hero.Send(Reply_31.write_31_59(code, wish.id));
            if (code == ResultCodes.Done) TellOthers(hero);
        });
        // The goods go with the guild.
        When<GuildEnded>(ended => World.State<Depots>().Remove(ended.Guild));
        Guilds.EveryGuild(SecondsBetweenGifts, Function, BringGift);
        Order("guildgift", "has a wanderer give something to the storage of the hero's guild", (hero, _) => BringGift(hero));
    }

    // ---- what clients hear

    /// <summary>The storage of a hero's guild; wanderers have left something there before anybody looks.</summary>
    Depot? Of(Hero hero)
    {
        // Guild 0 means none, and is the one case that gives null; callers that have passed Check
        // may therefore rely on a depot.
        if (Guilds.GuildOf(hero) is not (not 0 and var guild)) return null;
        var depots = World.State<Depots>();
        if (depots.TryGetValue(guild, out var depot)) return depot;
        // Stored before it is filled, so it stays, though empty, when no gift can be found. The
        // level of whoever comes first decides which pieces the first gifts may be.
        depots[guild] = depot = new();
        for (int i = 0; i < FirstGifts; i++) AddGift(hero, depot, isNews: false);
        return depot;
    }

    void Show(Hero hero)
    {
        var depot = Of(hero);
        // Without a guild the lists are empty, but the score is still sent.
        hero.Send(Reply_31.write_31_51(depot == null ? [] : hero.Goods.Records(depot.Items), [.. depot?.Log ?? []], hero.Goods.Count(Score)));
    }

    void Answer(Hero hero, ushort code, Func<ushort, uint, ByteStream> reply)
    {
        // The score is counted only now, after the deed, so the reply carries the new amount.
        hero.Send(reply(code, hero.Goods.Count(Score)));
        // After a refusal, too: what the client shows may be gone.
        Show(hero);
        if (code == ResultCodes.Done) TellOthers(hero);
    }

    void TellOthers(Hero hero)
    {
        foreach (var mate in Guilds.Playing(Guilds.GuildOf(hero)).Where(mate => mate != hero)) mate.Send(Reply_31.write_31_72([]));
    }

    /// <param name="isNews">It also stands in the log of the guild itself.</param>
    void Note(Depot depot, Hero hero, Deed deed, uint goodsId, uint count, bool isNews = true)
    {
        depot.Log.Insert(0, new() { logTime = World.Timestamp, roleName = hero.Name, opType = (byte)deed, itemId = goodsId, itemNum = count });
        // One line is added at a time, so removing the one at place 50 is enough to drop the
        // oldest.
        if (depot.Log.Count > KeptLines) depot.Log.RemoveAt(KeptLines);
        if (isNews && deed != Deed.ThrewAway && Guilds.Of(hero) is { } guild)
            Guilds.Log(guild, deed == Deed.Gave ? GuildNews.Stored : GuildNews.TakenOut, hero.Name, "", goodsId, count);
    }

    /// <summary>
    /// Giving and taking out both use this value, so a thing costs as much score as it brought.
    /// Goods in neither table count 0.
    /// </summary>
    uint PointsOf(uint goodsId) => Rules.Row<SysItemVo>(goodsId)?.warehouse_point ?? Rules.Row<SysEquipVo>(goodsId)?.warehouse_point ?? 0;

    // ---- giving and taking: all is checked first, and then nothing can fail

    ushort Give(Hero hero, List<PKeyValue> wish)
    {
        if (Check(hero, wish) is not ResultCodes.Done and var refusal) return refusal;
        var depot = Of(hero)!;
        List<(Item Item, ushort Count)> gifts = [];
        foreach (var one in wish)
        {
            // Nothing is changed in this loop, so a bad entry late in the wish leaves the earlier
            // ones untouched. The count is at most item.Count, so it fits a ushort.
            if (hero.Goods.Bag.Find(one.key) is not { } item || one.val == 0 || one.val > item.Count) return ResultCodes.NotOffered;
            if (!MayLieThere(hero, item)) return Refused.NotForStorage;
            gifts.Add((item, (ushort)one.val));
        }
        // Materials join those that are there, so a full storage may still take some.
        var after = depot.Items.Where(IsStack).Select(item => (item.GoodsId, item.Bound, item.Expire, item.CanAuction, item.Traded, Count: (uint)item.Count)).ToList();
        after.AddRange(gifts.Where(gift => IsStack(gift.Item)).Select(gift =>
            (gift.Item.GoodsId, gift.Item.Bound, gift.Item.Expire, gift.Item.CanAuction, gift.Item.Traded, Count: (uint)gift.Count)));
        // Goods join only if all five values are equal, the same five that Stow compares; change
        // both together. Where 99 make a stack, 60 lying there and 50 given are 110, which counts
        // as 2 cells.
        int stacks = after.GroupBy(one => (one.GoodsId, one.Bound, one.Expire, one.CanAuction, one.Traded))
            .Sum(kind => (int)Math.Ceiling(kind.Sum(one => (double)one.Count) / hero.Goods.MostInStack(kind.Key.GoodsId)));
        // Each piece of equipment, lying there or given, needs a cell of its own.
        if (stacks + depot.Items.Count(item => !IsStack(item)) + gifts.Count(gift => !IsStack(gift.Item)) > Cells) return Refused.IsFull;

        ulong score = 0;
        foreach (var (item, count) in gifts)
        {
            score += (ulong)PointsOf(item.GoodsId) * count;
            if (IsStack(item))
            {
                var goods = item.Some(count);
                hero.Goods.Settle([goods]);
                Stow(hero, depot, goods);
            }
            else
            {
                hero.Goods.Lend(item);
                // Numbers of the bag mean nothing here, so the piece gets one of the depot, but
                // only after Lend, which still sees the old one.
                item.Id = ++depot.LastId;
                depot.Items.Add(item);
            }
            Note(depot, hero, Deed.Gave, item.GoodsId, count);
        }
        hero.Goods.Grant(new Goods(Score, score));
        return ResultCodes.Done;
    }

    ushort TakeOut(Hero hero, List<PKeyValue> wish)
    {
        if (Check(hero, wish) is not ResultCodes.Done and var refusal) return refusal;
        var depot = Of(hero)!;
        List<(Item Item, ushort Count)> finds = [];
        foreach (var one in wish)
        {
            // Another member may have been quicker.
            if (depot.Items.Find(item => item.Id == one.key) is not { } item || one.val > item.Count) return Refused.Taken;
            if (one.val == 0) return ResultCodes.NotOffered;
            finds.Add((item, (ushort)one.val));
        }
        // Three of a material worth 20 and a piece worth 150 cost 3 * 20 + 150 = 210.
        Goods price = new(Score, finds.Aggregate(0ul, (sum, find) => sum + (ulong)PointsOf(find.Item.GoodsId) * find.Count));
        if (price.Count > hero.Goods.Count(Score)) return Refused.NoScore;
        // Pieces need a cell each, and go there as they are.
        var goods = finds.Select(find => find.Item.Some(find.Count) with { Stack = null }).ToList();
        // Pieces are checked here together with the materials, although they reach the bag another
        // way: Settle brings only materials, and Return hands over the pieces themselves, with all
        // they have grown by.
        if (hero.Goods.Check([price], goods) is not ResultCodes.Done and var code) return code;

        hero.Goods.Settle([price], goods.Where((_, place) => IsStack(finds[place].Item)));
        foreach (var (item, count) in finds)
        {
            // Taking a part leaves the rest under the same number, so others can still ask for it.
            if (count == item.Count) depot.Items.Remove(item);
            else item.Count -= count;
            if (!IsStack(item)) hero.Goods.Return(item);
            Note(depot, hero, Deed.TookOut, item.GoodsId, count);
        }
        return ResultCodes.Done;
    }

    /// <summary>
    /// Takes the whole stack and gives no score back. The log goes to everyone playing, the hero
    /// included.
    /// </summary>
    ushort ThrowAway(Hero hero, uint id)
    {
        if (Of(hero) is not { } depot) return Guilds.Refused.NoGuild;
        if (Guilds.PostOf(hero) is not (GuildPost.Leader or GuildPost.Deputy or GuildPost.Elder)) return Guilds.Refused.NoRight;
        if (depot.Items.Find(item => item.Id == id) is not { } thing) return Refused.Taken;
        depot.Items.Remove(thing);
        Note(depot, hero, Deed.ThrewAway, thing.GoodsId, thing.Count);
        foreach (var mate in Guilds.Playing(Guilds.GuildOf(hero))) mate.Send(Reply_31.write_31_71([.. depot.Log]));
        return ResultCodes.Done;
    }

    /// <summary>
    /// Done promises a guild and at least one entry, but says nothing about the goods, which the
    /// callers check themselves.
    /// </summary>
    ushort Check(Hero hero, List<PKeyValue> wish) =>
        Guilds.GuildOf(hero) == 0 ? Guilds.Refused.NoGuild
        : !hero.HasOpen(Function) ? Guilds.Refused.IsClosed
        // What is named twice would be counted twice.
        : wish.Count == 0 || wish.DistinctBy(one => one.key).Count() < wish.Count ? ResultCodes.NotOffered
        : ResultCodes.Done;

    /// <summary>Equipment is kept whole; everything else is counted.</summary>
    static bool IsStack(Item item) => !Goods.IsEquipment(item.GoodsId);

    /// <summary>
    /// Materials may be bound, equipment may not. A missing row yields null, which is not above 0,
    /// and so refuses.
    /// </summary>
    bool MayLieThere(Hero hero, Item item) => !hero.Goods.HasExpired(item)
        && (IsStack(item) ? Rules.Row<SysItemVo>(item.GoodsId)?.can_warehouse : item.Bound ? 0u : Rules.Row<SysEquipVo>(item.GoodsId)?.can_warehouse) is > 0;

    /// <summary>
    /// Fills stacks of the same kind before it opens new ones, and does not look at Cells. With 99
    /// to a stack, 60 lying there and 150 coming, 39 join the old stack and the other 111 become
    /// stacks of 99 and 12.
    /// </summary>
    static void Stow(Hero hero, Depot depot, Goods goods)
    {
        ushort most = hero.Goods.MostInStack(goods.Id);
        ulong left = goods.Count;
        // Only counts change while the list is being read; new stacks are added after this loop,
        // since adding within it would break the enumeration.
        foreach (var item in depot.Items.Where(item => item.Count < most
            && (item.GoodsId, item.Bound, item.Expire, item.CanAuction, item.Traded) == (goods.Id, goods.Bound, goods.Expire, goods.CanAuction, goods.Traded)))
        {
            ushort more = (ushort)Math.Min(left, (ulong)(most - item.Count));
            item.Count += more;
            left -= more;
        }
        for (; left > 0; left -= Math.Min(left, most))
            depot.Items.Add(new()
            {
                Id = ++depot.LastId, GoodsId = goods.Id, Count = (ushort)Math.Min(left, most), Bound = goods.Bound, Expire = goods.Expire,
                CanAuction = goods.CanAuction, Traded = goods.Traded,
            });
    }

    // ---- wanderers

    void BringGift(Hero member)
    {
        // The limit counts all entries, gifts of players too, so a well-filled storage gets
        // nothing from wanderers.
        if (Of(member) is not { } depot || depot.Items.Count >= EnoughGifts || !AddGift(member, depot)) return;
        foreach (var mate in Guilds.Playing(Guilds.GuildOf(member))) mate.Send(Reply_31.write_31_72([]));
    }

    /// <summary>A piece that a member of this level could wear one day, or some material.</summary>
    bool AddGift(Hero member, Depot depot, bool isNews = true)
    {
        if (Guilds.Company(member).ToArray() is not { Length: > 0 } mates) return false;
        var giver = mates[World.Chance.Next(mates.Length)];
        var material = Rules.Rows<SysItemVo>().Where(row => row.can_warehouse > 0).ToArray();
        // For a member of level 40 these are pieces of levels 25 to 45. They must be worth score,
        // so none can be taken out for nothing.
        var pieces = Rules.Rows<SysEquipVo>().Where(row => row is { type: Equipment.Kind.Ordinary, can_warehouse: > 0, warehouse_point: > 0 }
            && row.lvl <= member.Level + 5 && row.lvl >= member.Level - 15).ToArray();
        // Where there are pieces, two of three gifts are equipment. If material is drawn and there
        // is none, nothing is given this time.
        Goods? gift = pieces.Length > 0 && World.Chance.Next(3) > 0 ? new((uint)pieces[World.Chance.Next(pieces.Length)].id) { Bound = false }
            : material.Length > 0 ? new((uint)material[World.Chance.Next(material.Length)].id, (ulong)World.Chance.Next(2, 9)) : null;
        if (gift == null) return false;
        if (Goods.IsEquipment(gift.Id)) depot.Items.Add(new() { Id = ++depot.LastId, GoodsId = gift.Id, Count = 1, Bound = false });
        else Stow(member, depot, gift);
        Note(depot, giver, Deed.Gave, gift.Id, (uint)gift.Count, isNews);
        return true;
    }
}
