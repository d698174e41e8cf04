/*
 * Builds what is worn on the back, each kind with its own rig and one looping motion. The wings
 * share a rig from Pair and a motion from Beat, which turns that rig's bones by name, so the two
 * belong together. Their pieces are made for the right side, bound to a right bone, then mirrored
 * and bound anew to the left one. Cape has a chain of three bones instead and takes its cloth from
 * Outfit.
 */
using Realm.Content.Modelling;

namespace Realm.Content.Recipes.People;

/// <summary>What is worn on the back. The origin is the node between the shoulders; wings always play "idel".</summary>
static class Wings
{
    const string R = "R Wing", Tip = "R Tip";

    /// <summary>
    /// The left bones repeat the right ones with x negated; root is how far out the tip's joint
    /// lies.
    /// </summary>
    static Rig Pair(float root) => new Rig().Add("back", null, 0, 0, 0)
        .Add(R, "back", 0.05f, 0.02f, -0.02f).Add(Tip, R, root, 0.16f, -0.08f).Add("L Wing", "back", -0.05f, 0.02f, -0.02f)
        .Add("L Tip", "L Wing", -root, 0.16f, -0.08f);

    static IEnumerable<Motion> Beat(float wide, float length) =>
    [
        new("idel", length, true, (t, p) =>
        {
            // The sines come full circle as t goes from 0 to 1, so the loop closes without a jump.
            // The tips lag by 0.8 radians, about an eighth of a beat, which makes the wing bend.
            // With wide = 13 the wing turns between 3 and 29 degrees; the left side takes the
            // opposite signs.
            float beat = MathF.Sin(t * MathF.Tau), late = MathF.Sin(t * MathF.Tau - 0.8f);
            p.Turn(R, 0, 16 + wide * beat, 3 * beat).Turn("L Wing", 0, -16 - wide * beat, -3 * beat).Turn(Tip, 0, wide * 0.8f * late)
                .Turn("L Tip", 0, -wide * 0.8f * late);
        }),
    ];

    public static ModelData Feathers(uint color, uint shade)
    {
        var figure = new Figure("wings", Pair(0.40f), new());
        Vector2 light = figure.Skin.Color(color), dark = figure.Skin.Color(shade);
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 7 - row; i++)
            {
                // Rows of 7, 6 and 5 feathers fan from 62 degrees down to -56 in the first row.
                // The length peaks at 0.46 where t is 0.25, and each further row is shorter.
                float t = i / 6f, angle = 62 - t * 118 - row * 4, length = (0.46f - MathF.Abs(t - 0.25f) * 0.22f) * (1 - row * 0.26f);
                var root = new Vector3(0.07f + 0.36f * (1 - t) * (1 - row * 0.12f), 0.05f + 0.24f * (1 - t), -0.05f - row * -0.022f);
                // A feather is built upright from its root, hence angle - 90 to measure from the x
                // axis. The turn by 24 degrees follows Move, so it sweeps the whole wing about the
                // origin rather than each feather about itself. The three outermost feathers of a
                // row ride on the tip.
                var feather = Solid.Ball(new(0, length / 2, 0), new(0.058f, length / 2, 0.016f), 10, 8).Turn(0, 0, angle - 90).Move(root)
                    .Turn(0, 24, 0).Paint(row == 0 ? light : row == 1 ? dark : light).On(i < 3 ? Tip : R);
                figure.Add(feather, feather.Mirrored().On(i < 3 ? "L Tip" : "L Wing"));
            }
        return figure.Build(Beat(13, 2.2f));
    }

    public static ModelData Butterfly(uint color, uint spots)
    {
        var figure = new Figure("butterfly", Pair(0.30f), new());
        Vector2 pink = figure.Skin.Color(color), gold = figure.Skin.Color(spots), edge = figure.Skin.Color(0x7A3F8A);
        foreach (var (x, y, w, h, turn) in new[] { (0.34f, 0.26f, 0.30f, 0.21f, 32f), (0.25f, -0.12f, 0.20f, 0.16f, -34f) })
        {
            // Three flat balls lie in one another. The smaller ones are thicker, so they show
            // through on both faces and leave the largest as a rim.
            Solid[] pieces =
            [
                Solid.Ball(default, new(w, h, 0.014f), 20, 8).Turn(0, 0, turn).Move(x, y, -0.05f).Paint(edge).On(R),
                Solid.Ball(default, new(w * 0.84f, h * 0.82f, 0.022f), 20, 8).Turn(0, 0, turn).Move(x, y, -0.05f).Paint(pink).On(R),
                Solid.Ball(default, new(w * 0.3f, h * 0.32f, 0.03f), 14, 6).Turn(0, 0, turn).Move(x * 1.18f, y * 1.15f, -0.05f).Paint(gold).On(R),
            ];
            foreach (var piece in pieces) figure.Add(piece, piece.Mirrored().On("L Wing"));
        }
        return figure.Build(Beat(26, 1.1f));
    }

    /// <summary>A bat's or a dragon's: skin between long fingers.</summary>
    public static ModelData Membrane(uint color, uint bone)
    {
        var figure = new Figure("membrane", Pair(0.30f), new());
        Vector2 skin = figure.Skin.Color(color), dark = figure.Skin.Color(bone);
        Vector3 shoulder = new(0.05f, 0.02f, -0.05f), wrist = new(0.32f, 0.34f, -0.05f);
        List<Solid> pieces = [Solid.Limb(shoulder, wrist, 0.036f, 0.03f).Paint(dark), Solid.Lathe(8, (0.03f, 0), (0, 0.14f)).Move(wrist).Paint(dark)];
        for (int finger = 0; finger < 4; finger++)
        {
            float angle = -2 - finger * 34, length = 0.52f + finger * 0.02f;
            pieces.Add(Solid.Limb(default, new(length, 0, 0), 0.022f, 0.008f).Turn(0, 0, angle).Move(wrist).Paint(dark));
            // The skin spans from the wrist to 0.88 of the finger's length. Map widens it
            // outwards, from a quarter at the wrist to about 1.75 times, and must come before the
            // turn, while x still runs along the finger. The extra 17 degrees are half the step of
            // 34, which puts the skin between two fingers.
            pieces.Add(Solid.Ball(new(length * 0.44f, 0, 0), new(length * 0.44f, 0.125f, 0.008f), 14, 6)
                .Map(p => p with { Y = p.Y * (0.25f + p.X / length * 1.7f) }).Turn(0, 0, angle - 17).Move(wrist).Paint(skin));
        }
        foreach (var piece in pieces.Select(piece => piece.Turn(0, 18, 0).On(R))) figure.Add(piece, piece.Mirrored().On("L Wing"));
        return figure.Build(Beat(18, 1.6f));
    }

    /// <summary>A fan of crystals that float behind the back.</summary>
    public static ModelData Shards(uint color, uint glint)
    {
        var figure = new Figure("shards", Pair(0.30f), new());
        for (int i = 0; i < 7; i++)
        {
            // Long and short shards alternate while both shrink: 0.68, 0.355, 0.59, 0.265 and so
            // on. Moving each up by 0.16 before the turn leaves an empty middle, so they seem to
            // float.
            float length = (i % 2 == 0 ? 0.68f : 0.40f) - i * 0.045f;
            var shard = Solid.Lathe(4, (0, 0), (0.07f, length * 0.35f), (0, length)).Size(1, 1, 0.45f).Move(0, 0.16f, 0)
                .Turn(0, 0, -36 - i * 16).Move(0.04f, 0.04f, -0.08f).Turn(0, 18, 0).Paint(figure.Skin.Color(i % 2 == 0 ? color : glint)).On(R);
            figure.Add(shard, shard.Mirrored().On("L Wing"));
        }
        return figure.Build(Beat(8, 3));
    }

    public static ModelData Cape(uint color, uint trim)
    {
        var rig = new Rig().Add("back", null, 0, 0, 0).Add("cape1", "back", 0, 0.08f, 0).Add("cape2", "cape1", 0, -0.18f, -0.08f)
            .Add("cape3", "cape2", 0, -0.44f, -0.14f);
        var figure = new Figure("cape", rig, new());
        // Outfit.Cape works in body coordinates and binds to cape1, cape2 and cape3, so the rig
        // above must use those names. The move brings the cloth's top from 1.02 to 0.10, near the
        // origin of this rig.
        figure.Add(Outfit.Cape(figure.Skin.Color(color), figure.Skin.Color(trim), 0.78f, 0.42f).Move(0, -0.92f, 0.16f));
        return figure.Build([new("idel", 2.4f, true, (t, p) =>
        {
            // Each bone swings between 2.5 and 11.5 degrees, 0.9 radians behind the one above it,
            // so a wave runs down the cloth.
            for (int i = 1; i <= 3; i++) p.Turn("cape" + i, 7 + 4.5f * MathF.Sin(t * MathF.Tau - i * 0.9f));
        })]);
    }
}
