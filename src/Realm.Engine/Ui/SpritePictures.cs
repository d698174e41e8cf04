using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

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
        if (atlas.Picture is not PackedSprites packed) return Whole(atlas, sprite);
        int width = scaleX >= 1 ? sprite.Width : Math.Max(1, (int)MathF.Round(sprite.Width * scaleX));
        int height = scaleY >= 1 ? sprite.Height : Math.Max(1, (int)MathF.Round(sprite.Height * scaleY));
        // Making a glow or a banner smaller would cost a whole frame, and down to half its size the card does it well enough.
        bool large = sprite.Width * sprite.Height > LargeArea && (width * 2 >= sprite.Width || height * 2 >= sprite.Height);
        if (large || width > LargestCopy || height > LargestCopy) return Whole(atlas, sprite);
        var key = (atlas, sprite.Name, width, height);
        return known.TryGet(key, out var part) ? part : known.Add(key, Copy(packed, sprite, width, height));
    }

    /// <summary>The sprite as it was drawn, apart from the shared pictures.</summary>
    public static PicturePart Whole(AtlasData atlas, in SpriteData sprite)
    {
        var picture = atlas.Picture;
        if (picture is PackedSprites packed) return new(packed.Cut(sprite), 0, 0, 1, 1);
        float u = 1f / picture.Width, v = 1f / picture.Height;
        return new(picture, sprite.X * u, 1 - (sprite.Y + sprite.Height) * v, (sprite.X + sprite.Width) * u, 1 - sprite.Y * v);
    }

    static PicturePart Copy(PackedSprites packed, in SpriteData sprite, int width, int height)
    {
        uint[] own = PixelRoom.Rent(sprite.Width * sprite.Height), pixels = own;
        packed.Unpack(sprite, own);
        if (width != sprite.Width || height != sprite.Height)
        {
            pixels = PixelRoom.Rent(width * height);
            Shrink(own, sprite, pixels.AsSpan(0, width * height), width, height);
            PixelRoom.Return(own);
        }
        var slot = SharedPictures.Add(pixels, width, height);
        PixelRoom.Return(pixels);
        return new(slot.Picture, slot.Left, slot.Bottom, slot.Right, slot.Top);
    }

    /// <summary>Each new pixel is the mean of the area that it covers.</summary>
    // It runs when a window first opens and seldom afterwards, so it would never get beyond the slow first compilation.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Shrink(ReadOnlySpan<uint> source, in SpriteData sprite, Span<uint> target, int width, int height)
    {
        if (width * 2 == sprite.Width && height * 2 == sprite.Height)
        {
            Halve(source, sprite.Width, target, width);
            return;
        }
        float stepX = (float)sprite.Width / width, stepY = (float)sprite.Height / height;
        Span<Vector4> room = stackalloc Vector4[LargestCopy * 2], row = room[..width], sums = room.Slice(LargestCopy, width);
        int narrowed = -1;
        for (int y = 0; y < height; y++)
        {
            float from = y * stepY, to = from + stepY;
            sums.Clear();
            for (int i = (int)from; i < sprite.Height && i < to; i++)
            {
                // Two new rows may share one.
                if (i != narrowed) Narrow(source.Slice(i * sprite.Width, sprite.Width), row, stepX);
                narrowed = i;
                float part = MathF.Min(to, i + 1) - MathF.Max(from, i);
                for (int x = 0; x < row.Length; x++) sums[x] += row[x] * part;
            }
            var line = target.Slice(y * width, width);
            for (int x = 0; x < line.Length; x++)
            {
                var sum = sums[x] / stepY + new Vector4(0.5f);
                line[x] = (uint)sum.X | (uint)sum.Y << 8 | (uint)sum.Z << 16 | (uint)sum.W << 24;
            }
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Narrow(ReadOnlySpan<uint> line, Span<Vector4> row, float step)
    {
        for (int x = 0; x < row.Length; x++)
        {
            float from = x * step, to = from + step;
            var sum = Vector4.Zero;
            for (int i = (int)from; i < line.Length && i < to; i++)
            {
                float part = MathF.Min(to, i + 1) - MathF.Max(from, i);
                var bytes = Vector128.CreateScalar(line[i]).AsByte();
                sum += Vector128.ConvertToSingle(Vector128.WidenLower(Vector128.WidenLower(bytes)).AsInt32()).AsVector4() * part;
            }
            row[x] = sum / step;
        }
    }

    /// <summary>The usual case: sprites are drawn twice as large as a window of the usual size shows them. Two channels at a time.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Halve(ReadOnlySpan<uint> source, int sourceWidth, Span<uint> target, int width)
    {
        const uint Even = 0x00FF00FF, Half = 0x00020002;
        for (int at = 0, line = 0; at < target.Length; at += width, line += sourceWidth * 2)
        {
            var above = source.Slice(line, sourceWidth);
            var below = source.Slice(line + sourceWidth, sourceWidth);
            var to = target.Slice(at, width);
            for (int x = 0; x < to.Length; x++)
            {
                uint a = above[2 * x], b = above[2 * x + 1], c = below[2 * x], d = below[2 * x + 1];
                uint even = (a & Even) + (b & Even) + (c & Even) + (d & Even) + Half;
                uint odd = (a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + Half;
                to[x] = even >> 2 & Even | (odd >> 2 & Even) << 8;
            }
        }
    }
}
