/*
 * Describes the places of the job trials and paints the few pieces they need for themselves. Most
 * are handed straight to Retreat with a palette, a painter for the landmark and one for the
 * scenery around it. The two altars pass through AltarLand first, which turns two colours into
 * those painters, so they differ in palette and light alone. Altar and Nest build their shapes
 * upward from a foot height, and the order of painting decides what covers what.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where heroes prove themselves before they change their job.
static partial class Places
{
    public static Place Roost => Retreat(1400, "The Roost",
        new(0x3F7AC8, 0xFFE8C0, 0xFFF8E0, 0xB8C4DC, 0x8AA0C0, 0x5A8A74, 0x6A5448, 0xC8D090, 0xA0B470, 0xE0D0B0, 0x7A6A60, [0xFFFFFF, 0x8FE0FF]),
        (brush, x, foot, _) => Peak(brush, x, foot, Rgb(0x7A8098), Rgb(0xFFF4E0)),
        (brush, x, foot, size) =>
        {
            // Naming true twice makes pines twice as likely as nests.
            if (brush.Any(true, true, false)) brush.Pine(x, foot, size * 1.2f, Rgb(0x5A8A74), Rgb(0x6A5448));
            else Nest(brush, x, foot, size);
        });

    public static Place DawnAltar => AltarLand(1401, "The Altar of Dawn",
        new(0x7A6AC0, 0xFFC8A8, 0xFFF0C0, 0xD8A0B8, 0xB888B0, 0xD88AA8, 0x6A4A5A, 0xD8C090, 0xB8A078, 0xF8E0C8, 0x8A6A74, [0xFFFFFF, 0xFFD870]),
        0xF0D8D0, 0xFFE090);

    public static Place NoonAltar => AltarLand(1402, "The Altar of Noon",
        new(0x2F9AE8, 0xF8FCFF, 0xFFFFFF, 0xC8DCF0, 0xA8C8E0, 0x8AC0A0, 0x7A7468, 0xF0E8B8, 0xD8CC90, 0xFFFFF0, 0xA89C80, [0xFFFFFF, 0xFFC83D]),
        0xFFFFFF, 0xFFF4B0);

    public static Place GatheringPlace => Retreat(1403, "The Gathering Place",
        new(0x2E2A6A, 0xC88AB8, 0xFFE8C8, 0x6A5AA0, 0x50488A, 0x7A5AA0, 0x3A3458, 0x7A84B0, 0x5A6494, 0xC8B8D8, 0x3A3460, [0xFFE08A, 0xFFFFFF]),
        (brush, x, foot, _) =>
        {
            uint[] beyond = [0x6AD8D8, 0xFF8A50, 0xB08AF0, 0xFFE08A];
            // Subtracting 1.5 centres the four arches on x, at -390, -130, 130 and 390. Another
            // colour in the list needs another middle: half of the count less one.
            for (int i = 0; i < beyond.Length; i++) Buildings.Arch(brush, x + (i - 1.5f) * 260, foot, Rgb(0xA8A0C8), Rgb(beyond[i]));
        },
        (brush, x, foot, size) =>
        {
            // Both choices are draws of their own: first lantern or column, then, for a column,
            // whether it is broken.
            if (brush.Any(true, false)) Buildings.Lantern(brush, x, foot);
            else Buildings.Column(brush, x, foot, size * 1.1f, Rgb(0x9A94C0), brush.Any(true, false));
        });

    public static Place SunkenBelfry => Retreat(1404, "The Sunken Belfry",
        new(0x14465A, 0x8AD0C8, 0xD8FFF0, 0x3F8A94, 0x2A6A78, 0x2F7A6A, 0x2A4A50, 0x5AA49A, 0x3F847E, 0xA8C8B8, 0x243E46, [0xFFF0B0, 0x8FE0FF]),
        (brush, x, foot, _) => Buildings.Castle(brush, x, foot - 70, 300, Rgb(0x5A9AA0), Rgb(0x2F6A7A)),
        (brush, x, foot, size) => Buildings.Column(brush, x, foot, size, Rgb(0x8AB8B4), true), pools: 0x2FB0B8);

    public static Place AshThrone => Retreat(1405, "The Ash Throne",
        new(0x3A2430, 0xE8784A, 0xFFD0A0, 0x6A444A, 0x50343C, 0x6A4040, 0x2A2028, 0x7A6668, 0x5A484E, 0xA89088, 0x2E2228, [0xFF8A3C, 0xFFC83D]),
        (brush, x, foot, _) => Peak(brush, x, foot, Rgb(0x4A343C), Rgb(0xFF8A40)),
        (brush, x, foot, size) =>
        {
            // Half of the pieces are torches, which take no size; the columns are all broken.
            if (brush.Any(true, false)) Buildings.Torch(brush, x, foot);
            else Buildings.Column(brush, x, foot, size, Rgb(0x6A5A62), true);
        }, pools: 0xFF7A30);

    public static Place HollowChoir => Retreat(1406, "The Hollow Choir",
        new(0x2A1A50, 0xB07AD0, 0xF8E0FF, 0x5A4488, 0x44326E, 0x7A5AB8, 0x2E2448, 0x6A589A, 0x50427C, 0xB8A0D0, 0x2A2044, [0xE3C6FF, 0xFFFFFF]),
        (brush, x, foot, _) => Buildings.GreatTree(brush, x, foot, 240, Rgb(0xC8A8E8), Rgb(0x4A3A68)),
        (brush, x, foot, size) => Buildings.Crystals(brush, x, foot, size * 0.6f, Rgb(brush.Any(0xC79BF5u, 0x8FB8FFu))));

    public static Place LastGate => Retreat(1407, "The Last Gate",
        new(0x101430, 0x6A78B8, 0xFFF0C0, 0x34406E, 0x262E56, 0x4A5A90, 0x20243E, 0x5A6A98, 0x424E78, 0xE0D0A0, 0x1C2040, [0xFFE08A, 0xFFFFFF]),
        (brush, x, foot, _) =>
        {
            Buildings.Castle(brush, x, foot, 330, Rgb(0x4A5688), Rgb(0xD8B060));
            // The arch shares the castle's x and foot and comes second, so it stands in front of
            // the walls as their gate.
            Buildings.Arch(brush, x, foot, Rgb(0xD8C8A0), Rgb(0xFFE8A0));
        },
        (brush, x, foot, size) => Buildings.Column(brush, x, foot, size * 1.2f, Rgb(0xC8BC98), brush.Any(true, false)));

    /// <summary>
    /// The columns use the altar's stone, slightly darker, so that scenery and landmark belong
    /// together.
    /// </summary>
    static Place AltarLand(int id, string name, Palette c, uint stone, uint light) => Retreat(id, name, c,
        (brush, x, foot, _) => Altar(brush, x, foot, Rgb(stone), Rgb(light)),
        (brush, x, foot, size) => Buildings.Column(brush, x, foot, size * 1.1f, Rgb(stone).Darker(0.08f), brush.Any(true, false)));

    /// <summary>Steps between two columns, and the light that stands over them.</summary>
    static void Altar(Brush brush, float x, float foot, SKColor stone, SKColor light)
    {
        // The light's centre lies 230 above the foot and the steps end at 120, so the bright disc,
        // 62 in radius, hovers 48 above them. It is painted first, and the steps cover the lower
        // part of its glow.
        const float step = 30, high = 230;
        brush.Canvas.DrawCircle(x, -foot - high, 190, Fill(Round(x, -foot - high, 190, light, light.WithAlpha(90), light.WithAlpha(0))));
        brush.Canvas.DrawCircle(x, -foot - high, 62, Fill(light.Lighter(0.5f)));
        for (int i = 0; i < 4; i++)
        {
            // Half the width shrinks by 38 a step: 200, 162, 124, 86. A fifth step would still
            // have 48, but the disc would then hang just 18 above it.
            float half = 200 - 38 * i;
            brush.Solid(new SKRect(x - half, -foot - (i + 1) * step, x + half, -foot - i * step), stone.Darker(i % 2 * 0.07f), 6);
        }
        // At 250 from the middle the columns stand clear of the lowest step, which ends at 200.
        foreach (float side in (float[])[-250, 250]) Buildings.Column(brush, x + side, foot, 210, stone);
    }

    /// <summary>Twigs on a stone, and two eggs that look down.</summary>
    static void Nest(Brush brush, float x, float foot, float size)
    {
        // The whole nest is measured in this half width, so it scales with size: 100 gives 36.
        float half = size * 0.36f;
        brush.Stone(x, foot, half * 0.9f, Rgb(0x9A98A8));
        // The eggs come before the twigs, which then cover their lower ends and make them sit
        // inside the nest.
        foreach (float side in (float[])[-0.35f, 0.3f])
            brush.Canvas.DrawOval(x + side * half, -foot - half * 1.05f, half * 0.26f, half * 0.36f, Fill(Rgb(0xDDF0FF)));
        // Four flat ovals rise from 0.62 to 0.92 of the half width and grow slightly wider, in two
        // alternating browns.
        for (int i = 0; i < 4; i++)
            brush.Canvas.DrawOval(x, -foot - half * (0.62f + i * 0.1f), half * (0.9f + i * 0.03f), half * 0.13f, Fill(Rgb(i % 2 == 0 ? 0x7A5438u : 0x98704Au)));
    }
}
