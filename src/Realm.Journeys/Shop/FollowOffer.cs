namespace Realm.Journeys.Shop;

/// <summary>The main screen points out an offer for a while. A tap leads to it, whichever page sells it, and the offer is bought.</summary>
public sealed class FollowOffer : Journey
{
    const uint Pearls = 900007, Ember = 110001;

    protected override void Play()
    {
        Begin(level: 20);
        Order("offer 106 60");
        var shop = Open<MallShopView>("btn_pushgoods");
        Expect(() => shop.Text("buyMall/window/name"), "Coffer and Keys");
        Picture("the offer is chosen");
        Close<MallShopView>();

        // Another tab of the shop.
        Give(Pearls, 25);
        Order("offer 1401 5");
        shop = Open<MallShopView>("btn_pushgoods");
        Expect(() => shop.Text("buyMall/window/name"), "Forge Ember");
        shop["buyMall/window/btn_buy"].Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        Require(GoodsMode.Instance.GetGoodsNum(Ember) == 1);
        Close<MallShopView>();
        Until(() => !Screen.Shows("topright/container/content/horizontal/btn_pushgoods"), "the offer is over");
    }
}
