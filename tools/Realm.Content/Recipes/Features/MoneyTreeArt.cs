/*
 * Builds the trees that are shaken for money, and the pearl sprite that goes with them. Tree makes
 * trunk, roots and crown from solids, then hangs fruit at the directions Way gives, on the outside
 * of the crown only. MarriageArt calls Tree for its wishing tree, so a change to it alters three
 * trees.
 */
using Realm.Content.Modelling;
using Realm.Content.Recipes.Monsters;
using SkiaSharp;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Features;

/// <summary>The trees that are shaken for money.</summary>
sealed class MoneyTreeArt : ArtList
{
    protected override void List()
    {
        Monster(15801, () => Tree("gold tree", 0x9A6238, 0x5DBB4E, 0xFFCB45, 0xE8962B, flat: true));
        Monster(15802, () => Tree("pearl tree", 0x7A6AA8, 0x9ADCE0, 0xFFF0F8, 0xF4B8D8, flat: false));
        Sprite("common3", "fx_pearl", 40, 40, canvas =>
        {
            // The light sits up and left of the ball's middle at 20, 20. The far rim is about 24.8
            // from it, just past the radius of 24, so Clamp carries the last colour to the edge.
            using var ball = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(15, 14), 24,
                [new(0xFFFFFFFF), new(0xFFF8DCEC), new(0xFFD894BC)], [0.12f, 0.55f, 1], SKShaderTileMode.Clamp) };
            using var edge = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 2.5f, Color = new(0xFF8A4A74) };
            canvas.DrawCircle(20, 20, 17, ball);
            canvas.DrawCircle(20, 20, 17, edge);
        });
    }

    /// <summary>The crown: some balls of leaves, all of which bear.</summary>
    static readonly (Vector3 At, float Size)[] crown =
    [
        (new(0, 1.28f, 0), 0.52f), (new(-0.46f, 1.06f, 0.08f), 0.36f), (new(0.47f, 1.04f, 0.04f), 0.38f), (new(0.05f, 1.66f, 0), 0.36f),
        (new(0.02f, 1.02f, 0.34f), 0.3f), (new(0, 1.04f, -0.36f), 0.32f),
    ];

    /// <summary>
    /// With flat, each fruit is a coin with a smaller disc of the heart colour on its face. Without
    /// it, fruits are round and every third one takes the heart colour.
    /// </summary>
    internal static ModelData Tree(string name, uint bark, uint leaves, uint fruit, uint heart, bool flat)
    {
        var figure = Props.Begin(name, 0.75f, 0);
        var (wood, leaf, bright, dark) = (figure.Skin.Color(bark), figure.Skin.Color(leaves), figure.Skin.Color(fruit), figure.Skin.Color(heart));
        figure.Add(Solid.Limb(default, new(0.03f, 1, 0), 0.16f, 0.1f).Paint(wood).On(Body));
        for (int root = 0; root < 5; root++)
            figure.Add(Solid.Limb(new(0, 0.1f, 0.06f), new(0, 0.02f, 0.32f), 0.08f, 0.03f).Turn(0, root * 72 + 20, 0).Paint(wood).On(Body));
        foreach (var (at, size) in crown)
            figure.Add(Solid.Ball(at, new(size), 20, 13).Shade(p => 0.82f + (p.Y - at.Y + size) / size * 0.13f).Paint(leaf).On(Head));
        foreach (var (at, size) in crown)
            for (int i = 0; i < Places; i++)
            {
                // The direction has length one, so times the size it ends on the surface of this
                // ball.
                var way = Way(i);
                var spot = at + way * size;
                // None inside of the crown, and none where another ball begins.
                if (crown.Any(other => other.At != at && Vector3.Distance(other.At, spot) < other.Size + 0.05f)) continue;
                // Angles that turn a coin's face from +Z to look outward. The coin is turned up,
                // then around, while still at the origin, and moved last; moved earlier, it would
                // swing away from its spot.
                float up = -MathF.Asin(way.Y) * 180 / MathF.PI, around = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;
                if (!flat) figure.Add(Solid.Ball(spot, new(0.062f), 12, 8).Paint(i % 3 == 0 ? dark : bright).On(Head));
                else
                    figure.Add(Solid.Ball(default, new(0.085f, 0.085f, 0.03f), 14, 8).Turn(up, 0, 0).Turn(0, around, 0).Move(spot).Paint(bright).On(Head),
                        Solid.Ball(new(0, 0, 0.022f), new(0.05f, 0.05f, 0.02f), 10, 6).Turn(up, 0, 0).Turn(0, around, 0).Move(spot).Paint(dark).On(Head));
            }
        return figure.Build([new("idel", 3.6f, true, (t, p) => p.Turn(Head, 0, 0, 1.6f * MathF.Sin(t * MathF.Tau)))], (new(0, 0.95f, 0), new(1.6f, 1.9f, 1.2f)));
    }

    const int Places = 22;

    /// <summary>Evenly over a ball.</summary>
    static Vector3 Way(int i)
    {
        // Heights go down in equal steps, from 0.955 for i = 0 to -0.955 for i = 21, so neither
        // pole is hit. Each step turns by the golden angle, about 137.5 degrees, which keeps
        // neighbours from lining up.
        float y = 1 - (2 * i + 1f) / Places, ring = MathF.Sqrt(1 - y * y), turn = i * 2.39996f;
        return new(ring * MathF.Sin(turn), y, ring * MathF.Cos(turn));
    }
}
