using System.Net.Sockets;
using System.Runtime.InteropServices;
using Realm.Practice;
using Realm.Practice.Saving;

namespace Realm;

/// <summary>Where a practice world answers on this machine; 0 is any free port.</summary>
readonly record struct WorldPorts(int Game, int Web);

/// <summary>A practice world that runs in this program. It is saved when the program ends, also by a signal from outside.</summary>
sealed class WorldHost : IDisposable
{
    const string PortsFile = "ports.txt";
    static readonly TimeSpan TimeToAnswer = TimeSpan.FromSeconds(3);

    readonly SavedWorld? saved;
    readonly PosixSignalRegistration[] signals;
    readonly Lock ending = new();
    bool ended;

    WorldHost(PracticeWorld world, SavedWorld? saved, WorldPorts wanted, bool ownClock)
    {
        (World, this.saved) = (world, saved);
        try { Server = new PracticeServer(world, wanted.Game, wanted.Web, ownClock); }
        catch (Exception taken) when (taken is SocketException or IOException) { Server = new PracticeServer(world, ownClock: ownClock); }
        // The signal then takes its course, so this holds even for a game that hangs.
        signals = [.. new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP }
            .Select(signal => PosixSignalRegistration.Create(signal, _ => End()))];
    }

    public PracticeWorld World { get; }
    public PracticeServer Server { get; }
    public WorldPorts Ports => new(Server.Port, Server.WebPort);
    public Recovery? Recovery => saved?.Recovery;

    /// <summary>It has ended, and its last changes could not be saved.</summary>
    public bool LostChanges => saved?.Unsaved != null;

    public static WorldHost InMemory(Func<PracticeStore, PracticeWorld> make, bool ownClock) => new(make(new()), null, default, ownClock);

    /// <summary>Runs the world of a folder; none while another program does.</summary>
    /// <param name="wanted">If they are taken, any others will do.</param>
    public static WorldHost? TryStart(string folder, Func<PracticeStore, PracticeWorld> make,
        WorldPorts wanted = default, bool ownClock = true)
    {
        if (SavedWorld.TryOpen(folder, make) is not { } saved) return null;
        // The same address as last time: the news, which name it, are then no new ones.
        if (wanted == default && Noted(folder) is { } last) wanted = last;
        var host = new WorldHost(saved.World, saved, wanted, ownClock);
        try { File.WriteAllText(Path.Combine(folder, PortsFile), $"{host.Ports.Game} {host.Ports.Web}\n"); }
        catch
        {
            host.Dispose();
            throw;
        }
        return host;
    }

    /// <summary>Where the program answers that runs the world of a folder; none while it is still starting, or already ending.</summary>
    public static WorldPorts? Find(string folder)
    {
        if (Noted(folder) is not { } ports) return null;
        try
        {
            // The file may be from the run before, and a frozen program still takes connections: only an answer counts.
            using var client = new HttpClient { Timeout = TimeToAnswer };
            client.Send(new(HttpMethod.Get, $"http://127.0.0.1:{ports.Web}/")).Dispose();
            return ports;
        }
        catch (Exception silence) when (silence is HttpRequestException or TaskCanceledException) { return null; }
    }

    static WorldPorts? Noted(string folder)
    {
        try
        {
            return File.ReadAllText(Path.Combine(folder, PortsFile)).Split() is [var first, var second, ""]
                && ushort.TryParse(first, out ushort game) && ushort.TryParse(second, out ushort web) ? new(game, web) : null;
        }
        catch (IOException) { return null; }
    }

    /// <summary>Gives the world an order, as its console does.</summary>
    public string Order(string line) => Server.Run(() => World.Console.Run(line)).Result;

    public void Dispose()
    {
        End();
        foreach (var signal in signals) signal.Dispose();
    }

    void End()
    {
        lock (ending)
        {
            if (ended) return;
            ended = true;
            Server.Dispose();
            saved?.Dispose();
            if (saved?.Unsaved is { } reason) Console.Error.WriteLine($"realm: the last changes could not be saved: {reason}");
        }
    }
}
