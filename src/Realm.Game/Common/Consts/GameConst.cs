namespace Realm.Game.Common.Consts;

public static partial class GameConst
{
    public const string SDK_OFFICIAL_ENGLISH_AD = "_001001";
    public const string SDK_OFFICIAL_ENGLISH = "_001003";
    public const string SDK_OFFICIAL_ENGLISH2 = "_001004";
    public const string SDK_OFFICIAL_ENGLISH3 = "_001007";
    public const string SDK_OFFICIAL_ENGLISH4 = "_001008";
    public const string SDK_OFFICIAL_ENGLISH5 = "_001009";
    public const string SDK_ENGLISH_MOB = "_001002";
    public const string SDK_ENGLISH_MOB_SPLIT = "_001005";
    public const string SDK_ENGLISH_MOB_OBB = "_001006";

    // Web services; settings of the deployment, read anew at each use.
    public static string AUTH_HTTP_BASE = "http://127.0.0.1:8000";
    public static string STATIS_HTTP_BASE = "http://127.0.0.1:8001";
    public static string PUSH_BASE_URL = "http://127.0.0.1";
    /// <summary>The publisher's own host for lists of servers, with a slash at its end; empty where there is none.</summary>
    public static string PATCH_HTTP_BASE = "";

    public static string COMMON_AUTH_URL => AUTH_HTTP_BASE + "/auth";
    public static string TEST_MODE_CHECK_URL => AUTH_HTTP_BASE + "/test_mode";
    public static string LOGINED_SERVER_LIST_URL => AUTH_HTTP_BASE + "/myserver";
    public static string LOAD_STEP_URL => STATIS_HTTP_BASE + "/load_step";
    public static string UPLOAD_ERROR_URL => STATIS_HTTP_BASE + "/client_error_msg";
    /// <summary>The page that is shared with friends, with a slash at its end.</summary>
    public static string SHARE_PAGE_URL => AUTH_HTTP_BASE + "/realm/";
    public static string SHARE_IMAGE_URL => SHARE_PAGE_URL + "share.png";
    /// <summary>The publisher's accounts of the overseas edition, with a slash at its end.</summary>
    public static string ACCOUNT_HTTP_BASE => AUTH_HTTP_BASE + "/";
    /// <summary>Signs what is asked there.</summary>
    public static string ACCOUNT_SECRET = "practiceland";
    public static string WEB_LOGIN_URL => AUTH_HTTP_BASE + "/v2.0/luaSDKLogin";
    // What the simulated channel asks.
    public static string STORE_URL => AUTH_HTTP_BASE + "/store/";
    public static string BRIDGE_REPORT_URL => STATIS_HTTP_BASE + "/bridge_report";
    public static string IOS_DEVICETOKEN_UPLOAD_URL => PUSH_BASE_URL + "/api/set_ios_device_token.php";
    public static string GET_PUSH_SETTING_URL => PUSH_BASE_URL + "/api/get_push_setting.php";
    public static string SET_PUSH_SETTING_URL => PUSH_BASE_URL + "/api/set_push_setting.php";
    public static string GET_PUSH_MSG_URL => PUSH_BASE_URL + "/api/get_push_msg.php";

    // The edition is the channel under which the game was published. Most channels are numbers; some are texts that begin
    // with an underscore, and no range of numbers holds those.

    static string? Channel => SDKType.GetValue();

    static bool IsNumber(int from, int to) =>
        int.TryParse(Channel, System.Globalization.NumberStyles.AllowLeadingSign, null, out int number) && number >= from && number <= to;

    public static bool IsVerso() => IsNumber(10, 43);
    public static bool IsHW_a() => IsNumber(401, 403);
    public static bool IsShowChangeUser() => IsVerso() || IsHW_a();
    public static bool IsSimpleVer() => IsNumber(11, 399);
    public static bool IsYueyu() => IsNumber(100000, 100200);
    public static bool IsXinmaZh() => IsNumber(501, 599) || IsNumber(290501, 290599);
    public static bool IsXinmaEn() => IsNumber(1101, 1199) || IsNumber(291101, 291199);
    public static bool IsThai() => IsNumber(2001, 2099) || IsNumber(292001, 292099);

    public static bool IsEnglishVer() => Channel is "_900002" or SDK_OFFICIAL_ENGLISH or SDK_OFFICIAL_ENGLISH2 or SDK_OFFICIAL_ENGLISH3 or
        SDK_OFFICIAL_ENGLISH4 or SDK_OFFICIAL_ENGLISH5 or SDK_OFFICIAL_ENGLISH_AD or SDK_ENGLISH_MOB or
        "_001010" or "_001011" or "_001012" or "_001013";

    public static bool IsEngMob() => Channel is SDK_ENGLISH_MOB or SDK_ENGLISH_MOB_SPLIT or SDK_ENGLISH_MOB_OBB;
    public static bool IsYingYongBao() => Channel is "_000028" or "_000184" or "_000183";
    public static bool IsFenwhistle() => Channel is "000200" or "000220";
    public static bool IsZentraTw() => Channel is "_000401" or "_000402" or "_000403" or "_290401";
    public static bool IsVerso_iOS() => Channel is "200000";
    public static bool IsKorla() => false;
    public static bool IsQuickAndroid() => false;
    public static bool IsQuickWexa() => false;
    public static bool IsFantiVer() => false;
    public static bool IsAndroidKillQuit() => false;

    /// <summary>The code under which buff messages name what a display shows.</summary>
    public static int GetObjType(int type) => type switch
    {
        DisplayType.ROLE => OBJ_TYPE_ROLE,
        DisplayType.MONSTER => OBJ_TYPE_MONSTER,
        DisplayType.PET => OBJ_TYPE_PET,
        DisplayType.FOLLOW => OBJ_TYPE_FOLLOW,
        _ => 0,
    };

    /// <summary>The smallest threshold of an ascending list that is not below the level; the last one when there is none.</summary>
    public static int GetLevelFromList(int level, List<int> lists)
    {
        foreach (int threshold in lists)
            if (threshold >= level) return threshold;
        return lists[^1];
    }
}
