/*
 * Improves a worn piece in three ways: a star moves it to another goods row, a seal gives it a
 * suit, and awakening raises AwakenLevel. Register ties each request to its method, hands prices
 * and quotes to AutoBuy, and adds the awakening attributes and the finds from monsters. An
 * operation checks the request first, then takes the goods, then rolls if chance plays a part, and
 * only then changes the Item and calls Changed, before the reply goes out. Quotes and operations
 * share StarBill and AwakenBill, so the price shown and the price taken follow one formula.
 */
namespace Realm.Practice.Features;

/// <summary>A worn piece gains stars, a better quality, and awakens. It stays the same piece: what it has learned it keeps.</summary>
sealed class PieceGrowth : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotWorn = 41441, NothingFurther = 41442, WrongSpares = 41443, WrongSeal = 41444,
            TooPlain = 41445, NotForSale = 41446;
    }

    const uint StarFunction = 499, QualityFunction = 610, AwakenFunction = 638, StarPage = 2, AwakenSetting = 1132;
    const uint StarStone = 100101, Dew = 100102;
    const byte StarQuote = 1, AwakenQuote = 2;
    const uint SlotStep = 1_000_000, JobStep = 100_000, TargetBase = 1_100_000;
    /// <summary>
    /// Chances are counted in ten-thousandths: a roll of 0 to 9,999 succeeds when it is below the
    /// chance, so 2,500 is a quarter and 10,000 cannot fail. Spares for a star must show a colour
    /// from Fine to Finest.
    /// </summary>
    const int Certain = 10_000, Fine = 5, Finest = 9, TopQuality = 3;

    /// <summary>Diamonds for a spare piece, and for each percent of chance.</summary>
    const uint PriceOfSpare = 40, PriceOfPercent = 4;

    static readonly AchievementGroup Awakening = new(3, 20);

    Equipment Equipment => Other<Equipment>();

    protected override void Register()
    {
        Equipment.AddToPieces(AddAwakening);
        On<Request_14_47>(AddStar);
        On<Request_14_7>((hero, wish) => hero.Send(Reply_14.write_14_7(RaiseQuality(hero, wish))));
        On<Request_14_71>(Awaken);
        var shop = Other<AutoBuy>();
        shop.Sells(StarStone, 15);
        shop.Sells(Dew, 20);
        shop.Quotes(StarQuote, (hero, wish) =>
            Rules.Row<SysCombineVo>((uint)wish.targetId) is { type: StarPage } recipe
                ? StarBill(hero, recipe, wish.goodsList.Count) : null);
        shop.Quotes(AwakenQuote, (hero, wish) => WornPiece(hero, (uint)wish.targetId) is { } item && NextLevel(item) is { } next
            && Spares(hero, wish.goodsList.Select(id => (uint)id)) is { } spares
                ? AwakenBill(hero, next, Chance(item, next, spares)) : null);
        Other<Loot>().AddFinds(Finds);
    }

    protected internal override void Describe(Item item, PGoods record)
    {
        if (Equipment.RowOf(item) != null) record.awakenLvl = item.AwakenLevel;
    }

    static Item? WornPiece(Hero hero, uint id) => hero.Goods[Store.Worn].Find(id);

    /// <summary>Different pieces of the bag; null when one of them is not there.</summary>
    static List<Item>? Spares(Hero hero, IEnumerable<uint> ids)
    {
        // A repeated id shortens the distinct list, so the counts differ and the request is
        // refused; otherwise one piece could stand for two spares. No ids at all give an empty
        // list, not null.
        var found = ids.Distinct().Select(id => hero.Goods.Bag.Find(id)).ToList();
        return found.Count == ids.Count() && !found.Contains(null) ? [.. found.OfType<Item>()] : null;
    }

    /// <summary>The quality that a piece shows: that of its suit, if it has one.</summary>
    int ColorOf(Item item) => Equipment.SuitOf(item)?.color_last is [var color, ..] ? color : Equipment.RowOf(item)?.color ?? 0;

    bool IsSpare(Hero hero, Item item, int finest) =>
        Equipment.RowOf(item) is { type: Equipment.Kind.Ordinary } row && row.job == hero.Character.Job
        && ColorOf(item) is >= Fine and var color && color <= finest;

    /// <summary>
    /// Call this once the new value is on the item and before the reply is sent, so that both the
    /// client and the new measurement see the changed piece.
    /// </summary>
    void Changed(Hero hero, Item item)
    {
        // The client looks at the piece when the reply comes.
        Equipment.SendWorn(hero, item);
        hero.Remeasure();
    }

    // ---- stars

    void AddStar(Hero hero, Request_14_47 wish)
    {
        var (code, item) = AddStar(hero, wish, out bool succeeded);
        hero.Send(Reply_14.write_14_47(code, succeeded, succeeded ? Other<Polishing>().SlotsOf(item!) : []));
    }

    (ushort, Item?) AddStar(Hero hero, Request_14_47 wish, out bool succeeded)
    {
        succeeded = false;
        if (!hero.HasOpen(StarFunction)) return (Recycling.Refused.IsClosed, null);
        if (wish.equipList.Count == 0 || WornPiece(hero, wish.equipList[0]) is not { } item || Equipment.RowOf(item) is not { } row)
            return (Refused.NotWorn, null);
        // The recipes of a grade are used in table order, one per star: a piece with one star
        // takes the first, one with three the third. No stars, or more than there are recipes,
        // yields null and so NothingFurther.
        var recipe = Rules.Rows<SysCombineVo>().Where(one => one.type == StarPage && one.subtype == row.grade)
            .ElementAtOrDefault(Equipment.Stars(item) - 1);
        if (row.color < Fine || recipe == null || recipe.id != wish.targetId || TargetOf(recipe, row) is not { } target)
            return (Refused.NothingFurther, null);
        // With isAutoBuy fewer spares than cost[0] will do, as the bill covers the rest; without
        // it the number must match exactly. Too many are refused either way, so none is used up
        // for nothing.
        if (Spares(hero, wish.equipList.Skip(1)) is not { } spares || !spares.TrueForAll(spare => IsSpare(hero, spare, Finest))
            || spares.Count > recipe.cost[0] || !wish.isAutoBuy && spares.Count < recipe.cost[0]) return (Refused.WrongSpares, null);
        var bill = wish.isAutoBuy ? StarBill(hero, recipe, spares.Count) : [.. Goods.From(recipe.formula)];
        if (bill == null) return (Refused.NotForSale, null);
        ushort code = hero.Goods.Take([.. bill, .. spares.Select(spare => spare.Some(1))]);
        if (code != ResultCodes.Done) return (code, null);

        succeeded = World.Chance.Next(Certain) < recipe.chance;
        if (succeeded)
        {
            item.GoodsId = (uint)target.id;
            Changed(hero, item);
        }
        // A failed roll also ends with Done, since the goods and spares are spent; only succeeded
        // tells the client that no star was gained.
        return (code, item);
    }

    /// <summary>
    /// The recipe names the target for place 1 and job 1, and the others lie at fixed steps from
    /// it. Place 3 and job 2 add 3,200,000 − 1,100,000 = 2,100,000 to target[0]. Null means that no
    /// such piece exists.
    /// </summary>
    SysEquipVo? TargetOf(SysCombineVo recipe, SysEquipVo row) =>
        Rules.Row<SysEquipVo>(recipe.target[0] + SlotStep * (uint)row.pos + JobStep * (uint)row.job - TargetBase);

    /// <summary>
    /// With a cost of 3 and one spare given, two are missing and add 80 diamonds. Math.Max keeps a
    /// surplus from becoming a huge unsigned number.
    /// </summary>
    List<Goods>? StarBill(Hero hero, SysCombineVo recipe, int spares) =>
        Other<AutoBuy>().Bill(hero, Goods.From(recipe.formula), PriceOfSpare * (ulong)Math.Max(0, recipe.cost[0] - spares));

    // ---- quality

    ushort RaiseQuality(Hero hero, Request_14_7 wish)
    {
        if (!hero.HasOpen(QualityFunction)) return Recycling.Refused.IsClosed;
        if (WornPiece(hero, wish.equipId) is not { } item || Equipment.RowOf(item) is not { } row) return Refused.NotWorn;
        int type = Equipment.SuitOf(item)?.type ?? 0;
        if (type >= TopQuality) return Refused.NothingFurther;
        // The seal must lead to a higher suit type, though it may skip one, and must fit the
        // place, job and transfer of the piece.
        if (Rules.Row<SysEquipSuit>(wish.transId) is not { item_id: > 0 } suit || suit.type <= type
            || (suit.pos, suit.job, suit.transfer) != (row.pos, row.job, row.transfer)) return Refused.WrongSeal;
        if (suit.color_front is not [var lowest, ..] || row.color < lowest || row.color > suit.color_front[^1]) return Refused.TooPlain;
        ushort code = hero.Goods.Take(new Goods(suit.item_id));
        if (code != ResultCodes.Done) return code;
        item.Suit = suit.id;
        Changed(hero, item);
        return code;
    }

    // ---- awakening

    SysEquipAwaken? LevelOf(Item item, int ahead = 0) => Equipment.RowOf(item) is not { } row ? null
        : Rules.Row<SysEquipAwaken>((uint)(row.transfer * 100 + (row.pos - 1) * 10 + item.AwakenLevel + ahead)) is { } level
            && level.lvl == item.AwakenLevel + ahead ? level : null;

    /// <summary>None for a piece that is too plain, or fully awakened.</summary>
    SysEquipAwaken? NextLevel(Item item) =>
        Equipment.RowOf(item) is { } row && Rules.Row<SysMiscClient>(AwakenSetting)?.num is [[var tier, var color, var stars, ..], ..]
        && row.transfer >= tier && row.color >= color && Equipment.Stars(item) >= stars ? LevelOf(item, ahead: 1) : null;

    /// <summary>
    /// Each spare adds the gain in row (transfer + 1) × 10 + stars, so transfer 1 with 2 stars
    /// reads row 22; a spare with a suit uses progress1. The set of the piece being awakened picks
    /// the entry, and a missing row or entry adds 0. The cap also keeps the remainder in AwakenBill
    /// from going negative.
    /// </summary>
    int Chance(Item item, SysEquipAwaken next, List<Item> spares) => (int)Math.Min(Certain, next.suc + spares.Sum(spare =>
        Equipment.RowOf(spare) is { } row
            && Rules.Row<SysEquipAwakenProgress>((uint)((row.transfer + 1) * 10 + Equipment.Stars(spare))) is { } gain
            ? (Equipment.SuitOf(spare) != null ? gain.progress1 : gain.progress).ElementAtOrDefault(Equipment.SetOf(item)) : 0));

    /// <summary>What is missing of the materials and of a sure success.</summary>
    List<Goods>? AwakenBill(Hero hero, SysEquipAwaken next, int chance) =>
        Other<AutoBuy>().Bill(hero, Goods.From(next.item), PriceOfPercent * (ulong)((Certain - chance + 99) / 100));

    void Awaken(Hero hero, Request_14_71 wish)
    {
        ushort code = Awaken(hero, wish, out bool succeeded);
        hero.Send(Reply_14.write_14_71(code, succeeded));
    }

    ushort Awaken(Hero hero, Request_14_71 wish, out bool succeeded)
    {
        succeeded = false;
        if (!hero.HasOpen(AwakenFunction)) return Recycling.Refused.IsClosed;
        if (WornPiece(hero, wish.equipId) is not { } item) return Refused.NotWorn;
        // LevelOf reads row transfer × 100 + (place − 1) × 10 + level: transfer 2, place 3, level
        // 4 is row 224. Level 10 would run into the numbers of the next place, so LevelOf also
        // compares lvl and gives null when it differs.
        if (NextLevel(item) is not { } next) return Refused.NothingFurther;
        if (Spares(hero, wish.equipList) is not { } spares || !spares.TrueForAll(spare => IsSpare(hero, spare, int.MaxValue)))
            return Refused.WrongSpares;
        int chance = Chance(item, next, spares);
        var bill = wish.isAutoBuy ? AwakenBill(hero, next, chance) : [.. Goods.From(next.item)];
        if (bill == null) return Refused.NotForSale;
        ushort code = hero.Goods.Take([.. bill, .. spares.Select(spare => spare.Some(1))]);
        if (code != ResultCodes.Done) return code;
        // A buyer's bill has already covered the missing chance at 4 diamonds for each percent
        // begun: from 7,450 that is 26 percent, or 104 diamonds. So no roll is made.
        succeeded = wish.isAutoBuy || World.Chance.Next(Certain) < chance;
        if (succeeded)
        {
            item.AwakenLevel++;
            Other<Achievements>().Raise(hero, Awakening, item.AwakenLevel);
            Changed(hero, item);
        }
        return code;
    }

    /// <summary>Its own attributes, and so much more of its polish.</summary>
    void AddAwakening(Item item, Attributes sum)
    {
        if (item.AwakenLevel == 0 || LevelOf(item) is not { } level) return;
        sum.Add(level.attribute);
        // polish_add is a share in ten-thousandths. Multiplying before dividing keeps the
        // whole-number division from losing it: 200 with 1,500 gives 30.
        foreach (var polish in Other<Polishing>().SlotsOf(item))
            sum.Add(polish.attrKey, polish.attrVal * (ulong)level.polish_add / Certain);
    }

    // ---- where it comes from

    /// <summary>Leaders and bosses carry star stones and dew; a boss also a seal for something that the hero may wear.</summary>
    IEnumerable<Goods> Finds(Hero hero, Beast beast)
    {
        if (beast.Kind.quality is not (Beast.Elite or Beast.Boss)) yield break;
        bool boss = beast.Kind.quality == Beast.Boss;
        var loot = Other<Loot>();
        if (hero.HasOpen(StarFunction) && (boss || loot.Lucky(40))) yield return new(StarStone, boss ? 3u : 1);
        if (hero.HasOpen(AwakenFunction) && (boss || loot.Lucky(30))) yield return new(Dew, boss ? 2u : 1);
        if (!hero.HasOpen(QualityFunction) || !loot.Lucky(boss ? 50 : 8)) yield break;
        // Each quality is rarer than the one below.
        int type = loot.Lucky(15) ? loot.Lucky(25) ? 3 : 2 : 1;
        // When no seal of the drawn type suits the hero's job and job changes, the array is empty
        // and no seal is left; a lower type is not tried instead.
        var seals = Rules.Rows<SysEquipSuit>().Where(suit => suit.item_id != 0 && suit.type == type && suit.job == hero.Character.Job
            && suit.transfer <= JobChanges.Of(hero)).ToArray();
        if (seals.Length > 0) yield return new(seals[World.Chance.Next(seals.Length)].item_id);
    }
}
