using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where guilds meet for more than soup.
static partial class Places
{
    /// <summary>Titan's Rest: a high moor at sunset, with the ribs of those who lay down too long.</summary>
    public static Place TitansRest => Retreat(1066, "Titan's Rest",
        new(0x3A2E6A, 0xFF9A78, 0xFFE0A0, 0x7A5A90, 0x6A4A7A, 0xB85A6A, 0x4A3648, 0x9A7A98, 0x6E5478, 0xD0A49A, 0x3E2C44, [0xFFC86A, 0xF07AA0, 0xFFFFFF]),
        (brush, x, foot, _) => Peak(brush, x, foot, Rgb(0x54406E), Rgb(0xFFB060)),
        (brush, x, foot, size) => Rib(brush, x, foot, size * 1.25f));

    /// <summary>Magpie Thicket: a wood at dusk, with whatever shone hung up in it.</summary>
    public static Place MagpieThicket => Retreat(1067, "Magpie Thicket",
        new(0x2A3A6E, 0x8ABCC8, 0xF0F4E0, 0x4A6A8E, 0x3E5E7A, 0x2F6A66, 0x3A3444, 0x5A9A86, 0x3F7A70, 0xA8A08E, 0x2E3440, [0xFFE08A, 0xFFFFFF, 0x8FE0FF]),
        (brush, x, foot, _) => Buildings.GreatTree(brush, x, foot, 240, Rgb(0x3A6A7A), Rgb(0x4A4252)),
        (brush, x, foot, size) =>
        {
            brush.Tree(x, foot, size, Rgb(brush.Any(0x2F6A66u, 0x3F7A5Au)), Rgb(0x3A3444));
            for (int i = 0; i < 4; i++) Trinket(brush, x + (i - 1.5f) * size * 0.17f, -foot - size * brush.Any(0.5f, 0.75f));
        });

    /// <summary>Cloverdeep: a hollow where the clover grows as high as trees, and hides what was lost.</summary>
    public static Place Cloverdeep => Retreat(1180, "Cloverdeep",
        new(0x2E7A8A, 0xC8F0C0, 0xF8FFD0, 0x7AB8A0, 0x4E9A7A, 0x3FA860, 0x4A7A50, 0x6ACC70, 0x3E9A58, 0xC8D890, 0x2E5A48, [0xFFFFFF, 0xF8A8D0, 0xFFE08A]),
        (brush, x, foot, _) => Clover(brush, x, foot, 250, Rgb(0x8AD8A0)),
        (brush, x, foot, size) => Clover(brush, x, foot, size, Rgb(brush.Any(0x4EB860u, 0x6ACC70u, 0x3E9A68u))), pools: 0x8AE0D8);

    /// <summary>A stem with four leaves, for luck.</summary>
    static void Clover(Brush brush, float x, float foot, float size, SKColor leaf)
    {
        brush.Shade(x, foot, size * 0.24f);
        float top = -foot - size * 0.72f, r = size * 0.19f;
        brush.Canvas.DrawLine(x, -foot, x, top, Line(size * 0.05f, leaf.Darker(0.35f)));
        foreach (var (dx, dy) in ((float, float)[])[(-1, -0.8f), (1, -0.8f), (-1, 0.7f), (1, 0.7f)])
        {
            float cx = x + dx * r, cy = top + dy * r;
            brush.Canvas.DrawCircle(cx, cy, r, Fill(Down(cy - r, cy + r, leaf.Lighter(0.22f), leaf)));
            brush.Canvas.DrawCircle(cx, cy, r * 0.62f, Line(size * 0.014f, leaf.Lighter(0.45f).WithAlpha(150)));
        }
    }

    /// <summary>Below a guild's hall: a vault that is much older than the hall, with its columns and a light that nobody has lit.</summary>
    public static Place BelowTheHall => new(1181, "Below the Hall", RetreatWidth, (brush, layer, width) =>
    {
        SKColor stone = Rgb(0x6A6E96), light = Rgb(0x7FE0E8);
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, 0), Rgb(0x1E2044), Rgb(0x34386A), Rgb(0x4E5488));
                for (float x = 200; x < width; x += 480) brush.Canvas.Disc(x, -470, 150, Fill(Round(x, -470, 150, light.WithAlpha(70), light.WithAlpha(0))));
                break;
            case Layer.Middle:
                brush.Hills(0, width, 180, _ => 372, stone.Darker(0.35f), stone.Darker(0.5f));
                for (float x = 120; x < width; x += 360) Buildings.Column(brush, x, 360, 330, stone.Darker(0.12f));
                break;
            default:
                Grounds.Cavern(brush, stone, light, width);
                for (float x = 200; x < width - Margin - 100; x += brush.Any(260, 380))
                    if (brush.Any(true, false)) Buildings.Column(brush, x, Grounds.Far - 18, brush.Any(90, 170), stone.Lighter(0.1f), broken: true);
                    else Buildings.Torch(brush, x, Grounds.Far - 16);
                Barricade(brush, width, stone.Lighter(0.1f));
                break;
        }
    });

    /// <summary>Something that shines, on a thread.</summary>
    static void Trinket(Brush brush, float x, float y)
    {
        brush.Canvas.DrawLine(x, y, x, y + 18, Line(1.4f, Rgb(0xE8E0C8)));
        brush.Canvas.DrawCircle(x, y + 23, 9, Fill(Rgb(0xFFE08A).WithAlpha(70)));
        brush.Canvas.DrawCircle(x, y + 23, 5, Fill(Down(y + 18, y + 28, Rgb(0xFFFBE0), Rgb(0xE0A83C))));
    }

    /// <summary>A bone that stands in the ground, as high as a tree.</summary>
    static void Rib(Brush brush, float x, float foot, float size)
    {
        brush.Shade(x, foot, size * 0.3f);
        float side = brush.Any(-1f, 1f) < 0 ? -1 : 1, top = -foot - size;
        brush.Solid(Shape($"M{x - size * 0.09f} {-foot + 4}Q{x + side * size * 0.14f} {-foot - size * 0.55f} {x + side * size * 0.46f} {top}"
            + $"Q{x + side * size * 0.34f} {-foot - size * 0.42f} {x + size * 0.1f} {-foot + 4}Z"), Rgb(0xEADCC8));
    }
}
