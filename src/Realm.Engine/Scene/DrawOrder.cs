using Realm.Engine.Ui;

namespace Realm.Engine.Scene;

/// <summary>Order numbers of things that stand in the world: first the layer of their kind, then the lower row in front.</summary>
public static class DrawOrder
{
    /// <summary>How many groups may share a row, and how many steps before and behind its own place each of them has.</summary>
    internal const int Places = 128, Steps = 64;

    /// <summary>Over all windows of a pass.</summary>
    internal const long OverAll = long.MaxValue / 2;

    /// <summary>A layer before those of all actors.</summary>
    internal const int Front = 16;

    public static long World(int layer, float row, int step = 0) =>
        ((long)(layer + 1024) << 40) + (long)Math.Clamp((10_000 - row) * 1000, 0, 100_000_000) * (Places * Steps) + Steps / 2 + step;

    /// <summary>
    /// The row of something that may hang before or behind the ground's plane, seen by the camera of the scene: first where it shows,
    /// then each unit nearer to the camera is a row in front.
    /// </summary>
    public static float Row(Vector3 place) => place.Y + place.Z * (0.17364816f / 0.9848077f) + place.Z;

    /// <summary>The layer of something that hangs before the ground's plane: bodies stand a unit nearer to the camera for each of theirs.</summary>
    public static int Layer(Vector3 place) => Math.Clamp((int)MathF.Round(-place.Z / 0.9848077f), 0, Front);
}

/// <summary>Where an object's pictures stand in the drawing order, the group that it belongs to, and the window that it stands in.</summary>
struct DrawPlace
{
    DrawGroup? group;
    UIPanel? panel;
    UIWidget? widget;
    EffectTime? effect;
    bool scrolls;
    int version;

    /// <summary>The nearest group on the object or above it.</summary>
    public DrawGroup? Group(SceneObject owner)
    {
        int now = Platform.Scene.ShapeVersion + 1;
        if (version == now) return group;
        version = now;
        (group, panel, widget, effect, scrolls) = (null, null, null, null, false);
        for (SceneObject? node = owner; node != null && panel == null; node = node.Parent)
            for (int i = 0; i < node.Components.Count; i++)
                switch (node.Components[i])
                {
                    case DrawGroup found: group ??= found; break;
                    case UIWidget around: widget ??= around; break;
                    case UIPanel window: panel = window; break;
                    case UIScrollView: scrolls = true; break;
                    case EffectTime whole: effect = whole; break;
                }
        return group;
    }

    /// <summary>A light in a list ends where the list does. Elsewhere it may shine beyond its panel.</summary>
    public ClipRect Clip(SceneObject owner, Camera camera)
    {
        Group(owner);
        return scrolls && panel.Alive() ? panel.ClipFor(camera) : ClipRect.None;
    }

    /// <summary>
    /// Where its group stands. Without one it stands in its row of the world, an effect with all its parts in that of the whole: in
    /// front of the body that it hangs on, before everybody if it asks for that, and behind them when it lies on the ground. In a
    /// window where nobody gave it a place it is on top, and among the windows it is over all.
    /// </summary>
    public long Order(SceneObject owner, bool onGround = false)
    {
        var at = Group(owner);
        if (panel.Alive() && at is not { Bound: true }) return panel.OrderOver(0);
        if (at != null) return at.DrawAt;
        if ((UIRoot.InterfaceLayers & 1 << owner.Layer) != 0) return DrawOrder.OverAll;
        // Followers are a frame late, and must not change sides for that.
        const float near = 0.1f;
        var place = (effect?.Owner ?? owner).Position;
        int layer = effect == null || onGround ? 0 : effect.front ? DrawOrder.Front : DrawOrder.Layer(place);
        return DrawOrder.World(layer, DrawOrder.Row(place) + (onGround ? near : -near));
    }

    /// <summary>The alpha of all that it belongs to. In a window it fades with what is around it, and with the window it is put away on layer 0.</summary>
    public float Alpha(SceneObject owner)
    {
        float own = Group(owner)?.Alpha ?? 1;
        if (!panel.Alive()) return own;
        if (owner.Layer == Layers.Default) return 0;
        panel.Update();
        return own * (widget.Alive() && widget.IsActiveAndEnabled ? widget.FinalAlpha : panel.FinalAlpha);
    }
}
