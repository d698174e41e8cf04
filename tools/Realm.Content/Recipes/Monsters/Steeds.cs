/*
 * Builds four mounts on one shared frame. Each public method picks a head position, sizes and
 * colours, and calls Begin, which makes the rig with its saddle, the barrel, face, legs and seat.
 * The method then adds what marks the animal, such as tusks, antlers or a shell, and Finish builds
 * it with the trotting motions. The added solids use the model's own coordinates and not offsets
 * from the head, so moving a head means moving its snout, ears and horns as well.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Mounts that are no horses. All carry their rider at the height of a horse's saddle.</summary>
static class Steeds
{
    const string RFore = "Bip001 R Fore", RHind = "Bip001 R Hind", REar = "Bip001 R Ear";

    public static ModelData Boar()
    {
        Vector3 head = new(0, 0.80f, 0.62f);
        var figure = Begin("war boar", 0x8A5A40, head, 0.30f, 0xB8303A, back: 0.38f, leg: 0.13f, hoof: 0x3A2820);
        Vector2 dark = figure.Skin.Color(0x4A3024), ivory = figure.Skin.Color(0xFFF3D2);
        // The snout's profile is turned by 90 degrees so that it runs forward instead of up, and
        // only then moved to the front of the head.
        figure.Add(
            Solid.Lathe(16, (0.15f, 0), (0.165f, 0.12f), (0.15f, 0.18f), (0, 0.19f)).Turn(90, 0, 0).Move(0, 0.70f, 0.82f)
                .Paint(figure.Skin.Color(0xE0A58C)).On(Head),
            Solid.Tube([new(0, 0.80f, -0.58f), new(0.04f, 0.90f, -0.68f), new(-0.04f, 0.98f, -0.66f)], t => 0.035f * (1 - t * 0.6f), 8, 6)
                .Paint(dark).On(Tail));
        // The bristles step down and back from the head along the neck. The first two follow Head
        // and the others Body, so the row parts at the neck when the head moves.
        for (int i = 0; i < 4; i++)
            figure.Add(Solid.Lathe(8, (0.07f, 0), (0, 0.22f)).Size(0.6f, 1, 1).Turn(-26, 0, 0).Move(0, 1.05f - i * 0.035f, 0.66f - i * 0.11f)
                .Paint(dark).On(i < 2 ? Head : Body));
        figure.Pair(
            Solid.Tube([new(0.14f, 0.64f, 0.84f), new(0.25f, 0.66f, 1.0f), new(0.23f, 0.90f, 1.08f)], t => 0.052f * (1 - t) + 0.005f, 8, 8)
                .Paint(ivory).On(Head),
            Solid.Ball(new(0.23f, 1.06f, 0.56f), new(0.08f, 0.12f, 0.04f), 10, 8).Paint(dark).On(REar));
        return Finish(figure);
    }

    public static ModelData Wolf()
    {
        Vector3 head = new(0, 1.06f, 0.64f);
        var figure = Begin("wolf", 0x8C98B0, head, 0.24f, 0x2F5AA8, back: 0.27f, leg: 0.10f, hoof: 0xE8ECF4);
        Vector2 fur = figure.Skin.Color(0x8C98B0), pale = figure.Skin.Color(0xE8ECF4), dark = figure.Skin.Color(0x3A4058);
        // The tail's radius is 0.03 at both ends and 0.14 in the middle, which makes it bushy.
        figure.Add(
            Solid.Ball(new(0, 0.82f, 0.44f), new(0.30f, 0.32f, 0.24f), 16, 10).Paint(pale).On(Body),
            Solid.Limb(new(0, 0.99f, 0.78f), new(0, 0.95f, 1.0f), 0.115f, 0.075f, 12).Paint(pale).On(Head),
            Solid.Ball(new(0, 0.99f, 1.06f), new(0.045f, 0.035f, 0.035f), 8, 6).Paint(dark).On(Head),
            Solid.Tube([new(0, 0.84f, -0.50f), new(0, 0.86f, -0.76f), new(0, 1.08f, -0.96f)],
                t => 0.03f + 0.11f * MathF.Sin(MathF.PI * t), 10, 10).Paint(fur).On(Tail));
        figure.Pair(Solid.Lathe(8, (0.085f, 0), (0, 0.22f)).Size(1, 1, 0.5f).Turn(0, 0, -12).Move(0.13f, 1.22f, 0.58f).Paint(dark).On(REar));
        return Finish(figure);
    }

    public static ModelData Stag()
    {
        Vector3 head = new(0, 1.36f, 0.66f);
        var figure = Begin("stag", 0xD89A50, head, 0.19f, 0x3F9A5A, back: 0.25f, leg: 0.075f, hoof: 0x5A3826);
        Vector2 coat = figure.Skin.Color(0xD89A50), pale = figure.Skin.Color(0xFFF1DC), gold = figure.Skin.Color(0xFFD24A);
        // The neck's share of Head grows from 0 at height 0.86 to 1 at 1.11, so it bends near its
        // foot and its upper part keeps to the head.
        figure.Add(
            Solid.Limb(new(0, 0.86f, 0.36f), new(0, 1.28f, 0.60f), 0.17f, 0.12f, 14).Paint(pale).On(Body, Head, p => (p.Y - 0.86f) / 0.25f),
            Solid.Limb(new(0, 1.31f, 0.76f), new(0, 1.26f, 0.92f), 0.10f, 0.065f, 12).Paint(coat).On(Head),
            Solid.Ball(new(0, 1.28f, 0.98f), new(0.04f, 0.03f, 0.03f), 8, 6).Paint(figure.Skin.Color(0x3A2820)).On(Head),
            Solid.Ball(new(0, 0.92f, -0.58f), new(0.07f, 0.11f, 0.07f), 10, 8).Paint(pale).On(Tail));
        // The two short limbs begin on the curve of the antler; changing the curve means moving
        // their starting points. All three hang on Head, not on the ear.
        figure.Pair(
            Solid.Ball(new(0.22f, 1.46f, 0.58f), new(0.11f, 0.05f, 0.03f), 10, 8).Paint(coat).On(REar),
            Solid.Tube([new(0.07f, 1.50f, 0.64f), new(0.24f, 1.70f, 0.60f), new(0.30f, 1.98f, 0.54f)], t => 0.032f - 0.022f * t, 8, 8)
                .Paint(gold).On(Head),
            Solid.Limb(new(0.16f, 1.61f, 0.62f), new(0.12f, 1.80f, 0.76f), 0.024f, 0.01f).Paint(gold).On(Head),
            Solid.Limb(new(0.25f, 1.74f, 0.59f), new(0.44f, 1.86f, 0.60f), 0.022f, 0.01f).Paint(gold).On(Head));
        return Finish(figure);
    }

    public static ModelData Tortoise()
    {
        Vector3 head = new(0, 0.78f, 0.84f);
        var figure = Begin("tortoise", 0x9CC070, head, 0.21f, 0xE8A03A, back: 0.30f, leg: 0.16f, hoof: 0xE8DCB0);
        Vector2 skin = figure.Skin.Color(0x9CC070), shell = figure.Skin.Color(0x4F7A48), plate = figure.Skin.Color(0x8A6A3C);
        // Map raises every point below 0.42 to that height, which gives the shell a flat
        // underside. The rim is stretched by 1.25 along the body to follow the longer shell.
        figure.Add(
            Solid.Ball(new(0, 0.52f, -0.04f), new(0.52f, 0.46f, 0.66f), 22, 14).Map(p => p with { Y = MathF.Max(p.Y, 0.42f) }).Paint(shell).On(Body),
            Solid.Lathe(22, (0.48f, -0.04f), (0.57f, -0.02f), (0.57f, 0.03f), (0.48f, 0.06f)).Size(1, 1, 1.25f).Move(0, 0.44f, -0.04f)
                .Paint(plate).On(Body),
            Solid.Limb(new(0, 0.54f, 0.48f), new(0, 0.74f, 0.78f), 0.15f, 0.13f, 12).Paint(skin).On(Head),
            Solid.Limb(new(0, 0.42f, -0.66f), new(0, 0.34f, -0.88f), 0.07f, 0.02f).Paint(skin).On(Tail));
        // The middle plates sit further out, at 0.43 instead of 0.36, because the shell is widest
        // there. The comparison is exact, so the literal in the list and in the test must stay the
        // same.
        foreach (float z in (float[])[-0.38f, -0.04f, 0.30f])
            figure.Pair(Solid.Ball(new(z == -0.04f ? 0.43f : 0.36f, 0.68f, z), new(0.10f, 0.12f, 0.14f), 6, 6).Paint(plate).On(Body));
        return Finish(figure);
    }

    /// <summary>Body, head, legs and saddle.</summary>
    static Figure Begin(string name, uint coat, Vector3 head, float headSize, uint cloth, float back, float leg, uint hoof)
    {
        // Legs stand at a share of the barrel's radius, so a broader animal also stands wider:
        // 0.228 for the boar, 0.15 for the stag.
        float side = back * 0.6f;
        var figure = new Figure(name,
            Rig(0.72f, new(0, 0.90f, 0.42f), ("R Fore", new(side, 0.56f, 0.32f)), ("R Hind", new(side, 0.56f, -0.34f)),
                ("Tail", new(0, 0.84f, -0.54f)), ("R Ear", head + new Vector3(0.1f, headSize * 0.8f, -0.06f))),
            new(Face(new(coat, 0.24f, 1.1f, 0.42f, false, 3, Cheeks: false))));
        // The saddle gets the same offset on every mount and is turned back by the rig's Yaw,
        // which cancels that turn for whatever sits on it. The rig must exist first, as its Yaw is
        // read here.
        figure.Rig.Add(Saddle, Body, 0, 0.50f, -0.04f, Solid.Degrees(0, -figure.Rig.Yaw, 0));
        var skin = figure.Skin;
        Vector2 fur = skin.Color(coat), feet = skin.Color(hoof);
        // Puts the top of the barrel at height 1 whatever its radius: 0.62 + 0.38 for the boar,
        // 0.73 + 0.27 for the wolf. The fixed seat at 1.0 and the fixed saddle bone rely on this.
        float middle = 1 - back;
        // The face picture is slightly larger than the head, so the front of the head stays within
        // it. The cloth is a shell just wider than the barrel, with everything under middle - 0.06
        // raised to that line. The seat curves up at front and back with the square of z.
        figure.Add(
            Solid.Ball(new(0, middle, -0.02f), new(back, back, 0.58f), 22, 14).Paint(fur).On(Body),
            Solid.Ball(head, new(headSize, headSize, headSize * 1.05f), 18, 12)
                .Picture(p => p.Z > head.Z + headSize * 0.2f,
                    p => skin.At(0.5f + p.X / (headSize * 2.05f), 0.5f + (p.Y - head.Y) / (headSize * 2.1f)), fur).On(Head),
            Solid.Ball(new(0, middle + 0.02f, -0.04f), new(back + 0.025f, back + 0.005f, 0.26f), 20, 12)
                .Map(p => p with { Y = MathF.Max(p.Y, middle - 0.06f) }).Paint(skin.Color(cloth)).On(Body),
            Solid.Ball(new(0, 1.0f, -0.05f), new(0.17f, 0.07f, 0.21f), 14, 8).Map(p => p with { Y = p.Y + p.Z * p.Z * 1.2f })
                .Paint(skin.Color(0x6B4028)).On(Body));
        // The foot's size comes from leg, but its height is fixed, so thick and thin legs meet the
        // ground alike.
        foreach (var (z, bone) in ((float, string)[])[(0.33f, RFore), (-0.35f, RHind)])
            figure.Pair(
                Solid.Limb(new(side, 0.60f, z), new(side + 0.01f, 0.12f, z), leg, leg * 0.72f).Paint(fur).On(bone),
                Solid.Ball(new(side + 0.01f, 0.06f, z + 0.02f), new(leg * 0.9f, 0.07f, leg * 1.1f), 10, 6).Paint(feet).On(bone));
        return figure;
    }

    /// <summary>
    /// Called last, once all solids are added. Every mount gets the same trot and the same two
    /// closing vectors, whatever its head height or ornaments.
    /// </summary>
    static ModelData Finish(Figure figure) => figure.Build(Motions(Trot, 0), (new(0, 0.8f, 0), new(0.8f, 1.6f, 1.6f)));
}
