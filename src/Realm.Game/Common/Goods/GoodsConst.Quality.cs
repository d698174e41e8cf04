/*
 * Turns the quality of goods into a colour, and that into frames, tips art, names and text markup.
 * Lookups by colour first pass the quality through GetColorIndex, which folds it to 0 to 6.
 * ConvertColorFormat, ConvertColor and the GetNameColor pair index their tables by the quality
 * itself, less one, so 5 to 9 stay apart there. Lookups by goods id read the quality from the item
 * or equipment row first.
 */
namespace Realm.Game.Common.Goods;

/// <summary>
/// The numbers equal GetColorVal, the colour index plus one, and their order is the rank by which
/// IsGT and its siblings compare.
/// </summary>
public enum ItemColorType { WHITE = 1, GREEN, BLUE, PURPLE, ORANGESS, REDS, GOLD }

// Qualities, 1 to 11, and what they look like. Five of them share orange, so that there are seven colours.
public static partial class GoodsConst
{
    /// <summary>Frames of item cells by colour; the same name with "_1" is the background.</summary>
    public static readonly string[] FRANE_ITEM =
        ["frame_item_W", "frame_item_G", "frame_item_B", "frame_item_P", "frame_item_O", "frame_item_R", "frame_item_Y"];
    /// <summary>The second style of frames; colours beyond the end take the last one.</summary>
    public static readonly string[] FRANE_ITEM2 = ["rc_ditu1", "rc_ditu1", "rc_ditu2", "rc_ditu3", "rc_ditu"];
    /// <summary>
    /// One entry for each colour index; GetTipsFloor does not check the bounds, so a shorter table
    /// would throw for the high colours.
    /// </summary>
    public static readonly string[] Tips_Floor = ["tips_bai", "tips_lv", "tips_lan", "tips_zi", "tips_cheng", "tips_hong", "tips_huang"];
    public static readonly string[] Tips_Box = ["tips_bk", "tips_ck", "tips_hk", "tips_jk", "tips_tsk"];

    static readonly Color32 grey = new(128, 128, 128);

    /// <summary>The colour, 0 to 6, of a quality; white for one that does not exist.</summary>
    public static int GetColorIndex(int color) => color switch
    {
        >= 1 and <= 4 => color - 1,
        >= 5 and <= 9 => 4,
        10 => 5,
        11 => 6,
        _ => 0,
    };

    /// <summary>
    /// Quality 7 gives index 4 and so 5, ORANGESS; a quality outside 1 to 11 gives 1, WHITE.
    /// </summary>
    public static int GetColorVal(int color) => GetColorIndex(color) + 1;
    public static ItemColorType GetColorType(int color) => (ItemColorType)GetColorVal(color);

    /// <summary>
    /// These compare colours and not qualities: 9 is not greater than ORANGESS, because 5 to 9 are
    /// all orange, while 10 is.
    /// </summary>
    public static bool IsGT(int color, ItemColorType colorType) => GetColorType(color) > colorType;
    public static bool IsGTE(int color, ItemColorType colorType) => GetColorType(color) >= colorType;
    public static bool IsLT(int color, ItemColorType colorType) => GetColorType(color) < colorType;
    public static bool IsLTE(int color, ItemColorType colorType) => GetColorType(color) <= colorType;
    public static bool IsEQ(int color, ItemColorType colorType) => GetColorType(color) == colorType;
    public static bool IsNEQ(int color, ItemColorType colorType) => GetColorType(color) != colorType;

    // Art of the tips panel

    public static string GetTipsFloor(int color) => Tips_Floor[GetColorIndex(color)];
    public static string GetTipsBox(int color, bool ShowMaxBox) => Tips_Box[0];
    /// <summary>
    /// Reads the quality directly; 1 to 3 and unknown ones give 0.
    /// </summary>
    public static int GetTipsEffectId(int color) => color switch { 4 => 10476, >= 5 and <= 9 => 10477, 10 => 10478, 11 => 10479, _ => 0 };

    // Names of qualities

    [TextKeys("GoodsConst_", 1400, 2200, 100)]
    public static string GetColorName2(int color) => color is >= 1 and <= 9 ? LanguageManager.GetWord("GoodsConst_" + (1300 + color * 100)) : "";

    /// <summary>
    /// Takes a colour index and no quality: 4 reads key 2700. Out of range it gives an empty text
    /// and asks for no key.
    /// </summary>
    [TextKeys("GoodsConst_", 2300, 2900, 100)]
    public static string GetColorName3(int index) => index is >= 0 and <= 6 ? LanguageManager.GetWord("GoodsConst_" + (2300 + index * 100)) : "";
    public static string GetColorName4(int color) => GetColorName3(GetColorIndex(color));
    public static string GetColorName(int color) => "";

    // Colours and markup

    public static Color32 GetColor(int color) => ColorUtils.QUALITY_COLOR[GetColorIndex(color)];
    public static string GetColor1(int color) => ColorUtils.QUALITY_COLOR_1[GetColorIndex(color)];
    /// <summary>
    /// The index is used unchecked, so it must already lie within the table; GetNormalColor clamps
    /// instead.
    /// </summary>
    public static string GetQualityColorFormatByIndex(int Index) => ColorUtils.QUALITY_COLOR_FORMAT[Index];
    public static string GetQualityColorFormat(int color) => ColorUtils.QUALITY_COLOR_FORMAT[GetColorIndex(color)];

    /// <summary>The format of a colour grade, which is an index and no quality.</summary>
    public static string GetNormalColor(int color) => ColorUtils.QUALITY_COLOR_FORMAT[Math.Clamp(color, 0, ColorUtils.QUALITY_COLOR_FORMAT.Length - 1)];

    public static string GetItemColorName(string name, int color) => ColorUtils.GetColorText(GetColor1(color), name);

    public static string ConvertColorFormat(int color, bool needHigh) => ColorUtils.ColorStrings[QualityIndex(color)];

    /// <summary>
    /// Out of range this gives grey, whereas ConvertColorFormat falls back on the nearest end of
    /// its table.
    /// </summary>
    public static Color32 ConvertColor(int color, bool needHigh) =>
        color >= 1 && color <= ColorUtils.colors.Length ? ColorUtils.colors[color - 1] : ColorConst.GRAY_COLOR;

    /// <summary>
    /// Quality 0 gives the first entry and too high a quality the last. GetNameColor also uses this
    /// index on ColorUtils.colors, which must therefore be at least as long as ColorStrings.
    /// </summary>
    static int QualityIndex(int color) => Math.Clamp(color, 1, ColorUtils.ColorStrings.Length) - 1;

    // Quality and colour of an id or a piece

    public static int GetGoodsColorInt(uint goodsId) => Item(goodsId)?.color ?? Equip(goodsId)?.color ?? 0;

    /// <summary>A piece that belongs to a suit has the suit's quality.</summary>
    public static int GetEquipColorInt(PGoods pGoods) =>
        BaseDataMgr.instance.GetDataById<SysEquipSuit>(pGoods.trans) is { color_last: [var color, ..] } ? color : Equip(pGoods.goodsId)?.color ?? 0;

    public static string GetGoods16Color(uint goodsId) => ConvertColorFormat((IsEquip(goodsId) ? Equip(goodsId)?.color : Item(goodsId)?.color) ?? 0, true);

    public static bool GetNameColor(uint goodsId, out string name, out Color32 color)
    {
        bool known = NameAndQuality(goodsId, out name, out int quality);
        color = known ? ColorUtils.colors[QualityIndex(quality)] : grey;
        return known;
    }

    public static bool GetNameColor(uint goodsId, out string name, out string color)
    {
        bool known = NameAndQuality(goodsId, out name, out int quality);
        color = known ? ColorUtils.ColorStrings[QualityIndex(quality)] : ColorConst.GRAY_STR;
        return known;
    }

    /// <summary>
    /// Items are searched before equipment. The return value is what tells an unknown id from a
    /// known one of quality 0, and both GetNameColor methods choose grey by it.
    /// </summary>
    static bool NameAndQuality(uint goodsId, out string name, out int quality)
    {
        var item = Item(goodsId);
        var equip = item == null ? Equip(goodsId) : null;
        name = item?.name ?? equip?.name ?? "";
        quality = item?.color ?? equip?.color ?? 0;
        return item != null || equip != null;
    }

    /// <summary>
    /// The result of the lookup can be dropped, since an unknown id has already set the colour to
    /// grey.
    /// </summary>
    public static Color32 GetColorById(uint goodsId)
    {
        GetNameColor(goodsId, out _, out Color32 color);
        return color;
    }
}
