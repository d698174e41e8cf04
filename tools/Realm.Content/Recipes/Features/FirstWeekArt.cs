/*
 * Registers the pictures of a week of gifts: a wheel of fortune, two icons and three fact strips
 * per gift, and two card grounds. List walks the gifts table and hands each picture a name, a size
 * and a drawing callback, so a gift's place in the table fixes the numbers in its file names. The
 * static methods below do the drawing and share the size constants with List, which keeps layout
 * and canvas in step.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The pictures of a new realm's first week.</summary>
sealed class FirstWeekArt : ArtList
{
    const string Place = "UI/Activity/texture/";
    /// <summary>
    /// Ten fields fit the five colours in Fortune: fields 1 to 9 cycle through them and field 0 has
    /// its own, so no two neighbours match. Another count can break that.
    /// </summary>
    const int Wheel = 800, Fields = 10;

    /// <param name="Facts">What is good about it: a sign and a few words each.</param>
    sealed record Gift(string Shape, uint Color, params (string Shape, string Words)[] Facts);

    /// <summary>
    /// Order matters: the first gift becomes fw_1, fw_1_on and fw_ad_11 to fw_ad_13, the sixth fw_6
    /// up to fw_ad_63. Moving a row renames its pictures.
    /// </summary>
    static readonly Gift[] gifts =
    [
        new("ShieldSword", 0x5AA9E6, ("Sword", "A weapon that glimmers"), ("TshirtCrew", "Armour that fits you"), ("BottleTonic", "Ten potions to try it out")),
        new("Paw", 0x58B368, ("EggEaster", "An egg with a surprise"), ("BookOpenVariant", "Skills for your pets"), ("Cookie", "Treats to make friends")),
        new("TreasureChest", 0xF0A04B, ("DiamondStone", "Three gems of your choice"), ("Fire", "Embers for the forge"), ("KnifeMilitary", "Whetstones for every piece")),
        new("Star", 0xB06FE0, ("StarFourPoints", "Three wishes, all granted"), ("TreasureChest", "Two coffers with their keys"), ("GlassMug", "Tea for long nights")),
        new("Horseshoe", 0xE8924A, ("HorseVariant", "A boar that you can ride"), ("Carrot", "Forty carrots, all sweet"), ("Cake", "Honey cakes on top")),
        new("Feather", 0x6FC8F0, ("Feather", "Thirty feathers for new wings"), ("Gold", "Sky iron for their strength"), ("WeatherLightning", "Storm cores that hum")),
    ];

    protected override void List()
    {
        Picture(Place + "wheel", Wheel, Wheel, Fortune);
        foreach (var (i, gift) in gifts.Index())
        {
            var (color, number) = (Rgb(gift.Color), i + 1);
            Picture(Place + $"fw_{number}", 160, 160, canvas => Shapes.DrawIcon(canvas, Shapes.Get(gift.Shape, 80, 80, 110), color));
            Picture(Place + $"fw_{number}_on", 160, 160, canvas =>
            {
                // The glow goes down before the icon and fades to nothing at radius 80, just where
                // the 160-pixel picture ends, so no edge shows.
                canvas.Disc(80, 80, 80, Fill(Round(80, 80, 80, color.Lighter(0.7f).WithAlpha(220), color.WithAlpha(90), color.WithAlpha(0))));
                Shapes.DrawIcon(canvas, Shapes.Get(gift.Shape, 80, 80, 132), color.Lighter(0.25f));
            });
            // Gift and fact numbers stand side by side without a separator, so names stay distinct
            // only while both have one digit: 1 with 11 and 11 with 1 would both give 111.
            foreach (var (at, (shape, words)) in gift.Facts.Index())
                Picture(Place + $"fw_ad_{number}{at + 1}", FactWidth, FactHeight, (canvas, face) => Fact(canvas, face, shape, words, color));
        }
        Picture(Place + "db_diban", CardWidth, CardHeight, canvas => Card(canvas, 0x46548E, 0x232C58));
        Picture(Place + "db_diban1", CardWidth, CardHeight, canvas => Card(canvas, 0x5A4A8E, 0x2A2258));
    }

    const int FactWidth = 792, FactHeight = 104, CardWidth = 480, CardHeight = 330;

    static void Fact(SKCanvas canvas, SKTypeface face, string shape, string words, SKColor color)
    {
        // The strip is dense on the left, under sign and words, and thins out from alpha 220 to 60
        // towards the right.
        canvas.Box(new(2, 2, FactWidth - 2, FactHeight - 2), 24, Fill(Across(0, FactWidth, color.Darker(0.35f).WithAlpha(220), color.Darker(0.6f).WithAlpha(60))));
        canvas.Disc(56, FactHeight / 2f, 42, Fill(Round(56, 40, 44, color.Lighter(0.3f), color.Darker(0.35f))));
        canvas.Disc(56, FactHeight / 2f, 42, Line(4, Gold(8, FactHeight - 8)));
        canvas.Path(Shapes.Get(shape, 56, FactHeight / 2f, 50), Fill(SKColors.White));
        using var font = new SKFont(face, 40);
        // The words become a path so that they can be outlined as well as filled. Nothing wraps or
        // shrinks them: from x 122 they have 670 pixels before the strip ends.
        using var path = font.GetTextPath(words, new SKPoint(122, 67));
        // The outline comes first; the fill then covers its inner half, which leaves about 3
        // pixels of dark edge around whole letters.
        canvas.Path(path, Line(6, Rgb(0x10142A, 0.8f)));
        canvas.Path(path, Fill(Rgb(0xFFF1C9)));
    }

    /// <summary>The ground of a gift in the list, with a ribbon across its corner.</summary>
    static void Card(SKCanvas canvas, uint upper, uint lower)
    {
        // Clipping comes before all drawing, so that the ground, the glow and the ribbon's ends
        // keep to the rounded corners.
        canvas.ClipRoundRect(new(new(0, 0, CardWidth, CardHeight), 26), antialias: true);
        canvas.DrawRect(0, 0, CardWidth, CardHeight, Fill(Down(0, CardHeight, Rgb(upper), Rgb(lower))));
        canvas.Disc(CardWidth / 2f, 130, 170, Fill(Round(CardWidth / 2f, 130, 170, Rgb(0xFFF1C9, 0.3f), Rgb(0xFFF1C9, 0))));
        // A band across the upper left corner, between the lines x + y = 90 and x + y = 150.
        canvas.Path(Shape("M0 90L90 0H150L0 150Z"), Fill(Across(0, 150, Rgb(0xF07A92), Rgb(0xB83A5A))));
        foreach (var (x, y, size) in ((float, float, float)[])[(400, 50, 30), (440, 120, 20), (60, 200, 22), (410, 210, 26), (250, 24, 16)])
            canvas.Path(Shapes.Get("StarFourPoints", x, y, size), Fill(Rgb(0xFFF1C9, 0.3f)));
    }

    /// <summary>A wheel with a golden rim full of lamps. The first field is at the top.</summary>
    static void Fortune(SKCanvas canvas)
    {
        // Radii from the centre at 400: the rim ends 8 pixels inside the picture, which leaves
        // room for the shadow, moved down by 5.
        const float Middle = Wheel / 2f, Rim = 392, Face = 352, Hub = 132;
        uint[] colors = [0xE85A8A, 0x5A62C8, 0xF0A04B, 0x3E9EA8, 0x9A5AD0];
        canvas.Disc(Middle, Middle + 5, Rim, Fill(SKColors.Black.WithAlpha(90)).Soft(6));
        canvas.Disc(Middle, Middle, Rim - 4, Fill(Down(0, Wheel, Rgb(0xFFE9B0), Rgb(0xD9A648), Rgb(0x7A5222))));
        var field = new SKRect(Middle - Face, Middle - Face, Middle + Face, Middle + Face);
        for (int i = 0; i < Fields; i++)
        {
            var color = Rgb(i == 0 ? 0xC8902A : colors[i % colors.Length]);
            // DrawArc counts clockwise from three o'clock, so -90 brings the start to the top and
            // the half step centres the field there: field 0 runs from -108 to -72 degrees.
            float angle = 360f / Fields * (i - 0.5f) - 90;
            canvas.DrawArc(field, angle, 360f / Fields, true, Fill(Round(Middle, Middle, Face, color.Darker(0.45f), color.Darker(0.2f), color)));
        }
        // The spokes need a loop of their own, for a field drawn later would cover half of the
        // spoke before it. The half step puts them on the borders: the first is 18 degrees past
        // the top.
        for (int i = 0; i < Fields; i++)
        {
            var (x, y) = At(i + 0.5f, Fields, Face);
            canvas.DrawLine(Middle, Middle, Middle + x, Middle + y, Line(4, Rgb(0xFFE9B0, 0.8f)));
        }
        canvas.Disc(Middle, Middle, Face, Line(5, Rgb(0x6A4418)));
        const int Lamps = 30;
        for (int i = 0; i < Lamps; i++)
        {
            // Radius 371, about the middle of the metal left visible between 352 and 388. The
            // count of lamps is even, so the two colours still alternate where the ring closes.
            var (x, y) = At(i, Lamps, (Rim + Face) / 2 - 1);
            canvas.Disc(Middle + x, Middle + y, 15, Fill(Round(Middle + x, Middle + y, 15, Rgb(i % 2 == 0 ? 0xFFFFFFu : 0xFFD0E0u, 0.9f), Rgb(0xFFF1C9, 0))));
            canvas.Disc(Middle + x, Middle + y, 7, Fill(Rgb(i % 2 == 0 ? 0xFFFFFFu : 0xFF8AB0u)));
        }
        // The hub is drawn late to hide the point where the spokes meet.
        canvas.Disc(Middle, Middle, Hub, Fill(Down(Middle - Hub, Middle + Hub, Rgb(0xFFE9B0), Rgb(0xD9A648), Rgb(0x7A5222))));
        canvas.Disc(Middle, Middle, Hub - 12, Fill(Round(Middle, Middle - 30, Hub, Rgb(0x55659C), Rgb(0x1C2340))));
    }

    /// <summary>
    /// Gives an offset from the centre, not a position; callers add Middle. Place 0 is the top and
    /// places run clockwise, as y grows downwards: 2.5 of 10 gives (radius, 0).
    /// </summary>
    static (float X, float Y) At(float place, int count, float radius)
    {
        float angle = place / count * 2 * MathF.PI;
        return (radius * MathF.Sin(angle), -radius * MathF.Cos(angle));
    }
}
