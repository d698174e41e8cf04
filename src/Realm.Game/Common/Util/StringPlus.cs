/*
 * Wraps a StringBuilder so that += keeps one buffer: both operators end in Add, which returns the
 * left operand, so other references to it see the added text too.
 */
using System.Text;

namespace Realm.Game.Common.Util;

/// <summary>A text that grows: adding to it changes it and gives it back.</summary>
public sealed class StringPlus
{
    public StringBuilder Builder = new();

    public static implicit operator StringPlus(string text) => new() { Builder = new(text) };
    public static implicit operator string(StringPlus text) => text.ToString();

    public static StringPlus operator +(StringPlus left, string? right) => left.Add(right);
    public static StringPlus operator +(StringPlus left, object? right) => left.Add(right?.ToString());

    /// <summary>
    /// A null text appends nothing.
    /// </summary>
    StringPlus Add(string? text)
    {
        Builder.Append(text);
        return this;
    }

    public override string ToString() => Builder.ToString();
}
