namespace Realm.Engine.Ui;

public enum AnchorSide { BottomLeft, Left, TopLeft, Top, TopRight, Right, BottomRight, Bottom, Center }

/// <summary>Keeps an object at a side of the screen, of a widget or of what a panel shows.</summary>
public sealed class UIAnchor : Component
{
    [OwnState] bool done;

    public AnchorSide side { get; set; } = AnchorSide.Center;
    /// <summary>In units, right and up.</summary>
    public Vector2 unitOffset { get; set; }
    /// <summary>None: the screen.</summary>
    public SceneObject? container { get; set; }
    /// <summary>Takes its place when it becomes active and when the window gets another size, but does not follow.</summary>
    public bool runOnlyOnce { get; set; } = true;

    protected internal override void Activated()
    {
        UIRoot.Resized += Place;
        done = false;
        Place();
    }

    protected internal override void Deactivated() => UIRoot.Resized -= Place;

    protected internal override void LateStep()
    {
        if (!done || !runOnlyOnce) Place();
    }

    public void Place()
    {
        done = true;
        UIBounds around;
        if (container.Alive() && container.Get<UIPanel>() is { clipping: true } panel) around = panel.ClipBounds.Transform(container.World);
        else if (container.Alive() && container.Get<UIWidget>() is { } widget) around = widget.WorldBounds;
        else if (container.Alive()) around = UIWidget.Around(container).Transform(container.World);
        else around = UIRoot.ScreenBounds(Owner.Layer);
        int column = side switch
        {
            AnchorSide.BottomLeft or AnchorSide.Left or AnchorSide.TopLeft => 0,
            AnchorSide.BottomRight or AnchorSide.Right or AnchorSide.TopRight => 2,
            _ => 1,
        };
        int row = side switch
        {
            AnchorSide.BottomLeft or AnchorSide.Bottom or AnchorSide.BottomRight => 0,
            AnchorSide.TopLeft or AnchorSide.Top or AnchorSide.TopRight => 2,
            _ => 1,
        };
        var scale = Owner.Parent?.WorldScale ?? Vector3.One;
        var at = new Vector2(around.Left + around.Width * column / 2, around.Bottom + around.Height * row / 2) + unitOffset * new Vector2(scale.X, scale.Y);
        if (new Vector2(Owner.Position.X, Owner.Position.Y) != at) Owner.Position = new(at, Owner.Position.Z);
    }
}
