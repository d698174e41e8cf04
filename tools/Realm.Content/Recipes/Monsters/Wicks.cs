/*
 * Builds a living flame, a frost king and a trail of footprints as finished models. Each method
 * makes a figure, takes its colours from that figure's skin, adds solids bound to bones and ends
 * in Build with motions and a box. The flame has a motion of its own, the king borrows Toddle, and
 * the prints have one that leaves them where they are. The crest is an extra bone in the first
 * two, so that tongues of fire or a lamp can be moved apart from the head.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Flames that have been burning for long enough to have opinions.</summary>
static class Wicks
{
    /// <summary>A tall flame with a face, in a collar of brass that it has outgrown.</summary>
    public static ModelData Flame(uint outer = 0xFF8A2A, uint inner = 0xFFE68A, uint brass = 0xB8843C)
    {
        // Has to match the "Crest" entry in Rig with "Bip001 " in front, since both the solids and
        // the motion find the bone by this string.
        const string crest = "Bip001 Crest";
        var figure = new Figure("flame",
            Rig(0.1f, new(0, 0.62f, 0), ("Crest", new(0, 1.02f, 0)), ("R Arm", new(0.34f, 0.5f, 0))),
            new(Face(new(inner, 0.17f, 1.15f, 0.5f, true, 2, 0x6A2A1A, false))));
        var skin = figure.Skin;
        Vector2 flame = skin.Color(outer), heart = skin.Color(inner), metal = skin.Color(brass), dark = skin.Color(0x7A4A24);
        // Blends the flame from Body to Head by height, so that it bends instead of breaking at a
        // joint: 0 at Y 0.2, a half at 0.55, 1 at 0.9.
        float Soft(Vector3 p) => (p.Y - 0.2f) / 0.7f;
        // The face is kept between Y 0.3 and 0.92, which maps to 0.04 and 0.93 of the picture.
        // Around it the flame is painted in the inner colour, which is also the ground of the
        // face, so the border vanishes.
        figure.Add(
            Solid.Lathe(26, (0, 0.02f), (0.26f, 0.02f), (0.34f, 0.1f), (0.33f, 0.16f), (0.27f, 0.2f), (0, 0.2f)).Paint(metal).On(Body),
            Solid.Lathe(26, (0.345f, 0.1f), (0.37f, 0.13f), (0.345f, 0.16f)).Paint(dark).On(Body),
            Solid.Lathe(28, (0, 0.18f), (0.26f, 0.19f), (0.39f, 0.32f), (0.44f, 0.48f), (0.41f, 0.66f), (0.32f, 0.84f), (0.2f, 1.0f), (0.09f, 1.14f), (0, 1.2f))
                .Picture(p => p.Z > 0.08f && p.Y > 0.3f && p.Y < 0.92f, p => skin.At(0.5f + p.X / 0.9f, (p.Y - 0.27f) / 0.7f), heart).On(Body, Head, Soft));
        // Each tongue bows outwards to 1.3 times its x and then leans back, with its tip at 0.9 +
        // high, so the tallest ends at 1.52. The radius falls slowly and then fast: a size of 0.2
        // gives 0.204 at the root, 0.154 halfway and 0.004 at the tip, which never shrinks to
        // nothing.
        foreach (var (x, z, high, size, color) in new[]
        {
            (0f, -0.02f, 0.62f, 0.2f, flame), (-0.2f, 0, 0.42f, 0.15f, flame), (0.2f, -0.03f, 0.46f, 0.15f, flame), (0.04f, 0.05f, 0.36f, 0.12f, heart),
        })
            figure.Add(Solid.Tube([new(x * 0.8f, 0.84f, z), new(x * 1.3f, 0.96f + high * 0.4f, z), new(x * 0.9f + 0.05f, 0.9f + high, z)],
                t => size * (1 - t * t) + 0.004f, 12, 10).Paint(color).On(crest));
        figure.Pair(
            Solid.Tube([new(0.3f, 0.44f, 0), new(0.52f, 0.5f, 0.04f), new(0.62f, 0.72f, 0.06f)], t => 0.11f * (1 - t) + 0.02f, 12, 10)
                .Paint(flame).On("Bip001 R Arm"));
        // As t goes from 0 to 1 each sine makes one whole turn, so the end of the motion meets its
        // beginning. Another factor on t has to be a whole number to keep that.
        return figure.Build(Motions((t, lively, p) =>
        {
            float sway = MathF.Sin(t * MathF.Tau);
            // The added 2 shifts the nod against the sway, so the crest circles instead of rocking
            // along one line.
            p.Turn(crest, 9 * lively * MathF.Sin(t * MathF.Tau + 2), 0, 12 * lively * sway);
            // The arms turn with opposite signs because they mirror each other, and the added 1
            // keeps them from beating in step. Rig was given only the right arm, yet the left can
            // be called by name.
            p.Turn("Bip001 R Arm", 0, 0, 22 * lively * sway).Turn("Bip001 L Arm", 0, 0, -22 * lively * MathF.Sin(t * MathF.Tau + 1));
        }), (new(0, 0.62f, 0), new(1.1f, 1.25f, 0.8f)));
    }

    /// <summary>A round king of frost, who wears the glass of a lamp as his crown, upside down.</summary>
    public static ModelData IceKing()
    {
        const string crest = "Bip001 Crest";
        const uint hide = 0xE6F4FF;
        var figure = new Figure("ice king",
            Rig(0.3f, new(0, 0.72f, 0), ("Crest", new(0, 1.02f, 0)), ("R Arm", new(0.4f, 0.56f, 0)), ("R Leg", new(0.16f, 0.1f, 0))),
            new(Face(new(hide, 0.17f, 1.25f, 0.58f, true, 3, 0x24407A))));
        var skin = figure.Skin;
        Vector2 robe = skin.Color(0x5A8AD8), fur = skin.Color(0xFFFFFF), pale = skin.Color(hide), ice = skin.Color(0xB8E4FF), glass = skin.Color(0xFFE9A0),
            brass = skin.Color(0xC8964A);
        // The lamp is three pieces stacked with a small overlap: the rim ends at 1.11 where the
        // glass starts at 1.10, and the glass ends at 1.41 where the foot starts at 1.39. Move one
        // and the others must follow.
        figure.Add(
            Solid.Lathe(26, (0, 0.02f), (0.5f, 0.02f), (0.55f, 0.2f), (0.5f, 0.44f), (0.34f, 0.64f), (0.2f, 0.72f), (0, 0.74f)).Paint(robe).On(Body),
            Solid.Ball(new(0, 0.86f, 0.03f), new(0.32f, 0.27f, 0.29f), 20, 14)
                .Picture(p => p.Z > 0.06f, p => skin.At(0.5f + p.X / 0.66f, 0.5f + (p.Y - 0.86f) / 0.56f), pale).On(Head),
            // The lamp: its foot points to the sky.
            Solid.Lathe(22, (0.25f, 0), (0.27f, 0.02f), (0.27f, 0.07f), (0.25f, 0.09f)).Move(0, 1.02f, 0).Paint(brass).On(crest),
            Solid.Lathe(22, (0, 0), (0.23f, 0.01f), (0.26f, 0.14f), (0.2f, 0.3f), (0, 0.31f)).Move(0, 1.1f, 0).Paint(glass).On(crest),
            Solid.Lathe(22, (0.2f, 0), (0.22f, 0.03f), (0.1f, 0.07f), (0.05f, 0.17f), (0, 0.18f)).Move(0, 1.39f, 0).Paint(brass).On(crest));
        // The bars stand at 30, 90 and so on to 330 degrees, which leaves the front of the glass
        // open. They bulge to 0.285 where the glass is 0.26 wide, so they stay outside it.
        for (int bar = 0; bar < 6; bar++)
            figure.Add(Solid.Tube([new(0, 1.1f, 0.26f), new(0, 1.24f, 0.285f), new(0, 1.4f, 0.21f)], _ => 0.014f, 6, 6).Turn(0, bar * 60 + 30, 0).Paint(brass).On(crest));
        // Sixteen tufts at 22.5 degrees close the circle. Their centres are about 0.195 apart and
        // each is 0.24 wide, so they overlap into one hem.
        for (int i = 0; i < 16; i++)
            figure.Add(Solid.Ball(new(0, 0, 0.5f), new(0.12f, 0.075f, 0.08f), 8, 6).Turn(0, i * 22.5f, 0).Move(0, 0.07f, 0).Paint(fur).On(Body));
        // A beard of icicles.
        for (int i = -3; i <= 3; i++)
            figure.Add(Solid.Lathe(7, (0.058f, 0), (0.045f, 0.12f), (0, 0.36f - MathF.Abs(i) * 0.05f)).Turn(172, 0, i * 5)
                .Move(i * 0.068f, 0.78f, 0.29f - MathF.Abs(i) * 0.018f).Paint(i % 2 == 0 ? fur : ice).On(Head));
        // Sleeve, cuff and fist follow one line outwards, down and forwards, each starting inside
        // the one before.
        figure.Pair(
            Solid.Limb(new(0.36f, 0.54f, 0), new(0.56f, 0.4f, 0.16f), 0.12f, 0.13f).Paint(robe).On("Bip001 R Arm"),
            Solid.Ball(new(0.58f, 0.36f, 0.2f), new(0.13f, 0.08f, 0.13f), 10, 8).Paint(fur).On("Bip001 R Arm"),
            Solid.Ball(new(0.6f, 0.3f, 0.24f), new(0.085f), 10, 8).Paint(pale).On("Bip001 R Arm"));
        return figure.Build(Motions(Toddle, 0, 0.03f), (new(0, 0.75f, 0), new(1.2f, 1.55f, 1)));
    }

    /// <summary>Small feet in large boots, and beside each step the two holes of a ladder. They lie as the ground is painted: deep is up.</summary>
    public static ModelData Footprints()
    {
        var figure = Props.Begin("prints", 0.1f, 90);
        var (print, hole) = (figure.Skin.Color(0x86A6D4), figure.Skin.Color(0x54709E));
        for (int step = 0; step < 4; step++)
        {
            // Steps advance along X at -0.66, -0.24, 0.18 and 0.60, and swap between two rows at Y
            // 0.06 and 0.24 for the two feet.
            float x = -0.66f + 0.42f * step, y = step % 2 == 0 ? 0.06f : 0.24f;
            figure.Add(Solid.Ball(new(x + 0.07f, y, 0), new(0.13f, 0.055f, 0.01f), 14, 8).Paint(print).On(Body),
                Solid.Ball(new(x - 0.11f, y, 0), new(0.065f, 0.045f, 0.01f), 12, 8).Paint(print).On(Body));
            // Holes come only with steps 1 and 3, those of the upper row, and lie 0.14 above them.
            // They hang on Head while the prints hang on Body.
            if (step % 2 == 1)
                figure.Add(Solid.Ball(new(x - 0.02f, y + 0.14f, 0), new(0.035f, 0.024f, 0.01f), 10, 6).Paint(hole).On(Head),
                    Solid.Ball(new(x + 0.16f, y + 0.14f, 0), new(0.035f, 0.024f, 0.01f), 10, 6).Paint(hole).On(Head));
        }
        // The motion moves Root by zero, so the prints lie still.
        return figure.Build([new("idel", 2, true, (_, p) => p.Move(Root, 0, 0))], (new(0, 0.3f, 0), new(1.6f, 0.7f, 0.6f)));
    }
}
