namespace Realm.Practice.World;

// What was bought at auction may not be sold on at once.
public sealed partial class Item
{
    /// <summary>When it was bought; 0 for what was found.</summary>
    public uint Traded { get; set; }
}
