using System.Runtime.CompilerServices;

namespace Realm.Engine.Scene;

// Placement. All matrices take row vectors: world point = local point × World.
public sealed partial class SceneObject
{
    const float Degrees = MathF.PI / 180;

    static int versions;

    /// <summary>Another number after every change of this object's place in the world; followers compare it instead of matrices.</summary>
    public int PlaceVersion => Known.Version;

    /// <summary>The drawn frame for which the object was last set down elsewhere.</summary>
    internal int SetDownFrame => place == null ? 0 : Unsafe.As<Place>(place).SetDownFrame;

    /// <summary>
    /// Says that this object and all below it did not move to where they are now but were put there, so that frames in between
    /// do not show them on the way. Small movements glide, far leaps and new parents never do: only what lies between needs this.
    /// </summary>
    public void SetDown()
    {
        // Who has no place yet was never drawn.
        if (place != null) Unsafe.As<Place>(place).SetDownFrame = Platform.Drawing.Number;
        foreach (var child in Below.Span) child.SetDown();
    }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set { if (localPosition != value) { localPosition = value; Moved(); } }
    }

    public Quaternion LocalRotation
    {
        get => form?.Rotation ?? Quaternion.Identity;
        set { if (LocalRotation != value) { (form ??= new()).Rotation = value; Moved(); } }
    }

    public Vector3 LocalScale
    {
        get => form?.Scale ?? Vector3.One;
        set { if (LocalScale != value) { (form ??= new()).Scale = value; Moved(); } }
    }

    /// <summary>Sets all three at once.</summary>
    public void PlaceLocally(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        if (position == localPosition && rotation == LocalRotation && scale == LocalScale) return;
        localPosition = position;
        if (form != null || rotation != Quaternion.Identity || scale != Vector3.One) (form ??= new()).Set(rotation, scale);
        Moved();
    }

    /// <summary>Degrees about x, y and z; turned about z first, then x, then y.</summary>
    public Vector3 LocalAngles
    {
        get => ToAngles(LocalRotation);
        set => LocalRotation = FromAngles(value);
    }

    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degrees, degrees.X * Degrees, degrees.Z * Degrees);

    public static Vector3 ToAngles(Quaternion turn)
    {
        var m = Matrix4x4.CreateFromQuaternion(turn);
        // The cosine from two entries: near straight up an arc sine would be off by hundredths of a degree.
        float sinX = -m.M32, cosX = MathF.Sqrt(m.M31 * m.M31 + m.M33 * m.M33);
        float x = MathF.Atan2(sinX, cosX);
        // Looking straight up or down, y and z turn about the same axis: give all of it to y.
        var (y, z) = cosX < 1e-3f
            ? (MathF.Atan2(-m.M13, m.M11), 0f)
            : (MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22));
        return new(Positive(x / Degrees), Positive(y / Degrees), Positive(z / Degrees));

        static float Positive(float angle) => angle < -0.0001f ? angle + 360 : MathF.Max(angle, 0);
    }

    public Matrix4x4 World => Known.World;

    Place Known
    {
        get
        {
            if (HasPlace) return Unsafe.As<Place>(place!);
            var local = form == null ? Matrix4x4.Identity : Matrix4x4.CreateScale(form.Scale) * Matrix4x4.CreateFromQuaternion(form.Rotation);
            local.Translation = localPosition;
            var known = Unsafe.As<Place>(place ??= new Place());
            known.World = parentNode == null ? local : local * parentNode.World;
            known.IsValid = true;
            return known;
        }
    }

    bool HasPlace => place != null && Unsafe.As<Place>(place).IsValid;

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = parentNode == null ? value : parentNode.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => parentNode == null ? LocalRotation : Quaternion.Concatenate(LocalRotation, parentNode.Rotation);
        set => LocalRotation = parentNode == null ? value : Quaternion.Concatenate(value, Quaternion.Inverse(parentNode.Rotation));
    }

    public Vector3 Angles
    {
        get => ToAngles(Rotation);
        set => Rotation = FromAngles(value);
    }

    /// <summary>The product of all scales up the tree.</summary>
    public Vector3 WorldScale => parentNode == null ? LocalScale : LocalScale * parentNode.WorldScale;

    // The object's own axes in the world. Setting one turns the object the shortest way to it.
    public Vector3 Right { get => Vector3.Transform(Vector3.UnitX, Rotation); set => Rotation = FromTo(Vector3.UnitX, value); }
    public Vector3 Up { get => Vector3.Transform(Vector3.UnitY, Rotation); set => Rotation = FromTo(Vector3.UnitY, value); }
    public Vector3 Forward { get => Vector3.Transform(Vector3.UnitZ, Rotation); set => LookAt(Position + value); }

    static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        if (to.LengthSquared() < 1e-12f) return Quaternion.Identity;
        to = Vector3.Normalize(to);
        float cos = Vector3.Dot(from, to);
        // Turning right round can go about any axis that stands upright on the way.
        if (cos < -0.99999f) return Quaternion.CreateFromAxisAngle(from.Z == 0 ? Vector3.UnitZ : Vector3.UnitY, MathF.PI);
        return Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + cos));
    }

    /// <summary>The turn whose forward axis points one way and whose up axis points as far as possible the other.</summary>
    public static Quaternion Facing(Vector3 forward, Vector3 up)
    {
        var z = Vector3.Normalize(forward);
        var x = Vector3.Cross(up, z);
        if (x.LengthSquared() < 1e-10f) return FromTo(Vector3.UnitZ, z);
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>Turns towards a rotation in the world by at most so many degrees.</summary>
    public void TurnTowards(Quaternion target, float degrees)
    {
        var now = Rotation;
        float angle = 2 * MathF.Acos(Math.Clamp(MathF.Abs(Quaternion.Dot(now, target)), 0, 1)) / Degrees;
        Rotation = angle <= degrees || angle < 1e-4f ? target : Quaternion.Slerp(now, target, degrees / angle);
    }

    /// <summary>Moves along its own axes.</summary>
    public void MoveAlong(Vector3 way) => Position += Vector3.Transform(way, Rotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 point) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;

    public void LookAt(Vector3 target)
    {
        var way = target - Position;
        if (way.LengthSquared() < 1e-10f) return;
        float flat = MathF.Sqrt(way.X * way.X + way.Z * way.Z);
        Angles = new(MathF.Atan2(-way.Y, flat) / Degrees, MathF.Atan2(way.X, way.Z) / Degrees, 0);
    }

    /// <summary>For all that is hidden for long: its places are worked out anew when somebody asks.</summary>
    internal void ForgetPlaces()
    {
        place = null;
        foreach (var child in Below.Span) child.ForgetPlaces();
    }

    void Moved()
    {
        // While this place is unknown, so are those of all below it.
        if (!HasPlace) return;
        var known = Unsafe.As<Place>(place!);
        (known.IsValid, known.Version) = (false, ++versions);
        foreach (var child in Below.Span) child.Moved();
    }
}
