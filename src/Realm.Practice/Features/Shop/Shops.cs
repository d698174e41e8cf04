/*
 * Sells the offers of ShopPages to heroes, for themselves or as gifts to friends, and tells
 * clients what is left. A purchase goes from Buy to Obstacle, which asks who may buy, and on to
 * Stop, which asks about job change, hours and limits; then the trade is made and Count raises the
 * tally. Tally picks where purchases are counted: for the hero today, for the hero for good, or
 * for the realm today. Left reads the same counts, both to refuse and to fill the pages.
 * WatchHours runs again and again and resends pages whose offers have opened or closed.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The shops of the realm: what is on offer, what a hero may still buy of it, and gifts to friends. Money and goods change hands
/// at once or not at all.
/// </summary>
public sealed class Shops : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotOnSale = 41515, VipTooLow = 41502, LevelTooLow = 41504, SoldOut = 41505, ClosedNow = 41506, NotAFriend = 41507,
            MayNotGive = 41508, EnoughGifts = 41509, OfferIsOver = 41510;
    }

    /// <summary>
    /// Unlimited is the value that offer 204 has in Gifts; GiftsLeft passes it on without
    /// subtracting.
    /// </summary>
    const uint MostAtOnce = 999, Unlimited = uint.MaxValue;
    const byte LowestVipToGive = 8;
    const ulong LowestPowerToGive = 30_000;
    /// <summary>The level card, which is offered for next to nothing just before it can be used.</summary>
    const uint LevelCard = 100039, LevelCardPrice = 1;
    /// <summary>
    /// Both ends count: from level 59 to 64 the card costs 1 diamond, once. Offer 210 sells the
    /// same card for 120, from level 60.
    /// </summary>
    const int FirstLevelOfCard = 59, LastLevelOfCard = 64;
    const uint SecondsOfPush = 15 * 60;

    /// <summary>How many of each offer.</summary>
    sealed class Bought : SortedDictionary<uint, uint>;

    sealed class BoughtEver : SortedDictionary<uint, uint>;

    sealed class Given : SortedDictionary<uint, uint>;

    /// <summary>What the whole realm has bought today.</summary>
    sealed class Stock : SortedDictionary<uint, uint>;

    sealed class Discounts
    {
        public SortedSet<uint> Taken { get; set; } = [];
    }

    /// <summary>
    /// Offers with hours that were open at the last look. It starts empty, so the first look sends
    /// the pages of those that are open by then.
    /// </summary>
    readonly HashSet<uint> open = [];
    /// <summary>
    /// One rule for a page: a second Limit for the same page throws. Recommend passes over these
    /// pages, because Level may mean something else there.
    /// </summary>
    readonly Dictionary<byte, Func<Hero, ShopOffer, ushort>> limits = [];

    protected override void Register()
    {
        On<Request_15_2>((hero, wish) => SendPage(hero, wish.page));
        On<Request_15_1>((hero, wish) =>
        {
            var offer = ShopPages.Find(wish.id);
            ushort code = offer == null ? Refused.NotOnSale : Buy(hero, offer, wish.num);
            hero.Send(Reply_15.write_15_1(code, offer?.Page ?? wish.page, wish.id, wish.num));
            if (code == ResultCodes.Done) TellOfSale(hero, offer!);
        });
        On<Request_15_3>(Give);
        On<Request_15_10>((hero, _) => hero.Send(Reply_15.write_15_10([.. hero.State<Discounts>().Taken])));
        On<Request_15_11>((hero, wish) => hero.Send(Reply_15.write_15_11(TakeDiscount(hero, wish.goodsId), wish.goodsId)));
        When<DayChanged>(day => SendPages(day.Hero, offer => offer.IsLimited));
        When<LevelChanged>(grown => Recommend(grown.Hero, grown.Before));
        Every(1, WatchHours);
        Order("offer ID [SECONDS]", "points out an offer of the shop on the main screen", (hero, words) =>
            Push(hero, ShopPages.Find(uint.Parse(words[0])) ?? throw new ArgumentException("There is no such offer."),
                words.Length > 1 ? uint.Parse(words[1]) : SecondsOfPush));
    }

    /// <summary>What so many of these goods cost, for features that sell them on the spot.</summary>
    public static Goods PriceOf(uint goodsId, uint count = 1) => ShopPages.OfGoods(goodsId).Cost(count);

    /// <summary>Lets a feature say who may buy from its page, and what the level of an offer means there.</summary>
    internal void Limit(byte page, Func<Hero, ShopOffer, ushort> refusal) => limits.Add(page, refusal);

    // ---- buying

    ushort Buy(Hero hero, ShopOffer offer, uint count)
    {
        // A count of 0 would pass the limits below and cost nothing.
        if (count is 0 or > MostAtOnce) return Refused.NotOnSale;
        ushort code = Obstacle(hero, offer, count);
        if (code == ResultCodes.Done) code = hero.Goods.Trade([offer.Cost(count)], offer.Contents(count));
        // Counted only after the trade is done, so a refused one uses up nothing of the limit.
        if (code == ResultCodes.Done) Count(hero, offer, count);
        return code;
    }

    /// <summary>
    /// VIP is asked on every page. A page with a rule of its own answers by that rule in place of
    /// the hero's level; when the rule says Done, Stop still has its say.
    /// </summary>
    ushort Obstacle(Hero hero, ShopOffer offer, uint count) =>
        Chapters.VipOf(hero) < offer.Vip ? Refused.VipTooLow
        : limits.TryGetValue(offer.Page, out var limit) ? limit(hero, offer) is not ResultCodes.Done and var refusal ? refusal : Stop(hero, offer, count)
        : hero.Level < offer.Level ? Refused.LevelTooLow
        : Stop(hero, offer, count);

    /// <summary>
    /// The whole count must fit: with 5 allowed and 3 bought, a wish for 3 is refused and not cut
    /// down to 2.
    /// </summary>
    ushort Stop(Hero hero, ShopOffer offer, uint count) =>
        JobChanges.Of(hero) < offer.Turn ? Refused.LevelTooLow
        : !IsOpen(offer) ? Refused.ClosedNow
        : offer.IsLimited && Left(hero, offer) < count ? Refused.SoldOut
        : ResultCodes.Done;

    void Count(Hero hero, ShopOffer offer, uint count)
    {
        if (offer.IsLimited) Tally(hero, offer)[offer.Id] = Tally(hero, offer).GetValueOrDefault(offer.Id) + count;
    }

    /// <summary>
    /// Always would fall to the last arm too, so callers first make sure that the offer is limited.
    /// </summary>
    SortedDictionary<uint, uint> Tally(Hero hero, ShopOffer offer) => offer.Sale switch
    {
        SaleType.Stock => World.Today<Stock>(),
        SaleType.Once => hero.State<BoughtEver>(),
        _ => hero.Today<Bought>(),
    };

    /// <summary>
    /// The numbers are unsigned, and Math.Min keeps them from wrapping round: 5 allowed and 7
    /// counted leave 0.
    /// </summary>
    uint Left(Hero hero, ShopOffer offer) => offer.Most - Math.Min(offer.Most, Tally(hero, offer).GetValueOrDefault(offer.Id));

    /// <summary>What a client works out for itself is not sent: it has counted its own purchase.</summary>
    void TellOfSale(Hero hero, ShopOffer offer)
    {
        if (offer.Sale == SaleType.Once && Left(hero, offer) == 0) hero.Send(Reply_15.write_15_12(offer.Page, offer.Id, isClose: 1));
        // A sale from the common stock changes what all others can buy, so their pages are sent
        // again.
        if (offer.Sale != SaleType.Stock) return;
        foreach (var other in World.Heroes.Playing)
            if (other != hero) SendPage(other, offer.Page);
    }

    // ---- gifts

    void Give(Hero hero, Request_15_3 wish)
    {
        var (offer, friend) = (ShopPages.Find(wish.id), World.Heroes.Find(wish.roleId));
        // The order matters: later tests need the offer and the friend to be there. Obstacle looks
        // at the giver, whose level, VIP and limits count, not the friend's.
        ushort code = offer == null || wish.num is 0 or > MostAtOnce ? Refused.NotOnSale
            : friend == null || !Friends.AreFriends(hero, friend) ? Refused.NotAFriend
            : Chapters.VipOf(hero) < LowestVipToGive || hero.Attributes.Power < LowestPowerToGive ? Refused.MayNotGive
            : GiftsLeft(hero, offer) < wish.num ? Refused.EnoughGifts
            : Obstacle(hero, offer, wish.num);
        if (code == ResultCodes.Done) code = hero.Goods.Take(offer!.Cost(wish.num));
        if (code == ResultCodes.Done)
        {
            // A gift counts against both limits. Offer 104 allows 3 purchases and 1 gift a day:
            // after one gift, 2 purchases and no gift are left.
            Count(hero, offer!, wish.num);
            hero.Today<Given>()[wish.id] = hero.Today<Given>().GetValueOrDefault(wish.id) + wish.num;
            Other<Mail>().Send(friend!, "A present", $"{Mail.Name(hero)} has bought you something in the shop.|Enjoy it!", offer!.Contents(wish.num));
            friend!.Send(Reply_15.write_15_4(hero.Id, hero.Name));
        }
        hero.Send(Reply_15.write_15_3(code, wish.roleId, offer?.Page ?? wish.page, wish.id, wish.num, offer == null ? 0 : GiftsLeft(hero, offer),
            offer is { Sale: SaleType.Stock } ? Left(hero, offer) : 0));
        if (code != ResultCodes.Done || !offer!.IsLimited) return;
        // The client counts only the gifts.
        SendPage(hero, offer.Page);
        TellOfSale(hero, offer);
    }

    /// <summary>
    /// An offer that sets no Gifts has 0 and cannot be given.
    /// </summary>
    static uint GiftsLeft(Hero hero, ShopOffer offer) =>
        offer.Gifts == Unlimited ? Unlimited : offer.Gifts - Math.Min(offer.Gifts, hero.Today<Given>().GetValueOrDefault(offer.Id));

    // ---- offers that are pointed out

    static ushort TakeDiscount(Hero hero, uint goodsId)
    {
        if (goodsId != LevelCard || hero.State<Discounts>().Taken.Contains(goodsId) || hero.Level is < FirstLevelOfCard or > LastLevelOfCard)
            return Refused.OfferIsOver;
        ushort code = hero.Goods.Trade([new(Money.Diamonds, LevelCardPrice)], [new(goodsId)]);
        if (code == ResultCodes.Done) hero.State<Discounts>().Taken.Add(goodsId);
        return code;
    }

    /// <summary>A new level may open offers.</summary>
    void Recommend(Hero hero, ushort before)
    {
        // Looks at each level just gained, even when several come at once: from 28 to 31 it takes
        // offer 107, the first with a tag and a level from 29 to 31. At most one offer is pointed
        // out.
        if (Array.Find(ShopPages.All, offer => !limits.ContainsKey(offer.Page) && offer.Level > before && offer.Level <= hero.Level && offer.Tag != 0) is { } opened)
            Push(hero, opened, SecondsOfPush);
    }

    static void Push(Hero hero, ShopOffer offer, uint seconds) => hero.Send(Reply_15.write_15_5(offer.Id, offer.Page, seconds));

    // ---- what the client is told

    bool IsOpen(ShopOffer offer) => offer.Hours == default || World.Timestamp >= At(offer.Hours.From) && World.Timestamp <= At(offer.Hours.To);

    /// <summary>
    /// Hours are those of the current day in the realm's own offset. A span over midnight, such as
    /// 22 to 2, would never be open.
    /// </summary>
    uint At(int hour) => (uint)new DateTimeOffset(World.Now.Date.AddHours(hour), World.Now.Offset).ToUnixTimeSeconds();

    /// <summary>Clients look at the hours of an offer only when they draw its page.</summary>
    void WatchHours()
    {
        foreach (var offer in ShopPages.All)
        {
            if (offer.Hours == default || IsOpen(offer) == open.Contains(offer.Id)) continue;
            // Add answers false for an offer that was open, which has therefore just closed and is
            // removed. So each change is sent once.
            if (!open.Add(offer.Id)) open.Remove(offer.Id);
            foreach (var hero in World.Heroes.Playing) SendPages(hero, one => one == offer);
        }
    }

    void SendPages(Hero hero, Predicate<ShopOffer> changed)
    {
        // A page with several changed offers is sent once.
        foreach (byte page in Array.FindAll(ShopPages.All, changed).Select(offer => offer.Page).Distinct()) SendPage(hero, page);
    }

    /// <summary>A page that nobody fills is empty.</summary>
    void SendPage(Hero hero, byte page) => hero.Send(Reply_15.write_15_2(page,
        [.. ShopPages.All.Where(offer => offer.Page == page && (offer.Sale != SaleType.Once || Left(hero, offer) > 0)).Select(offer => Record(hero, offer))]));

    /// <summary>
    /// For a stock, sum and count are both what the realm has left; otherwise sum is the full limit
    /// and count the hero's rest. Offer 103 after two purchases has sum 3 and count 1.
    /// </summary>
    PLimitGoods Record(Hero hero, ShopOffer offer) => new()
    {
        id = offer.Id, order = (byte)(offer.Id % 100), saleType = (byte)offer.Sale, subType = 1, moneyType = offer.MoneyType, tag = offer.Tag,
        value = Math.Max(offer.Value, offer.Price), price = offer.Price, vipLimit = offer.Vip, lvlLimit = offer.Level, turnLvl = offer.Turn,
        startTime = offer.Hours == default ? 0 : At(offer.Hours.From), endTime = offer.Hours == default ? 0 : At(offer.Hours.To),
        sum = offer.Sale == SaleType.Stock ? Left(hero, offer) : offer.Most, count = offer.IsLimited ? Left(hero, offer) : 0,
        effect = offer.Effect, name = offer.Name ?? Row(offer).name, describe = offer.Text ?? Row(offer).desc,
        items = Goods.Records(offer.Items), giveMax = GiftsLeft(hero, offer),
    };

    /// <summary>
    /// The first goods lend the offer its name and text, so an offer needs at least one, and that
    /// one needs a row unless the offer brings both itself.
    /// </summary>
    SysItemVo Row(ShopOffer offer) => Rules.Row<SysItemVo>(offer.Items[0].Id)!;
}
