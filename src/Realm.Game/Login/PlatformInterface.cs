/*
 * Passes calls to the publisher's Java class and takes its answers. The static methods go out
 * through callSdkApi, or through Ask where a result is expected; the instance methods take the
 * answer as one string. LoginSuccess keeps the account and token in static fields and tells
 * LoginCallback, and payCallback later adds that token to what PayCallback receives.
 */
namespace Realm.Game.Login;

/// <summary>
/// DealMessage sends the bare number, counted from 0 in this order: PDT_LEVEL_CHANGE is 7. A new
/// entry in the middle would shift the meaning of those after it.
/// </summary>
public enum PLATFORM_DEAL_TYPE
{
    PDT_NULL, PDT_USERCENTER, PDT_WEBBBS, PDT_WEBBACKUP, PDT_WEBTOTAL, PDT_TOTAL_CREATEROLE, PDT_TOTAL_ENTERGAME, PDT_LEVEL_CHANGE,
    PDT_GAME_ACTIVE, PDT_WEBURL, PDT_MAX,
}

/// <summary>An older bridge to a publisher's own program. The game has no use for it; scripts do.</summary>
public class PlatformInterface : Component
{
    public const string SDK_JAVA_CLASS = "com.lumera908.PlatformInterface";

    public static string accountName = "", accessToken = "";
    public static SDK_PayCallback? PayCallback;
    public static SDK_LoginCallback? LoginCallback;

    public static void callSdkApi(string apiName, params object?[] args) => Bridge.CallLoudly(SDK_JAVA_CLASS, apiName, args);
    /// <summary>
    /// T has to be the very type the bridge returns, since a boxed value unboxes only to its own
    /// type. A null answer passes for a string but throws for bool and int.
    /// </summary>
    static T Ask<T>(string apiName, params object?[] args) => (T)Bridge.Call(SDK_JAVA_CLASS, apiName, args)!;

    // ---- calls

    public static bool Login() => Ask<bool>("doSdkLogin");
    /// <summary>
    /// The arguments are matched by place, and their order differs from the parameters: type goes
    /// first, and a fixed short stands between money and extData.
    /// </summary>
    public static void Pay(string itemid, string itemName, string type, int num, float money, string extData, string payChannel) =>
        callSdkApi("doSdkPay", type, itemid, itemName, num, money, (short)0, extData, payChannel);
    /// <summary>The list comes to <see cref="getPayListCallback"/>.</summary>
    public static void GetPayList(bool isStrangeRefresh, string category) => Ask<string>("getPayList", isStrangeRefresh, category);
    public static void getOrderList() => callSdkApi("getOrderList");
    public static void getOrderList(string serverId, string roleId) => callSdkApi("getOrderList", serverId, roleId);
    public static void payFeedback(string billNo) => callSdkApi("payFeedback", billNo);
    public static void DealMessage(PLATFORM_DEAL_TYPE type, string mess) => callSdkApi("DealMessage", (int)type, mess);
    public static void GameToPlatformLogout() => callSdkApi("GameToPlatformLogout");
    public static void SetAreaInfo(string areaID, string areaName) => callSdkApi("SetAreaInfo", areaID, areaName);
    /// <summary>
    /// The name goes before the id, the other way round from SetAreaInfo.
    /// </summary>
    public static void SetRoleInfo(string roleName, string roleID) => callSdkApi("SetRoleInfo", roleName, roleID);
    public static void SetGameUnionName(string name) => callSdkApi("SetGameUnionName", name);
    public static void SetGameGoldBalance(int gold) => callSdkApi("SetGameGoldBalance", gold);
    public static int GetPlatformID() => Ask<int>("GetPlatformID");
    public static string GetPlatformName() => Ask<string>("getPlatformName");
    public static string GetEveData() => Ask<string>("getEveData");
    public static string GetClientId() => Ask<string>("getClientId");
    public static void DownloadClientURL() => callSdkApi("OpenDownloadUrl");
    public static void FlurryTotalUI(string uiDefineName) => callSdkApi("FlurryTotal", uiDefineName);
    public static void OpenUrlByBrowser(string url) => callSdkApi("openUrl", url);
    /// <summary>
    /// The address goes first in the call, though it is the last parameter here.
    /// </summary>
    public static void openWebView(int x, int y, int width, int height, string url) => callSdkApi("openWebView", url, x, y, width, height);
    public static void OpenWebView(string url) => callSdkApi("openWebViewActivity", url);
    public static bool ExitGame() => Ask<bool>("ExitGame");

    // ---- answers; they hold tokens, so only their length is logged

    public void LoginSuccess(string msg)
    {
        MyDebug.Log($"LoginSuccessCallback   {msg.Length}");
        // An answer that cannot be read leaves the earlier account and token in place, and
        // LoginCallback is not told.
        if (LooseJson.ReadObject(msg) is not { } data)
        {
            MyDebug.Log("LoginCallback data error");
            return;
        }
        (accountName, accessToken) = (data.Text("userID"), data.Text("token"));
        // The listener gets the two values under other keys: userID becomes loginUserId, and token
        // becomes loginAuthToken.
        LoginCallback?.Invoke(new() { ["loginUserId"] = accountName, ["loginAuthToken"] = accessToken });
    }

    public void LoginCancel(string msg)
    {
        MyDebug.Log($"LoginCancel  {msg.Length}");
        // Cancelling asks for the login again at once, so the player is not left without one.
        Login();
    }

    /// <summary>The player has signed out in the publisher's own window: the game goes back to its first screen.</summary>
    public void PlatformToGameLogout(string msg)
    {
        AppNet.main.ShowSDKLoginView(false);
        MyDebug.Log($"PlatformToGameLogout:{msg.Length}");
        Login();
    }

    public void payCallback(string msg)
    {
        MyDebug.Log($"payCallback   {msg.Length}");
        if (LooseJson.ReadObject(msg) is not { } data)
        {
            MyDebug.Log("payCallback data error");
            return;
        }
        // An answer without a bill number is dropped without a word to PayCallback.
        if (data.Text("billNo").Length == 0) return;
        // The token comes from the last successful login, not from this answer.
        data["access_token"] = accessToken;
        PayCallback?.Invoke(data);
    }

    public void getPayListCallback(string msg) => MyDebug.Log(LooseJson.Read(msg)?.ToJsonString() ?? "");
}
