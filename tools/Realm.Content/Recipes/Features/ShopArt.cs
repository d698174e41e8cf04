/*
 * Paints the pictures under UI/Mall/texture with Skia: three day backgrounds, a stage, a ribbon, a
 * gift and a price. List registers each one with its address, size and a painter. Backgrounds and
 * stage have the same size and share Middle and Floor, so that rays, glow and platform line up
 * around one figure; a change to these constants must suit both painters.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The pictures of the welcome gift: a stage for what stands on it, its ground for each day, and what it is worth.</summary>
sealed class ShopArt : ArtList
{
    const string Place = "UI/Mall/texture/";
    const int Width = 476, Height = 646;
    /// <summary>Where figures stand on the stage.</summary>
    const float Middle = 231, Floor = 530;

    /// <summary>
    /// The order counts: the place in this list gives the number in the picture's name, and the
    /// shape must be a name that Shapes.Get knows.
    /// </summary>
    static readonly (string Shape, uint Color)[] days = [("Sword", 0xE8924A), ("TrophyAward", 0x4F8FE0), ("Paw", 0x4EA868)];

    protected override void List()
    {
        // Index counts from zero and the names from one, so Sword becomes schl_ad_1 and Paw
        // schl_ad_3.
        foreach (var (i, (shape, color)) in days.Index())
            Picture(Place + $"schl_ad_{i + 1}", Width, Height, canvas => Ground(canvas, shape, Rgb(color)));
        Picture(Place + "schl_stage", Width, Height, Stage);
        Picture(Place + "schl_ribbon", 360, 74, canvas =>
        {
            canvas.Path(Shape("M2 20H60V72H2L20 46ZM358 20H300V72H358L340 46Z"), Fill(Down(20, 72, Rgb(0x8A5A1E), Rgb(0x5A3A12))));
            canvas.Box(new(28, 4, 332, 62), 10, Fill(Down(4, 62, Rgb(0xFFD98A), Rgb(0xD9903A))));
            canvas.Box(new(30, 6, 330, 60), 8, Line(2, Rgb(0xFFF6DC)));
        });
        Picture(Place + "schl_gift", 192, 192, canvas => Shapes.DrawIcon(canvas, Shapes.Get("Gift", 96, 96, 184), Rgb(0xFFC83D)));
        Picture(Place + "schl_price_150", 320, 66, (canvas, face) => Worth(canvas, face, "150"));
    }

    /// <summary>Rays from behind the figure, and the sign of the day strewn over them.</summary>
    static void Ground(SKCanvas canvas, string shape, SKColor color)
    {
        const int Rays = 14;
        const float Light = 290;
        // The clip comes first, since it cuts only what is drawn after it to the rounded corners.
        canvas.ClipRoundRect(new(new(0, 0, Width, Height), 16), antialias: true);
        canvas.DrawRect(0, 0, Width, Height, Fill(Down(0, Height, color.Darker(0.25f), color.Darker(0.72f))));
        // Fourteen rays start 360 / 14, about 25.7 degrees, apart and are 13 wide, so light and
        // gap are nearly equal. The colour fades to nothing at 460, the radius of the arcs, so no
        // outer edge shows.
        using (var ray = Fill(Round(Middle, Light, 460, color.Lighter(0.5f).WithAlpha(120), color.WithAlpha(0))))
            for (int i = 0; i < Rays; i++) canvas.DrawArc(new(Middle - 460, Light - 460, Middle + 460, Light + 460), 360f * i / Rays, 13, true, ray);
        canvas.Disc(Middle, Light, 210, Fill(Round(Middle, Light, 210, Rgb(0xFFF6DC, 0.62f), Rgb(0xFFE08A, 0.2f), Rgb(0xFFE08A, 0))));
        (float X, float Y, float Size)[] signs = [(62, 70, 44), (410, 96, 56), (48, 270, 34), (432, 300, 38), (74, 440, 48), (404, 468, 42), (230, 52, 30)];
        foreach (var (x, y, size) in signs) canvas.Path(Shapes.Get(shape, x, y, size), Fill(SKColors.White.WithAlpha(44)));
    }

    static void Stage(SKCanvas canvas)
    {
        // Painted from the bottom up: shadow, base, top, then the rims. Each gradient runs from
        // the top to the bottom of its oval: the upper one has its middle at Floor + 4 and is 38
        // high to each side, hence Floor - 34 to Floor + 42.
        canvas.DrawOval(Middle, Floor + 26, 176, 42, Fill(SKColors.Black.WithAlpha(120)).Soft(8));
        canvas.DrawOval(Middle, Floor + 18, 168, 38, Fill(Down(Floor - 20, Floor + 56, Rgb(0x8A6531), Rgb(0x4A3416))));
        canvas.DrawOval(Middle, Floor + 4, 168, 38, Fill(Down(Floor - 34, Floor + 42, Rgb(0x55659C), Rgb(0x2C3660))));
        canvas.DrawOval(Middle, Floor + 4, 168, 38, Line(4, Gold(Floor - 34, Floor + 42)));
        canvas.DrawOval(Middle, Floor + 2, 132, 28, Line(1.5f, Rgb(0xFFF1C9, 0.5f)));
        // The name of what is shown stands below.
        canvas.DrawRect(0, Height - 84, Width, 84, Fill(Down(Height - 84, Height, Rgb(0x0B0F20, 0), Rgb(0x0B0F20, 0.75f))));
    }

    static void Worth(SKCanvas canvas, SKTypeface face, string sum)
    {
        using var font = new SKFont(face, 30);
        const string Word = "Worth";
        // Centres word, gem and sum as one row in the 320 wide picture. With a word of 80 and a
        // number of 50, x is 64, the gem's middle 174 and the sum runs from 204 to 254.
        float word = font.MeasureText(Word), number = font.MeasureText(sum), x = (320 - word - number - 62) / 2;
        using (var path = font.GetTextPath(Word, new SKPoint(x, 39))) canvas.Path(path, Fill(Rgb(0x5A3412)));
        using (var gem = Shapes.Get("DiamondStone", x + word + 30, 28, 38))
        {
            canvas.Path(gem, Fill(Down(9, 47, Rgb(0xE6FAFF), Rgb(0x5AB6F4), Rgb(0x2A68C8))));
            canvas.Path(gem, Line(1.2f, Rgb(0x1F4F9C)));
        }
        using (var path = font.GetTextPath(sum, new SKPoint(x + word + 60, 39))) canvas.Path(path, Fill(Rgb(0x5A3412)));
    }
}
