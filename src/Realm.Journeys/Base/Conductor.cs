using System.Net;
using System.Net.Sockets;

namespace Realm.Journeys;

/// <summary>
/// Runs a practice world for several games that are programs of their own. Each plays its part of a <see cref="IForTwo"/>, and all take their
/// frames in step: the next one begins when the slowest has ended the last.
/// </summary>
public sealed class Conductor : IDisposable
{
    internal const string Turn = "turn", Done = "done", Order = "order", Meet = "meet", Stop = "stop";
    /// <summary>Where all meet at last. Whoever leaves before has failed.</summary>
    internal const string End = "the end";
    internal const double Frame = 1.0 / Clocks.FramesPerSecond;

    readonly PracticeWorld world;
    readonly PracticeServer server;
    readonly TcpListener door = new(IPAddress.Loopback, 0);
    readonly List<Player> players = [];
    readonly Dictionary<string, int> meetings = [];
    readonly int parts;
    readonly Thread thread;
    volatile string? stopped;

    /// <param name="parts">The first frame comes when so many games are there.</param>
    public Conductor(PracticeWorld world, int parts)
    {
        (this.world, this.parts) = (world, parts);
        world.Failed = failure => stopped ??= $"the practice world: {failure}";
        server = new PracticeServer(world, ownClock: false);
        door.Start();
        thread = new Thread(Conduct) { Name = "conductor", IsBackground = true };
        thread.Start();
    }

    /// <summary>Where a game joins: see <see cref="SharedHome"/>.</summary>
    public int Port => ((IPEndPoint)door.LocalEndpoint).Port;

    sealed class Player(TcpClient line) : IDisposable
    {
        readonly BufferedStream stream = new(line.GetStream());

        public BinaryReader Reader => field ??= new(stream);
        public BinaryWriter Writer => field ??= new(stream);

        public void Dispose() => line.Dispose();
    }

    void Conduct()
    {
        try
        {
            while (players.Count < parts) Admit();
            for (var now = world.Now; players.Count > 0; now = Advance())
            {
                players.RemoveAll(player => !Tell(player, now));
                // What they agreed on in this frame, all of them learn in the next.
                var met = meetings.Where(meeting => meeting.Value >= parts).Select(meeting => meeting.Key).ToHashSet();
                players.RemoveAll(player => !Hear(player, met));
                if (players.Count < parts && meetings.GetValueOrDefault(End) < parts) stopped ??= "it has ended without a word";
            }
        }
        catch (Exception end) when (stopped != null && end is (SocketException or InvalidOperationException))
        {
            // It was closed before all had come.
            players.ForEach(player => player.Dispose());
        }
    }

    /// <summary>A game that was to come will not: nobody has to wait for it.</summary>
    public void GiveUp(string reason)
    {
        stopped ??= reason;
        door.Dispose();
    }

    void Admit()
    {
        var line = door.AcceptTcpClient();
        line.NoDelay = true;
        var player = new Player(line);
        player.Writer.Write(server.Port);
        player.Writer.Write(server.WebPort);
        player.Writer.Flush();
        players.Add(player);
    }

    DateTimeOffset Advance() => server.Run(() =>
    {
        world.Advance(Frame);
        return world.Now;
    }).GetAwaiter().GetResult();

    bool Tell(Player player, DateTimeOffset now) => Reaches(player, () =>
    {
        player.Writer.Write(stopped == null ? Turn : Stop);
        player.Writer.Write(stopped ?? "");
        player.Writer.Write(now.UtcTicks);
        player.Writer.Flush();
    });

    /// <summary>Answers what a game asks while it makes its frame.</summary>
    bool Hear(Player player, HashSet<string> met) => Reaches(player, () =>
    {
        for (;;)
        {
            switch (player.Reader.ReadString())
            {
                case Done: return;
                case Stop: stopped ??= player.Reader.ReadString(); break;
                case Order:
                    var (understood, answer) = Run(player.Reader.ReadString(), player.Reader.ReadString());
                    player.Writer.Write(understood);
                    player.Writer.Write(answer);
                    break;
                case Meet:
                    string where = player.Reader.ReadString();
                    if (player.Reader.ReadBoolean()) meetings[where] = meetings.GetValueOrDefault(where) + 1;
                    player.Writer.Write(met.Contains(where));
                    break;
            }
            player.Writer.Flush();
        }
    });

    (bool, string) Run(string name, string order) => server.Run(() =>
        (world.Heroes.Find(name) is { } hero ? world.Console.TryRunFor(hero, order, out string answer) : world.Console.TryRun(order, out answer), answer))
        .GetAwaiter().GetResult();

    /// <returns>Whether the game is still there.</returns>
    static bool Reaches(Player player, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (IOException)
        {
            player.Dispose();
            return false;
        }
    }

    /// <summary>Waits until all games have ended.</summary>
    public void Dispose()
    {
        GiveUp("the journey is over");
        thread.Join();
        server.Dispose();
    }
}
