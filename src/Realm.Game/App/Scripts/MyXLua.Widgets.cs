/*
 * Lets scripts run windows by name, fill grids with rows and place effects. The window calls pass
 * straight on to BaseLuaView. The grid calls differ only in the row class they give to FillGrid,
 * which turns the script's functions into typed callbacks for GameUtils.CreateItemrenders.
 * CreateUIEffect leaves the making to EffectMgr and does the rest in a callback, once there is an
 * effect object to place.
 */
using Realm.Engine.Scripts;

namespace Realm.Game.App.Scripts;

// What scripts call to run their windows.
public static partial class MyXLua
{
    public static void OpenViewByLua(string viewName) => BaseLuaView.OpenByLua(viewName);
    public static void CloseViewByLua(string viewName) => BaseLuaView.CloseByLua(viewName);
    public static bool ViewIsOpened(string viewName) => BaseLuaView.CheckIsOpened(viewName);

    /// <summary>Fills a grid with rows.</summary>
    /// <param name="proxy">May hold <c>init(proxy, row)</c>, <c>updateData(row, data, index)</c> and <c>createComplete()</c>.</param>
    public static void CreateItemRender(UIGrid grid, object? dataList, ScriptTable? proxy, int asynCount, int minCount, int interval,
        SceneObject? itemTemplete, bool immediately) =>
        FillGrid<ItemRender>(grid, dataList, proxy, asynCount, minCount, interval, itemTemplete, immediately);

    /// <summary>The same with rows that hold the cell "item" and the label "name".</summary>
    public static void CreateItemContainers(UIGrid grid, object? dataList, ScriptTable? proxy, int asynCount, int minCount, int interval,
        SceneObject? itemTemplete, bool immediately) =>
        FillGrid<GoodsItemRender>(grid, dataList, proxy, asynCount, minCount, interval, itemTemplete, immediately);

    /// <summary>The same with rows that hold only the cell.</summary>
    public static void CreateItemContainers2(UIGrid grid, object? dataList, ScriptTable? proxy, int asynCount, int minCount, int interval,
        SceneObject? itemTemplete, bool immediately) =>
        FillGrid<GoodsItemRender2>(grid, dataList, proxy, asynCount, minCount, interval, itemTemplete, immediately);

    static void FillGrid<Row>(UIGrid grid, object? dataList, ScriptTable? proxy, int asynCount, int minCount, int interval,
        SceneObject? itemTemplete, bool immediately) where Row : ItemRender, new()
    {
        // Without a proxy, or without the function in it, the callback is null. Only init is
        // handed the proxy; the other two functions get no table.
        Action<Row>? made = proxy?.Function("init") is { } init ? row => init.Run(proxy, row) : null;
        Action<Row, object?, int>? show = proxy?.Function("updateData") is { } update ? (row, data, at) => update.Run(row, data, at) : null;
        Action? done = proxy?.Function("createComplete") is { } complete ? () => complete.Run() : null;
        // ToObjectList makes a new list, so rows added to the script's own list later do not reach
        // this grid. Null gives an empty grid; data that is neither a table nor an IList throws
        // here.
        GameUtils.CreateItemrenders(grid, ToObjectList(dataList), show, itemTemplete, asynCount, minCount, done, interval, immediately,
            made);
    }

    /// <summary>Puts an effect into a window; with a widget, just over that.</summary>
    public static void CreateUIEffect(string effectId, SceneObject? parent, float x, float y, string layer, UIWidget? widget, bool loop,
        int scale, UIWidgetContainer.VoidDelegate? callback, bool isFullUI, bool isAbsUrl, bool isFast, Priority priority)
    {
        EffectMgr.Instance.CreateUIEffect(effectId, Vector3.Zero, null, needCache: false, Place, isFullUI, isAbsUrl, isFast, priority);

        void Place(SceneObject? child)
        {
            if (!child.Alive()) return;
            // The window may be gone by the time the effect arrives. Nothing would own the effect
            // then, so it is destroyed, and the callback does not run.
            if (!parent.Alive())
            {
                child.Destroy();
                return;
            }
            child.GetBelow<EffectControler>(includeInactive: true)?.SetLoop(loop);
            // The parent comes first, because the scale and position set next are local: x and y
            // count from the parent.
            child.SetParent(parent, keepWorldPlace: false);
            (child.LocalScale, child.LocalPosition) = (new(scale), new(x, y, 0));
            child.SetLayer(Layers.Number(layer));
            if (widget.Alive()) child.GetOrAdd<EffectDepth>().AddLayer(widget, layer);
            // Runs last, so the callback sees the effect placed, scaled and on its layer.
            callback?.Invoke(child);
        }
    }
}
