/*
 * Holds what the landscapes share, the list of common maps, and the drawing of the meadow, grove,
 * town and cave. Paint is the way in: it makes a bitmap, sets up the canvas and calls the Draw
 * delegate of a Place for one layer. That delegate switches on the layer and builds the picture
 * from back to front with helpers such as Heaven, Wood and Gates. Drawing code works in map units
 * with y = 0 at the lower edge, so heights appear as negative y. The layers leave their upper
 * parts clear where nothing is drawn, so that they can be laid over each other.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

/// <summary>The landscapes of the sample world, each in three layers that move at different speeds.</summary>
static partial class Places
{
    /// <summary>Height of every map and width of the view on it, in hundredths.</summary>
    public const float Height = 800, View = 1280;

    /// <summary>The eastern end of each map, where nobody walks: the skill buttons lie over it.</summary>
    const float Margin = 300;

    /// <summary>
    /// Listed from back to front. Paint adds the numeric value to the brush's number, so a new
    /// order would change the picks in the layers.
    /// </summary>
    public enum Layer { Sky, Middle, Ground }

    /// <summary>
    /// Draw receives the brush, the layer and the width of that layer, and Paint is what calls it.
    /// Id also feeds the number given to the brush, so a new Id can change the look of a place.
    /// </summary>
    public sealed record Place(int Id, string Name, float Width, Action<Brush, Layer, float> Draw)
    {
        /// <summary>Of a place that is taller than the view: from where it is seen, and its height. It is all ground.</summary>
        public (float From, float Height)? Tall { get; init; }
    }

    /// <summary>
    /// Colours are kept as plain numbers and turned into SKColor by Rgb where they are used. Meadow
    /// and Town share this palette, so an edit shows in both.
    /// </summary>
    static readonly Palette Sunny = new(
        SkyTop: 0x4FA3E8, SkyLow: 0xD8F1FC, Sun: 0xFFF3B8, FarHills: 0xA9C8D8, MidHills: 0x86BE98,
        Leaves: 0x57B352, Trunk: 0x8A5A38, Grass: 0x9CD86C, GrassFront: 0x7CC653, Road: 0xEBC88A, Earth: 0x8A5A3C,
        Flowers: [0xFFFFFF, 0xFFD84A, 0xFF8AB0, 0xFF7A5A]);
    static readonly Palette Autumn = new(
        SkyTop: 0x5E7FC8, SkyLow: 0xFFD9B0, Sun: 0xFFE0A0, FarHills: 0xC0A8BC, MidHills: 0xC89A78,
        Leaves: 0xF08A3C, Trunk: 0x7A4A38, Grass: 0xDCC466, GrassFront: 0xB8A046, Road: 0xE0B080, Earth: 0x7A4A38,
        Flowers: [0xFFFFFF, 0xE85A4A, 0xFFB84A, 0xC88AE0]);

    /// <summary>Those that every player crosses; features list their own.</summary>
    public static readonly Place[] All =
    [
        new(1001, "Sunhaven", 3780 + Margin, Town),
        new(1002, "Sunmeadow", 4400 + Margin, Meadow),
        new(1003, "Emberwood", 4400 + Margin, Grove),
        new(1004, "Glimmer Hollow", 3600 + Margin, Cave),
        new(1005, "The Road at Dusk", 2300 + Margin, Dusk),
        new(1006, "The Lampless Vault", 2900 + Margin, Vault),
        new(1007, "Sunhaven by Night", 3780 + Margin, TownByNight),
        .. Retreats(),
    ];

    /// <summary>
    /// Sky, sun and clouds for places under open sky. The sun's place is a share of the width: 0.25
    /// on a layer 4000 wide puts it at 1000. The lowest colour is given twice, so the bottom
    /// stretch of the sky stays even.
    /// </summary>
    static void Heaven(Brush brush, Palette colors, float width, float sunAt)
    {
        brush.Sky(
            new(0, -Height - 60, width, 0), Rgb(colors.SkyTop), Mix(Rgb(colors.SkyTop), Rgb(colors.SkyLow), 0.45f), Rgb(colors.SkyLow),
            Rgb(colors.SkyLow));
        brush.Sun(width * sunAt, 640, 36, Rgb(colors.Sun));
        var shade = Mix(Rgb(colors.SkyTop), SKColors.White, 0.55f);
        for (float x = 90; x < width; x += brush.Any(210, 330))
            brush.Cloud(x, brush.Any(540, 790), brush.Any(150, 260), SKColors.White.WithAlpha(235), shade.WithAlpha(200));
        // A second row, lower, smaller and fainter than the first, for clouds near the horizon.
        for (float x = 0; x < width; x += brush.Any(180, 300))
            brush.Cloud(x, brush.Any(440, 500), brush.Any(90, 150), SKColors.White.WithAlpha(130), shade.WithAlpha(90));
    }

    static void Meadow(Brush brush, Layer layer, float width)
    {
        var c = Sunny;
        switch (layer)
        {
            case Layer.Sky:
                Heaven(brush, c, width, 0.62f);
                brush.Hills(0, width, 200, Brush.Rolling(462, 70, 900, 1.2f), Rgb(c.FarHills).Lighter(0.34f), Rgb(c.FarHills).Lighter(0.55f));
                brush.Hills(0, width, 200, Brush.Rolling(428, 44, 620, 4), Rgb(c.FarHills).Lighter(0.1f), Rgb(c.FarHills).Lighter(0.4f));
                // The landmarks stand on hills of their own, above the trees that pass before them.
                Buildings.Castle(brush, width * 0.74f, 496, 130, Rgb(0xA8BCD4), Rgb(0xC08A9A));
                // Drawn after the castle, so its top at 510 covers the foot at 496 and the castle
                // seems to stand behind the crest. The windmill and its knoll work the same way.
                Knoll(brush, width * 0.74f, 510, Rgb(0x9CC4B4));
                Buildings.Windmill(brush, width * 0.33f, 500, 150, Rgb(0xE6D6BC), Rgb(0xD0706A));
                Knoll(brush, width * 0.33f, 504, Rgb(0x94CCA0));
                break;
            case Layer.Middle:
                Wood(brush, c, width, Rgb(c.MidHills), (x, foot, size) =>
                {
                    if (brush.Any(0, 1) < 0.2f) brush.Pine(x, foot, size * 1.15f, Rgb(0x3F9A5A), Rgb(c.Trunk));
                    else brush.Tree(x, foot, size, Mix(Rgb(c.Leaves), Rgb(0x8ACB4A), brush.Any(0, 0.5f)), Rgb(c.Trunk));
                });
                break;
            default:
                Grounds.Meadow(brush, c, width);
                // The step is picked anew after each object, so gaps vary. The loop ends 300
                // before the margin to leave room for the eastern gate.
                for (float x = 260; x < width - Margin - 300; x += brush.Any(210, 420))
                    switch (brush.Any(0, 1, 2, 3, 4))
                    {
                        case 0: brush.Stone(x, Grounds.Far - 22, brush.Any(26, 44), Rgb(0xA8AEBC)); break;
                        case 1: brush.Fence(x, Grounds.Far - 14, 4, Rgb(0xB88A5A)); break;
                        case 2:
                            brush.Tree(x, Grounds.Far - 18, brush.Any(150, 185), Rgb(c.Leaves), Rgb(c.Trunk));
                            brush.Shade(x, Grounds.Far - 18, 46);
                            break;
                        // Takes both 3 and 4, so bushes have two of the five picks.
                        default: brush.Bush(x, Grounds.Far - 16, brush.Any(38, 60), Rgb(0x5AAE4A), Rgb(0xFF6A7A)); break;
                    }
                // From here on the positions are fixed numbers. These objects come after the
                // scattered ones and cover any that fall in the same spot; the stairs from 2120 to
                // 2200 lie within the first terrace and so must follow it.
                Heights.Monolith(brush, 1500, 240, Rgb(0x98A0B4), Rgb(0x7FE0FF));
                Heights.Terrace(brush, c, 2100, 2760);
                Heights.Stairs(brush, 2120, 2200, Rgb(0xB88A5A));
                Heights.Stack(brush, c, 2890, 64);
                Heights.Terrace(brush, c, 3020, 3240);
                Gates(brush, width, Rgb(0xB4B8C4), Rgb(0x4F8AE0), Rgb(0xE8803C));
                break;
        }
    }

    /// <summary>
    /// A bell curve over a base of 360. With top 510 it is 510 at x, and 420 to either side it has
    /// sunk to about 365, so the cut ends hardly show against the base.
    /// </summary>
    static void Knoll(Brush brush, float x, float top, SKColor color) =>
        brush.Hills(x - 420, x + 420, 200, at => 360 + (top - 360) * MathF.Exp(-MathF.Pow((at - x) / 230, 2)), color, color.Lighter(0.25f));

    /// <summary>The stone arches at the ends of a map, in which the lights of its gates stand.</summary>
    static void Gates(Brush brush, float width, SKColor stone, SKColor? left, SKColor right)
    {
        // A null left means no western arch, as in Town. The eastern arch stands 90 before the
        // margin: a width of 4080 gives 3690, where walking ends at 3780.
        if (left is { } behind) Buildings.Arch(brush, 90, 292, stone, behind);
        Buildings.Arch(brush, width - Margin - 90, 292, stone, right);
        Barricade(brush, width, stone);
    }

    /// <summary>Boulders across the ground, from the back to the front, show where the way ends.</summary>
    static void Barricade(Brush brush, float width, SKColor stone)
    {
        // Goes from far to near so that front boulders overlap those behind. They lie 60 to 100
        // inside the margin, clear of the walkable ground. Places without gates call this
        // directly.
        for (float y = Grounds.Far - 30; y > Grounds.Near + 10; y -= 36)
            brush.Stone(width - Margin + brush.Any(60, 100), y, brush.Any(44, 58), stone.Darker(brush.Any(0, 0.15f)));
    }

    static void Grove(Brush brush, Layer layer, float width)
    {
        var c = Autumn;
        uint[] leaves = [0xF08A3C, 0xE8603C, 0xF5B83F, 0xD84A4A];
        switch (layer)
        {
            case Layer.Sky:
                Heaven(brush, c, width, 0.3f);
                GroveHills(brush, width);
                break;
            case Layer.Middle:
                Wood(brush, c, width, Rgb(c.MidHills), (x, foot, size) => brush.Tree(x, foot, size * 1.1f, Rgb(brush.Any(leaves)), Rgb(c.Trunk)));
                break;
            default:
                Grounds.Meadow(brush, c, width);
                // One leaf for every 12 units of width, so the ground is covered equally at any
                // length.
                for (int i = 0; i < width / 12; i++)
                {
                    // Fallen leaves.
                    float x = brush.Any(0, width), y = brush.Any(Grounds.Near + 10, Grounds.Far - 8), near = 1.4f - y / 430;
                    brush.Canvas.Save();
                    // Moving before turning makes the leaf spin about its own centre. Restore then
                    // undoes both for the next one.
                    brush.Canvas.Translate(x, -y);
                    brush.Canvas.RotateDegrees(brush.Any(0, 180));
                    brush.Canvas.DrawOval(0, 0, 5 * near, 2.3f * near, Fill(Rgb(brush.Any(leaves))));
                    brush.Canvas.Restore();
                }
                for (float x = 290; x < width - Margin - 260; x += brush.Any(230, 430))
                    switch (brush.Any(0, 1, 2, 3))
                    {
                        case 0: brush.Stone(x, Grounds.Far - 20, brush.Any(30, 52), Rgb(0x9A90A0)); break;
                        case 1:
                            brush.Shade(x, Grounds.Far - 16, 52);
                            brush.Tree(x, Grounds.Far - 16, brush.Any(165, 205), Rgb(brush.Any(leaves)), Rgb(c.Trunk));
                            break;
                        case 2: Stump(brush, x, Grounds.Far - 22); break;
                        default: brush.Bush(x, Grounds.Far - 16, brush.Any(38, 58), Rgb(0xC8703C)); break;
                    }
                // Fixed landmarks, drawn over the scattered objects. The stairs belong to the
                // terrace that begins at 3000 and must come after it.
                Heights.Monolith(brush, 1400, 240, Rgb(0xA0909C), Rgb(0xFFC070));
                Heights.Terrace(brush, c, 3000, 3500);
                Heights.Stairs(brush, 3020, 3100, Rgb(0x9A6A48));
                // Before the way down into the hollow, the one to the lake.
                Buildings.Arch(brush, 4100, 292, Rgb(0xB0A0A4), Rgb(0x5AB0B0));
                Gates(brush, width, Rgb(0xB0A0A4), Rgb(0x4FAE5A), Rgb(0x5A3CA8));
                break;
        }
    }

    static void GroveHills(Brush brush, float width)
    {
        // The nearer ridge is kept as a function because it is needed twice, to draw the hills and
        // to find the height under the great tree.
        var (c, line) = (Autumn, Brush.Rolling(420, 40, 560, 2));
        brush.Hills(0, width, 200, Brush.Rolling(450, 66, 800, 0.4f), Rgb(c.FarHills).Lighter(0.25f), Rgb(c.SkyLow));
        brush.Hills(0, width, 200, line, Rgb(c.FarHills), Rgb(c.FarHills).Lighter(0.4f));
        // The foot follows the ridge, 14 below its crest, so the tree keeps its footing if the
        // curve or the width changes.
        Buildings.GreatTree(brush, width * 0.62f, line(width * 0.62f) - 14, 210, Rgb(0xE8A078), Rgb(0xA88A90));
    }

    static void Stump(Brush brush, float x, float foot)
    {
        brush.Shade(x, foot, 40);
        brush.Solid(
            Shape($"M{x - 28} {-foot + 2}Q{x - 18} {-foot - 14} {x - 19} {-foot - 30}L{x + 19} {-foot - 30}"
                + $"Q{x + 18} {-foot - 14} {x + 30} {-foot + 2}Z"),
            Rgb(0x8A5A40), 3);
        // The dark oval is a little larger than the pale one over it and shows as a rim of bark.
        // The thin last oval is a growth ring.
        brush.Canvas.DrawOval(x, -foot - 30, 20, 7, Fill(Rgb(0x4A2E22)));
        brush.Canvas.DrawOval(x, -foot - 30.5f, 18, 5.8f, Fill(Rgb(0xE8C08A)));
        brush.Canvas.DrawOval(x, -foot - 30.5f, 10, 3, Line(1.4f, Rgb(0xB88A5A)));
    }

    /// <summary>Hills and a row of trees behind the ground.</summary>
    static void Wood(Brush brush, Palette colors, float width, SKColor hills, Action<float, float, float> tree)
    {
        // The order matters: far hills, then trees, then a nearer ridge at about 356 that hides
        // many of the trunks' feet. The caller's function draws one tree and gets its x, foot and
        // size, so each place chooses its own kinds and colours.
        brush.Hills(0, width, 180, Brush.Rolling(408, 30, 700, 2.2f), hills.Lighter(0.16f), hills);
        for (float x = 10; x < width; x += brush.Any(60, 104)) tree(x, brush.Any(344, 362), brush.Any(88, 116));
        brush.Hills(0, width, 180, Brush.Rolling(356, 8, 300, 1), Mix(hills, Rgb(colors.Grass), 0.6f), Rgb(colors.Grass));
    }

    static void Town(Brush brush, Layer layer, float width)
    {
        var c = Sunny;
        uint[] roofs = [0xD9624F, 0x4F7FC8, 0xE09A3C, 0x5AA06A, 0x9A6AC0];
        uint[] walls = [0xFBEBD0, 0xF3DCC0, 0xEDE6E0, 0xFBE3C8];
        switch (layer)
        {
            case Layer.Sky:
                Heaven(brush, c, width, 0.25f);
                brush.Hills(0, width, 200, Brush.Rolling(440, 60, 800, 3), Rgb(c.FarHills).Lighter(0.3f), Rgb(c.FarHills).Lighter(0.5f));
                Buildings.Castle(brush, width * 0.5f, 410, 250, Rgb(0xB8C8DE), Rgb(0xC87A8A));
                brush.Hills(0, width, 200, Brush.Rolling(398, 30, 600, 1), Rgb(0x9AC8A8), Rgb(0xB0D4B8));
                break;
            case Layer.Middle:
                // Starts left of the edge so that the first house is cut off and the row seems to
                // go on. Walls and roofs are mixed 42 percent towards pale blue, which sets them
                // back behind the houses of the ground layer.
                for (float x = -20; x < width; x += brush.Any(104, 150))
                    Buildings.House(brush, x, brush.Any(330, 342), brush.Any(92, 116), brush.Any(66, 84),
                        Mix(Rgb(brush.Any(walls)), Rgb(0xB8CCE4), 0.42f), Mix(Rgb(brush.Any(roofs)), Rgb(0xB0C4E0), 0.42f),
                        brush.Any(0, 1));
                for (float x = 40; x < width; x += brush.Any(120, 230)) brush.Tree(x, 346, brush.Any(84, 104), Rgb(0x6ABF66), Rgb(c.Trunk));
                break;
            default:
                Grounds.Plaza(brush, Rgb(0xD9CDBA), Rgb(0x6FBF50), Rgb(0x7A5A48), width);
                const float fountain = 1800;
                LampTower(brush, fountain, Rgb(0xCFC4B4));
                int kind = 0;
                for (float x = 120; x < width - Margin - 280; x += brush.Any(250, 330))
                {
                    // Keeps the square free: a house whose x lies between 1610 and 1990 is left
                    // out. The loop still steps on, but kind does not, so the order of roofs is
                    // unbroken.
                    if (MathF.Abs(x - fountain) < 190) continue;
                    // Arguments are evaluated from left to right, so the roof uses the old kind
                    // and the last argument the raised one: the first house gets roofs[0] and 1.
                    // Roofs repeat after five houses.
                    Buildings.House(brush, x, Grounds.Far - 8, brush.Any(170, 200), brush.Any(112, 130),
                        Rgb(brush.Any(walls)), Rgb(roofs[kind++ % roofs.Length]), kind);
                    // kind has been raised by now, so houses 1, 4, 7 and so on get a bush and the
                    // others a lantern.
                    if (kind % 3 == 1) brush.Bush(x + 128, Grounds.Far - 12, 44, Rgb(0x5AAE4A), Rgb(0xFF8AB0));
                    else Buildings.Lantern(brush, x + 128, Grounds.Far - 16);
                }
                Buildings.Fountain(brush, fountain, Grounds.Far - 44);
                // The stalls and banners are placed from the fountain, so they move with it; the
                // stalls stand at 1330 and 2280.
                Buildings.Stall(brush, fountain - 470, Grounds.Far - 46, Rgb(0xE85A5A));
                Buildings.Stall(brush, fountain + 480, Grounds.Far - 46, Rgb(0x4F8AE0));
                Buildings.Banner(brush, fountain - 200, Grounds.Far - 24, Rgb(0x3F6FD0));
                Buildings.Banner(brush, fountain + 170, Grounds.Far - 24, Rgb(0x3F6FD0));
                Gates(brush, width, Rgb(0xCFC6B8), null, Rgb(0x4FAE5A));
                break;
        }
    }

    static void Cave(Brush brush, Layer layer, float width)
    {
        SKColor rock = Rgb(0x5A5488), deep = Rgb(0x201C40), glow = Rgb(0x5FE0F0), violet = Rgb(0xB87AF0);
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, 0), deep.Darker(0.35f), deep, Rgb(0x3A3470), Rgb(0x4A4488));
                // Light falls in through a gap far above the great crystal.
                canvas.Path(
                    Shape($"M{width * 0.5f - 60} -860L{width * 0.5f + 70} -860L{width * 0.5f + 240} -330L{width * 0.5f - 230} -330Z"),
                    Fill(Down(-860, -330, glow.WithAlpha(110), glow.WithAlpha(0))).Soft(16));
                brush.Hills(0, width, 200, Brush.Rolling(470, 60, 420, 0.7f), Rgb(0x453E7C), Rgb(0x4F4888));
                Buildings.Crystals(brush, width * 0.5f, 420, 260, glow);
                for (float x = 60; x < width; x += brush.Any(150, 260))
                    Buildings.Crystals(brush, x, brush.Any(390, 430), brush.Any(40, 80),
                        brush.Any(true, false) ? glow.Darker(0.15f) : violet.Darker(0.15f));
                Ceiling(brush, width, 700, 90, Rgb(0x2E2858));
                break;
            case Layer.Middle:
                brush.Hills(0, width, 180, Brush.Rolling(402, 34, 330, 2), Rgb(0x5F588F), Rgb(0x4A4478));
                for (float x = 80; x < width; x += brush.Any(230, 360))
                    Buildings.Column(brush, x, 352, brush.Any(150, 280), Rgb(0x77709C), brush.Any(0, 1) < 0.4f);
                for (float x = 180; x < width; x += brush.Any(280, 430))
                    Buildings.Crystals(brush, x, 356, brush.Any(50, 90), brush.Any(glow, violet));
                // This rock ends higher than the ceiling of the sky layer, 760 against 700, so the
                // farther one stays visible beneath it.
                Ceiling(brush, width, 760, 70, Rgb(0x3F396C));
                break;
            default:
                Grounds.Cavern(brush, rock.Lighter(0.12f), glow, width);
                for (float x = 110; x < width; x += brush.Any(250, 400))
                    switch (brush.Any(0, 1, 2, 3))
                    {
                        case 0: Buildings.Torch(brush, x, Grounds.Far - 14); break;
                        case 1: Buildings.Crystals(brush, x, Grounds.Far - 16, brush.Any(70, 110), brush.Any(glow, violet)); break;
                        case 2: Buildings.Column(brush, x, Grounds.Far - 12, brush.Any(80, 130), Rgb(0x8A82B0), true); break;
                        default: brush.Stone(x, Grounds.Far - 18, brush.Any(36, 60), Rgb(0x7A74A0)); break;
                    }
                // There are no arches here, so the boulders are drawn without Gates.
                Barricade(brush, width, Rgb(0x7A74A0));
                break;
        }
    }

    /// <summary>Rock hanging down from above.</summary>
    static void Ceiling(Brush brush, float width, float height, float swing, SKColor color)
    {
        // The outline starts at -900, above the -860 where the skies begin, so its upper edge
        // stays out of view.
        var data = new System.Text.StringBuilder($"M0 -900L0 {-height}");
        float x = 0;
        while (x < width)
        {
            // drop is how far one spike hangs below the base line. With height 700 and swing 90 it
            // lies between 27 and 144, so the lowest tip reaches -556.
            float wide = brush.Any(46, 100), drop = brush.Any(swing * 0.3f, swing * 1.6f);
            // Two curves make one spike: down to its tip at half the width and back up to the base
            // line. The controls at 0.4 and 0.6 mirror each other, which keeps it symmetrical and
            // pointed.
            data.Append($"Q{x + wide * 0.4f:0.#} {-height + drop * 0.3f:0.#} {x + wide * 0.5f:0.#} {-height + drop:0.#}"
                + $"Q{x + wide * 0.6f:0.#} {-height + drop * 0.3f:0.#} {x + wide:0.#} {-height:0.#}");
            x += wide;
        }
        // Closes at x rather than at width, because the last spike may run past the edge; cutting
        // it at width would slant its side.
        using var rock = Shape(data.Append($"L{x:0.#} -900Z").ToString());
        // The fill follows and covers the inner half of this line, so about 2.5 units remain as a
        // lit edge.
        brush.Canvas.Path(rock, Line(5, color.Lighter(0.3f).WithAlpha(150)));
        brush.Canvas.Path(rock, Fill(Down(-900, -height + swing, color.Darker(0.4f), color)));
    }

    /// <summary>Draws one layer. The width is that of the layer, not of the map; the lower edge of the picture is the map's.</summary>
    public static SKBitmap Paint(Place place, Layer layer, float width, float top, float pixels)
    {
        var bitmap = new SKBitmap(
            new SKImageInfo((int)MathF.Ceiling(width * pixels), (int)MathF.Ceiling(top * pixels), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(pixels);
        // After the scaling, so top is in map units: y = -top lands on the first row and y = 0 on
        // the lower edge. With pixels 0.5 and top 800, y = -200 falls on row 300.
        canvas.Translate(0, top);
        // The number differs for each pair of Id and layer, as a layer is below 10: 1001 with
        // Ground gives 10012.
        place.Draw(new(canvas, place.Id * 10 + (int)layer), layer, width);
        return bitmap;
    }
}
