using System.Globalization;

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

    /// <summary>
    /// The same for a sentence that is read: large numbers are grouped, but for those within a mark, such as a link, and those that are
    /// compared, as in 1200/5000.
    /// </summary>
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
            string value = groups && text.LastIndexOf('[', open) <= text.LastIndexOf(']', open)
                && !IsCompared(text.AsSpan(0, open), text.AsSpan(close + 1)) ? Grouped(values[at])
                : Convert.ToString(values[at], CultureInfo.InvariantCulture) ?? "";
            if (chooses) filled.Append(value == "1" ? inside[(colon + 1)..bar] : inside[(bar + 1)..]);
            else filled.Append(value);
            from = close + 1;
        }
        return filled.Append(text, from, text.Length - from).ToString();
    }

    /// <summary>Whether a stroke stands beside it. Colours between the two do not count.</summary>
    static bool IsCompared(ReadOnlySpan<char> before, ReadOnlySpan<char> after)
    {
        while (before is [.., ']'] && before.LastIndexOf('[') is >= 0 and var start) before = before[..start];
        while (after is ['[', ..] && after.IndexOf(']') is > 0 and var end) after = after[(end + 1)..];
        return before is [.., '/'] || after is ['/', ..];
    }

    static string Grouped(object? value) => value is int or uint or long or ulong or short or ushort
        ? ((IFormattable)value).ToString("#,0", CultureInfo.InvariantCulture) : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>Below ten thousand the number itself, above it in units of ten thousand.</summary>
    public static string formatCurrency(uint total) => total < 10000 ? Number(total) : ShortNumber.Of(Number(total / 10000), Word("StringUtils_100"));

    public static string formatFight(ulong total) => total < 1000000 ? Number(total) : ShortNumber.Of(Number(total / 10000), Word("StringUtils_300"));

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
