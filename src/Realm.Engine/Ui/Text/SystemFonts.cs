using System.Collections.Concurrent;
using System.IO.MemoryMappedFiles;

namespace Realm.Engine.Ui.Text;

/// <summary>The fonts of this machine that know the scripts which ours lack. They are mapped, so that only what is drawn takes memory.</summary>
static unsafe class SystemFonts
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

    /// <summary>Held for the whole run: the fonts point into them.</summary>
    static readonly ConcurrentBag<MemoryMappedViewAccessor> views = [];

    /// <summary>Opens them all, so that the first strange sign in a text does not hold up its frame.</summary>
    public static void Prepare()
    {
        foreach (var font in installed.Value) _ = font.Value;
    }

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
        try
        {
            using var mapped = MemoryMappedFile.CreateFromFile(file, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
            var view = mapped.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
            views.Add(view);
            byte* start = null;
            view.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
            return new(Path.GetFileName(file), start, checked((int)new FileInfo(file).Length));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"Font {file} is passed over: {fault.Message}");
            return null;
        }
    }
}
