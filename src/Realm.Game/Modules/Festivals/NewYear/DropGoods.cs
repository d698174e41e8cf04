namespace Realm.Game.Modules.Festivals.NewYear;

static class DropGoods
{
    /// <summary>Shows what a drop list holds for the player, in the middle of the list's room. Its entries are cells.</summary>
    public static void ShowDrop(this UIGrid grid, uint drop)
    {
        (uint, ulong)[] goods = [.. (BaseDataMgr.instance.GetDropItems(drop, true) ?? []).Where(static row => row.Length >= 2).Select(static row => ((uint)row[0], row[1]))];
        (grid.arrangement, grid.maxPerLine) = (GridArrangement.HorizontalCentered, Math.Max(1, goods.Length));
        grid.Owner.LocalPosition = grid.Owner.LocalPosition with { X = 0 };
        grid.Fill<GoodsCell, (uint, ulong)>(goods);
    }
}
