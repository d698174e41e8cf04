/*
 * Builds the plants, stones and other finds along the road, and a sleeper on a large pillow. A
 * method starts its figure with Props.Begin, adds painted solids and hands Build one looping
 * motion. The bones are used by what moves, not by anatomy: parts tied to Head sway, pulse or
 * breathe, parts on Body stay still. The plants share the leaf colour and the swaying motion.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>What is gathered along the road of the lamps. Each place has a plant and a stone of its own.</summary>
static class Finds
{
    const uint Leaf = 0x4E9A4A;

    /// <summary>
    /// A full sine wave over t from 0 to 1 starts and ends at zero, so the loop has no jump. The
    /// degrees are the greatest lean to either side.
    /// </summary>
    static Motion Sways(float degrees) => new("idel", 2.6f, true, (t, p) => p.Turn(Head, 0, 0, degrees * MathF.Sin(t * MathF.Tau)));

    /// <summary>Bulrushes. The heads of some have begun to glow, out of habit.</summary>
    public static ModelData Bulrush(uint head, uint glow)
    {
        var figure = Props.Begin("bulrush", 0.05f, 80);
        var (green, brown, light) = (figure.Skin.Color(Leaf), figure.Skin.Color(head), figure.Skin.Color(glow));
        // Each entry gives a stalk's place, its height and whether its head takes the glow colour
        // or the plain one.
        foreach (var (x, z, high, burns) in (ReadOnlySpan<(float, float, float, bool)>)[(0, 0, 1.12f, true), (-0.2f, 0.06f, 0.84f, false), (0.21f, -0.05f, 0.92f, true), (0.1f, 0.12f, 0.6f, false)])
        {
            // Stalks fan out from a narrow foot: for x = -0.2 the tube passes -0.1 at the ground,
            // -0.2 halfway and -0.3 at the top. Head and tip are placed from this point, so they
            // follow any change of height.
            var top = new Vector3(x * 1.5f, high, z);
            figure.Add(Solid.Tube([new(x * 0.5f, 0, z), new(x, high / 2, z), top], _ => 0.022f, 6, 6).Paint(green).On(Head),
                Solid.Ball(top - new Vector3(0, 0.05f, 0), new(0.068f, 0.17f, 0.068f), 12, 9).Paint(burns ? light : brown).On(Head),
                Solid.Lathe(6, (0.014f, 0), (0, 0.12f)).Move(top + new Vector3(0, 0.1f, 0)).Paint(green).On(Head));
        }
        // A blade is tilted first and then turned about the upright axis, so the blades lean
        // outwards all round, by 24 and 38 degrees in turn.
        for (int i = 0; i < 6; i++)
            figure.Add(Solid.Ball(new(0, 0.26f, 0), new(0.05f, 0.3f, 0.02f), 8, 6).Turn(i % 2 == 0 ? 24 : 38, 0, 0).Turn(0, i * 60, 0).Paint(green).On(Body));
        return figure.Build([Sways(4)], (new(0, 0.6f, 0), new(0.9f, 1.2f, 0.9f)));
    }

    /// <summary>Three bells on a bent stem.</summary>
    public static ModelData Bells(uint petal, uint heart)
    {
        var figure = Props.Begin("bells", 0.05f, 80);
        var (green, bell, drop) = (figure.Skin.Color(Leaf), figure.Skin.Color(petal), figure.Skin.Color(heart));
        for (int i = 0; i < 6; i++)
            figure.Add(Solid.Ball(new(0, 0.2f, 0), new(0.1f, 0.22f, 0.025f), 10, 6).Turn(50, 0, 0).Turn(0, i * 60, 0).Paint(green).On(Body));
        // The default point is the origin, so the stem grows from the middle of the leaves.
        figure.Add(Solid.Tube([default, new(-0.06f, 0.55f, 0), new(0.1f, 0.92f, 0), new(0.36f, 0.86f, 0)], _ => 0.024f, 7, 12).Paint(green).On(Head));
        // A bell's profile hangs below zero, so at is the point where it meets the stem. It starts
        // inside at -0.13, goes out to the lip at -0.21 and returns up the outside, which leaves
        // the mouth hollow; the drop sits level with the lip.
        foreach (var at in (ReadOnlySpan<Vector3>)[new(0.38f, 0.84f, 0), new(0.14f, 0.88f, 0.06f), new(-0.05f, 0.66f, 0.1f)])
            figure.Add(Solid.Lathe(14, (0, -0.13f), (0.12f, -0.2f), (0.15f, -0.21f), (0.105f, -0.14f), (0.1f, -0.07f), (0.05f, -0.01f), (0, 0)).Move(at).Paint(bell).On(Head),
                Solid.Ball(at + new Vector3(0, -0.21f, 0), new(0.032f), 8, 6).Paint(drop).On(Head));
        return figure.Build([Sways(5)], (new(0.05f, 0.5f, 0), new(0.9f, 1, 0.9f)));
    }

    /// <summary>Lilies that are still shut: three tall buds.</summary>
    public static ModelData Buds(uint petal, uint calyx)
    {
        var figure = Props.Begin("buds", 0.05f, 80);
        var (green, bud, cup) = (figure.Skin.Color(Leaf), figure.Skin.Color(petal), figure.Skin.Color(calyx));
        for (int i = 0; i < 7; i++)
            figure.Add(Solid.Ball(new(0, 0.24f, 0), new(0.07f, 0.28f, 0.022f), 10, 6).Turn(44, 0, 0).Turn(0, i * 51, 0).Paint(green).On(Body));
        // A bud is tilted about its base before it is moved, by 40 degrees for each unit of X,
        // away from the middle: at X 0.27 that is -10.8 degrees, and the centre bud stays upright.
        // The cup hides the joint with the stem.
        foreach (var at in (ReadOnlySpan<Vector3>)[new(0, 0.66f, 0), new(-0.26f, 0.46f, 0.08f), new(0.27f, 0.52f, 0.05f)])
            figure.Add(Solid.Tube([default, new(at.X * 0.6f, at.Y * 0.55f, 0), at], _ => 0.022f, 6, 5).Paint(green).On(Head),
                Solid.Ball(at, new(0.065f, 0.05f, 0.065f), 10, 6).Paint(cup).On(Head),
                Solid.Lathe(12, (0, 0), (0.06f, 0.02f), (0.1f, 0.12f), (0.092f, 0.22f), (0.04f, 0.35f), (0, 0.4f)).Turn(0, 0, -at.X * 40).Move(at).Paint(bud).On(Head));
        return figure.Build([Sways(4)], (new(0, 0.5f, 0), new(0.9f, 1, 0.9f)));
    }

    /// <summary>A boulder with something better in it.</summary>
    public static ModelData Vein(uint rock, uint vein)
    {
        var figure = Props.Begin("vein", 0.05f, 70);
        var (stone, shine) = (figure.Skin.Color(rock), figure.Skin.Color(vein));
        // The profile is given in shares of width and height, so one shape serves three sizes. The
        // turn comes before the move and spins a stone in place, so their seven sides do not line
        // up.
        foreach (var (x, z, wide, high, turn) in (ReadOnlySpan<(float, float, float, float, float)>)[(0, -0.05f, 0.42f, 0.58f, 0), (-0.4f, 0.1f, 0.26f, 0.3f, 20), (0.38f, 0.12f, 0.3f, 0.36f, 40)])
            figure.Add(Solid.Lathe(7, (wide * 0.94f, 0), (wide, high * 0.3f), (wide * 0.74f, high * 0.78f), (wide * 0.34f, high), (0, high)).Crease(24).Turn(0, turn, 0)
                .Move(x, 0, z).Paint(stone).On(Body));
        // Crystals left of the middle have a positive lean and those on the right a negative one,
        // so they spread outwards. The lower ring is fixed at 0.08 while the upper is at 0.7 of
        // the length, so a crystal shorter than about 0.12 would fold into itself.
        foreach (var (x, y, z, lean, long_) in (ReadOnlySpan<(float, float, float, float, float)>)
            [(-0.1f, 0.44f, 0.16f, 12, 0.42f), (0.08f, 0.46f, 0.14f, -14, 0.52f), (0.24f, 0.3f, 0.24f, -38, 0.36f), (-0.28f, 0.26f, 0.22f, 40, 0.34f), (0.44f, 0.2f, 0.24f, -24, 0.3f)])
            figure.Add(Solid.Lathe(6, (0.05f, 0), (0.085f, 0.08f), (0.075f, long_ * 0.7f), (0, long_)).Crease(24).Turn(10, 0, lean).Move(x, y, z).Paint(shine).On(Head));
        // A stone keeps still: the motion moves the root by nothing.
        return figure.Build([new("idel", 2, true, (_, p) => p.Move(Root, 0, 0))], (new(0, 0.42f, 0), new(1.2f, 0.85f, 0.9f)));
    }

    /// <summary>It has come a long way, and sticks in the ground by one point.</summary>
    public static ModelData Star(uint gold)
    {
        var figure = Props.Begin("star", 0.5f, 60);
        // Ten points, 36 degrees apart, alternate between radius 0.42 and 0.2, which gives five
        // tips, the first straight up.
        Vector2[] points = [.. Enumerable.Range(0, 10).Select(i => new Vector2(MathF.Sin(i * MathF.PI / 5), MathF.Cos(i * MathF.PI / 5)) * (i % 2 == 0 ? 0.42f : 0.2f))];
        // Tilting by 16 degrees brings one tip almost straight down, about 0.395 below the centre;
        // raised by 0.4, it just touches the ground.
        figure.Add(Solid.Plate(points, 0.16f, 0.05f).Turn(0, 0, 16).Move(0, 0.4f, 0).Paint(figure.Skin.Color(gold)).On(Head));
        var ash = figure.Skin.Color(0x8A84A8);
        for (int i = 0; i < 7; i++) figure.Add(Solid.Ball(new(0, 0.02f, 0.3f), new(0.1f, 0.06f, 0.08f), 8, 6).Turn(0, i * 51, 0).Paint(ash).On(Body));
        return figure.Build([new("idel", 2, true, (t, p) => p.Squash(Head, 1 + 0.05f * MathF.Sin(t * MathF.Tau)))], (new(0, 0.4f, 0), new(0.9f, 0.9f, 0.6f)));
    }

    /// <summary>The largest pillow in the world, and who has it at last.</summary>
    public static ModelData Sleeper()
    {
        var figure = Props.Begin("sleeper", 0.2f, 80);
        var (linen, down, quilt, hair, skin, dark) = (figure.Skin.Color(0xF4F0FF), figure.Skin.Color(0xD8D0F0), figure.Skin.Color(0x6A5AA8), figure.Skin.Color(0xECEAF2),
            figure.Skin.Color(0xF2CFB4), figure.Skin.Color(0x5A4658));
        // The quilt is tied to Head and the sleeper's own head to Body, because Head is the bone
        // the motion stretches.
        figure.Add(Solid.Block(new(-0.1f, 0.24f, -0.1f), new(1.9f, 0.46f, 0.9f), 0.9f).Paint(linen).On(Body),
            Solid.Ball(new(-0.62f, 0.56f, -0.05f), new(0.42f, 0.2f, 0.36f), 18, 12).Paint(down).On(Body),
            Solid.Ball(new(0.28f, 0.52f, 0), new(0.66f, 0.3f, 0.42f), 22, 14).Paint(quilt).On(Head),
            Solid.Ball(-0.58f, 0.8f, 0.08f, 0.25f, 20, 14).Paint(skin).On(Body),
            Solid.Ball(new(-0.66f, 0.87f, 0), new(0.3f, 0.27f, 0.27f), 20, 14).Paint(hair).On(Body), Solid.Ball(-0.84f, 1.1f, -0.02f, 0.12f, 14, 10).Paint(hair).On(Body));
        // Casts a direction from the centre of the face onto a sphere of 0.253, just outside the
        // skin at 0.25, so the lines are not swallowed. The centre repeats that of the face ball
        // above.
        Vector3 OnFace(float right, float up) => new Vector3(-0.58f, 0.8f, 0.08f) + 0.253f * Vector3.Normalize(new(right, up, 1));
        // The middle of each line is lower than its ends, which draws a shut eye. The eyes lie
        // around 0.19, not 0, so the face looks a little to the side.
        foreach (float eye in (float[])[-0.12f, 0.5f])
            figure.Add(Solid.Tube([OnFace(eye - 0.18f, -0.02f), OnFace(eye, -0.14f), OnFace(eye + 0.18f, -0.02f)], _ => 0.012f, 6, 8).Paint(dark).On(Body));
        // Small stars on the quilt.
        for (int star = 0; star < 9; star++)
        {
            // Height angles of 0.45, 0.81 and 1.17 radians repeat in threes. They stay between 0
            // and a quarter turn, so the stars keep to the upper half of the quilt.
            var (high, way) = Math.SinCos(0.45 + star % 3 * 0.36);
            var (deep, wide) = Math.SinCos(0.5 + star * 0.7);
            // Centre and radii are those of the quilt, which puts the stars on its surface: the
            // first lands near (0.80, 0.65, 0.18). They share its bone and so rise with it.
            figure.Add(Solid.Ball(0.28f + 0.66f * (float)(way * wide), 0.52f + 0.3f * (float)high, 0.42f * (float)(way * deep), 0.045f, 8, 6).Paint(down).On(Head));
        }
        // Breathing: only the height changes, by 7 percent up and down.
        return figure.Build([new("idel", 4, true, (t, p) => p.Size(Head, 1, 1 + 0.07f * MathF.Sin(t * MathF.Tau), 1))], (new(0, 0.5f, 0), new(2, 1, 1)));
    }
}
