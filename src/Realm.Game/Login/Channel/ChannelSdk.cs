namespace Realm.Game.Login.Channel;

/// <summary>The publisher's program of a channel build. What is only told to it goes to the statistics service, which keeps the last reports.</summary>
public sealed class ChannelSdk(SimulatedAccounts accounts, SimulatedStore store)
{
    const string Started = "0";

    public void init() => SimulatedPhone.Tell(BridgedSDKManager.TAG_INIT, Started);

    // ---- accounts

    public void login() => accounts.Login();
    public void auth(string choice) => accounts.Choose(LooseJson.ReadObject(choice)?.Text("plat") ?? "");
    public void register() => accounts.Ask();
    public void userCenter() => accounts.Ask();
    public void switchAccount() => accounts.Ask();
    public void logout() => accounts.Logout();

    // ---- the store

    public void pay(string order) => store.Pay(order);
    public void payFeedback(string outcome) => Report(nameof(payFeedback), outcome);

    // ---- what it is told

    public void setUid(string account) => Report(nameof(setUid), account);
    public void quitGame(string role) => Report(nameof(quitGame), role);
    public void killGame() => Report(nameof(killGame));
    public void uploadScore(string list, string score) => Report(nameof(uploadScore), list, score);
    public void getOrderInfo(string order) => Report(nameof(getOrderInfo), order);
    public void setContext() => Report(nameof(setContext));
    public void anySdkRecycle() => Report(nameof(anySdkRecycle));
    public void enterScene(string role) => Report(nameof(enterScene), role);
    public void setGoodsCode(string codes) => Report(nameof(setGoodsCode), codes);
    public void createRole(string role) => Report(nameof(createRole), role);
    public void loginStastic(string server) => Report(nameof(loginStastic), server);
    public void roleUpgrade(string role) => Report(nameof(roleUpgrade), role);

    public void extFunc(string type, string data)
    {
        switch (type)
        {
            case "SendUserId": accounts.SignedInOnPage(data); return;
            case "lineshare" or "fbshare" when LooseJson.ReadObject(data) is { } share:
                ShareView.Instance.OpenView(share.Text("title"), share.Text("content") + share.Text("desc"), share.Text("toUrl"));
                break;
        }
        Report(type, data);
    }

    /// <summary>Nobody waits for the answer.</summary>
    internal static void Report(string call, params string[] data) => Platform.Tasks.Start(LoginControl.Instance.HttpRequestPost(
        GameConst.BRIDGE_REPORT_URL, ["call", "data"], [call, string.Join(' ', data)], null, 20));
}

/// <summary>What the overseas edition adds.</summary>
public sealed class OverseasSdk(SimulatedStore store)
{
    public void completeTutorial() => ChannelSdk.Report(nameof(completeTutorial));
    public void completeRegistration() => ChannelSdk.Report(nameof(completeRegistration));
    public void firstLogout() => ChannelSdk.Report(nameof(firstLogout));
    public void queryInventory() => store.TellUnfinished();

    public void MyShare(string title, string picture, string page, string text)
    {
        ShareView.Instance.OpenView(title, text, page);
        ChannelSdk.Report(nameof(MyShare), title, page);
    }
}
