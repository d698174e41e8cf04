/*
 * Builds the pet models, one public method for each, with the coat colours as parameters that have
 * defaults. A method makes a Figure from a name, a rig of bones and a skin with a face, takes its
 * colours from that skin, ties painted solids to bones, and ends with Build, which gets the
 * motions. Add takes single solids; Pair takes the right-hand one of two. A solid's Turn, Size and
 * Move act in the order written, so most shapes are made at the origin, turned there, and moved
 * into place last. The methods share only constants and small helpers, and none needs another to
 * have run.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Pets that are neither cats nor small dragons. Each has an outline that is known from afar.</summary>
static class Companions
{
    /// <summary>
    /// Full bone names, as On and Turn want them. The rigs below are given the short form, such as
    /// "R Fore", so a bone that is renamed must change in both places. Only the right side has
    /// constants, because Pair is given right-hand solids.
    /// </summary>
    const string RFore = "Bip001 R Fore", RHind = "Bip001 R Hind", REar = "Bip001 R Ear", RWing = "Bip001 R Wing", RLeg = "Bip001 R Leg",
        RArm = "Bip001 R Arm";
    const uint Dark = 0x2A1F35;

    /// <summary>
    /// Gives the right fore and hind paw the same distance from the middle and the same height;
    /// they differ only in z. The result is spread into a rig's list, where more bones may follow.
    /// </summary>
    static (string, Vector3)[] Paws(float wide, float fore, float hind, float high) =>
        [("R Fore", new(wide, high, fore)), ("R Hind", new(wide, high, hind))];

    /// <summary>
    /// The ball's centre is lifted by its own half length, so the feather runs from y = 0 to 2 *
    /// half and a later Turn swings it about its root. With half = 0.32 it is 0.64 long and 0.192
    /// wide; the thickness does not grow with it.
    /// </summary>
    static Solid Feather(float half) => Solid.Ball(new(0, half, 0), new(half * 0.3f, half, 0.035f), 8, 6);
    /// <summary>
    /// A six-sided cone with its base at y = 0 and its point at length, so it too turns about its
    /// root.
    /// </summary>
    static Solid Spike(float thick, float length) => Solid.Lathe(6, (thick, 0), (0, length));

    /// <summary>A hedgehog: a cushion of spikes behind a pointed nose.</summary>
    public static ModelData Hedgehog(uint spikes = 0x8A6248, uint face = 0xFBE2C0)
    {
        // The colour given to Face is also the one that paints the rest of the head, so the
        // picture and the plain part match where they meet. The other pets with a drawn face do
        // the same.
        var figure = new Figure("hedgehog",
            Rig(0.2f, new(0, 0.04f, 0.16f), [.. Paws(0.11f, 0.12f, -0.12f, 0.12f), ("Tail", new(0, 0.2f, -0.26f)), ("R Ear", new(0.12f, 0.4f, 0.14f))]),
            new(Face(new(face, 0.21f, 1.3f, 0.55f, Mouth: 3))));
        var skin = figure.Skin;
        Vector2 quill = skin.Color(spikes), tip = skin.Color(0xE8C898), cream = skin.Color(face), nose = skin.Color(Dark), paw = skin.Color(0xD8A880);
        // Picture lays the drawn face on points of the head with z above 0.16 and paints the
        // others cream. The head's middle maps to (0.5, 0.5), and its half width of 0.19 to 0.19 /
        // 0.4 = 0.475 on either side, which keeps the face within 0 to 1. If the ball is moved or
        // resized, the 0.27, 0.4 and 0.36 must follow.
        figure.Add(
            Solid.Ball(new(0, 0.26f, -0.04f), new(0.25f, 0.22f, 0.27f), 20, 14).Paint(quill).On(Body),
            Solid.Ball(new(0, 0.27f, 0.14f), new(0.19f, 0.17f, 0.17f), 20, 14)
                .Picture(p => p.Z > 0.16f, p => skin.At(0.5f + p.X / 0.4f, 0.5f + (p.Y - 0.27f) / 0.36f), cream).On(Head),
            Solid.Limb(new(0, 0.235f, 0.26f), new(0, 0.245f, 0.39f), 0.065f, 0.03f).Paint(cream).On(Head),
            Solid.Ball(0, 0.255f, 0.415f, 0.036f).Paint(nose).On(Head));
        // The rings hold 1, 7, 9, 11 and 13 spikes and lean 0, 23, 46, 69 and 92 degrees from
        // upright, so the wider rings get more spikes and the last one points just below level.
        for (int ring = 0; ring < 5; ring++)
            for (int i = 0, count = ring == 0 ? 1 : 5 + ring * 2; i < count; i++)
            {
                // From the top of the back down to the sides, and none before the face.
                float lean = ring * 23, around = count == 1 ? 0 : i * 360f / count;
                // An angle of 0 is straight ahead, so this drops what lies within 62 degrees of it
                // on either side, in the two lowest rings only. In ring 3, with steps of about
                // 32.7, spikes 0, 1 and 10 go and eight stay.
                if (ring > 2 && MathF.Abs(around - 180) > 118) continue;
                // Each spike is first moved out along y, so that lean and around swing it about
                // the middle of the body. Size comes after the turns and stretches the whole round
                // of spikes to the shape of the body; before them it would only thicken single
                // spikes. The pale tip is a little wider than the quill at the same height and
                // ends at 0.325 against 0.32, so it covers the point.
                figure.Add(
                    Spike(0.042f, 0.13f).Move(0, 0.19f, 0).Turn(lean, 0, 0).Turn(0, around, 0).Size(1.12f, 1, 1.2f).Move(0, 0.25f, -0.05f).Paint(quill).On(Body),
                    Spike(0.018f, 0.055f).Move(0, 0.27f, 0).Turn(lean, 0, 0).Turn(0, around, 0).Size(1.12f, 1, 1.2f).Move(0, 0.25f, -0.05f).Paint(tip).On(Body));
            }
        figure.Pair(
            Solid.Ball(new(0.125f, 0.405f, 0.13f), new(0.05f, 0.055f, 0.03f), 10, 8).Paint(paw).On(REar),
            Solid.Limb(new(0.11f, 0.12f, 0.12f), new(0.11f, 0.035f, 0.15f), 0.045f, 0.042f).Paint(paw).On(RFore),
            Solid.Limb(new(0.12f, 0.12f, -0.12f), new(0.12f, 0.035f, -0.1f), 0.05f, 0.042f).Paint(paw).On(RHind));
        return figure.Build(Motions(Trot, 0.05f), (new(0, 0.27f, 0), new(0.6f, 0.56f, 0.7f)));
    }

    /// <summary>A frog: a wide smile below two periscopes.</summary>
    public static ModelData Frog(uint coat = 0x5CC87A, uint belly = 0xF4F6B8)
    {
        // No solid here takes the drawn face: mouth, eyes and cheeks are all shapes of their own.
        var figure = new Figure("frog",
            Rig(0.18f, new(0, 0.12f, 0.04f), [.. Paws(0.14f, 0.14f, -0.08f, 0.14f), ("Tail", new(0, 0.1f, -0.2f)), ("R Ear", new(0.12f, 0.42f, 0.05f))]),
            new(Face(new(coat, 0.2f, 0.001f, 0.5f, Mouth: 3, Cheeks: false))));
        var skin = figure.Skin;
        // Only coat and belly follow the caller. The spots, cheeks and eyes keep fixed colours, so
        // a new coat should be looked at together with them.
        Vector2 green = skin.Color(coat), pale = skin.Color(belly), white = skin.Color(0xFFFFFF), black = skin.Color(Dark), pink = skin.Color(0xFF9A9A),
            spot = skin.Color(0x3F9A5A);
        figure.Add(
            Solid.Ball(new(0, 0.19f, -0.02f), new(0.24f, 0.17f, 0.23f), 20, 14).Paint(green).On(Body),
            Solid.Ball(new(0, 0.16f, 0.07f), new(0.19f, 0.14f, 0.17f), 16, 10).Paint(pale).On(Body),
            Solid.Ball(new(0, 0.34f, 0.05f), new(0.25f, 0.14f, 0.2f), 20, 14).Paint(green).On(Head),
            Solid.Tube([new(-0.17f, 0.345f, 0.195f), new(-0.08f, 0.305f, 0.245f), new(0, 0.295f, 0.256f), new(0.08f, 0.305f, 0.245f), new(0.17f, 0.345f, 0.195f)],
                _ => 0.010f, 6, 14).Paint(black).On(Head));
        foreach (var (x, z, size) in new[] { (0f, -0.2f, 0.05f), (0.12f, -0.14f, 0.035f), (-0.1f, -0.1f, 0.04f) })
            figure.Add(Solid.Ball(new(x, 0.3f, z), new(size, 0.02f, size), 8, 6).Paint(spot).On(Body));
        // The eye is a stack in which each layer reaches a little further forward than the one
        // below: lid 0.148, white 0.160, pupil 0.167, glint 0.174. A layer that is pushed back or
        // made thinner vanishes inside its neighbour. All four hang on the ear bone, so the eye
        // moves as one.
        figure.Pair(
            Solid.Ball(new(0.125f, 0.45f, 0.06f), new(0.088f), 14, 10).Paint(green).On(REar),
            Solid.Ball(new(0.130f, 0.465f, 0.108f), new(0.062f, 0.064f, 0.052f), 14, 10).Paint(white).On(REar),
            Solid.Ball(new(0.128f, 0.465f, 0.145f), new(0.034f, 0.042f, 0.022f), 12, 8).Paint(black).On(REar),
            Solid.Ball(new(0.140f, 0.482f, 0.163f), new(0.011f), 6, 4).Paint(white).On(REar),
            Solid.Ball(new(0.19f, 0.325f, 0.165f), new(0.034f, 0.02f, 0.02f), 8, 6).Paint(pink).On(Head),
            Solid.Limb(new(0.15f, 0.16f, 0.13f), new(0.17f, 0.04f, 0.2f), 0.05f, 0.035f).Paint(green).On(RFore),
            Solid.Ball(new(0.175f, 0.025f, 0.235f), new(0.065f, 0.022f, 0.065f), 10, 6).Paint(green).On(RFore),
            Solid.Ball(new(0.23f, 0.12f, -0.08f), new(0.075f, 0.105f, 0.15f), 12, 8).Paint(green).On(RHind),
            Solid.Ball(new(0.25f, 0.028f, 0.03f), new(0.07f, 0.025f, 0.12f), 10, 6).Paint(green).On(RHind));
        return figure.Build(Motions(Trot, 0.26f), (new(0, 0.27f, 0), new(0.6f, 0.56f, 0.6f)));
    }

    /// <summary>A rabbit, half of it ears.</summary>
    public static ModelData Rabbit(uint fur = 0xFFF2F4, uint inside = 0xFFA8BC)
    {
        var figure = new Figure("rabbit",
            Rig(0.2f, new(0, 0.2f, 0.06f), [.. Paws(0.08f, 0.1f, -0.08f, 0.14f), ("Tail", new(0, 0.18f, -0.2f)), ("R Ear", new(0.08f, 0.6f, 0.03f))]),
            new(Face(new(fur, 0.2f, 1.35f, 0.54f, Mouth: 3))));
        var skin = figure.Skin;
        Vector2 white = skin.Color(fur), pink = skin.Color(inside), shade = skin.Color(0xF2D8DE);
        // The same projection as on the hedgehog's head, with this head's own middle at 0.45. The
        // half width of 0.215 over 0.44 gives about 0.49, so the face fills nearly the whole
        // picture.
        figure.Add(
            Solid.Ball(new(0, 0.2f, -0.04f), new(0.165f, 0.17f, 0.19f), 18, 12).Paint(white).On(Body),
            Solid.Ball(new(0, 0.45f, 0.07f), new(0.215f, 0.19f, 0.19f), 20, 14)
                .Picture(p => p.Z > 0.1f, p => skin.At(0.5f + p.X / 0.44f, 0.5f + (p.Y - 0.45f) / 0.4f), white).On(Head),
            Solid.Ball(new(0, 0.42f, 0.262f), new(0.024f, 0.018f, 0.018f), 8, 6).Paint(pink).On(Head),
            Solid.Ball(new(0, 0.19f, -0.235f), new(0.085f), 12, 8).Paint(shade).On(Tail));
        // The pink inside is set 0.022 forward and then gets the very same Turn and Move as the
        // white ear. It reaches 0.044 forward where the ear reaches 0.034, so it shows in front
        // only. Change the turn or the place of one and the other must change too.
        figure.Pair(
            Solid.Ball(new(0, 0.17f, 0), new(0.058f, 0.19f, 0.034f), 12, 10).Turn(-6, 0, -12).Move(0.085f, 0.57f, 0.02f).Paint(white).On(REar),
            Solid.Ball(new(0, 0.17f, 0.022f), new(0.032f, 0.145f, 0.022f), 10, 8).Turn(-6, 0, -12).Move(0.085f, 0.57f, 0.02f).Paint(pink).On(REar),
            Solid.Ball(new(0.035f, 0.395f, 0.24f), new(0.042f, 0.034f, 0.03f), 10, 8).Paint(white).On(Head),
            Solid.Limb(new(0.075f, 0.16f, 0.1f), new(0.075f, 0.035f, 0.13f), 0.042f, 0.038f).Paint(white).On(RFore),
            Solid.Ball(new(0.12f, 0.1f, -0.08f), new(0.07f, 0.09f, 0.1f), 10, 8).Paint(white).On(RHind),
            Solid.Ball(new(0.12f, 0.03f, 0.02f), new(0.05f, 0.03f, 0.115f), 10, 6).Paint(shade).On(RHind));
        return figure.Build(Motions(Trot, 0.24f), (new(0, 0.42f, 0), new(0.5f, 0.85f, 0.6f)));
    }

    /// <summary>An owl with the spectacles that it was born with.</summary>
    public static ModelData Owl(uint plumes = 0xA87850, uint breast = 0xFBE8C8)
    {
        // As with the frog, the drawn face is not used; the eyes and beak are solids.
        var figure = new Figure("owl",
            Rig(0.26f, new(0, 0.26f, 0), ("R Wing", new(0.22f, 0.36f, 0)), ("Tail", new(0, 0.12f, -0.16f)), ("R Ear", new(0.13f, 0.66f, 0))),
            new(Face(new(plumes, 0.2f, 0.001f, 0.5f, Mouth: 3, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 coat = skin.Color(plumes), front = skin.Color(breast), dark = skin.Color(0x6A4630), beak = skin.Color(0xFFB03C), black = skin.Color(Dark),
            amber = skin.Color(0xFFC83D), white = skin.Color(0xFFFFFF);
        // The beak is a cone that points up when made. A turn of 90 about x would aim it straight
        // ahead, and 130 tips it 40 degrees further down.
        figure.Add(
            Solid.Ball(new(0, 0.27f, 0), new(0.23f, 0.26f, 0.2f), 20, 14).Paint(coat).On(Body),
            Solid.Ball(new(0, 0.24f, 0.06f), new(0.17f, 0.2f, 0.16f), 16, 10).Paint(front).On(Body),
            Solid.Ball(new(0, 0.54f, 0.02f), new(0.26f, 0.19f, 0.2f), 20, 14).Paint(coat).On(Head),
            Solid.Lathe(8, (0.035f, 0), (0, 0.1f)).Turn(130, 0, 0).Move(0, 0.53f, 0.215f).Paint(beak).On(Head));
        // Marks on the breast, in two staggered rows. Row 0 steps by 2 and gives i = -1 and 1; row
        // 1 steps by 1 from -2 to 2 and the test keeps the even ones, -2, 0 and 2. The lower row
        // so has three marks that stand between and outside the upper two.
        for (int row = 0; row < 2; row++)
            for (int i = -1 - row; i <= 1 + row; i += row == 0 ? 2 : 1)
                if (row == 0 || i % 2 == 0)
                    figure.Add(Solid.Ball(new(i * 0.05f, 0.3f - row * 0.08f, 0.205f), new(0.022f, 0.014f, 0.012f), 6, 4).Paint(coat).On(Body));
        // The turn about x lays a feather back and down, and only then does the turn about y
        // spread the three by 20 degrees each. The other way round, they would not fan out evenly
        // about the upright axis.
        for (int i = -1; i <= 1; i++) figure.Add(Feather(0.11f).Turn(-125, 0, 0).Turn(0, i * 20, 0).Move(0, 0.12f, -0.15f).Paint(dark).On(Tail));
        // The eyes are layered like the frog's: the discs reach forward to 0.215, 0.231 and 0.240,
        // and the glint to 0.251. That order has to hold for every ring to be seen.
        figure.Pair(
            Solid.Ball(new(0.105f, 0.55f, 0.165f), new(0.115f, 0.115f, 0.05f), 16, 10).Paint(front).On(Head),
            Solid.Ball(new(0.100f, 0.555f, 0.205f), new(0.070f, 0.070f, 0.026f), 16, 10).Paint(amber).On(Head),
            Solid.Ball(new(0.098f, 0.555f, 0.226f), new(0.042f, 0.046f, 0.014f), 14, 8).Paint(black).On(Head),
            Solid.Ball(new(0.112f, 0.573f, 0.238f), new(0.013f), 6, 4).Paint(white).On(Head),
            Spike(0.06f, 0.17f).Size(1, 1, 0.5f).Turn(0, 0, -32).Move(0.14f, 0.66f, 0.02f).Paint(dark).On(REar),
            Solid.Ball(new(0.08f, 0.015f, 0.07f), new(0.045f, 0.025f, 0.06f), 8, 6).Paint(beak).On(Body));
        // Four feathers from one root, each 20 degrees further down and 0.05 shorter than the
        // last: lengths run from 0.44 to 0.29 and angles from -70 to -130.
        for (int i = 0; i < 4; i++)
            figure.Pair(Feather(0.22f - i * 0.025f).Turn(0, 0, -70 - i * 20).Move(0.19f, 0.38f, -0.02f).Paint(i % 2 == 0 ? coat : dark).On(RWing));
        // The pets that move with Flap or Soar pass 0 as the second value and add a third; those
        // with Trot or Toddle pass just a second.
        return figure.Build(Motions(Flap, 0, 0.36f), (new(0, 0.75f, 0), new(0.8f, 0.8f, 0.6f)));
    }

    /// <summary>A piglet with a nose for treasure.</summary>
    public static ModelData Piglet(uint hide = 0xFFB8B0, uint snout = 0xF28A8A)
    {
        var figure = new Figure("piglet",
            Rig(0.24f, new(0, 0.14f, 0.18f), [.. Paws(0.1f, 0.12f, -0.14f, 0.16f), ("Tail", new(0, 0.3f, -0.25f)), ("R Ear", new(0.13f, 0.5f, 0.16f))]),
            new(Face(new(hide, 0.22f, 1.25f, 0.58f, Mouth: 3))));
        var skin = figure.Skin;
        Vector2 pink = skin.Color(hide), deep = skin.Color(snout), dark = skin.Color(0x8A4A50), hoof = skin.Color(0x9A6060), gold = skin.Color(0xFFC83D);
        // The snout's outline starts and ends on the axis, which closes the disc on both sides. It
        // is squeezed in z before the turn of 90 brings that axis upright, so the snout ends up
        // lower than it is wide. Its front lies at 0.325 + 0.075 = 0.4, and the nostrils below are
        // set at 0.405 to break through it.
        figure.Add(
            Solid.Ball(new(0, 0.25f, -0.04f), new(0.2f, 0.185f, 0.25f), 18, 12).Paint(pink).On(Body),
            Solid.Ball(new(0, 0.38f, 0.18f), new(0.21f, 0.185f, 0.18f), 20, 14)
                .Picture(p => p.Z > 0.2f, p => skin.At(0.5f + p.X / 0.44f, 0.5f + (p.Y - 0.38f) / 0.4f), pink).On(Head),
            Solid.Lathe(16, (0, 0), (0.072f, 0), (0.08f, 0.03f), (0.068f, 0.07f), (0, 0.075f)).Size(1, 1, 0.78f).Turn(90, 0, 0).Move(0, 0.345f, 0.325f).Paint(deep).On(Head),
            Solid.Tube([new(0, 0.3f, -0.28f), new(0.045f, 0.34f, -0.33f), new(0, 0.385f, -0.34f), new(-0.04f, 0.345f, -0.37f), new(0.01f, 0.31f, -0.4f)],
                t => 0.022f * (1 - t * 0.5f), 8, 20).Paint(deep).On(Tail),
            // It found that coin itself.
            Solid.Lathe(18, (0.15f, 0), (0.165f, 0.015f), (0.15f, 0.03f)).Turn(62, 0, 0).Move(0, 0.26f, 0.06f).Paint(dark).On(Body),
            Solid.Ball(new(0, 0.155f, 0.215f), new(0.045f, 0.045f, 0.012f), 14, 8).Paint(gold).On(Body));
        // The ear is a cone pressed flat before it is turned, so it stays thin across its own face
        // however it leans.
        figure.Pair(
            Solid.Ball(new(0.026f, 0.35f, 0.405f), new(0.012f, 0.018f, 0.008f), 8, 6).Paint(dark).On(Head),
            Spike(0.085f, 0.15f).Size(1, 1, 0.35f).Turn(38, 0, -38).Move(0.13f, 0.51f, 0.17f).Paint(deep).On(REar),
            Solid.Limb(new(0.1f, 0.17f, 0.12f), new(0.1f, 0.05f, 0.13f), 0.052f, 0.045f).Paint(pink).On(RFore),
            Solid.Ball(new(0.1f, 0.025f, 0.135f), new(0.045f, 0.027f, 0.05f), 8, 6).Paint(hoof).On(RFore),
            Solid.Limb(new(0.1f, 0.17f, -0.15f), new(0.105f, 0.05f, -0.15f), 0.06f, 0.045f).Paint(pink).On(RHind),
            Solid.Ball(new(0.105f, 0.025f, -0.145f), new(0.045f, 0.027f, 0.05f), 8, 6).Paint(hoof).On(RHind));
        return figure.Build(Motions(Trot, 0.09f), (new(0, 0.32f, 0), new(0.5f, 0.64f, 0.75f)));
    }

    /// <summary>A wolf cub in a collar of ice.</summary>
    public static ModelData Frostling(uint fur = 0xC4DCF4, uint belly = 0xFFFFFF, uint frost = 0x6AC4F4)
    {
        var figure = new Figure("frostling",
            Rig(0.3f, new(0, 0.32f, 0.15f), [.. Paws(0.1f, 0.12f, -0.15f, 0.2f), ("Tail", new(0, 0.32f, -0.26f)), ("R Ear", new(0.13f, 0.72f, 0.14f))]),
            new(Face(new(fur, 0.21f, 1.2f, 0.55f, Mouth: 3, Eye: 0x1F4A8A, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 grey = skin.Color(fur), white = skin.Color(belly), ice = skin.Color(frost), nose = skin.Color(0x2F3F5A), deep = skin.Color(0x8AA8CC);
        // The tail's thickness follows a half wave: about 0.055 at the root, 0.12 near the middle
        // and 0.05 at the end. The 0.9 and 0.06 keep both ends off the zeros of the sine, and Min
        // keeps the angle from passing pi, where the radius would drop below 0.04. The ice begins
        // at 0.63, under the tail's end at 0.66, and is wide enough there to cover it.
        figure.Add(
            Solid.Ball(new(0, 0.3f, -0.06f), new(0.165f, 0.16f, 0.25f), 18, 12).Paint(grey).On(Body),
            Solid.Ball(new(0, 0.3f, 0.09f), new(0.15f, 0.16f, 0.13f), 14, 10).Paint(white).On(Body),
            Solid.Ball(new(0, 0.56f, 0.17f), new(0.215f, 0.185f, 0.185f), 20, 14)
                .Picture(p => p.Z > 0.2f, p => skin.At(0.5f + p.X / 0.44f, 0.5f + (p.Y - 0.56f) / 0.38f), grey).On(Head),
            Solid.Limb(new(0, 0.515f, 0.32f), new(0, 0.505f, 0.41f), 0.075f, 0.05f).Paint(white).On(Head),
            Solid.Ball(new(0, 0.53f, 0.455f), new(0.03f, 0.022f, 0.02f), 8, 6).Paint(nose).On(Head),
            Solid.Tube([new(0, 0.32f, -0.26f), new(0, 0.36f, -0.42f), new(0, 0.5f, -0.54f), new(0, 0.66f, -0.56f)],
                t => 0.04f + 0.08f * MathF.Sin(MathF.PI * MathF.Min(1, t * 0.9f + 0.06f)), 12, 14).Paint(grey).On(Tail),
            Solid.Lathe(6, (0.06f, 0), (0.035f, 0.08f), (0, 0.17f)).Move(0, 0.63f, -0.56f).Paint(ice).On(Tail));
        // Shards all around the neck.
        for (int i = 0; i < 11; i++)
            figure.Add(Solid.Lathe(5, (0.045f, 0), (0.03f, 0.06f), (0, i % 2 == 0 ? 0.17f : 0.12f)).Move(0, 0.13f, 0).Turn(0, 0, i * 360f / 11).Turn(-28, 0, 0)
                .Move(0, 0.42f, 0.02f).Paint(ice).On(Body));
        // Outer and inner ear share one turn and nearly one root; the white cone is smaller and
        // stands 0.032 further forward, so a rim of the darker one is left around it.
        figure.Pair(
            Spike(0.08f, 0.2f).Size(1, 1, 0.5f).Turn(0, 0, -14).Move(0.125f, 0.69f, 0.15f).Paint(deep).On(REar),
            Spike(0.045f, 0.13f).Size(1, 1, 0.4f).Turn(0, 0, -14).Move(0.127f, 0.7f, 0.182f).Paint(white).On(REar),
            Solid.Ball(new(0.17f, 0.5f, 0.16f), new(0.07f, 0.06f, 0.09f), 10, 8).Paint(white).On(Head),
            Solid.Limb(new(0.095f, 0.22f, 0.11f), new(0.095f, 0.05f, 0.13f), 0.055f, 0.05f).Paint(white).On(RFore),
            Solid.Limb(new(0.1f, 0.22f, -0.17f), new(0.105f, 0.05f, -0.17f), 0.065f, 0.05f).Paint(grey).On(RHind));
        return figure.Build(Motions(Trot, 0.08f), (new(0, 0.46f, 0), new(0.5f, 0.92f, 0.9f)));
    }

    /// <summary>A small cloud of good cheer, with lightning at hand.</summary>
    public static ModelData Nimbus(uint vapour = 0xE4ECFF, uint bolt = 0xFFD23C)
    {
        var figure = new Figure("nimbus",
            Rig(0.3f, new(0, 0.06f, 0), ("R Wing", new(0.34f, 0.3f, 0)), ("Tail", new(0, 0.14f, 0)), ("R Ear", new(0.1f, 0.5f, 0))),
            new(Face(new(vapour, 0.2f, 1.35f, 0.5f))));
        var skin = figure.Skin;
        Vector2 puff = skin.Color(vapour), shade = skin.Color(0xB4C4F4), flash = skin.Color(bolt), rain = skin.Color(0x6ABCF8);
        // The face goes on the big front ball alone. The lobes on top overlap it but sit further
        // back, so they can be moved with little risk to the picture as long as they stay behind
        // it. The shaded balls are tied to Body, while the face and the lobes follow Head.
        figure.Add(
            Solid.Ball(new(0, 0.34f, 0.03f), new(0.28f, 0.24f, 0.25f), 20, 14)
                .Picture(p => p.Z > 0.1f, p => skin.At(0.5f + p.X / 0.56f, 0.5f + (p.Y - 0.34f) / 0.5f), puff).On(Head),
            Solid.Ball(-0.09f, 0.55f, -0.03f, 0.17f).Paint(puff).On(Head), Solid.Ball(0.13f, 0.52f, -0.05f, 0.15f).Paint(puff).On(Head),
            Solid.Ball(0.02f, 0.66f, -0.05f, 0.1f).Paint(puff).On(Head), Solid.Ball(0, 0.3f, -0.22f, 0.2f).Paint(shade).On(Body),
            Solid.Ball(new(0, 0.2f, -0.02f), new(0.26f, 0.09f, 0.2f), 16, 10).Paint(shade).On(Body));
        // The plate's points are the corners of a zigzag and are read as an outline, so their
        // order matters. The bolts hang on the wing bones, which lets the flapping motion shake
        // them.
        figure.Pair(
            Solid.Ball(0.26f, 0.29f, -0.04f, 0.16f).Paint(puff).On(Body),
            Solid.Plate([new(0, 0.02f), new(0.13f, 0.13f), new(0.1f, 0.03f), new(0.24f, 0.05f), new(0.08f, -0.13f), new(0.1f, -0.02f)], 0.04f, 0.012f)
                .Move(0.38f, 0.3f, 0).Paint(flash).On(RWing));
        // The middle drop hangs 0.07 lower than its neighbours and reaches down to y = -0.1, below
        // the level on which the walking pets stand.
        for (int i = -1; i <= 1; i++)
            figure.Add(Solid.Lathe(8, (0, 0), (0.036f, 0.022f), (0.04f, 0.05f), (0, 0.14f)).Move(i * 0.14f, i == 0 ? -0.1f : -0.03f, 0).Paint(rain).On(Tail));
        return figure.Build(Motions(Flap, 0, 0.36f), (new(0, 0.72f, 0), new(1, 0.85f, 0.6f)));
    }

    /// <summary>A garden ornament that took root in its work: three stones, some moss and a flower.</summary>
    public static ModelData Stoneling(uint stone = 0xB8B2A6, uint moss = 0x6AB04C)
    {
        var figure = new Figure("stoneling",
            Rig(0.24f, new(0, 0.28f, 0), ("R Leg", new(0.12f, 0.12f, 0)), ("R Arm", new(0.27f, 0.36f, 0)), ("Crest", new(0, 0.74f, 0))),
            new(Face(new(stone, 0.2f, 1.25f, 0.5f))));
        var skin = figure.Skin;
        Vector2 grey = skin.Color(stone), dark = skin.Color(0x8E8878), green = skin.Color(moss), petal = skin.Color(0xFF8AB0), gold = skin.Color(0xFFD23C);
        // The head block is as wide and as high as the divisors 0.5 and 0.36, so its front takes
        // the picture from edge to edge. Its front face lies at z 0.22, and the limit of 0.2 keeps
        // the drawing off the sides.
        figure.Add(
            Solid.Block(new(0, 0.26f, 0), new(0.42f, 0.32f, 0.34f), 0.4f).Paint(dark).On(Body),
            Solid.Block(new(0, 0.57f, 0.02f), new(0.5f, 0.36f, 0.4f), 0.45f)
                .Picture(p => p.Z > 0.2f, p => skin.At(0.5f + p.X / 0.5f, 0.5f + (p.Y - 0.57f) / 0.36f), grey).On(Head),
            Solid.Ball(new(0.02f, 0.745f, 0.01f), new(0.23f, 0.05f, 0.18f), 16, 8).Paint(green).On(Head),
            Solid.Ball(new(-0.2f, 0.7f, 0.1f), new(0.07f, 0.09f, 0.08f), 10, 8).Paint(green).On(Head),
            Solid.Limb(new(0.06f, 0.76f, 0), new(0.08f, 0.9f, 0), 0.016f, 0.014f).Paint(green).On("Bip001 Crest"),
            Solid.Ball(0.08f, 0.93f, 0.02f, 0.034f).Paint(gold).On("Bip001 Crest"));
        // Six petals, 60 degrees apart, are turned about the origin and then moved to the flower's
        // middle. They begin 0.016 from it, inside the gold ball of radius 0.034, so no gap shows.
        // Stem, ball and petals share a bone and must keep doing so, or the flower would come
        // apart in motion.
        for (int i = 0; i < 6; i++)
            figure.Add(Solid.Ball(new(0, 0.058f, 0), new(0.033f, 0.042f, 0.015f), 8, 6).Turn(0, 0, i * 60).Move(0.08f, 0.93f, 0.012f).Paint(petal).On("Bip001 Crest"));
        figure.Pair(
            Solid.Block(new(0.33f, 0.27f, 0.02f), new(0.15f, 0.24f, 0.16f), 0.4f).Paint(grey).On(RArm),
            Solid.Block(new(0.12f, 0.06f, 0.03f), new(0.15f, 0.12f, 0.2f), 0.4f).Paint(grey).On(RLeg));
        return figure.Build(Motions(Toddle, 0.04f), (new(0, 0.48f, 0), new(0.8f, 0.96f, 0.5f)));
    }

    /// <summary>A phoenix that trails its fire behind it.</summary>
    public static ModelData Phoenix(uint plumes = 0xFF6A34, uint breast = 0xFFD88A, uint flame = 0xFFC23D)
    {
        var figure = new Figure("phoenix",
            Rig(0.28f, new(0, 0.34f, 0.06f), ("R Wing", new(0.13f, 0.36f, -0.02f)), ("Tail", new(0, 0.2f, -0.16f)), ("Crest", new(0, 0.72f, 0.04f))),
            new(Face(new(plumes, 0.2f, 1.2f, 0.56f, Mouth: 3, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 coat = skin.Color(plumes), front = skin.Color(breast), gold = skin.Color(flame), ember = skin.Color(0xD83A2C), beak = skin.Color(0xFFF0C0);
        // The neck reaches up into the head and is tied to Body, so the head can turn on it
        // without opening a gap at once.
        figure.Add(
            Solid.Ball(new(0, 0.27f, -0.02f), new(0.15f, 0.19f, 0.18f), 18, 12).Paint(coat).On(Body),
            Solid.Ball(new(0, 0.28f, 0.05f), new(0.12f, 0.16f, 0.13f), 14, 10).Paint(front).On(Body),
            Solid.Limb(new(0, 0.38f, 0.02f), new(0, 0.54f, 0.07f), 0.1f, 0.085f).Paint(coat).On(Body),
            Solid.Ball(new(0, 0.61f, 0.08f), new(0.165f, 0.15f, 0.15f), 20, 14)
                .Picture(p => p.Z > 0.1f, p => skin.At(0.5f + p.X / 0.34f, 0.5f + (p.Y - 0.61f) / 0.31f), coat).On(Head),
            Solid.Lathe(8, (0.045f, 0), (0, 0.13f)).Turn(100, 0, 0).Move(0, 0.585f, 0.215f).Paint(beak).On(Head));
        // The middle feather is the longest, 0.28 against 0.22, and the only gold one. The outer
        // two lean away from it by 26 degrees.
        for (int i = -1; i <= 1; i++)
            figure.Add(Feather(0.14f - MathF.Abs(i) * 0.03f).Turn(-34, 0, -i * 26).Move(i * 0.035f, 0.73f, 0.03f).Paint(i == 0 ? gold : ember).On("Bip001 Crest"));
        for (int i = -2; i <= 2; i++)
        {
            // The tails spread sideways with i and get shorter towards the outside: length is 1,
            // 0.84 and 0.68 for i = 0, 1 and 2. At i = 2, side is 0.2, so that tail ends at x 0.46
            // and z -0.57.
            float side = i * 0.1f, length = 1 - MathF.Abs(i) * 0.16f;
            // All five start from one point and part only behind it. The flame ball repeats the
            // tube's last point with slightly larger factors, so it sits just past the end; change
            // the two together.
            figure.Add(
                Solid.Tube([new(0, 0.2f, -0.14f), new(side * 0.7f, 0.1f, -0.34f * length), new(side * 1.6f, 0.02f, -0.6f * length), new(side * 2.3f, 0.12f, -0.84f * length)],
                    t => 0.03f + 0.03f * MathF.Sin(MathF.PI * t), 8, 12).Paint(i % 2 == 0 ? coat : ember).On(Tail),
                Solid.Ball(new(side * 2.35f, 0.15f, -0.87f * length), new(0.06f, 0.075f, 0.05f), 10, 8).Paint(gold).On(Tail));
        }
        // Size widens the feather by a quarter while it still stands upright; after the turn the
        // same call would skew it. Lengths fall from 0.64 to 0.36 as the angle goes from -42 to
        // -114.
        for (int i = 0; i < 5; i++)
            figure.Pair(Feather(0.32f - i * 0.035f).Size(1.25f, 1, 1).Turn(0, 0, -42 - i * 18).Move(0.1f, 0.36f, -0.04f)
                .Paint(i switch { 0 => gold, 1 or 3 => coat, _ => ember }).On(RWing));
        return figure.Build(Motions(Flap, 0, 0.44f), (new(0, 0.86f, 0), new(1, 0.9f, 0.8f)));
    }

    /// <summary>A fox of the night, with nine tails and the moon on its brow.</summary>
    public static ModelData NineTails(uint fur = 0x5A4498, uint light = 0xE8D4FF)
    {
        var figure = new Figure("nine tails",
            Rig(0.28f, new(0, 0.34f, 0.15f), [.. Paws(0.09f, 0.11f, -0.13f, 0.18f), ("Tail", new(0, 0.3f, -0.2f)), ("R Ear", new(0.14f, 0.68f, 0.14f))]),
            new(Face(new(fur, 0.2f, 1.3f, 0.52f, Mouth: 3, Eye: 0xFFE08A, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 violet = skin.Color(fur), pale = skin.Color(light), night = skin.Color(0x2E2458), moon = skin.Color(0xFFE08A);
        figure.Add(
            Solid.Ball(new(0, 0.28f, -0.04f), new(0.145f, 0.14f, 0.22f), 18, 12).Paint(violet).On(Body),
            Solid.Ball(new(0, 0.28f, 0.09f), new(0.115f, 0.13f, 0.115f), 14, 10).Paint(pale).On(Body),
            Solid.Ball(new(0, 0.53f, 0.17f), new(0.21f, 0.175f, 0.18f), 20, 14)
                .Picture(p => p.Z > 0.2f, p => skin.At(0.5f + p.X / 0.43f, 0.5f + (p.Y - 0.53f) / 0.37f), violet).On(Head),
            Solid.Limb(new(0, 0.475f, 0.31f), new(0, 0.47f, 0.385f), 0.06f, 0.032f).Paint(pale).On(Head),
            Solid.Ball(new(0, 0.485f, 0.415f), new(0.022f, 0.017f, 0.015f), 8, 6).Paint(night).On(Head),
            Solid.Ball(new(0, 0.64f, 0.305f), new(0.026f, 0.034f, 0.014f), 10, 8).Paint(moon).On(Head));
        // Counting from -4 to 4 puts one tail upright in the middle and four on either side.
        for (int i = -4; i <= 4; i++)
        {
            // Tails stand 17 degrees apart, so the outermost lean 68 from upright. Even ones are
            // longer, 1.03 against 0.87. The tests compare with 0 because a negative odd number
            // gives -1, not 1, for % 2 in C#.
            float lean = i * 17 * MathF.PI / 180, side = MathF.Sin(lean), up = MathF.Cos(lean), length = 0.95f + 0.08f * (i % 2 == 0 ? 1 : -1);
            // Turns a distance along this tail into a point, measured from a centre at height
            // 0.26. For i = 4 the tip at 0.65 comes out at about x 0.62, y 0.51; for i = 0 it
            // stands at x 0, y 0.93.
            Vector3 At(float out_, float back) => new(side * out_ * length, 0.26f + up * out_ * length, back);
            // The long tails are violet and the short ones dark, so neighbours can be told apart
            // where they overlap near the root. The pale ball is set at 0.65, just beyond the
            // tube's end at 0.64.
            figure.Add(
                Solid.Tube([new(0, 0.29f, -0.2f), At(0.16f, -0.33f), At(0.42f, -0.42f), At(0.64f, -0.36f)],
                    t => 0.028f + 0.055f * MathF.Sin(MathF.PI * MathF.Min(1, t * 0.9f + 0.02f)), 9, 11).Paint(i % 2 == 0 ? violet : night).On(Tail),
                Solid.Ball(At(0.65f, -0.355f), new(0.05f, 0.05f, 0.045f), 10, 8).Paint(pale).On(Tail));
        }
        figure.Pair(
            Spike(0.085f, 0.23f).Size(1, 1, 0.45f).Turn(0, 0, -20).Move(0.135f, 0.655f, 0.15f).Paint(violet).On(REar),
            Spike(0.045f, 0.15f).Size(1, 1, 0.4f).Turn(0, 0, -20).Move(0.137f, 0.665f, 0.18f).Paint(pale).On(REar),
            Solid.Limb(new(0.08f, 0.2f, 0.1f), new(0.08f, 0.045f, 0.12f), 0.046f, 0.042f).Paint(night).On(RFore),
            Solid.Limb(new(0.09f, 0.2f, -0.15f), new(0.095f, 0.045f, -0.15f), 0.055f, 0.042f).Paint(night).On(RHind));
        return figure.Build(Motions(Trot, 0.05f), (new(0, 0.46f, 0), new(0.8f, 0.95f, 0.8f)));
    }

    /// <summary>A griffin cub: lion behind, eagle before, crown on top.</summary>
    public static ModelData Griffin(uint coat = 0xF0B848, uint plumes = 0xFFFAF0)
    {
        var figure = new Figure("griffin",
            Rig(0.3f, new(0, 0.32f, 0.13f),
                [.. Paws(0.1f, 0.12f, -0.14f, 0.2f), ("Tail", new(0, 0.32f, -0.25f)), ("R Wing", new(0.12f, 0.4f, -0.05f)), ("Crest", new(0, 0.76f, 0.12f))]),
            new(Face(new(plumes, 0.2f, 1.2f, 0.56f, Mouth: 3, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 gold = skin.Color(coat), white = skin.Color(plumes), beak = skin.Color(0xFF9A34), claw = skin.Color(0xF2A040), tuft = skin.Color(0xA85A28),
            crown = skin.Color(0xFFD23C), gem = skin.Color(0xE8445A), sky = skin.Color(0x5A8CE8);
        // The crown's band is made around the origin and moved to (0, 0.745, 0.12). The points and
        // gems below use the same three numbers, so the crown must be moved in all of them at
        // once.
        figure.Add(
            Solid.Ball(new(0, 0.3f, -0.06f), new(0.165f, 0.155f, 0.24f), 18, 12).Paint(gold).On(Body),
            Solid.Ball(new(0, 0.36f, 0.09f), new(0.155f, 0.17f, 0.14f), 14, 10).Paint(white).On(Body),
            Solid.Ball(new(0, 0.59f, 0.15f), new(0.195f, 0.175f, 0.175f), 20, 14)
                .Picture(p => p.Z > 0.17f, p => skin.At(0.5f + p.X / 0.4f, 0.5f + (p.Y - 0.59f) / 0.37f), white).On(Head),
            Solid.Lathe(10, (0.062f, 0), (0.05f, 0.07f), (0, 0.16f)).Turn(112, 0, 0).Move(0, 0.575f, 0.29f).Paint(beak).On(Head),
            Solid.Tube([new(0, 0.32f, -0.26f), new(0, 0.3f, -0.42f), new(0, 0.42f, -0.54f), new(0, 0.56f, -0.52f)], _ => 0.028f, 8, 12).Paint(gold).On(Tail),
            Solid.Ball(new(0, 0.6f, -0.51f), new(0.062f, 0.085f, 0.062f), 10, 8).Paint(tuft).On(Tail),
            Solid.Lathe(16, (0.088f, 0), (0.096f, 0.015f), (0.1f, 0.06f), (0.09f, 0.06f)).Move(0, 0.745f, 0.12f).Paint(crown).On("Bip001 Crest"));
        // Points and gems are pushed out to the band's radius in z and then turned about y, which
        // spreads them round the rim. A point starts at height 0.055, just under the rim at 0.06,
        // so its foot is hidden.
        for (int i = 0; i < 6; i++)
            figure.Add(
                Spike(0.034f, 0.07f).Size(1, 1, 0.5f).Move(0, 0.055f, 0.095f).Turn(0, i * 60, 0).Move(0, 0.745f, 0.12f).Paint(crown).On("Bip001 Crest"),
                Solid.Ball(new(0, 0.032f, 0.1f), new(0.014f), 6, 4).Turn(0, i * 60, 0).Move(0, 0.745f, 0.12f).Paint(gem).On("Bip001 Crest"));
        // A ruff under the head: feather 3 hangs straight down at 180, and the others go by steps
        // of 30 to 90 and 270, level on either side. Each step also sets a feather back by 0.03,
        // from 0.245 in the middle to 0.155 at the ends, to follow the round of the chest.
        for (int i = 0; i < 7; i++)
            figure.Add(Feather(0.085f).Turn(0, 0, 180 + (i - 3) * 30).Move(0, 0.46f, 0.245f - MathF.Abs(i - 3) * 0.03f).Paint(white).On(Body));
        // The turn of -18 about x leans the whole wing back, while the turn about z spreads the
        // feathers from -30 to -106.
        for (int i = 0; i < 5; i++)
            figure.Pair(Feather(0.27f - i * 0.03f).Size(1.2f, 1, 1).Turn(-18, 0, -30 - i * 19).Move(0.11f, 0.4f, -0.07f).Paint(i % 2 == 0 ? white : sky).On(RWing));
        figure.Pair(
            Solid.Limb(new(0.1f, 0.22f, 0.11f), new(0.1f, 0.05f, 0.13f), 0.05f, 0.038f).Paint(claw).On(RFore),
            Solid.Ball(new(0.1f, 0.025f, 0.16f), new(0.052f, 0.025f, 0.07f), 8, 6).Paint(claw).On(RFore),
            Solid.Limb(new(0.1f, 0.22f, -0.17f), new(0.105f, 0.05f, -0.16f), 0.065f, 0.05f).Paint(gold).On(RHind));
        return figure.Build(Motions(Soar, 0, 0.3f), (new(0, 0.76f, 0), new(0.9f, 1, 0.9f)));
    }

    /// <summary>Wings at work, paws tucked in.</summary>
    static void Soar(float t, float lively, Pose p)
    {
        // The wings and all else that Flap poses come first, with the same time and liveliness;
        // the legs are added on top.
        Flap(t, lively, p);
        // The leg angles do not depend on t, so the paws are held still through the whole motion.
        // Left and right take the same sign because a turn about x is not changed by mirroring.
        // The left bones must be named here, since a pose, unlike Pair, is given each bone by
        // itself.
        p.Turn(RFore, 40).Turn("Bip001 L Fore", 40).Turn(RHind, 30).Turn("Bip001 L Hind", 30);
    }
}
