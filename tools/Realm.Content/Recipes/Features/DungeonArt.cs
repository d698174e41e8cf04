/*
 * Registers the places and monsters of the dungeons, the crests for their gates, wide strips for
 * their pages and the medals for grades. List walks the two tables, and each row becomes one
 * picture through Crest or Medal. View makes a strip by painting a whole place with its actors and
 * cutting a band out of it. The tables thus decide both which pictures exist and what they are
 * called.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The daily dungeons, the crests on the gates of all, and the grades of the experience dungeon.</summary>
sealed class DungeonArt : ArtList
{
    const int CrestSize = 150, GradeSize = 256;

    /// <summary>
    /// Name becomes the address of the sprite and Shape the key given to Shapes.Get, so neither is
    /// mere text.
    /// </summary>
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

    protected override void List()
    {
        foreach (var place in (Places.Place[])[Places.Pastures, Places.Eyrie, Places.TrainingGrounds, Places.Hoard]) Scene(place);
        Monster(10751, () => Pests.Mole());
        Monster(10752, () => Pests.Mole(0xDCE8F4));
        Monster(10753, () => Pests.Turnip());
        Monster(10754, () => Pests.Turnip(0xF08078, 0xC8303C));
        Monster(10755, () => Pests.Ram());
        Monster(10756, () => Pests.Ram(0x8A8E9E, 0xE8E0CC));
        Monster(10757, () => Pests.Ram(0xFFD860, 0xFFF6E0));
        Monster(10758, () => Pests.Bird());
        Monster(10759, () => Pests.Bird(0x3A9A70, 0xF0E4C8, 0x8A5A38));
        Monster(10760, () => Pests.Bird(0xB8743C, 0xFFF6E8, 0x6A4028));
        Monster(10761, () => Pests.Bird(0x4A98E8, 0xF0F8FF, 0x2A58B0));
        Monster(10762, () => Pests.Bird(0xF0683C, 0xFFE8A8, 0xFFC040));
        Monster(10763, () => Pests.Cloud());
        Monster(10764, () => Pests.Cloud(0x7A78A8, 0xFFE050));
        Monster(10765, () => Pests.Cloud(0xFFD8B0, 0xFF9A3C));
        Monster(10766, () => Stuffed.Dummy(0x7A9A58, Stuffed.Wears.StrawHat));
        Monster(10767, () => Stuffed.Dummy(0x4A80D8, Stuffed.Wears.Headband));
        Monster(10768, () => Stuffed.Dummy(0xB8404A, Stuffed.Wears.Helmet));
        Monster(10769, () => Stuffed.Purse(0xD8A868, false));
        Monster(10770, () => Stuffed.Purse(0xA868D0, true));
        Monster(10771, () => Woodland.Snail(0xE0443C, 0xF0E0A8));
        Monster(10772, () => Deep.Golem(0x9AA880, 0xFFE870));

        // Unlike the counter of a for loop, these variables are new on each pass, so every lambda
        // keeps its own shape and colour.
        foreach (var (name, shape, color) in Gates)
            Sprite("common2", name, CrestSize, CrestSize, canvas => Crest(canvas, shape, Rgb(color)));
        Add(View("UI/Copy/texture/material_1", Places.Pastures, 0.3f,
            new(0.86f, 2.5f, 1.25f, true, Monster: () => Pests.Ram()),
            new(0.7f, 2.7f, 0.9f, true, Monster: () => Pests.Mole())));
        Add(View("UI/Copy/texture/material_2", Places.Eyrie, 0.4f,
            new(0.86f, 2.6f, 1.4f, true, Monster: () => Pests.Bird(0x4A98E8, 0xF0F8FF, 0x2A58B0)),
            new(0.7f, 2.9f, 1, true, Monster: () => Pests.Cloud())));
        Add(View("UI/ExpCopy/texture/result", Places.TrainingGrounds, 0.4f));
        // The position in Grades is the number in the address, from img_0 for the dash to img_7
        // for SSS. Moving a row changes which medal a number stands for; a new grade belongs at
        // the place its number demands.
        foreach (var (number, (letters, color)) in Grades.Index())
            Picture($"UI/ExpCopy/texture/img_{number}", GradeSize, GradeSize, (canvas, face) => Medal(canvas, face, letters, Rgb(color)));
    }

    static void Crest(SKCanvas canvas, string shape, SKColor color)
    {
        // The outline is mirrored about x 75, the middle of the 150 pixels, and is written in
        // fixed numbers. A new CrestSize alone would not scale it.
        using var shield = Shape("M75 6Q104 22 134 20Q140 108 75 144Q10 108 16 20Q46 22 75 6Z");
        canvas.Path(shield, Fill(Down(6, 144, color.Lighter(0.25f), color.Darker(0.45f))));
        // The gold edge follows the fill, which would otherwise cover the inner half of the
        // stroke.
        canvas.Path(shield, Line(7, Gold(6, 144)));
        Shapes.DrawIcon(canvas, Shapes.Get(shape, 75, 68, 76), Rgb(0xFFF1C9));
    }

    /// <summary>A wide strip of a place, from its sky to its ground.</summary>
    static Job View(string address, Places.Place place, float at, params KeyArt.Actor[] actors) => Job.Recipe(address, ".png", () =>
    {
        using var whole = KeyArt.Paint(new(0, at, actors), place);
        using var strip = new SKBitmap();
        // Takes rows 190 to 610 at full width, so the painted place must be at least 610 high to
        // fill the strip.
        whole.ExtractSubset(strip, SKRectI.Create(0, 190, whole.Width, 420));
        // The subset only points into the pixels of the whole picture. The copy gives the strip
        // pixels of its own, with rows packed for its own size.
        using var picture = strip.Copy();
        return Sheet.ToPicture(picture, place.Name);
    });

    static void Medal(SKCanvas canvas, SKTypeface face, string letters, SKColor color)
    {
        const float middle = GradeSize / 2f;
        for (int point = 0; point < 16; point++)
        {
            // Sixteen golden knobs make the scalloped edge. Their centres lie about 40 apart and
            // each is 44 wide, so they overlap; the outermost point is 102 + 22 = 124 from the
            // middle, within the 128 there are.
            var (sin, cos) = MathF.SinCos(MathF.Tau * point / 16);
            canvas.Disc(middle + sin * 102, middle + cos * 102, 22, Fill(Gold(0, GradeSize)));
        }
        // Covers the inner part of the knobs, so only their outer curves are seen.
        canvas.Disc(middle, middle, 100, Fill(Round(middle, middle * 0.8f, 120, color.Darker(0.2f), color.Darker(0.7f))));
        canvas.Disc(middle, middle, 100, Line(5, Rgb(0xFFF1C9)));
        // Longer grades get smaller type to fit the disc: 138 for one letter, 116 for two, 94 for
        // three. The formula reaches zero between seven and eight letters, so it suits short
        // grades only.
        using var font = new SKFont(face, 160 - 22 * letters.Length);
        // Text is placed by its left end and its baseline. Half the measured width centres it
        // across, and 0.36 of the type size below the middle centres the capitals in height.
        using var path = font.GetTextPath(letters, new SKPoint(middle - font.MeasureText(letters) / 2, middle + font.Size * 0.36f));
        // The dark stroke goes first. The fill then hides its inner half, which leaves an outline
        // of 7 around the letters.
        canvas.Path(path, Line(14, color.Darker(0.75f)));
        canvas.Path(path, Fill(Down(70, 180, color.Lighter(0.9f), color.Lighter(0.2f))));
    }
}
