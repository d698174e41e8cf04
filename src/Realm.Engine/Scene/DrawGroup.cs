namespace Realm.Engine.Scene;

/// <summary>Order numbers of things that stand in the world: first the layer of their kind, then the lower row in front.</summary>
public static class DrawOrder
{
    /// <summary>Numbers that one place offers to things which lie above each other there.</summary>
    public const int Steps = 256;

    public static long World(int layer, float row, int step = 0) =>
        ((long)(layer + 1024) << 40) + (long)Math.Clamp((10_000 - row) * 1000, 0, 100_000_000) * Steps + step;
}

/// <summary>
/// Values for everything drawn on an object and below it, also for what is attached later: place in the drawing order, alpha,
/// tint. An actor carries one on its root, so that its parts stand in the picture as one.
/// </summary>
public sealed class DrawGroup : Component, IAlpha
{
    public long DrawAt { get; set; }
    public float Alpha { get; set; } = 1;
    public Vector3 Tint { get; set; } = Vector3.One;
    /// <summary>Light added to the colours, for hit flashes.</summary>
    public Vector3 Glow { get; set; }
    /// <summary>Replaces the rim light of the models.</summary>
    public Vector3? RimColor { get; set; }
    public float? RimPower { get; set; }
}

/// <summary>Something drawn in the world or in a window, with its place in the order.</summary>
public abstract class DrawnComponent : Component, IDrawn
{
    [OwnState] DrawGroup? group;
    [OwnState] int groupVersion = -1;

    /// <summary>Steps in front of (or behind) the place of the group, or of the object's row when there is no group.</summary>
    public int OrderStep { get; set; }

    /// <summary>The nearest group on the object or above it.</summary>
    public DrawGroup? Group
    {
        get
        {
            int version = Platform.Scene.ShapeVersion;
            if (groupVersion == version) return group;
            groupVersion = version;
            return group = Owner.GetAbove<DrawGroup>();
        }
    }

    public long DrawAt => (Group?.DrawAt ?? DrawOrder.World(0, Owner.Position.Y)) + OrderStep;

    public abstract void Draw(Camera camera, IDrawQueue queue);
}
