using System.Collections;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Realm.Game.Common.Util;

/// <summary>Small things that many features need: parsers and texts here, effects, flights and the screen in the other files.</summary>
public static partial class GameUtils
{
    public enum LogType { Debug, Warning, Error }

    /// <summary>A line of a count of messages.</summary>
    public record struct PackageVo(string key, int val)
    {
        public override readonly string ToString() => $"{key}={val}\n";
    }

    /// <summary>"x1-y1,x2-y2" to its four numbers.</summary>
    public static int[]? ParseRange(string? range) => string.IsNullOrEmpty(range) ? null : [.. range.Split(',').SelectMany(corner => corner.Split('-')).Select(Int)];

    /// <summary>"x,y" to its two numbers.</summary>
    public static int[]? ParsePoint(string? point) => string.IsNullOrEmpty(point) ? null : [.. point.Split(',').Select(Int)];

    public static void ParsePoint(out float x, out float y, string? value)
    {
        x = y = 0;
        if (string.IsNullOrEmpty(value))
            return;
        string[] parts = value.Split(',');
        (x, y) = (float.Parse(parts[0], CultureInfo.InvariantCulture), float.Parse(parts[1], CultureInfo.InvariantCulture));
    }

    static int Int(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    public static string[] GetLineString(string str) => str.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>What stands between the last slash and the last dot; nothing when one of them is missing.</summary>
    public static string? GetFileName(string? url)
    {
        int slash = url?.LastIndexOf('/') ?? -1, dot = url?.LastIndexOf('.') ?? -1;
        return slash < 0 || dot < slash ? null : url![(slash + 1)..dot];
    }

    public static string GetTexturePath(string assetName) => $"TextureTemp/texture/ui/texture/{assetName}";

    /// <summary>Any value with what is in it, for the log.</summary>
    public static string ToString(object? obj) => obj switch
    {
        null => "null",
        string text => text,
        IDictionary { Count: 0 } => "}",
        IDictionary pairs => $"{{{string.Join(',', pairs.Keys.Cast<object>().Select(key => $"{key}:{ToString(pairs[key])}"))}}}",
        ICollection { Count: 0 } => ")",
        ICollection items => $"({string.Join(',', items.Cast<object?>().Select(ToString))})",
        Vector3 at => string.Create(CultureInfo.InvariantCulture, $"({at.X},{at.Y},{at.Z})"),
        Vector2 at => string.Create(CultureInfo.InvariantCulture, $"({at.X},{at.Y})"),
        IFormattable value => value.ToString(null, CultureInfo.InvariantCulture),
        _ => obj.ToString() ?? "",
    };

    public static void Log(params object?[]? value)
    {
        if (value != null)
            MyDebug.Log(string.Join(',', value.Select(ToString)));
    }

    // Traces that are kept quiet: a script that looks for a fault can take their place.
    public static void Print(params object?[]? value) { }
    public static void PrintLocal(params object?[]? value) => Print(value);
    public static void PrintLocalError(params object?[]? value) => Print(LogType.Error, value);
    public static void PrintError(params object?[]? value) => Print(LogType.Error, value);
    public static void PrintWarning(params object?[]? value) => Print(LogType.Warning, value);
    public static void PrintMsg(string s) { }
    public static void RecordNetMsg(object? value) { }
    public static void StasticPackage(int n) { }

    public static string ListToString<T>(IEnumerable<T>? list, string split) => list == null ? "" : string.Join(split, list);

    /// <summary>"Rope ×3,500 Gold": special gold is counted, other things are named first.</summary>
    public static string RewardToString(List<PKeyValue> list) => string.Join(',', list.Select(reward =>
        GoodsConst.GetItemName(reward.key, false) is var name && reward.key == GoodsConst.SPECIAL_GOLD_GOODS_ID ? $"{reward.val}{name}" : $"{name} ×{reward.val}"));

    /// <summary>The diamonds among some goods.</summary>
    public static int GetMoney(List<PGoodsSimple>? goods) => unchecked((int)(goods ?? [])
        .Where(entry => entry.id is GoodsConst.DIAM_GOODS_ID or GoodsConst.DIAM_GOODS_ID_VIP).Aggregate(0u, (sum, entry) => sum + (uint)entry.count));

    /// <summary>Seconds for which a speech of so many letters stays.</summary>
    public static int GetSpeakTime(int length) => length <= 50 ? 5 : 5 + (length - 50 + 4) / 5;

    public static string GetBubbleBg(uint bubble) => bubble == 0 ? "panel_Chat" : $"{bubble}";
    public static string GetChatBubbleBg(uint bubble, string? defaultBg) => bubble == 0 ? defaultBg ?? "zjm_ltqp" : $"{bubble}";

    public static List<T> ToList<T>(T[] arr) => [.. arr];

    // Slots in the order in which a set is shown.
    static readonly int[] shownSlots = [1, 2, 3, 10, 4, 6, 5, 8, 7];

    public static int GetEquipSortIdByPos(int pos) => Array.IndexOf(shownSlots, pos) is >= 0 and var rank ? rank + 1 : 10;
    public static int SortEquipListByPos(PGoods p1, PGoods p2) => GetEquipSortIdByPos(p1.equip[0].pos).CompareTo(GetEquipSortIdByPos(p2.equip[0].pos));

    public static void AddPath(List<PPath> list, ushort x, ushort y) => list.Add(new() { x = x, y = y });

    /// <summary>How a rider sits: the family of clips, by the kind of mount and the rider's sex.</summary>
    public static int GetRideActionType(int mountType, int sex) => (mountType, sex) switch
    {
        (1, _) => 1,
        (2, _) => 2,
        (3, 1) => 1,
        (3, _) => 3,
        (4, 1) => 3,
        (4, _) => 1,
        (5, _) => 3,
        _ => 0,
    };

    /// <summary>The digits above the lowest seven of a character's id are its server.</summary>
    public static bool IsSameServer(ulong userId) => userId / 10_000_000 == MeVo.instance.Id / 10_000_000;

    /// <summary>The checksum that the web login asks for.</summary>
    public static string GetMD5FromString(string content) => BuildMD5(MD5.HashData(Encoding.UTF8.GetBytes(content)));
    public static string BuildMD5(byte[] bytes) => Convert.ToHexStringLower(bytes);
}
