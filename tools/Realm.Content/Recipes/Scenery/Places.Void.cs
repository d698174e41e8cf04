/*
 * Draws a violet place with a torn sky, floating islands and a plaza of columns and crystals. The
 * property pairs the Place with Nowhere, which Paint calls for one layer at a time. The brush
 * picks most positions and sizes as the loops run, so adding or removing a pick can shift what is
 * drawn after it in that layer.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where the invaders come from.
static partial class Places
{
    public static Place Rift => new(1044, "Behind the Rift", 2500 + Margin, Nowhere);

    /// <summary>Pieces of other places drift past, and a tear in the sky lets in some daylight.</summary>
    static void Nowhere(Brush brush, Layer layer, float width)
    {
        SKColor violet = Rgb(0x6A48B8), glow = Rgb(0xF08AE8), rock = Rgb(0x584A88);
        var canvas = brush.Canvas;
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, -300), Rgb(0x140A30), Rgb(0x3A1E78), Rgb(0xA050C0), Rgb(0xF0A0C8));
                for (int i = 0; i < width / 9; i++)
                    canvas.Disc(brush.Any(0, width), -brush.Any(420f, 850f), brush.Any(0.7f, 2f), Fill(Rgb(0xFFE8FF, brush.Any(0.4f, 1f))));
                float tear = width * 0.55f;
                // One outline serves two strokes and is disposed after them. The blurred glow has
                // to come first, since the daylight is laid over it and leaves only the halo
                // outside the edge.
                using (var rift = Shape($"M{tear - 20} -840L{tear + 34} -720L{tear + 4} -690L{tear + 60} -560L{tear + 26} -540L{tear + 70} -420"
                    + $"L{tear - 16} -560L{tear + 10} -586L{tear - 50} -700L{tear - 16} -724Z"))
                {
                    canvas.Path(rift, Fill(glow.WithAlpha(150)).Soft(22));
                    canvas.Path(rift, Fill(Down(-840, -420, Rgb(0xBCE8FF), Rgb(0xFFFBE0))));
                }
                for (float x = 100; x < width; x += brush.Any(260f, 400f)) Island(brush, x, brush.Any(520f, 700f), brush.Any(30f, 54f), rock);
                break;
            case Layer.Middle:
                // Larger, lower and lighter than the islands of the sky layer, so these look
                // nearer.
                for (float x = 260; x < width; x += brush.Any(420f, 620f)) Island(brush, x, brush.Any(430f, 540f), 84, rock.Lighter(0.1f));
                for (float x = 60; x < width; x += brush.Any(150f, 260f)) Buildings.Crystals(brush, x, 344, brush.Any(34f, 60f), violet.Lighter(0.3f));
                break;
            default:
                Grounds.Plaza(brush, rock, glow.Darker(0.35f), Rgb(0x2A1A50), width);
                // The margin is tested for the column only. With a width of 2800 the last one
                // stands at 2330 and its crystals at 2540, just past the walkable 2500.
                for (float x = 180; x < width - Margin; x += 430)
                {
                    Buildings.Column(brush, x, Grounds.Far - 12, brush.Any(80f, 180f), rock.Lighter(0.35f), true);
                    Buildings.Crystals(brush, x + 210, Grounds.Far - 14, 44, glow);
                }
                Barricade(brush, width, rock.Lighter(0.2f));
                break;
        }
    }
}
