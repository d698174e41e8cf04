using Realm.Engine.Ui;

namespace Realm.Game.Common.Util;

// Lists of items in windows.
public static partial class GameUtils
{
    /// <summary>
    /// Shows one row for each element, at least <paramref name="minCount"/>: uses the grid's children again, makes the missing
    /// ones, some at a time if asked, and hides the rest.
    /// </summary>
    /// <param name="InitCallBack">Fills a row; without it the row's own <see cref="ItemRender.UpdateData"/> does.</param>
    /// <param name="itemTemplete">What new rows are copies of; the grid's first child if none is given.</param>
    public static void CreateItemrenders<T, K>(UIGrid grid, IReadOnlyList<K>? dataList, Action<T, K?, int>? InitCallBack = null, SceneObject? itemTemplete = null,
        int asynCount = int.MaxValue, int minCount = 0, Action? OnCreateComplete = null, int interval = 1, bool immediately = true,
        Action<T>? initCallback = null) where T : ItemRender, new()
    {
        var creater = grid.Owner.GetOrAdd<ItemAsynCreater>();
        creater.Clear();
        creater.createCompleteCallBack = OnCreateComplete;
        creater.itemTemplete = itemTemplete ?? grid.Owner.Child(0);
        creater.asynCount = asynCount;
        creater.interval = interval;
        creater.createIntervalCallBack = grid.Reposition;

        int count = dataList?.Count ?? 0, rows = Math.Max(count, minCount), known = grid.Owner.ChildCount;
        for (int i = 0; i < rows; i++)
            creater.AddAsyn(InitCallBack, i < count ? dataList![i] : default, i, i < known ? grid.Owner.Child(i) : null, initCallback);
        for (int i = rows; i < known; i++) grid.Owner.Children[i].SetActive_EX(false);
        if (!immediately) return;
        creater.CreateStep();
        grid.Reposition();
    }

    public static bool RemoveItemFromList<T>(T item, List<T>? list) => list != null && list.Remove(item);
}
