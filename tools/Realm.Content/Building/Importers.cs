using System.Xml.Linq;
using Realm.Engine.Ui.Text;

namespace Realm.Content.Building;

/// <summary>Reads the formats of other tools. The extension decides.</summary>
static class Importers
{
    public static bool Knows(string file) => Path.GetExtension(file).ToLowerInvariant()
        is ".png" or ".glb" or ".wav" or ".ogg" or ".ttf" or ".otf" or ".xml" or ".lua" or ".txt" or ".json" or ".bytes";

    /// <summary>Formats that artists have at hand and the game does not read, and what to save them as.</summary>
    static readonly Dictionary<string, string> Foreign = new()
    {
        [".gltf"] = ".glb", [".fbx"] = ".glb", [".obj"] = ".glb", [".blend"] = ".glb", [".mp3"] = ".ogg", [".flac"] = ".ogg", [".m4a"] = ".ogg",
        [".ttc"] = ".ttf", [".woff"] = ".ttf", [".woff2"] = ".ttf", [".jpg"] = ".png", [".jpeg"] = ".png", [".webp"] = ".png", [".psd"] = ".png",
    };

    /// <summary>The form in which the game would use a file that it does not read; null for files that are no art.</summary>
    public static string? Instead(string file) => Foreign.GetValueOrDefault(Path.GetExtension(file).ToLowerInvariant());

    public static object Read(string file, string address)
    {
        string extension = Path.GetExtension(file).ToLowerInvariant();
        string name = address.ToLowerInvariant() + extension;
        return extension switch
        {
            ".png" => PictureFile.Read(File.ReadAllBytes(file), name),
            ".glb" => GlbFile.Read(file, name, Console.Error.WriteLine),
            ".wav" => WaveFile.Read(file, name),
            ".ogg" => ReadOgg(file, name),
            ".ttf" or ".otf" => ReadFont(file, name),
            ".xml" => ReadXml(file, name),
            ".lua" => ReadScript(file, name),
            _ => new FileData(name, File.ReadAllBytes(file)),
        };
    }

    static FileData ReadFont(string file, string name)
    {
        byte[] font = File.ReadAllBytes(file);
        try { FontFile.CheckSums(font); }
        catch (InvalidDataException fault) { throw new ContentException(file, 0, fault.Message); }
        return new(name, font);
    }

    static OggSound ReadOgg(string file, string name)
    {
        var ogg = new OggSound(File.ReadAllBytes(file));
        if (!EndsWell(ogg.Bytes)) throw new ContentException(file, 0, "this is no Ogg file, or it is cut short");
        var sound = ogg.Decode(name);
        if (sound.Channels > 2) throw new ContentException(file, 0, $"it has {sound.Channels} channels; the game plays one or two");
        return sound.Samples.Length > 0 ? ogg : throw new ContentException(file, 0, "there is no sound in it");
    }

    /// <summary>Whole pages follow each other up to one that ends the stream. The decoder plays a cut file as far as it goes.</summary>
    static bool EndsWell(ReadOnlySpan<byte> pages)
    {
        const int Head = 27, Flags = 5, LastPage = 4;
        while (pages.Length >= Head && pages.StartsWith("OggS"u8) && pages.Length >= Head + pages[Head - 1])
        {
            int length = Head + pages[Head - 1];
            foreach (byte piece in pages[Head..length]) length += piece;
            if (length > pages.Length) return false;
            if ((pages[Flags] & LastPage) != 0) return true;
            pages = pages[length..];
        }
        return false;
    }

    /// <summary>Only its grammar can be checked here.</summary>
    static FileData ReadScript(string file, string name)
    {
        byte[] script = File.ReadAllBytes(file);
        using var lua = new KeraLua.Lua(openLibs: false);
        if (lua.LoadBuffer(script, "@script") == KeraLua.LuaStatus.OK) return new(name, script);
        // "script:12: unexpected symbol near 'then'"
        string[] fault = lua.ToString(-1).Split(':', 3);
        throw fault.Length == 3 && int.TryParse(fault[1], out int line)
            ? new ContentException(file, line, fault[2].Trim())
            : new(file, 0, lua.ToString(-1));
    }

    static FileData ReadXml(string file, string name)
    {
        try { _ = XDocument.Load(file); }
        catch (System.Xml.XmlException error) { throw new ContentException(file, error.LineNumber, error.Message); }
        return new(name, File.ReadAllBytes(file));
    }
}
