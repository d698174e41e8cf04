/*
 * Draws small icons of goods by building a solid model for a shape name and photographing it. A
 * caller asks Has whether atlas and shape are covered; Add then looks the shape up in the table,
 * and Shoot runs its maker on a fresh figure, measures the posed model, fits it into a 96-pixel
 * picture and renders it. Makers share one signature: the figure collects their parts, and own
 * turns a lightness into a shade of the item's colour, so one maker serves goods of many colours.
 * Metal, Leather, Hoop and Gem are pieces that makers reuse.
 */
using Realm.Content.Drawing;
using Realm.Content.Modelling;
using Realm.Content.Preview;
using Realm.Content.Recipes.People;
using SkiaSharp;

namespace Realm.Content.Recipes;

/// <summary>
/// Goods as things, in the light that falls on figures. Rows of the icons of goods name them by their shapes, as they name signs;
/// their colour is that of the thing's main part.
/// </summary>
static partial class Things
{
    const string Goods = "CommonIcon1";
    /// <summary>
    /// Side of the rendered picture. Add draws it into a 48-unit square, so two picture pixels fall
    /// on one unit of the canvas.
    /// </summary>
    const int Pixels = 96;

    /// <param name="Turn">Around its own axis, in degrees: 180 looks at the viewer.</param>
    /// <param name="Lean">In the plane of the picture.</param>
    sealed record Thing(Action<Figure, Func<float, Vector2>> Make, float Turn = 158, float Lean = 0, float Tilt = 14);

    /// <summary>
    /// Outline of the blade seen flat, from the guard at y = 0 to the tip at 1.02. It widens a
    /// little, to 0.11 at the shoulder, before it narrows to the point.
    /// </summary>
    static readonly Vector2[] blade = [new(-0.09f, 0), new(0.09f, 0), new(0.11f, 0.78f), new(0, 1.02f), new(-0.11f, 0.78f)];

    /// <summary>
    /// Shape name to maker and pose. Names must match exactly, case included. Several names may
    /// share a maker and differ in pose: Medal stands at 160 and MedalOutline at 200, 20 degrees to
    /// either side of facing the viewer. With this form of initializer a repeated name replaces the
    /// earlier entry without an error, so search for a name before adding it.
    /// </summary>
    static readonly Dictionary<string, Thing> all = new()
    {
        ["Sword"] = new(Sword, 170, 42, 0), ["MagicStaff"] = new(Staff, 170, 38, 0), ["BowArrow"] = new(Bow, 176, 30, 0),
        ["TshirtCrew"] = new(Armour), ["KnightHelmet"] = new(Helmet, 142), ["Belt"] = new(Belt, 160, 0, 26), ["Boot"] = new(Boot, 112),
        ["ShoeSneaker"] = new(Boot, 112), ["Gauntlet"] = new(Glove, 160, -14), ["Ring"] = new(Ring, 150, 12), ["Necklace"] = new(Necklace, 176),
        ["CrystalBall"] = new(Orb), ["Feather"] = new(Feather, 172, -32, 0), ["BottleTonic"] = new(Potion, 170, -10), ["TreasureChest"] = new(Chest, 146, 0, 22),
        ["TreasureChestEmpty"] = new(EmptyChest, 146, 0, 30), ["Sack"] = new(Sack), ["Gift"] = new(Gift, 146, 0, 24), ["Egg"] = new(Egg, 170, -10),
        ["Posy"] = new((f, own) => Blooms(f, own, 3), 176, -14, 4), ["Bouquet"] = new((f, own) => Blooms(f, own, 7), 176, -8, 4), ["Roses"] = new((f, own) => Blooms(f, own, 19), 176, 0, 4),
        ["Gold"] = new(Ingots, 140, 0, 26),
        ["DiamondStone"] = new(Diamond, 170, 0, 18), ["Crystals"] = new(Crystals, 168, 0, 14), ["BellRing"] = new(Bell, 170, -12), ["Crown"] = new(Crown, 170, 0, 18), ["Bone"] = new(Bone, 180, 42, 0),
        ["StarCircle"] = new(Medal, 160), ["Butterfly"] = new(Butterfly, 166, -14, 0),
        ["FlaskRoundBottom"] = new(Potion, 170, -10), ["FlaskRoundBottomOutline"] = new(Potion, 170, 12), ["BottleTonicPlus"] = new(Vial, 170, -10),
        ["Flask"] = new(Vial, 170, 8), ["FlaskPlus"] = new(Vial, 170, 14), ["BottleWine"] = new(Vial, 170, 0), ["TreasureChestOutline"] = new(Chest, 146, 0, 22),
        ["Bell"] = new(Bell, 170, -12), ["Diamond"] = new(Diamond, 170, 0, 18), ["Cube"] = new(Ore, 150, 0, 20), ["Key"] = new(Key, 170, 40, 0),
        ["KeyVariant"] = new(Key, 170, 40, 0), ["Mushroom"] = new(Mushroom, 170, -8), ["Script"] = new(Scroll, 160, 18, 8), ["CircleMultiple"] = new(Coins, 150, 0, 26),
        ["Hexagon"] = new(RoughGem, 160, 0, 18), ["HexagonSlice6"] = new(CutGem, 170, 0, 18), ["Octagram"] = new(SetGem, 170, 0, 10),
        ["BookOpenVariant"] = new(Book, 148, 0, 24), ["BookEducation"] = new(Book, 148, 0, 24), ["BookOpenPageVariant"] = new(Book, 148, 0, 24), ["Notebook"] = new(Book, 148, 0, 24),
        ["KeyPlus"] = new(Key, 170, 40, 0), ["KeyChainVariant"] = new(Key, 170, -40, 0), ["EggEaster"] = new(Egg, 170, 12), ["Anvil"] = new(Ingots, 140, 0, 26),
        ["GiftOpen"] = new(Gift, 146, 0, 24), ["Medal"] = new(Medal, 160), ["MedalOutline"] = new(Medal, 200), ["CrownOutline"] = new(Crown, 170, 0, 18),
        ["CircleDouble"] = new(Ring, 150, 12), ["HandBackRight"] = new(Glove, 160, -14), ["ShieldStar"] = new(Armour), ["SwordCross"] = new(Sword, 170, 42, 0),
        ["Ribbon"] = new(Belt, 160, 0, 26), ["Eyedropper"] = new(Vial, 170, -10), ["TestTube"] = new(Vial, 170, 14), ["ScriptText"] = new(Scroll, 160, 18, 8),
        ["FileSign"] = new(Scroll, 160, 18, 8), ["Certificate"] = new(Scroll, 160, 18, 8), ["FileCertificate"] = new(Scroll, 160, 18, 8), ["FileStar"] = new(Scroll, 160, 18, 8),
        ["Water"] = new(Drop, 170, -8), ["Carrot"] = new(Carrot, 170, 42, 0), ["Cupcake"] = new(Cupcake), ["Cookie"] = new(Biscuit, 164, 8), ["FoodApple"] = new(Apple, 170, -6),
        ["Tea"] = new(Cup, 160, 0, 26), ["Horseshoe"] = new(Horseshoe, 168, 12), ["Fire"] = new(Flame, 180), ["StarFourPoints"] = new(FourPoints, 160, 14),
        ["StarShooting"] = new(ShootingStar, 180, 0, 0), ["Basket"] = new(Basket, 156, 0, 20), ["Sprout"] = new(Sprout, 176, 0, 8), ["HexagonSlice2"] = new(Whetstone, 146, -14, 26),
        ["HexagonSlice4"] = new(Whetstone, 146, -14, 26), ["WeatherNight"] = new(Moonstone, 176), ["Map"] = new(Map, 164, -8, 8), ["MapCheck"] = new(Map, 164, 8, 8),
        ["TicketConfirmation"] = new(Ticket, 164, 20, 8), ["Bugle"] = new(Horn, 176, 10, 0), ["Creation"] = new(Dust, 170, 0, 22), ["PackageVariantClosed"] = new(Parcel, 146, 0, 24),
    };

    /// <summary>
    /// Gate for Add: the same shape name in another atlas is refused, so its sign is not replaced
    /// by a thing.
    /// </summary>
    public static bool Has(string atlas, string shape) => atlas == Goods && all.ContainsKey(shape);

    /// <summary>
    /// Expects a shape for which Has is true; an unknown one throws KeyNotFoundException when the
    /// drawing delegate looks it up.
    /// </summary>
    public static void Add(Sheet sheet, string name, string shape, SKColor color)
    {
        sheet.Add(name, 48, 48, 0, canvas =>
        {
            using var picture = Shoot(all[shape], color);
            // The shadow is an image filter on the paint, so it follows the picture's transparency
            // and not its square. It falls 3 units down with a blur of 2.
            using var shade = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 3, 2, 2, SKColors.Black.WithAlpha(110)) };
            using var whole = SKImage.FromBitmap(picture);
            canvas.DrawImage(whole, new SKRect(0, 0, 48, 48), new SKSamplingOptions(SKFilterMode.Linear), shade);
        });
    }

    /// <summary>
    /// Renders one thing; the caller owns the bitmap and disposes it. The order matters: the maker
    /// fills the figure, Build makes a model of it, and the extent of that model sets zoom and
    /// origin before the studio draws.
    /// </summary>
    static SKBitmap Shoot(Thing thing, SKColor color)
    {
        // A fresh figure for each picture keeps the parts and skin colours of one thing out of the
        // next.
        var figure = new Figure("thing", new Rig(), new());
        // Lighter above 0, darker below it.
        thing.Make(figure, light => figure.Skin.Color(light >= 0 ? color.Lighter(light) : color.Darker(-light)));
        var model = figure.Build([]);
        // Matrices apply from left to right: the thing first leans in its own plane, and the
        // leaned thing is then turned. Swapped, the lean would no longer be about the thing's own
        // front axis.
        var place = Matrix4x4.CreateRotationZ(thing.Lean * MathF.PI / 180) * Contact.Actor(thing.Turn);
        // As the camera sees it, which looks down.
        var seen = place * Matrix4x4.CreateRotationX(-thing.Tilt * MathF.PI / 180);
        // The corners start inverted so that the first point sets both. A maker must therefore add
        // at least one part with points, or the corners stay inverted and the zoom has no meaning.
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var part in model.Parts)
            foreach (var point in part.Mesh.Positions)
            {
                // Measured with the tilt included, because a tilted thing covers a different
                // height than an upright one.
                var at = Vector3.Transform(point, seen);
                (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
            }
        // The longer side fills 84 of the 96 pixels, which leaves 6 at either end for the outline.
        // An extent of 1.2 gives a zoom of 70. Width and height share the zoom, so proportions
        // hold.
        float zoom = (Pixels - 12) / MathF.Max(high.X - low.X, high.Y - low.Y);
        var middle = (low + high) / 2;
        // Origin brings the middle of the extent to the middle of the picture. With a zoom of 70
        // and a middle X of 0.1 it is 48 - 7 = 41, and the middle then lands on 41 + 7 = 48.
        var studio = new Studio(Pixels, Pixels, 3)
        {
            Zoom = zoom, Tilt = thing.Tilt, OutlinePixels = 2.4f, Origin = new(Pixels / 2f - middle.X * zoom, Pixels / 2f - middle.Y * zoom),
        };
        // Takes place and not seen: the studio has the tilt already, and seen would tilt the thing
        // twice.
        studio.Draw(model, place);
        return studio.Develop();
    }

    /// <summary>
    /// A fixed colour, unlike own, so that fittings look the same whatever colour the item has.
    /// </summary>
    static Vector2 Metal(Figure f) => f.Skin.Color(0xF0BC4A);
    static Vector2 Leather(Figure f) => f.Skin.Color(0x7A4E34);
    /// <summary>
    /// A ring standing upright, facing along Z. Radius goes to the middle of the tube, so 0.3 with
    /// a thickness of 0.062 reaches 0.362. One point more than around is made: the last falls on
    /// the first and closes the ring.
    /// </summary>
    static Solid Hoop(float radius, float thick, int around = 40) =>
        Solid.Tube([.. Enumerable.Range(0, around + 1).Select(i => new Vector3(MathF.Sin(i * MathF.Tau / around) * radius, MathF.Cos(i * MathF.Tau / around) * radius, 0))],
            _ => thick, 10, around);

    /// <summary>
    /// The groove strip is deeper than the blade, 0.075 against 0.05, and so shows on both faces
    /// although it lies within the outline. Grip, guard and pommel overlap at their ends, which
    /// hides the joins.
    /// </summary>
    static void Sword(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Plate(blade, 0.05f, 0.05f).Paint(own(0.45f)),
        Solid.Plate([new(-0.022f, 0.02f), new(0.022f, 0.02f), new(0.012f, 0.8f), new(-0.012f, 0.8f)], 0.075f, 0.01f).Paint(own(-0.1f)),
        Solid.Limb(new(-0.24f, 0.03f, 0), new(0.24f, 0.03f, 0), 0.05f, 0.05f).Paint(Metal(f)), Solid.Ball(-0.25f, 0.03f, 0, 0.065f).Paint(Metal(f)),
        Solid.Ball(0.25f, 0.03f, 0, 0.065f).Paint(Metal(f)), Solid.Limb(new(0, -0.28f, 0), new(0, 0, 0), 0.042f, 0.046f).Paint(Leather(f)),
        Solid.Ball(0, -0.31f, 0, 0.07f).Paint(Metal(f)), Solid.Ball(new(0, 0.03f, 0.04f), new(0.06f, 0.06f, 0.05f)).Paint(own(-0.25f)));

    /// <summary>
    /// Two prongs, mirrored in X, thin from 0.06 to 0.025 and curl in above the orb: the orb's top
    /// is at 0.80, their tips at 0.92. The ring at 0.3 covers the place where they leave the shaft.
    /// </summary>
    static void Staff(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Tube([new(0, -0.75f, 0), new(0.02f, -0.2f, 0), new(0, 0.35f, 0)], _ => 0.05f, 10, 12).Paint(Leather(f)),
        Solid.Tube([new(0, 0.33f, 0), new(-0.22f, 0.48f, 0), new(-0.22f, 0.78f, 0), new(-0.04f, 0.92f, 0)], t => 0.06f - 0.035f * t, 10, 14).Paint(Metal(f)),
        Solid.Tube([new(0, 0.33f, 0), new(0.22f, 0.48f, 0), new(0.22f, 0.78f, 0), new(0.04f, 0.92f, 0)], t => 0.06f - 0.035f * t, 10, 14).Paint(Metal(f)),
        Solid.Ball(0, 0.63f, 0, 0.17f, 20, 14).Paint(own(0.1f)), Solid.Ball(-0.05f, 0.7f, 0.14f, 0.04f).Paint(own(0.85f)),
        Solid.Lathe(12, (0.05f, 0.27f), (0.085f, 0.28f), (0.085f, 0.34f), (0.05f, 0.35f)).Paint(Metal(f)));

    /// <summary>
    /// The bow is 0.025 thick at its ends and 0.07 in the middle, by half a sine wave. Arrow, head
    /// and fletching share z = 0.05 to pass in front of the string; the head is a cone turned by
    /// -90 degrees so that its tip points to +X.
    /// </summary>
    static void Bow(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Tube([new(-0.3f, -0.75f, 0), new(-0.16f, -0.66f, 0), new(0.12f, -0.34f, 0), new(0.1f, 0, 0), new(0.12f, 0.34f, 0), new(-0.16f, 0.66f, 0), new(-0.3f, 0.75f, 0)],
            t => 0.025f + 0.045f * MathF.Sin(MathF.PI * t), 10, 30).Paint(own(0.05f)),
        Solid.Limb(new(0.1f, -0.1f, 0), new(0.1f, 0.1f, 0), 0.085f, 0.085f).Paint(Leather(f)),
        Solid.Limb(new(-0.27f, -0.73f, 0), new(-0.27f, 0.73f, 0), 0.014f, 0.014f).Paint(f.Skin.Color(0xF3EDE0)),
        Solid.Limb(new(-0.36f, 0, 0.05f), new(0.46f, 0, 0.05f), 0.022f, 0.022f).Paint(f.Skin.Color(0xC89A60)),
        Solid.Lathe(8, (0.075f, 0), (0, 0.17f)).Turn(0, 0, -90).Move(0.44f, 0, 0.05f).Paint(f.Skin.Color(0xC9D4E8)),
        Solid.Plate([new(-0.46f, 0.08f), new(-0.3f, 0.08f), new(-0.24f, 0), new(-0.3f, -0.08f), new(-0.46f, -0.08f), new(-0.4f, 0)], 0.03f, 0.01f).Move(0, 0, 0.05f)
            .Paint(f.Skin.Color(0xE85A4A)));

    /// <summary>
    /// Lathes give round shells, and Size then flattens them front to back. The star's z of 0.25
    /// depends on that: at its height the shell's radius is about 0.34, times 0.72 is 0.24, so it
    /// sits on the surface.
    /// </summary>
    static void Armour(Figure f, Func<float, Vector2> own)
    {
        f.Add(
            Solid.Lathe(28, (0.3f, 0), (0.34f, 0.02f), (0.3f, 0.2f), (0.34f, 0.42f), (0.33f, 0.58f), (0.22f, 0.7f), (0.16f, 0.72f)).Size(1, 1, 0.72f).Paint(own(0.2f)),
            Solid.Lathe(28, (0.32f, -0.02f), (0.37f, 0), (0.36f, 0.06f), (0.31f, 0.07f)).Size(1, 1, 0.74f).Paint(Metal(f)),
            Solid.Lathe(20, (0.13f, 0.68f), (0.19f, 0.69f), (0.19f, 0.75f), (0.13f, 0.76f)).Size(1, 1, 0.8f).Paint(Metal(f)),
            Solid.Lathe(20, (0, 0.7f), (0.13f, 0.71f)).Size(1, 1, 0.8f).Paint(f.Skin.Color(0x3A2A34)),
            Solid.Plate(Bodies.Star(5, 0.11f, 0.05f), 0.04f, 0.012f).Move(0, 0.4f, 0.25f).Paint(Metal(f)));
        // Pair is given the shoulder at positive X and supplies its mirror image. The pad turns
        // about its own centre, named as the pivot, and so stays in place while it slopes.
        f.Pair(Solid.Ball(new(0.36f, 0.56f, 0), new(0.17f, 0.14f, 0.19f), 18, 10).Turn(0, 0, -16, new(0.36f, 0.56f, 0)).Paint(own(-0.08f)),
            Solid.Lathe(16, (0.1f, -0.02f), (0.17f, -0.01f), (0.17f, 0.03f), (0.1f, 0.04f)).Turn(0, 0, -24).Move(0.4f, 0.48f, 0).Paint(Metal(f)));
    }

    /// <summary>
    /// The visor slit is a dark block laid on the closed shell, not a hole, and the nose guard
    /// stands a little further forward to cross it. The crest swells from 0.04 to 0.12 and back
    /// along its curve.
    /// </summary>
    static void Helmet(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Lathe(28, (0.26f, 0), (0.31f, 0.02f), (0.32f, 0.26f), (0.27f, 0.46f), (0.13f, 0.58f), (0, 0.6f)).Paint(own(0.2f)),
        Solid.Block(new(0, 0.27f, 0.29f), new(0.4f, 0.075f, 0.1f), 0.2f).Paint(f.Skin.Color(0x2A2230)),
        Solid.Block(new(0, 0.2f, 0.32f), new(0.055f, 0.38f, 0.05f), 0.3f).Paint(Metal(f)),
        Solid.Lathe(28, (0.3f, 0.33f), (0.335f, 0.335f), (0.325f, 0.39f), (0.28f, 0.4f)).Paint(Metal(f)),
        Solid.Lathe(28, (0.27f, -0.02f), (0.34f, 0), (0.34f, 0.05f), (0.3f, 0.06f)).Paint(Metal(f)),
        Solid.Tube([new(0, 0.56f, 0.16f), new(0, 0.76f, 0.05f), new(0, 0.74f, -0.2f), new(0, 0.5f, -0.42f)], t => 0.04f + 0.08f * MathF.Sin(MathF.PI * t), 10, 16).Paint(own(-0.3f)));

    /// <summary>
    /// The profile ends on its first point, which closes the inside of the band as well; it can be
    /// seen because the belt is tilted. Flattening makes the front 0.44 * 0.8 = 0.35, where the
    /// buckle sits.
    /// </summary>
    static void Belt(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Lathe(40, (0.4f, -0.08f), (0.44f, -0.08f), (0.44f, 0.08f), (0.4f, 0.08f), (0.4f, -0.08f)).Size(1, 1, 0.8f).Paint(own(0)),
        Solid.Block(new(0, 0, 0.36f), new(0.26f, 0.25f, 0.07f), 0.3f).Paint(Metal(f)), Solid.Ball(new(0, 0, 0.4f), new(0.075f, 0.075f, 0.05f)).Paint(own(0.45f)),
        Solid.Ball(new(0.27f, 0, 0.29f), new(0.04f)).Paint(Metal(f)), Solid.Ball(new(-0.27f, 0, 0.29f), new(0.04f)).Paint(Metal(f)));

    /// <summary>
    /// The foot is a ball whose underside, down to -0.02, is pressed flat at 0.01 by Map. The sole,
    /// from -0.025 to 0.065, covers that flat.
    /// </summary>
    static void Boot(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Limb(new(0, 0.56f, 0), new(0, 0.14f, 0), 0.17f, 0.14f, 18).Paint(own(0.08f)),
        Solid.Ball(new(0, 0.12f, 0.16f), new(0.15f, 0.14f, 0.29f), 20, 12).Map(p => p with { Y = MathF.Max(p.Y, 0.01f) }).Paint(own(0.08f)),
        Solid.Ball(new(0, 0.02f, 0.14f), new(0.165f, 0.045f, 0.32f), 20, 8).Paint(Leather(f)),
        Solid.Lathe(20, (0.15f, 0.52f), (0.215f, 0.53f), (0.215f, 0.64f), (0.15f, 0.66f)).Paint(own(-0.25f)),
        Solid.Lathe(20, (0.12f, 0.2f), (0.175f, 0.21f), (0.175f, 0.26f), (0.12f, 0.27f)).Paint(Metal(f)), Solid.Ball(new(0.15f, 0.235f, 0.08f), new(0.05f)).Paint(Metal(f)));

    static void Glove(Figure f, Func<float, Vector2> own)
    {
        f.Add(
            Solid.Lathe(20, (0.22f, -0.02f), (0.23f, 0), (0.15f, 0.26f), (0.13f, 0.28f)).Size(1, 1, 0.8f).Paint(own(0.18f)),
            Solid.Lathe(20, (0.2f, -0.03f), (0.255f, -0.01f), (0.24f, 0.05f), (0.19f, 0.06f)).Size(1, 1, 0.82f).Paint(Metal(f)),
            Solid.Ball(new(0, 0.38f, 0), new(0.19f, 0.17f, 0.12f), 18, 12).Paint(own(0)),
            Solid.Limb(new(0.13f, 0.34f, 0.04f), new(0.27f, 0.48f, 0.07f), 0.068f, 0.055f).Paint(own(0)),
            Solid.Ball(new(0, 0.38f, 0.1f), new(0.07f, 0.07f, 0.05f)).Paint(own(0.6f)));
        // Finger tips follow an arch that is highest near i = 1.6: 0.604, 0.639, 0.646 and 0.611.
        // Odd fingers are 0.14 lighter, so that neighbours can be told apart at icon size.
        for (int i = 0; i < 4; i++)
            f.Add(Solid.Limb(new(-0.135f + i * 0.088f, 0.46f, 0), new(-0.15f + i * 0.096f, 0.66f - MathF.Abs(i - 1.6f) * 0.035f, 0.02f), 0.055f, 0.048f).Paint(own(i % 2 * 0.14f)));
    }

    /// <summary>
    /// Eight-sided stone: the point at -size, the widest ring at 0.15 of size, the flat top at
    /// 0.62. The light facet starts at 0.63, a hair above that top, because two faces at one height
    /// would fight for the same pixels. At is the height of the widest part's surroundings, not of
    /// the point.
    /// </summary>
    static void Gem(Figure f, Vector3 at, float size, Vector2 color, Vector2 light) => f.Add(
        Solid.Lathe(8, (0, -size), (size * 0.95f, size * 0.15f), (size * 0.6f, size * 0.62f), (0, size * 0.62f)).Crease(20).Move(at).Paint(color),
        Solid.Lathe(8, (0, size * 0.63f), (size * 0.5f, size * 0.63f), (0, size * 0.66f)).Crease(20).Move(at).Paint(light));

    static void Ring(Figure f, Func<float, Vector2> own)
    {
        f.Add(Hoop(0.3f, 0.062f).Paint(Metal(f)), Solid.Lathe(14, (0.06f, 0.3f), (0.15f, 0.38f), (0.15f, 0.43f), (0.06f, 0.42f)).Paint(Metal(f)));
        // The stone's point comes to 0.5 - 0.17 = 0.33, inside the metal setting that spans 0.3 to
        // 0.43, so it looks held.
        Gem(f, new(0, 0.5f, 0), 0.17f, own(0), own(0.6f));
    }

    static void Necklace(Figure f, Func<float, Vector2> own)
    {
        for (int i = 0; i <= 16; i++)
        {
            // Runs from -1 to 1 in 17 steps; x follows it evenly and y follows half an ellipse.
            // The end beads hang at 0.62 and the middle one at 0.62 - 0.57 = 0.05.
            float t = i / 8f - 1;
            // Max keeps the root real should the range of t ever be widened; at both ends the
            // value is exactly 0.
            f.Add(Solid.Ball(t * 0.4f, 0.62f - 0.62f * MathF.Sqrt(MathF.Max(0, 1 - t * t)) * 0.92f, 0, 0.042f, 10, 8).Paint(Metal(f)));
        }
        // The disc is turned by 90 degrees to face forward. Its radius of 0.17 about y = -0.12
        // reaches up to 0.05, just where the lowest bead hangs; move one and the other must
        // follow.
        f.Add(Solid.Lathe(20, (0, -0.03f), (0.17f, -0.03f), (0.17f, 0.03f), (0, 0.03f)).Turn(90, 0, 0).Move(0, -0.12f, 0.02f).Paint(Metal(f)),
            Solid.Ball(new(0, -0.12f, 0.05f), new(0.125f, 0.125f, 0.075f), 18, 12).Paint(own(0.05f)), Solid.Ball(new(-0.035f, -0.08f, 0.12f), new(0.03f)).Paint(own(0.85f)));
    }

    /// <summary>
    /// The ball's underside is at 0.13, below the stand's rim at 0.22 to 0.24, so it rests in the
    /// cup instead of hovering over it.
    /// </summary>
    static void Orb(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Ball(0, 0.46f, 0, 0.33f, 28, 20).Paint(own(0.12f)), Solid.Ball(new(-0.11f, 0.6f, 0.25f), new(0.07f, 0.055f, 0.04f)).Paint(own(0.85f)),
        Solid.Lathe(24, (0.27f, 0), (0.29f, 0.03f), (0.15f, 0.09f), (0.14f, 0.14f), (0.24f, 0.22f), (0.2f, 0.24f)).Paint(Metal(f)));

    /// <summary>
    /// One vane is a second, deeper plate in the plain colour over the lighter whole; its depth of
    /// 0.075 against 0.05 brings it to the front. The quill lies at z = 0.045 to stay visible over
    /// both, and thins towards the tip.
    /// </summary>
    static void Feather(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Plate([new(0, -0.42f), new(0.13f, -0.3f), new(0.2f, 0), new(0.17f, 0.3f), new(0.02f, 0.62f), new(-0.12f, 0.34f), new(-0.17f, 0.04f), new(-0.12f, -0.06f), new(-0.15f, -0.26f)],
            0.05f, 0.04f).Paint(own(0.3f)),
        Solid.Plate([new(0.02f, -0.38f), new(0.12f, -0.28f), new(0.185f, 0), new(0.15f, 0.28f), new(0.02f, 0.56f)], 0.075f, 0.02f).Paint(own(0)),
        Solid.Tube([new(0.02f, -0.66f, 0.03f), new(0, -0.2f, 0.045f), new(0.02f, 0.5f, 0.045f)], t => 0.03f - 0.018f * t, 8, 12).Paint(f.Skin.Color(0xFFF6E0)));

    /// <summary>
    /// Body, neck and cork overlap by about 0.02 in height, so no gap opens between the lathes. The
    /// lighter balls near the front are glints, painted on since the glass is solid.
    /// </summary>
    static void Potion(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Lathe(28, (0, 0), (0.2f, 0.01f), (0.31f, 0.13f), (0.32f, 0.28f), (0.22f, 0.44f), (0.1f, 0.52f)).Paint(own(0)),
        Solid.Lathe(24, (0.1f, 0.5f), (0.095f, 0.66f), (0.14f, 0.67f), (0.14f, 0.72f), (0, 0.72f)).Paint(f.Skin.Color(0xDCEEF6)),
        Solid.Lathe(16, (0.085f, 0.7f), (0.1f, 0.85f), (0, 0.86f)).Paint(f.Skin.Color(0xB07A48)),
        Solid.Lathe(20, (0.09f, 0.5f), (0.13f, 0.51f), (0.13f, 0.55f), (0.09f, 0.56f)).Paint(Metal(f)),
        Solid.Ball(new(-0.13f, 0.3f, 0.26f), new(0.05f, 0.08f, 0.035f)).Paint(own(0.85f)), Solid.Ball(new(0.08f, 0.17f, 0.3f), new(0.03f)).Paint(own(0.6f)));

    /// <summary>
    /// The label is a band about 0.015 wider than the glass at the same height, with its edges
    /// starting inside the glass at 0.2. If the body's profile changes, the label must change too
    /// or it sinks in. The cross is one outline of twelve points set on the label's front.
    /// </summary>
    static void Vial(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Lathe(28, (0, 0), (0.25f, 0.01f), (0.28f, 0.05f), (0.24f, 0.42f), (0.11f, 0.55f)).Paint(own(0)),
        Solid.Lathe(28, (0.2f, 0.15f), (0.283f, 0.16f), (0.263f, 0.34f), (0.2f, 0.35f)).Paint(f.Skin.Color(0xFFF3D8)),
        Solid.Lathe(24, (0.1f, 0.53f), (0.095f, 0.68f), (0.14f, 0.69f), (0.14f, 0.74f), (0, 0.74f)).Paint(f.Skin.Color(0xDCEEF6)),
        Solid.Lathe(16, (0.085f, 0.72f), (0.1f, 0.86f), (0, 0.87f)).Paint(f.Skin.Color(0xB07A48)),
        Solid.Plate([new(-0.08f, -0.025f), new(-0.025f, -0.025f), new(-0.025f, -0.08f), new(0.025f, -0.08f), new(0.025f, -0.025f), new(0.08f, -0.025f), new(0.08f, 0.025f),
            new(0.025f, 0.025f), new(0.025f, 0.08f), new(-0.025f, 0.08f), new(-0.025f, 0.025f), new(-0.08f, 0.025f)], 0.03f, 0.005f).Move(0, 0.25f, 0.275f).Paint(own(-0.2f)));

    static void Ore(Figure f, Func<float, Vector2> own)
    {
        // Few divisions, 7 by 5, leave flat facets on the lumps. The turn of x * 200 gives -40, 40
        // and 4 degrees about the lump's own centre, so the three don't look alike. Higher lumps
        // are lighter: y = 0.34 gives 0.22, y = 0.14 gives 0.12.
        foreach (var (x, y, z, size) in new[] { (-0.2f, 0.17f, 0f, 0.25f), (0.2f, 0.14f, 0.06f, 0.2f), (0.02f, 0.34f, -0.06f, 0.22f) })
            f.Add(Solid.Ball(new(x, y, z), new(size, size * 0.85f, size), 7, 5).Turn(12, x * 200, 9, new(x, y, z)).Crease(20).Paint(own(0.05f + y * 0.5f)),
                Solid.Ball(new(x - 0.05f, y + size * 0.42f, z + size * 0.66f), new(0.05f, 0.04f, 0.04f), 6, 4).Paint(own(0.75f)));
    }

    /// <summary>
    /// The shaft's upper end at 0.24 lies within the metal of the bow, whose lowest part is centred
    /// on 0.42 - 0.17 = 0.25. Both teeth point to +X, so a lean decides which way they hang.
    /// </summary>
    static void Key(Figure f, Func<float, Vector2> own) => f.Add(
        Hoop(0.17f, 0.055f).Move(0, 0.42f, 0).Paint(own(0.15f)), Solid.Limb(new(0, 0.24f, 0), new(0, -0.5f, 0), 0.05f, 0.05f).Paint(own(0.1f)),
        Solid.Block(new(0.11f, -0.44f, 0), new(0.2f, 0.09f, 0.07f), 0.2f).Paint(own(0.1f)), Solid.Block(new(0.09f, -0.27f, 0), new(0.15f, 0.09f, 0.07f), 0.2f).Paint(own(0.1f)),
        Solid.Lathe(14, (0.04f, 0.17f), (0.09f, 0.18f), (0.09f, 0.24f), (0.04f, 0.25f)).Paint(own(-0.2f)));

    static void Mushroom(Figure f, Func<float, Vector2> own)
    {
        // The cap's underside begins at radius 0.1, inside the stem's 0.13, so the stem closes the
        // opening.
        f.Add(Solid.Lathe(20, (0, 0), (0.15f, 0.01f), (0.12f, 0.2f), (0.13f, 0.4f)).Paint(f.Skin.Color(0xFFF0D4)),
            Solid.Lathe(28, (0.1f, 0.34f), (0.38f, 0.33f), (0.4f, 0.4f), (0.3f, 0.58f), (0.14f, 0.68f), (0, 0.7f)).Paint(own(0)));
        // The spots are flat balls placed by hand on the front of the cap; they don't follow its
        // profile, so a new cap needs new positions.
        foreach (var (x, y, z, size) in new[] { (-0.15f, 0.54f, 0.24f, 0.075f), (0.13f, 0.48f, 0.31f, 0.065f), (0.06f, 0.64f, 0.13f, 0.06f), (-0.3f, 0.43f, 0.2f, 0.05f) })
            f.Add(Solid.Ball(new(x, y, z), new(size, size * 0.8f, 0.04f)).Paint(f.Skin.Color(0xFFF6E0)));
    }

    static void Scroll(Figure f, Func<float, Vector2> own)
    {
        // The band is 0.015 thicker than the roll it goes round, and the seal at z = 0.19 stands
        // in front of the band's 0.165.
        f.Add(Solid.Limb(new(-0.42f, 0, 0), new(0.42f, 0, 0), 0.15f, 0.15f, 20).Paint(f.Skin.Color(0xF6E6C0)), Solid.Limb(new(-0.09f, 0, 0), new(0.09f, 0, 0), 0.165f, 0.165f, 20).Paint(own(-0.1f)),
            Solid.Ball(new(0, -0.02f, 0.19f), new(0.1f, 0.1f, 0.05f)).Paint(f.Skin.Color(0xD8483C)));
        f.Pair(Solid.Ball(0.54f, 0, 0, 0.075f).Paint(Metal(f)));
    }

    static void Coins(Figure f, Func<float, Vector2> own)
    {
        // Three piles of 5, 3 and 2 coins. A coin is 0.07 high and the step is 0.075, so a thin
        // line stays between them. Odd coins shift by 0.025 and are 0.25 lighter, which keeps a
        // pile from melting into one cylinder.
        foreach (var (x, z, many) in new[] { (-0.2f, -0.08f, 5), (0.22f, -0.02f, 3), (0.02f, 0.26f, 2) })
            for (int i = 0; i < many; i++)
                f.Add(Solid.Lathe(24, (0, 0), (0.21f, 0), (0.225f, 0.035f), (0.21f, 0.07f), (0, 0.07f)).Move(x + i % 2 * 0.025f, i * 0.075f, z).Paint(own(i % 2 * 0.25f)));
    }

    /// <summary>Gems of the first, second and third grade: rough, cut, and set in gold.</summary>
    static void RoughGem(Figure f, Func<float, Vector2> own)
    {
        // The outer two lean away from the middle. Height sets the shade too: 0.6 gives 0.2 and
        // 0.36 gives 0.08, so the tallest is the lightest.
        foreach (var (x, lean, high) in new[] { (-0.17f, 20f, 0.42f), (0.18f, -22f, 0.36f), (0f, 0f, 0.6f) })
            f.Add(Solid.Lathe(6, (0.1f, 0), (0.15f, 0.06f), (0.14f, high * 0.7f), (0, high)).Crease(20).Turn(0, 0, lean).Move(x, 0, 0).Paint(own(high * 0.5f - 0.1f)));
    }

    /// <summary>
    /// Both lathes are turned by 90 degrees so that the hexagon faces forward. The light facet
    /// reaches 0.17, just over the stone's face at 0.16, and starts below it to leave no gap.
    /// </summary>
    static void CutGem(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Lathe(6, (0, -0.16f), (0.3f, -0.14f), (0.42f, 0), (0.3f, 0.14f), (0, 0.16f)).Crease(20).Turn(90, 0, 0).Paint(own(0)),
        Solid.Lathe(6, (0, 0.155f), (0.24f, 0.16f), (0, 0.17f)).Crease(20).Turn(90, 0, 0).Paint(own(0.5f)));

    /// <summary>
    /// The stone is a flattened ball pushed forward by 0.05, so that it bulges out of the metal
    /// star behind it; the glint lies further forward still.
    /// </summary>
    static void SetGem(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Plate(Bodies.Star(8, 0.5f, 0.38f), 0.08f, 0.03f).Paint(Metal(f)), Solid.Ball(new(0, 0, 0.05f), new(0.3f, 0.3f, 0.19f), 24, 14).Paint(own(0)),
        Solid.Ball(new(-0.09f, 0.11f, 0.21f), new(0.07f, 0.05f, 0.03f)).Paint(own(0.85f)));

    /// <summary>
    /// The book lies flat. The covers are wider than the pages, which shows the paper as a lighter
    /// strip, and bite 0.005 into them. The star is made upright, so it is turned by -90 degrees to
    /// lie on the upper cover, whose top is at 0.24.
    /// </summary>
    static void Book(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Block(new(0, 0.1f, 0), new(0.6f, 0.19f, 0.76f), 0.05f).Paint(f.Skin.Color(0xFFF3DC)), Solid.Block(new(0.02f, 0.215f, 0), new(0.68f, 0.05f, 0.82f), 0.1f).Paint(own(0.08f)),
        Solid.Block(new(0.02f, -0.015f, 0), new(0.68f, 0.05f, 0.82f), 0.1f).Paint(own(-0.1f)), Solid.Block(new(0.33f, 0.1f, 0), new(0.06f, 0.24f, 0.82f), 0.2f).Paint(own(-0.05f)),
        Solid.Plate(Bodies.Star(5, 0.17f, 0.08f), 0.03f, 0.01f).Turn(-90, 0, 0).Move(-0.02f, 0.25f, 0).Paint(Metal(f)));

    static void Chest(Figure f, Func<float, Vector2> own)
    {
        // The lid is a cylinder laid along X, and Map flattens its lower half to y = 0. This must
        // come before the Move to 0.36: afterwards the axis is no longer at 0 and nothing would be
        // cut.
        f.Add(
            Solid.Block(new(0, 0.17f, 0), new(0.8f, 0.34f, 0.5f), 0.1f).Paint(own(-0.1f)),
            Solid.Lathe(24, (0, -0.4f), (0.25f, -0.4f), (0.25f, 0.4f), (0, 0.4f)).Turn(0, 0, 90).Map(p => p with { Y = MathF.Max(p.Y, 0) }).Move(0, 0.36f, 0).Paint(own(0.12f)),
            Solid.Block(new(0, 0.35f, 0), new(0.84f, 0.05f, 0.54f), 0.1f).Paint(Metal(f)), Solid.Block(new(0, 0.32f, 0.27f), new(0.16f, 0.18f, 0.06f), 0.3f).Paint(Metal(f)),
            Solid.Ball(new(0, 0.31f, 0.305f), new(0.03f, 0.04f, 0.02f)).Paint(f.Skin.Color(0x3A2A34)));
        // The straps are made like the box and the lid but slightly larger, 0.53 deep against 0.5
        // and 0.268 in radius against 0.25, so they stand out over both.
        foreach (float x in (float[])[-0.29f, 0.29f])
            f.Add(Solid.Block(new(x, 0.17f, 0), new(0.09f, 0.36f, 0.53f), 0.1f).Paint(Metal(f)),
                Solid.Lathe(24, (0, -0.045f), (0.268f, -0.045f), (0.268f, 0.045f), (0, 0.045f)).Turn(0, 0, 90).Map(p => p with { Y = MathF.Max(p.Y, 0) }).Move(x, 0.36f, 0).Paint(Metal(f)));
    }

    /// <summary>Its lid hangs back, and only shadow is left in it.</summary>
    static void EmptyChest(Figure f, Func<float, Vector2> own)
    {
        var dark = f.Skin.Color(0x2A1E28);
        // The upper back edge of the box, where lid and box meet.
        Vector3 hinge = new(0, 0.36f, -0.25f);
        // Takes a part where it lies on the closed chest and swings it back about the hinge, so a
        // lid part must be moved into place first. The front edge, 0.5 ahead of the hinge, ends up
        // about 0.49 above it and 0.10 ahead.
        Solid Lid(Solid part) => part.Turn(-78, 0, 0, hinge);
        // The box is solid. Its inside is a dark slab whose top at 0.381 is just over the metal
        // rim at 0.377, and a second one darkens the underside of the lid.
        f.Add(
            Solid.Block(new(0, 0.17f, 0), new(0.8f, 0.34f, 0.5f), 0.1f).Paint(own(-0.1f)), Solid.Block(new(0, 0.352f, 0), new(0.84f, 0.05f, 0.54f), 0.1f).Paint(Metal(f)),
            Solid.Block(new(0, 0.375f, 0), new(0.72f, 0.012f, 0.42f), 0.1f).Paint(dark), Solid.Block(new(0, 0.3f, 0.27f), new(0.16f, 0.14f, 0.06f), 0.3f).Paint(Metal(f)),
            Lid(Solid.Lathe(24, (0, -0.4f), (0.25f, -0.4f), (0.25f, 0.4f), (0, 0.4f)).Turn(0, 0, 90).Map(p => p with { Y = MathF.Max(p.Y, 0) }).Move(0, 0.36f, 0).Paint(own(0.12f))),
            Lid(Solid.Block(new(0, 0.352f, 0), new(0.72f, 0.012f, 0.42f), 0.1f).Paint(dark)));
        // The same straps as on the closed chest; the upper halves go through Lid so that they
        // stay on the lid as it opens.
        foreach (float x in (float[])[-0.29f, 0.29f])
            f.Add(Solid.Block(new(x, 0.17f, 0), new(0.09f, 0.36f, 0.53f), 0.1f).Paint(Metal(f)),
                Lid(Solid.Lathe(24, (0, -0.045f), (0.268f, -0.045f), (0.268f, 0.045f), (0, 0.045f)).Turn(0, 0, 90).Map(p => p with { Y = MathF.Max(p.Y, 0) }).Move(x, 0.36f, 0).Paint(Metal(f))));
    }

    /// <summary>
    /// The frill above the tie rises and falls by 0.03 in five waves; a whole number lets the wave
    /// meet itself behind. The coin leans by 78 degrees instead of 90 to lie against the bulge of
    /// the sack.
    /// </summary>
    static void Sack(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Lathe(24, (0, 0), (0.25f, 0.01f), (0.35f, 0.14f), (0.31f, 0.34f), (0.13f, 0.52f), (0.11f, 0.55f)).Paint(own(0.1f)),
        Solid.Lathe(20, (0.1f, 0.54f), (0.13f, 0.6f), (0.23f, 0.72f), (0.1f, 0.68f)).Map(p => p with { Y = p.Y + 0.03f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 5) }).Paint(own(0.25f)),
        Solid.Lathe(20, (0.08f, 0.52f), (0.15f, 0.525f), (0.15f, 0.58f), (0.08f, 0.585f)).Paint(f.Skin.Color(0xD8483C)),
        Solid.Lathe(20, (0, -0.02f), (0.11f, -0.02f), (0.11f, 0.02f), (0, 0.02f)).Turn(78, 0, 0).Move(0, 0.25f, 0.325f).Paint(Metal(f)));

    /// <summary>
    /// The ribbons are two crossed blocks slightly larger than the box and its lid: 0.73 wide
    /// against 0.7, with a top at 0.505 against 0.495. The bow's loops tilt in opposite directions
    /// about the knot.
    /// </summary>
    static void Gift(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Block(new(0, 0.2f, 0), new(0.62f, 0.4f, 0.62f), 0.08f).Paint(own(0)), Solid.Block(new(0, 0.43f, 0), new(0.7f, 0.13f, 0.7f), 0.1f).Paint(own(0.22f)),
        Solid.Block(new(0, 0.25f, 0), new(0.13f, 0.51f, 0.73f), 0.05f).Paint(f.Skin.Color(0xFFF0C8)), Solid.Block(new(0, 0.25f, 0), new(0.73f, 0.51f, 0.13f), 0.05f).Paint(f.Skin.Color(0xFFF0C8)),
        Solid.Ball(new(-0.14f, 0.57f, 0), new(0.15f, 0.085f, 0.09f)).Turn(0, 0, -22, new(0, 0.5f, 0)).Paint(f.Skin.Color(0xFFD25A)),
        Solid.Ball(new(0.14f, 0.57f, 0), new(0.15f, 0.085f, 0.09f)).Turn(0, 0, 22, new(0, 0.5f, 0)).Paint(f.Skin.Color(0xFFD25A)), Solid.Ball(0, 0.54f, 0.02f, 0.07f).Paint(Metal(f)));

    /// <summary>Flowers in a sheet of paper, in a dome: the more there are, the wider.</summary>
    static void Blooms(Figure f, Func<float, Vector2> own, int count)
    {
        // More flowers make a wider bunch of smaller blooms: 3 give a width of 0.29 and a size of
        // 0.23, 19 give 0.42 and 0.12. Turn is the golden angle, about 137.5 degrees, which keeps
        // successive flowers from lining up in rows.
        float wide = 0.2f + 0.05f * MathF.Sqrt(count), size = 0.34f / MathF.Pow(count, 0.36f), turn = MathF.PI * (3 - MathF.Sqrt(5));
        f.Add(Solid.Lathe(18, (0.04f, -0.5f), (0.07f, -0.42f), (wide * 0.5f, -0.1f), (wide * 1.05f, 0.28f)).Paint(f.Skin.Color(0xFFF1D8)),
            Solid.Lathe(18, (0.075f, -0.34f), (0.12f, -0.33f), (0.12f, -0.26f), (0.09f, -0.25f)).Paint(f.Skin.Color(0xE8B04A)));
        // Five leaves, 72 degrees apart, stand just above the mouth of the paper at the same
        // radius and hide its edge.
        for (int i = 0; i < 5; i++)
        {
            float angle = i * MathF.Tau / 5 + 0.4f;
            f.Add(Solid.Ball(new(MathF.Sin(angle) * wide * 1.05f, 0.3f, MathF.Cos(angle) * wide * 1.05f), new(0.1f, 0.13f, 0.1f)).Paint(f.Skin.Color(0x5DA84E)));
        }
        for (int i = 0; i < count; i++)
        {
            // The root spreads the flowers evenly over the area; a plain i / count would crowd
            // them in the middle. The 0.4 keeps the first one off the exact centre.
            float away = wide * 1.1f * MathF.Sqrt((i + 0.4f) / count), angle = i * turn;
            // Height falls with the square of the distance, from 0.72 at the centre. Since away
            // stays below 1.1 * wide, the bracket stays above 0 and no flower drops below 0.42.
            var at = new Vector3(MathF.Sin(angle) * away, 0.42f + 0.3f * (1 - away * away / (wide * wide * 1.3f)), MathF.Cos(angle) * away);
            f.Add(Solid.Ball(at, new(size, size * 0.86f, size)).Paint(own(i % 3 * 0.16f - 0.1f)),
                Solid.Ball(at + new Vector3(0, size * 0.3f, -size * 0.72f), new(size * 0.42f, size * 0.4f, size * 0.36f)).Paint(own(0.55f)));
        }
    }

    static void Egg(Figure f, Func<float, Vector2> own)
    {
        // Map makes a ball egg-shaped: the girth is multiplied by 1.12 at the foot, 1 at half
        // height and 0.88 at the top, where y is 0.8. It relies on the egg standing on y = 0.
        f.Add(Solid.Ball(new(0, 0.4f, 0), new(0.31f, 0.4f, 0.31f), 28, 20).Map(p => new(p.X * (1.12f - p.Y * 0.3f), p.Y, p.Z * (1.12f - p.Y * 0.3f))).Paint(own(0.35f)));
        foreach (var (x, y, z, size) in new[] { (-0.16f, 0.52f, 0.23f, 0.08f), (0.14f, 0.34f, 0.27f, 0.1f), (-0.12f, 0.2f, 0.26f, 0.065f), (0.1f, 0.62f, 0.2f, 0.055f) })
            f.Add(Solid.Ball(new(x, y, z), new(size, size, 0.045f)).Paint(own(-0.12f)));
    }

    static void Ingots(Figure f, Func<float, Vector2> own)
    {
        // Map tapers a block towards its top: the width goes from 0.44 at y = 0 to 0.32 at y =
        // 0.2. It must come before the Move, since it reads y from the ingot's own foot. The third
        // lies at 0.21, just clear of the two below, and is lighter.
        foreach (var (x, y, z) in new[] { (-0.23f, 0f, 0f), (0.23f, 0f, 0f), (0f, 0.21f, 0f) })
            f.Add(Solid.Block(new(0, 0.1f, 0), new(0.42f, 0.2f, 0.72f), 0.08f).Map(p => new(p.X * (1.05f - p.Y * 1.4f), p.Y, p.Z * (1.05f - p.Y * 0.8f))).Move(x, y, z).Paint(own(y > 0 ? 0.25f : 0.05f)));
    }

    static void Diamond(Figure f, Func<float, Vector2> own) => Gem(f, default, 0.5f, own(0.05f), own(0.7f));

    /// <summary>Long ones that have grown out of one stone.</summary>
    static void Crystals(Figure f, Func<float, Vector2> own)
    {
        // A crystal is scaled and leaned while its foot is at the origin, then moved, so the feet
        // stay together at y = -0.42. The light also decides the depth: above 0.5, which holds for
        // the smallest, it comes forward by 0.2 and isn't hidden by the tall ones.
        foreach (var (x, lean, size, light) in new[] { (0f, -4f, 1f, 0.2f), (-0.16f, 30f, 0.72f, 0f), (0.17f, -32f, 0.62f, 0.42f), (0.05f, 12f, 0.46f, 0.6f) })
            f.Add(Solid.Lathe(6, (0.11f, 0), (0.15f, 0.62f), (0, 0.92f)).Crease(20).Size(size, size, size).Turn(0, 0, lean).Move(x, -0.42f, light > 0.5f ? 0.2f : 0).Paint(own(light)));
    }

    /// <summary>
    /// The clapper's centre is just below the rim, so its lower half shows under the bell. The
    /// hoop's lowest part, at 0.525, sinks into the dome that ends at 0.54.
    /// </summary>
    static void Bell(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Lathe(28, (0.3f, 0), (0.36f, 0), (0.34f, 0.07f), (0.25f, 0.2f), (0.22f, 0.4f), (0.12f, 0.52f), (0, 0.54f)).Paint(own(0.1f)),
        Solid.Lathe(28, (0.22f, 0.15f), (0.29f, 0.15f), (0.265f, 0.2f), (0.2f, 0.2f)).Paint(own(-0.2f)), Solid.Ball(0, -0.02f, 0.02f, 0.095f).Paint(f.Skin.Color(0x7A5A38)),
        Hoop(0.075f, 0.028f, 20).Move(0, 0.6f, 0).Paint(Metal(f)), Solid.Ball(new(-0.1f, 0.38f, 0.18f), new(0.035f, 0.07f, 0.03f)).Paint(own(0.85f)));

    static void Crown(Figure f, Func<float, Vector2> own)
    {
        // The band's profile returns to its first point, so the inner wall is closed and can be
        // seen from above.
        f.Add(Solid.Lathe(30, (0.3f, 0), (0.36f, 0), (0.38f, 0.2f), (0.33f, 0.2f), (0.3f, 0)).Paint(own(0.1f)), Solid.Lathe(30, (0.32f, -0.02f), (0.385f, -0.01f), (0.385f, 0.05f), (0.32f, 0.06f)).Paint(own(-0.18f)));
        // Here Move comes before Turn: a point is set 0.36 in front of the axis and then carried
        // round it in steps of 45 degrees. The other order would spin the points in place and pile
        // them up at the front.
        for (int i = 0; i < 8; i++)
            f.Add(Solid.Lathe(6, (0.12f, 0), (0, 0.25f)).Size(1, 1, 0.35f).Move(0, 0.18f, 0.36f).Turn(0, i * 45, 0).Paint(own(0.2f)), Solid.Ball(0, 0.44f, 0.36f, 0.045f).Turn(0, i * 45, 0).Paint(f.Skin.Color(0xE85A5A)));
    }

    static void Bone(Figure f, Func<float, Vector2> own)
    {
        f.Add(Solid.Limb(new(0, -0.34f, 0), new(0, 0.34f, 0), 0.095f, 0.095f).Paint(own(0.3f)));
        // Two overlapping balls at either end, 0.1 to both sides of the shaft, leave the notch
        // between the knobs.
        foreach (float y in (float[])[-0.4f, 0.4f]) foreach (float x in (float[])[-0.1f, 0.1f]) f.Add(Solid.Ball(x, y, 0, 0.13f).Paint(own(0.3f)));
    }

    /// <summary>
    /// The disc is turned by 90 degrees so that its face looks forward, as the hoop and the star do
    /// already. Three shades, darkest on the disc and lightest on the star, separate the layers.
    /// </summary>
    static void Medal(Figure f, Func<float, Vector2> own) => f.Add(
        Solid.Lathe(32, (0, -0.05f), (0.4f, -0.05f), (0.44f, 0), (0.4f, 0.05f), (0, 0.05f)).Turn(90, 0, 0).Paint(own(-0.12f)), Hoop(0.4f, 0.05f).Paint(own(0.2f)),
        Solid.Plate(Bodies.Star(5, 0.3f, 0.13f), 0.12f, 0.03f).Move(0, 0, 0.04f).Paint(own(0.5f)));

    static void Butterfly(Figure f, Func<float, Vector2> own)
    {
        f.Add(Solid.Ball(new(0, 0, 0.03f), new(0.05f, 0.24f, 0.05f)).Paint(f.Skin.Color(0x4A3A44)));
        // Pair mirrors the wing, its spot and the feeler from the side at positive X. The wings
        // start at x = 0.02, inside the body's half width of 0.05, so they join it without a gap.
        f.Pair(Solid.Plate([new(0.02f, 0.02f), new(0.16f, 0.36f), new(0.42f, 0.42f), new(0.44f, 0.14f), new(0.2f, -0.02f)], 0.05f, 0.03f).Paint(own(0.15f)),
            Solid.Plate([new(0.02f, -0.02f), new(0.24f, -0.04f), new(0.36f, -0.2f), new(0.22f, -0.38f), new(0.08f, -0.26f)], 0.05f, 0.03f).Paint(own(-0.1f)),
            Solid.Ball(new(0.3f, 0.26f, 0.03f), new(0.06f, 0.06f, 0.025f)).Paint(own(0.7f)), Solid.Limb(new(0, 0.2f, 0.03f), new(0.12f, 0.4f, 0.03f), 0.014f, 0.01f).Paint(f.Skin.Color(0x4A3A44)));
    }
}
