/*
 * Grows, intersects and transforms immutable rectangles, with crossed sides standing for
 * "nothing", so a union can start from Empty and a failed intersection needs no separate flag.
 */
namespace Realm.Engine.Ui;

/// <summary>A rectangle in the space of some object, in units of the interface.</summary>
public readonly record struct UIBounds(float Left, float Bottom, float Right, float Top)
{
    /// <summary>
    /// Sides are crossed at the float limits, so the first With takes over the point or rectangle
    /// it is given unchanged.
    /// </summary>
    public static readonly UIBounds Empty = new(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
    /// <summary>
    /// Strict, so a single point or a line is not empty, though its width or height is 0.
    /// </summary>
    public bool IsEmpty => Left > Right || Bottom > Top;
    public float Width => IsEmpty ? 0 : Right - Left;
    public float Height => IsEmpty ? 0 : Top - Bottom;
    public Vector2 Center => IsEmpty ? default : new((Left + Right) / 2, (Bottom + Top) / 2);
    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;
    /// <summary>
    /// Touching edges do not overlap, whereas Contains counts the edges in.
    /// </summary>
    public bool Overlaps(in UIBounds other) => other.Left < Right && other.Right > Left && other.Bottom < Top && other.Top > Bottom;
    public UIBounds With(Vector2 point) => new(Math.Min(Left, point.X), Math.Min(Bottom, point.Y), Math.Max(Right, point.X), Math.Max(Top, point.Y));
    public UIBounds With(in UIBounds other) => new(Math.Min(Left, other.Left), Math.Min(Bottom, other.Bottom), Math.Max(Right, other.Right), Math.Max(Top, other.Top));
    /// <summary>
    /// Rectangles that lie apart give crossed sides: 0..2 and 5..6 give Left 5, Right 2, which
    /// IsEmpty reports.
    /// </summary>
    public UIBounds Common(in UIBounds other) => new(Math.Max(Left, other.Left), Math.Max(Bottom, other.Bottom), Math.Min(Right, other.Right), Math.Min(Top, other.Top));

    /// <summary>The upright rectangle around this one after a placement.</summary>
    public UIBounds Transform(in Matrix4x4 by)
    {
        // Without this, the reordering below would uncross the sides and turn nothing into a huge
        // rectangle.
        if (IsEmpty) return Empty;
        if (by.M12 == 0 && by.M21 == 0)
        {
            float x0 = Left * by.M11 + by.M41, x1 = Right * by.M11 + by.M41, y0 = Bottom * by.M22 + by.M42, y1 = Top * by.M22 + by.M42;
            // A negative scale swaps sides: 1..3 times -2 plus 10 gives 8 and 4, stored as 4..8.
            return new(Math.Min(x0, x1), Math.Min(y0, y1), Math.Max(x0, x1), Math.Max(y0, y1));
        }
        // Turned or skewed, any corner may become the outermost, so all four are gathered; a
        // square turned by 45 degrees comes out about 1.41 times as wide.
        return Empty.With(Corner(Left, Bottom, by)).With(Corner(Left, Top, by)).With(Corner(Right, Top, by)).With(Corner(Right, Bottom, by));

        static Vector2 Corner(float x, float y, in Matrix4x4 by) => Vector2.Transform(new(x, y), by);
    }
}
