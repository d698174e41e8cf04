/*
 * Registers the two scenes of the quarry, two cards of the same place, the foreman, and four
 * diggers that differ only in colours. Digger does the modelling: it sets up a rig of bones,
 * paints solids and ties each to a bone by name, and finally builds them together with the
 * motions. The solids, the rig and the swing of the pickaxe share the names of the bones, so they
 * have to change together.
 */
using Realm.Content.Modelling;
using Realm.Content.Recipes.People;
using Realm.Content.Recipes.Scenery;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Features;

/// <summary>The quarry, its foreman, and the four kinds of diggers.</summary>
sealed class QuarryArt : ArtList
{
    /// <summary>
    /// The rig below is given its bones without the prefix "Bip001", but solids and motions need
    /// the full name. The left arm is only turned, in the motion; no solid here names it.
    /// </summary>
    const string RLeg = "Bip001 R Leg", RArm = "Bip001 R Arm", LArm = "Bip001 L Arm";

    protected override void List()
    {
        Scene(Places.StoneQuarry);
        Scene(Places.OldPit);
        Add(Postcards.Card("UI/MiningWar/texture/quarry", Places.StoneQuarry, 900, 300, left: 700, bottom: 230, high: 470));
        Add(Postcards.Card("UI/MiningWar/texture/terrace", Places.StoneQuarry, 324, 540, left: 820, bottom: 40, high: 740));
        Npc(71, () => Person(Bodies.Ranger(0xD8843A, 0x6A4A34), Heroes.Faces[0][2], 1, 0x5A4436));
        Monster(18001, () => Digger(0x8A9A6A, 0xC98A5A, 0x8A5A3A, 0x9AA0A8));
        Monster(18002, () => Digger(0x4F7FC8, 0xB9C6E2, 0x9A9AA8, 0xC8D4E8));
        Monster(18003, () => Digger(0xC85A4A, 0xFFC23D, 0xE0A050, 0xFFD870));
        Monster(18004, () => Digger(0x6A4AB0, 0x9AE8FF, 0xF0F0F8, 0x7AF0E0));
    }

    /// <summary>A short person behind a long beard, with a lamp on the helmet, who swings a pickaxe all day.</summary>
    static ModelData Digger(uint coat, uint helmet, uint beard, uint pick)
    {
        // Used both for the ground of the face picture and for the rest of the head, so that no
        // seam shows where the picture ends.
        const uint face = 0xF4C8A4;
        var figure = new Figure("digger", Rig(0.3f, new(0, 0.62f, 0), ("R Leg", new(0.14f, 0.2f, 0)), ("R Arm", new(0.3f, 0.54f, 0))),
            new(Face(new(face, 0.2f, 1.1f, 0.62f))));
        var skin = figure.Skin;
        Vector2 cloth = skin.Color(coat), metal = skin.Color(helmet), hair = skin.Color(beard), blade = skin.Color(pick), flesh = skin.Color(face),
            leather = skin.Color(0x5A3E2E), boots = skin.Color(0x3A2E30), wood = skin.Color(0x9A6A42), light = skin.Color(0xFFF4B0);
        // The front of the head, where Z is above 0.08, takes the face picture. Dividing by 0.56
        // and 0.52, slightly more than the head's width and height, keeps the lookup between about
        // 0.02 and 0.98, so it never runs over the picture's border.
        figure.Add(
            Solid.Ball(new(0, 0.4f, 0), new(0.31f, 0.29f, 0.27f), 20, 14).Paint(cloth).On(Body),
            Solid.Lathe(20, (0.3f, 0.3f), (0.325f, 0.31f), (0.325f, 0.37f), (0.3f, 0.38f)).Size(1, 1, 0.9f).Paint(leather).On(Body),
            Solid.Ball(new(0, 0.82f, 0.02f), new(0.27f, 0.25f, 0.25f), 20, 14)
                .Picture(p => p.Z > 0.08f, p => skin.At(0.5f + p.X / 0.56f, 0.5f + (p.Y - 0.82f) / 0.52f), flesh).On(Head),
            // The beard leaves eyes and nose free.
            Solid.Ball(new(0, 0.62f, 0.15f), new(0.2f, 0.19f, 0.13f), 16, 10).Paint(hair).On(Head),
            Solid.Ball(new(0, 0.46f, 0.2f), new(0.11f, 0.14f, 0.08f), 12, 8).Paint(hair).On(Head),
            Solid.Ball(0, 0.78f, 0.28f, 0.055f).Paint(flesh).On(Head),
            Solid.Lathe(22, (0.35f, 0.9f), (0.33f, 0.93f), (0.28f, 0.95f), (0.24f, 1.05f), (0.14f, 1.12f), (0, 1.14f)).Paint(metal).On(Head),
            Solid.Limb(new(0, 1.0f, 0.2f), new(0, 1.0f, 0.29f), 0.07f, 0.075f).Paint(leather).On(Head),
            Solid.Ball(new(0, 1.0f, 0.34f), new(0.072f, 0.072f, 0.045f), 14, 10).Paint(light).On(Head));
        figure.Pair(
            Solid.Limb(new(0.28f, 0.54f, 0), new(0.38f, 0.38f, 0.12f), 0.085f, 0.07f).Paint(cloth).On(RArm),
            Solid.Ball(new(0.4f, 0.35f, 0.15f), new(0.075f, 0.075f, 0.075f), 10, 8).Paint(leather).On(RArm),
            Solid.Limb(new(0.14f, 0.2f, 0), new(0.15f, 0.07f, 0.01f), 0.09f, 0.08f).Paint(leather).On(RLeg),
            Solid.Ball(new(0.15f, 0.055f, 0.05f), new(0.09f, 0.06f, 0.14f), 10, 6).Paint(boots).On(RLeg));
        // The pickaxe is added on its own instead of with the pair above, so there is just one,
        // and it follows the right arm. The blade is 0.045 thick in the middle and about 0.017 at
        // its tips.
        figure.Add(
            Solid.Limb(new(0.4f, 0.2f, 0.12f), new(0.42f, 0.98f, 0.24f), 0.026f, 0.026f).Paint(wood).On(RArm),
            Solid.Tube([new(0.42f, 0.8f, -0.08f), new(0.42f, 0.95f, 0.08f), new(0.42f, 0.99f, 0.24f), new(0.42f, 0.93f, 0.42f), new(0.42f, 0.76f, 0.56f)],
                t => 0.045f * MathF.Sin(MathF.PI * (0.12f + 0.76f * t)), 8, 14).Paint(blade).On(RArm));
        // At rest it works.
        var work = new Motion("idel", 1.5f, true, (t, p) =>
        {
            // The swing rises along a sine to 1 at t = 0.55, drops to 0 by 0.67, and rests there
            // until the loop starts again at 0. That takes the right arm from 34 degrees to -62
            // and back. The shock lasts from 0.62 to 0.78 and peaks at 0.7, just after the blow,
            // when the body is squashed to 0.96.
            float swing = t < 0.55f ? MathF.Sin(MathF.PI * t / 1.1f) : MathF.Max(0, 1 - (t - 0.55f) / 0.12f);
            float shock = MathF.Max(0, 1 - MathF.Abs(t - 0.7f) / 0.08f);
            p.Turn(RArm, 34 - 96 * swing).Turn(LArm, 14 - 50 * swing).Turn(Body, 12 - 20 * swing).Turn(Head, 4 * swing).Squash(Root, 1 - 0.04f * shock);
        });
        // The usual motions include one that may bear the same name; it is left out so that the
        // digging takes its place.
        return figure.Build([work, .. Motions(Toddle, 0).Where(motion => motion.Name != work.Name)], (new(0, 0.57f, 0), new(0.9f, 1.15f, 0.8f)));
    }
}
