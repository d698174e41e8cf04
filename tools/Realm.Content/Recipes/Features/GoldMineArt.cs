/*
 * Builds a mine cart with gold in it as one model with nine motions. The cart's parts hang on Body
 * and the gold on Head, so a motion can shrink or swell the heap by scaling Head alone while the
 * cart keeps its shape. A new part must go on the right one of the two.
 */
using Realm.Content.Modelling;
using Realm.Content.Recipes.Monsters;
using static Realm.Content.Modelling.Motion.Pace;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Features;

/// <summary>The cart of the gold mine.</summary>
sealed class GoldMineArt : ArtList
{
    /// <summary>
    /// Sizes of the heap, where 1 is full.
    /// </summary>
    const float Empty = 0.02f, Half = 0.62f;

    protected override void List() => Monster(15101, Cart);

    static ModelData Cart()
    {
        var figure = Props.Begin("cart", 0.66f, 0);
        var (wood, iron, dark, gold, pale) = (figure.Skin.Color(0x9A6238), figure.Skin.Color(0x6A7390), figure.Skin.Color(0x3A2A24),
            figure.Skin.Color(0xFFCB45), figure.Skin.Color(0xFFE08A));
        figure.Add(Solid.Block(new(0, 0.46f, 0), new(1, 0.42f, 0.62f), 0.08f).Paint(wood).On(Body),
            Solid.Block(new(0, 0.68f, 0), new(1.08f, 0.07f, 0.7f), 0.1f).Paint(iron).On(Body),
            Solid.Block(new(0, 0.71f, 0), new(0.94f, 0.03f, 0.56f), 0.05f).Paint(dark).On(Body),
            Solid.Block(new(0, 0.25f, 0), new(0.9f, 0.08f, 0.5f), 0.1f).Paint(iron).On(Body));
        foreach (float band in (float[])[-0.36f, 0, 0.36f]) figure.Add(Solid.Block(new(band, 0.46f, 0), new(0.07f, 0.43f, 0.66f), 0.1f).Paint(iron).On(Body));
        // The wheel's profile is turned around the upright axis, then tipped by 90 degrees so that
        // its axle points sideways. Its centre is as high as its radius, 0.16, so it stands on the
        // ground.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.3f, 0.28f), (0.3f, 0.28f), (-0.3f, -0.28f), (0.3f, -0.28f)])
            figure.Add(Solid.Lathe(18, (0, -0.04f), (0.16f, -0.04f), (0.16f, 0.04f), (0, 0.04f)).Crease(40).Turn(90, 0, 0).Move(x, 0.16f, z).Paint(iron).On(Body),
                Solid.Ball(new(x, 0.16f, z * 1.16f), new(0.05f, 0.05f, 0.03f), 10, 6).Paint(pale).On(Body));
        foreach (var (i, (x, y, z, size)) in new[]
        {
            (0f, 0.74f, 0f, 0.24f), (-0.27f, 0.72f, 0.06f, 0.18f), (0.27f, 0.72f, 0.04f, 0.19f), (0.1f, 0.9f, 0.04f, 0.15f), (-0.12f, 0.88f, 0.1f, 0.13f),
            (0.14f, 0.74f, 0.2f, 0.13f), (-0.12f, 0.73f, 0.22f, 0.12f), (0.36f, 0.74f, 0.16f, 0.1f), (-0.37f, 0.74f, 0.16f, 0.09f), (0, 1, 0, 0.1f),
        }.Index())
            figure.Add(Solid.Ball(new(x, y, z), new(size, size * 0.85f, size), 9, 6).Crease(20).Paint(i % 3 == 1 ? pale : gold).On(Head));

        static void Heap(Pose p, float size) => p.Size(Head, size, size, size);
        // The sine makes one whole turn as t goes from 0 to 1, so the loop ends at the size it
        // began with, having swung by 1.5 per cent.
        static Motion Rest(string name, float heap) => new(name, 2.4f, true, (t, p) => Heap(p, heap * (1 + 0.015f * MathF.Sin(t * MathF.Tau))));
        // A hop, as when something has fallen into it or out of it.
        static Motion Hop(string name, float before, float after) => Motion.Poses(name, 0.7f, (0, p => Heap(p, before), Soft),
            (0.25f, p => Heap(p.Move(Body, 0, 0.07f).Turn(Body, 0, 0, 3), Math.Max(before, after) * 1.12f), Braking), (1, p => Heap(p, after), Springing));
        // The rests hold a filling; the hops pass from one to another, overshooting the larger by
        // 12 per cent. So attack3 takes the heap from 1 over 1.12 to 0.02, and attack2 goes from
        // 0.62 over 0.69 back to 0.62.
        return figure.Build([Rest("idel", 1), Rest("idel_01", Empty), Rest("idel_02", Half), Rest("idel_03", 1), Rest("idel_04", Empty),
            Hop("attack1", Empty, Empty), Hop("attack2", Half, Half), Hop("attack3", 1, Empty), Hop("attack4", Empty, Empty)],
            (new(0, 0.5f, 0), new(1.1f, 1, 0.8f)));
    }
}
