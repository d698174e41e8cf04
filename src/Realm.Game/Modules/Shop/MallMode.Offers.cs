/*
 * Sends the player's shop requests to the server and applies the answers to the offers held in
 * limit. A page answer replaces that page's list, sorts it and recomputes the flags that depend on
 * it before UPDATE_LIMIT_INFO goes out. Purchase and gift answers look up their offer by page and
 * id and change it in place, so they do nothing until that page has come.
 */
using System.Globalization;

namespace Realm.Game.Modules.Shop;

// Asking for pages, buying and giving, and what the server answers.
public sealed partial class MallMode
{
    const uint GoldSack = 400027, LevelCard = 100039;

    // ---- requests

    public void ApplyBuyGoods(byte page, uint id, uint num) => Ask(Module_15.write_15_1(page, id, num));
    public void ApplyGiftGoods(ulong roleId, byte page, uint id, uint num) => Send(Module_15.write_15_3(roleId, page, id, num));
    public void ApplyMallDiscountGoodsMsg() => Send(Module_15.write_15_10());
    public void ApplyMallDiscountGoodsBuyMsg(uint goodsId) => Send(Module_15.write_15_11(goodsId));
    public void UpdateLimitRepuCount() => MallControl.Instance.Send_5_64(GoodsConst.REPU);

    /// <summary>Asks for a page, but not more often than every five minutes.</summary>
    /// <param name="waits">The page is about to be shown.</param>
    public void ApplyLimitInfo(byte page, bool force, bool waits = true)
    {
        uint now = (uint)ServerTime.Instance.Timestamp;
        // The wait is stamped when the request goes out, not when the answer comes, and a forced
        // request restarts it too. Asked for at 1000, a page is held back through 1299 and may be
        // asked for again at 1300.
        if (!force && limitCd.TryGetValue(page, out uint next) && now < next) return;
        limitCd[page] = now + SecondsToRefresh;
        if (waits) Fetch(Module_15.write_15_2(page));
        else Send(Module_15.write_15_2(page));
    }

    // ---- pages

    public void updateLimitInfo(MallLimitInfoMsg_15_2 msg)
    {
        limit[msg.page] = msg.limit;
        // The message's list has become the page itself, so sorting it here orders the stored
        // page; UpdateActivity relies on that when it looks at the first offer.
        msg.limit.StableSort(CompareGoodsFunc);
        if (msg.page == CreditPage) UpdateCreditRedPoint();
        if (msg.page == VipPage) UpdateVipGifts();
        NoteNewOffers();
        UpdateActivity();
        DataUpdate(UPDATE_LIMIT_INFO);
    }

    /// <summary>An offer has left its page for good.</summary>
    public void updateLimitInfo(MallALifetimeForPurchasingMsg_15_12 msg)
    {
        if (!limit.TryGetValue(msg.page, out var page)) return;
        if (msg.isClose == 1 && page.Find(offer => offer.id == msg.id) is { } closed) page.Remove(closed);
        page.StableSort(CompareGoodsFunc);
        if (msg.page == VipPage) UpdateVipGifts();
        UpdateActivity();
        DataUpdate(UPDATE_LIMIT_INFO);
    }

    // The dot of the VIP level asks which gifts are left.
    void UpdateVipGifts()
    {
        CheckVipRedPoint();
        VIPModel.Instance.SetShowHHHDState();
    }

    /// <summary>
    /// Raises isChangeList when the hot page shows an id missing from the stored list, or when
    /// nothing was stored yet. With 3,5 stored, showing 3 alone changes nothing, while showing 3,7
    /// raises the flag and stores 3,7. The ids are turned into text at once because
    /// getListPlimitgoods reuses its list.
    /// </summary>
    void NoteNewOffers()
    {
        string seen = LocalVarManager.GetString(SeenList, NothingSeen);
        List<string> shown = getListPlimitgoods(HotSell, 1).ConvertAll(offer => offer.id.ToString(CultureInfo.InvariantCulture));
        if (seen != NothingSeen && !shown.Except(seen.Split(',')).Any()) return;
        isChangeList = true;
        LocalVarManager.SetString(SeenList, string.Join(',', shown));
    }

    void UpdateActivity()
    {
        int now = ServerTime.Instance.Timestamp;
        // Only the first offer in sort order decides; an empty or unknown page gives false.
        isOpenHolidayCelebrations = getPlimitgoods(HolidayPage) is [var first, ..] && first.startTime < now && now < first.endTime;
    }

    // ---- purchases

    public void updateBuyGoods(MallBuyGoodsMsg_15_1 msg)
    {
        if (GetLimitGoods(msg.page, msg.id) is not { } bought) return;
        if (bought.saleType == FromStock)
        {
            (bought.sum, bought.count) = (Rest(bought.sum, msg.num), Rest(bought.count, msg.num));
            DataUpdateWithParam(UPDATE_BUY_INFO, bought);
        }
        else if (bought.count != 0)
        {
            bought.count = bought.count.Less(msg.num);
            if (msg.page == VipPage) UpdateVipGifts();
            DataUpdateWithParam(UPDATE_BUY_INFO, bought);
        }
        if (bought.items is [{ id: GoldSack }])
        {
            if (GoodsMode.Instance.GetPGoodsByGoodsId(GoldSack) is not { } sack) return;
            // The call takes the id of the bag entry, not the goods id. Without the cap the cast
            // would wrap: 65536 would become 0.
            GoodsControl.Instance.UseGoodsMany(sack.id, (ushort)Math.Min(msg.num, ushort.MaxValue));
        }
        else ShowBought(bought, msg.num);
        DataUpdate(UPDATE_GOODSINFO);
    }

    /// <summary>
    /// Unlimited is a marker, not a number, so a purchase must leave it unchanged.
    /// </summary>
    static uint Rest(uint left, uint num) => left == Unlimited ? left : left.Less(num);

    static void ShowBought(PLimitGoods bought, uint num)
    {
        var gains = CommonNewItemsAlertView.Instance;
        foreach (var goods in bought.items)
        {
            gains.addOneGoods(goods.id, goods.count * num);
            if (goods.id == LevelCard)
                gains.CallBack = () => CommonGetTreasureView.Instance.OpenGetSpecialFromChoujiang(new PGift { id = LevelCard }, goods.count, null, true);
        }
        gains.addComplete();
    }

    public void updateGiftGoods(MallGiveGoodsMsg_15_3 msg)
    {
        if (GetLimitGoods(msg.page, msg.id) is not { } given) return;
        if (given.saleType == FromStock)
        {
            // The server tells the remaining stock itself, so nothing is subtracted here as it is
            // after a purchase.
            given.sum = msg.restServerNum;
            DataUpdate(UPDATE_BUY_INFO);
        }
        given.giveMax = msg.giveMax;
    }

    // ---- discounts and reputation

    public void UpdateMallDiscountGoodsMsg(MallDiscountGoodsMsg_15_10 msg) => MallDiscountGoodsMsgList = msg.list;

    public void UpdateMallDiscountGoodsBuyMsg(MallDiscountGoodsBuyMsg_15_11 msg)
    {
        MallDiscountGoodsMsgList.Add(msg.goodsId);
        if (msg.goodsId != LevelCard) return;
        var reminder = GoodsMindUseView.Instance;
        reminder.pgoods = GoodsMode.Instance.GetSameGoodsIdListByGoodsId(LevelCard);
        if (reminder.pgoods.Count > 0) reminder.OpenListView();
    }

    public void UpdateMsg_5_64(uint id, uint num)
    {
        // The maximum is refreshed first because the next line compares against it. Another id
        // leaves RepuNum alone, yet the event still fires.
        RepuNumcfg = MostReputation;
        if (id == GoodsConst.REPU) RepuNum = num <= RepuNumcfg ? num : 0;
        ReFshRepuNum?.Invoke(RepuNum);
    }
}
