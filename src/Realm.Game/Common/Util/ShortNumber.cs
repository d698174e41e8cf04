using System.Globalization;

namespace Realm.Game.Common.Util;

/// <summary>Large numbers with a unit of the language table behind them, such as 12 and the word for ten thousand.</summary>
public static class ShortNumber
{
    /// <summary>For a number that stands alone in a window: 48210 becomes 48,210. One with a unit stays as it is.</summary>
    public static string Grouped(this string number) => ulong.TryParse(number, out ulong whole) ? whole.ToString("N0") : number;

    /// <summary>
    /// A language that counts in thousands has no words for ten thousand and a hundred million. Its units begin with the
    /// zeros that are missing, "0K" and "00M", and the number is written in the unit in which it reads best: 1234 and "0K"
    /// are 12.34M.
    /// </summary>
    /// <param name="unit">The unit alone, or a text with "{0}" where the number belongs.</param>
    public static string Of(string digits, string unit)
    {
        var (before, after) = unit.Split("{0}") is [var head, var tail] ? (head, tail) : ("", unit);
        string letter = after.TrimStart('0'), letters = Word("ShortNumber_100");
        int zeros = after.Length - letter.Length, step = zeros > 0 && letter != "" ? letters.IndexOf(letter[0]) : -1;
        if (step < 0)
            return before + digits + after;

        decimal number = decimal.Parse(digits, CultureInfo.InvariantCulture);
        for (; zeros > 0; zeros--)
            number *= 10;
        for (; number >= 1000 && step < letters.Length - 1; step++)
            number /= 1000;
        return before + number.ToString("0.#####", CultureInfo.InvariantCulture) + letters[step] + letter[1..];
    }
}
