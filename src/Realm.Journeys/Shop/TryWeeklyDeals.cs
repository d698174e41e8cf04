namespace Realm.Journeys.Shop;

/// <summary>A gift of the week is bought for diamonds.</summary>
public sealed class TryWeeklyDeals : ShopJourney, IFirstUse
{
    public int Opens => Function.GiftShopOffer;

    protected override void Play()
    {
        var shop = Open<GratiaGiftShopView>("btn_GratiaGiftShop");
        shop.Row("Bundle of Potions").Button("Buy").Tap();
        TakePurchase();
        See("Left: 4/5", shop);
        Close<GratiaGiftShopView>();
    }
}
