/*
 * Builds the models for a dig site: a cross on a heap, a coin tree and a lit arch. Each method
 * begins a figure, takes colours from its Skin, ties painted solids to Body or Head, and hands the
 * figure to Build with a single motion. The motions pose Head alone, so a part moves or stays
 * still by which of the two it is tied to.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>What treasure maps lead to: the cross itself, and what may stand there when the digging is done.</summary>
static class Buried
{
    const uint Earth = 0x9A6B44, Wood = 0xB07A48, Stone = 0x8E96B0;

    /// <summary>
    /// Hands pose a sine in place of the time itself: 0 at t = 0, 1 at 0.25, -1 at 0.75 and 0 again
    /// at 1. The pose so ends where it began.
    /// </summary>
    static Motion Rest(float seconds, Action<float, Pose> pose) => new("idel", seconds, true, (t, p) => pose(MathF.Sin(t * MathF.Tau), p));

    /// <summary>Two red boards on a heap of loose earth, and a spade that somebody has left.</summary>
    public static ModelData Cross()
    {
        var figure = Props.Begin("cross", 0.2f, 78);
        var (earth, red, wood, iron) = (figure.Skin.Color(Earth), figure.Skin.Color(0xE0443C), figure.Skin.Color(Wood), figure.Skin.Color(0xB4BCD4));
        // The boards lie 0.05 apart in depth, so their faces do not share a plane where they
        // cross. Grip and blade turn by -13 because the shaft runs 0.2 across for 0.86 up, about
        // 13 degrees; if an end moves, those turns must follow.
        figure.Add(Solid.Ball(new(0, 0.03f, 0), new(0.78f, 0.2f, 0.5f), 18, 8).Paint(earth).On(Body),
            Solid.Block(new(0, 0, 0), new(1.05f, 0.2f, 0.07f)).Turn(0, 0, 45).Move(0, 0.52f, 0.02f).Paint(red).On(Head),
            Solid.Block(new(0, 0, 0), new(1.05f, 0.2f, 0.07f)).Turn(0, 0, -45).Move(0, 0.52f, 0.07f).Paint(red).On(Head),
            Solid.Limb(new(0.66f, 0.2f, -0.1f), new(0.86f, 1.06f, -0.16f), 0.032f, 0.032f).Paint(wood).On(Body),
            Solid.Block(new(0, 0, 0), new(0.22f, 0.06f, 0.06f)).Turn(0, 0, -13).Move(0.87f, 1.08f, -0.16f).Paint(wood).On(Body),
            Solid.Block(new(0, 0, 0), new(0.24f, 0.3f, 0.04f), 0.12f).Turn(0, 0, -13).Move(0.62f, 0.18f, -0.1f).Paint(iron).On(Body));
        return figure.Build([Rest(2, (sway, p) => p.Turn(Head, 0, 0, 3 * sway))], (new(0, 0.5f, 0), new(1.3f, 1, 0.8f)));
    }

    /// <summary>Its fruit is coins.</summary>
    public static ModelData Tree()
    {
        var figure = Props.Begin("goldtree", 0.8f, 60);
        var (bark, leaf, light, coin) = (figure.Skin.Color(0x8A5A38), figure.Skin.Color(0x9CCB4A), figure.Skin.Color(0xC4E060), figure.Skin.Color(0xFFB81E));
        figure.Add(Solid.Tube([default, new(0.08f, 0.6f, 0), new(-0.04f, 1.2f, 0)], at => 0.2f - 0.09f * at, 10, 8).Paint(bark).On(Body),
            Solid.Limb(new(0, 0.86f, 0), new(0.44f, 1.3f, 0.04f), 0.09f, 0.05f).Paint(bark).On(Head),
            Solid.Limb(new(0, 0.8f, 0), new(-0.46f, 1.24f, 0.02f), 0.09f, 0.05f).Paint(bark).On(Head));
        foreach (var (x, y, z, size) in (ReadOnlySpan<(float, float, float, float)>)
            [(0, 1.84f, 0, 0.56f), (0.52f, 1.5f, 0.06f, 0.4f), (-0.54f, 1.46f, 0.04f, 0.42f), (0.02f, 1.44f, 0.26f, 0.4f)])
            figure.Add(Solid.Ball(new(x, y, z), new(size, size * 0.86f, size), 16, 10).Paint(y > 1.6f ? light : leaf).On(Head));
        foreach (var (x, y, z) in (ReadOnlySpan<(float, float, float)>)
            [(-0.62f, 1.4f, 0.44f), (-0.36f, 1.62f, 0.46f), (-0.1f, 1.36f, 0.66f), (0.16f, 1.6f, 0.64f), (0.44f, 1.32f, 0.48f), (0.66f, 1.56f, 0.44f),
                (-0.22f, 1.98f, 0.5f), (0.12f, 2.1f, 0.48f), (0.36f, 1.86f, 0.46f)])
            figure.Add(Solid.Ball(new(x, y, z), new(0.1f, 0.1f, 0.026f), 12, 6).Paint(coin).On(Head));
        // Each root is set 0.34 out before it is turned, so the turn carries it round the trunk;
        // 72 is 360 / 5.
        for (int i = 0; i < 5; i++)
            figure.Add(Solid.Ball(new(0.34f, 0.05f, 0), new(0.16f, 0.07f, 0.1f), 8, 6).Turn(0, i * 72, 0).Paint(bark).On(Body));
        return figure.Build([Rest(3, (sway, p) => p.Turn(Head, 0, 0, 2.5f * sway))], (new(0, 1.2f, 0), new(1.6f, 2.4f, 1)));
    }

    /// <summary>A stone arch that leads nowhere, but for the light in it.</summary>
    public static ModelData Door()
    {
        var figure = Props.Begin("door", 1, 70);
        var (stone, dark, glow, core) = (figure.Skin.Color(Stone), figure.Skin.Color(0x5A6280), figure.Skin.Color(0x9A6AF0), figure.Skin.Color(0xE4D0FF));
        // Both ends of the half circle count, hence nine stones. The angle pi * i / 8 and the turn
        // i * 22.5 are one angle in two units and must change together. Stone 4 is the dark one at
        // the crown, (0, 1.92); stones 0 and 8 meet the pillars at x 0.72 and -0.72.
        for (int i = 0; i <= 8; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / 8);
            figure.Add(Solid.Block(default, new(0.3f, 0.34f, 0.34f), 0.1f).Turn(0, 0, i * 22.5f).Move(cos * 0.72f, 1.2f + sin * 0.72f, 0)
                .Paint(i == 4 ? dark : stone).On(Body));
        }
        figure.Pair(Solid.Block(new(0.72f, 0.56f, 0), new(0.3f, 1.16f, 0.34f), 0.08f).Paint(stone).On(Body),
            Solid.Block(new(0.72f, 0.08f, 0), new(0.44f, 0.18f, 0.48f), 0.08f).Paint(dark).On(Body));
        figure.Add(Solid.Ball(new(0, 0.98f, 0), new(0.6f, 0.94f, 0.05f), 22, 12).Paint(glow).On(Head),
            Solid.Ball(new(0, 0.98f, 0.03f), new(0.36f, 0.62f, 0.05f), 18, 10).Paint(core).On(Head));
        return figure.Build([Rest(2.6f, (breath, p) => p.Size(Head, 1 + 0.04f * breath, 1 - 0.03f * breath, 1))], (new(0, 1, 0), new(1.8f, 2, 0.8f)));
    }
}
