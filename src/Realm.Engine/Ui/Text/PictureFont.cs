using System.Runtime.CompilerServices;

namespace Realm.Engine.Ui.Text;

/// <summary>
/// Glyphs that are sprites. Their names may be longer than one character ("t_1"); a text is cut into them, the longest
/// that fits first, and what is no name is written in the label's ordinary font. Side borders of a sprite reach into the place of its
/// neighbours, so that outlines meet.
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

    /// <summary>The longest glyph name that the text starts with.</summary>
    internal string? Match(ReadOnlySpan<char> text)
    {
        if (text.IsEmpty || !byFirst.TryGetValue(text[0], out var names)) return null;
        foreach (var name in names)
            if (text.StartsWith(name)) return name;
        return null;
    }
}
