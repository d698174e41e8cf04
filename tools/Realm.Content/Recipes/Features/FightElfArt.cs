/*
 * Draws a winged elf in four sets of colours, and four guide cards that show one or more of them.
 * Elf is the only painter of the figure; it works in a fixed space of 260 by 300, and Card moves
 * and scales the canvas before calling it. Card adds the background and frame, and for one picture
 * Places lays six cells around the elf. The position in elves links everything: it names the
 * sprite and is what the cards use to choose an elf.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The fight elf: as it comes, and as a Breeze, an Ember and a Storm. And the pictures of its guide.</summary>
sealed class FightElfArt : ArtList
{
    const int Width = 260, Height = 300;

    /// <param name="Dress">Also the colour of its light.</param>
    sealed record Looks(uint Dress, uint Hair, uint Wings, uint Eyes);

    /// <summary>
    /// The order is plain, Breeze, Ember, Storm. The position is part of the sprite's name, fx_elf0
    /// to fx_elf3, and the cards pick by it too, so rows must not be moved.
    /// </summary>
    static readonly Looks[] elves =
    [
        new(0x8FA6F0, 0xF6E6B8, 0xDCE8FF, 0x3A4A9A), new(0x5AC88A, 0xE8FFD8, 0xC8FFE6, 0x1F6A4A),
        new(0xF0703C, 0xFFC04A, 0xFFD8A0, 0x8A2A1A), new(0x8A62E0, 0xFFF08A, 0xE8D0FF, 0x4A2A9A),
    ];

    protected override void List()
    {
        foreach (var (i, looks) in elves.Index()) Sprite("common3", $"fx_elf{i}", Width, Height, canvas => Elf(canvas, looks));
        // The first number is the end of the address, not a position; the list holds the elves to
        // show. Picture 12 shows the three special ones side by side, and 11 alone gets the
        // places.
        foreach (var (i, topic) in ((int, int[])[])[(1, [0]), (11, [0]), (12, [1, 2, 3]), (13, [3])])
            Picture($"TextureTemp/texture/ui/texture/zl_xtjs_{i}", 420, 420, canvas => Card(canvas, topic, showsPlaces: i == 11));
    }

    static void Card(SKCanvas canvas, int[] who, bool showsPlaces)
    {
        canvas.Box(new(4, 4, 416, 416), 24, Fill(Down(4, 416, Rgb(0x2A3A7A), Rgb(0x6A5AB0), Rgb(0xE8A0B0))));
        for (int i = 0; i < 26; i++) canvas.Disc(20 + i * 97 % 380, 20 + i * 61 % 250, 1.2f + i % 3, Fill(SKColors.White.WithAlpha(190)));
        foreach (var (at, elf) in who.Index())
        {
            // Each elf gets its own move and scale. Without the pair of Save and Restore, the next
            // elf, the places and the frame would be moved and shrunk as well.
            canvas.Save();
            float size = showsPlaces ? 0.85f : who.Length == 1 ? 1.2f : 0.72f;
            // Centres the row on 210, with 128 between elves, and takes off half the scaled width,
            // as Elf draws from its left edge. For three elves at 0.72 the left edges are -11.6,
            // 116.4 and 244.4. The middle one stands at 70, higher than its neighbours at 150.
            canvas.Translate(210 + (at - (who.Length - 1) / 2f) * 128 - Width / 2f * size, showsPlaces ? 130 : who.Length == 1 ? 34 : at == 1 ? 70 : 150);
            // Comes after the move, so that the distances above count in pixels of the card and
            // not in scaled ones.
            canvas.Scale(size);
            Elf(canvas, elves[elf]);
            canvas.Restore();
        }
        if (showsPlaces) Places(canvas);
        // The frame is last, so that it lies over the glow of elves that reach the edge.
        canvas.Box(new(4, 4, 416, 416), 24, Line(5, Gold(4, 416)));
    }

    /// <summary>The six places as they stand around the elf, with plain pieces and fine ones.</summary>
    static void Places(SKCanvas canvas)
    {
        (float X, float Y, uint Color, int Stars)[] places =
            [(26, 250, 0xF0A04B, 3), (26, 130, 0x5AA9E6, 0), (98, 30, 0xB06FE0, 0), (254, 30, 0xF0A04B, 1), (326, 130, 0xB06FE0, 0), (326, 250, 0x5AA9E6, 0)];
        foreach (var (x, y, color, stars) in places)
        {
            SKRect cell = new(x, y, x + 68, y + 68);
            canvas.Box(cell, 12, Fill(Down(y, y + 68, Rgb(color).Darker(0.2f), Rgb(color).Darker(0.6f))));
            canvas.Box(cell, 12, Line(4, Rgb(color)));
            // Cells with 0 stars skip this and stay plain.
            for (int i = 0; i < stars; i++)
            {
                canvas.Save();
                // Centres the row of stars in the cell of 68. Three stars get shifts of -20, 0 and
                // 20, a single one gets 0. A star is 20 wide, so three fill 60 and a fourth would
                // not fit.
                canvas.Translate(x + 34 + (i - (stars - 1) / 2f) * 20, y + 34);
                using var star = Shape("M0 -10 L3 -3 L10 -2 L4.5 3 L6 10 L0 6 L-6 10 L-4.5 3 L-10 -2 L-3 -3 Z");
                canvas.Path(star, Fill(Rgb(0xFFE9B0)));
                canvas.Restore();
            }
        }
    }

    static void Elf(SKCanvas canvas, Looks looks)
    {
        var (dress, hair, wings, eyes) = (Rgb(looks.Dress), Rgb(looks.Hair), Rgb(looks.Wings), Rgb(looks.Eyes));
        // The ink is a dark tone of the dress, so the outlines change with each elf and need no
        // colour of their own.
        var (skin, ink) = (Rgb(0xFFE2CC), dress.Darker(0.65f));
        canvas.Disc(130, 160, 120, Fill(Round(130, 160, 120, dress.Lighter(0.4f).WithAlpha(130), dress.WithAlpha(0))));

        // One wing is drawn twice. The origin moves to the middle of the body at x 130, and a
        // scale of -1 turns the shape over for the left side, so wing shapes are given as
        // distances from the body.
        foreach (int side in (int[])[-1, 1])
        {
            canvas.Save();
            canvas.Translate(130, 0);
            canvas.Scale(side, 1);
            using var upper = Shape("M8 178 C40 80 92 66 118 84 C124 130 78 182 8 186 Z");
            using var lower = Shape("M8 186 C52 182 92 204 92 236 C62 256 26 226 6 194 Z");
            foreach (var wing in (SKPath[])[upper, lower])
            {
                // The gradient is mirrored along with the wing, so both are thin near the body and
                // denser at the tip.
                canvas.Path(wing, Fill(Across(0, 118, wings.WithAlpha(120), wings.WithAlpha(235))));
                canvas.Path(wing, Line(3, wings.Lighter(0.5f)));
            }
            using var vein = Shape("M14 180 C48 130 82 104 108 96 M14 188 C44 198 66 216 80 232");
            canvas.Path(vein, Line(1.6f, SKColors.White.WithAlpha(170)));
            // Ends the mirroring. Everything after the loop is given in plain coordinates from the
            // left edge.
            canvas.Restore();
        }

        // Legs with pointed shoes, the dress like a flower, and arms.
        using var legs = Shape("M118 228 L116 262 M142 228 L146 258");
        // Limbs are drawn twice along the same path, first in ink at 11 and then in skin at 8,
        // which leaves an outline of 1.5 on each side.
        canvas.Path(legs, Line(11, ink));
        canvas.Path(legs, Line(8, skin));
        using var shoes = Shape("M108 262 C106 274 122 276 124 264 Z M138 258 C138 272 156 272 156 258 Z");
        canvas.Path(shoes, Fill(dress.Darker(0.3f)));
        using var arms = Shape("M112 178 C96 186 88 196 84 208 M148 178 C166 178 180 170 190 158");
        canvas.Path(arms, Line(12, ink));
        canvas.Path(arms, Line(9, skin));
        using var skirt = Shape("M112 166 C106 196 88 214 80 232 C92 228 98 240 106 244 C112 234 122 236 130 248 C138 236 148 234 154 244 C162 240 168 228 180 232 C172 214 154 196 148 166 Z");
        // Follows the legs and arms, because it hides where they begin.
        canvas.Path(skirt, Fill(Down(166, 248, dress.Lighter(0.35f), dress, dress.Darker(0.25f))));
        canvas.Path(skirt, Line(3, ink));
        using var belt = Shape("M109 190 C122 196 138 196 151 190");
        canvas.Path(belt, Line(5, Gold(186, 198)));

        // The wand, with the star that everybody sees first.
        using var wand = Shape("M184 172 L206 118");
        canvas.Path(wand, Line(7, ink));
        canvas.Path(wand, Line(4, Gold(118, 172)));
        // The glow fades into a clear shade of the hair colour and lies behind the star, which
        // runs from white into the same colour.
        canvas.Disc(210, 106, 26, Fill(Round(210, 106, 26, SKColors.White, hair.WithAlpha(0))));
        using var star = Shape("M210 84 L216 99 L232 101 L220 111 L224 127 L210 118 L196 127 L200 111 L188 101 L204 99 Z");
        canvas.Path(star, Fill(Down(84, 127, SKColors.White, hair)));
        canvas.Path(star, Line(2.4f, ink));

        // The head: hair behind, ears, face, hair before.
        canvas.Disc(130, 108, 58, Fill(hair.Darker(0.18f)));
        using var ears = Shape("M80 112 C58 104 44 88 40 74 C62 78 78 88 88 102 Z M180 112 C202 104 216 88 220 74 C198 78 182 88 172 102 Z");
        canvas.Path(ears, Fill(skin));
        canvas.Path(ears, Line(2.6f, ink));
        canvas.DrawOval(130, 116, 48, 44, Fill(Down(72, 160, skin.Lighter(0.2f), skin)));
        canvas.DrawOval(130, 116, 48, 44, Line(2.6f, ink));
        foreach (int x in (int[])[110, 150])
        {
            canvas.DrawOval(x, 120, 9, 13, Fill(Down(107, 133, eyes.Darker(0.4f), eyes, eyes.Lighter(0.5f))));
            // Both lights have the same shift in either eye, not a mirrored one, so the eyes seem
            // lit from one side.
            canvas.Disc(x - 3, 114, 3.6f, Fill(SKColors.White));
            canvas.Disc(x + 3, 126, 1.8f, Fill(SKColors.White.WithAlpha(200)));
            // The cheeks are mirrored instead: each lies 12 further out than its eye, at 98 and
            // 162.
            canvas.DrawOval(x < 130 ? 98 : 162, 136, 8, 4.5f, Fill(Rgb(0xFF9A9A).WithAlpha(130)));
        }
        using var smile = Shape("M122 140 C127 146 134 146 139 140");
        canvas.Path(smile, Line(2.6f, Rgb(0xA04A4A)));
        // Comes after the face and the eyes, so that its strands can fall over the forehead.
        using var fringe = Shape("M74 120 C66 66 106 44 134 46 C172 46 194 76 186 120 C180 100 170 90 158 88 C160 96 158 102 154 106 C148 94 140 88 128 86 C128 96 122 104 112 108 C112 100 110 94 106 90 C92 94 82 104 74 120 Z");
        canvas.Path(fringe, Fill(Down(44, 120, hair.Lighter(0.35f), hair, hair.Darker(0.15f))));
        canvas.Path(fringe, Line(2.8f, ink));
        using var leaf = Shape("M130 48 C122 30 130 16 146 10 C150 26 146 40 130 48 Z");
        canvas.Path(leaf, Fill(Down(10, 48, dress.Lighter(0.4f), dress)));
        canvas.Path(leaf, Line(2.4f, ink));
    }
}
