namespace Realm.Practice.Features;

/// <summary>Goods on sale. A bid is paid when it is made, so a lot also holds the money of whoever leads.</summary>
sealed class Lot
{
    public const uint Never = uint.MaxValue;

    public ulong Id { get; set; }
    public uint GoodsId { get; set; }
    public ushort Count { get; set; }
    /// <summary>When the goods themselves go off; 0 is never.</summary>
    public uint Expire { get; set; }

    /// <summary>A hero, or the wanderer who stands for some stranger.</summary>
    public ulong Seller { get; set; }
    /// <summary>The event of a guild that it comes from, and the guild whose members alone may bid; 0 for none.</summary>
    public ulong Spoils { get; set; }
    public ulong Guild { get; set; }
    public uint Price { get; set; }
    /// <summary>Who leads; 0 is nobody.</summary>
    public ulong Bidder { get; set; }
    /// <summary>The heroes who have bid, also those who were outbid.</summary>
    public List<ulong> Bidders { get; set; } = [];

    public uint Opens { get; set; }
    public uint Ends { get; set; }
    /// <summary>A late bid has made it last longer.</summary>
    public bool Extended { get; set; }

    /// <summary>When a stranger looks at it next, and how often a stranger still answers a hero's bid.</summary>
    public uint Visit { get; set; } = Never;
    public byte Rivals { get; set; }

    public uint Due => Math.Min(Ends, Visit);
}
