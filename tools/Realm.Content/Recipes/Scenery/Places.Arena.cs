/*
 * Builds the places for single combat and paints their backdrops. Each property makes a new Place
 * from an id, a name, a width and a painter that is called with a brush, a layer and a width. The
 * painter switches on the layer: the sky with the distant wall or hills, the middle with
 * spectators or houses, and by default the ground where the fight takes place. Both marble arenas
 * go through Stands, and a flag decides whether people, stars and lights are there. The rings on
 * the ground share the centre RingAt, which does not follow from the width.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where heroes fight each other: the marble arena in the evening, and a roped ring on a village green. Both rings lie around the place where
// clients put the opponent.
static partial class Places
{
    /// <summary>
    /// The widest ring reaches 600 to each side, from 1040 to 2240, so it fits into the 2500 before
    /// the margin. A change here must keep that true.
    /// </summary>
    const float RingAt = 1640;

    /// <summary>
    /// Shares the id 1080 with EmptyArena; name and painter are what differ.
    /// </summary>
    public static Place MoonArena => new(1080, "The Moonlit Arena", 2500 + Margin, Marble);

    /// <summary>The same on a day when nobody has come to look.</summary>
    public static Place EmptyArena => new(1080, "The Empty Arena", 2500 + Margin, (brush, layer, width) => Stands(brush, layer, width, isFull: false));

    public static Place RopeRing => new(1081, "The Rope Ring", 2500 + Margin, VillageGreen);

    static void Marble(Brush brush, Layer layer, float width) => Stands(brush, layer, width, isFull: true);

    /// <summary>
    /// The flag isFull changes more than the crowd: it picks the colours, switches stars, moon and
    /// torches on, and lets columns be broken when it is false.
    /// </summary>
    static void Stands(Brush brush, Layer layer, float width, bool isFull)
    {
        SKColor marble = isFull ? Rgb(0xC8C4E4) : Rgb(0x8A94AC), night = isFull ? Rgb(0x2A2460) : Rgb(0x2A3448), lamp = Rgb(0xFFD07A);
        uint[] cloths = [0x3FA8A0, 0xE0A83C, 0x8A5CC8, 0xD85A7A];
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, -440), night.Darker(0.3f), night, isFull ? Rgb(0x8A5AA0) : Rgb(0x5A6A84));
                // The flag stands in the loop's condition, so an empty arena gets no stars. Stars
                // may fall as low as 600, but the wall painted afterwards covers those behind it.
                for (int i = 0; isFull && i < width / 9; i++)
                    canvas.Disc(brush.Any(0, width), -brush.Any(600f, 850f), brush.Any(0.7f, 2f), Fill(Rgb(0xFFF8E0, brush.Any(0.4f, 1f))));
                if (isFull) brush.Sun(width * 0.5f, 752, 46, Rgb(0xF4F0FF));
                canvas.DrawRect(0, -640, width, 440, Fill(Down(-640, -440, marble.Lighter(0.1f), marble.Darker(0.3f))));
                canvas.DrawRect(0, -650, width, 14, Fill(marble.Lighter(0.45f)));
                // Arches are 52 wide and repeat every 90. The pilaster at x + 39 is 12 wide, so
                // its middle lies at x + 45, halfway to the next arch.
                for (float x = 45; x < width; x += 90)
                {
                    var arch = Shape($"M{x - 26} -520V-586Q{x} -634 {x + 26} -586V-520Z");
                    canvas.Path(arch, Fill(isFull ? Down(-630, -520, lamp.Darker(0.1f), Rgb(0x8A4A5A)) : Down(-630, -520, night, night.Darker(0.4f))));
                    canvas.Path(arch, Line(4, marble.Darker(0.45f)));
                    canvas.DrawRect(x + 39, -640, 12, 130, Fill(marble.Lighter(0.25f)));
                }
                break;
            case Layer.Middle:
                // Tiers go from the highest and farthest, at 506, down to 416. People are painted
                // before the slab of their own tier, which hides their lower ends; nearer tiers
                // then cover the slabs behind.
                for (int tier = 0; tier < 4; tier++)
                {
                    float seat = 506 - tier * 30;
                    for (float x = brush.Any(0f, 30f); isFull && x < width; x += brush.Any(20f, 44f))
                    {
                        canvas.Box(new(x - 8, -seat - 15, x + 8, -seat + 4), 6, Fill(Mix(Rgb(brush.Any(cloths)), night, 0.35f)));
                        canvas.Disc(x, -seat - 21, 7, Fill(Mix(Rgb(brush.Any(0xF8D8B8u, 0xC89468u, 0x7A5038u)), night, 0.2f)));
                        // A few spectators hold a light: a glow that fades to nothing, shown when
                        // the draw falls under 0.12.
                        if (brush.Any(0f, 1f) < 0.12f) canvas.Disc(x + 12, -seat - 34, 16, Fill(Round(x + 12, -seat - 34, 16, lamp.WithAlpha(220), lamp.WithAlpha(0))));
                    }
                    canvas.DrawRect(0, -seat, width, 200, Fill(Down(-seat, -seat + 30, marble.Darker(0.05f), marble.Darker(0.42f))));
                }
                break;
            default:
                brush.Solid(new SKRect(-10, -Grounds.Far - 74, width + 10, -Grounds.Far + 6), marble.Darker(0.18f));
                Joints(brush, new(0, -Grounds.Far - 74, width, -Grounds.Far), marble.Darker(0.45f));
                canvas.DrawRect(0, -Grounds.Far - 82, width, 10, Fill(marble.Lighter(0.4f)));
                Grounds.Plaza(brush, marble.Lighter(0.05f), Rgb(0x5A8A9A), night, width);
                // A height of 0.21 times the radius makes the circles look flat on the ground: 560
                // becomes about 118 up and down around 196.
                foreach (var (radius, line) in new (float, float)[] { (560, 12), (532, 3), (190, 6) })
                    canvas.DrawOval(RingAt, -196, radius, radius * 0.21f, Line(line, Rgb(0xE8C060, isFull ? 0.95f : 0.4f)));
                for (int leaf = 0; leaf < 28; leaf++)
                {
                    // The leaves follow an ellipse of 360 by 76, nearly the same 0.21 as the
                    // rings, and so lie between the inner ring and the two outer ones. Leaf 7 is a
                    // quarter turn on, at RingAt and -120.
                    var (sin, cos) = MathF.SinCos(MathF.Tau * leaf / 28);
                    canvas.DrawOval(RingAt + cos * 360, -196 + sin * 76, 20, 6, Fill(Rgb(0xE8C060, 0.45f)));
                }
                for (float x = 130; x < width - Margin; x += 300)
                {
                    // The flag is tested first, so a column of the full arena is whole and takes
                    // no draw from the brush.
                    Buildings.Column(brush, x, Grounds.Far - 10, 170, marble.Lighter(0.25f), !isFull && brush.Any(true, false));
                    if (isFull) Buildings.Torch(brush, x + 150, Grounds.Far - 14);
                    // The bay number picks the cloth: x = 130 gives 0, 430 gives 1, and 1330 gives
                    // 4, which wraps to 0 again.
                    Buildings.Banner(brush, x + 60, Grounds.Far - 16, Rgb(cloths[(int)(x / 300) % cloths.Length]).Darker(isFull ? 0 : 0.4f));
                }
                // The barricade comes last so that it stands in front of the columns and the
                // floor.
                Barricade(brush, width, marble);
                break;
        }
    }

    static void VillageGreen(Brush brush, Layer layer, float width)
    {
        var c = Sunny;
        uint[] flags = [0xE85A5A, 0xFFD84A, 0x4F8AE0, 0xFFFFFF, 0x6ABF66];
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                Heaven(brush, c, width, 0.4f);
                brush.Hills(0, width, 200, Brush.Rolling(448, 50, 760, 2), Rgb(c.FarHills).Lighter(0.3f), Rgb(c.FarHills).Lighter(0.5f));
                Buildings.Castle(brush, width * 0.3f, 430, 150, Rgb(0xB8C8DE), Rgb(0xC87A8A));
                break;
            case Layer.Middle:
                // The row starts left of the picture so that the first house can be cut by the
                // border instead of leaving a gap.
                for (float x = -20; x < width; x += brush.Any(150f, 260f))
                    Buildings.House(brush, x, brush.Any(334f, 344f), brush.Any(92f, 112f), brush.Any(62f, 80f), Mix(Rgb(0xFBEBD0), Rgb(0xB8CCE4), 0.3f),
                        Mix(Rgb(brush.Any(0xD9624Fu, 0x4F7FC8u, 0xE09A3Cu)), Rgb(0xB0C4E0), 0.35f), brush.Any(0, 1));
                // The trees come after the houses and so overlap them, although their feet at 346
                // are slightly higher.
                for (float x = 60; x < width; x += brush.Any(90f, 170f)) brush.Tree(x, 346, brush.Any(84f, 110f), Rgb(0x6ABF66), Rgb(c.Trunk));
                break;
            default:
                Grounds.Meadow(brush, c, width);
                canvas.DrawOval(RingAt, -196, 600, 128, Fill(Rgb(0xEBD49A, 0.85f)));
                canvas.DrawOval(RingAt, -196, 600, 128, Line(8, Rgb(0xFFFFFF, 0.9f)));
                // The middle line reaches 120 up and down from the centre, 8 short of the ring's
                // border.
                canvas.DrawLine(RingAt, -316, RingAt, -76, Line(5, Rgb(0xFFFFFF, 0.7f)));
                for (float x = 1000; x < 2300; x += 160)
                {
                    brush.Solid(new SKRect(x - 6, -Grounds.Far - 66, x + 6, -Grounds.Far + 12), Rgb(0xC8844A));
                    // A rope spans exactly the 160 between posts, and the next post is painted
                    // over its end. The second hangs 26 lower; both sag by 9, half of the control
                    // point's 18.
                    for (int rope = 0; rope < 2; rope++)
                        canvas.Path(Shape($"M{x} {-Grounds.Far - 54 + rope * 26}q80 18 160 0"), Line(5, Rgb(rope == 0 ? 0xD8443Cu : 0xF4EEE0u)));
                }
                // Flags are 30 wide on a stride of 40. The sine lifts and lowers the string by 10
                // and repeats after about ten and a half flags.
                for (int flag = 0; flag < width / 40; flag++)
                    canvas.Path(Shape($"M{flag * 40} {-Grounds.Far - 150 + 10 * MathF.Sin(flag * 0.6f)}h30l-15 28Z"), Fill(Rgb(flags[flag % flags.Length])));
                // Stalls take the first three flag colours in turn: x = 160, 580 and 1000 give 0,
                // 1 and 2, and 1420 starts over.
                for (float x = 160; x < width - Margin; x += 420) Buildings.Stall(brush, x, Grounds.Far - 20, Rgb(flags[(int)(x / 420) % 3]));
                Barricade(brush, width, Rgb(0xA8AEBC));
                break;
        }
    }
}
