/*
 * Paints the halls of a ruin and the chamber at its heart. The five halls share one painter, Ruin,
 * and differ only in number, name and four colours, so a change there shows in each of them.
 * HeartOfRuin goes another way: it hands Retreat a set of colours and two callbacks that draw
 * crystals and columns at the spots they are given.
 */
using Realm.Content.Drawing;
using SkiaSharp;
using static Realm.Content.Drawing.Paint;

namespace Realm.Content.Recipes.Scenery;

// The blood ruin: five halls, each deeper and redder than the last, and the heart below them.
static partial class Places
{
    public static Place ThirstyHalls => Ruin(1046, "The Thirsty Halls", 0xA88A78, 0xFFB070, 0x3A2030, 0x8A4A48);
    public static Place PaleStair => Ruin(1047, "The Pale Stair", 0xC8C0C8, 0xF0B0C0, 0x3A3450, 0x9A8098);
    public static Place IronNave => Ruin(1048, "The Iron Nave", 0x7A7484, 0xFF8A4A, 0x241C2C, 0x6A3A38);
    public static Place DrownedCrypt => Ruin(1049, "The Drowned Crypt", 0x6A8488, 0xF06A7A, 0x14242E, 0x3A5058);
    public static Place FirstHeart => Ruin(1050, "The First Heart", 0x8A5058, 0xFF4A5A, 0x28080F, 0x8A2030);

    public static Place HeartOfRuin => Retreat(1051, "The Heart of the Ruin",
        new(0x2E0C18, 0xB83A44, 0xFFC0A0, 0x7A3040, 0x5A2434, 0x8A3A44, 0x3A1820, 0x7A4A50, 0x5A343C, 0xB8807A, 0x2A1018, [0xFF5A6A, 0xFFB08A]),
        (brush, x, foot, _) => Buildings.Crystals(brush, x, foot, 280, Rgb(0xF03A4A)),
        (brush, x, foot, size) =>
        {
            if (brush.Any(true, false)) Buildings.Column(brush, x, foot, size * 1.1f, Rgb(0x9A6A68), true);
            else Buildings.Crystals(brush, x, foot, size * 0.5f, Rgb(0xE8384A));
        }, pools: 0xB01E34);

    /// <summary>
    /// The glow colours the disc in the sky and the crystals; dark and haze are the two ends of the
    /// sky, and haze returns in the arches.
    /// </summary>
    static Place Ruin(int id, string name, uint stone, uint glow, uint dark, uint haze) => new(id, name, 1900 + Margin, (brush, layer, width) =>
    {
        SKColor wall = Rgb(stone), light = Rgb(glow);
        switch (layer)
        {
            case Layer.Sky:
                brush.Sky(new(0, -Height - 60, width, -300), Rgb(dark), Rgb(dark).Lighter(0.08f), Rgb(haze));
                brush.Sun(width * 0.46f, 600, 74, light);
                for (float x = 60; x < width; x += 210) Buildings.Arch(brush, x, 410, wall.Darker(0.45f), Rgb(haze));
                break;
            case Layer.Middle:
                // The step is drawn anew after each column, so the gaps vary between 200 and 300.
                for (float x = 120; x < width; x += brush.Any(200f, 300f)) Buildings.Column(brush, x, 350, brush.Any(190f, 280f), wall.Darker(0.2f), brush.Any(true, false));
                break;
            default:
                Grounds.Plaza(brush, wall, light.Darker(0.5f), Rgb(dark), width);
                // With a width of 1900 + Margin the torches stand at 260, 690, 1120 and 1550, each
                // with its crystals or monolith 190 further on.
                for (float x = 260; x < width - Margin; x += 430)
                {
                    Buildings.Torch(brush, x, Grounds.Far - 20);
                    if (brush.Any(true, false)) Buildings.Crystals(brush, x + 190, Grounds.Far - 16, 70, light);
                    else Heights.Monolith(brush, x + 190, Grounds.Far - 18, wall.Lighter(0.1f), light);
                }
                Barricade(brush, width, wall);
                break;
        }
    });
}
