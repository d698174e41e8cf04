/*
 * Builds the places where heroes rest and paints them layer by layer. Six of them come from
 * Retreat, which wraps a palette, a landmark and a plant into one common painter; Stillwater and
 * Banner Green bring painters of their own, City and GuildLand. In all of them the sky layer holds
 * the horizon, the middle layer trees, and the remaining one the ground with what stands on it.
 * Things are drawn from back to front, and hills or water drawn late hide the feet of what stands
 * behind them.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where heroes are left to themselves: the regions of the training camps, the glade, the downs and the quiet city.
static partial class Places
{
    const float RetreatWidth = 3000 + Margin;

    /// <summary>Draws something of a size at a foot point.</summary>
    delegate void Growth(Brush brush, float x, float foot, float size);

    /// <summary>
    /// Builds a new array with new places at each call.
    /// </summary>
    static Place[] Retreats() =>
    [
        Retreat(1030, "Mosswater Fen",
            new(0x5A9A98, 0xDCF0D0, 0xF4FFD0, 0x8AB0A0, 0x5E9478, 0x3F8A5A, 0x5A4A38, 0x7CB070, 0x548E58, 0xA8A070, 0x4A4A34,
                [0xFFFFFF, 0xC8A0F0, 0xF0F080]),
            (brush, x, foot, _) => Buildings.GreatTree(brush, x, foot, 220, Rgb(0x6AA88A), Rgb(0x7A8A78)),
            (brush, x, foot, size) => brush.Tree(x, foot, size, Rgb(brush.Any(0x3F8A5Au, 0x6A9A44u)), Rgb(0x5A4A38)), pools: 0x5AB0B0),
        Retreat(1031, "Frostpine Ridge",
            new(0x6A9AD8, 0xEAF4FF, 0xFFFFFF, 0xC4D8F0, 0xB0CCE8, 0x4A8A8C, 0x6A5048, 0xF0F6FF, 0xD0E0F4, 0xB4C8E4, 0x6A7A9A,
                [0xFFFFFF, 0xA8D8FF]),
            (brush, x, foot, _) => Peak(brush, x, foot, Rgb(0x8AA4CC), SKColors.White),
            (brush, x, foot, size) =>
                brush.Pine(x, foot, size * 1.2f, Rgb(brush.Any(0x4A8A8Cu, 0xA8CCD8u)), Rgb(0x6A5048)), pools: 0xA8DCF8),
        Retreat(1032, "Cinder Flats",
            new(0x6A3448, 0xFFB070, 0xFFD080, 0xA0605A, 0x7A4A4A, 0x8A4A3A, 0x3A2A2A, 0x8A6A60, 0x64494A, 0xB88A68, 0x3A2A30,
                [0xFF8A3C, 0xFFC83D]),
            (brush, x, foot, _) => Peak(brush, x, foot, Rgb(0x5A3A44), Rgb(0xFF7A30)),
            (brush, x, foot, size) => Buildings.Column(brush, x, foot, size, Rgb(0x5A4C58), true), pools: 0xFF7A30),
        Retreat(1033, "Starfall Moor",
            new(0x1A1C54, 0x8A6AC0, 0xF0F0FF, 0x54489A, 0x464088, 0x6A5AB8, 0x3A3058, 0x6A68B0, 0x504C96, 0x9A90CC, 0x2E2850,
                [0xFFE08A, 0xFFFFFF, 0x8FE0FF]),
            (brush, x, foot, _) => Buildings.Crystals(brush, x, foot, 240, Rgb(0xFFD870)),
            (brush, x, foot, size) => Buildings.Crystals(brush, x, foot, size * 0.6f, Rgb(brush.Any(0xB87AF0u, 0x7FC8F8u)))),
        Retreat(1034, "Hidden Glade",
            new(0x6AB8E0, 0xFFEAF0, 0xFFF8D8, 0xC8C0DC, 0x9AC8A0, 0xF8A8C8, 0x7A5048, 0xA8E088, 0x84CC68, 0xF0DCB0, 0x8A6048,
                [0xFFFFFF, 0xFF8AB0, 0xFFC0D8]),
            (brush, x, foot, _) => Buildings.GreatTree(brush, x, foot, 230, Rgb(0xF8C0D8), Rgb(0xA88A90)),
            (brush, x, foot, size) => brush.Tree(x, foot, size, Rgb(brush.Any(0xF8A8C8u, 0xFFD0E0u)), Rgb(0x7A5048)), pools: 0x8AD0F0),
        Retreat(1035, "The Downs",
            new(0x58A8E0, 0xFFF4D0, 0xFFF0B0, 0xC8C8A0, 0xB8BC70, 0x8AA840, 0x7A5A38, 0xD0D470, 0xB0BC54, 0xE8D0A0, 0x9A8060,
                [0xE84A3C, 0xFFFFFF, 0x6A8AE8]),
            (brush, x, foot, _) => Buildings.Windmill(brush, x, foot, 210, Rgb(0xF0E8D8), Rgb(0x6A8AB8)),
            (brush, x, foot, size) => brush.Bush(x, foot, size * 0.45f, Rgb(0x8AA840), Rgb(0xFFD84A))),
        new(1036, "Stillwater", RetreatWidth, City),
        new(1060, "Banner Green", RetreatWidth, GuildLand),
    ];

    /// <summary>
    /// The returned place keeps the palette and both delegates and uses them whenever it is
    /// painted. Leaving pools out means no pools at all.
    /// </summary>
    static Place Retreat(int id, string name, Palette c, Growth landmark, Growth plant, uint? pools = null) =>
        new(id, name, RetreatWidth, (brush, layer, width) =>
        {
            switch (layer)
            {
                case Layer.Sky:
                    Heaven(brush, c, width, 0.2f);
                    // The id also shapes the hills, so a new id changes the landscape. The nearer
                    // line uses id + 2 to get a different run.
                    brush.Hills(0, width, 200, Brush.Rolling(455, 60, 820, id), Rgb(c.FarHills).Lighter(0.2f), Rgb(c.SkyLow));
                    // Stands between the two lines of hills: its foot at 420 is covered by the
                    // nearer line, drawn next around 424. The size is a filler, so a landmark must
                    // bring its own.
                    landmark(brush, width * 0.45f, 420, 0);
                    brush.Hills(0, width, 200, Brush.Rolling(424, 16, 560, id + 2), Rgb(c.FarHills), Rgb(c.FarHills).Lighter(0.3f));
                    break;
                case Layer.Middle:
                    Wood(brush, c, width, Rgb(c.MidHills), (x, foot, size) => plant(brush, x, foot, size));
                    break;
                default:
                    Grounds.Meadow(brush, c, width);
                    // Starts at 520 to keep clear of the tent and torch. The tests run in order:
                    // if the values are equally likely, a place with pools gets 3 pools, 2 stones
                    // and 4 plants in 9 spots, and one without gets a stone in every third.
                    for (float x = 520; x < width - Margin - 100; x += brush.Any(240, 400))
                        if (pools is { } water && brush.Any(true, false, false)) Pool(brush, x, Grounds.Far - 34, Rgb(water));
                        else if (brush.Any(true, false, false)) brush.Stone(x, Grounds.Far - 20, brush.Any(30, 50), Rgb(c.FarHills));
                        else plant(brush, x, Grounds.Far - 18, brush.Any(150, 190));
                    Tent(brush, 190, Grounds.Far - 26, Rgb(0xE8A050));
                    Buildings.Torch(brush, 320, Grounds.Far - 24);
                    Barricade(brush, width, Rgb(c.FarHills));
                    break;
            }
        });

    /// <summary>A mountain with a cap of snow, or of fire.</summary>
    static void Peak(Brush brush, float x, float foot, SKColor rock, SKColor cap)
    {
        // A canvas position: with foot 420 the summit lies at -690.
        float top = -foot - 270;
        brush.Canvas.Path(Shape($"M{x - 380} {-foot + 30}L{x - 34} {top}L{x + 34} {top}L{x + 400} {-foot + 30}Z"),
            Fill(Across(x - 300, x + 300, rock.Lighter(0.25f), rock.Darker(0.1f))));
        // The cap's outer points, 80 below the summit at x + 132 and x - 126, lie on the slopes of
        // the rock. Change the mountain's outline and these have to follow, or the cap will hang
        // over or fall short.
        brush.Canvas.Path(Shape($"M{x - 34} {top}L{x + 34} {top}L{x + 132} {top + 80}L{x + 70} {top + 62}L{x + 36} {top + 112}"
            + $"L{x - 8} {top + 66}L{x - 62} {top + 104}L{x - 76} {top + 64}L{x - 126} {top + 80}Z"), Fill(cap));
    }

    static void Pool(Brush brush, float x, float y, SKColor water)
    {
        // The dark oval is larger than the water and remains visible around it as a bank.
        brush.Canvas.DrawOval(x, -y, 92, 20, Fill(water.Darker(0.4f)));
        brush.Canvas.DrawOval(x, -y + 1, 87, 16, Fill(Down(-y - 16, -y + 16, water, water.Lighter(0.35f))));
        brush.Canvas.DrawOval(x - 20, -y, 30, 5, Line(2, water.Lighter(0.7f)));
    }

    static void Tent(Brush brush, float x, float foot, SKColor cloth)
    {
        brush.Shade(x, foot, 110);
        brush.Solid(Shape($"M{x - 100} {-foot}Q{x - 36} {-foot - 60} {x} {-foot - 150}Q{x + 36} {-foot - 60} {x + 100} {-foot}Z"), cloth);
        // The opening reaches 92 up a tent 150 high and is drawn over the cloth.
        brush.Canvas.Path(Shape($"M{x - 30} {-foot}L{x} {-foot - 92}L{x + 30} {-foot}Z"), Fill(cloth.Darker(0.65f)));
    }

    /// <summary>The guilds' meadow below their keep: tents and banners around a ring of stones.</summary>
    static void GuildLand(Brush brush, Layer layer, float width)
    {
        // Copies Sunny with another sky; Sunny itself stays as it is.
        var c = Sunny with { SkyTop = 0x5A80D0, SkyLow = 0xFFD8A0 };
        uint[] cloths = [0xD8504A, 0x4F7FC8, 0xE8B04A, 0x8A5AC8];
        switch (layer)
        {
            case Layer.Sky:
                Heaven(brush, c, width, 0.3f);
                Buildings.Castle(brush, width * 0.5f, 424, 260, Rgb(0xE0D4C4), Rgb(0xC8504A));
                brush.Hills(0, width, 200, Brush.Rolling(424, 16, 560, 60), Rgb(c.FarHills), Rgb(c.FarHills).Lighter(0.3f));
                break;
            case Layer.Middle:
                Wood(brush, c, width, Rgb(c.MidHills),
                    (x, foot, size) => brush.Tree(x, foot, size, Rgb(brush.Any(0xE8A040u, 0x7AB050u)), Rgb(c.Trunk)));
                break;
            default:
                Grounds.Meadow(brush, c, width);
                // The middle of the ground without the Margin, at 1500 for this width.
                float middle = (width - Margin) / 2;
                for (int i = 0; i < 8; i++)
                {
                    // Even i goes left, odd i right, and the whole-number i / 2 moves each pair
                    // 260 further out. For i = 5 that is side 1 and 480 + 2 * 260 = 1000 right of
                    // the middle; the outermost tents stand at 240 and 2760.
                    float side = i % 2 * 2 - 1, x = middle + side * (480 + i / 2 * 260);
                    // Adding i / 4 shifts the colours by one for the second four tents. The left
                    // side then gets cloths 0, 2, 1, 3; without the shift it would repeat 0, 2, 0,
                    // 2.
                    Tent(brush, x, Grounds.Far - 20, Rgb(cloths[(i + i / 4) % cloths.Length]));
                    // Subtracting the side puts the pennant on the tent's inner side, towards the
                    // middle.
                    Pennant(brush, x - side * 130, Grounds.Far - 16, Rgb(cloths[(i + 1) % cloths.Length]));
                }
                // Columns and torches stay within 230 of the middle, inside the innermost pennants
                // at 350.
                foreach (int side in (int[])[-1, 1])
                {
                    Buildings.Column(brush, middle + side * 230, Grounds.Far - 14, 170, Rgb(0xD8D0C4), true);
                    Buildings.Torch(brush, middle + side * 140, Grounds.Far - 24);
                }
                Buildings.Crystals(brush, middle, Grounds.Far - 20, 120, Rgb(0x7FC8F8));
                Barricade(brush, width, Rgb(c.FarHills));
                break;
        }
    }

    static void Pennant(Brush brush, float x, float foot, SKColor cloth)
    {
        brush.Solid(Shape($"M{x - 3} {-foot}V{-foot - 210}h6V{-foot}Z"), Rgb(0x7A5A38));
        // The cloth flies to the right on both sides of the meadow. Its free end is notched by 16
        // at half its height of 52.
        brush.Solid(Shape($"M{x + 3} {-foot - 204}h58l-16 26l16 26h-58Z"), cloth);
    }

    /// <summary>White houses under blue roofs, by a lake at evening.</summary>
    static void City(Brush brush, Layer layer, float width)
    {
        var c = Sunny with { SkyTop = 0x6A88D8, SkyLow = 0xFFE0D8 };
        uint[] roofs = [0x3F8E9C, 0x4F7FC8, 0x6A70C0];
        switch (layer)
        {
            case Layer.Sky:
                Heaven(brush, c, width, 0.7f);
                Peak(brush, width * 0.3f, 420, Rgb(0xA8A8D4), SKColors.White);
                Buildings.Castle(brush, width * 0.58f, 424, 220, Rgb(0xE8E4F4), Rgb(0x6AA8C0));
                // A level line makes this the lake. At 428 it lies above the feet of mountain and
                // castle, at 420 and 424, so it must be drawn after them.
                brush.Hills(0, width, 200, _ => 428, Rgb(0x8AC4E8), Rgb(0x5A98D0));
                break;
            case Layer.Middle:
                for (float x = 40; x < width; x += brush.Any(150, 260))
                    brush.Pine(x, 346, brush.Any(100, 130), Rgb(0x4A9A88), Rgb(c.Trunk));
                break;
            default:
                Grounds.Plaza(brush, Rgb(0xDCDCE8), Rgb(0x6AB890), Rgb(0x6A6888), width);
                float middle = (width - Margin) / 2;
                for (int house = 0; house < 8; house++)
                {
                    // Pairs of houses as with the guilds' tents, 430 from the middle and then 280
                    // further each time, from 230 to 2770.
                    float x = middle + (house % 2 * 2 - 1) * (430 + house / 2 * 280);
                    Buildings.House(brush, x, Grounds.Far - 8, 180, brush.Any(120, 150), Rgb(0xF6F4FA), Rgb(brush.Any(roofs)), house);
                    Buildings.Lantern(brush, x - 138, Grounds.Far - 16);
                }
                foreach (int side in (int[])[-240, -150, 150, 240])
                    Buildings.Column(brush, middle + side, Grounds.Far - 14, 190, Rgb(0xE8E4F4));
                // Stands 30 nearer to the viewer than the columns, so it is drawn after them.
                Buildings.Fountain(brush, middle, Grounds.Far - 44);
                Gates(brush, width, Rgb(0xDCDCE8), null, Rgb(0xE8B04A));
                break;
        }
    }
}
