/*
 * Holds the catalogue of the shop as one static array and finds offers in it by id or by goods.
 * Each Sell call stamps a page and a kind of money on a group of offers, and the groups are spread
 * into All when the class is first used. Shops filters the array by page to draw it, asks Find for
 * the offer that a client names, and keeps its purchase counts by offer id. The order of the rows
 * matters, since Find, OfGoods and the recommendation for a new level take the first match.
 */
using static Realm.Practice.Features.SaleType;

namespace Realm.Practice.Features;

/// <summary>What the shop sells. Only goods that work: nobody should pay for what cannot be used yet.</summary>
static class ShopPages
{
    /// <summary>
    /// Page numbers go to the client with each page and come back in its requests, and Shops.Limit
    /// keys its rules by them. The ids below follow from them: page times 100, plus a place on the
    /// page. Shops sends Id % 100 as the order, so offer 2403 is on page 24 with order 3. A new
    /// offer should keep to this, or it may share its order with another on the same page. Places
    /// may have gaps, as between 1004 and 1011, and a page has room for 99 of them.
    /// </summary>
    public const byte Gifts = 1, Popular = 2, Arena = 4, Guild = 5, Everyday = 6, Style = 7, Contracts = 8, Trials = 10,
        Bargains = 11, Stable = 12, Studies = 13, Workshop = 14, Essentials = 15,
        Provisions = 21, Armoury = 22, Treasury = 23, Curios = 24, Experience = 99;

    /// <summary>
    /// Kinds of money as the client and ShopOffer.MoneyType know them. They are not goods ids:
    /// ShopOffer.MoneyId passes them through Money.OfType to get the id under which the price is
    /// taken. So these belong in the second argument of Sell, while goods that hold money are built
    /// from the constants of Money, as the recharge rewards do with Money.Gold.
    /// </summary>
    const byte Diamonds = 1, Gold = 2, Medals = 3, Merit = 13, Pearls = 17, Reputation = 19;

    /// <summary>
    /// A row holds the id, the price of one purchase and the goods of one purchase; a count
    /// multiplies both, so three of offer 102 cost 60 and bring three of each of its two goods. A
    /// sale other than Always needs Most, because its default of 0 reads as sold out. OfGoods takes
    /// the first row that holds a single piece of the goods and nothing else: for 110001 that is
    /// offer 1401 at 25 pearls. Were the last group moved to the top, it would be offer 611 at
    /// 6,000 gold.
    /// </summary>
    public static readonly ShopOffer[] All =
    [
        .. Sell(Gifts, Diamonds,
            new(101, 15, new Goods(1022)) { Value = 25, Tag = Tags.Popular, Gifts = 5 },
            new(102, 20, new Goods(1023), new Goods(2008))
            {
                Value = 30, Sale = Daily, Most = 5, Name = "Casket and Key", Text = "A Crypt Casket, together with the Old Bone Key that opens it.",
            },
            new(103, 12, new Goods(901001))
            {
                Value = 24, Sale = Daily, Most = 3, Hours = (10, 16), Tag = Tags.Timed,
                Text = "Tear it open and see what luck has sent. Half the price until four in the afternoon.",
            },
            new(104, 60, new Goods(1026)) { Sale = VipDaily, Most = 3, Vip = 1, Tag = Tags.Vip, Gifts = 1 },
            new(105, 50, new Goods(1027)) { Sale = Stock, Most = 40, Gifts = 2, Text = "Pick the stones that you want. The whole realm buys from one stock, which is filled up at midnight." },
            new(106, 90, new Goods(191200), new Goods(100006, 2))
            {
                Value = 130, Sale = Daily, Most = 2, Name = "Coffer and Keys", Text = "A Fortune Coffer, and the two Fortune Keys that it takes.",
            },
            new(107, 288, new Goods(191050)) { Value = 588, Sale = Once, Most = 1, Level = 30, Tag = Tags.Rare },
            new(108, 30, new Goods(1041, 2))
            {
                Value = 60, Sale = Daily, Most = 1, Hours = (18, 23), Tag = Tags.Timed, Name = "Supper for Two",
                Text = "Two Picnic Baskets for an evening by the lake.",
            }),
        .. Sell(Popular, Diamonds,
            new(201, 5, new Goods(100240, 5)) { Tag = Tags.Popular, Name = "Winged Shoes, Five Pairs" },
            new(202, 20, new Goods(100020)) { Value = 25, Tag = Tags.Bargain },
            new(203, 12, new Goods(400027)) { Tag = Tags.New },
            new(204, 8, new Goods(1025)) { Gifts = uint.MaxValue },
            new(205, 15, new Goods(100238)) { Sale = Daily, Most = 5 },
            new(206, 30, new Goods(100069)) { Sale = VipDaily, Most = 2, Vip = 2, Tag = Tags.Vip },
            new(207, 20, new Goods(100067)) { Sale = Daily, Most = 2, Level = 20 },
            new(208, 10, new Goods(100047)) { Gifts = 10 },
            new(209, 2, new Goods(100136)),
            new(210, 120, new Goods(100039)) { Value = 200, Sale = Daily, Most = 1, Level = 60, Tag = Tags.Rare }),
        .. Sell(Arena, Medals,
            new(401, 20, new Goods(8101)) { Tag = Tags.Popular },
            new(402, 60, new Goods(8102)) { Sale = Daily, Most = 10, Level = 15 },
            new(403, 240, new Goods(8103)) { Sale = Daily, Most = 1, Level = 40, Tag = Tags.Rare },
            new(404, 15, new Goods(100120)),
            new(405, 15, new Goods(100119)),
            new(406, 80, new Goods(100092)) { Sale = Daily, Most = 1 }),
        .. Sell(Everyday, Gold,
            new(601, 8, new Goods(1001)),
            new(602, 30, new Goods(1002)) { Tag = Tags.Popular },
            new(603, 10, new Goods(1003)),
            new(604, 35, new Goods(1004)),
            new(605, 50, new Goods(1011)),
            new(606, 40, new Goods(100125)),
            new(607, 150, new Goods(100126)) { Level = 15 },
            new(608, 30, new Goods(100130)),
            new(609, 120, new Goods(100131)) { Level = 15 },
            new(610, 25, new Goods(100401)) { Level = 10 }),
        .. Sell(Style, Diamonds,
            new(701, 100, new Goods(100046)) { Sale = Once, Most = 3, Gifts = 1 },
            new(702, 60, new Goods(117021)) { Tag = Tags.New },
            new(703, 150, new Goods(7004)) { Sale = Once, Most = 1, Tag = Tags.Rare },
            new(704, 260, new Goods(7001)) { Value = 320, Sale = Once, Most = 1, Gifts = 1 },
            new(705, 40, new Goods(100301)) { Sale = Daily, Most = 5, Level = 20 },
            new(706, 480, new Goods(7002)) { Value = 600, Sale = Once, Most = 1, Level = 30, Tag = Tags.Rare, Effect = 10263 }),
        .. Sell(Contracts, Diamonds,
            new(801, 50, new Goods(120001)) { Sale = Once, Most = 1, Tag = Tags.Popular },
            new(802, 120, new Goods(120002)) { Sale = Once, Most = 1, Level = 20 },
            new(803, 240, new Goods(120004)) { Sale = Once, Most = 1, Level = 40 },
            new(804, 480, new Goods(120005)) { Sale = Once, Most = 1, Level = 50, Tag = Tags.Rare },
            new(805, 680, new Goods(120006)) { Sale = Once, Most = 1, Level = 60, Turn = 1 },
            new(806, 980, new Goods(120010)) { Sale = Once, Most = 1, Level = 100, Turn = 2 }),
        // No tab shows this page: what a change of job lacks is paid for in its own window.
        .. Sell(Trials, Diamonds,
            new(1001, 30, new Goods(140011)) { Level = 55 },
            new(1002, 12, new Goods(140012)) { Level = 55 },
            new(1003, 5, new Goods(140013)) { Level = 55 },
            new(1004, 8, new Goods(140014)) { Level = 55 },
            new(1011, 40, new Goods(140001)) { Level = 80, Turn = 1 },
            new(1012, 40, new Goods(140002)) { Level = 80, Turn = 1 },
            new(1013, 40, new Goods(140003)) { Level = 80, Turn = 1 },
            new(1014, 60, new Goods(140004)) { Level = 80, Turn = 1 },
            new(1015, 60, new Goods(140005)) { Level = 80, Turn = 1 }),

        .. Sell(Bargains, Pearls,
            new(1101, 10, new Goods(1031)) { Tag = Tags.Popular },
            new(1102, 80, new Goods(1032)) { Value = 100, Sale = Daily, Most = 5, Tag = Tags.Bargain },
            new(1103, 60, new Goods(1033)) { Sale = Daily, Most = 1 },
            new(1104, 12, new Goods(1041)),
            new(1105, 6, new Goods(100125, 5)) { Name = "Dewdrop Tonic, Five Bottles" }),
        .. Sell(Stable, Pearls,
            new(1201, 4, new Goods(100402)) { Tag = Tags.Popular },
            new(1202, 14, new Goods(100405)),
            new(1203, 60, new Goods(100406)) { Sale = Daily, Most = 2, Level = 20 },
            new(1204, 90, new Goods(100403)) { Sale = Daily, Most = 1, Level = 30 }),
        .. Sell(Studies, Pearls,
            new(1301, 40, new Goods(117011)),
            new(1302, 40, new Goods(117012)),
            new(1303, 40, new Goods(117013)) { Tag = Tags.Popular }),
        .. Sell(Workshop, Pearls,
            new(1401, 25, new Goods(110001)),
            new(1402, 90, new Goods(110002)) { Sale = Daily, Most = 3, Level = 30 },
            new(1403, 30, new Goods(100210)) { Sale = Daily, Most = 10, Level = 20 },
            new(1404, 45, new Goods(100304)) { Sale = Daily, Most = 5, Level = 20, Tag = Tags.New },
            new(1405, 100, new Goods(100507)) { Sale = Once, Most = 3, Level = 30 }),
        .. Sell(Essentials, Diamonds,
            new(1501, 25, new Goods(100044)) { Level = 25 },
            new(1502, 20, new Goods(100242)) { Tag = Tags.Popular },
            new(1503, 10, new Goods(100503)),
            new(1504, 30, new Goods(100508)),
            new(1505, 80, new Goods(100509)),
            new(1506, 2, new Goods(100043)) { Tag = Tags.New },
            new(1507, 200, new Goods(100045)),
            new(1508, 2, new Goods(100097))),

        .. Sell(Provisions, Reputation,
            new(2101, 20, new Goods(1025)) { Tag = Tags.Popular },
            new(2102, 60, new Goods(100136, 3)) { Name = "Sun Elixir, Three Vials" },
            new(2103, 120, new Goods(100238)) { Sale = Daily, Most = 1 },
            new(2104, 180, new Goods(100057)) { Sale = Daily, Most = 1, Level = 32 },
            new(2105, 180, new Goods(100056)) { Sale = Daily, Most = 1, Level = 35 },
            new(2106, 240, new Goods(100054)) { Sale = Daily, Most = 1, Level = 36 },
            new(2107, 300, new Goods(100618)) { Sale = Daily, Most = 1, Level = 51 },
            new(2108, 40, new Goods(100055)) { Sale = Daily, Most = 3 }),
        .. Sell(Armoury, Reputation,
            new(2201, 800, new Goods(4001, 2)) { Sale = Daily, Most = 2, Name = "Two Shards of a Hero's Weapon" },
            new(2202, 300, new Goods(110001, 2)) { Sale = Daily, Most = 3, Name = "Two Forge Embers" },
            new(2203, 1500, new Goods(110003)) { Sale = Daily, Most = 1, Level = 50 }),
        .. Sell(Treasury, Reputation,
            new(2301, 250, new Goods(1024)) { Sale = Daily, Most = 2 },
            new(2302, 500, new Goods(1026)) { Sale = Daily, Most = 1, Tag = Tags.Rare },
            new(2303, 400, new Goods(1027)) { Sale = Daily, Most = 1 }),
        .. Sell(Curios, Reputation,
            new(2401, 50, new Goods(4002)) { Tag = Tags.Popular },
            new(2402, 180, new Goods(901001)) { Sale = Daily, Most = 3 },
            new(2403, 2000, new Goods(117021)) { Sale = Once, Most = 1 },
            new(2404, 90, new Goods(100710)) { Sale = Daily, Most = 5, Level = 29 },
            new(2405, 900, new Goods(7152)) { Sale = Once, Most = 1, Level = 29 },
            new(2406, 900, new Goods(7142)) { Sale = Once, Most = 1, Level = 29 },
            new(2407, 900, new Goods(7161)) { Sale = Once, Most = 1, Level = 29, Tag = Tags.Rare }),

        // The level of these is the guild's. All are limited: an offer without a limit would show as sold out.
        .. Sell(Guild, Merit,
            new(501, 20, new Goods(100240)) { Sale = Daily, Most = 10, Level = 1, Tag = Tags.Popular },
            new(502, 40, new Goods(1022)) { Sale = Daily, Most = 5, Level = 1 },
            new(503, 30, new Goods(100402, 2)) { Sale = Daily, Most = 5, Level = 1, Name = "Two Honey Cakes" },
            new(504, 60, new Goods(110001)) { Sale = Daily, Most = 5, Level = 2 },
            new(505, 80, new Goods(100238)) { Sale = Daily, Most = 2, Level = 2 },
            new(506, 90, new Goods(100304)) { Sale = Daily, Most = 5, Level = 3 },
            new(507, 70, new Goods(100210)) { Sale = Daily, Most = 10, Level = 4 },
            new(508, 120, new Goods(901001, 2)) { Sale = Daily, Most = 3, Level = 5, Name = "Two Lucky Envelopes" },
            new(509, 260, new Goods(110002)) { Sale = Daily, Most = 3, Level = 6 },
            new(510, 300, new Goods(1024)) { Sale = Daily, Most = 2, Level = 7 },
            new(511, 800, new Goods(110003)) { Sale = Daily, Most = 1, Level = 8 },
            new(512, 900, new Goods(1026)) { Sale = Daily, Most = 1, Level = 9, Tag = Tags.Rare }),

        .. Sell(Experience, Diamonds,
            new(9901, 10, new Goods(100049)),
            new(9902, 18, new Goods(100050))),

        // For whoever has grown rich. They stand last: who is asked to buy such goods on the spot pays as before.
        .. Sell(Everyday, Gold,
            new(611, 6_000, new Goods(110001)) { Sale = Daily, Most = 5, Level = 30 },
            new(612, 9_000, new Goods(100304)) { Sale = Daily, Most = 5, Level = 30 },
            new(613, 24_000, new Goods(110002)) { Sale = Daily, Most = 2, Level = 40 },
            new(614, 72_000, new Goods(110003)) { Sale = Daily, Most = 1, Level = 50 }),
    ];

    /// <summary>
    /// Searches from the start and answers null for an unknown id, which the caller has to handle:
    /// Shops turns it into NotOnSale for purchases and gifts. Ids must be unique over all pages,
    /// since a second offer with the same id could not be reached here and could share a purchase
    /// count with the first. Finding an offer does not mean that the hero may buy it: VIP, level,
    /// job change, hours and what is left are tested in Shops.Obstacle and Shops.Stop.
    /// </summary>
    public static ShopOffer? Find(uint id) => Array.Find(All, offer => offer.Id == id);

    /// <summary>The offer of these goods alone, for features that sell them on the spot.</summary>
    public static ShopOffer OfGoods(uint goodsId) => Array.Find(All, offer => offer.Items is [{ Count: 1 } only] && only.Id == goodsId)
        ?? throw new ArgumentException($"Nobody sells {goodsId}.");

    /// <summary>
    /// Rows are written without page and money, and this copies each one with both filled in; the
    /// other values stay as the row has them. A page or money type set in the row itself would be
    /// overwritten, and a row put into All without Sell would keep 0 for both. One page may be
    /// filled by several calls, as Everyday is: offers 611 to 614 stand at the end of the array,
    /// yet are sent on the same page as 601 to 610.
    /// </summary>
    static IEnumerable<ShopOffer> Sell(byte page, byte money, params ShopOffer[] offers) =>
        offers.Select(offer => offer with { Page = page, MoneyType = money });
}
