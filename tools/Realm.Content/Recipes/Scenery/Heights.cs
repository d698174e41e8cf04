/*
 * Paints raised ground and the things that stand on or against it: a terrace, its stairs, a lone
 * flat rock and a standing stone. The methods take heights as positive numbers upward and negate
 * them for the canvas, whose y grows downward, while helpers such as brush.Shade and brush.Tuft
 * get the positive height. Foot, Edge and Back tie the shapes together, so Stairs ends at the lip
 * of Terrace and Stack rises a little above it. Each method paints from back to front: shade
 * first, then outline, filling and details, so the order of calls is what hides the seams.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

/// <summary>Ground that lies higher than the road, and how one gets there. The measures are those of the map data.</summary>
static class Heights
{
    /// <summary>Where the face of a terrace begins, where its top does, and where that ends.</summary>
    public const float Foot = 322, Edge = 400, Back = 462;

    /// <summary>A rocky step with grass on top.</summary>
    public static void Terrace(Brush brush, Palette colors, float left, float right)
    {
        // The parts overlap on purpose: the face reaches up to Edge + 4 and the top begins at Edge
        // - 2, and the hanging grass painted last covers that seam.
        var canvas = brush.Canvas;
        var (grass, front, earth) = (Rgb(colors.Grass), Rgb(colors.GrassFront), Rgb(colors.Earth));
        // Stack repeats this mix, so both kinds of rock match under one palette; change the two
        // together.
        var rock = Mix(earth, Rgb(0xB8A898), 0.55f);
        brush.Shade((left + right) / 2, Foot - 2, (right - left) * 0.54f, 70);

        // The face, a little wider at its foot.
        using (var face = Shape($"M{left - 12} {-Foot}L{left} {-Edge - 4}L{right} {-Edge - 4}L{right + 12} {-Foot}Q{(left + right) / 2} {-Foot + 12} {left - 12} {-Foot}Z"))
        {
            // The outline goes under the filling, which covers the inner half of the stroke and
            // leaves a thin dark rim outside.
            canvas.Path(face, Line(5, rock.Darker(0.6f)));
            canvas.Path(face, Fill(Down(-Edge, -Foot, rock.Lighter(0.16f), rock, rock.Darker(0.26f))));
            // Slabs start left of the face and may run past its right side and below its foot, so
            // they are clipped to it. The Restore after the loop has to match this Save, or the
            // top would be clipped to the face as well.
            canvas.Save();
            canvas.ClipPath(face, antialias: true);
            for (float x = left - 10; x < right + 10; x += brush.Any(26, 52))
            {
                float high = brush.Any(24, 70), wide = brush.Any(22, 46);
                // The slab is 1.02 times wide across. Its right side comes down as far as the left
                // went up, so the slanted top also lifts the lower right corner by the same 2 to
                // 10.
                using var slab = Shape($"M{x} {-Foot + 6}l{wide * 0.12f} {-high}l{wide * 0.7f} {-brush.Any(2, 10)}l{wide * 0.2f} {high}Z");
                canvas.Path(slab, Fill(SKColors.White.WithAlpha((byte)brush.Any(10, 34))));
                canvas.Path(slab, Line(1.8f, rock.Darker(0.4f).WithAlpha(150)));
            }
            canvas.Restore();
        }

        // The top, with a rounded far edge.
        using (var top = Shape($"M{left - 4} {-Edge + 2}Q{left - 8} {-Back + 6} {left + 34} {-Back}L{right - 34} {-Back}Q{right + 8} {-Back + 6} {right + 4} {-Edge + 2}Z"))
        {
            canvas.Path(top, Line(4, front.Darker(0.5f)));
            canvas.Path(top, Fill(Down(-Back, -Edge, grass.Lighter(0.12f), grass, Mix(grass, front, 0.6f))));
            canvas.Save();
            canvas.ClipPath(top, antialias: true);
            // With the clip on, just the inner half of this wide stroke shows, as a light rim
            // along the border of the grass.
            canvas.Path(top, Line(8, grass.Lighter(0.45f).WithAlpha(170)).Soft(2));
            // The number of tufts follows the width: a terrace 220 wide gets 20, one without width
            // gets none.
            for (int i = 0; i < (right - left) / 11; i++)
            {
                float x = brush.Any(left, right), y = brush.Any(Edge + 8, Back - 6);
                brush.Tuft(x, y, 8, front.Darker(0.2f).WithAlpha(170));
                if (brush.Any(0, 1) < 0.2f) brush.Flower(x + 5, y, 2.6f, Rgb(brush.Any(colors.Flowers)));
            }
            canvas.Restore();
        }

        // Grass that hangs over the edge.
        var lip = new System.Text.StringBuilder($"M{left - 6} {-Edge - 8}L{right + 6} {-Edge - 8}L{right + 6} {-Edge + 4}");
        // The lower border runs from right to left in scallops of 15. A curve sinks half as deep
        // as its control point, so 8 to 15 gives a sag of 4 to 7.5. The last scallop may pass the
        // left end: for a width of 200 the span is 212, which takes 15 scallops, or 225.
        for (float x = right + 6; x > left - 6; x -= 15) lip.Append($"q-7.5 {brush.Any(8, 15):0.#} -15 0");
        using var hanging = Shape(lip.Append('Z').ToString());
        canvas.Path(hanging, Fill(Down(-Edge - 8, -Edge + 14, front, front.Darker(0.2f))));
        canvas.DrawRect(left - 4, -Edge - 9, right - left + 8, 3, Fill(grass.Lighter(0.35f).WithAlpha(150)));
    }

    /// <summary>Wooden steps against a terrace.</summary>
    public static void Stairs(Brush brush, float left, float right, SKColor wood)
    {
        // Call this after Terrace for the same stretch, or the face would be painted over the
        // steps.
        var canvas = brush.Canvas;
        brush.Shade((left + right) / 2, Foot - 14, (right - left) * 0.7f, 80);
        const int steps = 7;
        // The lowest step starts at 306, in front of the terrace's foot, and the highest ends at
        // 404: seven steps of 14. Moving Foot or Edge changes the rise, not the number of steps.
        float low = Foot - 16, rise = (Edge + 4 - low) / steps;
        // This dark board shows through the gap of 2 under each step and so draws the lines
        // between them.
        canvas.DrawRect(left, -Edge - 2, right - left, Edge - low + 2, Fill(wood.Darker(0.62f)));
        for (int i = 0; i < steps; i++)
        {
            float y = low + i * rise;
            canvas.Box(new(left + 3, -y - rise, right - 3, -y - 2), 2, Fill(Down(-y - rise, -y, wood.Lighter(0.34f), wood.Lighter(0.1f), wood.Darker(0.24f))));
            canvas.DrawRect(left + 4, -y - rise, right - left - 8, 2.2f, Fill(SKColors.White.WithAlpha(90)));
        }
        // The posts are 8 wide and overlap both ends of the steps, so they come after them and
        // hide the ends.
        foreach (float x in new[] { left - 3, right - 5 })
        {
            brush.Solid(new SKRect(x, -Edge - 34, x + 8, -low + 2), wood, 3, 3);
            canvas.Disc(x + 4, -Edge - 36, 6, Fill(wood.Darker(0.5f)));
            canvas.Disc(x + 4, -Edge - 37, 4.4f, Fill(wood.Lighter(0.3f)));
        }
    }

    /// <summary>A rock that stands alone and is flat on top: a place to jump to.</summary>
    public static void Stack(Brush brush, Palette colors, float x, float wide)
    {
        var canvas = brush.Canvas;
        var rock = Mix(Rgb(colors.Earth), Rgb(0xB8A898), 0.55f);
        // The top lies at 434, which is 34 above the lip of a terrace and still below its far
        // edge.
        float half = wide / 2, top = Edge + 34;
        brush.Shade(x, Foot, wide * 0.9f, 80);
        using (var body = Shape($"M{x - half * 0.8f} {-Foot + 3}Q{x - half * 0.55f} {-Foot - 50} {x - half} {-top}L{x + half} {-top}Q{x + half * 0.5f} {-Foot - 46} {x + half * 0.85f} {-Foot + 3}Z"))
        {
            canvas.Path(body, Line(5, rock.Darker(0.6f)));
            canvas.Path(body, Fill(Across(x - half, x + half, rock.Lighter(0.24f), rock, rock.Darker(0.3f))));
            canvas.Path(Shape($"M{x - half * 0.3f} {-top + 14}l5 30l-8 26M{x + half * 0.3f} {-top + 20}l-4 34"), Line(2, rock.Darker(0.4f).WithAlpha(160)));
        }
        var grass = Rgb(colors.Grass);
        // The dark oval stays visible as a rim, because the grass over it is 3 narrower on each
        // side and sits 1 higher: the rim is 1 thick behind and 3 in front.
        canvas.DrawOval(x, -top, half + 4, 12, Fill(grass.Darker(0.45f)));
        canvas.DrawOval(x, -top - 1, half + 1, 10, Fill(Down(-top - 11, -top + 9, grass.Lighter(0.25f), Rgb(colors.GrassFront))));
        for (int i = 0; i < 4; i++) brush.Tuft(brush.Any(x - half * 0.7f, x + half * 0.7f), top - 2, 8, Rgb(colors.GrassFront).Darker(0.25f));
    }

    /// <summary>An old standing stone; nobody gets through it.</summary>
    public static void Monolith(Brush brush, float x, float foot, SKColor stone, SKColor glow)
    {
        // The foot is a parameter here, not the constant Foot, so the stone can stand at any
        // height; it is 66 wide at the ground and 126 high.
        var canvas = brush.Canvas;
        brush.Shade(x, foot, 58, 100);
        using (var body = Shape($"M{x - 33} {-foot + 3}L{x - 27} {-foot - 96}Q{x - 18} {-foot - 122} {x + 4} {-foot - 126}Q{x + 26} {-foot - 118} {x + 28} {-foot - 92}L{x + 33} {-foot + 3}Q{x} {-foot + 12} {x - 33} {-foot + 3}Z"))
        {
            canvas.Path(body, Line(5, stone.Darker(0.6f)));
            canvas.Path(body, Fill(Across(x - 33, x + 33, stone.Lighter(0.3f), stone, stone.Darker(0.3f))));
        }
        canvas.Path(Shape($"M{x - 22} {-foot - 90}q3 -20 16 -26"), Line(3, SKColors.White.WithAlpha(110)));
        // Glow and sign share the centre 66 above the foot. The glow fades to nothing at its
        // radius of 30, so it leaves no edge on the stone.
        canvas.Disc(x, -foot - 66, 30, Fill(Round(x, -foot - 66, 30, glow.WithAlpha(120), glow.WithAlpha(0))));
        canvas.Path(Shape($"M{x} {-foot - 88}L{x + 13} {-foot - 66}L{x} {-foot - 44}L{x - 13} {-foot - 66}ZM{x} {-foot - 76}L{x} {-foot - 56}"), Line(3.4f, glow.Lighter(0.3f)));
        // Five tufts from 28 left to 28 right come last, to hide the line where the stone meets
        // the ground.
        for (int i = -2; i <= 2; i++) brush.Tuft(x + i * 14, foot - 2, 12, Rgb(0x4F9A44));
    }
}
