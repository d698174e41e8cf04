/*
 * Draws three round frames for heads from shared pieces: Ring, Laurel and Ribbon, with a crown
 * added for the first alone. Each sprite paints from back to front, leaves, then ring, then
 * ribbon, so the ring hides the feet of the leaves and the ribbon crosses its lower edge. The
 * pieces take a centre or an upper edge in pixels, so changing a sprite's size means placing them
 * anew.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>What the heads of those who hold a post in a guild are framed with: a crown, a laurel, or a plain ring.</summary>
sealed class GuildPostArt : ArtList
{
    protected override void List()
    {
        // The game places the head: a little above the middle, where there is a ribbon below.
        Sprite("common", "jzfl_txk1", 108, 108, canvas =>
        {
            Laurel(canvas, 52.5f, 48, 37, Rgb(0xE8B04A));
            Ring(canvas, 52.5f, 48, 33);
            using var crown = Shape("M34 20L31 2L43 10L52.5 0L62 10L74 2L71 20Q52.5 13 34 20Z");
            canvas.Path(crown, Fill(Gold(0, 20)));
            canvas.Path(crown, Line(1.4f, Rgb(0x6A4218)));
            foreach (float x in (ReadOnlySpan<float>)[41, 52.5f, 64]) canvas.Disc(x, 13.5f, 2.1f, Fill(Rgb(0xE8443C)));
            Ribbon(canvas, 52.5f, 82, 30, Rgb(0xC83A46));
        });
        Sprite("common", "jzfl_txk2", 100, 104, canvas =>
        {
            Laurel(canvas, 50, 42, 32, Rgb(0x8ACB6A));
            Ring(canvas, 50, 42, 28.5f);
            Ribbon(canvas, 50, 72, 25, Rgb(0x4A6AC8));
        });
        Sprite("common", "touxiangkuang_1", 100, 100, canvas =>
        {
            Ring(canvas, 50, 50, 34);
            Ribbon(canvas, 50, 82, 27, Rgb(0x3F8A5A));
        });
    }

    static void Ring(SKCanvas canvas, float x, float y, float radius)
    {
        canvas.Disc(x, y, radius, Fill(Round(x, y - radius / 2, radius * 1.6f, Rgb(0x55659C), Rgb(0x141A33))));
        // The dark line is 1.2 wider than the gold one drawn over it, which leaves 0.6 of dark
        // edge on either side.
        canvas.Disc(x, y, radius, Line(4.4f, Rgb(0x4A2E12)));
        canvas.Disc(x, y, radius, Line(3.2f, Gold(y - radius, y + radius)));
    }

    /// <summary>Leaves on both sides, from below upwards.</summary>
    static void Laurel(SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        using var leaf = Shape("M0 0Q9 -7 5 -19Q-5 -10 0 0Z");
        // The side is -1, then 1, and serves as the horizontal scale, so one set of leaves is
        // mirrored.
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < 7; i++)
            {
                // Degrees up from the bottom: seven leaves stand from 28 to 142, which leaves gaps
                // below and above.
                float angle = 28 + i * 19;
                canvas.Save();
                canvas.Translate(x, y);
                canvas.Scale(side, 1);
                canvas.RotateDegrees(180 - angle);
                // Steps out to the ring first, so that the next turn tilts the leaf about its own
                // foot and not about the centre.
                canvas.Translate(0, -radius);
                canvas.RotateDegrees(62);
                canvas.Path(leaf, Fill(Down(-19, 0, color.Lighter(0.45f), color.Darker(0.15f))));
                canvas.Path(leaf, Line(1, color.Darker(0.6f)));
                canvas.Restore();
            }
    }

    static void Ribbon(SKCanvas canvas, float x, float y, float half, SKColor color)
    {
        // Both tails reach 10 pixels past the band, are notched by 6, and hang 4 lower than the
        // band that then covers their middle.
        using var ends = Shape($"M{x - half - 10} {y + 4}H{x + half + 10}L{x + half + 4} {y + 12}L{x + half + 10} {y + 20}H{x - half - 10}L{x - half - 4} {y + 12}Z");
        canvas.Path(ends, Fill(color.Darker(0.4f)));
        canvas.Box(new(x - half, y, x + half, y + 16), 4, Fill(Down(y, y + 16, color.Lighter(0.25f), color.Darker(0.15f))));
        canvas.Box(new(x - half, y, x + half, y + 16), 4, Line(1.2f, Gold(y, y + 16)));
    }
}
