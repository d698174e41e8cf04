/*
 * Models four dungeon creatures out of simple solids and returns each one as ModelData. The
 * methods don't call one another and follow one course: make a Figure from a rig and a face, take
 * colours from its skin, shape solids and bind them to bones, then call Build with the motions and
 * a box. Add takes a piece as it stands, while Pair is given the right-hand piece of a matching
 * two. The ground lies near Y 0 and faces look towards positive Z. Rig, Face, Motions and the
 * short bone names come from Creature, so a change there reaches these figures too.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Who keeps the team dungeons.</summary>
static class Keepers
{
    /// <summary>
    /// On is given the full name with its prefix, while Rig is given the same joint as "R Leg" or
    /// "R Arm". The two spellings have to change together, or a piece is bound to a joint the rig
    /// doesn't list.
    /// </summary>
    const string RLeg = "Bip001 R Leg", RArm = "Bip001 R Arm";

    /// <summary>With the cap and the scarf of a toll keeper.</summary>
    public static ModelData Penguin(bool grim = true)
    {
        // One colour serves both the drawn face and the ball that carries it. With two different
        // values the border of the picture would show on the head.
        const uint belly = 0xF8FAFF;
        var figure = new Figure("penguin",
            Rig(0.30f, new(0, 0.62f, 0), ("R Leg", new(0.13f, 0.14f, 0)), ("R Arm", new(0.28f, 0.54f, 0))),
            new(Face(new(belly, 0.2f, 1.2f, 0.54f, grim, 0))));
        var skin = figure.Skin;
        // Color hands back a Vector2, a place on the skin and not a colour value, which is why
        // Paint and the At lookup of a picture can feed the same solid.
        Vector2 coat = skin.Color(0x2F3F6A), white = skin.Color(belly), orange = skin.Color(0xFFA23C), red = skin.Color(0xD8484C);
        // The white face ball shows only because it reaches further forward than the head: 0.05 +
        // 0.22 = 0.27 against -0.02 + 0.25 = 0.23. Points with Z above 0.1 take the picture,
        // centred on the ball: X 0.1 gives 0.5 + 0.1 / 0.5 = 0.7 across. The beak is a cone laid
        // forward first and sized afterwards, so 0.7 flattens its height; sized before the turn,
        // it would lose length instead. The hanging scarf end is on one side, hence Add.
        figure.Add(
            Solid.Ball(new(0, 0.38f, 0), new(0.33f, 0.34f, 0.30f), 20, 14).Paint(coat).On(Body),
            Solid.Ball(new(0, 0.35f, 0.09f), new(0.26f, 0.27f, 0.24f), 18, 12).Paint(white).On(Body),
            Solid.Ball(new(0, 0.80f, -0.02f), new(0.27f, 0.25f, 0.25f), 20, 14).Paint(coat).On(Head),
            Solid.Ball(new(0, 0.79f, 0.05f), new(0.235f, 0.21f, 0.22f), 20, 14)
                .Picture(p => p.Z > 0.1f, p => skin.At(0.5f + p.X / 0.5f, 0.5f + (p.Y - 0.79f) / 0.44f), white).On(Head),
            Solid.Lathe(8, (0.07f, 0), (0, 0.17f)).Turn(90, 0, 0).Size(1.2f, 0.7f, 1).Move(0, 0.74f, 0.25f).Paint(orange).On(Head),
            Solid.Lathe(18, (0.2f, 0.56f), (0.28f, 0.57f), (0.28f, 0.64f), (0.2f, 0.65f)).Paint(red).On(Body),
            Solid.Limb(new(0.16f, 0.58f, 0.24f), new(0.2f, 0.38f, 0.29f), 0.045f, 0.05f).Paint(red).On(Body),
            Solid.Lathe(16, (0.19f, 0.97f), (0.2f, 1.02f), (0.13f, 1.11f), (0, 1.14f)).Paint(red).On(Head),
            Solid.Ball(new(0, 1.17f, 0), new(0.06f), 10, 8).Paint(white).On(Head));
        // The flipper turns 20 degrees about a point near the shoulder, not about the origin. Its
        // centre goes from (0.36, 0.38) to about (0.41, 0.41), so the lower end stands off the
        // body while the top stays put.
        figure.Pair(
            Solid.Ball(new(0.36f, 0.38f, 0), new(0.055f, 0.21f, 0.12f), 12, 8).Turn(0, 0, 20, new(0.3f, 0.54f, 0)).Paint(coat).On(RArm),
            Solid.Ball(new(0.14f, 0.04f, 0.1f), new(0.1f, 0.04f, 0.15f), 10, 6).Paint(orange).On(RLeg));
        // The box is a centre and a size. The centre's height is half the full height, 0.58 of
        // 1.16, so the box stands on the ground; keep that ratio when the figure grows.
        return figure.Build(Motions(Toddle, 0), (new(0, 0.58f, 0), new(0.8f, 1.16f, 0.7f)));
    }

    /// <summary>A heap of white fur with a blue face, horns and long arms.</summary>
    public static ModelData Yeti()
    {
        const uint hide = 0x7FB4E4;
        // The arm joint at (0.42, 0.9, 0) lies just above the point where the arm begins, (0.42,
        // 0.88, 0), so the arm swings from its shoulder. Move one and the other has to follow.
        var figure = new Figure("yeti",
            Rig(0.50f, new(0, 0.96f, 0.08f), ("R Leg", new(0.2f, 0.32f, 0)), ("R Arm", new(0.42f, 0.9f, 0))),
            new(Face(new(hide, 0.2f, 1.2f, 0.52f, true, 2, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 fur = skin.Color(0xF0F5FF), shade = skin.Color(0xC4D6F0), blue = skin.Color(hide), horn = skin.Color(0xE8C890);
        figure.Add(
            Solid.Ball(new(0, 0.66f, 0), new(0.46f, 0.46f, 0.38f), 20, 14).Paint(fur).On(Body),
            Solid.Ball(new(0, 0.58f, 0.17f), new(0.3f, 0.29f, 0.25f), 16, 10).Paint(shade).On(Body),
            Solid.Ball(new(0, 1.1f, 0.08f), new(0.3f, 0.27f, 0.26f), 18, 12).Paint(fur).On(Head),
            Solid.Ball(new(0, 1.07f, 0.19f), new(0.22f, 0.19f, 0.18f), 18, 12)
                .Picture(p => p.Z > 0.22f, p => skin.At(0.5f + p.X / 0.46f, 0.5f + (p.Y - 1.07f) / 0.4f), blue).On(Head));
        // The cones are turned at the origin and then moved, so each leans about its own foot: -1,
        // 0 and 1 give 24, 0 and -24 degrees, a fan that opens outwards. Their feet at 1.32 are
        // sunk in the head, whose top is at 1.37.
        for (int tuft = -1; tuft <= 1; tuft++)
            figure.Add(Solid.Lathe(6, (0.07f, 0), (0, 0.17f)).Turn(0, 0, tuft * -24).Move(tuft * 0.08f, 1.32f, 0.08f).Paint(fur).On(Head));
        // The horn's radius runs from 0.08 at the root to 0.01 at the tip; the added 0.01 keeps
        // the end from shrinking to nothing.
        figure.Pair(
            Solid.Tube([new(0.22f, 1.22f, 0.08f), new(0.38f, 1.28f, 0.08f), new(0.42f, 1.46f, 0.12f)], t => 0.07f * (1 - t) + 0.01f, 10, 8)
                .Paint(horn).On(Head),
            Solid.Limb(new(0.42f, 0.88f, 0), new(0.58f, 0.42f, 0.08f), 0.17f, 0.14f).Paint(fur).On(RArm),
            Solid.Ball(new(0.6f, 0.28f, 0.11f), new(0.15f, 0.14f, 0.15f), 12, 8).Paint(blue).On(RArm),
            Solid.Limb(new(0.2f, 0.34f, 0), new(0.22f, 0.14f, 0), 0.16f, 0.14f).Paint(fur).On(RLeg),
            Solid.Ball(new(0.23f, 0.06f, 0.09f), new(0.15f, 0.07f, 0.21f), 12, 8).Paint(blue).On(RLeg));
        return figure.Build(Motions(Toddle, 0), (new(0, 0.7f, 0), new(1.3f, 1.4f, 0.9f)));
    }

    /// <summary>A small red stoker with a shovel.</summary>
    public static ModelData Imp()
    {
        const uint hide = 0xE8603C;
        var figure = new Figure("imp",
            Rig(0.34f, new(0, 0.6f, 0), ("R Leg", new(0.09f, 0.26f, 0)), ("R Arm", new(0.17f, 0.5f, 0))),
            new(Face(new(hide, 0.2f, 1.4f, 0.5f, true, 2, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 red = skin.Color(hide), coal = skin.Color(0x342C38), wood = skin.Color(0x8A5A38), steel = skin.Color(0x9AA0B4),
            ember = skin.Color(0xFFD24A);
        // The shovel goes through Add and not Pair, so one hand holds it. Its shaft passes the
        // right hand: at Z 0.11 it is at height 0.33, and the hand ends at 0.35. The ember drop
        // starts at 0.46, a little below the end of the tail at 0.48, which hides the join.
        figure.Add(
            Solid.Ball(new(0, 0.78f, 0), new(0.28f, 0.24f, 0.24f), 20, 14)
                .Picture(p => p.Z > 0.05f, p => skin.At(0.5f + p.X / 0.58f, 0.5f + (p.Y - 0.78f) / 0.5f), red).On(Head),
            Solid.Lathe(16, (0, 0.2f), (0.2f, 0.22f), (0.19f, 0.42f), (0.12f, 0.56f), (0, 0.58f)).Paint(coal).On(Body),
            Solid.Tube([new(0, 0.28f, -0.15f), new(0, 0.24f, -0.36f), new(0, 0.48f, -0.44f)], t => 0.03f - 0.012f * t, 8,
                8).Paint(red).On(Body),
            Solid.Lathe(8, (0, 0), (0.06f, 0.05f), (0, 0.17f)).Move(0, 0.46f, -0.44f).Paint(ember).On(Body),
            Solid.Limb(new(0.3f, 0.2f, 0), new(0.3f, 0.62f, 0.36f), 0.022f, 0.022f).Paint(wood).On(RArm),
            Solid.Ball(new(0.3f, 0.7f, 0.43f), new(0.025f, 0.13f, 0.13f), 10, 6).Paint(steel).On(RArm));
        figure.Pair(
            Solid.Lathe(8, (0.06f, 0), (0, 0.2f)).Turn(0, 0, -18).Move(0.13f, 0.96f, 0).Paint(ember).On(Head),
            Solid.Lathe(8, (0.08f, 0), (0, 0.22f)).Size(1, 1, 0.4f).Turn(0, 0, -72).Move(0.24f, 0.8f, 0).Paint(red).On(Head),
            Solid.Limb(new(0.16f, 0.49f, 0), new(0.29f, 0.35f, 0.11f), 0.045f, 0.05f).Paint(red).On(RArm),
            Solid.Limb(new(0.09f, 0.24f, 0), new(0.1f, 0.07f, 0), 0.05f, 0.045f).Paint(red).On(RLeg),
            Solid.Ball(new(0.1f, 0.04f, 0.04f), new(0.07f, 0.045f, 0.11f), 10, 6).Paint(coal).On(RLeg));
        return figure.Build(Motions(Toddle, 0), (new(0, 0.55f, 0), new(0.7f, 1.1f, 0.7f)));
    }

    /// <summary>An iron stove on legs: its grate is its mouth, and its hands are hammers.</summary>
    public static ModelData Furnace()
    {
        const uint metal = 0x8A8498;
        var figure = new Figure("furnace",
            Rig(0.50f, new(0, 0.9f, 0), ("R Leg", new(0.22f, 0.3f, 0)), ("R Arm", new(0.44f, 0.76f, 0))),
            new(Face(new(metal, 0.2f, 1.4f, 0.46f, true, 1, 0xC83A14, false))));
        var skin = figure.Skin;
        Vector2 iron = skin.Color(metal), dark = skin.Color(0x443C50), brass = skin.Color(0xE0A040), fire = skin.Color(0xFFB030);
        // Three balls lie inside one another, and the grate works by how far each comes forward:
        // dark to 0.40, brass to 0.42, fire to 0.45. Shift one and a ring may vanish behind its
        // neighbour. The chimney's profile already holds its final heights, so it needs no Move.
        figure.Add(
            Solid.Ball(new(0, 0.58f, 0), new(0.46f, 0.38f, 0.4f), 22, 14).Paint(dark).On(Body),
            Solid.Ball(new(0, 0.56f, 0.27f), new(0.29f, 0.22f, 0.15f), 16, 10).Paint(brass).On(Body),
            Solid.Ball(new(0, 0.56f, 0.32f), new(0.23f, 0.165f, 0.13f), 16, 10).Paint(fire).On(Body),
            Solid.Lathe(20, (0.26f, 0.84f), (0.35f, 0.85f), (0.35f, 0.91f), (0.26f, 0.92f)).Paint(brass).On(Body),
            Solid.Ball(new(0, 1.04f, 0.02f), new(0.29f, 0.23f, 0.27f), 20, 12)
                .Picture(p => p.Z > 0.08f, p => skin.At(0.5f + p.X / 0.58f, 0.5f + (p.Y - 1.04f) / 0.46f), iron).On(Head),
            Solid.Lathe(12, (0.09f, 1.2f), (0.09f, 1.4f), (0.14f, 1.42f), (0.14f, 1.47f), (0, 1.47f)).Paint(dark).On(Head),
            Solid.Lathe(8, (0.1f, 1.47f), (0.11f, 1.53f), (0, 1.7f)).Paint(fire).On(Head));
        // The bars stand at Z 0.43 with radius 0.02, so their fronts reach 0.45, level with the
        // foremost point of the fire. Further back the fire would swallow them.
        for (int bar = -1; bar <= 1; bar++)
            figure.Add(Solid.Limb(new(bar * 0.1f, 0.43f, 0.43f), new(bar * 0.1f, 0.69f, 0.43f), 0.02f, 0.02f).Paint(dark).On(Body));
        // The arm ends at height 0.46, inside the hammer block, whose top is at 0.38 + 0.11 =
        // 0.49, so no gap opens between the two.
        figure.Pair(
            Solid.Ball(new(0.45f, 0.76f, 0), new(0.11f), 12, 8).Paint(brass).On(RArm),
            Solid.Limb(new(0.47f, 0.74f, 0), new(0.62f, 0.46f, 0.06f), 0.05f, 0.05f).Paint(iron).On(RArm),
            Solid.Block(new(0.64f, 0.38f, 0.08f), new(0.22f, 0.22f, 0.42f), 0.3f).Paint(iron).On(RArm),
            Solid.Limb(new(0.22f, 0.3f, 0), new(0.27f, 0.08f, 0), 0.07f, 0.06f).Paint(iron).On(RLeg),
            Solid.Ball(new(0.28f, 0.05f, 0.05f), new(0.13f, 0.06f, 0.17f), 12, 6).Paint(brass).On(RLeg));
        return figure.Build(Motions(Toddle, 0), (new(0, 0.75f, 0), new(1.3f, 1.5f, 0.9f)));
    }
}
