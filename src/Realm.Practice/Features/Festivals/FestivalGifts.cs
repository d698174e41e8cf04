/*
 * Answers the client's requests for a festival's daily gifts, its lantern offer and its tributes,
 * and hands two tables of diamond steps to PayEvents with the festival as their time. What a hero
 * has had is kept in one Account by the event: days attended, gifts claimed, lanterns and tributes
 * bought. Claims and purchases ask first whether the festival is open to the hero, then move the
 * goods, and write to the Account once that has succeeded. When the festival closes, gifts that
 * were earned but not claimed go out by mail.
 */
namespace Realm.Practice.Features;

/// <summary>
/// What a festival gives and sells: a gift for each day on which a hero is there, lanterns at half their price, tribute gifts one after the
/// other, and steps for what is recharged and spent.
/// </summary>
public sealed class FestivalGifts : PracticeFeature
{
    public static class Refused
    {
        public const ushort IsOver = 42951, NothingDue = 42952, SoldOut = 42953;
    }

    /// <summary>
    /// The first four are states of a day's gift, the last two tell whether an offer is open. Their
    /// numbers overlap, so 1 means Claimable in one field and Open in another.
    /// </summary>
    const byte NotYet = 0, Claimable = 1, Claimed = 2, Missed = 3, Open = 1, Shut = 0;
    const uint LanternOffer = 101, Spending = 472, Recharges = 473;
    const byte Lanterns = 5;

    static readonly (uint, Goods[])[] forRecharges =
    [
        (60, [new(100010, 2), new(1025)]),
        (300, [new(100010, 3), new(100049, 2), new(Money.Gold, 8_000)]),
        (680, [new(1027, 2), new(160007, 10), new(Money.Gold, 15_000)]),
        (1280, [new(1026), new(100012), new(110002, 3)]),
        (3280, [new(191050), new(1026, 2), new(100404, 5)]),
        (6480, [new(191050, 2), new(1026, 4), new(Money.Gold, 100_000)]),
    ];

    static readonly (uint, Goods[])[] forSpending =
    [
        (50, [new(100010), new(1002, 10)]),
        (200, [new(100010, 2), new(100402, 5), new(Money.Gold, 5_000)]),
        (500, [new(1022, 3), new(100302, 5), new(Money.Gold, 10_000)]),
        (1000, [new(1027, 2), new(160008), new(100050)]),
        (2500, [new(1026), new(100012), new(110002, 2)]),
        (5000, [new(1026, 2), new(160009), new(Money.Gold, 80_000)]),
    ];

    sealed class Account
    {
        /// <summary>The days of the festival on which the hero was here.</summary>
        public SortedSet<uint> Days { get; set; } = [];
        /// <summary>
        /// Holds the keys of the gift rows, whereas Days holds day numbers; a row is looked up in
        /// one by its key and in the other by its day.
        /// </summary>
        public SortedSet<uint> Claimed { get; set; } = [];
        public byte Lanterns { get; set; }
        /// <summary>
        /// A count, not an id: so many tributes, taken from the front in order of their keys, are
        /// bought.
        /// </summary>
        public int Tributes { get; set; }
    }

    DayEvent Week => Other<EventWeeks>().Festival;

    protected override void Register()
    {
        On<Request_29_109>((hero, _) => SendDays(hero));
        On<Request_29_110>((hero, wish) => hero.Send(Reply_29.write_29_110(Claim(hero, wish.id), wish.id)));
        On<Request_29_112>((hero, _) => SendLanterns(hero));
        On<Request_29_113>((hero, _) =>
        {
            hero.Send(Reply_29.write_29_113(BuyLantern(hero)));
            SendLanterns(hero);
        });
        On<Request_29_116>((hero, _) => SendTributes(hero));
        // The arguments are evaluated from left to right, so the list is built after the purchase
        // and already begins with the next tribute.
        On<Request_29_117>((hero, wish) => hero.Send(Reply_29.write_29_117(BuyTribute(hero, wish.id), Tributes(hero))));
        Week.Tells(hero =>
        {
            SendDays(hero);
            SendLanterns(hero);
            SendTributes(hero);
            // The client keeps what it knows of the steps until a list names others.
            if (!Week.IsOpenTo(hero)) hero.Send(Reply_29.write_29_14([new() { id = Recharges, showType = (byte)PayEvent.Window.Festival }]));
        });
        // A hero who stays in the game over the change of day has the new day counted here,
        // because SendDays records it.
        When<DayChanged>(day => { if (Week.IsOpenTo(day.Hero)) SendDays(day.Hero); });
        Week.Closes(SendUnclaimed);
        Other<PayEvents>().Add(new(Recharges, PayEvent.Counted.Recharges, PayEvent.Window.Festival, Week, forRecharges)
            { Text = "Every diamond that you recharge during the festival lights another lantern here." });
        Other<PayEvents>().Add(new(Spending, PayEvent.Counted.Spending, PayEvent.Window.Festival, Week, forSpending)
            { Text = "Diamonds are round so that they roll. Each one that you spend during the festival counts." });
    }

    Account Of(Hero hero) => Week.Kept<Account>(hero);

    // ---- a gift for each day

    IEnumerable<SysGiftLiveness> Days => Rules.Rows<SysGiftLiveness>().OrderBy(row => row.day);

    void SendDays(Hero hero)
    {
        bool open = Week.IsOpenTo(hero);
        // Today has to be noted before the states are worked out, or today's gift would come out
        // as Missed.
        if (open) Of(hero).Days.Add((uint)Week.Day);
        // Rows whose day would begin at or after the end of the festival are left out, so the
        // table may hold more days than the festival lasts.
        hero.Send(Reply_29.write_29_109(open
            ? [.. Days.Where(row => Week.StartOf((int)row.day) < Week.Ends).Select(row => new PLoginActive
                { id = row.key, fatalism = Week.StartOf((int)row.day), state = StateOf(hero, row) })]
            : [], open ? Open : Shut, open ? Week.Ends : 0));
    }

    /// <summary>
    /// The order of the tests matters, as a claimed day is also an attended one. On day 3, for a
    /// hero who was here on days 1 and 3 and has claimed the first, rows 1 to 4 give Claimed,
    /// Missed, Claimable and NotYet.
    /// </summary>
    byte StateOf(Hero hero, SysGiftLiveness row) => Of(hero).Claimed.Contains(row.key) ? Claimed
        : Of(hero).Days.Contains(row.day) ? Claimable : row.day > Week.Day ? NotYet : Missed;

    ushort Claim(Hero hero, uint id)
    {
        if (!Week.IsOpenTo(hero)) return Refused.IsOver;
        // An attended day stays claimable on later days, until the festival is over.
        if (Rules.Row<SysGiftLiveness>(id) is not { } row || StateOf(hero, row) != Claimable) return Refused.NothingDue;
        // Drawn once, so that the goods given and the goods shown are the same.
        var gains = Rules.Drop(row.drop);
        ushort code = hero.Goods.Give(gains);
        // Leaving before the claim is noted keeps the gift claimable for another try.
        if (code != ResultCodes.Done) return code;
        Of(hero).Claimed.Add(id);
        Bag.ShowGains(hero, gains);
        return code;
    }

    void SendUnclaimed(Hero hero)
    {
        List<SysGiftLiveness> left = [.. Days.Where(row => Of(hero).Days.Contains(row.day) && !Of(hero).Claimed.Contains(row.key))];
        if (left.Count == 0) return;
        // Marked as claimed before the letter goes, so a second call finds nothing left to send.
        Of(hero).Claimed.UnionWith(left.Select(row => row.key));
        Other<Mail>().Send(hero, "Found under a lantern", "The festival is over, and some of your gifts were still lying there. Here they are.",
            left.SelectMany(row => Rules.Drop(row.drop)));
    }

    // ---- the lantern offer

    void SendLanterns(Hero hero)
    {
        bool open = Week.IsOpenTo(hero);
        // What is sent is the number still to be had: after two purchases, 5 - 2 = 3.
        hero.Send(Reply_29.write_29_112(open ? Open : Shut, open ? (byte)(Lanterns - Of(hero).Lanterns) : (byte)0, open ? Week.Ends : 0));
    }

    ushort BuyLantern(Hero hero)
    {
        if (!Week.IsOpenTo(hero)) return Refused.IsOver;
        if (Of(hero).Lanterns >= Lanterns) return Refused.SoldOut;
        var offer = Rules.Row<SysGiftConsume>(LanternOffer)!;
        ushort code = Sell(hero, new(offer.price[0], offer.price[1]), Rules.Drop(offer.drop_show));
        if (code == ResultCodes.Done) Of(hero).Lanterns++;
        return code;
    }

    /// <summary>
    /// Exchanges price for goods and shows them on success. Counting the purchase is left to the
    /// caller, which does so when the code is Done.
    /// </summary>
    static ushort Sell(Hero hero, Goods price, Goods[] gains)
    {
        ushort code = hero.Goods.Trade([price], gains);
        if (code == ResultCodes.Done) Bag.ShowGains(hero, gains);
        return code;
    }

    // ---- the tributes

    /// <summary>Those that the hero has not bought yet. Only the first of them is for sale.</summary>
    List<PGiftTeilTribute> Tributes(Hero hero) => !Week.IsOpenTo(hero) ? [] :
    [
        .. Rules.Rows<SysGiftTaierxianli>().OrderBy(row => row.key).Skip(Of(hero).Tributes).Select(row => new PGiftTeilTribute
            { id = row.key, goodsId = row.goods, num = row.num, priceType = (byte)row.price_type, price = row.price }),
    ];

    void SendTributes(Hero hero) => hero.Send(Reply_29.write_29_116(ResultCodes.Done, Tributes(hero), Week.IsOpenTo(hero) ? Week.Ends : 0));

    ushort BuyTribute(Hero hero, uint id)
    {
        if (!Week.IsOpenTo(hero)) return Refused.IsOver;
        // An id other than that of the first unsold tribute is refused just like an empty list, so
        // a repeated request for one already bought does not buy the next.
        if (Tributes(hero) is not [var next, ..] || next.id != id) return Refused.SoldOut;
        ushort code = Sell(hero, new(Money.OfType(next.priceType), next.price), [new(next.goodsId, next.num)]);
        if (code == ResultCodes.Done) Of(hero).Tributes++;
        return code;
    }
}
