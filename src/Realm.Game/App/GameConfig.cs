namespace Realm.Game.App;

/// <summary>Switches that the game server sets.</summary>
public static partial class GameConfig
{
    public enum FUNCTION_MODE { NORMAL, TW_CHECK }

    public static FUNCTION_MODE FuncMode;

    /// <summary>Errors are neither captured nor sent to the error service.</summary>
    public static bool NoUploadError;
    public static string? HeadIconSt;
}
