namespace Realm.Engine.Ui;

/// <summary>
/// Draws the widgets below it, up to the next panel. Panels are drawn in the order of their depth. A panel's quads are made
/// anew only when something in it changed or moved.
/// </summary>
public sealed class UIPanel : Component, IDrawn, IAlpha, Layout.ISized
{
    struct Batch
    {
        public Picture? Picture;
        public int Start, End;
        public long Order;
    }

    // An order number holds depth, panel and widget. Hours of play open some hundred thousand panels, each with up to 32,000 widgets.
    const int PanelBits = 20, WidgetBits = 21;

    static int made;
    [OwnState] readonly int sequence = ++made & (1 << PanelBits) - 1;

    /// <summary>What it is drawn from. Hidden windows let it go.</summary>
    sealed class Drawing
    {
        public readonly List<UIWidget> InTree = [];
        public UIWidget[] InOrder = [];
        public long[] SortKeys = [];
        public QuadVertex[] Corners = [];
        public Batch[] Batches = [];
        public int BatchCount, CornerCount;
        public UIBounds WorldClip, BuiltClip;
    }

    [OwnState] Drawing? drawing;
    Drawing Drawn => drawing ??= new();

    List<UIWidget> inTree => Drawn.InTree;
    ref UIWidget[] inOrder => ref Drawn.InOrder;
    ref long[] sortKeys => ref Drawn.SortKeys;
    ref QuadVertex[] corners => ref Drawn.Corners;
    ref Batch[] batches => ref Drawn.Batches;
    ref int batchCount => ref Drawn.BatchCount;
    ref int cornerCount => ref Drawn.CornerCount;
    ref UIBounds worldClip => ref Drawn.WorldClip;
    ref UIBounds builtClip => ref Drawn.BuiltClip;

    [OwnState] bool listValid, alphaValid, contentValid;
    [OwnState] int seenLayer, seenGeneration;
    [OwnState] float seenAlpha = -1;
    [OwnState] UIPanel? parentPanel;
    /// <summary>The nearest widget above, which belongs to the panel above.</summary>
    [OwnState] UIWidget? parentWidget;

    /// <summary>Panels of equal depth are drawn in the order in which they were made.</summary>
    public int depth { get; set { if (field != value) { field = value; ListChanged(); } } }

    public float alpha { get; set { value = Math.Clamp(value, 0, 1); if (field != value) { field = value; contentValid = false; } } } = 1;

    float IAlpha.Alpha { get => alpha; set => alpha = value; }

    /// <summary>Cuts off what stands outside of <see cref="finalClipRegion"/>.</summary>
    public bool clipping { get; set { if (field != value) { field = value; contentValid = false; } } }

    /// <summary>Centre (x, y) and size (z, w) of what can be seen, in the panel's space. Width 0 shows nothing.</summary>
    public Vector4 baseClipRegion { get; set { if (field != value) { field = value; contentValid = false; } } }

    void Layout.ISized.SetSize(Vector2 size, Vector2 centre) => baseClipRegion = new(centre, size.X, size.Y);

    /// <summary>Moves the clip region: a scrolled panel goes one way and its region the other.</summary>
    public Vector2 clipOffset { get; set { if (field != value) { field = value; contentValid = false; } } }

    public Vector4 finalClipRegion => clipping
        ? baseClipRegion + new Vector4(clipOffset, 0, 0)
        : new(clipOffset, UIRoot.Width, UIRoot.Height);

    /// <summary>The same as a rectangle.</summary>
    internal UIBounds ClipBounds
    {
        get
        {
            var clip = finalClipRegion;
            return new(clip.X - clip.Z / 2, clip.Y - clip.W / 2, clip.X + clip.Z / 2, clip.Y + clip.W / 2);
        }
    }

    /// <summary>Width and height of what can be seen.</summary>
    public Vector2 GetViewSize() => new(finalClipRegion.Z, finalClipRegion.W);

    /// <summary>The alpha of this panel and of all that it stands in.</summary>
    public float FinalAlpha =>
        parentWidget.Alive() && parentWidget.IsActiveAndEnabled ? alpha * parentWidget.FinalAlpha
        : parentPanel.Alive() ? alpha * parentPanel.FinalAlpha : alpha;

    /// <summary>The panel that an object's widgets belong to; made at the top of the tree where there is none.</summary>
    public static UIPanel Above(SceneObject node)
    {
        var top = node;
        for (var at = node; at != null; at = at.Parent)
        {
            if (at.Get<UIPanel>() is { Enabled: true } panel) return panel;
            top = at;
        }
        return top.GetOrAdd<UIPanel>();
    }

    public static UIPanel? Find(SceneObject? node)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<UIPanel>() is { Enabled: true } panel) return panel;
        return null;
    }

    internal void ListChanged() => listValid = alphaValid = contentValid = false;
    internal void AlphaChanged() => alphaValid = contentValid = false;
    internal void ContentChanged() => contentValid = false;

    /// <summary>Makes everything anew before the next picture.</summary>
    public void Refresh() => ListChanged();

    /// <summary>An object that is hidden for long keeps nothing of what it was drawn from. All of that is made anew when it shows again.</summary>
    public static void Forget(SceneObject hidden)
    {
        hidden.ForgetPlaces();
        foreach (var widget in hidden.AllBelow<UIWidget>(includeInactive: true)) widget.Forget();
        foreach (var panel in hidden.AllBelow<UIPanel>(includeInactive: true))
        {
            panel.ListChanged();
            panel.drawing = null;
        }
    }

    protected internal override void Destroyed() => drawing = null;

    internal void RefreshShapes()
    {
        foreach (var widget in inTree) widget.ShapeValid = false;
        contentValid = false;
    }

    protected internal override void Activated()
    {
        UIRoot.Panels.Add(this);
        ListChanged();
        Find(Owner.Parent)?.ListChanged();      // what was drawn by the panel above is now drawn by this one
    }

    protected internal override void Deactivated()
    {
        UIRoot.Panels.Remove(this);
        Find(Owner.Parent)?.ListChanged();
    }

    /// <summary>The visible rectangle in the panel's space: its clip, or the screen.</summary>
    public UIBounds ViewBounds
    {
        get
        {
            if (clipping) return ClipBounds;
            return Matrix4x4.Invert(Owner.World, out var inverse) ? UIRoot.ScreenBounds(Owner.Layer).Transform(inverse) : UIBounds.Empty;
        }
    }

    /// <summary>The way that brings a rectangle of the panel's space back into view; what is too large keeps its upper left corner.</summary>
    public Vector2 CalculateConstrainOffset(Vector2 min, Vector2 max)
    {
        var view = ViewBounds;
        float x = max.X > view.Right ? view.Right - max.X : 0, y = min.Y < view.Bottom ? view.Bottom - min.Y : 0;
        if (min.X + x < view.Left) x = view.Left - min.X;
        if (max.Y + y > view.Top) y = view.Top - max.Y;
        return new(x, y);
    }

    /// <summary>Moves an object back into view, at once or with a spring. False when it was there already.</summary>
    public bool ConstrainTargetToBounds(SceneObject target, bool immediate)
    {
        if (!Matrix4x4.Invert(Owner.World, out var inverse)) return false;
        var bounds = UIWidget.Around(target).Transform(target.World * inverse);
        if (bounds.IsEmpty) return false;
        var way = CalculateConstrainOffset(new(bounds.Left, bounds.Bottom), new(bounds.Right, bounds.Top));
        if (way.LengthSquared() < 0.01f) return false;
        var to = target.Position + Vector3.TransformNormal(new(way, 0), Owner.World);
        var local = target.Parent is { } parent ? parent.ToLocal(to) : to;
        if (immediate) target.LocalPosition = local;
        else SpringPosition.Begin(target, local, 13);
        return true;
    }

    /// <summary>Whether what it holds is drawn at all.</summary>
    public bool IsShown => IsActiveAndEnabled && FinalAlpha > 0 && (UIRoot.InterfaceLayers & 1 << Owner.Layer) != 0;

    /// <summary>Whether any of a widget can be seen in this panel.</summary>
    public bool IsVisible(UIWidget widget) => widget.IsActiveAndEnabled && FinalAlpha > 0 && WorldClip.Overlaps(widget.WorldBounds);

    /// <summary>The rectangle around all widgets of this panel and those inside it, in the panel's space.</summary>
    public UIBounds ContentBounds => UIWidget.Around(Owner);

    /// <summary>The place in the draw list just before (−) or behind (+) a widget, or over the whole panel.</summary>
    internal long OrderOver(int step)
    {
        Update();
        return BaseOrder + (1L << WidgetBits) - 64 + Math.Clamp(step, -31, 31);
    }

    long BaseOrder => (long)depth << PanelBits + WidgetBits | (long)sequence << WidgetBits;

    // ---- building

    /// <summary>Brings lists, alphas and the clip up to date. Cheap when nothing changed.</summary>
    internal void Update()
    {
        if (!listValid) Gather();
        if (parentPanel is { } outer && outer.Alive()) worldClip = outer.WorldClip;
        else worldClip = Everything;
        if (clipping) worldClip = worldClip.Common(ClipBounds.Transform(Owner.World));
        float all = FinalAlpha;
        if (all != seenAlpha) { seenAlpha = all; alphaValid = contentValid = false; }
        if (alphaValid) return;
        alphaValid = true;
        foreach (var widget in inTree)
            widget.Quads.FinalAlpha = widget.alpha * (widget.Quads.AboveIndex < 0 ? all : inTree[widget.Quads.AboveIndex].FinalAlpha);
    }

    static readonly UIBounds Everything = new(-1e7f, -1e7f, 1e7f, 1e7f);

    internal UIBounds WorldClip
    {
        get { Update(); return worldClip; }
    }

    void Gather()
    {
        listValid = true;
        alphaValid = contentValid = false;
        parentPanel = Find(Owner.Parent);
        parentWidget = null;
        for (var node = Owner.Parent; parentPanel != null && node != null && parentWidget == null; node = node == parentPanel.Owner ? null : node.Parent)
            parentWidget = node.Get<UIWidget>();
        inTree.Clear();
        Gather(Owner, -1);
        int count = inTree.Count;
        if (inOrder.Length < count)
        {
            inOrder = new UIWidget[Math.Max(count, inOrder.Length * 2)];
            sortKeys = new long[inOrder.Length];
        }
        else Array.Clear(inOrder, count, inOrder.Length - count);
        bool sorted = true;
        for (int i = 0; i < count; i++)
        {
            inOrder[i] = inTree[i];
            sortKeys[i] = (long)inTree[i].depth << 32 | (uint)i;
            if (i > 0 && sortKeys[i] < sortKeys[i - 1]) sorted = false;
        }
        if (!sorted) Array.Sort(sortKeys, inOrder, 0, count);
        for (int i = 0; i < count; i++) inOrder[i].Quads.DrawAt = BaseOrder + (long)(i + 1) * 64;
    }

    void Gather(SceneObject node, int above)
    {
        for (int i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is not UIWidget { IsActiveAndEnabled: true } widget) continue;
            widget.Quads.Panel = this;
            widget.Quads.AboveIndex = above;
            above = inTree.Count;
            inTree.Add(widget);
        }
        var children = node.Children;
        for (int i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (child.ActiveInTree && child.Get<UIPanel>() is not { Enabled: true }) Gather(child, above);
        }
    }

    bool AnythingMoved()
    {
        for (int i = 0; i < inTree.Count; i++)
            if (inTree[i].Quads.SeenPlace != inTree[i].Owner.PlaceVersion) return true;
        return false;
    }

    public void Draw(Camera camera, IDrawQueue queue)
    {
        if ((UIRoot.InterfaceLayers & 1 << Owner.Layer) == 0) return;
        Update();
        if (worldClip.Width <= 0 || worldClip.Height <= 0 || seenAlpha <= 0) return;
        bool changed = !contentValid || worldClip != builtClip || seenGeneration != SharedPictures.Generation || seenLayer != Owner.Layer || AnythingMoved();
        if (changed || !isKept)
        {
            Build(camera);
            // A crowd's name plates move in every frame: what is made anew in the next one is not worth keeping.
            int frame = Platform.Clocks.FrameCount;
            isKept = !changed || changedAt != frame - 1;
            if (changed) changedAt = frame;
            if (isKept) Keep();
        }
        if (batchCount == 0) return;
        var shown = isKept ? corners : draft;
        var clip = ClipFor(camera);
        for (int i = 0; i < batchCount; i++)
        {
            ref var batch = ref batches[i];
            queue.Quads(batch.Order, batch.Picture, clip, shown.AsSpan(batch.Start, batch.End - batch.Start));
        }
    }

    /// <summary>What a camera shows of the panel, in pixels.</summary>
    internal ClipRect ClipFor(Camera camera)
    {
        var clip = WorldClip;
        if (clip == Everything) return ClipRect.None;
        var low = camera.WorldToScreen(new(clip.Left, clip.Bottom, 0));
        var high = camera.WorldToScreen(new(clip.Right, clip.Top, 0));
        var (x, y) = (MathF.Round(low.X), MathF.Round(low.Y));
        return new(x, y, MathF.Round(high.X) - x, MathF.Round(high.Y) - y);
    }

    void Build(Camera camera)
    {
        contentValid = true;
        (builtClip, seenGeneration, seenLayer) = (worldClip, SharedPictures.Generation, Owner.Layer);
        batchCount = cornerCount = 0;
        // Effects, outlines and shadows reach beyond a widget's own rectangle.
        const float margin = 32;
        var visible = new UIBounds(worldClip.Left - margin, worldClip.Bottom - margin, worldClip.Right + margin, worldClip.Top + margin);
        bool split = false;
        for (int i = 0; i < inTree.Count; i++)
        {
            var widget = inOrder[i];
            var node = widget.Owner;
            var world = node.World;
            var quads = widget.Quads;
            quads.SeenPlace = node.PlaceVersion;
            bool bound = widget.Bound > 0;
            split |= bound;
            if (quads.FinalAlpha < 0.002f) continue;
            // A widget is drawn with its panel, whatever layer it brought along; one that no window uses hides it.
            if ((UIRoot.InterfaceLayers & 1 << node.Layer) == 0) continue;
            if (worldClip != Everything && !widget.LocalBounds.Transform(world).Overlaps(visible)) continue;
            if (world.M22 != quads.SeenScale) Rescale(quads, world.M22);
            else if (world.M22 != quads.ShapeScale && quads.ShapeScale != SettledScale(world.M22)) (quads.ShapeScale, widget.ShapeValid) = (SettledScale(world.M22), false);
            if (!widget.ShapeValid || quads.ShapeGeneration != SharedPictures.Generation) widget.BuildShape();
            if (quads.Count == 0) continue;
            Append(widget, world, split);
            split = bound;
        }
        seenGeneration = SharedPictures.Generation;
    }

    /// <summary>Every panel is put together here. There is room for a crowd's name plates, or it would grow in the middle of a fight.</summary>
    static QuadVertex[] draft = new QuadVertex[1 << 15];
    [OwnState] bool isKept;
    [OwnState] int changedAt = -2;

    void Keep()
    {
        // A little more comes soon: a digit, a red dot.
        if (corners.Length < cornerCount) corners = QuadList.Room(cornerCount + cornerCount / 8);
        draft.AsSpan(0, cornerCount).CopyTo(corners);
    }

    /// <summary>While something grows or shrinks, its writing stays as it was drawn; once it rests it is drawn anew.</summary>
    void Rescale(QuadList shape, float scale)
    {
        shape.SeenScale = scale;
        if (SettledScale(scale) != shape.ShapeScale) contentValid = false;
    }

    /// <summary>Small differences are not worth new pictures.</summary>
    static float SettledScale(float scale)
    {
        scale = MathF.Abs(scale);
        return scale is > 0.88f and < 1.02f or < 0.1f ? 1 : Math.Min(scale, 4);
    }

    void Append(UIWidget widget, in Matrix4x4 world, bool split)
    {
        var quads = widget.Quads;
        int start = cornerCount;
        if (draft.Length < start + quads.Count) Array.Resize(ref draft, Math.Max(start + quads.Count, draft.Length * 2));
        var target = draft.AsSpan(start, quads.Count);
        quads.Corners.AsSpan(0, quads.Count).CopyTo(target);
        cornerCount += quads.Count;

        if (world.M12 == 0 && world.M21 == 0)
        {
            float x = world.M41, y = world.M42;
            if (widget.CrispPoint is { } crisp && MathF.Abs(world.M11 - quads.ShapeScale) < 0.0005f && MathF.Abs(world.M22 - quads.ShapeScale) < 0.0005f)
            {
                x += UIRoot.ToPixelX(x + crisp.X * world.M11);
                y += UIRoot.ToPixelY(y + crisp.Y * world.M22);
            }
            var place = new Vector3(x, y, world.M43);
            var scale = new Vector3(world.M11, world.M22, 0);
            if (scale is { X: 1, Y: 1 })
                for (int i = 0; i < target.Length; i++) target[i].Position += place;
            else
                for (int i = 0; i < target.Length; i++) target[i].Position = target[i].Position * scale + place;
        }
        else
            for (int i = 0; i < target.Length; i++) target[i].Position = Vector3.Transform(target[i].Position, world);

        int fade = (int)(quads.FinalAlpha * 256 + 0.5f);
        if (fade < 256)
            for (int i = 0; i < target.Length; i++)
            {
                var color = target[i].Color;
                target[i].Color = new((byte)(color.R * fade >> 8), (byte)(color.G * fade >> 8), (byte)(color.B * fade >> 8), (byte)(color.A * fade >> 8));
            }

        int from = start;
        for (int r = 0; r < quads.RunCount; r++)
        {
            var (picture, end) = quads.Run(r);
            end += start;
            if (batchCount > 0 && !(split && r == 0) && ReferenceEquals(batches[batchCount - 1].Picture, picture)) batches[batchCount - 1].End = end;
            else
            {
                if (batchCount == batches.Length) Array.Resize(ref batches, Math.Max(2, batchCount * 2));
                batches[batchCount++] = new() { Picture = picture, Start = from, End = end, Order = quads.DrawAt };
            }
            from = end;
        }
    }
}
