/*
 * Yields the jobs for single PNG pictures: glowing emblems, plain lights, a speech bubble and the
 * two pages of a book. Jobs walks through small tables of shapes and colours and builds each
 * address from the position in its table, so the order of the entries decides which picture an
 * address gets. Everything ends in Picture, which wraps a drawing callback as a job and leaves the
 * bitmap to GameSprites.Picture. Emblem puts a sign on top of Shine; Bubble and Page paint fixed
 * outlines that fit only the sizes given in Jobs.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes;

/// <summary>Pictures of the main screen: the grounds of its banners and bubbles, what they offer, and the book of functions.</summary>
static class HudPictures
{
    const string Main = "UI/Main/texture/";
    /// <summary>
    /// The position plus 1 is the number in the addresses, so the sword is schl_1 and hgsb_1.
    /// </summary>
    static readonly (string Shape, uint Color)[] weapons = [("Sword", 0xF0A04B), ("MagicStaff", 0xB06FE0), ("BowArrow", 0x58B368)];
    /// <summary>The emblems of the VIP levels, from 0.</summary>
    static readonly (string Shape, uint Color)[] ranks =
    [
        ("ShieldOutline", 0x9AA6C8), ("Shield", 0xE8924A), ("ShieldStar", 0xC8D4F0), ("ShieldCrown", 0xFFC83D), ("Medal", 0x58B368),
        ("StarCircle", 0x5AA9E6), ("TrophyAward", 0x8FE0FF), ("Trophy", 0xB06FE0), ("DiamondStone", 0xF07AA0), ("ChessRook", 0xF0A04B),
        ("ChessQueen", 0xE85A5A), ("ChessKing", 0xC9A0FF), ("Crown", 0xFFC83D),
    ];

    /// <summary>The ten places on the body, and the colours of the suits into which they are forged.</summary>
    static readonly string[] places =
        ["Sword", "TshirtCrew", "KnightHelmet", "Belt", "Boot", "Gauntlet", "MoonWaningCrescent", "Ring", "CrystalBall", "Necklace"];
    static readonly uint[] suits = [0xF0703B, 0xFFC83D, 0x5AA9E6];

    public static IEnumerable<Job> Jobs()
    {
        // Index counts from 0 and the addresses from 1: the ten shapes become YM_1 to YM_10.
        foreach (var (i, shape) in places.Index()) yield return Emblem($"UI/Alchemy/texture/YM_{i + 1}", shape, Rgb(0xFFD98A));
        foreach (var (i, color) in suits.Index())
            yield return Picture($"UI/Alchemy/texture/GZ_diwen0{i + 1}", 256, 256, canvas => Shine(canvas, 256, Rgb(color)));
        yield return Picture("UI/Synthesis/texture/fq_hc_1", 256, 256, canvas => Shine(canvas, 256, Rgb(0xB06FE0)));
        yield return Emblem("UI/Synthesis/texture/sxcg", "StarPlus", Rgb(0xFFC83D));
        yield return Emblem("UI/Synthesis/texture/jxcg", "WeatherSunny", Rgb(0xF0A04B));
        yield return Emblem("UI/Synthesis/texture/tscg", "FoodDrumstick", Rgb(0xF08A5A));
        yield return Emblem("UI/Synthesis/texture/mgcg", "DiamondStone", Rgb(0xB06FE0));
        // The dark disc loses all its strength at the rim, so it shows no hard edge where the
        // radius meets the border of the picture.
        yield return Picture(Main + "fun_open", 320, 320, canvas =>
            canvas.Disc(160, 160, 160, Fill(Round(160, 160, 160, Rgb(0x141A33, 0.92f), Rgb(0x141A33, 0.8f), Rgb(0x141A33, 0)))));
        yield return Picture(Main + "img_jrbp", 160, 160, canvas => Shine(canvas, 160, Rgb(0xFFC83D)));
        yield return Picture(Main + "schl_diban", 520, 220, Bubble);
        for (int job = 1; job <= weapons.Length; job++)
        {
            var (shape, color) = weapons[job - 1];
            yield return Emblem($"{Main}schl_{job}", shape, Rgb(color));
            // The same shape as the line above, but in one red for all weapons.
            yield return Emblem($"{Main}hgsb_{job}", shape, Rgb(0xE85A5A));
        }
        // Levels count from 0 in the addresses too, so thirteen entries give 0 to 12 under both
        // names. Shape and colour are read before Emblem is called, so the drawing does not depend
        // on the loop's variable.
        for (int level = 0; level < ranks.Length; level++)
            foreach (string name in (string[])["z_VIP", "ts_v"])
                yield return Emblem($"UI/Chapter/texture/{name}{level}", ranks[level].Shape, Rgb(ranks[level].Color));
        yield return Emblem("UI/Trailer/achievements", "TrophyAward", Rgb(0xFFC83D));
        yield return Emblem("UI/Trailer/skills", "AutoFix", Rgb(0x5AA9E6));
        yield return Emblem("UI/ExpTaskView/texture/bt_jgrw_1", "Axe", Rgb(0x58B368));
        yield return Emblem("UI/ExpTaskView/texture/bt_jgrw", "CheckDecagram", Rgb(0xFFC83D));
        yield return Picture("UI/Trailer/mounts", 256, 256, canvas => Shine(canvas, 256, Rgb(0xF0A04B)));
        yield return Picture("UI/FuncOpenNotice/texture/page", 300, 240, Page);
        yield return Picture("UI/FuncOpenNotice/texture/page_left", 300, 240, canvas =>
        {
            // Mirrors about the middle of the 300 wide picture, so the fold moves from the left
            // edge to the right and both pages meet there. The canvas serves this picture alone,
            // so nothing has to be restored.
            canvas.Scale(-1, 1, 150, 0);
            Page(canvas);
        });
    }

    static Job Picture(string address, int width, int height, Action<SKCanvas> draw) =>
        Job.Recipe(address, ".png", () => GameSprites.Picture(System.IO.Path.GetFileName(address), width, height, draw));

    /// <summary>A large sign in its own light.</summary>
    public static Job Emblem(string address, string shape, SKColor color) => Picture(address, 256, 256, canvas =>
    {
        // The light is drawn before the canvas is changed, as it needs the full 256. Then a box of
        // 48 units is spread over the 160 pixels in the middle: its centre, 24, lands on 48 + 80 =
        // 128, and a sign of 40 becomes about 133 wide.
        Shine(canvas, 256, color);
        canvas.Translate(48, 48);
        canvas.Scale(160 / 48f);
        Shapes.DrawIcon(canvas, Shapes.Get(shape, 24, 24, 40), color);
    });

    /// <summary>A soft light with rays.</summary>
    static void Shine(SKCanvas canvas, float size, SKColor color)
    {
        const int Rays = 12;
        float middle = size / 2;
        canvas.Disc(middle, middle, middle,
            Fill(Round(middle, middle, middle, color.WithAlpha(150), color.WithAlpha(40), color.WithAlpha(0))));
        using var light = Fill(Round(middle, middle, middle, color.Lighter(0.6f).WithAlpha(170), color.WithAlpha(0)));
        // Twelve wedges start 30 degrees apart and are 13 wide, which leaves gaps of 17. Their
        // paint fades to nothing at the rim, so the rays have no visible ends.
        for (int ray = 0; ray < Rays; ray++) canvas.DrawArc(new(0, 0, size, size), 360f * ray / Rays, 13, true, light);
    }

    /// <summary>Its tip is at the upper right, where the button is.</summary>
    static void Bubble(SKCanvas canvas)
    {
        const string Outline = "M40 36H440L500 6L492 50Q510 58 510 76V182Q510 212 480 212H40Q10 212 10 182V66Q10 36 40 36Z";
        canvas.Path(Shape(Outline), Fill(Down(30, 212, Rgb(0x4A3A7A), Rgb(0x1C2340))));
        // The line is 5 wide and half of it falls outside the outline, which is why the outline
        // keeps at least 6 from the borders of the 520 by 220 picture.
        canvas.Path(Shape(Outline), Line(5, Gold(0, 212)));
    }

    /// <summary>The right half of an open book.</summary>
    static void Page(SKCanvas canvas)
    {
        // Both outlines start at x = 0, the fold, and the sheet is smaller on the other sides, so
        // the cover shows around it once the sheet is painted over it.
        const string Cover = "M0 52Q130 16 272 40L296 214Q140 196 0 234Z", Sheet = "M0 40Q110 -6 256 20L278 196Q120 172 0 220Z";
        canvas.Path(Shape(Cover), Fill(Down(20, 234, Rgb(0x8E2A50), Rgb(0x4A1430))));
        canvas.Path(Shape(Cover), Line(4, Gold(20, 234)));
        // Darker at the fold and light across the middle, which makes the page seem to curve into
        // the binding.
        canvas.Path(Shape(Sheet), Fill(Across(0, 278, Rgb(0xC9A868), Rgb(0xFFF6DC), Rgb(0xFFF6DC), Rgb(0xF0D69A))));
        for (int line = 0; line < 5; line++)
        {
            int y = 66 + 27 * line;
            // Lines of writing bend along with the page. The first four end at 228 to 237, as the
            // page widens downwards; the fifth stops at 170 like the end of a paragraph.
            canvas.Path(Shape($"M34 {y}Q120 {y - 30} {(line == 4 ? 170 : 228 + 3 * line)} {y - (line == 4 ? 21 : 14)}"),
                Line(5, Rgb(0x8A6531, 0.35f)));
        }
    }
}
