using System.Runtime.CompilerServices;

namespace Realm.Engine.Ui;

/// <summary>
/// How a rounded box looks, the ground of nearly everything: soft shadow, fill and edge, each running from an upper to a lower
/// colour. It is drawn from corners made at the window's own pixels, so it is sharp at every size. Never changed once
/// it is in use.
/// </summary>
[Shared]
public sealed record BoxLook
{
    /// <summary>Of the corners, at most half the smaller side.</summary>
    public float Radius { get; init; } = 12;
    public Color32 FillTop { get; init; } = Color32.White;
    public Color32 FillBottom { get; init; } = Color32.White;
    /// <summary>The fill runs from a light spot near the middle outwards instead.</summary>
    public bool Radial { get; init; }
    /// <summary>Lightens the upper third, as on bars.</summary>
    public Color32 Gloss { get; init; } = Color32.Clear;

    public float Edge { get; init; }
    public Color32 EdgeTop { get; init; } = Color32.White;
    public Color32 EdgeMiddle { get; init; } = Color32.White;
    public Color32 EdgeBottom { get; init; } = Color32.White;
    /// <summary>A faint light line just inside the edge.</summary>
    public Color32 InnerLine { get; init; } = Color32.Clear;

    /// <summary>How far the shadow reaches; 0 = none.</summary>
    public float Shadow { get; init; }
    public Color32 ShadowColor { get; init; } = new(8, 10, 24, 110);

    static readonly Dictionary<string, BoxLook> known = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Sprites of this name that are in no atlas are drawn in this look.</summary>
    public static void Register(string name, BoxLook look) => known[name] = look;

    public static BoxLook? Find(string name) => known.GetValueOrDefault(name);

    /// <summary>What is drawn of the box: all, a part from the left or right, or a clockwise sector.</summary>
    internal readonly record struct Part(float Amount, bool FromRight, bool Sector)
    {
        public static readonly Part All = new(1, false, false);
    }

    internal void Draw(QuadList to, in UIBounds box, in Part part, Color32 tint, byte grey)
    {
        if (box.Width <= 0 || box.Height <= 0 || part.Amount <= 0) return;
        var brush = new Brush(to, tint, grey);
        float round = Math.Min(Radius, Math.Min(box.Width, box.Height) / 2);
        if (part.Sector)
        {
            var disc = BoxMasks.Disc(round);
            Shapes.Filled(to, new(disc.Picture, disc.Left, disc.Bottom, disc.Right, disc.Top), box, FillDirection.Radial360, part.Amount, part.FromRight,
                FillTop.Times(tint).Premultiplied(), grey);
            return;
        }
        if (Shadow > 0)
        {
            // It falls a little downwards.
            var around = new UIBounds(box.Left - Shadow, box.Bottom - Shadow * 1.35f, box.Right + Shadow, box.Top + Shadow * 0.65f);
            brush.Nine(BoxMasks.Shadow(round, Shadow), around, ShadowColor, ShadowColor, ShadowColor, hollow: false);
        }
        if (FillTop.A > 0 || FillBottom.A > 0)
        {
            // The edge covers the rim of the fill, so the fill ends inside it and never shines through around it.
            float inset = Edge * 0.5f, width = (box.Width - Edge) * part.Amount;
            float left = part.FromRight ? box.Right - inset - width : box.Left + inset;
            var inner = new UIBounds(left, box.Bottom + inset, left + width, box.Top - inset);
            float corner = Math.Min(Math.Max(round - inset, 0), Math.Min(inner.Width, inner.Height) / 2);
            if (Radial) brush.Radiate(BoxMasks.Disc(round), inner, FillTop, FillBottom);
            else brush.Nine(BoxMasks.Disc(corner), inner, FillTop, Color32.Mix(FillTop, FillBottom, 0.5f), FillBottom, hollow: false);
            if (Gloss.A > 0)
            {
                var upper = new UIBounds(inner.Left + 1, inner.Top - inner.Height * 0.42f, inner.Right - 1, inner.Top - 1);
                brush.Nine(BoxMasks.Disc(Math.Min(corner, Math.Min(upper.Width, upper.Height) / 2)), upper, Gloss, Gloss, Gloss, hollow: false);
            }
        }
        if (InnerLine.A > 0)
        {
            float inset = Edge + 0.5f;
            brush.Nine(BoxMasks.Ring(Math.Max(round - inset, 0), 1), new(box.Left + inset, box.Bottom + inset, box.Right - inset, box.Top - inset),
                InnerLine, Color32.Mix(InnerLine, Color32.Clear, 0.6f), Color32.Mix(InnerLine, Color32.Clear, 0.9f), hollow: true);
        }
        if (Edge > 0) brush.Nine(BoxMasks.Ring(round, Edge), box, EdgeTop, EdgeMiddle, EdgeBottom, hollow: true);
    }

    readonly ref struct Brush(QuadList to, Color32 tint, byte grey)
    {
        /// <summary>Lays a mask of four round corners around a rectangle; colours run over its whole height, with one stop in the middle.</summary>
        public void Nine(in PictureSlot mask, in UIBounds box, Color32 top, Color32 middle, Color32 bottom, bool hollow)
        {
            float corner = (mask.Width - 2) / 2f / UIRoot.ShapePixels;
            float cornerX = Math.Min(corner, box.Width / 2), cornerY = Math.Min(corner, box.Height / 2);
            // Masks have two full pixels between their corners.
            float u = (mask.Right - mask.Left) / mask.Width * ((mask.Width - 2) / 2f), v = (mask.Top - mask.Bottom) / mask.Height * ((mask.Height - 2) / 2f);
            float midU = (mask.Left + mask.Right) / 2, midV = (mask.Bottom + mask.Top) / 2;
            Span<float> x = [box.Left, box.Left + cornerX, box.Right - cornerX, box.Right];
            Span<float> y = [box.Bottom, box.Bottom + cornerY, (box.Bottom + box.Top) / 2, box.Top - cornerY, box.Top];
            Span<float> us = [mask.Left, mask.Left + u, mask.Right - u, mask.Right];
            Span<float> vs = [mask.Bottom, mask.Bottom + v, midV, mask.Top - v, mask.Top];
            Span<Color32> colors = stackalloc Color32[5];
            for (int i = 0; i < 5; i++)
            {
                float at = (y[i] - box.Bottom) / box.Height;
                colors[i] = (at < 0.5f ? Color32.Mix(bottom, middle, at * 2) : Color32.Mix(middle, top, at * 2 - 1)).Times(tint).Premultiplied();
            }
            // One colour needs no stop in the middle.
            bool plain = top == bottom && top == middle;
            for (int row = 0; row < 4; row++)
            {
                int end = row + 1;
                if (plain && row == 1) end = 3;
                if (plain && row == 2 || y[end] - y[row] < 0.001f) continue;
                for (int column = 0; column < 3; column++)
                {
                    if (x[column + 1] - x[column] < 0.001f || hollow && column == 1 && row is 1 or 2) continue;
                    // Straight parts take the one line between the corners, or they would show a corner's curve.
                    float u0 = column == 1 ? midU : us[column], u1 = column == 1 ? midU : us[column + 1];
                    float v0 = row is 1 or 2 ? midV : vs[row], v1 = row is 1 or 2 ? midV : vs[end];
                    to.Add(mask.Picture, x[column], y[row], x[column + 1], y[end], u0, v0, u1, v1, colors[row], colors[end], grey);
                }
            }
        }

        /// <summary>Rings of triangles from a light spot above the middle, cut out by the mask's own soft rim.</summary>
        public void Radiate(in PictureSlot mask, in UIBounds box, Color32 light, Color32 dark)
        {
            const int parts = 24, rings = 3;
            for (int ring = 0; ring < rings; ring++)
                for (int i = 0; i < parts; i++)
                {
                    var corners = to.Add(mask.Picture);
                    corners[0] = Point(mask, box, light, dark, ring, i);
                    corners[1] = Point(mask, box, light, dark, ring + 1, i);
                    corners[2] = Point(mask, box, light, dark, ring + 1, i + 1);
                    corners[3] = Point(mask, box, light, dark, ring, i + 1);
                }
        }

        QuadVertex Point(in PictureSlot mask, in UIBounds box, Color32 light, Color32 dark, int ring, int step)
        {
            const float parts = 24, rings = 3;
            var (sin, cos) = MathF.SinCos(step * MathF.Tau / parts);
            float far = ring / rings;
            // The outermost ring lies a little outside, since a polygon cuts a circle.
            float reach = far == 1 ? 0.51f : far * 0.5f;
            float x = 0.5f + cos * reach - (1 - far) * 0.08f, y = 0.5f + sin * reach + (1 - far) * 0.1f;
            return new(new(box.Left + box.Width * x, box.Bottom + box.Height * y, 0),
                new(mask.Left + (mask.Right - mask.Left) * x, mask.Bottom + (mask.Top - mask.Bottom) * y),
                Color32.Mix(light, dark, far * far).Times(tint).Premultiplied(), grey);
        }
    }
}

/// <summary>Pictures of round corners at window pixels: a disc, a ring or a soft disc, cut in four by two full pixels.</summary>
static class BoxMasks
{
    static readonly SharedPictureCache<(int Kind, int Radius, int Width), PictureSlot> known = new();

    public static PictureSlot Disc(float radius) => Get(0, radius, 0);
    public static PictureSlot Ring(float radius, float thick) => Get(1, radius, thick);
    /// <summary>The box itself, blurred so that it reaches so far beyond its edge.</summary>
    public static PictureSlot Shadow(float radius, float reach) => Get(2, radius, reach);

    static PictureSlot Get(int kind, float radius, float width)
    {
        float pixels = UIRoot.ShapePixels;
        var key = (kind, (int)MathF.Round(radius * pixels * 4), (int)MathF.Round(width * pixels * 4));
        return known.TryGet(key, out var slot) ? slot : known.Add(key, Draw(kind, key.Item2 / 4f, key.Item3 / 4f));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static PictureSlot Draw(int kind, float radius, float width)
    {
        int corner = Math.Max(1, (int)MathF.Ceiling(kind == 2 ? radius + width * 2 : Math.Max(radius, width)));
        int size = corner * 2 + 2;
        var mask = new byte[size * size];
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                // Distance outside of the rounded corner, whose centre lies inside by its radius.
                float edge = kind == 2 ? width : 0;
                float dx = Math.Max(0, edge + radius - Math.Min(x + 0.5f, size - x - 0.5f)), dy = Math.Max(0, edge + radius - Math.Min(y + 0.5f, size - y - 0.5f));
                float inside = Math.Min(Math.Min(x + 0.5f, size - x - 0.5f), Math.Min(y + 0.5f, size - y - 0.5f)) - edge;
                float outer = dx > 0 && dy > 0 || radius > 0 && (dx > 0 || dy > 0) ? MathF.Sqrt(dx * dx + dy * dy) - radius : -inside;
                float value = kind switch
                {
                    0 => 0.5f - outer,
                    1 => Math.Min(0.5f - outer, outer + width + 0.5f),
                    _ => Soft(0.5f - outer / (2 * width)),
                };
                mask[y * size + x] = (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
            }
        return SharedPictures.AddMask(mask, size, size);

        static float Soft(float t) { t = Math.Clamp(t, 0, 1); return t * t * (3 - 2 * t); }
    }
}
