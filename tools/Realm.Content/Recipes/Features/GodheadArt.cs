/*
 * Draws four night skies with a faint sign in each, four halos with rays, and two orbs. List names
 * them all with their colours; Sky and Ring wrap the registering, while DrawSky and DrawOrb only
 * paint on the canvas they get. Nothing is shared between pictures but the size constants.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The skies in the book of stars, and what the sublimed skills stand in.</summary>
sealed class GodheadArt : ArtList
{
    const int Width = 948, Height = 546, Halo = 330, Orb = 96;

    protected override void List()
    {
        Sky("lighthouse", "Lighthouse", 0xFFE08A, 0x4A3A7A);
        Sky("ship", "SailBoat", 0x8FD0FF, 0x1F5A8C);
        Sky("crown", "Crown", 0xFFC83D, 0x7A3A5A);
        Sky("castle", "Castle", 0xC9A0FF, 0x2A3A8E);
        Ring("sg_sb", 0xFF6A7A);
        Ring("sg_hd", 0xFF9A7A);
        Ring("sg_gj", 0xFFC07A);
        Ring("sg_kr", 0xFF7A3C);
        Sprite("common", "sg_qp", Orb, Orb, canvas => DrawOrb(canvas, Rgb(0x8AA0F0), 4));
        Sprite("common", "sg_qp1", Orb, Orb, canvas => DrawOrb(canvas, Rgb(0x5A6CB0), 2.5f));
    }

    // ---- the book

    void Sky(string name, string sign, uint light, uint mist) =>
        Picture($"UI/Role/texture/stars_{name}", Width, Height, canvas => DrawSky(canvas, sign, Rgb(light), Rgb(mist), name.Length));

    /// <summary>A sign of old stars, so faint that the player's own lights shine before it.</summary>
    static void DrawSky(SKCanvas canvas, string sign, SKColor light, SKColor mist, int seed)
    {
        const int stars = 190;
        using var page = new SKRoundRect(new SKRect(0, 0, Width, Height), 24);
        canvas.ClipRoundRect(page, antialias: true);
        canvas.Box(new(0, 0, Width, Height), 0, Fill(Down(0, Height, Rgb(0x0E1440), Rgb(0x1C2A66), Rgb(0x0B1030))));
        // The mist is a disc squashed to a tilted band: scaling inside the turned frame flattens
        // 620 to about 211 across the tilt. Restore keeps the stars and the sign out of that
        // frame.
        canvas.Save();
        canvas.RotateDegrees(-18, Width / 2f, Height / 2f);
        canvas.Scale(1, 0.34f, Width / 2f, Height / 2f);
        canvas.Disc(Width / 2f, Height / 2f, 620, Fill(Round(Width / 2f, Height / 2f, 620, mist.WithAlpha(170), mist.WithAlpha(70), mist.WithAlpha(0))));
        canvas.Restore();

        // The seed is the length of the sky's name (ship 4, crown 5, castle 6, lighthouse 10), so
        // a sky keeps its stars from run to run. Two names of equal length would share one
        // pattern.
        var random = new Random(seed);
        for (int i = 0; i < stars; i++)
        {
            // Multiplying two random numbers favours small stars: halves give 1.55, and the limit
            // is 3.8. The order of the draws counts too, as one more or less would move the stars
            // after it.
            float x = random.Next(Width), y = random.Next(Height), size = 0.8f + random.NextSingle() * random.NextSingle() * 3;
            canvas.Disc(x, y, size, Fill(SKColors.White.WithAlpha((byte)random.Next(70, 220))));
        }

        const float wide = 430;
        canvas.Disc(Width / 2f, Height / 2f, 270, Fill(Round(Width / 2f, Height / 2f, 270, light.WithAlpha(60), light.WithAlpha(0))));
        using var figure = Shapes.Get(sign, Width / 2f, Height / 2f, wide);
        canvas.Path(figure, Fill(light.WithAlpha(34)));
        canvas.Path(figure, Line(3, light.WithAlpha(120)));
        // The frame comes last, over mist and stars, and lies 3 pixels inside so that its width of
        // 5 isn't clipped.
        canvas.Box(new SKRect(3, 3, Width - 3, Height - 3), 22, Line(5, Gold(0, Height)));
    }

    // ---- the ring of skills

    /// <summary>The light of an artifact, and the way on which its skills turn.</summary>
    void Ring(string name, uint color) => Sprite("common", name, Halo, Halo, canvas =>
    {
        const float middle = Halo / 2f;
        const int rays = 16;
        var light = Rgb(color);
        canvas.Disc(middle, middle, middle, Fill(Round(middle, middle, middle, light.WithAlpha(150), light.WithAlpha(44), light.WithAlpha(0))));
        // With the origin in the middle, the turns below go around the centre. They are meant to
        // add up: sixteen steps of 22.5 degrees make the full circle, so there is no Save or
        // Restore.
        canvas.Translate(middle, middle);
        for (int i = 0; i < rays; i++)
        {
            canvas.RotateDegrees(360f / rays);
            using var ray = Shape("M0 -28L-7 -140L7 -140Z");
            canvas.Path(ray, Fill(light.Lighter(0.5f).WithAlpha(i % 2 == 0 ? (byte)50 : (byte)24)));
        }
    });

    /// <summary>
    /// The edge is the width of the golden line; at 4 it reaches 45 of the 48 pixels from the
    /// middle.
    /// </summary>
    static void DrawOrb(SKCanvas canvas, SKColor color, float edge)
    {
        const float middle = Orb / 2f;
        canvas.Disc(middle, middle + 2, 44, Fill(SKColors.Black.WithAlpha(110)).Soft(3));
        canvas.Disc(middle, middle, 43, Fill(Round(middle, middle - 16, 62, color.Lighter(0.25f), color.Darker(0.35f), Rgb(0x141A33))));
        canvas.Disc(middle, middle, 43, Line(edge, Gold(4, Orb - 4)));
    }
}
