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
            Picture = found.Picture;
            from = new((float)sprite.X / Picture.Width, 1 - (float)(sprite.Y + sprite.Height) / Picture.Height);
            to = new((float)(sprite.X + sprite.Width) / Picture.Width, 1 - (float)sprite.Y / Picture.Height);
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

static class Tints
{
    /// <summary>A colour ready for a corner: multiplied by its alpha, or as added light.</summary>
    public static Color32 Corner(Vector4 color, bool additive)
    {
        float alpha = Math.Clamp(color.W, 0, 1) * 255;
        var light = Vector3.Clamp(new(color.X, color.Y, color.Z), Vector3.Zero, Vector3.One) * alpha;
        return new((byte)light.X, (byte)light.Y, (byte)light.Z, additive ? (byte)0 : (byte)alpha);
    }

    /// <summary>The colour at a part of the way over evenly spaced ones.</summary>
    public static Vector4 Over(Vector4[] colors, float part)
    {
        if (colors.Length == 0) return Vector4.One;
        float at = Math.Clamp(part, 0, 1) * (colors.Length - 1);
        int index = Math.Min((int)at, colors.Length - 1);
        return index + 1 < colors.Length ? Vector4.Lerp(colors[index], colors[index + 1], at - index) : colors[index];
    }

    public static float Over(float[] values, float part)
    {
        if (values.Length == 0) return 1;
        float at = Math.Clamp(part, 0, 1) * (values.Length - 1);
        int index = Math.Min((int)at, values.Length - 1);
        return index + 1 < values.Length ? float.Lerp(values[index], values[index + 1], at - index) : values[index];
    }
}
