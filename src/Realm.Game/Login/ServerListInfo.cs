using System.Collections;

namespace Realm.Game.Login;

public delegate void RequestServerInfoCallback(bool result);

/// <summary>Fetches the list of game servers for the login screen, at most once in a while.</summary>
public class ServerListInfo : Component
{
    /// <summary>The servers for tests are listed too.</summary>
    public static bool IsTest;

    public static string ServerListUrl => ""; // TODO
    public static IEnumerator RequestServerInfo(string? baseUrl, RequestServerInfoCallback? callback = null) { yield break; } // TODO
    public void GetServerInfo(bool force) { } // TODO
    public void GetServerStateInfo() => GetServerInfo(false);
    public static void showFailMessage() { } // TODO
}
