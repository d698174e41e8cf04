/*
 * Redeems a code three times, as a wrong one, a right one and a used one, and changes the mute
 * setting in between to see that it outlasts a sign-out and a restart.
 */
namespace Realm.Journeys.Settings;

/// <summary>A wrong code is refused, the right one pays once; then the player signs out by the settings.</summary>
public sealed class RedeemGiftCode : SettingsJourney
{
    const string Field = "cdkey/inp_cdkey";

    protected override void Play()
    {
        Begin();
        long before = Owned(Diamonds);
        var window = OpenSettings("Gift code");
        window.Type(Field, "WELLCOME");
        window.Button("Redeem").Tap();
        Toast("no such code");
        See("WELLCOME", window);
        window.Type(Field, "welcome");
        Press(Key.Enter);
        See("Glade Bouquet", Opened<CommonNewItemsAlertView>());
        Picture("the gift");
        Close<CommonNewItemsAlertView>();
        // Success empties the field, unlike the refusal above, and pays exactly 50 diamonds.
        Require(!window.Says("welcome") && Owned(Diamonds) == before + 50);

        window["tab"].Button("System").Tap();
        window.Named("chkMute").Tap();
        window.Button("Change account").Tap();
        Asked("Sign out").Ok();
        Opened<LoginView>();
        Picture("signed out");

        Restart();
        Require(Chosen.Mute);
        window = OpenSettings("Gift code");
        // Written in capitals this time, yet it counts as the code that was already used.
        window.Type(Field, "WELCOME");
        window.Button("Redeem").Tap();
        Toast("already");
        window["tab"].Button("System").Tap();
        // Takes the mute back, so the setting ends as it began.
        window.Named("chkMute").Tap();
        Close<SystemSettingNewView>();
    }
}
