using Realm.Practice.World;

namespace Realm.Practice.Features;

// What a character gathers on its way.
public sealed partial class Character
{
    public ulong Exp { get; set; }
    public uint Gold { get; set; } = 200;
    public uint Diamonds { get; set; } = 100;

    /// <summary>0 is dead. A character that was never in the world is given its full strength when it enters.</summary>
    public ulong Hp { get; set; } = ulong.MaxValue;
    public uint Mp { get; set; } = uint.MaxValue;
    /// <summary>9 = fights monsters only, 10 = players too.</summary>
    public byte PkMode { get; set; } = 9;

    public uint LastItem { get; set; }
    public List<Item> Bag { get; set; } = [];
    public List<Item> Worn { get; set; } = [];

    /// <summary>The player's settings, by the keys of the client.</summary>
    public SortedDictionary<uint, uint> Settings { get; set; } = [];

    /// <summary>Where it last stood outside a dungeon.</summary>
    public uint OutsideMap { get; set; }
    public ushort OutsideX { get; set; }
    public ushort OutsideY { get; set; }
}
