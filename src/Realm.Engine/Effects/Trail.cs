namespace Realm.Engine.Effects;

/// <summary>
/// A band that the object draws behind itself and that fades after a while. By default it faces the camera; as the trace of a
/// blade it is spanned by the object's up axis.
/// </summary>
public sealed class Trail : MovingComponent, IDrawn, IAlpha
{
    struct Point
    {
        public Vector3 Place, Edge;
        public double Born;
    }

    static QuadVertex[] corners = new QuadVertex[256];

    [OwnState] Point[] points = new Point[16];
    [OwnState] int first, count;
    [OwnState] SceneSprite picture;
    [OwnState] DrawPlace place;

    /// <summary>Seconds that a point stays.</summary>
    public float time = 0.3f;
    /// <summary>Shorter movements add no point.</summary>
    public float minDistance = 0.05f;
    public float width = 0.2f;
    /// <summary>Factors of the width and colours from the fresh end to the old one, evenly spread.</summary>
    public float[] widths = [1, 0];
    public Vector4[] colors = [Vector4.One, new(1, 1, 1, 0)];
    /// <summary>Spanned by the object's up axis, as a blade is, instead of facing the camera.</summary>
    public bool blade;
    public bool additive;
    public string sprite = "", atlas = "";
    public Picture? texture;
    /// <summary>Off: what is there fades, and nothing is added.</summary>
    public bool emitting = true;

    public float Alpha { get; set; } = 1;
    public int OrderStep { get; set; }
    public int pointCount => count;

    /// <summary>Takes the whole band away, for instance when the object was set down elsewhere.</summary>
    public void Clear() => count = 0;

    protected internal override void Activated()
    {
        base.Activated();
        Clear();
    }

    ref Point At(int index) => ref points[(first + index) % points.Length];

    internal override void Advance()
    {
        double now = Platform.Clocks.Game;
        while (count > 0 && now - At(0).Born > time)
        {
            first = (first + 1) % points.Length;
            count--;
        }
        if (!emitting) return;
        var here = new Point { Place = Owner.Position, Edge = Owner.Up * (width * Owner.WorldScale.Y), Born = now };
        // The last point travels with the object until it is far enough from the one before.
        if (count > 1 && !Moved(At(count - 2), here)) { At(count - 1) = here; return; }
        if (count == points.Length)
        {
            var more = new Point[points.Length * 2];
            for (int i = 0; i < count; i++) more[i] = At(i);
            (points, first) = (more, 0);
        }
        count++;
        At(count - 1) = here;
    }

    /// <summary>A blade's point sweeps while its hilt may stand still.</summary>
    bool Moved(in Point from, in Point to) =>
        Vector3.Distance(from.Place, to.Place) >= minDistance || blade && Vector3.Distance(from.Place + from.Edge, to.Place + to.Edge) >= minDistance;

    public void Draw(Camera camera, IDrawQueue queue)
    {
        if (count < 2 || !picture.Find(sprite, atlas, texture)) return;
        var tint = new Vector4(place.Group(Owner)?.Tint ?? Vector3.One, Alpha * place.Alpha(Owner));
        if (tint.W <= 0) return;

        int most = (count - 1) * Smoothing * 4;
        if (corners.Length < most) corners = new QuadVertex[most * 2];
        var forward = camera.Owner.Forward;
        var (from, to) = picture.Cell(0, 1, 1);
        // A soft glow has no light at its rim: the band takes its middle column.
        if (sprite.Length == 0 && texture == null) from.X = to.X = 0.5f;
        int at = 0;
        var before = Cut(0, 0, forward, tint);
        for (int i = 0; i < count - 1; i++)
        {
            int steps = Bends(i) || Bends(i + 1) ? Smoothing : 1;
            for (int step = 1; step <= steps; step++)
            {
                var next = Cut(i, (float)step / steps, forward, tint);
                float u = float.Lerp(to.X, from.X, before.Age), nextU = float.Lerp(to.X, from.X, next.Age);
                corners[at++] = new(before.Low, new(u, from.Y), before.Color);
                corners[at++] = new(before.High, new(u, to.Y), before.Color);
                corners[at++] = new(next.High, new(nextU, to.Y), next.Color);
                corners[at++] = new(next.Low, new(nextU, from.Y), next.Color);
                before = next;
            }
        }
        queue.Quads(place.Order(Owner) + OrderStep, picture.Picture, place.Clip(Owner, camera), corners.AsSpan(0, at));
    }

    /// <summary>A fast blow passes in a few frames; its trace is round all the same.</summary>
    const int Smoothing = 6;

    /// <summary>Whether the band turns at a point.</summary>
    bool Bends(int index)
    {
        if (index <= 0 || index >= count - 1) return false;
        ref Point a = ref At(index - 1), b = ref At(index), c = ref At(index + 1);
        return Turned(b.Place - a.Place, c.Place - b.Place) || blade && Turned(b.Edge, c.Edge);

        static bool Turned(Vector3 one, Vector3 other) => Vector3.Dot(one, other) < 0.99f * one.Length() * other.Length();
    }

    /// <summary>The band's two edges between a point and the next.</summary>
    (Vector3 Low, Vector3 High, Color32 Color, float Age) Cut(int index, float part, Vector3 forward, Vector4 tint)
    {
        ref Point a = ref At(Math.Max(index - 1, 0)), b = ref At(index), c = ref At(index + 1), d = ref At(Math.Min(index + 2, count - 1));
        double born = b.Born + (c.Born - b.Born) * part;
        float age = Math.Clamp((float)(Platform.Clocks.Game - born) / time, 0, 1), factor = Tints.Over(widths, age);
        var at = Curve(a.Place, b.Place, c.Place, d.Place, part);
        var color = Tints.Corner(Tints.Over(colors, age) * tint, additive);
        if (blade) return (at, at + Swing(b.Edge, c.Edge, part) * factor, color, age);
        var way = Curve(a.Place, b.Place, c.Place, d.Place, part + 0.05f) - Curve(a.Place, b.Place, c.Place, d.Place, part - 0.05f);
        var side = Vector3.Cross(forward, way);
        side = side.LengthSquared() < 1e-12f ? default : Vector3.Normalize(side) * (b.Edge.Length() * factor / 2);
        return (at - side, at + side, color, age);
    }

    /// <summary>Turns from one edge to the next instead of cutting the corner between their points.</summary>
    static Vector3 Swing(Vector3 from, Vector3 to, float part)
    {
        float angle = MathF.Acos(Math.Clamp(Vector3.Dot(from, to) / Math.Max(1e-9f, from.Length() * to.Length()), -1, 1)), sin = MathF.Sin(angle);
        return sin < 0.01f ? Vector3.Lerp(from, to, part) : (from * MathF.Sin((1 - part) * angle) + to * MathF.Sin(part * angle)) / sin;
    }

    /// <summary>A smooth line from b to c that comes from a and leads to d.</summary>
    static Vector3 Curve(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
}
