/*
 * Signs in through the web page of channel 200000, first without a name and then as wilma, and
 * checks that the account reaches LoginMode.
 */
namespace Realm.Journeys.Accounts;

/// <summary>A publisher signs its players in on a page of its own.</summary>
public sealed class SignInOnPage : AccountJourney
{
    protected override string Channel => "200000";

    protected override void Play()
    {
        var screen = Shown<SDKLoginView>();
        Until(() => screen.Shows("webview"), "the page has come");
        Picture("the page of the publisher");
        // Nothing has been typed yet, so the page must refuse and stay open for a second try.
        screen.Tap("webview/ok");
        See("did not accept", screen);
        screen.Type("webview/account", "wilma");
        screen.Tap("webview/ok");
        EnterNew("Wilma");
        Require(LoginMode.Instance is { Suid: "wilma", user_id: "wilma", inner_extra: "practice" }, "the account of the page");
    }
}
