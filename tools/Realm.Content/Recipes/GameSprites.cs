/*
 * Draws numbered and named sprites by code, as vector shapes and text, and adds them to sheets
 * that the caller passes in. Common, Titles and AddBanner fill a sheet from an instance, while
 * Balloons needs none; Pictures yields jobs for images that stand alone. Each sprite is a name, a
 * size and a callback that paints on its own canvas, with coordinates from that sprite's corner.
 * Text goes through Letters, which uses the typeface given to the constructor. Many names are
 * built from positions in the arrays, so reordering an array changes what a name shows.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes;

/// <summary>Sprites that the game's code picks by number or kind: medals, grades, health in layers, flags, balloons.</summary>
sealed class GameSprites(SKTypeface face)
{
    /// <summary>
    /// Matched by position with the places in Common: first, second, third.
    /// </summary>
    static readonly SKColor[] metals = [Rgb(0xFFC23D), Rgb(0xB9C6E2), Rgb(0xD98A52)];

    public void Common(Sheet sheet)
    {
        string[] places = ["one", "two", "three"];
        for (int i = 0; i < 3; i++)
        {
            // The callback gets copies made within the pass. A for loop has one variable for all
            // its passes, so a callback that used i itself would see a later value if it ran after
            // the loop had moved on.
            var metal = metals[i];
            string digit = (i + 1).ToString();
            sheet.Add("icon_LV" + places[i], 44, 46, 0, canvas => Medal(canvas, metal, digit));
        }

        // Grades of an action from D to the best; "_1" is the large one of the summary.
        string[] letters = ["D", "C", "B", "A", "S", "SS", "SSS"];
        uint[] colors = [0x9AA6C8, 0x58B368, 0x5AA9E6, 0xB06FE0, 0xF0A04B, 0xE85A5A, 0xFFC83D];
        for (int i = 0; i < letters.Length; i++)
        {
            // The width grows with the letters: D gets 44 and SSS gets 80, or 78 and 146 for the
            // large one. The names count from 1, so degnji_1 is D and degnji_7 is SSS.
            var (text, color) = (letters[i], Rgb(colors[i]));
            sheet.Add($"degnji_{i + 1}", 26 + 18 * text.Length, 46, 0, canvas => Letters(canvas, text, 40, 6, 38, color));
            sheet.Add($"degnji_{i + 1}_1", 44 + 34 * text.Length, 84, 0, canvas => Letters(canvas, text, 76, 10, 70, color));
        }

        // Grades of pets, and the steps of their skills.
        for (int i = 1; i <= 4; i++)
        {
            // Pets use the middle of the same scale: i + 1 makes dj_1 a B and dj_4 an SS, each in
            // the colour that this grade has above.
            var (text, color) = (letters[i + 1], Rgb(colors[i + 1]));
            sheet.Add($"dj_{i}", 26 + 18 * text.Length, 46, 0, canvas => Letters(canvas, text, 40, 6, 38, color));
        }
        // The lowest area of the guild war.
        sheet.Add("dj_C", 44, 46, 0, canvas => Letters(canvas, letters[1], 40, 6, 38, Rgb(colors[1])));
        string[] steps = ["I", "II", "III", "IV", "V", "VI"];
        for (int i = 0; i < steps.Length; i++)
        {
            string text = steps[i];
            // The x given is half of the width, and the text is centred on it: III is 43 wide with
            // its middle at 21.5.
            sheet.Add($"cw_dj_{i + 1}", 16 + 9 * text.Length, 26, 0, canvas => Letters(canvas, text, 20, 8 + 4.5f * text.Length, 21, Rgb(0xFFE08A), middle: true));
        }

        // Grounds of pet cards by their stars: the large one, and that of a row.
        for (int stars = 1; stars <= colors.Length; stars++)
        {
            // Stars share the seven colours of the grades, so a card of one star has the colour of
            // D and one of seven that of SSS. An eighth colour would add both sprites for eight
            // stars.
            var color = Rgb(colors[stars - 1]);
            sheet.Add($"{stars}xing", 132, 176, 0, canvas => Card(canvas, color));
            sheet.Add($"{stars}xing_1", 48, 48, 16, canvas =>
            {
                canvas.Box(new(1, 1, 47, 47), 10, Fill(Down(1, 47, color.Darker(0.35f), color.Darker(0.62f))));
                canvas.Box(new(2, 2, 46, 46), 9, Line(1.6f, color.Lighter(0.25f)));
            });
        }

        // Health that lies in layers: each colour covers the next. None is green, which is for friends.
        (string Name, uint Color)[] layers =
        [
            ("xt_r", 0xE8443C), ("xt_o", 0xF08A2E), ("xt_y", 0xF0C030), ("xt_g1", 0xF078B0), ("xt_g2", 0xC04890), ("xt_b1", 0x4FA8F0),
            ("xt_b2", 0x3F6FD8), ("xt_p1", 0xB06FE0), ("xt_p2", 0x7E4FC4),
            ("hp1", 0xB06FE0), ("hp2", 0x5F86E8), ("hp3", 0x3FB8D8), ("hp4", 0xC04890), ("hp5", 0xF078B0), ("hp6", 0xF0C030), ("hp7", 0xF08A2E),
            ("hp8", 0xE8443C),
        ];
        // A foreach loop has a new name and color for each pass, so these callbacks need no
        // copies.
        foreach (var (name, color) in layers)
            sheet.Add(name, 40, 20, (6, 0), canvas =>
            {
                canvas.Box(new(0, 0, 40, 20), 5, Fill(Down(0, 20, Rgb(color).Lighter(0.35f), Rgb(color), Rgb(color).Darker(0.3f))));
                // A pale strip over the upper part makes the bar look rounded; it is drawn last so
                // that it lies on the colour.
                canvas.Box(new(2, 2, 38, 7.5f), 2.6f, Fill(SKColors.White.WithAlpha(80)));
            });

        sheet.Add("CD_shade", 48, 48, 14, canvas => canvas.Box(new(0, 0, 48, 48), 11, Fill(Rgb(0x0A0E20, 0.72f))));
        foreach (var (name, color) in new (string, uint)[] { ("fanye_hightlight", 0xFFD98A), ("fanye_background", 0x5B6AA0) })
            sheet.Add(name, 16, 16, 0, canvas =>
            {
                canvas.Disc(8, 8, 6, Fill(Rgb(color)));
                canvas.Disc(8, 8, 6, Line(1.4f, Rgb(0x141A33)));
            });

        Lots(sheet);
        Diamonds(sheet);

        // A guild's flag: the cloth and its emblem, both white, get their colours from the guild.
        string[] cloths =
        [
            "M8 4H56V60L32 72L8 60Z", "M8 4H56V72L32 58L8 72Z", "M8 4H56V44Q56 64 32 74Q8 64 8 44Z", "M8 4H56V72L44 62L32 72L20 62L8 72Z",
            "M32 4L58 12V46Q54 64 32 74Q10 64 6 46V12Z", "M8 4H56V74H8Z", "M8 4H56V54L8 74Z", "M32 4C50 4 58 16 58 36S46 74 32 74S6 56 6 36S14 4 32 4Z",
            "M8 4H56V60L48 73L40 60L32 73L24 60L16 73L8 60Z", "M32 3L59 30L32 75L5 30Z",
        ];
        string[] emblems = ["Crown", "SwordCross", "Shield", "Fire", "Leaf", "Paw", "Star", "Skull", "Castle", "WeatherNight"];
        for (int i = 0; i < cloths.Length; i++)
        {
            // Names follow the position, jz_qz1 for the first cloth, so new cloths belong at the
            // end. The outlines keep a few units away from the edges of the 64 by 78 sprite, which
            // leaves room for the gilt line and the soft shadow.
            string cloth = cloths[i];
            sheet.Add($"jz_qz{i + 1}", 64, 78, 0, canvas =>
            {
                using var path = Shape(cloth);
                canvas.Path(path, Fill(SKColors.Black.WithAlpha(100)).Soft(1.5f));
                // The folds are made of greys alone, so a tint colours the cloth and the shading
                // remains.
                canvas.Path(path, Fill(Across(8, 56, Rgb(0xBEBEC8), Rgb(0xE8E8EC), Rgb(0xCCCCD4), Rgb(0xE8E8EC), Rgb(0xB2B2BE))));
                canvas.Path(path, Line(3, Gold(4, 74)));
            });
        }
        for (int i = 0; i < emblems.Length; i++)
        {
            string emblem = emblems[i];
            sheet.Add($"jz_hw{i + 1}", 40, 40, 0, canvas =>
            {
                // Cloth and emblem may have one colour: the outline stays dark whatever the tint.
                using var path = Shapes.Get(emblem, 20, 20, 36);
                // The outline goes first and the white covers its inner half, so about 1.8 of the
                // 3.6 remains visible around the emblem.
                canvas.Path(path, Line(3.6f, Rgb(0x241E34, 0.75f)));
                canvas.Path(path, Fill(SKColors.White));
            });
        }
    }

    /// <summary>The ground of a pet's card: a window of light in a gilt frame.</summary>
    static void Card(SKCanvas canvas, SKColor color)
    {
        // The shadow reaches 3 lower than the card and is drawn first, so it shows only below it.
        canvas.Box(new(3, 5, 129, 175), 14, Fill(SKColors.Black.WithAlpha(100)).Soft(2));
        canvas.Box(new(3, 3, 129, 172), 14, Fill(Down(3, 172, color.Darker(0.15f), color.Darker(0.62f))));
        canvas.Disc(66, 78, 46, Fill(color.Lighter(0.45f).WithAlpha(150)).Soft(16));
        // The line is 4 wide and its box lies 2 inside the card, so its outer edge meets the
        // card's edge at 3 and 129. It comes after the glow, which is soft and may spread under
        // it.
        canvas.Box(new(5, 5, 127, 170), 12, Line(4, Gold(3, 172)));
        canvas.Box(new(11, 11, 121, 164), 8, Line(1.2f, color.Lighter(0.55f).WithAlpha(170)));
    }

    /// <summary>On the rows of lots: a ribbon for those that the player bids for, a corner for those that it could use.</summary>
    static void Lots(Sheet sheet)
    {
        sheet.Add("cyjj", 36, 112, 0, canvas =>
        {
            canvas.Box(new(0, 0, 36, 112), 9, Fill(Down(0, 112, Rgb(0xFFB35C), Rgb(0xD9702B))));
            canvas.DrawRect(33, 8, 1.5f, 96, Fill(SKColors.White.WithAlpha(90)));
            canvas.Path(Shapes.Get("Gavel", 18, 56, 26), Fill(SKColors.White));
        });
        sheet.Add("mall_47", 80, 80, 0, canvas =>
        {
            using var corner = Shape("M18 0H74L8 66V10Q8 0 18 0Z");
            canvas.Path(corner, Fill(Down(0, 66, Rgb(0x8BE08F), Rgb(0x3E9E4E))));
            canvas.Path(Shapes.Get("ThumbUp", 30, 21, 25), Fill(SKColors.White));
        });
    }

    /// <summary>Heaps of diamonds, from a single one to more than a chest can hold.</summary>
    static void Diamonds(Sheet sheet)
    {
        // Each heap lists its rows from the bottom up. The first number is the widest row and sets
        // the size of the stones.
        int[][] heaps = [[1], [2, 1], [3, 2], [4, 3, 1], [5, 4, 2], [6, 5, 4, 2]];
        for (int heap = 0; heap < heaps.Length; heap++)
        {
            int[] rows = heaps[heap];
            // Stones shrink by 4 from heap to heap, or further if the bottom row would be wider
            // than 84 of the 88. They overlap, each taking 0.72 of its size: two stones keep 40,
            // while six need 84 / 4.6, about 18.3.
            float size = Math.Min(44 - 4 * heap, 84 / ((rows[0] - 1) * 0.72f + 1));
            sheet.Add($"cz_icon_{heap + 1}", 88, 60, 0, canvas =>
            {
                canvas.DrawOval(44, 53, rows[0] * size * 0.42f, 5, Fill(SKColors.Black.WithAlpha(110)).Soft(2));
                // From the top row down, so that lower rows, which lie in front, cover the feet of
                // those above.
                for (int row = rows.Length - 1; row >= 0; row--)
                    for (int i = 0; i < rows[row]; i++)
                    {
                        // Centres each row on 44 and raises it by 0.46 of a stone over the one
                        // below. In the second heap, with stones of 40, the bottom pair stands at
                        // 29.6 and 58.4 and the upper stone at 44.
                        float x = 44 + (i - (rows[row] - 1) / 2f) * size * 0.72f, y = 54 - size / 2 - row * size * 0.46f;
                        using var gem = Shapes.Get("DiamondStone", x, y, size);
                        canvas.Path(gem, Fill(Down(y - size / 2, y + size / 2, Rgb(0xE6FAFF), Rgb(0x8FE0FF), Rgb(0x3F8FE0))));
                        canvas.Path(gem, Line(1, Rgb(0x1F4F9C, 0.7f)));
                    }
            });
        }
    }

    void Medal(SKCanvas canvas, SKColor metal, string digit)
    {
        // The ribbon is painted before the discs so that the medal hides its lower ends.
        using (var ribbon = Shape("M10 2H20L24 18L16 22ZM34 2H24L20 18L28 22Z"))
            canvas.Path(ribbon, Fill(Down(2, 22, Rgb(0x5F86E8), Rgb(0x34477F))));
        canvas.Disc(22, 28.6f, 15, Fill(SKColors.Black.WithAlpha(100)).Soft(1));
        canvas.Disc(22, 27, 15, Fill(Down(12, 42, metal.Lighter(0.6f), metal, metal.Darker(0.3f))));
        canvas.Disc(22, 27, 11.6f, Fill(Down(15, 39, metal.Darker(0.12f), metal.Lighter(0.25f))));
        canvas.Disc(22, 27, 14.4f, Line(1.2f, metal.Darker(0.5f)));
        // With a size of 20 and the baseline at 34, the digit reaches up to about 19.6, which puts
        // its middle near the disc's own at 27.
        Letters(canvas, digit, 20, 22, 34, SKColors.White, middle: true, edge: metal.Darker(0.6f));
    }

    /// <summary>Letters running from light into their colour, with a dark edge.</summary>
    void Letters(SKCanvas canvas, string text, float size, float x, float baseline, SKColor color, bool middle = false, SKColor? edge = null)
    {
        // x is the left edge of the text, or its middle when middle is set, and baseline is where
        // the letters stand, not their top.
        using var font = new SKFont(face, size);
        using var path = font.GetTextPath(text, new SKPoint(middle ? x - font.MeasureText(text) / 2 : x, baseline));
        // The edge is stroked before the fill, which covers its inner half: at size 40 the line is
        // 6.4 wide and 3.2 shows outside. Callers must leave that much room around the text.
        // Without a given edge, a dark shade of the colour is used.
        canvas.Path(path, Line(size * 0.16f, edge ?? color.Darker(0.68f)));
        // 0.72 of the size stands for the height of a capital, so the light begins at the top of
        // the letters and the full colour is reached at the baseline.
        canvas.Path(path, Fill(Down(baseline - size * 0.72f, baseline, color.Lighter(0.8f), color)));
    }

    /// <summary>Pictures on their own: what stands in while a picture loads, and how far a monster sees.</summary>
    public static IEnumerable<Job> Pictures()
    {
        yield return Job.Recipe("UI/TextureLoader/loading", ".png", () => Picture("loading", 128, 128, canvas =>
        {
            for (int i = 0; i < 8; i++)
            {
                // Sine for x and minus cosine for y start at the top and go clockwise. The dots
                // grow from 6 to 10.2 and from 0.2 to 0.9 in strength, which reads as a trail
                // behind the last one.
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / 8);
                canvas.Disc(64 + sin * 34, 64 - cos * 34, 6 + i * 0.6f, Fill(Rgb(0xCFE0FF, 0.2f + i * 0.1f)));
            }
        }));
        yield return Job.Recipe("Model/Clouds", ".png", () => Picture("clouds", 256, 256, canvas =>
        {
            // The tile size equals the picture's, so the noise joins without a seam when the
            // picture is repeated. It must be changed together with the width and height.
            using var clouds = Fill(SKShader.CreatePerlinNoiseFractalNoise(1 / 32f, 1 / 32f, 4, 7, new SKSizeI(256, 256)));
            // Grey: one channel of the noise for all, and nothing shines through.
            clouds.ColorFilter = SKColorFilter.CreateColorMatrix([1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 1]);
            canvas.DrawRect(0, 0, 256, 256, clouds);
        }));
        yield return Job.Recipe("TextureTemp/texture/skill/sight_range", ".png", () => Picture("sight_range", 256, 64, canvas =>
        {
            // Strongest at both ends and faint in the middle, the same from either side, with a
            // bright bar 2 from each end.
            canvas.DrawRect(0, 0, 256, 64,
                Fill(Across(0, 256, Rgb(0xFF5A3C, 0.55f), Rgb(0xFF5A3C, 0.16f), Rgb(0xFF5A3C, 0.1f), Rgb(0xFF5A3C, 0.16f), Rgb(0xFF5A3C, 0.55f))));
            foreach (float x in new[] { 2f, 250 }) canvas.Box(new(x, 2, x + 4, 62), 2, Fill(Rgb(0xFFB09A)));
        }));
    }

    public static PictureData Picture(string name, int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        // The inner using ends the canvas before the bitmap is read, so all drawing has reached
        // the pixels by then.
        using (var canvas = new SKCanvas(bitmap)) draw(canvas);
        return Sheet.ToPicture(bitmap, name);
    }

    /// <summary>Balloons that carry what a monster dropped to the player.</summary>
    public static void Balloons(Sheet sheet)
    {
        foreach (var (name, value) in new (string, uint)[]
        {
            ("qipao_b", 0x5AA9E6), ("qipao_g", 0x58B368), ("qipao_p", 0xB06FE0), ("qipao_o", 0xF0A04B),
        })
            sheet.Add(name, 60, 60, 0, canvas =>
            {
                var color = Rgb(value);
                // Nearly clear in the middle and dense towards the rim, so that what lies within
                // the balloon can be seen.
                canvas.Disc(30, 30, 28, Fill(Round(30, 30, 28, color.WithAlpha(30), color.WithAlpha(60), color.Lighter(0.3f).WithAlpha(190))));
                canvas.Disc(30, 30, 27.4f, Line(1.3f, color.Lighter(0.6f)));
                canvas.DrawOval(20, 16, 7, 4.4f, Fill(SKColors.White.WithAlpha(190)).Soft(1));
                canvas.Disc(42, 45, 2.4f, Fill(SKColors.White.WithAlpha(150)));
            });
    }

    /// <summary>Ranks of strength beside names, numbered 1000 + rank × 10 + step, with one pip for each step.</summary>
    public void Titles(Sheet sheet)
    {
        (uint Color, string Shape)[] ranks =
        [
            (0xC98A5A, "ShieldOutline"), (0xB9C6E2, "Shield"), (0xFFC23D, "ShieldStar"), (0x5AD0C8, "ShieldCrown"), (0x8C7AF0, "Crown"),
            (0xF0605A, "CrownCircle"),
        ];
        for (int rank = 0; rank < ranks.Length; rank++)
            for (int step = 0; step <= 5; step++)
            {
                // Rank counts from 0 here but from 1 in the name: the first rank has 1010 to 1015,
                // the last 1060 to 1065. Step 0 is a sprite too, without pips.
                var (value, shape) = ranks[rank];
                // Step belongs to the whole loop, so the callback gets this copy; value and shape
                // are already new in each pass.
                int pips = step;
                sheet.Add((1000 + (rank + 1) * 10 + step).ToString(), 96, 44, 0, canvas => Rank(canvas, Rgb(value), shape, pips));
            }
    }

    public void AddBanner(Sheet sheet, string name, string words, SKColor color, string shape) =>
        sheet.Add(name, 260, 48, 0, canvas => Word(canvas, words, color, shape));

    static void Rank(SKCanvas canvas, SKColor color, string shape, int pips)
    {
        using (var wing = Shape("M34 30Q14 32 4 12Q16 16 22 14Q14 12 10 4Q26 12 36 12Z"))
        {
            canvas.Path(wing, Fill(Down(4, 32, color.Lighter(0.7f), color.Darker(0.1f))));
            canvas.Path(wing, Line(1, color.Darker(0.55f)));
            canvas.Save();
            // Mirrors about x = 48, the middle of the 96 wide sprite, to get the second wing from
            // the same path. Restore must follow, or the mark and the pips would be mirrored as
            // well.
            canvas.Scale(-1, 1, 48, 0);
            canvas.Path(wing, Fill(Down(4, 32, color.Lighter(0.7f), color.Darker(0.1f))));
            canvas.Path(wing, Line(1, color.Darker(0.55f)));
            canvas.Restore();
        }
        var mark = Shapes.Get(shape, 48, 18, 36);
        canvas.Path(mark, Line(2.6f, color.Darker(0.6f)));
        Shapes.DrawIcon(canvas, mark, color);
        for (int i = 0; i < pips; i++)
        {
            // Keeps the row centred for any number of pips, 10 apart: one stands at 48, two at 43
            // and 53, five from 28 to 68.
            float x = 48 + (i - (pips - 1) / 2f) * 10;
            canvas.Path(Shapes.Get("Star", x, 37.5f, 12), Line(1.6f, Rgb(0x3A2A10)));
            canvas.Path(Shapes.Get("Star", x, 37.5f, 12), Fill(Rgb(0xFFE08A)));
        }
    }

    void Word(SKCanvas canvas, string text, SKColor color, string shape)
    {
        // Long words are written smaller: with their sign and outline they have this much room.
        const float Size = 27, Room = 216;
        using var font = new SKFont(face, Size);
        // Measured at full size, then reduced in proportion: words 270 wide get 27 × 216 / 270 =
        // 21.6. Shorter words keep 27, and Min also holds it there when the width is zero.
        font.Size = Math.Min(Size, Size * Room / font.MeasureText(text));
        // 34 is the room of the sign beside the words. Sign and words are centred together on 130;
        // at the full 216 they take 250 and start at 5.
        float width = font.MeasureText(text), left = 130 - (width + 34) / 2;
        canvas.DrawRect(0, 6, 260, 36,
            Fill(Across(0, 260, color.WithAlpha(0), color.Darker(0.5f).WithAlpha(170), color.Darker(0.5f).WithAlpha(170), color.WithAlpha(0))));
        foreach (int y in new[] { 6, 41 })
            canvas.DrawRect(0, y, 260, 1.4f, Fill(Across(0, 260, color.WithAlpha(0), color.Lighter(0.6f), color.Lighter(0.6f), color.WithAlpha(0))));
        Shapes.DrawIcon(canvas, Shapes.Get(shape, left + 13, 23, 28), color);
        // Letters makes its own font, so it must get the reduced size, not Size, or the words
        // would not fit the width measured here.
        Letters(canvas, text, font.Size, left + 33, 33, color);
    }
}
