namespace Realm.Game.Common.Ui;

/// <summary>
/// A long list with a few cells: those that leave the view at one end come back at the other and are filled anew. The first
/// cells are made and filled by the window; this takes over once they stand.
/// </summary>
public sealed class ScrollableContentList : Component
{
    public int curFristIndex, minCount, maxCount;
    public Vector2 cellSize;
    public Pivot pivot;
    public ShowEntry? showCB;
    [OwnState] public bool begin;

    public UIGrid Grid => Owner.GetOrAdd<UIGrid>();
    public UIScrollView? SV => Owner.GetAbove<UIScrollView>();
    public UIPanel? Panel => SV?.Owner.Get<UIPanel>();

    /// <param name="minIndex">What the first cell shows.</param>
    /// <param name="minCount">Cells, with some to spare beyond the view.</param>
    /// <param name="maxCount">Entries.</param>
    public ScrollableContentList Build(int minIndex, int minCount, int maxCount, Vector2 cellSize, Pivot pivot, ShowEntry? showCB)
    {
        (curFristIndex, this.minCount, this.maxCount, this.cellSize, this.pivot, this.showCB) = (minIndex, minCount, maxCount, cellSize, pivot, showCB);
        begin = false;
        Enabled = false;
        return this;
    }

    public ScrollableContentList Boot()
    {
        if (Panel == null)
            MyDebug.LogError("没有panel 组件");
        begin = true;
        Enabled = true;
        return this;
    }

    public void Recycle()
    {
        Enabled = false;
        showCB = null;
        begin = false;
    }

    protected override void Step()
    {
        if (!begin || minCount >= maxCount || Owner.ChildCount == 0 || SV is not { } scroll || Panel is not { } panel)
            return;

        // Everything is measured along the way that the list runs: down or up, right or left.
        bool vertical = scroll.movement == ScrollMovement.Vertical;
        var grid = Grid;
        float cell = vertical ? grid.cellHeight : grid.cellWidth;
        if (cell == 0)
            return;
        float way = (vertical ? -1 : 1) * Math.Sign(cell), size = Math.Abs(cell);
        var clip = panel.finalClipRegion;
        float end = vertical ? way * clip.Y + clip.W / 2 : way * clip.X + clip.Z / 2;

        while (true)
        {
            float last = way * Along(Owner.Child(Owner.ChildCount - 1)!) + size / 2;
            if (last < end && curFristIndex + minCount < maxCount)
                MoveLine(toEnd: true, way * size, vertical);
            else if (last - size > end && curFristIndex > 0)
                MoveLine(toEnd: false, -way * size, vertical);
            else
                return;
        }

        float Along(SceneObject item)
        {
            var at = panel.Owner.ToLocal(item.Position);
            var (x, y) = PivotToMiddle();
            return vertical ? at.Y + y : at.X + x;
        }
    }

    /// <summary>From a cell's own position to the middle of its widget.</summary>
    (float X, float Y) PivotToMiddle() => (cellSize.X * (1 - (int)pivot % 3) / 2, cellSize.Y * ((int)pivot / 3 - 1) / 2);

    void MoveLine(bool toEnd, float step, bool vertical)
    {
        int count = Math.Max(1, Grid.maxPerLine);
        var next = Owner.Child(toEnd ? Owner.ChildCount - 1 : 0)!.LocalPosition;
        next = vertical ? next with { Y = next.Y + step } : next with { X = next.X + step };
        for (int i = 0; i < count; i++)
        {
            var item = Owner.Child(toEnd ? 0 : Owner.ChildCount - 1)!;
            item.SiblingIndex = toEnd ? Owner.ChildCount : 0;
            item.LocalPosition = vertical ? new(item.LocalPosition.X, next.Y, 0) : new(next.X, item.LocalPosition.Y, 0);
            item.SetDown();
            curFristIndex += toEnd ? 1 : -1;
            int index = toEnd ? curFristIndex + minCount - 1 : curFristIndex;
            // The last line may be short; its empty cells move along.
            item.SetActive_EX(index < maxCount);
            if (index < maxCount)
                showCB?.Invoke(item, index, curFristIndex, false);
        }
        SV?.InvalidateBounds();
    }
}
