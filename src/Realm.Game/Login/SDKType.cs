namespace Realm.Game.Login;

/// <summary>The channel under which this build was published.</summary>
public static class SDKType
{
    /// <summary>The plainest edition.</summary>
    public const string Default = "900000";

    static string? type;

    public static void init(string? sdkType) => type = sdkType;

    /// <summary>Nothing until the start-up has set it.</summary>
    public static string? GetValue() => type;
    public static bool IsInited() => type != null;

    /// <summary>The overseas edition, which has accounts of its own.</summary>
    public static bool IsAndroidEnSDKManager() =>
        type is "_001001" or "_001003" or "_001004" or "_001007" or "_001008" or "_001009" or "_001010" or "_001012" or "_001013";

    public static bool IsFantiSDKManager() => Number is (>= 401 and <= 499) or (>= 290401 and <= 290499);
    public static bool IsAndroidFanSDKManager() => Number is >= 401 and <= 499;
    public static bool IsVersoZip() => Number == 10;
    public static bool Isfnwh() => type == "000200";

    /// <summary>An id that begins with an underscore is no number.</summary>
    static int Number => int.TryParse(type, System.Globalization.NumberStyles.None, null, out int number) ? number : -1;
}
