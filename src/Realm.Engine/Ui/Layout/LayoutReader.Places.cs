/*
 * Turns the tree of items into positions and sizes. Wanted measures from the innermost parts
 * outwards; Place then goes from the outside in, giving each object its position and handing the
 * padded rest to its parts, through Fit or, in rows and columns, through PlaceFlow. Heights grow
 * upwards, so a top is larger than its bottom. NaN stands for a size that is not settled and takes
 * the room there is. Labels are changed on the way, so the order of steps matters: width before
 * height, alignment before pivot.
 */
namespace Realm.Engine.Ui.Layout;

// Where everything goes, once all parts exist and know what room they want.
sealed partial class LayoutReader
{
    /// <summary>What an item wants to be large; NaN where it takes what there is.</summary>
    static Vector2 Wanted(Item item)
    {
        var size = item.Size;
        if (item.Widget is UILabel label)
        {
            // A text that wraps or shrinks keeps NaN here, since its width comes from the room
            // around it.
            if (float.IsNaN(size.X) && label.fit == LabelFit.Free) size.X = label.width;
            // A text that comes later needs its line now.
            if (float.IsNaN(size.Y) && !(item.Top != null && item.Bottom != null)) size.Y = Math.Max(label.height, MathF.Ceiling(label.fontSize * label.font.LineHeight));
            return size;
        }
        // Areas and single objects are not measured by their parts.
        if (item.Flow == Flow.None || !float.IsNaN(size.X) && !float.IsNaN(size.Y)) return size;
        float along = 0, across = 0;
        bool row = item.Flow == Flow.Row;
        foreach (var part in item.Parts)
        {
            var wanted = Wanted(part);
            along += row ? wanted.X : wanted.Y;
            // NaN must win on both axes: one part that takes what there is makes the whole row or
            // column do so. The sum along the flow carries NaN on by itself.
            across = float.IsNaN(across) ? across : Math.Max(across, row ? wanted.Y : wanted.X);
        }
        // Pad holds left, top, right, bottom. A row of parts 100, 50 and 50 wide with a gap of 10
        // and a pad of 5 wants 200 + 20 + 10 = 230.
        along += item.Gap * Math.Max(0, item.Parts.Count - 1) + (row ? item.Pad.X + item.Pad.Z : item.Pad.Y + item.Pad.W);
        across += row ? item.Pad.Y + item.Pad.W : item.Pad.X + item.Pad.Z;
        if (float.IsNaN(size.X)) size.X = row ? along : across;
        if (float.IsNaN(size.Y)) size.Y = row ? across : along;
        return size;
    }

    /// <summary>Finds the item's rectangle in the surrounding one.</summary>
    static UIBounds Fit(Item item, in UIBounds around)
    {
        // Serves parts of areas and objects; parts of rows and columns get their boxes from
        // PlaceFlow.
        var size = Wanted(item);
        // A row spreads over the width it is given, a column over the height, unless it is as large as its parts.
        if (item.Flow == Flow.Row && float.IsNaN(item.Size.X) && item.Justify.Length > 0) size.X = float.NaN;
        if (item.Flow == Flow.Column && float.IsNaN(item.Size.Y) && item.Justify.Length > 0) size.Y = float.NaN;
        var (left, right) = Axis(around.Left, around.Right, item.Left, item.Right, item.X, size.X);
        var (bottom, top) = Axis(around.Bottom, around.Top, item.Bottom, item.Top, item.Y, size.Y);
        return new(left, bottom, right, top);
    }

    /// <summary>
    /// One direction at a time. Between 0 and 100: 10 from low and 20 from high give (10, 80),
    /// whatever the size; 10 from low with size 30 gives (10, 40); no side, size 30 and shift 5
    /// give (40, 70). The shift counts only where no side is written.
    /// </summary>
    static (float, float) Axis(float low, float high, float? fromLow, float? fromHigh, float shift, float size)
    {
        if (fromLow is { } a && fromHigh is { } b) return (low + a, high - b);
        if (fromLow is { } start) return (low + start, float.IsNaN(size) ? high : low + start + size);
        if (fromHigh is { } end) return (float.IsNaN(size) ? low : high - end - size, high - end);
        if (float.IsNaN(size)) return (low + shift, high + shift);
        float from = (low + high - size) / 2 + shift;
        return (from, from + size);
    }

    /// <summary>
    /// Box and origin are in the coordinates of the whole layout; origin is where the nearest
    /// object around this item stands. Rows, columns and areas without an object hand it on
    /// unchanged.
    /// </summary>
    void Place(Item item, UIBounds box, Vector2 origin)
    {
        if (item.Node != null)
        {
            var pivot = new Vector2(0.5f);
            if (item.Widget is { } widget)
            {
                if (widget is UILabel label)
                {
                    // Must come before the box is cut and PivotPart is read, as both depend on the
                    // pivot.
                    ChoosePivot(item, label);
                    if (label.fit != LabelFit.Free)
                    {
                        label.width = (int)MathF.Round(box.Width);
                        if (label.fit == LabelFit.Wrap)
                        {
                            // Now that the width is known, so is the height.
                            float high = label.height;
                            // The box shrinks or grows to the height of the lines. The top edge
                            // stays for a text placed by its top, or with a top pivot and no
                            // bottom; the bottom edge stays for one placed by its bottom;
                            // otherwise the middle stays.
                            if (item.Top != null || item.Bottom == null && label.pivot is Pivot.TopLeft or Pivot.Top or Pivot.TopRight) box = box with { Bottom = box.Top - high };
                            else if (item.Bottom != null) box = box with { Top = box.Bottom + high };
                            else box = box with { Bottom = box.Center.Y - high / 2, Top = box.Center.Y + high / 2 };
                        }
                        else label.height = (int)MathF.Round(box.Height);
                    }
                }
                else (widget.width, widget.height) = ((int)MathF.Round(box.Width), (int)MathF.Round(box.Height));
                var (x, y) = widget.PivotPart;
                pivot = new(x, y);
            }
            var at = new Vector2(box.Left + box.Width * pivot.X, box.Bottom + box.Height * pivot.Y);
            foreach (var component in item.Node.Components)
            {
                if (component is IPlacesChildren places) at = places.OriginIn(box);
                // A scroll view's own position is the place in its list, which starts at 0.
                if (component is UIScrollView) at = origin;
            }
            // Depth stays as the "z" attribute set it when the object was made.
            item.Node.LocalPosition = new(at - origin, item.Node.LocalPosition.Z);
            // From here on the parts are measured from this object.
            origin = at;
            foreach (var component in item.Node.Components)
                if (component is ISized sized) sized.SetSize(new(box.Width, box.Height), box.Center - at);
        }
        var inner = new UIBounds(box.Left + item.Pad.X, box.Bottom + item.Pad.W, box.Right - item.Pad.Z, box.Top - item.Pad.Y);
        if (item.Flow == Flow.None)
            foreach (var part in item.Parts) Place(part, Fit(part, inner), origin);
        else PlaceFlow(item, inner, origin);
        if (item.Node == null) return;
        // Comes after the parts are placed, so that the component arranges them last.
        foreach (var component in item.Node.Components)
            if (component is IPlacesChildren places) places.Reposition();
        if (item.Node.Get<UIFullScreen>() != null) foreach (var part in item.Parts) KeepSide(part, null);
    }

    /// <summary>Notes by which side the parts of a full screen were placed. Within a row, all go where the row goes.</summary>
    static void KeepSide(Item item, UISide? outer)
    {
        // Where this is false, the item takes over the side of the row around it and its own
        // distances do not count.
        bool free = outer == null || outer.Stretches && item.Node == null;
        // Part is -0.5 for left, 0.5 for right, and 0 for the middle or both sides.
        var side = free ? new UISide
        {
            Part = item.Left != null && item.Right == null ? -0.5f : item.Right != null && item.Left == null ? 0.5f : 0,
            Stretches = item.Left != null && item.Right != null || item.Left == null && item.Right == null && item.X == 0 && float.IsNaN(item.Size.X) && item.Widget is not UILabel,
        } : new UISide { Part = outer!.Part };
        if (item.Node == null)
        {
            // Without an object there is nothing to hold the note, so it goes to the parts. Those
            // of a stretched area are judged by their own sides.
            foreach (var part in item.Parts) KeepSide(part, side.Stretches && item.Flow == Flow.None ? null : new() { Part = side.Part });
            return;
        }
        item.Node.Add(side);
        // Below an object that does not stretch, parts get no note of their own.
        if (side.Stretches) foreach (var part in item.Parts) KeepSide(part, null);
    }

    /// <summary>A text grows away from the side that it was placed by.</summary>
    static void ChoosePivot(Item item, UILabel label)
    {
        // Element questions asked during placing come after CheckAllAsked and no longer count: an
        // attribute read only here would already have been refused as unknown.
        if (item.Element.Has("pivot")) return;
        int column = label.alignment switch
        {
            LabelAlignment.Left => 0,
            LabelAlignment.Center => 1,
            LabelAlignment.Right => 2,
            _ => item.Left != null ? 0 : item.Right != null ? 2 : 1,
        };
        // 0 is top, 1 middle, 2 bottom. Only wrapped texts leave the middle, since their height
        // changes with the lines.
        int row = label.fit == LabelFit.Wrap ? item.Bottom != null && item.Top == null ? 2 : item.Top != null ? 0 : 1 : 1;
        // Relies on Pivot being numbered row by row from the top left. A wrapped text aligned
        // right and placed by its bottom gets 2 * 3 + 2 = 8.
        label.pivot = (Pivot)(row * 3 + column);
    }

    /// <summary>
    /// Goes over the parts twice: first to learn what is taken and how many grow, then to place
    /// them. Along the flow, a part's own shift and distances do not move it.
    /// </summary>
    void PlaceFlow(Item item, in UIBounds inner, Vector2 origin)
    {
        bool row = item.Flow == Flow.Row;
        float room = row ? inner.Width : inner.Height, taken = item.Gap * Math.Max(0, item.Parts.Count - 1);
        int growing = 0;
        foreach (var part in item.Parts)
        {
            // Lines can only be broken, and counted, once the width is known.
            if (!row && part.Widget is UILabel { fit: LabelFit.Wrap } text && float.IsNaN(part.Size.X)) text.width = (int)(inner.Width - (part.Left ?? 0) - (part.Right ?? 0));
            float along = row ? Wanted(part).X : Wanted(part).Y;
            if (float.IsNaN(along)) growing++;
            else taken += along;
        }
        // Growing parts share the rest evenly: in a room of 300 with two gaps of 10 and one part
        // of 100, two growing parts get 90 each. If the others fill the room, they get 0.
        float share = growing > 0 ? Math.Max(0, (room - taken) / growing) : 0;
        // Once a part grows no room is free, so justify moves nothing.
        float free = growing > 0 ? 0 : Math.Max(0, room - taken), gap = item.Gap, at = 0;
        switch (item.Justify)
        {
            case "center": at = free / 2; break;
            case "end": at = free; break;
            // Three parts of 60 with a gap of 10 in a room of 300 leave 100 free, so each gap
            // becomes 60. A single part stays at the start.
            case "spread": gap += item.Parts.Count > 1 ? free / (item.Parts.Count - 1) : 0; break;
            case "" or "start": break;
            default: throw item.Element.Fault($"justify=\"{item.Justify}\": expected start, center, end or spread");
        }
        foreach (var part in item.Parts)
        {
            var wanted = Wanted(part);
            float along = row ? wanted.X : wanted.Y;
            if (float.IsNaN(along)) along = share;
            // Columns run downwards, so the distance is taken off the top.
            var cell = row
                ? inner with { Left = inner.Left + at, Right = inner.Left + at + along }
                : inner with { Top = inner.Top - at, Bottom = inner.Top - at - along };
            // Has to be settled before Place, where ChoosePivot takes the pivot's column from the
            // alignment.
            if (part.Widget is UILabel { alignment: LabelAlignment.Automatic } label && !part.Element.Has("pivot") && part.Left == null && part.Right == null)
                label.alignment = (row ? item.Justify : item.Align) switch
                {
                    "center" => LabelAlignment.Center,
                    "end" or "right" => LabelAlignment.Right,
                    _ => LabelAlignment.Left,
                };
            var box = cell;
            var (low, high) = row ? (part.Bottom, part.Top) : (part.Left, part.Right);
            float across = row ? wanted.Y : wanted.X;
            // A side written across the flow, or no size there, overrules the align of the row or
            // column.
            if (low != null || high != null || float.IsNaN(across))
                box = row
                    ? Vertical(cell, Axis(cell.Bottom, cell.Top, low, high, part.Y, across))
                    : Horizontal(cell, Axis(cell.Left, cell.Right, low, high, part.X, across));
            else
            {
                // Rows stand on one middle line, columns on one left edge.
                string align = item.Align.Length > 0 ? item.Align : row ? "center" : "start";
                float spare = (row ? cell.Height : cell.Width) - across;
                // Counted from the bottom in a row and from the left in a column. A part 30 high
                // in a row of 40 has 10 to spare: "start" lifts it by 10 to touch the top, "end"
                // leaves it at 0.
                float start = align switch
                {
                    "center" => spare / 2,
                    "start" or "left" or "top" => row ? spare : 0,
                    "end" or "right" or "bottom" => row ? 0 : spare,
                    _ => throw item.Element.Fault($"align=\"{align}\": expected start, center or end"),
                };
                box = row
                    ? Vertical(cell, (cell.Bottom + start + part.Y, cell.Bottom + start + part.Y + across))
                    : Horizontal(cell, (cell.Left + start + part.X, cell.Left + start + part.X + across));
            }
            Place(part, box, origin);
            at += along + gap;
        }

        static UIBounds Vertical(in UIBounds cell, (float, float) range) => cell with { Bottom = range.Item1, Top = range.Item2 };
        static UIBounds Horizontal(in UIBounds cell, (float, float) range) => cell with { Left = range.Item1, Right = range.Item2 };
    }
}
