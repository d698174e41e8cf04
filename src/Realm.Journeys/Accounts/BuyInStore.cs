using Realm.Game.Login.Channel;
using Realm.Game.Modules.Shop;

namespace Realm.Journeys.Accounts;

/// <summary>The store takes play money: a payment is cancelled, refused and made, and what was paid for stays.</summary>
public class BuyInStore : AccountJourney
{
    protected const string Diamonds = "300 diamonds";

    protected override string Channel => SDKType.Default;

    protected override void Play()
    {
        EnterNew("Tilda");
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

    /// <summary>As the recharge page does.</summary>
    protected void Buy(string answer)
    {
        Wait(1);
        PayUtils.GoToPay(GameConfig.Money_Pay_MODE, 499, "300", Diamonds, false);
        var store = Opened<StorePayView>();
        Picture("the store asks");
        store.Tap(answer);
    }
}
