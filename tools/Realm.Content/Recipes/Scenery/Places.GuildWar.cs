/*
 * Paints the High Wall in one pass, from the bottom up: first the face of the wall, then the whole
 * scene on top of it. The upper scene is drawn with the canvas moved up by HighWall, so the usual
 * ground helpers work there as if the top of the wall were the ground. Within it the order runs
 * from far to near, because later shapes cover earlier ones.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where guilds fight each other.
static partial class Places
{
    /// <summary>Height of the wall on which they stand, and of its totem's foot above that.</summary>
    const float HighWall = 640, TotemFoot = 320;

    /// <summary>The High Wall: wide enough for two armies, with a totem in its middle and a gate at each end.</summary>
    public static Place TheHighWall => new(1182, "The High Wall", 6680 + Margin, OnTheWall) { Tall = (0, 1600) };

    /// <summary>
    /// The layer is not looked at, so each call paints everything.
    /// </summary>
    static void OnTheWall(Brush brush, Layer layer, float width)
    {
        // The totem stands midway between the gates: (1000 + 6520) / 2 = 3760.
        const float West = 1000, East = 6520, Totem = 3760;
        var c = Sunny with { SkyTop = 0x3F4FA8, SkyLow = 0xFFC8A0, Sun = 0xFFEDB8, FarHills = 0x9A8FC4 };
        SKColor stone = Rgb(0xBCAEA6), moss = Rgb(0x8A9A6A), gold = Rgb(0xF8C850);
        uint[] cloths = [0xD8504A, 0x4F7FC8, 0xE8B04A, 0x8A5AC8];
        var canvas = brush.Canvas;
        canvas.DrawRect(0, -HighWall - 1100, width, 300, Fill(Rgb(c.SkyTop)));

        canvas.DrawRect(0, -HighWall - 60, width, HighWall + 60, Fill(Down(-HighWall - 60, 0, stone.Darker(0.22f), stone.Darker(0.55f))));
        Joints(brush, new(0, -HighWall - 40, width, 0), stone.Darker(0.6f).WithAlpha(120), 36);
        for (float x = 260; x < width; x += 520)
        {
            brush.Solid(new SKRect(x - 46, -HighWall, x + 46, 0), stone.Darker(0.3f));
            canvas.Path(Shape($"M{x + 190} -330V-450Q{x + 214} -500 {x + 238} -450V-330Z"), Fill(stone.Darker(0.72f)));
        }

        // From here to Restore, heights count from the top of the wall; the totem's foot at 320
        // thus lies 640 + 320 = 960 above the bottom.
        canvas.Save();
        canvas.Translate(0, -HighWall);
        Heaven(brush, c, width, 0.54f);
        brush.Hills(0, width, 200, Brush.Rolling(456, 60, 820, 3), Rgb(c.FarHills).Lighter(0.2f), Rgb(c.SkyLow));
        for (float x = 700; x < width; x += 1700) Buildings.Castle(brush, x, 424, 210, Rgb(0xD8C4C4), Rgb(0xC8504A));
        brush.Hills(0, width, 200, Brush.Rolling(420, 18, 560, 7), Rgb(c.FarHills), Rgb(c.FarHills).Lighter(0.3f));
        // The parapet, with a gap for each view.
        for (float x = 0; x < width; x += 96) brush.Solid(new SKRect(x, -Grounds.Far - 62, x + 58, -Grounds.Far + 6), stone.Darker(0.1f));
        // This band covers the lower part of the merlons, so only their upper 28 stand out as
        // teeth.
        brush.Solid(new SKRect(0, -Grounds.Far - 34, width, -Grounds.Far + 8), stone.Darker(0.16f));
        Grounds.Plaza(brush, stone, moss, Rgb(0x4A4048), width);
        for (int i = 0; i * 380 + 1250 < width; i++)
        {
            float x = i * 380 + 1250;
            // Keeps the totem and the east gate clear. The places 3530 and 3910 fall away beside
            // the totem, and 6570 by the gate. The index still counts on, so skipping does not
            // shift the pattern of torches and cloths.
            if (MathF.Abs(x - Totem) < 300 || x > East - 200) continue;
            if (i % 3 == 2) Buildings.Torch(brush, x, Grounds.Far - 16);
            else Buildings.Banner(brush, x, Grounds.Far - 16, Rgb(cloths[i % cloths.Length]));
        }
        foreach (float ring in (float[])[350, 330]) canvas.DrawOval(Totem, -190, ring, ring * 0.34f, Line(5, gold.WithAlpha(150)));
        Heights.Monolith(brush, Totem, TotemFoot, stone.Lighter(0.2f), gold);
        Buildings.Arch(brush, West, 292, stone.Lighter(0.1f), Rgb(0x4F8AE0));
        Buildings.Arch(brush, East, 292, stone.Lighter(0.1f), Rgb(0xE8803C));
        Barricade(brush, width, stone);
        Barricade(brush, 770 + Margin, stone);
        canvas.Restore();
    }
}
