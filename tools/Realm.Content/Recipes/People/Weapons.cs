/*
 * Models a sword, a staff and a bow, each as one rigid figure without bones or motions. Every
 * method follows the same path: make a figure on the shared empty rig, take colours from its skin,
 * add painted solids around the grip at the origin, and build with an empty list of motions.
 * Graded picks the colours that depend on the grade; only the sword also changes its size with it.
 */
using Realm.Content.Modelling;

namespace Realm.Content.Recipes.People;

/// <summary>Weapons. The grip is the origin; the blade points up.</summary>
static class Weapons
{
    /// <summary>
    /// Shared by all the weapons and left empty: no piece here is bound to a bone.
    /// </summary>
    static readonly Rig None = new();

    /// <summary>The better the weapon, the later the colour.</summary>
    static uint Graded(int grade, params uint[] colors) => colors[Math.Clamp(grade - 1, 0, colors.Length - 1)];

    /// <summary>
    /// The grade is clamped for colours but not for sizes. Grade 3 gives a half width of 0.073 and
    /// a tip at 0.89; grade 5 keeps the colours of grade 3 and still grows.
    /// </summary>
    public static ModelData Sword(int grade = 1)
    {
        var figure = new Figure("sword", None, new());
        var skin = figure.Skin;
        Vector2 blade = skin.Color(Graded(grade, 0xD5DEEE, 0xBFE3F5, 0xFFE08A)), gold = skin.Color(0xF0BC4A), grip = skin.Color(0x6B3F2A),
            gem = skin.Color(Graded(grade, 0x4F8AE8, 0x9B5FE0, 0xE85A5A));
        float wide = 0.055f + grade * 0.006f, length = 0.74f + grade * 0.05f;
        // The blade is drawn in the xy plane and then turned by 90 degrees, so that its width lies
        // along z like the guard. Map bends both ends of the guard towards the blade, as the
        // square ignores the sign: at z = 0.1 the lift is 0.014.
        figure.Add(
            Solid.Plate(
                [new(-wide, 0.10f), new(wide, 0.10f), new(wide * 1.12f, length * 0.7f), new(0, length), new(-wide * 1.12f, length * 0.7f)],
                0.036f, 0.045f)
                .Turn(0, 90, 0).Paint(blade),
            Solid.Block(new(0, 0.085f, 0), new(0.05f, 0.045f, 0.25f + grade * 0.02f), 0.5f).Map(p => p with { Y = p.Y + p.Z * p.Z * 1.4f })
                .Paint(gold),
            Solid.Limb(new(0, -0.09f, 0), new(0, 0.07f, 0), 0.022f, 0.024f, 10).Paint(grip),
            Solid.Ball(0, -0.115f, 0, 0.036f, 10, 8).Paint(gold),
            Solid.Ball(new(0, 0.09f, 0), new(0.036f, 0.03f, 0.03f), 10, 8).Paint(gem));
        return figure.Build([]);
    }

    public static ModelData Staff(int grade = 1)
    {
        var figure = new Figure("staff", None, new());
        var skin = figure.Skin;
        Vector2 wood = skin.Color(0x8A5A38), gold = skin.Color(0xF0BC4A), orb = skin.Color(Graded(grade, 0x7FE3FF, 0xC79BF5, 0xFFD96A));
        // The curl begins at 0.64, inside the shaft that ends at 0.66, and the upper gold ring at
        // 0.63 surrounds the joint. From there the curl passes behind the orb and thins from 0.036
        // to about 0.013.
        figure.Add(
            Solid.Tube(
                [new(0, -0.62f, 0), new(0.012f, -0.2f, 0.01f), new(-0.012f, 0.25f, 0), new(0, 0.66f, 0.01f)],
                t => 0.024f + t * 0.008f, 10, 12)
                .Paint(wood),
            // The top curls around the orb.
            Solid.Tube(
                [new(0, 0.64f, 0.01f), new(0, 0.74f, -0.11f), new(0, 0.90f, -0.13f), new(0, 0.99f, -0.02f), new(0, 0.95f, 0.08f)],
                t => 0.036f * (1 - t * 0.65f), 10, 14)
                .Paint(wood),
            Solid.Ball(0, 0.825f, 0.01f, 0.092f, 16, 12).Paint(orb),
            Solid.Lathe(12, (0.03f, -0.02f), (0.046f, -0.016f), (0.046f, 0.016f), (0.03f, 0.02f)).Move(0, 0.63f, 0.01f).Paint(gold),
            Solid.Lathe(12, (0.02f, -0.02f), (0.038f, -0.016f), (0.038f, 0.016f), (0.02f, 0.02f)).Move(0, -0.58f, 0).Paint(gold));
        return figure.Build([]);
    }

    public static ModelData Bow(int grade = 1)
    {
        var figure = new Figure("bow", None, new());
        var skin = figure.Skin;
        Vector2 wood = skin.Color(Graded(grade, 0xB0723C, 0x4FA0A8, 0xE8B24A)), gold = skin.Color(0xF0BC4A), grip = skin.Color(0x5A3B28),
            line = skin.Color(0xF3EDE0);
        // The sine makes the wood 0.014 thick in radius at both tips and 0.034 in the middle. The
        // string ends at 0.55, just short of the tips at 0.56, so it meets the wood; it has no
        // bone and cannot be drawn back.
        figure.Add(
            Solid.Tube(
                [new(0, -0.56f, -0.16f), new(0, -0.50f, -0.04f), new(0, -0.24f, 0.06f), new(0, 0, 0.015f), new(0, 0.24f, 0.06f),
                    new(0, 0.50f, -0.04f), new(0, 0.56f, -0.16f)],
                t => 0.014f + 0.020f * MathF.Sin(MathF.PI * t), 8, 22).Paint(wood),
            Solid.Limb(new(0, -0.07f, 0.02f), new(0, 0.07f, 0.02f), 0.036f, 0.036f, 10).Paint(grip),
            Solid.Tube([new(0, -0.55f, -0.15f), new(0, 0, -0.155f), new(0, 0.55f, -0.15f)], _ => 0.005f, 4, 2).Paint(line));
        foreach (float y in new[] { -0.24f, 0.24f })
            figure.Add(Solid.Ball(new(0, y, 0.055f), new(0.036f, 0.03f, 0.036f), 10, 6).Paint(gold));
        return figure.Build([]);
    }
}
