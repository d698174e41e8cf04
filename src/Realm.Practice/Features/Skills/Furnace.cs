/*
 * Drops notebooks for counted kills and melts chosen books from the bag into furnace experience.
 * Finds is handed to Loot and keeps the kill count; Melt checks the whole choice, takes the books,
 * climbs as many levels as the experience pays for and has the hero measured again. AddAttributes
 * then reads the attributes from the SysFurnaceGrow row of the level reached. All of this shares
 * the Heat state.
 */
namespace Realm.Practice.Features;

/// <summary>Spare skill books melt into experience of the furnace, whose level gives attributes.</summary>
sealed class Furnace : PracticeFeature
{
    static class Refused
    {
        public const ushort TooEarly = 56401, NoSuchBooks = 56402, LastLevel = 56403;
    }

    const uint FurnaceFunction = 550, Notebook = 8104;
    const int FirstLevelWithNotebooks = 10, KillsForANotebook = 8;

    sealed class Heat
    {
        /// <summary>A cold furnace gives nothing.</summary>
        public ushort Level { get; set; }
        public uint Exp { get; set; }
        public uint Kills { get; set; }
    }

    protected override void Register()
    {
        On<Request_164_1>((hero, _) => SendState(hero));
        On<Request_164_2>((hero, wish) => hero.Send(Reply_164.write_164_2(Melt(hero, wish.goodsList))));
        Other<Loot>().AddFinds((hero, beast) => Finds(hero, beast.Kind));
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (!hero.IsWanderer) sum.Add(Grade(hero.State<Heat>().Level)?.attribute ?? []);
    }

    SysFurnaceGrow? Grade(int level) => Rules.Row<SysFurnaceGrow>((uint)level);
    static void SendState(Hero hero) => hero.Send(Reply_164.write_164_1(hero.State<Heat>().Level, hero.State<Heat>().Exp));

    /// <summary>
    /// The increment stands last, so a kill counts only if the hero is no wanderer, has the
    /// function open and beat a monster of level 10 or more. The 8th, 16th and 24th such kill bring
    /// a notebook.
    /// </summary>
    List<Goods> Finds(Hero hero, SysMonsterVo kind) =>
        !hero.IsWanderer && hero.HasOpen(FurnaceFunction) && kind.lvl >= FirstLevelWithNotebooks && ++hero.State<Heat>().Kills % KillsForANotebook == 0
            ? [new(Notebook)]
            : [];

    ushort Melt(Hero hero, List<PKeyValue> chosen)
    {
        var heat = hero.State<Heat>();
        if (!hero.HasOpen(FurnaceFunction)) return Refused.TooEarly;
        if (Grade(heat.Level + 1) == null) return Refused.LastLevel;
        // Each entry is checked against its whole stack below. The same stack named twice, 3 and 3
        // out of 5, would pass both checks, so duplicates are refused first.
        if (chosen.Count == 0 || chosen.DistinctBy(entry => entry.key).Count() < chosen.Count) return Refused.NoSuchBooks;
        List<Goods> books = [];
        long experience = heat.Exp;
        foreach (var entry in chosen)
        {
            // The key is the id of the stack in the bag, not of its goods. Only stacks that cannot
            // be auctioned and have a SysFurnaceItem row melt.
            if (hero.Goods.Bag.Items.Find(item => item.Id == entry.key) is not { CanAuction: false } stack
                || entry.val == 0 || entry.val > stack.Count || Rules.Row<SysFurnaceItem>(stack.GoodsId) is not { } row)
                return Refused.NoSuchBooks;
            books.Add(stack.Some(entry.val));
            experience += entry.val * row.furnace_num;
        }
        // Nothing has changed up to here, so any refusal leaves both books and furnace as they
        // were.
        if (hero.Goods.Take(books) is not ResultCodes.Done and var refusal) return refusal;
        // The row of the present level holds the cost of leaving it. If two levels cost 100 and
        // 150, 270 experience climbs both and leaves 20. At the last level the loop ends and the
        // rest is kept.
        while (Grade(heat.Level + 1) != null && Grade(heat.Level) is { } grade && experience >= grade.exp)
        {
            experience -= grade.exp;
            heat.Level++;
        }
        heat.Exp = (uint)experience;
        hero.Remeasure();
        // Before the result, whose message names the gain.
        SendState(hero);
        return ResultCodes.Done;
    }
}
