/*
 * Turns spare pieces, food and goods into levels of places, stars of pieces and values of polish
 * lines. Strengthening, adding a star and polishing share one path: check everything, pay with
 * Goods.Take, and write the result only if that is Done, so a refusal changes nothing. Levels and
 * experience belong to the place in Kept.Places and outlast a change of piece, whereas stars and
 * polish go with the Item. Changed comes after the write, because it measures the hero anew and
 * tells the client from the new state.
 */
namespace Realm.Practice.Features;

// How places gain levels, and pieces stars and polish.
public sealed partial class FightElves
{
    const byte StarQuote = 4;
    /// <summary>
    /// Levelled counts the places that take levels and polish, 1 to 5 of the six. Types is the
    /// number of foods, whose ids run on from FirstFood: 126201 to 126203.
    /// </summary>
    const int Levelled = 5, Types = 3, FreeLevels = 10, AllStars = 5;
    const uint FirstFood = 126201;
    const int FoodType = 18, FoodKind = 44;
    /// <summary>Diamonds for a point of experience that a piece lacks for its next star.</summary>
    const ulong PriceOfPoint = 2;

    // ---- places

    SysSoulEnhance? LevelOf(int place, int level) => level == 0 ? null : Rules.Row<SysSoulEnhance>((uint)(level * 100 + place));

    static PElfEquipPos Record(Hero hero, byte place)
    {
        // A place that was never strengthened has no entry and reads as level 0 without
        // experience.
        var grown = Of(hero).Places.GetValueOrDefault(place);
        return new() { pos = place, stren = grown?.Level ?? 0, strenExp = grown?.Exp ?? 0 };
    }

    /// <summary>From level 10 on a place waits at each ten until all have reached it.</summary>
    static bool MayRise(Hero hero, int level) =>
        level < FreeLevels || Enumerable.Range(1, Levelled).Min(place => Record(hero, (byte)place).stren) / FreeLevels >= level / FreeLevels;

    void Strengthen(Hero hero, Request_14_60 wish)
    {
        ushort code = Feed(hero, wish);
        // Read after Feed, so the answer shows the new level on success and the unchanged one on
        // refusal.
        var now = Record(hero, wish.pos);
        hero.Send(Reply_14.write_14_60(code, wish.pos, now.stren, now.strenExp));
    }

    ushort Feed(Hero hero, Request_14_60 wish)
    {
        if (!hero.HasOpen(Function)) return Refused.IsClosed;
        if (wish.pos is 0 or > Levelled) return ResultCodes.NotOffered;
        // Spares gives null for an empty list, a repeated id or a piece that is not in the bag, so
        // all of these end here, as do fine pieces.
        if (Spares(hero, wish.list) is not { } spares || !spares.TrueForAll(spare => RowOf(spare) is { color: < Fine })) return Refused.WrongSpares;
        var before = Record(hero, wish.pos);
        ulong exp = before.strenExp;
        foreach (var spare in spares)
        {
            // Each piece may go in while what is there already allows another level, so that the last one may lead a little further.
            var (reached, _, isTop) = Rise(wish.pos, before.stren, exp, needsMore: true);
            if (isTop) return Refused.AtTop;
            if (!MayRise(hero, reached)) return Refused.OthersFirst;
            exp += Yield(spare);
        }
        ushort code = hero.Goods.Take(spares.Select(spare => spare.Some(1)));
        if (code != ResultCodes.Done) return code;
        // Counts again from the stored level, now with all the experience and with an exact amount
        // enough to pass. If a level takes 100, a sum of 100 gives the level and leaves 0, though
        // the loop above still counted it as not reached.
        var (level, rest, _) = Rise(wish.pos, before.stren, exp, needsMore: false);
        Of(hero).Places[wish.pos] = new() { Level = (ushort)level, Exp = (uint)rest };
        Changed(hero);
        return code;
    }

    /// <param name="needsMore">A level is only passed by more than it takes, not by just as much.</param>
    (int Level, ulong Left, bool IsTop) Rise(byte place, int level, ulong exp, bool needsMore)
    {
        // Rows are keyed by level * 100 + place, so level 12 of place 3 is row 1203. The first
        // missing row marks the top, where experience left over is dropped.
        while (LevelOf(place, level + 1) is { } next)
        {
            if (exp < next.up || needsMore && exp == next.up) return (level, exp, false);
            exp -= next.up;
            level++;
        }
        return (level, 0, true);
    }

    // ---- stars

    /// <summary>What a fine piece, or something to eat, gives a worn piece of its type.</summary>
    ulong? PointsOf(Item spare, SysEquipVo piece)
    {
        // The second number of rate_up is what a piece gives as food for another; Plan reads the
        // first number of the target's row as what the star needs. Null means that the spare does
        // not fit, which differs from giving 0 points.
        if (RowOf(spare) is { } row) return row.color == Fine && row.job == piece.job && row.rate_up is [_, var points, ..] ? points : null;
        return Rules.Row<SysItemVo>(spare.GoodsId) is { type: FoodType, subtype: FoodKind } food && food.value == piece.job.ToString()
            && ItemUse.Numbers(food.other) is [var eaten, ..] ? (ulong)eaten : null;
    }

    sealed record Step(Item Piece, SysEquipVo Target, List<Item> Spares, ulong Points, ulong Needed, Goods[] Materials)
    {
        /// <summary>
        /// Points are capped first because the numbers are unsigned. With 100 needed, 70 points
        /// lack 30, which is 60 diamonds, and 130 points lack 0.
        /// </summary>
        public ulong Lacks => Needed - Math.Min(Points, Needed);
    }

    /// <param name="ids">The worn piece, and what it is given.</param>
    (ushort Code, Step? Step) Plan(Hero hero, uint target, List<uint> ids)
    {
        if (!hero.HasOpen(Function)) return (Refused.IsClosed, null);
        if (ids.Count == 0 || Worn(hero).Find(worn => worn.Id == ids[0]) is not { } piece || RowOf(piece) is not { } row) return (Refused.NothingWorn, null);
        // The target must be the one that the recipe of the worn piece names; the client cannot
        // choose another.
        if (row.combine == 0 || Rules.Row<SysSoulCombine>(row.combine) is not { } recipe || recipe.target != target
            || Rules.Row<SysEquipVo>(target) is not { rate_up: [var needed, ..] } next) return (Refused.NothingFurther, null);
        // A lone id means no spares, which Spares would answer with null. A real failure becomes
        // an empty list too, and the count below then tells it apart.
        List<Item> spares = ids.Count == 1 ? [] : Spares(hero, ids[1..]) ?? [];
        var points = spares.ConvertAll(spare => PointsOf(spare, row));
        if (spares.Count != ids.Count - 1 || points.Contains(null)) return (Refused.WrongSpares, null);
        return (ResultCodes.Done, new(piece, next, spares, piece.Energy + (ulong)points.Sum(one => (long)one!.Value), needed, Goods.From(recipe.formula2)));
    }

    List<Goods>? Quote(Hero hero, Request_14_70 wish) =>
        Plan(hero, (uint)wish.targetId, wish.goodsList.ConvertAll(id => (uint)id)).Step is { } step ? Bill(hero, step) : null;

    /// <summary>
    /// Null when the bill cannot be made, which AddStar answers with NotForSale.
    /// </summary>
    List<Goods>? Bill(Hero hero, Step step) => Other<AutoBuy>().Bill(hero, step.Materials, step.Lacks * PriceOfPoint);

    ushort AddStar(Hero hero, Request_14_64 wish)
    {
        var (code, step) = Plan(hero, wish.targetId, wish.equipList);
        if (step == null) return code;
        if (!wish.isAutoBuy && step.Lacks > 0) return Refused.TooLittle;
        var bill = wish.isAutoBuy ? Bill(hero, step) : [.. step.Materials];
        if (bill == null) return Refused.NotForSale;
        // Materials and spares go in a single Take, so there is one code to check before the piece
        // changes.
        code = hero.Goods.Take([.. bill, .. step.Spares.Select(spare => spare.Some(1))]);
        if (code != ResultCodes.Done) return code;
        // The same Item takes the row of the next star, so its id, cell and polish stay.
        step.Piece.GoodsId = (uint)step.Target.id;
        // Surplus points carry over to the next star: 130 with 100 needed leave 30. Bought points
        // leave none, and the cap keeps the cast to ushort from wrapping.
        step.Piece.Energy = (ushort)Math.Min(ushort.MaxValue, step.Points - Math.Min(step.Points, step.Needed));
        hero.Goods.Send(Store.Elf, step.Piece);
        Changed(hero);
        return code;
    }

    // ---- polish

    /// <summary>Each star of a fine piece opens a line. The sixth place has none.</summary>
    List<PPolish> LinesOf(Item item)
    {
        if (RowOf(item) is not { color: Fine, pos: <= Levelled } row) return [];
        return [.. Rules.Rows<SysSoulPolishTerm>().Where(term => term.team == 1).Take(StarsOf(row)).Select((term, i) =>
        {
            byte line = (byte)(i + 1);
            // A line that was never polished shows the lowest value of its first-team term.
            var held = item.Polish?.GetValueOrDefault(line) ?? new(term.id, Range(term, row.grade)[0]);
            return new PPolish { slot = line, attrId = held.Term, attrKey = term.attr, attrVal = held.Value };
        })];
    }

    /// <summary>
    /// Grade 4 stands at index 0 both in the value columns and in the prices. Values run to grade
    /// 11, prices only to grade 6, beyond which Polish answers NotOffered.
    /// </summary>
    const int FirstGrade = 4;

    static uint[] Range(SysSoulPolishTerm term, int grade) =>
        new[] { term.value4, term.value5, term.value6, term.value7, term.value8, term.value9, term.value10, term.value11 }
            .ElementAtOrDefault(grade - FirstGrade) is [_, _] range ? range : term.value4;

    void Polish(Hero hero, Request_14_67 wish)
    {
        var piece = Worn(hero).Find(worn => worn.Id == wish.id);
        // Exactly one number is accepted in locks, and it names the line that is drawn anew.
        ushort code = piece != null && wish.locks is [var line] ? Polish(hero, piece, line) : Refused.NothingWorn;
        hero.Send(Reply_14.write_14_67(code, wish.id, code == ResultCodes.Done ? LinesOf(piece!) : []));
    }

    ushort Polish(Hero hero, Item piece, uint line)
    {
        if (RowOf(piece) is not { } row || StarsOf(row) < AllStars) return Refused.NeedsStars;
        if (LinesOf(piece).Find(one => one.slot == line) is not { } old || Price(row) is not { } price) return ResultCodes.NotOffered;
        ushort code = hero.Goods.Take(price);
        if (code != ResultCodes.Done) return code;
        // Each team of values is rarer than the one below.
        uint team = Other<Loot>().Lucky(35) ? Other<Loot>().Lucky(30) ? 3u : 2 : 1;
        // The attribute of the line stays and only its team and value change, so each attribute
        // needs a row in all three teams. As percentages, the draws above give team 3 in 10.5 of
        // 100 cases, team 2 in 24.5 and team 1 in 65.
        var term = Rules.Rows<SysSoulPolishTerm>().First(one => one.attr == old.attrKey && one.team == team);
        uint[] range = Range(term, row.grade);
        (piece.Polish ??= [])[old.slot] = new(term.id, (uint)World.Chance.Next((int)range[0], (int)range[1] + 1));
        hero.Goods.Send(Store.Elf, piece);
        Changed(hero);
        return code;
    }

    /// <summary>The first price is that of the first grade with stars.</summary>
    Goods? Price(SysEquipVo row) => Rules.Row<SysPolishPrice>((uint)row.pos) is not { } price ? null : (row.grade - FirstGrade) switch
    {
        0 => new(price.goods1, price.goodsnum1),
        1 => new(price.goods2, price.goodsnum2),
        2 => new(price.goods3, price.goodsnum3),
        _ => null,
    };
}
