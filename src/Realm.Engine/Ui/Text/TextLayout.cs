using System.Globalization;
using Realm.Engine.Ui.Layout;
using System.Text;

namespace Realm.Engine.Ui.Text;

[Flags]
enum GlyphStyle : byte { Plain = 0, Bold = 1, Italic = 2, Underlined = 4, Struck = 8, Sprite = 16, Coloured = 32 }

/// <summary>A glyph in a text block: its pen on the base line, in units from the block's upper left corner, y down.</summary>
struct PlacedGlyph
{
    public float X, Width;
    /// <summary>The font's glyph, or the number of the sprite.</summary>
    public int Glyph;
    /// <summary>Where it stands in the text.</summary>
    public int Source;
    public Color32 Color;
    public short Link;
    public GlyphStyle Style;
}

struct PlacedLine
{
    public int First, Count;
    public float Width;
    /// <summary>Where the next line starts in the text, and whether the break was made, not written.</summary>
    public int SourceEnd;
    public bool Wrapped;
}

/// <summary>What decides how a text runs.</summary>
struct TextStyle
{
    public UIFont Font;
    public PictureFont? Pictures;
    public float Size, SpacingX, SpacingY;
    /// <summary>0 = as wide as the text is.</summary>
    public float MaxWidth;
    public int MaxLines;
    public bool Markup;

    public readonly float LineHeight => Size * Font.LineHeight + SpacingY;
}

/// <summary>
/// A text cut into lines and glyphs. Markup: [rrggbb] … [-], [b], [i], [u], [s] … [/b], and [url=payload] … [/url]. A closing
/// tag without its opening one shows nothing, and brackets that are no tag are shown as they are.
/// </summary>
sealed class TextLayout
{
    public PlacedGlyph[] Glyphs = [];
    public int GlyphCount;
    public PlacedLine[] Lines = [];
    public int LineCount;
    /// <summary>Payloads of the links; a glyph's link 1 is the first.</summary>
    public IReadOnlyList<string> Links => links;
    public IReadOnlyList<string> SpriteNames => spriteNames;
    List<string> links = none, spriteNames = none;
    // Few texts have any.
    static readonly List<string> none = [];
    public float Width, Height;
    /// <summary>Not all of the text had room.</summary>
    public bool Cut;

    // What its label knows of it.
    public PictureFont? Pictures;
    public int SeenAtlases;
    public float ShownSize;
    public Vector2 CrispPoint;

    // One text is laid out at a time.
    static readonly Stack<Color32> colors = new();

    /// <returns>How many there are now.</returns>
    static int Add(ref List<string> list, string value)
    {
        if (list == none) list = [];
        list.Add(value);
        return list.Count;
    }

    public void Set(string text, in TextStyle style)
    {
        GlyphCount = LineCount = 0;
        links.Clear();
        spriteNames.Clear();
        colors.Clear();
        Width = 0;
        Cut = false;

        var font = style.Font;
        var look = GlyphStyle.Plain;
        short link = 0;
        int lineStart = 0, breakAt = -1, breakSource = 0;       // breakAt: glyphs up to the last place where the line may end
        float pen = 0, breakWidth = 0;
        int previous = 0;
        string? picture = null;

        int i = 0;
        while (i < text.Length)
        {
            char c = text[i];
            if (c == '\n')
            {
                EndLine(lineStart, GlyphCount, pen, i + 1, false);
                (lineStart, pen, breakAt, previous, picture) = (GlyphCount, 0, -1, 0, null);
                i++;
                if (style.MaxLines > 0 && LineCount >= style.MaxLines) { Cut = i < text.Length; break; }
                continue;
            }
            if (c == '\r') { i++; continue; }
            if (c == '[' && style.Markup && ReadTag(text, ref i, ref look, ref link)) continue;

            int source = i, glyph;
            float width;
            var glyphStyle = look;
            bool space = false, canBreakAfter = false;
            if (style.Pictures?.Match(text.AsSpan(i), picture) is ({ } name, var taken))
            {
                picture = name;
                style.Pictures.Atlas.TryGet(name, out var sprite);
                glyph = spriteNames.IndexOf(name);
                if (glyph < 0) glyph = Add(ref spriteNames, name) - 1;
                width = (sprite.Width - sprite.Left - sprite.Right) / style.Pictures.Atlas.PixelsPerUnit * style.Size / style.Pictures.Size + style.SpacingX;
                glyphStyle |= GlyphStyle.Sprite;
                previous = 0;
                i += taken;
            }
            else
            {
                picture = null;
                Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out int length);
                int code = c == '\t' ? ' ' : rune.Value;
                i += Math.Max(1, length);
                if (code is < ' ' or > '~' && HasNoWidth(code, font)) continue;
                // The wide form of a plain sign. A wide separator has its blank within.
                bool wide = code is (> 0xFF00 and < 0xFF5F) or '【' or '】' && !font.Has(code);
                int shown = !wide ? code : code switch { '【' => '[', '】' => ']', _ => code - 0xFEE0 };
                glyph = font.Glyph(shown);
                width = font.Advance(glyph) + (wide && shown is ':' or ',' or ';' or '!' or '?' ? font.Advance(font.Glyph(' ')) : 0);
                width = width * style.Size + style.SpacingX;
                if (previous != 0) pen += font.Kerning(previous, glyph) * style.Size;
                previous = glyph;
                space = code == ' ';
                canBreakAfter = space || code is '-' or '/' or '、' or '，' or '。' or >= 0x2E80 and < 0xFFF0 and not '【';
            }

            if (style.MaxWidth > 0 && !space && pen + width - style.SpacingX > style.MaxWidth + 0.01f && GlyphCount > lineStart)
            {
                if (style.MaxLines > 0 && LineCount + 1 >= style.MaxLines)
                {
                    Cut = true;
                    break;
                }
                if (breakAt > lineStart)
                {
                    EndLine(lineStart, breakAt, breakWidth, breakSource, true);
                    float shift = breakAt < GlyphCount ? Glyphs[breakAt].X : pen;
                    for (int g = breakAt; g < GlyphCount; g++) Glyphs[g].X -= shift;
                    (lineStart, pen) = (breakAt, pen - shift);
                }
                else
                {
                    EndLine(lineStart, GlyphCount, pen, source, true);
                    (lineStart, pen) = (GlyphCount, 0);
                }
                breakAt = -1;
            }

            if (GlyphCount == Glyphs.Length) Array.Resize(ref Glyphs, Math.Max(Math.Min(text.Length, 16), GlyphCount * 2));
            Glyphs[GlyphCount++] = new()
            {
                X = pen, Width = width, Glyph = glyph, Source = source, Link = link,
                Color = colors.TryPeek(out var color) ? color : default,
                Style = colors.Count > 0 ? glyphStyle | GlyphStyle.Coloured : glyphStyle,
            };
            // A space at the end of a line takes no width.
            if (canBreakAfter) (breakAt, breakWidth, breakSource) = (GlyphCount, space ? pen : pen + width, i);
            pen += width;
        }
        if (!Cut || GlyphCount > lineStart || LineCount == 0) EndLine(lineStart, GlyphCount, pen, text.Length, false);
        // The last letter has no neighbour.
        if (Width > 0) Width = Math.Max(0, Width - style.SpacingX);
        Height = text.Length == 0 ? 0 : LineCount * style.LineHeight - style.SpacingY;
    }

    /// <summary>Joiners, marks of direction, choosers of a variant, and accents that no font has: no box stands for them.</summary>
    static bool HasNoWidth(int code, UIFont font) => CharUnicodeInfo.GetUnicodeCategory(code) switch
    {
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator => true,
        UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark => code is >= 0xFE00 and <= 0xFE0F || font.Glyph(code) == 0,
        _ => false,
    };

    void EndLine(int first, int end, float width, int sourceEnd, bool wrapped)
    {
        if (LineCount == Lines.Length) Array.Resize(ref Lines, Math.Max(1, LineCount * 2));
        Lines[LineCount++] = new() { First = first, Count = end - first, Width = width, SourceEnd = sourceEnd, Wrapped = wrapped };
        Width = Math.Max(Width, width);
    }

    /// <summary>Reads a tag at <paramref name="i"/> and steps over it; anything else stays where it is.</summary>
    bool ReadTag(string text, ref int i, ref GlyphStyle look, ref short link)
    {
        var rest = text.AsSpan(i);
        if (rest.StartsWith("[-]"))
        {
            colors.TryPop(out _);
            i += 3;
            return true;
        }
        if (rest.Length >= 3 && rest[2] == ']' && Flag(rest[1]) is var on and not GlyphStyle.Plain)
        {
            look |= on;
            i += 3;
            return true;
        }
        if (rest.Length >= 4 && rest[1] == '/' && rest[3] == ']' && Flag(rest[2]) is var off and not GlyphStyle.Plain)
        {
            look &= ~off;
            i += 4;
            return true;
        }
        if (rest.StartsWith("[url=") && rest.IndexOf(']') is var end and > 0)
        {
            link = (short)Math.Min(Add(ref links, rest[5..end].ToString()), short.MaxValue);
            i += end + 1;
            return true;
        }
        if (rest.StartsWith("[/url]"))
        {
            link = 0;
            i += 6;
            return true;
        }
        if (rest.StartsWith("[c=") && rest.IndexOf(']') is var close and > 0 && Layouts.FindColor(rest[3..close].ToString()) is { } named)
        {
            colors.Push(named);
            i += close + 1;
            return true;
        }
        if (rest.Length < 8) return false;
        bool withAlpha = rest[7] != ']';
        if (withAlpha && (rest.Length < 10 || rest[9] != ']')) return false;
        if (!uint.TryParse(rest.Slice(1, withAlpha ? 8 : 6), NumberStyles.AllowHexSpecifier, null, out uint value)) return false;
        colors.Push(withAlpha ? Color32.Rgb(value >> 8, (byte)value) : Color32.Rgb(value));
        i += withAlpha ? 10 : 8;
        return true;
    }

    static GlyphStyle Flag(char letter) => letter switch
    {
        'b' => GlyphStyle.Bold,
        'i' => GlyphStyle.Italic,
        'u' => GlyphStyle.Underlined,
        's' => GlyphStyle.Struck,
        _ => GlyphStyle.Plain,
    };

    /// <summary>The text as it stands on the screen: without markup, or with it and the line breaks that were made.</summary>
    public string Shown(string text, bool keepMarkup)
    {
        var result = new StringBuilder();
        if (!keepMarkup)
        {
            for (int line = 0; line < LineCount; line++)
            {
                if (line > 0) result.Append(Lines[line - 1].Wrapped ? "" : "\n");
                for (int g = Lines[line].First; g < Lines[line].First + Lines[line].Count; g++)
                {
                    ref var glyph = ref Glyphs[g];
                    if ((glyph.Style & GlyphStyle.Sprite) != 0) result.Append(SpriteNames[glyph.Glyph]);
                    else
                    {
                        Rune.DecodeFromUtf16(text.AsSpan(glyph.Source), out _, out int length);
                        result.Append(text, glyph.Source, length);
                    }
                }
            }
            return result.ToString();
        }
        int from = 0;
        for (int line = 0; line < LineCount; line++)
        {
            result.Append(text, from, Lines[line].SourceEnd - from);
            from = Lines[line].SourceEnd;
            if (Lines[line].Wrapped) result.Append('\n');
        }
        return result.ToString();
    }
}
