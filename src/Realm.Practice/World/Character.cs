namespace Realm.Practice.World;

/// <summary>What every character has, whatever the features: who it is, where it stands, and how it is.</summary>
public sealed class Character
{
    public string Account { get; set; } = "";
    public string Name { get; set; } = "";
    public byte Job { get; set; }
    public byte Sex { get; set; }
    public uint Hat { get; set; }
    public uint Hair { get; set; }
    public uint Glasses { get; set; }
    public uint Mouth { get; set; }
    public uint Head { get; set; }
    public uint Created { get; set; }
    public uint LastSeen { get; set; }

    public ushort Level { get; set; } = 1;
    public ulong Exp { get; set; }

    /// <summary>0 is dead. A character that was never in the world is given its full strength when it enters.</summary>
    public ulong Hp { get; set; } = ulong.MaxValue;
    public uint Mp { get; set; } = uint.MaxValue;

    /// <summary>Where it stands; no map sends it home.</summary>
    public uint Map { get; set; }
    public ushort X { get; set; }
    public ushort Y { get; set; }
}
