/*
 * Builds two kinds of model: a winged sprite with an ornament on its brow, and an egg in a nest.
 * Sprite adds its own body, takes the painted ornament from Crest and hangs it on the crest bone,
 * then builds with the shared motions, to which Flutter adds swinging arms. Nest stands apart: it
 * makes a small rig without a face and writes its own motions, which pose the egg on Head while
 * the nest on Body stays still.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Sprites that float beside their master, each with its element on its brow; and the nest of the pets' lottery.</summary>
static class Spirits
{
    public enum Mark { Leaf, Flame, Moon, Sun }

    /// <summary>
    /// The gown's foot is drawn back by 0.17, fading to nothing at height 0.34. The hair is a
    /// larger ball than the head but set further back: it reaches z = 0.20 in front and the face
    /// 0.22, so the face stays uncovered. Growing the hair or moving it forward would hide the
    /// face.
    /// </summary>
    public static ModelData Sprite(uint gown, uint wing, uint hair, Mark mark)
    {
        var figure = new Figure("sprite",
            Rig(0.20f, new(0, 0.62f, 0), ("R Wing", new(0.10f, 0.48f, -0.12f)), ("R Arm", new(0.14f, 0.50f, 0.02f)), ("Crest", new(0, 0.98f, 0))),
            new(Face(new(0xFFE2CC, 0.17f, 1.25f, 0.44f))));
        var skin = figure.Skin;
        // The underscore in lock_ is needed because lock is a C# keyword.
        Vector2 face = skin.Color(0xFFE2CC), cloth = skin.Color(gown), film = skin.Color(wing), lock_ = skin.Color(hair), gold = skin.Color(0xFFD24A);
        // The gown ends in a wisp instead of feet.
        figure.Add(
            Solid.Lathe(20, (0.012f, 0), (0.07f, 0.10f), (0.15f, 0.24f), (0.165f, 0.34f), (0.12f, 0.48f), (0.07f, 0.60f), (0, 0.61f))
                .Map(p => p with { Z = p.Z - (0.34f - MathF.Min(p.Y, 0.34f)) * 0.5f }).Paint(cloth).On(Body),
            Solid.Ball(new(0, 0.40f, 0), new(0.145f, 0.025f, 0.145f), 18, 6).Paint(gold).On(Body),
            Solid.Ball(new(0, 0.78f, 0), new(0.24f, 0.225f, 0.22f), 22, 14)
                .Picture(p => p.Z > 0.04f, p => skin.At(0.5f + p.X / 0.50f, 0.5f + (p.Y - 0.78f) / 0.47f), face).On(Head),
            Solid.Ball(new(0, 0.835f, -0.035f), new(0.262f, 0.225f, 0.235f), 20, 12).Paint(lock_).On(Head));
        // Both plates of a wing share one bone and beat as one; sleeve and hand likewise share the
        // arm's bone.
        figure.Pair(
            Solid.Plate([new(0, -0.03f), new(0.10f, 0.20f), new(0.28f, 0.40f), new(0.44f, 0.40f), new(0.45f, 0.22f), new(0.27f, 0.04f)], 0.02f, 0.01f)
                .Move(0.10f, 0.48f, -0.13f).Paint(film).On("Bip001 R Wing"),
            Solid.Plate([new(0, 0), new(0.22f, 0), new(0.33f, -0.14f), new(0.24f, -0.26f), new(0.10f, -0.16f)], 0.02f, 0.01f)
                .Move(0.10f, 0.46f, -0.13f).Paint(film).On("Bip001 R Wing"),
            Solid.Limb(new(0.11f, 0.50f, 0.02f), new(0.25f, 0.36f, 0.08f), 0.045f, 0.055f, 8).Paint(cloth).On("Bip001 R Arm"),
            Solid.Ball(new(0.265f, 0.335f, 0.09f), new(0.045f), 8, 6).Paint(face).On("Bip001 R Arm"),
            Solid.Ball(new(0.215f, 0.72f, 0.03f), new(0.06f, 0.12f, 0.07f), 10, 8).Paint(lock_).On(Head));
        // Crest is an iterator, so its solids are made and its colours asked of the skin only as
        // this loop runs, which must be before Build.
        foreach (var part in Crest(mark, figure.Skin)) figure.Add(part.On("Bip001 Crest"));
        return figure.Build(Motions(Flutter, 0, 0.34f), (new(0, 0.85f, 0), new(0.8f, 1.1f, 0.6f)));
    }

    /// <summary>
    /// Adds to Flap a swing of up to 10 degrees, with the arms in opposite directions. Only Flap
    /// heeds lively; the arms swing equally far at any value.
    /// </summary>
    static void Flutter(float t, float lively, Pose p)
    {
        Flap(t, lively, p);
        float sway = 10 * MathF.Sin(t * MathF.Tau);
        p.Turn("Bip001 R Arm", sway).Turn("Bip001 L Arm", -sway);
    }

    /// <summary>
    /// Yields the ornament painted and in place above the head, but without a bone; the caller must
    /// hang each part.
    /// </summary>
    static IEnumerable<Solid> Crest(Mark mark, Skin skin)
    {
        switch (mark)
        {
            case Mark.Leaf:
                foreach (float turn in (float[])[-40, 0, 40])
                    yield return Solid.Ball(new(0, 0.13f, 0), new(0.05f, 0.13f, 0.02f), 10, 8).Turn(0, 0, turn).Move(0, 0.99f, 0.02f)
                        .Paint(skin.Color(0x6AD8A0));
                break;
            case Mark.Flame:
                foreach (var (x, high, color) in ((float, float, uint)[])[(0, 0.34f, 0xFFD24A), (-0.10f, 0.22f, 0xFF8A3C), (0.10f, 0.24f, 0xFF8A3C)])
                    yield return Solid.Tube([new(x * 0.6f, 0.98f, 0), new(x, 1.02f + high * 0.4f, 0), new(x * 1.5f + 0.03f, 1.0f + high, 0)],
                        t => 0.08f * (1 - t * t) + 0.002f, 10, 8).Paint(skin.Color(color));
                break;
            case Mark.Moon:
                yield return Solid.Plate([new(0.02f, 0), new(0.16f, 0.10f), new(0.17f, 0.26f), new(0.06f, 0.38f), new(0.09f, 0.26f), new(0.07f, 0.13f),
                    new(-0.05f, 0.05f)], 0.04f, 0.02f).Move(-0.06f, 1.0f, 0.02f).Paint(skin.Color(0xFFF0B8));
                break;
            case Mark.Sun:
                yield return Solid.Ball(new(0, 1.17f, 0), new(0.10f), 14, 10).Paint(skin.Color(0xFFE07A));
                // A ray starts 0.12 from the sun's centre, just outside the ball's 0.10. It is
                // turned about the origin before it is moved up to the centre at 1.17.
                for (int i = 0; i < 8; i++)
                    yield return Solid.Lathe(6, (0.03f, 0), (0, 0.10f)).Move(0, 0.12f, 0).Turn(0, 0, i * 45).Move(0, 1.17f, 0).Paint(skin.Color(0xFFB83C));
                break;
        }
    }

    /// <summary>An egg in its nest. It sways, and in a draw it shakes harder and harder until something comes out.</summary>
    public static ModelData Nest()
    {
        var rig = new Rig { Yaw = 20 };
        rig.Add(Root, null, 0, 0, 0).Add(Body, Root, 0, 0, 0).Add(Head, Body, 0, 0.2f, 0);
        var figure = new Figure("nest", rig, new());
        var skin = figure.Skin;
        uint[] twigs = [0x9A6A3C, 0xB8844C, 0x7A5230];
        for (int i = 0; i < 30; i++)
        {
            // Five layers repeat while the turn goes on by 37 degrees, so no two of the 30 twigs
            // share a direction. For i = 7 the turn is 259, the height 0.17 and the distance 0.61.
            float turn = i * 37f, high = 0.06f + i % 5 * 0.055f, wide = 0.52f + i % 5 * 0.045f;
            figure.Add(Solid.Tube([new(-0.30f, 0, wide - 0.06f), new(0, 0.03f, wide), new(0.30f, -0.01f, wide - 0.07f)], _ => 0.035f, 6, 6)
                .Move(0, high, 0).Turn(0, turn, 0).Paint(skin.Color(twigs[i % 3])).On(Body));
        }
        // The egg's foot is at 0.72 - 0.58 = 0.14, the level of the nest's floor. Map widens it
        // below and narrows it above, by a factor that depends on height.
        figure.Add(
            Solid.Lathe(24, (0, 0), (0.46f, 0), (0.62f, 0.10f), (0.68f, 0.24f), (0.60f, 0.30f), (0.50f, 0.22f), (0.30f, 0.15f), (0, 0.14f))
                .Paint(skin.Color(0x8A5C34)).On(Body),
            Solid.Ball(new(0, 0.72f, 0), new(0.44f, 0.58f, 0.44f), 28, 20).Map(p => p with { X = p.X * (1.12f - p.Y * 0.16f), Z = p.Z * (1.12f - p.Y * 0.16f) })
                .Paint(skin.Color(0xFFF3DC)).On(Head));
        (float Turn, float High, float Size, uint Color)[] spots =
            [(0, 0.85f, 0.11f, 0x5AB4F0), (52, 0.55f, 0.13f, 0xFF9A4A), (-48, 0.60f, 0.12f, 0xB070E8), (20, 1.08f, 0.08f, 0x7FD860),
             (-25, 1.0f, 0.07f, 0xFF7AA8), (100, 0.9f, 0.11f, 0xFFD24A), (-100, 0.85f, 0.12f, 0x5AB4F0), (150, 0.7f, 0.13f, 0x7FD860)];
        foreach (var (turn, high, size, color) in spots)
        {
            // The egg's radius at this height, with the same narrowing as in Map; 0.336 is 0.58
            // squared. At 1.0 it is 0.44 * 0.876 * 0.96, about 0.37. If the egg's shape changes,
            // this must change too, or the spots sink in or float.
            float out_ = 0.44f * MathF.Sqrt(MathF.Max(0, 1 - (high - 0.72f) * (high - 0.72f) / 0.336f)) * (1.12f - high * 0.16f);
            figure.Add(Solid.Ball(new(0, high, out_ - 0.01f), new(size, size, 0.03f), 12, 6).Turn(0, turn, 0).Paint(skin.Color(color)).On(Head));
        }
        static void Sway(float t, Pose p) => p.Turn(Head, 0, 0, 3 * MathF.Sin(t * MathF.Tau)).Squash(Head, 1 + 0.015f * MathF.Sin(t * MathF.Tau * 2));
        var rest = new Motion("idel", 2.4f, true, Sway);
        // Harder and harder, then a leap, as long as the draw is waited for.
        var draw = new Motion("10486_backup02", 2.5f, false, (t, p) =>
        {
            // Shaking grows until 0.72 and then gives way to the leap, which peaks at 0.84 and is
            // over at 0.96; Clamp holds it at 0 from there to the end. At 0.72 the sine has just
            // passed eight full swings, so the egg is nearly upright as it leaps.
            float shake = t < 0.72f ? t / 0.72f : 0, leap = t < 0.72f ? 0 : MathF.Sin(MathF.PI * Math.Clamp((t - 0.72f) / 0.24f, 0, 1));
            p.Turn(Head, 0, 0, 18 * shake * MathF.Sin(t * 70)).Move(Head, 0, 0.34f * leap).Squash(Head, 1 + 0.18f * leap);
        });
        // The resting motion is handed over under two names, so a change to Sway shows in both.
        return figure.Build([rest, rest.As("10486_backup01"), draw], (new(0, 0.65f, 0), new(1.2f, 1.3f, 1.2f)));
    }
}
