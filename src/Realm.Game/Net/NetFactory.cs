namespace Realm.Game.Net;

public static class NetFactory
{
    /// <summary>How a server is reached; tests put a pipe in memory here.</summary>
    public static Func<string, int, INetLink> OpenLink { get; set; } = (host, port) => new TcpLink(host, port);

    public static ISocket newSocket() => new NetSocket();
}
