namespace Realm.Engine.Ui;

/// <summary>
/// A rounded box, the ground of nearly everything: soft shadow, fill and edge, each running from an upper to a lower colour.
/// Drawn from corners made at the window's own pixels, so it is sharp at every size.
/// </summary>
public sealed class UIBox : UIWidget
{
    /// <summary>At most half the smaller side.</summary>
    public float radius { get; set { if (field != value) { field = value; Changed(); } } } = 12;

    public Color32 fillTop { get; set { if (field != value) { field = value; Changed(); } } } = Color32.White;
    public Color32 fillBottom { get; set { if (field != value) { field = value; Changed(); } } } = Color32.White;
    /// <summary>The fill runs from the middle outwards instead, from the upper colour to the lower one.</summary>
    public bool radial { get; set { if (field != value) { field = value; Changed(); } } }

    public float edge { get; set { if (field != value) { field = value; Changed(); } } }
    public Color32 edgeTop { get; set { if (field != value) { field = value; Changed(); } } } = Color32.White;
    public Color32 edgeMiddle { get; set { if (field != value) { field = value; Changed(); } } } = Color32.White;
    public Color32 edgeBottom { get; set { if (field != value) { field = value; Changed(); } } } = Color32.White;

    /// <summary>A faint light line just inside the edge.</summary>
    public Color32 innerLine { get; set { if (field != value) { field = value; Changed(); } } } = Color32.Clear;

    /// <summary>How far the shadow reaches; 0 = none.</summary>
    public float shadow { get; set { if (field != value) { field = value; Changed(); } } }
    public Color32 shadowColor { get; set { if (field != value) { field = value; Changed(); } } } = new(8, 10, 24, 110);

    /// <summary>Part of the width (or, for a clockwise sector of a round box, of the turn) that is shown.</summary>
    public float fillAmount { get; set { value = Math.Clamp(value, 0, 1); if (field != value) { field = value; Changed(); } } } = 1;
    public bool sector { get; set { if (field != value) { field = value; Changed(); } } }

    internal override Vector2? CrispPoint => new(LocalBounds.Left, LocalBounds.Bottom);

    private protected override void Build()
    {
        var box = LocalBounds;
        if (box.Width <= 0 || box.Height <= 0 || fillAmount <= 0) return;
        float round = Math.Min(radius, Math.Min(box.Width, box.Height) / 2);
        if (shadow > 0)
        {
            float reach = shadow, drop = shadow * 0.35f;
            var mask = BoxMasks.Shadow(round, reach);
            var around = new UIBounds(box.Left - reach, box.Bottom - reach - drop, box.Right + reach, box.Top + reach - drop);
            Nine(mask, around, shadowColor, shadowColor, shadowColor, hollow: false);
        }
        if (fillTop.A > 0 || fillBottom.A > 0)
        {
            if (sector)
            {
                var disc = BoxMasks.Disc(round);
                var part = new PicturePart(disc.Picture, disc.Left, disc.Bottom, disc.Right, disc.Top);
                Shapes.Filled(Quads, part, box, FillDirection.Radial360, fillAmount, true, fillTop.Times(color).Premultiplied(), Grey);
            }
            else if (radial) RadialFill(box, round);
            else
            {
                // The edge covers the rim of the fill, so the fill ends inside it and never shines through around it.
                float inset = edge * 0.5f;
                var inner = new UIBounds(box.Left + inset, box.Bottom + inset, box.Left + inset + (box.Width - inset * 2) * fillAmount, box.Top - inset);
                float corner = Math.Min(Math.Max(round - inset, 0), inner.Width / 2);
                Nine(BoxMasks.Disc(corner), inner, fillTop, Colors.Mix(fillTop, fillBottom, 0.5f), fillBottom, hollow: false);
            }
        }
        if (innerLine.A > 0)
        {
            float inset = edge + 0.5f, corner = Math.Max(round - inset, 0);
            var inner = new UIBounds(box.Left + inset, box.Bottom + inset, box.Right - inset, box.Top - inset);
            Nine(BoxMasks.Ring(corner, 1), inner, innerLine, Colors.Mix(innerLine, Color32.Clear, 0.6f), Colors.Mix(innerLine, Color32.Clear, 0.9f), hollow: true);
        }
        if (edge > 0) Nine(BoxMasks.Ring(round, edge), box, edgeTop, edgeMiddle, edgeBottom, hollow: true);
    }

    byte Grey => grey ? (byte)255 : (byte)0;

    void RadialFill(in UIBounds box, float round)
    {
        var mask = BoxMasks.Disc(round);
        float inset = edge * 0.5f;
        var inner = new UIBounds(box.Left + inset, box.Bottom + inset, box.Right - inset, box.Top - inset);
        // Rings of triangles from a light spot above the middle, cut out by the mask's own soft rim.
        const int parts = 24, rings = 3;
        var tint = color;
        byte greyness = Grey;
        for (int ring = 0; ring < rings; ring++)
            for (int i = 0; i < parts; i++)
            {
                var corners = Quads.Add(mask.Picture);
                corners[0] = Point(ring, i);
                corners[1] = Point(ring + 1, i);
                corners[2] = Point(ring + 1, i + 1);
                corners[3] = Point(ring, i + 1);
            }

        QuadVertex Point(int ring, int step)
        {
            var (sin, cos) = MathF.SinCos(step * MathF.Tau / parts);
            float far = (float)ring / rings;
            // The outermost ring lies a little outside, since a polygon cuts a circle.
            float reach = ring == rings ? 0.51f : far * 0.5f;
            float x = 0.5f + cos * reach - (1 - far) * 0.08f, y = 0.5f + sin * reach + (1 - far) * 0.1f;
            return new(new(inner.Left + inner.Width * x, inner.Bottom + inner.Height * y, 0),
                new(mask.Left + (mask.Right - mask.Left) * x, mask.Bottom + (mask.Top - mask.Bottom) * y),
                Colors.Mix(fillTop, fillBottom, far * far).Times(tint).Premultiplied(), greyness);
        }
    }

    /// <summary>Lays a mask of four round corners around a rectangle; colours run over its whole height, with one stop in the middle.</summary>
    void Nine(in PictureSlot mask, in UIBounds box, Color32 top, Color32 middle, Color32 bottom, bool hollow)
    {
        float corner = (mask.Width - 2) / 2f / UIRoot.PixelsPerUnit;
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
            colors[i] = (at < 0.5f ? Colors.Mix(bottom, middle, at * 2) : Colors.Mix(middle, top, at * 2 - 1)).Times(color).Premultiplied();
        }
        byte greyness = Grey;
        for (int row = 0; row < 4; row++)
        {
            if (y[row + 1] - y[row] < 0.001f) continue;
            for (int column = 0; column < 3; column++)
            {
                if (x[column + 1] - x[column] < 0.001f || hollow && column == 1 && row is 1 or 2) continue;
                // Straight parts take the one line between the corners, or they would show a corner's curve.
                float u0 = column == 1 ? midU : us[column], u1 = column == 1 ? midU : us[column + 1];
                float v0 = row is 1 or 2 ? midV : vs[row], v1 = row is 1 or 2 ? midV : vs[row + 1];
                Quads.Add(mask.Picture, x[column], y[row], x[column + 1], y[row + 1], u0, v0, u1, v1, colors[row], colors[row + 1], greyness);
            }
        }
    }
}

/// <summary>Pictures of round corners at window pixels: a disc, a ring or a soft disc, cut in four by two full pixels.</summary>
static class BoxMasks
{
    static readonly Dictionary<(int Kind, int Radius, int Width), PictureSlot> known = [];
    static int generation;

    public static PictureSlot Disc(float radius) => Get(0, radius, 0);
    public static PictureSlot Ring(float radius, float thick) => Get(1, radius, thick);
    /// <summary>The box itself, blurred so that it reaches so far beyond its edge.</summary>
    public static PictureSlot Shadow(float radius, float reach) => Get(2, radius, reach);

    static PictureSlot Get(int kind, float radius, float width)
    {
        if (generation != SharedPictures.Generation)
        {
            known.Clear();
            generation = SharedPictures.Generation;
        }
        float pixels = UIRoot.PixelsPerUnit;
        var key = (kind, (int)MathF.Round(radius * pixels * 4), (int)MathF.Round(width * pixels * 4));
        if (known.TryGetValue(key, out var slot)) return slot;
        return known[key] = Draw(kind, key.Item2 / 4f, key.Item3 / 4f);
    }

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
