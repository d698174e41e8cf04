using System.Runtime.CompilerServices;

namespace Realm.Engine.Ui.Text;

/// <summary>
/// Glyphs that are sprites. Their names may be longer than one character ("t_1"); a text is cut into them, the longest
/// that fits first, and what is no name is written in the label's ordinary font. A number needs its set only once: "djs_10" is "djs_1" and
/// "djs_0". Side borders of a sprite reach into the place of its neighbours, so that outlines meet.
/// </summary>
sealed class PictureFont
{
    static readonly ConditionalWeakTable<AtlasData, PictureFont> known = [];

    readonly Dictionary<char, string[]> byFirst;

    public AtlasData Atlas { get; }
    /// <summary>The font size at which the sprites have their own size.</summary>
    public float Size { get; }

    /// <summary>The font of a loaded atlas.</summary>
    public static PictureFont? Of(string atlas) => UIAtlases.Find(atlas) is { } found ? known.GetValue(found, static made => new(made)) : null;

    PictureFont(AtlasData atlas)
    {
        Atlas = atlas;
        Size = 1;
        foreach (var sprite in atlas.Sprites) Size = Math.Max(Size, sprite.Height / atlas.PixelsPerUnit);
        byFirst = atlas.Sprites.Where(sprite => sprite.Name.Length > 0).Select(sprite => sprite.Name)
            .GroupBy(name => name[0]).ToDictionary(group => group.Key, group => group.OrderByDescending(name => name.Length).ToArray());
    }

    /// <summary>The glyph that the text starts with, and how much of the text it takes.</summary>
    /// <param name="before">The glyph that stands right before it, if any.</param>
    internal (string? Name, int Length) Match(ReadOnlySpan<char> text, string? before)
    {
        string? found = null;
        foreach (var name in Names(text[0]))
            if (text.StartsWith(name))
            {
                found = name;
                break;
            }
        if (found is { Length: > 1 } || !char.IsAsciiDigit(text[0]) || before is not [.., '_', >= '0' and <= '9']) return (found, found?.Length ?? 0);
        foreach (var name in Names(before[0]))
            if (name.Length == before.Length && name[^1] == text[0] && name.AsSpan().StartsWith(before.AsSpan(0, before.Length - 1))) return (name, 1);
        return (found, found?.Length ?? 0);
    }

    string[] Names(char first) => byFirst.GetValueOrDefault(first, []);
}
