using Realm.Game.Login.Channel;
using Realm.Game.Modules.Shop.GiftShop;
using Realm.Journeys.Accounts;

namespace Realm.Journeys.Wardrobe;

/// <summary>An outfit is bought in the gift shop for play money, and claimed.</summary>
public sealed class BuyAnOutfit : AccountJourney
{
    const uint Wreath = 7154;
    const string PayButton = "node2/diban/buybtn";

    protected override string Channel => SDKType.Default;

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(30);
        var shop = Open<GratiaGiftShopView>("btn_GratiaGiftShop");
        shop.Button("Garden Party").Tap();
        Picture("a wreath to turn around");
        shop[PayButton].Tap();
        Opened<StorePayView>().Tap("ok");
        Closed<StorePayView>();
        Expect(() => shop.Text(PayButton + "/label"), "Claim");
        shop[PayButton].Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        Expect(() => GoodsMode.Instance.GetGoodsNum(Wreath), 1);
        Close<GratiaGiftShopView>();
    }
}
