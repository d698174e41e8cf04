using System.Diagnostics;
using Realm.Commands;
using Realm.Engine.Diagnostics;
using Realm.Engine.Resources;
using Realm.Game.Common.Consts;
using Realm.Game.Net;
using Realm.Game.Resources.Update;
using Realm.Journeys;
using Realm.Practice;
using Realm.Practice.Saving;

namespace Realm;

/// <summary>
/// Where the game plays: the server named on the command line, or the practice world of its data folder. If another program runs
/// that world already, the game joins it there, and takes it over when the other one ends.
/// </summary>
sealed class PracticeHome : IHome
{
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.2), TimeToJoin = TimeSpan.FromSeconds(10);

    readonly CommandLine line;
    readonly CancellationTokenSource leaving = new();
    readonly Task heir = Task.CompletedTask;
    readonly (string Host, int Port) game;
    readonly string web;
    WorldHost? host;

    /// <param name="folder">Where its characters are kept, below the data.</param>
    /// <param name="ownClock">Otherwise its time passes with the frames of the game.</param>
    /// <param name="notices">Is told what the player must know about saving.</param>
    public PracticeHome(CommandLine line, string folder = "world", bool ownClock = true, Notices? notices = null)
    {
        (this.line, Notices) = (line, notices);
        var server = line.Get(PlayCommand.Server);
        // For another server our world only makes the list of servers, and has nothing to keep.
        if (server != null) host = WorldHost.InMemory(Make, ownClock);
        string path = Path.Combine(line.Data, folder);
        var ports = host?.Ports ?? StartOrJoin(path, ownClock);
        if (host == null) heir = Task.Run(() => Inherit(path, ports));
        if (server != null) host!.World.Address = server.Value;
        game = server ?? ("127.0.0.1", ports.Game);
        web = line.Get(PlayCommand.Web)?.TrimEnd('/') ?? $"http://127.0.0.1:{ports.Web}";
    }

    /// <summary>Tells the game that it plays here. Unlike the world, which any thread can build, the game must hear it on its own.</summary>
    public PracticeHome Invite()
    {
        (AppNet.ip, AppNet.port) = game;
        GameConst.AUTH_HTTP_BASE = GameConst.STATIS_HTTP_BASE = GameConst.PUSH_BASE_URL = web;
        ClientUpdate2.ServiceAddress = ClientUpdate2.FileServer = web;
        // Without a line the web server sleeps until another program wants something.
        if (host?.Server is { } own) WebRequest.Neighbour = call => MemoryHome.Page(own, call);
        return this;
    }

    Notices? Notices { get; }

    /// <summary>It has ended, and its last changes could not be saved.</summary>
    public bool LostChanges => host is { LostChanges: true };

    PracticeWorld Make(PracticeStore store)
    {
        store.TroubleChanged += reason => Notices?.SavingChanged(reason);
        var world = new PracticeWorld(DateTimeOffset.Now, store, log: text => Log.Info(text), rules: WorldFiles.Read(line));
        world.Files = line.Content;
        // Who skips the login windows wants to be in the world at once.
        (world.TellsStory, world.SkipsOpening) = (true, line.Get(PlayCommand.Hero) != null);
        if (line.Seed is { } seed) world.Chance = new Random(seed);
        return world;
    }

    WorldPorts StartOrJoin(string folder, bool ownClock)
    {
        for (var waiting = Stopwatch.StartNew(); waiting.Elapsed < TimeToJoin; Thread.Sleep(Pause))
        {
            if (TryStart(folder, default, ownClock)) return host!.Ports;
            // Whoever sets the world's clock cannot be a guest.
            if (!ownClock) throw new IOException($"Another game is using {folder}. Close it first.");
            if (WorldHost.Find(folder) is { } ports) return ports;
        }
        throw new IOException($"Another game is using {folder}, and does not answer. Close it first.");
    }

    bool TryStart(string folder, WorldPorts ports, bool ownClock)
    {
        host = WorldHost.TryStart(folder, Make, ports, ownClock);
        if (host?.Recovery is { } recovery) Notices?.Recovered(recovery);
        return host != null;
    }

    /// <summary>Opens the world again at the same ports, so that the game finds it as after any lost connection.</summary>
    async Task Inherit(string folder, WorldPorts ports)
    {
        try
        {
            do await Task.Delay(Pause, leaving.Token);
            while (!TryStart(folder, ports, ownClock: true));
            Log.Info("The other game has ended; this one runs the practice world now.");
            Notices?.WorldIsBack();
        }
        catch (OperationCanceledException)
        {
            // This one has ended first.
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Notices?.SavingChanged(failure.Message);
        }
    }

    /// <summary>Only for a world without a clock of its own, which always runs in this program.</summary>
    public T Ask<T>(Func<PracticeWorld, T> question) => host!.Server.Run(() => question(host.World)).GetAwaiter().GetResult();

    public void Dispose()
    {
        WebRequest.Neighbour = null;
        leaving.Cancel();
        heir.Wait();
        host?.Dispose();
    }
}
