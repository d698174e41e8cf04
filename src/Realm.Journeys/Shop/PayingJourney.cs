using Realm.Game.Login.Channel;
using Realm.Journeys.Accounts;

namespace Realm.Journeys.Shop;

/// <summary>Plays the edition with a store.</summary>
public abstract class PayingJourney : AccountJourney
{
    protected override string Channel => SDKType.Default;

    protected UIHand OpenStore()
    {
        var shop = Open<MallShopView>("btn_shangcheng");
        shop["toggles/tog_Pay"].Tap();
        return shop;
    }

    /// <summary>Pays for what the gift shop shows, and claims it.</summary>
    protected void PayForGift(UIHand shop, string button)
    {
        shop[button].Tap();
        Opened<StorePayView>().Tap("ok");
        Closed<StorePayView>();
        Expect(() => shop.Text(button + "/label"), "Claim");
        shop[button].Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
    }

    protected void Buy(UIHand shop, string price)
    {
        // Two payments within a second count as a slip of the finger.
        Wait(1);
        shop.Row(price + " play money").Tap();
        Opened<StorePayView>().Tap("ok");
        Closed<StorePayView>();
    }
}
