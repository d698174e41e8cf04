namespace Realm.Practice.Features;

/// <summary>How often an offer can be bought, as the client reads it.</summary>
enum SaleType : byte
{
    Always = 1,
    /// <summary>So many a day, and the count is meant for high VIP levels.</summary>
    VipDaily = 2,
    Daily = 3,
    /// <summary>All heroes buy from one stock, which is filled up at midnight.</summary>
    Stock = 6,
    /// <summary>So many for each hero, ever. Then the offer leaves its page.</summary>
    Once = 9,
}

/// <summary>
/// One offer of a shop page. Its id is its own among all pages, because quick purchases name it without its page. Purchases are
/// saved by it: a new offer gets a new one.
/// </summary>
sealed record ShopOffer(uint Id, uint Price, params Goods[] Items)
{
    public byte Page { get; init; }
    public byte MoneyType { get; init; }

    public SaleType Sale { get; init; } = SaleType.Always;
    /// <summary>How many can be bought, by the kind of sale.</summary>
    public uint Most { get; init; }
    /// <summary>How many a hero may give to friends in a day.</summary>
    public uint Gifts { get; init; }

    /// <summary>What it cost before; shown beside the price.</summary>
    public uint Value { get; init; }
    public byte Vip { get; init; }
    public uint Level { get; init; }
    /// <summary>The job change that it needs.</summary>
    public byte Turn { get; init; }
    /// <summary>The hours of the day in which it is sold; none are all.</summary>
    public (int From, int To) Hours { get; init; }

    /// <summary>The mark at its corner, see <see cref="Tags"/>.</summary>
    public uint Tag { get; init; }
    public uint Effect { get; init; }
    /// <summary>Where its first goods' own will not do; parted by "|" it has one for each job.</summary>
    public string? Name { get; init; }
    public string? Text { get; init; }

    public uint MoneyId => Money.OfType(MoneyType);
    public bool IsLimited => Sale != SaleType.Always;

    /// <summary>What so many cost. A product of two counts needs more than their 32 bits.</summary>
    public Goods Cost(uint count) => new(MoneyId, (ulong)Price * count);

    public IEnumerable<Goods> Contents(uint count) => Items.Select(goods => goods with { Count = goods.Count * count });
}

/// <summary>The marks at the corner of an offer.</summary>
static class Tags
{
    public const uint Popular = 1, New = 2, Bargain = 3, Vip = 4, Timed = 5, Rare = 6;
}
