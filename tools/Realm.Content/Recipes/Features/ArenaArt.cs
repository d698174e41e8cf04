/*
 * Lists the art of the arena: scenes with their postcards, crests that grow richer with the grade,
 * and two stamps for the outcome of a contest. List only registers; Crest and Stamp each hand over
 * a callback that paints one sprite of the group "common". Both derive their tones from a single
 * colour, so a new grade or stamp needs just a name, a colour and a shape, and for a crest its
 * grade.
 */
using Realm.Content.Drawing;
using Realm.Content.Recipes.Scenery;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The arena and the contests: their rings, the crests of the grades, and the pictures of a victory and a defeat.</summary>
sealed class ArenaArt : ArtList
{
    const float Size = 112;

    protected override void List()
    {
        Scene(Places.MoonArena);
        Scene(Places.RopeRing);
        // MoonArena is both a scene and a card, while EmptyArena serves here for a card only.
        Add(Postcards.Card("UI/CommonTex/TP_ZDSL", Places.MoonArena, 900, 250, left: 636, bottom: 330, high: 330));
        Add(Postcards.Card("UI/CommonTex/TP_ZDSB", Places.EmptyArena, 900, 250, left: 636, bottom: 330, high: 330));

        // Each grade has more to its crest than the one before: a blade, a second one, laurels, wings, a crown.
        Crest("yingyong", 1, 0xD98A52, "Sword");
        Crest("buqu", 2, 0xB9C6E2, "Sword");
        Crest("rongyao", 3, 0xFFC23D, "SwordCross");
        Crest("huagui", 4, 0x4AC8E8, "SwordCross");
        Crest("cuican", 5, 0xC060E0, "ShieldStar");
        Crest("chaofan", 6, 0xFF6AA0, "Fire");
        Crest("zuiqiang", 7, 0xFF8A2A, "Crown");

        Stamp("tzcg_1", "Trophy", 0x3FA85A);
        Stamp("tzsb_1", "ShieldOff", 0xC8484F);
    }

    void Crest(string name, int grade, uint color, string sign) => Sprite("common", name, Size, Size, canvas =>
    {
        var metal = Rgb(color);
        // The middle of the crest is 56,58. All parts are placed from it and painted from back to
        // front: wings, laurels, shield, sign, stars.
        const float x = Size / 2, y = Size / 2 + 2;
        if (grade >= 4)
            foreach (float side in (float[])[-1, 1])
                for (int feather = 0; feather < grade - 1; feather++)
                {
                    float reach = 50 - feather * 5, lift = 30 - feather * 11;
                    using var wing = Shape($"M{x + side * 18} {y + 8}Q{x + side * 30} {y - lift - 10} {x + side * reach} {y - lift - 12}Q{x + side * (reach - 4)} {y - lift + 10} {x + side * 18} {y + 20}Z");
                    canvas.Path(wing, Line(2.5f, metal.Darker(0.6f)));
                    canvas.Path(wing, Fill(Down(y - 50, y + 20, metal.Lighter(0.75f), metal.Lighter(0.2f))));
                }
        if (grade >= 3)
            for (int leaf = 0; leaf < 10; leaf++)
            {
                // Five leaves climb each side from the bottom, at 24, 50, 76, 102 and 128 degrees.
                // Turning each by the same angle lays it along the circle, and side mirrors the
                // two halves.
                float side = leaf < 5 ? -1 : 1, turn = (leaf % 5) * 26 + 24;
                var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
                canvas.Save();
                canvas.Translate(x + side * sin * 42, y + cos * 42);
                canvas.RotateDegrees(side * -turn);
                canvas.DrawOval(0, 0, 9, 4.5f, Fill(Rgb(0xFFD870).Darker(0.5f)));
                canvas.DrawOval(0, 0, 7.5f, 3.2f, Fill(Rgb(0xFFE08A)));
                canvas.Restore();
            }
        using var shield = Shape($"M{x - 30} {y - 32}Q{x} {y - 44} {x + 30} {y - 32}V{y + 4}Q{x + 26} {y + 30} {x} {y + 42}Q{x - 26} {y + 30} {x - 30} {y + 4}Z");
        // Both strokes are centred on the outline and the fill hides their inner halves. What
        // remains is 2.5 of cream with 2 of dark metal outside it.
        canvas.Path(shield, Line(9, metal.Darker(0.65f)));
        canvas.Path(shield, Line(5, Rgb(0xFFE9B0)));
        canvas.Path(shield, Fill(Down(y - 40, y + 42, metal.Lighter(0.45f), metal, metal.Darker(0.4f))));
        using var mark = Shapes.Get(sign, x, y - 3, 44);
        canvas.Path(mark, Line(4, metal.Darker(0.65f)));
        canvas.Path(mark, Fill(Down(y - 26, y + 20, SKColors.White, Rgb(0xFFE9B0))));
        // One star for each grade, centred in an arc whose ends rise. Dividing by 2f keeps the
        // half: grade 4 gives offsets of -1.5, -0.5, 0.5 and 1.5, where whole numbers would push
        // the row to the side.
        for (int star = 0; star < grade; star++)
            canvas.Path(Shapes.Get("Star", x + (star - (grade - 1) / 2f) * 11, y + 46 - MathF.Abs(star - (grade - 1) / 2f) * 2.4f, 12), Fill(Rgb(0xFFE08A)));
    });

    /// <summary>Stands where the button was.</summary>
    void Stamp(string name, string shape, uint color) => Sprite("common", name, 150, 56, canvas =>
    {
        var ink = Rgb(color);
        canvas.Box(new(4, 6, 146, 50), 12, Fill(ink.Darker(0.55f).WithAlpha(170)));
        canvas.Box(new(4, 6, 146, 50), 12, Line(3.5f, ink.Lighter(0.3f)));
        // The word stands beside it.
        using var sign = Shapes.Get(shape, 42, 28, 34);
        canvas.Path(sign, Fill(ink.Lighter(0.6f)));
    });
}
