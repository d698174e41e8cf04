/*
 * Turns one entry of a content package into a PNG that a person can judge by eye. Draw chooses the
 * way: an address ending in .avi is shown as a grid of moments, and otherwise the first asset of
 * the package is drawn according to its type. An atlas is first put together into one plain
 * picture and then treated like any picture. The drawing methods return new bitmaps, which their
 * callers dispose.
 */
using Realm.Content.Drawing;
using SkiaSharp;

namespace Realm.Content.Preview;

/// <summary>Draws what a package holds, for the eye of whoever made it.</summary>
static class Look
{
    public static void Draw(PackageFiles files, string address, string file)
    {
        if (address.EndsWith(".avi", StringComparison.OrdinalIgnoreCase))
        {
            using var film = new AviFile(files.FindFile(address) ?? throw new FileNotFoundException($"there is no {address}"));
            using var moments = Moments(film);
            File.WriteAllBytes(file, Sheet.ToPng(moments));
            return;
        }
        var package = files.Open(address);
        var asset = package.Load(package.AssetNames[0]);
        using var bitmap = asset switch
        {
            AtlasData atlas => Flat(Joined(atlas)),
            PictureData picture => Flat(picture),
            SoundData sound => Heard(sound),
            _ => throw new ArgumentException($"{address} holds a {asset.GetType().Name}, which has no picture"),
        };
        File.WriteAllBytes(file, Sheet.ToPng(bitmap));
    }

    static PictureData Joined(AtlasData atlas)
    {
        var (sheet, packed) = (new PictureData(atlas.Picture.Width, atlas.Picture.Height, new byte[atlas.Picture.Width * atlas.Picture.Height * 4]), (PackedSprites)atlas.Picture);
        foreach (var sprite in atlas.Sprites)
        {
            byte[] pixels = packed.Cut(sprite).Pixels;
            int row = sprite.Width * 4;
            // Rows go one by one because the sheet is wider than the sprite. With a sheet 256
            // wide, a sprite at X 10, Y 5 starts at byte (5 * 256 + 10) * 4 = 5160.
            for (int y = 0; y < sprite.Height; y++)
                pixels.AsSpan(y * row, row).CopyTo(sheet.Pixels.AsSpan(((sprite.Y + y) * sheet.Width + sprite.X) * 4));
        }
        return sheet;
    }

    static SKBitmap Flat(PictureData picture)
    {
        var bitmap = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(new(0x6F, 0x9A, 0x7C));
        unsafe
        {
            fixed (byte* pixels = picture.Pixels)
            {
                // The image takes its own copy of the pixels, so the array needs to stay pinned
                // only during this call.
                using var image = SKImage.FromPixelCopy(new(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul), (IntPtr)pixels);
                canvas.DrawImage(image, 0, 0, new SKSamplingOptions());
            }
        }
        return bitmap;
    }

    /// <summary>Sixteen moments of a film.</summary>
    static SKBitmap Moments(AviFile film)
    {
        const int Across = 4;
        int wide = film.Width / 2, high = film.Height / 2;
        var bitmap = new SKBitmap(wide * Across, high * Across);
        using var canvas = new SKCanvas(bitmap);
        for (int i = 0; i < Across * Across; i++)
        {
            // Spreads the moments so that both ends are shown: with 151 frames they are 0, 10, 20
            // and so on to 150. A film of fewer than 16 frames repeats some.
            using var moment = Flat(new(film.Width, film.Height, film.Read(i * (film.Count - 1) / (Across * Across - 1))));
            canvas.DrawBitmap(moment, SKRect.Create(i % Across * wide, i / Across * high, wide, high), new SKSamplingOptions(SKFilterMode.Linear));
        }
        return bitmap;
    }

    /// <summary>Loudness above, and below it which pitches sound when: 60 to 12,000 a second, from bottom to top.</summary>
    static SKBitmap Heard(SoundData sound)
    {
        const int wide = 1400, high = 420, window = 4096;
        var bitmap = new SKBitmap(wide, high + 120);
        int count = sound.Samples.Length / sound.Channels;
        var real = new double[window];
        for (int x = 0; x < wide; x++)
        {
            // Each column covers its share of the samples, and at least one when the sound is
            // shorter than the picture is wide. The long keeps x * count from overflowing past
            // about 1.5 million samples.
            int first = (int)((long)x * count / wide), last = Math.Max(first + 1, (int)((long)(x + 1) * count / wide));
            float peak = 0;
            for (int i = first; i < last; i++) peak = MathF.Max(peak, MathF.Abs(sound.Samples[i * sound.Channels]));
            // A peak of 0.5 colours rows 31 to 89; silence colours none.
            for (int y = 0; y < 120; y++) bitmap.SetPixel(x, y, MathF.Abs(y - 60) < peak * 60 ? new(0x4F, 0xA3, 0xE8) : new(0x10, 0x14, 0x28));
            for (int i = 0; i < window; i++)
            {
                int at = Math.Clamp(first + i - window / 2, 0, count - 1);
                // Fades the window out at both ends, so that its cut edges don't smear over all
                // pitches. Only the first channel is read.
                real[i] = sound.Samples[at * sound.Channels] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / window));
            }
            for (int y = 0; y < high; y += 3)
            {
                // One pitch at a time is enough for the eye.
                double f = 60 * Math.Pow(200, (double)y / high), turn = Math.Tau * f / sound.Rate, c = 2 * Math.Cos(turn), a = 0, b = 0;
                // Goertzel's method: after the whole window, a and b hold enough to give the
                // strength of the single pitch f.
                foreach (double value in real) (a, b) = (value + c * a - b, a);
                // The 1e-6 keeps the logarithm finite in silence, and Max keeps rounding from
                // putting a negative number under the root. A strength of 0.01 gives -2 * 0.42 +
                // 1.6 = 0.76, a tone of 193.
                double power = Math.Log10(1e-6 + Math.Sqrt(Math.Max(0, a * a + b * b - c * a * b)) / window) * 0.42 + 1.6;
                byte tone = (byte)Math.Clamp(power * 255, 0, 255);
                // Each pitch fills three rows. The lowest starts at row 539, the bottom of the
                // bitmap, and the highest ends at row 120, just under the loudness.
                for (int i = 0; i < 3 && y + i < high; i++)
                    bitmap.SetPixel(x, 119 + high - y - i, new(tone, (byte)(tone * 0.75), (byte)(60 + tone / 3)));
            }
        }
        return bitmap;
    }
}
