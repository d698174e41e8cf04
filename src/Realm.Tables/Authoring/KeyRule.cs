using System.Globalization;

namespace Realm.Tables.Authoring;

/// <summary>
/// How a record's key is made: "id", "id * 100 + lvl", "1" for a table of one record, "given" when the author writes it,
/// nothing for a running number. Results wrap at 32 bits, as they do where the game looks a record up.
/// </summary>
sealed class KeyRule
{
    readonly string rule;
    readonly string[] tokens;
    int at;

    KeyRule(string rule)
    {
        this.rule = rule;
        tokens = [.. rule.Replace("(", " ( ").Replace(")", " ) ").Split(' ', StringSplitOptions.RemoveEmptyEntries)];
    }

    public static KeyRule Parse(string rule) => new(rule);

    public bool IsGiven => rule == "given";
    public bool IsRunning => rule == "";

    public uint? Make(Func<string, object?> column, int row)
    {
        if (IsGiven)
            return null;
        if (IsRunning)
            return (uint)row;
        at = 0;
        uint key = Sum(column);
        return at == tokens.Length ? key : throw Unreadable();
    }

    uint Sum(Func<string, object?> column)
    {
        uint left = Product(column);
        while (at < tokens.Length && tokens[at] is "+" or "-")
            left = tokens[at++] == "+" ? unchecked(left + Product(column)) : unchecked(left - Product(column));
        return left;
    }

    uint Product(Func<string, object?> column)
    {
        uint left = Factor(column);
        while (at < tokens.Length && tokens[at] == "*")
        {
            at++;
            left = unchecked(left * Factor(column));
        }
        return left;
    }

    uint Factor(Func<string, object?> column)
    {
        string token = at < tokens.Length ? tokens[at++] : throw Unreadable();
        if (token == "(")
        {
            uint inner = Sum(column);
            return at < tokens.Length && tokens[at++] == ")" ? inner : throw Unreadable();
        }
        if (uint.TryParse(token, CultureInfo.InvariantCulture, out uint number))
            return number;
        return unchecked((uint)Convert.ToInt64(column(token), CultureInfo.InvariantCulture));
    }

    FormatException Unreadable() => new($"the key rule \"{rule}\" cannot be read");
}
