namespace Realm.Game.Modules.Shop;

/// <summary>The shop: the offers of every page as the server last told them, and how other features find, price and buy goods.</summary>
public sealed partial class MallMode : BaseMode<MallMode>
{
    public const int
        UPDATE_PAY_INFO = 1,
        UPDATE_LIMIT_INFO = 2,                  // a page has come, or an offer has left its page
        UPDATE_FIRST_PAY_INFO = 3,
        UPDATE_FIRST_PAY_REWARD = 4,
        UPDATE_VIP_RED_POINT_UPDATE = 5,
        UPDATE_BUY_INFO = 6,                    // what is left of an offer; after a purchase with that offer
        UPDATE_GOODSINFO = 7,                   // a purchase is done
        UPDATE_PAYREWARDAWARD = 14,
        UPDATE_INITAL_INFO = 76,
        UPDATE_CREDIT_RED_POINT = 256,
        UPDATE_FIRESTPAY_TIPS_INFO = 272;

    public delegate void UpdateRepuNum(uint num);

    public const byte GuildPage = 5;
    /// <summary>
    /// The kinds of sale: without an end; so many a day, more of them for high VIP levels; so many a day; from one stock for all; so many
    /// for each player, ever.
    /// </summary>
    public const byte AlwaysOnSale = 1, ForVip = 2, Daily = 3, FromStock = 6, ForEver = 9;
    /// <summary>In place of a count.</summary>
    public const uint Unlimited = uint.MaxValue;

    const byte HotSell = 2, VipPage = 3, CreditPage = 4, HolidayPage = 9, PreferredMoney = 17;
    const byte FirstPearlPage = 11, LastPearlPage = 15, FirstReputationPage = 21, LastKnownReputationPage = 22;
    const byte LowestVipToGive = 8;
    const ulong LowestPowerToGive = 30_000;
    const uint SecondsToRefresh = 300, ReputationSetting = 1142;
    const string SeenList = "MallShopList", NothingSeen = "0";

    // ---- data

    /// <summary>The offers of each page, in the order in which the pages first came.</summary>
    public readonly OrderedDictionary<byte, List<PLimitGoods>> limit = [];
    /// <summary>When a page may be asked for again.</summary>
    readonly Dictionary<byte, uint> limitCd = [];
    /// <summary>The answer of <see cref="getListPlimitgoods"/>, which is used again by the next call.</summary>
    public readonly List<PLimitGoods> listPGoods = [];
    /// <summary>Goods at a discount that the player has bought.</summary>
    public List<uint> MallDiscountGoodsMsgList { get; set; } = [];

    /// <summary>Goods that are offered for a short while, their page, and the game time at which that ends.</summary>
    public uint PushGoodsID;
    public byte PushGoodsPage;
    public float PushGoodsCountdown;

    bool _isOpenVip, _VipReadPoint, _isOpenCredit, _creditRedPoint, isChangeList;
    public bool isFirstOpenMall = true;
    public bool isOpenHolidayCelebrations;

    /// <summary>The reputation of today, and the most of a day.</summary>
    public uint RepuNum, RepuNumcfg;
    public static uint MostReputation => Misc.Num(ReputationSetting);
    public event UpdateRepuNum? ReFshRepuNum;

    /// <summary>What the shop window has chosen in its menu at the left.</summary>
    public byte subType = 1;
    public readonly List<LeftSubType> list_leftItem = [];

    /// <summary>The hot page has offers that the player has not seen.</summary>
    public bool IsChangeList { get => isChangeList; set => isChangeList = value; }

    // ---- questions

    /// <summary>The page's own list.</summary>
    public List<PLimitGoods> getPlimitgoods(byte pageType) => limit.TryGetValue(pageType, out var page) ? page : [];

    /// <summary>What a page shows. The list is used again: read it before the next call.</summary>
    public List<PLimitGoods> getListPlimitgoods(byte pageType, byte subType)
    {
        listPGoods.Clear();
        foreach (var offer in getPlimitgoods(pageType))
            if (offer.isClose == 0 && !listPGoods.Contains(offer)) listPGoods.Add(offer);
        return listPGoods;
    }

    public List<PLimitGoods> GetMallGoodsByPageAndSaleType(byte pageType, byte saleType) =>
        getPlimitgoods(pageType).FindAll(offer => offer.saleType == saleType);

    public PLimitGoods? GetLimitGoods(byte page, uint id) => getPlimitgoods(page).Find(offer => offer.id == id);

    public PLimitGoods? GetLimitGoodsByGoodsid(byte page, uint goodsid) =>
        getPlimitgoods(page).Find(offer => offer.items is [{ count: > 0 } goods, ..] && goods.id == goodsid);

    /// <summary>The offer for these goods on any page; with the condition, only one that the player may take.</summary>
    public PLimitGoods? GetLimitGoodsFromAll(uint id, bool checkCondition)
    {
        PLimitGoods? first = null;
        foreach (byte page in limit.Keys)
        {
            if (GetLimitGoodsByGoodsid(page, id) is not { } offer || checkCondition && !MayBuy(page, offer)) continue;
            if (offer.moneyType == PreferredMoney) return offer;
            first ??= offer;
        }
        return first;
    }

    static bool MayBuy(byte page, PLimitGoods offer) =>
        !IsSoldOut(offer) && (page == GuildPage ? GuildMayBuy(offer) : MeVo.instance.Level >= offer.lvlLimit);

    public static bool GuildMayBuy(PLimitGoods offer) =>
        MeVo.instance.guildId != 0 && (GuildMode.Instance.MyGuildInfo?.info.lvl ?? 0) >= offer.lvlLimit;

    public static bool IsSoldOut(PLimitGoods offer) => offer is { sum: > 0, count: 0 };

    /// <summary>The player's level or job change is too low for it.</summary>
    public static bool IsLocked(PLimitGoods offer) =>
        offer.turnLvl > MeVo.instance.ChangeJobLevel || offer.lvlLimit > MeVo.instance.Level;

    /// <summary>Whether the player's money covers so many.</summary>
    public static bool CanPay(PLimitGoods offer, uint count) =>
        GoodsMode.Instance.getGoodsCountInBag(VoUtils.GetMoneyId(offer.moneyType)) >= (ulong)offer.price * count;

    /// <summary>The first page that sells them.</summary>
    public byte GetLimitGoddsPage(uint id) => PageOf(id, static _ => true) ?? 1;

    /// <summary>The page that sells the goods, among those of a tab.</summary>
    /// <param name="type">The tab of the shop window: 2 pearls, 3 reputation.</param>
    public MallShopView.OpenType GetOpenTypeByGoodsId(uint goodsId, uint type, MallShopView.OpenType defaultType) =>
        (MallShopView.OpenType?)PageOf(goodsId, page => type switch
        {
            2 => page is >= FirstPearlPage and <= LastPearlPage,
            3 => page is >= FirstReputationPage and <= LastKnownReputationPage,
            _ => page is < FirstPearlPage or > LastPearlPage,
        }) ?? defaultType;

    byte? PageOf(uint goodsId, Predicate<byte> counts)
    {
        foreach (var (page, offers) in limit)
            if (counts(page) && offers.Exists(offer => Sells(offer, goodsId))) return page;
        return null;
    }

    static bool Sells(PLimitGoods offer, uint goodsId) => offer.items is [var goods, ..] && goods.id == goodsId;

    /// <summary>What the goods cost in a money; 0 when nobody sells them for it. Of several pages the last one counts.</summary>
    public uint GetPrice(uint itemId, StoreShopConst.MoneyType moneyType)
    {
        uint price = 0;
        foreach (var offers in limit.Values)
            if (offers.Find(offer => offer.moneyType == (byte)moneyType && Sells(offer, itemId)) is { } found) price = found.price;
        return price;
    }

    public static int CompareGoodsFunc(PLimitGoods left, PLimitGoods right) => (left.order, left.id).CompareTo((right.order, right.id));

    /// <summary>The player may buy presents for friends.</summary>
    public bool CanGif => MeVo.instance.vip >= LowestVipToGive && MeVo.instance.FightPoint >= LowestPowerToGive;

    /// <summary>Offers to buy what is missing. The dialog itself buys nothing.</summary>
    public void ShowAutoBuyView(uint itemId, string confirmCommand, bool useBindDiamond, ClickCallback? okFun, ClickCallback? cancelFun)
    {
        if (GetLimitGoodsFromAll(itemId, true) is not { } offer)
        {
            MessageManager.Show(Word("MallMode_400"));
            return;
        }
        string name = BaseDataMgr.instance.getGoodsVo(itemId)?.name ?? "";
        string question = MeVo.instance.bindingDiamond < offer.price ? Word("MallMode_200", name, offer.price) : Word("MallMode_300", name, offer.price);
        ConfirmMgr.Instance.ShowCommonAlert2(question, confirmCommand, okFun, Word("ConfirmView.Ok"), cancelFun, Word("ConfirmView.Cancel"));
    }

    // ---- red dots

    /// <summary>A page that the player could buy something from.</summary>
    public bool CheckRedPoint(MallShopView.OpenType type) => getPlimitgoods((byte)type).Exists(static offer =>
        (offer.saleType == AlwaysOnSale || !IsSoldOut(offer)) && MeVo.instance.vip >= offer.vipLimit && CanPay(offer, 1));

    public void CheckVipRedPoint()
    {
        VipRedPoint = false;
        VipRedPoint = CheckRedPoint(MallShopView.OpenType.BindDiamond);
    }

    public void UpdateCreditRedPoint() => CreditRedPoint = CheckRedPoint(MallShopView.OpenType.Credit);

    /// <summary>It always reads false: the VIP gifts have dots of their own.</summary>
    public bool VipRedPoint
    {
        get => false;
        set
        {
            _VipReadPoint = value;
            DataUpdate(UPDATE_VIP_RED_POINT_UPDATE);
        }
    }

    /// <summary>Until the page has been opened.</summary>
    public bool CreditRedPoint
    {
        get => _creditRedPoint && !_isOpenCredit;
        set
        {
            _creditRedPoint = value;
            DataUpdate(UPDATE_CREDIT_RED_POINT);
        }
    }

    public bool IsOpenVIP
    {
        get => _isOpenVip;
        set
        {
            _isOpenVip = value;
            if (value) DataUpdate(UPDATE_VIP_RED_POINT_UPDATE);
        }
    }

    public bool IsOpenCredit
    {
        get => _isOpenCredit;
        set
        {
            _isOpenCredit = value;
            if (value) DataUpdate(UPDATE_CREDIT_RED_POINT);
        }
    }

    public override void Clear()
    {
        base.Clear();
        _isOpenVip = _VipReadPoint = _isOpenCredit = _creditRedPoint = CanShowFirstPayTips = false;
        payReturnRewardData.Clear();
    }
}
