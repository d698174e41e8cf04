/*
 * Paints buildings and street furniture with a Brush, taking shadows, outlined bodies and random
 * choices from it. The methods do not depend on one another; each gets a middle x and the height
 * of the foot above the map's lower edge. Some move the canvas to that point and draw around the
 * origin, where up is negative, while others add x and foot to each coordinate. Within a method
 * the parts go from back to front, and changes to the canvas are undone before it returns.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

/// <summary>What people have built: houses, landmarks and small things of the street.</summary>
static class Buildings
{
    /// <summary>A storybook house: plaster and timber, a swinging roof, lit windows.</summary>
    public static void House(Brush brush, float x, float foot, float wide, float high, SKColor wall, SKColor roof, int kind = 0)
    {
        var canvas = brush.Canvas;
        // The shadow is placed in map coordinates, so it has to come before the canvas is moved.
        brush.Shade(x, foot, wide * 0.66f, 70);
        canvas.Save();
        canvas.Translate(x, -foot);
        var wood = Rgb(0x7A5236);
        float w = wide / 2;
        // Chimney behind the roof.
        brush.Solid(new SKRect(w * 0.35f, -high * 1.62f, w * 0.62f, -high * 1.05f), Rgb(0xA88A80));
        // The cap is a little wider than the shaft and ends at 1.68 of the height, just above the
        // ridge at 1.60. Wall and roof are painted later and cover the chimney's lower part.
        brush.Solid(new SKRect(w * 0.30f, -high * 1.68f, w * 0.67f, -high * 1.60f), Rgb(0xC0A498));
        brush.Solid(new SKRect(-w, -high, w, 0), wall, 3);
        // Foot of stones.
        for (float sx = -w; sx < w - 4; sx += wide / 7)
            canvas.Box(new(sx + 1, -high * 0.14f, sx + wide / 7 - 1, -1), 4, Fill(Rgb(brush.Any(0xA8A4B0u, 0xB8B2BAu, 0x9A96A6u))));
        // The four posts end at 0.13 of the height, just inside the row of stones, which reaches
        // 0.14, so no gap shows. The last one starts at w - 7 to stay within the wall.
        foreach (float bx in new[] { -w, -w * 0.34f, w * 0.30f, w - 7 }) canvas.DrawRect(bx, -high, 7, high * 0.87f, Fill(wood));
        canvas.DrawRect(-w, -high * 0.62f, wide, 6, Fill(wood));
        canvas.Path(Shape($"M{-w + 6} {-high * 0.60f}L{-w * 0.36f} {-high + 4}M{w - 6} {-high * 0.60f}L{w * 0.36f} {-high + 4}"), Line(5.5f, wood));
        // Door.
        float dx = kind % 2 == 0 ? -w * 0.02f : -w * 0.67f;
        // Kind counts only as even or odd. With a width of 200, an even kind puts the door at -2
        // and windows at -67 and 65; an odd one puts the door at -67 and windows at -2 and 65. The
        // door is 30 wide whatever the size of the house.
        using (var door = Shape($"M{dx - 15} 0L{dx - 15} {-high * 0.36f}Q{dx} {-high * 0.54f} {dx + 15} {-high * 0.36f}L{dx + 15} 0Z"))
            brush.Solid(door, Rgb(0x8A5A38));
        canvas.Disc(dx + 9, -high * 0.2f, 2.2f, Fill(Rgb(0xFFD070)));
        // Windows with warm light and a box of flowers.
        foreach (float wx in kind % 2 == 0 ? new[] { -w * 0.67f, w * 0.65f } : [w * -0.02f, w * 0.65f])
        {
            // Panes are a fixed 26 wide, but their height is a share of the house's, from 0.22 to
            // 0.50. The frame is the same box grown by 3.
            var pane = new SKRect(wx - 13, -high * 0.50f, wx + 13, -high * 0.22f);
            brush.Solid(pane.Inset(-3), Rgb(0xF3E6CC), 4);
            canvas.Box(pane, 2, Fill(Down(pane.Top, pane.Bottom, Rgb(0xFFF0B0), Rgb(0xFFC870))));
            canvas.DrawRect(wx - 1, pane.Top, 2, pane.Height, Fill(wood));
            canvas.DrawRect(pane.Left, pane.MidY - 1, pane.Width, 2, Fill(wood));
            canvas.Box(new(pane.Left - 4, pane.Bottom + 2, pane.Right + 4, pane.Bottom + 8), 2, Fill(wood.Darker(0.2f)));
            // Five flowers 6.5 apart span exactly the 26 of the pane. Each draws its colour from
            // the brush's random sequence.
            for (int i = 0; i < 5; i++)
                canvas.Disc(pane.Left + i * 6.5f, pane.Bottom + 1, 3.6f, Fill(Rgb(brush.Any(0xFF7A8Au, 0xFFD84Au, 0x6FC058u))));
        }
        // Roof with rows of tiles.
        using (var top = Shape($"M{-w - 16} {-high + 8}Q{-w * 0.55f} {-high * 1.16f} {-w * 0.42f} {-high * 1.60f}L{w * 0.42f} {-high * 1.60f}"
            + $"Q{w * 0.55f} {-high * 1.16f} {w + 16} {-high + 8}Z"))
        {
            // The roof juts out 16 beyond the wall on both sides and hangs 8 below its top, which
            // hides the seam. It must follow the wall and the chimney.
            brush.Solid(top, roof, 4, 0.16f);
            canvas.Save();
            // The tiles and the two bands run past the roof's slanting sides and are cut off here.
            canvas.ClipPath(top, antialias: true);
            int row = 0;
            // Rows are 11 apart and tiles 14 wide. Odd rows shift by 7, half a tile, so the joints
            // alternate. The rows go on to 16 below the wall's top, past the eaves at 8.
            for (float ty = -high * 1.60f; ty < -high + 16; ty += 11, row++)
                for (float tx = -w - 24 + row % 2 * 7; tx < w + 24; tx += 14)
                    canvas.Path(Shape($"M{tx} {ty}q7 9 14 0"), Line(1.8f, roof.Darker(0.34f).WithAlpha(150)));
            // Light along the ridge and shade along the eaves, laid over the tiles and still
            // inside the clip.
            canvas.DrawRect(-w - 20, -high * 1.62f, wide + 40, 7, Fill(roof.Lighter(0.35f).WithAlpha(160)));
            canvas.DrawRect(-w - 20, -high, wide + 40, 9, Fill(roof.Darker(0.4f).WithAlpha(120)));
            canvas.Restore();
        }
        canvas.Restore();
    }

    /// <summary>A castle far away; everything in a few pale tones.</summary>
    public static void Castle(Brush brush, float x, float foot, float size, SKColor wall, SKColor roof)
    {
        // Coordinates are for size 100. The tallest tower then ends in a flagpole at 152, so size
        // 50 gives a castle 76 high.
        var canvas = brush.Canvas;
        canvas.Save();
        canvas.Translate(x, -foot);
        canvas.Scale(size / 100);
        // Takes the tower's middle, width, height up to its rim, and the height of the roof above
        // that. Tower(2, 24, 102, 38) has its rim at 102, its tip at 140 and a pole 12 higher. The
        // body runs 10 below the foot, which shows unless something painted later covers it.
        void Tower(float tx, float w, float h, float cone)
        {
            canvas.DrawRect(tx - w / 2, -h, w, h + 10, Fill(Across(tx - w / 2, tx + w / 2, wall.Lighter(0.25f), wall, wall.Darker(0.10f))));
            canvas.Box(new(tx - w / 2 - 2.5f, -h - 4, tx + w / 2 + 2.5f, -h + 3), 1, Fill(wall.Lighter(0.16f)));
            canvas.Path(
                Shape($"M{tx - w / 2 - 5} {-h - 3}Q{tx - w * 0.1f} {-h - cone * 0.4f} {tx} {-h - cone}"
                    + $"Q{tx + w * 0.1f} {-h - cone * 0.4f} {tx + w / 2 + 5} {-h - 3}Z"),
                Fill(Across(tx - w / 2, tx + w / 2, roof.Lighter(0.3f), roof, roof.Darker(0.12f))));
            // The window sits at 0.78 of the tower's own height, so towers of different heights
            // have theirs at different levels.
            canvas.Box(new(tx - 2.4f, -h * 0.78f, tx + 2.4f, -h * 0.78f + 10), 2.4f, Fill(wall.Darker(0.34f)));
            canvas.Path(Shape($"M{tx} {-h - cone}L{tx} {-h - cone - 12}"), Line(1, wall.Darker(0.2f)));
            canvas.Path(Shape($"M{tx} {-h - cone - 12}L{tx + 11} {-h - cone - 9}L{tx} {-h - cone - 5}Z"), Fill(roof));
        }
        // The order gives the depth: two towers behind, then the wall with its battlements, then
        // three towers in front, and the gate last.
        Tower(-34, 18, 78, 30);
        Tower(38, 16, 66, 28);
        canvas.DrawRect(-30, -46, 66, 56, Fill(Down(-46, 6, wall.Lighter(0.12f), wall)));
        // Eight teeth 8.4 apart end at 33.8, inside the wall's right edge at 36. They overlap the
        // wall by 1, so no seam shows.
        for (int i = 0; i < 8; i++) canvas.DrawRect(-30 + i * 8.4f, -52, 5, 7, Fill(wall.Lighter(0.1f)));
        Tower(2, 24, 102, 38);
        Tower(-14, 12, 58, 22);
        Tower(20, 12, 54, 20);
        canvas.Path(Shape($"M-7 6L-7 -14Q2 -26 11 -14L11 6Z"), Fill(wall.Darker(0.36f)));
        canvas.Restore();
    }

    public static void Windmill(Brush brush, float x, float foot, float size, SKColor wall, SKColor roof)
    {
        var canvas = brush.Canvas;
        canvas.Save();
        canvas.Translate(x, -foot);
        // Coordinates are for size 100, and the body runs 6 below the foot.
        canvas.Scale(size / 100);
        canvas.Path(Shape($"M-19 6L-12 -62L12 -62L19 6Z"), Fill(Across(-19, 19, wall.Lighter(0.3f), wall, wall.Darker(0.14f))));
        canvas.Path(Shape($"M-16 -60Q-10 -82 0 -88Q10 -82 16 -60Z"), Fill(Across(-16, 16, roof.Lighter(0.25f), roof, roof.Darker(0.14f))));
        canvas.Box(new(-4, -44, 4, -34), 3, Fill(wall.Darker(0.4f)));
        canvas.Path(Shape($"M-6 6L-6 -10Q0 -18 6 -10L6 6Z"), Fill(wall.Darker(0.42f)));
        for (int i = 0; i < 4; i++)
        {
            // Each sail saves and restores the canvas, so its turn starts from upright and does
            // not add to the one before: 22, 112, 202 and 292 degrees. Moving to the hub first
            // makes the sail turn about it; the lowest tip stays about 12 above the foot.
            canvas.Save();
            canvas.Translate(0, -66);
            canvas.RotateDegrees(22 + i * 90);
            canvas.Path(Shape($"M0 0L0 -58"), Line(2.6f, wall.Darker(0.45f)));
            // The cloth lies on one side of its spar, and the four rungs cross it at 55, 44, 33
            // and 22 from the hub.
            canvas.Box(new(1, -57, 14, -14), 1, Fill(SKColors.White.WithAlpha(225)));
            for (int j = 0; j < 4; j++) canvas.DrawRect(1, -55 + j * 11, 13, 1.3f, Fill(wall.Darker(0.3f)));
            canvas.Restore();
        }
        // The hub comes last and covers the point where the spars meet.
        canvas.Disc(0, -66, 4, Fill(wall.Darker(0.45f)));
        canvas.Restore();
    }

    /// <summary>One tree that is older than the country.</summary>
    public static void GreatTree(Brush brush, float x, float foot, float size, SKColor leaves, SKColor trunk)
    {
        // At size 100 the crown is 180 wide and 174 high. The trunk is painted first, so the
        // leaves cover the ends of its branches; the balls have no dark rim, unlike those of
        // Brush.Tree.
        var canvas = brush.Canvas;
        canvas.Save();
        canvas.Translate(x, -foot);
        canvas.Scale(size / 100);
        canvas.Path(
            Shape($"M-30 8C-14 -8 -14 -40 -20 -70L-40 -96L-30 -98L-10 -80L-6 -104L6 -104L10 -80L34 -100L42 -96L20 -68C14 -40 14 -8 32 8Z"),
            Fill(Across(-30, 30, trunk.Lighter(0.25f), trunk, trunk.Darker(0.14f))));
        foreach (var (bx, by, r) in new[]
        {
            (-52f, -96f, 30f), (52f, -96f, 30f), (-28f, -116f, 34f), (30f, -118f, 34f), (0f, -136f, 38f), (0f, -104f, 30f), (-70f, -84f, 20f),
            (70f, -84f, 20f),
        })
            canvas.Disc(bx, by, r, Fill(Round(bx - r * 0.35f, by - r * 0.45f, r * 1.6f, leaves.Lighter(0.34f), leaves, leaves.Darker(0.16f))));
        canvas.Restore();
    }

    /// <summary>A gate of stone, high enough for a person; in it shimmers the colour of the land behind.</summary>
    public static void Arch(Brush brush, float x, float foot, SKColor stone, SKColor beyond)
    {
        // Radii of the opening and of the stone ring, and the height at which the curve begins.
        // The opening is 112 wide and 206 high at its top; the arch has no scale of its own.
        const float inner = 56, outer = 80, posts = 150;
        var canvas = brush.Canvas;
        brush.Shade(x, foot, 110, 70);
        canvas.Save();
        canvas.Translate(x, -foot);
        // The shimmer is painted first, and the stones that follow cover its edge.
        canvas.Path(Shape($"M{-inner} 0V{-posts}A{inner} {inner} 0 0 1 {inner} {-posts}V0Z"),
            Fill(Round(0, -100, 130, beyond.Lighter(0.55f), beyond, beyond.Darker(0.45f))));
        // Four blocks of 37.5 on each side, shortened by 1 to leave a joint. Odd ones are slightly
        // darker.
        for (int i = 0; i < 4; i++)
            foreach (float left in (float[])[-outer, inner])
                brush.Solid(new SKRect(left, -(i + 1) * posts / 4 + 1, left + outer - inner, -i * posts / 4), stone.Darker(i % 2 * 0.07f), 4);
        // Wedges from both sides up to the keystone.
        foreach (int i in (int[])[-3, 3, -2, 2, -1, 1, 0])
        {
            // Seven wedges share the half circle, about 25.7 degrees each, measured from straight
            // up: -3 begins at -90 degrees and 3 ends at 90. The keystone, 0, reaches 92 instead
            // of 82 and is painted last so that it lies over its neighbours.
            float from = (i - 0.5f) * MathF.PI / 7, to = from + MathF.PI / 7, far = outer + (i == 0 ? 12 : 2);
            // A point on the ring as path text, with angle 0 straight up: At(0, inner) is "0
            // -206".
            string At(float angle, float radius) => $"{MathF.Sin(angle) * radius:0.#} {-posts - MathF.Cos(angle) * radius:0.#}";
            using var wedge = Shape($"M{At(from, inner)}L{At(from, far)}L{At(to, far)}L{At(to, inner)}Z");
            // The absolute value gives matching wedges on the left and right the same tone.
            brush.Solid(wedge, i == 0 ? Rgb(0xF0BC4A) : stone.Darker(Math.Abs(i) % 2 * 0.07f), 4, 0.14f);
        }
        // Plinths under both posts, 5 wider on either side and painted over their lowest blocks.
        foreach (float left in (float[])[-outer - 5, inner - 5]) brush.Solid(new SKRect(left, -12, left + outer - inner + 10, 4), stone.Darker(0.12f), 3);
        canvas.Restore();
    }

    public static void Lantern(Brush brush, float x, float foot)
    {
        var canvas = brush.Canvas;
        brush.Shade(x, foot, 18);
        brush.Solid(new SKRect(x - 3, -foot - 92, x + 3, -foot), Rgb(0x4A5478), 2, 2.5f);
        brush.Solid(new SKRect(x - 8, -foot - 6, x + 8, -foot), Rgb(0x4A5478), 3, 2.5f);
        // The glow is centred on the lamp and fades to nothing at its rim. It comes after the post
        // and before the lamp, so it tints the post while the glass stays crisp.
        canvas.Disc(x, -foot - 104, 44, Fill(Round(x, -foot - 104, 44, Rgb(0xFFE08A, 0.55f), Rgb(0xFFE08A, 0.16f), Rgb(0xFFE08A, 0))));
        brush.Solid(new SKRect(x - 9, -foot - 114, x + 9, -foot - 93), Rgb(0xFFE9A0), 4, 2.5f);
        brush.Solid(Shape($"M{x - 13} {-foot - 113}Q{x} {-foot - 130} {x + 13} {-foot - 113}Z"), Rgb(0x4A5478), 2.5f);
    }

    public static void Fountain(Brush brush, float x, float foot)
    {
        var canvas = brush.Canvas;
        var stone = Rgb(0xC8CCDC);
        brush.Shade(x, foot, 150, 70);
        canvas.Save();
        canvas.Translate(x, -foot);
        brush.Solid(Shape($"M-112 -30L-104 0Q0 18 104 0L112 -30Z"), stone, 4);
        // Three ovals, each smaller than the last, leave a dark edge and a pale rim around the
        // water. The column is painted after them and stands in it.
        canvas.DrawOval(0, -31, 112, 17, Fill(stone.Darker(0.5f)));
        canvas.DrawOval(0, -31, 110, 15.5f, Fill(stone.Lighter(0.3f)));
        canvas.DrawOval(0, -30, 98, 12, Fill(Down(-42, -18, Rgb(0x4FA8E0), Rgb(0x9ADCF8))));
        brush.Solid(Shape($"M-10 -30L-7 -84L7 -84L10 -30Z"), stone, 3);
        brush.Solid(Shape($"M-44 -98Q-30 -80 0 -80Q30 -80 44 -98Z"), stone, 3.5f);
        canvas.DrawOval(0, -98, 43, 7, Fill(Rgb(0x8FD4F5)));
        brush.Solid(Shape($"M-5 -98L-4 -122L4 -122L5 -98Z"), stone, 3);
        // Six jets, mirrored left and right; 0 would be a straight line and is left out. The inner
        // four end at height 100 over the upper bowl. The outer two land at 45 to the side, just
        // past the bowl's edge at 44, so they fall on to height 36 in the basin.
        for (int i = -3; i <= 3; i++)
            if (i != 0)
                canvas.Path(
                    Shape($"M0 -124Q{i * 11} {-146 + Math.Abs(i) * 4} {i * 15} {(Math.Abs(i) > 2 ? -36 : -100)}"),
                    Line(3.2f, Rgb(0xE6F7FF, 0.78f)));
        canvas.Disc(0, -126, 5, Fill(SKColors.White.WithAlpha(230)));
        for (int i = 0; i < 14; i++) canvas.Disc(brush.Any(-80, 80), brush.Any(-36, -25), brush.Any(1.5f, 3.2f), Fill(SKColors.White.WithAlpha(190)));
        canvas.Restore();
    }

    public static void Stall(Brush brush, float x, float foot, SKColor cloth)
    {
        var canvas = brush.Canvas;
        brush.Shade(x, foot, 82, 70);
        canvas.Save();
        canvas.Translate(x, -foot);
        var wood = Rgb(0x9A6A42);
        foreach (float px in new[] { -58f, 52f }) brush.Solid(new SKRect(px, -104, px + 6, 0), wood, 1, 2.5f);
        brush.Solid(new SKRect(-62, -44, 62, -2), wood, 3);
        for (int i = 0; i < 4; i++) canvas.DrawRect(-62, -36 + i * 10, 124, 1.6f, Fill(wood.Darker(0.3f)));
        // Eleven wares 10 apart, from -50 to 50, with every second one 3 higher. The counter's
        // board is painted after them and hides their undersides.
        for (int i = 0; i < 11; i++)
            canvas.Disc(-50 + i * 10, -49 - i % 2 * 3, 6.4f, Fill(Rgb(brush.Any(0xFF6A5Au, 0xFFC84Au, 0x7FCB5Au, 0xF08AB0u))));
        brush.Solid(new SKRect(-66, -48, 66, -42), wood.Lighter(0.15f), 2, 2.5f);
        using (var roof = Shape($"M-62 -126L62 -126L76 -92L-76 -92Z")) brush.Solid(roof, cloth, 3, 0.1f);
        // Eight stripes share 124 at the top and 152 at the bottom, so they are 15.5 and 19 wide
        // and fan out with the roof. They cover the cloth painted before but leave its outline. A
        // scallop of the stripe's lower width hangs from each.
        for (int i = 0; i < 8; i++)
        {
            var stripe = i % 2 == 0 ? cloth : SKColors.White;
            canvas.Path(
                Shape($"M{-62 + i * 15.5f} -126L{-46.5f + i * 15.5f} -126L{-57 + i * 19} -92L{-76 + i * 19} -92Z"),
                Fill(Down(-126, -92, stripe.Lighter(0.15f), stripe)));
            canvas.Path(Shape($"M{-76 + i * 19} -92q9.5 16 19 0Z"), Fill(stripe.Darker(0.08f)));
        }
        canvas.Restore();
    }

    public static void Banner(Brush brush, float x, float foot, SKColor cloth)
    {
        var canvas = brush.Canvas;
        brush.Shade(x, foot, 16);
        brush.Solid(new SKRect(x - 2.5f, -foot - 150, x + 2.5f, -foot), Rgb(0x9A7A5A), 2, 2.5f);
        canvas.Disc(x, -foot - 153, 4.5f, Fill(Rgb(0xFFD070)));
        // The cloth hangs to the right of the pole, from x + 2 to x + 40, and the star is centred
        // on it at x + 21.
        brush.Solid(
            Shape($"M{x + 2} {-foot - 144}L{x + 40} {-foot - 144}L{x + 40} {-foot - 84}L{x + 21} {-foot - 70}L{x + 2} {-foot - 84}Z"),
            cloth, 2.5f, 0.12f);
        canvas.Path(Shapes.Get("Star", x + 21, -foot - 112, 26), Fill(Rgb(0xFFE9B0)));
    }

    /// <summary>Crystals that light their surroundings.</summary>
    public static void Crystals(Brush brush, float x, float foot, float size, SKColor color)
    {
        var canvas = brush.Canvas;
        // The glow goes behind the crystals. Measures are shares of size without a canvas scale,
        // so the outlines stay 3 wide.
        canvas.Disc(x, -foot - size * 0.4f, size * 1.5f,
            Fill(Round(x, -foot - size * 0.4f, size * 1.5f, color.WithAlpha(95), color.WithAlpha(30), color.WithAlpha(0))));
        foreach (var (dx, lean, high, wide) in new[]
        {
            (-0.32f, -24f, 0.62f, 0.13f), (0.34f, 22f, 0.70f, 0.14f), (-0.10f, -7f, 1f, 0.18f), (0.15f, 9f, 0.80f, 0.15f),
        })
        {
            // Each crystal turns about its own point on the ground; a negative lean tips it to the
            // left. Later entries stand in front of earlier ones.
            canvas.Save();
            canvas.Translate(x + dx * size, -foot);
            canvas.RotateDegrees(lean);
            float w = wide * size, h = high * size;
            canvas.Path(Shape($"M{-w} 4L{-w} {-h * 0.72f}L0 {-h}L{w} {-h * 0.72f}L{w} 4Z"), Line(3, color.Darker(0.6f)));
            // A narrow pale face and a wider dark one meet at -0.2 of the half width. Both are
            // painted over the inner half of the outline.
            canvas.Path(
                Shape($"M{-w} 4L{-w} {-h * 0.72f}L0 {-h}L{-w * 0.2f} {-h * 0.66f}L{-w * 0.2f} 4Z"),
                Fill(Down(-h, 0, color.Lighter(0.75f), color.Lighter(0.2f))));
            canvas.Path(
                Shape($"M{w} 4L{w} {-h * 0.72f}L0 {-h}L{-w * 0.2f} {-h * 0.66f}L{-w * 0.2f} 4Z"),
                Fill(Down(-h, 0, color.Lighter(0.3f), color.Darker(0.28f))));
            canvas.Restore();
        }
    }

    public static void Column(Brush brush, float x, float foot, float high, SKColor stone, bool broken = false)
    {
        var canvas = brush.Canvas;
        brush.Shade(x, foot, 44, 90);
        brush.Solid(new SKRect(x - 30, -foot - 14, x + 30, -foot), stone, 3);
        // A broken shaft ends in a jagged line between 4 below high and 16 above it. A whole one
        // narrows from 40 to 36 and gets a capital, which adds 14 to the height.
        using (var shaft = broken
            ? Shape($"M{x - 20} {-foot - 14}L{x - 20} {-foot - high}L{x - 8} {-foot - high - 16}L{x + 4} {-foot - high + 4}"
                + $"L{x + 20} {-foot - high - 8}L{x + 20} {-foot - 14}Z")
            : Shape($"M{x - 20} {-foot - 14}L{x - 18} {-foot - high}L{x + 18} {-foot - high}L{x + 20} {-foot - 14}Z"))
            brush.Solid(shaft, stone, 3.5f, 0.25f);
        // The grooves run from 18 above the foot to 8 below high, under the lowest notch of a
        // broken top. High must exceed 26 for them to have any length.
        foreach (float line in new[] { -9f, 1f, 10f })
            canvas.DrawRect(x + line, -foot - high + 8, 2.4f, high - 26, Fill(stone.Darker(0.35f).WithAlpha(130)));
        if (!broken) brush.Solid(new SKRect(x - 28, -foot - high - 14, x + 28, -foot - high), stone.Lighter(0.1f), 3);
    }

    public static void Torch(Brush brush, float x, float foot)
    {
        var canvas = brush.Canvas;
        canvas.Disc(x, -foot - 84, 90, Fill(Round(x, -foot - 84, 90, Rgb(0xFFB050, 0.5f), Rgb(0xFF8A3C, 0.16f), Rgb(0xFF8A3C, 0))));
        brush.Solid(Shape($"M{x - 4} {-foot}L{x - 6} {-foot - 62}L{x + 6} {-foot - 62}L{x + 4} {-foot}Z"), Rgb(0x6A4A3A), 2.5f);
        brush.Solid(Shape($"M{x - 13} {-foot - 72}L{x + 13} {-foot - 72}L{x + 7} {-foot - 58}L{x - 7} {-foot - 58}Z"), Rgb(0x5A6078), 2.5f);
        // Both flames start at height 72, the rim of the bowl. The pale inner one ends at 98 and
        // is painted over the outer one, which ends at 116.
        canvas.Path(
            Shape($"M{x - 11} {-foot - 72}C{x - 16} {-foot - 92} {x - 3} {-foot - 96} {x} {-foot - 116}"
                + $"C{x + 5} {-foot - 98} {x + 16} {-foot - 90} {x + 11} {-foot - 72}Z"),
            Fill(Down(-foot - 116, -foot - 72, Rgb(0xFFD24A), Rgb(0xFF7A30))));
        canvas.Path(
            Shape($"M{x - 5} {-foot - 72}C{x - 8} {-foot - 84} {x - 1} {-foot - 88} {x} {-foot - 98}"
                + $"C{x + 3} {-foot - 88} {x + 8} {-foot - 82} {x + 5} {-foot - 72}Z"),
            Fill(Rgb(0xFFF6C0)));
    }
}
