namespace Realm.Game.Net;

/// <summary>The states of a connection, and the settings of its log.</summary>
public static class NetParams
{
    public const string LINK_OK = "linkOk";
    public const string LINK_FAIL = "linkFail";
    public const string LINKING = "linking";

    /// <summary>True writes the log of the connection to the console instead.</summary>
    public static void printWay(bool isConsle) => NetLog.printWay = isConsle;
    public static void addLevel(int level) => NetLog.addLevel(level);
    public static void addLevel(string format) => NetLog.addLevel(format);
}
