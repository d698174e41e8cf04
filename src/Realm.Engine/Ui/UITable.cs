namespace Realm.Engine.Ui;

/// <summary>Places its children one below the other, or in columns, each line as high as its highest part.</summary>
public class UITable : Component, Layout.IPlacesChildren
{
    /// <summary>1 = a list; 0 = all in one row.</summary>
    public int columns { get; set; } = 1;
    /// <summary>Room on both sides of each part, and above and below it.</summary>
    public Vector2 padding { get; set; }
    public bool hideInactive { get; set; } = true;
    /// <summary>Lines run upwards instead, as new messages do.</summary>
    public bool upwards { get; set; }
    public Action? onReposition { get; set; }
    public bool repositionNow { set { if (value) UIRoot.LayOutLater(this); } }

    /// <summary>Size of all that was placed.</summary>
    [OwnState] Vector2 laidOut;
    public Vector2 size => laidOut;

    Vector2 Layout.IPlacesChildren.OriginIn(in UIBounds room) => new(room.Left, upwards ? room.Bottom : room.Top);

    public void Reposition()
    {
        UIRoot.LayOutWithin(Owner);
        var parts = new List<(SceneObject Node, UIBounds Bounds)>();
        foreach (var child in Owner.Children)
        {
            if (!child.Active && hideInactive) continue;
            var bounds = UIWidget.Around(child);
            if (bounds.IsEmpty) continue;
            // Seen from the parent, so that a part's own scale counts.
            var scale = child.LocalScale;
            parts.Add((child, new(bounds.Left * scale.X, bounds.Bottom * scale.Y, bounds.Right * scale.X, bounds.Top * scale.Y)));
        }
        int perLine = columns > 0 ? columns : Math.Max(1, parts.Count);
        var widths = new float[perLine];
        for (int i = 0; i < parts.Count; i++) widths[i % perLine] = Math.Max(widths[i % perLine], parts[i].Bounds.Width + padding.X * 2);
        float y = 0;
        for (int first = 0; first < parts.Count; first += perLine)
        {
            var line = parts.GetRange(first, Math.Min(perLine, parts.Count - first));
            float tall = line.Max(part => part.Bounds.Height) + padding.Y * 2, x = 0;
            for (int i = 0; i < line.Count; i++)
            {
                var (node, bounds) = line[i];
                float top = upwards ? y + tall - padding.Y : -y - padding.Y;
                node.LocalPosition = new(x + padding.X - bounds.Left, top - bounds.Top, node.LocalPosition.Z);
                x += widths[i];
            }
            y += tall;
        }
        laidOut = new(widths.Sum(), y);
        Owner.GetAbove<UIScrollView>()?.InvalidateBounds();
        onReposition?.Invoke();
    }

    protected internal override void Started() => Reposition();
}
