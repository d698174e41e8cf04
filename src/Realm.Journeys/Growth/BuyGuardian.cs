using Realm.Game.Combat.Shows;
using Realm.Game.Login.Channel;
using Realm.Game.Modules.Shop.GiftShop;
using Realm.Journeys.Accounts;

namespace Realm.Journeys.Growth;

/// <summary>A guardian is seen in a fight, paid for in the gift shop, and claimed.</summary>
public sealed class BuyGuardian : AccountJourney
{
    const uint Little = 381001;
    const string PayButton = "node4/diban/buybtn";

    protected override string Channel => SDKType.Default;

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(30);
        var shop = Open<GratiaGiftShopView>("btn_GratiaGiftShop");
        shop.Button("Guardian's Ward").Tap();
        Wait(1);
        Picture("who comes along");
        shop.Button("See it fight").Tap();
        Wait(2);
        Picture("what it can do");
        Close<BuffShowView>();
        shop[PayButton].Tap();
        Opened<StorePayView>().Tap("ok");
        Closed<StorePayView>();
        Expect(() => shop.Text(PayButton + "/label"), "Claim");
        shop[PayButton].Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        Expect(() => Owned(Little), 1L);
        Close<GratiaGiftShopView>();
    }
}
