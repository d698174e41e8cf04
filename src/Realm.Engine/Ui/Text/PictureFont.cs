namespace Realm.Engine.Ui.Text;

/// <summary>
/// Glyphs that are sprites. Their names may be longer than one character ("t_1"); a text is cut into them, the longest
/// that fits first, and what is no name is written in the label's ordinary font.
/// </summary>
[Shared]
public sealed class PictureFont
{
    readonly Dictionary<char, string[]> byFirst;

    public AtlasData Atlas { get; }
    /// <summary>The font size at which the sprites have their own size.</summary>
    public float Size { get; }

    public PictureFont(AtlasData atlas, float size = 0)
    {
        Atlas = atlas;
        float tallest = 1;
        foreach (var sprite in atlas.Sprites) tallest = Math.Max(tallest, sprite.Height / atlas.PixelsPerUnit);
        Size = size > 0 ? size : tallest;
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
