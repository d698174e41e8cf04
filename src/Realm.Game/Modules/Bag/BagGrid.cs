namespace Realm.Game.Modules.Bag;

/// <summary>
/// A scrolling grid of bag cells. Only as many exist as can be seen, and those are made five a frame, from a template that has never
/// shown anything.
/// </summary>
public sealed class BagGrid : Component
{
    const int CellsPerStep = 5, LinesBeyondView = 3;

    [OwnState] SceneObject? template;
    [OwnState] Action<BagItemView, int>? draw;
    [OwnState] int count, firstFrame;

    /// <summary>Cells are still being made.</summary>
    [field: OwnState] public bool IsGrowing { get; private set; }

    /// <param name="draw">Gets a cell and the place that it is to show, counted from 0.</param>
    public static BagGrid On(UIGrid grid, SceneObject template, Action<BagItemView, int> draw)
    {
        // The list would take it for its first cell.
        template.SetParent(grid.Owner.Parent);
        var cells = grid.Owner.GetOrAdd<BagGrid>();
        (cells.template, cells.draw) = (template, draw);
        return cells;
    }

    public void Show(int cells)
    {
        count = cells;
        // The frame in which the window itself is made has enough to do.
        if (Owner.ChildCount == 0) (IsGrowing, firstFrame) = (true, Platform.Clocks.FrameCount);
        else if (IsGrowing) Fill();
        else Grow();
    }

    /// <summary>The cells go, and are made again as at first.</summary>
    public void Forget()
    {
        Owner.Get<UIList>()?.ForgetRows();
        Owner.DestroyChildren();
        IsGrowing = false;
    }

    protected override void Step()
    {
        if (IsGrowing && Platform.Clocks.FrameCount > firstFrame + 1) Grow();
    }

    void Grow()
    {
        var grid = Owner.Get<UIGrid>()!;
        int lines = (int)MathF.Ceiling(Owner.GetAbove<UIScrollView>()!.panel.GetViewSize().Y / Math.Abs(grid.cellHeight));
        int needed = Math.Min(count, (lines + LinesBeyondView) * grid.maxPerLine);
        for (int made = 0; made < CellsPerStep && Owner.ChildCount < needed; made++) template!.Clone(Owner);
        IsGrowing = Owner.ChildCount < needed;
        Fill();
    }

    void Fill()
    {
        var list = Owner.GetOrAdd<UIList>();
        int shown = IsGrowing ? Math.Min(count, Owner.ChildCount) : count;
        if (list.Count == shown) list.Refresh();
        else list.Fill(shown, Draw);
    }

    void Draw(SceneObject node, int index) => draw!(node.GetOrAdd<BagItemView>(), index);
}
