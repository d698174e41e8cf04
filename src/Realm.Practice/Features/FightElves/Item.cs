namespace Realm.Practice.World;

// What a piece of a fight elf has been fed.
public sealed partial class Item
{
    /// <summary>Experience that was left over when it gained its last star.</summary>
    public ushort Energy { get; set; }
}
