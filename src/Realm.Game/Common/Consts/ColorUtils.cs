namespace Realm.Game.Common.Consts;

/// <summary>Colours of qualities and ranks, and texts in them.</summary>
public static class ColorUtils
{
    // By quality - 1.
    public static readonly string[] ColorStrings =
    [
        ColorConst.LOW, ColorConst.GREEN, ColorConst.BLUE, ColorConst.PURPLE, ColorConst.ORANGE, ColorConst.ORANGE, ColorConst.ORANGE,
        ColorConst.ORANGE, ColorConst.ORANGE, ColorConst.RED, ColorConst.PINK,
    ];

    public static readonly Color32[] colors =
    [
        ColorConst.LOW_COLOR, ColorConst.GREEN_COLOR, ColorConst.BLUE_COLOR, ColorConst.PURPLE_COLOR, ColorConst.ORANGE_COLOR,
        ColorConst.ORANGE_COLOR, ColorConst.ORANGE_COLOR, ColorConst.ORANGE_COLOR, ColorConst.ORANGE_COLOR, ColorConst.RED_COLOR,
        ColorConst.PINK_COLOR,
    ];

    // By colour index, 0 to 6.
    public static readonly Color32[] QUALITY_COLOR =
    [
        ColorConst.LOW_COLOR, ColorConst.GREEN_COLOR, ColorConst.BLUE_COLOR, ColorConst.PURPLE_COLOR, ColorConst.ORANGE_COLOR,
        ColorConst.RED_COLOR, ColorConst.PINK_COLOR,
    ];

    public static readonly string[] QUALITY_COLOR_1 =
        [ColorConst.LOW, ColorConst.GREEN, ColorConst.BLUE, ColorConst.PURPLE, ColorConst.ORANGE, ColorConst.RED, ColorConst.PINK];

    public static readonly string[] QUALITY_COLOR_FORMAT = [.. QUALITY_COLOR_1.Select(prefix => prefix + "{0}[-]")];
    public static readonly string[] MonsterAtlasColorStrings = [.. QUALITY_COLOR_1];

    public static string GetColorText(string color, string text) => color + text + "[-]";

    public static string GetEquipColor(int type, string text) => GetColorText(ColorStrings[Math.Clamp(type, 1, ColorStrings.Length) - 1], text);

    public static string GetMonsterAtlasColor(int type, string text) =>
        GetColorText(MonsterAtlasColorStrings[Math.Clamp(type, 1, MonsterAtlasColorStrings.Length) - 1], text);

    public static string GetGoodsColorName(SysItemVo vo) => GetEquipColor(vo.color, vo.name);

    public static string GetColorLanguage(int color, bool needColor)
    {
        string word = LanguageManager.GetWord(color switch
        {
            0 or 1 => "ColorUtils_100",
            2 => "ColorUtils_200",
            3 => "ColorUtils_300",
            4 => "ColorUtils_400",
            5 => "ColorUtils_500",
            7 => "ColorUtils_700",
            _ => "ColorUtils_600",
        });
        return needColor ? GetEquipColor(color, word) : word;
    }

    public static string GetMonsterAtlasColorLanguage(int color) => GetMonsterAtlasColor(color, GetColorLanguage(color, false));

    public static string GetRoleRebornColorText(byte reborn) => GetEquipColor(reborn + 1, reborn + Word("ColorUtils_800"));

    public static Color32 GetColor(int r, int g, int b) => new((byte)r, (byte)g, (byte)b);

    public static string BuildRankColorContent(string content, int rank) => rank switch
    {
        1 => ColorConst.OrangeText(content),
        2 => ColorConst.PurpleText(content),
        3 => ColorConst.BlueText(content),
        _ => ColorConst.Color2Text(content),
    };

    /// <summary>A name and its value, each in its format; an empty format stands for the usual brown.</summary>
    public static string SetTextColor(string str1, string str2, string color1, string color2) =>
        string.Format(color1 == "" ? ColorConst.Color2_format : color1, str1) + string.Format(color2 == "" ? ColorConst.Color1_format : color2, str2);

    /// <summary>Colours a name by rank, 1 to 10; white for any other.</summary>
    public static void SetEqNameColor(UILabel label, int rank) => label.color = rank is >= 1 and <= 10 ? colors[rank - 1] : colors[0];
}
