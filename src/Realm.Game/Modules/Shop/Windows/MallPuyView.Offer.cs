/*
 * Fills the purchase dialog from Offer each time it opens and keeps its countdown running.
 * HandleAfterOpenView settles the end time first, then the number, goods, limit, preview and
 * buttons. While endTimeStamp is not NoEnd, Update calls WriteTimeLeft about once a second; time
 * holds the moment of the last writing.
 */
namespace Realm.Game.Modules.Shop.Windows;

// What the dialog tells of the offer.
public sealed partial class MallPuyView
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    public override void HandleAfterOpenView()
    {
        // An end of 0 or one already past becomes NoEnd below, which hides the countdown and keeps
        // Update from writing it.
        bool ends = endTimeStamp != 0 && endTimeStamp >= ServerTime.Instance.Timestamp;
        timeLeft.Active = ends;
        if (ends) WriteTimeLeft();
        else endTimeStamp = NoEnd;
        giftView?.CloseView();
        BuyNum = 1;
        ShowGoods();
        ShowLimit();
        descText.text = ShopWords.ForJob(Offer.describe);
        desc.ResetPosition();
        ShowPreview();
        btnGift.Owner.Active = Offer.giveMax != 0;
        // The buy button and the VIP hint take the same place, since only one of them is shown;
        // both move aside when the gift button is there.
        foreach (var node in (SceneObject[])[btn_buy.Owner, vipTip.Owner]) node.LocalPosition = node.LocalPosition with { X = btnGift.Owner.Active ? BesideGift : 0 };
        btn_buy.isEnabled = !MallMode.IsSoldOut(Offer);
        btn_buy.onlyRefuses = MallMode.IsLocked(Offer);
        bool mayBuy = MeVo.instance.vip >= Offer.vipLimit;
        (btn_buy.Owner.Active, vipTip.Owner.Active) = (mayBuy, !mayBuy);
        vipTip.text = Word("MallPuyView_1000", Offer.vipLimit);
    }

    void ShowGoods()
    {
        var goods = Offer.items.FirstOrDefault() ?? new();
        item.Show(goods.id, goods.count);
        item.SetBind(goods.bind);
        name.text = ShopWords.ForJob(Offer.name);
        // Equipment has its quality in a table of its own, and a missing entry counts as 1.
        // Qualities start at 1 and the array at 0, so the clamp sends 0 to the first colour and
        // too high a value to the last.
        int quality = (GoodsConst.IsEquip(goods.id) ? BaseDataMgr.instance.getEquipVo(goods.id)?.color : BaseDataMgr.instance.getGoodsVo(goods.id)?.color) ?? 1;
        name.color = ColorUtils.colors[Math.Clamp(quality, 1, ColorUtils.colors.Length) - 1];
    }

    void ShowLimit()
    {
        bool locked = MallMode.IsLocked(Offer);
        limit.Active = locked || Offer.sum != 0;
        ShowLimit(locked ? "[c=bad]" + ShopWords.Lock(Offer, "MallPuyView_500", "MallPuyView_600", "MallPuyView_700")
            : Word(Offer.saleType == MallMode.ForEver ? "MallPuyView_800" : "MallPuyView_900"), locked ? "" : ShopWords.Left(Offer));
    }

    void ShowLimit(string prefix, string count)
    {
        (limitPrefix.text, limitCount.text) = (prefix, count);
        // The count begins where the prefix ends, so the width must be read after the new text is
        // set: a prefix at 10 that is 80 wide puts the count at 90.
        limitCount.Owner.LocalPosition = limitPrefix.Owner.LocalPosition + new Vector3(limitPrefix.width, 0, 0);
    }

    // ---- previews

    void ShowPreview()
    {
        uint goodsId = Offer.items is [var goods, ..] ? goods.id : 0;
        string display = BaseDataMgr.instance.getGoodsVo(goodsId)?.display ?? "";
        isDisPlay = display.Length > 1;
        disPlayId = isDisPlay && StringUtils.GetStringToInt(display) is [var id, ..] ? (uint)id : 0;
        (isShowPreview, isColorChange) = (GoodsConst.isShowPreview(goodsId), GoodsConst.IsNameColorChangeCard(goodsId));
        labelpreview.Active = false;
        // Ends the colour change left from an earlier offer; onPreViewClick adds the label again
        // if this one calls for it.
        LabelColorAutoChangeUtils.Instance.Remove(previewName);
        if (isColorChange || isDisPlay) onPreViewClick();
    }

    /// <summary>A card that colours names shows what it does to the player's own.</summary>
    void onPreViewClick()
    {
        if (!isColorChange || isShowPreview || isDisPlay) return;
        labelpreview.Active = true;
        previewName.SetLiteral(MeVo.instance.Name ?? "");
        LabelColorAutoChangeUtils.Instance.Add(previewName);
    }

    // ---- the end of the offer

    public override void Update()
    {
        if (endTimeStamp != NoEnd && Platform.Clocks.Game - time >= 1) WriteTimeLeft();
    }

    void WriteTimeLeft()
    {
        time = Platform.Clocks.Game;
        // Stops at 0, so a countdown that runs out while the dialog is open does not turn
        // negative.
        int left = Math.Max(0, endTimeStamp - ServerTime.Instance.Timestamp);
        // The two largest units are shown and the rest is cut off: 93,784 seconds give 1 day and 2
        // hours, 3,725 give 1 hour and 2 minutes. The cases must run from large to small, as the
        // first that fits is taken.
        timeText.text = left switch
        {
            >= Day => Word("MallPuyView_1300") + left / Day + Word("MallPuyView_1400") + left % Day / Hour + Word("MallPuyView_1500"),
            >= Hour => Word("MallPuyView_1600") + left / Hour + Word("MallPuyView_1700") + left % Hour / Minute + Word("MallPuyView_1800"),
            >= Minute => Word("MallPuyView_1900") + left / Minute + Word("MallPuyView_2000") + left % Minute + Word("MallPuyView_2100"),
            _ => Word("MallPuyView_2200") + left + Word("MallPuyView_2300"),
        };
    }
}
