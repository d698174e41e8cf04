/*
 * Draws four landscapes: an observatory, a desert, a court under cherry trees and a tall brick
 * hall. The four properties pair a Place with one of the drawing methods, which Paint later calls
 * for the layer it wants. Three of them switch on that layer, while BabelFloor draws one tall
 * picture. Heights are counted upwards from the map's lower edge but canvas y grows downwards, so
 * a height is negated before it reaches the canvas. Later strokes cover earlier ones, so the order
 * of calls within a layer decides what stands in front.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// The towers and trials: an observatory among the stars, a desert road, a ring under cherry trees, and a floor of Babel.
static partial class Places
{
    public static Place Observatory => new(1040, "The Mysterious Places", 1700 + Margin, AmongStars);
    public static Place Dunes => new(1041, "The Expedition", 1900 + Margin, Desert);
    public static Place Ring => new(1042, "The Ring of the Brave", 1700 + Margin, CherryCourt);
    /// <summary>
    /// BabelFloor paints up to 3700, a hundred past this Height, and its lower joints end at 1000,
    /// the same number as From. Change these values together with the ones there.
    /// </summary>
    public static Place Babel => new(1043, "The Tower of Babel", 1900 + Margin, BabelFloor) { Tall = (1000, 3600) };

    static void AmongStars(Brush brush, Layer layer, float width)
    {
        SKColor stone = Rgb(0x4A7890), brass = Rgb(0xE8C070), glow = Rgb(0x8FF0E0);
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, -300), Rgb(0x081430), Rgb(0x12386A), Rgb(0x2A8A9A));
                // The count follows the width, so the stars are equally dense on a layer of any
                // length: 1400 gives 200 of them.
                for (int i = 0; i < width / 7; i++)
                    canvas.Disc(brush.Any(0, width), -brush.Any(360f, 850f), brush.Any(0.7f, 2.2f),
                        Fill(Rgb(0xFFF8E0, brush.Any(0.4f, 1f))));
                // T mirrors the control point of the curve before it, so each veil rises in its
                // left half and sags in its right. For veil 0 the controls lie at -760 and,
                // mirrored about -600, at -440. Only the middle veil is violet.
                for (int veil = 0; veil < 3; veil++)
                    canvas.Path(Shape($"M0 {-560 - veil * 60}Q{width / 4} {-760 - veil * 30} {width / 2} {-600 - veil * 50}T{width} -700"),
                        Line(46, (veil == 1 ? Rgb(0xB87AF0) : glow).WithAlpha(50)).Soft(22));
                brush.Sun(width * 0.56f, 620, 92, Rgb(0xE0F8FF));
                break;
            case Layer.Middle:
                // Columns stand half a step after the spheres, 260 of 520, so the two alternate.
                for (float x = 190; x < width; x += 520)
                {
                    Armillary(brush, x, 350, brush.Any(70f, 92f), Mix(brass, stone, 0.35f), glow);
                    Buildings.Column(brush, x + 260, 346, 250, stone.Lighter(0.1f), brush.Any(true, false));
                }
                break;
            default:
                Grounds.Plaza(brush, stone, glow.Darker(0.4f), Rgb(0x14284A), width);
                // With a Margin of 300 this is half of the full width, margin included: 2000 gives
                // 850 + 150 = 1000.
                float middle = (width - Margin) / 2 + 150;
                foreach (float ring in (float[])[420, 350, 130])
                    canvas.DrawOval(middle, -196, ring, ring * 0.28f, Line(4, glow.WithAlpha(150)));
                // 24 runes lie 15 degrees apart between the rings of 420 and 350. The 108 is 385
                // flattened by the same 0.28 as the rings, so a change to one needs the other.
                for (int rune = 0; rune < 24; rune++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * rune / 24);
                    canvas.DrawOval(middle + cos * 385, -196 + sin * 108, 11, 4, Fill(rune % 2 == 0 ? brass : glow));
                }
                for (float x = 140; x < width; x += 440) Heights.Monolith(brush, x, Grounds.Far - 18, stone.Lighter(0.2f), glow);
                Barricade(brush, width, stone);
                break;
        }
    }

    /// <summary>Rings of brass around a light.</summary>
    static void Armillary(Brush brush, float x, float foot, float radius, SKColor brass, SKColor glow)
    {
        // The centre is set so that the round ring ends 60 above the foot, just under the top of
        // the stand at 62, and the two touch. With foot 350 and radius 80 it lies at -490.
        float y = -foot - 60 - radius;
        brush.Solid(Shape($"M{x - 40} {-foot}L{x - 8} {-foot - 62}h16L{x + 40} {-foot}Z"), brass.Darker(0.2f));
        brush.Canvas.Disc(x, y, radius * 0.4f, Fill(glow.WithAlpha(150)).Soft(14));
        brush.Canvas.Disc(x, y, radius * 0.2f, Fill(glow.Lighter(0.6f)));
        foreach (var (turn, flat) in new (float, float)[] { (0, 1), (24, 0.32f), (-52, 0.45f) })
        {
            // Without Save and Restore the turns would add up, and the last ring would stand at
            // -28 degrees instead of -52.
            brush.Canvas.Save();
            brush.Canvas.RotateDegrees(turn, x, y);
            brush.Canvas.DrawOval(x, y, radius, radius * flat, Line(5, brass));
            brush.Canvas.Restore();
        }
    }

    static void Desert(Brush brush, Layer layer, float width)
    {
        SKColor sand = Rgb(0xF0C880), rock = Rgb(0xC8845A);
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, -340), Rgb(0x2FA8C8), Rgb(0x9ADCD8), Rgb(0xFFE8B8));
                brush.Sun(width * 0.3f, 660, 52, Rgb(0xFFF4C8));
                // Each pair is a share of the width and a height. The first has its tip at -570
                // and reaches 180 to either side; a second path lays the shaded face over its
                // right part. The hills come afterwards and cover the feet.
                foreach (var (at, high) in new (float, float)[] { (0.44f, 150), (0.58f, 240), (0.74f, 120) })
                {
                    float x = width * at;
                    brush.Canvas.Path(Shape($"M{x - high * 1.2f} -400L{x} {-420 - high}L{x + high * 1.2f} -400Z"),
                        Fill(sand.Lighter(0.15f)));
                    brush.Canvas.Path(Shape($"M{x + high * 0.3f} -400L{x} {-420 - high}L{x + high * 1.2f} -400Z"),
                        Fill(rock.Lighter(0.3f)));
                }
                brush.Hills(0, width, 200, Brush.Rolling(430, 24, 640, 1), sand.Lighter(0.35f), sand.Lighter(0.1f));
                break;
            case Layer.Middle:
                brush.Hills(0, width, 180, Brush.Rolling(392, 26, 520, 3), sand, Mix(sand, rock, 0.5f));
                for (float x = 90; x < width; x += brush.Any(170f, 340f)) Palm(brush, x, 350, brush.Any(110f, 160f));
                break;
            default:
                Grounds.Cavern(brush, sand.Darker(0.06f), Rgb(0xFFF0C0), width);
                // A camp of tent, palm and column repeats every 620. Only the tent's x is checked
                // against the margin, so with a width of 2200 the last tent stands at 1440 and its
                // column at 1840, still before 1900.
                for (float x = 200; x < width - Margin; x += 620)
                {
                    brush.Shade(x, Grounds.Far - 20, 110);
                    brush.Solid(Shape($"M{x - 100} -332L{x - 84} -400L{x} -462L{x + 84} -400L{x + 100} -332Z"), Rgb(0xF8ECD8));
                    brush.Solid(Shape($"M{x - 92} -398L{x} -466L{x + 92} -398Z"), Rgb(brush.Any(0xD84A44u, 0x2A8A9Au)));
                    brush.Solid(Shape($"M{x - 28} -332L{x} -394L{x + 28} -332Z"), Rgb(0x6A4030), 2);
                    Palm(brush, x + 240, Grounds.Far - 18, 200);
                    Buildings.Column(brush, x + 400, Grounds.Far - 14, 90, rock.Lighter(0.3f), true);
                }
                Barricade(brush, width, rock);
                break;
        }
    }

    /// <summary>
    /// The trunk leans right by 0.14 of the height, and the leaves grow from its tip. In each leaf
    /// the first curve runs out to the point and the second comes back by the opposite amount, so
    /// the outline closes on the crown. A positive droop hangs down: with a height of 100, (-0.5,
    /// 0.2) ends 50 left of the crown and 20 below it.
    /// </summary>
    static void Palm(Brush brush, float x, float foot, float high)
    {
        float crown = x + high * 0.14f, top = -foot - high;
        brush.Canvas.Path(Shape($"M{x} {-foot}Q{x - high * 0.06f} {top + high * 0.5f} {crown} {top}"), Line(high * 0.07f, Rgb(0x9A6840)));
        foreach (var (across, droop)
            in new (float, float)[] { (-0.5f, 0.2f), (0.5f, 0.2f), (-0.42f, -0.08f), (0.42f, -0.08f), (0.12f, -0.26f) })
            brush.Solid(Shape($"M{crown} {top}q{across * high * 0.6f} {(droop - 0.32f) * high} {across * high} {droop * high}"
                + $"q{-across * high * 0.45f} {-droop * high * 0.8f} {-across * high} {-droop * high}Z"), Rgb(0x48A860), 2);
    }

    static void CherryCourt(Brush brush, Layer layer, float width)
    {
        SKColor red = Rgb(0xD0443C), blossom = Rgb(0xFFB0C8), wood = Rgb(0xC89868);
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, -340), Rgb(0x7A4A98), Rgb(0xF08A88), Rgb(0xFFD8A0));
                brush.Sun(width * 0.42f, 540, 84, Rgb(0xFFC890));
                Peak(brush, width * 0.62f, 680, Rgb(0x9A6AA8));
                brush.Hills(0, width, 200, Brush.Rolling(430, 30, 560, 2), Rgb(0xB87A9C), Rgb(0xD89AA8));
                break;
            case Layer.Middle:
                for (float x = 30; x < width; x += brush.Any(110f, 190f))
                    brush.Tree(x, 350, brush.Any(110f, 160f), Mix(blossom, SKColors.White, brush.Any(0, 0.4f)), Rgb(0x6A4450));
                break;
            default:
                Grounds.Plaza(brush, wood, blossom, Rgb(0x5A3440), width);
                // The middle of the part where people walk, without the margin: 2000 gives 850.
                float middle = (width - Margin) / 2;
                canvas.DrawOval(middle, -196, 560, 122, Fill(Rgb(0xF8E8C8, 0.75f)));
                canvas.DrawOval(middle, -196, 560, 122, Line(9, red));
                // The ring spans -318 to -74, so this line stops 2 short of its edge at both ends.
                canvas.DrawLine(middle, -316, middle, -76, Line(4, red.WithAlpha(130)));
                for (float x = 0; x < width; x += 204) brush.Fence(x, Grounds.Far - 8, 6, red);
                foreach (float side in (float[])[-1, 1])
                {
                    brush.Solid(new SKRect(middle + side * 120 - 12, -570, middle + side * 120 + 12, -338), red);
                    Buildings.Banner(brush, middle + side * 330, Grounds.Far - 20, side < 0 ? Rgb(0x3F6FD0) : red);
                    Buildings.Lantern(brush, middle + side * 560, Grounds.Far - 16);
                }
                // The roof goes over the tops of the two posts, and its lower edge at -560 is
                // where the cords begin.
                brush.Solid(Shape($"M{middle - 196} -596q196 34 392 0l-22 36h-348Z"), Rgb(0x44304C));
                // The cords end at -510, slightly inside the disc, which is drawn next and hides
                // their ends.
                canvas.Path(Shape($"M{middle - 30} -560v50M{middle + 30} -560v50"), Line(3, Rgb(0x44304C)));
                // The gold runs from -524 to -400, which is the centre at -462 plus and minus the
                // radius of 62. Moving the disc means moving all three.
                canvas.Disc(middle, -462, 62, Fill(Gold(-524, -400)));
                canvas.Disc(middle, -462, 26, Line(4, Rgb(0x8A6531)));
                Barricade(brush, width, Rgb(0x9A8A98));
                break;
        }
    }

    /// <summary>A hall of brick, seen from above: the three doors in its northern wall, the clouds below its southern edge.</summary>
    static void BabelFloor(Brush brush, Layer layer, float width)
    {
        // Heights of the hall's two edges. The floor lies between them, the northern wall rises
        // above North, and the outer wall falls away below South. The floor's rectangle runs on
        // down to 0, and the outer wall is painted over that part later.
        const float South = 1880, North = 3030;
        SKColor brick = Rgb(0xD09868), glaze = Rgb(0x2F58B8), gold = Rgb(0xF8C850);
        var canvas = brush.Canvas;
        canvas.DrawRect(0, -North, width, North, Fill(Down(-North, -South, brick.Lighter(0.25f), brick.Lighter(0.42f))));
        Joints(brush, new(0, -North, width, -South), brick.Darker(0.2f).WithAlpha(110), 44);
        // Filled ovals go from large to small, so that each leaves only a rim of the one before:
        // glaze from 470 to 440, then gold to 420. The centre at 948 is also that of the middle
        // door.
        foreach (var (radius, color) in new (float, SKColor)[] { (470, glaze), (440, gold), (420, glaze.Lighter(0.35f)), (150, gold) })
            canvas.DrawOval(948, -2440, radius, radius * 0.55f, Fill(Mix(color, brick.Lighter(0.3f), 0.3f)));
        for (int ray = 0; ray < 16; ray++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * ray / 16);
            // 104 and 209 are about 0.55 of 190 and 380, the flattening of the ovals, so the rays
            // keep between the gold centre and the rim.
            canvas.DrawLine(948 + cos * 190, -2440 + sin * 104, 948 + cos * 380, -2440 + sin * 209, Line(ray % 2 == 0 ? 12 : 5, gold));
        }

        canvas.DrawRect(0, -3700, width, 3700 - North, Fill(Down(-3700, -North, glaze.Darker(0.45f), glaze)));
        Joints(brush, new(0, -3700, width, -North), glaze.Darker(0.5f).WithAlpha(130));
        for (float x = 30; x < width; x += 70)
        {
            canvas.Disc(x, -3370, 20, Fill(Rgb(0xFFF4E4)));
            canvas.Disc(x, -3370, 9, Fill(gold));
        }
        // Two bands frame the row of discs, which spans 3390 to 3350. The third starts at 3042 and
        // is 12 high, so it ends exactly where wall and floor meet.
        foreach (float band in (float[])[3410, 3340, North + 12]) canvas.DrawRect(0, -band, width, 12, Fill(gold));
        foreach (var (door, beyond) in new (float, uint)[] { (265, 0xC8484F), (948, 0x3E9E5E), (1615, 0x8A5CC8) })
        {
            // Light in the door's colour falls 260 onto the floor and fades to nothing. It is laid
            // before the arch, which then stands on top of it.
            canvas.DrawRect(door - 70, -North, 140, 260, Fill(Down(-North, -North + 260, Rgb(beyond, 0.7f), Rgb(beyond, 0))));
            Buildings.Arch(brush, door, 3004, brick.Lighter(0.2f), Rgb(beyond));
            foreach (float side in (float[])[-170, 170]) Buildings.Torch(brush, door + side, North - 10);
        }
        // Six pairs, at 2900 down to 1900, drawn from far to near so that a nearer column covers
        // the one behind.
        for (float y = North - 130; y > South; y -= 200)
            foreach (float x in (float[])[50, width - Margin + 60]) Buildings.Column(brush, x, y, 170, brick.Lighter(0.1f));

        // Comes after the floor and its columns, because it has to cover everything below the
        // southern edge.
        canvas.DrawRect(0, -South, width, South, Fill(Down(-South, -1300, brick.Darker(0.15f), brick.Darker(0.4f))));
        Joints(brush, new(0, -South, width, -1000), brick.Darker(0.5f).WithAlpha(130));
        for (float x = 0; x < width; x += 110)
        {
            // Battlements straddle the edge, 30 above it and 14 below. The dark window under each
            // shares its centre at x + 43.
            brush.Solid(new SKRect(x + 10, -South - 30, x + 76, -South + 14), brick);
            canvas.Path(Shape($"M{x + 18} -1660V-1760Q{x + 43} -1810 {x + 68} -1760V-1660Z"), Fill(brick.Darker(0.6f)));
        }
        // Seven rows from 1560 down to 1020, the lower ones in front. They are drawn last so that
        // they hide the lower part of the outer wall.
        for (float y = 1560; y > 1000; y -= 90)
            for (float x = 0; x < width; x += brush.Any(130f, 190f))
                brush.Cloud(x, y + brush.Any(-20f, 20f), 340, Rgb(0xFFF8FC), Rgb(0xC0D0F0));
    }
}
