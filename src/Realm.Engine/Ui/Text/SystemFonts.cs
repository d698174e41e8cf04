namespace Realm.Engine.Ui.Text;

/// <summary>The fonts of this machine that know the scripts which ours lack. Each is read when it is first needed.</summary>
static class SystemFonts
{
    /// <summary>File names on Linux, Windows and macOS, those with the most signs first. Reading all that is installed would take seconds.</summary>
    static readonly string[] Wanted =
    [
        "NotoSansCJK-Bold.ttc", "NotoSansCJK-Regular.ttc", "wqy-microhei.ttc", "wqy-zenhei.ttc", "DroidSansFallbackFull.ttf",
        "DejaVuSans-Bold.ttf", "DejaVuSans.ttf", "NotoSansThai-Bold.ttf",
        "msyhbd.ttc", "msyh.ttc", "malgunbd.ttf", "YuGothB.ttc", "segoeuib.ttf", "LeelaUIb.ttf", "seguisym.ttf",
        "Hiragino Sans GB.ttc", "AppleSDGothicNeo.ttc", "Arial Unicode.ttf",
    ];

    static readonly Lazy<Lazy<UIFont?>[]> installed = new(Find);

    public static IEnumerable<UIFont> All() => installed.Value.Select(font => font.Value).OfType<UIFont>();

    static Lazy<UIFont?>[] Find()
    {
        string[] folders =
        [
            "/usr/share/fonts", "/usr/local/share/fonts", "/System/Library/Fonts", "/Library/Fonts",
            Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        ];
        var below = new EnumerationOptions { RecurseSubdirectories = true, MaxRecursionDepth = 4 };
        var files = folders.Where(Directory.Exists).SelectMany(folder => Directory.EnumerateFiles(folder, "*.tt?", below))
            .ToLookup(Path.GetFileName, StringComparer.OrdinalIgnoreCase);
        return [.. Wanted.SelectMany(name => files[name].Take(1)).Select(file => new Lazy<UIFont?>(() => Read(file)))];
    }

    static UIFont? Read(string file)
    {
        try { return new(Path.GetFileName(file), File.ReadAllBytes(file)); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"Font {file} is passed over: {fault.Message}");
            return null;
        }
    }
}
