/*
 * Describes four wide battlefields as data for Retreat, which gets an id, a name, a palette, two
 * painters and, for two of them, a colour for pools. The first painter sets the landmark and
 * ignores the size it is offered; the second chooses between two kinds of scenery at a given x,
 * foot and size. Palette colours are passed by position and share one type, so two swapped values
 * still compile. Reading a property builds the place anew.
 */
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where many fight at once.
static partial class Places
{
    /// <summary>The Starfall Fields: meadows by night, with holes in them that still glow.</summary>
    public static Place StarfallFields => Retreat(1160, "The Starfall Fields",
        new(0x0E1440, 0x4A5AC0, 0xFFF0C0, 0x2E3A88, 0x26407A, 0x3A6AA0, 0x2A2C50, 0x4A70A8, 0x365A92, 0x8A9AC8, 0x20284E, [0xFFE08A, 0xFFFFFF, 0x8FE0FF]),
        (brush, x, foot, _) => Buildings.Crystals(brush, x, foot, 260, Rgb(0xFFE08A)),
        (brush, x, foot, size) =>
        {
            // Pines come up for six draws in ten. Crystals get 0.42 of the size, so 100 becomes 42
            // and they stay low between the trees.
            if (brush.Any(0f, 1f) < 0.6f) brush.Pine(x, foot, size, Rgb(brush.Any(0x3A6AA0u, 0x4A5AA8u)), Rgb(0x2A2C50));
            else Buildings.Crystals(brush, x, foot, size * 0.42f, Rgb(0xFFD870));
        }, pools: 0xFFE08A);

    /// <summary>The Hedge Garden: clipped trees, columns, and nobody who has clipped them lately.</summary>
    public static Place HedgeGarden => Retreat(1161, "The Hedge Garden",
        new(0x64B4E8, 0xE8FAF0, 0xFFF6C8, 0x9AC8C0, 0x6AB48A, 0x3F9A58, 0x6A5040, 0x94D070, 0x70B858, 0xF0E0C0, 0x7A6450, [0xFF7AA8, 0xFFFFFF, 0xFFD84A]),
        (brush, x, foot, _) => Buildings.Castle(brush, x, foot, 230, Rgb(0xF4ECDC), Rgb(0x5A8AC8)),
        (brush, x, foot, size) =>
        {
            // The draw favours bushes, seven in ten, and shrinks them; columns keep the full size
            // and stand out above them.
            if (brush.Any(0f, 1f) < 0.7f) brush.Bush(x, foot, size * 0.7f, Rgb(brush.Any(0x3F9A58u, 0x58B060u)), Rgb(0xFF7AA8));
            else Buildings.Column(brush, x, foot, size, Rgb(0xF0E8DC));
        });

    /// <summary>The Drowned Market: stalls that the tide has left behind.</summary>
    public static Place DrownedMarket => Retreat(1162, "The Drowned Market",
        new(0x2E6A88, 0xA8E0D8, 0xE8FFF0, 0x4A9AA0, 0x3A8488, 0x48A890, 0x4A4C48, 0x8ABCA0, 0x6AA08C, 0xD8D0A8, 0x3A5450, [0xFF9A7A, 0xFFFFFF, 0xF0D070]),
        (brush, x, foot, _) => Buildings.Windmill(brush, x, foot, 220, Rgb(0xC8D8C8), Rgb(0x4A8A98)),
        (brush, x, foot, size) =>
        {
            // A stall takes no size, so just the trees vary in height here.
            if (brush.Any(0f, 1f) < 0.45f) Buildings.Stall(brush, x, foot, Rgb(brush.Any(0xD86A5Au, 0x5A9AC8u)));
            else brush.Tree(x, foot, size, Rgb(0x48A890), Rgb(0x4A4C48));
        }, pools: 0x5AC0C8);

    /// <summary>Champion's Hill: banners in the evening wind.</summary>
    public static Place ChampionsHill => Retreat(1163, "Champion's Hill",
        new(0x5A3A88, 0xFFB080, 0xFFE8A0, 0xC07A88, 0xA86070, 0xE09048, 0x5A3A40, 0xE0B060, 0xC09048, 0xF4DCA8, 0x6A4440, [0xFFE08A, 0xE84A4A, 0xFFFFFF]),
        (brush, x, foot, _) => Buildings.Castle(brush, x, foot, 250, Rgb(0xF0D8B8), Rgb(0xC84A4A)),
        (brush, x, foot, size) =>
        {
            // Banners and trees come up equally often; the banner ignores the size.
            if (brush.Any(0f, 1f) < 0.5f) Buildings.Banner(brush, x, foot, Rgb(brush.Any(0xD84A4Au, 0xE8B040u)));
            else brush.Tree(x, foot, size, Rgb(brush.Any(0xE09048u, 0xD8703Cu)), Rgb(0x5A3A40));
        });
}
