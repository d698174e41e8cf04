namespace Realm.Engine.Ui;

/// <summary>
/// Makes a window lower while its list does not fill it: &lt;fits list="list"/&gt;, or &lt;fits grid="grid" room="300"/&gt; for one that does not
/// scroll. What stands above the list stays above it, what stands below stays below, and what surrounds it gets lower.
/// </summary>
public sealed class UIFitHeight : Component, Layout.ILaidOut
{
    /// <summary>By how much everything is lower than the layout says; a copy takes it over with the places.</summary>
    float less;
    [OwnState] int seenRows = -1;

    /// <summary>Its path, from the part that this is written in.</summary>
    public string list = "", grid = "";
    /// <summary>The height that is meant for the grid.</summary>
    public int room { get; set; }
    /// <summary>The room that the list keeps, also for a note that it is empty.</summary>
    public int least { get; set; } = 140;

    UIScrollView? scroll;
    UIGrid? fixedGrid;

    SceneObject Content => scroll?.Owner ?? fixedGrid!.Owner;

    void Layout.ILaidOut.LaidOut()
    {
        scroll = Owner.Find(list)?.Get<UIScrollView>();
        fixedGrid = Owner.Find(grid)?.Get<UIGrid>();
        if (scroll == null && (fixedGrid == null || room <= 0)) throw new InvalidOperationException("needs a list that scrolls, or a grid and the room for it");
    }

    protected internal override void Activated()
    {
        scroll?.Fits = this;
        scroll?.InvalidateBounds();
    }

    protected internal override void Deactivated() => scroll?.Fits = null;

    protected internal override void LateStep()
    {
        if (fixedGrid == null) return;
        int rows = 0;
        foreach (var row in fixedGrid.Owner.Children) if (row.Active) rows++;
        if (rows == seenRows) return;
        seenRows = rows;
        Fit(room, (rows + fixedGrid.maxPerLine - 1) / Math.Max(1, fixedGrid.maxPerLine) * fixedGrid.cellHeight);
    }

    /// <summary>The list has been measured anew.</summary>
    internal void Fit() => Fit(scroll!.panel.GetViewSize().Y + less, scroll.ContentBounds.Height);

    void Fit(float room, float needed)
    {
        float wanted = MathF.Round(Math.Max(0, room - Math.Max(needed, least)));
        if (wanted == less || !Matrix4x4.Invert(Owner.World, out var toWindow)) return;
        var seen = scroll != null ? Bounds(Content, toWindow) : UnderGrid(room - less).Transform(fixedGrid!.Owner.World * toWindow);
        float shrink = wanted - less;
        less = wanted;
        foreach (var part in Owner.Children) Follow(part, seen, toWindow, shrink);
        scroll?.InvalidateBounds();     // the bar is to follow
    }

    UIBounds UnderGrid(float height) => new(0, fixedGrid!.cellHeight / 2 - height, 1, fixedGrid.cellHeight / 2);

    static UIBounds Bounds(SceneObject node, in Matrix4x4 toWindow) =>
        (node.Get<UIPanel>() is { clipping: true } panel ? panel.ClipBounds : node.Get<UIWidget>()?.LocalBounds ?? UIWidget.Around(node, includeInactive: true))
        .Transform(node.World * toWindow);

    void Follow(SceneObject node, in UIBounds seen, in Matrix4x4 toWindow, float shrink)
    {
        if (scroll != null && node == scroll.Owner)
        {
            scroll.panel.baseClipRegion -= new Vector4(0, 0, 0, shrink);
            foreach (var entry in node.Children) entry.LocalPosition -= new Vector3(0, shrink / 2, 0);
            return;
        }
        var box = Bounds(node, toWindow);
        // 0.5: with the lower edge.
        float way = node == Content || box.Bottom >= seen.Top - 1 ? -0.5f : box.Top <= seen.Bottom + 1 ? 0.5f : 0;
        if (node != Content && (Holds(node) || box.Top >= seen.Top - 1 && box.Bottom <= seen.Bottom + 1))
        {
            foreach (var part in node.Children) Follow(part, seen, toWindow, shrink);
            if (node.Get<UIWidget>() is not { } widget) return;
            widget.height -= (int)shrink;
            way = 0.5f - widget.PivotPart.Y;
        }
        node.LocalPosition += new Vector3(0, way * shrink, 0);
    }

    bool Holds(SceneObject node)
    {
        for (var at = Content; at != null; at = at.Parent) if (at == node) return true;
        return false;
    }
}
