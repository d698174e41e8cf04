namespace Realm.Game.Resources;

public static class ApkUpdateManager
{
    /// <summary>Part of the channel that an install came from; empty where there are no parts.</summary>
    public static string SubChannelId = "";
}
