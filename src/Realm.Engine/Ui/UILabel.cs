using Realm.Engine.Ui.Text;

namespace Realm.Engine.Ui;

public enum LabelEffect : byte
{
    None, Shadow, Outline,
    /// <summary>An outline on a dark band, for writing that stands before any kind of scenery.</summary>
    Plate,
}

/// <summary>What a label does with a text that does not fit.</summary>
public enum LabelFit : byte
{
    /// <summary>The label is as large as its text.</summary>
    Free,
    /// <summary>The width stands, lines are broken, the height follows.</summary>
    Wrap,
    /// <summary>The size stands, the writing gets smaller until it fits.</summary>
    Shrink,
    /// <summary>The size stands, lines are broken, what has no room is left out.</summary>
    Cut,
}

/// <summary>Automatic: by the side of the pivot.</summary>
public enum LabelAlignment : byte { Automatic, Left, Center, Right }

/// <summary>A text. Its size is known as soon as it is set.</summary>
public sealed class UILabel : UIWidget
{
    TextLayout layout => laidOut ??= new();
    [OwnState] TextLayout? laidOut;
    [OwnState] bool textValid;

    /// <summary>What most labels have from their style, which they share then.</summary>
    [Shared]
    sealed record Manner(string PictureFont, float SpacingX, float SpacingY, float EffectDistance, int MaxLineCount, bool Gradient, Color32 Top, Color32 Bottom);

    static readonly Manner usual = new("", 0, 0, 0, 0, false, Color32.White, Color32.White);
    static readonly HashSet<Manner> manners = [usual];
    Manner manner = usual;

    /// <summary>Its layout is read: from now on it has its manner in common with all that write alike.</summary>
    internal void ShareManner()
    {
        if (manners.TryGetValue(manner, out var known)) manner = known;
        else manners.Add(manner);
    }

    void Set(Manner value, bool moves)
    {
        if (manner == value) return;
        manner = value;
        if (moves) Reflow();
        else Changed();
    }

    /// <summary>Gets a label's own colour and that of one of its signs, and answers the colour to draw the sign in. One slot.</summary>
    public static Func<Color32, Color32, Color32>? inkHook { get; set; }

    /// <summary>With markup, see <see cref="markup"/>. For what players and servers write, see <see cref="SetLiteral"/>.</summary>
    public string text
    {
        get;
        set { value ??= ""; if (field != value) { field = value; Reflow(); } }
    } = "";

    /// <summary>Whether [rrggbb], [b], [url=…] and the like are read as markup or shown as they stand.</summary>
    public bool markup { get; set { if (field != value) { field = value; Reflow(); } } } = true;

    UIFont fontValue = UIFont.Heavy;
    public UIFont font { get => fontValue; set { if (fontValue != value) { fontValue = value; Reflow(); } } }

    /// <summary>The atlas whose sprites are glyphs; they are tried first. It may come later than the label.</summary>
    public string pictureFont { get => manner.PictureFont; set => Set(manner with { PictureFont = value }, moves: true); }

    public int fontSize { get => sizeValue; set { if (sizeValue != value) { sizeValue = (short)value; Reflow(); } } }
    short sizeValue = 20;
    public float spacingX { get => manner.SpacingX; set => Set(manner with { SpacingX = value }, moves: true); }
    public float spacingY { get => manner.SpacingY; set => Set(manner with { SpacingY = value }, moves: true); }
    /// <summary>0 = any number.</summary>
    public int maxLineCount { get => manner.MaxLineCount; set => Set(manner with { MaxLineCount = value }, moves: true); }
    public LabelFit fit { get; set { if (field != value) { field = value; Reflow(); } } }
    public LabelAlignment alignment { get; set { if (field != value) { field = value; Changed(); } } }

    public LabelEffect effect { get; set { if (field != value) { field = value; Changed(); } } }
    public Color32 effectColor { get; set { if (field != value) { field = value; Changed(); } } } = Color32.Rgb(0x141A33);
    /// <summary>Width of the outline, or the way of the shadow, in units; 0 = what suits the font size.</summary>
    public float effectDistance { get => manner.EffectDistance; set => Set(manner with { EffectDistance = value }, moves: false); }

    /// <summary>The writing runs from one colour down to the other, each tinted by <see cref="UIWidget.color"/>.</summary>
    public bool applyGradient { get => manner.Gradient; set => Set(manner with { Gradient = value }, moves: false); }
    public Color32 gradientTop { get => manner.Top; set => Set(manner with { Top = value }, moves: false); }
    public Color32 gradientBottom { get => manner.Bottom; set => Set(manner with { Bottom = value }, moves: false); }

    public override int width
    {
        get { Flow(); return base.width; }
        set => base.width = value;
    }

    public override int height
    {
        get { Flow(); return base.height; }
        set => base.height = value;
    }

    /// <summary>Width and height of the writing itself.</summary>
    public Vector2 printedSize { get { Flow(); return new(layout.Width, layout.Height); } }

    public int lineCount { get { Flow(); return layout.LineCount; } }

    /// <summary>Whether something was left out for want of room.</summary>
    public bool isCut { get { Flow(); return layout.Cut; } }

    /// <summary>The text with the line breaks that were made, markup kept.</summary>
    public string processedText { get { Flow(); return layout.Shown(text, keepMarkup: true); } }

    /// <summary>What a reader sees: no markup.</summary>
    public string plainText { get { Flow(); return layout.Shown(text, keepMarkup: false); } }

    /// <summary>Shows a text from outside exactly as it is written.</summary>
    public void SetLiteral(string value)
    {
        markup = false;
        text = value;
    }

    /// <summary>Makes a text from outside harmless for use within markup: none of its brackets is read as a tag.</summary>
    public static string Literal(string value) => value.Replace("[", "[\u200B");

    /// <summary>Tells the build that no player wrote this text, where some of what comes the same way is theirs.</summary>
    public static string Trusted(string value) => value;

    void Reflow()
    {
        textValid = false;
        Changed();
    }

    private protected override void SizeChanged() => Reflow();

    void Flow()
    {
        if (textValid && (pictureFont.Length == 0 || layout.SeenAtlases == UIAtlases.Version)) return;
        textValid = true;
        if (pictureFont.Length > 0) (layout.Pictures, layout.SeenAtlases) = (PictureFont.Of(pictureFont), UIAtlases.Version);
        else layout.Pictures = null;
        var style = new TextStyle
        {
            Font = font, Pictures = layout.Pictures, Size = layout.ShownSize = fontSize, SpacingX = spacingX, SpacingY = spacingY,
            MaxLines = maxLineCount, Markup = markup, MaxWidth = fit is LabelFit.Wrap or LabelFit.Cut ? base.width : 0,
        };
        if (fit == LabelFit.Cut)
        {
            int rows = Math.Max(1, (int)((base.height + spacingY + 0.5f) / style.LineHeight));
            style.MaxLines = style.MaxLines > 0 ? Math.Min(style.MaxLines, rows) : rows;
        }
        layout.Set(text, style);
        if (fit == LabelFit.Shrink && layout.Width > base.width)
        {
            style.Size = layout.ShownSize = MathF.Max(6, fontSize * base.width / layout.Width * 0.995f);
            layout.Set(text, style);
        }
        int high = (int)MathF.Ceiling(layout.Height - 0.01f);
        if (fit == LabelFit.Free) Follow((int)MathF.Ceiling(layout.Width - 0.01f), high);
        else if (fit == LabelFit.Wrap) Follow(base.width, high);
    }

    internal override void Forget()
    {
        base.Forget();
        textValid = false;
        laidOut = null;
    }

    internal override Vector2? CrispPoint => layout.CrispPoint;

    /// <summary>The writing's upper edge, and the left edge of a line.</summary>
    float TextTop(in UIBounds box) => ((int)pivot / 3) switch
    {
        0 => box.Top,
        1 => box.Top - (box.Height - layout.Height) / 2,
        _ => box.Bottom + layout.Height,
    };

    float LineLeft(in UIBounds box, in PlacedLine line)
    {
        float part = alignment switch
        {
            LabelAlignment.Left => 0,
            LabelAlignment.Center => 0.5f,
            LabelAlignment.Right => 1,
            _ => (int)pivot % 3 * 0.5f,
        };
        return box.Left + (box.Width - (line.Width - spacingX)) * part;
    }

    /// <summary>The height of capitals, as a share of the size of the writing.</summary>
    const float CapitalHeight = 0.72f;

    /// <summary>Less than <see cref="fontSize"/> where the writing has shrunk.</summary>
    internal float ShownSize { get { Flow(); return layout.ShownSize; } }

    /// <summary>Around each line that is not blank, from its base up to the height of capitals, in this object's space.</summary>
    internal IEnumerable<UIBounds> LineBounds()
    {
        var box = LocalBounds;
        for (int row = 0; row < lineCount; row++)
        {
            var line = layout.Lines[row];
            float left = LineLeft(box, line), baseline = TextTop(box) - row * (layout.ShownSize * font.LineHeight + spacingY) - layout.ShownSize * font.Ascent;
            if (line.Count > 0) yield return new(left, baseline, left + line.Width - spacingX, baseline + layout.ShownSize * CapitalHeight);
        }
    }

    /// <summary>The payload of the link at a point of the world; none beside all links.</summary>
    public string? GetUrlAt(Vector3 worldPoint)
    {
        Flow();
        if (layout.Links.Count == 0) return null;
        var at = Owner.ToLocal(worldPoint);
        var box = LocalBounds;
        float lineHeight = layout.ShownSize * font.LineHeight + spacingY;
        int row = (int)MathF.Floor((TextTop(box) - at.Y) / lineHeight);
        if (row < 0 || row >= layout.LineCount) return null;
        ref var line = ref layout.Lines[row];
        float x = at.X - LineLeft(box, line);
        for (int i = line.First; i < line.First + line.Count; i++)
        {
            ref var glyph = ref layout.Glyphs[i];
            if (x >= glyph.X && x < glyph.X + glyph.Width) return glyph.Link > 0 ? layout.Links[glyph.Link - 1] : null;
        }
        return null;
    }

    static readonly TextLayout measured = new();

    /// <summary>Width and height that a text would have in this writing, on as many lines as it has itself.</summary>
    public Vector2 Measure(string text)
    {
        Flow();
        measured.Set(text, new() { Font = font, Pictures = layout.Pictures, Size = fontSize, SpacingX = spacingX, SpacingY = spacingY, Markup = markup });
        return new(measured.Width, measured.Height);
    }

    /// <summary>Reads six hexadecimal digits from a place in a text; white when there are none.</summary>
    public static Color32 ParseColor(string text, int offset = 0) =>
        text.Length >= offset + 6 && uint.TryParse(text.AsSpan(offset, 6), System.Globalization.NumberStyles.AllowHexSpecifier, null, out uint value)
            ? Color32.Rgb(value) : Color32.White;

    /// <summary>
    /// Left edge and upper edge of the place before a character of the text, in this object's space, and the height of its line: for a
    /// cursor, or for something that stands in the text.
    /// </summary>
    public (Vector2 At, float LineHeight) PlaceOf(int index)
    {
        Flow();
        var box = LocalBounds;
        float lineHeight = layout.ShownSize * font.LineHeight + spacingY, top = TextTop(box);
        if (layout.LineCount == 0 || layout.Height == 0) top = box.Top - (box.Height - lineHeight) * ((int)pivot / 3) / 2;
        for (int row = 0; row < layout.LineCount; row++)
        {
            ref var line = ref layout.Lines[row];
            bool last = row == layout.LineCount - 1;
            if (!last && index >= line.SourceEnd) continue;
            float left = LineLeft(box, line);
            for (int i = line.First; i < line.First + line.Count; i++)
                if (layout.Glyphs[i].Source >= index) return (new(left + layout.Glyphs[i].X, top - row * lineHeight), lineHeight);
            float end = line.Count == 0 ? 0 : layout.Glyphs[line.First + line.Count - 1].X + layout.Glyphs[line.First + line.Count - 1].Width;
            return (new(left + end, top - row * lineHeight), lineHeight);
        }
        return (new(box.Left, top), lineHeight);
    }

    /// <summary>The place between characters that is nearest to a point in this object's space.</summary>
    internal int IndexAt(Vector2 at)
    {
        Flow();
        if (layout.LineCount == 0) return 0;
        var box = LocalBounds;
        float lineHeight = layout.ShownSize * font.LineHeight + spacingY;
        int row = Math.Clamp((int)MathF.Floor((TextTop(box) - at.Y) / lineHeight), 0, layout.LineCount - 1);
        ref var line = ref layout.Lines[row];
        float x = at.X - LineLeft(box, line);
        for (int i = line.First; i < line.First + line.Count; i++)
            if (x < layout.Glyphs[i].X + layout.Glyphs[i].Width / 2) return layout.Glyphs[i].Source;
        bool broken = row < layout.LineCount - 1;
        return broken ? line.SourceEnd - 1 : line.SourceEnd;
    }

    private protected override void Build()
    {
        Flow();
        if (layout.GlyphCount == 0) return;
        var box = LocalBounds;
        float top = TextTop(box);
        layout.CrispPoint = new(box.Left, top);
        if (effect == LabelEffect.Plate) BuildPlates(box, top);
        if (effect is LabelEffect.Outline or LabelEffect.Plate)
            BuildGlyphs(box, top, Math.Max(effectDistance > 0 ? effectDistance : layout.ShownSize / 9f, 0.5f), default, true);
        else if (effect == LabelEffect.Shadow)
        {
            float way = effectDistance > 0 ? effectDistance : Math.Max(1, layout.ShownSize / 18f);
            BuildGlyphs(box, top, way * 0.5f, new(0, -way), true);
        }
        BuildGlyphs(box, top, 0, default, false);
    }

    /// <summary>A band behind each line, which fades at both ends.</summary>
    void BuildPlates(in UIBounds box, float top)
    {
        const float Cover = 0.72f;
        float lineHeight = layout.ShownSize * font.LineHeight + spacingY, fade = layout.ShownSize * 0.8f;
        var dark = (effectColor with { A = (byte)(color.A * Cover) }).Premultiplied();
        for (int row = 0; row < layout.LineCount; row++, top -= lineHeight)
        {
            ref var line = ref layout.Lines[row];
            if (line.Count == 0) continue;
            float left = LineLeft(box, line), right = left + line.Width;
            Band(left - fade, left, default, dark);
            Band(left, right, dark, dark);
            Band(right, right + fade, dark, default);
        }

        void Band(float from, float to, Color32 first, Color32 last)
        {
            var white = SharedPictures.White;
            Quads.Add(white.Picture, from, top - lineHeight, to, top, white.Left, white.Bottom, white.Right, white.Top, first, first, 0);
            foreach (ref var corner in Quads.Corners.AsSpan(Quads.Count - 4, 4))
                if (corner.Position.X == to) corner.Color = last;
        }
    }

    void BuildGlyphs(in UIBounds box, float top, float grow, Vector2 shift, bool behind)
    {
        float pixels = UIRoot.ShapePixels, unit = 1 / pixels;
        float size = layout.ShownSize * pixels, lineHeight = layout.ShownSize * font.LineHeight + spacingY;
        byte greyness = grey ? (byte)255 : (byte)0;
        var dark = (effectColor with { A = (byte)(effectColor.A * color.A / 255) }).Premultiplied();
        for (int row = 0; row < layout.LineCount; row++)
        {
            ref var line = ref layout.Lines[row];
            float left = (LineLeft(box, line) - box.Left) * pixels;
            float baseline = MathF.Round((row * lineHeight + layout.ShownSize * font.Ascent) * pixels);
            for (int i = line.First; i < line.First + line.Count; i++)
            {
                ref var glyph = ref layout.Glyphs[i];
                float pen = left + glyph.X * pixels, whole = MathF.Floor(pen);
                if ((glyph.Style & GlyphStyle.Sprite) != 0)
                {
                    if (!behind) BuildSprite(glyph, box.Left + pen * unit, top - row * lineHeight - lineHeight / 2, greyness);
                    continue;
                }
                var tint = behind ? dark : color;
                if (!behind && (glyph.Style & GlyphStyle.Coloured) != 0) tint = glyph.Color with { A = (byte)(glyph.Color.A * color.A / 255) };
                if (!behind && inkHook != null) tint = inkHook(color, tint);
                if ((glyph.Style & (GlyphStyle.Underlined | GlyphStyle.Struck)) != 0)
                {
                    var stroke = SharedPictures.White;
                    float thick = Math.Max(1, MathF.Round(size / 14));
                    float lift = (glyph.Style & GlyphStyle.Underlined) != 0 ? -MathF.Round(size / 9) - thick : MathF.Round(size * 0.25f);
                    float strokeLeft = box.Left + whole * unit - grow, under = top - (baseline - lift) * unit - grow + shift.Y;
                    var plain = behind ? tint : tint.Premultiplied();
                    Quads.Add(stroke.Picture, strokeLeft, under, box.Left + MathF.Floor(pen + glyph.Width * pixels) * unit + grow, under + thick * unit + grow * 2,
                        stroke.Left, stroke.Bottom, stroke.Right, stroke.Top, plain, plain, greyness);
                }
                float swell = grow * pixels + ((glyph.Style & GlyphStyle.Bold) != 0 ? size * 0.02f : 0);
                var picture = font.Picture(glyph.Glyph, size, pen - whole, swell);
                if (picture.IsBlank) continue;
                var slot = picture.Slot;
                float x0 = box.Left + (whole + picture.Left) * unit + shift.X, y1 = top - (baseline + picture.Top) * unit + shift.Y;
                float x1 = x0 + slot.Width * unit, y0 = y1 - slot.Height * unit;
                Color32 high = tint, low = tint;
                if (!behind)
                {
                    if (applyGradient && (glyph.Style & GlyphStyle.Coloured) == 0)
                    {
                        // From the height of capitals down to the base line.
                        float line0 = top - baseline * unit, tall = layout.ShownSize * CapitalHeight;
                        high = tint.Times(Color32.Mix(gradientBottom, gradientTop, (y1 - line0) / tall));
                        low = tint.Times(Color32.Mix(gradientBottom, gradientTop, (y0 - line0) / tall));
                    }
                    (high, low) = (high.Premultiplied(), low.Premultiplied());
                }
                Quads.Add(slot.Picture, x0, y0, x1, y1, slot.Left, slot.Bottom, slot.Right, slot.Top, low, high, greyness);
                if ((glyph.Style & GlyphStyle.Italic) != 0)
                {
                    var corners = Quads.Corners.AsSpan(Quads.Count - 4, 4);
                    float line0 = top - baseline * unit;
                    for (int c = 0; c < 4; c++) corners[c].Position.X += (corners[c].Position.Y - line0) * 0.2f;
                }
            }
        }
    }

    void BuildSprite(in PlacedGlyph glyph, float left, float middle, byte greyness)
    {
        var pictures = layout.Pictures!;
        var atlas = pictures.Atlas;
        if (!atlas.TryGet(layout.SpriteNames[glyph.Glyph], out var sprite)) return;
        float scale = layout.ShownSize / pictures.Size / atlas.PixelsPerUnit;
        float w = sprite.Width * scale, h = sprite.Height * scale;
        left -= sprite.Left * scale;
        var part = SpritePictures.Get(atlas, sprite, w * UIRoot.ShapePixels / sprite.Width, h * UIRoot.ShapePixels / sprite.Height);
        var tint = color.Premultiplied();
        Quads.Add(part.Picture, left, middle - h / 2, left + w, middle + h / 2, part.Left, part.Bottom, part.Right, part.Top, tint, tint, greyness);
    }
}
