/*
 * Builds the headless bodies of knight, mage and ranger on the one human skeleton. Of picks the
 * method by job number, where everything but 1 and 2 becomes a ranger, and hands over the colours
 * together with the finery itself. Each body starts with the shared clothes from Outfit, adds the
 * pieces of its job, then lets the finery and after it the costume add to the figure before Build.
 * The number given to HumanMotions.For has to agree with the job in Of.
 */
using Realm.Content.Modelling;

namespace Realm.Content.Recipes.People;

/// <summary>Bodies of the three jobs, from the neck down.</summary>
static class Bodies
{
    /// <summary>
    /// Centre and size, so it stands on the ground and reaches 1.7. The clothes end well below
    /// that, which leaves room for a head. All three jobs share it.
    /// </summary>
    static readonly (Vector3, Vector3) Box = (new(0, 0.85f, 0), new(0.6f, 1.7f, 0.7f));

    /// <summary>Somebody of a job, 1 to 3, in armour.</summary>
    public static ModelData Of(int job, Finery finery) => job switch
    {
        1 => Knight(finery.Cloth, finery.Dark, finery.Cape, finery),
        2 => Mage(finery.Cloth, finery.Dark, finery),
        _ => Ranger(finery.Cloth, finery.Dark, finery),
    };

    /// <summary>
    /// The finery given here sets only trim and metal and adds its own pieces; its cloth, dark and
    /// cape colours count only if passed separately, as Of does. Without finery, the trim and metal
    /// fall back to fixed colours.
    /// </summary>
    public static ModelData Knight(uint cloth = 0x3F78D8, uint dark = 0x2A4A9C, uint cape = 0xC8413F, Finery? finery = null, Action<Figure>? costume = null)
    {
        var figure = new Figure("knight", Human.Body, new());
        var skin = figure.Skin;
        Vector2 blue = skin.Color(cloth), navy = skin.Color(dark), gold = skin.Color(finery?.Trim ?? 0xF0BC4A), steel = skin.Color(finery?.Metal ?? 0xC9D4E8),
            leather = skin.Color(0x6B4530),
            boots = skin.Color(0x4A3226), red = skin.Color(cape), lining = skin.Color(0x8E2B36), white = skin.Color(0xF3EDE0);
        Outfit.Legs(figure, navy, boots, leather);
        Outfit.Coat(figure, blue, gold, 0.37f, 0.275f);
        Outfit.Belt(figure, leather, gold);
        Outfit.Arms(figure, white, navy, leather);
        // Breastplate, shoulders, scarf.
        figure.Add(
            Solid.Lathe(20, (0.185f, 0.735f), (0.212f, 0.76f), (0.232f, 0.87f), (0.222f, 0.955f), (0.172f, 1.03f), (0.12f, 1.05f))
                .Size(1, 1, 0.86f).Paint(steel).On(Human.Chest),
            Solid.Plate(Star(5, 0.062f, 0.03f), 0.03f, 0.01f).Turn(-9, 0, 0).Move(0, 0.885f, 0.208f).Paint(gold).On(Human.Chest),
            Solid.Lathe(18, (0.10f, 1.015f), (0.165f, 1.025f), (0.178f, 1.06f), (0.15f, 1.10f), (0.09f, 1.11f)).Size(1, 1, 0.92f)
                .Paint(red).On(Human.Chest));
        // Map cuts the shoulder ball flat at Y 0.955 before it is tilted, so the cut edge tilts by
        // the same 14 degrees as the gold rim that covers it. Tilted first, the cut would be level
        // and the rim would not fit.
        figure.Pair(
            Solid.Ball(new(0.235f, 0.985f, 0), new(0.115f, 0.092f, 0.12f), 14, 8).Map(p => p with { Y = MathF.Max(p.Y, 0.955f) })
                .Turn(0, 0, -14, new(0.235f, 0.985f, 0)).Paint(steel).On("Bip001 R UpperArm"),
            Solid.Lathe(14, (0.10f, -0.012f), (0.126f, -0.008f), (0.126f, 0.014f), (0.10f, 0.018f)).Turn(0, 0, -14).Move(0.232f, 0.955f, 0)
                .Paint(gold).On("Bip001 R UpperArm"));
        figure.Add(Outfit.Cape(red, lining, 0.66f, 0.34f));
        // The shield sits on the left arm.
        Solid Shield(Solid piece) => piece.Turn(0, -48, 0).Move(-0.42f, 0.70f, 0.13f).On(Human.LHand);
        // The pieces are modelled round the origin and Shield then gives each the same turn and
        // place, so they stay together. The rim is turned upright before Size, so that 1.06
        // stretches its height to suit the 0.235 by 0.25 face; the other way round it would
        // stretch the depth.
        figure.Add(
            Shield(Solid.Ball(default, new(0.235f, 0.25f, 0.045f), 22, 10).Paint(blue)),
            Shield(
                Solid.Lathe(22, (0.215f, -0.02f), (0.262f, -0.012f), (0.262f, 0.02f), (0.215f, 0.028f)).Turn(90, 0, 0).Size(1, 1.06f, 1)
                    .Paint(gold)),
            Shield(Solid.Ball(new(0, 0, 0.055f), new(0.075f, 0.075f, 0.045f), 12, 8).Paint(gold)));
        // Both steps have to come before Build, which takes the figure as it then stands. The
        // costume comes second and so finds the finery already in place.
        finery?.AddTo(figure);
        costume?.Invoke(figure);
        return figure.Build(HumanMotions.For(1), Box);
    }

    /// <summary>
    /// Takes trim from the finery but no metal, as nothing on the mage is painted with it. Cloth
    /// and dark are passed separately here too.
    /// </summary>
    public static ModelData Mage(uint cloth = 0x7C46B8, uint dark = 0x57308C, Finery? finery = null, Action<Figure>? costume = null)
    {
        var figure = new Figure("mage", Human.Body, new());
        var skin = figure.Skin;
        Vector2 robe = skin.Color(cloth), deep = skin.Color(dark), gold = skin.Color(finery?.Trim ?? 0xF0BC4A), leather = skin.Color(0x5C3B32),
            boots = skin.Color(0x4A2C3E), white = skin.Color(0xF3E9F5), gem = skin.Color(0x63D3F0);
        Outfit.Legs(figure, white, boots, gold, 0.22f);
        Outfit.Coat(figure, robe, gold, 0.27f, 0.33f, 0.07f);
        Outfit.Belt(figure, deep, gold);
        Outfit.Arms(figure, robe, white, leather);
        // Map turns the sleeve upside down, and the turn by 200 degrees then points its wide end
        // down and slightly outwards. The two belong together: without the flip the wide end would
        // point up.
        figure.Pair(
            // Wide sleeves.
            Solid.Lathe(14, (0.075f, 0.10f), (0.092f, 0.02f), (0.128f, -0.075f), (0.118f, -0.085f), (0.05f, -0.05f))
                .Map(p => p with { Y = -p.Y }).Turn(0, 0, 200).Move(0.30f, 0.785f, 0).Paint(deep).On("Bip001 R Forearm"),
            Solid.Ball(new(0.215f, 0.98f, 0), new(0.105f, 0.095f, 0.11f), 14, 8).Paint(deep).On("Bip001 R UpperArm"));
        figure.Add(
            Solid.Lathe(20, (0.215f, 0.93f), (0.262f, 0.925f), (0.245f, 0.985f), (0.15f, 1.06f), (0.09f, 1.085f)).Size(1, 1, 0.9f)
                .Paint(deep).On(Human.Chest),
            Solid.Lathe(20, (0.245f, 0.915f), (0.272f, 0.918f), (0.268f, 0.94f), (0.24f, 0.945f)).Size(1, 1, 0.9f).Paint(gold).On(Human.Chest),
            Solid.Ball(new(0, 0.985f, 0.195f), new(0.036f, 0.042f, 0.03f), 10, 8).Paint(gem).On(Human.Chest));
        finery?.AddTo(figure);
        costume?.Invoke(figure);
        return figure.Build(HumanMotions.For(2), Box);
    }

    /// <summary>
    /// Trim colours only the buckle side of the belt call here; the coat is edged with leather,
    /// whatever the finery says.
    /// </summary>
    public static ModelData Ranger(uint cloth = 0x4A9C56, uint dark = 0x2F6B44, Finery? finery = null, Action<Figure>? costume = null)
    {
        var figure = new Figure("ranger", Human.Body, new());
        var skin = figure.Skin;
        Vector2 green = skin.Color(cloth), deep = skin.Color(dark), leather = skin.Color(0x8A5A34), boots = skin.Color(0x5A3B28),
            gold = skin.Color(finery?.Trim ?? 0xF0BC4A), cream = skin.Color(0xF1E4C6), feather = skin.Color(0xF2F2F2), red = skin.Color(0xD9573F);
        Outfit.Legs(figure, deep, boots, leather, 0.30f);
        Outfit.Coat(figure, green, leather, 0.41f, 0.262f, 0.08f);
        Outfit.Belt(figure, leather, gold);
        Outfit.Arms(figure, cream, leather, leather);
        // Behind Z 0 the hood is lowered by a quarter of its depth, 0.06 at Z -0.24, so it hangs
        // down the back. The drop starts from zero, so no step shows between front and back.
        figure.Add(
            // Hood on the shoulders, strap across the chest, quiver on the back.
            Solid.Lathe(20, (0.20f, 0.94f), (0.255f, 0.93f), (0.235f, 1.00f), (0.17f, 1.07f), (0.12f, 1.10f)).Size(1, 1, 0.95f)
                .Map(p => p.Z < 0 ? p with { Y = p.Y - p.Z * -0.25f } : p).Paint(deep).On(Human.Chest),
            Solid.Lathe(18, (0.185f, -0.025f), (0.205f, -0.02f), (0.205f, 0.02f), (0.185f, 0.025f)).Size(1.08f, 1, 0.98f).Turn(0, 0, 42)
                .Move(0, 0.83f, 0.006f).Paint(leather).On(Human.Chest),
            Solid.Limb(new(0.10f, 0.72f, -0.22f), new(-0.10f, 1.06f, -0.24f), 0.062f, 0.075f, 12).Paint(leather).On(Human.Chest));
        // The feathers turn by 28 degrees about a point at height 1.1, close to the slant of the
        // quiver, so they seem to stand in it. Only the one at X -0.15 passes the test and is red.
        foreach (var (x, z) in new[] { (-0.12f, -0.27f), (-0.09f, -0.22f), (-0.15f, -0.23f) })
            figure.Add(Solid.Block(new(x - 0.04f, 1.20f, z), new(0.02f, 0.13f, 0.055f), 0.3f).Turn(0, 0, 28, new(x, 1.1f, z))
                .Paint(x < -0.13f ? red : feather).On(Human.Chest));
        finery?.AddTo(figure);
        costume?.Invoke(figure);
        return figure.Build(HumanMotions.For(3), Box);
    }

    /// <summary>
    /// Lists the corners of a star, two for each point, beginning at the top and going towards
    /// positive X. Zero points give an empty array; a negative count makes Range throw.
    /// </summary>
    public static Vector2[] Star(int points, float outer, float inner) => [.. Enumerable.Range(0, points * 2).Select(i =>
    {
        // Even corners take the outer radius and odd ones the inner. With 5 points the corners are
        // 36 degrees apart: corner 0 of the knight's star is (0, 0.062) and corner 1 about (0.018,
        // 0.024).
        float angle = MathF.PI * i / points, radius = i % 2 == 0 ? outer : inner;
        return new Vector2(MathF.Sin(angle) * radius, MathF.Cos(angle) * radius);
    })];
}
