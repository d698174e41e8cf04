namespace Realm.Game.Modules.Bag;

/// <summary>What drop lists hold, for windows that show it.</summary>
static class DropGoods
{
    /// <summary>As the player would get it; nothing of an unknown list.</summary>
    public static List<(uint Goods, ulong Count)> Of(uint drop) =>
        [.. from row in BaseDataMgr.instance.GetDropItems(drop, true) ?? [] where row.Length >= 2 select ((uint)row[0], row[1])];

    /// <summary>Shows it in the middle of the list's room. The list's entries are cells.</summary>
    public static void ShowDrop(this UIGrid grid, uint drop)
    {
        var goods = Of(drop);
        (grid.arrangement, grid.maxPerLine) = (GridArrangement.HorizontalCentered, Math.Max(1, goods.Count));
        grid.Owner.LocalPosition = grid.Owner.LocalPosition with { X = 0 };
        grid.Fill<GoodsCell, (uint, ulong)>(goods);
    }
}
