using Realm.Engine.Ui;

namespace Realm.Engine.Effects;

/// <summary>
/// A picture for something that stands in the scene: a sprite of a loaded atlas by name, or a picture of its own. Without either
/// it is a soft round glow.
/// </summary>
struct SceneSprite
{
    static PictureData? glow;

    int version;
    string? name, atlas;
    Picture? own;
    Vector2 from, to;

    public Picture? Picture { get; private set; }
    /// <summary>Width by height.</summary>
    public float Aspect { get; private set; }

    /// <summary>Looks the sprite up, if anything about it changed. False while there is none of that name.</summary>
    public bool Find(string name, string atlas, Picture? own)
    {
        if (version == UIAtlases.Version + 1 && this.name == name && this.atlas == atlas && this.own == own) return Picture != null;
        (this.name, this.atlas, this.own, version) = (name, atlas, own, UIAtlases.Version + 1);
        (from, to) = (Vector2.Zero, Vector2.One);
        Picture = own ?? (name.Length == 0 ? glow ??= MakeGlow() : null);
        if (Picture == null)
        {
            var found = atlas.Length > 0 ? UIAtlases.Find(atlas) : UIAtlases.With(name);
            if (found == null || !found.TryGet(name, out var sprite)) return false;
            var part = SpritePictures.Whole(found, sprite);
            (Picture, from, to) = (part.Picture, new(part.Left, part.Bottom), new(part.Right, part.Top));
            Aspect = (float)sprite.Width / Math.Max(1, sprite.Height);
        }
        else Aspect = (float)Picture.Width / Math.Max(1, Picture.Height);
        return true;
    }

    /// <summary>The lower left and upper right of one cell of the sprite, counted from the upper left.</summary>
    public readonly (Vector2 From, Vector2 To) Cell(int index, int columns, int rows)
    {
        if (columns * rows <= 1) return (from, to);
        var size = (to - from) / new Vector2(columns, rows);
        var corner = new Vector2(from.X + index % columns * size.X, to.Y - (index / columns % rows + 1) * size.Y);
        return (corner, corner + size);
    }

    static PictureData MakeGlow()
    {
        const int size = 64;
        var pixels = new byte[size * size * 4];
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                float far = Vector2.Distance(new(x + 0.5f, y + 0.5f), new(size / 2f)) / (size / 2f);
                float light = Math.Clamp(1 - far, 0, 1);
                pixels.AsSpan((y * size + x) * 4, 4).Fill((byte)(255 * light * light * (3 - 2 * light)));
            }
        return new(size, size, pixels) { Name = "glow" };
    }
}
