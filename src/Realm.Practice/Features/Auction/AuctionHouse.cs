/*
 * Runs the auction from listing to payout, with the lots kept in the House that Open() returns. A
 * lot enters by List, and bids pass through Buy and TakeBid to Lead, which refunds the former
 * leader and sets the new price. It leaves by Sold, either from TakeBuyOut or from End, or goes
 * back unsold. Money and goods are taken from a hero before the lot changes, and a lot is removed
 * before anything is paid out for it. Each hero also has a Quote for the visit, which caps a bid,
 * and Trades, a short history.
 */
namespace Realm.Practice.Features;

/// <summary>A lot has changed hands. No hero stands for a stranger; the seller gets the price without the tax.</summary>
public sealed record LotSold(Hero? Buyer, Hero? Seller, uint GoodsId, uint Count, uint Price, uint Income) : WorldEvent;

/// <summary>
/// The auction house. Money and goods never hang in the air: a bid is paid at once and comes back at once, and what a lot leaves goes
/// into the same step's letters. Strangers sell, bid and buy beside the heroes.
/// </summary>
public sealed partial class AuctionHouse : PracticeFeature
{
    /// <summary>
    /// Sell, Buy and SendLot put these codes into their replies unchanged, beside those of
    /// ResultCodes and Recycling.Refused.
    /// </summary>
    public static class Refused
    {
        public const ushort Gone = 47101, OwnLot = 47102, Leads = 47103, NotOpen = 47104, NotForAuction = 47105, BoughtLately = 47106,
            StallIsFull = 47107, NoGuild = 47108, TooMany = 47109, HasRisen = 47110;
    }

    /// <summary>
    /// WholePrice is the unit of the tax: a server_tax of 500 means 500 of 10000, or 5 percent.
    /// </summary>
    const uint Function = 401, TaxRight = 11, WholePrice = 10000;
    /// <summary>
    /// All in seconds: a hero's lot lasts 12 hours, and a bid in the last 180 seconds extends it.
    /// </summary>
    const uint Day = 24 * 3600, MayNotSell = 15 * Day, OnSale = Day / 2, LastMinutes = 180;
    const int StallSize = 10, KeptTrades = 50;
    /// <summary>Clients show four lots more at a time, so a page is a multiple of that.</summary>
    const int PageSize = 12;
    /// <summary>
    /// Three sets that go into different fields, so equal values do not clash: the status of a lot,
    /// the hero's part in it (isBidder), and the kind of market and of purchase.
    /// </summary>
    const byte Forsale = 1, Advance = 2, TimeDelay = 4, MyBid = 1, MyLot = 2, Market = 0, BuyOut = 1;
    /// <summary>The type of the treasures, which does not fit into the byte of 71/36 and comes as the rest.</summary>
    const int Treasures = 100, TreasuresAsked = Treasures * 10 % 256;

    /// <summary>The spoils of guilds are bought by the same requests, so that they are lots among the others.</summary>
    sealed class House
    {
        /// <summary>
        /// List raises this before using it, so a new House starts with lot 1, and 0, which a fresh
        /// Quote holds, matches no listed lot.
        /// </summary>
        public ulong LastId { get; set; }
        public List<Lot> Lots { get; set; } = [];
        public List<Spoils> Spoils { get; set; } = [];
    }

    /// <summary>The last bid that the hero was asked for. The bid itself names no price, and must not cost more than that.</summary>
    sealed class Quote
    {
        public ulong Lot { get; set; }
        public ulong Price { get; set; }
    }

    /// <summary>
    /// Price is for the whole lot, not for one piece, and before tax, in the sales as well as in
    /// the purchases.
    /// </summary>
    sealed record Trade(uint GoodsId, ushort Count, uint Price, bool InPearls, bool BoughtOut, uint Time);

    sealed class Trades
    {
        public List<Trade> Sales { get; set; } = [];
        public List<Trade> Purchases { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_71_1>(SendMarket);
        On<Request_71_2>((hero, _) => SendStall(hero));
        On<Request_71_3>(SendBids);
        On<Request_71_4>((hero, wish) => hero.Send(Reply_71.write_71_4(Sell(hero, wish))));
        On<Request_71_5>(Buy);
        On<Request_71_8>((hero, _) => SendTrades(hero));
        On<Request_71_36>(SendKinds);
        On<Request_71_37>(SendLot);
        RegisterFollowing();
        RegisterStrangers();
        RegisterSpoils();
    }

    protected internal override void Describe(Item item, PGoods record) => record.auctionTime = World.HasBegun(item.Traded) ? item.Traded : 0;

    // ---- lots

    Lot? Find(ulong id) => Open().Lots.Find(lot => lot.Id == id);
    /// <summary>
    /// Null when the table has no row for the goods. The helpers below then fall back to diamonds,
    /// a step of 0 and a buyout price of 0.
    /// </summary>
    SysAuctionVo? RowOf(Lot lot) => Rules.Row<SysAuctionVo>(lot.GoodsId);
    static uint MoneyOf(SysAuctionVo? row) => row?.is_pearl == true ? Money.Pearls : Money.Diamonds;

    /// <summary>The first bid pays what is asked; later ones add a step.</summary>
    ulong NextBid(Lot lot) => lot.Price + (lot.Bidder != 0 ? RowOf(lot)?.premium ?? 0ul : 0);

    /// <summary>
    /// Without a row this is 0, which TakeBuyOut refuses and Describe shows as not to be bought
    /// out.
    /// </summary>
    ulong BuyOutPrice(Lot lot) => (RowOf(lot)?.price ?? 0ul) * lot.Count;

    /// <summary>
    /// The record depends on who looks: the seller sees MyLot and no buyout, an outbid hero still
    /// sees MyBid. The price is that of the whole lot, and a lot not yet open shows as Advance even
    /// before its other states are considered.
    /// </summary>
    PAuctionHouse Describe(Hero hero, Lot lot) => new()
    {
        id = lot.Id, goodsId = lot.GoodsId, count = lot.Count, price = lot.Price, endTime = lot.Opens, expireTime = lot.Ends,
        status = World.IsAhead(lot.Opens, Longest) ? Advance : lot.Extended ? TimeDelay : Forsale, kind = lot.Guild == 0 ? Market : ForGuild,
        curBidderId = lot.Bidder, buyerName = World.Heroes.Find(lot.Bidder)?.Name ?? "",
        isBidder = lot.Seller == hero.Id ? MyLot : lot.Bidders.Contains(hero.Id) ? MyBid : (byte)0,
        canFixedPrice = lot.Seller != hero.Id && lot.Price < BuyOutPrice(lot) ? (byte)1 : (byte)0,
    };

    /// <summary>
    /// The goods must have a SysAuctionVo row, which callers check first. The opening price covers
    /// the whole lot: 3 pieces with an opening_bid of 40 start at 120.
    /// </summary>
    Lot List(ulong seller, Goods goods, uint opens, uint lasts, ulong guild = 0, Spoils? of = null)
    {
        var house = Open();
        var lot = new Lot
        {
            Id = ++house.LastId, GoodsId = goods.Id, Count = (ushort)goods.Count, Expire = goods.Expire, Seller = seller,
            Price = Rules.Row<SysAuctionVo>(goods.Id)!.opening_bid * (uint)goods.Count, Opens = opens, Ends = opens + lasts,
            Spoils = of?.Id ?? 0, Guild = guild,
        };
        house.Lots.Add(lot);
        // Comes once Ends is set, as in Lead, where a late bid may move it.
        Expect(lot);
        TellFollowers(lot);
        return lot;
    }

    // ---- lists

    void SendMarket(Hero hero, Request_71_1 ask)
    {
        // A 0 in the request means no filter, and a row with jobs 0 fits every job. Lots of guilds
        // are left out, and so are lots whose end has passed but which are still in the list.
        var (sum, lots) = PageOf(ask.page, Open().Lots.Where(lot => lot.Guild == 0 && RowOf(lot) is { } row && World.IsAhead(lot.Ends, Longest)
                && (ask.type == 0 || row.type == ask.type) && (ask.subtype == 0 || row.subtype == ask.subtype)
                && (ask.job == 0 || row.jobs == 0 || row.jobs == ask.job) && (ask.filter == 0 || row.filter == ask.filter))
            // New lots end late: they come behind what the client has seen.
            .OrderByDescending(lot => RowOf(lot)!.is_top).ThenBy(lot => lot.Ends).ThenBy(lot => lot.Id));
        hero.Send(Reply_71.write_71_1(ask.page, sum, [.. lots.Select(lot => Describe(hero, lot))]));
    }

    /// <summary>
    /// Pages count from 1, and anything lower gives the first. The sum is rounded up: 25 lots make
    /// (25 + 11) / 12 = 3 pages. A page past the end is empty.
    /// </summary>
    static (ushort Sum, IEnumerable<Lot> Lots) PageOf(int page, IEnumerable<Lot> lots)
    {
        Lot[] all = [.. lots];
        return ((ushort)((all.Length + PageSize - 1) / PageSize), all.Skip((Math.Max(page, 1) - 1) * PageSize).Take(PageSize));
    }

    /// <summary>What the hero has bid for. A lot that a notice has told of goes before.</summary>
    void SendBids(Hero hero, Request_71_3 ask)
    {
        // The focused lot is listed even if the hero has not bid for it. Descending order puts
        // true before false, and so that lot first.
        var (sum, lots) = PageOf(ask.page, Open().Lots.Where(lot => lot.Id == ask.focusId || lot.Bidders.Contains(hero.Id))
            .OrderByDescending(lot => lot.Id == ask.focusId).ThenBy(lot => lot.Ends).ThenBy(lot => lot.Id));
        hero.Send(Reply_71.write_71_3(ask.page, sum, [.. lots.Select(lot => Describe(hero, lot))]));
    }

    void SendLot(Hero hero, Request_71_37 ask)
    {
        if (Find(ask.id) is not { } lot)
        {
            hero.Send(Reply_71.write_71_37(Refused.Gone, []));
            return;
        }
        // The price is noted as it is shown, so that TakeBid can refuse if it has risen in the
        // meantime.
        Quoted(hero, lot);
        hero.Send(Reply_71.write_71_37(ResultCodes.Done, [Describe(hero, lot)]));
    }

    /// <summary>
    /// Keeps the next bid, not the buyout price, and replaces the quote for any lot asked about
    /// earlier.
    /// </summary>
    void Quoted(Hero hero, Lot lot) => (hero.Visit<Quote>().Lot, hero.Visit<Quote>().Price) = (lot.Id, NextBid(lot));

    /// <summary>The stall multiplies each price by the count, so it is told that of one piece.</summary>
    void SendStall(Hero hero) => hero.Send(Reply_71.write_71_2([.. Open().Lots.Where(lot => lot.Seller == hero.Id).Select(lot =>
    {
        // Describe makes a new record each time, so dividing here changes the message and not the
        // lot. The division drops the rest: 100 for 3 pieces shows as 33.
        var record = Describe(hero, lot);
        record.price /= lot.Count;
        return record;
    })]));

    void SendKinds(Hero hero, Request_71_36 ask)
    {
        // The type and job share one byte as type * 10 + job, so 21 is type 2 for job 1. Treasures
        // would be 1000, of which the byte keeps 232; hence 233 is treasures for job 1.
        bool treasures = ask.type >= TreasuresAsked;
        int type = treasures ? Treasures : ask.type / 10, job = treasures ? ask.type - TreasuresAsked : ask.type % 10;
        var kinds = Rules.Rows<SysAuctionVo>().Where(row => row.type == type && (job == 0 || row.jobs == 0 || row.jobs == job)).ToLookup(row => row.subtype);
        // Counts lots, not pieces, and only those that SendMarket may show. Subtypes with nothing
        // on sale are still sent, with a count of 0.
        var counts = Open().Lots.Where(lot => lot.Guild == 0).CountBy(lot => lot.GoodsId).ToDictionary();
        hero.Send(Reply_71.write_71_36([.. kinds.Select(kind => new PAuctionHouseSubtype
        {
            subtype = (byte)kind.Key, name = kind.First().subtype_desc, count = (uint)kind.Sum(row => counts.GetValueOrDefault(row.id)),
        })]));
    }

    void SendTrades(Hero hero)
    {
        var trades = hero.State<Trades>();
        hero.Send(Reply_71.write_71_8([.. trades.Sales.Select(Record)], [.. trades.Purchases.Select(Record)]));

        PTradeLog Record(Trade trade) => new()
        {
            name = NameOf(trade.GoodsId), count = trade.Count, price = trade.Price, priceType = trade.InPearls ? (byte)1 : (byte)0,
            isFixedPrice = trade.BoughtOut ? BuyOut : (byte)0, time = trade.Time,
        };
    }

    /// <summary>
    /// Goods are either items or equipment, so both tables are tried; a name in neither is empty.
    /// </summary>
    string NameOf(uint goodsId) => Rules.Row<SysItemVo>(goodsId)?.name ?? Rules.Row<SysEquipVo>(goodsId)?.name ?? "";

    // ---- selling

    ushort Sell(Hero hero, Request_71_4 wish)
    {
        if (!hero.HasOpen(Function)) return Recycling.Refused.IsClosed;
        // Any kind but Market means a lot for the seller's own guild, and a hero without one is
        // refused on the next line.
        ulong guild = wish.kind == Market ? 0 : GuildOf(hero);
        if (wish.kind != Market && guild == 0) return Refused.NoGuild;
        if (hero.Goods.Bag.Find(wish.id) is not { } item || wish.count == 0) return ResultCodes.NotOffered;
        if (!item.CanAuction || hero.Goods.HasExpired(item) || Rules.Row<SysAuctionVo>(item.GoodsId) is not { } row) return Refused.NotForAuction;
        // Goods bought at time T are refused until T plus 15 days.
        if (World.IsAhead(item.Traded + MayNotSell, MayNotSell)) return Refused.BoughtLately;
        if (wish.count > row.sell_limit) return Refused.TooMany;
        if (Open().Lots.Count(lot => lot.Seller == hero.Id) >= StallSize) return Refused.StallIsFull;
        // The goods leave the bag before the lot is made, so a refusal by Take leaves nothing on
        // sale.
        var goods = item.Some(wish.count);
        if (hero.Goods.Take(goods) is var code and not ResultCodes.Done) return code;
        Interest(List(hero.Id, goods, World.Timestamp, OnSale, guild));
        return ResultCodes.Done;
    }

    // ---- buying

    void Buy(Hero hero, Request_71_5 wish)
    {
        var lot = Find(wish.id);
        bool buysOut = wish.isFixedPrice == BuyOut;
        // Worked out before the bid is taken, because Lead changes the lot's price and the reply
        // must name the price of this request. After a refusal it tells the client the current
        // price; for a lot that is gone it is 0.
        ulong price = lot == null ? 0 : buysOut ? BuyOutPrice(lot) : NextBid(lot);
        // The order matters: the first test rules out null for those after it, and the last step
        // alone takes money, once every other refusal is ruled out.
        ushort code = lot == null || !World.IsAhead(lot.Ends, Longest) ? Refused.Gone
            : !hero.HasOpen(Function) ? Recycling.Refused.IsClosed
            : !MayBuy(hero, lot) ? Refused.NoGuild
            : lot.Seller == hero.Id ? Refused.OwnLot
            : World.IsAhead(lot.Opens, Longest) ? Refused.NotOpen
            : buysOut ? TakeBuyOut(hero, lot, price) : TakeBid(hero, lot, price);
        hero.Send(Reply_71.write_71_5(code, wish.id, wish.isFixedPrice, (uint)price));
    }

    ushort TakeBid(Hero hero, Lot lot, ulong price)
    {
        if (lot.Bidder == hero.Id) return Refused.Leads;
        // Lead stores the price in a uint, so a larger one would be cut short.
        if (price > uint.MaxValue) return ResultCodes.NotOffered;
        // If the hero was shown 120 and another bid has made the next one 130, nothing is taken
        // and the hero has to ask again. A quote for some other lot sets no limit here.
        if (hero.Visit<Quote>() is var quote && quote.Lot == lot.Id && quote.Price < price) return Refused.HasRisen;
        if (hero.Goods.Take(new Goods(MoneyOf(RowOf(lot)), price)) is var code and not ResultCodes.Done) return code;
        Lead(hero, lot, price, World.Timestamp);
        Answer(lot);
        return ResultCodes.Done;
    }

    /// <summary>Somebody leads from now on, and who led before has the money back.</summary>
    void Lead(Hero hero, Lot lot, ulong price, uint time)
    {
        // Must come before the next assignment, for GiveBack reads the former leader and price
        // from the lot. Afterwards it would refund the new leader.
        GiveBack(lot, outbid: true);
        (lot.Bidder, lot.Price) = (hero.Id, (uint)price);
        // Each hero is entered once, however often they bid; wanderers are not entered.
        if (!hero.IsWanderer && !lot.Bidders.Contains(hero.Id)) lot.Bidders.Add(hero.Id);
        // With 60 seconds left, the lot now ends 180 seconds after the bid. The time must not lie
        // past Ends, since the unsigned difference would wrap to a huge number.
        if (lot.Ends - time < LastMinutes) (lot.Ends, lot.Extended) = (time + LastMinutes, true);
        Expect(lot);
    }

    /// <summary>
    /// Returns the leader's whole bid, which is the lot's price. Does nothing when no hero leads or
    /// the leader is a wanderer. With outbid false the money comes back without any news.
    /// </summary>
    void GiveBack(Lot lot, bool outbid)
    {
        if (World.Heroes.Find(lot.Bidder) is not { IsWanderer: false } loser) return;
        loser.Goods.Grant(new Goods(MoneyOf(RowOf(lot)), lot.Price));
        if (!outbid) return;
        string news = $"Somebody has bid more for {Lotted(lot)}. Your {lot.Price} {MoneyName(lot)} are back.";
        Broadcasts.Tell(loser, news);
        Other<Bulletins>().Post(loser, Bulletins.Chronicle, news);
    }

    ushort TakeBuyOut(Hero hero, Lot lot, ulong price)
    {
        // Once bids have reached the buyout price it no longer applies, the same rule as
        // canFixedPrice. It also keeps the unsigned subtraction below from going under zero.
        if (lot.Price >= price) return Refused.Gone;
        // What the hero has bid before is a part of the price.
        ulong paid = lot.Bidder == hero.Id ? lot.Price : 0;
        // A leader who has bid 300 for a lot with a buyout price of 1000 pays 700 more.
        if (hero.Goods.Take(new Goods(MoneyOf(RowOf(lot)), price - paid)) is var code and not ResultCodes.Done) return code;
        // Skipped when the buyer led, since that bid has just been counted towards the price and a
        // refund would return it twice.
        if (paid == 0) GiveBack(lot, outbid: true);
        Sold(hero, lot, (uint)price, boughtOut: true, World.Timestamp);
        return ResultCodes.Done;
    }

    // ---- the end of a lot

    void End(Lot lot, uint time)
    {
        // Three outcomes: guild spoils without a bid are offered to all; a lot with a leader, or
        // any other spoils, is sold, perhaps with no buyer; the rest returns to its seller by
        // mail, with the goods still fit for auction.
        if (lot is { Guild: not 0, Spoils: not 0, Bidder: 0 }) OfferToAll(lot, time);
        // A dealer takes what is left of a guild's spoils.
        else if (lot.Bidder != 0 || lot.Spoils != 0) Sold(World.Heroes.Find(lot.Bidder), lot, lot.Price, boughtOut: false, time);
        else if (Close(lot) && World.Heroes.Find(lot.Seller) is { } seller)
            Other<Mail>().Send(seller, "Unsold",
                $"Dear {Mail.Name(seller)},|Nobody has bid for {Lotted(lot)}. Here it is again; perhaps another day.|The Auction House",
                new Goods(lot.GoodsId, lot.Count) { Bound = false, CanAuction = true, Expire = lot.Expire });
    }

    /// <summary>
    /// True only for the call that really removes the lot, which callers use to settle it just
    /// once.
    /// </summary>
    bool Close(Lot lot) => Open().Lots.Remove(lot);

    void Sold(Hero? buyer, Lot lot, uint price, bool boughtOut, uint time)
    {
        // A lot already closed stops here, so goods and money cannot go out twice.
        if (!Close(lot)) return;
        if (lot.Spoils != 0) Share(lot, buyer, price);
        var trade = new Trade(lot.GoodsId, lot.Count, price, RowOf(lot)?.is_pearl == true, boughtOut, time);
        // With no buyer, or a wanderer, nobody receives goods, mail or an entry in the history.
        if (buyer is { IsWanderer: false })
        {
            Note(buyer.State<Trades>().Purchases, trade);
            // What was bought is for use; only a piece of equipment can be sold on one day.
            var goods = Goods.IsEquipment(lot.GoodsId)
                ? new Goods(lot.GoodsId, lot.Count) { Bound = false, CanAuction = true, Traded = time, Expire = lot.Expire }
                : new Goods(lot.GoodsId, lot.Count) { Expire = lot.Expire };
            string text = $"Dear {Mail.Name(buyer)},|{Lotted(lot)} is yours, for {price} {MoneyName(lot)}.|The Auction House";
            // A buyout goes through GiveOrSend, while a lot won at its end is sent by mail.
            if (boughtOut) Other<Mail>().GiveOrSend(buyer, "Bought", text, goods);
            else Other<Mail>().Send(buyer, "You won!", text, goods);
        }
        // Null for a wanderer as well as for an unknown seller; then no income is worked out or
        // paid.
        var seller = World.Heroes.Find(lot.Seller) is { IsWanderer: false } hero ? hero : null;
        uint income = seller == null ? 0 : IncomeOf(seller, lot, price);
        // Told before the return below, so that sales without a hero as seller are announced too.
        World.Tell(new LotSold(buyer is { IsWanderer: false } ? buyer : null, seller, lot.GoodsId, lot.Count, price, income));
        if (seller == null) return;
        Note(seller.State<Trades>().Sales, trade);
        // The lot is closed by now, so the stall sent here no longer shows it.
        SendStall(seller);
        string tax = income == price ? "No tax is taken from it." : $"The tax is {price - income}; the rest is yours.";
        Other<Mail>().Send(seller, "Sold!",
            $"Dear {Mail.Name(seller)},|{Lotted(lot)} has brought {price} {MoneyName(lot)}. {tax}|The Auction House",
            new Goods(MoneyOf(RowOf(lot)), income));
    }

    void Note(List<Trade> trades, Trade trade)
    {
        // Newest last. One entry is added per call, so removing one is enough to keep the limit.
        trades.Add(trade);
        if (trades.Count > KeptTrades) trades.RemoveAt(0);
    }

    /// <summary>The tax is rounded up for each piece, as the stall shows it.</summary>
    uint IncomeOf(Hero seller, Lot lot, uint price)
    {
        // For a price of 1000, 3 pieces and a tax of 500, each piece counts 333 and its tax of
        // 16.65 becomes 17, so 51 is taken and 949 is left. The product is a ulong because a uint
        // could overflow.
        uint tax = RowOf(lot)?.server_tax ?? 0, each = price / lot.Count;
        // The right can only lower the rate, never raise it; 0 means the hero has no such right.
        if (Dungeons.VipRight(seller, TaxRight) is > 0 and var right) tax = Math.Min(tax, right);
        return price - lot.Count * (uint)(((ulong)each * tax + WholePrice - 1) / WholePrice);
    }

    string Lotted(Lot lot) => lot.Count > 1 ? $"{NameOf(lot.GoodsId)} ×{lot.Count}" : NameOf(lot.GoodsId);
    /// <summary>
    /// Must follow the same test as MoneyOf, or the letters would name another money than the one
    /// paid.
    /// </summary>
    string MoneyName(Lot lot) => RowOf(lot)?.is_pearl == true ? "pearls" : "diamonds";
}
