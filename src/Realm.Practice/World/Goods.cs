namespace Realm.Practice.World;

/// <summary>So much of one kind: an item, equipment, a money or experience. A gain is bound unless it says otherwise.</summary>
public sealed record Goods(uint Id, ulong Count = 1)
{
    public const uint Experience = 900000;

    const uint FirstEquipment = 100_000_001;

    public bool Bound { get; init; } = true;

    /// <summary>When it goes off, as a timestamp; 0 is never.</summary>
    public uint Expire { get; init; }
    public bool CanAuction { get; init; }

    /// <summary>When it was bought at auction: it cannot be sold on at once.</summary>
    public uint Traded { get; init; }

    /// <summary>As a cost: the one stack to take it from. Otherwise it comes from all stacks of its kind, bound ones first.</summary>
    public Item? Stack { get; init; }

    public static bool IsEquipment(uint goodsId) => goodsId >= FirstEquipment;

    /// <summary>A table's list of [goods, count].</summary>
    public static Goods[] From(IEnumerable<uint[]> pairs) =>
        [.. pairs.Where(pair => pair.Length >= 2).Select(pair => new Goods(pair[0], pair[1]))];

    /// <summary>One entry for each kind, with all that there is of it.</summary>
    public static Goods[] Joined(IEnumerable<Goods> goods) =>
        [.. goods.GroupBy(one => one.Id, (id, alike) => new Goods(id, alike.Aggregate(0ul, (sum, one) => sum + one.Count)))];

    public static List<PGoodsSimple> Records(IEnumerable<Goods> goods) => [.. goods.Select(one => one.Record())];

    public PGoodsSimple Record() => new() { id = Id, count = Count, bind = Bound ? (byte)1 : (byte)0 };
}

/// <summary>
/// The goods ids of the moneys. Clients hear of most by 3/5, of some by 3/73 (see <see cref="Features.Scores"/>), and of others by their
/// own feature.
/// </summary>
public static class Money
{
    public const uint Diamonds = 900001, BoundDiamonds = 900002, Gold = 900003, Crystals = 900004, ArenaCoins = 900005, Pearls = 900007,
        Medals = 900009, ExpeditionCoins = 900019, Reputation = 900056;

    /// <summary>What a guild pays its members, told by 31/38.</summary>
    public const uint Merit = 900013;

    public const uint CarnivalPoints = 900057;

    /// <summary>What a bloodline rises by, told by 137/3.</summary>
    public const uint BloodExperience = 900030;

    /// <summary>Clients look for these in the bag, like any item.</summary>
    public const uint HuntMarks = 900023;

    /// <summary>The client knows no goods for it, so this number is the world's own.</summary>
    public const uint Justice = 900099;

    public const uint Stardust = 900201;
    const uint First = 900001, Last = 900099, LastType = 99;

    public static bool Is(uint goodsId) => goodsId is >= First and <= Last and not HuntMarks or Stardust;

    /// <summary>The money behind the small number that offers and prices name it by. A larger number names the goods themselves.</summary>
    public static uint OfType(uint type) => type switch
    {
        1 => Diamonds,
        2 => Gold,
        3 => ArenaCoins,
        10 or 11 => BoundDiamonds,
        13 => Merit,
        15 => HuntMarks,
        16 => Medals,
        17 => Pearls,
        19 => Reputation,
        20 => CarnivalPoints,
        > LastType => type,
        _ => throw new ArgumentException($"Nothing can be paid in money of type {type}."),
    };
}

/// <summary>A stack of goods, or one piece of equipment. A feature adds what it keeps of a piece in a part of its own.</summary>
public sealed partial class Item
{
    public uint Id { get; set; }
    public uint GoodsId { get; set; }
    public ushort Count { get; set; }
    public byte Cell { get; set; }
    public bool Bound { get; set; } = true;
    public uint Expire { get; set; }
    public bool CanAuction { get; set; }

    /// <summary>Some of this very stack, as a cost.</summary>
    public Goods Some(ulong count) => new(GoodsId, count) { Bound = Bound, Expire = Expire, CanAuction = CanAuction, Traded = Traded, Stack = this };
}

/// <summary>The bag, a page of the warehouse, or whatever else holds items in cells.</summary>
public sealed class Store
{
    public const byte Bag = 1, Worn = 2, Warehouse = 3, SecondWarehouse = 4, Souls = 22, Star = 25, Elf = 26, Inherited = 28,
        Badges = 31, Stones = 32;

    public byte Cells { get; set; }
    public List<Item> Items { get; set; } = [];

    public Item? Find(uint id) => Items.Find(item => item.Id == id);

    public IEnumerable<byte> FreeCells() =>
        Enumerable.Range(1, Cells).Except(Items.Select(item => (int)item.Cell)).Select(cell => (byte)cell);

    internal static Store New(byte number) => new() { Cells = number switch { Bag => 55, Warehouse or SecondWarehouse => 20, Souls => 60, _ => 200 } };
}
