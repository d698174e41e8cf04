/*
 * Makes the models, textures and icons of the wardrobe's looks. List hands each look to a helper
 * such as Outfit, Toy, Hair or Bubble, which registers what is worn or shown and, through Icon or
 * directly, a small sprite of it. The models for toys, hats and glasses are built further down
 * from simple solids, coloured through the figure's skin. Icons call the same builders as the
 * things themselves, so the two stay alike. Hats take two calls, Hat for the model and Head for
 * the icon.
 */
using Realm.Content.Building;
using Realm.Content.Drawing;
using Realm.Content.Modelling;
using Realm.Content.Preview;
using Realm.Content.Recipes.People;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>What the wardrobe collects: outfits, toys to fight with, hats, glasses, coloured hair, painted faces, and bubbles for the chat.</summary>
sealed class WardrobeArt : ArtList
{
    /// <summary>
    /// The border is what stays unstretched along the edges: twice 28 leaves a middle of 28 by 6.
    /// </summary>
    const int BubbleWidth = 84, BubbleHeight = 62, BubbleBorder = 28;

    /// <summary>
    /// One empty rig serves all the figures built in this class, so nothing may be added to it for
    /// the sake of one.
    /// </summary>
    static readonly Rig None = new();

    protected override void List()
    {
        // The numbers go together: the last digit of the look is the first of the model, 1 for
        // knights, 2 for mages and 3 for rangers. Look 1022 is thus model 2102.
        Outfit(1001, 1101, () => Bodies.Knight(0xF1F3FA, 0xB8C4E0, 0xF0B83C, costume: Costumes.Parade));
        Outfit(1002, 2101, () => Bodies.Mage(0xE86A8A, 0xA83E6A, costume: Costumes.Roses));
        Outfit(1003, 3101, () => Bodies.Ranger(0x5A5470, 0x3A3450, costume: Costumes.Shadow));
        Outfit(1021, 1102, () => Bodies.Knight(0xE8504A, 0x3A5AC0, 0xFFD24A, costume: Costumes.Harlequin));
        Outfit(1022, 2102, () => Bodies.Mage(0x4A5AD8, 0x2A2A78, costume: Costumes.Planets));
        Outfit(1023, 3102, () => Bodies.Ranger(0xE06AC0, 0x38B5A0, costume: Costumes.Bells));
        Outfit(1031, 1103, () => Bodies.Knight(0x4F8A52, 0x4A3828, 0x2E5E4E, costume: Costumes.Leaves));
        Outfit(1032, 2103, () => Bodies.Mage(0x2A3A7A, 0x1A2250, costume: Costumes.Moon));
        Outfit(1033, 3103, () => Bodies.Ranger(0xC85A34, 0x7A3A2A, costume: Costumes.Harvest));
        Outfit(1041, 1104, () => Bodies.Knight(0x5AA0D8, 0x2F5A8A, 0xD8E8F8, costume: Costumes.Furs));
        Outfit(1042, 2104, () => Bodies.Mage(0xC8344A, 0x7A1F34, costume: Costumes.Furs));
        Outfit(1043, 3104, () => Bodies.Ranger(0x8A6AB8, 0x4A3A6A, costume: Costumes.Furs));
        // Whoever changes their job for the second time comes out of it in these.
        for (int job = 1; job <= 3; job++)
        {
            // A for loop has one variable for all its rounds, so a lambda that runs after the loop
            // would read 4 from job. This copy keeps each round's own number.
            int wearer = job;
            // Gives looks 1051 to 1053 the models 1105, 2105 and 3105.
            Outfit(1050 + job, job * 1000 + 105, () => Bodies.Of(wearer, Finery.Dawn));
        }

        // A toy's model number is the last three digits of its look.
        Toy(30111, 111, Carrot);
        Toy(30112, 112, Key);
        Toy(30211, 211, Lollipop);
        Toy(30212, 212, Sunflower);
        Toy(30311, 311, () => Bow(0xE85A7A, 0xFFD8E4, 0xFFFFFF));
        Toy(30312, 312, () => Bow(0x4FA05A, 0xF8E08A, 0xB8F08A));

        // These four are models to put on; their icons follow below under looks that end in the
        // same three digits, such as 104 and 60104.
        Hat(104, PartyHat);
        Hat(105, Wreath);
        Hat(202, () => Spectacles(0x2A2433, 0x3A3A58, 18));
        Hat(203, () => Spectacles(0xF0B83C, 0xFF8AB0, 5));
        // Head makes an icon and no model, so for the crown, straw hat, cat ears and Hats.Glasses
        // nothing but the picture comes from here.
        Head(60101, Hats.Crown, 4);
        Head(50102, Hats.Straw, 3);
        Head(60103, Hats.CatEars, 3);
        Head(60104, PartyHat, 5);
        Head(60105, Wreath, 4);
        // Glasses are shown with the Ahead turn, since they sit on the front of the face.
        Head(50201, Hats.Glasses, 1, Ahead);
        Head(50202, () => Spectacles(0x2A2433, 0x3A3A58, 18), 1, Ahead);
        Head(50203, () => Spectacles(0xF0B83C, 0xFF8AB0, 5), 1, Ahead);

        // The hundreds digit of the look is the hair style, which must agree with the second
        // number.
        Hair(40109, 1, 0x5AB6FF);
        Hair(40309, 3, 0x8FE3C8);
        Hair(40409, 4, 0xB8C4FF);
        Hair(40509, 5, 0xFF5A3A);
        Hair(40609, 6, 0xD8F06A);

        for (int head = 1; head <= 2; head++)
        {
            // The second head is the one with lashes; its faces otherwise have the same colours as
            // those of the first.
            bool lashes = head == 2;
            Face(head, 5, new(0x9CCB6A, 0xF2A23A, 0x3A5A2A, 0, lashes));
            Face(head, 6, new(0x8FB8EC, 0xF0F0FF, 0x2A3A7A, 1, lashes));
        }

        // The tailor's icon has a fixed name outside the numbering that starts at Icons.
        Sprite("CommonIcon1", "100710", IconSize, IconSize, Portraits.Of(IconSize, () => [(Silk(), Contact.Actor(140) * Matrix4x4.CreateRotationX(-0.35f))]));
        Bubble(70001, 0x5A8AD8, 0x2C4A94, 0xFFFFFF, "Cloud");
        Bubble(70002, 0xC07A20, 0x7A4410, 0xFFD84A, "HexagonMultiple");
        Bubble(70003, 0x3A2A78, 0x1A1440, 0xFFE08A, "Star");
    }

    // ---- lists. Each look is its own icon, so that one sees what one gets.

    /// <summary>Icons of looks are numbered from here, with the look added.</summary>
    const int Icons = 6_500_000, IconSize = 72, Front = 112, Ahead = 168;
    /// <summary>
    /// The plain hair colour for icons in which something other than the hair is on show.
    /// </summary>
    const uint Brown = 0x7A4426;

    /// <summary>
    /// Look 1001 becomes the sprite 6501001. Looks of all kinds share this one range, so their
    /// numbers must not meet.
    /// </summary>
    void Icon(int look, Func<(ModelData, Matrix4x4)[]> things) => Sprite("CommonIcon1", $"{Icons + look}", IconSize, IconSize, Portraits.Of(IconSize, things));

    /// <summary>
    /// The builder is passed on twice, once for the clothes and once for the icon, so it must give
    /// the same model on each call.
    /// </summary>
    void Outfit(int look, int model, Func<ModelData> make)
    {
        Clothes(model, make);
        Icon(look, () => [(make(), Contact.Actor(Front))]);
    }

    void Toy(int look, int model, Func<ModelData> make)
    {
        Weapon(model, make);
        // It is flat from its side, and lies across the cell.
        Icon(look, () => [(make(), Contact.Actor() * Matrix4x4.CreateRotationZ(-MathF.PI / 4))]);
    }

    /// <summary>
    /// The bare head, hair and worn thing get the same turn. The thing is built around the middle
    /// of the head, so it is moved there first and turned with the rest afterwards; the other way
    /// round it would slide off as the turn changes.
    /// </summary>
    void Head(int look, Func<ModelData> make, int hair, int turn = Front) => Icon(look, () =>
    [
        (Heads.Make(new()), Contact.Actor(turn)), (Hairs.Make(hair, Brown), Contact.Actor(turn)),
        (make(), Matrix4x4.CreateTranslation(Human.HeadMiddle) * Contact.Actor(turn)),
    ]);

    void Hair(int look, int style, uint color)
    {
        // Just the colouring is saved, under the look's last three digits: 40109 goes to style 1
        // as 109. The model must have a first part with a texture, as Painted takes it from there.
        Painted($"Model/Role/Hair/{style}/FBX/Materials/{look % 1000}", () => Hairs.Make(style, color));
        Icon(look, () => [(Heads.Make(new()), Contact.Actor(Front)), (Hairs.Make(style, color), Contact.Actor(Front))]);
    }

    void Face(int head, int face, Heads.Face look)
    {
        // Head 2 with face 5 is skin 205.
        int skin = head * 100 + face;
        Painted($"Model/Role/Head/{head}/FBX/Materials/{skin}", () => Heads.Make(look));
        // The 10,000 keeps faces apart from outfits: skin 205 gets the icon 6510205, where 205
        // alone would lie among the low look numbers. Head 1 wears hair 1 and the other head hair
        // 3.
        Icon(10_000 + skin, () => [(Heads.Make(look), Contact.Actor(Front)), (Hairs.Make(head == 1 ? 1 : 3, Brown), Contact.Actor(Front))]);
    }

    /// <summary>The picture that a face or a colour puts on the model.</summary>
    void Painted(string address, Func<ModelData> make) => Add(Job.Recipe(address, ".png", () => make().Parts[0].Texture!));

    // ---- to fight with

    static ModelData Carrot()
    {
        var figure = new Figure("carrot", None, new());
        Vector2 root = figure.Skin.Color(0xF08A32), ring = figure.Skin.Color(0xC8641E), leaf = figure.Skin.Color(0x5AA84A);
        // Each pair is a distance from the axis and a height. Starting and ending at distance 0
        // closes the root at both ends.
        figure.Add(Solid.Lathe(16, (0, -0.02f), (0.075f, 0.02f), (0.098f, 0.10f), (0.085f, 0.34f), (0.05f, 0.66f), (0, 0.90f)).Paint(root));
        foreach (float y in new[] { 0.20f, 0.38f, 0.55f })
            figure.Add(Solid.Lathe(16, (0.102f - y * 0.07f, -0.006f), (0.104f - y * 0.07f, 0.006f)).Move(0, y, 0).Paint(ring));
        // One holds it by its leaves.
        for (int i = 0; i < 5; i++)
            figure.Add(Solid.Limb(new(0, 0, 0), new(0.03f, -0.20f, 0), 0.016f, 0.026f, 8).Turn(0, i * 72, 0).Paint(leaf));
        return figure.Build([]);
    }

    static ModelData Key()
    {
        var figure = new Figure("key", None, new());
        Vector2 gold = figure.Skin.Color(0xF0BC4A), gem = figure.Skin.Color(0xE8485A);
        // The outline of the ring stays 0.07 away from the axis, which leaves the hole. A quarter
        // turn stands it upright, and it is lowered to -0.09 so that the shaft begins at its edge.
        figure.Add(
            Solid.Limb(new(0, 0.02f, 0), new(0, 0.86f, 0), 0.03f, 0.03f, 12).Paint(gold),
            Solid.Lathe(20, (0.07f, -0.024f), (0.125f, -0.02f), (0.125f, 0.02f), (0.07f, 0.024f)).Turn(0, 0, 90).Move(0, -0.09f, 0).Paint(gold),
            Solid.Block(new(0, 0.80f, 0.09f), new(0.026f, 0.035f, 0.09f), 0.3f).Paint(gold),
            Solid.Block(new(0, 0.66f, 0.07f), new(0.026f, 0.035f, 0.07f), 0.3f).Paint(gold),
            Solid.Ball(new(0, 0.04f, 0), new(0.045f), 12, 8).Paint(gem));
        return figure.Build([]);
    }

    /// <summary>
    /// The head is four flattened balls around one middle, at height 0.84. They shrink from 0.20 to
    /// 0.05 across while growing from 0.030 to 0.051 in thickness, so each inner one pokes out of
    /// both faces and shows as a ring.
    /// </summary>
    static ModelData Lollipop()
    {
        var figure = new Figure("lollipop", None, new());
        Vector2 stick = figure.Skin.Color(0xF3EDE0), pink = figure.Skin.Color(0xF56A9A), white = figure.Skin.Color(0xFFF4F8);
        figure.Add(Solid.Limb(new(0, -0.60f, 0), new(0, 0.66f, 0), 0.022f, 0.022f, 10).Paint(stick));
        // Rings, each a little thicker than the one around it.
        for (int ring = 0; ring < 4; ring++)
            figure.Add(Solid.Ball(new(0, 0.84f, 0), new(0.030f + ring * 0.007f, 0.20f - ring * 0.05f, 0.20f - ring * 0.05f), 20, 14)
                .Paint(ring % 2 == 0 ? pink : white));
        return figure.Build([]);
    }

    static ModelData Sunflower()
    {
        var figure = new Figure("sunflower", None, new());
        Vector2 stem = figure.Skin.Color(0x5AA04A), petal = figure.Skin.Color(0xFFC83D), seeds = figure.Skin.Color(0x6B4226);
        figure.Add(
            Solid.Tube([new(0, -0.62f, 0), new(0.014f, -0.1f, 0.01f), new(-0.012f, 0.35f, 0), new(0, 0.74f, 0)], _ => 0.024f, 10, 12).Paint(stem),
            Solid.Ball(new(0, 0.84f, 0), new(0.045f, 0.10f, 0.10f), 16, 10).Paint(seeds));
        // Each petal is made 0.15 above the origin, turned about it in steps of 30 degrees, and
        // only then lifted to the flower's middle. Lifted first, it would swing around the foot of
        // the bloom's stem instead.
        for (int i = 0; i < 12; i++)
            figure.Add(Solid.Ball(new(0, 0.15f, 0), new(0.014f, 0.075f, 0.035f), 8, 6).Turn(i * 30, 0, 0).Move(0, 0.84f, 0).Paint(petal));
        foreach (float side in new[] { -1f, 1f })
            figure.Add(Solid.Ball(new(0, 0.20f, side * 0.09f), new(0.012f, 0.035f, 0.09f), 10, 6).Paint(stem));
        return figure.Build([]);
    }

    static ModelData Bow(uint wood, uint ornament, uint cord)
    {
        var figure = new Figure("bow", None, new());
        Vector2 limbs = figure.Skin.Color(wood), bloom = figure.Skin.Color(ornament), line = figure.Skin.Color(cord);
        // The sine makes the wood 0.016 thick at its tips, where t is 0 or 1, and 0.040 in the
        // middle. The cord is a thin tube that ends just inside the tips, so both must move
        // together.
        figure.Add(
            Solid.Tube(
                [new(0, -0.56f, -0.16f), new(0, -0.52f, -0.02f), new(0, -0.26f, 0.09f), new(0, 0, 0.01f), new(0, 0.26f, 0.09f), new(0, 0.52f, -0.02f),
                    new(0, 0.56f, -0.16f)],
                t => 0.016f + 0.024f * MathF.Sin(MathF.PI * t), 8, 24).Paint(limbs),
            Solid.Tube([new(0, -0.55f, -0.15f), new(0, 0, -0.155f), new(0, 0.55f, -0.15f)], _ => 0.005f, 4, 2).Paint(line));
        // No bloom sits at height 0, which leaves the middle of the bow free.
        foreach (float y in new[] { -0.40f, -0.20f, 0.20f, 0.40f })
            figure.Add(Solid.Ball(new(0, y, 0.07f), new(0.042f, 0.042f, 0.042f), 10, 8).Paint(bloom));
        return figure.Build([]);
    }

    // ---- to put on. The origin is the middle of the head, which is about 0.3 wide to each side.

    static ModelData PartyHat()
    {
        var figure = new Figure("party hat", None, new());
        Vector2[] stripes = [figure.Skin.Color(0x5AC8F0), figure.Skin.Color(0xFFD24A), figure.Skin.Color(0xF56A9A)];
        // Bands and bobble go through the same tilt and lift, so the hat leans as one piece.
        Solid Sit(Solid piece) => piece.Turn(-6, 0, 8).Move(0.03f, 0.25f, 0);
        const int Bands = 6;
        const float Wide = 0.19f, Tall = 0.42f;
        for (int band = 0; band < Bands; band++)
        {
            // The casts keep the division from being cut to whole numbers. Band 0 runs from 0.19
            // wide at height 0 to about 0.158 at 0.07, and the last one narrows to a point at
            // 0.42. Each band starts where the one before it ended, so no gap shows.
            float low = band / (float)Bands, high = (band + 1) / (float)Bands;
            figure.Add(Sit(Solid.Lathe(22, (Wide * (1 - low), Tall * low), (Wide * (1 - high), Tall * high)).Paint(stripes[band % stripes.Length])));
        }
        figure.Add(Sit(Solid.Ball(new(0, Tall, 0), new(0.05f), 12, 8).Paint(stripes[2])));
        return figure.Build([]);
    }

    static ModelData Wreath()
    {
        const int Blooms = 12;
        var figure = new Figure("wreath", None, new());
        var leaf = figure.Skin.Color(0x5AA04A);
        Vector2[] colors = [figure.Skin.Color(0xFF8AB0), figure.Skin.Color(0xFFF6DC), figure.Skin.Color(0xFFC83D)];
        // The green ring leans back by 10 degrees before it is lifted, and the blooms below repeat
        // both steps to stay on it.
        figure.Add(Solid.Lathe(26, (0.31f, -0.02f), (0.35f, 0), (0.31f, 0.03f)).Turn(-10, 0, 0).Move(0, 0.17f, 0).Paint(leaf));
        // The first turn spreads the blooms 30 degrees apart around the head, the second gives
        // them the ring's lean. Twelve blooms in three colours close the circle without two alike
        // side by side.
        for (int i = 0; i < Blooms; i++)
            figure.Add(Solid.Ball(new(0, 0.01f, 0.34f), new(0.058f, 0.05f, 0.04f), 10, 7).Turn(0, i * 360f / Blooms, 0).Turn(-10, 0, 0)
                .Move(0, 0.17f, 0).Paint(colors[i % colors.Length]));
        return figure.Build([]);
    }

    /// <param name="corners">How round the glasses are: 5 makes them odd, 18 round.</param>
    static ModelData Spectacles(uint frame, uint glass, int corners)
    {
        var figure = new Figure("glasses", None, new());
        Vector2 rim = figure.Skin.Color(frame), pane = figure.Skin.Color(glass);
        // A lathe's axis points upwards, so the glass is first tipped to face forwards, then
        // turned 20 degrees to follow the curve of the face, and last moved in front of one eye.
        Solid Place(Solid piece) => piece.Turn(90, 0, 0).Turn(0, 20, 0).Move(0.125f, -0.035f, 0.285f);
        figure.Add(Solid.Limb(new(-0.05f, -0.03f, 0.305f), new(0.05f, -0.03f, 0.305f), 0.011f, 0.011f, 6).Paint(rim));
        // The pieces are given for one side, and Pair sees to the other; the bridge spans the
        // middle and so goes through Add. The pane reaches 0.088, a little past the rim's inner
        // edge at 0.086, so no slit opens between them.
        figure.Pair(
            Place(Solid.Lathe(corners, (0.086f, -0.010f), (0.108f, -0.008f), (0.108f, 0.008f), (0.086f, 0.010f))).Paint(rim),
            Place(Solid.Lathe(corners, (0.088f, -0.004f), (0.088f, 0.004f), (0, 0.005f))).Paint(pane),
            Solid.Limb(new(0.215f, -0.03f, 0.25f), new(0.305f, -0.01f, 0), 0.011f, 0.011f, 6).Paint(rim));
        return figure.Build([]);
    }

    // ---- for the tailor

    /// <summary>A bolt of cloth whose end hangs down.</summary>
    static ModelData Silk()
    {
        var figure = new Figure("silk", None, new());
        Vector2 cloth = figure.Skin.Color(0xF3A8CC), fold = figure.Skin.Color(0xC8609A), gold = figure.Skin.Color(0xF2C24A);
        // The lathes are built upright and laid on their side by the quarter turn. The core is
        // 0.015 longer than the cloth at each end, and the gold band slightly wider than the roll,
        // so that both stay visible.
        figure.Add(
            Solid.Lathe(28, (0, -0.40f), (0.19f, -0.40f), (0.20f, -0.36f), (0.20f, 0.36f), (0.19f, 0.40f), (0, 0.40f)).Turn(0, 0, 90).Paint(cloth),
            Solid.Lathe(20, (0, -0.415f), (0.06f, -0.415f), (0.06f, 0.415f), (0, 0.415f)).Turn(0, 0, 90).Paint(fold),
            Solid.Lathe(28, (0.198f, -0.055f), (0.212f, -0.05f), (0.212f, 0.05f), (0.198f, 0.055f)).Turn(0, 0, 90).Paint(gold));
        // It runs off the front and waves.
        for (int i = 0; i < 9; i++)
            figure.Add(Solid.Block(new(0, 0.02f - i * 0.045f, 0.20f + 0.022f * MathF.Sin(i * 0.9f)), new(0.66f, 0.075f, 0.03f), 0.4f).Paint(cloth));
        return figure.Build([]);
    }

    // ---- to talk in

    /// <summary>It stretches between its corners; ornaments lean over two of them. White words must be easy to read on it.</summary>
    void Bubble(int id, uint top, uint low, uint trim, string sign)
    {
        // Words are written over this one at any size, so it gets the border and no sample text.
        Sprite("common", id.ToString(), BubbleWidth, BubbleHeight, canvas => Speech(canvas, BubbleWidth, BubbleHeight), BubbleBorder);
        Sprite("CommonIcon1", $"{Icons + id}", IconSize, IconSize, canvas =>
        {
            // The bubble is 62 high in a cell of 72, so it moves down by 5 to sit in the middle.
            canvas.Translate(0, (IconSize - BubbleHeight) / 2f);
            Speech(canvas, IconSize, BubbleHeight);
            // Two white bars stand for lines of words; y is the middle of a bar, hence the 2.5
            // taken off.
            foreach (var (y, width) in new[] { (25f, 38f), (36f, 26f) })
                canvas.Box(SKRect.Create(17, y - 2.5f, width, 5), 2.5f, Fill(Rgb(0xFFFFFF, 0.9f)));
        });

        void Speech(SKCanvas canvas, float width, float height)
        {
            // The margins leave room for the ornaments. At 84 by 62 the body runs from 6 to 77
            // across and from 8 to 57 down.
            SKRect body = new(6, 8, width - 7, height - 5);
            canvas.Box(body, 15, Fill(Down(body.Top, body.Bottom, Rgb(top), Rgb(low))));
            canvas.Box(body, 15, Line(2.5f, Rgb(trim, 0.9f)));
            // A large sign goes to the upper right corner and a small one to the lower left,
            // measured from the given width and height so that the narrower icon fits too.
            foreach (var (x, y, size) in new[] { (width - 14, 14f, 28f), (12f, height - 12, 18f) })
            {
                // The same sign, 3 larger and in the dark colour, goes underneath and leaves a
                // thin outline around the bright one.
                canvas.Path(Shapes.Get(sign, x, y, size + 3), Fill(Rgb(low)));
                canvas.Path(Shapes.Get(sign, x, y, size), Fill(Rgb(trim)));
            }
        }
    }
}
