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

    /// <summary>A bone that stands in the ground, as high as a tree.</summary>
    static void Rib(Brush brush, float x, float foot, float size)
    {
        brush.Shade(x, foot, size * 0.3f);
        float side = brush.Any(-1f, 1f) < 0 ? -1 : 1, top = -foot - size;
        brush.Solid(Shape($"M{x - size * 0.09f} {-foot + 4}Q{x + side * size * 0.14f} {-foot - size * 0.55f} {x + side * size * 0.46f} {top}"
            + $"Q{x + side * size * 0.34f} {-foot - size * 0.42f} {x + size * 0.1f} {-foot + 4}Z"), Rgb(0xEADCC8));
    }
}
