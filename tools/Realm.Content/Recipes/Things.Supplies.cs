/*
 * Builds the models of food, fuel, tokens and other supplies that the table of things names. A
 * maker receives a figure to add solids to and own, which gives a shade of the item's colour:
 * above 0 lighter, below 0 darker. Parts painted through f.Skin.Color, Wood, Green, Paper, Leather
 * or Metal keep their colour whatever the item's is. The sizes are relative, because Shoot
 * measures the finished model and zooms it to fit; what counts is how the parts of one thing stand
 * to one another.
 */
using Realm.Content.Modelling;
using Realm.Content.Recipes.People;

namespace Realm.Content.Recipes;

// What one eats, feeds, burns and hands in.
static partial class Things
{
    static Vector2 Wood(Figure f) => f.Skin.Color(0xB07A48);
    static Vector2 Green(Figure f) => f.Skin.Color(0x5CAE52);
    static Vector2 Paper(Figure f) => f.Skin.Color(0xF6E6C0);
    /// <summary>
    /// The stalk end lies at the origin, so a Turn swings the leaf about its stalk and a Move then
    /// plants it. Size scales the outline but not the depth, which stays 0.04.
    /// </summary>
    static Solid Leaf(float size) => Solid.Plate([new(0, 0), new(size * 0.4f, size * 0.45f), new(size * 0.22f, size), new(-size * 0.12f, size * 0.55f)], 0.04f, 0.03f);

    /// <summary>
    /// A Lathe profile lists radius and height, spun round the upright axis. The two balls near the
    /// front are glints: lighter shades stand in for reflected light.
    /// </summary>
    static void Drop(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Lathe(28, (0, 0), (0.2f, 0.03f), (0.32f, 0.17f), (0.31f, 0.34f), (0.19f, 0.56f), (0.07f, 0.76f), (0, 0.88f)).Paint(own(0.1f)),
        Solid.Ball(new(-0.12f, 0.34f, 0.24f), new(0.055f, 0.09f, 0.04f)).Paint(own(0.85f)), Solid.Ball(new(0.1f, 0.16f, 0.28f), new(0.045f)).Paint(own(0.5f)));

    static void Carrot(Figure f, Func<float, Vector2> own)
    {
        f.Add(Solid.Lathe(20, (0, -0.6f), (0.07f, -0.42f), (0.15f, -0.02f), (0.2f, 0.26f), (0.14f, 0.36f), (0, 0.38f)).Paint(own(0.05f)));
        // The grooves step back as the root narrows: z is 0.13 at y = 0.14 but about 0.08 at y =
        // -0.26, so they stay near the surface.
        foreach (var (y, x) in new[] { (0.14f, -0.1f), (-0.08f, 0.08f), (-0.26f, -0.05f) })
            f.Add(Solid.Ball(new(x, y, 0.13f - (0.14f - y) * 0.12f), new(0.08f, 0.018f, 0.05f)).Paint(own(-0.25f)));
        // A leaf is a ball raised by its own half height, so its foot is at the origin; it leans
        // about that foot before it moves to the crown.
        foreach (float lean in (float[])[-30, 0, 28])
            f.Add(Solid.Ball(new(0, 0.2f, 0), new(0.075f, 0.2f, 0.06f)).Turn(0, 0, lean).Move(0, 0.34f, 0).Paint(Green(f)));
    }

    /// <summary>
    /// The cup's side ripples by 4% in X, twelve waves to a turn; a whole number is needed for the
    /// ripple to meet itself. The icing starts at 0.27, below the cup's top at 0.3, which hides the
    /// join.
    /// </summary>
    static void Cupcake(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Lathe(24, (0, 0), (0.23f, 0), (0.33f, 0.3f), (0, 0.3f)).Map(p => p with { X = p.X * (1 + 0.04f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 12)) }).Paint(f.Skin.Color(0xC8784A)),
        Solid.Lathe(28, (0.3f, 0.27f), (0.39f, 0.33f), (0.3f, 0.44f), (0.31f, 0.47f), (0.19f, 0.57f), (0.2f, 0.6f), (0.05f, 0.72f), (0, 0.73f)).Paint(own(0.3f)),
        Solid.Ball(0.02f, 0.77f, 0, 0.085f).Paint(f.Skin.Color(0xE0485A)), Solid.Ball(new(-0.18f, 0.45f, 0.26f), new(0.03f)).Paint(f.Skin.Color(0x6FC8F0)),
        Solid.Ball(new(0.15f, 0.42f, 0.29f), new(0.03f)).Paint(f.Skin.Color(0xFFD25A)), Solid.Ball(new(0.02f, 0.56f, 0.2f), new(0.03f)).Paint(f.Skin.Color(0x8ADB7A)));

    /// <summary>
    /// The inner star is smaller but deeper, 0.17 against 0.12, so it stands out of the dough as
    /// icing.
    /// </summary>
    static void Biscuit(Figure f, Func<float, Vector2> own)
    {
        f.Add(Solid.Plate(Bodies.Star(5, 0.52f, 0.32f), 0.12f, 0.06f).Paint(own(0)), Solid.Plate(Bodies.Star(5, 0.38f, 0.22f), 0.17f, 0.03f).Paint(own(0.55f)));
        foreach (var (x, y) in new[] { (0f, 0.14f), (-0.13f, -0.06f), (0.12f, -0.05f) }) f.Add(Solid.Ball(new(x, y, 0.1f), new(0.045f, 0.045f, 0.03f)).Paint(own(-0.45f)));
    }

    static void Apple(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Lathe(28, (0, 0.06f), (0.15f, 0), (0.32f, 0.12f), (0.38f, 0.33f), (0.31f, 0.53f), (0.15f, 0.58f), (0, 0.5f)).Paint(own(0.05f)),
        Solid.Tube([new(0, 0.48f, 0), new(0.02f, 0.62f, 0), new(0.07f, 0.74f, 0)], _ => 0.028f, 8, 8).Paint(Wood(f)),
        Leaf(0.34f).Turn(0, 0, -58).Move(0.03f, 0.62f, 0.02f).Paint(Green(f)), Solid.Ball(new(-0.16f, 0.42f, 0.27f), new(0.06f, 0.08f, 0.04f)).Paint(own(0.8f)));

    /// <summary>
    /// The drink is a disc of radius 0.29 at the height where the inner wall is about 0.27, so its
    /// edge ends inside the wall and shows no gap. The handle is a whole hoop whose near side is
    /// buried in the cup.
    /// </summary>
    static void Cup(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Lathe(32, (0, -0.03f), (0.3f, -0.02f), (0.47f, 0.03f), (0.45f, 0.06f), (0.2f, 0.02f), (0, 0.02f)).Paint(f.Skin.Color(0xFFF3DC)),
        Solid.Lathe(32, (0, 0.02f), (0.16f, 0.03f), (0.28f, 0.15f), (0.33f, 0.38f), (0.29f, 0.38f), (0.27f, 0.33f)).Paint(f.Skin.Color(0xFFF8E8)),
        Solid.Lathe(28, (0.29f, 0.335f), (0, 0.34f)).Paint(own(0)), Hoop(0.12f, 0.035f, 20).Move(0.38f, 0.22f, 0).Paint(f.Skin.Color(0xFFF3DC)),
        Solid.Lathe(32, (0.29f, 0.2f), (0.312f, 0.2f), (0.322f, 0.25f), (0.29f, 0.25f)).Paint(own(0.15f)));

    static void Horseshoe(Figure f, Func<float, Vector2> own)
    {
        // Degrees run clockwise from the top, and the height is stretched by 1.12.
        Vector3 At(float degrees, float radius, float z) => new(MathF.Sin(degrees * MathF.PI / 180) * radius, MathF.Cos(degrees * MathF.PI / 180) * radius * 1.12f, z);
        // The 29 points run from -142 to 142 degrees, leaving 76 degrees open at the bottom.
        f.Add(Solid.Tube([.. Enumerable.Range(0, 29).Select(i => At(-142 + i * 284 / 28f, 0.36f, 0))], _ => 0.1f, 10, 36).Size(1, 1, 0.55f).Paint(own(0.1f)));
        // Seven nails, 38 degrees apart, from -114 to 114. Their z of 0.055 is the front of the
        // bar: 0.1 thick, flattened by 0.55.
        for (int i = 0; i < 7; i++) f.Add(Solid.Ball(At(-114 + i * 38, 0.36f, 0.055f), new(0.028f, 0.028f, 0.02f)).Paint(own(-0.55f)));
    }

    static void Flame(Figure f, Func<float, Vector2> own)
    {
        // The sway is applied after the scaling, so a small tongue bends as far as the big one but
        // through fewer waves: 0.86 high gives about 6 radians, 0.47 high about 3.3. At y = 0 the
        // sway is zero and the foot stays put.
        Solid Tongue(float size) => Solid.Lathe(24, (0, 0), (0.22f, 0.04f), (0.32f, 0.2f), (0.25f, 0.42f), (0.12f, 0.62f), (0, 0.86f)).Size(size, size, size)
            .Map(p => p with { X = p.X + 0.07f * MathF.Sin(p.Y * 7) });
        f.Add(Tongue(1).Paint(own(0)), Tongue(0.55f).Move(-0.2f, 0.02f, 0.04f).Turn(0, 0, 16).Paint(own(-0.12f)), Tongue(0.5f).Move(0.2f, 0.02f, 0.06f).Turn(0, 0, -14).Paint(own(-0.12f)),
            Tongue(0.55f).Move(0, 0.05f, 0.2f).Paint(own(0.6f)));
    }

    /// <summary>
    /// The lighter star is smaller and deeper than the one it lies in, 0.24 against 0.16, and so
    /// shows on its face.
    /// </summary>
    static void FourPoints(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Plate(Bodies.Star(4, 0.6f, 0.22f), 0.16f, 0.1f).Paint(own(0.1f)), Solid.Plate(Bodies.Star(4, 0.34f, 0.13f), 0.24f, 0.08f).Paint(own(0.65f)));

    static void ShootingStar(Figure f, Func<float, Vector2> own)
    {
        f.Add(Solid.Plate(Bodies.Star(5, 0.36f, 0.17f), 0.14f, 0.06f).Turn(0, 0, 12).Move(0.2f, 0.18f, 0.05f).Paint(own(0.35f)));
        // A trail runs down to the left by 0.72 of its length on both axes, about 45 degrees:
        // length 0.5 from (-0.02, 0.26) ends at (-0.38, -0.10). It thins from 0.06 to 0.012.
        foreach (var (x, y, length) in new[] { (-0.02f, 0.26f, 0.5f), (0.02f, 0.02f, 0.66f), (0.24f, -0.08f, 0.46f) })
            f.Add(Solid.Limb(new(x, y, 0), new(x - length * 0.72f, y - length * 0.72f, 0), 0.06f, 0.012f).Paint(own(-0.05f)));
    }

    static void Basket(Figure f, Func<float, Vector2> own)
    {
        // The handle's 13 points form half an ellipse from (-0.36, 0.28) over (0, 0.78) to (0.36,
        // 0.28), so both ends sink into the rim.
        f.Add(Solid.Lathe(28, (0, 0), (0.27f, 0), (0.38f, 0.3f), (0, 0.3f)).Paint(Wood(f)), Solid.Ball(new(0, 0.3f, 0), new(0.35f, 0.13f, 0.35f), 24, 12).Paint(own(0.1f)),
            Solid.Tube([.. Enumerable.Range(0, 13).Select(i => new Vector3(-MathF.Cos(i * MathF.PI / 12) * 0.36f, 0.28f + MathF.Sin(i * MathF.PI / 12) * 0.5f, 0))], _ => 0.038f, 10, 20).Paint(Leather(f)),
            Solid.Ball(new(-0.14f, 0.4f, 0.16f), new(0.1f)).Paint(own(0.45f)), Solid.Ball(new(0.1f, 0.42f, 0.14f), new(0.09f)).Paint(own(-0.2f)));
        // The bands widen by 0.037 for a rise of 0.1, as the wall does: 0.27 to 0.38 over 0.3.
        // Change the wall and this step must follow.
        for (int i = 0; i < 3; i++)
            f.Add(Solid.Lathe(28, (0.25f + i * 0.037f, 0.05f + i * 0.1f), (0.305f + i * 0.037f, 0.06f + i * 0.1f), (0.31f + i * 0.037f, 0.1f + i * 0.1f), (0.26f + i * 0.037f, 0.11f + i * 0.1f)).Paint(Leather(f)));
    }

    static void Sprout(Figure f, Func<float, Vector2> own)
    {
        f.Add(Solid.Tube([new(0, -0.4f, 0), new(0.03f, 0, 0), new(0, 0.3f, 0)], _ => 0.035f, 8, 12).Paint(own(-0.2f)));
        // A leaf stands on the origin, leans there and then moves up the stem. Its height is also
        // its shade, from -0.1 at the lowest to 0.26 at the top.
        foreach (var (y, lean, size) in new[] { (-0.1f, -62f, 0.42f), (0, 50f, 0.42f), (0.16f, -40f, 0.38f), (0.22f, 28f, 0.36f), (0.26f, -6f, 0.36f) })
            f.Add(Solid.Ball(new(0, size / 2, 0), new(size * 0.26f, size / 2, 0.05f), 16, 10).Turn(0, 0, lean).Move(0, y, 0.02f).Paint(own(y)));
    }

    /// <summary>
    /// The scratches lie at 0.23, just over the upper block's top at 0.22; lower they would sink
    /// into the stone.
    /// </summary>
    static void Whetstone(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Block(new(0, 0.09f, 0), new(0.9f, 0.18f, 0.36f), 0.12f).Paint(own(-0.05f)), Solid.Block(new(0, 0.19f, 0), new(0.86f, 0.06f, 0.32f), 0.2f).Paint(own(0.35f)),
        Solid.Limb(new(-0.2f, 0.23f, -0.06f), new(0.1f, 0.23f, 0.08f), 0.014f, 0.014f).Paint(own(0.75f)), Solid.Limb(new(0.02f, 0.23f, -0.09f), new(0.3f, 0.23f, 0.04f), 0.014f, 0.014f).Paint(own(0.75f)));

    static void Moonstone(Figure f, Func<float, Vector2> own)
    {
        // Outside one circle, inside another.
        Vector2 At(float degrees, float radius, float aside) => new(aside - MathF.Cos(degrees * MathF.PI / 180) * radius, MathF.Sin(degrees * MathF.PI / 180) * radius);
        // The outline is one loop: up the outer arc from -90 to 90 degrees, then back down the
        // inner one from 75 to -75. The inner circle is smaller and shifted right, so the crescent
        // is 0.13 wide at the middle and narrows to its horns.
        f.Add(Solid.Ball(0, 0, 0, 0.4f, 28, 20).Paint(own(0)),
            Solid.Plate([.. Enumerable.Range(0, 13).Select(i => At(-90 + i * 15, 0.27f, 0.04f)), .. Enumerable.Range(1, 11).Select(i => At(75 - (i - 1) * 15, 0.2f, 0.1f))], 0.08f, 0.01f).Move(0, 0, 0.37f).Paint(own(0.8f)));
    }

    /// <summary>
    /// Top and bottom edges alternate between 0.36 and 0.32, which suggests folds in a flat plate.
    /// Four dots lead to a cross made of two limbs that meet at (0.23, 0.09).
    /// </summary>
    static void Map(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Plate([.. new[] { (-0.5f, -0.36f), (-0.25f, -0.32f), (0f, -0.36f), (0.25f, -0.32f), (0.5f, -0.36f), (0.5f, 0.36f), (0.25f, 0.32f), (0f, 0.36f), (-0.25f, 0.32f), (-0.5f, 0.36f) }
            .Select(p => new Vector2(p.Item1, p.Item2))], 0.05f, 0.01f).Paint(Paper(f)),
        Solid.Limb(new(0.12f, 0.2f, 0.04f), new(0.34f, -0.02f, 0.04f), 0.035f, 0.035f).Paint(f.Skin.Color(0xD8483C)), Solid.Limb(new(0.34f, 0.2f, 0.04f), new(0.12f, -0.02f, 0.04f), 0.035f, 0.035f).Paint(f.Skin.Color(0xD8483C)),
        Solid.Ball(new(-0.34f, -0.18f, 0.04f), new(0.035f)).Paint(own(-0.3f)), Solid.Ball(new(-0.2f, -0.12f, 0.04f), new(0.035f)).Paint(own(-0.3f)),
        Solid.Ball(new(-0.08f, -0.02f, 0.04f), new(0.035f)).Paint(own(-0.3f)), Solid.Ball(new(0.02f, 0.06f, 0.04f), new(0.03f)).Paint(own(-0.3f)),
        Solid.Ball(new(-0.28f, 0.16f, 0.02f), new(0.11f, 0.08f, 0.03f)).Paint(own(0.1f)));

    /// <summary>
    /// The points at x = 0.43 and -0.43 cut a notch 0.07 deep into either short side.
    /// </summary>
    static void Ticket(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Plate([new(-0.5f, -0.26f), new(0.5f, -0.26f), new(0.5f, -0.08f), new(0.43f, 0), new(0.5f, 0.08f), new(0.5f, 0.26f), new(-0.5f, 0.26f), new(-0.5f, 0.08f), new(-0.43f, 0), new(-0.5f, -0.08f)],
            0.07f, 0.015f).Paint(own(0)),
        Solid.Block(new(0, 0, 0.035f), new(0.78f, 0.4f, 0.03f), 0.1f).Paint(own(0.45f)), Solid.Plate(Bodies.Star(5, 0.17f, 0.08f), 0.05f, 0.01f).Move(0, 0, 0.06f).Paint(own(-0.3f)));

    /// <summary>
    /// The tube widens with the square of the way along it: 0.035 at the mouthpiece, about 0.08
    /// halfway, 0.205 at the bell, where the metal rim of 0.23 fits round it.
    /// </summary>
    static void Horn(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Tube([new(-0.5f, 0.3f, 0), new(-0.4f, -0.02f, 0), new(-0.08f, -0.2f, 0), new(0.24f, -0.08f, 0), new(0.42f, 0.26f, 0)], t => 0.035f + 0.17f * t * t, 14, 30).Paint(own(0.1f)),
        Solid.Lathe(24, (0.14f, 0), (0.23f, 0), (0.25f, 0.05f), (0.2f, 0.06f)).Turn(0, 0, -28).Move(0.42f, 0.26f, 0).Paint(Metal(f)),
        Solid.Ball(-0.51f, 0.34f, 0, 0.06f).Paint(Metal(f)), Solid.Lathe(20, (0.06f, -0.03f), (0.1f, -0.03f), (0.1f, 0.03f), (0.06f, 0.03f)).Turn(0, 0, -78).Move(-0.14f, -0.19f, 0).Paint(Metal(f)));

    static void Dust(Figure f, Func<float, Vector2> own)
    {
        f.Add(Solid.Lathe(28, (0.42f, 0), (0.36f, 0.07f), (0.2f, 0.22f), (0.07f, 0.36f), (0, 0.38f)).Paint(own(0.1f)));
        // The last number is the star's outer radius; the inner one is 0.35 of it, so the sparkles
        // keep their sharp form at different sizes.
        foreach (var (x, y, z, size) in new[] { (-0.28f, 0.4f, 0.1f, 0.13f), (0.26f, 0.46f, 0.05f, 0.16f), (0.02f, 0.62f, 0f, 0.11f), (0.1f, 0.14f, 0.36f, 0.09f) })
            f.Add(Solid.Plate(Bodies.Star(4, size, size * 0.35f), 0.05f, 0.02f).Move(x, y, z).Paint(own(0.7f)));
    }

    /// <summary>
    /// The tape is a block slightly larger than the parcel, 0.62 deep against 0.6 and 0.02 taller,
    /// so it shows on the top, front and back.
    /// </summary>
    static void Parcel(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Block(new(0, 0.24f, 0), new(0.72f, 0.48f, 0.6f), 0.06f).Paint(own(0.05f)), Solid.Block(new(0, 0.25f, 0), new(0.14f, 0.5f, 0.62f), 0.05f).Paint(own(0.5f)),
        Solid.Block(new(0.2f, 0.2f, 0.3f), new(0.2f, 0.16f, 0.02f), 0.1f).Paint(Paper(f)));
}
