/*
 * Shows the cost of a bid or a buy-out and runs the caller's callback when the player agrees.
 * OpenView stores the figures and the callback, and HandleAfterOpenView lays them out for the kind
 * given in curType. The same three price lines serve both kinds with different meanings.
 * Confirming takes the callback out of its field, closes the window and then runs it; cancel and
 * the mask share one closing handler.
 */
namespace Realm.Game.Modules.Auction;

/// <summary>Asks before the player bids for a lot or buys it out, and says what that costs. It sends nothing: the caller does.</summary>
public sealed class AuctionBuyView : BaseView<AuctionBuyView>
{
    public const byte Bid = 1, BuyOut = 2;
    const string TooMuch = "[DB0606]", Enough = "[00cc2d]";

    public override string url => "UI/Mall/AuctionBuyView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool IsHideMainView => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("item")]             ItemContainer _ic;
    [Child("item/lab_name")]    UILabel lab_itemName;
    [Child("lab_title")]        UILabel lab_title;
    [Child("lab_curPrice")]     UILabel lab_curPrice;
    [Child("lab_curPrice/desc")] UILabel lab_curPriceDesc;
    [Child("lab_curPrice/icon")] UISprite sp_curPriceIcon;
    [Child("lab_addPrice")]     UILabel lab_addPrice;
    [Child("lab_addPrice/desc")] UILabel lab_addPriceDesc;
    [Child("lab_addPrice/note")] UILabel lab_note;
    [Child("lab_addPrice/icon")] UISprite sp_addPriceIcon;
    [Child("lab_price")]        UILabel lab_price;
    [Child("lab_price/icon")]   UISprite sp_priceIcon;
    [Child("btn_buy")]          Button btn_buy;
    [Child("btn_cancel")]       Button btn_cancel;
    [Child("mask")]             Button mask;

    Action? OnOkClick;
    byte curType;
    /// <summary>The bid that stands; for a buy-out, how many there are.</summary>
    uint curPrice;
    /// <summary>What a bid adds to it; for a buy-out, what the player has paid already as the highest bid.</summary>
    uint addPrice;
    uint moneyType, goodsid;
    ulong price;

    /// <summary>
    /// The fields are set before the window opens, since HandleAfterOpenView reads them. The
    /// callback may be null; confirming then just closes the window.
    /// </summary>
    public void OpenView(byte Type, uint curPrice, uint addPrice, ulong price, uint moneyType, uint goodsid, Action? callback)
    {
        (curType, this.curPrice, this.addPrice, this.price) = (Type, curPrice, addPrice, price);
        (this.moneyType, this.goodsid, OnOkClick) = (moneyType, goodsid, callback);
        OpenView();
    }

    public override void Init()
    {
        btn_buy.onClick = OnClickBuy;
        (btn_cancel.onClick, mask.onClick) = (OnClickClose, OnClickClose);
    }

    public override void HandleAfterOpenView()
    {
        // A bid needs all three lines. A buy-out needs the middle one when the player has already
        // paid something as highest bidder; with addPrice 0 it is hidden.
        bool bids = curType == Bid, hasThreeLines = bids || addPrice > 0;
        lab_title.text = Word(bids ? "AuctionBuyView_100" : "AuctionBuyView_200");
        lab_curPriceDesc.text = Word(bids ? "AuctionBuyView_300" : "AuctionBuyView_400");
        (lab_curPrice.text, lab_addPrice.text) = (curPrice.ToString("N0"), addPrice.ToString("N0"));
        // The colour compares the player's holdings of moneyType with the price; having exactly
        // the price counts as enough. It is a hint and does not disable the button.
        lab_price.text = (GoodsMode.Instance.getGoodsCountInBag(moneyType) < price ? TooMuch : Enough) + price.ToString("N0");
        foreach (var icon in (ReadOnlySpan<UISprite>)[sp_curPriceIcon, sp_addPriceIcon, sp_priceIcon]) LotPrices.ShowMoney(icon, moneyType);
        lab_addPriceDesc.text = Word(bids ? "AuctionBuyView.Step" : "AuctionBuyView.Bid");
        // For a buy-out, price is what remains to be paid: with 700 left and 300 already bid, the
        // note names 1000.
        lab_note.text = bids ? Word("AuctionBuyView.Note") : Word("AuctionBuyView.BidCounts", (price + addPrice).ToString("N0"));
        // With two lines the outer ones move closer together, from 60 and -40 to 40 and -20, to
        // close the gap of the hidden middle line. The first icon is hidden for a buy-out because
        // that line is then a count, not money.
        lab_curPrice.Owner.LocalPosition = new(150, hasThreeLines ? 60 : 40, 0);
        lab_price.Owner.LocalPosition = new(150, hasThreeLines ? -40 : -20, 0);
        (lab_addPrice.Owner.Active, sp_curPriceIcon.Owner.Active) = (hasThreeLines, bids);
        _ic.Show(goodsid);
        lab_itemName.text = GoodsConst.GetItemName(goodsid, true);
    }

    void OnClickBuy(SceneObject go)
    {
        // A second tap finds nothing left to send.
        var send = OnOkClick;
        OnOkClick = null;
        // The window closes before the callback runs, so whatever the callback opens or sends
        // comes after the closing.
        CloseView();
        send?.Invoke();
    }

    /// <summary>
    /// The return key confirms the purchase; it does not cancel.
    /// </summary>
    public override void OnReturn() => btn_buy.PressByKey();
}
