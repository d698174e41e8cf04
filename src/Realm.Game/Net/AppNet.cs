namespace Realm.Game.Net;

/// <summary>The one connection of the program and what belongs to it.</summary>
public static partial class AppNet
{
    public static string ip = "";
    public static int port;
    public static int bitLen;
    public static Main main = new();

    /// <summary>The socket in use; until the first login one that leads nowhere.</summary>
    public static ISocket gameNet = NetFactory.newSocket();

    /// <summary>Sequence number of the last frame. It runs on across sockets and logins.</summary>
    public static int uniq = 99;
}
