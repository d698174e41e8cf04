/*
 * Fills a grid with the gifts of the category selected in the shop's mode and buys one of them at
 * a click. Show takes the list and has one MultiGiftItem made for each row. UpdateData then joins
 * the row with its goods, its price and the server's record of it. BuyGift works on the fields
 * that the last UpdateData left, so a cell that is given another row buys that one.
 */
namespace Realm.Game.Modules.Shop.GiftShop;

/// <summary>The page of the gifts that cost diamonds.</summary>
public sealed class MultiGiftView : SimpleView
{
    public override bool IsLazyUI => true;

    [Child("scrollView1/grid")] UIGrid grid;

    List<SysGiftVo> giftvoList = [];

    public override void Show()
    {
        base.Show();
        // No selection, or a selection without data, gives an empty list, so the grid is still
        // rebuilt and shows nothing.
        giftvoList = GratiaGiftShopMode.Instance.nowSelectGiftVo?.data ?? [];
        GameUtils.CreateItemrenders<MultiGiftItem, SysGiftVo>(grid, giftvoList);
    }

    public override void OnClose(object? go)
    {
        base.OnClose(go);
        GratiaGiftShopMode.Instance.CanOpenSelfFormMonCard = false;
        grid.Reposition();
    }
}

/// <summary>A gift that costs diamonds: in the list, with a button, and at the top of the panel that buys several.</summary>
public sealed class MultiGiftItem : ItemRender
{
    const int ForCardHolders = 2;

    [Child("bg/name")]                UILabel name;
    [Child("bg/oldPricePar")]         SceneObject oldPricePar;
    [Child("bg/oldPricePar/oldPrice")] UILabel oldPrice;
    [Child("bg/oldPricePar/sp_icon")] UISprite oldIcon;
    [Child("bg/nowPricePar/nowPrice")] UILabel newPrice;
    [Child("bg/nowPricePar/sp_icon")] UISprite newIcon;
    /// <summary>
    /// Optional like btn_get, since the same class draws a header that may lack them; go through ?.
    /// whenever you use either.
    /// </summary>
    [Child("bg/residueCount")]        UILabel? residueCount;
    [Child("btn_get")]                Button? btn_get;
    [Child("bg/diban2")]              SceneObject diban2;
    [Child("bg/diban2/off1")]         UILabel off_1;
    [Child("bg/diban2/off1/off_2")]   UILabel off_2;
    [Child("forMonCard")]             SceneObject forMoncard;
    [Child("item")]                   ItemContainer cell;

    /// <summary>
    /// Starts as an empty row and not as null, so BuyGift can read pay_type even before the first
    /// UpdateData.
    /// </summary>
    SysGiftVo item = new();
    SysItemVo? itemvo;
    SysPriceVo? priceVo;
    POpenServerGift? serverGift;

    static GratiaGiftShopMode Mode => GratiaGiftShopMode.Instance;

    public override void Init()
    {
        base.Init();
        Binder.Bind(this, Owner);
        btn_get?.onClick = BuyGift;
    }

    public override void UpdateData(object? obj)
    {
        base.UpdateData(obj);
        // Anything but a gift row leaves the cell's former contents and fields in place.
        if (obj is not SysGiftVo row) return;
        item = row;
        // Takes the first two numbers of the first entry in the first group: [[[1001, 5]]] gives
        // goods 1001, count 5. Missing or shorter data gives 0 and 0.
        var (goods, count) = row.goods is [[[var id, var many, ..], ..], ..] ? (id, many) : default;
        itemvo = BaseDataMgr.instance.getGoodsVo(goods);
        priceVo = BaseDataMgr.instance.GetDataById<SysPriceVo>(row.price);
        // Null when the server has no record of the gift; the count below is then 0 and the button
        // is disabled as sold out.
        serverGift = Mode.getServerGiftByIdAndType(row);
        cell.Show(goods, count);
        name.text = itemvo == null ? "" : ColorUtils.GetGoodsColorName(itemvo);
        forMoncard.Active = row.pay_type == ForCardHolders;
        // ShowPrice also reads the priceVo field for the currency, so the field must be set before
        // this call.
        ShowPrice(priceVo?.diam is [var price, ..] ? price : 0, row.show_price);
        residueCount?.text = Word("GratiaGiftShopView_300", serverGift?.remainTimes ?? 0, row.frequency);
        btn_get?.isEnabled = serverGift is { remainTimes: > 0 };
        btn_get?.text = Word(serverGift is { remainTimes: > 0 } ? "GratiaGiftShopView.Buy" : "GratiaGiftShopView.SoldOut");
    }

    void ShowPrice(uint price, uint formerPrice)
    {
        newPrice.text = $"[2ecc51]{price:N0}[-]";
        oldPrice.text = $"{formerPrice:N0}";
        foreach (var icon in (ReadOnlySpan<UISprite>)[oldIcon, newIcon]) icon.SetItemIcon(VoUtils.GetMoneyIcon((uint)(priceVo?.money ?? 0)));
        // A former price of 0 means that there is no discount to show. The same test keeps Saving
        // from dividing by zero.
        oldPricePar.Active = diban2.Active = formerPrice != 0;
        // For a price of 300 and a former price of 1000, 300 * 100 / 1000 is 30, which leaves 70.
        // The division rounds down, so 333 of 1000 gives 33 and shows 67. Saving multiplies in
        // ulong because a uint would overflow above 42,949,672.
        if (formerPrice != 0) (off_1.text, off_2.text) = ($"{Saving(price, formerPrice)}", "%");
    }

    /// <summary>How many hundredths of the former price are saved.</summary>
    public static uint Saving(uint price, uint formerPrice) => 100u.Less((uint)((ulong)price * 100 / formerPrice));

    void BuyGift(SceneObject go)
    {
        // The month card is checked before the stock, so a player without one is asked to get it
        // and no purchase is sent.
        if (item.pay_type == ForCardHolders && !CActivityMode.Instance.HasMonthCard)
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("GratiaGiftShopView_400"), ConfirmCommands.OK_CANCEL, ShowMonthCards);
        else if (serverGift is { remainTimes: > 0 })
            GratiaGiftShopControl.Instance.Sen_29_142(serverGift.id, serverGift.type, 1);
    }

    static void ShowMonthCards()
    {
        // Close first, then set the flag: the page's OnClose sets it to false and would undo it if
        // it ran afterwards.
        GratiaGiftShopView.Instance.CloseView();
        Mode.CanOpenSelfFormMonCard = true;
        UIGuideConst.openByUIGuideID2(Function.MonthlyCard);
    }
}
