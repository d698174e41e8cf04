/*
 * Runs the purchase panel of the window. ShowBuyinfo looks up the shop's offer for goodsId and
 * either opens the panel or leaves the sources alone. Limit, total, currency and purchase are all
 * worked out from cacheInfo, so it has to be set before BuyNum. If the money is short, the buy
 * button puts the goods on the stack of GoodsGuideToGetModel and leads to the money instead.
 */
namespace Realm.Game.Modules.Bag.Sources;

// What the shop sells can be bought on the spot, with its detail beside it.
public sealed partial class GoodsGuideToGetView
{
    const int MostAtOnce = 999, RoomForTips = 155, RoomForPreview = 360, BuyPanelHeight = 128;

    [Child("root/go_buy")]             SceneObject go_bug;
    [Child("root/go_buy/sp_costIcon")] UISprite sp_costIcon;
    [Child("root/go_buy/lab_price")]   UILabel lab_costPrice;
    [Child("root/go_buy/num")]         CountStepper stepper;
    [Child("root/go_buy/num/input")]   UILabel labInput;
    [Child("root/go_buy/num/btn_a")]   Button btn_a;
    [Child("root/go_buy/num/btn_d")]   Button btn_d;
    [Child("root/go_buy/btn_buy")]     Button btn_buy;

    /// <summary>The page of the shop that a purchase names; a caller may set it before opening.</summary>
    public byte page;
    /// <summary>
    /// Null when the shop has no offer and after closing; Total is then 0 and the buy button does
    /// nothing.
    /// </summary>
    PLimitGoods? cacheInfo;
    int fullListHeight;

    public int BuyNum
    {
        get => stepper.Value;
        set
        {
            stepper.Show(value, MostToBuy);
            ShowTotal();
        }
    }

    /// <summary>
    /// An offer without a limit, or no offer, gives 999. Otherwise its count is the limit, but at
    /// least 1: a count of 5 gives 5, a count of 0 gives 1.
    /// </summary>
    int MostToBuy => cacheInfo is null or { saleType: MallMode.AlwaysOnSale } ? MostAtOnce
        : (int)Math.Clamp(cacheInfo.count, 1, int.MaxValue);
    /// <summary>
    /// Both factors are widened before they are multiplied: 999 pieces at 5,000,000 make
    /// 4,995,000,000, which 32 bits cannot hold.
    /// </summary>
    ulong Total => (ulong)(cacheInfo?.price ?? 0) * (ulong)BuyNum;
    uint Money => VoUtils.GetMoneyId(cacheInfo?.moneyType ?? 0);
    bool CanPay => GoodsMode.Instance.getGoodsCountInBag(Money) >= Total;

    /// <summary>Whether the detail of these goods brings a preview along.</summary>
    public static bool NeedsWideRoom(uint goodsId) =>
        GoodsConst.IsSpriteDeed(goodsId) || BaseDataMgr.instance.getGoodsVo(goodsId) is { } item && GoodsMode.Instance.IsShowImage(item);

    void InitBuyPanel()
    {
        // The height before any panel took room from it. ShowBuyPanel subtracts from this value
        // and not from the current height, so repeated calls do not shrink the list further.
        fullListHeight = scrollTrack.height;
        stepper.onChange = _ => ShowTotal();
        (btn_a.onPress, btn_d.onPress) = (ReductionNum, AddNum);
        btn_buy.onClick = OnBuyBtnClick;
    }

    // Each bears the other's name, and scripts know them so.
    void ReductionNum(SceneObject go, bool isDown) => stepper.Hold(isDown, 1);
    void AddNum(SceneObject go, bool isDown) => stepper.Hold(isDown, -1);

    /// <param name="show">Opens the goods' tips beside it.</param>
    void ShowBuyinfo(bool show)
    {
        cacheInfo = MallMode.Instance.GetLimitGoodsFromAll(goodsId, true);
        if (cacheInfo is not { } offer || page == MallMode.GuildPage && !MallMode.GuildMayBuy(offer))
        {
            ShowOld();
            return;
        }
        // The window moves aside by 155, or by 360 where the detail brings a preview, to leave
        // room beside it.
        ShowBuyPanel(true, NeedsWideRoom(goodsId) ? RoomForPreview : RoomForTips);
        sp_costIcon.SetItemIcon(VoUtils.GetMoneyIcon(offer.moneyType));
        // Only the first item of the offer counts, and only from 2 pieces on: a bundle of 10 shows
        // "10", a single piece shows nothing.
        lab_num.text = offer.items is [{ count: >= 2 } bundle, ..] ? bundle.count.ToString() : "";
        // Set after cacheInfo, since the limit and the price are taken from it. A shop update
        // comes through here too, so the chosen number falls back to 1.
        BuyNum = 1;
        if (show)
        {
            // Over a detail that is open the tips would be a second one, which nothing closes.
            CloseTips();
            TipsManager.Instance.ShowGoodsTips(goodsId, ic, PopupRule.A_AutoRule, null, 0, true, false);
        }
        ic.SetClickEventViable(false);
    }

    /// <summary>Only the sources.</summary>
    void ShowOld()
    {
        CloseTips();
        lab_num.text = "";
        ic.SetClickEventViable(true);
        ShowBuyPanel(false, 0);
    }

    void ShowBuyPanel(bool shown, float x)
    {
        (go_bug.Active, root.LocalPosition) = (shown, new(x, 0, 0));
        // With the panel shown, a list of 500 becomes 372; hidden, it gets its 500 back. The
        // scroll view takes the same height as its track.
        scrollTrack.height = fullListHeight - (shown ? BuyPanelHeight : 0);
        mainObj.SetViewHeight(scrollTrack.height);
    }

    void ShowTotal()
    {
        labInput.text = $"{BuyNum}/{MostToBuy}";
        lab_costPrice.text = $"{(CanPay ? "[ffffff]" : "[ff0000]")}{Total:N0}[-]";
    }

    public override void OnReturn()
    {
        if (gameObject != null) btn_buy.PressByKey();
    }

    void OnBuyBtnClick(SceneObject sender)
    {
        if (cacheInfo is not { } offer) return;
        uint money = Money;
        if (CanPay)
        {
            MallMode.Instance.ApplyBuyGoods(page, offer.id, (uint)BuyNum);
            return;
        }
        // Pushed before the money's window opens, so that closing that window can pop these goods
        // and show them again.
        GoodsGuideToGetModel.Instance.Push(goodsId);
        CloseTips();
        if (money != GoodsConst.DIAM_GOODS_ID) OpenTheView(money);
        else
        {
            UIGuideConst.openByUIGuideID2(Function.Recharge);
            CloseView();
        }
    }

    /// <summary>The shop's own window for the offer, or why it cannot be had now.</summary>
    public void OpenShowBuyLimitView(byte openType)
    {
        if (MallMode.Instance.GetLimitGoodsFromAll(goodsId, true) is not { } offer || MeVo.instance.vip < offer.vipLimit) return;
        long now = ServerTime.Instance.Timestamp;
        // The first match decides: a sold-out offer is refused as such even outside its dates. A
        // startTime of 0 skips the dates, and both ends belong to the period: from 100 to 200, 200
        // still passes and 201 is refused.
        string? refusal = offer switch
        {
            { saleType: 4 or 5, count: 0 } => "GoodsGuideToGetView_700",
            { saleType: MallMode.ForVip or MallMode.Daily, count: 0 } => "GoodsGuideToGetView_600",
            { startTime: not 0 } when now < offer.startTime || now > offer.endTime => "GoodsGuideToGetView_800",
            _ => null,
        };
        if (refusal == null) MallPuyView.Instance.OpenView(offer, openType);
        else MessageManager.Show(Word(refusal));
    }
}
