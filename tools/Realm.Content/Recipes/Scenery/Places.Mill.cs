/*
 * Paints the insides of a mill cellar and a granary as two places of equal width. Each place
 * carries a painter, Cellar or Barn, which is told a layer and draws only that one: the back wall
 * for Sky, pillars or posts for Middle, the floor and its goods otherwise. Within a layer later
 * strokes cover earlier ones, so walls and floors come first. The painters of single things take a
 * foot, a height above zero that they negate, since up is negative on the canvas.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Under the mill: a cellar with its millstones, and the barn full of grain behind it.
static partial class Places
{
    /// <summary>
    /// Includes the Margin at the right end. The loops that scatter goods stop 100 before that
    /// strip, so no pile is centred at 2800 or beyond.
    /// </summary>
    const float MillWidth = 2900 + Margin;

    public static Place MillCellar => new(1014, "The Mill Cellar", MillWidth, Cellar);
    public static Place Granary => new(1015, "The Granary", MillWidth, Barn);

    static void Cellar(Brush brush, Layer layer, float width)
    {
        SKColor stone = Rgb(0xA08A78), wood = Rgb(0x8A5E3C), light = Rgb(0xFFC878);
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, 0), Rgb(0x4A3A3A), Rgb(0x6A5248), Rgb(0x846A58));
                Joints(brush, new(0, -Height - 60, width, -300), Rgb(0x3A2C2C, 0.45f), 40);
                // Daylight through small windows below the roof.
                for (float x = 260; x < width; x += 520)
                {
                    // The beam leans to the right and widens from 80 at the window to 270 at its
                    // lower end, where its alpha has run from 96 down to 0. It starts at 690,
                    // inside the window's 650 to 716, so the pane drawn next hides its upper edge.
                    canvas.Path(Shape($"M{x - 40} -690L{x + 40} -690L{x + 250} -330L{x - 20} -330Z"), Fill(Down(-690, -330, light.WithAlpha(96), light.WithAlpha(0))).Soft(9));
                    brush.Solid(new SKRect(x - 46, -716, x + 46, -650), Rgb(0xFFE8B0), 8, 7);
                    // Bars go on after the pane, or it would cover them; the 3 taken off centres
                    // their width of 6.
                    foreach (float bar in (float[])[-16, 16]) canvas.DrawRect(x + bar - 3, -716, 6, 66, Fill(Rgb(0x4A3A3A)));
                }
                break;
            case Layer.Middle:
                // A constant height gives a level floor at 372. The goods of this layer have their
                // foot at 350, a little in front of its far edge.
                brush.Hills(0, width, 180, _ => 372, stone.Darker(0.3f), stone.Darker(0.42f));
                for (float x = 120; x < width; x += 430)
                {
                    // The width equals the loop's step of 430, so neighbouring arches meet without
                    // a gap: the first spans -95 to 335 and the next begins at 335. Change both
                    // together.
                    Vaulting(brush, x, 430, stone.Darker(0.18f));
                    // Half a step of 430 puts the goods midway between two pillars.
                    if (brush.Any(true, false)) Millstone(brush, x + 215, 350, 92, Rgb(0xB4A898));
                    else Barrels(brush, x + 215, 350, 66, wood.Darker(0.1f));
                }
                break;
            default:
                Grounds.Cavern(brush, stone, light, width);
                // The step is drawn anew after each item, so the gaps vary between 230 and 330 and
                // the number of items is not fixed.
                for (float x = 150; x < width - Margin - 100; x += brush.Any(230, 330))
                    switch (brush.Any(0, 1, 2, 3, 4))
                    {
                        case 0: Millstone(brush, x, Grounds.Far - 20, 62, Rgb(0xC4B8A8)); break;
                        case 1: Buildings.Torch(brush, x, Grounds.Far - 16); break;
                        case 2: Sacks(brush, x, Grounds.Far - 22, 52); break;
                        // Takes both 3 and 4, which gives barrels two of the five values and the
                        // other goods one each.
                        default: Barrels(brush, x, Grounds.Far - 20, 54, wood); break;
                    }
                Barricade(brush, width, stone.Lighter(0.1f));
                break;
        }
    }

    static void Barn(Brush brush, Layer layer, float width)
    {
        SKColor wood = Rgb(0xA8703C), grain = Rgb(0xF2C14E), light = Rgb(0xFFE8A0);
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, 0), Rgb(0x5A3A28), Rgb(0x7A5030), Rgb(0x9A6A3C));
                for (float x = 0; x < width; x += 46)
                {
                    // A dark gap every 46 turns the plain backdrop into boards. It starts 60 above
                    // Height and is Height long, so it ends 60 above zero.
                    canvas.DrawRect(x, -Height - 60, 3, Height, Fill(Rgb(0x3A2418, 0.6f)));
                    // The sun finds the gaps between the boards.
                    if (brush.Any(true, false, false))
                        canvas.Path(Shape($"M{x} -800L{x + 5} -800L{x + 150} -320L{x + 90} -320Z"), Fill(Down(-800, -320, light.WithAlpha(90), light.WithAlpha(0))).Soft(5));
                }
                break;
            case Layer.Middle:
                // The heaps come before the posts, which reach down to 340 while the grain's
                // outline stays at 402 or above; the posts thus stand in front of the grain.
                Heaps(brush, width, 372, 70, grain.Darker(0.12f));
                for (float x = 90; x < width; x += 400)
                {
                    brush.Solid(new SKRect(x - 20, -900, x + 20, -340), wood.Darker(0.22f), 3);
                    // Two mirrored braces rise from the post at x. Their upper ends lie at 752,
                    // just inside the beam's 748 to 786, so the beam has to be drawn after this
                    // loop to cover them.
                    brush.Solid(Shape($"M{x + 18} -640L{x + 128} -752L{x + 156} -752L{x + 18} -604Z"), wood.Darker(0.3f));
                    brush.Solid(Shape($"M{x - 18} -640L{x - 128} -752L{x - 156} -752L{x - 18} -604Z"), wood.Darker(0.3f));
                }
                // Runs 10 past both ends of the picture, which keeps its rounded corners out of
                // sight.
                brush.Solid(new SKRect(-10, -786, width + 10, -748), wood.Darker(0.16f), 2);
                break;
            default:
                Planks(brush, width, Rgb(0xC08A50));
                for (float x = 170; x < width - Margin - 100; x += brush.Any(220, 330))
                    switch (brush.Any(0, 1, 2, 3))
                    {
                        case 0: Barrels(brush, x, Grounds.Far - 20, 54, wood); break;
                        case 1: Sheaf(brush, x, Grounds.Far - 18, 120, grain); break;
                        default: Sacks(brush, x, Grounds.Far - 22, 56); break;
                    }
                // Sacks at mixed depths fill the Margin here, in the place where the cellar calls
                // Barricade. The loop begins 40 inside the strip, clear of the goods before it.
                for (float x = width - Margin + 40; x < width; x += 90) Sacks(brush, x, brush.Any(110, 250), 66);
                break;
        }
    }

    /// <summary>A pillar that opens into the arches of the ceiling.</summary>
    static void Vaulting(Brush brush, float x, float wide, SKColor stone)
    {
        // The shaft narrows from 68 at the foot to 60 at 560, then curves out to the full width at
        // 790 and goes straight up to 900. That full width is what lets a row of these close into
        // a ceiling.
        brush.Solid(Shape($"M{x - 34} -340L{x - 30} -560Q{x - 40} -720 {x - wide / 2} -790L{x - wide / 2} -900L{x + wide / 2} -900"
            + $"L{x + wide / 2} -790Q{x + 40} -720 {x + 30} -560L{x + 34} -340Z"), stone);
        brush.Solid(new SKRect(x - 42, -574, x + 42, -548), stone.Lighter(0.14f), 4);
        // Five joints, at 380, 418, 456, 494 and 532, all below the band at 548.
        for (float y = 380; y < 540; y += 38) brush.Canvas.DrawRect(x - 31, -y, 62, 2.4f, Fill(stone.Darker(0.35f).WithAlpha(130)));
    }

    /// <summary>
    /// The stone stands on its edge: its centre lies one radius above the foot, so size is half its
    /// height.
    /// </summary>
    static void Millstone(Brush brush, float x, float foot, float size, SKColor stone)
    {
        var canvas = brush.Canvas;
        brush.Shade(x, foot, size * 1.3f);
        // Two darker discs, shifted right by 10 and 9, go under the face and show past it as the
        // stone's thickness.
        canvas.DrawOval(x + 10, -foot - size, size, size, Fill(stone.Darker(0.6f)));
        canvas.DrawOval(x + 9, -foot - size, size - 3, size - 3, Fill(stone.Darker(0.3f)));
        canvas.DrawOval(x, -foot - size, size - 2, size - 2, Fill(Round(x - size * 0.4f, -foot - size * 1.4f, size * 1.7f, stone.Lighter(0.3f), stone, stone.Darker(0.2f))));
        for (int i = 0; i < 10; i++)
        {
            // Ten grooves, 36 degrees apart. The outer end is turned 0.3 radians further than the
            // inner one, so they slant instead of pointing straight out. They start at 0.28 of the
            // size, outside the hole of 0.2.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
            canvas.DrawLine(x + cos * size * 0.28f, -foot - size + sin * size * 0.28f, x + MathF.Cos(i * MathF.Tau / 10 + 0.3f) * size * 0.86f,
                -foot - size + MathF.Sin(i * MathF.Tau / 10 + 0.3f) * size * 0.86f, Line(3, stone.Darker(0.36f)));
        }
        canvas.Disc(x, -foot - size, size * 0.2f, Fill(stone.Darker(0.7f)));
    }

    static void Barrels(Brush brush, float x, float foot, float size, SKColor wood)
    {
        brush.Shade(x, foot, size * 1.7f);
        // Offsets in units of size: two barrels below, one on top. A barrel is 1.34 high and the
        // upper one starts at 1.36, so at size 54 it clears the lower pair by about 1.
        foreach (var (dx, dy) in new[] { (-0.62f, 0f), (0.62f, 0f), (0f, 1.36f) })
        {
            // Both low and top are canvas positions, so top is the smaller number and top - low is
            // negative.
            float left = x + dx * size - size * 0.5f, right = left + size, low = -foot - dy * size, top = low - size * 1.34f;
            // The curve goes only half way to its control points: at size 54 the belly stands out
            // about 1.8 beyond left and right, close to the 1.6 by which the hoops overhang.
            brush.Solid(Shape($"M{left + 5} {low}Q{left - size * 0.16f} {(low + top) / 2} {left + 5} {top}L{right - 5} {top}Q{right + size * 0.16f} {(low + top) / 2} {right - 5} {low}Z"), wood);
            // Shares of the height counted from the bottom, because the position runs from low
            // towards top.
            foreach (float hoop in (float[])[0.2f, 0.74f])
                brush.Canvas.DrawRect(left - size * 0.03f, low + (top - low) * hoop - 6, size * 1.06f, 7, Fill(Across(left, right, Rgb(0x9AA0B4), Rgb(0x4A4E60))));
            brush.Canvas.DrawOval((left + right) / 2, top, size * 0.43f, 6, Fill(wood.Lighter(0.25f)));
        }
    }

    static void Sacks(Brush brush, float x, float foot, float size)
    {
        brush.Shade(x, foot, size * 1.7f);
        // The outer sacks come first, so the tallest, nearly in the middle, overlaps them.
        foreach (var (dx, tall) in new[] { (0.7f, 1.15f), (-0.66f, 1.2f), (0.02f, 1.5f) })
        {
            float at = x + dx * size, top = -foot - size * tall;
            var cloth = Rgb(brush.Any(0xE8D4A8u, 0xDCC08Cu, 0xF0E0BCu));
            // The sides bulge at half height, draw in to 0.2 of the size at the neck and flare to
            // 0.32 above it, as a tied sack does.
            brush.Solid(Shape($"M{at - size * 0.5f} {-foot}Q{at - size * 0.68f} {top * 0.5f - foot * 0.5f} {at - size * 0.2f} {top + 8}L{at - size * 0.32f} {top - 10}"
                + $"Q{at} {top - 2} {at + size * 0.32f} {top - 10}L{at + size * 0.2f} {top + 8}Q{at + size * 0.68f} {top * 0.5f - foot * 0.5f} {at + size * 0.5f} {-foot}Z"), cloth);
            // The cord is as wide as the neck and covers its narrowest point, at top + 8; the two
            // must move together.
            brush.Canvas.DrawRect(at - size * 0.2f, top + 4, size * 0.4f, 5, Fill(Rgb(0x9A5A34)));
        }
    }

    static void Sheaf(Brush brush, float x, float foot, float high, SKColor straw)
    {
        brush.Shade(x, foot, high * 0.5f);
        // Fifteen stalks, drawn in to the waist and spread again above: with a height of 120 the
        // outermost stands 38 from the middle at the foot and 52 at the ear.
        for (int i = -7; i <= 7; i++)
        {
            // An x position, not a height: where this stalk's ear ends up.
            float top = x + i * high * 0.062f;
            brush.Canvas.Path(Shape($"M{x + i * 5.4f} {-foot}Q{x + i * 1.6f} {-foot - high * 0.45f} {top} {-foot - high}"), Line(6, straw.Darker(0.3f - 0.02f * (i + 7))));
            brush.Canvas.DrawOval(top, -foot - high, 5, 13, Fill(straw.Lighter(0.02f * (7 - i))));
        }
        brush.Solid(new SKRect(x - 17, -foot - high * 0.46f, x + 17, -foot - high * 0.38f), Rgb(0xB84A3C), 4, 2);
    }

    /// <summary>Grain as high as a house.</summary>
    static void Heaps(Brush brush, float width, float foot, float swing, SKColor grain)
    {
        // The absolute sine makes round heaps with sharp dips between them, about 660 apart. With
        // foot 372 and swing 70 the outline runs between 402 and 472.
        brush.Hills(0, width, 180, x => foot + 30 + swing * MathF.Abs(MathF.Sin(x / 210)), grain.Lighter(0.2f), grain.Darker(0.14f));
        for (int i = 0; i < width / 5; i++)
            brush.Canvas.DrawOval(brush.Any(0, width), -brush.Any(foot - 20, foot + 40), 3.4f, 1.8f, Fill(brush.Any(grain.Lighter(0.5f), grain.Darker(0.25f))));
    }

    static void Planks(Brush brush, float width, SKColor wood)
    {
        var canvas = brush.Canvas;
        const float Far = Grounds.Far, Near = Grounds.Near;
        canvas.DrawRect(0, -Far, width, Far - Near, Fill(Down(-Far, -Near, wood.Lighter(0.16f), wood, wood.Darker(0.08f))));
        // Rows grow by 13 percent towards the viewer (15, then 16.95, then 19.15), which gives the
        // floor its depth. Inside the loop, high is the height of the current row.
        for (float y = Far, high = 15; y > Near; y -= high, high *= 1.13f)
        {
            canvas.DrawRect(0, -y, width, 2.2f, Fill(wood.Darker(0.45f).WithAlpha(150)));
            // A new random start for each row keeps the end joints from lining up.
            for (float x = brush.Any(0, 200); x < width; x += brush.Any(180, 380))
            {
                // Cuts the last row off at the near edge; low + y is then the height that is
                // really left.
                float low = MathF.Min(-y + high, -Near);
                canvas.DrawRect(x, -y, 2.4f, low + y, Fill(wood.Darker(0.45f).WithAlpha(150)));
                // A faint lighter or darker patch. The last row may be lower than 6, and Max keeps
                // its height from falling under 1.
                canvas.DrawRect(x + 4, -y + 3, brush.Any(60, 170), MathF.Max(1, low + y - 5), Fill(brush.Any(SKColors.White, SKColors.Black).WithAlpha(16)));
            }
        }
        // One straw for each 26 of width, so the litter stays equally dense at any width.
        for (int i = 0; i < width / 26; i++)
        {
            float x = brush.Any(0, width), y = brush.Any(Near + 8, Far - 8);
            canvas.DrawLine(x, -y, x + brush.Any(-14, 14), -y + brush.Any(-4, 4), Line(2, Rgb(0xF2D068, 0.9f)));
        }
        canvas.DrawRect(0, -Far - 4, width, 7, Fill(wood.Lighter(0.42f)));
        canvas.DrawRect(0, -Near - 6, width, 9, Fill(wood.Lighter(0.3f)));
        // The front face of the floor, darkening downwards from the near edge to just past zero.
        canvas.DrawRect(0, -Near + 3, width, Near, Fill(Down(-Near, 0, wood.Darker(0.45f), wood.Darker(0.72f))));
    }
}
