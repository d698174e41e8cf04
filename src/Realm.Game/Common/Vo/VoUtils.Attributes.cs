/*
 * Looks up an attribute's name and percent flag by id in the SysAttributeName table and builds
 * display texts from them, and adds up attributes kept as rows, maps or pairs. The formatting
 * methods ask IsPercent first, then go on to GetPercentAttr or to a grouped number. RoleAttrFormat
 * is the fullest form, with name, separator and colours; GetAttrValueStr calls it for the bare
 * value. The merging methods change the collection they are given, so hand them one that may be
 * changed.
 */
using System.Globalization;

namespace Realm.Game.Common.Vo;

public enum AttrAddType { Fixed, Percent, RatioLv }

// Attributes as texts, and lists and maps of them. Percentages count in parts per ten thousand.
public static partial class VoUtils
{
    public static string GetRoleAttr(int type) => BaseDataMgr.instance.GetDataById<SysAttributeName>((uint)type)?.name ?? "";

    public static bool IsPercent(int type) => BaseDataMgr.instance.GetDataById<SysAttributeName>((uint)type) is { is_precent: true };

    /// <summary>The values that a bulk change of attributes leaves alone: full HP and what the actor has now.</summary>
    public static bool IsNotReset(int id) => (PropertyConst)id is
        PropertyConst.hp or PropertyConst.hp_cur or PropertyConst.mp_cur or PropertyConst.cur_force or PropertyConst.cur_element_strength;

    /// <summary>
    /// Whole multiples of 100 % drop the decimals, the rest keep one or two: 20000 gives 200%, 1250
    /// gives 12.5% and 1255 gives 12.55%.
    /// </summary>
    public static string GetPercentAttr(ulong value)
    {
        if (value % 10000 == 0) return value / 100 + "%";
        return (value / 100f).ToString(value % 10 != 0 ? "0.00" : "0.0") + "%";
    }

    /// <summary>A percentage when the key says so, or is 0.</summary>
    public static string GetAttr(ulong value, ulong key) => key == 0 || IsPercent((int)key) ? GetPercentAttr(value) : value.ToString("N0");

    /// <summary>
    /// Key 0 gets no special treatment here: the table alone decides, unlike in the overload with a
    /// ulong key.
    /// </summary>
    public static string GetAttr(ulong value, PropertyConst key) => IsPercent((int)key) ? GetPercentAttr(value) : value.ToString("N0");

    public static string GetAttr5(uint prop, uint val) => GetAttr(val, (PropertyConst)prop);

    public static void GetAttr4(int[] attr, out string name, out string val)
    {
        name = PlayerConst.getPropertyNameById(attr[0], false);
        // A negative percentage shows as 0, because GetPercentAttr takes only unsigned values; a
        // plain number keeps its sign.
        val = IsPercent(attr[0]) ? GetPercentAttr((ulong)Math.Max(0, attr[1])) : attr[1].ToString("N0");
    }

    public static void GetAttr3(uint[] attr, out string name, out string val)
    {
        name = PlayerConst.getPropertyNameById((int)attr[0], false);
        val = GetAttr5(attr[0], attr[1]);
    }

    /// <summary>
    /// The table's percent flag wins over the kind, which counts only for the other attributes; a
    /// kind outside 0 to 2 then gives an empty text.
    /// </summary>
    public static string GetAttrValue(int propertyType, int type, ulong value)
    {
        if (IsPercent(propertyType)) return GetPercentAttr(value);
        return type switch
        {
            0 => value.ToString("N0"),
            1 or 2 => GetPercentAttr(value),
            _ => "",
        };
    }

    /// <summary>Name and value of a row [attribute, value, kind].</summary>
    public static string GetAttrStr(uint[] attr) => GetRoleAttr((int)attr[0]) + "：" + GetAttrValue((int)attr[0], (int)attr[2], attr[1]);

    /// <summary>
    /// Answers the value without its name. RatioLv widens to ulong before it multiplies by the
    /// level, so 3,000,000 at level 2,000 gives 6,000,000,000, which a uint could not hold.
    /// </summary>
    public static string GetAttrValueStr(AttrAddType type, uint value, uint lv, int property) => type switch
    {
        AttrAddType.Fixed => RoleAttrFormat(property, value, false, false),
        AttrAddType.Percent => GetPercentAttr(value),
        AttrAddType.RatioLv => RoleAttrFormat(property, (ulong)value * lv, false, false),
        _ => "",
    };

    /// <summary>The hit rate shows 100 % more than it stores when <paramref name="needHitBase"/> asks for it.</summary>
    public static string RoleAttrFormat(int type, ulong value, bool useColorFormat = true, bool needAttrName = true, bool needHitBase = false,
        string separator = "：", string color1 = "", string color2 = "", bool needSpace = false)
    {
        // Plain numbers are shortened before they are grouped. The hit rate gets its extra 10000
        // only if the table marks it as a percentage: a stored 500 then shows 105.0%.
        string text = !IsPercent(type) ? GetStringValue(value).Grouped()
            : GetPercentAttr(needHitBase && type == (int)PropertyConst.hit ? value + 10000 : value);
        string name = needAttrName ? GetRoleAttr(type) + separator : "";
        return useColorFormat ? ColorUtils.SetTextColor(name, text, color1, color2) : name + text;
    }

    public static string RoleAttrFormat(BaseRoleVo roleVo, int type, bool useColorFormat) =>
        RoleAttrFormat(type, roleVo.GetAttrValueById(type), useColorFormat, true, true, "：", ColorConst.Color4_format, ColorConst.Color1_format, true);

    public static string RoleAttrFormat1(int type, ulong value) => string.Format(Word("Language.Format1"), GetRoleAttr(type), value);

    /// <summary>What a percentage over all of a pet's attributes raises.</summary>
    public static int getAttrIsPercentProperty(int type) => (int)((PropertyConst)type switch
    {
        PropertyConst.pet_total_att_per => PropertyConst.att,
        PropertyConst.pet_total_def_per => PropertyConst.def,
        _ => PropertyConst.hp,
    });

    /// <summary>
    /// Fifteen digits round away the tail that the double product may leave, and decimals appear
    /// only where needed: 1234 gives 12.34% and 500 gives 5%.
    /// </summary>
    public static string Uint2PercentString(uint value) => (value * 0.0001 * 100).ToString("G15", CultureInfo.InvariantCulture) + "%";

    // Rows and maps

    public static List<uint[]> MergeAttr(List<uint[]>? list, uint type, uint value)
    {
        list ??= [];
        // Adds to the known row's own array, so whoever else holds that row sees the new sum. For
        // a null list only the returned one holds the result.
        if (list.Find(row => row[0] == type) is { } known) known[1] += value;
        else list.Add([type, value]);
        return list;
    }

    public static Dictionary<uint, uint> MergeAttrByKeyVal(uint key, uint val, Dictionary<uint, uint> map)
    {
        map[key] = map.GetValueOrDefault(key) + val;
        return map;
    }

    public static void MergeAttr(Dictionary<uint, uint>? src, Dictionary<uint, uint> map)
    {
        if (src == null) return;
        foreach (var (key, val) in src) MergeAttrByKeyVal(key, val, map);
    }

    public static void MergeAttrByArr(uint[][] rows, Dictionary<uint, uint>? map)
    {
        if (map == null) return;
        foreach (var row in rows)
            if (row.Length >= 2) MergeAttrByKeyVal(row[0], row[1], map);
    }

    /// <summary>Appends the rows; equal ids stay apart.</summary>
    public static void MergeAttrByArr(uint[][] rows, List<PKeyValue>? list)
    {
        if (list == null) return;
        foreach (var row in rows)
            if (row.Length >= 2) list.Add(new PKeyValue { key = row[0], val = row[1] });
    }

    /// <summary>
    /// Builds a new map, empty for null, so later merging leaves the source alone.
    /// </summary>
    public static Dictionary<uint, uint> FormatAttr(Dictionary<int, int>? map) => map?.ToDictionary(pair => (uint)pair.Key, pair => (uint)pair.Value) ?? [];

    public static Dictionary<int, int> RevertFormatAttr(Dictionary<uint, uint>? map) => map?.ToDictionary(pair => (int)pair.Key, pair => (int)pair.Value) ?? [];

    public static ulong[][] GetUlongByUint(uint[][] rows) => Array.ConvertAll(rows, row => Array.ConvertAll(row, value => (ulong)value));

    public static ulong GetAttrById(List<PKeyValue64> list, uint p) => list.Find(pair => pair.key == p)?.val ?? 0;

    /// <summary>
    /// Changes the first matching pair itself rather than replacing it; a list that shares the
    /// pair, such as one from CloneList, changes with it.
    /// </summary>
    public static void SetAttrById(List<PKeyValue64> list, uint p, ulong value)
    {
        if (list.Find(pair => pair.key == p) is { } known) known.val = value;
        else list.Add(new PKeyValue64 { key = p, val = value });
    }

    public static List<T>? CloneList<T>(List<T>? list) => list == null ? null : [.. list];
}
