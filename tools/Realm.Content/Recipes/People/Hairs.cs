/*
 * Builds a hair model from a style number and a colour. Make opens a figure on the head's rig,
 * lets one method per style add its pieces, and builds the result. The styles share their parts:
 * Cap covers the skull, Fringe lays strands over the forehead, and Nape or Back closes the neck,
 * all made of solids placed around Middle. Hanging hair is spread over the extra hair bones, while
 * the rest is bound to the head. The colour goes into the skin only, so the shape depends on the
 * style alone.
 */
using Realm.Content.Modelling;

namespace Realm.Content.Recipes.People;

/// <summary>Hair, with a job's hat where the hat belongs to its silhouette. A colour number exchanges the picture alone.</summary>
static class Hairs
{
    public const int Styles = 7;

    /// <summary>
    /// Strand points are given relative to this and shifted by Lock. Tail and Back use heights in
    /// body coordinates instead, so a change of the head's middle would not carry them along.
    /// </summary>
    static readonly Vector3 Middle = Human.HeadMiddle;

    public static ModelData Make(int style, uint color)
    {
        var figure = new Figure("hair", Human.HeadOnly, new());
        var hair = figure.Skin.Color(color);
        // Number 6 has no case of its own: like 0 and numbers out of range it falls through to the
        // buns, and no style number throws.
        switch (style)
        {
            case 1: Tousled(figure, hair); break;
            case 2: Witch(figure, hair); break;
            case 3: Ponytail(figure, hair); break;
            case 4: Long(figure, hair); break;
            case 5: Spiky(figure, hair); break;
            case 7: Wizard(figure, hair); break;
            default: Buns(figure, hair); break;
        }
        // Heads.Make uses the same rig and the same motions; keep them alike, so that hair and
        // head move together.
        return figure.Build(HumanMotions.For(0));
    }

    /// <summary>The hair that lies on the skull, open before the face; the line is the height of its edge above the eyes.</summary>
    static Solid Cap(Vector2 hair, float line = 0.10f, float low = -0.12f, float thick = 1) =>
        Solid.Ball(default, new(0.335f, 0.315f, 0.325f), 28, 18).Map(p =>
        {
            // 0 at the back up to z -0.02, 1 in front from z 0.07 on.
            float front = Math.Clamp((p.Z + 0.02f) / 0.09f, 0, 1);
            // The edge climbs from low behind to line in front. With the defaults it is at -0.12
            // behind, -0.01 at z 0.025 and 0.10 over the face.
            float edge = low + (line - low) * front;
            // Below its edge the hair dives under the skin.
            float under = Math.Clamp((edge - p.Y) / 0.05f, 0, 1);
            // Under the edge the cap shrinks to 0.78, a half width of 0.26 that disappears inside
            // the head's 0.30; above it 0.335 stays outside. The thickness works only above the
            // edge, so thick hair does not push through the skin. Scaling goes about the cap's own
            // middle, so the shift to the head is added and not scaled.
            return Middle + new Vector3(0, 0.015f, -0.015f) + p * (1 - under * 0.22f) * (1 + (thick - 1) * (1 - under));
        }).Paint(hair).On(Human.Head);

    /// <summary>A strand that is wide at its root and runs out in a tip. Points are relative to the head's middle.</summary>
    static Solid Lock(Vector2 hair, float width, params Vector3[] path) =>
        Solid.Tube([.. path.Select(point => point + Middle)], t => width * (1 - MathF.Pow(t, 2.2f)) * (0.85f + 0.3f * t) + 0.001f, 8, 10)
            .Paint(hair).On(Human.Head);

    /// <summary>
    /// The usual root height, for hair without a hat.
    /// </summary>
    static void Fringe(Figure figure, Vector2 hair, params (float X, float Tip, float Low)[] locks) => Fringe(figure, hair, 0.285f, locks);

    /// <summary>
    /// A strand starts at half its X, bends outwards and ends at Tip, slightly under Low, so the
    /// fringe fans out. A lower root, as under a hat, meets the skull further forward, hence z 0.21
    /// instead of 0.10.
    /// </summary>
    static void Fringe(Figure figure, Vector2 hair, float root, params (float X, float Tip, float Low)[] locks)
    {
        // Tips further to the side lie further back, to follow the forehead: a tip at 0.05 has z
        // 0.291, one at 0.27 has 0.229.
        foreach (var (x, tip, low) in locks)
            figure.Add(Lock(hair, 0.078f,
                new(x * 0.5f, root, root > 0.2f ? 0.10f : 0.21f),
                new(x * 0.9f, root * 0.5f + 0.075f, 0.245f),
                new(tip, low - 0.02f, 0.305f - MathF.Abs(tip) * 0.28f)));
    }

    static void Tousled(Figure figure, Vector2 hair)
    {
        figure.Add(Cap(hair, 0.13f, -0.10f, 1.03f));
        Fringe(figure, hair,
            (0.20f, 0.27f, 0.04f), (0.11f, 0.17f, 0.075f), (0.02f, 0.07f, 0.10f), (-0.08f, -0.05f, 0.09f), (-0.17f, -0.17f, 0.07f),
            (-0.23f, -0.265f, 0.03f));
        // A few strands brushed over the crown.
        figure.Add(
            Lock(hair, 0.10f, new(-0.10f, 0.21f, 0.10f), new(0.06f, 0.285f, 0.10f), new(0.24f, 0.24f, 0.06f)),
            Lock(hair, 0.10f, new(-0.04f, 0.22f, -0.02f), new(-0.06f, 0.28f, -0.14f), new(-0.10f, 0.22f, -0.29f)));
        Nape(figure, hair);
    }

    /// <summary>Short ends before the ears and at the neck.</summary>
    static void Nape(Figure figure, Vector2 hair)
    {
        // One side is given; Pair serves the other.
        figure.Pair(Lock(hair, 0.06f, new(0.29f, 0.12f, 0.04f), new(0.325f, 0, 0.05f), new(0.305f, -0.10f, 0.075f)));
        // The strands start at -0.02, so the cap must reach lower than that at the back to cover
        // their roots. Both styles that call this use -0.10.
        foreach (float x in new[] { -0.2f, -0.07f, 0.07f, 0.2f })
            figure.Add(Lock(hair, 0.07f, new(x * 0.9f, -0.02f, -0.22f), new(x, -0.14f, -0.245f), new(x * 1.15f, -0.25f, -0.22f)));
    }

    static void Spiky(Figure figure, Vector2 hair)
    {
        figure.Add(Cap(hair, 0.14f, -0.06f, 1.02f));
        Fringe(figure, hair, (0.19f, 0.27f, 0.09f), (0.07f, 0.13f, 0.11f), (-0.07f, -0.07f, 0.12f), (-0.19f, -0.24f, 0.09f));
        // Three rows of five spikes, from the front of the crown to the back.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 5; i++)
            {
                // Across a row the angle goes from -1.1 to 1.1 radians, with the middle spike
                // upright; rows start at z 0.05, -0.12 and -0.29.
                float angle = (i - 2) * 0.55f, back = 0.05f - row * 0.17f;
                // Each row back leans further: the upward part falls from 1 to 0.75 and 0.5, the
                // backward part grows from 0.35 to 0.75 and 1.15.
                var way = new Vector3(MathF.Sin(angle), MathF.Cos(angle) * (1 - row * 0.25f), -0.35f - row * 0.4f);
                var root = new Vector3(MathF.Sin(angle) * 0.25f, 0.24f * MathF.Cos(angle), back);
                // The last point is lifted by 0.02, so the spike curves up instead of being
                // straight.
                figure.Add(Lock(hair, 0.08f, root, root + way * 0.10f, root + way * 0.19f + new Vector3(0, 0.02f, 0)));
            }
    }

    static void Ponytail(Figure figure, Vector2 hair)
    {
        var band = figure.Skin.Color(0x3F8F52);
        var leaf = figure.Skin.Color(0xF0BC4A);
        figure.Add(Cap(hair, 0.135f, -0.13f));
        Fringe(figure, hair,
            (0.21f, 0.285f, -0.02f), (0.13f, 0.20f, 0.07f), (0.03f, 0.10f, 0.10f), (-0.09f, -0.12f, 0.085f), (-0.20f, -0.265f, 0.02f));
        figure.Pair(Lock(hair, 0.052f, new(0.285f, 0.08f, 0.08f), new(0.325f, -0.08f, 0.10f), new(0.29f, -0.25f, 0.12f)));
        // The tail is about 0.07 thick at the band, 0.15 near its middle and 0.05 at the end. The
        // cap at 1 keeps the sine from going negative, since a broken power of a negative number
        // is NaN. Tail gives the weights for each point, while band and leaves stay on the head.
        figure.Add(
            Solid.Ball(Middle + new Vector3(0, 0.12f, -0.335f), new(0.075f, 0.075f, 0.06f), 12, 8).Paint(band).On(Human.Head),
            Solid.Tube(
                [Middle + new Vector3(0, 0.12f, -0.33f), new(0, 1.44f, -0.47f), new(0, 1.22f, -0.52f), new(0, 0.98f, -0.46f),
                    new(0, 0.84f, -0.36f)],
                t => 0.045f + 0.105f * MathF.Pow(MathF.Sin(MathF.PI * MathF.Min(1, t * 0.92f + 0.06f)), 0.9f), 12, 14).Paint(hair).On(Tail),
            // A golden leaf on one side.
            Solid.Ball(default, new(0.062f, 0.034f, 0.016f), 12, 6).Turn(0, 62, 40).Move(Middle + new Vector3(0.285f, 0.16f, 0.14f))
                .Paint(leaf).On(Human.Head),
            Solid.Ball(default, new(0.045f, 0.028f, 0.016f), 12, 6).Turn(0, 62, -15).Move(Middle + new Vector3(0.31f, 0.11f, 0.12f))
                .Paint(leaf).On(Human.Head));
    }

    /// <summary>Hanging hair goes from the head over its three own bones.</summary>
    static (string, float)[] Tail(Vector3 p)
    {
        // Counts bones down the tail: 0 at y 1.46, 1 at 1.25, 2 at 1.04.
        float t = (1.46f - p.Y) / 0.21f;
        // The weights add up to 1 everywhere, and neighbouring ranges agree where they meet, so
        // the tail bends without a crease. At y 1.355 hair1 and hair2 have half each; at 1.145 it
        // is hair2 and hair3.
        return t <= 0 ? [("hair1", 1)] : t < 1 ? [("hair1", 1 - t), ("hair2", t)] : t < 2 ? [("hair2", 2 - t), ("hair3", t - 1)] : [("hair3", 1)];
    }

    static void Long(Figure figure, Vector2 hair)
    {
        figure.Add(Cap(hair, 0.12f, -0.2f, 1.03f));
        Fringe(figure, hair, (0.20f, 0.28f, 0.0f), (0.10f, 0.15f, 0.08f), (-0.01f, 0.01f, 0.095f), (-0.12f, -0.15f, 0.075f), (-0.21f, -0.28f, 0.0f));
        // The side strands start under the cap and hang before the ears, down to 0.36 under the
        // head's middle.
        figure.Pair(Lock(hair, 0.072f, new(0.28f, 0.12f, 0.06f), new(0.335f, -0.10f, 0.08f), new(0.31f, -0.36f, 0.10f)));
        Back(figure, hair, 0.62f);
    }

    /// <summary>
    /// The top stays at y 1.44 for any length, and the lower end is at 1.44 minus the length: 0.82
    /// for Long, 0.88 for Witch. The shape narrows downwards and leans away from the back. The
    /// share of hair2 is 0 at y 1.25 and 1 at 0.95; beyond these the formula leaves 0 to 1, and On
    /// receives it as it is.
    /// </summary>
    static void Back(Figure figure, Vector2 hair, float length) => figure.Add(
        Solid.Ball(default, new(0.30f, length / 2, 0.135f), 18, 12)
            .Map(p => new Vector3(p.X * (1.02f + p.Y * 0.35f), p.Y + 1.44f - length / 2, p.Z - 0.215f - (0.2f - p.Y) * 0.12f)).Paint(hair)
            .On(Human.Head, "hair2", p => (1.25f - p.Y) / 0.3f));

    static void Buns(Figure figure, Vector2 hair)
    {
        var ribbon = figure.Skin.Color(0xE85A7A);
        figure.Add(Cap(hair, 0.13f, -0.14f));
        Fringe(figure, hair, (0.20f, 0.275f, 0.0f), (0.11f, 0.16f, 0.085f), (0.02f, 0.04f, 0.105f), (-0.09f, -0.10f, 0.09f), (-0.20f, -0.27f, 0.0f));
        // The ribbon lies between skull and bun and is tilted by 42 degrees, so it faces along the
        // line on which the bun stands out.
        figure.Pair(
            Solid.Ball(Middle + new Vector3(0.225f, 0.265f, -0.06f), new(0.125f, 0.12f, 0.12f), 14, 10).Paint(hair).On(Human.Head),
            Solid.Lathe(14, (0.07f, -0.02f), (0.10f, -0.015f), (0.10f, 0.015f), (0.07f, 0.02f)).Turn(0, 0, -42)
                .Move(Middle + new Vector3(0.165f, 0.205f, -0.045f)).Paint(ribbon).On(Human.Head),
            Lock(hair, 0.05f, new(0.285f, 0.05f, 0.08f), new(0.32f, -0.10f, 0.10f), new(0.28f, -0.27f, 0.12f)));
    }

    static void Witch(Figure figure, Vector2 hair)
    {
        figure.Add(Cap(hair, 0.12f, -0.2f));
        // The hat sits 0.155 above the head's middle. Roots at 0.14 begin just under it; the usual
        // 0.285 would start them inside the hat.
        Fringe(figure, hair, 0.14f,
            (0.20f, 0.285f, 0.01f), (0.11f, 0.18f, 0.07f), (0.01f, 0.05f, 0.09f), (-0.10f, -0.11f, 0.075f), (-0.20f, -0.28f, 0.0f));
        figure.Pair(Lock(hair, 0.078f, new(0.28f, 0.10f, 0.07f), new(0.345f, -0.12f, 0.09f), new(0.30f, -0.34f, 0.13f)));
        Back(figure, hair, 0.56f);
        PointedHat(figure, 0x5E3A96);
    }

    static void Wizard(Figure figure, Vector2 hair)
    {
        figure.Add(Cap(hair, 0.12f, -0.10f));
        Fringe(figure, hair, 0.14f, (0.20f, 0.27f, 0.05f), (0.10f, 0.17f, 0.085f), (-0.02f, 0.03f, 0.10f), (-0.14f, -0.16f, 0.085f), (-0.22f, -0.27f, 0.05f));
        // Short ends instead of Back, which goes with the higher rear edge of this cap.
        Nape(figure, hair);
        PointedHat(figure, 0x2C4A8C);
    }

    static void PointedHat(Figure figure, uint color)
    {
        var felt = figure.Skin.Color(color);
        var band = figure.Skin.Color(0xF0BC4A);
        // Tilts the hat about its own base and then sets it on the head. Brim, cone and band all
        // pass through it, so they stay together; waves and bends are added before, in the upright
        // hat's own directions.
        Vector3 Sit(Vector3 p) => Vector3.Transform(p, Solid.Degrees(-13, 0, -5)) + Middle + new Vector3(0, 0.155f, -0.03f);
        // The brim's two waves grow with the square of the radius: about 0.012 at 0.30, where it
        // meets the cone, and 0.039 at the rim. The cone's bend grows with the square of the
        // height: nothing at the base, but 0.14 sideways and 0.17 back at the tip. So the band,
        // which stays low, needs no bend to fit.
        figure.Add(
            Solid.Lathe(32, (0.24f, -0.018f), (0.50f, -0.034f), (0.535f, -0.012f), (0.49f, 0.008f), (0.30f, 0.022f))
                .Map(p => Sit(p + new Vector3(0, 0.045f * MathF.Sin(MathF.Atan2(p.X, p.Z) * 2 + 0.6f) * (p.X * p.X + p.Z * p.Z) * 3, 0)))
                .Paint(felt).On(Human.Head),
            Solid.Lathe(22,
                (0.312f, 0.0f), (0.300f, 0.07f), (0.262f, 0.16f), (0.205f, 0.27f), (0.15f, 0.38f), (0.10f, 0.48f), (0.055f, 0.57f),
                (0.025f, 0.62f), (0, 0.635f))
                .Map(p => Sit(p + new Vector3(p.Y * p.Y * 0.35f, -p.Y * p.Y * 0.10f, -p.Y * p.Y * 0.42f))).Paint(felt).On(Human.Head),
            Solid.Lathe(24, (0.30f, 0.02f), (0.322f, 0.026f), (0.310f, 0.085f), (0.28f, 0.09f)).Map(Sit).Paint(band).On(Human.Head));
    }
}
