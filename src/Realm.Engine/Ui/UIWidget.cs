namespace Realm.Engine.Ui;

/// <summary>The point of a widget that stands at its object's position.</summary>
public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>A rectangle in the space of some object, in units of the interface.</summary>
public readonly record struct UIBounds(float Left, float Bottom, float Right, float Top)
{
    public static readonly UIBounds Empty = new(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
    public bool IsEmpty => Left > Right || Bottom > Top;
    public float Width => IsEmpty ? 0 : Right - Left;
    public float Height => IsEmpty ? 0 : Top - Bottom;
    public Vector2 Center => IsEmpty ? default : new((Left + Right) / 2, (Bottom + Top) / 2);
    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;
    public bool Overlaps(in UIBounds other) => other.Left < Right && other.Right > Left && other.Bottom < Top && other.Top > Bottom;
    public UIBounds With(Vector2 point) => new(Math.Min(Left, point.X), Math.Min(Bottom, point.Y), Math.Max(Right, point.X), Math.Max(Top, point.Y));
    public UIBounds With(in UIBounds other) => new(Math.Min(Left, other.Left), Math.Min(Bottom, other.Bottom), Math.Max(Right, other.Right), Math.Max(Top, other.Top));
    public UIBounds Common(in UIBounds other) => new(Math.Max(Left, other.Left), Math.Max(Bottom, other.Bottom), Math.Min(Right, other.Right), Math.Min(Top, other.Top));

    /// <summary>The upright rectangle around this one after a placement.</summary>
    public UIBounds Transform(in Matrix4x4 by)
    {
        if (IsEmpty) return Empty;
        if (by.M12 == 0 && by.M21 == 0)
        {
            float x0 = Left * by.M11 + by.M41, x1 = Right * by.M11 + by.M41, y0 = Bottom * by.M22 + by.M42, y1 = Top * by.M22 + by.M42;
            return new(Math.Min(x0, x1), Math.Min(y0, y1), Math.Max(x0, x1), Math.Max(y0, y1));
        }
        return Empty.With(Corner(Left, Bottom, by)).With(Corner(Left, Top, by)).With(Corner(Right, Top, by)).With(Corner(Right, Bottom, by));

        static Vector2 Corner(float x, float y, in Matrix4x4 by) => Vector2.Transform(new(x, y), by);
    }
}

/// <summary>
/// Something with a size that stands in a panel. By itself it shows nothing and gives room: to touches, to a layout, to what
/// is anchored to it. Its alpha counts for all widgets below it.
/// </summary>
public class UIWidget : Component, IAlpha
{
    static ushort made;
    readonly ushort number = ++made == 0 ? ++made : made;

    internal readonly QuadList Quads = new();
    [OwnState] internal bool ShapeValid;
    [OwnState] internal int ShapeGeneration;
    /// <summary>The scale that the shape was made for, and the one that was seen last.</summary>
    [OwnState] internal float ShapeScale = 1, SeenScale = 1;
    [OwnState] internal UIPanel? Panel;
    /// <summary>The nearest widget above, in the panel's list.</summary>
    [OwnState] internal int AboveIndex;
    [OwnState] internal int SeenPlace;
    [OwnState] internal float FinalAlpha = 1;
    /// <summary>Where the widget stands in its camera's drawing order.</summary>
    [OwnState] internal long DrawAt;
    /// <summary>Something else is drawn just before or behind this widget, so neighbours must not be drawn with it.</summary>
    [OwnState] internal int Bound;

    int widthValue = 100, heightValue = 100;

    public virtual int width
    {
        get => widthValue;
        set { if (widthValue != value) { widthValue = value; SizeChanged(); } }
    }

    public virtual int height
    {
        get => heightValue;
        set { if (heightValue != value) { heightValue = value; SizeChanged(); } }
    }

    /// <summary>Sets a size that follows from the content, without asking for a new shape.</summary>
    private protected void Follow(int newWidth, int newHeight) => (widthValue, heightValue) = (newWidth, newHeight);

    /// <summary>Order within the panel; equal depths are drawn in the order of the tree.</summary>
    public int depth { get; set { if (field != value) { field = value; Panel?.ListChanged(); } } }

    public Pivot pivot { get; set { if (field != value) { field = value; Changed(); } } } = Pivot.Center;

    /// <summary>Tints what the widget shows.</summary>
    public Color32 color { get; set { if (field != value) { field = value; Changed(); } } } = Color32.White;

    public float alpha { get; set { value = Math.Clamp(value, 0, 1); if (field != value) { field = value; Panel?.AlphaChanged(); } } } = 1;

    float IAlpha.Alpha { get => alpha; set => alpha = value; }

    /// <summary>Shown without its colours.</summary>
    public bool grey { get; set { if (field != value) { field = value; Changed(); } } }

    /// <summary>The widget's rectangle in its object's space.</summary>
    public UIBounds LocalBounds
    {
        get
        {
            var (x, y) = PivotPart;
            float left = -x * width, bottom = -y * height;
            return new(left, bottom, left + width, bottom + height);
        }
    }

    public UIBounds WorldBounds => LocalBounds.Transform(Owner.World);

    /// <summary>Where the pivot lies, as parts of the size from the lower left.</summary>
    public (float X, float Y) PivotPart => ((int)pivot % 3 * 0.5f, 1 - (int)pivot / 3 * 0.5f);

    /// <summary>The colour or size is another: the shape is made anew before it is next drawn.</summary>
    protected internal void Changed()
    {
        ShapeValid = false;
        Panel?.ContentChanged();
    }

    private protected virtual void SizeChanged() => Changed();

    /// <summary>Fills <see cref="Quads"/>, in this object's own space.</summary>
    private protected virtual void Build() { }

    internal void BuildShape()
    {
        ShapeValid = true;
        ShapeGeneration = SharedPictures.Generation;
        UIRoot.ShapePixels = UIRoot.PixelsPerUnit * ShapeScale;
        Quads.Clear();
        Build();
        // Between two logic frames a quad glides from the one with the same number.
        for (int i = 0; i < Quads.Count; i += 4) Quads.Corners[i].Id = number;
    }

    /// <summary>The point, in this object's space, that should lie on a whole pixel; none for shapes that need not.</summary>
    internal virtual Vector2? CrispPoint => null;

    protected internal override void Activated()
    {
        ShapeValid = false;
        Panel = UIPanel.Above(Owner);
        Panel.ListChanged();
    }

    protected internal override void Deactivated()
    {
        Panel?.ListChanged();
        Panel = null;
    }

    /// <summary>The rectangle around all widgets on an object and below it, in that object's space.</summary>
    public static UIBounds Around(SceneObject root, bool includeInactive = false)
    {
        var bounds = UIBounds.Empty;
        if (!Matrix4x4.Invert(root.World, out var toRoot)) return bounds;
        Gather(root);
        return bounds;

        void Gather(SceneObject node)
        {
            if (!node.Active && !includeInactive && node != root) return;
            foreach (var component in node.Components)
                if (component is UIWidget widget && (widget.Enabled || includeInactive))
                    bounds = bounds.With(widget.LocalBounds.Transform(node.World * toRoot));
            foreach (var child in node.Children) Gather(child);
        }
    }
}
