using Realm.Game.Combat.Shows;
using Realm.Journeys.Shop;

namespace Realm.Journeys.Growth;

/// <summary>A guardian is seen in a fight, paid for in the gift shop, and claimed.</summary>
public sealed class BuyGuardian : PayingJourney
{
    const uint Little = 381001;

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
        PayForGift(shop, "node4/diban/buybtn");
        Expect(() => Owned(Little), 1L);
        Close<GratiaGiftShopView>();
    }
}
