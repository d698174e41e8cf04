using System.Xml.Linq;

namespace Realm.Content.Building;

/// <summary>Reads the formats of other tools. The extension decides.</summary>
static class Importers
{
    public static bool Knows(string file) => Path.GetExtension(file).ToLowerInvariant()
        is ".png" or ".glb" or ".wav" or ".ogg" or ".ttf" or ".otf" or ".xml" or ".lua" or ".txt" or ".json" or ".bytes";

    public static object Read(string file, string address)
    {
        string extension = Path.GetExtension(file).ToLowerInvariant();
        string name = address.ToLowerInvariant() + extension;
        return extension switch
        {
            ".png" => PictureFile.Read(File.ReadAllBytes(file), name),
            ".glb" => GlbFile.Read(file, name),
            ".wav" => WaveFile.Read(file, name),
            ".ogg" => new OggSound(File.ReadAllBytes(file)),
            ".xml" => ReadXml(file, name),
            ".lua" => ReadScript(file, name),
            _ => new FileData(name, File.ReadAllBytes(file)),
        };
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
