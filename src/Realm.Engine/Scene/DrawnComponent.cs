namespace Realm.Engine.Scene;

/// <summary>Something drawn in the world or in a window, with its place in the order.</summary>
public abstract class DrawnComponent : Component, IDrawn
{
    [OwnState] DrawPlace place;

    /// <summary>Steps in front of (or behind) the place of the group, or of the object's row when there is no group.</summary>
    public int OrderStep { get; set; }

    /// <summary>The nearest group on the object or above it.</summary>
    public DrawGroup? Group => place.Group(Owner);

    /// <summary>The alpha of all that it belongs to.</summary>
    private protected float AlphaAround => place.Alpha(Owner);
    private protected ClipRect ClipAround(Camera camera) => place.Clip(Owner, camera);

    public long DrawAt => place.Order(Owner, onGround: OrderStep < 0) + OrderStep;

    public abstract void Draw(Camera camera, IDrawQueue queue);
}
