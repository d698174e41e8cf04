/*
 * Paints sky, plants, stones and fences on one Skia canvas and lends its helpers to painters that
 * hold the brush. Methods that take a place get y or foot as a height above the map's lower edge
 * and negate it, because the canvas counts downward; Sky and the Solid methods take canvas
 * coordinates as they are. Later paint covers earlier paint, so the order of calls is the order of
 * depth. Random choices come from one seeded generator, so the same seed and the same sequence of
 * calls give the same picture.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

/// <summary>
/// Paints landscapes. One unit is a hundredth of the world's, y runs downward and 0 is the lower edge of the map, so that a
/// place on the ground has the same height here and in the map data.
/// </summary>
sealed class Brush(SKCanvas canvas, int seed)
{
    /// <summary>
    /// One sequence serves the whole brush: an extra draw anywhere shifts the values for everything
    /// painted after it.
    /// </summary>
    readonly Random random = new(seed);

    public SKCanvas Canvas { get; } = canvas;

    public float Any(float from, float to) => from + (to - from) * random.NextSingle();
    /// <summary>
    /// Two whole-number arguments bind to this overload, so Any(4, 9) returns 4 or 9 and nothing
    /// between; one float among them is enough to select the range above. An empty array throws.
    /// </summary>
    public T Any<T>(params T[] values) => values[random.Next(values.Length)];

    /// <summary>A closed shape below a line that is given by its height at each place.</summary>
    public static SKPath Below(float left, float right, float bottom, Func<float, float> height, float step = 12)
    {
        // The outline is written as path text: up the left side, along the heights, then down the
        // right side and back along the bottom. The caller owns the returned path.
        var data = new System.Text.StringBuilder();
        data.Append($"M{left:0.#} {-bottom:0.#}");
        // Running one step past the end and clamping puts the last point exactly on the right
        // edge: 0 to 30 in steps of 12 gives 0, 12, 24, 30. The step must be above zero or the
        // loop does not end.
        for (float x = left; x < right + step; x += step)
            data.Append($"L{MathF.Min(x, right):0.#} {-height(MathF.Min(x, right)):0.##}");
        data.Append($"L{right:0.#} {-bottom:0.#}Z");
        return Shape(data.ToString());
    }

    /// <summary>Gentle ups and downs.</summary>
    public static Func<float, float> Rolling(float middle, float swing, float length, float phase) => x =>
        middle
            + swing * (0.6f * MathF.Sin(x / length * MathF.Tau + phase) + 0.28f * MathF.Sin(x / length * 2.3f * MathF.Tau + phase * 2.1f)
                + 0.12f * MathF.Sin(x / length * 5.1f * MathF.Tau + phase * 3.7f));

    // ---- sky

    public void Sky(SKRect area, params SKColor[] colors) => Canvas.DrawRect(area, Fill(Down(area.Top, area.Bottom, colors)));

    /// <summary>
    /// The wide halo goes first and the small bright core on top of it. Both fade to alpha 0 at the
    /// rim, so no edge shows; size 40 gives radii of 280 and 60.
    /// </summary>
    public void Sun(float x, float y, float size, SKColor color)
    {
        Canvas.Disc(x, -y, size * 7,
            Fill(Round(x, -y, size * 7, color.WithAlpha(150), color.WithAlpha(70), color.WithAlpha(24), color.WithAlpha(0))));
        Canvas.Disc(x, -y, size * 1.5f, Fill(Round(x, -y, size * 1.5f, SKColors.White.WithAlpha(250), color.WithAlpha(230), color.WithAlpha(0))));
    }

    public void Cloud(float x, float y, float width, SKColor light, SKColor shade)
    {
        // One soft body with a flat foot: puffs joined first, then shaded together.
        int puffs = 5 + random.Next(3);
        using var builder = new SKPathBuilder();
        for (int i = 0; i < puffs; i++)
        {
            // t is the middle of the puff's share of the width, from -1 to 1: five puffs sit at
            // -0.8, -0.4, 0, 0.4 and 0.8. The radius is largest in the middle, 0.21 of the width
            // before the random factor, and 0.146 at the outer two.
            float t = (i + 0.5f) / puffs * 2 - 1, r = width * (0.11f + 0.10f * (1 - t * t)) * Any(0.85f, 1.15f);
            builder.AddCircle(x + t * width * 0.42f, -y - r * 0.55f, r);
        }
        builder.AddRoundRect(new SKRoundRect(new(x - width * 0.5f, -y - width * 0.10f, x + width * 0.5f, -y + width * 0.035f), width * 0.06f));
        using var shape = builder.Detach();
        // Winding joins the overlapping circles into one body; an even-odd fill would punch holes
        // where two of them overlap.
        shape.FillType = SKPathFillType.Winding;
        var box = shape.Bounds;
        Canvas.Path(shape, Fill(Down(box.Top, box.Bottom, light, light, Mix(light, shade, 0.6f), shade)).Soft(2.2f));
        Canvas.Save();
        // The blurred light below would otherwise spill into the sky around the cloud.
        Canvas.ClipPath(shape, antialias: true);
        // The light on it is one shape, too, and of its own colour: spots that overlap would be stripes on a cloud of the evening.
        using var upper = new SKPathBuilder();
        for (int i = 0; i < puffs; i++)
        {
            // Same count and same t as the body, so the lights follow its puffs, but smaller and
            // moved up and to the left. No random value is drawn here.
            float t = (i + 0.5f) / puffs * 2 - 1, r = width * (0.07f + 0.07f * (1 - t * t));
            upper.AddCircle(x + t * width * 0.38f - r * 0.2f, -y - r * 1.3f, r);
        }
        using var lit = upper.Detach();
        lit.FillType = SKPathFillType.Winding;
        // The alpha follows that of the light colour, so a faint cloud gets a faint highlight; an
        // opaque one gets 114.
        Canvas.Path(lit, Fill(light.Lighter(0.3f).WithAlpha((byte)(light.Alpha * 0.45f))).Soft(6));
        Canvas.Restore();
    }

    // ---- land

    public void Hills(float left, float right, float bottom, Func<float, float> line, SKColor top, SKColor foot)
    {
        using var hill = Below(left, right, bottom, line);
        var box = hill.Bounds;
        Canvas.Path(hill, Fill(Down(box.Top, box.Bottom, top, foot)));
        Canvas.Save();
        Canvas.ClipPath(hill, antialias: true);
        // The clip keeps the inner half of the stroke, 2.5 units. It also follows the sides and
        // the bottom, so those show a light rim unless they lie outside the picture or are covered
        // later.
        Canvas.Path(hill, Line(5, top.Lighter(0.35f).WithAlpha(150)).Soft(1.6f));
        Canvas.Restore();
    }

    /// <summary>A round tree: trunk, and a crown of balls with the light from the upper left.</summary>
    public void Tree(float x, float foot, float size, SKColor leaves, SKColor trunk)
    {
        // The shapes are drawn for size 100 with the foot at the origin, and the scale applies to
        // line widths too. The crown reaches about 120 up, so a tree of size 50 stands about 60
        // high.
        Canvas.Save();
        Canvas.Translate(x, -foot);
        Canvas.Scale(size / 100);
        Canvas.Path(
            Shape("M-7 2C-4 -14 -5 -30 -8 -46L8 -46C5 -30 5 -14 9 2Z"),
            Fill(Across(-8, 8, trunk.Lighter(0.18f), trunk, trunk.Darker(0.25f))));
        Canvas.Path(Shape("M-2 -34L-15 -52M3 -36L14 -54"), Line(5, trunk.Darker(0.08f)));
        (float X, float Y, float R)[] balls =
        [
            (-24, -62, 22), (24, -62, 22), (0, -56, 22), (-15, -84, 24), (16, -84, 23), (0, -100, 20), (0, -76, 25),
        ];
        // The dark discs are painted before any light ones. Done ball by ball, the rims would cut
        // across neighbouring balls instead of edging the crown as a whole.
        foreach (var (bx, by, r) in balls) Canvas.Disc(bx, by, r + 1.6f, Fill(leaves.Darker(0.48f)));
        foreach (var (bx, by, r) in balls)
            Canvas.Disc(bx, by, r,
                Fill(Round(bx - r * 0.35f, by - r * 0.45f, r * 1.55f, leaves.Lighter(0.26f), leaves.Lighter(0.06f), leaves, leaves.Darker(0.30f))));
        // Nine small leaf marks, placed on randomly picked balls and mostly left of the ball's
        // middle, toward the light.
        for (int i = 0; i < 9; i++)
        {
            var (bx, by, r) = Any(balls);
            float lx = bx + Any(-0.6f, 0.2f) * r, ly = by + Any(-0.5f, 0.5f) * r;
            Canvas.Path(Shape($"M{lx:0.#} {ly:0.#}q4 -5 8 0"), Line(1.6f, leaves.Lighter(0.42f).WithAlpha(130)));
        }
        Canvas.Restore();
    }

    public void Pine(float x, float foot, float size, SKColor leaves, SKColor trunk)
    {
        Canvas.Save();
        Canvas.Translate(x, -foot);
        Canvas.Scale(size / 100);
        Canvas.DrawRect(-5, -22, 10, 24, Fill(Across(-5, 5, trunk.Lighter(0.15f), trunk.Darker(0.2f))));
        for (int i = 0; i < 4; i++)
        {
            // The skirts go from bottom to top, each over the one below: the first spans heights
            // 16 to 56, the next starts at 40, and the last ends at 122.
            float y = -16 - i * 24, w = 34 - i * 6.5f, h = 40 - i * 2;
            using var skirt = Shape($"M{-w} {y}Q{-w * 0.4f} {y - h * 0.35f} 0 {y - h}Q{w * 0.4f} {y - h * 0.35f} {w} {y}Q{w * 0.5f} {y + 5} 0 {y + 4}"
                + $"Q{-w * 0.5f} {y + 5} {-w} {y}Z");
            Canvas.Path(skirt, Line(3, leaves.Darker(0.48f)));
            Canvas.Path(skirt, Fill(Across(-w, w, leaves.Lighter(0.22f), leaves, leaves.Darker(0.28f))));
        }
        Canvas.Restore();
    }

    /// <summary>
    /// Positions are fractions of size without a canvas scale, so the dark rim stays 1.4 wide for a
    /// bush of any size.
    /// </summary>
    public void Bush(float x, float foot, float size, SKColor leaves, SKColor? berries = null)
    {
        (float X, float Y, float R)[] balls = [(-0.42f, 0.24f, 0.30f), (0.42f, 0.24f, 0.30f), (0, 0.36f, 0.38f)];
        foreach (var (bx, by, r) in balls) Canvas.Disc(x + bx * size, -foot - by * size, r * size + 1.4f, Fill(leaves.Darker(0.48f)));
        foreach (var (bx, by, r) in balls)
        {
            float cx = x + bx * size, cy = -foot - by * size, cr = r * size;
            Canvas.Disc(cx, cy, cr, Fill(Round(cx - cr * 0.35f, cy - cr * 0.45f, cr * 1.5f, leaves.Lighter(0.28f), leaves, leaves.Darker(0.28f))));
        }
        // Without berries no random values are drawn, so adding them changes whatever the brush
        // paints afterwards.
        if (berries is { } color)
            for (int i = 0; i < 7; i++) Canvas.Disc(x + Any(-0.6f, 0.6f) * size, -foot - Any(0.15f, 0.6f) * size, size * 0.045f, Fill(color));
        Shade(x, foot, size * 0.75f);
    }

    /// <summary>The soft dark below whatever stands on the ground.</summary>
    public void Shade(float x, float foot, float width, byte strength = 60)
    {
        // A circle squashed to 22 percent. Width is its radius: 50 gives a shadow 100 wide and 22
        // high. It places itself, so call it with map coordinates before moving the canvas.
        Canvas.Save();
        Canvas.Translate(x, -foot);
        Canvas.Scale(1, 0.22f);
        Canvas.Disc(0, 0, width,
            Fill(Round(0, 0, width,
                SKColors.Black.WithAlpha(strength), SKColors.Black.WithAlpha((byte)(strength * 0.7f)), SKColors.Black.WithAlpha(0))));
        Canvas.Restore();
    }

    /// <summary>
    /// Three blades from one root, in a single stroked path so that a translucent colour does not
    /// darken where they meet.
    /// </summary>
    public void Tuft(float x, float y, float size, SKColor color)
    {
        using var blades = Shape(
            $"M{x:0.#} {-y:0.#}q{-size * 0.15f:0.##} {-size * 0.5f:0.##} {-size * 0.42f:0.##} {-size * 0.7f:0.##}M{x:0.#} {-y:0.#}"
            + $"q{size * 0.02f:0.##} {-size * 0.6f:0.##} {size * 0.03f:0.##} {-size:0.##}M{x:0.#} {-y:0.#}"
            + $"q{size * 0.18f:0.##} {-size * 0.5f:0.##} {size * 0.46f:0.##} {-size * 0.66f:0.##}");
        Canvas.Path(blades, Line(size * 0.17f, color));
    }

    /// <summary>
    /// The head sits two sizes above y and the stem ends just below it, at 1.9. Five petals stand
    /// 72 degrees apart, and the yellow middle covers their inner ends.
    /// </summary>
    public void Flower(float x, float y, float size, SKColor color)
    {
        Canvas.Path(
            Shape($"M{x:0.#} {-y:0.#}q{size * 0.2f:0.##} {-size:0.##} 0 {-size * 1.9f:0.##}"),
            Line(size * 0.24f, Rgb(0x3F8A3C)));
        for (int i = 0; i < 5; i++)
        {
            float angle = MathF.Tau * i / 5 + 0.3f;
            Canvas.Disc(x + MathF.Cos(angle) * size * 0.5f, -y - size * 2 + MathF.Sin(angle) * size * 0.42f, size * 0.36f, Fill(color));
        }
        Canvas.Disc(x, -y - size * 2, size * 0.27f, Fill(Rgb(0xFFD84A)));
    }

    /// <summary>
    /// The outline is drawn for size 50, hence the divisor. The shadow comes first, in map
    /// coordinates, so that the rock covers its middle.
    /// </summary>
    public void Stone(float x, float foot, float size, SKColor color)
    {
        Shade(x, foot, size * 0.8f);
        Canvas.Save();
        Canvas.Translate(x, -foot);
        Canvas.Scale(size / 50);
        using var rock = Shape("M-30 2C-36 -10 -26 -26 -12 -31C0 -38 18 -34 26 -20C33 -10 33 0 28 3C12 7 -14 7 -30 2Z");
        Canvas.Path(rock, Line(4, color.Darker(0.55f)));
        Canvas.Path(rock, Fill(Down(-34, 5, color.Lighter(0.3f), color, color.Darker(0.28f))));
        Canvas.Path(Shape("M-12 -31L-4 -14L18 -18M-4 -14L-10 4"), Line(2, color.Darker(0.22f).WithAlpha(150)));
        Canvas.Path(Shape("M-26 -10C-22 -20 -16 -25 -8 -27"), Line(3, SKColors.White.WithAlpha(90)));
        Canvas.Restore();
    }

    public void Fence(float x, float foot, int posts, SKColor wood)
    {
        // Posts stand 34 apart starting at x, so four posts span 102.
        float right = x + (posts - 1) * 34;
        foreach (float high in new[] { 14f, 28f })
        {
            Canvas.Box(new(x - 6, -foot - high - 3.5f, right + 6, -foot - high + 3.5f), 3, Fill(wood.Darker(0.5f)));
            Canvas.Box(
                new(x - 5, -foot - high - 2.4f, right + 5, -foot - high + 2.4f), 2,
                Fill(Down(-foot - high - 3, -foot - high + 3, wood.Lighter(0.25f), wood)));
        }
        // Posts come after the rails and hide them where they cross.
        for (int i = 0; i < posts; i++)
        {
            var post = new SKRect(x + i * 34 - 4.5f, -foot - 40, x + i * 34 + 4.5f, -foot + 1);
            Canvas.Box(post.Inset(-1.5f), 4, Fill(wood.Darker(0.5f)));
            Canvas.Box(post, 3, Fill(Across(post.Left, post.Right, wood.Lighter(0.3f), wood, wood.Darker(0.2f))));
        }
    }

    /// <summary>An outline and a fill with light from the left, the way most built things are drawn.</summary>
    public void Solid(SKPath shape, SKColor color, float outline = 3, float contrast = 0.22f)
    {
        // The stroke is centred on the edge and the fill then covers its inner half, so an outline
        // of 3 shows as 1.5.
        var box = shape.Bounds;
        Canvas.Path(shape, Line(outline, color.Darker(0.6f)));
        Canvas.Path(shape, Fill(Across(box.Left, box.Right, color.Lighter(contrast), color, color.Darker(contrast))));
    }

    /// <summary>
    /// The third argument here is the corner rounding, whereas for a path it is the outline. The
    /// box is grown by half the outline, and its rounding with it, which leaves an even rim.
    /// </summary>
    public void Solid(SKRect box, SKColor color, float round = 2, float outline = 3)
    {
        Canvas.Box(box.Inset(-outline / 2), round + outline / 2, Fill(color.Darker(0.6f)));
        Canvas.Box(box, round, Fill(Across(box.Left, box.Right, color.Lighter(0.2f), color, color.Darker(0.2f))));
    }
}
