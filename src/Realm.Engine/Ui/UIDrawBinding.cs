namespace Realm.Engine.Ui;

/// <summary>
/// Puts effects and models on this object and below it into the interface's drawing order: just in front of a widget (step 1),
/// just behind it (step −1), or on top of the panel they stand in when there is no widget. From step 1000 on they lie over
/// every panel of their pass.
/// </summary>
public sealed class UIDrawBinding : Component
{
    [OwnState] UIWidget? bound;
    [OwnState] DrawGroup? group;

    public UIWidget? target { get; set; }
    public int step { get; set; } = 1;

    /// <summary>Binds an object; a second call moves the binding.</summary>
    public static UIDrawBinding Bind(SceneObject node, UIWidget? target, int step = 1)
    {
        var binding = node.GetOrAdd<UIDrawBinding>();
        (binding.target, binding.step) = (target, step);
        if (binding.IsActiveAndEnabled) binding.Follow();
        return binding;
    }

    protected internal override void Activated()
    {
        group = Owner.GetOrAdd<DrawGroup>();
        group.Bound = true;
        UIRoot.Bindings.Add(this);
    }

    protected internal override void Deactivated()
    {
        UIRoot.Bindings.Remove(this);
        group?.Bound = false;
        Hold(null);
    }

    void Hold(UIWidget? widget)
    {
        if (bound == widget) return;
        if (bound != null) { bound.Bound--; bound.Panel?.ContentChanged(); }
        bound = widget;
        if (bound != null) { bound.Bound++; bound.Panel?.ContentChanged(); }
    }

    /// <summary>Once a frame, before the draw list is made.</summary>
    internal void Follow()
    {
        if (group == null) return;
        var widget = target.Alive() && target.IsActiveAndEnabled ? target : null;
        Hold(widget);
        if (step >= 1000) group.DrawAt = DrawOrder.OverAll + step;
        else if (widget?.Panel is { } panel)
        {
            panel.Update();
            group.DrawAt = widget.DrawAt + Math.Clamp(step, -31, 31);
        }
        else group.DrawAt = UIPanel.Above(Owner).OrderOver(step);
    }
}
