/*
 * Draws the meadow for weddings, with its own palette and a lambda in place of a named drawing
 * method. Sky and wood come from the shared Heaven and Wood, given bridal colours. The landmarks
 * of the ground stand at fixed distances from the western edge, so a change of MeadowWidth does
 * not move them.
 */
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where people marry.
static partial class Places
{
    const float MeadowWidth = 3400 + Margin;

    /// <summary>
    /// The values go by position, so they must keep the order of Palette's parameters; two swapped
    /// colours would still compile.
    /// </summary>
    static readonly Palette Bridal = new(0x7AC0F0, 0xFFE8F0, 0xFFF8D8, 0xC8D0E8, 0xA8D0B0, 0xF8B8D0, 0x8A6050, 0xB4E496, 0x8CD070, 0xF4E0C0, 0x8A6048,
        [0xFFFFFF, 0xFF8AB0, 0xFFD84A, 0xC8A0F0]);

    /// <summary>Bellflower Meadow: the arch of the chapel, the lamps of the dance floor, and the last tree before the sunset.</summary>
    public static Place BellflowerMeadow => new(1098, "Bellflower Meadow", MeadowWidth, (brush, layer, width) =>
    {
        const float Chapel = 1480, Floor = 2080, Sunset = 3180;
        switch (layer)
        {
            case Layer.Sky:
                Heaven(brush, Bridal, width, 0.2f);
                brush.Hills(0, width, 200, Brush.Rolling(455, 60, 820, 7), Rgb(Bridal.FarHills).Lighter(0.2f), Rgb(Bridal.SkyLow));
                Buildings.Castle(brush, width * 0.45f, 420, 210, Rgb(0xFFF4F0), Rgb(0xF08AB0));
                brush.Hills(0, width, 200, Brush.Rolling(424, 16, 560, 9), Rgb(Bridal.FarHills), Rgb(Bridal.FarHills).Lighter(0.3f));
                break;
            case Layer.Middle:
                Wood(brush, Bridal, width, Rgb(Bridal.MidHills), (x, foot, size) => brush.Tree(x, foot, size, Rgb(brush.Any(0xF8B8D0u, 0xFFE0EAu, 0xB8E0A0u)), Rgb(Bridal.Trunk)));
                break;
            default:
                Grounds.Meadow(brush, Bridal, width);
                Buildings.Arch(brush, Chapel, Grounds.Far - 20, Rgb(0xFFF4E8), Rgb(0xFFE8A0));
                // Three columns on either side, 130 apart, from 1090 to 1870. Starting at 1 keeps
                // the arch itself free.
                for (int side = -1; side <= 1; side += 2)
                    for (int i = 1; i <= 3; i++) Buildings.Column(brush, Chapel + side * 130 * i, Grounds.Far - 20, 150, Rgb(0xF8F0F4));
                for (int i = -3; i <= 3; i++) Buildings.Lantern(brush, Floor + i * 110, Grounds.Far - 22);
                Buildings.Fountain(brush, 2620, Grounds.Far - 18);
                Buildings.GreatTree(brush, Sunset, Grounds.Far - 20, 260, Rgb(0xF8A8C8), Rgb(0x8A6050));
                // Bushes end before 1000, short of the first column at 1090.
                for (float x = 160; x < Chapel - 480; x += 190) brush.Bush(x, Grounds.Far - 20, 64, Rgb(0x8CC870), Rgb(0xFFFFFF));
                break;
        }
    });
}
