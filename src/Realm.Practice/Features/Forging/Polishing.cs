/*
 * SlotsOf works out a piece's polish slots on demand from its stars and the rule tables, and that
 * list feeds the attributes, the description and the reply. Item.Polish stores just the slots that
 * were rolled; an open slot without an entry shows its starting value. Polish checks a worn piece,
 * draws a term, takes the price and stores the new value over the old. Then it has the piece sent
 * and the hero measured again.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Each star opens a polish slot with the least of an attribute that fits the piece. With all its stars, a worn piece can have a slot's
/// value rolled anew; it may also come out lower.
/// </summary>
sealed class Polishing : PracticeFeature
{
    public static class Refused
    {
        public const ushort NeedsStars = 41426, IsFinished = 41427;
    }

    const uint Function = 500, StarSetting = 1135;
    const int Weapon = 1, FinishedGrade = 10;

    protected override void Register()
    {
        Other<Equipment>().AddToPieces((item, sum) => SlotsOf(item).ForEach(slot => sum.Add(slot.attrKey, slot.attrVal)));
        On<Request_14_11>((hero, wish) =>
        {
            var item = hero.Goods[Store.Worn].Find(wish.id);
            ushort code = item != null && wish.locks is [var slot] ? Polish(hero, item, slot) : ResultCodes.NotOffered;
            hero.Send(Reply_14.write_14_11(code, wish.id, code == ResultCodes.Done ? SlotsOf(item!) : []));
        });
    }

    protected internal override void Describe(Item item, PGoods record)
    {
        if (SlotsOf(item) is { Count: > 0 } slots) Equipment.PieceOf(record).polishAttrs = slots;
    }

    /// <summary>The most stars of a tier, then the star that opens each slot.</summary>
    uint[] StarsOf(SysEquipVo piece) => Rules.Row<SysMiscClient>(StarSetting)?.num.ElementAtOrDefault(piece.transfer) ?? [];

    /// <summary>
    /// Tier 0 reads value4, tier 1 value5 and so on; a missing tier, or one that is not a pair,
    /// falls back to value4.
    /// </summary>
    static uint[] Range(SysPolishTerm term, int tier) =>
        new[] { term.value4, term.value5, term.value6, term.value7, term.value8, term.value9, term.value10 }.ElementAtOrDefault(tier)
            is [_, _] range ? range : term.value4;

    static bool Fits(SysPolishTerm term, int pos) =>
        new[] { term.pos1, term.pos2, term.pos3, term.pos4, term.pos5, term.pos6, term.pos7, term.pos8, term.pos9, term.pos10 }
            [pos - 1] != 0;

    /// <summary>What each open slot of a piece gives.</summary>
    public List<PPolish> SlotsOf(Item item)
    {
        if (Rules.Row<SysEquipVo>(item.GoodsId) is not { type: Equipment.Kind.Ordinary, star: [> 0 and var stars, ..] } piece) return [];
        // For each attribute the fitting term of the lowest team is kept. Their order decides
        // which slot is which, and stored rolls are found by slot number, so changing it would
        // move them to other attributes.
        var first = Rules.Rows<SysPolishTerm>().Where(term => Fits(term, piece.pos))
            .OrderBy(term => term.team).DistinctBy(term => term.attr);
        // The first number is the total needed for polishing, so it is skipped: with [12, 3, 6,
        // 9], 6 stars reach the 3 and the 6 and open two slots.
        return [.. first.Take(StarsOf(piece).Skip(1).Count(needed => needed <= stars)).Select((term, i) =>
        {
            byte slot = (byte)(i + 1);
            var held = item.Polish?.GetValueOrDefault(slot) ?? new(term.id, Range(term, piece.transfer)[0]);
            return new PPolish { slot = slot, attrId = held.Term, attrKey = term.attr, attrVal = held.Value };
        })];
    }

    ushort Polish(Hero hero, Item item, uint slot)
    {
        var piece = Rules.Row<SysEquipVo>(item.GoodsId)!;
        if (!hero.HasOpen(Function)) return Recycling.Refused.IsClosed;
        if (piece is { pos: Weapon, grade: FinishedGrade }) return Refused.IsFinished;
        if (Other<Equipment>().Stars(item) < StarsOf(piece).FirstOrDefault()) return Refused.NeedsStars;
        // The draw and the price are settled before payment, so nothing is taken when the rules
        // offer no term.
        if (SlotsOf(item).Find(one => one.slot == slot) is not { } old || Draw(piece, old) is not { } term
            || Price(piece) is not { } price) return ResultCodes.NotOffered;
        if (hero.Goods.Take(price) is var code and not ResultCodes.Done) return code;

        // The upper bound of Next is excluded, hence the 1 added: [10, 20] can give 10, 20 and
        // what lies between.
        uint[] range = Range(term, piece.transfer);
        (item.Polish ??= [])[old.slot] = new(term.id, (uint)World.Chance.Next((int)range[0], (int)range[1] + 1));
        // The page reads the piece when the reply comes.
        Other<Equipment>().SendWorn(hero, item);
        hero.Remeasure();
        return ResultCodes.Done;
    }

    /// <summary>The same attribute, from one of the slot's groups by their weights.</summary>
    SysPolishTerm? Draw(SysEquipVo piece, PPolish old)
    {
        var groups = Rules.Rows<SysPolishTeam>()
            .Where(team => team.part == old.slot && team.color == piece.color && team.transfer == piece.transfer).ToList();
        // Weights of 30 and 70 make a lot of 0 to 99. A lot of 45 falls to 15 at the first group
        // and below 0 at the second, which is drawn.
        long lot = World.Chance.Next((int)groups.Sum(team => team.pro));
        var drawn = groups.Find(team => (lot -= team.pro) < 0);
        return Rules.Rows<SysPolishTerm>().FirstOrDefault(term => term.attr == old.attrKey && term.team == drawn?.team);
    }

    /// <summary>
    /// The row goes by position and the column by tier: tier 0 pays goods1, tier 6 goods7, and
    /// beyond that there is no price.
    /// </summary>
    Goods? Price(SysEquipVo piece) => Rules.Row<SysPolishPrice>((uint)piece.pos) is not { } price ? null : new Goods[]
    {
        new(price.goods1, price.goodsnum1), new(price.goods2, price.goodsnum2), new(price.goods3, price.goodsnum3),
        new(price.goods4, price.goodsnum4), new(price.goods5, price.goodsnum5), new(price.goods6, price.goodsnum6),
        new(price.goods7, price.goodsnum7),
    }.ElementAtOrDefault(piece.transfer);
}
