/*
 * Builds the monsters of the desert road from painted solids, one method for each, with no state
 * between them beyond the bone names. A method sets up a rig and a face, takes its colours from
 * the skin, adds single parts with Add and right-side parts with Pair, then calls Build. Cactus,
 * mummy and captain have leg and arm joints and move by Toddle; scarab and sphinx have fore and
 * hind joints and move by Trot. The bone a part is tied to must be one its own rig provides.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Who bars the caravan road of the expedition.</summary>
static class Desert
{
    /// <summary>
    /// The rigs below name the same bones without the prefix, so a part tied to RLeg needs an "R
    /// Leg" entry in the rig of its method.
    /// </summary>
    const string RLeg = "Bip001 R Leg", RArm = "Bip001 R Arm", RFore = "Bip001 R Fore", RHind = "Bip001 R Hind";

    /// <summary>A saguaro with raised arms, thorns and a flower.</summary>
    public static ModelData Cactus()
    {
        // Used for the face and for the green of the body, so the picture melts into the head.
        const uint hide = 0x5AB060;
        var figure = new Figure("cactus",
            Rig(0.4f, new(0, 0.8f, 0), ("R Leg", new(0.12f, 0.16f, 0)), ("R Arm", new(0.28f, 0.6f, 0))),
            new(Face(new(hide, 0.19f, 1.35f, 0.5f, true, 2, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 green = skin.Color(hide), rib = skin.Color(0x3C8A4C), thorn = skin.Color(0xFFF3D2), pink = skin.Color(0xFF6FA4), yellow = skin.Color(0xFFD84A);
        // Body and head are two lathes of the same 0.31 radius that overlap between Y 0.68 and
        // 0.7, so no gap shows at the seam when the head moves on its own bone.
        figure.Add(
            Solid.Lathe(24, (0.1f, 0.1f), (0.26f, 0.14f), (0.31f, 0.34f), (0.31f, 0.7f)).Paint(green).On(Body),
            Solid.Lathe(24, (0.31f, 0.68f), (0.32f, 0.9f), (0.29f, 1.12f), (0.2f, 1.26f), (0, 1.32f))
                .Picture(p => p.Z > 0.08f, p => skin.At(0.5f + p.X / 0.62f, 0.5f + (p.Y - 0.92f) / 0.56f), green).On(Head),
            Solid.Ball(0, 1.36f, 0, 0.06f).Paint(yellow).On(Head));
        // A petal is placed 0.11 in front of the axis and then turned about it, which spreads six
        // of them in a ring 60 degrees apart. Turning before placing would stack them at the
        // front.
        for (int i = 0; i < 6; i++)
            figure.Add(Solid.Ball(new(0, 1.34f, 0.11f), new(0.06f, 0.03f, 0.085f), 10, 6).Turn(0, i * 60, 0).Paint(pink).On(Head));
        for (int i = 0; i < 10; i++)
        {
            // Ten ribs stand 36 degrees apart. The 18 shifts them by half a step, so they run from
            // 18 to 342 and the middle of the front falls between two ribs.
            float angle = i * 36 + 18;
            figure.Add(Solid.Limb(new(0, 0.2f, 0.29f), new(0, 0.66f, 0.315f), 0.02f, 0.02f, 6).Turn(0, angle, 0).Paint(rib).On(Body));
            // Thorns sit on the rib at heights 0.28, 0.44 and 0.60. The order matters: the cone is
            // first laid flat to point forward, then moved out to the surface at 0.31, and only
            // then swung round to the angle of its rib.
            for (int row = 0; row < 3; row++)
                figure.Add(Solid.Lathe(5, (0.018f, 0), (0, 0.09f)).Turn(90, 0, 0).Move(0, 0.28f + row * 0.16f, 0.31f).Turn(0, angle, 0).Paint(thorn).On(Body));
        }
        // The ball at the end of the arm has the tube's own radius of 0.1 and closes it with a
        // round tip. The thorns start just under the skin: the arm's outer side is at X 0.54 + 0.1
        // = 0.64 and the first thorn begins at 0.63.
        figure.Pair(
            Solid.Tube([new(0.26f, 0.56f, 0), new(0.46f, 0.54f, 0.02f), new(0.54f, 0.66f, 0.03f), new(0.54f, 0.94f, 0.03f)], _ => 0.1f, 12, 14).Paint(green).On(RArm),
            Solid.Ball(0.54f, 0.94f, 0.03f, 0.1f).Paint(green).On(RArm),
            Solid.Lathe(5, (0.02f, 0), (0, 0.1f)).Turn(0, 0, -90).Move(0.63f, 0.74f, 0.03f).Paint(thorn).On(RArm),
            Solid.Lathe(5, (0.02f, 0), (0, 0.1f)).Turn(0, 0, -70).Move(0.62f, 0.88f, 0.03f).Paint(thorn).On(RArm),
            Solid.Lathe(5, (0.02f, 0), (0, 0.1f)).Turn(90, 0, 0).Move(0.54f, 0.82f, 0.12f).Paint(thorn).On(RArm),
            Solid.Ball(new(0.13f, 0.06f, 0.04f), new(0.11f, 0.08f, 0.15f), 12, 8).Paint(rib).On(RLeg));
        // The two vectors fit a centre and a size: 0.68 plus or minus half of 1.36 runs from the
        // ground to 1.36 in height. Adjust them when the figure grows.
        return figure.Build(Motions(Toddle, 0), (new(0, 0.68f, 0), new(1.2f, 1.36f, 0.7f)));
    }

    /// <summary>A beetle under a shining shell, with the sun between its horns.</summary>
    public static ModelData Scarab()
    {
        const uint hide = 0x2A6E86;
        // The rig has two pairs of joints for three pairs of legs; the parts below decide which
        // leg follows which joint.
        var figure = new Figure("scarab",
            Rig(0.34f, new(0, 0.36f, 0.36f), ("R Fore", new(0.26f, 0.26f, 0.2f)), ("R Hind", new(0.3f, 0.26f, -0.2f))),
            new(Face(new(hide, 0.2f, 1.3f, 0.5f, true, 1, 0xFFE8A0, false))));
        var skin = figure.Skin;
        Vector2 shell = skin.Color(0xFFC23A), seam = skin.Color(0xA8642A), blue = skin.Color(hide), leg = skin.Color(0x1F4258), sun = skin.Color(0xFF6A3C);
        // The shell is a full ball with its points below Y 0.36 lifted to that height, so it ends
        // in a flat edge around the dark body. The seam follows the ridge half sunk: the shell's
        // top is at 0.4 + 0.34 = 0.74, and the tube there is centred on 0.755 with a radius of
        // 0.018.
        figure.Add(
            Solid.Ball(new(0, 0.32f, -0.06f), new(0.38f, 0.2f, 0.46f), 20, 12).Paint(leg).On(Body),
            Solid.Ball(new(0, 0.4f, -0.12f), new(0.43f, 0.34f, 0.46f), 24, 14).Map(p => p with { Y = MathF.Max(p.Y, 0.36f) }).Paint(shell).On(Body),
            Solid.Ball(new(0, 0.41f, 0.2f), new(0.36f, 0.25f, 0.16f), 20, 12).Paint(blue).On(Body),
            Solid.Tube([new(0, 0.68f, 0.12f), new(0, 0.755f, -0.12f), new(0, 0.68f, -0.38f), new(0, 0.42f, -0.58f)], _ => 0.018f, 8, 16).Paint(seam).On(Body),
            Solid.Ball(new(0, 0.4f, 0.4f), new(0.25f, 0.2f, 0.19f), 20, 14)
                .Picture(p => p.Z > 0.44f, p => skin.At(0.5f + p.X / 0.5f, 0.5f + (p.Y - 0.4f) / 0.42f), blue).On(Head),
            Solid.Ball(0, 0.86f, 0.46f, 0.12f).Paint(sun).On(Head));
        // Front and rear legs hang on the fore bone and the middle ones on the hind bone, so six
        // legs can use a gait for four. The rear legs thus turn about the fore joint at Z 0.2, not
        // about their own roots. Radii shrink along t from 0 to 1: a horn goes from 0.05 to 0.015,
        // a leg from 0.05 to 0.025.
        figure.Pair(
            Solid.Tube([new(0.1f, 0.54f, 0.46f), new(0.25f, 0.68f, 0.5f), new(0.24f, 0.88f, 0.48f), new(0.14f, 1.0f, 0.46f)], t => 0.05f - 0.035f * t, 10, 12).Paint(shell).On(Head),
            Solid.Ball(new(0.22f, 0.62f, -0.1f), new(0.06f, 0.04f, 0.09f), 10, 6).Paint(sun).On(Body),
            Solid.Tube([new(0.28f, 0.28f, 0.2f), new(0.5f, 0.34f, 0.3f), new(0.54f, 0.03f, 0.36f)], t => 0.05f - 0.025f * t, 8, 10).Paint(leg).On(RFore),
            Solid.Tube([new(0.34f, 0.28f, -0.04f), new(0.56f, 0.34f, -0.04f), new(0.62f, 0.03f, -0.04f)], t => 0.05f - 0.025f * t, 8, 10).Paint(leg).On(RHind),
            Solid.Tube([new(0.3f, 0.28f, -0.26f), new(0.52f, 0.34f, -0.36f), new(0.56f, 0.03f, -0.44f)], t => 0.05f - 0.025f * t, 8, 10).Paint(leg).On(RFore));
        return figure.Build(Motions(Trot, 0), (new(0, 0.48f, 0), new(1.1f, 0.96f, 1.1f)));
    }

    /// <summary>Wrapped from head to foot, with loose ends and one glowing look.</summary>
    public static ModelData Mummy()
    {
        // Colours the skin behind the eyes and also the feet, through night.
        const uint dark = 0x4A3A4C;
        var figure = new Figure("mummy",
            Rig(0.42f, new(0, 0.76f, 0), ("R Leg", new(0.11f, 0.34f, 0)), ("R Arm", new(0.22f, 0.62f, 0))),
            new(Face(new(dark, 0.2f, 1.5f, 0.5f, true, 3, 0x8FF0C0, false))));
        var skin = figure.Skin;
        Vector2 cloth = skin.Color(0xF0E4C4), fold = skin.Color(0xCDB88C), night = skin.Color(dark), gold = skin.Color(0xF0BC4A), blue = skin.Color(0x3F7AC8);
        // The face shows only in a slit: points must be in front of Z 0.12 and within 0.1 of Y
        // 0.95, so from 0.85 to 1.05. The picture is still scaled to the whole head, hence only
        // its middle, 0.3 to 0.7 of the height, appears; the rest is cloth. Changing the 0.1 opens
        // or closes the wrapping without stretching the eyes.
        figure.Add(
            Solid.Ball(new(0, 0.96f, 0), new(0.29f, 0.29f, 0.27f), 22, 16)
                .Picture(p => p.Z > 0.12f && MathF.Abs(p.Y - 0.95f) < 0.1f, p => skin.At(0.5f + p.X / 0.58f, 0.5f + (p.Y - 0.95f) / 0.5f), cloth).On(Head),
            Solid.Lathe(18, (0, 0.26f), (0.2f, 0.28f), (0.21f, 0.46f), (0.23f, 0.62f), (0.14f, 0.72f), (0, 0.73f)).Size(1, 1, 0.85f).Paint(cloth).On(Body),
            Solid.Lathe(20, (0.16f, 0.62f), (0.27f, 0.6f), (0.25f, 0.68f), (0.15f, 0.74f)).Size(1, 1, 0.9f).Paint(gold).On(Body),
            Solid.Ball(new(0, 0.63f, 0.22f), new(0.05f, 0.055f, 0.03f), 10, 8).Paint(blue).On(Body));
        // Bands around, each a little askew.
        foreach (var (y, radius, lean) in new[] { (1.16f, 0.215f, 8f), (1.09f, 0.268f, -6f), (0.82f, 0.262f, 7f), (0.75f, 0.21f, -8f) })
            figure.Add(Solid.Lathe(20, (radius - 0.02f, -0.02f), (radius + 0.012f, -0.014f), (radius + 0.012f, 0.014f), (radius - 0.02f, 0.02f)).Size(1, 1, 0.94f)
                .Turn(0, 0, lean).Move(0, y, 0).Paint(fold).On(Head));
        // These bands reach 0.232, slightly more than the trunk's radius at their heights, so they
        // lie on top of the cloth. They are tilted while still at the origin and lifted
        // afterwards; the other way round, the tilt would also push them sideways.
        foreach (var (y, lean) in new[] { (0.54f, 10f), (0.45f, -8f), (0.36f, 9f) })
            figure.Add(Solid.Lathe(18, (0.2f, -0.018f), (0.232f, -0.012f), (0.232f, 0.012f), (0.2f, 0.018f)).Size(1, 1, 0.86f).Turn(0, 0, lean).Move(0, y, 0)
                .Paint(fold).On(Body));
        // A loose end at the back of the head, tied to the head bone so that it follows its turns,
        // and narrowing from 0.035 to 0.023.
        figure.Add(Solid.Tube([new(0.14f, 1.12f, -0.2f), new(0.24f, 1.0f, -0.4f), new(0.18f, 0.82f, -0.52f), new(0.3f, 0.7f, -0.6f)], t => 0.035f - 0.012f * t, 6, 12)
            .Paint(cloth).On(Head));
        // The arms are modelled stretched forward, from Z 0 to 0.3, so the rest pose already has
        // the reach. The arm's wrapping is turned by 84 degrees to bring the ring's axis, upright
        // at first, nearly in line with the forearm.
        figure.Pair(
            Solid.Limb(new(0.22f, 0.64f, 0), new(0.3f, 0.6f, 0.3f), 0.075f, 0.06f).Paint(cloth).On(RArm),
            Solid.Lathe(12, (0.06f, -0.02f), (0.085f, -0.014f), (0.085f, 0.014f), (0.06f, 0.02f)).Turn(84, 0, 0).Move(0.27f, 0.615f, 0.18f).Paint(fold).On(RArm),
            Solid.Ball(0.31f, 0.6f, 0.35f, 0.078f).Paint(fold).On(RArm),
            Solid.Tube([new(0.3f, 0.55f, 0.3f), new(0.33f, 0.42f, 0.32f), new(0.3f, 0.3f, 0.28f)], t => 0.026f - 0.01f * t, 6, 8).Paint(cloth).On(RArm),
            Solid.Limb(new(0.11f, 0.32f, 0), new(0.12f, 0.08f, 0), 0.085f, 0.075f).Paint(cloth).On(RLeg),
            Solid.Lathe(12, (0.07f, -0.018f), (0.094f, -0.012f), (0.094f, 0.012f), (0.07f, 0.018f)).Turn(0, 0, 9).Move(0.115f, 0.2f, 0).Paint(fold).On(RLeg),
            Solid.Ball(new(0.125f, 0.05f, 0.045f), new(0.085f, 0.05f, 0.12f), 10, 8).Paint(night).On(RLeg));
        return figure.Build(Motions(Toddle, 0), (new(0, 0.62f, 0.05f), new(0.8f, 1.25f, 0.8f)));
    }

    /// <summary>A lion of sandstone with a striped headcloth.</summary>
    public static ModelData Sphinx()
    {
        const uint stone = 0xE8C088;
        // The tail joint lies near the first point of the tail tube, (0, 0.6, -0.58), so the tail
        // bends at its root.
        var figure = new Figure("sphinx",
            Rig(0.5f, new(0, 0.84f, 0.34f), ("R Fore", new(0.2f, 0.36f, 0.3f)), ("R Hind", new(0.22f, 0.36f, -0.34f)), ("Tail", new(0, 0.6f, -0.56f))),
            new(Face(new(stone, 0.18f, 1.25f, 0.48f, true, 1, 0x1F3F70, false))));
        var skin = figure.Skin;
        Vector2 sand = skin.Color(stone), dark = skin.Color(0xB98A54), blue = skin.Color(0x2F62B8), gold = skin.Color(0xFFC83D);
        // The face begins beyond Z 0.42, the same depth at which the foremost stripe of the cloth
        // is cut off. Keep the two equal, or the cloth covers the face or bare stone shows between
        // them. Further stripes are wider, lower and cut 0.055 further back, so a rim of each
        // stays visible behind the one before.
        figure.Add(
            Solid.Ball(new(0, 0.54f, -0.1f), new(0.35f, 0.3f, 0.52f), 22, 14).Paint(sand).On(Body),
            Solid.Ball(new(0, 0.64f, 0.24f), new(0.32f, 0.32f, 0.24f), 20, 12).Paint(sand).On(Body),
            Solid.Lathe(20, (0.2f, 0.7f), (0.35f, 0.66f), (0.33f, 0.74f), (0.2f, 0.84f)).Move(0, 0, 0.26f).Paint(gold).On(Body),
            Solid.Ball(new(0, 1.05f, 0.38f), new(0.27f, 0.27f, 0.24f), 22, 16)
                .Picture(p => p.Z > 0.42f, p => skin.At(0.5f + p.X / 0.54f, 0.5f + (p.Y - 1.03f) / 0.54f), sand).On(Head),
            Solid.Lathe(10, (0.035f, 0), (0.045f, 0.08f), (0, 0.12f)).Turn(8, 0, 0).Move(0, 0.76f, 0.55f).Paint(blue).On(Head),
            Solid.Tube([new(0, 1.24f, 0.58f), new(0, 1.36f, 0.66f), new(0, 1.46f, 0.58f)], t => 0.045f - 0.02f * t, 8, 8).Paint(gold).On(Head),
            Solid.Tube([new(0, 0.6f, -0.58f), new(0.08f, 0.72f, -0.8f), new(0.02f, 0.98f, -0.84f)], _ => 0.04f, 8, 10).Paint(sand).On(Tail),
            Solid.Ball(0.02f, 1.02f, -0.84f, 0.085f).Paint(blue).On(Tail));
        // The cloth: stripes of blue and gold over the head, two lappets in front.
        for (int i = 0; i < 6; i++)
            figure.Add(Solid.Ball(new(0, 1.08f, 0.32f - i * 0.028f), new(0.31f + i * 0.012f, 0.285f - i * 0.012f, 0.2f), 22, 12)
                .Map(p => p with { Z = MathF.Min(p.Z, 0.42f - i * 0.055f) }).Paint(i % 2 == 0 ? gold : blue).On(Head));
        // The blocks step down by 0.085 and are 0.09 high, so they overlap slightly and read as
        // one strip. They go from Y 1.04 to 0.70, drift outwards a little, and turn with the head
        // they are tied to.
        for (int i = 0; i < 5; i++)
            figure.Pair(Solid.Block(new(0.285f + i * 0.008f, 1.04f - i * 0.085f, 0.39f), new(0.13f, 0.09f, 0.13f), 0.3f).Paint(i % 2 == 0 ? gold : blue).On(Head));
        figure.Pair(
            Solid.Limb(new(0.2f, 0.42f, 0.3f), new(0.21f, 0.1f, 0.32f), 0.12f, 0.1f).Paint(sand).On(RFore),
            Solid.Ball(new(0.21f, 0.07f, 0.38f), new(0.12f, 0.075f, 0.17f), 12, 8).Paint(dark).On(RFore),
            Solid.Limb(new(0.22f, 0.42f, -0.34f), new(0.24f, 0.1f, -0.36f), 0.15f, 0.1f).Paint(sand).On(RHind),
            Solid.Ball(new(0.24f, 0.07f, -0.3f), new(0.12f, 0.075f, 0.17f), 12, 8).Paint(dark).On(RHind));
        return figure.Build(Motions(Trot, 0), (new(0, 0.7f, 0), new(0.9f, 1.4f, 1.4f)));
    }

    /// <summary>The captain of the old watch: a plumed helmet, a torn cloak, a greatsword, and a lantern that has gone cold.</summary>
    public static ModelData Captain()
    {
        // Shared by the face and the bare bone of skull and arms.
        const uint bone = 0xD8ECE0;
        // The rig lists right-side joints only, yet the lantern below is tied to the left arm by
        // its full name: the left bones come from the right ones.
        var figure = new Figure("captain",
            Rig(0.5f, new(0, 0.92f, 0), ("R Leg", new(0.13f, 0.42f, 0)), ("R Arm", new(0.29f, 0.82f, 0))),
            new(Face(new(bone, 0.19f, 1.5f, 0.5f, true, 2, 0x0F6A62, false))));
        var skin = figure.Skin;
        Vector2 white = skin.Color(bone), steel = skin.Color(0x4A5878), dark = skin.Color(0x2A3248), gold = skin.Color(0xE8B04A), cloak = skin.Color(0x8A2436),
            ghost = skin.Color(0x7FF0D0), blade = skin.Color(0xC8DCE8);
        // The helmet's lower edge depends on depth: points in front of Z 0.05 are lifted to 1.2,
        // which frees the face, the others only to 1.0, which covers the neck. The plume's radius
        // is 0.035 at both ends and 0.11 halfway, by the sine. The cloak starts as a full skirt,
        // down the outside and up the inside for thickness; points in front of Z -0.02 are pressed
        // onto that plane, so it hangs only at the back. Sword and lantern are single parts, one
        // for each hand.
        figure.Add(
            Solid.Ball(new(0, 1.1f, 0.01f), new(0.25f, 0.25f, 0.235f), 20, 14)
                .Picture(p => p.Z > 0.06f, p => skin.At(0.5f + p.X / 0.52f, 0.5f + (p.Y - 1.1f) / 0.52f), white).On(Head),
            Solid.Ball(new(0, 1.16f, -0.02f), new(0.29f, 0.27f, 0.28f), 22, 14).Map(p => p with { Y = MathF.Max(p.Y, p.Z > 0.05f ? 1.2f : 1.0f) }).Paint(steel).On(Head),
            Solid.Lathe(22, (0.25f, -0.02f), (0.315f, -0.014f), (0.31f, 0.025f), (0.25f, 0.03f)).Size(1, 1, 0.97f).Move(0, 1.2f, -0.01f).Paint(gold).On(Head),
            // The plume stands from the brow to the neck.
            Solid.Tube([new(0, 1.42f, 0.2f), new(0, 1.62f, 0.06f), new(0, 1.6f, -0.2f), new(0, 1.32f, -0.4f), new(0, 1.06f, -0.42f)], t => 0.035f + 0.075f * MathF.Sin(MathF.PI * t), 10, 18)
                .Size(0.8f, 1, 1).Paint(cloak).On(Head),
            Solid.Lathe(18, (0.2f, 0.4f), (0.27f, 0.4f), (0.2f, 0.56f), (0.25f, 0.78f), (0.16f, 0.9f), (0, 0.92f)).Size(1, 1, 0.85f).Paint(steel).On(Body),
            Solid.Lathe(18, (0.19f, 0.53f), (0.225f, 0.535f), (0.225f, 0.585f), (0.19f, 0.59f)).Size(1, 1, 0.88f).Paint(gold).On(Body),
            Solid.Ball(new(0, 0.74f, 0.2f), new(0.07f, 0.07f, 0.035f), 12, 8).Paint(ghost).On(Body),
            Solid.Lathe(18, (0.2f, 0), (0.34f, -0.62f), (0.31f, -0.62f), (0.17f, 0)).Map(p => new(p.X * 1.15f, p.Y, p.Z > -0.02f ? -0.02f : p.Z * 1.1f))
                .Move(0, 0.88f, -0.08f).Paint(cloak).On(Body),
            // A greatsword, held upright.
            Solid.Plate([new(-0.07f, 0), new(0.07f, 0), new(0.085f, 0.7f), new(0, 0.92f), new(-0.085f, 0.7f)], 0.04f, 0.04f).Turn(12, 0, 0).Move(0.45f, 0.66f, 0.26f).Paint(blade).On(RArm),
            Solid.Block(new(0.45f, 0.65f, 0.255f), new(0.3f, 0.06f, 0.06f), 0.4f).Paint(gold).On(RArm),
            Solid.Limb(new(0.45f, 0.44f, 0.2f), new(0.45f, 0.64f, 0.25f), 0.026f, 0.026f).Paint(dark).On(RArm),
            // The lantern of the watch.
            Solid.Lathe(8, (0, -0.12f), (0.08f, -0.11f), (0.08f, 0.05f), (0.1f, 0.06f), (0, 0.14f)).Move(-0.46f, 0.34f, 0.14f).Paint(dark).On("Bip001 L Arm"),
            Solid.Ball(new(-0.46f, 0.31f, 0.14f), new(0.088f, 0.05f, 0.088f), 10, 8).Paint(ghost).On("Bip001 L Arm"));
        // The hand at (0.45, 0.53, 0.19) closes around the sword's grip, which runs from Y 0.44 to
        // 0.64 at the same X. Moving the hand means moving blade, guard and grip as well.
        figure.Pair(
            Solid.Ball(new(0.29f, 0.84f, 0), new(0.15f, 0.11f, 0.15f), 14, 8).Paint(steel).On(RArm),
            Solid.Lathe(8, (0.05f, 0), (0, 0.17f)).Turn(0, 0, -42).Move(0.35f, 0.9f, 0).Paint(gold).On(RArm),
            Solid.Limb(new(0.3f, 0.8f, 0), new(0.43f, 0.55f, 0.14f), 0.065f, 0.055f).Paint(white).On(RArm),
            Solid.Ball(0.45f, 0.53f, 0.19f, 0.075f).Paint(dark).On(RArm),
            Solid.Limb(new(0.13f, 0.42f, 0), new(0.14f, 0.1f, 0), 0.075f, 0.07f).Paint(dark).On(RLeg),
            Solid.Ball(new(0.145f, 0.06f, 0.05f), new(0.09f, 0.06f, 0.14f), 12, 8).Paint(steel).On(RLeg));
        return figure.Build(Motions(Toddle, 0), (new(0, 0.8f, 0), new(0.9f, 1.6f, 0.8f)));
    }
}
