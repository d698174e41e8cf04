/*
 * Builds the places with ids 1071 to 1076, each with its own palette, landmark and scenery.
 * Retreat receives the drawing as delegates, which call shared helpers for buildings and plants or
 * the three shapes drawn here: Wreck, Thorns and Shard. These shapes take the same x, foot and
 * size, put their shade down first and build their outlines as paths in which up is negative.
 */
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where the leaders of the world live.
static partial class Places
{
    /// <summary>
    /// Wreck serves twice: as the landmark at a fixed 260, set 10 lower than the foot it is given,
    /// and as scenery at 0.8 of the size.
    /// </summary>
    public static Place WreckersBay => Retreat(1071, "Wreckers' Bay",
        new(0x3A8AC0, 0xF8E8C8, 0xFFF4C8, 0x8ABCC8, 0x6AA8A8, 0x4A9A6A, 0x7A5A3E, 0xF0DCA0, 0xE0C080, 0xFFF0C8, 0xA8825A, [0xFFFFFF, 0xF07A5A, 0x8AD8E8]),
        (brush, x, foot, _) => Wreck(brush, x, foot - 10, 260),
        (brush, x, foot, size) =>
        {
            if (brush.Any(true, false)) Wreck(brush, x, foot, size * 0.8f);
            else brush.Stone(x, foot, size * 0.36f, Rgb(0x8A94A0));
        }, pools: 0x4AB8D0);

    public static Place BrambleGate => Retreat(1072, "The Bramble Gate",
        new(0x4A8A78, 0xE8F0B8, 0xF8FFC8, 0x7AA888, 0x4A8458, 0x2F6A3A, 0x5A3A34, 0x88B860, 0x5A9444, 0xB89A78, 0x4A3A30, [0xF04A7A, 0xFFFFFF, 0xC83A5A]),
        (brush, x, foot, _) => Buildings.Castle(brush, x, foot, 230, Rgb(0x8AA08A), Rgb(0x4A7A4A)),
        (brush, x, foot, size) => Thorns(brush, x, foot, size));

    public static Place Lanternfall => Retreat(1073, "Lanternfall",
        new(0x1E2454, 0x6A5A9A, 0xFFE8B0, 0x4A4A8A, 0x363A74, 0x54488A, 0x34304A, 0x5A6494, 0x444C7C, 0x8A86B0, 0x2A2A48, [0xFFD870, 0xFFFFFF]),
        (brush, x, foot, _) => Buildings.Castle(brush, x, foot, 280, Rgb(0x4A4A80), Rgb(0x34346A)),
        (brush, x, foot, size) =>
        {
            // Only the column follows the size; the lantern is called without one.
            if (brush.Any(true, false)) Buildings.Lantern(brush, x, foot);
            else Buildings.Column(brush, x, foot, size, Rgb(0x6A6A9A), true);
        });

    public static Place WhiteSaddle => Retreat(1074, "The White Saddle",
        new(0x5A7AB8, 0xF8E0E8, 0xFFFFFF, 0xB8C8E8, 0x9AB4D8, 0x3A6A7A, 0x5A4A50, 0xF8FAFF, 0xD8E4F8, 0xC0CCE8, 0x6A7498, [0xA8D8FF, 0xFFFFFF]),
        (brush, x, foot, _) => Peak(brush, x, foot, Rgb(0x7A90BC), Rgb(0xFFFFFF)),
        (brush, x, foot, size) =>
        {
            // Two of the three listed values are true, which favours pines over ribs.
            if (brush.Any(true, true, false)) brush.Pine(x, foot, size * 1.25f, Rgb(0xB8D4E4), Rgb(0x5A4A50));
            else Rib(brush, x, foot, size * 1.2f);
        }, pools: 0xB8E4FC);

    /// <summary>
    /// Every piece is a column here, and only its last flag varies, with two of three listed values
    /// true.
    /// </summary>
    public static Place DrownedCourt => Retreat(1075, "The Drowned Court",
        new(0x1A5A6A, 0x9AE0C8, 0xD8FFE8, 0x4A9A9A, 0x2F7A80, 0x3A8A70, 0x34585A, 0x6AB8A0, 0x489888, 0xB8D0B8, 0x2A4A4E, [0xF0A8C8, 0xFFF0B0]),
        (brush, x, foot, _) => Buildings.Castle(brush, x, foot, 300, Rgb(0x7AB8B0), Rgb(0x3A8A90)),
        (brush, x, foot, size) => Buildings.Column(brush, x, foot, size * 1.1f, Rgb(0xA8D0C4), brush.Any(true, true, false)), pools: 0x3AC0C0);

    public static Place BrokenSky => Retreat(1076, "The Broken Sky",
        new(0x2E2A5E, 0xC08AD0, 0xFFF0FF, 0x7A6AB0, 0x5A4E98, 0x8A7AD0, 0x4A4070, 0xA89ACC, 0x8478B0, 0xD8CCE8, 0x4A4270, [0xFFE870, 0xFFFFFF]),
        (brush, x, foot, _) => Buildings.Crystals(brush, x, foot, 280, Rgb(0x9AC8FF)),
        (brush, x, foot, size) => Shard(brush, x, foot, size));

    /// <summary>Half a ship: three ribs and a mast that leans.</summary>
    static void Wreck(Brush brush, float x, float foot, float size)
    {
        var wood = Rgb(0x8A6444);
        brush.Shade(x, foot, size * 0.6f);
        // The hull is one closed outline: the curves run along the bottom from left to right, and
        // the lines come back as a jagged upper edge. At size 260 it reaches 161 to the left, 143
        // to the right and 109 up.
        brush.Solid(Shape($"M{x - size * 0.62f} {-foot - size * 0.3f}Q{x - size * 0.4f} {-foot} {x} {-foot}Q{x + size * 0.4f} {-foot} {x + size * 0.55f} {-foot - size * 0.42f}"
            + $"L{x + size * 0.38f} {-foot - size * 0.34f}L{x + size * 0.2f} {-foot - size * 0.4f}L{x - size * 0.1f} {-foot - size * 0.28f}L{x - size * 0.34f} {-foot - size * 0.36f}Z"), wood);
        // The foot of the mast starts at 0.28 of the size, below the hull's upper edge at that
        // spot, so the two join without a gap.
        brush.Solid(Shape($"M{x - size * 0.04f} {-foot - size * 0.28f}L{x + size * 0.16f} {-foot - size}L{x + size * 0.21f} {-foot - size * 0.98f}L{x + size * 0.04f} {-foot - size * 0.28f}Z"), wood.Darker(0.15f));
        // Both left corners of the sail lie on the leaning mast; change the slope of one and the
        // other must follow.
        brush.Solid(Shape($"M{x + size * 0.13f} {-foot - size * 0.86f}Q{x + size * 0.5f} {-foot - size * 0.74f} {x + size * 0.42f} {-foot - size * 0.44f}Q{x + size * 0.24f} {-foot - size * 0.56f} {x + size * 0.08f} {-foot - size * 0.5f}Z"),
            Rgb(0xE8DCC8));
    }

    /// <summary>A bow of thorns, as high as a gate.</summary>
    static void Thorns(Brush brush, float x, float foot, float size)
    {
        var stem = Rgb(0x6A4A44);
        brush.Shade(x, foot, size * 0.5f);
        float wide = size * 0.46f, top = -foot - size * 1.05f;
        // The outline runs over the outside of the bow and back along the inside. The stem is 14
        // thick at the feet and 18 at the top whatever the size, so only the opening grows.
        brush.Solid(Shape($"M{x - wide} {-foot}Q{x - wide * 1.1f} {top} {x} {top}Q{x + wide * 1.1f} {top} {x + wide} {-foot}L{x + wide - 14} {-foot}"
            + $"Q{x + wide * 0.9f} {top + 18} {x} {top + 18}Q{x - wide * 0.9f} {top + 18} {x - wide + 14} {-foot}Z"), stem);
        for (int leaf = 0; leaf < 7; leaf++)
        {
            // Seven bushes have six gaps, so dividing by 6 spreads them over the full half circle:
            // 0 is at the left foot, 3 at the top and 6 at the right foot.
            var (sin, cos) = MathF.SinCos(MathF.PI * leaf / 6);
            // Here foot is added to, not negated, since Bush takes a height above the ground. At
            // size 200 the top bush sits at foot + 188 - 8 = foot + 180, just under the top of the
            // bow at 210.
            brush.Bush(x - cos * wide, foot + sin * size * 0.94f - 8, brush.Any(20, 32), Rgb(brush.Any(0x3F7A3Au, 0x5A9A44u)), Rgb(0xF04A7A));
        }
    }

    /// <summary>A piece of the sky that stuck in the ground.</summary>
    static void Shard(Brush brush, float x, float foot, float size)
    {
        brush.Shade(x, foot, size * 0.3f);
        // The lean moves only the upper corners, so the base stays centred on x and on its shade.
        // At size 100 the base is 34 wide and the tip 110 high; a lean of 25 puts the tip at x +
        // 31.8.
        float lean = brush.Any(-0.25f, 0.25f) * size, half = size * 0.17f, top = -foot - size * 1.1f;
        // The left shoulder ends 0.2 of the size below the tip, which gives the piece its
        // slanting, broken top.
        brush.Solid(Shape($"M{x - half} {-foot}L{x + lean - half * 0.7f} {top + size * 0.2f}L{x + lean + half * 0.4f} {top}L{x + half} {-foot}Z"), Rgb(brush.Any(0x8AB8F8u, 0xB89AF0u, 0xF0C0E8u)));
    }
}
