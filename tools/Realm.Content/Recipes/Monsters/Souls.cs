/*
 * Builds a floating soul: a head with a face, a body that thins into a trailing wisp, and the
 * features of one remembered beast. Make prepares the rig, the skin and the common parts, then
 * passes the figure and its colours to Remember, which adds the beast's parts to that same figure.
 * Only then is it built, with the shared motions and Flap. Features hang on the ear, wing, crest
 * or head bones, so each follows the movement of its own bone.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Souls of a bloodline: a flame with a face, and what it remembers of the beast that it was.</summary>
static class Souls
{
    public enum Memory { Bat, Frost, Wolf, Stag, Owl, Lion, Dragon, Phoenix }

    /// <summary>
    /// Make gives Rig these bones without the "Bip001 " prefix; solids must be hung by the full
    /// name.
    /// </summary>
    const string REar = "Bip001 R Ear", RWing = "Bip001 R Wing", Crest = "Bip001 Crest";

    /// <param name="flame">Its body.</param>
    /// <param name="glow">Its heart, and the tips of whatever it wears.</param>
    public static ModelData Make(uint flame, uint glow, Memory memory)
    {
        // Wolf and Dragon get mouth 1, the others mouth 0.
        var figure = new Figure("soul",
            Rig(0.30f, new(0, 0.58f, 0), ("R Wing", new(0.16f, 0.50f, -0.08f)), ("R Ear", new(0.12f, 0.82f, 0)), ("Tail", new(0, 0.30f, -0.08f)),
                ("Crest", new(0, 0.88f, 0))),
            new(Face(new(flame, 0.18f, 1.35f, 0.52f, Mouth: memory is Memory.Wolf or Memory.Dragon ? 1 : 0))));
        var skin = figure.Skin;
        Vector2 body = skin.Color(flame), light = skin.Color(glow), white = skin.Color(0xFFFFFF);
        // The face picture spans 0.52 by 0.48, slightly more than the head, so its front stays
        // inside the picture. Below height 0.40 the wisp is pushed back, by about 0.42 at its
        // foot. Max leaves the part above alone and keeps Pow from a negative base, which would
        // give NaN. The wisp's weight goes from Tail at the foot to Body at 0.4.
        figure.Add(
            Solid.Ball(new(0, 0.66f, 0), new(0.25f, 0.23f, 0.22f), 24, 16)
                .Picture(p => p.Z > 0.05f, p => skin.At(0.5f + p.X / 0.52f, 0.5f + (p.Y - 0.66f) / 0.48f), body).On(Head),
            // It ends in a wisp that trails behind.
            Solid.Lathe(20, (0.004f, 0), (0.045f, 0.07f), (0.11f, 0.19f), (0.165f, 0.33f), (0.155f, 0.46f), (0.08f, 0.56f), (0, 0.58f))
                .Map(p => p with { Z = p.Z - MathF.Pow(MathF.Max(0, 0.40f - p.Y), 1.4f) * 1.5f }).Paint(body).On(Tail, Body, p => p.Y / 0.4f),
            Solid.Ball(new(0, 0.36f, 0.055f), new(0.10f, 0.12f, 0.10f), 16, 10).Paint(light).On(Body));
        foreach (float side in (float[])[-1, 1])
            figure.Add(Solid.Tube([new(side * 0.12f, 0.32f, -0.02f), new(side * 0.22f, 0.22f, -0.12f), new(side * 0.20f, 0.10f, -0.26f)],
                t => 0.045f * (1 - t) + 0.003f, 8, 8).Paint(light).On(Tail));
        // This has to come before Build, since it adds solids and may add to the figure's parts on
        // any of its bones.
        Remember(figure, memory, body, light, white);
        return figure.Build(Motions(Flap, 0, 0.30f), (new(0, 0.80f, 0), new(0.9f, 1.1f, 0.7f)));
    }

    static void Remember(Figure figure, Memory memory, Vector2 body, Vector2 light, Vector2 white)
    {
        switch (memory)
        {
            case Memory.Bat:
                // The inner ear is a smaller copy set 0.035 further forward, so it shows in front
                // of the outer one.
                figure.Pair(Ear(0.09f, 0.22f, 18).Paint(body).On(REar), Ear(0.05f, 0.15f, 18).Move(0, 0.01f, 0.035f).Paint(light).On(REar));
                figure.Pair(Solid.Plate([new(0, 0), new(0.16f, 0.18f), new(0.42f, 0.22f), new(0.36f, 0.04f), new(0.26f, 0.06f), new(0.20f, -0.08f), new(0.10f, -0.02f)],
                    0.02f, 0.01f).Move(0.14f, 0.48f, -0.10f).Paint(light).On(RWing));
                break;
            case Memory.Frost:
                // Five shards fan out from -48 to 48 degrees, the middle one 0.26 high and the
                // outer ones 0.17. Even steps are white, and the test also holds for negative i.
                for (int i = -2; i <= 2; i++)
                    figure.Add(Solid.Lathe(6, (0.045f, 0), (0.05f, 0.10f), (0, 0.26f - Math.Abs(i) * 0.045f)).Turn(0, 0, -i * 24).Move(i * 0.075f, 0.83f, 0)
                        .Paint(i % 2 == 0 ? white : light).Crease(20).On(Crest));
                break;
            case Memory.Wolf:
                figure.Pair(Ear(0.085f, 0.20f, 12).Paint(body).On(REar), Ear(0.045f, 0.13f, 12).Move(0, 0.01f, 0.035f).Paint(light).On(REar));
                // Turned by 115 degrees, the cones point sideways and a little down, as tufts on
                // the cheeks.
                figure.Pair(Solid.Lathe(8, (0.07f, 0), (0, 0.20f)).Size(1, 1, 0.5f).Turn(0, 0, -115).Move(0.20f, 0.60f, 0).Paint(light).On(Head));
                break;
            case Memory.Stag:
                // The antler and its two tines share the ear bone, so they stay joined when it
                // moves.
                figure.Pair(
                    Solid.Tube([new(0.09f, 0.84f, 0), new(0.17f, 0.98f, -0.03f), new(0.16f, 1.16f, 0)], t => 0.028f - 0.018f * t, 8, 10).Paint(light).On(REar),
                    Solid.Limb(new(0.165f, 0.99f, -0.02f), new(0.28f, 1.07f, 0.02f), 0.020f, 0.007f, 6).Paint(light).On(REar),
                    Solid.Limb(new(0.150f, 0.93f, -0.02f), new(0.07f, 1.04f, 0.04f), 0.017f, 0.006f, 6).Paint(light).On(REar));
                break;
            case Memory.Owl:
                figure.Pair(Ear(0.06f, 0.18f, 34).Paint(light).On(REar));
                // Each feather is centred at its own half length above the origin, so its root
                // stays at the shoulder while it is turned. From first to last they shrink from
                // 0.40 to 0.28 and swing from 62 to 128 degrees.
                for (int i = 0; i < 4; i++)
                    figure.Pair(Solid.Ball(new(0, 0.20f - i * 0.02f, 0), new(0.055f, 0.20f - i * 0.02f, 0.025f), 8, 6).Turn(0, 0, -62 - i * 22)
                        .Move(0.14f, 0.50f, -0.07f).Paint(i % 2 == 0 ? light : body).On(RWing));
                break;
            case Memory.Lion:
                // Each spike is moved out by 0.18, turned around the origin and then carried to
                // the head's centre, slightly behind the face. The count is even so that the two
                // colours still alternate where the ring closes.
                for (int i = 0; i < 14; i++)
                    figure.Add(Solid.Lathe(8, (0.075f, 0), (0.05f, 0.10f), (0, 0.22f)).Size(1, 1, 0.6f).Move(0, 0.18f, 0).Turn(0, 0, i * 360f / 14)
                        .Move(0, 0.66f, -0.06f).Paint(i % 2 == 0 ? light : white).On(Head));
                break;
            case Memory.Dragon:
                figure.Pair(
                    Solid.Tube([new(0.11f, 0.82f, 0), new(0.19f, 0.95f, -0.06f), new(0.17f, 1.08f, -0.18f)], t => 0.045f * (1 - t) + 0.004f, 8, 10).Paint(light).On(REar),
                    Solid.Plate([new(0, 0), new(0.10f, 0.26f), new(0.40f, 0.34f), new(0.44f, 0.10f), new(0.30f, 0.12f), new(0.26f, -0.04f), new(0.12f, 0)], 0.02f, 0.01f)
                        .Move(0.14f, 0.46f, -0.10f).Paint(light).On(RWing));
                // Each spike sits lower, further back and 0.02 shorter than the one before,
                // following the back of the head.
                for (int i = 0; i < 3; i++)
                    figure.Add(Solid.Lathe(6, (0.035f, 0), (0, 0.11f - i * 0.02f)).Move(0, 0.87f - i * 0.05f, -0.04f - i * 0.09f).Paint(light).On(Head));
                break;
            case Memory.Phoenix:
                // The sine makes a plume thin at the root, about 0.016, full at 0.035 near the
                // middle and finest at the tip, about 0.005.
                for (int i = -1; i <= 1; i++)
                    figure.Add(Solid.Tube([new(i * 0.03f, 0.86f, 0), new(i * 0.09f, 1.00f, -0.04f), new(i * 0.17f, 1.12f - Math.Abs(i) * 0.05f, -0.02f)],
                        t => 0.035f * MathF.Sin(MathF.PI * (0.15f + 0.8f * t)), 8, 10).Paint(i == 0 ? white : light).On(Crest));
                for (int i = 0; i < 5; i++)
                    figure.Pair(Solid.Ball(new(0, 0.24f - i * 0.02f, 0), new(0.05f, 0.24f - i * 0.02f, 0.022f), 8, 6).Turn(0, 0, -36 - i * 20)
                        .Move(0.14f, 0.48f, -0.08f).Paint(i % 2 == 0 ? light : white).On(RWing));
                break;
        }
    }

    /// <summary>
    /// A flattened cone leaned outward about its foot, then moved close to the ear bone. It comes
    /// unpainted and without a bone, so the caller can still shift it before choosing both.
    /// </summary>
    static Solid Ear(float wide, float high, float lean) =>
        Solid.Lathe(10, (wide, 0), (wide * 0.75f, high * 0.45f), (0, high)).Size(1, 1, 0.45f).Turn(0, 0, -lean).Move(0.13f, 0.80f, 0);
}
