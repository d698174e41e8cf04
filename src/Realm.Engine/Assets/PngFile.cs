namespace Realm.Engine.Assets;

/// <summary>Writes pictures of the screen.</summary>
public static class PngFile
{
    /// <summary>The picture without its transparency.</summary>
    public static byte[] Write(PictureData picture) => PngWriter.Write(picture.Width, picture.Height, picture.Pixels, alpha: false);
}
