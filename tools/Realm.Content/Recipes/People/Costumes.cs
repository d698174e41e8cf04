/*
 * Adds costume geometry to a body that already exists; the methods return nothing and change the
 * Figure they are given. Each public method takes its colours from the figure's skin, shapes
 * pieces near the origin, moves them into body coordinates, binds them to bones and adds them.
 * HemOf reads the figure's name for the ring at the skirt's edge, so the name must be set before a
 * costume is put on. Around sets copies in a ring, and OnChest and OnSkirt bind what it returns,
 * so pieces reach those two unbound. The index given to a piece picks its colour or size, which
 * keeps the result the same from build to build.
 */
using Realm.Content.Modelling;

namespace Realm.Content.Recipes.People;

/// <summary>What makes an outfit more than a colour: each is known by its outline, also from afar. They go on the body of any job.</summary>
static class Costumes
{
    /// <summary>How far a hem stands from the middle, by the name of the body, and how high above the ground.</summary>
    static (float Radius, float Height) HemOf(Figure figure) => figure.Name == "mage" ? (0.335f, 0.29f)
        : figure.Name == "knight" ? (0.28f, 0.39f) : (0.27f, 0.43f);

    /// <summary>
    /// Both bones are of one side. Pieces bound to them are modelled at positive x and handed to
    /// Pair, which serves the other side.
    /// </summary>
    const string Shoulder = "Bip001 R UpperArm", Forearm = "Bip001 R Forearm";
    /// <summary>Bodies are wider than deep.</summary>
    const float Depth = 0.88f;

    /// <summary>Sets pieces in a ring. They are made at the origin and look along +z.</summary>
    static Solid[] Around(int count, float radius, float height, Func<int, Solid> piece) => [.. Enumerable.Range(0, count).Select(i =>
    {
        // Piece 0 stands in front at +z and the rest follow in even steps: of 12 pieces, number 3
        // is at 90 degrees, which is +x. A count of 0 gives an empty ring.
        float angle = i * MathF.Tau / count;
        // The turn comes before the move because it goes about the origin; the other way round it
        // would swing the piece off its place. Both use the same angle, so a piece's +z side looks
        // outwards. Only the z of the place is flattened: with radius 0.20 the front piece stands
        // at z 0.176, the side one at x 0.20.
        return piece(i).Turn(0, i * 360f / count, 0).Move(MathF.Sin(angle) * radius, height, MathF.Cos(angle) * radius * Depth);
    })];

    /// <summary>
    /// The bone is set last, on the finished piece, so the whole piece follows the chest.
    /// </summary>
    static void OnChest(Figure figure, params Solid[] pieces) => figure.Add([.. pieces.Select(piece => piece.On(Human.Chest))]);
    /// <summary>
    /// Bound to the skirt instead of the chest, so that pieces at the hem go along when the skirt
    /// moves.
    /// </summary>
    static void OnSkirt(Figure figure, params Solid[] pieces) => figure.Add([.. pieces.Select(piece => piece.On(Outfit.Skirt))]);

    /// <summary>
    /// The ball is shaped while its middle is at the origin: x is scaled by 0.55 at the top and by
    /// 1.45 at the bottom. Then it is lowered by its half height, so it hangs from the origin and
    /// turns about its narrow end. The length is thus half of what is seen: 0.125 gives a leaf 0.25
    /// long.
    /// </summary>
    static Solid Leaf(float length, float width, Vector2 color) =>
        Solid.Ball(default, new(width, length, 0.014f), 10, 8).Map(p => p with { X = p.X * (1 - p.Y / length * 0.45f) }).Move(0, -length, 0).Paint(color);

    /// <summary>Stands up behind the neck and is open in front.</summary>
    static Solid HighCollar(float tall, Vector2 color) =>
        Solid.Lathe(22, (0.13f, 1.02f), (0.20f, 1.05f), (0.27f, 1.05f + tall), (0.255f, 1.05f + tall), (0.175f, 1.05f), (0.12f, 1.04f))
            .Map(p => p with { Y = p.Y - (p.Y - 1.02f) * Math.Clamp((p.Z + 0.05f) / 0.12f, 0, 1) }).Paint(color);

    /// <summary>Golden tassels on the shoulders and a sash, as for a parade.</summary>
    public static void Parade(Figure figure)
    {
        Vector2 gold = figure.Skin.Color(0xF2C24A), sash = figure.Skin.Color(0x3F78D8);
        // A flat ring about the body, tipped by 40 degrees while still at the origin and then
        // lifted to the chest. The tip raises one side and lowers the other by about 0.16 (0.245
        // times the sine of 40 degrees), which makes a level belt into a sash.
        OnChest(figure, Solid.Lathe(20, (0.215f, -0.045f), (0.245f, -0.035f), (0.245f, 0.035f), (0.215f, 0.045f)).Size(1, 1, 0.92f).Turn(0, 0, -40)
            .Move(0, 0.84f, 0.01f).Paint(sash));
        // The pad closes at radius 0 on top. Its tilt of 16 degrees and its place are repeated for
        // the tassels below; change them together, or the tassels come off the rim.
        figure.Pair(Solid.Lathe(18, (0.10f, -0.025f), (0.148f, -0.015f), (0.145f, 0.012f), (0.09f, 0.045f), (0, 0.055f)).Turn(0, 0, -16).Move(0.25f, 1.045f, 0).Paint(gold).On(Shoulder));
        // Angles count from the front (0) over the outer side (90) to the back (180), so the side
        // towards the neck stays free. The tassels start at radius 0.14, just under the pad's rim
        // of 0.148.
        foreach (float angle in new[] { 20f, 45, 70, 95, 120, 145, 160 })
            figure.Pair(Solid.Limb(new(0, 0, 0.14f), new(0, -0.10f, 0.155f), 0.022f, 0.016f, 6).Turn(0, angle, 0).Turn(0, 0, -16).Move(0.25f, 1.045f, 0)
                .Paint(gold).On(Shoulder));
    }

    public static void Roses(Figure figure)
    {
        // The heart is lighter than its petals; a dark one would look like an eye.
        Vector2[] petals = [figure.Skin.Color(0xF2A0BC), figure.Skin.Color(0xD8305E)], hearts = [figure.Skin.Color(0xFFE0E8), figure.Skin.Color(0xF5789A)];
        Vector2 leaf = figure.Skin.Color(0x4FA05A);
        // Joined into one solid, so that Around turns and moves flower, heart and leaf together.
        // The heart reaches z 0.052 and the petals 0.042, both times the size, so it shows in
        // front. One index picks both colours, which keeps each heart with its own petals.
        Solid Rose(int i, float size) => Solid.Join([
            Solid.Ball(default, new Vector3(0.062f, 0.056f, 0.042f) * size, 12, 8).Paint(petals[i % 2]),
            Solid.Ball(new Vector3(0, 0, 0.026f) * size, new Vector3(0.032f, 0.030f, 0.026f) * size, 10, 6).Paint(hearts[i % 2]),
            Leaf(0.05f * size, 0.026f * size, leaf).Turn(0, 0, 70).Move(0.03f * size, -0.02f * size, -0.01f)]);
        var hem = HemOf(figure);
        // Nine is odd, so roses 8 and 0 are both of the first colour and meet beside the front; an
        // even count would alternate all the way round.
        OnChest(figure, Around(9, 0.215f, 1.03f, i => Rose(i, 1.05f)));
        OnSkirt(figure, Around(11, hem.Radius, hem.Height, i => Rose(i, 1.2f)));
    }

    /// <summary>A long torn cloak with a collar up to the ears.</summary>
    public static void Shadow(Figure figure)
    {
        Vector2 cloth = figure.Skin.Color(0x2A2440), lining = figure.Skin.Color(0x8A4FC8), clasp = figure.Skin.Color(0xB8F05A);
        const float Length = 0.84f;
        // Below y 0.42 each point is raised by 35 to 85 percent of its distance to that height, in
        // tatters that repeat about every 0.185 along x. A point at 0.22 ends between 0.29 and
        // 0.39. The share stays under 1, so no point passes 0.42 and the cloth does not fold over;
        // at 0.42 it is zero, so no step shows. All of the cloak goes back by 0.07.
        figure.Add(Outfit.Cape(cloth, lining, Length, 0.44f).Map(p => p with
        {
            Y = p.Y + MathF.Max(0, 0.42f - p.Y) * (0.35f + 0.5f * MathF.Abs(MathF.Sin(p.X * 17))), Z = p.Z - 0.07f,
        }));
        // HighCollar keeps its full height of 1.25 behind z -0.05 and is pressed down to y 1.02
        // from z 0.07 on. The clasp sits at this pressed height in front.
        OnChest(figure, HighCollar(0.20f, cloth), Solid.Ball(new(0, 1.02f, 0.19f), new(0.036f), 10, 8).Paint(clasp));
    }

    /// <summary>A white ruff, lozenges on the skirt, and pompons down the front.</summary>
    public static void Harlequin(Figure figure)
    {
        Vector2 white = figure.Skin.Color(0xFFFBF2);
        Vector2[] lozenges = [figure.Skin.Color(0xFFD24A), figure.Skin.Color(0x3A5AC0)];
        var hem = HemOf(figure);
        // Twelve waves run around the ruff, and 60 segments give five to each; far fewer would
        // lose them. The number of waves must be whole, or the edge would jump where the angle
        // wraps at the back. The clamp keeps the inner edge at 0.13 level and lets the waves reach
        // their full 0.028 from radius 0.24 on.
        OnChest(figure, Solid.Lathe(60, (0.13f, 1.045f), (0.29f, 1.03f), (0.30f, 1.06f), (0.13f, 1.10f))
            .Map(p => p with { Y = p.Y + 0.028f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 12) * Math.Clamp((new Vector2(p.X, p.Z).Length() - 0.14f) / 0.1f, 0, 1) })
            .Paint(white));
        // Each plate is tipped by 16 degrees before Around turns it, so it leans the same way in
        // its own place. They sit above the hem, and so on a smaller radius. Ten is even, so the
        // two colours alternate without a break.
        OnSkirt(figure, Around(10, hem.Radius * 0.90f, hem.Height + 0.11f, i => Solid.Plate([new(0, 0.085f), new(0.052f, 0), new(0, -0.085f), new(-0.052f, 0)], 0.024f, 0.008f)
            .Turn(-16, 0, 0).Paint(lozenges[i % 2])));
        foreach (float y in new[] { 0.76f, 0.87f }) OnChest(figure, Solid.Ball(new(0, y, 0.205f), new(0.034f), 10, 8).Paint(lozenges[0]));
    }

    /// <summary>Planets that circle its wearer.</summary>
    public static void Planets(Figure figure)
    {
        Vector2 gold = figure.Skin.Color(0xFFD86A);
        Vector2[] planets = [figure.Skin.Color(0xFF7A5A), figure.Skin.Color(0x6AE0D0), figure.Skin.Color(0xF6F0FF)];
        const float Orbit = 0.47f;
        // The ring and the planets go through the same tilt and lift, which keeps the planets on
        // the ring. Whatever turns a planet along its orbit must happen before this.
        Solid Tilt(Solid piece) => piece.Turn(14, 0, 12).Move(0, 0.90f, 0);
        // The last point of the outline repeats the first, which closes the band on all four
        // sides.
        OnChest(figure, Tilt(Solid.Lathe(48, (Orbit - 0.012f, -0.008f), (Orbit + 0.012f, -0.008f), (Orbit + 0.012f, 0.008f), (Orbit - 0.012f, 0.008f), (Orbit - 0.012f, -0.008f))
            .Paint(gold)));
        // Planets stand at 35, 157 and 279 degrees with radii 0.062, 0.052 and 0.042. The radius
        // falls by 0.010 each time, so an eighth colour in the list would make it negative.
        for (int i = 0; i < planets.Length; i++)
            OnChest(figure, Tilt(Solid.Ball(new(0, 0, Orbit), new(0.062f - i * 0.010f), 14, 10).Turn(0, 35 + i * 122, 0).Paint(planets[i])));
        var hem = HemOf(figure);
        // Large stars have even numbers and small ones odd; outer and inner radius change
        // together, so both sizes keep nearly the same shape.
        OnSkirt(figure, Around(9, hem.Radius * 0.93f, hem.Height + 0.10f, i =>
            Solid.Plate(Bodies.Star(5, i % 2 == 0 ? 0.062f : 0.040f, i % 2 == 0 ? 0.028f : 0.018f), 0.024f, 0.006f).Turn(-18, 0, 0).Paint(gold)));
    }

    /// <summary>Points with a bell on each, around the neck and the hem.</summary>
    public static void Bells(Figure figure)
    {
        Vector2[] points = [figure.Skin.Color(0xFFD24A), figure.Skin.Color(0xE06AC0), figure.Skin.Color(0x38B5A0)];
        Vector2 bell = figure.Skin.Color(0xFFE89A);
        // The point hangs from the origin, so a later turn about x swings it out from its upper
        // edge. The bell's middle is 0.02 below the tip and its radius is 0.030, so the tip ends
        // inside the bell.
        Solid Point(int i, float length) => Solid.Join([
            Solid.Plate([new(-0.085f, 0.02f), new(0.085f, 0.02f), new(0, -length)], 0.024f, 0.006f).Paint(points[i % 3]),
            Solid.Ball(new(0, -length - 0.02f, 0.01f), new(0.030f), 10, 8).Paint(bell)]);
        var hem = HemOf(figure);
        // Swung out by 52 degrees, a point of 0.15 reaches about 0.12 outwards and 0.09 down, and
        // so lies over the shoulders. At the hem 14 degrees leave it nearly hanging. Nine points
        // and three colours come out even, so no two neighbours are alike.
        OnChest(figure, Around(9, 0.185f, 1.055f, i => Point(i, 0.15f).Turn(-52, 0, 0)));
        OnSkirt(figure, Around(9, hem.Radius * 0.98f, hem.Height, i => Point(i, 0.11f).Turn(-14, 0, 0)));
    }

    /// <summary>Leaves on the shoulders and around the hips, and a pair of small antlers on each shoulder.</summary>
    public static void Leaves(Figure figure)
    {
        Vector2[] leaves = [figure.Skin.Color(0x8FCB5A), figure.Skin.Color(0x4FA05A), figure.Skin.Color(0x2F7A4A)];
        Vector2 wood = figure.Skin.Color(0x8A6240);
        var hem = HemOf(figure);
        // A leaf is 0.25 long and leans out by 24 degrees, so it drops about 0.23: from 0.235
        // above the hem the tips end just over it. Each second leaf is twisted by 6 degrees more.
        OnSkirt(figure, Around(12, hem.Radius * 0.78f, hem.Height + 0.235f, i => Leaf(0.125f, 0.062f, leaves[i % 3]).Turn(-24, 0, i % 2 * 6)));
        // Leaves at 0, 60, 120 and 180 degrees fan from the front over the outer side to the back.
        // They are spread about the upright axis first and tilted as a group afterwards, so the
        // fan stays in one plane.
        for (int i = 0; i < 4; i++)
            figure.Pair(Leaf(0.11f, 0.07f, leaves[i % 3]).Turn(-62, 60 * i, 0).Turn(0, 0, 18).Move(0.255f, 1.06f, 0).Paint(leaves[i % 3]).On(Shoulder));
        // The stem thins from 0.026 to about 0.010. The side branch starts close to the stem's
        // middle point, inside its thickness, so no gap shows.
        figure.Pair(
            Solid.Tube([new(0.25f, 1.05f, 0), new(0.33f, 1.15f, 0), new(0.35f, 1.27f, 0.02f)], t => 0.026f * (1 - t * 0.6f), 8, 8).Paint(wood).On(Shoulder),
            Solid.Limb(new(0.325f, 1.14f, 0), new(0.42f, 1.20f, 0.03f), 0.018f, 0.008f, 8).Paint(wood).On(Shoulder));
    }

    /// <summary>A crescent rises behind the shoulders.</summary>
    public static void Moon(Figure figure)
    {
        Vector2 silver = figure.Skin.Color(0xFFF3C4), night = figure.Skin.Color(0x1A2250), star = figure.Skin.Color(0xFFE08A);
        const int Steps = 16;
        const float Wide = 0.46f;
        // Seventeen points run from -118 to 118 degrees, counted from the lowest point. Number 8
        // is the bottom at y 0.60; the ends are at x 0.41 to each side and y 1.28, so the ring is
        // open at the top. The constant z keeps it flat behind the back.
        Vector3[] crescent = [.. Enumerable.Range(0, Steps + 1).Select(i =>
        {
            float angle = (-118 + 236f * i / Steps) * MathF.PI / 180;
            return new Vector3(MathF.Sin(angle) * Wide, 1.06f - MathF.Cos(angle) * Wide, -0.27f);
        })];
        // The sine makes the tube 0.068 thick in the middle and 0.006 at both ends, which turns an
        // open ring into a crescent.
        OnChest(figure, Solid.Tube(crescent, t => 0.006f + 0.062f * MathF.Sin(MathF.PI * t), 10, 40).Paint(silver), HighCollar(0.13f, night));
        var hem = HemOf(figure);
        OnSkirt(figure, Around(8, hem.Radius * 0.95f, hem.Height + 0.085f, i => Solid.Plate(Bodies.Star(4, 0.058f, 0.018f), 0.024f, 0.006f).Turn(-18, 0, 0).Paint(star)));
    }

    /// <summary>Straw at the shoulders and the hem, and a pumpkin at the belt.</summary>
    public static void Harvest(Figure figure)
    {
        Vector2[] straw = [figure.Skin.Color(0xF2D06A), figure.Skin.Color(0xD8A83C)];
        Vector2 pumpkin = figure.Skin.Color(0xF07A2A), stalk = figure.Skin.Color(0x5A8A3A);
        // Remainders of the index stand in for chance, so straw looks uneven but comes out the
        // same each time. Blade 7 of length 0.10 bends to neither side (7 % 3 is 1), ends at
        // -0.142 (7 % 4 is 3, times 0.014) and takes the second colour.
        Solid Blade(int i, float length) => Solid.Limb(new(0, 0.01f, 0), new((i % 3 - 1) * 0.02f, -length - i % 4 * 0.014f, 0.03f), 0.020f, 0.008f, 6).Paint(straw[i % 2]);
        var hem = HemOf(figure);
        OnSkirt(figure, Around(22, hem.Radius, hem.Height, i => Blade(i, 0.10f)));
        OnChest(figure, Around(20, 0.225f, 1.00f, i => Blade(i, 0.12f).Turn(-24, 0, 0)));
        // Ribs all around, and a stalk.
        figure.Add(
            Solid.Ball(default, new(0.105f, 0.085f, 0.105f), 32, 12).Map(p =>
            {
                // The cosine of four times the angle, without its sign, has eight crests; the
                // grooves go in to 0.88 of the radius. The angle is taken about the pumpkin's own
                // axis, so this must run before the move to the belt.
                float rib = 0.88f + 0.12f * MathF.Abs(MathF.Cos(MathF.Atan2(p.X, p.Z) * 4));
                return new(p.X * rib, p.Y, p.Z * rib);
            }).Move(-0.20f, 0.57f, 0.14f).Paint(pumpkin).On(Human.Pelvis),
            Solid.Limb(new(-0.20f, 0.64f, 0.14f), new(-0.185f, 0.69f, 0.14f), 0.018f, 0.012f, 8).Paint(stalk).On(Human.Pelvis));
    }

    /// <summary>Thick fur around neck, hands and hem.</summary>
    public static void Furs(Figure figure)
    {
        Vector2[] fur = [figure.Skin.Color(0xFFFFFF), figure.Skin.Color(0xE8F0F8)];
        Vector2 cord = figure.Skin.Color(0xF2C24A);
        // Odd tufts sit 0.012 higher and have the other colour, so the ring looks ruffled. The
        // lift does not grow with the size.
        Solid Tuft(int i, float size) => Solid.Ball(new(0, i % 2 * 0.012f, 0), new Vector3(0.068f, 0.060f, 0.056f) * size, 10, 8).Paint(fur[i % 2]);
        var hem = HemOf(figure);
        // Neighbours are about 0.10 apart and each tuft reaches 0.085 to either side, so the ring
        // closes. Fewer or smaller tufts would leave gaps; the same holds for the 18 at the hem.
        OnChest(figure, Around(12, 0.20f, 1.055f, i => Tuft(i, 1.25f)));
        OnSkirt(figure, Around(18, hem.Radius, hem.Height - 0.01f, i => Tuft(i, 1)));
        // Six balls are set around the arm's axis first, then the ring is tilted by 22 degrees to
        // lie across the forearm, and only then moved to the wrist.
        for (int i = 0; i < 6; i++)
            figure.Pair(Solid.Ball(new(0, 0, 0.065f), new(0.042f), 8, 6).Turn(0, i * 60, 0).Turn(0, 0, 22).Move(0.325f, 0.715f, 0).Paint(fur[i % 2]).On(Forearm));
        // Both halves are written out with a sign. The cord ends at y 0.84, inside the ball that
        // reaches up to 0.85.
        foreach (float side in new[] { -1f, 1f })
            OnChest(figure,
                Solid.Limb(new(side * 0.03f, 1.0f, 0.24f), new(side * 0.06f, 0.84f, 0.235f), 0.009f, 0.009f, 6).Paint(cord),
                Solid.Ball(new(side * 0.062f, 0.81f, 0.235f), new(0.040f), 10, 8).Paint(fur[0]));
    }
}
