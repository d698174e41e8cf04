/*
 * Builds four creature models out of simple solids; each public method returns one finished
 * ModelData. The path is the same in all four: a Figure is made from a skeleton by Creature.Rig
 * and a picture by Creature.Face, colours are taken from its skin, solids are shaped, painted and
 * tied to a bone, and Build joins them with the movements from Creature.Motions. Solids, skeleton
 * and movement function meet only through bone names, so the strings must agree in all three
 * places. Bones and solids are written in the same model coordinates, with +X on the R side.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Figures that fell out of the sky, and the one who cuts bad dreams to size.</summary>
static class Constellations
{
    /// <summary>
    /// These must equal what Rig makes, which is "Bip001 " put before the limb's name; "R Arm" in a
    /// limb list yields both RArm and LArm.
    /// </summary>
    const string RArm = "Bip001 R Arm", LArm = "Bip001 L Arm", RLeg = "Bip001 R Leg", RFore = "Bip001 R Fore", RHind = "Bip001 R Hind", RWing = "Bip001 R Wing";

    /// <summary>
    /// Creature's own Sin is private, so the static import does not bring it in. The angle is in
    /// turns: Sin(0.25f) is 1.
    /// </summary>
    static float Sin(float turns) => MathF.Sin(turns * MathF.Tau);

    /// <summary>
    /// Ten corners stand 36 degrees apart, starting straight up, and switch between the full size
    /// and 0.48 of it, which gives five points. For size 0.1 the tips lie at 0.1 and the notches at
    /// 0.048.
    /// </summary>
    static Solid Star(float size) => Solid.Plate(
        [.. Enumerable.Range(0, 10).Select(i => new Vector2(MathF.Sin(i * MathF.PI / 5), MathF.Cos(i * MathF.PI / 5)) * size * (i % 2 == 0 ? 1 : 0.48f))], size * 0.5f, size * 0.14f);

    /// <summary>It swims through the air as if the sky had never ended, and blows stars.</summary>
    public static ModelData Whale(uint night = 0x5A62C8, uint light = 0xFFE8A0)
    {
        // The face is painted on the night colour, which the back takes too, so no border shows
        // where the picture meets the plain body.
        var figure = new Figure("whale",
            Rig(0.45f, new(0, 0.5f, 0.4f), ("R Wing", new(0.42f, 0.3f, 0.1f)), ("Tail", new(0, 0.52f, -0.6f))),
            new(Face(new(night, 0.27f, 1, 0.4f, true, 1, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 back = skin.Color(night), belly = skin.Color(0xE4E6FF), fold = skin.Color(0xB4B8EC), gold = skin.Color(light);
        // Map narrows only the rear half: at z = -0.74 width and height shrink to 1 - 0.35 * 0.74,
        // about 0.74 of their size, with the height measured from the middle at 0.5. Picture gives
        // points in front of z = 0.3 a place in the face; the widest of them, x near 0.475, lands
        // at about 0.97, still inside the square. The rest take the plain colour.
        figure.Add(
            Solid.Ball(new(0, 0.5f, 0), new(0.52f, 0.43f, 0.74f), 26, 18)
                .Map(p => p with { X = p.X * (p.Z < 0 ? 1 + 0.35f * p.Z : 1), Y = p.Z < 0 ? 0.5f + (p.Y - 0.5f) * (1 + 0.35f * p.Z) : p.Y })
                .Picture(p => p.Z > 0.3f, p => skin.At(0.5f + p.X / 1.02f, 0.42f + (p.Y - 0.5f) / 0.84f), back).On(Body),
            Solid.Ball(new(0, 0.32f, 0.03f), new(0.46f, 0.28f, 0.67f), 24, 16).Paint(belly).On(Body),
            Solid.Tube([new(0, 0.5f, -0.45f), new(0, 0.52f, -0.75f), new(0, 0.66f, -1), new(0, 0.86f, -1.12f)], t => 0.27f - 0.2f * t, 14, 14).Paint(back).On(Tail));
        // OnBelly puts the middle of each fold on the surface of the belly ball, so that half of
        // the tube's thickness stands out.
        for (int i = -3; i <= 3; i++)
            figure.Add(Solid.Tube([OnBelly(i * 0.1f, 0.52f), OnBelly(i * 0.11f, 0.36f), OnBelly(i * 0.115f, 0.15f), OnBelly(i * 0.11f, -0.1f)], _ => 0.011f, 6, 12).Paint(fold).On(Body));
        // Only the R side is written; Pair supplies its mirror image. Both flukes stay on Tail,
        // which has no sides, while the second fin goes to the L Wing bone that Swim turns.
        figure.Pair(
            Solid.Plate([new(0, 0), new(0.1f, 0.2f), new(0.4f, 0.34f), new(0.5f, 0.24f), new(0.3f, 0.04f), new(0.1f, -0.08f)], 0.09f, 0.03f)
                .Turn(-70, 0, 0).Move(0, 0.88f, -1.12f).Paint(back).On(Tail),
            Solid.Ball(new(0.26f, 0, 0), new(0.3f, 0.05f, 0.15f), 14, 8).Turn(0, 24, -22).Move(0.42f, 0.32f, 0.14f).Paint(back).On(RWing));
        // A constellation on its back, and its breath.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(0.2f, 0.16f, 0.045f), (-0.22f, 0.1f, 0.035f), (0.3f, -0.1f, 0.03f), (-0.14f, -0.3f, 0.04f), (0.14f, -0.34f, 0.035f)])
            figure.Add(Solid.Ball(x, 0.5f + 0.43f * MathF.Sqrt(MathF.Max(0, 1 - x * x / 0.27f - z * z / 0.55f)), z, size, 10, 6).Paint(gold).On(Body));
        foreach (var (x, y, size, lean) in (ReadOnlySpan<(float, float, float, float)>)[(0, 1.1f, 0.08f, 10), (-0.15f, 1.27f, 0.1f, -18), (0.14f, 1.32f, 0.12f, 24), (0, 1.5f, 0.09f, 0)])
            figure.Add(Star(size).Turn(0, 0, lean).Move(x, y, 0.18f).Paint(gold).On(Head));
        // With no hop and a hover of 0.3, Motions keeps the body off the ground, and the run
        // neither leaps nor squashes on landing.
        return figure.Build(Motions(Swim, 0, 0.3f), (new(0, 0.85f, 0), new(1.2f, 1.3f, 1.7f)));

        // Solves the belly ball's ellipsoid for its lower height: 0.2116 and 0.4489 are the
        // squares of its radii 0.46 and 0.67, so they must follow if the ball is resized. Max
        // keeps the root from a negative number, and so from NaN, for points outside the outline.
        static Vector3 OnBelly(float x, float z) => new(x, 0.32f - 0.28f * MathF.Sqrt(MathF.Max(0, 1 - x * x / 0.2116f - (z - 0.03f) * (z - 0.03f) / 0.4489f)), z);

        static void Swim(float t, float lively, Pose p)
        {
            // The beat reaches 13.5 degrees at rest (lively 0.25) and 24 on the run. Opposite
            // signs make the fins rise and sink together, and the body turns a fifth of the beat
            // against the tail.
            float beat = (10 + 14 * lively) * Sin(t);
            p.Turn(Tail, beat).Turn(RWing, 0, 0, beat * 0.8f).Turn("Bip001 L Wing", 0, 0, -beat * 0.8f).Turn(Body, -0.2f * beat);
        }
    }

    /// <summary>Half hunter, half horse, and all stars. The bow is drawn.</summary>
    public static ModelData Archer(uint night = 0x6A70D0, uint light = 0xFFE8A0)
    {
        // The face's ground, the head and both arms share this colour, so the face blends into the
        // skin.
        const uint hide = 0xB8BCF4;
        // Fore and Hind are the horse's legs, named as Trot expects them; the arms get bones of
        // their own, which Trot leaves alone.
        var figure = new Figure("archer",
            Rig(0.62f, new(0, 1.22f, 0.34f),
                ("R Fore", new(0.15f, 0.46f, 0.3f)), ("R Hind", new(0.15f, 0.46f, -0.34f)), ("Tail", new(0, 0.72f, -0.5f)), ("R Arm", new(0.2f, 1.12f, 0.34f))),
            new(Face(new(hide, 0.2f, 1.35f, 0.5f, true, 1, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 coat = skin.Color(night), pale = skin.Color(hide), gold = skin.Color(light), hair = skin.Color(0x34387E), wood = skin.Color(0xE8B04A),
            cloth = skin.Color(0x464CA8), thread = skin.Color(0xFFFFFF);
        // Bow, string and arrow are all tied to LArm. The two halves of the string and the arrow
        // meet at (-0.2, 1.1, 0.4), and the right hand ends close by, at (-0.12, 1.08, 0.5). That
        // holds only while neither arm bone turns; a movement that swings the arms, such as
        // Toddle, would pull the hand off the string.
        figure.Add(
            Solid.Ball(new(0, 0.62f, -0.04f), new(0.25f, 0.24f, 0.48f), 20, 14).Paint(coat).On(Body),
            Solid.Limb(new(0, 0.7f, 0.3f), new(0, 1.08f, 0.36f), 0.19f, 0.17f, 16).Paint(cloth).On(Body),
            Solid.Lathe(18, (0.19f, 0), (0.215f, 0.01f), (0.215f, 0.06f), (0.19f, 0.07f)).Move(0, 0.8f, 0.32f).Paint(gold).On(Body),
            Solid.Ball(new(0, 1.42f, 0.38f), new(0.25f, 0.235f, 0.23f), 20, 14)
                .Picture(p => p.Z > 0.44f, p => skin.At(0.5f + p.X / 0.52f, 0.5f + (p.Y - 1.42f) / 0.48f), pale).On(Head),
            Solid.Ball(new(0, 1.5f, 0.32f), new(0.275f, 0.225f, 0.24f), 18, 12).Paint(hair).On(Head),
            Solid.Tube([new(0, 1.6f, 0.16f), new(0, 1.56f, -0.04f), new(0, 1.3f, -0.12f)], t => 0.1f - 0.07f * t, 10, 10).Paint(hair).On(Head),
            Solid.Lathe(22, (0.268f, 0), (0.285f, 0.005f), (0.285f, 0.045f), (0.268f, 0.05f)).Turn(-10, 0, 0).Move(0, 1.53f, 0.35f).Paint(gold).On(Head),
            Star(0.1f).Move(0, 1.6f, 0.64f).Paint(gold).On(Head),
            Solid.Tube([new(0, 0.74f, -0.48f), new(0, 0.78f, -0.66f), new(0, 0.52f, -0.78f), new(0, 0.3f, -0.74f)],
                t => 0.04f + 0.075f * MathF.Sin(MathF.PI * MathF.Min(1, t * 0.9f + 0.08f)), 10, 10).Paint(hair).On(Tail),
            // The bow in the left hand, and the right one at the string.
            Solid.Limb(new(-0.2f, 1.1f, 0.36f), new(-0.3f, 1.1f, 0.78f), 0.065f, 0.055f).Paint(pale).On(LArm),
            Solid.Tube([new(-0.3f, 1.74f, 0.6f), new(-0.3f, 1.5f, 0.78f), new(-0.3f, 1.1f, 0.86f), new(-0.3f, 0.7f, 0.78f), new(-0.3f, 0.46f, 0.6f)], _ => 0.034f, 8, 18)
                .Paint(wood).On(LArm),
            Solid.Tube([new(-0.3f, 1.73f, 0.6f), new(-0.2f, 1.1f, 0.4f)], _ => 0.01f, 6, 2).Paint(thread).On(LArm),
            Solid.Tube([new(-0.2f, 1.1f, 0.4f), new(-0.3f, 0.47f, 0.6f)], _ => 0.01f, 6, 2).Paint(thread).On(LArm),
            Solid.Limb(new(-0.2f, 1.1f, 0.4f), new(-0.32f, 1.1f, 1.06f), 0.016f, 0.016f).Paint(gold).On(LArm),
            Star(0.09f).Turn(0, -10, 0).Move(-0.33f, 1.1f, 1.1f).Paint(gold).On(LArm),
            Solid.Limb(new(0.19f, 1.12f, 0.34f), new(0.18f, 1.0f, 0.56f), 0.065f, 0.055f).Paint(pale).On(RArm),
            Solid.Limb(new(0.18f, 1.0f, 0.56f), new(-0.12f, 1.08f, 0.5f), 0.055f, 0.05f).Paint(pale).On(RArm));
        // Placed one by one and not through Pair, so that the flanks differ: three stars on one,
        // two on the other.
        foreach (var (x, y, z) in (ReadOnlySpan<(float, float, float)>)[(0.22f, 0.7f, 0.02f), (0.24f, 0.62f, -0.2f), (0.19f, 0.76f, -0.3f), (-0.22f, 0.7f, 0.02f), (-0.24f, 0.62f, -0.2f)])
            figure.Add(Solid.Ball(x, y, z, 0.035f, 8, 6).Paint(gold).On(Body));
        // A leg reaches down to 0.12 and its hoof fills the rest, from 0.11 to the ground. Both
        // need the same bone, or the hoof would stay behind when the leg swings.
        figure.Pair(
            Solid.Limb(new(0.14f, 0.5f, 0.28f), new(0.15f, 0.12f, 0.3f), 0.09f, 0.062f).Paint(coat).On(RFore),
            Solid.Lathe(12, (0.075f, 0), (0.07f, 0.06f), (0.058f, 0.11f)).Move(0.15f, 0, 0.31f).Paint(gold).On(RFore),
            Solid.Limb(new(0.14f, 0.5f, -0.32f), new(0.15f, 0.12f, -0.34f), 0.11f, 0.062f).Paint(coat).On(RHind),
            Solid.Lathe(12, (0.075f, 0), (0.07f, 0.06f), (0.058f, 0.11f)).Move(0.15f, 0, -0.33f).Paint(gold).On(RHind));
        return figure.Build(Motions(Trot, 0), (new(0, 0.85f, 0), new(0.8f, 1.7f, 1.4f)));
    }

    /// <summary>A balance with an opinion: the moon in one pan, a star in the other.</summary>
    public static ModelData Scales(uint night = 0x5A5AC8, uint light = 0xFFD76A)
    {
        // Half the length of the beam, and its height. Skeleton, solids and Weigh all reckon with
        // them, and being constants they can be used inside the static Weigh.
        const float Half = 0.56f, Beam = 1.16f;
        // Rig hangs Crest from the head but the arms from the body. Turning the beam therefore
        // does not carry the pans along, and Weigh has to move them itself.
        var figure = new Figure("scales",
            Rig(0.3f, new(0, 0.62f, 0), ("Crest", new(0, Beam, 0)), ("R Arm", new(Half, Beam, 0))),
            new(Face(new(night, 0.2f, 1.25f, 0.52f, true, 1, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 blue = skin.Color(night), gold = skin.Color(light), deep = skin.Color(0xC8923A), moon = skin.Color(0xF2F0FF), star = skin.Color(0xFFF4B8);
        const string Crest = "Bip001 Crest";
        // The loads differ, so moon and star are added singly, each to the arm bone of its own
        // pan; Pair would put the same thing on both sides.
        figure.Add(
            Solid.Lathe(22, (0, 0), (0.36f, 0), (0.37f, 0.07f), (0.24f, 0.14f), (0.12f, 0.24f), (0.1f, 0.4f)).Paint(gold).On(Body),
            Solid.Lathe(22, (0.375f, 0.02f), (0.395f, 0.035f), (0.375f, 0.06f)).Paint(deep).On(Body),
            Solid.Ball(new(0, 0.66f, 0), new(0.29f, 0.29f, 0.26f), 22, 16)
                .Picture(p => p.Z > 0.06f, p => skin.At(0.5f + p.X / 0.6f, 0.5f + (p.Y - 0.66f) / 0.6f), blue).On(Head),
            Solid.Lathe(26, (0.285f, -0.03f), (0.31f, -0.025f), (0.31f, 0.025f), (0.285f, 0.03f)).Turn(90, 0, 0).Move(0, 0.66f, 0.02f).Paint(gold).On(Head),
            Solid.Limb(new(0, 0.92f, 0), new(0, Beam + 0.04f, 0), 0.05f, 0.04f).Paint(gold).On(Head),
            Solid.Tube([new(-Half, Beam, 0), new(-0.26f, Beam + 0.05f, 0), new(0, Beam - 0.01f, 0), new(0.26f, Beam + 0.05f, 0), new(Half, Beam, 0)], _ => 0.036f, 10, 20).Paint(gold).On(Crest),
            Solid.Ball(0, Beam + 0.02f, 0, 0.075f).Paint(deep).On(Crest),
            Star(0.13f).Move(0, Beam + 0.22f, 0).Paint(star).On(Crest),
            Solid.Ball(Half, 0.67f, 0, 0.13f, 18, 12).Paint(moon).On(RArm),
            Star(0.15f).Turn(0, 0, 14).Move(-Half, 0.7f, 0).Paint(star).On(LArm));
        // The pan's profile already holds its height, 0.5 to 0.61, so Move shifts it only
        // sideways.
        figure.Pair(
            Solid.Ball(Half, Beam, 0, 0.055f, 10, 6).Paint(deep).On(Crest),
            Solid.Lathe(20, (0, 0.5f), (0.14f, 0.52f), (0.23f, 0.58f), (0.235f, 0.61f), (0.2f, 0.6f), (0, 0.55f)).Move(Half, 0, 0).Paint(gold).On(RArm));
        // Three cords, about a third of a turn apart, end on a circle of radius 0.21 at height
        // 0.6, just inside the pan's rim of 0.235.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(0.21f, 0), (-0.11f, 0.18f), (-0.11f, -0.18f)])
            figure.Pair(Solid.Limb(new(Half, Beam - 0.02f, 0), new(Half + x, 0.6f, z), 0.009f, 0.009f, 6).Paint(deep).On(RArm));
        return figure.Build(Motions(Weigh, 0.12f), (new(0, 0.7f, 0), new(1.5f, 1.45f, 0.8f)));

        // The pans hang from the ends of the beam, and stay level.
        static void Weigh(float t, float lively, Pose p)
        {
            // The drop is how far the beam's end rises for a given lean: at lively 1 the lean
            // peaks at 16 degrees and the drop at 0.56 * sin(16°), about 0.154. One pan goes up by
            // it and the other down. Turn takes degrees and MathF.Sin radians, hence the factor.
            float lean = (6 + 10 * lively) * Sin(t), drop = Half * MathF.Sin(lean * MathF.PI / 180);
            p.Turn(Crest, 0, 0, lean).Move(RArm, 0, drop).Move(LArm, 0, -drop).Turn(RArm, 0, 0, -lean * 0.5f).Turn(LArm, 0, 0, -lean * 0.5f);
        }
    }

    /// <summary>Four thin arms, a thimble for a hat, and shears that never sleep.</summary>
    public static ModelData Tailor(uint cloth = 0x4A3560, uint lining = 0xA8407A)
    {
        const uint chalk = 0xE6DCEC;
        // Here the Fore bones carry the lower pair of arms. Toddle does not touch them, which
        // leaves them to Snip.
        var figure = new Figure("tailor",
            Rig(0.4f, new(0, 0.86f, 0.02f), ("R Arm", new(0.2f, 0.8f, 0.04f)), ("R Fore", new(0.2f, 0.64f, 0.04f)), ("R Leg", new(0.1f, 0.2f, 0))),
            new(Face(new(chalk, 0.2f, 1.4f, 0.52f, true, 2, 0x3A1440, false))));
        var skin = figure.Skin;
        Vector2 coat = skin.Color(cloth), silk = skin.Color(lining), face = skin.Color(chalk), silver = skin.Color(0xC4CCDC), steel = skin.Color(0x8A94AC),
            tape = skin.Color(0xF4D04A), mark = skin.Color(0x8A5A2A), red = skin.Color(0xE0443C), dark = skin.Color(0x2A1C3A);
        // The thimble and its silk band get the same turn about the same pivot, (0, 1.2, 0);
        // tilting one alone would drive the band through the silver.
        figure.Add(
            Solid.Lathe(20, (0, 0.1f), (0.33f, 0.1f), (0.27f, 0.3f), (0.17f, 0.6f), (0.19f, 0.78f), (0.1f, 0.88f), (0, 0.9f)).Paint(coat).On(Body),
            Solid.Lathe(20, (0.335f, 0.09f), (0.36f, 0.11f), (0.325f, 0.15f)).Paint(silk).On(Body),
            Solid.Ball(new(0, 1.08f, 0.03f), new(0.25f, 0.24f, 0.23f), 22, 14)
                .Picture(p => p.Z > 0.09f, p => skin.At(0.5f + p.X / 0.52f, 0.5f + (p.Y - 1.08f) / 0.48f), face).On(Head),
            // The thimble.
            Solid.Lathe(20, (0.29f, 1.2f), (0.3f, 1.235f), (0.25f, 1.25f), (0.21f, 1.48f), (0.14f, 1.56f), (0, 1.57f)).Turn(-6, 0, 7, new(0, 1.2f, 0)).Paint(silver).On(Head),
            Solid.Lathe(20, (0.25f, 1.26f), (0.262f, 1.29f), (0.24f, 1.32f)).Turn(-6, 0, 7, new(0, 1.2f, 0)).Paint(silk).On(Head),
            // The measure around the neck.
            Solid.Lathe(20, (0.15f, 0), (0.2f, 0.01f), (0.2f, 0.06f), (0.15f, 0.07f)).Move(0, 0.83f, 0.01f).Paint(tape).On(Body));
        figure.Pair(Solid.Block(new(0.1f, 0.65f, 0.2f), new(0.06f, 0.4f, 0.02f)).Turn(-6, 0, 0, new(0, 0.8f, 0.2f)).Paint(tape).On(Body));
        // Four marks at heights 0.5, 0.59, 0.68 and 0.77, set slightly in front of the tape. They
        // repeat its turn and pivot so that they lie along it.
        for (int i = 0; i < 4; i++)
            figure.Pair(Solid.Block(new(0.1f, 0.5f + i * 0.09f, 0.216f), new(0.062f, 0.012f, 0.012f)).Turn(-6, 0, 0, new(0, 0.8f, 0.2f)).Paint(mark).On(Body));
        // The two limbs of an arm share their elbow point, such as (0.42, 0.92, 0.1), and one
        // bone, so the arm swings stiffly from the shoulder.
        figure.Pair(
            Solid.Limb(new(0.17f, 0.78f, 0.03f), new(0.42f, 0.92f, 0.1f), 0.05f, 0.035f).Paint(coat).On(RArm),
            Solid.Limb(new(0.42f, 0.92f, 0.1f), new(0.5f, 1.12f, 0.3f), 0.035f, 0.03f).Paint(coat).On(RArm),
            Solid.Ball(0.51f, 1.15f, 0.32f, 0.06f, 10, 8).Paint(face).On(RArm),
            Solid.Limb(new(0.17f, 0.62f, 0.04f), new(0.42f, 0.5f, 0.12f), 0.045f, 0.035f).Paint(coat).On(RFore),
            Solid.Limb(new(0.42f, 0.5f, 0.12f), new(0.42f, 0.54f, 0.4f), 0.035f, 0.03f).Paint(coat).On(RFore),
            Solid.Ball(0.42f, 0.55f, 0.43f, 0.055f, 10, 8).Paint(face).On(RFore),
            Solid.Ball(new(0.12f, 0.05f, 0.08f), new(0.08f, 0.055f, 0.15f), 10, 6).Paint(dark).On(RLeg));
        // Shears in one hand, and in another a needle with its thread.
        foreach (int side in (int[])[-1, 1])
            figure.Add(
                Solid.Plate([new(-0.035f, 0), new(0, 0.44f), new(0.035f, 0)], 0.03f, 0.01f).Turn(0, 0, side * 15).Move(0.51f, 1.24f, 0.34f).Paint(silver).On(RArm),
                Solid.Lathe(14, (0.05f, -0.016f), (0.078f, -0.012f), (0.078f, 0.012f), (0.05f, 0.016f)).Turn(90, 0, 0).Move(0.51f + side * 0.075f, 1.13f, 0.36f).Paint(red).On(RArm));
        // Needle and thread start at one point beside the mirrored lower hand and hang on its
        // bone, so they follow its swing. Add instead of Pair keeps each tool in a single hand.
        figure.Add(
            Solid.Ball(0.51f, 1.245f, 0.365f, 0.028f, 8, 6).Paint(steel).On(RArm),
            Solid.Limb(new(-0.42f, 0.5f, 0.42f), new(-0.62f, 1.0f, 0.56f), 0.022f, 0.006f, 8).Paint(silver).On("Bip001 L Fore"),
            Solid.Tube([new(-0.42f, 0.5f, 0.42f), new(-0.5f, 0.3f, 0.5f), new(-0.3f, 0.2f, 0.5f), new(-0.42f, 0.06f, 0.46f)], _ => 0.012f, 6, 16).Paint(red).On("Bip001 L Fore"));
        return figure.Build(Motions(Snip, 0.05f), (new(0, 0.75f, 0), new(1.1f, 1.5f, 0.8f)));

        static void Snip(float t, float lively, Pose p)
        {
            Toddle(t, lively, p);
            // The lower arms swing 11 degrees at rest and 20 on the run, against each other. At
            // rest Toddle's stride is 0, so they go on working while the legs stand still.
            float wave = (8 + 12 * lively) * Sin(t + 0.2f);
            p.Turn(RFore, wave, 0, 0).Turn("Bip001 L Fore", -wave, 0, 0);
        }
    }
}
