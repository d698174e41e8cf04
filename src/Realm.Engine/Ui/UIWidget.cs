namespace Realm.Engine.Ui;

/// <summary>The point of a widget that stands at its object's position.</summary>
public enum Pivot : byte { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>
/// Something with a size that stands in a panel. By itself it shows nothing and gives room: to touches, to a layout, to what
/// is anchored to it. Its alpha counts for all widgets below it.
/// </summary>
public class UIWidget : Component, IAlpha
{
    /// <summary>What it was drawn from last.</summary>
    internal QuadList Quads => quads ??= new();
    [OwnState] QuadList? quads;
    [OwnState] internal bool ShapeValid;
    /// <summary>Something else is drawn just before or behind this widget, so neighbours must not be drawn with it.</summary>
    [OwnState] internal short Bound;

    internal UIPanel? Panel => quads?.Panel;
    internal float FinalAlpha => quads?.FinalAlpha ?? 1;
    internal long DrawAt => quads?.DrawAt ?? 0;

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
        Quads.ShapeGeneration = SharedPictures.Generation;
        UIRoot.ShapePixels = UIRoot.PixelsPerUnit * Quads.ShapeScale;
        Quads.Clear();
        Build();
        Quads.Settle();
        ushort number = (ushort)(Order % ushort.MaxValue + 1);
        // Between two logic frames a quad glides from the one with the same number.
        for (int i = 0; i < Quads.Count; i += 4) Quads.Corners[i].Id = number;
    }

    /// <summary>Lets go what is made anew when the widget shows again.</summary>
    internal virtual void Forget()
    {
        ShapeValid = false;
        quads = null;
    }

    /// <summary>The point, in this object's space, that should lie on a whole pixel; none for shapes that need not.</summary>
    internal virtual Vector2? CrispPoint => null;

    protected internal override void Activated()
    {
        ShapeValid = false;
        Quads.Panel = UIPanel.Above(Owner);
        Quads.Panel.ListChanged();
    }

    protected internal override void Deactivated()
    {
        Panel?.ListChanged();
        quads?.Panel = null;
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
