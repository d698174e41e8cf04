/*
 * Turns one picture part into quads on a QuadList, in three ways: nine slices, repeated tiles, or
 * a partial fill. Each entry method works out matching positions in the box and in the picture,
 * and nothing is kept between calls. Straight and complete fills need a single quad; radial ones
 * walk clockwise from corner to corner of a unit square, with NextCorner choosing the angle,
 * Border the point on the rim, and Set mapping that point to box and picture alike.
 */
namespace Realm.Engine.Ui;

/// <summary>Ways to lay a picture part over a rectangle.</summary>
static class Shapes
{
    /// <summary>Nine parts; <paramref name="edge"/> and <paramref name="edgeParts"/> are left, bottom, right, top in units and in parts of the picture.</summary>
    public static void Sliced(QuadList to, in PicturePart part, in UIBounds box, Vector4 edge, Vector4 edgeParts, Color32 tint, byte grey)
    {
        // Too small for its corners: they shrink together.
        float fitX = Math.Min(1, box.Width / Math.Max(0.001f, edge.X + edge.Z)), fitY = Math.Min(1, box.Height / Math.Max(0.001f, edge.Y + edge.W));
        float u = part.Right - part.Left, v = part.Top - part.Bottom;
        // Width and height shrink by their own factors. A box 30 wide with edges 20 and 40 gets
        // fitX 0.5, so its corners take 10 and 20 and the middle column has no width left.
        Span<float> x = [box.Left, box.Left + edge.X * fitX, box.Right - edge.Z * fitX, box.Right];
        Span<float> y = [box.Bottom, box.Bottom + edge.Y * fitY, box.Top - edge.W * fitY, box.Top];
        // The cuts in the picture ignore fitX and fitY, so a shrunken corner is squeezed, not
        // cropped.
        Span<float> us = [part.Left, part.Left + u * edgeParts.X, part.Right - u * edgeParts.Z, part.Right];
        Span<float> vs = [part.Bottom, part.Bottom + v * edgeParts.Y, part.Top - v * edgeParts.W, part.Top];
        for (int row = 0; row < 3; row++)
        {
            if (y[row + 1] - y[row] < 0.001f) continue;
            for (int column = 0; column < 3; column++)
                if (x[column + 1] - x[column] >= 0.001f)
                    to.Add(part.Picture, x[column], y[row], x[column + 1], y[row + 1], us[column], vs[row], us[column + 1], vs[row + 1], tint, tint, grey);
        }
    }

    public static void Tiled(QuadList to, in PicturePart part, in UIBounds box, float width, float height, Color32 tint, byte grey)
    {
        // A step of zero or less would never bring the loops to their end.
        if (width < 1 || height < 1) return;
        // The margin keeps rounding in the repeated sums from adding a sliver of a tile at the far
        // edge.
        for (float y = box.Bottom; y < box.Top - 0.01f; y += height)
            for (float x = box.Left; x < box.Right - 0.01f; x += width)
            {
                // The last tile is cropped, not squeezed: a box 25 wide with tiles of 10 ends in
                // one of 5, which shows the left half of the part.
                float w = Math.Min(width, box.Right - x), h = Math.Min(height, box.Top - y);
                to.Add(part.Picture, x, y, x + w, y + h, part.Left, part.Bottom,
                    part.Left + (part.Right - part.Left) * w / width, part.Bottom + (part.Top - part.Bottom) * h / height, tint, tint, grey);
            }
    }

    public static void Filled(QuadList to, in PicturePart part, in UIBounds box, FillDirection direction, float amount, bool invert, Color32 tint, byte grey)
    {
        if (amount <= 0) return;
        if (amount >= 1 || direction is FillDirection.Horizontal or FillDirection.Vertical)
        {
            // Inverted, the fill grows from the right or the top: 0.25 covers 0.75 to 1.
            float first = invert ? 1 - amount : 0, until = first + amount;
            var (x0, x1, y0, y1) = amount >= 1 ? (0f, 1f, 0f, 1f) : direction == FillDirection.Horizontal ? (first, until, 0, 1) : (0, 1, first, until);
            float u = part.Right - part.Left, v = part.Top - part.Bottom;
            to.Add(part.Picture, box.Left + box.Width * x0, box.Bottom + box.Height * y0, box.Left + box.Width * x1, box.Bottom + box.Height * y1,
                part.Left + u * x0, part.Bottom + v * y0, part.Left + u * x1, part.Bottom + v * y1, tint, tint, grey);
            return;
        }
        // A fan around a centre: the full turn starts at the top, the half turn at the left, the quarter at the top left. Clockwise.
        var (centre, start, sweep) = direction switch
        {
            FillDirection.Radial90 => (new Vector2(0, 0), 90f, 90f),
            FillDirection.Radial180 => (new Vector2(0.5f, 0), 180f, 180f),
            _ => (new Vector2(0.5f, 0.5f), 90f, 360f),
        };
        float end = start - sweep * amount;
        // Inverted, the fan covers the last stretch of the same sweep. A quarter turn at 0.25 runs
        // from 90 to 67.5, inverted from 22.5 to 0.
        if (invert) (start, end) = (start - sweep + sweep * amount, start - sweep);
        var last = Border(centre, start);
        for (float angle = start; angle > end + 0.001f;)
        {
            float next = NextCorner(centre, angle, end);
            var point = Border(centre, next);
            // Two of the four corners lie on the centre, so the quad shows as a triangle.
            var corners = to.Add(part.Picture);
            Set(ref corners[0], centre, part, box, tint, grey);
            Set(ref corners[1], last, part, box, tint, grey);
            Set(ref corners[2], point, part, box, tint, grey);
            Set(ref corners[3], centre, part, box, tint, grey);
            (angle, last) = (next, point);
        }
    }

    /// <summary>The next angle, turning clockwise, at which the ray passes a corner of the unit square.</summary>
    static float NextCorner(Vector2 centre, float angle, float end)
    {
        float next = end;
        for (int corner = 0; corner < 4; corner++)
        {
            // Bit 0 of the number is the corner's x and bit 1 its y. The angle is then brought
            // below the current one by whole turns; the small margin passes over the corner just
            // reached, or the fan would stand still.
            float at = MathF.Atan2((corner >> 1) - centre.Y, (corner & 1) - centre.X) * 180 / MathF.PI;
            while (at >= angle - 0.01f) at -= 360;
            while (at < angle - 360) at += 360;
            // Clockwise angles fall, so the greatest is the nearest, and never beyond the end.
            next = Math.Max(next, at);
        }
        return next;
    }

    /// <summary>Where a ray at an angle leaves the unit square.</summary>
    static Vector2 Border(Vector2 centre, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        float far = 1e6f;
        // The nearest side wins. Directions almost parallel to a side are left out: with the
        // centre on the rim, a rounding error in the sine or cosine would otherwise give distance
        // 0.
        if (cos > 1e-5f) far = Math.Min(far, (1 - centre.X) / cos);
        if (cos < -1e-5f) far = Math.Min(far, -centre.X / cos);
        if (sin > 1e-5f) far = Math.Min(far, (1 - centre.Y) / sin);
        if (sin < -1e-5f) far = Math.Min(far, -centre.Y / sin);
        return centre + new Vector2(cos, sin) * far;
    }

    static void Set(ref QuadVertex corner, Vector2 at, in PicturePart part, in UIBounds box, Color32 tint, byte grey) => corner = new(
        new(box.Left + box.Width * at.X, box.Bottom + box.Height * at.Y, 0),
        new(part.Left + (part.Right - part.Left) * at.X, part.Bottom + (part.Top - part.Bottom) * at.Y), tint, grey);
}
