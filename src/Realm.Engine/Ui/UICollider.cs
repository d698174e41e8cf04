namespace Realm.Engine.Ui;

/// <summary>
/// The area of an object that takes touches; components of the object that are <see cref="IUIEvents"/> get the messages. Off
/// means no message at all.
/// </summary>
public sealed class UICollider : Component, Layout.ISized
{
    /// <summary>Follows the size of the widget on the same object.</summary>
    public bool followsWidget { get; set; } = true;

    /// <summary>In the object's space, when it follows no widget.</summary>
    public Vector2 center { get; set; }
    public Vector2 size
    {
        get => followsWidget && Owner.Get<UIWidget>() is { } widget ? new(widget.width, widget.height) : ownSize;
        set { ownSize = value; followsWidget = false; }
    }
    Vector2 ownSize = new(100, 100);

    public UIBounds LocalBounds
    {
        get
        {
            if (followsWidget && Owner.Get<UIWidget>() is { } widget) return widget.LocalBounds;
            return new(center.X - ownSize.X / 2, center.Y - ownSize.Y / 2, center.X + ownSize.X / 2, center.Y + ownSize.Y / 2);
        }
    }

    /// <summary>Covers all widgets on the object and below it.</summary>
    public void FitToWidgets()
    {
        var around = UIWidget.Around(Owner);
        if (around.IsEmpty) return;
        center = around.Center;
        size = new(around.Width, around.Height);
    }

    void Layout.ISized.SetSize(Vector2 newSize, Vector2 newCentre)
    {
        if (Owner.Get<UIWidget>() == null) (ownSize, center) = (newSize, newCentre);
    }

    protected internal override void Activated() => UIEvents.Colliders.Add(this);

    protected internal override void Deactivated() => UIEvents.Colliders.Remove(this);

    /// <summary>What has faded out with the part around it takes no touches: they go to what is shown in its place.</summary>
    internal bool IsFaded
    {
        get
        {
            for (var node = Owner.Parent; node != null; node = node.Parent)
                if (node.Get<UIWidget>() is { Enabled: true, alpha: 0 }) return true;
            return false;
        }
    }

    internal bool Contains(Vector2 point)
    {
        var bounds = LocalBounds;
        var world = Owner.World;
        if (!bounds.Transform(world).Contains(point)) return false;
        return world.M12 == 0 && world.M21 == 0 || bounds.Contains(new(Owner.ToLocal(new(point, 0)).X, Owner.ToLocal(new(point, 0)).Y));
    }

    /// <summary>Where it stands among the things that are drawn: a later one covers an earlier one.</summary>
    internal long DrawAt
    {
        get
        {
            if (Owner.Get<UIWidget>() is { IsActiveAndEnabled: true } own) return own.DrawAt;
            // Without a widget of its own it lies just behind the first one below it.
            return Owner.GetBelow<UIWidget>() is { } first ? first.DrawAt - 1 : UIPanel.Above(Owner).OrderOver(0);
        }
    }
}
