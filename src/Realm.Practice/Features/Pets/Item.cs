namespace Realm.Practice.World;

public sealed partial class Item
{
    /// <summary>How far a piece of pet equipment is strengthened.</summary>
    public byte PetLevel { get; set; }
}
