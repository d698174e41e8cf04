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
        var (needed, place) = Needed();
        float wanted = Math.Min(
            Math.Min(Part(-needed.Left * fullScale.X, UIRoot.Width / 2 + place.X), Part(needed.Right * fullScale.X, UIRoot.Width / 2 - place.X)),
            Math.Min(Part(-needed.Bottom * fullScale.Y, UIRoot.Height / 2 + place.Y), Part(needed.Top * fullScale.Y, UIRoot.Height / 2 - place.Y)));
        if (wanted == factor) return;
        factor = wanted;
        Owner.LocalScale = fullScale * factor;
        Owner.Get<TweenScale>()?.to = Owner.LocalScale;
        foreach (var anchor in Owner.AllBelow<UIAnchor>()) anchor.Place();

        // What fits exactly is meant to reach the edge.
        static float Part(float needed, float room) => needed <= room + 0.5f ? 1 : Math.Max(room - Margin, 1) / needed;
    }

    /// <summary>What the window takes at its full size around its own middle, and where that stands on the screen.</summary>
    (UIBounds Around, Vector2 Place) Needed()
    {
        if (Owner.GetBelow<UIFullScreen>() != null || !Matrix4x4.Invert(Owner.World, out var toWindow)) return default;
        var all = UIBounds.Empty;
        Gather(Owner);
        if (all.IsEmpty) return default;
        var place = new Vector2(Owner.LocalPosition.X, Owner.LocalPosition.Y);
        if (place == default || all.Left < -place.X && all.Right > -place.X) return (all, place);
        // One that code has put beside the middle, as a tip beside its cell, is kept on the screen by that code.
        return (new(-all.Width / 2, -all.Height / 2, all.Width / 2, all.Height / 2), default);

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
