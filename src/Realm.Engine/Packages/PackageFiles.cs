namespace Realm.Engine.Packages;

/// <summary>
/// Finds files by address: first among the updates, then in the install. Addresses ignore case and may be written with
/// or without the package extension; on disk every name is in lower case.
/// </summary>
public sealed class PackageFiles(string install, string? updates = null)
{
    public string Install { get; } = install;
    public string? Updates { get; } = updates;

    /// <summary>The one spelling of a package's address: "ui/bag/bagview.assetbundle".</summary>
    public static string Key(string address)
    {
        string key = FileKey(address);
        return key.EndsWith(Package.Extension, StringComparison.Ordinal) ? key : key + Package.Extension;
    }

    static string FileKey(string name) => name.Replace('\\', '/').TrimStart('/').ToLowerInvariant();

    /// <summary>The path of a package, or nothing when neither folder has it.</summary>
    public string? Find(string address) => FindFile(Key(address));

    /// <summary>The path of any file of the content, like "version.txt"; nothing when there is none.</summary>
    public string? FindFile(string name)
    {
        if (Updates != null && Resolve(Updates, name) is var updated && File.Exists(updated)) return updated;
        return Resolve(Install, name) is var installed && File.Exists(installed) ? installed : null;
    }

    /// <exception cref="PackageException">There is no such package, or it is damaged.</exception>
    public Package Open(string address)
    {
        string key = Key(address);
        string? path = Find(address);
        try
        {
            var package = Package.Open(path ?? throw new PackageException($"Package {key} is missing"), key);
            package.Damaged = () => Damaged?.Invoke(key);
            return package;
        }
        catch (PackageException)
        {
            if (Damaged != null && (path != null || WasInstalled(key))) Damaged(key);
            throw;
        }
    }

    /// <summary>A package turns out to be damaged, or was installed and is gone. Told on the thread that reads it.</summary>
    public event Action<string>? Damaged;

    bool WasInstalled(string key) =>
        Path.Combine(Install, IndexName) is var index && File.Exists(index)
        && File.ReadLines(index).Any(line => line.StartsWith(key + '\t', StringComparison.Ordinal));

    /// <summary>
    /// The place of a file below a folder. Names come from lists that were downloaded, so one that would leave the folder
    /// is refused.
    /// </summary>
    /// <exception cref="PackageException">The name is rooted, empty or leads out of the folder.</exception>
    public static string Resolve(string folder, string name)
    {
        string key = name.Replace('\\', '/').ToLowerInvariant();
        bool safe = key.Length > 0 && key[0] != '/' && !key.AsSpan().ContainsAny(':', '\0')
            && !key.Split('/').Any(part => part is "" or "." or "..");
        return safe ? Path.Combine(folder, key) : throw new PackageException($"\"{name}\" is no name of a file below {folder}");
    }

    /// <summary>The install that belongs to a program: the folder "content" beside it or beside a folder above it.</summary>
    public static string FindInstall(string? programFolder = null)
    {
        string start = programFolder ?? AppContext.BaseDirectory;
        for (var folder = new DirectoryInfo(start); folder != null; folder = folder.Parent)
        {
            string content = Path.Combine(folder.FullName, "content");
            if (File.Exists(Path.Combine(content, IndexName))) return content;
        }
        throw new PackageException($"No content was found beside {start} or above it; build the solution first");
    }

    /// <summary>The same install without the files that are fetched later: the content builder leaves it beside the whole one.</summary>
    /// <exception cref="PackageException">There is none.</exception>
    public static string FindSmall(string install) =>
        RequireInstall(Path.Combine(Path.GetDirectoryName(Path.GetFullPath(install)) ?? "", "small", "content"));

    /// <summary>A folder that was named as the install.</summary>
    /// <exception cref="PackageException">It holds no package at all.</exception>
    public static string RequireInstall(string folder) =>
        Directory.Exists(folder) && Directory.EnumerateFiles(folder, "*" + Package.Extension, SearchOption.AllDirectories).Any()
            ? folder
            : throw new PackageException($"The game is not installed in {folder}: there are no packages");

    /// <summary>The list of its packages that the content builder leaves in an install.</summary>
    public const string IndexName = "content.index";
}
