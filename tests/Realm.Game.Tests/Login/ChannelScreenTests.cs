/*
 * Opens SDKLoginView for several channels, with WebRequest.Stand answering for the web, and checks
 * its buttons, its page and whose sign-in it accepts. Open sets the channel, loads the view and
 * returns a hand on it, so a test sets its web answer before calling Open. The last test needs no
 * view: it calls the account service through a manager of its own. Dispose closes the view and
 * takes the channel back.
 */
using Realm.Engine.Resources;
using Realm.Game.Login;
using Realm.Game.Login.Channel;

namespace Realm.Game.Tests.Login;

/// <summary>The screen behind a channel's own login.</summary>
public sealed class ChannelScreenTests : CaseTest
{
    public override void Dispose()
    {
        SDKLoginView.Instance.closeView();
        SDKType.init(null);
        base.Dispose();
    }

    UIHand Open(string channel)
    {
        // The channel has to be known before the view loads, since it decides what the view
        // offers.
        SDKType.init(channel);
        // This install names no picture.
        AppStart.clientUpdate = new();
        Platform.Tasks.Start(SDKLoginView.Instance.Load(null));
        // Stops as soon as the view is open and gives up after 100 rounds.
        for (int frames = 0; frames < 100 && !SDKLoginView.Instance.IsOpen(); frames++) Stage.Settle();
        return new(SDKLoginView.Instance.gameObject!);
    }

    [Theory]
    [InlineData("900000", "btn_login btn_quit")]
    [InlineData("_000028", "btn_qq btn_wx")]
    [InlineData("_000401", "")]
    [InlineData("200000", "")]
    public void It_offers_what_the_channel_has_before_a_picture_of_its_own(string channel, string buttons)
    {
        // No page comes from anywhere.
        WebRequest.Stand = _ => new WebReply(404, []);
        var screen = Open(channel);
        string[] all = ["btn_login", "btn_quit", "btn_qq", "btn_wx"];
        Assert.Equal(buttons, string.Join(' ', all.Where(screen.Shows)));
        Assert.NotNull(screen.Node("bg/bg").Get<UITexture>()!.mainTexture);
    }

    [Fact]
    public void A_page_that_does_not_come_can_be_asked_for_again()
    {
        WebRequest.Stand = _ => new WebReply(500, []);
        var screen = Open("200000");
        Assert.False(screen.Shows("webview/account"));
        // The first page failed with 500. The answer is changed before the tap, which asks again,
        // and the title then comes from the new reply.
        WebRequest.Stand = _ => new WebReply(200, "Accounts"u8.ToArray());
        screen.Tap("webview/ok");
        Stage.Settle();
        Assert.Equal((true, "Accounts"), (screen.Shows("webview/account"), screen.Text("webview/title")));
    }

    [Fact]
    public void Only_a_signed_message_of_the_page_signs_in()
    {
        WebRequest.Stand = _ => new WebReply(200, []);
        var screen = Open("200000");
        var chosen = new List<string>();
        SDKLoginView.Instance.SetClickDelegate(chosen.Add);
        var page = screen.Node("webview").Get<WebPage>()!;
        // The signature is the MD5 of user, time and app_secret joined together. The second
        // argument names the user it is made for, so "thief" with the signature of "anna" does not
        // match and must choose nobody.
        string Message(string user, string signed) => Uri.EscapeDataString(
            $$"""{"user_id":"{{user}}","time":"5","random_str":"{{GameUtils.GetMD5FromString(signed + "5" + SDKLoginView.app_secret)}}","inner_extra":""}""");
        page.OnReceivedMessage!(page, Message("thief", "anna"));
        // Unescaped this is "{nonsense", which is no JSON; it must be passed over without an
        // exception.
        page.OnReceivedMessage!(page, "%7Bnonsense");
        Assert.Empty(chosen);
        page.OnReceivedMessage!(page, Message("anna", "anna"));
        Assert.Equal(["other"], chosen);
        Assert.Equal("anna", LoginMode.Instance.user_id);
    }

    /// <summary>
    /// Code 0 signs in only together with an id. Code 12 has its own tip and 26 has none; an empty
    /// reply counts as a failed login, but one that is no JSON gives neither tip nor login.
    /// </summary>
    [Theory]
    [InlineData("{\"code\":0,\"id\":7}", "EngAndroidSDKManager.LoggedIn", "in as 7")]
    [InlineData("{\"code\":12}", "EngAndroidSDKManager_12", "")]
    [InlineData("{\"code\":26}", null, "")]
    [InlineData("{\"code\":0}", "EngAndroidSDKManager.LoginFails", "")]           // nobody's account
    [InlineData("{}", "EngAndroidSDKManager.LoginFails", "")]
    [InlineData("", "EngAndroidSDKManager.LoginFails", "")]
    [InlineData("<html>", null, "")]
    public void The_account_service_signs_in_whom_it_names(string reply, string? tip, string heard)
    {
        WebRequest.Stand = _ => new WebReply(200, System.Text.Encoding.UTF8.GetBytes(reply));
        var manager = new Overseas();
        string login = "";
        // Registered before the call to the service, whose answer goes to this callback.
        manager.SDKLogin(new(), data => login = $"in as {data["userid"]}");
        manager.CallLoginApi("anna", "sunny_day");
        Stage.Settle();
        Assert.Equal((tip == null ? null : LanguageManager.GetWord(tip), heard), (manager.Tip, login));
    }

    sealed class Overseas : EngAndroidSDKManager
    {
        public string? Tip;

        public override void CallSdkApi(string apiName, string? className, params object?[] args)
        {
            // The text of a tip is the first argument; it is kept here instead of going over the
            // bridge.
            if (apiName == "showTip") Tip = (string)args[0]!;
        }

        public override void SDKLogin(SDKLoginData loginData, SDK_LoginCallback callback) => _loginCallback = callback;
    }
}
