/*
 * Defines three border regions by handing Retreat a palette, a landmark for the horizon, a plant
 * and a colour for pools. Retreat does the painting and calls the plant again for each spot, so a
 * random choice inside it is made per spot, not once per place. The landmarks ignore their size,
 * which Retreat passes as 0.
 */
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where the borders of all realms meet.
static partial class Places
{
    public static Place Marches => Retreat(1591, "The Marches",
        new(0x4A90C8, 0xE8F4D8, 0xFFF8D0, 0x8AC0B8, 0x5A9A94, 0x3F8A6A, 0x6A5040, 0x8AD088, 0x58A868, 0xE0C890, 0x4E4436, [0x8AF0D8, 0xFFFFFF, 0xFFD86A]),
        (brush, x, foot, _) => Buildings.Arch(brush, x, foot, Rgb(0xB0C0C8), Rgb(0xFFF4D0)),
        (brush, x, foot, size) =>
        {
            // Only the tree uses the size; banners are the same call at any depth.
            if (brush.Any(true, false)) Buildings.Banner(brush, x, foot, Rgb(brush.Any(0xE8504Au, 0x3F78D0u, 0xE0A030u, 0x8A5AC8u)));
            else brush.Tree(x, foot, size, Rgb(brush.Any(0x4A9A6Au, 0x6AB45Au)), Rgb(0x6A5040));
        }, pools: 0x5AC0D8);

    public static Place GlassReach => Retreat(1592, "The Glass Reach",
        new(0x5A5AB0, 0xF8C8E0, 0xFFF4FF, 0xA8A0D8, 0x8A88C8, 0x9AB0E0, 0x5A5478, 0xF0E0F0, 0xD0B8DC, 0xFFF0F8, 0x6E6090, [0x8AF0FF, 0xFFFFFF, 0xF0A8E0]),
        (brush, x, foot, _) => Buildings.Crystals(brush, x, foot, 300, Rgb(0xF0B0E8)),
        (brush, x, foot, size) => Buildings.Crystals(brush, x, foot, size * brush.Any(0.7f, 1.05f), Rgb(brush.Any(0x9AE8F8u, 0xF0B0E8u, 0xB8B0FFu))), pools: 0x9AE0F8);

    public static Place EmberSteps => Retreat(1593, "The Ember Steps",
        new(0x3A1E3A, 0xE8703A, 0xFFD88A, 0x7A3E4A, 0x5A2E3E, 0x6A3A38, 0x3A2428, 0x8A6058, 0x684440, 0xC89878, 0x2E1C22, [0xFFB04A, 0xFF6A3A]),
        (brush, x, foot, _) => Peak(brush, x, foot, Rgb(0x4A2A3A), Rgb(0xFF8A3A)),
        (brush, x, foot, size) =>
        {
            // A stone takes a third of the size a column gets: 150 to 190 in the foreground
            // becomes 51 to 65.
            if (brush.Any(true, false)) Buildings.Column(brush, x, foot, size, Rgb(0x7A5450), true);
            else brush.Stone(x, foot, size * 0.34f, Rgb(0x5A3A3E));
        }, pools: 0xFF7A2A);
}
