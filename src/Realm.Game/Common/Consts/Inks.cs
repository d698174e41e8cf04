namespace Realm.Game.Common.Consts;

/// <summary>
/// The deep reds, greens and purples of <see cref="ColorConst"/> also come in the server's texts, so their values stay. They would sink
/// into our dark windows, and the pure colours of goods would glare out of them: writing shows each in a shade of the palette.
/// </summary>
public static class Inks
{
    const uint Red = 0xFF7070, Green = 0x5FDB7A, Purple = 0xE08CFF, Blue = 0x7FA8FF, Grey = 0x9AA3BD, Cream = 0xFFF1C9;
    const uint Sky = 0x6FC0F5, Orange = 0xFFAA55, Gold = 0xFFD84F, Quiet = 0xA9B5E0;
    const uint Amber = 0xA0520C, Leaf = 0x1F7A36, Brick = 0xB8261C, Lake = 0x24609E, Sepia = 0x7A6248, Brown = 0x402D27;
    const int MiddleGrey = 128;

    /// <summary>A label that is itself written in a dark colour stands on paper, where the deep shades are right and pale ones would vanish.</summary>
    public static Color32 Legible(Color32 ofLabel, Color32 ofSign) =>
        Math.Max(ofLabel.R, Math.Max(ofLabel.G, ofLabel.B)) < MiddleGrey ? Deeper(ofSign) : Lighter(ofSign);

    /// <summary>The palette's colours for writing, as ink.</summary>
    static Color32 Deeper(Color32 color) => (color.R << 16 | color.G << 8 | color.B) switch
    {
        0xFFE08A or 0xFFF1C9 or 0xFFC83D or 0xFFB35C => Color32.Rgb(Amber, color.A),
        0x7BE08F => Color32.Rgb(Leaf, color.A),
        0xFF8C8C => Color32.Rgb(Brick, color.A),
        0x8FD0FF => Color32.Rgb(Lake, color.A),
        0xA9B5E0 or 0xBEA98E or 0xBA926E or 0x9D7354 => Color32.Rgb(Sepia, color.A),
        0xFFFFFF => Color32.Rgb(Brown, color.A),
        _ => color,
    };

    static Color32 Lighter(Color32 color) => (color.R << 16 | color.G << 8 | color.B) switch
    {
        0xDB0606 or 0xFF0000 or 0xE1513B or 0xFF0B0B or 0xFF001E => Color32.Rgb(Red, color.A),
        0xFF2626 or 0xEF0000 or 0xFE0000 or 0xE81203 or 0xAF0B0B or 0xAF250A or 0xFA0000 => Color32.Rgb(Red, color.A),
        0xFF2D2D or 0xFF3E3E or 0xEE7474 => Color32.Rgb(Red, color.A),
        0x129F31 or 0x25A750 or 0x00CC2D or 0x00CC2E or 0x4E9C5F or 0x00C12A => Color32.Rgb(Green, color.A),
        0x179537 or 0x09C600 or 0x005914 or 0x25AF50 or 0x00FF00 or 0x00D124 or 0x00AF00 or 0x007D1C or 0x127D31 => Color32.Rgb(Green, color.A),
        0x25A050 or 0x15B218 or 0x2ECC51 or 0x6CCC5A or 0x6CD000 or 0x5CD85C or 0x39DC28 or 0x5DDC1A => Color32.Rgb(Green, color.A),
        0x60E263 or 0x7BD78F or 0x40ED66 or 0x63EB63 or 0x6EF345 or 0x3EFF3E or 0xB3EB63 => Color32.Rgb(Green, color.A),
        0x28241A or 0x62432D or 0xD6C2AE or 0xE1C9B0 or 0xD2CEB3 or 0xDACCBA or 0xFFEBBF or 0xFBF1DB or 0xFFF5DF => Color32.Rgb(Cream, color.A),
        0x402D27 or 0x402427 or 0x5B3818 or 0x62432B or 0x73230E or 0x9F4720 or 0x702203 or 0x8E4623 or 0x7E361A => Color32.Rgb(Cream, color.A),
        0x96612D or 0x96612B or 0x8E8E8E or 0xA9A9A9 or 0xAEAEAE or 0xBEBEBE => Color32.Rgb(Grey, color.A),
        0xBEA98E or 0xBA926E or 0x925D3C or 0x9D7354 or 0x925F3C or 0xAF9070 or 0xC0AB95 or 0xDDB575 => Color32.Rgb(Quiet, color.A),
        0xD248FA or 0xBA00FF or 0xAA07FF => Color32.Rgb(Purple, color.A),
        0x1F5EFF or 0x5D93E7 => Color32.Rgb(Blue, color.A),
        0x00AEEE or 0x007DFC => Color32.Rgb(Sky, color.A),
        0xFF7E00 or 0xB55114 or 0xFF8400 or 0xF78964 or 0xE49E7C or 0xF5A556 or 0xFBA25B or 0xFFBC35 or 0xFFBD7A or 0xECBA68 => Color32.Rgb(Orange, color.A),
        0xFDF901 or 0xFFEB04 or 0x804111 or 0xBD682F or 0xEFC31A or 0xF4CC24 or 0xFED600 or 0xFFD551 or 0xEEDF73 => Color32.Rgb(Gold, color.A),
        0xEFE05D or 0xFFDE6B or 0xFFDE7A or 0xFFDE7D or 0xFDE311 or 0xFFE25D or 0xFFE400 or 0xFFF550 or 0xFCFF25 => Color32.Rgb(Gold, color.A),
        0x757575 or 0x565656 or 0x7C7C7C or 0x434343 or 0x847769 or 0x675446 => Color32.Rgb(Grey, color.A),
        _ => color,
    };
}
