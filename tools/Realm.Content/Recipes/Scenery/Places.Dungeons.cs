/*
 * Paints the four daily dungeons, each with one painter that switches on the layer. Sky and middle
 * layers carry distant scenery; the default layer lays the ground, sets the props along its far
 * edge and ends with the barricade. Within a layer, things are painted from far to near, so later
 * shapes hide the feet and bases of earlier ones. Peak, Barn, Haystack, Island, Butt and Coins are
 * the pieces the painters repeat along the width, mostly with strides and sizes drawn from the
 * brush.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// The daily dungeons: a mountain farm, a terrace above the clouds, an arena and a treasury.
static partial class Places
{
    /// <summary>
    /// These widths are what the painters later get back as width, with Margin included; loops that
    /// must stay out of the margin subtract it again.
    /// </summary>
    public static Place Pastures => new(1010, "Wildmane Pastures", 2900 + Margin, Highland);
    public static Place Eyrie => new(1011, "Cloudtop Eyrie", 2900 + Margin, AboveClouds);
    public static Place TrainingGrounds => new(1012, "The Training Grounds", 1700 + Margin, Arena);
    public static Place Hoard => new(1013, "The Gilded Hoard", 2300 + Margin, Treasury);

    static void Highland(Brush brush, Layer layer, float width)
    {
        Palette c = new(
            SkyTop: 0x2F7FD8, SkyLow: 0xE8F4F8, Sun: 0xFFF8D8, FarHills: 0x8094C0, MidHills: 0xE0B850,
            Leaves: 0x3A8A62, Trunk: 0x6A4830, Grass: 0x8CCB8C, GrassFront: 0x62AE78, Road: 0xD8BC98, Earth: 0x6E6470,
            Flowers: [0xFFFFFF, 0x6A8AF0, 0xB07AE8, 0xFFE060]);
        switch (layer)
        {
            case Layer.Sky:
                Heaven(brush, c, width, 0.2f);
                // The narrowest peak is 441 across at its base and the longest stride is 340, so
                // the chain has no gaps. It runs 200 past the right border so that the last slope
                // does not end in view.
                for (float x = -40; x < width + 200; x += brush.Any(230f, 340f)) Peak(brush, x, brush.Any(590f, 720f), Rgb(c.FarHills));
                // The hills come after the peaks so that they can hide the flat bases at 380.
                brush.Hills(0, width, 200, Brush.Rolling(440, 26, 700, 1), Rgb(0x78B098), Rgb(0x9CC8A8));
                break;
            case Layer.Middle:
                // The pines stand at 404, behind the oats, and are painted first so that the field
                // can cover their feet.
                for (float x = 20; x < width; x += brush.Any(40f, 150f))
                    brush.Pine(x, 404, brush.Any(60f, 92f), Rgb(c.Leaves), Rgb(c.Trunk));
                // Oats, ripe, up to the fence.
                brush.Hills(0, width, 180, Brush.Rolling(408, 12, 800, 2), Rgb(c.MidHills).Lighter(0.3f), Rgb(c.MidHills));
                // The ears are dense, one for each 2.5 of width, which is more than 1160 here;
                // this loop is the first to look at if the layer takes long.
                for (int i = 0; i < width / 2.5f; i++)
                    brush.Tuft(brush.Any(0, width), brush.Any(346f, 396f), 15, Rgb(brush.Any(0xC8983Cu, 0xF8E098u)));
                for (float x = 520; x < width; x += 900) Barn(brush, x, 366, 1);
                break;
            default:
                Grounds.Meadow(brush, c, width);
                for (float x = 10; x < width; x += 204) brush.Fence(x, Grounds.Far - 8, 6, Rgb(0xF4EEE4));
                // A foot of Far - 26 is lower than the fence's Far - 8, so the haystacks stand
                // nearer and overlap it.
                for (float x = 260; x < width - Margin; x += brush.Any(300f, 460f)) Haystack(brush, x, Grounds.Far - 26, brush.Any(44f, 62f));
                Barricade(brush, width, Rgb(0xA8AEBC));
                break;
        }
    }

    static void Peak(Brush brush, float x, float top, SKColor rock)
    {
        // The argument top is a height above zero, not a size: the base stays at 380, so top must
        // be greater. A top of 680 gives a half width of 315 and a snow line at 594.
        float half = (top - 380) * 1.05f, snow = top - 86;
        using var mountain = Shape($"M{x - half} -380L{x - 34} {-top + 30}L{x} {-top}L{x + 40} {-top + 44}L{x + half} -380Z");
        brush.Canvas.Path(mountain, Fill(Down(-top, -400, rock, rock.Lighter(0.45f))));
        brush.Canvas.Save();
        // Snow and shadow are drawn as rough shapes wider than the mountain and cut to it here.
        brush.Canvas.ClipPath(mountain, antialias: true);
        // The ragged lower border is made of steps that add up to 260, from x - 130 to x + 130. A
        // change to one of them must be made up for in another.
        brush.Canvas.Path(Shape($"M{x - 130} {-top}V{-snow}l50 14l26 -26l30 34l28 -30l30 24l26 -20l70 14V{-top}Z"), Fill(Rgb(0xFAFCFF)));
        // The shadow begins at the summit, winds down and takes in the whole right side, so the
        // light seems to come from the left.
        brush.Canvas.Path(Shape($"M{x} {-top}l-10 110l44 70l-20 200H{x + half}V{-top}Z"), Fill(Rgb(0x28386E, 0.18f)));
        brush.Canvas.Restore();
    }

    static void Barn(Brush brush, float x, float foot, float size)
    {
        var canvas = brush.Canvas;
        // The barn is drawn around its own origin, the middle of its foot. Moving before scaling
        // keeps x and foot in the picture's measures whatever the size; without the Restore at the
        // end, later drawing would be moved too.
        canvas.Save();
        canvas.Translate(x, -foot);
        canvas.Scale(size);
        // The silo comes first because the barn's roof juts out to 92 and has to overlap it.
        brush.Solid(new SKRect(84, -128, 128, 0), Rgb(0xD8D4CC), 3);
        brush.Solid(Shape("M80 -126Q106 -168 132 -126Z"), Rgb(0x6A7494));
        brush.Solid(Shape("M-84 0V-78L-52 -128L0 -152L52 -128L84 -78V0Z"), Rgb(0xC84A40));
        canvas.Path(Shape("M-92 -72L-55 -132L0 -158L55 -132L92 -72"), Line(10, Rgb(0x54485C)));
        canvas.DrawRect(-36, -66, 72, 66, Fill(Rgb(0x8E3230)));
        // One path holds the frame, the middle post and two zigzags; together the zigzags make a
        // cross on each half of the door.
        canvas.Path(Shape("M-36 0V-66H36V0M0 0V-66M-36 0L0 -66L36 0M-36 -66L0 0L36 -66"), Line(3.5f, Rgb(0xFFF4E4)));
        canvas.Disc(0, -104, 15, Fill(Rgb(0xFFF4E4)));
        canvas.Disc(0, -104, 11, Fill(Rgb(0x4A3040)));
        canvas.Restore();
    }

    static void Haystack(Brush brush, float x, float foot, float size)
    {
        var hay = Rgb(0xF0C858);
        brush.Shade(x, foot, size * 1.3f);
        // The outline is twice size wide and one and a half times size high: 50 gives 100 by 75.
        // The lower border bulges a little so that the stack looks round.
        brush.Solid(Shape($"M{x - size} {-foot}Q{x - size} {-foot - size * 1.4f} {x} {-foot - size * 1.5f}"
            + $"Q{x + size} {-foot - size * 1.4f} {x + size} {-foot}Q{x} {-foot + 10} {x - size} {-foot}Z"), hay);
        for (int i = 0; i < 16; i++)
        {
            // The limits keep the straws inside the outline. They lean outward, more so the
            // farther they are from the middle: with size 50 and 0.6, from 30 to 34.5.
            float at = brush.Any(-0.65f, 0.65f), y = -foot - brush.Any(0.3f, 1.1f) * size;
            brush.Canvas.DrawLine(x + at * size, y, x + at * size * 1.15f, y + 12, Line(1.6f, hay.Darker(0.3f)));
        }
    }

    static void AboveClouds(Brush brush, Layer layer, float width)
    {
        SKColor marble = Rgb(0xE8E8F8), cloud = Rgb(0xFFF8FC), shade = Rgb(0xB8B0E8);
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, -340), Rgb(0x5A6AD8), Rgb(0x9AA8F0), Rgb(0xFFD0E0), Rgb(0xFFF0D0));
                brush.Sun(width * 0.55f, 470, 46, Rgb(0xFFE8B0));
                // Small islands come before the clouds, which may drift across them; the middle
                // layer repeats this with larger islands and clouds.
                for (float x = 120; x < width; x += brush.Any(300f, 440f))
                    Island(brush, x, brush.Any(560f, 690f), brush.Any(34f, 58f), Rgb(0xA49CD8));
                for (float x = 0; x < width; x += brush.Any(110f, 170f)) brush.Cloud(x, brush.Any(380f, 410f), 240, cloud, shade);
                break;
            case Layer.Middle:
                for (float x = 330; x < width; x += brush.Any(520f, 700f)) Island(brush, x, brush.Any(500f, 560f), 92, Rgb(0x8C80B8));
                for (float x = 0; x < width; x += brush.Any(130f, 190f)) brush.Cloud(x, brush.Any(322f, 346f), 300, cloud, shade);
                break;
            default:
                Grounds.Plaza(brush, Rgb(0xC8CCEC), Rgb(0x9AD8C8), Rgb(0x8C80B8), width);
                for (float x = 120; x < width; x += 360)
                {
                    // One column in three is broken, and then about half as high: 96 instead of
                    // 190.
                    bool broken = brush.Any(true, false, false);
                    Buildings.Column(brush, x, Grounds.Far - 12, broken ? 96 : 190, marble, broken);
                    // Half of the stride of 360 puts the crystals midway between two columns.
                    Buildings.Crystals(brush, x + 180, Grounds.Far - 14, 36, Rgb(0xFFC8E8));
                }
                // These clouds lie below the zero line and come after the columns, so they pass in
                // front of the floor's near edge.
                for (float x = 0; x < width; x += brush.Any(150f, 260f)) brush.Cloud(x, -14, 220, cloud, shade);
                Barricade(brush, width, marble);
                break;
        }
    }

    /// <summary>A rock that floats, with a tree in blossom.</summary>
    static void Island(Brush brush, float x, float top, float half, SKColor rock)
    {
        // The underside falls in three pieces to a tip exactly under x, 1.4 times half below the
        // top: 92 gives about 129. Then it climbs in two pieces and closes at x + half.
        brush.Solid(Shape($"M{x - half} {-top}l{half * 0.3f} {half * 0.6f}l{half * 0.3f} {half * 0.1f}l{half * 0.4f} {half * 0.7f}"
            + $"l{half * 0.35f} {-half * 0.65f}l{half * 0.35f} {-half * 0.15f}L{x + half} {-top}Z"), rock, 2);
        // The grass hides the straight upper border of the rock, and the tree stands on it, so the
        // order matters.
        brush.Canvas.DrawOval(x, -top, half * 1.05f, half * 0.14f, Fill(Rgb(0x9AD8B8)));
        brush.Tree(x + half * 0.2f, top, half * 0.9f, Rgb(0xF8B0D0), Rgb(0x8A6A78));
    }

    static void Arena(Brush brush, Layer layer, float width)
    {
        SKColor stone = Rgb(0xD8A878), wood = Rgb(0x9A6840);
        uint[] cloths = [0xD84A44, 0x3F6FD0, 0xF0C040, 0xF4EEE4];
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, -480), Rgb(0x3F78B8), Rgb(0x8AB8D0), Rgb(0xFFE0A8));
                brush.Sun(width * 0.72f, 690, 34, Rgb(0xFFE8B0));
                // The banners stand behind the wall, which is painted next and covers what lies
                // below its top. Their stride of 168 is twice that of the arches and starts at the
                // same 30, so they line up with every second arch.
                for (float x = 30; x < width; x += 168) Buildings.Banner(brush, x, 590, Rgb(brush.Any(cloths)).Lighter(0.2f));
                canvas.DrawRect(0, -610, width, 410, Fill(Down(-610, -440, stone.Lighter(0.3f), stone)));
                canvas.DrawRect(0, -616, width, 12, Fill(stone.Lighter(0.5f)));
                for (float x = 30; x < width; x += 84)
                    canvas.Path(Shape($"M{x - 24} -500V-560Q{x} -606 {x + 24} -560V-500Z"), Fill(stone.Darker(0.38f)));
                break;
            case Layer.Middle:
                // Three tiers, at 490, 462 and 434, go from back to front. Each slab comes after
                // its people and cuts them off at the seat.
                for (int tier = 0; tier < 3; tier++)
                {
                    float seat = 490 - tier * 28;
                    for (float x = brush.Any(0f, 30f); x < width; x += brush.Any(22f, 64f))
                    {
                        canvas.Box(new(x - 8, -seat - 14, x + 8, -seat + 4), 6, Fill(Mix(Rgb(brush.Any(cloths)), stone, 0.3f)));
                        canvas.Disc(x, -seat - 20, 7, Fill(Rgb(brush.Any(0xF8D8B8u, 0xC89468u, 0x7A5038u))));
                    }
                    canvas.DrawRect(0, -seat, width, 200, Fill(Down(-seat, -seat + 28, stone.Lighter(0.15f), stone.Darker(0.2f))));
                }
                break;
            default:
                brush.Solid(new SKRect(-10, -Grounds.Far - 66, width + 10, -Grounds.Far + 6), stone.Darker(0.12f));
                Joints(brush, new(0, -Grounds.Far - 66, width, -Grounds.Far), stone.Darker(0.35f));
                // The pennants hang from the top of the wall, 30 wide on a stride of 34, and go
                // through the cloths in order.
                for (int flag = 0; flag < width / 34; flag++)
                    canvas.Path(Shape($"M{flag * 34} {-Grounds.Far - 66}h30l-15 26Z"), Fill(Rgb(cloths[flag % cloths.Length])));
                Grounds.Cavern(brush, Rgb(0xE0BC84), Rgb(0xFFF0C0), width);
                // The rings lie in the middle of the width without its margin, at 850 here, and
                // are flattened to 0.26 of their radius.
                foreach (float ring in (float[])[440, 220])
                    canvas.DrawOval((width - Margin) / 2, -196, ring, ring * 0.26f, Line(6, Rgb(0xFFF8E8, 0.5f)));
                for (float x = 130; x < width - Margin; x += 390)
                {
                    Butt(brush, x, Grounds.Far - 20, wood);
                    // A torch stands midway between two targets, half of the stride of 390.
                    Buildings.Torch(brush, x + 195, Grounds.Far - 14);
                }
                Barricade(brush, width, stone);
                break;
        }
    }

    /// <summary>A target of straw on its legs.</summary>
    static void Butt(Brush brush, float x, float foot, SKColor wood)
    {
        brush.Shade(x, foot, 40);
        // The legs meet at 70, behind the disc that spans 25 to 91, so just their lower ends stay
        // visible.
        brush.Canvas.Path(Shape($"M{x - 24} {-foot}L{x} {-foot - 70}L{x + 24} {-foot}"), Line(6, wood));
        // The discs must go from large to small, since each covers the middle of the one before.
        // The first is 2 larger and leaves a brown rim.
        foreach (var (radius, color) in new (float, uint)[] { (33, 0x6A4828), (31, 0xF0D890), (23, 0xD84A44), (15, 0xFFF4E4), (7, 0xD84A44) })
            brush.Canvas.Disc(x, -foot - 58, radius, Fill(Rgb(color)));
    }

    static void Treasury(Brush brush, Layer layer, float width)
    {
        SKColor wall = Rgb(0x5A2C34), gold = Rgb(0xF8C440);
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, -300), wall.Darker(0.65f), wall, Rgb(0xA86038));
                // Joints over the whole sky turn its gradient into the back wall of a vault.
                Joints(brush, new(0, -Height - 60, width, -300), wall.Darker(0.6f).WithAlpha(110), 40);
                // The smallest heap is 380 wide and the longest stride 330, so they merge into one
                // ridge of gold, dulled with the colour of the wall.
                for (float x = 0; x < width + 200; x += brush.Any(220f, 330f))
                    Coins(brush, x, 350, brush.Any(190f, 270f), Mix(gold, wall, 0.4f));
                break;
            case Layer.Middle:
                for (float x = 150; x < width; x += 400)
                {
                    Buildings.Column(brush, x, 346, 520, Rgb(0xB8704C), false);
                    // The heaps lie midway between the columns, 200 on from each.
                    Coins(brush, x + 200, 340, brush.Any(120f, 160f), gold.Darker(0.12f));
                }
                break;
            default:
                Grounds.Plaza(brush, Rgb(0x9A6A5C), gold, wall, width);
                // Loose coins are strewn over the floor before the heaps, one for each 16 of
                // width, from just beyond its near edge to its far one.
                for (int i = 0; i < width / 16; i++)
                    brush.Canvas.DrawOval(brush.Any(0, width), -brush.Any(Grounds.Near + 14, Grounds.Far), 6, 2.6f, Fill(gold));
                // A group takes up 170 to the right of x. The shortest stride is 280 and a heap
                // reaches 76 at most to its left, so groups do not run into each other.
                for (float x = 110; x < width; x += brush.Any(280f, 380f))
                {
                    Coins(brush, x, Grounds.Far - 18, brush.Any(50f, 76f), gold);
                    Buildings.Crystals(brush, x + 70, Grounds.Far - 22, 40, Rgb(brush.Any(0xF0506Au, 0x50D890u, 0x58A8F8u)));
                    Buildings.Torch(brush, x + 170, Grounds.Far - 14);
                }
                Barricade(brush, width, gold.Darker(0.15f));
                break;
        }
    }

    static void Coins(Brush brush, float x, float foot, float half, SKColor gold)
    {
        // The summit is a curve between two points at 0.76, with its control point at 0.86, so it
        // peaks at 0.81: a half of 100 gives a heap 200 wide and 81 high.
        brush.Solid(Shape($"M{x - half} {-foot}Q{x - half * 0.4f} {-foot - half * 0.5f} {x - half * 0.12f} {-foot - half * 0.76f}"
            + $"Q{x} {-foot - half * 0.86f} {x + half * 0.12f} {-foot - half * 0.76f}"
            + $"Q{x + half * 0.4f} {-foot - half * 0.5f} {x + half} {-foot}Z"), gold);
        // Larger heaps get more coins, about 42 for a half of 60.
        for (int i = 0; i < half * 0.7f; i++)
        {
            // The spread shrinks with the height so that coins stay on the slope: halfway up it is
            // at most 0.425 of half to either side, near the top almost nothing.
            float up = brush.Any(0.05f, 0.9f), across = brush.Any(-0.85f, 0.85f) * (1 - up);
            brush.Canvas.DrawOval(x + across * half, -foot - up * half * 0.78f, 6, 3, Fill(brush.Any(gold.Lighter(0.5f), gold.Darker(0.22f))));
        }
    }
}
