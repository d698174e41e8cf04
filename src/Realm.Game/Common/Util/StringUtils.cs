using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Realm.Game.Common.Util;

/// <summary>Small tests and changes of text.</summary>
public static partial class StringUtils
{
    public static bool isEmpty(string? param) => string.IsNullOrWhiteSpace(param);

    /// <summary>Two missing texts are not equal.</summary>
    public static bool isEquals(string? param1, string? param2) => param1 != null && param1 == param2;

    /// <summary>Tables write "0" where there is nothing.</summary>
    public static bool IsValidConfigParam(string? param) => !isEmpty(param) && param != "0";

    public static string GetNoSuffixString(string str) => str.LastIndexOf('.') is var dot && dot < 0 ? str : str[..dot];

    /// <summary>What follows the first separator, or everything when there is none.</summary>
    public static string RightString(string str, string sep) => str.IndexOf(sep, StringComparison.Ordinal) is var at && at < 0 ? str : str[(at + sep.Length)..];

    /// <summary>Cuts out what lies between the two marks; the first mark stays, the second goes.</summary>
    public static string removeMiddleString(string str, string left, string right)
    {
        int head = Math.Min(str.IndexOf(left, StringComparison.Ordinal) + 1, str.Length - 1);
        int tail = Math.Min(str.IndexOf(right, StringComparison.Ordinal) + 1, str.Length - 1);
        return str == "" ? "" : str[..head] + str[tail..];
    }

    public static string GetDecodeUrl(string url) =>
        url.Replace("&lt;", "<").Replace("&gt;", ">").Replace("&apos;", "'").Replace("&quot;", "\"").Replace("&amp;", "&");

    /// <summary>Length on screen, where an ideograph takes two places.</summary>
    public static int GetCharLength(string str)
    {
        int length = 0;
        foreach (char letter in str)
            length += letter is >= '\u4e00' and <= '\u9fff' ? 2 : 1;
        return length;
    }

    public static int Min(int a, int b, int c) => Math.Min(Math.Min(a, b), c);

    /// <summary>At most so many digits, and with a scale also a point and at most so many digits behind it.</summary>
    public static bool IsNumber(string s, int precision, int scale)
    {
        if (precision <= 0)
            return false;
        int point = scale > 0 ? s.IndexOf('.') : -1;
        string whole = point < 0 ? s : s[..point], rest = point < 0 ? "" : s[(point + 1)..];
        return whole.Length >= 1 && whole.Length <= precision && rest.Length <= Math.Max(0, scale) && whole.All(char.IsDigit) && rest.All(char.IsDigit);
    }

    /// <summary>
    /// Puts values in the place of {0}, {1} and so on; {0:day|days} becomes the word that suits the number. Texts come from files: a
    /// brace that means nothing stays as it stands.
    /// </summary>
    public static string Fill(string text, params ReadOnlySpan<object?> values) => Fill(text, false, values);

    /// <summary>The same for a sentence that is read: large numbers are grouped, but for those within a mark, such as a link.</summary>
    public static string Say(string text, params ReadOnlySpan<object?> values) => Fill(text, true, values);

    static string Fill(string text, bool groups, ReadOnlySpan<object?> values)
    {
        if (values.IsEmpty) return text;
        // One pass: a value that holds "{1}" itself, such as a player's name, is not filled in again.
        var filled = new System.Text.StringBuilder();
        int from = 0;
        for (int open = text.IndexOf('{'); open >= 0; open = text.IndexOf('{', open + 1))
        {
            int close = text.IndexOf('}', open);
            if (close < 0) break;
            var inside = text.AsSpan(open + 1, close - open - 1);
            int colon = inside.IndexOf(':'), bar = inside.IndexOf('|');
            bool chooses = colon > 0 && bar > colon;
            if (!int.TryParse(chooses ? inside[..colon] : inside, NumberStyles.None, null, out int at) || at >= values.Length) continue;
            filled.Append(text, from, open - from);
            string value = groups && text.LastIndexOf('[', open) <= text.LastIndexOf(']', open) ? Grouped(values[at])
                : Convert.ToString(values[at], CultureInfo.InvariantCulture) ?? "";
            if (chooses) filled.Append(value == "1" ? inside[(colon + 1)..bar] : inside[(bar + 1)..]);
            else filled.Append(value);
            from = close + 1;
        }
        return filled.Append(text, from, text.Length - from).ToString();
    }

    static string Grouped(object? value) => value is int or uint or long or ulong or short or ushort
        ? ((IFormattable)value).ToString("#,0", CultureInfo.InvariantCulture) : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>Below ten thousand the number itself, above it in units of ten thousand.</summary>
    public static string formatCurrency(uint total) => total < 10000 ? total.ToString("N0", CultureInfo.InvariantCulture) : ShortNumber.Of(Number(total / 10000), Word("StringUtils_100"));

    public static string formatFight(ulong total) => total < 1000000 ? total.ToString("N0", CultureInfo.InvariantCulture) : ShortNumber.Of(Number(total / 10000), Word("StringUtils_300"));

    /// <summary>A price; editions that are paid in dollars count in cents.</summary>
    public static string ShowMoney(int money) =>
        GameConst.IsEnglishVer() || GameConst.IsXinmaZh() || GameConst.IsXinmaEn() ? Dollars(money) : money + Word("PayView_700");

    public static string showRMB(int money) =>
        GameConst.IsFantiVer() ? $"NT {money}"
        : GameConst.IsEnglishVer() || GameConst.IsXinmaZh() || GameConst.IsThai() || GameConst.IsXinmaEn() ? Dollars(money)
        : money + Word("StringUtils_200");

    static string Dollars(int cents) => "$" + (cents / 100f).ToString(CultureInfo.InvariantCulture);

    static string Number(ulong number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>How alike two texts are, from 0 to 1: the share of letters that need no change.</summary>
    public static float Leven(string? value1, string? value2)
    {
        value1 ??= "";
        value2 ??= "";
        int longest = Math.Max(value1.Length, value2.Length);
        if (longest == 0)
            return 1;

        // Changes from the first letters of one text to the first letters of the other, one row of the table at a time.
        var changes = new int[value2.Length + 1];
        for (int j = 0; j < changes.Length; j++)
            changes[j] = j;
        for (int i = 1; i <= value1.Length; i++)
        {
            int diagonal = changes[0];
            changes[0] = i;
            for (int j = 1; j < changes.Length; j++)
            {
                int replaced = diagonal + (value1[i - 1] == value2[j - 1] ? 0 : 1);
                diagonal = changes[j];
                changes[j] = Min(changes[j] + 1, changes[j - 1] + 1, replaced);
            }
        }
        return 1 - (float)changes[^1] / longest;
    }
}

/// <summary>A key with the pairs that stand behind it.</summary>
public sealed class SingleKeyAndKeyPairArrayData
{
    public string? key;
    public List<KeyValuePair<string, string>> kvList = [];
}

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
