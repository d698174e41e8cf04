namespace Realm.Engine.Ui;

public enum SpriteType : byte
{
    Simple,
    /// <summary>Corners keep their size; edges and middle are stretched.</summary>
    Sliced,
    /// <summary>Repeated at its own size.</summary>
    Tiled,
    /// <summary>Shown in part, see <see cref="UISprite.fillAmount"/>.</summary>
    Filled,
}

public enum FillDirection : byte { Horizontal, Vertical, Radial90, Radial180, Radial360 }

/// <summary>
/// A sprite of an atlas, or a box drawn in a <see cref="BoxLook"/>: one given here, or the one registered under the sprite's
/// name when no atlas has it. No name, or one that does not exist, shows nothing.
/// </summary>
public sealed class UISprite : UIWidget
{
    /// <summary>What few sprites set.</summary>
    struct Rarities()
    {
        public Vector4 Region = new(0, 0, 1, 1);
        public Color32 Top = Color32.White, Bottom = Color32.White;
        public float FillAmount = 1;
        public FillDirection FillDirection;
        public bool Invert, Gradient, FlipX, FlipY;
    }

    static readonly Rarities usual = new();
    /// <summary>None or one: copies take over what an array holds.</summary>
    Rarities[]? rarities;

    ref readonly Rarities Rare => ref rarities == null ? ref usual : ref rarities[0];

    ref Rarities ChangeRare()
    {
        Changed();
        return ref (rarities ??= [new()])[0];
    }

    AtlasData? atlasValue;

    /// <summary>None: the first loaded atlas that has the sprite.</summary>
    public AtlasData? atlas { get => atlasValue; set { if (atlasValue != value) { atlasValue = value; Changed(); } } }

    /// <summary>The atlas by name, which may be loaded later.</summary>
    public string atlasName { get => atlasValue?.Name ?? field; set { if (field != value) { field = value ?? ""; atlasValue = null; Changed(); } } } = "";

    public string spriteName { get; set { value ??= ""; if (field != value) { field = value; Changed(); } } } = "";

    /// <summary>Draws a box in this look instead of a sprite.</summary>
    public BoxLook? look { get => lookValue; set { if (lookValue != value) { lookValue = value; Changed(); } } }
    BoxLook? lookValue;

    public SpriteType type { get; set { if (field != value) { field = value; Changed(); } } }
    public FillDirection fillDirection { get => Rare.FillDirection; set { if (Rare.FillDirection != value) ChangeRare().FillDirection = value; } }

    /// <summary>Of a filled sprite: how much is shown, 0 to 1.</summary>
    public float fillAmount { get => Rare.FillAmount; set { value = Math.Clamp(value, 0, 1); if (Rare.FillAmount != value) ChangeRare().FillAmount = value; } }

    /// <summary>Filled from the other side, or anticlockwise.</summary>
    public bool invert { get => Rare.Invert; set { if (Rare.Invert != value) ChangeRare().Invert = value; } }

    /// <summary>Left, bottom, right and top of the part that is drawn, as fractions of the size.</summary>
    public Vector4 drawRegion { get => Rare.Region; set { if (Rare.Region != value) ChangeRare().Region = value; } }

    /// <summary>A simple sprite runs from one colour down to the other, each tinted by <see cref="UIWidget.color"/>.</summary>
    public bool applyGradient { get => Rare.Gradient; set { if (Rare.Gradient != value) ChangeRare().Gradient = value; } }
    public Color32 gradientTop { get => Rare.Top; set { if (Rare.Top != value) ChangeRare().Top = value; } }
    public Color32 gradientBottom { get => Rare.Bottom; set { if (Rare.Bottom != value) ChangeRare().Bottom = value; } }

    public bool flipX { get => Rare.FlipX; set { if (Rare.FlipX != value) ChangeRare().FlipX = value; } }
    public bool flipY { get => Rare.FlipY; set { if (Rare.FlipY != value) ChangeRare().FlipY = value; } }

    /// <summary>The sprite that is shown now, and its atlas.</summary>
    public AtlasData? GetSprite(out SpriteData sprite)
    {
        sprite = default;
        if (spriteName.Length == 0) return null;
        var from = atlasValue ?? (atlasName.Length > 0 ? UIAtlases.Find(atlasName) : UIAtlases.With(spriteName));
        return from != null && from.TryGet(spriteName, out sprite) ? from : null;
    }

    /// <summary>Takes the sprite's own size.</summary>
    public void MakePixelPerfect()
    {
        if (GetSprite(out var sprite) is not { } from) return;
        width = (int)MathF.Round(sprite.Width / from.PixelsPerUnit);
        height = (int)MathF.Round(sprite.Height / from.PixelsPerUnit);
    }

    /// <summary>Plain areas that meet: each keeps its exact place, since moved to whole pixels they would gape or overlap.</summary>
    public bool adjoins { get; set; }

    internal override Vector2? CrispPoint => adjoins ? null : new(LocalBounds.Left, LocalBounds.Bottom);

    private protected override void Build()
    {
        if (spriteName.Length == 0 && look == null) return;
        if (GetSprite(out var sprite) is not { } from)
        {
            if ((look ?? BoxLook.Find(spriteName)) is { } shape)
            {
                var shown = type == SpriteType.Filled ? new BoxLook.Part(fillAmount, invert, fillDirection >= FillDirection.Radial90) : BoxLook.Part.All;
                shape.Draw(Quads, LocalBounds, shown, color, grey ? (byte)255 : (byte)0);
                return;
            }
            UIAtlases.Missing(spriteName, atlasName.Length > 0 ? atlasName : null, Owner);
            return;
        }
        var box = LocalBounds;
        box = new(box.Left + box.Width * drawRegion.X, box.Bottom + box.Height * drawRegion.Y, box.Left + box.Width * drawRegion.Z, box.Bottom + box.Height * drawRegion.W);
        if (box.Width <= 0 || box.Height <= 0) return;
        float unit = 1 / from.PixelsPerUnit, pixels = UIRoot.ShapePixels;
        bool ownSize = type is SpriteType.Sliced or SpriteType.Tiled;
        var part = SpritePictures.Get(from, sprite,
            ownSize ? unit * pixels : box.Width * pixels / sprite.Width, ownSize ? unit * pixels : box.Height * pixels / sprite.Height);
        if (flipX) part = part with { Left = part.Right, Right = part.Left };
        if (flipY) part = part with { Bottom = part.Top, Top = part.Bottom };
        var tint = color.Premultiplied();
        byte greyness = grey ? (byte)255 : (byte)0;
        switch (type)
        {
            case SpriteType.Sliced:
                var edge = new Vector4(sprite.Left, sprite.Bottom, sprite.Right, sprite.Top);
                Shapes.Sliced(Quads, part, box, edge * unit, edge / new Vector4(sprite.Width, sprite.Height, sprite.Width, sprite.Height), tint, greyness);
                break;
            case SpriteType.Tiled:
                Shapes.Tiled(Quads, part, box, sprite.Width * unit, sprite.Height * unit, tint, greyness);
                break;
            case SpriteType.Filled:
                Shapes.Filled(Quads, part, box, fillDirection, fillAmount, invert, tint, greyness);
                break;
            default:
                var (low, high) = applyGradient ? (gradientBottom.Times(color).Premultiplied(), gradientTop.Times(color).Premultiplied()) : (tint, tint);
                Quads.Add(part.Picture, box.Left, box.Bottom, box.Right, box.Top, part.Left, part.Bottom, part.Right, part.Top, low, high, greyness);
                break;
        }
    }
}
