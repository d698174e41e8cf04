/*
 * Takes one account of the English edition through fast login, registration, level 20, a change of
 * password and a second sign-in. The stages build on each other: the name and password given in
 * the first half are what the second half relies on after StartAgain. Refusals and the password
 * change are read from TipView by way of Tip.
 */
using Realm.Game.Login.Channel;

namespace Realm.Journeys.Accounts;

/// <summary>The overseas edition: at once on this device, then with a name and a password that are remembered.</summary>
public sealed class OverseasAccount : AccountJourney
{
    const string User = "bianca_1", Password = "sunny_day", NewPassword = "rainy_day";

    protected override string Channel => GameConst.SDK_OFFICIAL_ENGLISH_AD;

    protected override void Play()
    {
        var first = Shown<EngLoginView>();
        Picture("the sign-in of the overseas edition");
        Press(Key.Escape);
        Asked("leave").Cancel();
        first.Tap("login/btn_login");
        Tip("user name");
        first.Tap("login/btn_fastlogin");
        Until(() => first.Shows("tip"), "a name for the account is offered");
        Picture("the account can have a name");
        first.Tap("tip/tanchuang1/btn_one");
        first.Type("register/inp_username", User);
        first.Type("register/inp_psw", Password);
        // The confirmation differs on purpose. The form has to keep its other fields after the
        // tip, because only this one is typed again before the second tap.
        first.Type("register/inp_psw_confirm", "something else");
        first.Tap("register/btn_register");
        Tip("not the same");
        first.Type("register/inp_psw_confirm", Password);
        Picture("a name and a password");
        first.Tap("register/btn_register");
        EnterNew("Bianca");
        Order("level 20");
        var share = Opened<ShareView>();
        Picture("level 20 is worth telling");
        share.Tap("ok");
        Closed<ShareView>();
        // The settings have a page for it, which the scripts of an edition show.
        EngAndroidSDKManager.GetInstance()!.CallChgPswApi(Password, NewPassword);
        Tip("password is changed");

        StartAgain();
        var again = Shown<EngLoginView>();
        // The name must come back by itself, and fast login is no longer offered. The password is
        // typed by hand, first a wrong one.
        Require(again.Node("login/inp_account").Get<UIInput>()!.value == User && !again.Shows("login/btn_fastlogin"), "the account is filled in");
        Picture("the account is remembered");
        again.Type("login/inp_psw", "wrong one");
        again.Tap("login/btn_login");
        Tip("password is wrong");
        Picture("a wrong password");
        // Signing in with the new password shows that the change outlasted StartAgain.
        again.Type("login/inp_psw", NewPassword);
        again.Tap("login/btn_login");
        EnterAgain("Bianca");
    }

    void Tip(string words) => See(words, Opened<TipView>());
}
