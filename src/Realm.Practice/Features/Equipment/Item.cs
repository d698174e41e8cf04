namespace Realm.Practice.World;

// What a piece of equipment has grown to.
public sealed partial class Item
{
    /// <summary>The suit into which it was raised; 0 leaves it the one of its row.</summary>
    public uint Suit { get; set; }
    public List<Appraised>? Appraisal { get; set; }
    /// <summary>What quests have added to a badge, by attribute.</summary>
    public SortedDictionary<uint, uint>? Growth { get; set; }
}

public sealed record Appraised(byte Attribute, uint Value, byte Color);
