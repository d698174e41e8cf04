/*
 * Plays the older publisher's program: login and payment open a window, and what the player does
 * there goes back to the game as a named callback on the publisher's bridge object. SetAreaInfo
 * and SetRoleInfo must run before doSdkPay, which copies their values into the order. Its money is
 * turned into hundredths, so 4.99 is ordered as "499". Calls about pages outside the game only
 * show a tip.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Realm.Game.Login.Channel;

/// <summary>The older program of a publisher: accounts, a store and analytics in one.</summary>
public sealed class PublisherPlatform : PhoneClass
{
    /// <summary>
    /// Both stay empty until the game has named its server and role, and an order made before that
    /// carries the empty texts.
    /// </summary>
    string server = "", role = "";

    public override string[] Reported { get; } =
    [
        "payFeedback", "getOrderList", "DealMessage", "GameToPlatformLogout", "SetGameUnionName", "SetGameGoldBalance", "OpenDownloadUrl", "FlurryTotal",
        "tdgaSetAccount", "tdgaSetAccountType", "tdgaSetAccountName", "tdgaSetLevel", "tdgaSetGender", "tdgaSetAge", "tdgaSetGameServer",
        "tdgaOnChargeRequest", "tdgaOnChargeSuccess", "tdgaOnReward", "tdgaOnPurchase", "tdgaOnUse", "tdgaOnBegin", "tdgaOnCompleted", "tdgaOnFailed", "tdgaOnEvent",
    ];

    /// <summary>
    /// True only says that the window was opened; the result follows as LoginSuccess or
    /// LoginCancel.
    /// </summary>
    public bool doSdkLogin()
    {
        AccountView.Instance.OpenView("", SignedIn, () => Bridge.Answer(Bridge.Publisher, nameof(PlatformInterface.LoginCancel)));
        return true;
    }

    /// <summary>
    /// Remembering comes first, so that the account is offered again at the next login.
    /// </summary>
    static void SignedIn(string account)
    {
        SimulatedAccounts.Remember(account);
        Bridge.Answer(Bridge.Publisher, nameof(PlatformInterface.LoginSuccess), new JsonObject { ["userID"] = account, ["token"] = SimulatedAccounts.Token }.ToJsonString());
    }

    public void SetAreaInfo(string areaID, string areaName) => server = areaID;
    public void SetRoleInfo(string roleName, string roleID) => role = roleID;

    /// <param name="money">In whole units.</param>
    public void doSdkPay(string type, string itemid, string itemName, int num, float money, short rate, string extData, string payChannel) =>
        StorePayView.Instance.OpenView(new StoreOrder(new JsonObject
        {
            ["serverId"] = server, ["roleId"] = role, ["goodsCode"] = itemid, ["productName"] = itemName, ["extInfo"] = extData,
            ["amount"] = ((int)MathF.Round(money * 100)).ToString(CultureInfo.InvariantCulture),
        }, TellPaid));

    /// <summary>
    /// Every outcome arrives through the same callback. Only a paid order carries its number in
    /// "billNo"; a cancelled or failed one leaves it empty.
    /// </summary>
    static void TellPaid(StoreOrder order, string outcome, string token) => Bridge.Answer(Bridge.Publisher, nameof(PlatformInterface.payCallback),
        new JsonObject { ["billNo"] = outcome == SimulatedStore.Paid ? order.Id : "", ["itemid"] = order.Code }.ToJsonString());

    /// <summary>
    /// The list travels by the callback, always empty here, and not by the returned text.
    /// </summary>
    public string getPayList(bool isStrangeRefresh, string category)
    {
        Bridge.Answer(Bridge.Publisher, nameof(PlatformInterface.getPayListCallback), "[]");
        return "";
    }

    public int GetPlatformID() => 0;
    public string getPlatformName() => "simulated";
    public string getEveData() => "";
    /// <summary>
    /// The same id serves SimulatedAccounts as this computer's own account.
    /// </summary>
    public string getClientId() => Platform.Machine.Id;
    public bool ExitGame() => true;

    // No page is opened outside the game.
    public void openUrl(string url) => TipView.Say(Word("Channel.NoProgram"));
    public void openWebView(string url, int x, int y, int width, int height) => openUrl(url);
    public void openWebViewActivity(string url) => openUrl(url);
}

/// <summary>The same publisher's way to a social network.</summary>
public sealed class PublisherShare : PhoneClass
{
    /// <summary>
    /// The callback runs only when the player confirms; closing the window by its cancel button
    /// tells the game nothing.
    /// </summary>
    public void FacebookShare(string title, string url, string content) => ShareView.Instance.OpenView(title, content, url,
        () => Bridge.Answer(Bridge.Publisher, nameof(QMTRShareSdk.FacebookShareResult), """{"status":"success"}"""));
}
