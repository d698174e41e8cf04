namespace Realm.Game.Common.Motion;

/// <summary>An upright box in the plane of the battle.</summary>
public struct Rectangle(Vector2 center, float width, float height) : IEquatable<Rectangle>
{
    public Vector2 center = center;
    public float width = width;
    public float height = height;

    /// <summary>Stands for "no box".</summary>
    public static Rectangle zero => default;

    /// <summary>The box around four points; how far away they are does not count.</summary>
    public Rectangle(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        : this(Around(Vector3.Min(Vector3.Min(a, b), Vector3.Min(c, d)), Vector3.Max(Vector3.Max(a, b), Vector3.Max(c, d)))) { }

    Rectangle(Rectangle other) : this(other.center, other.width, other.height) { }

    static Rectangle Around(Vector3 low, Vector3 high) => new(new((high.X + low.X) / 2, (high.Y + low.Y) / 2), high.X - low.X, high.Y - low.Y);

    /// <summary>Boxes that only touch do intersect.</summary>
    public readonly bool IsIntersect(Rectangle rect) =>
        !(Math.Abs(center.X - rect.center.X) > (width + rect.width) * 0.5f || Math.Abs(center.Y - rect.center.Y) > (height + rect.height) * 0.5f);

    /// <summary>A point on the border is outside.</summary>
    public readonly bool IsIntersect(Vector2 p) => Math.Abs(p.X - center.X) < width * 0.5f && Math.Abs(p.Y - center.Y) < height * 0.5f;

    public readonly bool Equals(Rectangle rect) => center == rect.center && width == rect.width && height == rect.height;
    public override readonly bool Equals(object? other) => other is Rectangle rect && Equals(rect);
    public override readonly int GetHashCode() => HashCode.Combine(center, width, height);
    public static bool operator ==(Rectangle a, Rectangle b) => a.Equals(b);
    public static bool operator !=(Rectangle a, Rectangle b) => !a.Equals(b);
}
