/*
 * Builds headgear as models of their own, one per method, without input. Each method opens a
 * figure on the shared empty rig, takes its colours, adds solids placed around the head's middle
 * and builds with no motions. Unlike the hair, the pieces are bound to no bone, so a hat is rigid.
 * Single pieces are modelled at the origin first, since turns and sizes go about it.
 */
using Realm.Content.Modelling;

namespace Realm.Content.Recipes.People;

/// <summary>Hats, glasses and the like. The origin is the middle of the head, which is about 0.3 wide to each side.</summary>
static class Hats
{
    /// <summary>
    /// Has no bones, and the methods only hand it on, so one is enough for all models.
    /// </summary>
    static readonly Rig None = new();

    public static ModelData Crown()
    {
        var figure = new Figure("crown", None, new());
        Vector2 gold = figure.Skin.Color(0xFFCB45), red = figure.Skin.Color(0xE8485A);
        figure.Add(Solid.Lathe(24, (0.18f, 0), (0.215f, 0.01f), (0.23f, 0.09f), (0.18f, 0.095f)).Move(0, 0.27f, 0).Paint(gold));
        // Here the move comes before the turn, so the turn carries each piece around the head in
        // steps of 60 degrees. Four segments make the point a pyramid, pressed flat by the size.
        // Its foot at 0.35 is sunk into the band, which ends at 0.365, and the red ball at 0.515
        // covers the tip at 0.50.
        for (int i = 0; i < 6; i++)
            figure.Add(
                Solid.Lathe(4, (0.07f, 0), (0, 0.15f)).Size(1, 1, 0.35f).Move(0, 0.35f, 0.21f).Turn(0, i * 60, 0).Crease(40).Paint(gold),
                Solid.Ball(default, new(0.024f), 8, 6).Move(0, 0.515f, 0.21f).Turn(0, i * 60, 0).Paint(red));
        return figure.Build([]);
    }

    public static ModelData Straw()
    {
        var figure = new Figure("straw hat", None, new());
        Vector2 straw = figure.Skin.Color(0xF2D58A), band = figure.Skin.Color(0xE85A5A);
        // Wide enough for the locks of all hair.
        Solid Sit(Solid piece) => piece.Size(1.14f, 1.12f, 1.14f).Turn(-10, 0, 0).Move(0, 0.15f, -0.01f);
        // All three parts pass through Sit, so size and tilt cannot part them. The brim's inner
        // edge of 0.33 ends inside the crown's 0.345, which hides the joint.
        figure.Add(
            Sit(Solid.Lathe(30, (0.25f, -0.01f), (0.50f, -0.05f), (0.545f, -0.03f), (0.50f, -0.012f), (0.33f, 0.03f)).Paint(straw)),
            Sit(Solid.Lathe(24, (0.345f, 0), (0.335f, 0.10f), (0.29f, 0.19f), (0.17f, 0.235f), (0, 0.245f)).Paint(straw)),
            Sit(Solid.Lathe(24, (0.33f, 0.015f), (0.362f, 0.02f), (0.352f, 0.075f), (0.32f, 0.08f)).Paint(band)));
        return figure.Build([]);
    }

    public static ModelData CatEars()
    {
        var figure = new Figure("cat ears", None, new());
        Vector2 fur = figure.Skin.Color(0x4A4460), pink = figure.Skin.Color(0xF5A6B8), band = figure.Skin.Color(0xE8557F);
        // The ring is stood upright, then its lower half is pressed to its middle height, which
        // leaves a hoop over the head. This must happen before the move, while the middle is still
        // at 0.
        figure.Add(Solid.Lathe(24, (0.335f, -0.016f), (0.36f, -0.012f), (0.36f, 0.012f), (0.335f, 0.016f)).Turn(90, 0, 0)
            .Map(p => p with { Y = MathF.Max(p.Y, 0) }).Move(0, 0.01f, 0.02f).Paint(band));
        // The pink cone is smaller but set further forward, so it comes out of the fur by a little
        // under 0.01.
        figure.Pair(
            Solid.Lathe(12, (0.105f, 0), (0.078f, 0.10f), (0, 0.23f)).Size(1, 1, 0.5f).Turn(0, 0, -22).Move(0.19f, 0.25f, 0.02f).Paint(fur),
            Solid.Lathe(10, (0.065f, 0), (0.046f, 0.07f), (0, 0.155f)).Size(1, 1, 0.4f).Turn(0, 0, -22).Move(0.193f, 0.27f, 0.055f).Paint(pink));
        return figure.Build([]);
    }

    public static ModelData Glasses()
    {
        var figure = new Figure("glasses", None, new());
        var frame = figure.Skin.Color(0x3A2E4A);
        // The bridge ends at 0.05 to each side, within the thickness of the rims, so it neither
        // leaves a gap nor shows in the glass.
        figure.Add(Solid.Limb(new(-0.05f, -0.03f, 0.305f), new(0.05f, -0.03f, 0.305f), 0.009f, 0.009f, 6).Paint(frame));
        // The rim is stood up and then turned by 20 degrees to follow the curve of the face. The
        // arm starts at its outer edge and runs back to the ear.
        figure.Pair(
            Solid.Lathe(18, (0.078f, -0.008f), (0.098f, -0.006f), (0.098f, 0.006f), (0.078f, 0.008f)).Turn(90, 0, 0).Turn(0, 20, 0)
                .Move(0.125f, -0.035f, 0.285f).Paint(frame),
            Solid.Limb(new(0.215f, -0.03f, 0.25f), new(0.305f, -0.01f, 0), 0.009f, 0.009f, 6).Paint(frame));
        return figure.Build([]);
    }
}
