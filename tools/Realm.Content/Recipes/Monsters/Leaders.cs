/*
 * Models five large creatures and a bear from solids bound to bones, and returns each as
 * ModelData. A method makes its Figure first, because the skin that turns colours into paint
 * belongs to it, then adds single pieces, matching pairs and rings of repeated pieces, and ends
 * with Build. Parameters recolour a creature, and for the crab one also leaves out the ship; the
 * remaining colours are fixed in the method. Solids are mostly shaped at the origin, turned, and
 * moved into place last, so the order of those calls decides the result. The methods share nothing
 * but the bone names and the helpers from Creature.
 */
using Realm.Content.Modelling;
using static Realm.Content.Recipes.Monsters.Creature;

namespace Realm.Content.Recipes.Monsters;

/// <summary>The leaders of the world, and a bear who is a guest of honour.</summary>
static class Leaders
{
    /// <summary>
    /// These match the short names given to Rig, with the prefix put in front. The crest has no
    /// constant, so its full name is written out at the pieces that use it.
    /// </summary>
    const string RLeg = "Bip001 R Leg", RArm = "Bip001 R Arm", RFore = "Bip001 R Fore", RHind = "Bip001 R Hind", RWing = "Bip001 R Wing";

    /// <summary>A hermit crab that lives in a ship, with the sail set.</summary>
    public static ModelData Crab(uint shell = 0xE8643C, bool sails = true)
    {
        // The shell colour goes both to the face and to the body paint below, so a crab of another
        // colour keeps a face without a visible border. The darker red of its legs and lower jaws
        // is fixed and doesn't follow the parameter.
        var figure = new Figure("crab",
            Rig(0.3f, new(0, 0.36f, 0.2f), ("R Arm", new(0.36f, 0.3f, 0.2f)), ("R Leg", new(0.3f, 0.24f, 0))),
            new(Face(new(shell, 0.2f, 1.35f, 0.52f, true, 1, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 red = skin.Color(shell), dark = skin.Color(0xB03E2C), wood = skin.Color(0x80502F), plank = skin.Color(0xC08A50), sail = skin.Color(0xFFF4DC),
            gold = skin.Color(0xF0BC4A), flag = skin.Color(0x3A6AB8);
        // The crab has no separate head: the face is drawn on the body ball and moves with the
        // Body bone. The picture is centred at height 0.31, slightly above the ball's own centre
        // at 0.3.
        figure.Add(
            Solid.Ball(new(0, 0.3f, 0.14f), new(0.4f, 0.24f, 0.34f), 22, 14)
                .Picture(p => p.Z > 0.2f, p => skin.At(0.5f + p.X / 0.7f, 0.5f + (p.Y - 0.31f) / 0.48f), red).On(Body));
        // The hull is a ball whose points above 0.7 are pressed down to 0.7, which makes a flat
        // deck: a point at 0.93 ends at 0.7 and one at 0.5 stays. The planks are rings of radius
        // about 1, sized by 0.36 and 0.56 to the hull's own half width and half length, while the
        // 1 in the middle keeps their thickness. A new hull size has to be carried over to those
        // numbers. The flag's outline starts at its own corner, so Move sets that corner at the
        // masthead.
        if (sails) figure.Add(
            Solid.Ball(new(0, 0.66f, -0.16f), new(0.36f, 0.27f, 0.56f), 20, 14).Map(p => p with { Y = MathF.Min(p.Y, 0.7f) }).Paint(wood).On(Body),
            Solid.Lathe(26, (0.93f, 0), (1.05f, 0), (1.05f, 0.09f), (0.93f, 0.09f)).Size(0.36f, 1, 0.56f).Move(0, 0.66f, -0.16f).Paint(plank).On(Body),
            Solid.Lathe(26, (0.9f, 0), (0.99f, 0), (0.99f, 0.05f), (0.9f, 0.05f)).Size(0.35f, 1, 0.54f).Move(0, 0.52f, -0.16f).Paint(plank).On(Body),
            Solid.Limb(new(0, 0.7f, 0.34f), new(0, 0.88f, 0.62f), 0.035f, 0.022f).Paint(gold).On(Body),
            Solid.Limb(new(0, 0.6f, -0.18f), new(0.05f, 1.44f, -0.26f), 0.036f, 0.025f).Paint(wood).On(Body),
            Solid.Ball(new(0.03f, 1.07f, -0.13f), new(0.33f, 0.25f, 0.08f), 18, 10).Paint(sail).On(Body),
            Solid.Ball(new(0.14f, 1.02f, -0.07f), new(0.07f, 0.07f, 0.035f), 8, 6).Paint(gold).On(Body),
            Solid.Plate([new(0, 0), new(0.22f, -0.07f), new(0, -0.15f)], 0.02f, 0.01f).Move(0.06f, 1.43f, -0.26f).Paint(flag).On(Body));
        // A claw is two cones tipped forward by 78 and 96 degrees, so the upper jaw points a
        // little up, the lower a little down, and they gape by 18 degrees. The turn about the
        // upright axis comes second, in a call of its own, and swings the tips inwards.
        figure.Pair(
            Solid.Tube([new(0.12f, 0.48f, 0.36f), new(0.2f, 0.62f, 0.46f), new(0.3f, 0.66f, 0.52f)], t => 0.022f - 0.01f * t, 8, 8).Paint(dark).On(Body),
            Solid.Limb(new(0.34f, 0.29f, 0.22f), new(0.58f, 0.29f, 0.4f), 0.075f, 0.065f).Paint(dark).On(RArm),
            Solid.Ball(new(0.67f, 0.33f, 0.5f), new(0.17f, 0.15f, 0.18f), 14, 10).Paint(red).On(RArm),
            Solid.Lathe(10, (0.09f, 0), (0.085f, 0.12f), (0, 0.32f)).Turn(78, 0, 0).Turn(0, -14, 0).Move(0.74f, 0.4f, 0.58f).Paint(red).On(RArm),
            Solid.Lathe(10, (0.065f, 0), (0.055f, 0.1f), (0, 0.25f)).Turn(96, 0, 0).Turn(0, -24, 0).Move(0.64f, 0.26f, 0.6f).Paint(dark).On(RArm));
        // The cast gives the bracketed list a type, which foreach needs. Z grows along the leg, so
        // the legs spread: the one rooted at -0.18 sets its foot at -0.288, and the one at 0.2 at
        // 0.32. The three pairs hang on the same leg bone and step together.
        foreach (float z in (float[])[-0.18f, 0.02f, 0.2f])
            figure.Pair(Solid.Tube([new(0.3f, 0.24f, z), new(0.5f, 0.36f, z * 1.3f), new(0.6f, 0.2f, z * 1.5f), new(0.64f, 0.01f, z * 1.6f)], t => 0.05f - 0.032f * t, 8, 10)
                .Paint(dark).On(RLeg));
        return figure.Build(Motions(Toddle, 0), (new(0, 0.7f, 0), new(1.5f, 1.4f, 1.3f)));
    }

    /// <summary>A hedge that has left its garden: thorns all over, and roses in its hair.</summary>
    public static ModelData Thicket(uint leaf = 0x4E9A46, uint rose = 0xF0487A)
    {
        // The crest is an extra joint at height 1, level with the middle rose, so the wreath can
        // move apart from the head.
        var figure = new Figure("thicket",
            Rig(0.4f, new(0, 0.72f, 0), ("R Arm", new(0.38f, 0.62f, 0.04f)), ("R Leg", new(0.17f, 0.18f, 0)), ("Crest", new(0, 1, 0))),
            new(Face(new(leaf, 0.2f, 1.15f, 0.54f, true, 2, 0x1F3A24, false))));
        var skin = figure.Skin;
        Vector2 green = skin.Color(leaf), light = skin.Color(0x7CC05A), deep = skin.Color(0x2F6E3A), wood = skin.Color(0x7A4E3A), thorn = skin.Color(0xF4E4B8),
            petal = skin.Color(rose), heart = skin.Color(0xFFD45A);
        // One ball is both trunk and head, so it is bound to two bones with a share that varies by
        // height: 0 at 0.3, one half at 0.6, 1 at 0.9. The ball itself runs from 0.14 to 0.98, so
        // On is also handed values a little below 0 and above 1.
        figure.Add(Solid.Ball(new(0, 0.56f, 0.02f), new(0.42f, 0.42f, 0.36f), 22, 16)
            .Picture(p => p.Z > 0.16f, p => skin.At(0.5f + p.X / 0.82f, 0.5f + (p.Y - 0.56f) / 0.8f), green).On(Body, Head, p => (p.Y - 0.3f) / 0.6f));
        // Tufts on her sides and back.
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[(0.32f, 0.34f, 0.08f, 0.19f), (0.39f, 0.6f, 0, 0.17f), (0.31f, 0.84f, -0.02f, 0.18f), (0.2f, 0.5f, -0.26f, 0.22f), (0.14f, 0.82f, -0.2f, 0.2f)])
            figure.Pair(Solid.Ball(new(x, y, z), new(size), 12, 8).Paint(y > 0.7f ? light : y > 0.4f ? green : deep).On(Body, Head, p => (p.Y - 0.3f) / 0.6f));
        // A lean near -90 degrees lays the cone out sideways, and a second turn then swings it
        // forward for a positive last number or back for a negative one: 50 points to the front,
        // -60 to the rear. The foot starts at -0.04, so that it sits inside the leaves and not on
        // top of them.
        foreach (var (x, y, z, lean, toward) in ((float, float, float, float, float)[])[(0.5f, 0.36f, 0.1f, -100, 0), (0.55f, 0.62f, 0.02f, -84, 0), (0.44f, 0.9f, 0, -52, 0), (0.34f, 0.3f, 0.24f, -110, 50), (0.3f, 0.72f, -0.36f, -70, -60)])
            figure.Pair(Solid.Lathe(6, (0.045f, -0.04f), (0, 0.17f)).Turn(0, 0, lean).Turn(0, -toward, 0).Move(x, y, z).Paint(thorn).On(Body));
        // A wreath, the largest rose in the middle.
        for (int i = -2; i <= 2; i++)
        {
            // Roses shrink evenly but drop faster and faster towards the sides. For i of 0, 1 and
            // 2 the size is 0.115, 0.101 and 0.087, and the height 1.0, 0.968 and 0.872, which
            // bends the row round the top of the head.
            float size = 0.115f - MathF.Abs(i) * 0.014f, y = 1.0f - i * i * 0.032f;
            // Five petals at 72 degrees close the circle. A petal is placed above the origin
            // before it is turned, so the turn carries it round the middle of the rose; the size
            // factors keep petals and rose in proportion.
            for (int leafOf = 0; leafOf < 5; leafOf++)
                figure.Add(Solid.Ball(new(0, size * 0.75f, 0), new(size * 0.62f, size * 0.7f, size * 0.4f), 8, 6).Turn(0, 0, leafOf * 72).Move(i * 0.17f, y, 0.17f - i * i * 0.02f)
                    .Paint(petal).On("Bip001 Crest"));
            // The heart lies 0.03 further forward than its petals, or they would cover it.
            figure.Add(Solid.Ball(new(i * 0.17f, y, 0.2f - i * i * 0.02f), new(size * 0.46f), 8, 6).Paint(heart).On("Bip001 Crest"));
        }
        // The vine gets thinner from 0.06 to 0.04 and ends inside the deep green fist, where the
        // longer thorn is rooted as well. Joint, vine, fist and thorns are placed separately, so a
        // longer arm means moving them all.
        figure.Pair(
            Solid.Tube([new(0.36f, 0.6f, 0.06f), new(0.58f, 0.68f, 0.12f), new(0.68f, 0.48f, 0.22f), new(0.64f, 0.34f, 0.34f)], t => 0.06f - 0.02f * t, 8, 12).Paint(wood).On(RArm),
            Solid.Ball(new(0.64f, 0.31f, 0.37f), new(0.11f, 0.1f, 0.11f), 12, 8).Paint(deep).On(RArm),
            Solid.Lathe(6, (0.035f, 0), (0, 0.13f)).Turn(0, 0, -40).Move(0.64f, 0.64f, 0.16f).Paint(thorn).On(RArm),
            Solid.Lathe(6, (0.04f, 0), (0, 0.16f)).Turn(80, 0, 0).Move(0.64f, 0.31f, 0.45f).Paint(thorn).On(RArm),
            Solid.Tube([new(0.16f, 0.22f, 0), new(0.18f, 0.08f, 0.02f), new(0.24f, 0.035f, 0.16f)], t => 0.085f - 0.035f * t, 8, 8).Paint(wood).On(RLeg),
            Solid.Tube([new(0.18f, 0.12f, 0), new(0.28f, 0.04f, -0.02f), new(0.36f, 0.03f, 0.04f)], t => 0.05f - 0.02f * t, 8, 8).Paint(wood).On(RLeg));
        return figure.Build(Motions(Toddle, 0), (new(0, 0.6f, 0), new(1.3f, 1.2f, 0.9f)));
    }

    /// <summary>A moth in a collar of fur, with lamps on its feelers and in its wings.</summary>
    public static ModelData Moth(uint wings = 0x5A4AA8, uint lamp = 0xFFD24A)
    {
        const uint fur = 0xFFF0D4;
        // The moth has a wing joint and no arms or legs. The tail joint carries the lower body,
        // and the crest joint the feelers with their lamps.
        var figure = new Figure("moth",
            Rig(0.3f, new(0, 0.5f, 0.04f), ("R Wing", new(0.12f, 0.42f, -0.06f)), ("Tail", new(0, 0.26f, -0.08f)), ("Crest", new(0, 0.74f, 0.06f))),
            new(Face(new(fur, 0.2f, 1.45f, 0.54f, true, 3, 0x3A2A6A))));
        var skin = figure.Skin;
        Vector2 cream = skin.Color(fur), violet = skin.Color(wings), deep = skin.Color(0x3A2E78), glow = skin.Color(lamp), ember = skin.Color(0xFF8A3C), pink = skin.Color(0xE88AC8);
        // The balls of the lower body overlap as they go down and back, from 0.2 to 0.01 in
        // height, so the chain shows no gaps while it swings as one on the tail bone.
        figure.Add(
            Solid.Ball(new(0, 0.36f, 0), new(0.16f, 0.18f, 0.15f), 16, 10).Paint(cream).On(Body),
            Solid.Ball(new(0, 0.2f, -0.06f), new(0.14f, 0.13f, 0.13f), 14, 10).Paint(violet).On(Tail),
            Solid.Ball(new(0, 0.1f, -0.09f), new(0.115f, 0.11f, 0.11f), 14, 10).Paint(glow).On(Tail),
            Solid.Ball(new(0, 0.01f, -0.12f), new(0.08f, 0.09f, 0.08f), 12, 8).Paint(violet).On(Tail),
            Solid.Ball(new(0, 0.62f, 0.05f), new(0.23f, 0.2f, 0.2f), 20, 14)
                .Picture(p => p.Z > 0.08f, p => skin.At(0.5f + p.X / 0.47f, 0.5f + (p.Y - 0.62f) / 0.41f), cream).On(Head));
        // Ten balls at 36 degrees make a full ring. They are set out at Z 0.17 and turned before
        // the ring is lifted to 0.45. The count should stay even, or two neighbours of the same
        // colour meet where the ring closes.
        for (int i = 0; i < 10; i++)
            figure.Add(Solid.Ball(new(0, 0, 0.17f), new(0.075f, 0.07f, 0.08f), 8, 6).Turn(0, i * 36, 0).Move(0, 0.45f, 0.01f).Paint(i % 2 == 0 ? cream : pink).On(Body));
        // The wing outlines are drawn from their root at (0, 0) and then moved, but the lamps on
        // them are placed directly in the figure, so a moved wing leaves its lamps behind unless
        // they are moved too. The lamps are stacked by depth: the yellow one reaches forward to
        // -0.035 and the ember to -0.015, which keeps the ember visible.
        figure.Pair(
            Solid.Tube([new(0.08f, 0.78f, 0.08f), new(0.13f, 0.95f, 0.14f), new(0.27f, 1.02f, 0.2f), new(0.36f, 0.94f, 0.24f)], t => 0.028f - 0.012f * t, 8, 12)
                .Paint(deep).On("Bip001 Crest"),
            Solid.Ball(new(0.37f, 0.88f, 0.245f), new(0.062f, 0.075f, 0.062f), 10, 8).Paint(glow).On("Bip001 Crest"),
            Solid.Plate([new(0, 0), new(0.1f, 0.3f), new(0.34f, 0.52f), new(0.6f, 0.5f), new(0.64f, 0.3f), new(0.48f, 0.06f), new(0.2f, -0.06f)], 0.03f, 0.02f)
                .Move(0.1f, 0.4f, -0.08f).Paint(violet).On(RWing),
            Solid.Plate([new(0, 0), new(0.3f, 0.02f), new(0.5f, -0.1f), new(0.46f, -0.32f), new(0.28f, -0.4f), new(0.1f, -0.24f)], 0.03f, 0.02f)
                .Move(0.1f, 0.38f, -0.11f).Paint(deep).On(RWing),
            Solid.Ball(new(0.52f, 0.72f, -0.055f), new(0.12f, 0.12f, 0.02f), 14, 6).Paint(glow).On(RWing),
            Solid.Ball(new(0.52f, 0.72f, -0.035f), new(0.065f, 0.07f, 0.02f), 12, 6).Paint(ember).On(RWing),
            Solid.Ball(new(0.4f, 0.16f, -0.085f), new(0.075f, 0.075f, 0.02f), 12, 6).Paint(pink).On(RWing));
        // The box is centred at 0.8 and 1.1 high, so it runs from 0.25 to 1.35 and doesn't touch
        // the ground, as those of the walking figures do.
        return figure.Build(Motions(Flap, 0, 0.3f), (new(0, 0.8f, 0), new(1.3f, 1.1f, 0.7f)));
    }

    /// <summary>An old mammoth: snow on his back, and icicles for a beard.</summary>
    public static ModelData Mammoth(uint fur = 0x7C92C0)
    {
        // Mouth, Eye and Cheeks are named because the argument before them is left out and keeps
        // its default; the other leaders pass true there. A walker on four legs needs fore and
        // hind joints in place of arms and legs.
        var figure = new Figure("mammoth",
            Rig(0.56f, new(0, 0.78f, 0.34f), ("R Fore", new(0.2f, 0.34f, 0.2f)), ("R Hind", new(0.2f, 0.34f, -0.28f)), ("Tail", new(0, 0.68f, -0.46f))),
            new(Face(new(fur, 0.21f, 1.1f, 0.5f, Mouth: 3, Eye: 0x24386A, Cheeks: false))));
        var skin = figure.Skin;
        Vector2 coat = skin.Color(fur), deep = skin.Color(0x54689A), snow = skin.Color(0xF8FCFF), ice = skin.Color(0xAEE6FF), ivory = skin.Color(0xFFF0CC), toe = skin.Color(0x3E4C74);
        // Snow is made of flat balls that rise just above the coat: the back tops out at 0.64 +
        // 0.34 = 0.98 and its snow at 0.88 + 0.16 = 1.04. The trunk thins from 0.115 to 0.055,
        // while the tail thickens from 0.035 to 0.055 to end in a tuft.
        figure.Add(
            Solid.Ball(new(0, 0.64f, -0.06f), new(0.37f, 0.34f, 0.46f), 22, 14).Paint(coat).On(Body),
            Solid.Ball(new(0, 0.88f, -0.08f), new(0.29f, 0.16f, 0.37f), 18, 10).Paint(snow).On(Body),
            Solid.Ball(new(0, 0.86f, 0.42f), new(0.29f, 0.28f, 0.26f), 22, 14)
                .Picture(p => p.Z > 0.48f, p => skin.At(0.5f + p.X / 0.6f, 0.5f + (p.Y - 0.86f) / 0.56f), coat).On(Head),
            Solid.Ball(new(0, 1.1f, 0.4f), new(0.22f, 0.12f, 0.2f), 16, 10).Paint(snow).On(Head),
            Solid.Ball(new(0.04f, 1.22f, 0.4f), new(0.1f, 0.08f, 0.1f), 12, 8).Paint(snow).On(Head),
            Solid.Tube([new(0, 0.78f, 0.62f), new(0, 0.56f, 0.76f), new(0, 0.32f, 0.74f), new(0, 0.2f, 0.86f), new(0, 0.26f, 0.97f)], t => 0.115f - 0.06f * t, 12, 18).Paint(coat).On(Head),
            Solid.Tube([new(0, 0.68f, -0.5f), new(0, 0.5f, -0.58f), new(0, 0.36f, -0.56f)], t => 0.035f + 0.02f * t, 8, 8).Paint(deep).On(Tail));
        // The fringe of his coat, and his beard.
        for (int i = 0; i < 5; i++)
            figure.Pair(Solid.Lathe(8, (0.085f, -0.05f), (0.06f, 0.1f), (0, 0.24f)).Turn(180, 0, 0).Move(0.33f - MathF.Abs(i - 2) * 0.025f, 0.5f, -0.4f + i * 0.15f).Paint(deep).On(Body));
        // The icicles get shorter as they go round the cheek: lengths 0.25, 0.20 and 0.15, each
        // set further out, higher and further back than the last.
        for (int i = 0; i < 3; i++)
            figure.Pair(Solid.Lathe(6, (0.045f, -0.04f), (0, 0.25f - i * 0.05f)).Turn(180, 0, 0).Move(0.1f + i * 0.07f, 0.66f + i * 0.035f, 0.6f - i * 0.05f).Crease(30).Paint(ice).On(Head));
        // The ear turns about a point near its upper edge, so it hangs from there. The brow is
        // given its own centre as the pivot and tilts on the spot; that pivot repeats the position
        // and has to change with it.
        figure.Pair(
            Solid.Ball(new(0.31f, 0.88f, 0.34f), new(0.05f, 0.17f, 0.15f), 12, 8).Turn(0, 20, -14, new(0.28f, 0.96f, 0.34f)).Paint(deep).On(Head),
            Solid.Ball(new(0.125f, 0.975f, 0.65f), new(0.1f, 0.035f, 0.045f), 10, 6).Turn(0, 0, 16, new(0.125f, 0.975f, 0.65f)).Paint(snow).On(Head),
            Solid.Tube([new(0.14f, 0.7f, 0.62f), new(0.24f, 0.5f, 0.78f), new(0.26f, 0.46f, 0.98f), new(0.18f, 0.58f, 1.12f)], t => 0.055f * (1 - t) + 0.008f, 10, 14).Paint(ivory).On(Head),
            Solid.Limb(new(0.2f, 0.4f, 0.2f), new(0.2f, 0.1f, 0.21f), 0.13f, 0.115f).Paint(coat).On(RFore),
            Solid.Ball(new(0.2f, 0.06f, 0.25f), new(0.12f, 0.06f, 0.13f), 12, 6).Paint(toe).On(RFore),
            Solid.Limb(new(0.2f, 0.4f, -0.28f), new(0.2f, 0.1f, -0.28f), 0.14f, 0.115f).Paint(coat).On(RHind),
            Solid.Ball(new(0.2f, 0.06f, -0.24f), new(0.12f, 0.06f, 0.13f), 12, 6).Paint(toe).On(RHind));
        return figure.Build(Motions(Trot, 0.04f), (new(0, 0.64f, 0.1f), new(0.9f, 1.28f, 1.6f)));
    }

    /// <summary>A king whose robe is the sea: crowned with gold and coral, bearded with weed.</summary>
    public static ModelData DrownedKing(uint robe = 0x1F8A94)
    {
        const uint hide = 0xA8E8DC;
        // The arm joint also carries the trident, so staff, crossbar and prongs move as one with
        // the hand that holds them.
        var figure = new Figure("drowned king",
            Rig(0.4f, new(0, 0.82f, 0), ("R Arm", new(0.22f, 0.7f, 0)), ("R Leg", new(0.12f, 0.2f, 0)), ("Crest", new(0, 1.16f, 0))),
            new(Face(new(hide, 0.19f, 1.4f, 0.54f, true, 3, 0x143A4A, false))));
        var skin = figure.Skin;
        Vector2 sea = skin.Color(robe), deep = skin.Color(0x14566A), pale = skin.Color(hide), foam = skin.Color(0xF0FFFA), gold = skin.Color(0xFFCB45), coral = skin.Color(0xFF6A6A),
            weed = skin.Color(0x2F8A54);
        // The robe's profile begins and ends at radius 0, which closes it below and above. The
        // staff runs upright at X 0.42 and Z 0.24, through the hand at (0.42, 0.52, 0.22); it is
        // added singly, so the left hand stays empty.
        figure.Add(
            Solid.Lathe(24, (0, 0.02f), (0.42f, 0.02f), (0.36f, 0.14f), (0.25f, 0.46f), (0.22f, 0.66f), (0.12f, 0.76f), (0, 0.78f)).Size(1, 1, 0.88f).Paint(sea).On(Body),
            Solid.Ball(new(0, 0.98f, 0.02f), new(0.26f, 0.25f, 0.24f), 20, 14)
                .Picture(p => p.Z > 0.06f, p => skin.At(0.5f + p.X / 0.54f, 0.5f + (p.Y - 0.98f) / 0.52f), pale).On(Head),
            Solid.Lathe(22, (0.2f, 0), (0.225f, 0), (0.24f, 0.11f), (0.21f, 0.11f)).Move(0, 1.13f, 0).Paint(gold).On("Bip001 Crest"),
            Solid.Limb(new(0.42f, 0.12f, 0.24f), new(0.42f, 1.24f, 0.24f), 0.024f, 0.024f).Paint(gold).On(RArm),
            Solid.Limb(new(0.3f, 1.2f, 0.24f), new(0.54f, 1.2f, 0.24f), 0.024f, 0.024f).Paint(gold).On(RArm));
        // A step of 0.12 puts the prongs at X 0.30, 0.42 and 0.54, the two ends and the middle of
        // the crossbar. Change the bar's length and this step has to change with it.
        for (int prong = -1; prong <= 1; prong++)
            figure.Add(Solid.Lathe(6, (0.03f, 0), (0.045f, 0.1f), (0, prong == 0 ? 0.26f : 0.2f)).Move(0.42f + prong * 0.12f, 1.2f, 0.24f).Paint(foam).On(RArm));
        // Size comes after Turn here so that it squeezes the whole ring and not the single ball:
        // the foam reaches 0.39 at the sides but 0.351 in front, close to the robe, which is
        // flattened by 0.88. Before the turn it would only make a smaller round ring.
        for (int i = 0; i < 12; i++)
            figure.Add(Solid.Ball(new(0, 0, 0.39f), new(0.105f, 0.07f, 0.07f), 8, 6).Turn(0, i * 30, 0).Size(1, 1, 0.9f).Move(0, 0.06f, 0).Paint(i % 2 == 0 ? foam : sea).On(Body));
        // The first Move sets a crown point out on the rim, Turn carries it round the axis, and
        // the last Move lifts it to the crown; in another order the six points wouldn't stand in a
        // ring. The foam balls of the collar are offset by 30 degrees, half a step.
        for (int i = 0; i < 6; i++)
            figure.Add(
                Solid.Lathe(6, (0.055f, 0), (0, 0.16f)).Size(1, 1, 0.5f).Move(0, 0.1f, 0.21f).Turn(0, i * 60, 0).Move(0, 1.13f, 0).Paint(i % 2 == 0 ? gold : coral).On("Bip001 Crest"),
                Solid.Ball(new(0, 0, 0.22f), new(0.09f, 0.06f, 0.06f), 8, 6).Turn(0, i * 60 + 30, 0).Move(0, 0.72f, 0).Paint(foam).On(Body));
        // The strands spread and then draw in a little towards their tips, and the middle one is
        // the longest: they end at 0.56, 0.62 and 0.68 for i of 0, 1 and 2. They are bound to the
        // head, so the beard follows it and not the robe.
        for (int i = -2; i <= 2; i++)
            figure.Add(Solid.Tube([new(i * 0.062f, 0.88f, 0.23f), new(i * 0.09f, 0.72f, 0.29f), new(i * 0.075f, 0.56f + MathF.Abs(i) * 0.06f, 0.27f)], t => 0.05f - 0.036f * t, 8, 10)
                .Paint(weed).On(Head));
        figure.Pair(
            Solid.Limb(new(0.2f, 0.68f, 0), new(0.38f, 0.54f, 0.16f), 0.075f, 0.095f).Paint(deep).On(RArm),
            Solid.Ball(new(0.42f, 0.52f, 0.22f), new(0.068f), 10, 8).Paint(pale).On(RArm),
            Solid.Ball(new(0.08f, 0.92f, 0.245f), new(0.075f, 0.03f, 0.035f), 8, 6).Paint(weed).On(Head));
        return figure.Build(Motions(Toddle, 0, 0.05f), (new(0, 0.7f, 0), new(1, 1.4f, 0.9f)));
    }

    /// <summary>A bear of velvet, first prize at every fair.</summary>
    public static ModelData Bear(uint velvet = 0xB0406A, uint belly = 0xF4BCD0)
    {
        // The velvet colour serves the face as well as the coat, so both change with one argument.
        // The belly colour also covers muzzle, inner ears, paws and soles.
        var figure = new Figure("bear",
            Rig(0.36f, new(0, 0.7f, 0), ("R Arm", new(0.27f, 0.58f, 0.02f)), ("R Leg", new(0.15f, 0.2f, 0.04f))),
            new(Face(new(velvet, 0.2f, 1.25f, 0.56f, true, 3))));
        var skin = figure.Skin;
        Vector2 coat = skin.Color(velvet), pale = skin.Color(belly), nose = skin.Color(0x3A2230), gold = skin.Color(0xFFCB45), ribbon = skin.Color(0x4A7AE0);
        // The muzzle is built outwards in layers: the head reaches 0.27, the muzzle 0.32 and the
        // nose 0.34. It covers part of the drawn face, so a larger muzzle hides more of it. The
        // gold ball on the chest is on one side only, unlike the knot in the middle.
        figure.Add(
            Solid.Ball(new(0, 0.4f, 0), new(0.31f, 0.32f, 0.27f), 20, 14).Paint(coat).On(Body),
            Solid.Ball(new(0, 0.38f, 0.1f), new(0.21f, 0.23f, 0.2f), 16, 10).Paint(pale).On(Body),
            Solid.Ball(new(0, 0.88f, 0.02f), new(0.3f, 0.26f, 0.25f), 22, 14)
                .Picture(p => p.Z > 0.07f, p => skin.At(0.5f + p.X / 0.6f, 0.5f + (p.Y - 0.88f) / 0.53f), coat).On(Head),
            Solid.Ball(new(0, 0.8f, 0.23f), new(0.125f, 0.09f, 0.09f), 14, 10).Paint(pale).On(Head),
            Solid.Ball(new(0, 0.845f, 0.315f), new(0.042f, 0.03f, 0.025f), 10, 6).Paint(nose).On(Head),
            Solid.Ball(new(0, 0.645f, 0.22f), new(0.045f, 0.045f, 0.035f), 10, 6).Paint(gold).On(Body),
            Solid.Ball(new(0.17f, 0.5f, 0.23f), new(0.075f, 0.075f, 0.025f), 12, 6).Paint(gold).On(Body));
        // The bow's loop is a cone that widens from its foot. It is flattened, laid on its side by
        // -90 degrees so that the wide end points outwards, and moved to 0.03 from the middle,
        // where the gold knot hides the narrow end.
        figure.Pair(
            Solid.Ball(new(0.22f, 1.09f, 0), new(0.105f, 0.105f, 0.06f), 14, 8).Paint(coat).On(Head),
            Solid.Ball(new(0.22f, 1.09f, 0.035f), new(0.065f, 0.065f, 0.04f), 12, 8).Paint(pale).On(Head),
            Solid.Lathe(8, (0.02f, 0), (0.085f, 0.13f), (0, 0.15f)).Size(1, 1, 0.5f).Turn(0, 0, -90).Move(0.03f, 0.645f, 0.21f).Paint(ribbon).On(Body),
            Solid.Limb(new(0.27f, 0.56f, 0.02f), new(0.43f, 0.38f, 0.13f), 0.095f, 0.1f).Paint(coat).On(RArm),
            Solid.Ball(new(0.455f, 0.35f, 0.17f), new(0.075f, 0.07f, 0.065f), 10, 8).Paint(pale).On(RArm),
            Solid.Limb(new(0.16f, 0.2f, 0.03f), new(0.18f, 0.09f, 0.08f), 0.115f, 0.11f).Paint(coat).On(RLeg),
            Solid.Ball(new(0.185f, 0.09f, 0.17f), new(0.08f, 0.08f, 0.04f), 12, 6).Paint(pale).On(RLeg));
        return figure.Build(Motions(Toddle, 0.05f), (new(0, 0.6f, 0), new(1, 1.2f, 0.7f)));
    }
}
