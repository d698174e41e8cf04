using System.Net.Sockets;
using Realm.Engine.Diagnostics;
using Realm.Game.Common.Consts;
using Realm.Game.Net;
using Realm.Game.Resources.Update;
using Realm.Practice;
using Realm.Protocol;

namespace Realm;

/// <summary>
/// Where the game plays: the server named on the command line, or a practice world that lives as long as the program.
/// </summary>
sealed class PracticeHome : IDisposable
{
    readonly PracticeServer server;

    public PracticeHome(CommandLine line)
    {
        var world = new PracticeWorld(DateTimeOffset.Now, Path.Combine(line["data"] ?? Stage.DataFolder(), "world"), log: text => Log.Info(text), rules: WorldFiles.Read(line));
        server = new PracticeServer(world);
        // Another server is played by its name in our list, unless it has a list of its own.
        if (line.Server is { } given) world.Address = given;
        (AppNet.ip, AppNet.port) = world.Address;
        UseWeb(line["web"]?.TrimEnd('/') ?? $"http://127.0.0.1:{server.WebPort}");
    }

    static void UseWeb(string address)
    {
        GameConst.AUTH_HTTP_BASE = GameConst.STATIS_HTTP_BASE = GameConst.PUSH_BASE_URL = address;
        ClientUpdate2.ServiceAddress = ClientUpdate2.FileServer = address;
    }

    /// <summary>Whether a server with our protocol is there: it answers a heartbeat.</summary>
    public bool Answers()
    {
        try
        {
            using var client = new TcpClient(AppNet.ip, AppNet.port) { ReceiveTimeout = 5000 };
            var stream = client.GetStream();
            stream.Write(Frames.Request(Module_1.write_1_0(), AppNet.uniq, 0));
            var head = new byte[4];
            stream.ReadExactly(head);
            return (head[2], head[3]) == (1, 0);
        }
        catch (Exception error) when (error is IOException or SocketException)
        {
            Log.Error($"server {AppNet.ip}:{AppNet.port}: {error.Message}");
            return false;
        }
    }

    public void Dispose() => server.Dispose();
}
