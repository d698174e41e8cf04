using Realm.Engine.Packages;

namespace Realm.Engine.Resources;

/// <summary>Where the program reads and writes. All that it writes lies below <see cref="Data"/>. The paths are full ones, as requests for files need them.</summary>
public sealed class Folders(string install, string data)
{
    /// <summary>Packages as they were installed; never written.</summary>
    public string Install { get; } = Path.GetFullPath(install);
    public string Data { get; } = Path.GetFullPath(data);

    /// <summary>Finds packages: what came as an update counts before the installed one.</summary>
    public PackageFiles Packages { get; } = new(Path.GetFullPath(install), Path.GetFullPath(Path.Combine(data, "update")));

    public string PreferencesFile => Path.Combine(Data, "preferences.txt");
}
