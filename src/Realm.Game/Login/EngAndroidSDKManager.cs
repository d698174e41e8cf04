/*
 * Signs players in through a web service of accounts, or through the social network, and hands the
 * resulting id to the game. SDKLogin keeps the game's callback and opens EngLoginView, whose
 * buttons come back to the Call...Api methods here. Those run through Call, which shows progress
 * and sorts out failures, and Send, which signs and posts the request. A successful sign-in stores
 * the account in userid and IsFacebook before Tell invokes the callback, and later reports to the
 * service read the same two fields. Payments, sharing and tips go out through the bridge's CallSdk
 * and CallSdkApi.
 */
using System.Collections;
using System.Globalization;
using System.Text.Json.Nodes;

namespace Realm.Game.Login;

/// <summary>
/// The channel of the overseas edition. The publisher keeps the accounts itself, in a service of its own; store, share and the social
/// network lie behind the bridge.
/// </summary>
public class EngAndroidSDKManager : BridgedSDKManager
{
    public const string UTILS_JAVA_CLASS = "com.kuzt.game.Utils";
    public const string SDK_IMP_JAVA_CLASS = "com.kuzt.game.sdks.GameSDKEnOfficial";
    public const int TAG_FBSHARE = 5;

    const string UserKey = "EngUserName", PasswordKey = "EngPassword", HasLeftKey = "Google_Play_Has_Logout";
    const float Patience = 20;

    /// <summary>Who is signed in, for the account service.</summary>
    public string userid = "unknown";

    /// <summary>The player came through the social network.</summary>
    public bool IsFacebook;

    /// <summary>
    /// The action is both part of the address and the last part of the signature that Send makes,
    /// so a name changed here alone would no longer match its key.
    /// </summary>
    static string Api(string action) => $"{GameConst.ACCOUNT_HTTP_BASE}api.php?c=vireq&a={action}";

    public string API_LOGIN_URL => Api("login");
    public string API_FAST_LOGIN_URL => Api("quickRegister");
    public string API_REGISTER_URL => Api("register");
    public string API_CHG_PSW_URL => Api("changePwd");
    public string API_CHOOSE_SERVER_URL => Api("chooseServer");
    public string API_CREATE_ROLE_URL => Api("createRole");
    public string API_BIND_USER_URL => Api("bindUser");

    public static EngAndroidSDKManager? GetInstance() => instance as EngAndroidSDKManager;

    // ---- what the game asks of any channel

    public override void SDKLogin(SDKLoginData loginData, SDK_LoginCallback callback)
    {
        // Nothing is answered yet when this method returns: the callback is kept until Tell
        // invokes it, after the player has finished with the login screen.
        _loginCallback = callback;
        OpenLoginView();
    }

    public override void SDKPay(SDKPayData payData)
    {
        // The amount travels as text in the invariant culture, so that a machine with a decimal
        // comma still writes 4.99 and not 4,99.
        var order = new JsonObject
        {
            ["serverId"] = payData.serverId, ["serverName"] = payData.serverName, ["roleId"] = payData.roleId, ["roleName"] = payData.roleName,
            ["amount"] = payData.amount.ToString(CultureInfo.InvariantCulture), ["productNum"] = payData.productNum,
            ["productName"] = payData.productName, ["zoneId"] = payData.zoneId, ["goodsCode"] = payData.productId, ["channel"] = payData.channel,
        };
        // The two extra values are left out when null, so the receiver sees no such key instead of
        // a key with a null.
        if (payData.extInfo != null) order["extInfo"] = payData.extInfo;
        if (payData.extInfo2 != null) order["extInfo2"] = payData.extInfo2;
        CallSdk("pay", order.ToJsonString());
    }

    public override void SDKUserCenter()
    {
        // Only an account of the social network is logged out first. In both cases the login
        // screen follows, where the player can choose another account.
        if (IsFacebook) SDKLogout();
        OpenLoginView();
    }

    public override void SDKSetUId(string Uid) => MyDebug.Log("setUId:" + Uid);

    public override void SDKRoleCreate(string data)
    {
        // Text that cannot be read as an object sends nothing. A missing server number goes out as
        // 0.
        if (LooseJson.ReadObject(data) is { } role) CallCreateRoleApi(role.Number("serverId") ?? 0, role.Text("roleName"));
    }

    public override void SDKLoginStastic(string data)
    {
        if (LooseJson.ReadObject(data) is { } server) CallChooseServerApi(server.Number("serverId") ?? 0);
    }

    /// <param name="url">The page and its picture, parted by a bar.</param>
    public override void MyShare(string title, string url, string content)
    {
        // At least two parts are needed, and a text without a bar shares nothing. From "page|pic"
        // the bridge gets title, pic, page, content: the picture goes before the page, the reverse
        // of their order in the text.
        if (url.Split('|') is [var page, var picture, ..]) CallSdkApi("MyShare", SDK_IMP_JAVA_CLASS, title, picture, page, content);
    }

    // ---- what only this edition has

    public void FacebookLogin() => CallSdk("login");
    public void CompleteTutorial() => CallSdkApi("completeTutorial", SDK_IMP_JAVA_CLASS);

    /// <summary>Has the store name the purchases that the game has not taken yet, each as a payment.</summary>
    public void QueryInventory() => CallSdkApi("queryInventory", SDK_IMP_JAVA_CLASS);

    /// <summary>Once for each installation.</summary>
    public void FirstLogout()
    {
        // The mark lies in the preferences and not in a field, so a restart of the game does not
        // report the first logout again.
        if (Platform.Preferences.GetInt(HasLeftKey) != 0) return;
        CallSdkApi("firstLogout", SDK_IMP_JAVA_CLASS);
        Platform.Preferences.Set(HasLeftKey, 1);
    }

    public void StartProgress(string msg) => CallSdkApi("startProgress", UTILS_JAVA_CLASS, msg);
    public void DimssProgress() => CallSdkApi("dimssProgress", UTILS_JAVA_CLASS);
    public void ShowTip(string tip) => CallSdkApi("showTip", UTILS_JAVA_CLASS, tip);

    [TextKeys("EngAndroidSDKManager_", 1, LastCode)]
    public void ShowCodeTip(int code)
    {
        // The number picks the text: code 3 shows EngAndroidSDKManager_3. A code below 1 or above
        // LastCode shows nothing, so a new text needs LastCode raised with it.
        if (code is >= 1 and <= LastCode) ShowTip(LanguageManager.GetWord("EngAndroidSDKManager_" + code));
    }
    const int LastCode = 25;

    /// <summary>The screen is there, or comes.</summary>
    public void OpenLoginView()
    {
        // An open screen is left as it is, so a second request for a login does not wipe what the
        // player has typed.
        if (EngLoginView.Instance.IsOpen()) return;
        EngLoginView.Instance.closeView();
        Platform.Tasks.Start(ShowLoginView());
    }

    IEnumerator ShowLoginView() => EngLoginView.Instance.Load();

    // ---- the last account

    /// <summary>An empty value leaves the old one.</summary>
    public void SaveLastAccount(string name, string password)
    {
        // Each value is kept on its own: a change of password passes an empty name and so replaces
        // the password alone. The name is stored plainly, the password through SetSecret.
        if (name.Length > 0) Platform.Preferences.Set(UserKey, name);
        if (password.Length > 0) Platform.Preferences.SetSecret(PasswordKey, password);
    }

    public void GetLastAccount(out string username, out string password) =>
        (username, password) = (Platform.Preferences.GetString(UserKey), Platform.Preferences.GetSecret(PasswordKey));

    // ---- the account service

    static readonly string[] signedByNameToo = ["login", "register", "bindUser"];

    public static string? GetMd5Hash(string? input) => input == null ? null : GameUtils.GetMD5FromString(input);

    /// <summary>
    /// Enter runs only for an answer with code 0 and an id. The typed name and password are
    /// therefore remembered only once the service has accepted them.
    /// </summary>
    public void CallLoginApi(string username, string password) =>
        Call("login", [new("uName", username), new("uPwd", password)], Word("EngAndroidSDKManager.LoginFails"), answer =>
        {
            ShowTip(Word("EngAndroidSDKManager.LoggedIn"));
            Enter(answer, username, password);
        });

    /// <summary>An account that knows this device alone; the player may give it a name next.</summary>
    public void CallFastLoginApi(string imei) =>
        Call("quickRegister", [new("IMEI", imei)], Word("EngAndroidSDKManager.FastLoginFails"), answer =>
        {
            // The account is taken but neither saved nor reported to the game. The callback waits
            // until the player has refused a name in the tip, closed the register panel, or bound
            // a name.
            Take(answer);
            EngLoginView.Instance.ShowBindTip();
        });

    public void CallRegisterApi(string username, string password) =>
        Call("register", [new("uName", username), new("uPwd", password)], Word("EngAndroidSDKManager.RegisterFails"), answer =>
        {
            ShowTip(Word("EngAndroidSDKManager.Registered"));
            Enter(answer, username, password);
            // Reported after Enter, and only for a newly made account; giving a name to a device
            // account through bindUser does not count as a registration.
            CallSdkApi("completeRegistration", SDK_IMP_JAVA_CLASS);
        });

    /// <summary>
    /// The uid of the present account goes along, so userid must already be set by the fast login.
    /// Enter then takes the id from the answer and saves the new name with its password.
    /// </summary>
    public void CallBindUserApi(string username, string password) =>
        Call("bindUser", [new("uid", userid), new("uName", username), new("uPwd", password)], Word("EngAndroidSDKManager.BindFails"), answer =>
        {
            ShowTip(Word("EngAndroidSDKManager.Bound"));
            Enter(answer, username, password);
        });

    public void CallChgPswApi(string oldPassword, string newPassword) =>
        Call("changePwd", [new("uid", userid), new("uOldPwd", oldPassword), new("uNewPwd", newPassword)], Word("EngAndroidSDKManager.ChangeFails"), _ =>
        {
            // The empty name leaves the stored one. The answer is not read here, which is why Call
            // accepts a changePwd answer without an id.
            SaveLastAccount("", newPassword);
            ShowTip(Word("EngAndroidSDKManager.Changed"));
        });

    /// <summary>
    /// A report only: no callback reads the reply, and a patience of 0 means no time-out. uType
    /// tells the service whether userid belongs to the social network or to its own accounts.
    /// </summary>
    public void CallChooseServerApi(int serverId) => Send("chooseServer", [new("uid", userid), new("uType", Network), new("serverID", serverId)], null, 0);

    public void CallCreateRoleApi(int serverId, string roleName) =>
        Send("createRole", [new("uid", userid), new("uType", Network), new("serverID", serverId), new("roleName", roleName)], null, 0);

    string Network => IsFacebook ? "fb" : "";

    /// <summary>
    /// Runs one request that the player waits for. An empty reply shows the given failure text,
    /// code 7 shows the tip with number 7, and code 0 with an id runs done. Code 0 without an id
    /// counts as a failure, except for changePwd.
    /// </summary>
    void Call(string action, KeyValuePair<string, JsonNode?>[] values, string failure, Action<JsonObject> done)
    {
        StartProgress(Word("EngAndroidSDKManager.Processing"));
        Send(action, values, reply =>
        {
            // The progress sign goes first, before any branch, so that no outcome leaves it
            // standing over the screen.
            DimssProgress();
            if (reply.Length == 0)
            {
                ShowTip(failure);
                return;
            }
            if (LooseJson.ReadObject(reply) is not { } answer) return;
            // Stays null when the answer has no readable code, which is treated as a failure and
            // not as the 0 of success.
            int? code = answer.Number("code");
            // Not the answer itself: it names the account.
            MyDebug.Log($"{action}Result:{code},{_loginCallback != null}");
            // Without a number all players would share one account.
            if (code == null || code == 0 && action != "changePwd" && answer.Number("id") == null) ShowTip(failure);
            else if (code != 0) ShowCodeTip(code.Value);
            else done(answer);
        }, Patience);
    }

    /// <summary>
    /// Adds time stamp and key to the values and posts them as one form field named json. The key
    /// is the MD5 of name, time stamp, secret and action in that order: a login of "ann" at
    /// 1700000000 hashes "ann1700000000", then the secret, then "login".
    /// </summary>
    void Send(string action, KeyValuePair<string, JsonNode?>[] values, RequestCommonAuthCallback? callback, float patience)
    {
        // Read once and used twice: the number in the data and the one inside the key have to be
        // the same, or the key could not be recomputed from the data.
        int timeStamp = (int)AppStart.getLocalTimestamp();
        var data = new JsonObject(values);
        // Only the listed actions sign the name. For the others this part is empty, even where, as
        // in createRole, a role name is sent.
        string signedName = signedByNameToo.Contains(action) ? data.Text("uName") : "";
        data["timeStamp"] = timeStamp;
        data["key"] = GetMd5Hash(signedName + timeStamp.ToString(CultureInfo.InvariantCulture) + GameConst.ACCOUNT_SECRET + action);
        // A logout must not leave the sign of something that is on its way.
        Platform.Tasks.Start(LoginControl.Instance.HttpRequestPost(Api(action), ["json"], [data.ToJsonString()], callback, patience));
    }

    /// <summary>
    /// Clears the mark of the social network together with setting the id; otherwise the next
    /// report would send this account with the type "fb".
    /// </summary>
    void Take(JsonObject answer) => (userid, IsFacebook) = (answer.Text("id"), false);

    /// <summary>
    /// The order matters: CallLoginCallback reports userid, so the answer has to be taken first.
    /// </summary>
    void Enter(JsonObject answer, string username, string password)
    {
        Take(answer);
        SaveLastAccount(username, password);
        CallLoginCallback();
    }

    // ---- telling the game

    public void CallLoginCallback()
    {
        // The token stays empty for accounts of this service; only the social network supplies
        // one. Without a kept callback Tell does nothing.
        MyDebug.Log("englogincallback:" + userid);
        Tell(userid, "");
    }

    // An account and its token stand twice: the game reads the second pair, scripts may know the first.
    void Tell(string id, string token) => _loginCallback?.Invoke(new()
    {
        ["loginUserId"] = id, ["loginAuthToken"] = token, ["userid"] = id, ["token"] = token,
    });

    /// <summary>The social network answers with id and token, parted by the first underscore.</summary>
    protected override void LoginAnswered(string payload)
    {
        // Needs an underscore: "123" alone is dropped and the player stays on the login screen.
        // "123_ab_cd" gives three parts, of which the first becomes the id, while MergeArray gets
        // the whole array to make the token. This account is not saved as the last one.
        string[] parts = payload.Split('_');
        if (parts.Length < 2) return;
        (userid, IsFacebook) = (parts[0], true);
        MyDebug.Log("user_id:" + userid);
        Tell(userid, MergeArray(parts));
    }
}
