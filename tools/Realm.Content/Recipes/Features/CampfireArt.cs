/*
 * Registers six die faces, a ring of stones with logs, a tree stump and the crackling sound of a
 * fire. List ties each address to a painter; Die takes its dots from Pips, while Logs builds its
 * picture from Stone and Log, back to front. Crackle adds wind and short snaps to one track. What
 * looks or sounds random comes from sines of a counter, so each run gives the same result.
 */
using Realm.Content.Drawing;
using Realm.Content.Recipes.Sounds;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;
using static Realm.Content.Recipes.Sounds.Voices;

namespace Realm.Content.Recipes.Features;

/// <summary>The evening fire of the guilds: its logs, its crackle, and the dice that are thrown beside it.</summary>
sealed class CampfireArt : ArtList
{
    const int Faces = 6, Size = 104;

    protected override void List()
    {
        for (int face = 1; face <= Faces; face++)
        {
            // A for loop has one variable for all its passes, so each lambda needs its own copy.
            // Without it, a lambda run after the loop would see 7, which Pips answers with six
            // dots, and all six icons would look alike.
            int pips = face;
            Sprite("common", $"icon_{face}", Size, Size, canvas => Die(canvas, pips));
        }
        Sprite("common3", "fx_logs", 192, 96, Logs);
        Sprite("common3", "fx_stump", 96, 60, canvas =>
        {
            canvas.DrawOval(48, 48, 44, 11, Fill(Rgb(0x3A2A28).WithAlpha(130)).Soft(2));
            canvas.Box(new(9, 14, 87, 52), 9, Fill(Rgb(0x3A2012)));
            canvas.Box(new(12, 16, 84, 49), 7, Fill(Across(12, 84, Rgb(0xA06A3C), Rgb(0x6A4024))));
            canvas.DrawOval(48, 16, 39, 13, Fill(Rgb(0x3A2012)));
            canvas.DrawOval(48, 16, 36, 10.5f, Fill(Rgb(0xE8C08A)));
            canvas.DrawOval(48, 16, 22, 6, Line(1.6f, Rgb(0xB8844C)));
            canvas.DrawOval(48, 16, 10, 2.6f, Line(1.6f, Rgb(0xB8844C)));
        });
        Sound("Skill/4101", Crackle);
    }

    /// <summary>Bone with a gold edge. The one is red, as it brings no luck.</summary>
    static void Die(SKCanvas canvas, int face)
    {
        var ground = new SKRect(6, 6, Size - 6, Size - 6);
        canvas.Box(ground, 20, Fill(Down(6, Size - 6, Rgb(0xFFFDF2), Rgb(0xE8D6AE))));
        canvas.Box(new(12, 10, Size - 12, 44), 15, Fill(Down(10, 44, SKColors.White.WithAlpha(190), SKColors.White.WithAlpha(0))));
        canvas.Box(ground, 20, Line(5, Rgb(0x5A3A18)));
        // The gold line is narrower than the brown one below it, 3.4 against 5, so 0.8 of brown
        // stays visible on both sides.
        canvas.Box(ground, 20, Line(3.4f, Gold(6, Size - 6)));
        foreach (var (x, y) in Pips(face))
        {
            float radius = face == 1 ? 14 : 9;
            var ink = Rgb(face == 1 ? 0xD8384Au : 0x34406B);
            // The 52 is half of Size, and a step of 24 puts dots at 28, 52 and 76. Change these
            // numbers together with Size, or the dots leave the middle.
            canvas.Disc(52 + x * 24, 52 + y * 24, radius, Fill(Down(52 + y * 24 - radius, 52 + y * 24 + radius, ink.Darker(0.3f), ink.Lighter(0.15f))));
        }
    }

    /// <summary>
    /// Dots are given in steps from the middle of the die, from -1 to 1. Any number other than 1 to
    /// 5 gets the six dots of the last case.
    /// </summary>
    static (int X, int Y)[] Pips(int face) => face switch
    {
        1 => [(0, 0)],
        2 => [(-1, -1), (1, 1)],
        3 => [(-1, -1), (0, 0), (1, 1)],
        4 => [(-1, -1), (1, -1), (-1, 1), (1, 1)],
        5 => [(-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1)],
        _ => [(-1, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (1, 1)],
    };

    static void Logs(SKCanvas canvas)
    {
        canvas.DrawOval(96, 76, 88, 18, Fill(Rgb(0x3A2A28).WithAlpha(150)).Soft(3));
        // The far stones rise towards the middle and the near ones below sink, so the two rows
        // close to a ring: at x 64 this row stands at about 64.8. They come before the logs, which
        // therefore lie over them.
        foreach (float x in (ReadOnlySpan<float>)[14, 38, 64, 128, 154, 178]) Stone(canvas, x, 70 - 6 * MathF.Sin(x / 192 * MathF.PI), 13);
        Log(canvas, 34, 66, 150, 38);
        Log(canvas, 42, 38, 158, 66);
        Log(canvas, 30, 58, 162, 58);
        canvas.DrawOval(96, 56, 46, 15, Fill(Round(96, 56, 46, Rgb(0xFFE08A), Rgb(0xFF7A30).WithAlpha(160), Rgb(0xFF5018).WithAlpha(0))));
        // The near stones come last, to cover the logs and the glow. The lowest, at x 84 and 112,
        // reach down to about 95 of the 96 pixels, so there is no room for larger ones.
        foreach (float x in (ReadOnlySpan<float>)[24, 52, 84, 112, 142, 170]) Stone(canvas, x, 78 + 8 * MathF.Sin(x / 192 * MathF.PI), 14);
    }

    static void Stone(SKCanvas canvas, float x, float y, float size)
    {
        canvas.DrawOval(x, y, size, size * 0.66f, Fill(Rgb(0x2A2A3A)));
        canvas.DrawOval(x, y, size - 2, size * 0.66f - 2, Fill(Down(y - size * 0.6f, y + size * 0.6f, Rgb(0xC8C0C8), Rgb(0x6A6478))));
    }

    static void Log(SKCanvas canvas, float x, float y, float toX, float toY)
    {
        // The three strokes share their ends and narrow from 19 to 15 to 4, which leaves a dark
        // rim, the bark and a streak of light. Their order must stay, as a wider one would hide
        // those before it.
        using var dark = Line(19, Rgb(0x3A2012));
        using var bark = Line(15, Rgb(0x8A5630));
        using var shine = Line(4, Rgb(0xB87A48));
        dark.StrokeCap = bark.StrokeCap = shine.StrokeCap = SKStrokeCap.Round;
        canvas.DrawLine(x, y, toX, toY, dark);
        canvas.DrawLine(x, y, toX, toY, bark);
        canvas.DrawLine(x + 4, y - 3, toX - 4, toY - 3, shine);
        // The cut faces go on last, over the round ends of the strokes.
        foreach (var (endX, endY) in ((float, float)[])[(x, y), (toX, toY)])
        {
            canvas.Disc(endX, endY, 8, Fill(Rgb(0x3A2012)));
            canvas.Disc(endX, endY, 6, Fill(Rgb(0xE8C08A)));
            canvas.Disc(endX, endY, 3, Line(1.2f, Rgb(0xA8743C)));
        }
    }

    /// <summary>A low breath of flames with snaps in it. It repeats.</summary>
    static Track Crackle()
    {
        var track = new Track(6);
        // Gusts start one apart but are given a length of 1.4, so each runs into the next and no
        // gap is heard between them.
        for (int i = 0; i < 6; i++) track.Add(i, 1.4f, Wind(track, 260, 420, 180, 1.4f, 0.6f, 0.5f), 0.22f);
        float at = 0;
        for (int i = 0; i < 34; i++)
        {
            // The sine of the counter gives uneven steps of 0.05 to 0.32. The first is 0.05, since
            // the sine of 0 is 0.
            at += 0.05f + 0.27f * MathF.Abs(MathF.Sin(i * 12.9898f));
            // Ends the snaps early enough for the last one, 0.05 long, to fit into the 6 of the
            // track.
            if (at > 5.8f) break;
            track.Add(at, 0.05f, Marimba(500 + 900 * MathF.Abs(MathF.Sin(i * 78.233f)), 90), 0.10f + 0.16f * MathF.Abs(MathF.Sin(i * 3.7f)), MathF.Sin(i) * 0.4f);
        }
        return track;
    }
}
