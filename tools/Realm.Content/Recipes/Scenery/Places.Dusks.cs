/*
 * Builds the places with ids 1090 to 1096, each of them anew whenever its property is read. A
 * place hands Retreat a palette and two drawing delegates: the first paints the landmark at a
 * fixed height and ignores the size it is given, the second paints one piece of scenery at the
 * size it is given. The gates take a shorter path through Gate, which supplies both delegates and
 * needs only colours. Random choices are made inside the delegates, so they fall when a piece is
 * painted and not when the place is built.
 */
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where the dark bosses live, the gates and the field on which the stars fell.
static partial class Places
{
    /// <summary>
    /// No pools are passed here, unlike the other two dusks.
    /// </summary>
    public static Place FirstDusk => Retreat(1090, "The First Dusk",
        new(0x2E2A5A, 0xD88A8A, 0xFFD0A0, 0x6A5480, 0x52406E, 0x6A4A7A, 0x2E2438, 0x6E5E8A, 0x544874, 0xA88AA0, 0x2E2440, [0xFFB070, 0xF0D0F0]),
        (brush, x, foot, _) => Buildings.Windmill(brush, x, foot, 230, Rgb(0x5A4A78), Rgb(0x3A2E58)),
        (brush, x, foot, size) =>
        {
            // One of the three listed values is true, so lanterns are the rarer piece; they take
            // no size, while the trees follow it.
            if (brush.Any(true, false, false)) Buildings.Lantern(brush, x, foot);
            else brush.Tree(x, foot, size, Rgb(0x7A5488), Rgb(0x2E2438));
        });

    public static Place SecondDusk => Retreat(1091, "The Second Dusk",
        new(0x141A44, 0x5A4A8A, 0xD0C8F0, 0x3A3A6A, 0x2C2E58, 0x34406A, 0x1E1A30, 0x46507E, 0x363E68, 0x74709A, 0x1C1C38, [0x8AB0FF, 0xD8D0FF]),
        (brush, x, foot, _) => Buildings.Castle(brush, x, foot, 290, Rgb(0x3E3C68), Rgb(0x24244A)),
        (brush, x, foot, size) =>
        {
            // The pick is made anew for each piece, so columns and pines mix along the way.
            if (brush.Any(true, false)) Buildings.Column(brush, x, foot, size * 1.1f, Rgb(0x5C5C88), true);
            else brush.Pine(x, foot, size * 1.2f, Rgb(0x2E3C64), Rgb(0x1E1A30));
        }, pools: 0x5A6AC8);

    public static Place LastDusk => Retreat(1092, "The Last Dusk",
        new(0x07081C, 0x2A1E48, 0xB080FF, 0x1E1A38, 0x18162E, 0x3A2A5A, 0x120E20, 0x34305A, 0x28264A, 0x5A4E7A, 0x100E20, [0xC070FF, 0x70E0F0]),
        (brush, x, foot, _) => Buildings.GreatTree(brush, x, foot, 260, Rgb(0x3A2A60), Rgb(0x1A142C)),
        (brush, x, foot, size) =>
        {
            // Each kind scales the size for itself: at size 100 the crystals get 70 and the rib
            // 110. Rib also picks the side it bends to.
            if (brush.Any(true, false)) Buildings.Crystals(brush, x, foot, size * 0.7f, Rgb(0x9A60F0));
            else Rib(brush, x, foot, size * 1.1f);
        }, pools: 0x7A40C8);

    public static Place FieldOfStars => Retreat(1093, "The Field of Stars",
        new(0x101A54, 0x5A8AD0, 0xFFF8D0, 0x3E5AA0, 0x324A8C, 0x3A6A9A, 0x2A2E50, 0x4A78A8, 0x386090, 0xA8C0E0, 0x20305C, [0xFFF0A0, 0xFFFFFF, 0xA0E0FF]),
        (brush, x, foot, _) => Buildings.Crystals(brush, x, foot, 300, Rgb(0xFFE890)),
        (brush, x, foot, size) =>
        {
            // The crystals repeat the landmark in small: at size 100 they get 60, against its
            // fixed 300.
            if (brush.Any(true, false)) Buildings.Crystals(brush, x, foot, size * 0.6f, Rgb(0xFFE07A));
            else brush.Bush(x, foot, size * 0.42f, Rgb(0x3E7AA8), Rgb(0xFFF0A0));
        }, pools: 0xA8D8FF);

    public static Place EmberGate => Gate(1094, "The Ember Gate",
        new(0x5A2430, 0xFF9A50, 0xFFE0A0, 0x8A4A44, 0x6A3638, 0x8A4030, 0x34222A, 0x8A5E54, 0x684640, 0xC08A68, 0x382428, [0xFFB040, 0xFF7040]), 0xA06050, 0xFFB050);

    /// <summary>
    /// The last colour goes through Gate to Retreat as pools; the other two gates leave it out and
    /// pass null.
    /// </summary>
    public static Place TideGate => Gate(1095, "The Tide Gate",
        new(0x1A5A8A, 0xB0F0E8, 0xFFFFFF, 0x5AA0B0, 0x3E8498, 0x3A9A8A, 0x34505A, 0x74C0A8, 0x50A090, 0xE0E0C0, 0x2A5058, [0xFFFFFF, 0xF8B0A0]), 0x5A90A8, 0x90F8F0, 0x48C8D8);

    public static Place StarGate => Gate(1096, "The Star Gate",
        new(0x1C1650, 0x9A6AC8, 0xFFF0FF, 0x5A4A98, 0x443A80, 0x6A5AB0, 0x2E2650, 0x7064AC, 0x564C90, 0xB8A8D8, 0x2A2450, [0xFFE880, 0xFFFFFF]), 0x7A6AB0, 0xFFF0A8);

    /// <summary>The gate itself is seen from afar, and its fallen sisters stand along the way.</summary>
    static Place Gate(int id, string name, Palette c, uint stone, uint beyond, uint? pools = null) => Retreat(id, name, c,
        (brush, x, foot, _) => Buildings.Arch(brush, x, foot, Rgb(stone), Rgb(beyond)),
        (brush, x, foot, size) =>
        {
            // The first pick chooses column or torch. The second is made only for a column, as its
            // last flag, so a torch uses up one pick and a column two.
            if (brush.Any(true, false)) Buildings.Column(brush, x, foot, size * 1.15f, Rgb(stone), brush.Any(true, false));
            else Buildings.Torch(brush, x, foot);
        }, pools);
}
