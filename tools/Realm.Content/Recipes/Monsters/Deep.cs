/*
 * Builds the underground monsters in code out of simple solids, given in model space, painted, and
 * tied to a bone with On. Both methods go the same way: the rig fixes the joints, the skin hands
 * out texture points for the paints, Add takes single parts, Pair takes right-side parts that
 * serve both sides, and Build closes with the motions and bounds. They share nothing but the bone
 * names, so a model depends only on the colours passed in.
 */
using Realm.Content.Drawing;
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>What waits under the ground.</summary>
static class Deep
{
    const string RLeg = "Bip001 R Leg", RArm = "Bip001 R Arm";

    /// <summary>A small guard of bones with a helmet and a club.</summary>
    public static ModelData Bones(uint cloth = 0x7A4AA8)
    {
        // The face picture and the plain part of the skull both take this colour, so no edge shows
        // where the picture stops.
        const uint bone = 0xF3EBD8;
        // Joints and parts share one space. The leg joint at (0.10, 0.34) sits at the top of the
        // leg limb, which starts at (0.10, 0.32), so move both together or the leg swings off its
        // hip.
        var figure = new Figure("bones",
            Rig(0.42f, new(0, 0.76f, 0), ("R Leg", new(0.10f, 0.34f, 0)), ("R Arm", new(0.20f, 0.62f, 0))),
            new(Face(new(bone, 0.19f, 1.6f, 0.50f, true, 2, 0x30203F, false))));
        var skin = figure.Skin;
        // Color returns a point in the texture, not a colour, which is why Picture can mix these
        // values with points of the face from At.
        Vector2 white = skin.Color(bone), robe = skin.Color(cloth), steel = skin.Color(0x8E9AB8), gold = skin.Color(0xF0BC4A),
            wood = skin.Color(0x7A5236), dark = skin.Color(0x4A3A5C);
        // Skull points with Z above 0.06 get the face, centred on X 0 and Y 0.90. The helmet is a
        // whole ball whose lower points are lifted to Y 0.985, which leaves a dome with a flat
        // base behind the gold rim. The club goes through Add, not Pair, so only the right hand
        // holds one.
        figure.Add(
            Solid.Ball(new(0, 0.90f, 0.01f), new(0.27f, 0.25f, 0.25f), 20, 14)
                .Picture(p => p.Z > 0.06f, p => skin.At(0.5f + p.X / 0.56f, 0.5f + (p.Y - 0.90f) / 0.52f), white).On(Head),
            Solid.Ball(new(0, 0.97f, -0.015f), new(0.30f, 0.25f, 0.285f), 22, 12).Map(p => p with { Y = MathF.Max(p.Y, 0.985f) })
                .Paint(steel).On(Head),
            Solid.Lathe(22, (0.27f, -0.02f), (0.325f, -0.015f), (0.32f, 0.025f), (0.27f, 0.03f)).Size(1, 1, 0.96f).Move(0, 0.985f, -0.015f)
                .Paint(gold).On(Head),
            Solid.Lathe(10, (0.05f, 0), (0, 0.16f)).Move(0, 1.19f, -0.015f).Paint(gold).On(Head),
            Solid.Lathe(18, (0.26f, 0.26f), (0.235f, 0.30f), (0.17f, 0.48f), (0.175f, 0.60f), (0.13f, 0.68f), (0, 0.70f)).Size(1, 1, 0.85f)
                .Paint(robe).On(Body),
            Solid.Lathe(18, (0.155f, 0.44f), (0.19f, 0.445f), (0.19f, 0.49f), (0.155f, 0.495f)).Size(1, 1, 0.87f).Paint(dark).On(Body),
            Solid.Limb(new(0.36f, 0.36f, 0.10f), new(0.36f, 0.62f, 0.44f), 0.03f, 0.05f).Paint(wood).On(RArm),
            Solid.Ball(new(0.36f, 0.68f, 0.52f), new(0.12f, 0.12f, 0.13f), 12, 8).Paint(wood).On(RArm));
        // Spikes of the club: four point sideways at 0, 90, 180 and 270 degrees, the last two are
        // pitched by -90 and 90. A spike starts 0.10 from the centre, inside the 0.12 ball, and
        // ends at 0.18. The final Move must repeat the centre of that ball.
        for (int i = 0; i < 6; i++)
            figure.Add(Solid.Lathe(6, (0.03f, 0), (0, 0.08f)).Turn(90, 0, 0).Move(0, 0, 0.10f).Turn(i < 4 ? 0 : i == 4 ? -90 : 90, i * 90, 0)
                .Move(0.36f, 0.68f, 0.52f).Paint(steel).On(RArm));
        figure.Pair(
            Solid.Limb(new(0.20f, 0.61f, 0), new(0.34f, 0.42f, 0.05f), 0.042f, 0.038f).Paint(white).On(RArm),
            Solid.Ball(new(0.36f, 0.39f, 0.08f), new(0.062f), 10, 8).Paint(white).On(RArm),
            Solid.Ball(new(0.20f, 0.64f, 0), new(0.085f, 0.07f, 0.085f), 12, 8).Paint(steel).On(RArm),
            Solid.Limb(new(0.10f, 0.32f, 0), new(0.11f, 0.08f, 0), 0.045f, 0.042f).Paint(white).On(RLeg),
            Solid.Ball(new(0.115f, 0.05f, 0.04f), new(0.07f, 0.05f, 0.11f), 10, 8).Paint(dark).On(RLeg));
        return figure.Build(Motions(Toddle, 0), (new(0, 0.6f, 0), new(0.7f, 1.2f, 0.7f)));
    }

    /// <summary>A guardian of stones with a glowing core.</summary>
    public static ModelData Golem(uint stone = 0x8C93A8, uint glow = 0x5FE3F0)
    {
        var figure = new Figure("golem",
            Rig(0.50f, new(0, 0.94f, 0.06f), ("R Leg", new(0.17f, 0.36f, 0)), ("R Arm", new(0.42f, 0.86f, 0))),
            new(Face(new(stone, 0.19f, 1.2f, 0.46f, true, 1, 0x1B3550, false))));
        var skin = figure.Skin;
        // The dark shade is worked out from the stone argument, so a golem in another colour keeps
        // matching limbs; the moss stays green.
        Vector2 rock = skin.Color(stone),
            dark = skin.Color(Paint.Rgb(stone).Darker(0.28f)), light = skin.Color(glow),
            moss = skin.Color(0x6FB058);
        // The Map makes the trunk wider towards the shoulders: X is scaled by 0.72 at the bottom,
        // Y 0.44, and by 0.72 + 0.56 * 0.62 = 1.07 at the top, Y 1.00.
        figure.Add(
            Solid.Block(new(0, 0.72f, 0), new(0.78f, 0.56f, 0.52f), 0.5f).Map(p => p with { X = p.X * (0.72f + (p.Y - 0.44f) * 0.62f) })
                .Paint(rock).On(Body),
            Solid.Ball(new(0, 0.70f, 0.25f), new(0.10f, 0.10f, 0.06f), 6, 4).Crease(30).Paint(light).On(Body),
            Solid.Block(new(0, 1.10f, 0.07f), new(0.40f, 0.34f, 0.36f), 0.5f)
                .Picture(p => p.Z > 0.16f, p => skin.At(0.5f + p.X / 0.42f, 0.5f + (p.Y - 1.10f) / 0.36f), rock).On(Head),
            Solid.Ball(new(0.03f, 1.27f, 0.05f), new(0.20f, 0.05f, 0.17f), 14, 6).Paint(moss).On(Head));
        // The shoulder and its moss are turned about their own centres. Without that last argument
        // the turn would be about the origin and carry them away from the arm.
        figure.Pair(
            Solid.Block(new(0.47f, 0.88f, 0), new(0.32f, 0.30f, 0.34f), 0.5f).Turn(0, 0, -14, new(0.47f, 0.88f, 0)).Paint(dark).On(RArm),
            Solid.Ball(new(0.46f, 1.03f, 0), new(0.14f, 0.04f, 0.14f), 12, 6).Turn(0, 0, -14, new(0.46f, 1.03f, 0)).Paint(moss).On(RArm),
            Solid.Limb(new(0.52f, 0.76f, 0), new(0.58f, 0.56f, 0.04f), 0.075f, 0.075f).Paint(dark).On(RArm),
            Solid.Block(new(0.60f, 0.42f, 0.07f), new(0.30f, 0.34f, 0.32f), 0.5f).Paint(rock).On(RArm),
            Solid.Lathe(12, (0.13f, -0.02f), (0.165f, -0.012f), (0.165f, 0.02f), (0.13f, 0.025f)).Move(0.59f, 0.585f, 0.06f).Paint(light).On(RArm),
            Solid.Block(new(0.18f, 0.30f, 0), new(0.22f, 0.26f, 0.24f), 0.5f).Paint(dark).On(RLeg),
            Solid.Block(new(0.19f, 0.11f, 0.04f), new(0.30f, 0.22f, 0.38f), 0.5f).Paint(rock).On(RLeg));
        return figure.Build(Motions(Toddle, 0), (new(0, 0.65f, 0), new(1.2f, 1.3f, 0.9f)));
    }
}
