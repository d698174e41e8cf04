/*
 * Builds two walking cloth monsters, a straw dummy and a money bag, as finished models. Both
 * public methods take the same path: make a Figure from a rig and a face, take colours from its
 * skin, add solids bound to bones, then Build with the Toddle motions and a box. A colour is a
 * point on the skin, so it has to come from the figure that will wear it. Stitches draws the
 * dummy's face, while the purse takes its own from Face.
 */
using Realm.Content.Drawing;
using Realm.Content.Modelling;
using SkiaSharp;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Sackcloth that has learnt to walk: full of straw on the training grounds, and of coins in the hoard.</summary>
static class Stuffed
{
    /// <summary>
    /// Dummy tests for StrawHat first, which drops the target and the tufts, then for Helmet;
    /// whatever is left is dressed as Headband.
    /// </summary>
    public enum Wears { Headband, Helmet, StrawHat }

    /// <summary>
    /// A solid is tied to its bone by this string, the name given to Rig with "Bip001 " in front,
    /// so the two have to change together.
    /// </summary>
    const string RLeg = "Bip001 R Leg", RArm = "Bip001 R Arm";

    /// <summary>A straw man with a wooden sword. Unless it is a scarecrow, it has a target on its chest.</summary>
    public static ModelData Dummy(uint cloth, Wears wears)
    {
        // Used as the ground of the face and as the paint for the rest of the head, so that no
        // edge shows where the picture stops.
        const uint burlap = 0xD0AC6C;
        var figure = new Figure("dummy",
            Rig(0.4f, new(0, 0.74f, 0), ("R Leg", new(0.1f, 0.32f, 0)), ("R Arm", new(0.2f, 0.64f, 0))),
            new(canvas => Stitches(canvas, burlap)));
        var skin = figure.Skin;
        Vector2 sack = skin.Color(burlap), shirt = skin.Color(cloth), straw = skin.Color(0xF4CC4A), wood = skin.Color(0x9A6638),
            white = skin.Color(0xFFF8EC), red = skin.Color(0xE0443C);
        // Only what lies in front of Z 0.05 gets the face. The divisors are slightly larger than
        // the head, which keeps the picture inside 0 to 1: the side at X 0.25 lands at 0.5 + 0.25
        // / 0.52 = 0.98.
        figure.Add(
            Solid.Ball(new(0, 0.94f, 0), new(0.25f, 0.23f, 0.23f), 20, 14)
                .Picture(p => p.Z > 0.05f, p => skin.At(0.5f + p.X / 0.52f, 0.5f + (p.Y - 0.94f) / 0.48f), sack).On(Head),
            Solid.Ball(new(0, 0.53f, 0), new(0.23f, 0.23f, 0.19f), 16, 10).Paint(shirt).On(Body),
            Solid.Lathe(9, (0, 0.26f), (0.26f, 0.24f), (0.17f, 0.42f)).Crease(20).Paint(straw).On(Body),
            Solid.Limb(new(0.36f, 0.46f, 0.04f), new(0.38f, 0.84f, 0.36f), 0.03f, 0.04f).Paint(wood).On(RArm));
        // Right-hand pieces only: Pair supplies the left ones.
        figure.Pair(
            Solid.Limb(new(0.2f, 0.64f, 0), new(0.33f, 0.53f, 0.07f), 0.06f, 0.065f).Paint(shirt).On(RArm),
            Solid.Ball(0.37f, 0.5f, 0.09f, 0.07f, 6, 4).Paint(straw).On(RArm),
            Solid.Limb(new(0.1f, 0.3f, 0), new(0.11f, 0.06f, 0), 0.04f, 0.04f).Paint(wood).On(RLeg),
            Solid.Block(new(0.11f, 0.035f, 0.04f), new(0.12f, 0.07f, 0.2f)).Paint(wood).On(RLeg));
        if (wears == Wears.StrawHat)
        {
            figure.Add(
                Solid.Lathe(16, (0, 1.07f), (0.44f, 1.06f), (0.22f, 1.13f), (0.15f, 1.3f), (0, 1.36f)).Paint(straw).On(Head),
                Solid.Lathe(16, (0.23f, 1.12f), (0.2f, 1.2f)).Paint(shirt).On(Head));
        }
        else
        {
            // Each ring is 0.05 smaller and 0.02 further forward than the last (radius 0.15, 0.10,
            // 0.05 at Z 0.17, 0.19, 0.21), so the smaller discs are not buried in the larger.
            foreach (var (ring, paint) in ((Vector2[])[red, white, red]).Index())
                figure.Add(Solid.Ball(new(0, 0.54f, 0.17f + ring * 0.02f), new(0.15f - ring * 0.05f, 0.15f - ring * 0.05f, 0.04f), 14, 8)
                    .Paint(paint).On(Body));
            figure.Add(wears == Wears.Helmet
                ? Solid.Lathe(14, (0, 1.04f), (0.28f, 1.04f), (0.24f, 1.08f), (0.19f, 1.27f), (0, 1.28f)).Crease(30)
                    .Paint(skin.Color(0xA8B0C4)).On(Head)
                : Solid.Lathe(16, (0.235f, 1.03f), (0.24f, 1.05f), (0.2f, 1.11f), (0.17f, 1.11f)).Paint(shirt).On(Head));
            // Three cones fan out at 28, 0 and -28 degrees. Their feet start just under the top of
            // the helmet (1.26 against 1.28) or of the bare head (1.13 against 1.17), so no gap
            // shows.
            for (int tuft = -1; tuft <= 1; tuft++)
                figure.Add(Solid.Lathe(6, (0.06f, 0), (0, 0.2f)).Turn(0, 0, tuft * -28)
                    .Move(tuft * 0.04f, wears == Wears.Helmet ? 1.26f : 1.13f, 0).Paint(wears == Wears.Helmet ? shirt : straw).On(Head));
        }
        return figure.Build(Motions(Toddle, 0.06f), (new(0, 0.65f, 0), new(0.8f, 1.3f, 0.7f)));
    }

    /// <summary>Two crosses for eyes, and a seam for a mouth.</summary>
    static void Stitches(SKCanvas canvas, uint ground)
    {
        canvas.Clear(Paint.Rgb(ground));
        // Coordinates run from 0 to 1 across the face. Lower-case letters are relative: the first
        // cross goes from (.22, .42) to (.38, .58), hops up by .16 and comes back to (.22, .58).
        // The middle stitch sits .01 lower because the mouth sags to .76 there.
        using var thread = Paint.Shape("M.22 .42l.16 .16m0 -.16l-.16 .16M.62 .42l.16 .16m0 -.16l-.16 .16"
            + "M.3 .72Q.5 .8 .7 .72M.38 .7v.1M.5 .71v.1M.62 .7v.1");
        canvas.Path(thread, Paint.Line(0.04f, Paint.Rgb(0x4A2C20)));
    }

    /// <summary>A money bag that runs over.</summary>
    public static ModelData Purse(uint cloth, bool angry)
    {
        var figure = new Figure("purse",
            Rig(0.2f, new(0, 0.7f, 0), ("R Leg", new(0.16f, 0.14f, 0)), ("R Arm", new(0.36f, 0.44f, 0))),
            new(Face(new(cloth, 0.18f, 1.2f, 0.5f, angry, angry ? 2 : 0))));
        var skin = figure.Skin;
        Vector2 bag = skin.Color(cloth), gold = skin.Color(0xFFD040), cord = skin.Color(0x7A4428);
        figure.Add(
            Solid.Ball(new(0, 0.41f, 0), new(0.4f, 0.34f, 0.36f), 22, 14)
                .Picture(p => p.Z > 0.08f, p => skin.At(0.5f + p.X / 0.8f, 0.5f + (p.Y - 0.41f) / 0.68f), bag).On(Body),
            Solid.Lathe(10, (0.14f, 0.7f), (0.16f, 0.79f), (0.29f, 0.92f), (0, 0.88f)).Crease(25).Paint(bag).On(Head),
            Solid.Lathe(14, (0.15f, 0.71f), (0.2f, 0.73f), (0.2f, 0.77f), (0.15f, 0.79f)).Paint(cord).On(Head),
            Solid.Ball(new(0, 0.91f, 0), new(0.21f, 0.08f, 0.21f), 10, 6).Paint(gold).On(Head));
        // The coin stands 0.1 in front of the axis before it is turned, so the turn carries it
        // round the neck to 20, 110, 200 and 290 degrees. Odd coins sit 0.05 higher.
        for (int coin = 0; coin < 4; coin++)
            figure.Add(Solid.Ball(new(0, 1, 0.1f), new(0.1f, 0.1f, 0.022f), 12, 6).Turn(0, coin * 90 + 20, 0).Move(0, coin % 2 * 0.05f, 0)
                .Paint(gold).On(Head));
        figure.Pair(
            Solid.Limb(new(0.36f, 0.44f, 0), new(0.5f, 0.32f, 0.1f), 0.035f, 0.03f).Paint(cord).On(RArm),
            Solid.Ball(0.52f, 0.3f, 0.12f, 0.07f).Paint(gold).On(RArm),
            Solid.Ball(new(0.18f, 0.05f, 0.08f), new(0.1f, 0.06f, 0.15f), 10, 6).Paint(cord).On(RLeg));
        return figure.Build(Motions(Toddle, 0.12f), (new(0, 0.52f, 0), new(0.9f, 1.05f, 0.8f)));
    }
}
