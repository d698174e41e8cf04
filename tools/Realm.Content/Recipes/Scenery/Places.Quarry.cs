/*
 * Paints one stone pit in two states, at work and abandoned, as two places. Both bind a flag and
 * call Pit, which draws the layer it is told to: sky and far walls, nearer terraces with cranes,
 * or the ground with its stones. The terraces have the same shape in both states; the flag changes
 * colours, the sun's place, the cranes' loads, how blocks lie, and whether rails and banners or
 * torches are drawn. Ledge only builds an outline, while Crane and Blocks draw directly.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// The whetstone quarry: an open pit of pale terraces with cranes and cut blocks, and the old pit below it, where nobody digs any more.
static partial class Places
{
    /// <summary>
    /// Kept as numbers because an SKColor cannot be a const; Rgb turns them into colours where they
    /// are used. The names are shared by all of Places, so they must stay unique there.
    /// </summary>
    const uint Slate = 0x9AB0BC, Vein = 0x5AE0D0, Timber = 0x9A6A42;

    public static Place StoneQuarry => new(1178, "The Whetstone Quarry", 3000 + Margin, (brush, layer, width) => Pit(brush, layer, width, isAtWork: true));
    public static Place OldPit => new(1179, "The Old Pit", 2500 + Margin, (brush, layer, width) => Pit(brush, layer, width, isAtWork: false));

    static void Pit(Brush brush, Layer layer, float width, bool isAtWork)
    {
        SKColor stone = isAtWork ? Rgb(Slate) : Rgb(0x7A7898), vein = isAtWork ? Rgb(Vein) : Rgb(0xE8A060);
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                // The sky can stop at 420 because the lowest far terrace does not dip under 444,
                // which is 470 less its roughness of 26.
                brush.Sky(new(0, -Height - 60, width, -420), isAtWork ? Rgb(0x4AA0DC) : Rgb(0x3A3A70), isAtWork ? Rgb(0xFFF0D0) : Rgb(0xE89A70));
                brush.Sun(width * (isAtWork ? 0.7f : 0.42f), 700, 44, Rgb(0xFFF4C8));
                // The walls of the pit, cut into steps.
                for (int step = 3; step >= 0; step--)
                {
                    // Drawn from the highest to the lowest, 602 down to 470, since each terrace is
                    // filled down to zero and would bury a lower one drawn before it. The tone
                    // rises from 0.2 to 0.5, so the nearer walls are paler.
                    float top = 470 + step * 44, tone = 0.5f - step * 0.1f;
                    canvas.Path(Ledge(width, top, 26, 3 + step), Fill(Down(-top - 20, -top + 60, stone.Lighter(tone + 0.1f), stone.Lighter(tone - 0.2f))));
                }
                break;
            case Layer.Middle:
                for (int step = 2; step >= 0; step--)
                {
                    float top = 386 + step * 38;
                    canvas.Path(Ledge(width, top, 16, 8 + step), Fill(Down(-top, -top + 70, stone.Lighter(0.24f), stone.Darker(0.12f + 0.05f * step))));
                    // The start moves by 40 with the step, so the veins of the three terraces do
                    // not begin in one column.
                    for (float x = 30 + step * 40; x < width; x += brush.Any(130f, 260f))
                        canvas.Path(Shape($"M{x} {-top + 12}l34 5l22 -6l30 9"), Line(4, vein.WithAlpha(150)));
                }
                for (float x = 240; x < width; x += 620) Crane(brush, x, 372, isAtWork ? Rgb(Timber) : Rgb(0x5A4448), isAtWork);
                break;
            default:
                Grounds.Cavern(brush, stone.Lighter(0.1f), vein, width);
                for (float x = 90; x < width - Margin; x += brush.Any(170f, 300f))
                {
                    if (brush.Any(true, false)) Blocks(brush, x, Grounds.Far - 14, stone, isAtWork);
                    else Buildings.Crystals(brush, x, Grounds.Far - 12, brush.Any(60f, 100f), vein);
                }
                // A working pit gets rails, sleepers and banners. The old one gets torches only,
                // and those begin at 1100, so the first stretch has none.
                if (isAtWork)
                {
                    // Rails lead the stones away, along the near edge.
                    foreach (float rail in (float[])[76, 92]) canvas.DrawLine(0, -rail, width, -rail, Line(5, Rgb(0x5A6480)));
                    // Each sleeper spans 70 to 98 and so reaches past both rails, at 76 and 92.
                    for (float x = 14; x < width; x += 44) canvas.DrawRect(x, -98, 12, 28, Fill(Rgb(Timber).Darker(0.3f).WithAlpha(190)));
                    for (float x = 620; x < width - Margin; x += 980) Buildings.Banner(brush, x, Grounds.Far - 12, Rgb(0xE8A83C));
                }
                else
                    for (float x = 1100; x < width - Margin; x += 420) Buildings.Torch(brush, x, Grounds.Far - 12);
                Barricade(brush, width, stone);
                break;
        }
    }

    /// <summary>A terrace with an edge as saws and wedges leave it.</summary>
    static SKPath Ledge(float width, float top, float rough, int seed)
    {
        var data = new System.Text.StringBuilder($"M-20 {-top}");
        // Each step of 90 is 84 of level edge and 6 of slope to the next height. The outline
        // starts 20 outside the picture, so its sides are not seen.
        for (float x = -20; x <= width + 20; x += 90)
        {
            // Rounding twice the sine and halving it leaves five levels. With a roughness of 26
            // they are 0, 13 and 26 up or down: a sine of 0.6 becomes 0.5 and lifts the edge by
            // 13. The seed shifts the wave, so terraces differ.
            float y = top + rough * MathF.Round(2 * MathF.Sin(x * 0.011f + seed)) / 2;
            data.Append($"L{x} {-y}L{x + 84} {-y}");
        }
        return Shape(data.Append($"L{width + 20} 0L-20 0Z").ToString());
    }

    static void Crane(Brush brush, float x, float foot, SKColor wood, bool hasLoad)
    {
        var canvas = brush.Canvas;
        canvas.DrawLine(x, -foot, x + 10, -foot - 190, Line(15, wood.Darker(0.2f)));
        canvas.DrawLine(x - 60, -foot, x + 8, -foot - 150, Line(9, wood.Darker(0.3f)));
        canvas.DrawLine(x - 40, -foot - 160, x + 170, -foot - 236, Line(12, wood));
        canvas.DrawLine(x + 162, -foot - 232, x + 162, -foot - 110, Line(3, Rgb(0x4A3A34)));
        // Without a load the rope still hangs, ending at 110 above the foot.
        if (!hasLoad) return;
        // Centred on the rope at x + 162, with its top where the rope ends.
        canvas.Box(new(x + 128, -foot - 110, x + 196, -foot - 66), 4, Fill(Down(-foot - 110, -foot - 66, Rgb(Slate).Lighter(0.5f), Rgb(Slate))));
        canvas.Box(new(x + 128, -foot - 110, x + 196, -foot - 66), 4, Line(3, Rgb(0x4A3A34)));
    }

    /// <summary>Cut stones, waiting to be fetched.</summary>
    static void Blocks(Brush brush, float x, float foot, SKColor stone, bool isOrderly)
    {
        brush.Shade(x, foot, 90);
        // Left edge, height above the foot, width and height. Orderly blocks form a stack, the
        // third lying at 46 across the two below; the others lie apart on the ground with a gap of
        // 16.
        foreach (var (left, low, wide, high) in isOrderly ? ((float, float, float, float)[])[(-78, 0, 74, 44), (0, 0, 80, 48), (-42, 46, 80, 42)] : [(-70, 0, 84, 36), (30, 0, 50, 56)])
        {
            var block = new SKRect(x + left, -foot - low - high, x + left + wide, -foot - low);
            brush.Solid(block, stone.Lighter(0.2f));
            Shine(block);
        }

        void Shine(SKRect block) => brush.Canvas.DrawLine(block.Left + 8, block.Top + 12, block.Right - 12, block.Top + 15, Line(3, SKColors.White.WithAlpha(90)));
    }
}
