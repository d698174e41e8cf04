namespace Realm.Game.Modules.Dungeons;

/// <summary>A fixed number of item cells that are named by numbers.</summary>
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
}
