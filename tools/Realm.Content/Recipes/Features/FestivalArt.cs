/*
 * Registers the festival's scene, three monsters and the pictures of its pages. Two cards come
 * from painted places; Street, Great, Gate and Banner are drawn here from common parts. Night and
 * Roofs lay the background, Rope strings up lanterns along a curve, and Lantern draws a single one
 * at any size. Each page paints its background first and its lanterns over it, and papers supplies
 * the colours of nearly all of them through a counter.
 */
using Realm.Content.Drawing;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>The Lantern Festival: its hill, its monster, its robbers, and the pictures of its pages.</summary>
sealed class FestivalArt : ArtList
{
    /// <summary>
    /// Put in front of the page names as it stands, so the slash at the end is needed.
    /// </summary>
    const string Place = "UI/Activity/texture/";

    /// <summary>
    /// Gate reads the first four by a plain index, without a remainder, so the list must not get
    /// shorter than four.
    /// </summary>
    static readonly uint[] papers = [0xE8503C, 0xF0903C, 0xE85A8A, 0xF8C440];

    protected override void List()
    {
        Scene(Places.LanternHill);
        Monster(15401, () => Festive.LanternEater());
        Monster(10961, () => Beasts.Cub(0xC86A3C, 0xFFE8D0));
        Monster(10962, () => Pests.Bird(0x2E2A48, 0xF0F0FF, 0x5A4A9A));
        Add(Postcards.Card(Place + "lantern_hill", Places.LanternHill, 1362, 474, left: 560, bottom: 60, high: 560));
        Add(Postcards.Card(Place + "robbers", Places.RobbersHollow, 705, 801, left: 470, bottom: 80, high: 660));
        // The size is given here and again inside the painter, in its calls to Night and Roofs.
        // Change both together, or the background will not fit the page.
        Page(Place + "festival_street", 232, 534, Street);
        Page(Place + "lantern", 430, 534, Great);
        Page(Place + "festival_gate", 908, 534, Gate);
        Page(Place + "banner_ljcz", 170, 170, canvas => Banner(canvas, "DiamondStone", 0x7FC8F8));
        Page(Place + "banner_ljxf", 170, 170, canvas => Banner(canvas, "Basket", 0xFFD98A));
    }

    // ---- what the pages look at

    static void Street(SKCanvas canvas)
    {
        Night(canvas, 232, 534);
        Roofs(canvas, 232, 534, 120);
        // Ropes hang from alternate sides and fall by 44 each time: the first from (-10, 40) to
        // (242, 84), the second from (242, 118) to (-10, 162). The ends lie 10 outside the page,
        // so no loose end is seen.
        for (int rope = 0; rope < 4; rope++) Rope(canvas, rope % 2 == 0 ? (-10, 40 + rope * 78) : (242, 40 + rope * 78), rope % 2 == 0 ? (242, 84 + rope * 78) : (-10, 84 + rope * 78), 4, 15);
    }

    static void Great(SKCanvas canvas)
    {
        Night(canvas, 430, 534);
        // Small lanterns of size 8 to 17 are scattered by remainders. Number 5 gets x 30 + 485 %
        // 380 = 135, y 345 and size 11. They come first, so that the great one hangs in front.
        for (int i = 0; i < 14; i++) Lantern(canvas, 30 + i * 97 % 380, 40 + i * 61 % 400, 8 + i % 4 * 3, papers[i % papers.Length]);
        canvas.DrawLine(215, 0, 215, 110, Line(4, Rgb(0xE8B04A)));
        Lantern(canvas, 215, 232, 118, papers[0]);
        canvas.Path(Shapes.Get("Star", 215, 232, 88), Fill(Rgb(0xFFE9A0, 0.9f)));
    }

    static void Gate(SKCanvas canvas)
    {
        const float Ground = 452;
        Night(canvas, 908, 534);
        Roofs(canvas, 908, 534, 110);
        canvas.DrawRect(0, Ground, 908, 90, Fill(Down(Ground, 534, Rgb(0x8A5A60), Rgb(0x3E2638))));
        // The two posts are 30 wide and lie 306 from the middle at 454, so the gate is even on
        // both sides.
        foreach (float x in (float[])[118, 760])
        {
            canvas.Box(new(x, 120, x + 30, Ground + 16), 4, Fill(Down(120, Ground, Rgb(0xE0503C), Rgb(0x9A2A30))));
            canvas.Box(new(x - 10, Ground + 4, x + 40, Ground + 26), 5, Fill(Rgb(0x5A4658)));
        }
        canvas.Box(new(90, 150, 818, 174), 5, Fill(Down(150, 174, Rgb(0xE8604A), Rgb(0xA83236))));
        using var roof = Shape("M40 118Q120 112 160 70H748Q788 112 868 118Q800 136 760 132H148Q108 136 40 118Z");
        // Follows the posts and the beam, because it has to cover the tops of the posts.
        canvas.Path(roof, Fill(Down(70, 134, Rgb(0x4AA09A), Rgb(0x1E5458))));
        canvas.Path(roof, Line(3, Gold(70, 134)));
        // Odd rows hang 52 further out than even ones, so they fall in front of the posts, at 138
        // and 770, while the others hang inside them.
        for (int i = 0; i < 4; i++) foreach (int side in (int[])[-1, 1]) Lantern(canvas, 454 + side * (264 + i % 2 * 52), 226 + i * 44, 17, papers[i]);
        Rope(canvas, (0, 20), (454, 44), 6, 14);
        Rope(canvas, (454, 44), (908, 20), 6, 14);
    }

    static void Banner(SKCanvas canvas, string shape, uint color)
    {
        canvas.DrawLine(85, 0, 85, 20, Line(3, Rgb(0xE8B04A)));
        Lantern(canvas, 85, 88, 62, papers[0]);
        // A dark copy, 2 larger and 3 lower, serves as the shadow and must come before the bright
        // one.
        canvas.Path(Shapes.Get(shape, 85, 90, 60), Fill(Rgb(0x6A1A24, 0.55f)));
        canvas.Path(Shapes.Get(shape, 85, 87, 58), Fill(Down(58, 116, Rgb(0xFFFFFF), Rgb(color))));
    }

    // ---- their parts

    static void Night(SKCanvas canvas, float width, float height)
    {
        canvas.DrawRect(0, 0, width, height, Fill(Down(0, height, Rgb(0x180E3A), Rgb(0x4A2460), Rgb(0xB0485A), Rgb(0xF0A060))));
        // The number of stars follows the width, about one for every nine pixels: 26 for a page of
        // 232. The remainder of half the height keeps them in the upper sky.
        for (int star = 0; star < width / 9; star++)
            canvas.Disc(star * 53 % width, star * star * 17 % (height * 0.5f), 0.7f + star % 3 * 0.5f, Fill(Rgb(0xFFF6DC, 0.4f + star % 3 * 0.2f)));
    }

    static void Roofs(SKCanvas canvas, float width, float height, float high)
    {
        // The back row goes first; the front row stands 50 lower and 34 further left, so its
        // gables do not line up with those behind.
        for (int row = 0; row < 2; row++)
            for (float x = -30 - row * 34; x < width; x += 84)
            {
                // In C# the remainder of a negative number is negative, and x starts below zero.
                // Adding 23 and taking the remainder again brings it into 0 to 23: for x -30, -210
                // % 23 is -3, which becomes 20.
                float top = height - high + row * 50 + (x * 7 % 23 + 23) % 23;
                // The walls are 84 wide, the same as the step of the loop, so houses stand without
                // gaps; the eaves reach 8 over each neighbour.
                using var house = Shape($"M{x} {height}V{top + 26}L{x - 8} {top + 26}Q{x + 26} {top + 16} {x + 42} {top}Q{x + 58} {top + 16} {x + 92} {top + 26}H{x + 84}V{height}Z");
                canvas.Path(house, Fill(Down(top, height, Rgb(row == 0 ? 0x6A3460u : 0x40204Au), Rgb(row == 0 ? 0x54284Eu : 0x2A1434u))));
                canvas.Box(new(x + 33, top + 42, x + 51, top + 64), 4, Fill(Rgb(0xFFD98A, 0.85f)));
            }
    }

    static void Rope(SKCanvas canvas, (float X, float Y) from, (float X, float Y) to, int lanterns, float size)
    {
        const float Sag = 26;
        // The control point is twice the sag below the middle, which lowers the curve by Sag
        // there. The lanterns below use 4 * Sag * t * (1 - t), the same curve, so both must change
        // together.
        using var rope = Shape($"M{from.X} {from.Y}Q{(from.X + to.X) / 2} {(from.Y + to.Y) / 2 + 2 * Sag} {to.X} {to.Y}");
        canvas.Path(rope, Line(2, Rgb(0x2A1430)));
        for (int i = 0; i < lanterns; i++)
        {
            float t = (i + 0.5f) / lanterns;
            // The extra 1.2 sizes put the centre of the lantern under the rope instead of on it.
            Lantern(canvas, from.X + (to.X - from.X) * t, from.Y + (to.Y - from.Y) * t + 4 * Sag * t * (1 - t) + size * 1.2f, size, papers[i % papers.Length]);
        }
    }

    /// <summary>A round paper lantern with golden caps and a tassel.</summary>
    static void Lantern(SKCanvas canvas, float x, float y, float size, uint color)
    {
        var paper = Rgb(color);
        // Every measure is a share of size, which lets the same code draw a lantern of 8 and one
        // of 118. The glow reaches twice as far as the paper and comes first, to stay behind it.
        canvas.Disc(x, y, size * 2, Fill(Round(x, y, size * 2, paper.Lighter(0.4f).WithAlpha(120), paper.WithAlpha(0))));
        canvas.DrawOval(x, y, size, size * 0.86f, Fill(Round(x, y, size, Rgb(0xFFF1C9), paper.Lighter(0.25f), paper.Darker(0.12f))));
        for (int rib = 1; rib <= 2; rib++) canvas.DrawOval(x, y, size * rib * 0.36f, size * 0.86f, Line(size * 0.035f, paper.Darker(0.3f).WithAlpha(150)));
        foreach (int side in (int[])[-1, 1])
            canvas.Box(new(x - size * 0.38f, y + side * size * 0.86f - size * 0.09f, x + size * 0.38f, y + side * size * 0.86f + size * 0.09f), size * 0.07f,
                Fill(Gold(y + side * size * 0.86f - size * 0.09f, y + side * size * 0.86f + size * 0.09f)));
        // Starts at 0.95, which is the lower edge of the cap: 0.86 for its middle and 0.09 for
        // half its height.
        canvas.DrawLine(x, y + size * 0.95f, x, y + size * 1.5f, Line(size * 0.1f, Rgb(0xE8B04A)));
    }
}
