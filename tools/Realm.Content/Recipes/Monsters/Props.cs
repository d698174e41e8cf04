/*
 * Builds the models of still things from simple solids. Each public method opens a figure with
 * Begin, hangs painted solids on Body or Head, and passes its motions to Build, which yields the
 * ModelData. The motions here pose Head only, so parts on Body stand still while parts on Head
 * sway, lift or strike together. The joint height given to Begin is therefore the point about
 * which the moving parts turn and scale.
 */
using Realm.Content.Modelling;
using static Realm.Content.Modelling.Motion.Pace;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>Things of the map that stand still: what is gathered, what hurts, and the stone of a fallen boss.</summary>
static class Props
{
    const uint Stone = 0x8E96B0, DarkStone = 0x5A6280, Gold = 0xFFCB45, Leaf = 0x3FA84A;

    /// <summary>What moves hangs on the head's bone.</summary>
    internal static Figure Begin(string name, float joint, float yaw)
    {
        var rig = new Rig { Yaw = yaw };
        rig.Add(Root, null, 0, 0, 0).Add(Body, Root, 0, 0, 0).Add(Head, Body, 0, joint, 0);
        return new(name, rig, new());
    }

    /// <summary>
    /// The pose receives a sine between -1 and 1 that is 0 at both ends of the loop, so the motion
    /// closes without a jump.
    /// </summary>
    static Motion Rest(Action<float, Pose> pose) => new("idel", 2.4f, true, (t, p) => pose(MathF.Sin(t * MathF.Tau), p));

    /// <summary>Three blossoms over a tuft of leaves.</summary>
    public static ModelData Plant(uint petal, uint heart)
    {
        var figure = Begin("plant", 0.05f, 80);
        var (leaf, petals, middle) = (figure.Skin.Color(Leaf), figure.Skin.Color(petal), figure.Skin.Color(heart));
        // Each leaf is tilted first and then spun in steps of 51 degrees; in the other order they
        // would all lean to one side.
        for (int i = 0; i < 7; i++)
            figure.Add(Solid.Ball(new(0, 0.22f, 0), new(0.09f, 0.24f, 0.025f), 10, 6).Turn(52, 0, 0).Turn(0, i * 51, 0).Paint(leaf)
                .On(Body));
        foreach (var at in (Vector3[])[new(0, 0.82f, 0), new(-0.27f, 0.56f, 0.08f), new(0.28f, 0.60f, 0.05f)])
        {
            figure.Add(Solid.Tube([default, new(at.X * 0.6f, at.Y * 0.55f, 0), at], _ => 0.02f, 6, 5).Paint(leaf).On(Head),
                Solid.Ball(at + new Vector3(0, 0, 0.04f), new(0.06f), 10, 6).Paint(middle).On(Head));
            // A petal is turned while it still stands off the origin and moved to its blossom
            // afterwards, so the six fan out around the heart.
            for (int i = 0; i < 6; i++)
                figure.Add(Solid.Ball(new(0, 0.11f, 0.02f), new(0.055f, 0.08f, 0.025f), 8, 5).Turn(0, 0, i * 60).Move(at).Paint(petals)
                    .On(Head));
        }
        return figure.Build([Rest((sway, p) => p.Turn(Head, 0, 0, 5 * sway))], (new(0, 0.5f, 0), new(0.9f, 1, 0.9f)));
    }

    /// <summary>A spotted egg in a nest. Something in it is awake.</summary>
    public static ModelData Egg(uint shell, uint spots)
    {
        var figure = Begin("egg", 0.12f, 50);
        var (skin, spot, straw) = (figure.Skin.Color(shell), figure.Skin.Color(spots), figure.Skin.Color(0xD8B068));
        // Radius of the shell at height y: two half ellipses that meet at the widest ring, 0.36 at
        // height 0.42, and close at 0.06 and 0.92. At y = 0.67 it is 0.36 * sqrt(1 - 0.25), about
        // 0.31. Max keeps rounding at the poles from asking for the root of a negative number.
        static float Girth(float y) => 0.36f * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow((y - 0.42f) / (y < 0.42f ? 0.36f : 0.5f), 2)));
        // The cosine spreads 17 heights from 0.06 to 0.92 and sets them closer near the poles,
        // where the radius changes fastest.
        figure.Add(Solid.Lathe(26, [.. Enumerable.Range(0, 17).Select(i => 0.49f - 0.43f * MathF.Cos(MathF.PI * i / 16)).Select(y => (Girth(y), y))])
            .Shade(p => 0.84f + p.Y * 0.24f).Paint(skin).On(Head));
        // Each spot is tilted to the slope, moved out to Girth at its own height, sunk by 0.004,
        // and only then turned around the egg. Changing Girth moves the spots along with the
        // shell.
        foreach (var (turn, y, size) in (ReadOnlySpan<(float, float, float)>)
            [(20, 0.62f, 0.085f), (-32, 0.40f, 0.11f), (58, 0.34f, 0.075f), (-4, 0.24f, 0.06f), (100, 0.56f, 0.1f), (-80, 0.66f, 0.07f),
                (150, 0.4f, 0.1f), (-140, 0.3f, 0.09f), (200, 0.66f, 0.075f)])
            figure.Add(Solid.Ball(new(0, 0, 0), new(size, size * 1.2f, 0.02f), 12, 8).Turn((0.42f - y) * 70, 0, 0).Move(0, y, Girth(y) - 0.004f)
                .Turn(0, turn, 0).Paint(spot).On(Head));
        for (int i = 0; i < 11; i++)
            figure.Add(Solid.Ball(new(0, 0.07f, 0.36f), new(0.17f, 0.06f, 0.08f), 10, 6).Turn(0, i * 360 / 11f, 0).Paint(straw).On(Body));
        return figure.Build([new("idel", 3, true, (t, p) =>
        {
            // It rocks a little, rests, and rocks again.
            float rock = MathF.Max(0, MathF.Sin(t * MathF.Tau)) * MathF.Sin(t * MathF.Tau * 5);
            p.Turn(Head, 0, 0, 7 * rock);
        })], (new(0, 0.46f, 0), new(0.9f, 0.95f, 0.9f)));
    }

    /// <summary>
    /// The lid, its bands and the lock hang on Head and rise together. The lid's underside at 0.42
    /// overlaps the box's top at 0.44, and the lift is at most 0.02, so no gap opens. Only the
    /// positive half of the sine lifts it; the lid never sinks into the box.
    /// </summary>
    public static ModelData Chest()
    {
        var figure = Begin("chest", 0.42f, 62);
        var (wood, gold) = (figure.Skin.Color(0xA86A3A), figure.Skin.Color(Gold));
        figure.Add(Solid.Block(new(0, 0.22f, 0), new(0.92f, 0.44f, 0.58f), 0.12f).Paint(wood).On(Body),
            Solid.Block(new(0, 0.56f, 0), new(0.96f, 0.28f, 0.62f), 0.45f).Paint(figure.Skin.Color(0xC4834A)).On(Head),
            Solid.Block(new(0, 0.41f, 0.31f), new(0.17f, 0.2f, 0.06f)).Paint(gold).On(Head),
            Solid.Ball(0, 0.40f, 0.335f, 0.028f).Paint(figure.Skin.Color(0x2A1F35)).On(Head));
        figure.Pair(Solid.Block(new(0.3f, 0.22f, 0), new(0.1f, 0.46f, 0.62f), 0.12f).Paint(gold).On(Body),
            Solid.Block(new(0.3f, 0.57f, 0), new(0.1f, 0.31f, 0.66f), 0.45f).Paint(gold).On(Head));
        return figure.Build([Rest((breath, p) => p.Move(Head, 0, 0.02f * MathF.Max(0, breath)))], (new(0, 0.36f, 0), new(1, 0.72f, 1)));
    }

    /// <summary>A plate whose points show a little, and shoot up.</summary>
    public static ModelData Spikes()
    {
        var figure = Begin("spikes", 0.08f, 70);
        figure.Add(Solid.Block(new(0, 0.05f, 0), new(1.1f, 0.12f, 1.1f)).Paint(figure.Skin.Color(DarkStone)).On(Body));
        // The index gives a grid of three by three: i = 5 stands at x = 0.34, z = 0. The feet lie
        // at 0.08, the height of Head's joint, so scaling Head stretches the spikes without
        // lifting them off the plate.
        for (int i = 0; i < 9; i++)
            figure.Add(Solid.Lathe(8, (0.11f, 0), (0, 0.8f)).Move((i % 3 - 1) * 0.34f, 0.08f, (i / 3 - 1) * 0.34f)
                .Paint(figure.Skin.Color(0xE6EAF6)).On(Head));
        // The lowered pose leaves 0.8 * 0.16, about 0.13, of each spike. Rest holds it, and the
        // strike starts and ends in it, so the two motions join without a jump.
        static void Down(Pose p) => p.Size(Head, 1, 0.16f, 1);
        var strike = Motion.Poses("attack1", 1, (0, Down, Soft), (0.1f, p => p.Size(Head, 1, 1.1f, 1), Speeding),
            (0.85f, p => p.Size(Head, 1, 1, 1), Soft), (1, Down, Speeding));
        return figure.Build([Rest((_, p) => Down(p)), strike], (new(0, 0.4f, 0), new(1, 0.8f, 1)));
    }

    /// <summary>A stone head on a post that spits fire.</summary>
    public static ModelData Spout()
    {
        var figure = Begin("spout", 0.4f, 20);
        var (stone, dark, fire) = (figure.Skin.Color(Stone), figure.Skin.Color(DarkStone), figure.Skin.Color(0xFF8A3C));
        figure.Add(Solid.Lathe(10, (0, 0), (0.36f, 0), (0.36f, 0.1f), (0.22f, 0.16f), (0.2f, 0.42f), (0, 0.42f)).Crease(40).Paint(dark)
            .On(Body),
            Solid.Ball(0, 0.66f, 0, 0.32f).Paint(stone).On(Head),
            Solid.Limb(new(0, 0.58f, 0.1f), new(0, 0.56f, 0.4f), 0.17f, 0.15f).Paint(stone).On(Head),
            Solid.Ball(0, 0.56f, 0.48f, 0.11f).Paint(fire).On(Head));
        figure.Pair(Solid.Ball(0.17f, 0.78f, 0.21f, 0.06f).Paint(fire).On(Head),
            Solid.Limb(new(0.17f, 0.88f, -0.04f), new(0.27f, 1.16f, -0.2f), 0.08f, 0.015f).Paint(dark).On(Head));
        // Key times are shares of the 0.7 seconds. The head swells and tilts until 0.35, is
        // squeezed and thrust forward at 0.5, and springs back to its resting size.
        var spit = Motion.Poses("attack1", 0.7f, (0, p => p.Squash(Head, 1), Soft),
            (0.35f, p => p.Squash(Head, 1.15f).Turn(Head, -14), Soft),
            (0.5f, p => p.Squash(Head, 0.88f).Move(Head, 0, 0, 0.1f), Speeding), (1, p => p.Squash(Head, 1), Springing));
        return figure.Build([Rest((breath, p) => p.Squash(Head, 1 + 0.015f * breath)), spit], (new(0, 0.55f, 0), new(0.8f, 1.1f, 0.8f)));
    }

    /// <summary>
    /// All the stonework is on Body; only the pair of leaves at the foot hangs on Head and stirs,
    /// by one degree. The two dark bars are centred on the slab's front face at z = 0.12, so half
    /// their depth stands out.
    /// </summary>
    public static ModelData HeadStone()
    {
        var figure = Begin("stone", 0.2f, 74);
        var (stone, dark) = (figure.Skin.Color(0xB4BCD4), figure.Skin.Color(DarkStone));
        figure.Add(Solid.Block(new(0, 0.08f, 0), new(1.05f, 0.16f, 0.55f)).Paint(figure.Skin.Color(Stone)).On(Body),
            Solid.Block(new(0, 0.52f, 0), new(0.76f, 0.8f, 0.24f), 0.1f).Paint(stone).On(Body),
            Solid.Ball(new(0, 0.88f, 0), new(0.38f, 0.32f, 0.125f)).Paint(stone).On(Body),
            Solid.Block(new(0, 0.68f, 0.12f), new(0.07f, 0.5f, 0.04f)).Paint(dark).On(Body),
            Solid.Block(new(0, 0.78f, 0.12f), new(0.26f, 0.07f, 0.04f)).Paint(dark).On(Body));
        figure.Pair(Solid.Ball(new(0.42f, 0.18f, 0.18f), new(0.16f, 0.1f, 0.12f), 10, 6).Paint(figure.Skin.Color(Leaf)).On(Head));
        return figure.Build([Rest((sway, p) => p.Turn(Head, 0, 0, sway))], (new(0, 0.6f, 0), new(1, 1.2f, 1)));
    }
}
