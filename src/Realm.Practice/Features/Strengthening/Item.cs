namespace Realm.Practice.World;

// How far a piece has been awakened.
public sealed partial class Item
{
    public ushort AwakenLevel { get; set; }
}
