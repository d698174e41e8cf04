/*
 * Paints a background picture of 1440 by 810 from back to front: blurred town, evening tint,
 * darkened sides, beam of light, stone dais. Job wraps Draw as a recipe that yields a PNG.
 * Everything is centred on Middle, and Top is the height of the upper stone surface, so Beam, Dais
 * and Step have to agree on these two.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes;

/// <summary>The stage on which new heroes show themselves: a stone dais in the town, the houses behind it out of focus.</summary>
static class RoleStage
{
    const int Wide = 1440, High = 810;
    const float Middle = 720, Top = 620;

    /// <summary>
    /// The type is written as Building.Job because this method's own name hides it in expressions.
    /// </summary>
    public static Job Job() => Building.Job.Recipe("UI/RoleCreate/stage", ".png", () =>
    {
        using var bitmap = Draw();
        return Sheet.ToPicture(bitmap, "stage");
    });

    /// <summary>
    /// The caller owns the returned bitmap and must dispose of it, as Job does.
    /// </summary>
    public static SKBitmap Draw()
    {
        using var town = KeyArt.Paint(new(0, 0.44f, [], 1.5f, 40));
        var sheet = new SKBitmap(new SKImageInfo(Wide, High, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        // Clamp repeats the border pixels, so the blur does not fade to transparent along the
        // picture's edges.
        using (var far = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(3.2f, 3.2f, SKShaderTileMode.Clamp) }) canvas.DrawBitmap(town, 0, 0, new SKSamplingOptions(), far);
        // Evening light from above; the sides rest, so that what stands there can be read.
        canvas.DrawRect(0, 0, Wide, High, Fill(Down(0, High, Rgb(0x2A3A80, 0.26f), Rgb(0xFFD9A0, 0.06f), Rgb(0x1A2250, 0.30f))));
        // The middle stays clear and the darkness grows outwards. The farthest corners are about
        // 834 from the centre, so the full 0.62 at 900 is never quite reached.
        canvas.DrawRect(0, 0, Wide, High, Fill(Round(Middle, 420, 900, SKColors.Black.WithAlpha(0), Rgb(0x141A40, 0.10f), Rgb(0x101636, 0.62f))));
        Beam(canvas);
        Dais(canvas);
        return sheet;
    }

    static void Beam(SKCanvas canvas)
    {
        // The beam widens from 320 to 560 around Middle. It starts above the picture to keep its
        // soft upper edge out of sight, and the dais, drawn later, covers its foot.
        using var beam = Shape("M560 -20H880L1000 630H440Z");
        canvas.Path(beam, Fill(Down(0, 660, Rgb(0xFFF6D0, 0.30f), Rgb(0xFFF0C0, 0.10f), Rgb(0xFFF0C0, 0.02f))).Soft(26));
    }

    static void Dais(SKCanvas canvas)
    {
        canvas.DrawOval(Middle, Top + 84, 330, 50, Fill(Rgb(0x0A1024, 0.5f)).Soft(12));
        // The lower step comes first because the upper one stands on it: the upper foot reaches
        // down to 620 + 32 + 48 = 700, inside the lower surface that ends at 724.
        Step(canvas, Top + 44, 296, 60, 34, 0x8E97B4);
        Step(canvas, Top, 236, 48, 32, 0xB4BCD4);
        // A golden ring, and the light that lies on the stone.
        canvas.DrawOval(Middle, Top, 196, 38, Line(7, Rgb(0x7A5A2A, 0.55f)));
        // The gold lies 1.5 higher than the wider dark line, which stays visible as a lower edge.
        canvas.DrawOval(Middle, Top - 1.5f, 196, 38, Line(4.5f, Gold(Top - 40, Top + 40)));
        canvas.DrawOval(Middle, Top, 150, 28, Fill(Round(Middle, Top, 150, Rgb(0xFFF8DC, 0.75f), Rgb(0xFFF3C8, 0))));
        // Whoever stands here.
        canvas.DrawOval(Middle, Top - 6, 92, 15, Fill(Rgb(0x1A2044, 0.34f)).Soft(4));
    }

    static void Step(SKCanvas canvas, float top, float wide, float deep, float tall, uint color)
    {
        var stone = Rgb(color);
        // The side runs along the front half of the upper ellipse, down, and back along the lower
        // one. Invariant formatting matters: a decimal comma would spoil the path.
        using var side = Shape(FormattableString.Invariant(
            $"M{Middle - wide} {top}A{wide} {deep} 0 0 0 {Middle + wide} {top}V{top + tall}A{wide} {deep} 0 0 1 {Middle - wide} {top + tall}Z"));
        canvas.Path(side, Fill(Across(Middle - wide, Middle + wide, stone.Darker(0.24f), stone.Darker(0.06f), stone.Darker(0.46f))));
        // Joints between the stones.
        for (int i = 1; i < 12; i++)
        {
            // Equal angles crowd the joints towards both ends, as on a round wall; the sixth
            // stands exactly at Middle.
            float angle = MathF.PI * i / 12, x = Middle - MathF.Cos(angle) * wide, y = top + MathF.Sin(angle) * deep;
            canvas.DrawLine(x, y + 2, x, y + tall - 2, Line(2.4f, stone.Darker(0.58f).WithAlpha(150)));
        }
        canvas.Path(side, Line(3, stone.Darker(0.74f)));
        // The top is painted after the side, so it covers the inner half of the outline along
        // their shared edge.
        canvas.DrawOval(Middle, top, wide, deep, Fill(Down(top - deep, top + deep, stone.Darker(0.04f), stone.Lighter(0.34f))));
        canvas.DrawOval(Middle, top, wide, deep, Line(3, stone.Darker(0.74f)));
        canvas.DrawOval(Middle, top + 1, wide - 5, deep - 3.5f, Line(1.6f, SKColors.White.WithAlpha(120)));
    }
}
