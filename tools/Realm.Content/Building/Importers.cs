using System.Xml.Linq;
using Realm.Engine.Ui.Layout;
using StbImageSharp;

namespace Realm.Content.Building;

/// <summary>Reads the formats of other tools. The extension decides.</summary>
static class Importers
{
    public static bool Knows(string file) => Path.GetExtension(file).ToLowerInvariant()
        is ".png" or ".wav" or ".ogg" or ".ttf" or ".otf" or ".xml" or ".lua" or ".txt" or ".json" or ".bytes";

    public static object Read(string file, string address)
    {
        string extension = Path.GetExtension(file).ToLowerInvariant();
        string name = address.ToLowerInvariant() + extension;
        return extension switch
        {
            ".png" => ReadPicture(file, name),
            ".wav" => WaveFile.Read(file, name),
            ".ogg" => new OggSound(File.ReadAllBytes(file)),
            ".xml" => ReadXml(file, name),
            _ => new FileData(name, File.ReadAllBytes(file)),
        };
    }

    public static PictureData ReadPicture(string file, string name)
    {
        var image = ImageResult.FromMemory(File.ReadAllBytes(file), ColorComponents.RedGreenBlueAlpha);
        for (int i = 0; i < image.Data.Length; i += 4)
            for (int channel = 0; channel < 3; channel++)
                image.Data[i + channel] = (byte)((image.Data[i + channel] * image.Data[i + 3] + 127) / 255);
        return new(image.Width, image.Height, image.Data) { Name = name };
    }

    static readonly Lock layouts = new();

    /// <summary>Reads a layout as the game will, which is not made for several threads.</summary>
    static void CheckLayout(string file, string name)
    {
        lock (layouts)
        {
            try
            {
                if (name == "ui/blocks.xml") Layouts.UseBlocks(File.ReadAllText(file), file);
                else Layouts.Read(File.ReadAllText(file), file);
            }
            catch (LayoutException fault) { throw new ContentException(fault.File, fault.Line, fault.Fault); }
        }
    }

    static FileData ReadXml(string file, string name)
    {
        try { _ = XDocument.Load(file); }
        catch (System.Xml.XmlException error) { throw new ContentException(file, error.LineNumber, error.Message); }
        if (name.StartsWith("ui/", StringComparison.Ordinal)) CheckLayout(file, name);
        return new(name, File.ReadAllBytes(file));
    }
}
