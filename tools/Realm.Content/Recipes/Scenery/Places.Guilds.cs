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
