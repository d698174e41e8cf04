namespace Realm.Practice.Features;

// Dozens of features let monsters leave something of their own: far more kinds than a bag has cells.
public sealed partial class Loot
{
    /// <summary>So many kinds that a hero has never used can come from one monster.</summary>
    const int NewOfCommon = 1, NewOfLeader = 2, NewOfBoss = 4;
    /// <summary>Of a bag's cells: what may be in use while something new still comes, and pieces that nobody wears.</summary>
    const double Ample = 0.25, Spares = 0.1;
    const int LastPurple = 29;

    readonly HashSet<uint> staples = [];

    /// <summary>Kinds of which the hero has spent some.</summary>
    sealed class Uses
    {
        public SortedSet<uint> Kinds { get; set; } = [];
    }

    /// <summary>The same for one visit: whoever drinks in every fight need not be saved each time.</summary>
    sealed class Noted : HashSet<uint>
    {
        public bool KnowsWhy { get; set; }
    }

    void NoteUse(GoodsChanged change)
    {
        if (change.Change >= 0 || change.Hero.IsWanderer || Money.Is(change.GoodsId) || Goods.IsEquipment(change.GoodsId)) return;
        if (change.Hero.Visit<Noted>().Add(change.GoodsId)) change.Hero.State<Uses>().Kinds.Add(change.GoodsId);
    }

    /// <summary>
    /// A hero finds more of what it has or uses, and something new while its bag has ample room. In place of everything else it finds gold.
    /// </summary>
    public IEnumerable<Goods> Sorted(Hero hero, SysMonsterVo kind, IEnumerable<Goods> finds)
    {
        var bag = hero.Goods.Bag;
        int news = kind.quality switch { Beast.Boss => NewOfBoss, Beast.Elite => NewOfLeader, _ => NewOfCommon },
            room = (int)(Ample * bag.Cells) - bag.Items.Count, spares = RoomForSpares(hero);
        ulong gold = 0;
        // In any order, or the same features would always come first.
        foreach (var find in finds.OrderBy(_ => World.Chance.Next()))
            if (Goods.IsEquipment(find.Id) ? spares-- > 0 : IsCollected(hero, find) || Math.Min(news--, room--) > 0) yield return find;
            else gold += find.Count * (ulong)Math.Max(1, Rules.Row<SysItemVo>(find.Id)?.price ?? 0);
        if (gold == 0) yield break;
        yield return new(Money.Gold, gold);
        if (room > 0 || hero.Visit<Noted>().KnowsWhy) yield break;
        hero.Visit<Noted>().KnowsWhy = true;
        Broadcasts.Tell(hero, "To keep room in your bag, you now find gold in place of things that you have never used.");
    }

    static int RoomForSpares(Hero hero) => (int)(Spares * hero.Goods.Bag.Cells) - hero.Goods.Bag.Items.Count(item => Goods.IsEquipment(item.GoodsId));

    /// <summary>Pieces that somebody who hunts for hours has a use for. A second one of a kind would only fill the bag.</summary>
    public IEnumerable<Goods> Gear(Hero hero, int level, int count) =>
        Pieces(hero, level, count).Select(piece => OrSpare(hero, piece)).OfType<Goods>().Where(piece => hero.Goods.Count(piece.Id) == 0);

    /// <summary>
    /// A piece of gear that is better than the worn one. In place of any other the hero finds one that the smith recycles without a question, as long
    /// as there are not too many of them.
    /// </summary>
    Goods? OrSpare(Hero hero, Goods find)
    {
        if (Rules.Row<SysEquipVo>(find.Id) is not { } piece) return null;
        if (!Equipment.Worn(hero).Exists(worn => Other<Equipment>().RowOf(worn) is { } own && own.pos == piece.pos && own.transfer == piece.transfer && own.lvl >= piece.lvl))
            return find;
        return RoomForSpares(hero) <= 0 ? null : Other<Equipment>().Fitting(hero.Character.Job, Math.Min(piece.lvl, LastPurple)).FirstOrDefault(spare => spare.pos == piece.pos) is { } plain
            ? new((uint)plain.id) : null;
    }

    /// <summary>The hero has it, has used it, or somebody waits for it. What can be sold on lies apart from what is bound, so it needs a stack of its own.</summary>
    bool IsCollected(Hero hero, Goods find) => find.CanAuction ? hero.Goods.Bag.Items.Exists(item => item.GoodsId == find.Id && item.CanAuction)
        : Money.Is(find.Id) || staples.Contains(find.Id) || hero.Goods.Count(find.Id) > 0 || hero.State<Uses>().Kinds.Contains(find.Id)
            || Other<Quests>().HeldBy(hero).Exists(one => one.Quest.Target == find.Id);

    static ulong GoldOf(SysMonsterVo kind) => kind.gold is [var gold, ..] ? gold : 1;
}
