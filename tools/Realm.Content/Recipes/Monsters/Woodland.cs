/*
 * Builds four creatures, a mushroom, a boar, a bat and a snail, as finished models whose main
 * colours the caller may change. Each method sets up a figure with its rig and face, takes colours
 * from that figure's skin, adds the middle pieces with Add and the two-sided ones with Pair, and
 * ends in Build. Faces are laid on the front of a rounded solid whose remaining paint is the
 * ground colour of the face, so the two run together. Motion comes from Toddle, Trot or Flap,
 * except that the snail brings its own.
 */
using Realm.Content.Drawing;
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>What lives in meadow and wood.</summary>
static class Woodland
{
    /// <summary>
    /// Bone names as the solids use them: the entry in Rig with "Bip001 " in front. Pair takes
    /// right-hand names and supplies the left side.
    /// </summary>
    const string RLeg = "Bip001 R Leg", RArm = "Bip001 R Arm", RWing = "Bip001 R Wing", RFore = "Bip001 R Fore", RHind = "Bip001 R Hind",
        REar = "Bip001 R Ear";

    /// <summary>A mushroom on two feet.</summary>
    public static ModelData Mushroom(uint cap = 0xE5484D, uint spots = 0xFFF3E0, bool angry = false)
    {
        const uint stalk = 0xF7E6C8;
        var figure = new Figure("mushroom",
            Rig(0.30f, new(0, 0.62f, 0), ("R Leg", new(0.12f, 0.16f, 0)), ("R Arm", new(0.23f, 0.42f, 0))),
            new(Face(new(stalk, 0.19f, 1.25f, 0.42f, angry, 0))));
        var skin = figure.Skin;
        Vector2 pale = skin.Color(stalk), red = skin.Color(cap), white = skin.Color(spots), foot = skin.Color(0xC9A06A), gills = skin.Color(0xE8C89A);
        // Lathe points are a radius and a height. The face spans the stalk from 0.10 to 0.66,
        // hence the division by 0.56. The cap begins at the same radius as the edge of the gills,
        // 0.50, but 0.03 lower, so its rim hides the seam.
        figure.Add(
            Solid.Lathe(22, (0, 0.10f), (0.19f, 0.11f), (0.265f, 0.20f), (0.27f, 0.34f), (0.235f, 0.50f), (0.205f, 0.66f))
                .Picture(p => p.Z > 0.06f, p => skin.At(0.5f + p.X / 0.58f, (p.Y - 0.10f) / 0.56f), pale).On(Body),
            Solid.Lathe(26, (0.16f, 0.60f), (0.44f, 0.56f), (0.50f, 0.595f)).Paint(gills).On(Head),
            Solid.Lathe(26, (0.50f, 0.565f), (0.525f, 0.61f), (0.50f, 0.70f), (0.42f, 0.82f), (0.29f, 0.92f), (0.14f, 0.975f), (0, 0.99f))
                .Paint(red).On(Head));
        // Each spot is an angle round the cap in degrees, a height and a size.
        foreach (var (around, up, size) in new[]
        {
            (20f, 0.74f, 0.085f), (-48f, 0.70f, 0.07f), (82f, 0.72f, 0.08f), (150f, 0.74f, 0.09f), (-120f, 0.72f, 0.08f), (-10f, 0.90f, 0.075f),
            (110f, 0.89f, 0.06f), (-130f, 0.90f, 0.055f),
        })
        {
            // Spots sit in two rows, and these radii follow the profile of the cap: about 0.47
            // wide at height 0.74 and 0.32 at 0.90. If the cap changes shape, the spots will sink
            // or float unless these change too.
            float radius = up < 0.8f ? 0.465f : 0.32f;
            // The order matters: the spot is tilted to the slope while still at the origin, pushed
            // out to the surface, and only then swung round the stalk. The first one tilts by -22,
            // moves to Z 0.465 and swings by 20 degrees. Swung before the push, it would stay at
            // the front with the rest.
            figure.Add(Solid.Ball(default, new(size, size, 0.028f), 12, 6).Turn(up < 0.8f ? -22 : -52, 0, 0).Move(0, up, radius).Turn(0, around, 0)
                .Paint(white).On(Head));
        }
        figure.Pair(
            Solid.Ball(new(0.125f, 0.07f, 0.04f), new(0.095f, 0.075f, 0.13f), 12, 8).Paint(foot).On(RLeg),
            Solid.Limb(new(0.24f, 0.42f, 0.02f), new(0.33f, 0.32f, 0.05f), 0.05f, 0.058f).Paint(pale).On(RArm));
        return figure.Build(Motions(Toddle, 0.05f), (new(0, 0.5f, 0), new(0.95f, 1, 0.95f)));
    }

    /// <summary>A bristly boar with tusks.</summary>
    public static ModelData Boar(uint fur = 0x9A6A48, uint dark = 0x5F3F30)
    {
        var figure = new Figure("boar",
            Rig(0.46f, new(0, 0.56f, 0.32f),
                ("R Fore", new(0.17f, 0.26f, 0.22f)), ("R Hind", new(0.17f, 0.26f, -0.26f)), ("Tail", new(0, 0.56f, -0.48f)),
                ("R Ear", new(0.17f, 0.78f, 0.32f))),
            new(Face(new(fur, 0.19f, 1.15f, 0.38f, true, 3, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 brown = skin.Color(fur), deep = skin.Color(dark), snout = skin.Color(0xE0A58C), ivory = skin.Color(0xFFF3D2),
            hole = skin.Color(0x6B3A38);
        // Shade grows with height, from about 0.85 at the belly (Y 0.17) to 1.10 at the back (Y
        // 0.79). The snout is a lathe turned by 90 degrees so that its axis points forwards; its
        // front ends near Z 0.665, where the nostrils are placed.
        figure.Add(
            Solid.Ball(new(0, 0.48f, -0.07f), new(0.33f, 0.31f, 0.46f), 22, 14).Paint(brown).Shade(p => 0.78f + p.Y * 0.4f).On(Body),
            Solid.Ball(new(0, 0.56f, 0.33f), new(0.275f, 0.265f, 0.25f), 20, 14)
                .Picture(p => p.Z > 0.38f, p => skin.At(0.5f + p.X / 0.56f, 0.5f + (p.Y - 0.56f) / 0.56f), brown).On(Head),
            Solid.Lathe(16, (0.13f, 0), (0.145f, 0.08f), (0.14f, 0.14f), (0.10f, 0.16f), (0, 0.165f)).Turn(90, 0, 0).Move(0, 0.48f, 0.50f)
                .Paint(snout).On(Head),
            Solid.Tube([new(0, 0.56f, -0.50f), new(0.03f, 0.62f, -0.57f), new(-0.03f, 0.70f, -0.56f)], t => 0.028f * (1 - t * 0.6f), 8, 6)
                .Paint(deep).On(Tail));
        for (int i = 0; i < 7; i++)
        {
            // Bristles run back from Z 0.30 to -0.36, and y follows the oval of the back round its
            // centre at Z -0.07. The fourth, at Z -0.03, gets 0.774. Max keeps the root from a
            // negative number, which a longer row would reach at a ninth bristle.
            float z = 0.30f - i * 0.11f, y = 0.46f + 0.315f * MathF.Sqrt(MathF.Max(0, 1 - (z + 0.07f) * (z + 0.07f) / 0.22f));
            // The first bristle belongs to the head, so it takes a fixed height and the Head bone;
            // the curve holds only for the body. The others are sunk by 0.02 to hide their feet,
            // and the -26 degrees lean them backwards.
            figure.Add(Solid.Lathe(8, (0.062f, 0), (0.045f, 0.07f), (0, 0.17f)).Size(0.6f, 1, 1).Turn(-26, 0, 0)
                .Move(0, i == 0 ? 0.79f : y - 0.02f, z).Paint(deep).On(i == 0 ? Head : Body));
        }
        // The ear turns about a point near its own foot, given as the last argument, so it tilts
        // without leaving the head. Fore and hind legs are separate bones, and Pair makes four
        // legs out of the two.
        figure.Pair(
            Solid.Ball(new(0.05f, 0.485f, 0.66f), new(0.022f, 0.032f, 0.014f), 8, 6).Paint(hole).On(Head),
            Solid.Tube([new(0.13f, 0.42f, 0.50f), new(0.185f, 0.42f, 0.62f), new(0.18f, 0.53f, 0.68f)], t => 0.036f * (1 - t) + 0.004f, 8, 8)
                .Paint(ivory).On(Head),
            Solid.Ball(new(0.19f, 0.79f, 0.30f), new(0.07f, 0.10f, 0.035f), 10, 8).Turn(0, 20, -26, new(0.19f, 0.75f, 0.30f)).Paint(deep).On(REar),
            Solid.Limb(new(0.17f, 0.30f, 0.20f), new(0.18f, 0.09f, 0.21f), 0.09f, 0.075f).Paint(brown).On(RFore),
            Solid.Ball(new(0.18f, 0.05f, 0.22f), new(0.08f, 0.055f, 0.09f), 10, 6).Paint(deep).On(RFore),
            Solid.Limb(new(0.17f, 0.30f, -0.26f), new(0.18f, 0.09f, -0.27f), 0.095f, 0.075f).Paint(brown).On(RHind),
            Solid.Ball(new(0.18f, 0.05f, -0.26f), new(0.08f, 0.055f, 0.09f), 10, 6).Paint(deep).On(RHind));
        return figure.Build(Motions(Trot, 0), (new(0, 0.42f, 0.05f), new(0.75f, 0.85f, 1.15f)));
    }

    /// <summary>A round bat that never lands.</summary>
    public static ModelData Bat(uint fur = 0x6C5BB0, uint web = 0xA884D8)
    {
        var figure = new Figure("bat",
            Rig(0.30f, new(0, 0.34f, 0), ("R Wing", new(0.20f, 0.36f, 0)), ("R Ear", new(0.14f, 0.55f, 0))),
            new(Face(new(fur, 0.19f, 1.35f, 0.44f, true, 2, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 purple = skin.Color(fur), light = skin.Color(web), pink = skin.Color(0xF0A0B8), claw = skin.Color(0xFFF3D2);
        figure.Add(Solid.Ball(new(0, 0.32f, 0), new(0.27f, 0.26f, 0.25f), 20, 14)
            .Picture(p => p.Z > 0.05f, p => skin.At(0.5f + p.X / 0.56f, 0.5f + (p.Y - 0.32f) / 0.54f), purple).On(Body));
        // The wing is outlined from its joint at the origin. Map bends it backwards by a quarter
        // of X squared, 0.09 at the tip, and has to come before Move, since afterwards X would
        // include the 0.20 of the shoulder. Move then brings it to the joint named in Rig, set
        // back by 0.02.
        figure.Pair(
            Solid.Plate(
                [new(0, 0.08f), new(0.16f, 0.26f), new(0.34f, 0.34f), new(0.52f, 0.28f), new(0.60f, 0.10f), new(0.50f, 0.02f),
                    new(0.45f, -0.10f), new(0.34f, -0.02f), new(0.25f, -0.14f), new(0.14f, -0.03f), new(0, -0.10f)],
                0.03f, 0.02f)
                .Map(p => p with { Z = p.Z - p.X * p.X * 0.25f }).Move(0.20f, 0.36f, -0.02f).Paint(light).On(RWing),
            Solid.Tube(
                [new(0.20f, 0.42f, -0.02f), new(0.36f, 0.64f, -0.01f), new(0.56f, 0.70f, -0.05f), new(0.76f, 0.60f, -0.12f)],
                t => 0.032f * (1 - t * 0.7f), 8, 8)
                .Paint(purple).On(RWing),
            Solid.Lathe(12, (0.095f, 0), (0.07f, 0.10f), (0, 0.24f)).Size(1, 1, 0.5f).Turn(0, 0, -18).Move(0.14f, 0.50f, 0).Paint(purple).On(REar),
            Solid.Lathe(10, (0.055f, 0), (0.04f, 0.07f), (0, 0.155f)).Size(1, 1, 0.4f).Turn(0, 0, -18).Move(0.142f, 0.52f, 0.035f)
                .Paint(pink).On(REar),
            Solid.Ball(new(0.09f, 0.08f, 0.06f), new(0.035f, 0.045f, 0.045f), 8, 6).Paint(claw).On(Body));
        // The bat is modelled low, round Y 0.32, while the box is centred on 0.75. That agrees
        // with the 0.42 handed to Motions: change one and the other must follow.
        return figure.Build(Motions(Flap, 0, 0.42f), (new(0, 0.75f, 0), new(0.9f, 0.7f, 0.7f)));
    }

    /// <summary>A snail with a painted shell.</summary>
    public static ModelData Snail(uint shell = 0xF2A03D, uint body = 0xA8D86C)
    {
        var figure = new Figure("snail",
            Rig(0.10f, new(0, 0.34f, 0.34f), ("R Ear", new(0.08f, 0.55f, 0.36f))),
            new(Face(new(body, 0.20f, 1.3f, 0.47f))));
        var skin = figure.Skin;
        // The swirl is derived from the shell colour, so it stays a darker shade of whatever the
        // caller picks.
        Vector2 green = skin.Color(body),
            orange = skin.Color(shell), swirl = skin.Color(Paint.Rgb(shell).Darker(0.35f)),
            white = skin.Color(0xFFFFFF), black = skin.Color(0x2A1F35);
        // The foot is a ball whose underside would reach -0.03; Map lifts everything below zero to
        // the ground and so makes a flat sole.
        figure.Add(
            Solid.Ball(new(0, 0.10f, -0.02f), new(0.21f, 0.13f, 0.50f), 18, 10).Map(p => p with { Y = MathF.Max(0, p.Y) }).Paint(green).On(Body),
            Solid.Ball(new(0, 0.33f, 0.34f), new(0.19f, 0.215f, 0.18f), 18, 12)
                .Picture(p => p.Z > 0.38f, p => skin.At(0.5f + p.X / 0.42f, 0.5f + (p.Y - 0.33f) / 0.46f), green).On(Head),
            Solid.Ball(new(0, 0.46f, -0.12f), new(0.24f, 0.37f, 0.37f), 22, 14).Paint(orange).On(Body));
        figure.Pair(
            Solid.Tube(
                [.. Enumerable.Range(0, 15).Select(i =>
                {
                    // The spiral makes about 1.6 turns, 14 steps of 0.72 radians, while its radius
                    // shrinks from 0.30 to 0.02.
                    float a = i * 0.72f, r = 0.30f * (1 - i / 15f);
                    // X follows the bulge of the shell, whose radius of 0.37 squared is 0.137,
                    // plus 0.008 to stay above it. At r 0.30 this gives 0.146, near the centre
                    // 0.243. The floor of 0.1 guards the root should the spiral be drawn wider
                    // than the shell.
                    return new Vector3(
                        0.235f * MathF.Sqrt(MathF.Max(0.1f, 1 - r * r / 0.137f)) + 0.008f,
                        0.46f + r * MathF.Cos(a),
                        -0.12f + r * MathF.Sin(a));
                })],
                t => 0.03f - 0.012f * t, 6, 46)
                .Paint(swirl).On(Body),
            Solid.Limb(new(0.08f, 0.48f, 0.36f), new(0.12f, 0.66f, 0.40f), 0.032f, 0.028f, 8).Paint(green).On(REar),
            Solid.Ball(new(0.125f, 0.70f, 0.41f), new(0.055f), 10, 8).Paint(white).On(REar),
            Solid.Ball(new(0.135f, 0.70f, 0.452f), new(0.026f, 0.03f, 0.016f), 8, 6).Paint(black).On(REar));
        // Only the eye stalks move, the left one shifted by 1 so they do not nod together. The
        // swing is 10 however lively the motion is.
        return figure.Build(
            Motions((t, lively, p) => p.Turn(REar, 10 * MathF.Sin(t * MathF.Tau)).Turn("Bip001 L Ear", 10 * MathF.Sin(t * MathF.Tau + 1)), 0),
            (new(0, 0.42f, 0), new(0.6f, 0.85f, 1)));
    }
}
