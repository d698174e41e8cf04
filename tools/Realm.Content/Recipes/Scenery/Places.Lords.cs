using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// Where the lords of the land are challenged, and the road on which one loses what was won there.
static partial class Places
{
    public static Place LordsCourt => new(1151, "The Court of Lords", 2900 + Margin, Court);

    /// <summary>Robbers' Mile: a road through the night, with a lantern behind every other tree.</summary>
    public static Place RobbersMile => Retreat(1152, "Robbers' Mile",
        new(0x1C2A5A, 0x5A78B8, 0xF4F0D0, 0x3A4A86, 0x2E3F74, 0x2A6A6E, 0x2E2A44, 0x4A7A8A, 0x34607A, 0x9A94B0, 0x262A48, [0xFFE08A, 0x8FE0FF]),
        (brush, x, foot, _) => Buildings.Castle(brush, x, foot, 210, Rgb(0x5A5E98), Rgb(0x8A4A78)),
        (brush, x, foot, size) =>
        {
            brush.Tree(x, foot, size, Rgb(brush.Any(0x2A6A6Eu, 0x3A5A8Au)), Rgb(0x2E2A44));
            if (brush.Any(true, false)) Buildings.Lantern(brush, x + size * 0.55f, foot);
        });

    /// <summary>A paved court at dusk: pillars with the colours of the lords between them, and their castle behind.</summary>
    static void Court(Brush brush, Layer layer, float width)
    {
        var c = Sunny with { SkyTop = 0x3A2C72, SkyLow = 0xFFA878, Sun = 0xFFE8B0, FarHills = 0x7A6AA8, Trunk = 0x4A3450 };
        uint[] cloths = [0xC8384A, 0x3F62C8, 0xE0A83C];
        SKColor stone = Rgb(0xC4B4CC);
        switch (layer)
        {
            case Layer.Sky:
                Heaven(brush, c, width, 0.62f);
                Peak(brush, width * 0.2f, 420, Rgb(0x8A74B4), Rgb(0xFFD8C8));
                Buildings.Castle(brush, width * 0.42f, 424, 330, Rgb(0xB8A0C8), Rgb(0x9A3A5A));
                brush.Hills(0, width, 200, Brush.Rolling(424, 14, 560, 81), Rgb(c.FarHills), Rgb(c.FarHills).Lighter(0.3f));
                break;
            case Layer.Middle:
                for (float x = 60; x < width; x += brush.Any(110, 190)) brush.Pine(x, 348, brush.Any(110, 150), Rgb(0x5A4A8A), Rgb(c.Trunk));
                break;
            default:
                Grounds.Plaza(brush, stone, Rgb(0x8A6AA8), Rgb(0x3E2E52), width);
                int colour = 0;
                for (float x = 240; x < width - Margin - 120; x += 300)
                {
                    Buildings.Column(brush, x, Grounds.Far - 14, 230, stone.Lighter(0.12f));
                    Pennant(brush, x + 128, Grounds.Far - 16, Rgb(cloths[colour++ % cloths.Length]));
                    Buildings.Torch(brush, x + 226, Grounds.Far - 24);
                }
                Gates(brush, width, stone, null, Rgb(0xE8B04A));
                break;
        }
    }
}
