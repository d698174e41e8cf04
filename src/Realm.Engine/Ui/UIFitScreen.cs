namespace Realm.Engine.Ui;

/// <summary>Makes a window smaller while the screen is too narrow or too low for it. One made for the whole screen is left alone.</summary>
public sealed class UIFitScreen : Component
{
    const float Margin = 8;

    [OwnState] float factor = 1;
    [OwnState] Vector3 fullScale;

    internal float Factor => factor;

    protected internal override void Created() => fullScale = Owner.LocalScale;

    protected internal override void Activated() => UIRoot.Resized += Fit;

    protected internal override void Deactivated() => UIRoot.Resized -= Fit;

    public void Fit()
    {
        var needed = Needed() * new Vector2(fullScale.X, fullScale.Y);
        // What fits exactly is meant to reach the edge.
        float wanted = Math.Min(Part(needed.X, UIRoot.Width), Part(needed.Y, UIRoot.Height));
        if (wanted == factor) return;
        factor = wanted;
        Owner.LocalScale = fullScale * factor;
        Owner.Get<TweenScale>()?.to = Owner.LocalScale;
        foreach (var anchor in Owner.AllBelow<UIAnchor>()) anchor.Place();

        static float Part(float needed, float room) => needed <= room + 1 ? 1 : Math.Max(room - 2 * Margin, 1) / needed;
    }

    /// <summary>The room that the window takes at its full size.</summary>
    Vector2 Needed()
    {
        if (Owner.GetBelow<UIFullScreen>() != null || !Matrix4x4.Invert(Owner.World, out var toWindow)) return default;
        var all = UIBounds.Empty;
        Gather(Owner);
        if (all.IsEmpty) return default;
        // One that code has put somewhere, as a tip beside its cell, is kept on the screen by that code.
        if (Owner.LocalPosition is not { X: 0, Y: 0 }) return new(all.Width, all.Height);
        return 2 * new Vector2(Math.Max(-all.Left, all.Right), Math.Max(-all.Bottom, all.Top));

        void Gather(SceneObject node)
        {
            if (node != Owner && (!node.Active || node.Get<UIAnchor>() is { container: null })) return;
            var clip = node.Get<UIPanel>() is { clipping: true } panel ? panel.ClipBounds : (UIBounds?)null;
            if ((clip ?? node.Get<UIWidget>()?.LocalBounds)?.Transform(node.World * toWindow) is { } bounds && !IsBackdrop(bounds))
                all = all.With(bounds);
            if (clip != null) return;
            foreach (var child in node.Children) Gather(child);
        }
    }

    /// <summary>Masks, pictures and bands that are meant to run over the screen's edge.</summary>
    static bool IsBackdrop(in UIBounds bounds) => bounds.Width >= UIFullScreen.DesignWidth - 1;
}
