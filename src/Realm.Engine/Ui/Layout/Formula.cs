/*
 * Works out a sum by recursive descent: Work calls Sum, Sum calls Product, Product calls Single,
 * and Single goes back to Sum for brackets. All move the same position through the text, so an
 * instance serves for one call of Work.
 */
using System.Globalization;

namespace Realm.Engine.Ui.Layout;

/// <summary>Sums between braces, such as {48 + 78 * n}: numbers, names, + - * / %, // for a whole quotient, and brackets.</summary>
sealed class Formula(string text, Dictionary<string, string> values)
{
    int at;

    /// <exception cref="FormatException">The message says what is wrong with it.</exception>
    public string Work()
    {
        double value = Sum();
        // Blanks at the end are no remainder, since the last failed Take has skipped them.
        if (at < text.Length) throw new FormatException($"\"{text[at..]}\" is left over");
        if (!double.IsFinite(value)) throw new FormatException("it divides by zero");
        // Adding 0.0 turns a negative zero into a plain one, so "-0" is not written for it. At
        // most three decimals stay: 10 / 3 gives 3.333.
        return (value + 0.0).ToString("0.###", CultureInfo.InvariantCulture);
    }

    double Sum()
    {
        for (double value = Product(); ;)
            if (Take("+")) value += Product();
            else if (Take("-")) value -= Product();
            else return value;
    }

    /// <summary>
    /// Works from left to right. "//" must be tried before "/", which would take its first stroke
    /// alone. It rounds down, so -7 // 2 is -4, while -7 % 2 is -1.
    /// </summary>
    double Product()
    {
        for (double value = Single(); ;)
            if (Take("*")) value *= Single();
            else if (Take("//")) value = Math.Floor(value / Single());
            else if (Take("/")) value /= Single();
            else if (Take("%")) value %= Single();
            else return value;
    }

    double Single()
    {
        if (Take("-")) return -Single();
        if (Take("("))
        {
            double inner = Sum();
            return Take(")") ? inner : throw new FormatException("a bracket is not closed");
        }
        // The failed Take before this has already skipped the blanks.
        int start = at;
        while (at < text.Length && (char.IsAsciiLetterOrDigit(text[at]) || text[at] is '.' or '_')) at++;
        string word = text[start..at];
        // A parameter's value must be a number by itself; a sum in it is not worked out.
        if (double.TryParse(values.GetValueOrDefault(word, word), CultureInfo.InvariantCulture, out double number)) return number;
        throw new FormatException(word.Length == 0 ? "a number is missing"
            : values.TryGetValue(word, out string? value) ? $"{word} is \"{value}\", which is no number"
            : $"{word} is no parameter here; known are {string.Join(", ", values.Keys)}");
    }

    /// <summary>
    /// Skips blanks even when the sign does not follow; the other methods rely on that.
    /// </summary>
    bool Take(string sign)
    {
        while (at < text.Length && text[at] == ' ') at++;
        if (!text.AsSpan(at).StartsWith(sign)) return false;
        at += sign.Length;
        return true;
    }
}
