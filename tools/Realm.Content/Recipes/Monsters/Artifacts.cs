/*
 * Models four ornate objects out of simple solids and gives each the same set of movements. Every
 * builder starts with New, takes its colours from the skin, adds painted parts and ends in Build.
 * All parts hang on the Head bone, and the motions move just that bone, so an object travels as
 * one rigid piece. The bone sits at height 0.6, which is also the point the leaning weapons are
 * tilted about. The effect passed in becomes the beginning of the clip names.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>
/// The artifacts of a bloodline, as their page shows them. Each has three movements, called after its effect: asleep, waking, awake.
/// </summary>
static class Artifacts
{
    /// <summary>
    /// Colours shared by several objects; tints used by one object stand in its own method.
    /// </summary>
    const uint Gold = 0xF0BC4A, Dark = 0x4A1A24, Ruby = 0xE8384A, Steel = 0xD8DCEC;

    /// <summary>A goblet whose wine never quite lies still.</summary>
    public static ModelData Chalice(string effect)
    {
        var figure = New("chalice");
        var skin = figure.Skin;
        Vector2 gold = skin.Color(Gold), wine = skin.Color(Ruby), dark = skin.Color(Dark);
        // The pairs of a lathe are radius and height, from the foot upwards. The cup's profile
        // turns inwards at the rim, 0.92, and ends at 0.84, where the wine closes it with a
        // shallow dome up to 0.87.
        figure.Add(
            Solid.Lathe(28, (0, 0), (0.26f, 0), (0.27f, 0.04f), (0.12f, 0.09f), (0.05f, 0.16f), (0.05f, 0.26f), (0.09f, 0.30f), (0.05f, 0.34f), (0.06f, 0.42f),
                (0.20f, 0.50f), (0.30f, 0.64f), (0.33f, 0.84f), (0.35f, 0.92f), (0.31f, 0.92f), (0.29f, 0.84f)).Paint(gold).On(Head),
            Solid.Lathe(28, (0.30f, 0.85f), (0, 0.87f)).Paint(wine).On(Head),
            Solid.Lathe(28, (0.255f, 0.57f), (0.318f, 0.70f)).Size(1.015f, 1, 1.015f).Paint(dark).On(Head));
        // Each stone is made at the front and then turned about the goblet's axis. Eight steps of
        // 45 degrees close the ring, so count and angle must change together.
        for (int i = 0; i < 8; i++)
            figure.Add(Solid.Ball(new(0, 0.64f, 0.305f), new(0.045f, 0.055f, 0.03f), 10, 8).Turn(0, i * 45, 0).Paint(wine).On(Head));
        // The sign mirrors the handle's points to the other side.
        foreach (float side in (float[])[-1, 1])
            figure.Add(Solid.Tube([new(side * 0.32f, 0.80f, 0), new(side * 0.52f, 0.76f, 0), new(side * 0.48f, 0.54f, 0), new(side * 0.22f, 0.52f, 0)], _ => 0.028f, 8, 16)
                .Paint(gold).On(Head));
        return Build(figure, effect);
    }

    /// <summary>A round shield with a heart of ruby.</summary>
    public static ModelData Shield(string effect)
    {
        var figure = New("shield");
        var skin = figure.Skin;
        Vector2 gold = skin.Color(Gold), red = skin.Color(0xB0303E), dark = skin.Color(Dark), ruby = skin.Color(0xFF5A5A), steel = skin.Color(Steel);
        // Eight corners around the origin, coming to a point below. Centred like this, the outline
        // can be scaled by a plain factor.
        Vector2[] outline = [new(-0.40f, 0.36f), new(0, 0.48f), new(0.40f, 0.36f), new(0.38f, -0.04f), new(0.24f, -0.32f), new(0, -0.50f), new(-0.24f, -0.32f), new(-0.38f, -0.04f)];
        // Scales first and lifts to 0.56 afterwards, so that the layers stay concentric. Each
        // smaller layer is set 0.03 further forward; at equal depth their faces would coincide and
        // the inner ones would not show.
        Solid Layer(float size, float forward) => Solid.Plate(Array.ConvertAll(outline, point => point * size), 0.07f, 0.02f).Move(0, 0.56f, forward);
        figure.Add(Layer(1.08f, 0).Paint(gold).On(Head), Layer(0.93f, 0.03f).Paint(red).On(Head), Layer(0.50f, 0.06f).Paint(dark).On(Head),
            Solid.Ball(new(0, 0.58f, 0.11f), new(0.12f, 0.14f, 0.06f), 16, 10).Paint(ruby).On(Head));
        foreach (var (x, y) in ((float, float)[])[(-0.32f, 0.86f), (0.32f, 0.86f), (-0.30f, 0.50f), (0.30f, 0.50f), (0, 0.14f)])
            figure.Add(Solid.Ball(new(x, y, 0.07f), new(0.035f, 0.035f, 0.025f), 10, 6).Paint(steel).On(Head));
        return Build(figure, effect);
    }

    /// <summary>A hunting spear with a red tassel.</summary>
    public static ModelData Spear(string effect)
    {
        var figure = New("spear");
        var skin = figure.Skin;
        Vector2 gold = skin.Color(Gold), wood = skin.Color(0x7A4630), steel = skin.Color(Steel), ruby = skin.Color(Ruby), edge = skin.Color(0xFFFFFF);
        // Parts are modelled upright and tilted together about one point, which keeps them fitted
        // to each other. A new part has to go through Lean as well, or it stands beside the shaft.
        Solid Lean(Solid part) => part.Turn(0, 0, -24, new(0, 0.60f, 0)).On(Head);
        figure.Add(
            Lean(Solid.Limb(new(0, -0.10f, 0), new(0, 0.98f, 0), 0.032f, 0.032f, 12).Paint(wood)),
            Lean(Solid.Lathe(14, (0.035f, 0.90f), (0.065f, 0.93f), (0.065f, 0.98f), (0.035f, 1.02f)).Paint(gold)),
            Lean(Solid.Plate([new(0, 1.44f), new(0.12f, 1.16f), new(0.15f, 1.06f), new(0.04f, 1.00f), new(-0.04f, 1.00f), new(-0.15f, 1.06f), new(-0.12f, 1.16f)], 0.06f, 0.03f).Paint(steel)),
            Lean(Solid.Limb(new(0, 1.03f, 0.02f), new(0, 1.34f, 0.02f), 0.022f, 0.006f, 6).Paint(edge)),
            Lean(Solid.Ball(new(0, 0.955f, 0.06f), new(0.035f), 10, 8).Paint(ruby)),
            Lean(Solid.Lathe(10, (0, -0.20f), (0.045f, -0.10f), (0.045f, -0.06f)).Paint(gold)));
        // Five strands start at one knot and fan out with i. The remainder makes every second one
        // 0.05 longer, ending at 0.61 instead of 0.66, and each thins from 0.022 to 0.0088.
        for (int i = 0; i < 5; i++)
            figure.Add(Lean(Solid.Tube([new(0, 0.92f, 0), new(0.08f + i * 0.012f, 0.84f, 0.02f * i - 0.04f), new(0.06f + i * 0.022f, 0.66f - i % 2 * 0.05f, 0.02f * i - 0.04f)],
                t => 0.022f * (1 - 0.6f * t), 6, 8).Paint(ruby)));
        return Build(figure, effect);
    }

    /// <summary>A broad blade with a burning edge.</summary>
    public static ModelData Blade(string effect)
    {
        var figure = New("blade");
        var skin = figure.Skin;
        Vector2 gold = skin.Color(Gold), dark = skin.Color(Dark), fire = skin.Color(0xFF7A3C), hot = skin.Color(0xFFE08A), ruby = skin.Color(Ruby);
        // The same device as for the spear, leaning to the opposite side.
        Solid Lean(Solid part) => part.Turn(0, 0, 28, new(0, 0.60f, 0)).On(Head);
        // The dark plate is narrower but thicker than the fiery one, 0.10 against 0.07, so it
        // covers the middle on both faces and leaves the fire as a border.
        figure.Add(
            Lean(Solid.Plate([new(-0.10f, 0.30f), new(0.12f, 0.30f), new(0.20f, 0.62f), new(0.24f, 0.98f), new(0.08f, 1.34f), new(-0.05f, 1.06f), new(-0.13f, 0.70f)], 0.07f, 0.02f).Paint(fire)),
            Lean(Solid.Plate([new(-0.09f, 0.30f), new(0.05f, 0.30f), new(0.10f, 0.64f), new(0.12f, 0.96f), new(0.04f, 1.16f), new(-0.04f, 1.02f), new(-0.10f, 0.68f)], 0.10f, 0.02f).Paint(dark)),
            Lean(Solid.Limb(new(-0.01f, 0.40f, 0.05f), new(0.03f, 0.98f, 0.05f), 0.020f, 0.008f, 6).Paint(hot)),
            Lean(Solid.Block(new(0, 0.27f, 0), new(0.44f, 0.08f, 0.14f)).Paint(gold)),
            Lean(Solid.Limb(new(0, -0.02f, 0), new(0, 0.25f, 0), 0.038f, 0.038f, 12).Paint(dark)),
            Lean(Solid.Ball(new(0, -0.05f, 0), new(0.065f), 12, 8).Paint(gold)),
            Lean(Solid.Ball(new(0, 0.27f, 0.08f), new(0.045f, 0.045f, 0.03f), 12, 8).Paint(ruby)));
        return Build(figure, effect);
    }

    /// <summary>
    /// Three bones in a chain, though only Head carries parts and moves.
    /// </summary>
    static Figure New(string name) => new(name, new Rig { Yaw = 20 }.Add(Root, null, 0, 0, 0).Add(Body, Root, 0, 0, 0).Add(Head, Body, 0, 0.6f, 0), new());

    static ModelData Build(Figure figure, string effect)
    {
        // Whole swings of the sine bring a looping clip back to its first pose; a broken number of
        // swings would make it jump.
        var asleep = new Motion(effect + "_backup01", 4, true, (t, p) => p.Turn(Head, 6, 0, 3 * MathF.Sin(t * MathF.Tau)));
        // It shivers, leaps, and turns about itself.
        var waking = new Motion(effect + "_backup02", 3, false, (t, p) =>
        {
            // The shaking grows until t = 0.5 and dies away by 0.67. Rise stays 0 until 0.5,
            // reaches 1 at 0.8 and holds there.
            float shake = t < 0.5f ? t * 2 : MathF.Max(0, 1 - (t - 0.5f) * 6), rise = Math.Clamp((t - 0.5f) / 0.3f, 0, 1);
            // Starts with the sleeper's tilt of 6 degrees and ends upright after a full turn, 0.12
            // up, which is just where the waking state begins. Halfway through the rise it has
            // turned 180 degrees and is 0.22 up, above its final height.
            p.Turn(Head, 6 * (1 - rise), 360 * rise * rise * (3 - 2 * rise), 9 * shake * MathF.Sin(t * 90)).Move(Head, 0, 0.12f * rise + 0.16f * MathF.Sin(MathF.PI * rise));
        });
        // Bobs twice for every sway to and fro, so both are back at the start when the loop
        // closes.
        var awake = new Motion(effect + "_backup03", 5, true, (t, p) =>
            p.Turn(Head, 0, 22 * MathF.Sin(t * MathF.Tau)).Move(Head, 0, 0.12f + 0.04f * MathF.Sin(t * MathF.Tau * 2)));
        // The awake motion goes in twice, first under the general name "idel" and last under the
        // name of its effect.
        return figure.Build([awake.As("idel"), asleep, waking, awake], (new(0, 0.6f, 0), new(1, 1.3f, 0.6f)));
    }
}
