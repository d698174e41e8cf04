using System.Globalization;

namespace Realm.Game.App;

public enum GOOGLE_PAY_MODE { NORMAL = 1, Contain_Other, ONLY_OTHER }

/// <summary>What the server hides by kind.</summary>
public enum DisplayCloseType { Pet = 1, Mount, Fashion, Sprite, Title, Wing, FightSprit, Halidom }

/// <summary>Switches that the game server sets. They stay from login to login, until it says otherwise.</summary>
public static partial class GameConfig
{
    public enum FUNCTION_MODE { NORMAL, TW_CHECK }

    const int OwnShop = 7000;

    public static int Money_Pay_MODE { get; set; }
    public static GOOGLE_PAY_MODE G_PAY_MODE { get; set; }
    public static FUNCTION_MODE FuncMode;

    /// <summary>The edition that is under review: some buttons are hidden.</summary>
    public static bool IS_BANSHU;
    public static bool QQInviteFriend { get; set; }
    public static string? SandboxPayMode { get; set; }

    /// <summary>Errors are neither captured nor sent to the error service.</summary>
    public static bool NoUploadError;

    public static List<PDisplayClose>? listDisplayClose;
    public static List<ushort>? closeFuncList;

    /// <summary>Stands before the names of custom avatars.</summary>
    public static string? HeadIconSt;

    /// <summary>The store of avatar pictures.</summary>
    public static string AliYun_Key = "", AliYun_Psw = "";
    public static string? AliYun_Bucket, AliYun_endpoint;

    public static void initMoneyMode() => Money_Pay_MODE = OwnShop;

    /// <summary>Applies the entries in their order. One that makes no sense is named and left out.</summary>
    public static void setKeyStringDic(List<PKeyString> item)
    {
        foreach (var entry in item)
        {
            try { Apply(entry.key, entry.val); }
            catch (Exception error) when (error is FormatException or OverflowException)
            {
                MyDebug.LogError($"The server's setting {entry.key} has a value that does not fit");
            }
        }
    }

    static void Apply(uint key, string val)
    {
        int Number() => int.Parse(val, CultureInfo.InvariantCulture);
        switch (key)
        {
            case 2: LoginMode.Instance.roleCreateTime = uint.Parse(val, CultureInfo.InvariantCulture); break;
            case 100: FuncMode = (FUNCTION_MODE)Number(); break;
            case 101: G_PAY_MODE = (GOOGLE_PAY_MODE)Number(); break;
            case 102: IS_BANSHU = Number() == 1; break;
            case 400 when val.Length > 0: LoginMode.Instance.commonAuthKey = val; break;
            case 401: QQInviteFriend = Number() != 0; break;
            case 402: SandboxPayMode = val; break;
            case 403: NoUploadError = Number() != 0; break;
            case 404: AliYun_Key = val; break;
            case 405: AliYun_Psw = val; break;
            case 408: AliYun_Bucket = val; break;
            case 409: AliYun_endpoint = val; break;
            case 410: LoginMode.Instance.ServerUpdateVersion = ushort.Parse(val, CultureInfo.InvariantCulture); break;
            case 411: Money_Pay_MODE = Number(); break;
            // It begins the names of files.
            case 413 when val.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '.') && !val.StartsWith('.'): HeadIconSt = val; break;
            case 413: throw new FormatException();
            case 414: LoginMode.Instance.serverTime = uint.Parse(val, CultureInfo.InvariantCulture); break;
        }
    }

    public static void SetDisplayClose(List<PDisplayClose> list) => listDisplayClose = list;

    public static bool IsDisplayClose(uint id, DisplayCloseType type) =>
        listDisplayClose?.Exists(entry => entry.type == (byte)type && entry.list.Contains(id)) == true;

    public static void SetCloseFunctions(List<ushort> list)
    {
        closeFuncList = list;
        ActivityMode.Instance.DataUpdate(ActivityMode.CLOSE_FUN_CHANGED);
    }

    public static bool isFuncOpen(int func_id) => closeFuncList?.Contains((ushort)func_id) != true || func_id != (ushort)func_id;
}
