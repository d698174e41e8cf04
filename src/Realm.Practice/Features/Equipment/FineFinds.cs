/*
 * Adds finer equipment to a hero's loot, fills the casket that Finds may drop, and raises worn
 * badges when quests are done. Register hooks these into Loot, Bag and the quest event, and adds
 * two orders for giving pieces by hand. Finds keeps to what Equipment.Forbids lets the hero wear
 * now, while Heirlooms goes by job, grade and what is owned. Both draw at random through Any,
 * which gives null when nothing fits.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Where the finer equipment comes from: leaders and bosses carry it for heroes who can wear it, and badges grow by quests.
/// </summary>
sealed class FineFinds : PracticeFeature
{
    const uint Casket = 191050;
    const int FirstHero = 24, WeakestMonster = 15, ChanceOfLeader = 25, ChanceOfExtra = 20, OfUnbound = 3;

    protected override void Register()
    {
        Other<Loot>().AddFinds(Finds);
        // Heirlooms goes on as long as the job has any piece, so Take must bound it: one piece for
        // each casket.
        Other<Bag>().AddUse(Casket, use => use.Open([.. Heirlooms(use.Hero).Take(use.Count)]));
        When<QuestDone>(done => GrowBadges(done.Hero, (uint)done.Quest.taskId));
        Order("wear GOODS…", "gives pieces of equipment and puts them on",
            (hero, words) => Other<Equipment>().Wear(hero, words.Select(word =>
            Rules.Row<SysEquipVo>(uint.Parse(word)) ?? throw new ArgumentException($"There is no equipment {word}."))));
        Order("unbound GOODS", "gives a piece that is not bound", (hero, words) =>
            hero.Goods.Grant(new Goods(uint.Parse(words[0])) { Bound = false }));
    }

    IEnumerable<Goods> Finds(Hero hero, Beast beast)
    {
        var loot = Other<Loot>();
        if (hero.Level < FirstHero || beast.Kind.lvl < WeakestMonster) yield break;
        // Past the level limits a boss always counts, an elite only by a lucky draw, and other
        // beasts yield nothing here.
        if (beast.Kind.quality != Beast.Boss && !(beast.Kind.quality == Beast.Elite && loot.Lucky(ChanceOfLeader))) yield break;

        var wearable = Rules.Rows<SysEquipVo>().Where(piece => Other<Equipment>().Forbids(hero, piece) == ResultCodes.Done).ToList();
        var starred = wearable.Where(piece => piece is { type: Equipment.Kind.Ordinary, star: [> 0, ..] })
            .GroupBy(piece => (piece.transfer, piece.pos), (_, pieces) => pieces.MaxBy(piece => piece.lvl)!);
        // Next gives 0, 1 or 2, and only 0 leaves the piece unbound: one in three.
        if (Any(starred) is { } piece) yield return piece with { Bound = World.Chance.Next(OfUnbound) != 0 };
        // Each grade is rarer than the one below.
        int grade = loot.Lucky(ChanceOfExtra) ? loot.Lucky(ChanceOfExtra) ? 3 : 2 : 1;
        // The star must match the drawn grade exactly, while a badge may be of that grade or
        // lower.
        if (Any(wearable.Where(row => row.type == Equipment.Kind.Star && row.grade == grade)) is { } star) yield return star;
        if (loot.Lucky(ChanceOfExtra) && Any(wearable.Where(row => row.type == Equipment.Kind.Badge && row.grade <= grade)) is { } badge)
            yield return badge;
        if (loot.Lucky(ChanceOfExtra) && wearable.Exists(row => row.type == Equipment.Kind.Inherited)) yield return new(Casket);
        if (loot.Lucky(ChanceOfExtra)) yield return new(StarStages.Chalk);
    }

    Goods? Any(IEnumerable<SysEquipVo> pieces) =>
        pieces.ToArray() is { Length: > 0 } all ? new((uint)all[World.Chance.Next(all.Length)].id) : null;

    /// <summary>First those that the hero lacks, grade by grade; after them, any.</summary>
    IEnumerable<Goods> Heirlooms(Hero hero)
    {
        var all =
            Rules.Rows<SysEquipVo>().Where(piece => piece.type == Equipment.Kind.Inherited && piece.job == hero.Character.Job).ToList();
        var owned = hero.Goods.Bag.Items.Concat(hero.Goods[Store.Inherited].Items).Select(Other<Equipment>().RowOf).ToList();
        // Holding grade 2 for a place rules out grades 1 and 2 there, but still offers grade 3.
        foreach (var piece in all.OrderBy(piece => piece.grade))
            if (!owned.Exists(own => own?.type == piece.type && own.pos == piece.pos && own.grade >= piece.grade))
                yield return new((uint)piece.id);
        while (Any(all) is { } spare) yield return spare;
    }

    void GrowBadges(Hero hero, uint quest)
    {
        foreach (var badge in hero.Goods[Store.Badges].Items)
        {
            if (Rules.Row<SysEquipSpecialGrow>(badge.GoodsId) is not { } row || Array.IndexOf(row.task, quest) is not (>= 0 and var at))
                continue;
            badge.Growth ??= [];
            // The arrays of the row run in parallel, so the quest's index picks attribute, step
            // and cap. With 95 grown, a step of 10 and a cap of 100, the result is 100.
            badge.Growth[row.att[at]] = Math.Min(badge.Growth.GetValueOrDefault(row.att[at]) + row.grow_attr[at], row.grow_up[at]);
            Other<Equipment>().SendWorn(hero, badge);
            hero.Remeasure();
        }
    }
}
