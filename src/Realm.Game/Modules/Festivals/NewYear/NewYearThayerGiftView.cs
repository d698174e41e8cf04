/*
 * Offers one gift at a time for sale, and lists the contents in an inner panel, go_gift, when the
 * gift is the chest. NewYearActivityMode supplies the offer, its end and whether it can be bought;
 * the view asks it afresh at each drawing and click. A purchase goes out through
 * NewYearActivityControl, and the page changes when UPDATE_THALYERGIFT_BUY_INFO arrives.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>The tribute gifts, of which each is sold when the one before it has been.</summary>
public sealed class NewYearThayerGiftView : BaseView<NewYearThayerGiftView>
{
    /// <summary>A tap on it shows what it holds.</summary>
    const uint Chest = 120003;

    public override int panelID => Function.TributeGifts;
    public override bool IsLazyUI => true;

    [Child("buttom/go_canbuy")]                         SceneObject go_canbuy;
    [Child("buttom/go_canbuy/btn_buy")]                 Button btn_buy;
    [Child("buttom/go_canbuy/go_item")]                 ItemContainer go_item;
    [Child("buttom/go_canbuy/lab_name")]                UILabel lab_name;
    [Child("buttom/go_canbuy/price/sp_originalIcon")]   UISprite sp_originalIcon;
    [Child("buttom/go_canbuy/price/lab_originalPrice")] UILabel lab_originalPrice;
    [Child("buttom/go_cantbuy")]                        SceneObject go_cantbuy;
    [Child("time/lab_endTime")]                         UILabel lab_endTime;
    [Child("go_gift")]                                  SceneObject go_gift;
    [Child("go_gift/scrollview/price (1)/sp_giftIcon")] UISprite sp_giftIcon;
    [Child("go_gift/scrollview/price (1)/lab_giftPrice")] UILabel lab_giftPrice;
    [Child("go_gift/scrollview/btn_giftClose")]         Button btn_giftClose;
    [Child("go_gift/scrollview/grid_gift")]             UIGrid grid_gift;

    static NewYearActivityMode Mode => NewYearActivityMode.Instance;

    public override void Init()
    {
        btn_buy.onClick = OnBuyClick;
        btn_giftClose.onClick = _ => go_gift.Active = false;
        go_gift.ClosesOnEscape(btn_giftClose.PressByKey);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        Mode.ChangeThayerGiftRedPointState(false);
        Show();
        // The panel may still be open from the last visit, so each opening starts with it closed.
        go_gift.Active = false;
        Opening.Repeat(1, 1, 0, ShowTime);
        ShowTime();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != NewYearActivityMode.UPDATE_THALYERGIFT_BUY_INFO) return;
        // The offer may be another one now, and the open panel would still list the contents and
        // price of the one before.
        go_gift.Active = false;
        Show();
    }

    void Show()
    {
        go_canbuy.Active = Mode.ThayerGiftCanBuy;
        go_cantbuy.Active = !Mode.ThayerGiftCanBuy;
        // The fields of the offer keep their old values here, which does no harm to the display
        // because their parent go_canbuy is hidden.
        if (!Mode.ThayerGiftCanBuy) return;
        var offer = Mode.GetThayerGiftId();
        go_item.Show(offer.goodsId, offer.num);
        go_item.setTipsActive(offer.goodsId != Chest);
        // The chest trades the usual tips for OnChestClick. Other goods get null, which removes
        // the handler that an earlier chest left on the same item.
        go_item.onClick = offer.goodsId == Chest ? OnChestClick : null;
        GoodsConst.GetNameColor(offer.goodsId, out string name, out Color32 color);
        (lab_name.text, lab_name.color) = (name, color);
        sp_originalIcon.SetItemIcon(VoUtils.GetMoneyIcon(offer.priceType));
        lab_originalPrice.text = $"{offer.price:N0}";
    }

    void OnChestClick(SceneObject go)
    {
        var offer = Mode.GetThayerGiftId();
        // The drop that lists the contents is a number written as text in the goods row. A missing
        // row or a text that is no number leaves the panel closed.
        if (!uint.TryParse(BaseDataMgr.instance.getGoodsVo(offer.goodsId)?.other, out uint drop)) return;
        sp_giftIcon.SetItemIcon(VoUtils.GetMoneyIcon(offer.priceType));
        lab_giftPrice.text = $"{offer.price:N0}";
        go_gift.Active = true;
        grid_gift.ShowDrop(drop);
    }

    /// <summary>
    /// At the very second of the end the text replaces the clock: an end of 500 shows 1 second at
    /// 499 and the text at 500.
    /// </summary>
    void ShowTime() => lab_endTime.text = Mode.ThayerGiftEndTime > ServerTime.Instance.Timestamp
        ? Countdown.Clock((int)(Mode.ThayerGiftEndTime - ServerTime.Instance.Timestamp)) : Word("NewYearThayerGiftView_100");

    void OnBuyClick(SceneObject go)
    {
        // An id of 0 stands for no offer, and nothing is sent for it.
        if (Mode.GetThayerGiftId().id is not 0 and var id) NewYearActivityControl.Instance.ThayerLightGiftBuy(id);
    }
}
