using Realm.Game.Login.Channel;
using Realm.Journeys.Accounts;

namespace Realm.Journeys.Shop;

/// <summary>
/// A player buys a gift for diamonds, and pays for another with play money. It waits through a new start of the game until the player
/// claims it.
/// </summary>
public sealed class BuyThankYouGifts : AccountJourney
{
    const uint Diamonds = 900001, Potions = 1025, Chest = 1022;
    const string PayButton = "node3/diban/buybtn";

    protected override string Channel => SDKType.Default;

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(20);
        Give(Diamonds, 100);
        uint diamonds = Me.diamond;
        var shop = Open<GratiaGiftShopView>("btn_GratiaGiftShop");
        See("Bundle of Potions", shop);
        Picture("the weekly deals");
        shop.Row("Bundle of Potions").Button("Buy").Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        Expect(() => (Me.diamond, GoodsMode.Instance.GetGoodsNum(Potions)), (diamonds - 20, 5));
        See("Left: 4/5", shop);

        shop.Button("Bright Start").Tap();
        shop[PayButton].Tap();
        Opened<StorePayView>().Tap("cancel");
        // A second payment right after the first would be taken for a slip.
        Wait(1);
        shop[PayButton].Tap();
        var store = Opened<StorePayView>();
        See("Bright Start", store);
        See("0.99", store);
        Picture("the store asks for play money");
        store.Tap("ok");
        Expect(() => shop.Text(PayButton + "/label"), "Claim");
        Require(GoodsMode.Instance.GetGoodsNum(Chest) == 0, "it was given before the claim");
        Picture("it is paid for");

        StartAgain();
        EnterAgain("Tilda");
        shop = Open<GratiaGiftShopView>("btn_GratiaGiftShop");
        Expect(() => shop.Text(PayButton + "/label"), "Claim");
        Press(Key.Enter);
        Opened<CommonNewItemsAlertView>();
        Picture("what was in it");
        Close<CommonNewItemsAlertView>();
        Expect(() => (shop.Text(PayButton + "/label"), GoodsMode.Instance.GetGoodsNum(Chest)), ("Sold out", 2));
        shop.Button("Weekly Deals").Tap();
        See("Left: 4/5", shop);
        Close<GratiaGiftShopView>();
    }
}
