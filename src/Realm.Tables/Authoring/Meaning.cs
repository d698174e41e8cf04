using System.Globalization;

namespace Realm.Tables.Authoring;

/// <summary>
/// What a column's values stand for: "monster", "[goods, count]", "[skill...]", "[[goods, count]...]", "1..100", "list";
/// with a "+" behind it when there must be at least one entry.
/// </summary>
sealed class Meaning
{
    /// <summary>An id, or a word that only explains; empty for a list.</summary>
    public string Word { get; private init; } = "";
    public (Int128 Smallest, Int128 Largest)? Range { get; private init; }
    public IReadOnlyList<Meaning>? Places { get; private init; }
    /// <summary>The one place holds for every entry.</summary>
    public bool Repeats { get; private init; }
    public bool NotEmpty { get; private init; }
    public bool IsAnyList => Word == "list";
    public int Depth => Places is null ? 0 : 1 + Places.Max(place => place.Depth);

    public static Meaning Parse(string text)
    {
        text = text.Trim();
        if (text.EndsWith('+'))
            return Parse(text[..^1]) is { Places: not null } list
                ? new Meaning { Places = list.Places, Repeats = list.Repeats, NotEmpty = true }
                : throw new FormatException($"\"{text}\": only a list can be asked to have an entry");
        if (text.Split("..") is [var smallest, var largest] && Int128.TryParse(smallest, CultureInfo.InvariantCulture, out var from) && Int128.TryParse(largest, CultureInfo.InvariantCulture, out var to))
            return new Meaning { Range = (from, to) };
        if (!text.StartsWith('['))
            return text.IndexOfAny(['[', ']', ',', '.']) < 0 && text != "" ? new Meaning { Word = text } : throw new FormatException($"\"{text}\" cannot be read");
        if (text.EndsWith("...]"))
            return new Meaning { Places = [Parse(text[1..^4])], Repeats = true };
        return new Meaning { Places = [.. Split(text).Select(Parse)] };
    }

    static IEnumerable<string> Split(string text)
    {
        if (!text.EndsWith(']'))
            throw new FormatException($"\"{text}\" lacks a closing bracket");
        int depth = 0, start = 1;
        for (int i = 1; i < text.Length; i++)
        {
            if (depth == 0 && text[i] is (',' or ']'))
            {
                yield return text[start..i];
                start = i + 1;
            }
            depth += text[i] == '[' ? 1 : text[i] == ']' ? -1 : 0;
        }
    }
}
