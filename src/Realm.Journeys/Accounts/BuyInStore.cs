using Realm.Game.Login.Channel;

namespace Realm.Journeys.Accounts;

/// <summary>The store takes play money: a payment is cancelled, refused and made, and what was paid for stays.</summary>
public class BuyInStore : AccountJourney
{
    protected override string Channel => SDKType.Default;

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(10);
        uint before = Me.diamond;
        Buy("cancel");
        Order("payment fail");
        Buy("ok");
        See("refused", Opened<StorePayView>());
        Picture("the store refuses");
        Close<StorePayView>();
        Require(Me.diamond == before, "nothing was paid, and diamonds came");
        Buy("ok");
        Expect(() => Me.diamond, before + 300);
        Picture("the diamonds are there");
        StartAgain();
        EnterAgain("Tilda");
        Expect(() => Me.diamond, before + 300);
    }

    /// <summary>Wants 300 diamonds on the recharge page.</summary>
    protected void Buy(string answer)
    {
        // Two payments within a second count as a slip of the finger.
        Wait(1);
        if (!MallShopView.Instance.IsOpened) Open<MallShopView>("btn_shangcheng")["toggles/tog_Pay"].Tap();
        Opened<MallShopView>().Row("4.99 play money").Tap();
        var store = Opened<StorePayView>();
        Picture("the store asks");
        store.Tap(answer);
    }
}
