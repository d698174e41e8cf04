/*
 * Turns the text of a table cell into a value of a type written like u32, string or u32[][]. Text
 * first undoes the quoting of a spreadsheet. Parse sends a single value straight to Value; for an
 * array, ListText makes a tree of texts and lists, and Values turns that into typed arrays, level
 * by level. ListText knows only brackets, commas and quotes, while Cell checks types, ranges and
 * depth. Text that does not fit is reported by a FormatException.
 */
using System.Globalization;
using System.Text;

namespace Realm.Tables.Authoring;

/// <summary>
/// The text of one cell as a value. Arrays are written [1,2] and [[1,2],[3,4]]; the outermost brackets may be left out. A
/// text inside an array that has a comma or a bracket of its own stands in double quotes.
/// </summary>
static class Cell
{
    const int LongestText = short.MaxValue;

    /// <summary>A spreadsheet puts cells with quotes or commas into double quotes: that is undone here.</summary>
    public static string Text(string cell)
    {
        if (cell.Length < 2 || cell[0] != '"' || cell[^1] != '"')
            return cell;
        string inner = cell[1..^1];
        // A quote left over once the pairs are gone means that the outer quotes do not belong
        // together: "a","b" stays as it is, while "say ""hi""" becomes say "hi".
        return inner.Replace("\"\"", "").Contains('"') ? cell : inner.Replace("\"\"", "\"");
    }

    /// <summary>
    /// Strings are set apart because they have no constructor without arguments, which
    /// CreateInstance would need.
    /// </summary>
    public static object Default(string type) => type == "string" ? "" : type.EndsWith(']') ? Array.CreateInstance(Element(type), 0) : Activator.CreateInstance(Scalar(type))!;

    public static object Parse(string text, string type)
    {
        if (!type.EndsWith(']'))
            return Value(text, type);

        int levels = type.Count(letter => letter == '[');
        text = text.Trim();
        if (text is "" or "[]")
            return Default(type);
        // Only one pair of brackets is ever added. For u32[][], [1,2],[3,4] opens 1 of 2 levels
        // and is wrapped; 1,2 becomes [1,2] and fails in Values, since its entries are no lists.
        int opened = text.TakeWhile(letter => letter == '[').Count();
        var list = ListText.Parse(opened < levels ? $"[{text}]" : text, quotes: true);
        return Values(list, type);
    }

    static Array Values(List<object> list, string type)
    {
        string inner = type[..^2];
        // Holds for each level by itself: 255 lists of 255 entries pass.
        if (list.Count > byte.MaxValue)
            throw new FormatException($"{list.Count} entries are too many; {byte.MaxValue} is the most");
        var values = Array.CreateInstance(Element(type), list.Count);
        // The tree must be as deep as the type. SetValue also needs values that fit the element
        // type, so Scalar and Value have to agree on every type name.
        for (int i = 0; i < values.Length; i++)
            values.SetValue((list[i], inner.EndsWith(']')) switch
            {
                (List<object> nested, true) => Values(nested, inner),
                (string text, false) => Value(text, inner),
                (_, true) => throw new FormatException($"entry {i + 1} must be a list itself"),
                _ => throw new FormatException($"entry {i + 1} must not be a list"),
            }, i);
        return values;
    }

    /// <summary>
    /// Takes off one level: u32[][] has elements of uint[], and u32[] has elements of uint.
    /// </summary>
    static Type Element(string type) => type[..^2] is var inner && inner.EndsWith(']') ? Element(inner).MakeArrayType() : Scalar(inner);

    static Type Scalar(string type) => type switch
    {
        "u8" => typeof(byte), "u16" => typeof(ushort), "u32" => typeof(uint), "u64" => typeof(ulong),
        "i32" => typeof(int), "bool" => typeof(bool), _ => typeof(string),
    };

    static object Value(string text, string type)
    {
        // Counted in UTF-8 bytes, not characters, and blanks at the ends are kept, unlike for the
        // other types.
        if (type == "string")
            return Encoding.UTF8.GetByteCount(text) <= LongestText ? text : throw new FormatException($"the text is longer than {LongestText} bytes");

        text = text.Trim();
        if (type == "bool")
            return text.ToLowerInvariant() switch
            {
                "1" or "true" or "yes" => true,
                "0" or "false" or "no" => false,
                _ => throw new FormatException($"\"{text}\" is neither yes nor no"),
            };

        var culture = CultureInfo.InvariantCulture;
        // Allows a sign and digits only, so 1,000 and 1.5 are refused. A number out of range, such
        // as 300 for u8, falls through to null and gets the same message.
        const NumberStyles Whole = NumberStyles.AllowLeadingSign;
        object? number = type switch
        {
            "u8" when byte.TryParse(text, Whole, culture, out byte value) => value,
            "u16" when ushort.TryParse(text, Whole, culture, out ushort value) => value,
            "u32" when uint.TryParse(text, Whole, culture, out uint value) => value,
            "u64" when ulong.TryParse(text, Whole, culture, out ulong value) => value,
            "i32" when int.TryParse(text, Whole, culture, out int value) => value,
            _ => null,
        };
        return number ?? throw new FormatException($"\"{text}\" is not a whole number of type {type}");
    }
}

/// <summary>Lists in brackets as a tree: an entry is a text or a list itself.</summary>
static class ListText
{
    public static List<object> Parse(string text, bool quotes = false)
    {
        int at = 0;
        if (text.Length == 0 || text[0] != '[')
            throw new FormatException($"\"{text}\" must stand in brackets: [{text}]");
        var list = List(text, ref at, quotes);
        // Even a blank counts here, so the caller trims first, as Cell.Parse does.
        if (at < text.Length)
            throw new FormatException($"nothing may follow the last bracket, but \"{text[at..]}\" does");
        return list;
    }

    /// <summary>
    /// Begins on the opening bracket and leaves the position just behind the matching closing one,
    /// so a nested call returns to where the outer list goes on.
    /// </summary>
    static List<object> List(string text, ref int at, bool quotes)
    {
        var list = new List<object>();
        at++;
        SkipBlanks(text, ref at);
        // Must come before the loop, which would read one empty text from []. After a comma it
        // does just that: [1,] has two entries, and a number type refuses the second.
        if (at < text.Length && text[at] == ']')
        {
            at++;
            return list;
        }
        while (at < text.Length)
        {
            SkipBlanks(text, ref at);
            // Quotes count only at the beginning of an entry; further on they are plain
            // characters.
            list.Add(at < text.Length && text[at] == '[' ? List(text, ref at, quotes) : quotes && at < text.Length && text[at] == '"' ? Quoted(text, ref at) : Plain(text, ref at));
            SkipBlanks(text, ref at);
            if (at >= text.Length)
                break;
            char next = text[at++];
            if (next == ']')
                return list;
            // Also catches text behind a closing quote or before an opening bracket, as in [a[1]].
            if (next != ',')
                throw new FormatException($"a comma or a closing bracket is missing before \"{text[(at - 1)..]}\"");
        }
        throw new FormatException($"a closing bracket is missing in \"{text}\"");
    }

    static string Plain(string text, ref int at)
    {
        int start = at;
        while (at < text.Length && text[at] is not (',' or ']' or '['))
            at++;
        return text[start..at].Trim();
    }

    static string Quoted(string text, ref int at)
    {
        var value = new StringBuilder();
        for (at++; at < text.Length; at++)
        {
            if (text[at] != '"')
                value.Append(text[at]);
            else if (at + 1 < text.Length && text[at + 1] == '"')
                value.Append(text[at++]);
            else
            {
                at++;
                return value.ToString();
            }
        }
        throw new FormatException("a closing quote is missing");
    }

    static void SkipBlanks(string text, ref int at)
    {
        while (at < text.Length && text[at] == ' ')
            at++;
    }
}
