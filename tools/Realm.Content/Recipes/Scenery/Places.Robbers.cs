/*
 * Paints a robbers' clearing: a sky with two lines of hills, a wood of autumn trees, and a meadow
 * with tents, coins and torches. RobbersHollow names Hollow as its painter. Hollow paints one
 * layer a call and keeps nothing between calls, so each branch builds on the same colours and on
 * nothing another branch has done.
 */
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// A clearing in an autumn wood, at dusk, where robbers divide what they have taken.
static partial class Places
{
    public static Place RobbersHollow => new(1062, "Robbers' Hollow", 2300 + Margin, Hollow);

    static void Hollow(Brush brush, Layer layer, float width)
    {
        // Only the colours named here change; Sunny's sun and flowers stay.
        var c = Sunny with
        {
            SkyTop = 0x4A3A80, SkyLow = 0xFFB48A, FarHills = 0x9A6A98, MidHills = 0x7A5078, Leaves = 0xD8683C, Trunk = 0x5A3A3C,
            Grass = 0xB89A5C, GrassFront = 0x8E7A4C, Road = 0xE0B88A, Earth = 0x5A4458,
        };
        switch (layer)
        {
            case Layer.Sky:
                Heaven(brush, c, width, 0.7f);
                brush.Hills(0, width, 200, Brush.Rolling(450, 40, 760, 31), Rgb(c.FarHills).Lighter(0.2f), Rgb(c.SkyLow));
                brush.Hills(0, width, 200, Brush.Rolling(424, 16, 560, 32), Rgb(c.FarHills), Rgb(c.FarHills).Lighter(0.3f));
                break;
            case Layer.Middle:
                Wood(brush, c, width, Rgb(c.MidHills),
                    (x, foot, size) => brush.Tree(x, foot, size, Rgb(brush.Any(0xE8A040u, 0xC84A3Cu, 0xD8683Cu)), Rgb(c.Trunk)));
                break;
            default:
                Grounds.Meadow(brush, c, width);
                // At a width of 2300 + Margin this makes five groups, with tents from 260 to 1980.
                for (float x = 260; x < width - Margin - 60; x += 430)
                {
                    Tent(brush, x, Grounds.Far - 26, Rgb(brush.Any(0x8A3A44u, 0x4A5A78u)));
                    Coins(brush, x + 165, Grounds.Far - 22, brush.Any(46f, 66f), Rgb(0xF8C440));
                    Buildings.Torch(brush, x + 265, Grounds.Far - 22);
                }
                Barricade(brush, width, Rgb(c.FarHills));
                break;
        }
    }
}
