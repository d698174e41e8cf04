namespace Realm.Engine.Resources;

/// <summary>Where the program reads and writes. All that it writes lies below <see cref="Data"/>.</summary>
public sealed class Folders(string install, string data)
{
    /// <summary>Packages as they were installed; never written.</summary>
    public string Install { get; } = install;
    public string Data { get; } = data;

    /// <summary>Files that came later than the install; one of the same name counts before the installed one.</summary>
    public string Update { get; } = Path.Combine(data, "update");

    public string Shots => Path.Combine(Data, "shots");
    public string Logs => Path.Combine(Data, "logs");

    /// <summary>
    /// The file that a relative name from outside means below a folder. Refuses names that are rooted or would leave it.
    /// </summary>
    public static string Below(string folder, string name)
    {
        string root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        string relative = name.Replace('\\', '/');
        string path = Path.GetFullPath(Path.Combine(root, relative));
        if (relative.Length == 0 || relative.StartsWith('/') || relative.Contains(':') || relative.Contains('\0') || !path.StartsWith(root, StringComparison.Ordinal))
            throw new UnauthorizedAccessException($"the file name \"{name}\" leaves its folder");
        return path;
    }
}
