using Realm.Game.Login.Channel;

namespace Realm.Journeys.Accounts;

/// <summary>An edition without buttons of its own signs in by the channel's window, and wants its accounts bound.</summary>
public sealed class BindAccount : AccountJourney
{
    protected override string Channel => "_000401";

    protected override void Play()
    {
        Choose("tilda");
        EnterNew("Tilda");
        var settings = OpenSettings();
        settings.Button("Bind").Tap();
        See("is bound", Opened<TipView>());
        Until(() => settings.Says("Bound"), "the settings know it");
        Picture("the account is bound");
        settings.Button("Sign out").Tap();
        Asked("Sign out").Ok();
        // There is no way back to Tilda but through this window.
        Opened<AccountView>();
        Press(Key.Escape);
        Closed<AccountView>();
        Choose("mira");
        AtLogin();
        Picture("signed in as somebody else");
        EnterNew("Mira");
        See("Bind", OpenSettings());
    }

    UIHand OpenSettings()
    {
        Wait(1);
        return OpenDoor<SystemSettingNewView>("btn_setting");
    }
}
