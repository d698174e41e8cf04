namespace Realm.Practice.World;

// What polishing has made of a piece.
public sealed partial class Item
{
    /// <summary>The slots that were rolled anew, counted from 1.</summary>
    public SortedDictionary<byte, Polished>? Polish { get; set; }
}

public sealed record Polished(uint Term, uint Value);
