/*
 * Paints two dungeons, a snowy pass and a forge, each with one painter that handles a single layer
 * a call. Within a layer things go from back to front, and the gates come last on the ground. Pass
 * and Forge choose places and sizes with the brush's random draws and leave the shapes to helpers
 * such as Peak, SnowyPine, Cog and Hearth. The helpers take x and a height above the ground, and
 * negate the height themselves because the canvas counts downwards. An extra draw in the middle of
 * a layer shifts whatever is drawn after it there.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// The team dungeons: a pass in the snow under northern lights, and a forge that nobody has put out.
static partial class Places
{
    public static Place FrostfangPass => new(1020, "Frostfang Pass", 3000 + Margin, Pass);
    public static Place CinderForge => new(1021, "The Cinder Forge", 3000 + Margin, Forge);

    static void Pass(Brush brush, Layer layer, float width)
    {
        SKColor snow = Rgb(0xE4F0FC), ice = Rgb(0x8FDCF8), pine = Rgb(0x2F6470), trunk = Rgb(0x4A4058);
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, -300), Rgb(0x10204E), Rgb(0x24488A), Rgb(0x5A94C8), Rgb(0xA8D4EC));
                for (int star = 0; star < width / 16; star++)
                    canvas.Disc(brush.Any(0, width), -brush.Any(560f, 840f), brush.Any(0.8f, 2f), Fill(Rgb(0xFFFFFF, brush.Any(0.3f, 1))));
                // Two bands of light, each made of upright strips that follow a rolling line.
                foreach (var (light, line) in new[] { (Rgb(0x6FF0B8), Brush.Rolling(640, 46, 900, 1)),
                    (Rgb(0xC090F8), Brush.Rolling(720, 36, 700, 4)) })
                    for (float x = 0; x < width; x += 9)
                    {
                        // Strips are 12 wide and 9 apart, so they overlap and leave no gaps. With
                        // the line at 640 and a draw of 100, a strip runs from 640 up to 740,
                        // clear at the top and brightest at its foot.
                        float low = -line(x), high = low - brush.Any(90f, 140f);
                        canvas.DrawRect(x, high, 12, low - high, Fill(Down(high, low, light.WithAlpha(0), light.WithAlpha(96))).Soft(4));
                    }
                // Starts before the left edge and runs on past the right, so the chain of peaks
                // has no end in the picture.
                for (float x = -60; x < width + 200; x += brush.Any(230f, 340f))
                    Peak(brush, x, 330, brush.Any(190f, 300f), Rgb(0x6484B8), snow);
                break;
            case Layer.Middle:
                brush.Hills(0, width, 180, Brush.Rolling(398, 26, 520, 2), Rgb(0xC4DCF4), Rgb(0x98B8E0));
                for (float x = 30; x < width; x += brush.Any(60f, 150f))
                    SnowyPine(brush, x, brush.Any(350f, 366f), brush.Any(100f, 170f), pine, trunk);
                break;
            default:
                using (var field = Brush.Below(-20, width + 20, 0, Brush.Rolling(Grounds.Far, 6, 300, 1), 8))
                {
                    // The outline goes first; the fill covers its inner half and leaves a thin rim
                    // along the snow.
                    canvas.Path(field, Line(6, Rgb(0x88A8D8)));
                    canvas.Path(field, Fill(Down(-Grounds.Far, -Grounds.Near, SKColors.White, snow, Rgb(0xBCD4F0))));
                }
                for (int drift = 0; drift < width / 60; drift++)
                    canvas.DrawOval(brush.Any(0, width), -brush.Any(70f, 330f), brush.Any(30f, 80f), brush.Any(4f, 9f),
                        Fill(Rgb(0x90B4E4, 0.3f)).Soft(3));
                for (float x = 520; x < width - Margin; x += brush.Any(620f, 860f))
                {
                    float y = -brush.Any(130f, 240f);
                    canvas.DrawOval(x, y, 170, 36, Fill(Down(y - 36, y + 36, ice.Darker(0.08f), ice.Lighter(0.5f))));
                    canvas.DrawOval(x, y, 170, 36, Line(4, SKColors.White));
                    canvas.Path(Shape($"M{x - 90} {y + 10}l50 -26M{x - 50} {y + 16}l70 -36M{x + 60} {y + 12}l36 -18"),
                        Line(3, Rgb(0xFFFFFF, 0.7f)));
                }
                // The tracks alternate about the middle of the road: 40 gives +9, 84 gives -9, 128
                // gives +9 again. Both the start at 40 and the step of 44 are needed for that.
                for (float x = 40; x < width; x += 44)
                    canvas.DrawOval(x, -Grounds.RoadMiddle(x) + (x % 88 < 44 ? 9 : -9), 9, 4, Fill(Rgb(0x7898CC, 0.4f)));
                canvas.DrawRect(0, -Grounds.Near, width, Grounds.Near, Fill(Down(-Grounds.Near, 0, Rgb(0x4A6CA8), Rgb(0x1E2F5C))));
                for (float x = 0; x < width; x += brush.Any(16f, 34f))
                    canvas.Path(Shape($"M{x - 9} {-Grounds.Near}l9 {brush.Any(16f, 42f)}L{x + 9} {-Grounds.Near}Z"),
                        Fill(ice.Lighter(0.5f)));
                // Drawn after the icicles to cover their roots.
                canvas.DrawRect(0, -Grounds.Near - 6, width, 10, Fill(SKColors.White));
                // Leaves the right end to the igloo, whose centre is at width - 720 and which is
                // drawn afterwards, over anything that reaches it.
                for (float x = 220; x < width - 900; x += brush.Any(230f, 340f))
                    if (brush.Any(true, false)) Buildings.Crystals(brush, x, Grounds.Far - 16, brush.Any(60f, 110f), ice);
                    else SnowyPine(brush, x, Grounds.Far - 18, brush.Any(190f, 240f), pine, trunk);
                Igloo(brush, width - 720, Grounds.Far - 20, snow);
                Gates(brush, width, Rgb(0xA8C4E4), Rgb(0x78B070), ice);
                break;
        }
    }

    /// <summary>
    /// The foot is 0.95 of the height to each side, and the snow cap is 0.36 of it deep.
    /// </summary>
    static void Peak(Brush brush, float x, float foot, float high, SKColor rock, SKColor snow)
    {
        float top = -foot - high, wide = high * 0.95f, cap = high * 0.36f;
        brush.Canvas.Path(Shape($"M{x - wide} {-foot}L{x} {top}L{x + wide} {-foot}Z"), Fill(Down(top, -foot, rock, rock.Lighter(0.35f))));
        // The zigzag must end on the right slope. Its steps add up to 0.95 cap across and 1 cap
        // down, which is the slope of the rock: at a height of 200 the cap is 72 deep and ends
        // 68.4 to the right. Change one step and another has to make up for it.
        brush.Canvas.Path(Shape($"M{x} {top}l{-cap * 0.95f} {cap}l{cap * 0.5f} {-cap * 0.2f}l{cap * 0.35f} {cap * 0.35f}"
            + $"l{cap * 0.45f} {-cap * 0.35f}l{cap * 0.6f} {cap * 0.2f}Z"), Fill(snow));
        brush.Canvas.Path(Shape($"M{x} {top}L{x + wide} {-foot}L{x + wide * 0.2f} {-foot}Z"), Fill(Rgb(0x1E3470, 0.22f)));
    }

    /// <summary>
    /// The size is the full height. The three tiers begin at 0.14, 0.38 and 0.62 of it and each is
    /// 0.38 high, so the last ends at exactly 1.
    /// </summary>
    static void SnowyPine(Brush brush, float x, float foot, float size, SKColor needles, SKColor trunk)
    {
        brush.Shade(x, foot, size * 0.3f);
        brush.Solid(new SKRect(x - size * 0.04f, -foot - size * 0.2f, x + size * 0.04f, -foot), trunk, 2, 2);
        // From the bottom up, so that each tier overlaps the one below; the lowest also hides the
        // top of the trunk.
        for (int tier = 0; tier < 3; tier++)
        {
            float low = -foot - size * (0.14f + tier * 0.24f), half = size * (0.3f - tier * 0.07f), top = low - size * 0.38f;
            brush.Solid(Shape($"M{x - half} {low}L{x} {top}L{x + half} {low}Z"), needles, 2.5f);
            // The snow stops at 0.72 of the half width, just inside the needles at that height, so
            // a green edge remains.
            brush.Canvas.Path(Shape($"M{x} {top}L{x - half * 0.72f} {low - size * 0.1f}"
                + $"q{half * 0.36f} {size * 0.05f} {half * 0.72f} {-size * 0.03f}"
                + $"q{half * 0.36f} {size * 0.08f} {half * 0.72f} {size * 0.03f}Z"), Fill(Rgb(0xF4FAFF)));
        }
    }

    static void Igloo(Brush brush, float x, float foot, SKColor snow)
    {
        using var dome = Shape($"M{x - 220} {-foot}A220 230 0 0 1 {x + 220} {-foot}Z");
        brush.Shade(x, foot, 250);
        brush.Solid(dome, snow.Darker(0.05f));
        brush.Canvas.Save();
        // Joints fills a rectangle, so the dome has to clip it. The Restore that follows lifts the
        // clip again before the entrance, which reaches 6 below the foot.
        brush.Canvas.ClipPath(dome, antialias: true);
        Joints(brush, new(x - 230, -foot - 240, x + 230, -foot), Rgb(0x88A8D8), 38);
        brush.Canvas.Restore();
        brush.Solid(Shape($"M{x - 96} {-foot + 6}A96 140 0 0 1 {x + 96} {-foot + 6}Z"), SKColors.White);
        // Smaller than the white arch behind it by 28 at each side and 30 at the top, which leaves
        // the rim.
        brush.Canvas.Path(Shape($"M{x - 68} {-foot + 6}A68 110 0 0 1 {x + 68} {-foot + 6}Z"),
            Fill(Down(-foot - 110, -foot, Rgb(0x14224E), Rgb(0x3F7CC0))));
    }

    static void Forge(Brush brush, Layer layer, float width)
    {
        SKColor soot = Rgb(0x1E1218), brick = Rgb(0x6A342C), fire = Rgb(0xFF8A2C), iron = Rgb(0x5A505C), brass = Rgb(0xB8823C);
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, -300), soot, Rgb(0x3A1A1E), Rgb(0x8A3420), fire);
                Joints(brush, new(0, -Height - 60, width, -300), soot.WithAlpha(110), 40);
                for (float x = 160; x < width; x += 430)
                {
                    // Halfway between two streams of fire, which are 430 apart.
                    Cog(brush, x + 215, brush.Any(600f, 700f), brush.Any(70f, 110f), Rgb(0x4A2C2A));
                    // Glow, stream, then spout: the spout reaches down to 680 and so hides the
                    // upper ends of both, at 700 and 690.
                    canvas.DrawRect(x - 40, -700, 80, 400, Fill(fire.WithAlpha(120)).Soft(26));
                    canvas.DrawRect(x - 17, -690, 34, 390, Fill(Across(x - 17, x + 17, fire, Rgb(0xFFE890), fire)));
                    brush.Solid(Shape($"M{x - 52} -740L{x + 52} -740L{x + 30} -680L{x - 30} -680Z"), iron.Darker(0.3f));
                }
                break;
            case Layer.Middle:
                brush.Hills(0, width, 180, Brush.Rolling(388, 4, 160, 0), Rgb(0xFFD860), Rgb(0xF0641E));
                brush.Solid(new SKRect(-10, -772, width + 10, -744), brass.Darker(0.25f), 4);
                for (float x = 140; x < width; x += 520)
                {
                    Hearth(brush, x, 350, brick, fire);
                    // A pot hangs halfway between two hearths. Rod and glow come first, so that
                    // the pot covers the end of the one and the lower half of the other.
                    canvas.DrawLine(x + 260, -744, x + 260, -590, Line(5, iron));
                    canvas.Disc(x + 260, -585, 54, Fill(Round(x + 260, -585, 54, fire.WithAlpha(190), fire.WithAlpha(0))));
                    brush.Solid(Shape($"M{x + 218} -585h84q0 70 -42 70t-42 -70Z"), iron);
                }
                break;
            default:
                Grounds.Cavern(brush, Rgb(0x6C5654), fire, width);
                for (float x = 120; x < width; x += brush.Any(170f, 300f))
                {
                    // Kept as one path because it is drawn twice: a wide soft glow and a thin
                    // bright line. Building it twice would draw new random bends and part the two.
                    using var crack = Shape($"M{x} {-brush.Any(80f, 310f)}l34 {brush.Any(-12f, 12f)}"
                        + $"l22 {brush.Any(-16f, 16f)}l44 {brush.Any(-10f, 10f)}");
                    canvas.Path(crack, Line(12, fire.WithAlpha(120)).Soft(5));
                    canvas.Path(crack, Line(3, Rgb(0xFFD060)));
                }
                for (float x = 260; x < width - Margin - 200; x += brush.Any(230f, 330f))
                    switch (brush.Any(0, 1, 2))
                    {
                        // The centre is raised by 46, the size of the cog, so that it stands at
                        // Far - 16 like the anvil and the stones.
                        case 0: Cog(brush, x, Grounds.Far + 30, 46, brass); break;
                        case 1: Anvil(brush, x, Grounds.Far - 16, iron.Lighter(0.15f)); break;
                        default:
                            // The middle lump comes last, to lie in front of the other two.
                            foreach (float lump in (float[])[-30, 28, 0])
                                brush.Stone(x + lump, Grounds.Far - 16, brush.Any(30f, 46f), Rgb(0x342C38));
                            break;
                    }
                Gates(brush, width, brick.Lighter(0.2f), Rgb(0x78B070), fire);
                break;
        }
    }

    static void Cog(Brush brush, float x, float y, float size, SKColor metal)
    {
        const int teeth = 10;
        // Four corners a tooth, 9 degrees apart: two at full reach, then two at 0.8. Corners 0 and
        // 1 make the first tooth, 2 and 3 the gap, and 4 begins the next at 36 degrees.
        var corners = Enumerable.Range(0, teeth * 4).Select(i => (Turn: i * MathF.Tau / (teeth * 4), Reach: size * (i % 4 < 2 ? 1 : 0.8f)));
        var points = corners.Select(at => $"{x + at.Reach * MathF.Cos(at.Turn):0.#} {-y + at.Reach * MathF.Sin(at.Turn):0.#}");
        brush.Solid(Shape($"M{string.Join('L', points)}Z"), metal);
        brush.Canvas.Disc(x, -y, size * 0.52f, Line(size * 0.08f, metal.Darker(0.3f)));
        brush.Canvas.Disc(x, -y, size * 0.2f, Fill(metal.Darker(0.55f)));
    }

    static void Anvil(Brush brush, float x, float foot, SKColor iron)
    {
        brush.Shade(x, foot, 60);
        // The relative steps come back to the foot at x + 38. The horn reaches 78 to the left, the
        // other end 50 to the right, and the whole is 68 high.
        brush.Solid(Shape($"M{x - 38} {-foot}l16 -20v-18q-36 -4 -56 -30h128v16q-24 4 -28 14v18l16 20Z"), iron);
    }

    static void Hearth(Brush brush, float x, float foot, SKColor brick, SKColor fire)
    {
        // The chimney goes down to 200 while the body rises to 220, so the body drawn next hides
        // the joint.
        brush.Solid(new SKRect(x - 40, -Height - 60, x + 40, -foot - 200), brick.Darker(0.15f));
        brush.Solid(Shape($"M{x - 110} {-foot}v-150l60 -70h100l60 70v150Z"), brick);
        // Covers only the upright 150 of the body; above that the sides slope inwards and the
        // lines would stick out.
        Joints(brush, new(x - 108, -foot - 150, x + 108, -foot), brick.Darker(0.35f));
        // Sides of 50 and a half circle of 58, starting at 16, put the top at 124, where the
        // colours of the fire begin.
        using var mouth = Shape($"M{x - 58} {-foot - 16}v-50a58 58 0 0 1 116 0v50Z");
        brush.Canvas.Path(mouth, Line(14, brick.Lighter(0.25f)));
        brush.Canvas.Path(mouth, Fill(Down(-foot - 124, -foot - 16, Rgb(0xA82A14), fire, Rgb(0xFFF0A0))));
        // Four bars, at -36, -12, 12 and 36, drawn over the fire.
        for (float bar = -36; bar <= 36; bar += 24) brush.Canvas.DrawLine(x + bar, -foot - 16, x + bar, -foot - 70, Line(5, Rgb(0x2A2028)));
    }
}
