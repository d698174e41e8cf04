namespace Realm.Practice.Features;

/// <summary>
/// The gift shop. Every Monday its gifts can be bought anew. Some cost diamonds; the others are paid for at the store, and then
/// wait until they are claimed, however long that takes.
/// </summary>
public sealed class GiftShop : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotOffered = 42941, SoldOut = 42942, NotPaid = 42943, ForCardHolders = 42944;
    }

    const uint Function = 506;
    const int ForDiamonds = 1, Outfit = 2, ForPlayMoney = 3, WithGuardian = 4, ForCardHolders = 2, DaysAWeek = 7;

    /// <summary>How many of each gift a hero has bought since Monday.</summary>
    sealed class Round
    {
        public uint Ends { get; set; }
        public SortedDictionary<uint, uint> Taken { get; set; } = [];
    }

    /// <summary>What was paid for and not claimed yet.</summary>
    sealed class Unclaimed : SortedDictionary<uint, uint>;

    SysGiftVo[] gifts = [];

    protected override void Register()
    {
        gifts = [.. Rules.Rows<SysGiftVo>().Where(gift => gift.group is ForDiamonds or Outfit or ForPlayMoney or WithGuardian)];
        foreach (var gift in gifts.Where(gift => gift.group != ForDiamonds))
            Other<Payments>().Add(new Product($"realm.gift.{gift.id}", PriceOf(gift), (uint)gift.id, hero => Pay(hero, gift)));
        On<Request_29_141>((hero, _) => SendList(hero));
        On<Request_29_142>((hero, wish) =>
        {
            var gift = Array.Find(gifts, gift => gift.id == wish.id && gift.type == wish.type);
            ushort code = gift == null || !IsOpen(hero) || wish.num == 0 ? Refused.NotOffered
                : gift.group == ForDiamonds ? Buy(hero, gift, wish.num) : wish.num == 1 ? Claim(hero, gift) : Refused.NotPaid;
            hero.Send(Reply_29.write_29_142(code, wish.id, wish.type, gift == null ? 0 : Left(hero, gift)));
            if (code == ResultCodes.Done) Bag.ShowGains(hero, Contents(hero, gift!, wish.num));
            // The client takes every gift that it has claimed for the last one.
            if (gift != null && IsPaid(hero, gift)) SendList(hero);
        });
        When<DayChanged>(day => SendList(day.Hero));
        When<LevelChanged>(grown =>
        {
            if (grown.Before < OpenAt && IsOpen(grown.Hero)) SendList(grown.Hero);
        });
    }

    int OpenAt => Rules.Row<SysGuideLimitVo>(Function)?.lvl ?? 0;
    bool IsOpen(Hero hero) => hero.Level >= OpenAt;

    static uint KeyOf(SysGiftVo gift) => (uint)(gift.id * 100 + gift.type);
    uint PriceOf(SysGiftVo gift) => Rules.Row<SysPriceVo>(gift.price)!.diam[0];

    uint NextMonday
    {
        get
        {
            int days = DaysAWeek - ((int)World.Now.DayOfWeek + DaysAWeek - (int)DayOfWeek.Monday) % DaysAWeek;
            return (uint)new DateTimeOffset(World.Now.Date.AddDays(days), World.Now.Offset).ToUnixTimeSeconds();
        }
    }

    Round Of(Hero hero)
    {
        var round = hero.State<Round>();
        if (!World.IsAhead(round.Ends, DaysAWeek * 24 * 3600)) (round.Ends, round.Taken) = (NextMonday, []);
        return round;
    }

    uint Left(Hero hero, SysGiftVo gift) => gift.frequency - Math.Min(gift.frequency, Of(hero).Taken.GetValueOrDefault(KeyOf(gift)));
    void Count(Hero hero, SysGiftVo gift, uint count) => Of(hero).Taken[KeyOf(gift)] = Of(hero).Taken.GetValueOrDefault(KeyOf(gift)) + count;
    static bool IsPaid(Hero hero, SysGiftVo gift) => hero.State<Unclaimed>().ContainsKey(KeyOf(gift));

    static IEnumerable<Goods> Contents(Hero hero, SysGiftVo gift, uint count = 1) =>
        Goods.From(gift.goods[Math.Min(hero.Character.Job, gift.goods.Length) - 1]).Select(goods => goods with { Count = goods.Count * count });

    ushort Buy(Hero hero, SysGiftVo gift, uint count)
    {
        if (gift.pay_type == ForCardHolders && !Other<MonthCards>().HasAny(hero)) return Refused.ForCardHolders;
        if (Left(hero, gift) < count) return Refused.SoldOut;
        var price = Rules.Price(gift.price);
        ushort code = hero.Goods.Trade([price with { Count = price.Count * count }], Contents(hero, gift, count));
        if (code == ResultCodes.Done) Count(hero, gift, count);
        return code;
    }

    /// <summary>It counts in the week in which it is paid for, whenever it is claimed.</summary>
    void Pay(Hero hero, SysGiftVo gift)
    {
        Count(hero, gift, 1);
        hero.State<Unclaimed>()[KeyOf(gift)] = hero.State<Unclaimed>().GetValueOrDefault(KeyOf(gift)) + 1;
        SendList(hero);
    }

    /// <summary>Where it finds no room it stays paid for.</summary>
    ushort Claim(Hero hero, SysGiftVo gift)
    {
        if (!IsPaid(hero, gift)) return Refused.NotPaid;
        ushort code = hero.Goods.Give(Contents(hero, gift));
        if (code != ResultCodes.Done) return code;
        if (--hero.State<Unclaimed>()[KeyOf(gift)] == 0) hero.State<Unclaimed>().Remove(KeyOf(gift));
        return code;
    }

    /// <summary>Before its level a hero sees no gifts.</summary>
    void SendList(Hero hero) => hero.Send(Reply_29.write_29_141(!IsOpen(hero) ? [] : [.. gifts.Select(gift => new POpenServerGift
    {
        id = (uint)gift.id, type = (uint)gift.type, remainTimes = Left(hero, gift), endTime = Of(hero).Ends,
        isPayed = IsPaid(hero, gift) ? (byte)1 : (byte)0,
    })]));
}
