using StbImageSharp;

namespace Realm.Engine.Assets;

/// <summary>Reads pictures as other programs write them: PNG, JPEG and the like. It may run on any thread.</summary>
public static class PictureFile
{
    /// <summary>No card takes more, and a damaged or hostile file may claim anything.</summary>
    const int LargestSide = 8192;

    /// <exception cref="InvalidDataException">The bytes are no picture.</exception>
    public static PictureData Read(byte[] bytes, string name, bool repeat = false)
    {
        try
        {
            if (ImageInfo.FromStream(new MemoryStream(bytes)) is not { Width: > 0 and <= LargestSide, Height: > 0 and <= LargestSide } size)
                throw new InvalidDataException($"{name} is no picture, or too large");
            byte[] pixels = Decode(bytes);
            return new(size.Width, size.Height, () => Decode(bytes), Platform.Renderer.ShowsPictures ? pixels : null) { Name = name, Repeat = repeat };
        }
        // The decoder's own words may hold the damaged bytes.
        catch (Exception error) when (error is not InvalidDataException) { throw new InvalidDataException($"{name} is a damaged picture", error); }
    }

    static byte[] Decode(byte[] bytes)
    {
        var pixels = ImageResult.FromMemory(bytes, ColorComponents.RedGreenBlueAlpha).Data;
        for (int i = 0; i < pixels.Length; i += 4)
            for (int channel = 0; channel < 3; channel++)
                pixels[i + channel] = (byte)((pixels[i + channel] * pixels[i + 3] + 127) / 255);
        return pixels;
    }
}
