using Realm.Journeys.Shop;

namespace Realm.Journeys.Wardrobe;

/// <summary>An outfit is bought in the gift shop for play money, and claimed.</summary>
public sealed class BuyAnOutfit : PayingJourney
{
    const uint Wreath = 7154;

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(30);
        var shop = Open<GratiaGiftShopView>("btn_GratiaGiftShop");
        shop.Button("Garden Party").Tap();
        Picture("a wreath to turn around");
        PayForGift(shop, "node2/diban/buybtn");
        Expect(() => GoodsMode.Instance.GetGoodsNum(Wreath), 1);
        Close<GratiaGiftShopView>();
    }
}
