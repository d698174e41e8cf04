/*
 * Paints a throne hall one layer per call: windows for the sky, pillars and hangings for the
 * middle, and floor, carpet, thrones and torches for any other layer. Both places share Hall and
 * the id 1097; they differ in where the thrones stand and in whether a barricade is drawn. Hall
 * passes the spot for each chair on to Throne, which scales all its parts from one height.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where the crown is fought for: the great hall, with its windows, its carpet and three empty chairs.
static partial class Places
{
    public static Place GreatHall => new(1097, "The Great Hall", 2500 + Margin, (brush, layer, width) => Hall(brush, layer, width, throneAt: 1640));

    /// <summary>The same for pictures: the thrones stand in the middle, and no wall ends it.</summary>
    public static Place ThroneRoom => new(1097, "The Throne Room", 2500 + Margin, (brush, layer, width) => Hall(brush, layer, width, throneAt: 1200, isPicture: true));

    /// <summary>
    /// throneAt is the middle of the group of three, and the torches keep clear of it too, so
    /// moving it needs no other change.
    /// </summary>
    static void Hall(Brush brush, Layer layer, float width, float throneAt, bool isPicture = false)
    {
        SKColor stone = Rgb(0xE0C8A8), wine = Rgb(0x9A2A4A), gold = Rgb(0xF0C050), dusk = Rgb(0x4A2A4A);
        uint[] glass = [0x4FA8E8, 0xF0A040, 0xE05A78, 0x6AC888, 0xB07AE8, 0xFFE08A];
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, 0), stone.Darker(0.62f), stone.Darker(0.42f), stone.Darker(0.25f));
                for (float x = 150; x < width; x += 300)
                {
                    canvas.Disc(x, -590, 190, Fill(Round(x, -590, 190, Rgb(0xFFE8B0, 0.5f), Rgb(0xFFE8B0, 0))));
                    // One path serves for the frame, the clip and the golden edge, and is disposed
                    // at the end of each round.
                    using var window = Shape($"M{x - 62} -430V-640Q{x} -760 {x + 62} -640V-430Z");
                    canvas.Path(window, Line(20, stone.Darker(0.25f)));
                    // Save and Restore must stay paired round the clip. Clips only narrow, so
                    // without Restore the next window would come out empty.
                    canvas.Save();
                    canvas.ClipPath(window);
                    for (int row = 0; row < 9; row++)
                        for (int column = -2; column < 2; column++)
                        {
                            // The grid is 128 wide and runs from -760 to -418, a little beyond the
                            // window on all sides; the clip cuts the rest.
                            var pane = new SKRect(x + column * 32, -760 + row * 38, x + column * 32 + 32, -722 + row * 38);
                            // Adding 2 keeps the index from going below zero, and the window's
                            // number shifts the pattern. For x = 450, row 2 and column -1 it is (6
                            // - 1 + 2 + 1) % 6 = 2.
                            canvas.DrawRect(pane, Fill(Rgb(glass[(row * 3 + column + 2 + (int)(x / 300)) % glass.Length]).Lighter(brush.Any(0.1f, 0.45f))));
                            canvas.DrawRect(pane, Line(3, dusk));
                        }
                    canvas.Restore();
                    // Drawn after Restore, or the clip would cut off the outer half of the line.
                    canvas.Path(window, Line(5, gold));
                }
                break;
            case Layer.Middle:
                for (float x = 0; x < width; x += 300)
                {
                    canvas.DrawRect(x - 26, -Height - 60, 52, 480, Fill(Across(x - 26, x + 26, stone.Lighter(0.2f), stone.Darker(0.35f))));
                    canvas.DrawRect(x - 36, -400, 72, 40, Fill(stone.Darker(0.2f)));
                    // The minus sign is plain text before the number, so Height + 60 must stay
                    // positive.
                    canvas.Path(Shape($"M{x + 118} -{Height + 60}V-560l32 34l32 -34V-{Height + 60}Z"), Fill(Down(-Height, -530, wine.Darker(0.3f), wine)));
                    canvas.Path(Shapes.Get("Crown", x + 150, -600, 34), Fill(gold));
                }
                break;
            default:
                Grounds.Plaza(brush, stone.Lighter(0.1f), wine, dusk, width);
                // The carpet runs through the whole hall, with a golden hem.
                canvas.DrawRect(0, -262, width, 132, Fill(Down(-262, -130, wine.Darker(0.1f), wine.Lighter(0.12f))));
                foreach (float hem in (float[])[-258, -138]) canvas.DrawRect(0, hem, width, 5, Fill(gold));
                for (float x = 60; x < width; x += 120) canvas.Path(Shapes.Get("RhombusMedium", x, -196, 26), Fill(gold.WithAlpha(110)));
                foreach (var (at, high) in new (float, float)[] { (-190, 130), (190, 130), (0, 190) }) Throne(brush, throneAt + at, Grounds.Far - 6, high, wine, gold);
                // Torches within 320 of the thrones are left out: with throneAt 1640 those at
                // 1330, 1630 and 1930 go, while 1030 and 2230 stay.
                for (float x = 130; x < width - Margin; x += 300)
                    if (Math.Abs(x - throneAt) > 320) Buildings.Torch(brush, x, Grounds.Far - 14);
                if (!isPicture) Barricade(brush, width, stone);
                break;
        }
    }

    static void Throne(Brush brush, float x, float foot, float high, SKColor cloth, SKColor gold)
    {
        brush.Shade(x, foot, high * 0.5f);
        float half = high * 0.3f;
        // The curve rises only halfway to its control point, so the back peaks at (0.8 + 1.15) / 2
        // = 0.975 of the height, just where the crown sits.
        brush.Solid(Shape($"M{x - half} {-foot}V{-foot - high * 0.8f}Q{x} {-foot - high * 1.15f} {x + half} {-foot - high * 0.8f}V{-foot}Z"), gold);
        brush.Solid(Shape($"M{x - half * 0.7f} {-foot - high * 0.3f}V{-foot - high * 0.75f}Q{x} {-foot - high} {x + half * 0.7f} {-foot - high * 0.75f}V{-foot - high * 0.3f}Z"), cloth, 2);
        // The seat comes after the cloth and hides its lower edge, which lies at 0.3, between 0.2
        // and 0.34.
        brush.Solid(new SKRect(x - half * 1.15f, -foot - high * 0.34f, x + half * 1.15f, -foot - high * 0.2f), cloth.Lighter(0.1f), 5);
        brush.Canvas.Path(Shapes.Get("Crown", x, -foot - high * 0.98f, high * 0.24f), Fill(gold.Lighter(0.3f)));
    }
}
