namespace Realm.Engine.Ui;

/// <summary>Centred: each line stands around the grid's own position.</summary>
public enum GridArrangement { Horizontal, Vertical, HorizontalCentered, VerticalCentered }

/// <summary>
/// Places its children in cells of one size, in their order in the tree; the first stands at the grid's own position. Inactive ones take no place.
/// </summary>
public sealed class UIGrid : Component, Layout.IPlacesChildren
{
    public GridArrangement arrangement { get; set; }
    /// <summary>Negative sizes run to the left, or upwards.</summary>
    public float cellWidth { get; set; } = 80;
    public float cellHeight { get; set; } = 80;
    /// <summary>Columns of a horizontal grid, rows of a vertical one; 0 = one endless line.</summary>
    public int maxPerLine { get; set; }
    public bool hideInactive { get; set; } = true;
    /// <summary>Called after each layout.</summary>
    public Action? onReposition { get; set; }

    /// <summary>Lays out at the end of this frame, however often it is asked.</summary>
    public bool repositionNow { set { if (value) UIRoot.LayOutLater(this); } }

    /// <summary>The place of a cell, counted from 0, among so many.</summary>
    public Vector2 PlaceOf(int index, int count)
    {
        int perLine = maxPerLine > 0 ? maxPerLine : Math.Max(1, count);
        int along = index % perLine, line = index / perLine;
        float shift = 0;
        if (arrangement >= GridArrangement.HorizontalCentered)
            shift = (Math.Min(perLine, count - line * perLine) - 1) / 2f;
        return arrangement is GridArrangement.Horizontal or GridArrangement.HorizontalCentered
            ? new((along - shift) * cellWidth, -line * cellHeight)
            : new(line * cellWidth, -(along - shift) * cellHeight);
    }

    Vector2 Layout.IPlacesChildren.OriginIn(in UIBounds room) => new(
        arrangement == GridArrangement.HorizontalCentered ? room.Center.X : cellWidth < 0 ? room.Right + cellWidth / 2 : room.Left + cellWidth / 2,
        arrangement == GridArrangement.VerticalCentered ? room.Center.Y : cellHeight < 0 ? room.Bottom - cellHeight / 2 : room.Top - cellHeight / 2);

    public void Reposition()
    {
        if (Owner.Get<UIList>() is { Recycles: true } list) list.Reposition();
        else
        {
            int count = 0, index = 0;
            foreach (var child in Owner.Children) if (child.Active || !hideInactive) count++;
            foreach (var child in Owner.Children)
            {
                if (!child.Active && hideInactive) continue;
                child.LocalPosition = new(PlaceOf(index++, count), child.LocalPosition.Z);
            }
        }
        Owner.GetAbove<UIScrollView>()?.InvalidateBounds();
        onReposition?.Invoke();
    }

    protected internal override void Started() => Reposition();
}
