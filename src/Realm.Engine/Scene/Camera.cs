namespace Realm.Engine.Scene;

/// <summary>
/// An orthographic camera: draws the objects of its layers, looking along its forward axis. Cameras draw in the order of
/// <see cref="Depth"/>, each over what the earlier ones drew.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Half the height of the view in world units.</summary>
    public float Size { get; set; } = 4;
    /// <summary>Where its place is seen, from −1 (the left edge) to 1; 0 is the middle.</summary>
    public float Shift { get; set; }
    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 1000;
    public int Depth
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!IsActiveNow) return;
            Deactivated();
            Activated();
        }
    }
    public int LayerMask { get; set; } = Layers.Mask(Layers.Default);
    /// <summary>Layers whose widgets get touches through this camera; 0 blocks all input.</summary>
    public int EventMask { get; set; } = -1;
    /// <summary>None leaves what earlier cameras drew.</summary>
    public Color32? Background { get; set; }
    /// <summary>Draws into this picture instead of the window.</summary>
    public RenderPicture? Target { get; set; }

    /// <summary>Those that draw, in the order in which they do.</summary>
    public static IReadOnlyList<Camera> All => Platform.Scene.Cameras;

    /// <summary>The first camera that draws this layer; one that draws into a picture only when the window shows it nowhere.</summary>
    public static Camera? Of(int layer)
    {
        Camera? aside = null;
        foreach (var camera in Platform.Scene.Cameras)
        {
            if ((camera.LayerMask & 1 << layer) == 0) continue;
            if (camera.Target == null) return camera;
            aside ??= camera;
        }
        return aside;
    }

    protected internal override void Activated()
    {
        var all = Platform.Scene.Cameras;
        int at = all.Count;
        while (at > 0 && all[at - 1].Depth > Depth) at--;
        all.Insert(at, this);
    }

    protected internal override void Deactivated() => Platform.Scene.Cameras.Remove(this);

    public int PixelWidth => Target?.Width ?? Platform.Window.Width;
    public int PixelHeight => Target?.Height ?? Platform.Window.Height;
    public float Aspect => (float)PixelWidth / Math.Max(1, PixelHeight);

    /// <summary>From the world to the view: x and y from −1 to 1, z from 0 (near) to 1 (far).</summary>
    public Matrix4x4 ViewProjection
    {
        get
        {
            // Every name plate and bar asks for it each frame.
            var state = (Owner.PlaceVersion, Size, Aspect, Shift, Near, Far);
            if (state == projectedFrom) return projection;
            var place = Matrix4x4.CreateFromQuaternion(Owner.Rotation);
            place.Translation = Owner.Position;
            Matrix4x4.Invert(place, out var view);
            var shape = Matrix4x4.CreateScale(1 / (Size * Aspect), 1 / Size, 1 / (Far - Near));
            (shape.M41, shape.M43) = (Shift, -Near / (Far - Near));
            projectedFrom = state;
            return projection = view * shape;
        }
    }
    [OwnState] (int Place, float Size, float Aspect, float Shift, float Near, float Far) projectedFrom;
    [OwnState] Matrix4x4 projection;

    /// <summary>Whether a ball reaches into the picture. Depth is not looked at: the scene is flat.</summary>
    internal bool Sees(Vector3 centre, float radius)
    {
        var at = Vector3.Transform(centre, ViewProjection);
        return (MathF.Abs(at.X) - 1) * Size * Aspect <= radius && (MathF.Abs(at.Y) - 1) * Size <= radius;
    }

    /// <summary>x and y from 0 (lower left) to 1, z = distance in front of the camera.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var at = Vector3.Transform(point, ViewProjection);
        return new((at.X + 1) / 2, (at.Y + 1) / 2, Near + at.Z * (Far - Near));
    }

    public Vector3 ViewportToWorld(Vector3 point) =>
        Owner.Position
        + Owner.Right * ((point.X * 2 - 1 - Shift) * Size * Aspect)
        + Owner.Up * ((point.Y * 2 - 1) * Size)
        + Owner.Forward * point.Z;

    /// <summary>Pixels from the lower left.</summary>
    public Vector3 WorldToScreen(Vector3 point) => WorldToViewport(point) * new Vector3(PixelWidth, PixelHeight, 1);

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(point / new Vector3(PixelWidth, PixelHeight, 1));
}
