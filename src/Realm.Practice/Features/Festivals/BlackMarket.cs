/*
 * Keeps a stall for each hero in the festival's DayEvent, with the rows on offer, what was bought
 * of them and when they change. Send is the way to the client: it renews an empty or outdated
 * stall, notes the time of the next change in Told, and sends the goods. A timer compares that
 * note with the clock and calls Send again when the time has come. Refresh takes a payment and
 * changes the goods early, while Buy trades first and counts the purchase afterwards.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The black market of a festival. Each hero finds eight goods there, and others every few hours, or at once for a voucher or diamonds.
/// </summary>
public sealed class BlackMarket : PracticeFeature
{
    public static class Refused
    {
        public const ushort IsOver = 42955, NotThere = 42956, SoldOut = 42957;
    }

    const int Shelf = 8;
    const uint Voucher = 100010, Plenty = 99;
    const byte ByItself = 0, Asked = 1;

    sealed class Stall
    {
        /// <summary>
        /// Keys of rows in the rules, not ids of goods; the goods themselves are looked up in the
        /// row.
        /// </summary>
        public List<uint> Goods { get; set; } = [];
        /// <summary>Since the goods last changed, and in all.</summary>
        public SortedDictionary<uint, uint> Sold { get; set; } = [];
        /// <summary>
        /// Not cleared when the goods change, so a row's limit for the whole festival holds across
        /// changes.
        /// </summary>
        public SortedDictionary<uint, uint> Bought { get; set; } = [];
        public uint Changes { get; set; }
    }

    /// <summary>When the goods change that the client has been told of; 0 for never.</summary>
    sealed class Told
    {
        public uint Changes { get; set; }
    }

    SysGiftBlackmarket[] Rows => field ??= [.. Rules.Rows<SysGiftBlackmarket>()];

    DayEvent Week => Other<EventWeeks>().Festival;

    protected override void Register()
    {
        On<Request_29_114>((hero, wish) =>
        {
            ushort code = wish.opType == Asked ? Refresh(hero) : ResultCodes.Done;
            // Refresh has already changed the goods by now, so Send only reports them; a plain
            // request goes straight to Send.
            if (code == ResultCodes.Done) Send(hero, wish.opType);
            else hero.Send(Reply_29.write_29_114(code, wish.opType, 0, [], [], 0, 0));
        });
        On<Request_29_115>((hero, wish) =>
        {
            ushort code = Buy(hero, wish.id);
            hero.Send(Reply_29.write_29_115(code, wish.id, Rules.Row<SysGiftBlackmarket>(wish.id) is { } row && Week.IsOpenTo(hero) ? Left(hero, row) : 0));
        });
        Week.Tells(hero => Send(hero, ByItself));
        Every(1, () =>
        {
            // A hero at 0 has not been sent an open market and is passed over. Send moves the time
            // forward, or back to 0 once the festival is over, so the same change is not announced
            // again.
            foreach (var hero in World.Heroes.Playing)
                if (hero.Visit<Told>().Changes is not 0 and var changes && changes <= World.Timestamp) Send(hero, ByItself);
        });
    }

    Stall Of(Hero hero) => Week.Kept<Stall>(hero);

    void Send(Hero hero, byte type)
    {
        if (!Week.IsOpenTo(hero))
        {
            hero.Visit<Told>().Changes = 0;
            hero.Send(Reply_29.write_29_114(ResultCodes.Done, type, 0, [], [], 0, 0));
            return;
        }
        // The first row's refresh time and cost hold for the whole market.
        if (Of(hero).Goods.Count == 0 || !World.IsAhead(Of(hero).Changes, Rows[0].refresh_time)) Change(hero);
        var stall = Of(hero);
        hero.Visit<Told>().Changes = stall.Changes;
        hero.Send(Reply_29.write_29_114(ResultCodes.Done, type, Week.Ends,
            [.. stall.Goods.Select(id => Rules.Row<SysGiftBlackmarket>(id)).OfType<SysGiftBlackmarket>().Select(row => Record(hero, row))],
            [.. stall.Bought.Select(bought => new PKeyValue { key = bought.Key, val = bought.Value })], stall.Changes, Rows[0].refresh_cost));
    }

    /// <summary>The rows say what an entry is, how many, and what it costs.</summary>
    PGiftBlackMarket Record(Hero hero, SysGiftBlackmarket row) => new()
        { id = row.key, goodsId = row.goods[0], num = row.goods[1], remainTimes = Left(hero, row), priceType = (byte)row.goods[2], price = row.goods[3] };

    uint Left(Hero hero, SysGiftBlackmarket row)
    {
        var stall = Of(hero);
        // The smaller of two remainders counts, and a negative limit stands for none and shows as
        // 99. With 3 per change and 1 sold, and 5 in all and 4 bought, the result is the smaller
        // of 2 and 1, so 1.
        long left = Math.Min(row.onetime < 0 ? Plenty : row.onetime - stall.Sold.GetValueOrDefault(row.key),
            row.num < 0 ? Plenty : row.num - stall.Bought.GetValueOrDefault(row.key));
        // Stops at zero, since a negative number would become a huge one as uint.
        return (uint)Math.Max(0, left);
    }

    /// <summary>Others than before, as far as there are enough; what the hero has had its share of does not come back.</summary>
    void Change(Hero hero)
    {
        var stall = Of(hero);
        // Cleared before Left is asked, so that only the limit for the whole festival can keep a
        // row out.
        stall.Sold.Clear();
        var rows = Rows.Where(row => Left(hero, row) > 0).ToArray();
        World.Chance.Shuffle(rows);
        // False sorts before true and OrderBy is stable, so rows not on the stall come first in
        // their shuffled order, and old ones only fill up. If 12 rows remain and 8 of them were on
        // show, the 4 others come with 4 old ones.
        stall.Goods = [.. rows.OrderBy(row => stall.Goods.Contains(row.key)).Take(Shelf).OrderBy(row => row.key).Select(row => row.key)];
        stall.Changes = World.Timestamp + Rows[0].refresh_time;
    }

    ushort Refresh(Hero hero)
    {
        if (!Week.IsOpenTo(hero)) return Refused.IsOver;
        // A voucher is used before diamonds, and the goods change only if the payment went
        // through.
        ushort code = hero.Goods.Take(hero.Goods.Count(Voucher) > 0 ? new(Voucher) : new Goods(Money.Diamonds, Rows[0].refresh_cost));
        if (code == ResultCodes.Done) Change(hero);
        return code;
    }

    ushort Buy(Hero hero, uint id)
    {
        if (!Week.IsOpenTo(hero)) return Refused.IsOver;
        if (!Of(hero).Goods.Contains(id) || Rules.Row<SysGiftBlackmarket>(id) is not { } row) return Refused.NotThere;
        if (Left(hero, row) == 0) return Refused.SoldOut;
        Goods bought = new(row.goods[0], row.goods[1]);
        // A row's goods hold the id, the number, the type of money and the price, in that order.
        // The counts below rise only after a successful trade, so a refused one uses up no limit.
        ushort code = hero.Goods.Trade([new(Money.OfType(row.goods[2]), row.goods[3])], [bought]);
        if (code != ResultCodes.Done) return code;
        var stall = Of(hero);
        stall.Sold[id] = stall.Sold.GetValueOrDefault(id) + 1;
        stall.Bought[id] = stall.Bought.GetValueOrDefault(id) + 1;
        Bag.ShowGains(hero, [bought]);
        return code;
    }
}
