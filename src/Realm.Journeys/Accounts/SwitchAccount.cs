using Realm.Game.Login.Channel;

namespace Realm.Journeys.Accounts;

/// <summary>The plain edition signs in without a question. Another account has its own characters, and is remembered.</summary>
public sealed class SwitchAccount : AccountJourney
{
    protected override string Channel => SDKType.Default;

    protected override void Play()
    {
        // Who comes back from the characters is still signed in.
        EnterAndThinkBetter();
        EnterNew("Tilda");
        string start = Order("reports load_dot");
        Require(new[] { "a1:", "a2:", "a3:", "a4:" }.All(start.Contains), "the marks of the start are reported");
        StartAgain();
        AtLogin().Tap(Switch);
        Opened<AccountView>();
        Picture("another account can be chosen");
        Choose("mira");
        EnterNew("Mira");
        StartAgain();
        EnterAgain("Tilda");
        StartAgain();
        AtLogin().Tap(Switch);
        Require(Opened<AccountView>().Says("mira"), "the other account is remembered");
        Picture("the other account is remembered");
        // Who thinks better of it stays who he is.
        Close<AccountView>("btn_close");
        Require(LoginMode.Instance.Suid != "mira", "closing the window changed the account");
        AtLogin().Tap(Switch);
        Choose("mira");
        EnterAgain("Mira");
    }
}
