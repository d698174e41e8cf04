using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Realm.Game.Common.Util;

// The lists that table columns hold as text. Brackets are taken off more or less strictly: the tables have grown with it.
public static partial class StringUtils
{
    static string Trim(string str) => str.TrimStart('[').TrimEnd(']');
    static string Strip(string str) => str.Replace("[", "").Replace("]", "");
    static string Unblank(string str) => str.Replace(" ", "");
    static string[] Pieces(string str, char separator) => str.Split(separator, StringSplitOptions.RemoveEmptyEntries);
    static int Int(string piece) => int.Parse(piece, CultureInfo.InvariantCulture);

    /// <summary>"[a,b]" to "a,b".</summary>
    public static string GetValueString(string str) => Trim(Unblank(str));

    /// <summary>"[a,b,c]" to a, b and c.</summary>
    public static string[] GetValueListFromString(string str, char separator = ',') => Pieces(Unblank(Trim(str)), separator);

    /// <summary>"[[a,b],[c,d]]" to "a,b" and "c,d".</summary>
    public static string[] GetValueListFromString1(string str) => Trim(str).Replace("],[", "^").Split('^');

    /// <summary>"[[a,b],[c,d]]" to "[a,b]" and "[c,d]]": the last piece keeps the outer bracket.</summary>
    public static string[] GetValueListFromString2(string str) => Outer(str, 1);
    public static string[] GetValueListFromString3(string str) => Outer(str, 2);
    public static string[] GetValueListFromString4(string str) => Outer(str, 3);

    static string[] Outer(string str, int levels)
    {
        string close = new(']', levels), open = new('[', levels);
        return str[1..].Replace($"{close},{open}", $"{close}-{open}").Split('-');
    }

    /// <summary>A colon in the data separates, too.</summary>
    public static string[] SplitVoString(string str, string delimiter) => Pieces(Trim(Unblank(str)).Replace(delimiter, ":"), ':');

    /// <summary>"[[a,b],[c,d]]" to "a,b" and "c,d".</summary>
    public static string[] GetValueCost(string str) => [.. SplitVoString(str, "],").Select(Trim)];

    /// <summary>The smallest first and the largest second number of "[[min,max],…]".</summary>
    public static void GetAttrRange(string str, out int attrMin, out int attrMax)
    {
        attrMin = attrMax = 0;
        var ranges = SplitVoString(GetValueString(str), "],[").Select(piece => piece.Split(',')).ToList();
        if (ranges.Count == 0)
            return;
        attrMin = ranges.Min(range => Int(Trim(range[0])));
        attrMax = ranges.Max(range => Int(Trim(range[1])));
    }

    /// <summary>The middle numbers of "[{weight,id,count},…]".</summary>
    public static string[] GetMonsterList(string str) => [.. MonsterEntry().Matches(Unblank(str)).Select(match => match.Groups[1].Value)];

    /// <summary>"[1,2,3]" to numbers.</summary>
    public static int[] GetArrayStringToInt(string str) => [.. Pieces(Strip(str), ',').Select(Int)];

    /// <summary>As <see cref="GetArrayStringToInt"/>, but a text of fewer than three characters, such as "0", is an empty list.</summary>
    public static int[] GetStringToInt(string? str) => str is null or { Length: < 3 } ? [] : [.. Pieces(Trim(Unblank(str)), ',').Select(Int)];

    public static uint[] GetStringToUInt(string str) => [.. Pieces(Strip(Unblank(str)), ',').Select(piece => uint.Parse(piece, CultureInfo.InvariantCulture))];

    /// <summary>"[[1,2],[3,4]]" to rows of numbers.</summary>
    public static int[][] GetArrayStringToInt2(string str) => [.. Rows(str).Select(GetArrayStringToInt)];

    public static uint[][] GetArrayStringToUInt2(string str) => [.. Rows(str).Select(GetStringToUInt)];

    /// <summary>Every row becomes an entry of its own: callers read entry k, row 0.</summary>
    public static int[][][] GetArrayStringToInt3(string str) => [.. Rows(str).Select(GetArrayStringToInt2)];

    static string[] Rows(string str) => str.Split("],[", StringSplitOptions.RemoveEmptyEntries);

    /// <summary>"[key,[keyA,valueA],[keyB,valueB]]".</summary>
    public static SingleKeyAndKeyPairArrayData GetSingleKeyAndKeyPairArrayString(string str)
    {
        var result = new SingleKeyAndKeyPairArrayData();
        if (KeyAndPairs().Match(str) is not { Success: true } match)
            return result;
        result.key = match.Groups[1].Value;
        foreach (string piece in SplitVoString(GetValueString(match.Groups[2].Value), "],["))
            if (Pieces(piece, ',') is [var key, var value, ..])
                result.kvList.Add(new(key, value));
        return result;
    }

    /// <summary>"[{key,keyA,valueA,keyB,valueB},{key,…}]"; a last key without a value is left out.</summary>
    public static List<SingleKeyAndKeyPairArrayData> GetGetSingleKeyAndKeyPairArrayList(string str)
    {
        var list = new List<SingleKeyAndKeyPairArrayData>();
        foreach (string group in str.Replace("[{", "").Replace("}]", "").Replace("},{", "^").Split('^'))
        {
            string[] pieces = Strip(group).Split(',');
            var data = new SingleKeyAndKeyPairArrayData { key = pieces[0] };
            for (int i = 1; i + 1 < pieces.Length; i += 2)
                data.kvList.Add(new(pieces[i], pieces[i + 1]));
            list.Add(data);
        }
        return list;
    }

    /// <summary>The ids of a JSON list of [id, count, weight], without those of weight 0 unless asked for.</summary>
    public static uint[]? GetIntArrayFromJson3(string json, bool includeZeroProb, bool uniq)
    {
        using var document = JsonDocument.Parse(json);
        if (document.RootElement is not { ValueKind: JsonValueKind.Array } list || list.GetArrayLength() == 0)
            return null;
        var ids = list.EnumerateArray().Where(entry => includeZeroProb || entry[2].GetInt32() != 0).Select(entry => entry[0].GetUInt32());
        return [.. uniq ? ids.Distinct() : ids];
    }

    [GeneratedRegex(@"\{[0-9]+,([0-9]+),[0-9]+\}")]
    private static partial Regex MonsterEntry();

    [GeneratedRegex(@"\[(\w+),(\[.*\])+\]")]
    private static partial Regex KeyAndPairs();
}

/// <summary>A key with the pairs that stand behind it.</summary>
public sealed class SingleKeyAndKeyPairArrayData
{
    public string? key;
    public List<KeyValuePair<string, string>> kvList = [];
}
