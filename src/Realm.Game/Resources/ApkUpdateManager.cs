using System.Collections;

namespace Realm.Game.Resources;

[Unbuilt]
public static class ApkUpdateManager
{
    /// <summary>Part of the channel that an install came from; empty where there are no parts.</summary>
    public static string SubChannelId = "";

    /// <summary>Fetches a new version of the program; a desktop is sent to its page instead.</summary>
    public static IEnumerator DownloadFromHttp() { yield break; }
}
