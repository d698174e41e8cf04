using System.Net.Sockets;
using Realm.Engine.Diagnostics;
using Realm.Game.Net;
using Realm.Practice;
using Realm.Protocol;

namespace Realm;

/// <summary>
/// Where the game plays: the server named on the command line, or a practice world that lives as long as the program.
/// </summary>
sealed class PracticeHome : IDisposable
{
    readonly PracticeServer? server;

    public PracticeHome(CommandLine line)
    {
        if (line.Server is { } given)
        {
            (AppNet.ip, AppNet.port) = given;
            return;
        }
        var world = new PracticeWorld(DateTimeOffset.Now, Path.Combine(line["data"] ?? Stage.DataFolder(), "world"), log: text => Log.Info(text), rules: WorldFiles.Read(line));
        server = new PracticeServer(world);
        (AppNet.ip, AppNet.port) = ("127.0.0.1", server.Port);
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

    public void Dispose() => server?.Dispose();
}
