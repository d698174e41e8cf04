/*
 * Answers the shared shop requests for page 3: one offer for each SysVipInfoVo row, and the
 * purchase of a single gift. Buy checks the wish against the hero's VIP level and the last gift
 * bought, then leaves price and contents to one Trade. The level of the last gift is the only
 * state, so Offer and BoughtBy derive from it what is sold.
 */
using System.Text.Json;

namespace Realm.Practice.Features;

/// <summary>The shop's page with one gift for each VIP level. They are bought once each, in their order.</summary>
sealed class VipGifts : PracticeFeature
{
    static class Refused
    {
        public const ushort NoSuchGift = 41501, OthersFirst = 41503;
    }

    const byte Page = 3, SaleType = 10, BoundDiamonds = 11;
    const uint PriceALevel = 20, WorthALevel = 120;

    sealed class Bought
    {
        /// <summary>The level of the last one.</summary>
        public int Level { get; set; }
    }

    protected override void Register()
    {
        Claim<Request_15_2>((_, wish) => wish.page == Page, (hero, _) =>
            hero.Send(Reply_15.write_15_2(Page, [.. Rules.Rows<SysVipInfoVo>().Select(level => Offer(hero, level))])));
        Claim<Request_15_1>((_, wish) => wish.page == Page, (hero, wish) =>
            hero.Send(Reply_15.write_15_1(Buy(hero, wish), Page, wish.id, wish.num)));
    }

    /// <summary>The levels whose gift a hero has.</summary>
    public static List<byte> BoughtBy(Hero hero) => [.. Enumerable.Range(1, hero.State<Bought>().Level).Select(level => (byte)level)];

    ushort Buy(Hero hero, Request_15_1 wish)
    {
        int last = hero.State<Bought>().Level;
        // Level starts at 0, so a row of level 0 is refused here like a gift that the hero already
        // has.
        if (wish.num != 1 || Rules.Row<SysVipInfoVo>(wish.id) is not { } level || level.vip <= last) return Refused.NoSuchGift;
        // With gift 2 bought and VIP level 5, gift 3 is traded for 20 * 3 = 60, gift 4 gives
        // OthersFirst and gift 6 VipTooLow.
        ushort code = level.vip > Chapters.VipOf(hero) ? Shops.Refused.VipTooLow
            : level.vip != last + 1 ? Refused.OthersFirst
            : hero.Goods.Trade([new(Money.BoundDiamonds, PriceALevel * wish.id)], Contents(level));
        // Moves only after the trade is done, so a refused trade leaves the gift on offer.
        if (code == ResultCodes.Done) hero.State<Bought>().Level = level.vip;
        return code;
    }

    /// <summary>
    /// The reward is JSON, a list of number lists; a JSON null counts as no goods.
    /// </summary>
    static Goods[] Contents(SysVipInfoVo level) => Goods.From(JsonSerializer.Deserialize<uint[][]>(level.reward) ?? []);

    /// <summary>
    /// The price must stay the one that Buy takes, which is why both use PriceALevel. Level 3 shows
    /// a value of 360 at a price of 60.
    /// </summary>
    static PLimitGoods Offer(Hero hero, SysVipInfoVo level) => new()
    {
        id = (uint)level.vip, order = (byte)level.vip, vipLimit = (byte)level.vip, saleType = SaleType, moneyType = BoundDiamonds,
        value = WorthALevel * (uint)level.vip, price = PriceALevel * (uint)level.vip, items = Goods.Records(Contents(level)),
        sum = 1, count = level.vip > hero.State<Bought>().Level ? 1u : 0,
    };
}
