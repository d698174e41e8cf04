namespace Realm.Practice.Features;

/// <summary>A hero's wish to use so many of a stack. Its handler checks, calls <see cref="Spend"/>, and answers with the code.</summary>
public sealed record ItemUse(Hero Hero, Item Item, SysItemVo Row, ushort Count)
{
    /// <summary>What the reply lists as having come out of it.</summary>
    public List<Goods> Listed { get; } = [];

    /// <summary>Takes the items and gives the gains, all or nothing.</summary>
    public ushort Spend(params IEnumerable<Goods> gains) => Hero.Goods.Trade([Item.Some(Count)], gains);
}
