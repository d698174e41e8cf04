using System.Buffers;
using System.Runtime.CompilerServices;

namespace Realm.Engine.Ui;

/// <summary>A part of some picture as texture coordinates.</summary>
readonly record struct PicturePart(Picture? Picture, float Left, float Bottom, float Right, float Top);

/// <summary>
/// Sprites as the interface draws them: copied onto the shared pictures, and made smaller with care when they are shown smaller
/// than they were drawn, since the card's own filter would lose thin lines.
/// </summary>
static class SpritePictures
{
    const int LargestCopy = 512, LargeArea = 200 * 200;

    static readonly SharedPictureCache<(AtlasData, string, int, int), PicturePart> known = new();

    /// <summary>The sprite, to be shown at so many window pixels for one of its own.</summary>
    public static PicturePart Get(AtlasData atlas, in SpriteData sprite, float scaleX, float scaleY)
    {
        int width = scaleX >= 1 ? sprite.Width : Math.Max(1, (int)MathF.Round(sprite.Width * scaleX));
        int height = scaleY >= 1 ? sprite.Height : Math.Max(1, (int)MathF.Round(sprite.Height * scaleY));
        var key = (atlas, sprite.Name, width, height);
        return known.TryGet(key, out var part) ? part : known.Add(key, Copy(atlas.Picture, sprite, width, height));
    }

    static PicturePart Copy(Picture picture, in SpriteData sprite, int width, int height)
    {
        // Making a glow or a banner smaller would cost a whole frame, and down to half its size the card does it well enough.
        bool large = sprite.Width * sprite.Height > LargeArea && (width * 2 >= sprite.Width || height * 2 >= sprite.Height);
        if (large || picture is not PictureData { Pixels.Length: > 0 } data || width > LargestCopy || height > LargestCopy)
        {
            float u = 1f / picture.Width, v = 1f / picture.Height;
            return new(picture, sprite.X * u, 1 - (sprite.Y + sprite.Height) * v, (sprite.X + sprite.Width) * u, 1 - sprite.Y * v);
        }
        byte[] pixels = ArrayPool<byte>.Shared.Rent(width * height * 4);
        if (width == sprite.Width && height == sprite.Height)
            for (int y = 0; y < height; y++)
                data.Pixels.AsSpan(((sprite.Y + y) * data.Width + sprite.X) * 4, width * 4).CopyTo(pixels.AsSpan(y * width * 4));
        else Shrink(data, sprite, pixels, width, height);
        var slot = SharedPictures.Add(pixels, width, height);
        ArrayPool<byte>.Shared.Return(pixels);
        return new(slot.Picture, slot.Left, slot.Bottom, slot.Right, slot.Top);
    }

    /// <summary>Each new pixel is the mean of the area that it covers.</summary>
    // It runs when a window first opens and seldom afterwards, so it would never get beyond the slow first compilation.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Shrink(PictureData data, in SpriteData sprite, byte[] target, int width, int height)
    {
        float stepX = (float)sprite.Width / width, stepY = (float)sprite.Height / height;
        var rows = ArrayPool<Vector4>.Shared.Rent(sprite.Height * width);
        for (int y = 0; y < sprite.Height; y++)
        {
            var line = data.Pixels.AsSpan(((sprite.Y + y) * data.Width + sprite.X) * 4, sprite.Width * 4);
            for (int x = 0; x < width; x++)
            {
                float from = x * stepX, to = from + stepX;
                var sum = Vector4.Zero;
                for (int i = (int)from; i < sprite.Width && i < to; i++)
                {
                    float part = MathF.Min(to, i + 1) - MathF.Max(from, i);
                    sum += new Vector4(line[i * 4], line[i * 4 + 1], line[i * 4 + 2], line[i * 4 + 3]) * part;
                }
                rows[y * width + x] = sum / stepX;
            }
        }
        for (int y = 0; y < height; y++)
        {
            float from = y * stepY, to = from + stepY;
            for (int x = 0; x < width; x++)
            {
                var sum = Vector4.Zero;
                for (int i = (int)from; i < sprite.Height && i < to; i++)
                    sum += rows[i * width + x] * (MathF.Min(to, i + 1) - MathF.Max(from, i));
                sum = sum / stepY + new Vector4(0.5f);
                int at = (y * width + x) * 4;
                (target[at], target[at + 1], target[at + 2], target[at + 3]) = ((byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W);
            }
        }
        ArrayPool<Vector4>.Shared.Return(rows);
    }
}
