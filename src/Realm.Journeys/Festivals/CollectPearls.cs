/*
 * Takes one purchase through the carnival: the "Recharge 5" row leads to the store, the buy makes
 * the row claimable, and the claim must add 200 pearls. A new start and sign-in then check that
 * the claim was kept. OpenPearls serves both visits.
 */
using Realm.Journeys.Shop;

namespace Realm.Journeys.Festivals;

/// <summary>A recharge during the carnival earns pearls, which are there once.</summary>
public sealed class CollectPearls : PayingJourney
{
    const uint Pearls = 900007;

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(24);
        Order("event carnival");
        var window = OpenPearls();
        window.Row("Recharge 5").Button("To the store").Tap();
        Buy(Opened<MallShopView>(), "4.99");
        Close<MallShopView>();
        // The window handle is taken anew, since the carnival may or may not still be open once
        // the store has closed.
        window = CarnivalRootView.Instance.IsOpened ? Opened<CarnivalRootView>() : OpenPearls();
        long pearls = Owned(Pearls);
        window.Row("Recharge 5").Button("Claim").Tap();
        Until(() => Owned(Pearls) == pearls + 200, "the pearls are here");
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        Until(() => window.Row("Recharge 5").Says("Claimed"), "once");
        Picture("pearls");
        Close<CarnivalRootView>();

        StartAgain();
        EnterAgain("Tilda");
        window = OpenPearls();
        // One row was claimed and the other left alone, so both states must outlast the restart.
        Require(window.Row("Recharge 5").Says("Claimed") && window.Row("Recharge 1").Says("Claim"), "all is kept");
    }

    UIHand OpenPearls()
    {
        var window = Open<CarnivalRootView>("btn_carnival");
        window.Button("Pearls").Tap();
        See("Recharge 60", window);
        return window;
    }
}
