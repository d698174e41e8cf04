/*
 * Paints a hill of paper lanterns before a castle. Retreat gets PaperLantern itself as the
 * delegate for scenery, so its parameters must keep the order of brush, x, foot and size.
 */
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where the festival is at night.
static partial class Places
{
    /// <summary>Lantern Hill: red paper lights as far as one can see, but for those that were eaten.</summary>
    public static Place LanternHill => Retreat(1068, "Lantern Hill",
        new(0x241448, 0xE0705A, 0xFFE0A0, 0x6A3A6E, 0x54305E, 0x8A3A58, 0x3A2438, 0x86627A, 0x604460, 0xD0A084, 0x32202E, [0xFFC86A, 0xFF7A5A, 0xFFF1C9]),
        (brush, x, foot, _) => Buildings.Castle(brush, x, foot, 230, Rgb(0x8A5A78), Rgb(0xE8604A)), PaperLantern);

    /// <summary>A paper lantern on a pole.</summary>
    static void PaperLantern(Brush brush, float x, float foot, float size)
    {
        SKColor paper = Rgb(brush.Any(0xE8503Cu, 0xF0903Cu, 0xE85A7Au));
        // Up is negative, hence the minus before foot. At size 100 the lantern hangs 72 above the
        // foot and reaches 18 up and down, so the pole stands out 10 above it.
        float y = -foot - size * 0.72f, wide = size * 0.2f, high = size * 0.18f, glow = size * 0.6f;
        brush.Shade(x, foot, size * 0.14f);
        brush.Solid(new SKRect(x - 3, -foot - size, x + 3, -foot), Rgb(0x5A3A34), 2, 2.5f);
        // The glow comes before the paper, or it would wash over it.
        brush.Canvas.Disc(x, y, glow, Fill(Round(x, y, glow, Rgb(0xFFC86A, 0.5f), Rgb(0xFFC86A, 0.14f), Rgb(0xFFC86A, 0))));
        brush.Solid(Shape($"M{x - wide * 0.6f} {y - high}Q{x - wide * 1.3f} {y} {x - wide * 0.6f} {y + high}H{x + wide * 0.6f}Q{x + wide * 1.3f} {y} {x + wide * 0.6f} {y - high}Z"), paper);
        brush.Canvas.DrawOval(x, y, wide * 0.55f, high * 0.8f, Fill(Round(x, y, wide * 0.6f, Rgb(0xFFF1C9, 0.95f), paper.WithAlpha(0))));
        // Each cap is 5 high and overlaps the paper by 1, which leaves no gap.
        foreach (float cap in (float[])[y - high - 4, y + high - 1])
            brush.Solid(new SKRect(x - wide * 0.6f, cap, x + wide * 0.6f, cap + 5), Rgb(0xE8B04A), 2, 2);
    }
}
