/*
 * Calls the bridges for accounts, payment, share and analytics from Lua, and checks on the C# side
 * what came of each call. Script runs a snippet in MyXLua.luaenv; the windows that open are then
 * answered like any others. Results are read from static members, the diamonds, or the text that
 * Order returns. EnterNew has to come first, because the payment needs the id of a player.
 */
using Realm.Game.App.Scripts;
using Realm.Game.Login.Channel;

namespace Realm.Journeys.Accounts;

/// <summary>What only scripts use: a publisher's older accounts, store and share, its analytics, and the window for long texts.</summary>
public sealed class RunOldBridges : AccountJourney
{
    protected override string Channel => SDKType.Default;

    protected override void Play()
    {
        EnterNew("Tilda");
        Script("class 'PlatformInterface'.Login()");
        // Who cancels is asked again.
        Opened<AccountView>().Tap("btn_close");
        Choose("old_friend");
        Expect(() => PlatformInterface.accountName, "old_friend");

        uint before = Me.diamond;
        // One snippet holds all three calls, since the Lua local `platform` ends with its chunk.
        // Area and role are set before Pay.
        Script($"""
            local platform = class 'PlatformInterface'
            platform.SetAreaInfo('1', 'Practice World')
            platform.SetRoleInfo('Tilda', '{Me.Id}')
            platform.Pay('realm.diamonds.99', '60 diamonds', 'diamonds', 1, 0.99, '', '')
            """);
        Opened<StorePayView>().Tap("ok");
        Expect(() => Me.diamond, before + 60);

        Script("class 'QMTRShareSdk'.FacebookShare('Realm', 'http://practice/realm', 'Come and play with me.')");
        bool shared = false;
        // The callback is static. It has to be set before the tap on ok that brings the share
        // back, and it is cleared afterwards so that no later share reaches this closure.
        QMTRShareSdk.ShareCallback = () => shared = true;
        Opened<ShareView>().Tap("ok");
        Until(() => shared, "the share comes back");
        QMTRShareSdk.ShareCallback = null;

        Script("class 'QMTRThirdStatistics'.tdgaOnPurchase('potion', 3, 1.5)");
        // The three arguments are looked for as one run of text with single spaces, in the order
        // of the call.
        Require(Order("reports tdgaOnPurchase").Contains("potion 3 1.5"), "the event is reported");
        Require(Order("reports enterScene").Contains("Tilda"), "the entering is reported");

        Script("class 'CommonShowInfoView'.Instance:OpenView('About', 'A long text.')");
        See("A long text.", Opened<CommonShowInfoView>());
        Picture("a title and a text");
        Close<CommonShowInfoView>();
    }

    static void Script(string code) => MyXLua.luaenv!.Run(code, "journey");
}
