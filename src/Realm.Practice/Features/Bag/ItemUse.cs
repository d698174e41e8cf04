namespace Realm.Practice.Features;

/// <summary>A hero's wish to use so many of a stack. Its handler checks, calls <see cref="Spend"/>, and answers with the code.</summary>
public sealed record ItemUse(Hero Hero, Item Item, SysItemVo Row, ushort Count)
{
    /// <summary>What the reply lists as having come out of it.</summary>
    public List<Goods> Listed { get; } = [];

    /// <summary>Takes the items and gives the gains, all or nothing.</summary>
    public ushort Spend(params IEnumerable<Goods> gains) => Hero.Goods.Trade([Item.Some(Count)], gains);

    /// <summary>The same for what is opened: it also takes the keys or the price that its row names, and lists the gains.</summary>
    public ushort Open(IEnumerable<Goods> gains)
    {
        Listed.AddRange(Goods.Joined(gains));
        var keys = Numbers(Row.need_goods).Chunk(2).Where(pair => pair.Length == 2)
            .Select(pair => new Goods(pair[0], (ulong)pair[1] * Count));
        // What the stack cannot give comes from the others of its kind.
        ulong own = Math.Min(Count, Item.Count);
        return Hero.Goods.Trade([Item.Some(own), new(Item.GoodsId, Count - own), .. keys], Listed);
    }

    /// <summary>The numbers in a text of the item table, whatever its brackets.</summary>
    public static uint[] Numbers(string text) =>
        [.. text.Split(['[', ']', ',', ' '], StringSplitOptions.RemoveEmptyEntries).Select(uint.Parse)];
}
