/*
 * Answers the game's calls to its channel for accounts, payment and sharing, with two smaller
 * classes for editions that call more. Account and payment calls return nothing themselves: they
 * go on to the shared accounts and store, and the outcome reaches the game later over the bridge.
 * Where players sign in on a page, extFunc has to deliver "SendUserId" before login, which uses up
 * the account left there.
 */
namespace Realm.Game.Login.Channel;

/// <summary>The publisher's program of a channel build.</summary>
public sealed class ChannelSdk(SimulatedAccounts accounts, SimulatedStore store) : PhoneClass
{
    const string Started = "0";

    public override string[] Reported { get; } =
        ["setUid", "quitGame", "killGame", "uploadScore", "getOrderInfo", "setContext", "anySdkRecycle", "enterScene", "setGoodsCode", "payFeedback",
            "createRole", "loginStastic", "roleUpgrade"];

    public void init() => SimulatedPhone.Tell(BridgedSDKManager.TAG_INIT, Started);

    // ---- accounts

    public void login() => accounts.Login();
    /// <summary>
    /// A choice that cannot be read, or that has no "plat", gives an empty network, which opens the
    /// same window as register.
    /// </summary>
    public void auth(string choice) => accounts.Choose(LooseJson.ReadObject(choice)?.Text("plat") ?? "");
    public void register() => accounts.Offer();
    public void userCenter() => accounts.Offer();
    public void switchAccount() => accounts.Offer();
    public void logout() => accounts.Logout();

    /// <summary>Which part of the channel the install came from, and where its player signed up.</summary>
    public string getChannelId() => "7";
    public string getRegisterChannelId() => "7";

    // ---- the store

    public void pay(string order) => store.Pay(order);

    /// <summary>
    /// Cases that break are reported with their data afterwards; the two that return are not, which
    /// keeps the account and the token out of the statistics. A type without a case is only
    /// reported.
    /// </summary>
    public void extFunc(string type, string data)
    {
        switch (type)
        {
            case "SendUserId": accounts.SignedInOnPage(data); return;
            // It holds the player's token.
            case "VSAuth": return;
            case "bind": accounts.Bind(); break;
            case "getInvitableFriends": ContactBook.Write(); ActivityMode.Instance.FacebookInviteFriends(); break;
            case "fb_invite_friends": ActivityMode.Instance.AddInviteUsers(); break;
            case "CustomerService": TipView.Say(Word("Channel.NoService")); break;
            // Data that is no JSON object fails the guard: no window opens, but the call is still
            // reported.
            case "lineshare" or "fbshare" when LooseJson.ReadObject(data) is { } share:
                ShareView.Instance.OpenView(share.Text("title"), share.Text("content") + share.Text("desc"), share.Text("toUrl"));
                break;
        }
        Report(type, data);
    }
}

/// <summary>What an edition adds that wants its accounts bound.</summary>
public sealed class BindingSdk(SimulatedAccounts accounts) : PhoneClass
{
    public string CheckNeedBind() => accounts.IsBound ? "false" : "true";
}

/// <summary>What the overseas edition adds.</summary>
public sealed class OverseasSdk(SimulatedStore store) : PhoneClass
{
    public override string[] Reported { get; } = ["completeTutorial", "completeRegistration", "firstLogout"];

    public void queryInventory() => store.TellUnfinished();

    public void MyShare(string title, string picture, string page, string text)
    {
        ShareView.OpenSoon(title, text, page);
        Report(nameof(MyShare), title, page);
    }
}
