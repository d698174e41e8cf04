/*
 * Buys one potion by BuyOne, which opens and closes the shop.
 */
namespace Realm.Journeys.Shop;

/// <summary>Gold buys a potion.</summary>
public sealed class TryMarket : ShopJourney, IFirstUse
{
    public int Opens => 46;

    protected override void Play() => BuyOne("Shop", "Everyday", "602");
}
