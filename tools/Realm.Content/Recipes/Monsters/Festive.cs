/*
 * Builds one festival monster, a four-legged lion whose bright belly is ringed by darker ribs.
 * Single parts go in through Add, two loops place the ribs and the mane by formula, and Pair takes
 * the right-side ears and legs for both sides before Build attaches the Trot motions. The loops
 * repeat the measures of the belly and the head, so those have to change together.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Who comes to festivals uninvited.</summary>
static class Festive
{
    const string RFore = "Bip001 R Fore", RHind = "Bip001 R Hind", REar = "Bip001 R Ear";

    /// <summary>A lion with a belly like a paper lantern, which shines through its ribs.</summary>
    public static ModelData LanternEater(uint coat = 0xD8404A, uint mane = 0xFFC23D)
    {
        const int Locks = 11, Ribs = 5;
        var figure = new Figure("lantern eater",
            Rig(0.42f, new(0, 0.62f, 0.24f),
                ("R Fore", new(0.2f, 0.24f, 0.2f)), ("R Hind", new(0.2f, 0.24f, -0.26f)), ("Tail", new(0, 0.5f, -0.42f)), ("R Ear", new(0.2f, 1.02f, 0.24f))),
            new(Face(new(coat, 0.21f, 1.2f, 0.5f, true, 3))));
        var skin = figure.Skin;
        Vector2 red = skin.Color(coat), gold = skin.Color(mane), light = skin.Color(0xFFE9A0), dark = skin.Color(0x7A2430), ivory = skin.Color(0xFFF6E4),
            teal = skin.Color(0x3AB0A8);
        // The tail swells in the middle: its radius is about 0.06 at both ends and 0.16 near the
        // half, since the sine runs over 0.03 to 0.98 of its half wave.
        figure.Add(
            Solid.Ball(new(0, 0.42f, -0.06f), new(0.36f, 0.33f, 0.42f), 22, 14).Paint(light).On(Body),
            Solid.Ball(new(0, 0.78f, 0.34f), new(0.31f, 0.28f, 0.28f), 22, 14)
                .Picture(p => p.Z > 0.4f, p => skin.At(0.5f + p.X / 0.62f, 0.5f + (p.Y - 0.78f) / 0.58f), red).On(Head),
            Solid.Ball(new(0, 0.68f, 0.58f), new(0.15f, 0.09f, 0.1f), 14, 10).Paint(ivory).On(Head),
            Solid.Ball(new(0, 0.74f, 0.675f), new(0.055f, 0.04f, 0.035f), 10, 8).Paint(dark).On(Head),
            Solid.Lathe(8, (0.075f, 0), (0.05f, 0.12f), (0, 0.26f)).Move(0, 1.03f, 0.36f).Paint(teal).On(Head),
            Solid.Tube([new(0, 0.5f, -0.42f), new(0, 0.6f, -0.6f), new(0, 0.82f, -0.66f), new(0, 1f, -0.54f)],
                t => 0.05f + 0.11f * MathF.Sin(MathF.PI * MathF.Min(1, t * 0.95f + 0.03f)), 12, 12).Paint(gold).On(Tail));
        for (int i = 0; i < Ribs; i++)
        {
            // The belly is centred on Z -0.06 and reaches 0.42 each way; 0.1764 is 0.42 squared.
            // So round is the belly's relative width at z: 1 for the middle rib, and for the
            // first, at -0.36, the root of 1 - 0.09 / 0.1764, about 0.70. Max keeps the root from
            // a negative number if more ribs are added: a sixth, at 0.39, would lie past the end.
            float z = -0.36f + i * 0.15f, round = MathF.Sqrt(MathF.Max(0, 1 - (z + 0.06f) * (z + 0.06f) / 0.1764f));
            figure.Add(Solid.Ball(new(0, 0.42f, z), new(0.375f * round + 0.006f, 0.345f * round + 0.006f, 0.028f), 22, 8).Paint(red).On(Body));
        }
        for (int i = 0; i < Locks; i++)
        {
            // Sine goes to X and cosine to Y, so angle 0 is straight up. The half step leaves the
            // top free for the horn, and with eleven locks the sixth hangs exactly below, at half
            // a turn.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / Locks);
            figure.Add(Solid.Ball(new(sin * 0.33f, 0.77f + cos * 0.31f, 0.22f), new(0.13f, 0.13f, 0.1f), 12, 8).Paint(gold).On(Head));
        }
        figure.Pair(
            Solid.Ball(new(0.22f, 1.05f, 0.3f), new(0.085f, 0.1f, 0.05f), 12, 8).Paint(red).On(REar),
            Solid.Limb(new(0.2f, 0.26f, 0.2f), new(0.21f, 0.07f, 0.22f), 0.1f, 0.09f).Paint(red).On(RFore),
            Solid.Ball(new(0.21f, 0.05f, 0.25f), new(0.11f, 0.06f, 0.14f), 12, 8).Paint(gold).On(RFore),
            Solid.Limb(new(0.2f, 0.26f, -0.26f), new(0.21f, 0.07f, -0.26f), 0.11f, 0.09f).Paint(red).On(RHind),
            Solid.Ball(new(0.21f, 0.05f, -0.23f), new(0.11f, 0.06f, 0.14f), 12, 8).Paint(gold).On(RHind));
        return figure.Build(Motions(Trot, 0.06f), (new(0, 0.6f, 0), new(0.9f, 1.2f, 1.2f)));
    }
}
