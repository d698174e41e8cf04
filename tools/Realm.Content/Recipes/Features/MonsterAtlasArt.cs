/*
 * Draws the bestiary: five card frames in different colours, and two pictures for every monster, a
 * large one for the shelf and a small icon. Book registers both sizes and lets DrawPicture paint
 * them with the same code. DrawPicture takes the colours of the landscape from Of, paints from the
 * sky forward, and places the monster that Shoot renders from its model. The number of a monster's
 * cell names its pictures and also seeds the motes in the air, so a new number changes both.
 */
using Realm.Content.Drawing;
using Realm.Content.Preview;
using Realm.Content.Recipes.Monsters;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The cards of the bestiary, and the pictures in the monster books: each monster before the country of its element.</summary>
sealed class MonsterAtlasArt : ArtList
{
    const int CardWidth = 174, CardHeight = 204, Width = 156, Height = 150, Icon = 48;
    /// <summary>Pictures of goods are named by these and the cell of their book.</summary>
    const int FirstPicture = 129000;

    /// <summary>
    /// The values equal the hundreds of the numbers given to Book, such as 1 for 101 to 106.
    /// Nothing computes one from the other, so both have to be kept in step by hand.
    /// </summary>
    enum Element { Wind = 1, Earth, Fire, Water }

    /// <param name="Sky">From top to bottom.</param>
    /// <param name="Hill">The farther and the nearer one.</param>
    sealed record Country(uint[] Sky, uint Light, uint[] Hill, uint Mote);

    protected override void List()
    {
        Frame("k_lv", 0x58B368);
        Frame("k_lan", 0x5AA9E6);
        Frame("k_zi", 0xB06FE0);
        Frame("k_cheng", 0xF0A04B);
        Frame("k_hong", 0xE85A5A);

        // The number and the element choose name and landscape, the function the model. Many
        // entries share one shape in other colours, so a change to Woodland.Boar, for instance,
        // reaches five pictures.
        Book(101, Element.Wind, () => Woodland.Bat());
        Book(102, Element.Wind, () => Woodland.Bat(0xB84A5C, 0xF08A6A));
        Book(103, Element.Wind, () => Woodland.Boar(0xB8A8E8, 0x5A4AA0));
        Book(104, Element.Wind, () => Slimes.Make(0xA07AF0, Slimes.Top.Ice));
        Book(105, Element.Wind, () => Woodland.Bat(0x2E3478, 0xFFD870));
        Book(106, Element.Wind, () => Deep.Golem(0x5A58B8, 0xFFE08A));
        Book(201, Element.Earth, () => Woodland.Mushroom());
        Book(202, Element.Earth, () => Woodland.Snail());
        Book(203, Element.Earth, () => Woodland.Boar());
        Book(204, Element.Earth, () => Woodland.Mushroom(0x8A5CC8, 0xC8F0A0, true));
        Book(205, Element.Earth, () => Woodland.Boar(0x6A7A48, 0x3A4A2A));
        Book(206, Element.Earth, () => Woodland.Boar(0xEEF2FA, 0x8FA8CC));
        Book(207, Element.Earth, () => Woodland.Boar(0x6F7688, 0x3F4458));
        Book(301, Element.Fire, () => Slimes.Make(0xFF9445, Slimes.Top.Flame));
        Book(302, Element.Fire, () => Slimes.Make(0x4A4258, Slimes.Top.Flame, true));
        Book(303, Element.Fire, () => Woodland.Mushroom(0x5A5460, 0xFF9445, true));
        Book(304, Element.Fire, () => Woodland.Snail(0xC8402A, 0x6A6070));
        Book(305, Element.Fire, () => Deep.Golem(0x46404E, 0xFF4A3C));
        Book(306, Element.Fire, () => Slimes.Make(0xE8557F, Slimes.Top.Horns, true));
        Book(401, Element.Water, () => Slimes.Make(0x4CC274, Slimes.Top.Leaf));
        Book(402, Element.Water, () => Slimes.Make(0x8A9A3C, Slimes.Top.Horns));
        Book(403, Element.Water, () => Woodland.Mushroom(0x3F9A8C, 0xE8F8A0));
        Book(404, Element.Water, () => Woodland.Snail(0x4F8A5A, 0xD8C88A));
        Book(405, Element.Water, () => Woodland.Bat(0xB8DCF4, 0x5A9AD8));
        Book(406, Element.Water, () => Deep.Golem(0xB8E0F4, 0x3F6FE0));
    }

    // ---- cards

    /// <summary>The ground of a card: light of its colour behind the head, and plates for its name and its power.</summary>
    void Frame(string name, uint color) => Sprite("common", name, CardWidth, CardHeight, canvas => DrawFrame(canvas, Rgb(color)));

    /// <summary>
    /// Paints from back to front: ground, light, rays, plates, and last the golden edge with its
    /// two studs.
    /// </summary>
    static void DrawFrame(SKCanvas canvas, SKColor color)
    {
        const int rays = 14;
        var card = new SKRect(2, 2, CardWidth - 2, CardHeight - 2);
        canvas.Box(card, 15, Fill(Down(0, CardHeight, color.Darker(0.25f), color.Darker(0.55f), Rgb(0x12172C))));
        // Light and rays reach past the card, so they are clipped to its rounded shape. The
        // matching Restore drops clip, shift and rotation together; it has to come before the edge
        // is drawn, or the outer half of that line would be cut off.
        canvas.Save();
        using (var inside = new SKRoundRect(card, 15)) canvas.ClipRoundRect(inside, antialias: true);
        canvas.Disc(87, 92, 92, Fill(Round(87, 92, 92, color.Lighter(0.55f), color.WithAlpha(120), color.WithAlpha(0))));
        canvas.Translate(87, 92);
        for (int i = 0; i < rays; i++)
        {
            // The rotation adds up from ray to ray, about 25.7 degrees each, so fourteen close the
            // circle. A ray is 150 long, and the farthest corner is about 139 from the centre, so
            // none ends inside the card.
            canvas.RotateDegrees(360f / rays);
            using var ray = Shape("M0 0L-9 -150L9 -150Z");
            canvas.Path(ray, Fill(SKColors.White.WithAlpha(22)));
        }
        canvas.Restore();
        canvas.Box(new(9, 9, CardWidth - 9, 37), 9, Fill(Rgb(0x0E1226, 0.62f)));
        canvas.Box(new(9, CardHeight - 37, CardWidth - 9, CardHeight - 9), 9, Fill(Rgb(0x0E1226, 0.62f)));
        canvas.Box(card.Inset(4), 11, Line(1.2f, color.Lighter(0.6f).WithAlpha(150)));
        canvas.Box(card, 15, Line(3, Gold(0, CardHeight)));
        const float middle = CardHeight / 2f;
        // One stud on each side, at 8 and 166. With a radius of 7 they stay one pixel inside the
        // sprite.
        foreach (float x in (float[])[8, CardWidth - 8])
        {
            canvas.Disc(x, middle, 7, Fill(Gold(middle - 7, middle + 7)));
            canvas.Disc(x, middle, 4.6f, Fill(Round(x - 1.5f, middle - 1.5f, 6, color.Lighter(0.7f), color, color.Darker(0.3f))));
        }
    }

    // ---- books

    /// <summary>The picture on the shelf, and the small one of its cards.</summary>
    void Book(int grid, Element element, Func<ModelData> make)
    {
        // Both sprites carry the same name, 129101 for cell 101, and differ by their atlas and
        // size. The model is made anew for each of the two.
        Sprite("MonsterManual", $"{FirstPicture + grid}", Width, Height, canvas => DrawPicture(canvas, element, make, grid));
        Sprite("CommonIcon1", $"{FirstPicture + grid}", Icon, Icon, canvas =>
        {
            // DrawPicture works in its own 156 by 150 units. The scales are about 0.308 across and
            // 0.32 down, so the picture fills the square icon and comes out some four percent
            // narrower.
            canvas.Scale((float)Icon / Width, (float)Icon / Height);
            DrawPicture(canvas, element, make, grid);
        });
    }

    /// <summary>
    /// Water has no arm of its own: the last one serves it, and would also serve an element added
    /// to the enum without colours here.
    /// </summary>
    static Country Of(Element element) => element switch
    {
        Element.Wind => new([0x6FB4F0, 0xC8ECFA, 0xF4FBFF], 0xFFFFFF, [0xA8D8E8, 0x6FB8A8], 0xFFFFFF),
        Element.Earth => new([0x9AC8A0, 0xE0E8B0, 0xF8EFC8], 0xFFF3C0, [0xA8A868, 0x7A8A48], 0xFFE08A),
        Element.Fire => new([0x5A2038, 0xC84A34, 0xFFB85A], 0xFFE08A, [0x7A2A34, 0x4A1E2C], 0xFFC23D),
        _ => new([0x24508E, 0x4A9AD0, 0xA8E4EC], 0xE4FBFF, [0x3A7AA8, 0x2A5C88], 0xD8F8FF),
    };

    /// <summary>
    /// The rounded clip is set without a Save, so it stays on the canvas when this returns.
    /// </summary>
    static void DrawPicture(SKCanvas canvas, Element element, Func<ModelData> make, int seed)
    {
        const int motes = 16;
        var country = Of(element);
        using var frame = new SKRoundRect(new SKRect(0, 0, Width, Height), 10);
        canvas.ClipRoundRect(frame, antialias: true);
        canvas.Box(new(0, 0, Width, Height), 0, Fill(Down(0, Height, [.. country.Sky.Select(color => Rgb(color))])));
        canvas.Disc(104, 46, 70, Fill(Round(104, 46, 70, Rgb(country.Light, 0.85f), Rgb(country.Light, 0.25f), Rgb(country.Light, 0))));
        canvas.Disc(104, 46, 17, Fill(Rgb(country.Light, 0.9f)));
        using (var far = Shape("M0 96C22 74 40 70 62 88C84 66 112 72 156 90V150H0Z")) canvas.Path(far, Fill(Rgb(country.Hill[0])));
        using (var near = Shape("M0 118C34 102 62 108 88 114C116 104 138 108 156 116V150H0Z"))
            canvas.Path(near, Fill(Down(100, Height, Rgb(country.Hill[1]).Lighter(0.18f), Rgb(country.Hill[1]).Darker(0.2f))));
        // The shadow is a disc pressed to 0.24 of its height around its own centre: 46 to either
        // side, but only 11 up and down. It is drawn before the monster, which then stands on it.
        canvas.Save();
        canvas.Scale(1, 0.24f, 78, 132);
        canvas.Disc(78, 132, 46, Fill(SKColors.Black.WithAlpha(90)).Soft(4));
        canvas.Restore();

        canvas.Save();
        // The shot is drawn at half size, so its 248 pixels cover 16 to 140 across. Their middle
        // is 78, where the shadow has its centre; move one and the other has to follow.
        canvas.Translate(16, 10);
        canvas.Scale(0.5f);
        using (var monster = Shoot(make())) canvas.DrawBitmap(monster, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        canvas.Restore();

        // What drifts through the air: the same at every build.
        var random = new Random(seed);
        // The order of the draws from random matters: x, y, size, then strength. One more draw in
        // between would shift all motes that follow. Sizes lie between 0.8 and 2.6, strengths
        // between 0.35 and 0.85.
        for (int i = 0; i < motes; i++)
        {
            float x = random.Next(Width), y = random.Next(Height), size = 0.8f + random.NextSingle() * 1.8f;
            canvas.Disc(x, y, size, Fill(Rgb(country.Mote, 0.35f + random.NextSingle() * 0.5f)));
        }
    }

    /// <summary>
    /// Renders a model so that it fills the square whatever its size. The model needs at least one
    /// part, because the first one is measured. The bitmap belongs to the caller, who disposes of
    /// it.
    /// </summary>
    static SKBitmap Shoot(ModelData model)
    {
        const int size = 248;
        var mesh = model.Parts[0].Mesh;
        var (low, high) = (mesh.Min, mesh.Max);
        // The largest extent gets 232 of the 248 pixels, and depth counts for 0.85 of itself. A
        // mesh 1 wide, 1 deep and 1.5 high gives 232 / 1.5, about 155 pixels for each unit.
        float zoom = (size - 16) / MathF.Max(high.Y - low.Y, MathF.Max(high.X - low.X, (high.Z - low.Z) * 0.85f));
        var studio = new Studio(size, size, 2)
        {
            Zoom = zoom,
            // It stands on the lower edge.
            Origin = new(size / 2f, 10 - low.Y * zoom),
            Tilt = 6,
        };
        studio.Draw(model, Contact.Actor(120));
        return studio.Develop();
    }
}
