namespace Realm.Journeys.Accounts;

/// <summary>A phone leaves its receipts to the game. One that was lost with the connection goes out with the next purchase.</summary>
public sealed class KeepReceipt : BuyInStore
{
    protected override string Channel => "200000";

    protected override void Play()
    {
        var screen = Shown<SDKLoginView>();
        Until(() => screen.Shows("webview"), "the page has come");
        screen.Type("webview/account", "wilma");
        screen.Tap("webview/ok");
        EnterNew("Wilma");
        Level(10);
        uint before = Me.diamond;
        Order("payment cut");
        Buy("ok");
        Until(() => !AppNet.main.connected, "the connection is lost with the payment");
        Reconnected();
        Require(Me.diamond == before, "the receipt was lost, and yet the diamonds came");
        Buy("ok");
        Expect(() => Me.diamond, before + 600);
        Picture("both purchases have arrived");
    }
}
