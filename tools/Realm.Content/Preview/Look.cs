using SkiaSharp;

namespace Realm.Content.Preview;

/// <summary>Draws what a package holds, for the eye of whoever made it.</summary>
static class Look
{
    public static int Draw(PackageFiles files, string address, string file, string[] options)
    {
        var package = files.Open(address);
        var asset = package.Load(package.AssetNames[0]);
        using var bitmap = asset switch
        {
            AtlasData atlas => Flat((PictureData)atlas.Picture),
            PictureData picture => Flat(picture),
            _ => throw new ArgumentException($"{address} holds a {asset.GetType().Name}, which has no picture"),
        };
        using var encoded = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, encoded.ToArray());
        return 0;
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
                using var image = SKImage.FromPixelCopy(new(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul), (IntPtr)pixels);
                canvas.DrawImage(image, 0, 0, new SKSamplingOptions());
            }
        }
        return bitmap;
    }
}
