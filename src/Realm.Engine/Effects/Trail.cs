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
        if (count > 1 && Vector3.Distance(At(count - 2).Place, here.Place) < minDistance) { At(count - 1) = here; return; }
        if (count == points.Length)
        {
            var more = new Point[points.Length * 2];
            for (int i = 0; i < count; i++) more[i] = At(i);
            (points, first) = (more, 0);
        }
        count++;
        At(count - 1) = here;
    }

    public void Draw(Camera camera, IDrawQueue queue)
    {
        if (count < 2 || !picture.Find(sprite, atlas, texture)) return;
        var group = place.Group(Owner);
        var tint = new Vector4(group?.Tint ?? Vector3.One, Alpha * (group?.Alpha ?? 1));
        if (tint.W <= 0) return;

        if (corners.Length < count * 4) corners = new QuadVertex[count * 8];
        var forward = camera.Owner.Forward;
        var (from, to) = picture.Cell(0, 1, 1);
        // A soft glow has no light at its rim: the band takes its middle column.
        if (sprite.Length == 0 && texture == null) from.X = to.X = 0.5f;
        double now = Platform.Clocks.Game;
        int at = 0;
        Vector3 lowBefore = default, highBefore = default;
        Color32 colorBefore = default;
        float uBefore = 0;
        for (int i = count - 1; i >= 0; i--)
        {
            ref var point = ref At(i);
            float age = Math.Clamp((float)(now - point.Born) / time, 0, 1), factor = Tints.Over(widths, age);
            Vector3 low, high;
            if (blade) (low, high) = (point.Place, point.Place + point.Edge * factor);
            else
            {
                var way = At(Math.Min(i + 1, count - 1)).Place - At(Math.Max(i - 1, 0)).Place;
                var side = Vector3.Cross(forward, way);
                side = side.LengthSquared() < 1e-12f ? default : Vector3.Normalize(side) * (point.Edge.Length() * factor / 2);
                (low, high) = (point.Place - side, point.Place + side);
            }
            var color = Tints.Corner(Tints.Over(colors, age) * tint, additive);
            float u = float.Lerp(to.X, from.X, age);
            if (i < count - 1)
            {
                corners[at++] = new(low, new(u, from.Y), color);
                corners[at++] = new(high, new(u, to.Y), color);
                corners[at++] = new(highBefore, new(uBefore, to.Y), colorBefore);
                corners[at++] = new(lowBefore, new(uBefore, from.Y), colorBefore);
            }
            (lowBefore, highBefore, colorBefore, uBefore) = (low, high, color, u);
        }
        queue.Quads(place.Order(Owner) + OrderStep, picture.Picture, ClipRect.None, corners.AsSpan(0, at));
    }
}
