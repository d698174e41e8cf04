/*
 * Computes each pixel by itself from signed distances, negative inside a shape and positive
 * outside. Box measures rounded rectangles, Cover turns a distance into a soft edge, and Draw lays
 * the colours over each other from back to front, so the order of the blends decides what hides
 * what.
 */
using Realm.Engine.Assets;

namespace Realm.Desktop;

/// <summary>The program's own icon: a sword on a blue field with a golden edge, drawn from distances to simple shapes.</summary>
static class WindowIcon
{
    static readonly Vector3 Gold = new(1, 0.80f, 0.42f), DarkGold = new(0.62f, 0.42f, 0.18f), Steel = new(0.93f, 0.96f, 1), DarkSteel = new(0.62f, 0.70f, 0.84f);

    public static PictureData Draw(int size)
    {
        var pixels = new byte[size * size * 4];
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                // The middle is 0, the edges are 1 away, y points up.
                var at = new Vector2((x + 0.5f) / size * 2 - 1, 1 - (y + 0.5f) / size * 2);
                float pixel = 2f / size, field = Box(at, new(0.94f), 0.34f);
                var color = Vector3.Lerp(new(0.16f, 0.21f, 0.42f), new(0.36f, 0.48f, 0.84f), at.Y * 0.5f + 0.5f);
                // The edge is a band 0.12 wide just inside the field: a field distance of -0.06 is
                // its middle, 0 and -0.12 are its borders.
                color = Vector3.Lerp(color, Vector3.Lerp(DarkGold, Gold, at.Y * 0.5f + 0.5f), Cover(MathF.Abs(field + 0.06f) - 0.06f, pixel));

                // The sword points to the upper right: along is its length, across its width.
                float along = (at.X + at.Y) * 0.7071f, across = (at.X - at.Y) * 0.7071f;
                // Full width up to 0.67 along, then narrowing to nothing at the tip, 0.92.
                float width = 0.13f * Math.Min((0.92f - along) * 4, 1);
                float blade = Math.Max(MathF.Abs(across) - width, MathF.Abs(along - 0.28f) - 0.64f);
                float guard = Box(new(along + 0.38f, across), new(0.075f, 0.34f), 0.07f);
                float grip = Box(new(along + 0.58f, across), new(0.2f, 0.065f), 0.05f);
                float knob = new Vector2(along + 0.8f, across).Length() - 0.11f;
                float shape = Math.Min(Math.Min(blade, guard), Math.Min(grip, knob));
                // The union of all parts, grown by 0.055, makes a dark outline; it must come
                // before the parts that cover its inside.
                color = Vector3.Lerp(color, new(0.08f, 0.10f, 0.22f), Cover(shape - 0.055f, pixel));
                color = Vector3.Lerp(color, across < 0 ? Steel : DarkSteel, Cover(blade, pixel));
                color = Vector3.Lerp(color, DarkGold, Cover(grip, pixel));
                color = Vector3.Lerp(color, Gold, Cover(Math.Min(guard, knob), pixel));

                // The field cuts off everything outside it, and colours are multiplied by this
                // alpha as PictureData expects.
                float alpha = Cover(field, pixel);
                int i = (y * size + x) * 4;
                (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) =
                    ((byte)(color.X * alpha * 255), (byte)(color.Y * alpha * 255), (byte)(color.Z * alpha * 255), (byte)(alpha * 255));
            }
        return new(size, size, pixels) { Name = "window icon" };
    }

    static float Box(Vector2 at, Vector2 half, float corner)
    {
        // Shrinks the box by the corner radius, which is taken off again below: the centre of the
        // field gives -0.6 - 0.34 = -0.94.
        var outside = Vector2.Abs(at) - half + new Vector2(corner);
        return Vector2.Max(outside, Vector2.Zero).Length() + Math.Min(Math.Max(outside.X, outside.Y), 0) - corner;
    }

    /// <summary>
    /// Half covered on the edge itself, full half a pixel inside, nothing half a pixel outside.
    /// </summary>
    static float Cover(float distance, float pixel) => Math.Clamp(0.5f - distance / pixel, 0, 1);
}
