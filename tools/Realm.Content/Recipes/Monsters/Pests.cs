/*
 * Models five small creatures, on two legs, four legs or the wing, from solids bound to bones, and
 * returns each as ModelData. Colour parameters with defaults let a caller make variants of the
 * same shape. A method goes from Figure to paints, then through Add, Pair and small loops for
 * claws, leaves, wool or feathers, and ends with Build. The rig, the bones used and the motion
 * have to suit one another: Toddle comes with legs and arms, Trot with fore and hind legs, and
 * Flap with wings and a tail.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Who plagues the pastures and the eyrie.</summary>
static class Pests
{
    /// <summary>
    /// Rig receives these joints without the prefix; a new joint needs both spellings.
    /// </summary>
    const string RLeg = "Bip001 R Leg", RArm = "Bip001 R Arm", RFore = "Bip001 R Fore", RHind = "Bip001 R Hind", RWing = "Bip001 R Wing";

    /// <summary>A pear of velvet with a pink nose and shovels for hands.</summary>
    public static ModelData Mole(uint velvet = 0x75657E)
    {
        var figure = new Figure("mole",
            Rig(0.30f, new(0, 0.55f, 0), ("R Leg", new(0.15f, 0.12f, 0)), ("R Arm", new(0.28f, 0.44f, 0.05f))),
            new(Face(new(velvet, 0.2f, 1, 0.6f, true, 3))));
        var skin = figure.Skin;
        Vector2 fur = skin.Color(velvet), pink = skin.Color(0xF5A0AC), ivory = skin.Color(0xFFF3DC), bib = skin.Color(0xD8C4B0);
        // The snout starts inside the head at Z 0.22 and ends at 0.38, where the nose ball takes
        // over and covers its tip. The head itself reaches 0.29, so the teeth at 0.3 stand just
        // clear of it, below the snout.
        figure.Add(
            Solid.Ball(new(0, 0.34f, 0), new(0.35f, 0.31f, 0.32f), 20, 14).Paint(fur).On(Body),
            Solid.Ball(new(0, 0.31f, 0.12f), new(0.24f, 0.22f, 0.23f), 16, 10).Paint(bib).On(Body),
            Solid.Ball(new(0, 0.68f, 0.03f), new(0.28f, 0.25f, 0.26f), 20, 14)
                .Picture(p => p.Z > 0.08f, p => skin.At(0.5f + p.X / 0.58f, 0.5f + (p.Y - 0.68f) / 0.52f), fur).On(Head),
            Solid.Limb(new(0, 0.63f, 0.22f), new(0, 0.65f, 0.38f), 0.1f, 0.05f).Paint(bib).On(Head),
            Solid.Ball(0, 0.66f, 0.43f, 0.065f).Paint(pink).On(Head),
            Solid.Block(new(0, 0.54f, 0.3f), new(0.08f, 0.09f, 0.025f)).Paint(ivory).On(Head));
        figure.Pair(
            Solid.Limb(new(0.28f, 0.44f, 0.05f), new(0.4f, 0.38f, 0.18f), 0.08f, 0.07f).Paint(fur).On(RArm),
            Solid.Ball(new(0.44f, 0.38f, 0.24f), new(0.13f, 0.12f, 0.06f), 12, 8).Paint(pink).On(RArm),
            Solid.Ball(new(0.17f, 0.04f, 0.14f), new(0.1f, 0.045f, 0.15f), 10, 6).Paint(pink).On(RLeg));
        // Each pass gives one claw to both hands. For -1, 0 and 1 the angle is 2, -20 and -42
        // degrees and X is 0.41, 0.47 and 0.53, so the claws spread like fingers. They start at
        // height 0.46, inside the hand, which reaches up to 0.5.
        for (int claw = -1; claw <= 1; claw++)
            figure.Pair(Solid.Lathe(6, (0.035f, 0), (0, 0.14f)).Turn(0, 0, -20 - claw * 22).Move(0.47f + claw * 0.06f, 0.46f, 0.25f)
                .Paint(ivory).On(RArm));
        return figure.Build(Motions(Toddle, 0), (new(0, 0.47f, 0), new(0.9f, 0.94f, 0.8f)));
    }

    /// <summary>A root that has pulled itself up.</summary>
    public static ModelData Turnip(uint flesh = 0xF6EEDC, uint shoulder = 0xB85AB0)
    {
        var figure = new Figure("turnip",
            Rig(0.2f, new(0, 0.7f, 0), ("R Leg", new(0.12f, 0.22f, 0)), ("R Arm", new(0.32f, 0.42f, 0))),
            new(Face(new(flesh, 0.19f, 1.25f, 0.48f, true, 1))));
        var skin = figure.Skin;
        Vector2 pale = skin.Color(flesh), top = skin.Color(shoulder), leaf = skin.Color(0x4CB050), root = skin.Color(0xC8A070);
        // The whole root is one ball on the Body bone, face included. The picture is centred at
        // 0.44, a little below the ball's centre at 0.46, to leave room for the purple shoulder.
        // That cap begins at height 0.62 with radius 0.3, which is the ball's own width there, so
        // no step shows.
        figure.Add(
            Solid.Ball(new(0, 0.46f, 0), new(0.35f, 0.31f, 0.33f), 22, 14)
                .Picture(p => p.Z > 0.08f, p => skin.At(0.5f + p.X / 0.7f, 0.5f + (p.Y - 0.44f) / 0.6f), pale).On(Body),
            Solid.Lathe(20, (0.3f, 0.62f), (0.27f, 0.7f), (0.16f, 0.78f), (0, 0.81f)).Paint(top).On(Body),
            Solid.Lathe(10, (0, 0.04f), (0.05f, 0.13f), (0.16f, 0.2f)).Paint(pale).On(Body));
        // The leaf is leaned 24 degrees first and then carried round by 72 degrees a time; the
        // other way about, all five would lean to the same side. The leaves alone are bound to the
        // head joint, so they can sway while the face stays with the body.
        for (int sprig = 0; sprig < 5; sprig++)
            figure.Add(Solid.Ball(new(0, 0.22f, 0), new(0.09f, 0.24f, 0.025f), 10, 8).Turn(24, 0, 0).Turn(0, sprig * 72, 0)
                .Move(0, 0.76f, 0).Paint(leaf).On(Head));
        figure.Pair(
            Solid.Limb(new(0.32f, 0.42f, 0), new(0.47f, 0.3f, 0.08f), 0.04f, 0.025f).Paint(root).On(RArm),
            Solid.Limb(new(0.13f, 0.22f, 0), new(0.16f, 0.05f, 0), 0.04f, 0.03f).Paint(root).On(RLeg),
            Solid.Ball(new(0.17f, 0.035f, 0.04f), new(0.06f, 0.035f, 0.1f), 8, 6).Paint(root).On(RLeg));
        return figure.Build(Motions(Toddle, 0.1f), (new(0, 0.55f, 0), new(0.8f, 1.1f, 0.7f)));
    }

    /// <summary>A heap of wool behind two curled horns.</summary>
    public static ModelData Ram(uint fleece = 0xF6F0E2, uint horns = 0xD89A4A)
    {
        const uint hide = 0xC8A488;
        // The face colour is a constant apart from the fleece, so a ram with other wool keeps the
        // same face and legs.
        var figure = new Figure("ram",
            Rig(0.42f, new(0, 0.55f, 0.3f),
                ("R Fore", new(0.17f, 0.28f, 0.18f)), ("R Hind", new(0.17f, 0.28f, -0.24f)), ("Tail", new(0, 0.52f, -0.44f))),
            new(Face(new(hide, 0.21f, 1.2f, 0.54f, true, 1, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 wool = skin.Color(fleece), horn = skin.Color(horns), face = skin.Color(hide), leg = skin.Color(0x54423E);
        figure.Add(
            Solid.Ball(new(0, 0.48f, -0.04f), new(0.31f, 0.28f, 0.4f), 16, 10).Paint(wool).On(Body),
            Solid.Ball(0, 0.56f, -0.47f, 0.1f).Paint(wool).On(Tail),
            Solid.Ball(new(0, 0.62f, 0.42f), new(0.21f, 0.21f, 0.21f), 18, 12)
                .Picture(p => p.Z > 0.46f, p => skin.At(0.5f + p.X / 0.44f, 0.5f + (p.Y - 0.62f) / 0.44f), face).On(Head),
            Solid.Ball(new(0, 0.81f, 0.38f), new(0.15f, 0.1f, 0.14f), 12, 8).Paint(wool).On(Head));
        // A row is one ball on the spine and two pairs down the sides, five in all, and three rows
        // make fifteen. They overlap one another and the large ball beneath, which fills the gaps
        // between them.
        foreach (float z in (float[])[-0.27f, -0.05f, 0.16f])
        {
            figure.Add(Solid.Ball(0, 0.67f, z, 0.16f, 10).Paint(wool).On(Body));
            figure.Pair(
                Solid.Ball(0.18f, 0.58f, z, 0.16f, 10).Paint(wool).On(Body), Solid.Ball(0.21f, 0.4f, z, 0.15f, 10).Paint(wool).On(Body));
        }
        // The horn is a tube bent through five points: up, out, back and round to the front again,
        // thinning from 0.085 to 0.02. The legs begin at height 0.3, inside the wool, so their
        // upper ends don't show as they swing.
        figure.Pair(
            Solid.Tube(
                [new(0.1f, 0.78f, 0.42f), new(0.22f, 0.88f, 0.32f), new(0.31f, 0.74f, 0.22f), new(0.33f, 0.56f, 0.33f),
                    new(0.35f, 0.63f, 0.49f)],
                t => 0.085f - 0.065f * t, 10, 16).Paint(horn).On(Head),
            Solid.Limb(new(0.17f, 0.3f, 0.18f), new(0.17f, 0.055f, 0.19f), 0.06f, 0.055f).Paint(leg).On(RFore),
            Solid.Limb(new(0.17f, 0.3f, -0.24f), new(0.17f, 0.055f, -0.25f), 0.06f, 0.055f).Paint(leg).On(RHind));
        return figure.Build(Motions(Trot, 0.06f), (new(0, 0.45f, 0), new(0.9f, 0.9f, 1.1f)));
    }

    /// <summary>A round bird on the wing; a crow as it stands.</summary>
    public static ModelData Bird(uint plumes = 0x4A5078, uint breast = 0x9AA2C8, uint crest = 0x30344E)
    {
        var figure = new Figure("bird",
            Rig(0.3f, new(0, 0.34f, 0), ("R Wing", new(0.2f, 0.34f, 0)), ("Tail", new(0, 0.24f, -0.2f))),
            new(Face(new(breast, 0.2f, 1.3f, 0.6f, true, 3, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 coat = skin.Color(plumes), front = skin.Color(breast), tips = skin.Color(crest), beak = skin.Color(0xFFB83C);
        // The breast ball carries the face and comes forward to 0.27, past the coat at 0.23, so
        // the plumage frames it. Both are on the Body bone, as this bird has no separate head.
        figure.Add(
            Solid.Ball(new(0, 0.33f, -0.03f), new(0.27f, 0.29f, 0.26f), 18, 12).Paint(coat).On(Body),
            Solid.Ball(new(0, 0.32f, 0.05f), new(0.23f, 0.24f, 0.22f), 18, 12)
                .Picture(p => p.Z > 0.1f, p => skin.At(0.5f + p.X / 0.48f, 0.5f + (p.Y - 0.32f) / 0.5f), front).On(Body),
            Solid.Lathe(8, (0.07f, 0), (0, 0.2f)).Turn(100, 0, 0).Move(0, 0.3f, 0.25f).Paint(beak).On(Body));
        // The crest feathers lean back by 63, 35 and 7 degrees. The tail feathers are first laid
        // back past the level, by 100 degrees, and then fanned sideways by 26 degrees either way.
        for (int feather = -1; feather <= 1; feather++)
            figure.Add(
                Feather(0.13f).Turn(-35 + feather * 28, 0, 0).Move(0, 0.57f, -0.03f).Paint(tips).On(Body),
                Feather(0.2f).Turn(-100, 0, 0).Turn(0, feather * 26, 0).Move(0, 0.24f, -0.2f).Paint(tips).On(Tail));
        // The wing goes from long to short as it folds down: lengths 0.56, 0.48, 0.40 and 0.32 at
        // -55, -74, -93 and -112 degrees. They share one root near the wing joint, so they beat as
        // a single wing.
        for (int feather = 0; feather < 4; feather++)
            figure.Pair(Feather(0.28f - feather * 0.04f).Turn(0, 0, -55 - feather * 19).Move(0.2f, 0.34f, -0.03f)
                .Paint(feather % 2 == 0 ? coat : tips).On(RWing));
        figure.Pair(Solid.Ball(new(0.09f, 0.05f, 0.06f), new(0.04f, 0.035f, 0.07f), 8, 6).Paint(beak).On(Body));
        // The box is centred at 0.75, which is the body's height of 0.33 plus the 0.42 given to
        // Motions. Change one and check the other.
        return figure.Build(Motions(Flap, 0, 0.42f), (new(0, 0.75f, 0), new(0.9f, 0.7f, 0.7f)));

        // The ball's centre is as high as its half length, so the feather starts at the origin and
        // is twice that long: 0.28 gives 0.56. That lets Turn swing it about its quill before Move
        // puts it in place.
        static Solid Feather(float half) => Solid.Ball(new(0, half, 0), new(half * 0.3f, half, 0.035f), 8, 6);
    }

    /// <summary>Bad weather with a face; what it lets fall hangs below it.</summary>
    public static ModelData Cloud(uint vapour = 0xA8B8DC, uint falling = 0x4AA8F0)
    {
        var figure = new Figure("cloud",
            Rig(0.3f, new(0, 0.34f, 0), ("R Wing", new(0.2f, 0.32f, 0)), ("Tail", new(0, 0.16f, 0))),
            new(Face(new(vapour, 0.19f, 1.2f, 0.48f, true, 1))));
        var skin = figure.Skin;
        Vector2 puff = skin.Color(vapour), drop = skin.Color(falling);
        // The two upper puffs differ in size and place and are added singly, which keeps the cloud
        // from looking mirrored.
        figure.Add(
            Solid.Ball(new(0, 0.36f, 0.04f), new(0.31f, 0.26f, 0.27f), 20, 14)
                .Picture(p => p.Z > 0.1f, p => skin.At(0.5f + p.X / 0.62f, 0.5f + (p.Y - 0.36f) / 0.54f), puff).On(Body),
            Solid.Ball(-0.1f, 0.58f, -0.06f, 0.2f).Paint(puff).On(Body), Solid.Ball(0.17f, 0.54f, -0.06f, 0.16f).Paint(puff).On(Body),
            Solid.Ball(0, 0.32f, -0.26f, 0.21f).Paint(puff).On(Body));
        // The outer puff is bound to the wing joint and the inner one to the body. The inner
        // reaches X 0.48 and the outer begins at 0.36, an overlap that hides the join when the
        // wing beats.
        figure.Pair(
            Solid.Ball(0.29f, 0.31f, -0.05f, 0.19f).Paint(puff).On(Body), Solid.Ball(0.47f, 0.28f, 0, 0.11f).Paint(puff).On(RWing));
        // The profile is a drop, round below and pointed above. The middle one hangs lower, at
        // -0.16 against -0.07, and the three follow the tail joint, so they swing beneath the
        // cloud.
        for (int i = -1; i <= 1; i++)
            figure.Add(Solid.Lathe(8, (0, 0), (0.045f, 0.025f), (0.05f, 0.06f), (0, 0.17f)).Move(i * 0.19f, i == 0 ? -0.16f : -0.07f, 0)
                .Paint(drop).On(Tail));
        return figure.Build(Motions(Flap, 0, 0.42f), (new(0, 0.75f, 0), new(1, 0.8f, 0.7f)));
    }
}
