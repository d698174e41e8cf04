/*
 * Builds three kinds of animal from simple solids: a small four-legged one, a winged one and a
 * horse to ride. Each method sets up bones and a face, takes colours from the figure's skin, adds
 * the parts along the middle and hands those of the right side to Pair, then builds with a set of
 * motions. Positions are those of the finished animal, with the front towards positive Z, and a
 * part moves with the bone named in On. Joints in the rig and the solids around them therefore
 * have to be shifted together. Colour parameters let one shape serve as many different animals.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Pets, and mounts with a saddle bone for the rider.</summary>
static class Beasts
{
    /// <summary>
    /// The rig is given these names without "Bip001 ", while On needs them in full; apart from that
    /// they have to match.
    /// </summary>
    const string RFore = "Bip001 R Fore", RHind = "Bip001 R Hind", REar = "Bip001 R Ear", RWing = "Bip001 R Wing";

    /// <summary>A small fox or cat: big head, pointed ears, bushy tail.</summary>
    public static ModelData Cub(uint fur = 0xF08A3C, uint belly = 0xFFF1DC, bool bushy = true)
    {
        // The face is painted on the same fur colour as the head, so that its border does not
        // show.
        var figure = new Figure("cub",
            Rig(0.26f, new(0, 0.34f, 0.14f),
                ("R Fore", new(0.09f, 0.16f, 0.10f)), ("R Hind", new(0.09f, 0.16f, -0.14f)), ("Tail", new(0, 0.28f, -0.24f)),
                ("R Ear", new(0.14f, 0.62f, 0.14f))),
            new(Face(new(fur, 0.20f, 1.4f, 0.52f))));
        var skin = figure.Skin;
        Vector2 orange = skin.Color(fur), cream = skin.Color(belly), dark = skin.Color(0x4A3030), pink = skin.Color(0xF5A6A6);
        // The first function of Picture picks the front of the head, Z above 0.20, for the face;
        // the rest stays plain fur. The second maps a point to the picture, with the head's centre
        // at 0.5, 0.5 and the side at X 0.245 at 0.99. Moving or resizing the head means changing
        // the 0.48 and both divisors too. A bushy tail swells to about 0.12 in the middle, a plain
        // one stays 0.035 thick.
        figure.Add(
            Solid.Ball(new(0, 0.25f, -0.05f), new(0.165f, 0.155f, 0.235f), 18, 12).Paint(orange).On(Body),
            Solid.Ball(new(0, 0.24f, 0.09f), new(0.115f, 0.13f, 0.12f), 14, 10).Paint(cream).On(Body),
            Solid.Ball(new(0, 0.48f, 0.17f), new(0.245f, 0.21f, 0.205f), 20, 14)
                .Picture(p => p.Z > 0.20f, p => skin.At(0.5f + p.X / 0.5f, 0.5f + (p.Y - 0.48f) / 0.44f), orange).On(Head),
            Solid.Ball(new(0, 0.415f, 0.35f), new(0.085f, 0.055f, 0.06f), 12, 8).Paint(cream).On(Head),
            Solid.Ball(new(0, 0.435f, 0.408f), new(0.026f, 0.02f, 0.018f), 8, 6).Paint(dark).On(Head),
            Solid.Tube(
                [new(0, 0.27f, -0.24f), new(0, 0.34f, -0.42f), new(0, 0.52f, -0.50f), new(0, 0.68f, -0.44f)],
                t => bushy ? 0.035f + 0.085f * MathF.Sin(MathF.PI * MathF.Min(1, t * 0.94f + 0.04f)) : 0.035f, 12, 12)
                .Paint(orange).On(Tail));
        // The pale tip is 0.062 wide and would sit like a knob on the thin tail, so it comes with
        // the bushy one alone.
        if (bushy) figure.Add(Solid.Ball(new(0, 0.655f, -0.45f), new(0.062f, 0.075f, 0.065f), 12, 8).Paint(cream).On(Tail));
        // An ear is flattened and tilted at the origin and moved into place last; after the move,
        // both steps would shift it as well. The pink cone is smaller and 0.035 further forward,
        // so it shows inside the ear. Legs begin slightly above their joint and within the body,
        // which hides the gap when they swing.
        figure.Pair(
            Solid.Lathe(12, (0.085f, 0), (0.062f, 0.09f), (0, 0.20f)).Size(1, 1, 0.5f).Turn(0, 0, -20).Move(0.145f, 0.61f, 0.15f)
                .Paint(orange).On(REar),
            Solid.Lathe(10, (0.05f, 0), (0.036f, 0.06f), (0, 0.13f)).Size(1, 1, 0.4f).Turn(0, 0, -20).Move(0.147f, 0.625f, 0.185f)
                .Paint(pink).On(REar),
            Solid.Limb(new(0.09f, 0.18f, 0.10f), new(0.09f, 0.05f, 0.11f), 0.05f, 0.048f, 10).Paint(dark).On(RFore),
            Solid.Limb(new(0.09f, 0.18f, -0.15f), new(0.095f, 0.05f, -0.15f), 0.06f, 0.048f, 10).Paint(dark).On(RHind));
        return figure.Build(Motions(Trot, 0.06f), (new(0, 0.35f, 0), new(0.5f, 0.7f, 0.7f)));
    }

    /// <summary>A baby dragon that flutters beside its master.</summary>
    public static ModelData Dragonling(uint scales = 0x4FB8A8, uint belly = 0xFFE9A8)
    {
        // There are wings here but no leg bones: arms and feet hang on Body and keep still while
        // the animal flaps.
        var figure = new Figure("dragonling",
            Rig(0.24f, new(0, 0.42f, 0.05f),
                ("R Wing", new(0.10f, 0.38f, -0.12f)), ("Tail", new(0, 0.16f, -0.14f)), ("R Ear", new(0.12f, 0.70f, 0))),
            new(Face(new(scales, 0.20f, 1.4f, 0.50f))));
        var skin = figure.Skin;
        Vector2 green = skin.Color(scales), pale = skin.Color(belly), horn = skin.Color(0xFFD070), web = skin.Color(0xF58A5C);
        // The face is mapped as for the cub, with the numbers of this head: centre at 0.54, and
        // divisors a little over its full width and height so that the edge stays inside the
        // picture. The tail thins from 0.075 to 0.015, and the flattened four-sided cone sits on
        // its end.
        figure.Add(
            Solid.Ball(new(0, 0.24f, 0), new(0.155f, 0.185f, 0.15f), 18, 12).Paint(green).On(Body),
            Solid.Ball(new(0, 0.23f, 0.055f), new(0.115f, 0.15f, 0.115f), 14, 10).Paint(pale).On(Body),
            Solid.Ball(new(0, 0.54f, 0.05f), new(0.235f, 0.205f, 0.21f), 20, 14)
                .Picture(p => p.Z > 0.09f, p => skin.At(0.5f + p.X / 0.48f, 0.5f + (p.Y - 0.54f) / 0.43f), green).On(Head),
            Solid.Ball(new(0, 0.475f, 0.235f), new(0.105f, 0.062f, 0.065f), 12, 8).Paint(green).On(Head),
            Solid.Tube(
                [new(0, 0.16f, -0.11f), new(0, 0.07f, -0.26f), new(0, 0.12f, -0.42f), new(0, 0.24f, -0.48f)],
                t => 0.075f * (1 - t * 0.8f), 10, 10)
                .Paint(green).On(Tail),
            Solid.Lathe(4, (0.065f, 0), (0, 0.12f)).Size(0.4f, 1, 1).Move(0, 0.23f, -0.49f).Paint(web).On(Tail));
        // Four spikes follow the curve of the skull. Height falls with the square of i, from 0.735
        // over 0.717 and 0.663 to 0.573, while each stands further back and leans 24 degrees more.
        for (int i = 0; i < 4; i++)
            figure.Add(Solid.Lathe(6, (0.036f, 0), (0, 0.085f)).Size(0.5f, 1, 1).Turn(-20 - i * 24, 0, 0)
                .Move(0, 0.735f - i * i * 0.018f, 0.03f - i * 0.065f).Paint(web).On(Head));
        // The horns use the ear bone and move with it. The wing's outline begins at 0, 0, its
        // root, which the move brings close to the wing's joint, so that it beats from the
        // shoulder.
        figure.Pair(
            Solid.Tube([new(0.11f, 0.69f, 0), new(0.15f, 0.79f, -0.03f), new(0.15f, 0.87f, -0.08f)], t => 0.036f * (1 - t) + 0.006f, 8, 6)
                .Paint(horn).On(REar),
            Solid.Plate(
                [new(0, 0), new(0.10f, 0.20f), new(0.32f, 0.28f), new(0.34f, 0.12f), new(0.25f, 0.06f), new(0.22f, -0.05f), new(0.11f, -0.01f)],
                0.024f, 0.015f)
                .Move(0.10f, 0.36f, -0.13f).Paint(web).On(RWing),
            Solid.Ball(new(0.085f, 0.07f, 0.05f), new(0.055f, 0.05f, 0.085f), 10, 8).Paint(green).On(Body),
            Solid.Ball(new(0.15f, 0.28f, 0.07f), new(0.035f, 0.055f, 0.045f), 8, 6).Paint(green).On(Body));
        return figure.Build(Motions(Flap, 0, 0.35f), (new(0, 0.75f, 0), new(0.5f, 0.8f, 0.6f)));
    }

    /// <summary>A sturdy horse with bridle and saddle; the rider sits on the bone "saddle".</summary>
    public static ModelData Horse(uint coat = 0xB87A4A, uint mane = 0x5A3826, uint cloth = 0x3F78D8, bool horn = false)
    {
        // The saddle bone added next undoes the rig's own Yaw, which is why it is read from the
        // finished rig. It must be there before Build.
        var figure = new Figure("horse",
            Rig(0.72f, new(0, 0.98f, 0.42f),
                ("R Fore", new(0.16f, 0.56f, 0.32f)), ("R Hind", new(0.16f, 0.56f, -0.34f)), ("Tail", new(0, 0.88f, -0.54f)),
                ("R Ear", new(0.08f, 1.54f, 0.54f))),
            new(Face(new(coat, 0.27f, 1.1f, 0.42f, false, 3, Cheeks: false))));
        // The rider brings the same turn towards the viewer along.
        figure.Rig.Add(Saddle, Body, 0, 0.50f, -0.04f, Solid.Degrees(0, -figure.Rig.Yaw, 0));
        var skin = figure.Skin;
        Vector2 brown = skin.Color(coat), dark = skin.Color(mane), blanket = skin.Color(cloth), gold = skin.Color(0xF0BC4A),
            leather = skin.Color(0x6B4028), muzzle = skin.Color(0xE8C8A4);
        // The neck is shared between two bones: the weight is 0 at height 0.86 and 1 at 1.11, so
        // it bends there instead of tearing when the head nods. The blanket is a ball whose points
        // below 0.62 are lifted to that height, which gives a straight hem for the gold band. The
        // saddle rises with the square of Z: by 0.08 at its back end, Z -0.26, and by 0.03 at the
        // front.
        figure.Add(
            Solid.Ball(new(0, 0.74f, -0.02f), new(0.27f, 0.27f, 0.54f), 22, 14).Paint(brown).On(Body),
            Solid.Limb(new(0, 0.88f, 0.36f), new(0, 1.28f, 0.58f), 0.185f, 0.145f, 14).Paint(brown).On(Body, Head, p => (p.Y - 0.86f) / 0.25f),
            Solid.Ball(new(0, 1.37f, 0.66f), new(0.185f, 0.19f, 0.21f), 18, 12)
                .Picture(p => p.Z > 0.70f && p.Y > 1.2f, p => skin.At(0.5f + p.X / 0.38f, 0.5f + (p.Y - 1.37f) / 0.40f), brown).On(Head),
            Solid.Limb(new(0, 1.33f, 0.74f), new(0, 1.22f, 0.92f), 0.135f, 0.125f, 14).Paint(muzzle).On(Head),
            Solid.Tube(
                [new(0, 0.90f, -0.52f), new(0, 0.92f, -0.72f), new(0, 0.66f, -0.84f), new(0, 0.40f, -0.80f)],
                t => 0.04f + 0.075f * MathF.Sin(MathF.PI * MathF.Min(1, t * 0.9f + 0.08f)), 10, 10)
                .Paint(dark).On(Tail),
            Solid.Ball(new(0, 0.78f, -0.04f), new(0.292f, 0.255f, 0.25f), 20, 12).Map(p => p with { Y = MathF.Max(p.Y, 0.62f) })
                .Paint(blanket).On(Body),
            Solid.Lathe(20, (0.27f, -0.01f), (0.302f, -0.006f), (0.302f, 0.03f), (0.27f, 0.034f)).Size(1, 1, 0.87f).Move(0, 0.625f, -0.04f)
                .Paint(gold).On(Body),
            Solid.Ball(new(0, 1.0f, -0.05f), new(0.17f, 0.07f, 0.21f), 14, 8).Map(p => p with { Y = p.Y + p.Z * p.Z * 1.2f }).Paint(leather).On(Body),
            Solid.Lathe(16, (0.125f, -0.018f), (0.15f, -0.014f), (0.15f, 0.014f), (0.125f, 0.018f)).Turn(58, 0, 0).Move(0, 1.285f, 0.81f)
                .Paint(leather).On(Head));
        // Tufts of the mane run down the neck with the same weights as the neck itself; different
        // ones would pull them off as it bends. The first stays forward as a forelock, the others
        // are set back by another 0.10.
        for (int i = 0; i < 6; i++)
            figure.Add(
                Solid.Ball(new(0, 1.58f - i * 0.115f, 0.60f - i * 0.062f - (i > 0 ? 0.10f : 0)), new(0.058f, 0.10f, 0.09f), 10, 8)
                    .Paint(dark).On(Body, Head, p => (p.Y - 0.86f) / 0.25f));
        // Tilted at the origin and then placed on the forehead, in the same gold as the band.
        if (horn) figure.Add(Solid.Lathe(10, (0.045f, 0), (0, 0.34f)).Turn(38, 0, 0).Move(0, 1.52f, 0.76f).Paint(gold).On(Head));
        // Every hoof stands on height 0 and reaches up to 0.12, where the rounded end of the leg
        // meets it. Leg and hoof share a bone, so they cannot part in a trot.
        figure.Pair(
            Solid.Lathe(10, (0.045f, 0), (0.036f, 0.07f), (0, 0.15f)).Size(1, 1, 0.6f).Turn(0, 0, -12).Move(0.085f, 1.52f, 0.60f)
                .Paint(brown).On(REar),
            Solid.Limb(new(0.155f, 0.60f, 0.32f), new(0.16f, 0.14f, 0.33f), 0.10f, 0.07f).Paint(brown).On(RFore),
            Solid.Lathe(12, (0.085f, 0), (0.08f, 0.06f), (0.065f, 0.12f)).Move(0.16f, 0, 0.34f).Paint(dark).On(RFore),
            Solid.Limb(new(0.155f, 0.60f, -0.34f), new(0.16f, 0.14f, -0.35f), 0.12f, 0.07f).Paint(brown).On(RHind),
            Solid.Lathe(12, (0.085f, 0), (0.08f, 0.06f), (0.065f, 0.12f)).Move(0.16f, 0, -0.34f).Paint(dark).On(RHind));
        return figure.Build(Motions(Trot, 0), (new(0, 0.8f, 0), new(0.7f, 1.6f, 1.5f)));
    }
}
