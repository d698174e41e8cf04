namespace Realm.Content.Building;

/// <summary>One package to make: its address, the files it is made from, and how.</summary>
/// <param name="Address">As the game asks for it, without extension: "UI/Common/common".</param>
/// <param name="Make">Gives the assets with their extensions: (".atlas", asset).</param>
public sealed record Job(string Address, string[] Inputs, Func<IEnumerable<(string Extension, object Asset)>> Make)
{
    public string Key => Plain ? Address.ToLowerInvariant() : PackageFiles.Key(Address);

    /// <summary>The file lies in the install as it is, without a package around it. Its address has its extension.</summary>
    public bool Plain { get; init; }

    /// <summary>Whatever else decides about the package.</summary>
    public string Note { get; init; } = "";

    /// <summary>The extension of what a recipe makes, which a file in its place must be, too.</summary>
    public string Kind { get; init; } = "";

    /// <summary>A package of one asset that a recipe draws, models or plays.</summary>
    public static Job Recipe(string address, string extension, Func<object> make) => new(address, [], () => [(extension, make())]) { Kind = extension };
}
