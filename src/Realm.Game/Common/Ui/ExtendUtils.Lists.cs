/*
 * Works out where a scroll view should stand from the size of its view and cells, then jumps there
 * with _Reset_ or springs with _MoveTo. A vertical list shows later entries as its Y grows, a
 * horizontal one as its X falls. The second half attaches a frame loader or a scrolling list to an
 * object: Build stores the settings, Boot starts the work, and Recycle stops it and drops the
 * callbacks, so another Build has to supply them before the next Boot.
 */
namespace Realm.Game.Common.Ui;

// Scroll views, and lists that are filled over several frames.
public static partial class ExtendUtils
{
    const string UnknownMovement = "该移动方式的自动移动功能暂未实现";

    /// <summary>Puts a scroll view at a place at once.</summary>
    public static void _Reset_(this UIScrollView sv, Vector3 pos)
    {
        sv.StopSpring();
        sv.InvalidateBounds();
        sv.Owner.LocalPosition = pos;
        sv.panel.clipOffset = Vector2.Zero;
    }

    /// <summary>Shows more or less of it; its upper edge stays.</summary>
    public static void SetViewHeight(this UIScrollView sv, float height)
    {
        var clip = sv.panel.baseClipRegion;
        // Y is the centre and W the height, so the centre rises by half of what is lost: from 400
        // to 300 high, Y 0 becomes 50 and the top stays at 200.
        sv.panel.baseClipRegion = clip with { Y = clip.Y + (clip.W - height) / 2, W = height };
        sv.InvalidateBounds();
    }

    public static void _MoveTo(this UIScrollView sv, Vector3 pos, int stren, Action? callBack = null) => sv.SpringTo(pos, stren, null, callBack);

    /// <summary>Counts the entries of which at least a part can be seen.</summary>
    public static bool IsHasOneInView(this UIScrollView sv, UIGrid grid, out int num)
    {
        var clip = sv.panel.finalClipRegion;
        var view = new UIBounds(clip.X - clip.Z / 2, clip.Y - clip.W / 2, clip.X + clip.Z / 2, clip.Y + clip.W / 2).Transform(sv.panel.Owner.World);
        // An active child counts once, however many of its widgets overlap the view; disabled or
        // fully transparent widgets do not make it visible.
        num = grid.Owner.Children.Count(child => child.Active &&
            child.AllBelow<UIWidget>().Exists(widget => widget is { IsActiveAndEnabled: true, alpha: > 0 } && widget.WorldBounds.Overlaps(view)));
        return num > 0;
    }

    /// <summary>Brings a list that has lost entries back to where there are some.</summary>
    public static void _TryToResetSV(this UIScrollView sv, UIGrid grid)
    {
        var view = sv.panel.GetViewSize();
        var (room, cell) = sv.movement switch
        {
            ScrollMovement.Vertical => (view.Y, grid.cellHeight),
            ScrollMovement.Horizontal => (view.X, grid.cellWidth),
            _ => (0, 0),
        };
        if (cell == 0)
        {
            MyDebug.LogWarning(UnknownMovement);
            return;
        }
        int count = grid.Owner.Children.Count(child => child.Active);
        // The quotient is how many entries fit, fractions included. With room 400, cell 100 and 6
        // entries, last is 200: a vertical view at Y 350 springs back to 200, one at 150 stays.
        if (room / cell >= count)
            sv._Reset_(Vector3.Zero);
        else if (sv.movement == ScrollMovement.Vertical && cell * (count - room / cell) is var last && sv.Owner.LocalPosition.Y > last)
            sv._MoveTo(new(0, last, 0), 8);
    }

    /// <summary>Brings the nearest whole cell to the start.</summary>
    /// <param name="cell">0: that of the grid named "grid".</param>
    public static void MoveBySection(this UIScrollView scrollview, float cell, Action? callBack = null)
    {
        if (cell == 0 && scrollview.Owner.Find("grid")?.Get<UIGrid>() is { } grid)
            cell = grid.arrangement == GridArrangement.Horizontal ? grid.cellWidth : grid.cellHeight;
        bool horizontal = scrollview.movement == ScrollMovement.Horizontal;
        float at = horizontal ? scrollview.Owner.LocalPosition.X : scrollview.Owner.LocalPosition.Y;
        // Halves go away from zero: with cells of 100, 250 moves to 300 and -250 to -300.
        float to = MathF.Round(at / cell, MidpointRounding.AwayFromZero) * cell;
        scrollview._MoveTo(horizontal ? new(to, 0, 0) : new(0, to, 0), 20, callBack);
    }

    /// <summary>Scrolls so that an entry is the last one seen; nothing when it is seen from the start.</summary>
    public static void MoveToViewArea(this SceneObject go, UIScrollView sv, float cellXY)
    {
        var view = sv.panel.GetViewSize();
        switch (sv.movement)
        {
            // With a view of 500 and cells of 100, the entry at index 7 leaves 3 cells hidden and
            // Y goes to 300. At 0 or less no case matches, so the view stays.
            case ScrollMovement.Vertical when go.GetActiveIndex() + 1 - view.Y / cellXY is > 0 and var hidden:
                sv._MoveTo(new(0, cellXY * hidden, 0), 8);
                break;
            case ScrollMovement.Horizontal when go.SiblingIndex + 1 - view.X / cellXY is > 0 and var hidden:
                sv._MoveTo(new(-cellXY * hidden, 0, 0), 8);
                break;
            case not (ScrollMovement.Vertical or ScrollMovement.Horizontal):
                MyDebug.LogWarning(UnknownMovement);
                break;
        }
    }

    /// <summary>
    /// At least one entry a frame, since with 0 the loader would make nothing and never finish.
    /// </summary>
    public static GameObjectFrameLoader BuildGFLoader(this SceneObject go, SceneObject tempGo, int count, int minIndex, int pFrameNum, ShowEntry? oneOKCB, Action? allOKCB = null) =>
        go.GetOrAdd<GameObjectFrameLoader>().Build(go, tempGo, count, minIndex, Math.Max(1, pFrameNum), oneOKCB, allOKCB);

    public static void RecycleGFLoader(this SceneObject go) => go.Get<GameObjectFrameLoader>()?.Recycle();

    /// <summary>
    /// Makes the first entries before it returns, so their callbacks run inside this call.
    /// </summary>
    public static void BootGFLoader(this SceneObject go, bool disableCur = false)
    {
        if (go.Get<GameObjectFrameLoader>() is { } loader)
            loader.Boot(disableCur);
        else
            MyDebug.LogError("请先添加组件 GameObjectFrameLoader 再启动分帧加载显示功能", go);
    }

    /// <summary>
    /// Leaves the list stopped, even one that was running, until BootSCList.
    /// </summary>
    public static UIGrid BuildSCList(this UIGrid grid, int minIndex, int minCount, int maxCount, Vector2 cellSize, Pivot pivot, ShowEntry? showCB)
    {
        grid.Owner.GetOrAdd<ScrollableContentList>().Build(minIndex, minCount, maxCount, cellSize, pivot, showCB);
        return grid;
    }

    public static ScrollableContentList BootSCList(this UIGrid grid, int minIndex, int minCount, int maxCount, Vector2 cellSize, Pivot pivot, ShowEntry? showCB) =>
        grid.BuildSCList(minIndex, minCount, maxCount, cellSize, pivot, showCB).Get<ScrollableContentList>()!.Boot();

    /// <summary>
    /// Starts with the settings of the last BuildSCList; without the component there is nothing to
    /// start, hence the null.
    /// </summary>
    public static ScrollableContentList? BootSCList(this UIGrid grid)
    {
        if (grid.Get<ScrollableContentList>() is { } list)
            return list.Boot();
        MyDebug.LogError("请先添加组件 ScrollableContentList 再启动循环滚动功能", grid.Owner);
        return null;
    }

    public static void RecyleSCList(this UIGrid grid) => grid.Get<ScrollableContentList>()?.Recycle();
}
