namespace Realm.Journeys.Shop;

/// <summary>Steps that the journeys through the shop share.</summary>
public abstract class ShopJourney : Journey
{
    protected const string Grid = "mall/scrollView/grid/", Dialog = "buyMall/window/";

    /// <summary>Buys one piece of an offer on a page of one of the shops.</summary>
    protected void BuyOne(string tab, string page, string offer)
    {
        var shop = Open<MallShopView>("btn_shangcheng");
        shop.Button(tab).Tap();
        shop.Button(page).Tap();
        shop[Grid + offer].Tap();
        Buy(shop);
        Close<MallShopView>();
    }

    protected void Buy(UIHand shop)
    {
        // A second click right after the last would be taken for a slip.
        Wait(0.5);
        shop[Dialog + "btn_buy"].Tap();
        TakePurchase();
    }

    protected void TakePurchase()
    {
        Opened<CommonNewItemsAlertView>();
        Picture("what was bought");
        Close<CommonNewItemsAlertView>();
    }
}
