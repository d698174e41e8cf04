using Realm.Engine.Ui;

namespace Realm.Engine.Scene;

/// <summary>
/// Values for everything drawn on an object and below it, also for what is attached later: place in the drawing order, alpha,
/// tint. An actor carries one on its root, so that its parts stand in the picture as one.
/// </summary>
public sealed class DrawGroup : Component, IAlpha
{
    static int made;
    [OwnState] readonly int place = made++ % DrawOrder.Places;

    /// <summary>The place in the drawing order. What shares one is hidden by distance, as the parts of one body are.</summary>
    public long DrawAt { get; set; }

    /// <summary>A <see cref="UIDrawBinding"/> gives it its place in a window.</summary>
    [OwnState] internal bool Bound;

    /// <summary>Takes a place in the world that no neighbour has, not even one in the same row.</summary>
    public void Stand(int layer, float row) => DrawAt = DrawOrder.World(layer, row) + place * DrawOrder.Steps;

    public float Alpha { get; set; } = 1;
    public Vector3 Tint { get; set; } = Vector3.One;
    /// <summary>Light added to the colours, for hit flashes.</summary>
    public Vector3 Glow { get; set; }
    /// <summary>Replaces the rim light of the models.</summary>
    public Vector3? RimColor { get; set; }
    public float? RimPower { get; set; }
}
