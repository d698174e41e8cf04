namespace Realm.Practice.World;

// What a guardian has learnt.
public sealed partial class Item
{
    /// <summary>The levels above its first.</summary>
    public byte LevelsLearnt { get; set; }
    /// <summary>Experience towards the next.</summary>
    public uint Lessons { get; set; }
}
