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
}
