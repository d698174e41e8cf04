/*
 * Keeps who is signing in, which server is chosen and which roles the account has there, and turns
 * that state into authentication addresses and login packets. The channel's answer arrives through
 * UpdateLoginInfo or UpdateQQLoginInfo, and CommonAuthUrl is built from it. SetCommonAuthInfo then
 * stores the confirmed account and key, which LoginedServerListUrl and getRoleList send on, so it
 * has to run before them where authentication is used. Roles put into LoginInfos are sorted, and
 * selectIndex picks one of them. Changes of server and removals of roles are announced through
 * DataUpdate.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Realm.Game.Login;

/// <summary>Who the player is for the channel and for the game server, the chosen server, and the account's roles there.</summary>
public class LoginMode : BaseMode<LoginMode>
{
    public const int UPDATE_SERVER = 1;
    public const int UPDATE_ACCOUNT = 2;                // raised on the list of servers
    public const int UPDATE_DELLOGINROLE = 16;

    /// <summary>A way to play that only scripts switch on.</summary>
    public static bool IsAttention;

    public bool IsOpenLoginView;
    /// <summary>
    /// Read by position, and what a position holds depends on the edition, so gaps must stay as
    /// empty strings instead of being dropped.
    /// </summary>
    public List<string> ChannelInfo = [];
    public bool isServerUserName;
    public string commonAuthKey = "";
    public string areaId = "";
    /// <summary>
    /// A place in the sorted loginInfos. A place outside the array makes Selected null instead of
    /// throwing.
    /// </summary>
    public int selectIndex;
    public ushort ServerUpdateVersion;
    public string user_id = "", inner_extra = "";
    public uint roleCreateTime;
    public uint serverTime;                             // when the server opened, Unix seconds
    public string serverName = "";
    public bool IsReLoginAccount;

    /// <summary>
    /// _fcm goes into the address as a full number but is cast to a byte in getRoleList, so only 0
    /// to 255 arrive there unchanged.
    /// </summary>
    int _serverId, _fcm;
    /// <summary>
    /// _timestamp stays text as the channel gave it; getRoleList parses it and sends 0 when that
    /// fails.
    /// </summary>
    string _targetServer = "", _timestamp = "0";
    string _qqPayToken = "", _qqPf = "", _qqPfKey = "", _qqPlat = "", _qqMid = "";
    PLoginInfo[]? loginInfos = [];

    public string platformName { get; set; } = "ios";
    public string Suid { get; set; } = "";
    public string VerifyToken { get; set; } = "";
    public string userName { get; set; } = "";
    public int LogInNum { get; set; }
    public bool loginSuc { get; set; }
    public string Ip { get; set; } = "";
    public int Port { get; set; }
    public bool PaymentOpened { get; set; }
    public byte Time_zone { get; set; }

    public int serverId
    {
        get => _serverId;
        set
        {
            // Stored before DataUpdate so that listeners read the new server. Setting the same
            // value again still saves and announces it.
            _serverId = value;
            LocalVarManager.SetInt(LocalVarConst.LOGIN_SERVER, value);
            DataUpdate(UPDATE_SERVER);
        }
    }

    /// <summary>The account's roles on the chosen server, the last one played first.</summary>
    public PLoginInfo[]? LoginInfos
    {
        get => loginInfos;
        set
        {
            loginInfos = value;
            // The result of the sort is not taken, so the order changes in the array the caller
            // passed in. Times 10, 30, 20 become 30, 20, 10. selectIndex is left alone and may now
            // mean another role.
            if (value != null) value.StableSort(SortByTime);
        }
    }

    /// <summary>The chosen role; nothing when the account has none.</summary>
    public PLoginInfo? Selected => loginInfos?.ElementAtOrDefault(selectIndex);

    /// <summary>Today's number since the server opened; the first day is 1.</summary>
    public int serverOpenedDay => TimeUtil.GetDays(serverTime);

    public string PayExtentInfo => ChannelInfo.FirstOrDefault() ?? "";

    // ---- addresses

    /// <summary>Where the account is confirmed; empty where the player types any name.</summary>
    public string CommonAuthUrl => AppStart.IsDebug() ? "" : GameConst.COMMON_AUTH_URL + "?" + Query(
        [("accname", Suid), ("platform", platformName), ("token", VerifyToken), ("fcm", _fcm.ToString(CultureInfo.InvariantCulture)), .. EditionQuery()]);

    IEnumerable<(string, string)> EditionQuery()
    {
        // Places count from 1. With two entries, Info(2) gives the second and Info(3) gives an
        // empty string.
        string Info(int place) => ChannelInfo.ElementAtOrDefault(place - 1) ?? "";
        // The first edition that matches decides. The first case takes its values from the fields
        // set by UpdateQQLoginInfo, the others from ChannelInfo.
        return GameConst.IsYingYongBao() ? [("paytoken", _qqPayToken), ("pfs", _qqPf), ("pfkey", _qqPfKey), ("pfinternal", _qqPlat)]
            : GameConst.IsFantiVer() ? [("openuid", Info(1)), ("nickname", Info(2)), ("sex", Info(3)), ("timestamp", Info(4))]
            : GameConst.IsFenwhistle() || GameConst.IsKorla() ? [("other", Info(1))]
            : GameConst.IsVerso() ? [("openuid", Info(1)), ("other", Info(2)), ("other2", Info(3)), ("o3", Info(4)), ("o4", Info(5)), ("o5", Info(6))]
            : [];
    }

    /// <summary>
    /// The token here is the key from SetCommonAuthInfo, whereas CommonAuthUrl sends the channel's
    /// VerifyToken.
    /// </summary>
    public string LoginedServerListUrl => GameConst.LOGINED_SERVER_LIST_URL + "?cmd=get&" + Query([("token", commonAuthKey), ("accname", Suid), ("platform", platformName)]);

    /// <summary>
    /// Values are escaped, keys go in as they are: ("token", "a&amp;b") becomes token=a%26b. No
    /// leading ? or &amp; is added, so callers place it.
    /// </summary>
    static string Query(IEnumerable<(string Key, string Value)> pairs) =>
        string.Join('&', pairs.Select(pair => $"{pair.Key}={Uri.EscapeDataString(pair.Value)}"));

    /// <summary>
    /// The message is joined on unchanged, so the caller must escape it and begin it with &amp;.
    /// </summary>
    public string UploadErrUrl(string msg) => AppStart.IsDebug() ? "" : GameConst.UPLOAD_ERROR_URL + "?cmd=set" + msg;

    public string GetSoundGetUrl(string url, string token, string sound_id) =>
        $"{url}?{Query([("accname", MeVo.instance.accountName ?? ""), ("token", token)])}&cmd=get&{Query([("sound_id", sound_id)])}";

    public string GetSoundPostUrl(string url, string token, byte chatType, ulong guildId, uint teamId, string privateName) =>
        $"{url}?{Query([("accname", MeVo.instance.accountName ?? ""), ("token", token)])}&cmd=add&type={chatType}&role_id={MeVo.instance.Id}";

    // ---- what the channel and the authentication say

    public void UpdateLoginInfo(string suid, string verifyToken, string platformName, string timestamp, string targetServer)
    {
        this.platformName = platformName;
        _timestamp = timestamp;
        // Compared before Suid is overwritten below. The flag is only raised here, and as Suid
        // starts empty, the first account that comes in raises it too.
        if (Suid != suid) IsReLoginAccount = true;
        (VerifyToken, Suid, _targetServer) = (verifyToken, suid, targetServer);
    }

    public void UpdateQQLoginInfo(string suid, string verifyToken, string platformName, string timestamp, string targetServer,
        string qqPayToken, string qqPf, string qqPfKey, string pfInternal, string mid)
    {
        UpdateLoginInfo(suid, verifyToken, platformName, timestamp, targetServer);
        (_qqPayToken, _qqPf, _qqPfKey, _qqPlat, _qqMid) = (qqPayToken, qqPf, qqPfKey, pfInternal, mid);
    }

    public void UpdateLoginChannelInfo(JsonNode? data)
    {
        // Anything but an array, null included, leaves the earlier ChannelInfo in place.
        if (data is not JsonArray entries) return;
        // A null entry becomes an empty string so that later entries keep their places.
        ChannelInfo = [.. entries.Select(entry => entry?.ToString() ?? "")];
        if (GameConst.IsFenwhistle() && ChannelInfo.Count > 1) areaId = ChannelInfo[1];
    }

    public void UpdateLoginChannelInfo(string data)
    {
        if (data.Length == 0) return;
        // Empty pieces are kept: "a,,c" gives three entries, and c stays in third place.
        ChannelInfo = [.. data.Split(',')];
        if (GameConst.IsKorla() && ChannelInfo.Count > 1) areaId = ChannelInfo[1];
    }

    public void SetCommonAuthInfo(string accName, int fcm, string authKey, List<string>? channelInfo)
    {
        (commonAuthKey, Suid, _fcm) = (authKey, accName, fcm);
        // A null or empty list keeps what the channel reported earlier.
        if (channelInfo is { Count: > 0 }) ChannelInfo = channelInfo;
    }

    /// <summary>The account without the platform that the server puts before it.</summary>
    public string GetAccountName(string serverAccountName) =>
        serverAccountName.StartsWith(platformName + "_", StringComparison.Ordinal) ? serverAccountName[(platformName.Length + 1)..] : serverAccountName;

    /// <summary>
    /// Raising the flag makes getRoleList send this name instead of Suid, until Clear lowers it.
    /// </summary>
    public void SetUserNameByServer(string name) => (userName, isServerUserName) = (name, true);

    // ---- requests

    public void SendClientInfo() => Send(Module_1.write_1_6(Platform.Machine.System, "2.3.4", Platform.Machine.Model, Platform.Machine.Id,
        $"{Platform.Window.Width}*{Platform.Window.Height}", Word("LoginMode_200"), "wifi", platformName, (uint)serverId));

    public void PrepareTestLogin() { }

    /// <summary>Asks for the account's roles on the server, and so signs in to it.</summary>
    public void getRoleList()
    {
        PrepareTestLogin();
        // Debug builds ignore the token here, so three cases remain: debug, a channel login with a
        // token, and one without.
        bool debug = AppStart.IsDebug(), hasToken = !debug && VerifyToken.Length > 0, store = GameConst.IsYingYongBao();
        // Without a token the SDK's type replaces platformName for good, which also changes later
        // addresses and the prefix that GetAccountName cuts off. With no SDK the old name stays.
        if (!debug && !hasToken) platformName = SDKManager.instance?.SDKType ?? platformName;
        if (debug) user_id = userName;
        List<string> channel = !hasToken ? store ? ["aaaa", "aaaa", "aaaa", "aaaa"] : []
            : store ? [_qqPayToken, _qqPf, _qqPfKey, _qqPlat] : [.. ChannelInfo];
        // Without debug or a token this is 0, and so it is for text that is no number or is beyond
        // the range of uint.
        uint timestamp = (debug || hasToken) && uint.TryParse(_timestamp, CultureInfo.InvariantCulture, out uint given) ? given : 0;
        Send(Module_1.write_1_1(debug || isServerUserName ? userName : Suid, commonAuthKey, (byte)_fcm, platformName,
            debug || hasToken ? VerifyToken : "", timestamp, channel, ServerUpdateVersion));
    }

    public void createRole(int job, int sex, uint hat, uint hairId, uint glasses, uint mouth, uint headId, string roleName)
    {
        Send(Module_1.write_1_3(roleName, (byte)job, (byte)sex, hat, hairId, glasses, mouth, headId, (uint)serverId, ""));
        // Reported right after sending, without looking at the server's answer.
        TalkingDataAPI.tkCreateRole(userName, serverId.ToString(CultureInfo.InvariantCulture), roleName);
    }

    /// <summary>
    /// Changes only the local list and sends no request. An id that is not in the list still resets
    /// the choice and raises the update.
    /// </summary>
    public void DelLoginRole(ulong delUID)
    {
        if (loginInfos == null) return;
        LoginInfos = [.. loginInfos.Where(role => role.id != delUID)];
        // Place 0 is the most recently played role that is left. List and index are both set
        // before listeners are told.
        selectIndex = 0;
        DataUpdate(UPDATE_DELLOGINROLE);
    }

    // ---- small things

    /// <summary>Counts one more login: "day.count" as it was, and as it is to be kept.</summary>
    public string GetLoginNumOnDate(string oldDate)
    {
        string[] parts = oldDate.Split('.');
        var today = TimeUtil.GetTime((uint)ServerTime.Instance.Timestamp);
        // Months are 31 apart, so no two dates of a year share a number: 5 March is 3 * 31 + 5 =
        // 98. On that day "98.2" gives "98.3", and on 6 March it gives "99.1". The year plays no
        // part.
        int day = today.Month * 31 + today.Day;
        // A damaged value counts as none.
        LogInNum = parts.Length == 2 && int.TryParse(parts[0], CultureInfo.InvariantCulture, out int then) && then == day && int.TryParse(parts[1], CultureInfo.InvariantCulture, out int count) ? count + 1 : 1;
        return string.Create(CultureInfo.InvariantCulture, $"{day}.{LogInNum}");
    }

    /// <summary>
    /// The operands are swapped to put later times first: for a = 100 and b = 200 the result is
    /// positive, so b comes before a.
    /// </summary>
    public int SortByTime(PLoginInfo a, PLoginInfo b) => b.lastLoginTime.CompareTo(a.lastLoginTime);

    public string base64_encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

#pragma warning disable CA5351 // the other side expects this sum
    /// <summary>
    /// A one-way digest, despite the name: 32 lowercase hex digits that cannot be turned back into
    /// the text.
    /// </summary>
    public string Encrypt(string strPwd) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(strPwd)));
#pragma warning restore CA5351

    /// <summary>Keeps the account; the next login chooses its server anew.</summary>
    public override void Clear()
    {
        isServerUserName = loginSuc = false;
        // Written to the field, not the property, so the server number kept by LocalVarManager
        // survives and no UPDATE_SERVER is raised.
        _serverId = 0;
    }
}
