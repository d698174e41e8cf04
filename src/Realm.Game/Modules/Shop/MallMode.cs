namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class MallMode : BaseMode<MallMode>
{
    public const int UPDATE_LIMIT_INFO = 2, UPDATE_GOODSINFO = 7;
    public const byte GuildPage = 5;
    const byte PreferredMoney = 17;

    readonly Dictionary<byte, List<PLimitGoods>> offers = [];

    public void UpdateLimitInfo(byte page, List<PLimitGoods> limit)
    {
        offers[page] = limit;
        VIPModel.Instance.SetShowHHHDState();
        DataUpdate(UPDATE_LIMIT_INFO);
    }

    public List<PLimitGoods> GetMallGoodsByPageAndSaleType(byte pageType, byte saleType) =>
        offers.GetValueOrDefault(pageType)?.FindAll(offer => offer.saleType == saleType) ?? [];

    public void updateBuyGoods(MallBuyGoodsMsg_15_1 msg)
    {
        if (offers.GetValueOrDefault(msg.page)?.Find(offer => offer.id == msg.id) is not { } bought) return;
        bought.count -= Math.Min(bought.count, msg.num);
        foreach (var goods in bought.items) CommonNewItemsAlertView.Instance.addOneGoods(goods.id, goods.count * msg.num);
        CommonNewItemsAlertView.Instance.addComplete();
        DataUpdate(UPDATE_GOODSINFO);
    }

    /// <summary>The offer for these goods on any page; with the condition, only one that the player may take.</summary>
    public PLimitGoods? GetLimitGoodsFromAll(uint id, bool checkCondition) => (
        from page in offers
        from offer in page.Value
        where offer.items is [var goods, ..] && goods.id == id && (!checkCondition || MayBuy(page.Key, offer))
        orderby offer.moneyType != PreferredMoney
        select offer).FirstOrDefault();

    static bool MayBuy(byte page, PLimitGoods offer) =>
        offer is not { sum: > 0, count: 0 } && (page == GuildPage ? GuildMayBuy(offer) : MeVo.instance.Level >= offer.lvlLimit);

    public static bool GuildMayBuy(PLimitGoods offer) =>
        MeVo.instance.guildId != 0 && (GuildMode.Instance.MyGuildInfo?.info.lvl ?? 0) >= offer.lvlLimit;

    public void ApplyBuyGoods(byte page, uint id, uint num) => Send(Module_15.write_15_1(page, id, num));


    /// <summary>The page that holds them.</summary>
    public byte GetLimitGoddsPage(uint id) => 1;
    /// <summary>Reputation gained today.</summary>
    public uint RepuNum;
    public void UpdateLimitRepuCount() { }
    public void UpdateCreditRedPoint() { }
    public void CheckVipRedPoint() { }
    public enum FirstPayStatus { CANNOT = 1, CANGET, HASGET }
    public FirstPayStatus firstPayStatus = FirstPayStatus.HASGET;

    public void ApplyPlayerPayInfo() => Send(Module_45.write_45_3());
    public bool IsOpenVIP { get; set; }
    public bool ClickFirstPay, CanShowFirstPayTips, ShowEffect, CreditRedPoint, VipRedPoint, ShowGetAwardTips;
    /// <summary>Goods that are offered for a short while, and the game time at which that ends.</summary>
    public uint PushGoodsID;
    public float PushGoodsCountdown;
    public bool GetCanFristPayTipsShow() => false;
    public int GetFristPayTipsCD() => 0;
    /// <summary>The first payment as the server counts it, and the gift that follows it.</summary>
    public int isGetFirstPay;
    public object? nextipGiftVo;
    /// <summary>Goods at a discount that the player has bought.</summary>
    public List<uint> MallDiscountGoodsMsgList { get; set; } = [];
    public void ApplyMallDiscountGoodsBuyMsg(uint goodsId) => Send(Module_15.write_15_11(goodsId));
}
