/*
 * Paints one wide page of a fairground at night. Fairground works from back to front: sky, stars,
 * fireworks, roofs of the town, wheel, tents, then the ground and what hangs in front. Burst,
 * Wheel, Tent and Bunting each draw one thing at the place they are given; Wheel and Tent also
 * stand on the shared Ground line. Scattered things get their places from arithmetic on a counter,
 * so the picture is the same on each run.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The carnival: the fairground by night that its window looks out on.</summary>
sealed class CarnivalArt : ArtList
{
    /// <summary>
    /// Ground is the height of the horizon, measured from the top. The 62 pixels below it are the
    /// floor of the fair.
    /// </summary>
    const int Width = 1196, Height = 562, Ground = 500;

    static readonly uint[] lights = [0xFFD24A, 0xFF6A8A, 0x5AD0F0, 0x8BE08F, 0xC9A0FF, 0xFF9A5A];

    protected override void List() => Page("UI/Carnival/texture/fair", Width, Height, Fairground);

    static void Fairground(SKCanvas canvas)
    {
        canvas.DrawRect(0, 0, Width, Height, Fill(Down(0, Ground, Rgb(0x120E3A), Rgb(0x33246E), Rgb(0x8A3E7E), Rgb(0xE8825A))));
        // Multiplying and taking the remainder scatters the stars without a random source. Star 10
        // stands at 3700 % 1196 = 112 across and 1000 % 229 = 84 down; none gets lower than 228.
        for (int star = 0; star < 70; star++)
            canvas.Disc(star * star * 37 % Width, star * star * star % 229, 0.8f + star % 3 * 0.5f, Fill(Rgb(0xFFF6DC, 0.35f + star % 4 * 0.15f)));
        Burst(canvas, 520, 110, 84, lights[0]);
        Burst(canvas, 690, 70, 56, lights[1]);
        Burst(canvas, 1050, 96, 92, lights[2]);
        // The town behind it.
        for (int house = 0; house < 16; house++)
        {
            // The remainder is taken before the subtraction, so walls end between 405 and 450.
            // House 3 has 111 % 46 = 19 and ends at 431. Sixteen houses of 78 make 1248, enough to
            // pass the right edge.
            float x = house * 78, top = Ground - 50 - house * 37 % 46;
            using var roof = Shape($"M{x} {Ground}V{top}L{x + 39} {top - 30}L{x + 78} {top}V{Ground}Z");
            canvas.DrawPath(roof, Fill(Rgb(0x3A2458, 0.75f)));
        }
        // The rim comes down to 464 and a cabin hangs 30 below it, so the lowest one can reach
        // only 494 and stays clear of the ground at 500.
        Wheel(canvas, 170, 292, 172);
        Tent(canvas, 470, 190, 150, 0xE8504A);
        Tent(canvas, 720, 240, 190, 0x3F78D0);
        Tent(canvas, 1010, 210, 160, 0xE0A030);
        // Drawn after the wheel and the tents, so that it covers the sky below the horizon and the
        // ends of the wheel's legs.
        canvas.DrawRect(0, Ground, Width, Height - Ground, Fill(Down(Ground, Height, Rgb(0x4A2E4E), Rgb(0x1E1230))));
        for (int lamp = 0; lamp < 9; lamp++)
        {
            float x = 60 + lamp * 136;
            canvas.DrawOval(x, Ground + 22, 62, 9, Fill(Rgb(0xFFD98A, 0.16f)).Soft(6));
        }
        // Each rope starts where the last one ended, at (420, 64) and (800, 20), so the three read
        // as one line.
        Bunting(canvas, 0, 26, 420, 64);
        Bunting(canvas, 420, 64, 800, 20);
        Bunting(canvas, 800, 20, Width, 58);
    }

    static void Burst(SKCanvas canvas, float x, float y, float radius, uint color)
    {
        canvas.Disc(x, y, radius, Fill(Round(x, y, radius, Rgb(color, 0.35f), Rgb(color, 0))));
        for (int ray = 0; ray < 18; ray++)
        {
            var (sin, cos) = MathF.SinCos(ray * MathF.Tau / 18);
            // Long and short rays take turns. The count of 18 has to stay even, or two long ones
            // would meet where the circle closes.
            float from = radius * 0.3f, to = radius * (ray % 2 == 0 ? 1 : 0.78f);
            canvas.DrawLine(x + cos * from, y + sin * from, x + cos * to, y + sin * to, Line(2.2f, Rgb(color, 0.75f)));
            canvas.Disc(x + cos * to, y + sin * to, 2.8f, Fill(Rgb(0xFFF6DC)));
        }
    }

    static void Wheel(SKCanvas canvas, float x, float y, float radius)
    {
        const int Cabins = 12;
        canvas.Disc(x, y, radius + 40, Fill(Round(x, y, radius + 40, Rgb(0xFFB35C, 0.3f), Rgb(0xFFB35C, 0))));
        foreach (int side in (int[])[-1, 1]) canvas.DrawLine(x, y, x + side * 84, Ground, Line(11, Rgb(0x5A3E7E)));
        foreach (float ring in (float[])[1, 0.82f]) using (var line = Line(6, Rgb(0xE8D8FF))) canvas.DrawCircle(x, y, radius * ring, line);
        for (int cabin = 0; cabin < Cabins; cabin++)
        {
            // The 0.3 turns the wheel by 9 degrees, so no spoke stands quite upright or level.
            var (sin, cos) = MathF.SinCos((cabin + 0.3f) * MathF.Tau / Cabins);
            var (cx, cy) = (x + cos * radius, y + sin * radius);
            canvas.DrawLine(x, y, cx, cy, Line(3, Rgb(0xC8B0E8, 0.8f)));
            // Twelve cabins go evenly into six colours, so neighbours differ all the way round.
            var color = Rgb(lights[cabin % lights.Length]);
            // The box is set from the rim point straight down, not turned with the spoke, so each
            // cabin hangs upright.
            canvas.Box(new(cx - 17, cy + 2, cx + 17, cy + 30), 8, Fill(Down(cy, cy + 30, color, color.Darker(0.35f))));
            canvas.Box(new(cx - 11, cy + 7, cx + 11, cy + 17), 4, Fill(Rgb(0xFFF1C9, 0.9f)));
            canvas.Disc(cx, cy, 5, Fill(Rgb(0xFFF6DC)));
        }
        canvas.Disc(x, y, 22, Fill(Gold(y - 22, y + 22)));
        canvas.Path(Shapes.Get("Star", x, y, 30), Fill(Rgb(0x8A3E5E)));
    }

    static void Tent(SKCanvas canvas, float x, float width, float height, uint color)
    {
        const int Stripes = 8;
        float left = x - width / 2, wall = Ground - height * 0.45f, top = Ground - height;
        for (int stripe = 0; stripe < Stripes; stripe++)
        {
            float a = left + stripe * width / Stripes, b = a + width / Stripes;
            var tone = stripe % 2 == 0 ? Rgb(color) : Rgb(0xFFF1D8);
            // The eave widens evenly from the middle, up to 8 pixels beyond each wall. Both edges
            // use the same formula, so the right edge of one stripe is the left edge of the next
            // and no gap opens: stripe 3 ends and stripe 4 begins with a shift of 0.
            using var roof = Shape($"M{x} {top}L{a - 8 * (1 - 2f * stripe / Stripes)} {wall}H{b + 8 * (2f * (stripe + 1) / Stripes - 1)}Z");
            canvas.DrawPath(roof, Fill(Down(top, wall, tone, tone.Darker(0.15f))));
            canvas.DrawRect(a, wall, width / Stripes, Ground - wall, Fill(Down(wall, Ground, tone.Darker(0.25f), tone.Darker(0.5f))));
            canvas.Disc((a + b) / 2, wall, width / Stripes / 2, Fill(tone.Darker(0.08f)));
        }
        using var door = Shape($"M{x - 24} {Ground}Q{x - 18} {wall + 14} {x} {wall + 12}Q{x + 18} {wall + 14} {x + 24} {Ground}Z");
        canvas.DrawPath(door, Fill(Down(wall, Ground, Rgb(0xFFE08A), Rgb(0xE8824A))));
        canvas.DrawLine(x, top, x, top - 24, Line(3, Rgb(0xFFF1D8)));
        using var flag = Shape($"M{x} {top - 24}L{x + 24} {top - 17}L{x} {top - 10}Z");
        canvas.DrawPath(flag, Fill(Rgb(0xFFD24A)));
    }

    static void Bunting(SKCanvas canvas, float fromX, float fromY, float toX, float toY)
    {
        const int Flags = 11;
        float sag = 40;
        (float X, float Y) At(float t) => (fromX + (toX - fromX) * t, fromY + (toY - fromY) * t + 4 * sag * t * (1 - t));
        // The control point lies twice the sag below the middle, because a quadratic curve goes
        // only half the way to it. That makes the curve equal to At, which places the flags;
        // change one and the flags leave the rope.
        using var rope = Shape($"M{fromX} {fromY}Q{(fromX + toX) / 2} {(fromY + toY) / 2 + 2 * sag} {toX} {toY}");
        using (var line = Line(2.5f, Rgb(0xFFF1D8, 0.8f))) canvas.DrawPath(rope, line);
        for (int i = 0; i < Flags; i++)
        {
            // The half step keeps flags away from both ends, so two do not fall together where
            // ropes meet.
            var (x, y) = At((i + 0.5f) / Flags);
            using var flag = Shape($"M{x - 12} {y}L{x + 12} {y}L{x} {y + 24}Z");
            var color = Rgb(lights[i % lights.Length]);
            canvas.DrawPath(flag, Fill(Down(y, y + 24, color, color.Darker(0.25f))));
        }
    }
}
