/*
 * Paints the strip of ground that figures walk on, between the heights Near and Far, as a meadow
 * with a road, a paved plaza or a cave floor. Each public painter lays the surface first, then its
 * details, and closes with the front edge, which covers whatever ran past Near. Meadow hands the
 * road and the cliff to private methods, and RoadMiddle ties the road to the plants that must keep
 * off it. Heights grow away from the viewer, so details shrink as y rises.
 */
using SkiaSharp;
using Realm.Content.Drawing;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

/// <summary>The colours of a place.</summary>
sealed record Palette(uint SkyTop, uint SkyLow, uint Sun,
    uint FarHills, uint MidHills, uint Leaves, uint Trunk, uint Grass, uint GrassFront, uint Road, uint Earth, uint[] Flowers);

/// <summary>Ground to walk on. It must be seen at a glance where it ends: a lighter lip behind, a cliff in front.</summary>
static class Grounds
{
    /// <summary>Height of the ground's far edge, and of the cliff at its near one, in hundredths.</summary>
    public const float Far = 352, Near = 48;

    /// <summary>
    /// The two waves add up to at most 22, so the middle stays between 150 and 194, well inside the
    /// ground.
    /// </summary>
    public static float RoadMiddle(float x) => 172 + 15 * MathF.Sin(x / 640 * MathF.Tau) + 7 * MathF.Sin(x / 270 * MathF.Tau + 1);

    public static void Meadow(Brush brush, Palette colors, float width)
    {
        var canvas = brush.Canvas;
        var (grass, front, road, earth) = (Rgb(colors.Grass), Rgb(colors.GrassFront), Rgb(colors.Road), Rgb(colors.Earth));

        // The weights in Rolling add up to 1, so the far edge stays within 3 of Far, between 349
        // and 355.
        var edge = Brush.Rolling(Far, 3, 420, 2);
        // The field runs 20 past both sides, which keeps the light rim there out of view. Its
        // bottom at 36 reaches under the earth and the lip that Cliff paints later.
        using (var field = Brush.Below(-20, width + 20, Near - 12, edge, 8))
        {
            canvas.Path(field, Fill(Down(-Far, -Near, grass, Mix(grass, front, 0.55f), front)));
            canvas.Save();
            canvas.ClipPath(field, antialias: true);
            canvas.Path(field, Line(9, grass.Lighter(0.42f).WithAlpha(190)).Soft(2));
            // Broad patches of lighter and darker grass.
            for (int i = 0; i < width / 90; i++)
            {
                // A greater y is farther away, so the factor falls from about 1.2 at the near end
                // to 0.59 at the far one.
                float x = brush.Any(0, width), y = brush.Any(Near + 20, Far - 10), size = brush.Any(50, 130) * (1.35f - y / 450);
                brush.Canvas.Save();
                canvas.Translate(x, -y);
                canvas.Scale(1, 0.22f);
                canvas.Disc(0, 0, size,
                    Fill(brush.Any(true, false) ? SKColors.White.WithAlpha(20) : front.Darker(0.4f).WithAlpha(28)).Soft(size * 0.25f));
                canvas.Restore();
            }
            canvas.Restore();
        }
        Road(brush, road, front, width);

        for (int i = 0; i < width / 7; i++)
        {
            float y = brush.Any(Near + 14, Far - 12), x = brush.Any(8, width - 8);
            // The road's widest band is 58 plus up to 3 of roughness, so 62 keeps roots off it. A
            // skipped place is not replaced, and the number of tufts varies.
            if (MathF.Abs(y - RoadMiddle(x)) < 62) continue;
            // About 1.31 at the near end and 0.66 at the far one; tufts and flowers share it.
            float near = 1.45f - y / 430;
            brush.Tuft(x, y, 11 * near, Mix(front, Rgb(0x1F5A2A), brush.Any(0.25f, 0.5f)).WithAlpha(170));
            // The palette needs at least one flower colour, or the pick throws.
            if (brush.Any(0, 1) < 0.25f) brush.Flower(x + 7, y + 1, 3.3f * near, Rgb(brush.Any(colors.Flowers)));
        }
        Cliff(brush, front, earth, width);
    }

    static void Road(Brush brush, SKColor road, SKColor grass, float width)
    {
        var canvas = brush.Canvas;
        // A closed strip: the far edge from left to right, then the near edge back. The two edges
        // use different waves, so they do not run parallel, and neither strays more than rough
        // from its line.
        SKPath Band(float half, float rough)
        {
            var data = new System.Text.StringBuilder("M-20 ");
            data.Append($"{-RoadMiddle(-20) - half:0.#}");
            for (float x = -10; x <= width + 20; x += 10)
                data.Append($"L{x:0} {-RoadMiddle(x) - half - rough * MathF.Sin(x * 0.21f) * MathF.Sin(x * 0.057f):0.##}");
            for (float x = width + 20; x >= -20; x -= 10)
                data.Append($"L{x:0} {-RoadMiddle(x) + half + rough * MathF.Sin(x * 0.17f + 2) * MathF.Sin(x * 0.067f):0.##}");
            return Shape(data.Append('Z').ToString());
        }
        // Three bands, each over the last and narrower: shaded grass, a dark border, then the lit
        // surface. The rings that stay visible are about 4 and 5 wide.
        canvas.Path(Band(58, 3), Fill(grass.Darker(0.28f).WithAlpha(120)).Soft(2.5f));
        canvas.Path(Band(54, 3), Fill(road.Darker(0.12f)));
        canvas.Path(Band(49, 3), Fill(Down(-235, -105, road.Lighter(0.16f), road)).Soft(2));
        for (int i = 0; i < width / 26; i++)
        {
            float x = brush.Any(0, width), y = RoadMiddle(x) + brush.Any(-42, 42), size = brush.Any(2.5f, 6);
            canvas.DrawOval(x, -y, size * 1.3f, size * 0.6f, Fill(brush.Any(true, false) ? road.Darker(0.14f) : road.Lighter(0.3f)));
        }
        // Two worn tracks.
        foreach (float offset in new[] { -17f, 17f })
        {
            var data = new System.Text.StringBuilder($"M-10 {-RoadMiddle(-10) + offset:0.#}");
            for (float x = 0; x <= width + 10; x += 14) data.Append($"L{x:0} {-RoadMiddle(x) + offset:0.#}");
            canvas.Path(Shape(data.ToString()), Line(9, road.Darker(0.10f).WithAlpha(80)).Soft(3));
        }
    }

    /// <summary>The near edge: grass hanging over earth.</summary>
    static void Cliff(Brush brush, SKColor grass, SKColor earth, float width)
    {
        var canvas = brush.Canvas;
        // The earth starts at height 42, under the lip, and ends 6 below the map's edge.
        canvas.DrawRect(0, -Near + 6, width, Near, Fill(Down(-Near, 0, earth, earth.Darker(0.35f))));
        for (int i = 0; i < width / 22; i++)
        {
            float x = brush.Any(0, width), y = brush.Any(4, Near - 16);
            canvas.DrawOval(x, -y, brush.Any(4, 9), brush.Any(2.5f, 4.5f), Fill(brush.Any(true, false) ? earth.Lighter(0.14f) : earth.Darker(0.22f)));
        }
        var data = new System.Text.StringBuilder($"M0 {-Near - 14}");
        data.Append($"L{width} {-Near - 14}L{width} {-Near + 6}");
        // Scallops run from right to left in steps of 17 and may overshoot the left edge: a width
        // of 100 takes six and ends at -2. The curve sags half as far as its control point, 7.5
        // for 15.
        for (float x = width; x > 0; x -= 17) data.Append($"q-8.5 {brush.Any(9, 15):0.#} -17 0");
        using var lip = Shape(data.Append('Z').ToString());
        canvas.Save();
        // The same shape, 4 lower and blurred, is the lip's shadow on the earth, so it has to come
        // before the lip.
        canvas.Translate(0, 4);
        canvas.Path(lip, Fill(SKColors.Black.WithAlpha(80)).Soft(2));
        canvas.Restore();
        canvas.Path(lip, Fill(Down(-Near - 14, -Near + 16, grass, grass, grass.Darker(0.18f))));
        canvas.DrawRect(0, -Near - 14, width, 3, Fill(grass.Lighter(0.3f).WithAlpha(120)));
    }

    /// <summary>Paved ground with a kerb.</summary>
    public static void Plaza(Brush brush, SKColor stone, SKColor grass, SKColor earth, float width)
    {
        var canvas = brush.Canvas;
        canvas.DrawRect(0, -Far, width, Far - Near + 12, Fill(Down(-Far, -Near, stone.Lighter(0.12f), stone, stone.Darker(0.06f))));
        // Rows of slabs grow toward the viewer.
        float y = Far;
        int row = 0;
        while (y > Near)
        {
            // Rows are 14 high at the far edge and grow to nearly 37 at the near one, with widths
            // in proportion: the first starts at 352, the second at 338 and the third at 322.95.
            float high = 14 + (Far - y) * 0.075f, wide = high * 2.3f;
            // Odd rows start half a slab to the left, so the joints alternate.
            for (float x = -(row % 2) * wide / 2; x < width; x += wide)
            {
                var slab = new SKRect(x + 1.2f, -y + 1, x + wide - 1.2f, -y + high - 1);
                float tone = brush.Any(-0.06f, 0.10f);
                // A positive tone lightens the slab with white, up to alpha 60; a negative one
                // darkens it with black, up to 25.
                canvas.Box(slab, 3, Fill(tone > 0 ? SKColors.White.WithAlpha((byte)(tone * 600)) : SKColors.Black.WithAlpha((byte)(-tone * 420))));
                canvas.DrawRect(slab.Left + 3, slab.Top, slab.Width - 6, 1.4f, Fill(SKColors.White.WithAlpha(60)));
            }
            canvas.DrawRect(0, -y + high - 1, width, 2, Fill(stone.Darker(0.34f).WithAlpha(90)));
            // The last row may end below Near; the kerb and the wall are painted later and cover
            // it.
            y -= high;
            row++;
        }
        // A band of pale stones leads along the street.
        canvas.DrawRect(0, -220, width, 96,
            Fill(Down(-220, -124, SKColors.White.WithAlpha(0), Rgb(0xFFE9C0, 0.32f), Rgb(0xFFE9C0, 0.32f), SKColors.White.WithAlpha(0))));
        canvas.DrawRect(0, -Far - 5, width, 7, Fill(stone.Lighter(0.4f)));
        canvas.DrawRect(0, -Far + 2, width, 5, Fill(stone.Darker(0.35f).WithAlpha(130)));
        canvas.DrawRect(0, -Near - 8, width, 9, Fill(stone.Lighter(0.35f)));
        canvas.DrawRect(0, -Near + 1, width, Near, Fill(Down(-Near, 0, stone.Darker(0.34f), earth.Darker(0.3f))));
        // Three courses of bricks, 15 apart and darker downward. The middle one shifts by 20, half
        // a brick.
        for (int layer = 0; layer < 3; layer++)
            for (float x = -layer % 2 * 20; x < width; x += 40)
                canvas.Box(new(x + 1, -Near + 4 + layer * 15, x + 39, -Near + 17 + layer * 15), 3, Fill(stone.Darker(0.26f + 0.08f * layer)));
        for (int i = 0; i < width / 110; i++) brush.Tuft(brush.Any(0, width), Near - 5, 12, grass);
    }

    /// <summary>A cave's floor of worn slabs.</summary>
    public static void Cavern(Brush brush, SKColor stone, SKColor glow, float width)
    {
        var canvas = brush.Canvas;
        // The floor runs down to 0, and the dark front painted after it covers everything below
        // Near.
        using (var floor = Brush.Below(-20, width + 20, 0, Brush.Rolling(Far, 5, 260, 1), 8))
        {
            canvas.Path(floor, Fill(Down(-Far, -Near, stone.Lighter(0.14f), stone, stone.Darker(0.16f))));
            canvas.Save();
            canvas.ClipPath(floor, antialias: true);
            canvas.Path(floor, Line(8, stone.Lighter(0.4f).WithAlpha(170)).Soft(2));
            for (int i = 0; i < width / 34; i++)
            {
                float y = brush.Any(Near + 10, Far - 6), near = 1.5f - y / 400, x = brush.Any(0, width);
                float w = brush.Any(30, 70) * near, h = w * 0.32f;
                // Five relative edges; Z draws the sixth. The size follows near, so slabs shrink
                // with distance.
                using var slab = Shape(
                    $"M{x - w * 0.5f:0.#} {-y:0.#}l{w * 0.16f:0.#} {-h * 0.6f:0.#}l{w * 0.5f:0.#} {-h * 0.2f:0.#}l{w * 0.32f:0.#} {h * 0.5f:0.#}"
                    + $"l{-w * 0.2f:0.#} {h * 0.6f:0.#}l{-w * 0.55f:0.#} {h * 0.15f:0.#}Z");
                canvas.Path(slab, Fill(brush.Any(true, false) ? SKColors.White.WithAlpha(16) : SKColors.Black.WithAlpha(26)));
                canvas.Path(slab, Line(1.6f, stone.Darker(0.42f).WithAlpha(120)));
            }
            for (int i = 0; i < width / 260; i++)
            {
                float x = brush.Any(0, width), y = brush.Any(Near + 40, Far - 30);
                canvas.Save();
                canvas.Translate(x, -y);
                canvas.Scale(1, 0.25f);
                // A disc flattened to a quarter, 260 wide and 65 high, that fades out at its rim.
                // The clip keeps it on the floor.
                canvas.Disc(0, 0, 130, Fill(Round(0, 0, 130, glow.WithAlpha(64), glow.WithAlpha(0))));
                canvas.Restore();
            }
            canvas.Restore();
        }
        canvas.DrawRect(0, -Near + 2, width, Near, Fill(Down(-Near, 0, stone.Darker(0.5f), stone.Darker(0.8f))));
        canvas.DrawRect(0, -Near - 5, width, 8, Fill(stone.Lighter(0.26f)));
        // The stride is drawn anew after each crack, so their number depends on the seed.
        for (float x = 0; x < width; x += brush.Any(34, 70))
            canvas.Path(
                Shape($"M{x:0.#} {-Near + 3}l{brush.Any(-6, 6):0.#} {brush.Any(14, 34):0.#}"),
                Line(2.4f, stone.Darker(0.75f)));
    }
}
