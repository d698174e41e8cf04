namespace Realm.Engine.Ui;

/// <summary>
/// Keeps a widget as wide as the screen. What was placed in it by its left or right side goes along with that side, and what was placed by both
/// gets wider.
/// </summary>
public sealed class UIFullScreen : Component
{
    /// <summary>The width that everything inside stands for now; a copy takes it over with the places.</summary>
    float width = DesignWidth;

    /// <summary>Layouts are written for this width.</summary>
    internal const float DesignWidth = 1440;

    protected internal override void Activated()
    {
        UIRoot.Resized += Fit;
        Fit();
    }

    protected internal override void Deactivated() => UIRoot.Resized -= Fit;

    void Fit()
    {
        float grow = UIRoot.Width - width;
        if (grow == 0) return;
        width = UIRoot.Width;
        if (Owner.Get<UIWidget>() is { } widget) widget.width = (int)MathF.Ceiling(width);
        foreach (var child in Owner.Children) Follow(child, grow);
    }

    static void Follow(SceneObject node, float grow)
    {
        if (node.Get<UISide>() is not { } side) return;
        var widget = node.Get<UIWidget>();
        float part = side.Stretches ? (widget?.PivotPart.X ?? 0.5f) - 0.5f : side.Part;
        node.LocalPosition += new Vector3(grow * part, 0, 0);
        if (!side.Stretches) return;
        if (widget != null) widget.width += (int)MathF.Round(grow);
        foreach (var child in node.Children) Follow(child, grow);
    }
}

/// <summary>The side that a part of a layout was placed by.</summary>
sealed class UISide : Component
{
    /// <summary>−0.5 left, 0 middle, 0.5 right.</summary>
    public float Part;
    public bool Stretches;
}
