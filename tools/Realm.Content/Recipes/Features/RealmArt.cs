/*
 * Makes the art of other realms: three floors with their scenes and cards, their monsters and
 * plants, a map of the sea, and eight isles. Isle paints the same floating ground every time and
 * calls a function for the landmark on top, so List needs only a colour and a building for each.
 * Sea paints the backdrop as a page of its own, without the isles, so its dashed ways end at fixed
 * points that know nothing of them.
 */
using Realm.Content.Drawing;
using Realm.Content.Recipes.Monsters;
using Realm.Content.Recipes.Scenery;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Features;

/// <summary>Other realms: the islands on which they lie, and the floors where their heroes meet.</summary>
sealed class RealmArt : ArtList
{
    const int SeaWidth = 900, SeaHeight = 596, IsleWidth = 220, IsleHeight = 190;

    protected override void List()
    {
        // Index counts from 0 and the files from 1, so the order of this array decides which place
        // becomes floor1, floor2 and floor3.
        foreach (var (floor, place) in new[] { Places.Marches, Places.GlassReach, Places.EmberSteps }.Index())
        {
            Scene(place);
            Add(Postcards.Card($"UI/Activity/texture/floor{floor + 1}", place, 640, 576, left: 760, bottom: 30, high: 700));
        }
        Monster(59111, () => Companions.Griffin(0x8A94B4, 0xF4F6FF));
        Monster(59112, () => Beasts.Horse(0x54607E, 0xB8F0E0, 0xB04A5A, true));
        Monster(59113, () => Companions.Hedgehog(0x3F7A6A, 0xF0F0D0));
        Monster(59121, () => Deep.Golem(0xB8C8F4, 0xFF8AE0));
        Monster(59122, () => Companions.Phoenix(0x9A8AF0, 0xFFE0FF, 0x7AF0F0));
        Monster(59123, () => Companions.Frostling(0xE8C8F0, 0xFFFFFF, 0x8AE8F8));
        Monster(59131, () => Beasts.Dragonling(0x8A2A24, 0xFFB45A));
        Monster(59132, () => Leaders.Mammoth(0x7A3E34));
        Monster(59133, () => Companions.Stoneling(0x5E4A48, 0xFF8A3A));
        Monster(59115, () => Props.Plant(0x7AE8D0, 0xFFF0A0));
        Monster(59125, () => Props.Plant(0xE8B8FF, 0xFFFFFF));
        Monster(59135, () => Props.Plant(0xFF6A44, 0xFFE06A));

        Page("UI/Activity/texture/realms", SeaWidth, SeaHeight, Sea);
        // The landmarks are drawn at 0, 0 because Isle has moved the origin to the middle of its
        // ground by then.
        Isle(0, 0x6AC06A, brush => Buildings.Windmill(brush, 0, 0, 104, Rgb(0xFFF0D8), Rgb(0xE0604A)));
        Isle(1, 0x4A9A5A, brush => Buildings.GreatTree(brush, 0, 0, 62, Rgb(0x5AB05A), Rgb(0x6A4A38)));
        Isle(2, 0x9AA8B8, brush => Buildings.Castle(brush, 0, 0, 88, Rgb(0xC8D0E0), Rgb(0x4A6AC0)));
        Isle(3, 0xE0C888, brush => Buildings.Column(brush, 0, 0, 92, Rgb(0xF0DCB0), true));
        Isle(4, 0xF0F6FF, brush => brush.Pine(0, 0, 96, Rgb(0xA8CCE0), Rgb(0x5A4A50)));
        Isle(5, 0xC89AE0, brush => Buildings.Crystals(brush, 0, 0, 92, Rgb(0xD0A0FF)));
        Isle(6, 0xD0844A, brush => brush.Tree(0, 0, 100, Rgb(0xF0A03C), Rgb(0x5A3A2E)));
        Isle(7, 0x5AA898, brush => Buildings.House(brush, 0, 0, 72, 52, Rgb(0xFFF4E0), Rgb(0x3A9AA8)));
    }

    /// <summary>A piece of land that floats, with what it is known for.</summary>
    void Isle(int number, uint ground, Action<Brush> landmark) => Page($"UI/Activity/texture/isle{number}", IsleWidth, IsleHeight, canvas =>
    {
        // The ground lies at 122, in the middle at 110. The cliff below spans 22 to 198 and
        // reaches down to 184, which fits the page of 220 by 190.
        const float Middle = IsleWidth / 2f, Level = 122;
        // The rock is the colour of the ground mixed with brown, so one colour tints the whole
        // isle.
        var (green, rock) = (Rgb(ground), Mix(Rgb(ground), Rgb(0x6A5040), 0.7f));
        using var cliff = Shape($"M{Middle - 88} {Level}Q{Middle - 70} {Level + 26} {Middle - 44} {Level + 24}L{Middle - 34} {Level + 44}L{Middle - 8} {Level + 36}L{Middle + 4} {Level + 62}"
            + $"L{Middle + 20} {Level + 38}L{Middle + 46} {Level + 40}Q{Middle + 72} {Level + 24} {Middle + 88} {Level}Z");
        canvas.Path(cliff, Fill(Across(Middle - 88, Middle + 88, rock.Lighter(0.25f), rock, rock.Darker(0.35f))));
        canvas.Path(cliff, Line(2.5f, rock.Darker(0.6f)));
        // Two ovals make the turf. The lighter one is smaller and two pixels higher, so the dark
        // one shows as a rim, one pixel at the back and five in front. Together they hide the
        // upper edge of the cliff.
        canvas.DrawOval(Middle, Level, 92, 23, Fill(green.Darker(0.45f)));
        canvas.DrawOval(Middle, Level - 2, 89, 20, Fill(Down(Level - 22, Level + 18, green.Lighter(0.35f), green)));
        // From here on everything is measured from the ground. The order gives depth: one bush
        // behind the landmark, then another bush and a stone before it.
        canvas.Translate(Middle, Level + 3);
        var brush = new Brush(canvas, number + 1);
        brush.Bush(-54, -4, 15, green.Darker(0.2f));
        landmark(brush);
        brush.Bush(50, -8, 12, green.Darker(0.1f));
        brush.Stone(-28, -13, 10, Rgb(0xB0B8C8));
    });

    /// <summary>The sea of clouds between the islands, with the ways that ships take.</summary>
    static void Sea(SKCanvas canvas)
    {
        canvas.DrawRect(0, 0, SeaWidth, SeaHeight, Fill(Down(0, SeaHeight, Rgb(0x3A6AB8), Rgb(0x5AA0D0), Rgb(0xA8DCE8))));
        canvas.Disc(SeaWidth * 0.46f, SeaHeight * 0.45f, 420, Fill(Round(SeaWidth * 0.46f, SeaHeight * 0.45f, 420, Rgb(0xFFF8D8, 0.5f), Rgb(0xFFF8D8, 0))));
        var brush = new Brush(canvas, 7);
        // Remainders scatter the clouds without chance, so the map is the same each time. Cloud 4
        // gets x = 1084 % 900 = 184 and a size of 120 + 148 % 90 = 178.
        for (int cloud = 0; cloud < 15; cloud++)
            brush.Cloud(cloud * 271 % SeaWidth, -(60 + cloud * 167 % (SeaHeight - 90)), 120 + cloud * 37 % 90, Rgb(0xFFFFFF, 0.55f), Rgb(0xC8E0F4, 0.5f));
        using var way = Line(3, Rgb(0xFFFBE8, 0.75f));
        way.PathEffect = SKPathEffect.CreateDash([3, 11], 0);
        // Ends of the ways, measured from the middle of the sea at 450, 298. All of them start at
        // 410, 288.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-300, -150), (-60, -190), (210, -160), (300, 20), (180, 190), (-90, 180), (-310, 70)])
        {
            // The curve bends because its control point is moved from the midpoint by a fifth of
            // the offset, at a right angle to it. For -300, -150 the way ends at 150, 148; the
            // midpoint 280, 218 moves by -30, 60 to 250, 278.
            var (fromX, fromY, toX, toY) = (SeaWidth / 2f - 40, SeaHeight / 2f - 10, SeaWidth / 2f + x, SeaHeight / 2f + y);
            using var curve = Shape($"M{fromX} {fromY}Q{(fromX + toX) / 2 + y * 0.2f} {(fromY + toY) / 2 - x * 0.2f} {toX} {toY}");
            canvas.DrawPath(curve, way);
        }
    }
}
