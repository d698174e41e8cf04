using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using StbTrueTypeSharp;

namespace Realm.Engine.Ui.Text;

/// <summary>An outline font. All measures are in parts of the font size; pictures of glyphs are made at the pixels asked for.</summary>
[Shared]
public sealed unsafe class UIFont
{
    /// <summary>Sub-pixel places at which small glyphs are drawn, so that letters keep equal gaps.</summary>
    const int Phases = 4;

    /// <summary>A glyph's number holds, above these bits, which of the fonts that lend it comes from; 0 is the font itself.</summary>
    const int GlyphBits = 16, GlyphMask = (1 << GlyphBits) - 1;
    const string BuiltIn = "fonts/";

    static readonly ConcurrentDictionary<string, UIFont> known = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>For what is read at a glance.</summary>
    public static UIFont Heavy => Get("Lato-Heavy");
    /// <summary>For sentences.</summary>
    public static UIFont Bold => Get("Lato-Bold");

    readonly StbTrueType.stbtt_fontinfo info;
    readonly float unit;                                    // font units to parts of the size
    readonly ushort[] commonGlyphs = new ushort[0x600];
    readonly Dictionary<int, int> otherGlyphs = [];
    readonly List<UIFont> lenders = [];
    readonly Dictionary<int, float> advances = [];
    readonly Dictionary<(int, int), float> kernings = [];
    readonly SharedPictureCache<ulong, GlyphPicture> pictures = new();

    public string Name { get; }
    public float Ascent { get; }
    public float Descent { get; }
    public float LineHeight => Ascent + Descent;

    /// <exception cref="InvalidDataException">The file is cut, or no font.</exception>
    internal UIFont(string name, byte[] file) : this(name, StbTrueType.CreateFont(file, FontFile.Check(file))) { }

    /// <summary>A font that stays where it is: nothing is copied, and the bytes must not go away.</summary>
    /// <exception cref="InvalidDataException">The file is cut, or no font.</exception>
    internal UIFont(string name, byte* file, int length) : this(name, Open(file, FontFile.Check(new(file, length)))) { }

    static StbTrueType.stbtt_fontinfo? Open(byte* file, int start)
    {
        var font = new StbTrueType.stbtt_fontinfo();
        return StbTrueType.stbtt_InitFont(font, file, start) != 0 ? font : null;
    }

    UIFont(string name, StbTrueType.stbtt_fontinfo? font)
    {
        Name = name;
        info = font ?? throw new InvalidDataException($"{name} is not a font that can be read");
        unit = StbTrueType.stbtt_ScaleForMappingEmToPixels(info, 1);
        int ascent, descent, gap;
        StbTrueType.stbtt_GetFontVMetrics(info, &ascent, &descent, &gap);
        (Ascent, Descent) = (ascent * unit, -descent * unit);
        for (int code = 0; code < commonGlyphs.Length; code++) commonGlyphs[code] = (ushort)StbTrueType.stbtt_FindGlyphIndex(info, code);
    }

    /// <summary>Makes a font known, or replaces one for all labels made from now on.</summary>
    public static UIFont Register(string name, byte[] file) => known[name] = new(name, file);

    /// <summary>A font by name. The two that the interface is written in are always there.</summary>
    public static UIFont Get(string name)
    {
        if (known.TryGetValue(name, out var font)) return font;
        using var built = typeof(UIFont).Assembly.GetManifestResourceStream(BuiltIn + name);
        if (built == null)
        {
            Log.Error($"Font {name} is unknown; Lato-Heavy stands in for it");
            return known[name] = Heavy;
        }
        var file = new byte[built.Length];
        built.ReadExactly(file);
        return Register(name, file);
    }

    /// <summary>Whether the font has a character itself.</summary>
    internal bool Has(int code) => StbTrueType.stbtt_FindGlyphIndex(info, code) != 0;

    /// <summary>The glyph of a character: its own, or one that another font of the content or of the system lends; 0 when nobody has it.</summary>
    internal int Glyph(int code)
    {
        if ((uint)code < (uint)commonGlyphs.Length && commonGlyphs[code] != 0) return commonGlyphs[code];
        if (otherGlyphs.TryGetValue(code, out int glyph)) return glyph;
        return otherGlyphs[code] = Has(code) ? StbTrueType.stbtt_FindGlyphIndex(info, code) : Borrow(code);
    }

    int Borrow(int code)
    {
        var content = typeof(UIFont).Assembly.GetManifestResourceNames().Where(name => name.StartsWith(BuiltIn, StringComparison.Ordinal))
            .Select(name => name[BuiltIn.Length..]).Union(known.Keys).Order(StringComparer.Ordinal).Select(Get);
        if (content.Concat(SystemFonts.All()).FirstOrDefault(font => font.Has(code)) is not { } lender) return 0;
        if (!lenders.Contains(lender)) lenders.Add(lender);
        return lenders.IndexOf(lender) + 1 << GlyphBits | lender.Glyph(code);
    }

    UIFont? LenderOf(int glyph) => glyph > GlyphMask ? lenders[(glyph >> GlyphBits) - 1] : null;

    internal float Advance(int glyph)
    {
        if (LenderOf(glyph) is { } lender) return lender.Advance(glyph & GlyphMask);
        if (advances.TryGetValue(glyph, out float advance)) return advance;
        int width, bearing;
        StbTrueType.stbtt_GetGlyphHMetrics(info, glyph, &width, &bearing);
        return advances[glyph] = width * unit;
    }

    internal float Kerning(int left, int right)
    {
        if ((left | right) > GlyphMask) return 0;
        if (kernings.TryGetValue((left, right), out float kerning)) return kerning;
        return kernings[(left, right)] = StbTrueType.stbtt_GetGlyphKernAdvance(info, left, right) * unit;
    }

    /// <summary>
    /// The picture of a glyph whose origin lies <paramref name="fraction"/> of a pixel right of a pixel's edge, swollen on
    /// all sides by <paramref name="grow"/> pixels (for outlines and bold).
    /// </summary>
    internal GlyphPicture Picture(int glyph, float pixels, float fraction, float grow)
    {
        if (LenderOf(glyph) is { } lender) return lender.Picture(glyph & GlyphMask, pixels, fraction, grow);
        int size = Math.Clamp((int)MathF.Round(pixels * 4), 4, 2047);
        int phase = size > 160 ? 0 : (int)(fraction * Phases);
        int swell = Math.Clamp((int)MathF.Round(grow * 4), 0, 255);
        ulong key = (ulong)glyph << 32 | (uint)size << 12 | (uint)swell << 4 | (uint)phase;
        return pictures.TryGet(key, out var picture) ? picture : pictures.Add(key, Draw(glyph, size / 4f, (float)phase / Phases, swell / 4f));
    }

    GlyphPicture Draw(int glyph, float pixels, float shift, float grow)
    {
        float scale = unit * pixels;
        int left, top, right, bottom;
        StbTrueType.stbtt_GetGlyphBitmapBoxSubpixel(info, glyph, scale, scale, shift, 0, &left, &top, &right, &bottom);
        int width = right - left, height = bottom - top;
        if (width <= 0 || height <= 0) return default;
        int edge = grow > 0 ? (int)MathF.Ceiling(grow) : 0;
        int wide = width + edge * 2, high = height + edge * 2;
        var mask = new byte[wide * high];
        fixed (byte* start = mask)
            StbTrueType.stbtt_MakeGlyphBitmapSubpixel(info, start + edge * wide + edge, width, height, wide, scale, scale, shift, 0, glyph);
        if (grow > 0) mask = Swell(mask, wide, high, grow, edge);
        return new(SharedPictures.AddMask(mask, wide, high), (short)(left - edge), (short)(top - edge));
    }

    /// <summary>Moves a soft round brush over the mask.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static byte[] Swell(byte[] mask, int width, int height, float radius, int edge)
    {
        var result = new byte[mask.Length];
        for (int dy = -edge; dy <= edge; dy++)
            for (int dx = -edge; dx <= edge; dx++)
            {
                int weight = dx == 0 && dy == 0 ? 256 : (int)(Math.Clamp(radius + 0.5f - MathF.Sqrt(dx * dx + dy * dy), 0, 1) * 256);
                if (weight == 0) continue;
                int fromY = Math.Max(0, -dy), toY = Math.Min(height, height - dy);
                int fromX = Math.Max(0, -dx), toX = Math.Min(width, width - dx);
                for (int y = fromY; y < toY; y++)
                {
                    var source = mask.AsSpan(y * width + fromX, toX - fromX);
                    var target = result.AsSpan((y + dy) * width + fromX + dx, toX - fromX);
                    for (int x = 0; x < source.Length; x++)
                    {
                        int value = source[x] * weight >> 8;
                        if (value > target[x]) target[x] = (byte)value;
                    }
                }
            }
        return result;
    }
}

/// <summary>A glyph drawn at one size, and where it lies from the pen, in pixels, y down. No picture for a blank.</summary>
readonly record struct GlyphPicture(PictureSlot Slot, short Left, short Top)
{
    public bool IsBlank => Slot.Picture == null;
}
