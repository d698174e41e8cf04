namespace Realm.Journeys.Shop;

/// <summary>The first pearls buy something for the workshop.</summary>
public sealed class TryPearlShop : ShopJourney, IFirstUse
{
    public int Opens => 612;

    protected override void Play() => BuyOne("Pearl Shop", "Workshop", "1401");
}
