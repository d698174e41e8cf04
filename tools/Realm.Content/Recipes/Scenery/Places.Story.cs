/*
 * Paints the road at dusk, the town and the wood by night, and an old vault. Each painter gets a
 * brush, a layer and a width, and paints that one layer from back to front, so the order of calls
 * decides what covers what. The night scenes don't have drawings of their own for houses and
 * trees: they run the day's painters again through the colour filters Darkened and Lit. That works
 * only while the brush they make starts from the same number as by day. Light, NightSky, Joints
 * and Vault also serve the lamp road, so a change to them shows there too.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// The places of the story: the road before the town's gate, the town on the evening of its lamp, and the vault of the old watch.
static partial class Places
{
    /// <summary>Where the flame of the Sunlamp stands. On the map it is an effect, so that a story can put it out.</summary>
    const float LampX = 1930, LampY = 600;

    /// <summary>
    /// Dusk adds fixed colours of its own for the pines, the castle, the houses and the wall, so a
    /// change here doesn't recolour those.
    /// </summary>
    static readonly Palette Evening = new(
        SkyTop: 0x1E2460, SkyLow: 0xF59A70, Sun: 0xFFF0C8, FarHills: 0x6A5A94, MidHills: 0x3F4A78,
        Leaves: 0x2F6A62, Trunk: 0x4A3444, Grass: 0x5A8A6C, GrassFront: 0x3F6E5A, Road: 0xB8947C, Earth: 0x4A3440,
        Flowers: [0xC8D0F0, 0xE0C070, 0xC080B0, 0x90B0F0]);

    /// <summary>The road with its lamp burning, for pictures.</summary>
    public static Place LitRoad => new(1005, "The Sunlamp", 2300 + Margin, (brush, layer, width) =>
    {
        Dusk(brush, layer, width);
        // Comes after the whole ground layer, so that the glow lies over the tower and the wall.
        // Dusk alone leaves the lamp dark.
        if (layer == Layer.Ground) Light(brush, LampX, LampY, 1);
    });

    /// <summary>
    /// Lays a wide halo, twelve rays and a white core over each other, all measured by size: at 1
    /// the halo reaches 620 and the rays 520, at 0.8 they reach 496 and 416. The outer colours end
    /// at alpha 0, so no edge shows. The y is a height above the ground and is negated for the
    /// canvas.
    /// </summary>
    static void Light(Brush brush, float x, float y, float size)
    {
        var (canvas, gold) = (brush.Canvas, Rgb(0xFFD070));
        canvas.Disc(x, -y, 620 * size,
            Fill(Round(x, -y, 620 * size, gold.WithAlpha(170), gold.WithAlpha(56), gold.WithAlpha(14), gold.WithAlpha(0))));
        for (int ray = 0; ray < 12; ray++)
        {
            // Save and Restore belong to each ray; without them the shifts and turns would add up.
            canvas.Save();
            canvas.Translate(x, -y);
            // Twelve steps of 30 degrees close the circle, and the 8 keeps the rays off the exact
            // upright and level.
            canvas.RotateDegrees(ray * 30 + 8);
            canvas.Path(Shape($"M0 0L{520 * size} {-34 * size}L{520 * size} {34 * size}Z"),
                Fill(Across(0, 520 * size, Rgb(0xFFF0B0, 0.4f), Rgb(0xFFF0B0, 0))).Soft(4));
            canvas.Restore();
        }
        canvas.Disc(x, -y, 64 * size, Fill(Round(x, -y, 64 * size, SKColors.White, Rgb(0xFFF0B0), gold.WithAlpha(0))));
    }

    static void Dusk(Brush brush, Layer layer, float width)
    {
        var (c, canvas) = (Evening, brush.Canvas);
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, -380), Rgb(c.SkyTop), Rgb(0x3A3A80), Rgb(0x9A5A94), Rgb(c.SkyLow));
                // The count follows the width, one star for every 14 units: 1400 gives 100. They
                // come before the sun, clouds and hills, which may cover them.
                for (int star = 0; star < width / 14; star++)
                    canvas.Disc(brush.Any(0, width), -brush.Any(570f, 840f), brush.Any(0.8f, 2.1f),
                        Fill(Rgb(0xFFF6DC, brush.Any(0.3f, 1))));
                brush.Sun(width * 0.3f, 650, 24, Rgb(c.Sun));
                for (float x = 0; x < width; x += brush.Any(240f, 380f))
                    brush.Cloud(x, brush.Any(480f, 560f), brush.Any(130f, 220f), Rgb(0xE8A0A8, 0.45f), Rgb(0x8A5A94, 0.35f));
                brush.Hills(0, width, 200, Brush.Rolling(452, 54, 820, 1.4f), Rgb(c.FarHills), Rgb(0x9A6A94));
                Buildings.Castle(brush, width * 0.83f, 430, 220, Rgb(0x5A548C), Rgb(0x4A3A6A));
                brush.Hills(0, width, 200, Brush.Rolling(416, 34, 600, 3), Rgb(0x4F4C84), Rgb(0x5F5488));
                break;
            case Layer.Middle:
                Wood(brush, c, width, Rgb(c.MidHills), (x, foot, size) =>
                {
                    // The last 28 percent of the width gets houses where the rest gets trees, so
                    // the town begins behind its wall.
                    if (x > width * 0.72f)
                        Buildings.House(brush, x, foot - 8, size, size * 0.75f, Rgb(0x8A84A8), Rgb(brush.Any(0x6A4468u, 0x3F4C84u)));
                    else if (brush.Any(0f, 1f) < 0.5f) brush.Pine(x, foot, size * 1.25f, Rgb(0x27565A), Rgb(c.Trunk));
                    else brush.Tree(x, foot, size, Rgb(c.Leaves), Rgb(c.Trunk));
                });
                break;
            default:
                Grounds.Meadow(brush, c, width);
                // Ends at 1550, short of the town wall, whose left end is at 1720, so nothing is
                // planted in front of the wall.
                for (float x = 120; x < LampX - 380; x += brush.Any(190f, 300f))
                    switch (brush.Any(0, 1, 2))
                    {
                        case 0: brush.Fence(x, Grounds.Far - 14, 4, Rgb(0x7A5C54)); break;
                        case 1: brush.Pine(x, Grounds.Far - 18, brush.Any(180f, 220f), Rgb(0x2C6460), Rgb(c.Trunk)); break;
                        default: brush.Bush(x, Grounds.Far - 16, brush.Any(40f, 58f), Rgb(0x37705C)); break;
                    }
                // It stands in the town, behind the wall.
                LampTower(brush, LampX, Rgb(0xA49CB8));
                TownWall(brush, LampX - 210, width, Rgb(0x8C88AC));
                Gates(brush, width, Rgb(0x9C98B4), null, Rgb(0xE0A050));
                break;
        }
    }

    /// <summary>The same houses in the same places as by day, with their windows lit.</summary>
    static void TownByNight(Brush brush, Layer layer, float width)
    {
        // The sky is painted directly in night colours; only the other layers are made from the
        // day's town.
        if (layer == Layer.Sky) NightSky(brush, width);
        else
        {
            // The order matters: first the town made dark, then the glow added to it, then the
            // sharp panes on top.
            Pass(new() { ColorFilter = Darkened });
            // Lit sets alpha to 10 red + 15 green - 10 blue + 20 alpha - 36.2, clamped to 0 to 1.
            // Solid yellow gives 8.8 and stays; solid white gives -1.2 and vanishes, and so does
            // yellow at half alpha. The blur spreads what is left, and Plus adds it as light.
            Pass(new() { ColorFilter = Lit, ImageFilter = SKImageFilter.CreateBlur(9, 9), BlendMode = SKBlendMode.Plus });
            Pass(new() { ColorFilter = Lit });
        }

        // Inside TownByNight this name hides the static Pass that paints the snowy pass. It takes
        // over the paint it is given and disposes it; the filters are static and live on for the
        // next call.
        void Pass(SKPaint look)
        {
            using (look)
            {
                brush.Canvas.SaveLayer(look);
                // A new brush with the same number for each pass repeats the same random draws, so
                // the lit panes fall exactly on the dark houses. One brush for all three passes
                // would run on and put them elsewhere.
                Town(new(brush.Canvas, 1001 * 10 + (int)layer), layer, width);
                brush.Canvas.Restore();
            }
        }
    }

    /// <summary>The same trees in the same places as by day.</summary>
    public static Place EmberwoodByNight => new(1008, "Emberwood by Night", 4400 + Margin, static (brush, layer, width) =>
    {
        // Stars stays outside the filter because its colours are already those of night. The hills
        // then go over it in a layer of their own, whose empty parts stay clear since Darkened
        // leaves alpha alone.
        if (layer == Layer.Sky) Stars(brush, width);
        Through(Darkened, brush, () =>
        {
            if (layer == Layer.Sky) GroveHills(brush, width);
            else Grove(new(brush.Canvas, 1003 * 10 + (int)layer), layer, width);
        });
    });

    /// <summary>
    /// Each row makes one channel from red, green, blue, alpha and a constant. White becomes 0.37,
    /// 0.47, 0.76 and black 0.01, 0.03, 0.1, so everything sinks towards blue and nothing turns
    /// quite black.
    /// </summary>
    static readonly SKColorFilter Darkened = SKColorFilter.CreateColorMatrix(
        [0.26f, 0.06f, 0.04f, 0, 0.01f, 0.06f, 0.3f, 0.08f, 0, 0.03f, 0.08f, 0.16f, 0.42f, 0, 0.1f, 0, 0, 0, 1, 0]);
    /// <summary>Keeps what is bright, yellow and solid: panes and lanterns.</summary>
    static readonly SKColorFilter Lit = SKColorFilter.CreateColorMatrix(
        [1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 10, 15, -10, 20, -36.2f]);

    /// <summary>
    /// The castle comes between the two lines of hills, so that the nearer one hides its foot.
    /// </summary>
    static void NightSky(Brush brush, float width)
    {
        Stars(brush, width);
        brush.Hills(0, width, 200, Brush.Rolling(440, 60, 800, 3), Rgb(0x26336E), Rgb(0x34448C));
        Buildings.Castle(brush, width * 0.5f, 410, 250, Rgb(0x46548E), Rgb(0x54407A));
        brush.Hills(0, width, 200, Brush.Rolling(398, 30, 600, 1), Rgb(0x1E3A52), Rgb(0x27485E));
    }

    /// <summary>
    /// Call it first on a layer: it begins by filling the sky, which would cover anything painted
    /// there before.
    /// </summary>
    static void Stars(Brush brush, float width)
    {
        var canvas = brush.Canvas;
        brush.Sky(new(0, -Height - 60, width, -330), Rgb(0x0C1238), Rgb(0x18225C), Rgb(0x34448C));
        for (int star = 0; star < width / 9; star++)
            canvas.Disc(brush.Any(0, width), -brush.Any(480f, 850f), brush.Any(0.7f, 2.3f), Fill(Rgb(0xFFF6DC, brush.Any(0.25f, 1))));
        brush.Sun(width * 0.2f, 690, 20, Rgb(0xE8ECFF));
        for (float x = 60; x < width; x += brush.Any(300f, 460f))
            brush.Cloud(x, brush.Any(500f, 620f), brush.Any(130f, 220f), Rgb(0x3C4A92), Rgb(0x222C68));
    }

    static void TownWall(Brush brush, float left, float right, SKColor stone)
    {
        const float foot = Grounds.Far - 12, top = foot + 84;
        // Merlons are 30 wide with gaps of 22. They reach 4 below the top of the wall, and the
        // wall drawn next covers that seam.
        for (float x = left; x < right; x += 52) brush.Solid(new SKRect(x, -top - 20, x + 30, -top + 4), stone, 3, 2.5f);
        brush.Solid(new SKRect(left, -top, right + 10, -foot), stone, 3);
        Joints(brush, new(left, -top, right, -foot), stone.Darker(0.22f));
    }

    /// <summary>
    /// Everything above the foot hangs on LampY: the deck is 48 below the flame and the lantern
    /// ends 42 above it, so the tower grows with it and the flame stays inside the glass.
    /// </summary>
    static void LampTower(Brush brush, float x, SKColor stone)
    {
        const float foot = Grounds.Far - 8, deck = LampY - 48;
        var iron = Rgb(0x3A3658);
        brush.Shade(x, foot, 90);
        brush.Solid(Shape($"M{x - 62} {-foot}L{x - 42} {-deck}L{x + 42} {-deck}L{x + 62} {-foot}Z"), stone);
        // Only as wide as the narrow top of the shaft, so that no line runs out over the sloping
        // sides.
        Joints(brush, new(x - 40, -deck, x + 40, -foot), stone.Darker(0.2f));
        brush.Solid(Shape($"M{x - 22} {-foot}L{x - 22} {-foot - 48}Q{x} {-foot - 80} {x + 22} {-foot - 48}L{x + 22} {-foot}Z"),
            Rgb(0x6A4A44));
        brush.Solid(new SKRect(x - 38, -LampY - 42, x + 38, -deck), Rgb(0x4A4C80), 6);
        foreach (float bar in (float[])[-38, -13, 13, 38])
            brush.Solid(new SKRect(x + bar - 2, -LampY - 42, x + bar + 2, -deck), iron, 1, 1.5f);
        // Drawn after the lantern and its bars to hide their lower ends.
        brush.Solid(new SKRect(x - 60, -deck - 4, x + 60, -deck + 14), stone.Lighter(0.12f), 4);
        brush.Solid(Shape($"M{x - 58} {-LampY - 38}Q{x - 16} {-LampY - 58} {x} {-LampY - 98}Q{x + 16} {-LampY - 58} {x + 58} {-LampY - 38}Z"),
            Rgb(0xC8964A));
    }

    /// <summary>The lines between the stones of a wall.</summary>
    static void Joints(Brush brush, SKRect wall, SKColor color, float high = 22)
    {
        // The wall is in canvas coordinates, top smaller than bottom; otherwise nothing is drawn.
        // The row height must be above zero, or the rows never end. A wall 84 high with rows of 22
        // gets lines at 22, 44 and 66.
        using var line = Line(1.5f, color);
        for (int row = 1; wall.Top + row * high < wall.Bottom; row++)
        {
            float y = wall.Top + row * high;
            brush.Canvas.DrawLine(wall.Left + 3, y, wall.Right - 3, y, line);
            // Odd rows start two row heights in and even rows one, so the upright joints are
            // staggered: at 22 they begin at 44 and 22, and then follow every 44.
            for (float x =
                wall.Left + high * (1 + row % 2); x < wall.Right - 6; x += high * 2) brush.Canvas.DrawLine(x, y - high + 2, x, y, line);
        }
    }

    /// <summary>
    /// Takes the same three arguments as every painter, so that Below can run it under another
    /// light.
    /// </summary>
    static void Vault(Brush brush, Layer layer, float width)
    {
        SKColor stone = Rgb(0x4C5670), night = Rgb(0x10141F), ghost = Rgb(0x7FE0C8);
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, 0), night, Rgb(0x1C2436), Rgb(0x2C3850), Rgb(0x2C3850));
                Joints(brush, new(0, -Height - 60, width, -300), Rgb(0x0E1420, 0.5f), 44);
                for (float x = 130; x < width; x += 270)
                {
                    using var niche =
                        Shape($"M{x - 62} -360L{x - 62} -540Q{x - 58} -620 {x} -650Q{x + 58} -620 {x + 62} -540L{x + 62} -360Z");
                    // The fill that follows covers the inner half of this line, leaving a frame 8
                    // wide.
                    canvas.Path(niche, Line(16, Rgb(0x37425C)));
                    canvas.Path(niche, Fill(Down(-650, -360, night, Mix(night, ghost, 0.28f))));
                }
                break;
            case Layer.Middle:
                brush.Hills(0, width, 180, _ => 384, Rgb(0x39435C), Rgb(0x2C3448));
                // Columns are 330 apart, and a lamp hangs halfway between each and the next.
                for (float x = 60; x < width; x += 330)
                {
                    Buildings.Column(brush, x, 352, 500, stone, false);
                    ColdLamp(brush, x + 165, brush.Any(560f, 640f));
                }
                // The roots of the wood above.
                Ceiling(brush, width, 790, 70, Rgb(0x3A2C30));
                break;
            default:
                Grounds.Cavern(brush, stone.Lighter(0.1f), ghost, width);
                for (float x = 150; x < width; x += brush.Any(240f, 340f))
                    switch (brush.Any(0, 1, 2, 3))
                    {
                        case 0: Buildings.Column(brush, x, Grounds.Far - 12, brush.Any(70f, 110f), stone.Lighter(0.2f), true); break;
                        case 1: Buildings.Crystals(brush, x, Grounds.Far - 16, brush.Any(40f, 60f), ghost); break;
                        // Takes both 2 and 3, so banners have two of the four draws.
                        default: Buildings.Banner(brush, x, Grounds.Far - 16, Rgb(0x7A3440)); break;
                    }
                Gates(brush, width, stone.Lighter(0.2f), Rgb(0x3A3048), Rgb(0x2A5A58));
                break;
        }
    }

    /// <summary>It hangs on its chain, and has not burnt for three hundred years.</summary>
    static void ColdLamp(Brush brush, float x, float y)
    {
        var iron = Rgb(0x566078);
        // The chain starts above the picture and ends at the top of the lamp, where the body and
        // cap drawn next hide its end.
        brush.Canvas.DrawLine(x, -Height - 60, x, -y, Line(3, iron.Darker(0.3f)));
        brush.Solid(new SKRect(x - 15, -y, x + 15, -y + 38), Rgb(0x232B40), 5, 2.5f);
        brush.Solid(Shape($"M{x - 22} {-y + 2}Q{x} {-y - 26} {x + 22} {-y + 2}Z"), iron, 2.5f);
        brush.Solid(new SKRect(x - 18, -y + 36, x + 18, -y + 43), iron, 3, 2.5f);
    }
}
