/*
 * Builds a slime from one turned jelly body, a face in its skin and an optional ornament. Make
 * sets up the rig and the figure, adds the body, lets the switch add what belongs to the chosen
 * Top, and then builds with the shared motions of Creature. The body bends between Body and Head,
 * while the ornaments hang on the crest bone, which the last step makes wobble on its own.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Jelly drops of one bold colour; what they carry on top tells them apart.</summary>
static class Slimes
{
    /// <summary>
    /// None has no case in the switch, so it leaves the drop bare.
    /// </summary>
    public enum Top { None, Leaf, Flame, Ice, Horns, Crown }

    public static ModelData Make(uint color, Top top, bool angry = false)
    {
        var rig = Rig(0.05f, new(0, 0.62f, 0), ("Crest", new(0, 0.84f, 0)));
        var figure = new Figure("slime", rig, new(Face(new(color, 0.175f, 1.1f, 0.47f, angry, angry ? 2 : 0))));
        var skin = figure.Skin;
        var jelly = skin.Color(color);
        // Share of Head against Body in moving a point: 0 at height 0.05, a half at 0.35, 1 at
        // 0.65. The foot and the top of the jelly lie outside that span, so the result runs from
        // about -0.08 to 1.33.
        float Soft(Vector3 p) => (p.Y - 0.05f) / 0.6f;
        // The profile runs from foot to top. Points in front and above the foot take their colour
        // from the face picture, which covers x from -0.5 to 0.5 and y from 0.08 to 0.88; the
        // others take the plain jelly colour. Moving the face means changing those offsets.
        figure.Add(
            Solid.Lathe(28,
                (0, 0), (0.42f, 0), (0.55f, 0.02f), (0.575f, 0.07f), (0.545f, 0.125f), (0.475f, 0.18f), (0.455f, 0.30f), (0.445f, 0.42f),
                (0.41f, 0.56f), (0.34f, 0.69f), (0.24f, 0.785f), (0.12f, 0.835f), (0, 0.85f))
                .Shade(p => 0.80f + p.Y * 0.28f)
                .Picture(p => p.Z > 0.10f && p.Y > 0.17f, p => skin.At(0.5f + p.X / 1.0f, (p.Y - 0.08f) / 0.8f), jelly).On(Body, Head, Soft));
        string crest = "Bip001 Crest";
        switch (top)
        {
            case Top.Leaf:
                var leaf = skin.Color(0x3FA84A);
                var stem = skin.Color(0x2F7D3C);
                // Each leaf is shaped around its foot: Map narrows it away from y = 0.08, from a
                // factor of 1.15 there to about 0.78 at the tip, and bends it forward with the
                // square of the height. Size scales the finished shape before it is turned and set
                // on the stem.
                figure.Add(Solid.Tube([new(0, 0.82f, 0), new(0.01f, 0.92f, 0), new(0.04f, 1.0f, 0.01f)], _ => 0.018f, 8, 5).Paint(stem).On(crest));
                foreach (var (turn, size) in new[] { (-38f, 1f), (42f, 0.8f) })
                    figure.Add(Solid.Ball(new(0, 0.11f, 0), new(0.062f, 0.12f, 0.016f), 12, 8)
                        .Map(p => p with { X = p.X * (1.15f - MathF.Abs(p.Y - 0.08f) * 2.5f), Z = p.Z + p.Y * p.Y * 1.2f } * size)
                        .Turn(0, 46, turn).Move(0.03f, 0.98f, 0.01f).Paint(leaf).On(crest));
                break;
            case Top.Flame:
                // The radius starts at 0.082 and ends at 0.002, so a tongue narrows to a fine tip.
                // The colours are inferred as int here, hence the cast to uint.
                foreach (var (x, z, high, c) in new[]
                {
                    (0f, 0f, 0.34f, 0xFFD24A), (-0.11f, 0.03f, 0.22f, 0xFF9A3C), (0.11f, -0.03f, 0.24f, 0xFF9A3C),
                })
                    figure.Add(Solid.Tube(
                        [new(x * 0.6f, 0.78f, z), new(x, 0.86f + high * 0.3f, z), new(x * 1.5f + 0.03f, 0.84f + high, z)],
                        t => 0.10f * (1 - t * t) * (0.8f + 0.4f * t) + 0.002f, 10, 8)
                        .Paint(skin.Color((uint)c)).On(crest));
                break;
            case Top.Ice:
                // A crystal leans about its foot because it is turned before it is moved. The sign
                // of lean is opposite to that of x, which spreads the crystals outward.
                foreach (var (x, z, high, lean) in new[]
                {
                    (0f, 0f, 0.34f, 0f), (-0.12f, 0.03f, 0.24f, 24f), (0.13f, 0.02f, 0.26f, -26f), (0.03f, -0.13f, 0.2f, -8f),
                })
                    figure.Add(Solid.Lathe(6, (0.05f, 0), (0.068f, high * 0.55f), (0, high)).Turn(0, 0, lean).Move(x, 0.79f, z).Crease(30)
                        .Paint(skin.Color(0xD8F6FF)).On(crest));
                break;
            case Top.Crown:
                var gold = skin.Color(0xFFCB45);
                figure.Add(Solid.Lathe(24, (0.20f, 0), (0.235f, 0.01f), (0.245f, 0.10f), (0.20f, 0.105f)).Move(0, 0.76f, 0).Paint(gold).On(crest));
                // Points and jewels are moved out to the band first and then turned, so they
                // travel around the crown's axis in steps of 60 degrees.
                for (int i = 0; i < 6; i++)
                    figure.Add(
                        Solid.Lathe(4, (0.075f, 0), (0, 0.17f)).Size(1, 1, 0.35f).Move(0, 0.84f, 0.225f).Turn(0, i * 60, 0).Crease(40)
                            .Paint(gold).On(crest),
                        Solid.Ball(default, new(0.026f), 8, 6).Move(0, 1.02f, 0.225f).Turn(0, i * 60, 0).Paint(skin.Color(0xE8485A)).On(crest));
                break;
            case Top.Horns:
                var horn = skin.Color(0xFFF0B8);
                var tip = skin.Color(0xE8B860);
                // The horns follow the crest bone, but the spots after them use the same Soft
                // weights as the jelly; otherwise they would drift off the skin as it bends.
                figure.Pair(
                    Solid.Tube(
                        [new(0.20f, 0.66f, 0), new(0.33f, 0.84f, 0), new(0.36f, 1.02f, 0.02f), new(0.31f, 1.16f, 0.05f)],
                        t => 0.115f * (1 - t) + 0.012f, 12, 12)
                        .Paint(horn).On(crest),
                    Solid.Lathe(12, (0.09f, -0.02f), (0.125f, -0.015f), (0.12f, 0.02f), (0.085f, 0.03f)).Turn(0, 0, -34)
                        .Move(0.245f, 0.735f, 0).Paint(tip).On(crest));
                // A few dark spots on the back.
                foreach (var (x, y, z) in new[] { (0.30f, 0.50f, -0.22f), (0.12f, 0.66f, -0.24f), (0.40f, 0.34f, -0.12f) })
                    figure.Pair(Solid.Ball(new(x, y, z), new(0.07f, 0.06f, 0.05f), 10, 6).Paint(skin.Color(0xB33A5C)).On(Body, Head, Soft));
                break;
        }
        // The offsets of 2 and 1 put the two swings out of step with each other, so the crest
        // circles loosely instead of nodding along one line. Both scale with lively.
        return figure.Build(
            Motions((t, lively, p) => p.Turn(crest, 14 * lively * MathF.Sin(t * MathF.Tau + 2), 0, 10 * lively * MathF.Sin(t * MathF.Tau + 1))),
            (new(0, 0.42f, 0), new(1.0f, 0.85f, 1.0f)));
    }
}
