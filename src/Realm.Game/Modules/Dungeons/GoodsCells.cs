namespace Realm.Game.Modules.Dungeons;

/// <summary>Rows of item cells that are named by numbers.</summary>
static class GoodsCells
{
    /// <summary>Cells without goods are hidden, goods without a cell are left out.</summary>
    /// <param name="first">The name of the first cell.</param>
    public static void Show(SceneObject row, int first, int cells, IReadOnlyList<PGoodsSimple> goods)
    {
        for (int i = 0; i < cells; i++)
        {
            var cell = row.Find($"{first + i}")!;
            if (!(cell.Active = i < goods.Count)) continue;
            var item = cell.GetOrAdd<ItemContainer>();
            item.Show(goods[i].id, goods[i].count);
            item.SetBind(goods[i].bind);
        }
        row.Get<UIGrid>()?.Reposition();
    }

    /// <summary>A cell for each of the goods, copied from the template or else from the grid's first cell.</summary>
    /// <param name="taken">Shows the mark "isGet" of cells that have one.</param>
    public static void Fill(UIGrid grid, SceneObject? template, IEnumerable<(uint Goods, ulong Count)> goods, bool taken = false)
    {
        var row = goods.ToList();
        foreach (var (cell, (id, count)) in VoUtils.GetGameObjList(grid, template ?? grid.Owner.Children[0], row.Count).Zip(row))
        {
            cell.GetOrAdd<ItemContainer>().Show(id, count);
            cell.Find("isGet")?.Active = taken;
        }
    }

    /// <summary>Rows of [goods, count], as tables have them; shorter rows are left out.</summary>
    public static IEnumerable<(uint Goods, ulong Count)> Of(uint[][]? rows) =>
        from row in rows ?? [] where row.Length >= 2 select (row[0], (ulong)row[1]);
}
