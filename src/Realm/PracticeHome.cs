using Realm.Commands;
using Realm.Engine.Diagnostics;
using Realm.Game.Common.Consts;
using Realm.Game.Net;
using Realm.Game.Resources.Update;
using Realm.Journeys;
using Realm.Practice;

namespace Realm;

/// <summary>
/// Where the game plays: the server named on the command line, or a practice world that lives as long as the program.
/// </summary>
sealed class PracticeHome : IHome
{
    readonly PracticeServer server;
    readonly PracticeWorld world;

    /// <param name="folder">Where its characters are kept, below the data.</param>
    /// <param name="ownClock">Otherwise its time passes with the frames of the game.</param>
    public PracticeHome(CommandLine line, string folder = "world", bool ownClock = true)
    {
        world = new PracticeWorld(DateTimeOffset.Now, new(new Practice.Saving.SaveDatabase(Path.Combine(line.Data, folder))), log: text => Log.Info(text), rules: WorldFiles.Read(line));
        if (line.Seed is { } seed) world.Chance = new Random(seed);
        server = new PracticeServer(world, ownClock: ownClock);
        // Another server is played by its name in our list, unless it has a list of its own.
        if (line.Get(PlayCommand.Server) is { } given) world.Address = given;
        (AppNet.ip, AppNet.port) = world.Address;
        UseWeb(line.Get(PlayCommand.Web)?.TrimEnd('/') ?? $"http://127.0.0.1:{server.WebPort}");
    }

    static void UseWeb(string address)
    {
        GameConst.AUTH_HTTP_BASE = GameConst.STATIS_HTTP_BASE = GameConst.PUSH_BASE_URL = address;
        ClientUpdate2.ServiceAddress = ClientUpdate2.FileServer = address;
    }

    public T Ask<T>(Func<PracticeWorld, T> question) => server.Run(() => question(world)).GetAwaiter().GetResult();

    public void Dispose() => server.Dispose();
}
