/*
 * Paints the pictures that belong to dungeons, in two ways. Crests draws its shields straight onto
 * a sheet that it is given. Jobs returns work to be done later, one job for each picture: strips
 * of painted places, postcards of maps, and medals for the grades. The medals need a font file
 * from the source folder and are left out when it is missing, while the other jobs don't depend on
 * it.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes;

/// <summary>The crests on the gates of dungeons, the pictures of their windows, and the grades of the experience dungeon.</summary>
static class DungeonArt
{
    /// <summary>
    /// Neither size can be changed alone: the shield's path and the radii of the medal are written
    /// out for 150 and 256.
    /// </summary>
    const int CrestSize = 150, GradeSize = 256;

    static readonly (string Name, string Shape, uint Color)[] Gates =
    [
        ("tz_zqmj", "HorseVariant", 0x3E9E5E), ("tz_jymk", "SwordCross", 0xD9702B), ("tz_xmyj", "Water", 0xB0202E),
        ("tz_yhzt", "ChessRook", 0x6A4FB8), ("tz_vipboss", "Crown", 0xC8902A), ("tz_ywboss", "Paw", 0x8A5A38),
        ("tz_mysd", "Skull", 0x4A5878), ("tz_myzm", "Gate", 0x2A8A8A), ("tz_symk", "Eye", 0x8E2A70), ("tz_jjc", "Trophy", 0x3F6FD0),
    ];

    /// <summary>No grade, then from the worst to the best.</summary>
    static readonly (string Letters, uint Color)[] Grades =
    [
        ("–", 0x5B6AA0), ("D", 0x9AA6C8), ("C", 0x58B368), ("B", 0x5AA9E6), ("A", 0xB06FE0), ("S", 0xF0A04B), ("SS", 0xE85A5A),
        ("SSS", 0xFFC83D),
    ];

    public static void Crests(Sheet sheet)
    {
        foreach (var (name, shape, color) in Gates)
            sheet.Add(name, CrestSize, CrestSize, 0, canvas =>
            {
                using var shield = Shape("M75 6Q104 22 134 20Q140 108 75 144Q10 108 16 20Q46 22 75 6Z");
                canvas.Path(shield, Fill(Down(6, 144, Rgb(color).Lighter(0.25f), Rgb(color).Darker(0.45f))));
                canvas.Path(shield, Line(7, Gold(6, 144)));
                Shapes.DrawIcon(canvas, Shapes.Get(shape, 75, 68, 76), Rgb(0xFFF1C9));
            });
    }

    /// <summary>
    /// Runs only as far as the caller reads it, and looks for the font after the sixth job.
    /// </summary>
    public static IEnumerable<Job> Jobs(string source)
    {
        yield return View("UI/Copy/texture/material_1", Places.Pastures, 0.3f,
            new(0.86f, 2.5f, 1.25f, true, Monster: () => Pests.Ram()),
            new(0.7f, 2.7f, 0.9f, true, Monster: () => Pests.Mole()));
        yield return View("UI/Copy/texture/material_2", Places.Eyrie, 0.4f,
            new(0.86f, 2.6f, 1.4f, true, Monster: () => Pests.Bird(0x4A98E8, 0xF0F8FF, 0x2A58B0)),
            new(0.7f, 2.9f, 1, true, Monster: () => Pests.Cloud()));
        yield return View("UI/ExpCopy/texture/result", Places.TrainingGrounds, 0.4f);
        yield return Postcards.Card("UI/MysteriousPlaces/texture/floor", Places.Observatory.Id, 996, 566, left: 560, bottom: 60, high: 740);
        yield return Postcards.Card("UI/HeroExpedition/texture/road", Places.Dunes.Id, 788, 570, left: 620, bottom: 60, high: 740);
        yield return Postcards.Card("UI/BabelTower/texture/hall", Places.Babel.Id, 480, 566, left: 609, bottom: 2700, high: 800);

        string font = Path.Combine(source, "fonts", "Lato-Heavy.ttf");
        // Ends the whole sequence, so jobs that don't need the font belong above this line.
        if (!File.Exists(font)) yield break;
        // The position in Grades becomes the number in the address: "img_0" is the dash and
        // "img_7" is SSS. A grade put in between would shift all those after it.
        foreach (var (number, (letters, color)) in Grades.Index())
            yield return new($"UI/ExpCopy/texture/img_{number}", [font],
                () => [(".png", GameSprites.Picture($"img_{number}", GradeSize, GradeSize, canvas => Medal(canvas, font, letters, Rgb(color))))]);
    }

    /// <summary>A wide strip of a place, from its sky to its ground.</summary>
    static Job View(string address, Places.Place place, float at, params KeyArt.Actor[] actors) => Job.Recipe(address, ".png", () =>
    {
        using var whole = KeyArt.Paint(new(0, at, actors), place);
        using var strip = new SKBitmap();
        // Cuts out rows 190 to 609 at full width. The strip still shares its pixels with the whole
        // picture, hence the copy below.
        whole.ExtractSubset(strip, SKRectI.Create(0, 190, whole.Width, 420));
        using var picture = strip.Copy();
        return Sheet.ToPicture(picture, place.Name);
    });

    static void Medal(SKCanvas canvas, string fontFile, string letters, SKColor color)
    {
        const float middle = GradeSize / 2f;
        for (int point = 0; point < 16; point++)
        {
            // Sixteen discs, 22.5 degrees apart, beginning at the bottom. Neighbours are about 40
            // apart and 44 wide, so they overlap into a wavy edge. It ends at 128 + 102 + 22 = 252
            // of 256.
            var (sin, cos) = MathF.SinCos(MathF.Tau * point / 16);
            canvas.Disc(middle + sin * 102, middle + cos * 102, 22, Fill(Gold(0, GradeSize)));
        }
        canvas.Disc(middle, middle, 100, Fill(Round(middle, middle * 0.8f, 120, color.Darker(0.2f), color.Darker(0.7f))));
        canvas.Disc(middle, middle, 100, Line(5, Rgb(0xFFF1C9)));
        using var face = SKTypeface.FromFile(fontFile);
        // More letters, smaller type: 138 for one, 116 for two, 94 for three.
        using var font = new SKFont(face, 160 - 22 * letters.Length);
        // Text is placed by its left end and its baseline, so half its width is taken off, and
        // 0.36 of its size moves it down to look centred.
        using var path = font.GetTextPath(letters, new SKPoint(middle - font.MeasureText(letters) / 2, middle + font.Size * 0.36f));
        // The outline comes first; the fill then covers its inner half and leaves 7 units around
        // the letters.
        canvas.Path(path, Line(14, color.Darker(0.75f)));
        canvas.Path(path, Fill(Down(70, 180, color.Lighter(0.9f), color.Lighter(0.2f))));
    }
}
