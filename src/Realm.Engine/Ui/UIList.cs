namespace Realm.Engine.Ui;

/// <summary>
/// Fills a grid from data. The first child is the template; children are used again and named by the place of what they show: from
/// "1", or from "0" where the template is called so. Entries can be made a few each frame, and within a scroll view only those that can be seen exist at all.
/// </summary>
public sealed class UIList : Component
{
    const int SpareLines = 1;

    Action<SceneObject, int>? show;
    Action? finished;
    int? firstName;
    [OwnState] int count, made;
    [OwnState] bool recycles, shrunk;
    // Most lists do not recycle.
    List<(SceneObject Node, int Index)> slots => allSlots ??= [];
    Dictionary<int, int> slotOf => allSlotsOf ??= [];
    [OwnState] List<(SceneObject Node, int Index)>? allSlots;
    [OwnState] Dictionary<int, int>? allSlotsOf;
    [OwnState] int firstShown = -1, lastShown = -2;

    /// <summary>Entries made in one frame; 0 = all at once. The first frame's entries exist when <see cref="Fill"/> returns.</summary>
    public int perFrame { get; set; }

    /// <summary>Within a scroll view, entries that leave it show what comes in at the other end.</summary>
    public bool recycle { get; set; } = true;

    public UIGrid grid => Owner.GetOrAdd<UIGrid>();
    public int Count => count;
    /// <summary>False while it still waits for its data.</summary>
    public bool WasFilled => show != null;

    internal bool Recycles => recycles;

    /// <summary>The rectangle that all entries take, also those that do not exist now.</summary>
    internal UIBounds? AllBounds
    {
        get
        {
            if (!recycles || count == 0) return null;
            var bounds = UIBounds.Empty;
            float w = Math.Abs(grid.cellWidth) / 2, h = Math.Abs(grid.cellHeight) / 2;
            foreach (int index in (ReadOnlySpan<int>)[0, Math.Min(Math.Max(1, grid.maxPerLine), count) - 1, count - 1])
            {
                var at = grid.PlaceOf(index, count);
                bounds = bounds.With(new UIBounds(at.X - w, at.Y - h, at.X + w, at.Y + h));
            }
            return bounds;
        }
    }

    /// <summary>Shows so many entries. <paramref name="fill"/> gets each object with the number of its entry, again whenever it changes.</summary>
    public void Fill(int entries, Action<SceneObject, int> fill, Action? whenFinished = null)
    {
        if (Owner.ChildCount == 0)
        {
            Log.Error($"List {Owner} has no child to copy");
            return;
        }
        firstName ??= Owner.Children[0].Name == "0" ? 0 : 1;
        shrunk = entries < count;
        (count, show, finished, made) = (entries, fill, whenFinished, 0);
        var scroll = Owner.GetAbove<UIScrollView>();
        int seen = scroll == null ? int.MaxValue : SeenAtOnce(scroll);
        recycles = recycle && scroll != null && entries > seen;
        ForgetSlots();
        scroll?.InvalidateBounds();
        if (recycles)
        {
            for (int i = 0; i < Owner.ChildCount; i++)
            {
                var node = Owner.Children[i];
                node.Active = false;
                slots.Add((node, -1));
            }
            Recycle(scroll!);
            Finish();
            return;
        }
        for (int i = entries; i < Owner.ChildCount; i++) Free(Owner.Children[i]);
        // What is shown again keeps its place; only new entries take their time.
        Make(perFrame > 0 ? perFrame : entries);
    }

    void ForgetSlots()
    {
        allSlots?.Clear();
        allSlotsOf?.Clear();
        (firstShown, lastShown) = (-1, -2);
    }

    /// <summary>For a hidden list that is filled anew before it shows again: it keeps only the entry that the others are copied from.</summary>
    public void ForgetRows()
    {
        for (int i = Owner.ChildCount - 1; i > 0; i--) Owner.Children[i].Destroy();
        if (Owner.Child(0) is { } first) Free(first);
        ForgetSlots();
        (count, made, show, finished, recycles) = (0, 0, null, null, false);
    }

    /// <summary>Fills the entries that are shown once more.</summary>
    public void Refresh()
    {
        if (show == null) return;
        if (recycles) { foreach (var (node, index) in slots) if (index >= 0) Show(node, index); }
        else for (int i = 0; i < made; i++) Show(Owner.Children[i], i);
    }

    /// <summary>The object that shows an entry now, if any.</summary>
    public SceneObject? Entry(int index) =>
        recycles ? slotOf.TryGetValue(index, out int slot) ? slots[slot].Node : null
        : index >= 0 && index < made ? Owner.Child(index) : null;

    int SeenAtOnce(UIScrollView scroll)
    {
        var view = scroll.panel.GetViewSize();
        bool rows = grid.arrangement is GridArrangement.Horizontal or GridArrangement.HorizontalCentered;
        float lines = rows ? view.Y / Math.Max(1, Math.Abs(grid.cellHeight)) : view.X / Math.Max(1, Math.Abs(grid.cellWidth));
        if (grid.maxPerLine > 0) return ((int)MathF.Ceiling(lines) + 1 + SpareLines * 2) * grid.maxPerLine;
        // One endless line runs the other way.
        float along = rows ? view.X / Math.Max(1, Math.Abs(grid.cellWidth)) : view.Y / Math.Max(1, Math.Abs(grid.cellHeight));
        return (int)MathF.Ceiling(along) + 1 + SpareLines * 2;
    }

    void Make(int most)
    {
        int end = (int)Math.Min(count, (long)made + most);
        for (; made < end; made++)
        {
            var node = Owner.Child(made) ?? Copy();
            node.Name = NameOf(made);
            node.Active = true;
            Show(node, made);
        }
        grid.Reposition();
        if (made >= count) Finish();
    }

    string NameOf(int index) => (index + firstName!.Value).ToString();

    SceneObject Copy()
    {
        var copy = Owner.Children[0].Clone(Owner);
        copy.LocalScale = Vector3.One;
        return copy;
    }

    void Finish()
    {
        // A list that has become shorter must not leave the view standing beyond its end.
        if (shrunk && Owner.GetAbove<UIScrollView>() is { restrictWithinPanel: true, isMoving: false } scroll
            && scroll.Owner.LocalPosition is not { X: 0, Y: 0 })
            scroll.RestrictWithinBounds(instant: true);
        var call = finished;
        finished = null;
        call?.Invoke();
    }

    void Show(SceneObject node, int index)
    {
        try { show!(node, index); }
        catch (Exception error) { Log.Exception(error, $"entry {index} of {Owner}"); }
    }

    protected internal override void Step()
    {
        if (!recycles && made < count && show != null) Make(Math.Max(1, perFrame));
    }

    protected internal override void LateStep()
    {
        if (recycles && Owner.GetAbove<UIScrollView>() is { } scroll) Recycle(scroll);
    }

    internal void Reposition()
    {
        foreach (var (node, index) in allSlots ?? [])
            if (index >= 0) node.LocalPosition = new(grid.PlaceOf(index, count), node.LocalPosition.Z);
    }

    void Recycle(UIScrollView scroll)
    {
        var (first, last) = Visible(scroll);
        if (first == firstShown && last == lastShown) return;
        (firstShown, lastShown) = (first, last);
        // Free what left the view first, then give it to what came in.
        for (int i = 0; i < slots.Count; i++)
        {
            var (node, index) = slots[i];
            if (index < 0 || index >= first && index <= last) continue;
            slotOf.Remove(index);
            slots[i] = (node, -1);
        }
        int free = 0;
        for (int index = first; index <= last; index++)
        {
            if (slotOf.ContainsKey(index)) continue;
            while (free < slots.Count && slots[free].Index >= 0) free++;
            if (free == slots.Count) slots.Add((Copy(), -1));
            var node = slots[free].Node;
            slots[free] = (node, index);
            slotOf[index] = free;
            node.Name = NameOf(index);
            node.LocalPosition = new(grid.PlaceOf(index, count), node.LocalPosition.Z);
            node.Active = true;
            Show(node, index);
        }
        foreach (var (node, index) in slots)
            if (index < 0)
            {
                Free(node);
                node.Name = "spare";
            }
    }

    static void Free(SceneObject node)
    {
        if (node.Active) node.EndRowOpening(showsNothing: true);
        node.Active = false;
    }

    /// <summary>The first and last entry of the lines in view, with a spare line on each side.</summary>
    (int First, int Last) Visible(UIScrollView scroll)
    {
        var window = scroll.panel.ClipBounds;
        if (Matrix4x4.Invert(Owner.World, out var inverse)) window = window.Transform(scroll.Owner.World * inverse);
        bool rows = grid.arrangement is GridArrangement.Horizontal or GridArrangement.HorizontalCentered;
        int perLine = grid.maxPerLine > 0 ? grid.maxPerLine : 1;
        if (grid.maxPerLine <= 0) rows = !rows;
        float size = rows ? grid.cellHeight : grid.cellWidth;
        if (size == 0) return (0, count - 1);
        // Lines go down or to the right from the first one's middle.
        float from = rows ? -window.Top / size : window.Left / size, to = rows ? -window.Bottom / size : window.Right / size;
        if (from > to) (from, to) = (to, from);
        int lines = (count + perLine - 1) / perLine;
        int low = Math.Clamp((int)MathF.Floor(from + 0.5f) - SpareLines, 0, lines - 1), high = Math.Clamp((int)MathF.Floor(to + 0.5f) + SpareLines, 0, lines - 1);
        return (low * perLine, Math.Min(count, (high + 1) * perLine) - 1);
    }

    /// <summary>Scrolls so that an entry is the first in view.</summary>
    public void ScrollTo(int index, bool instant = false)
    {
        if (Owner.GetAbove<UIScrollView>() is not { } scroll || count == 0) return;
        scroll.InvalidateBounds();
        var at = grid.PlaceOf(Math.Clamp(index, 0, count - 1), count) - grid.PlaceOf(0, count);
        bool upright = scroll.movement != ScrollMovement.Horizontal;
        var bounds = scroll.ContentBounds;
        var view = scroll.panel.GetViewSize();
        float way = upright ? Math.Clamp(-at.Y, 0, Math.Max(0, bounds.Height - view.Y)) : -Math.Clamp(at.X, 0, Math.Max(0, bounds.Width - view.X));
        var target = upright ? new Vector3(0, way, 0) : new(way, 0, 0);
        if (!instant) { scroll.SpringTo(target); return; }
        scroll.StopSpring();
        scroll.MoveRelative(new(target.X - scroll.Owner.LocalPosition.X, target.Y - scroll.Owner.LocalPosition.Y));
    }
}
