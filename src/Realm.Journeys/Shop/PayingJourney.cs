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

    protected void Buy(UIHand shop, string price)
    {
        // Two payments within a second count as a slip of the finger.
        Wait(1);
        shop.Row(price + " play money").Tap();
        Opened<StorePayView>().Tap("ok");
        Closed<StorePayView>();
    }
}
