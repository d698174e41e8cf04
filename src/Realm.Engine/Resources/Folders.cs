using Realm.Engine.Packages;

namespace Realm.Engine.Resources;

/// <summary>Where the program reads and writes. All that it writes lies below <see cref="Data"/>.</summary>
public sealed class Folders(string install, string data)
{
    /// <summary>Packages as they were installed; never written.</summary>
    public string Install { get; } = install;
    public string Data { get; } = data;

    /// <summary>Finds packages: what came as an update counts before the installed one.</summary>
    public PackageFiles Packages { get; } = new(install, Path.Combine(data, "update"));
}
