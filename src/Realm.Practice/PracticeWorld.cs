using System.Globalization;
using Realm.Practice.World;

namespace Realm.Practice;

/// <summary>
/// The practice world: it answers the client's requests and keeps what the client needs to be played. It has no thread and
/// no clock of its own; whoever holds it calls <see cref="Advance"/>. A <see cref="PracticeServer"/> does so behind TCP, a
/// test inside the loop of the game.
/// </summary>
public sealed class PracticeWorld
{
    readonly Dictionary<uint, Action<PracticeSession, ByteStream>> handlers = [];
    readonly Dictionary<uint, ByteStream> prepared = [];
    readonly List<PracticeSession> sessions = [];
    readonly PriorityQueue<Action, (double Due, long Order)> timers = new();
    byte[] lastRequest = [];
    double seconds;
    long timersSet;

    /// <param name="start">What the clock shows at first.</param>
    /// <param name="store">Where it keeps its characters; without one they live as long as the world.</param>
    /// <param name="features">What it can do; left out, everything that this assembly has.</param>
    /// <param name="rules">Tables and maps; without them nobody gets further than the choice of a character.</param>
    public PracticeWorld(DateTimeOffset start, PracticeStore? store = null, IEnumerable<IPracticeFeature>? features = null,
        Action<string>? log = null, WorldRules? rules = null)
    {
        Start = start;
        Rules = rules ?? WorldRules.None;
        Log = log;
        Store = store ?? new PracticeStore();
        Console = new PracticeConsole(this);
        foreach (var feature in features ?? PracticeFeatures.All())
            feature.Register(this);
    }

    public DateTimeOffset Start { get; }
    public DateTimeOffset Now => Start.AddSeconds(seconds);

    public WorldRules Rules { get; }

    /// <summary>What the world leaves to chance; a test gives its own.</summary>
    public Random Chance { get; set; } = new();

    /// <summary>Where a new character begins: map, tile column, tile row. The town square, until told otherwise.</summary>
    public (uint Map, ushort X, ushort Y) Home { get; set; } = (10001, 90, 9);

    /// <summary>Where clients reach it; the list of servers names it.</summary>
    public (string Host, int Port) Address { get; set; } = ("127.0.0.1", 0);

    /// <summary>Why nobody may come in, as the list of servers says it; empty while it is open.</summary>
    public string ClosedText { get; set; } = "";

    /// <summary>How many stand in the queue before a client; 0 lets everybody in at once.</summary>
    public ushort Queue { get; set; }

    /// <summary>An account's characters, the last one played first.</summary>
    public Func<string, IEnumerable<Features.Character>> CharactersOf { get; internal set; } = _ => [];

    /// <summary>The connected clients, in the order in which they came.</summary>
    public IReadOnlyList<PracticeSession> Sessions => sessions;

    public PracticeStore Store { get; }
    public PracticeConsole Console { get; }
    public PracticeSite Site { get; } = new();

    /// <summary>Receives a line for everything that is worth knowing.</summary>
    public Action<string>? Log { get; set; }

    /// <summary>Receives every message as text; none leaves it unprinted.</summary>
    public Action<string>? Traffic { get; set; }

    /// <summary>The bytes of the last request that was no heartbeat: "FA 02 00 00 00 01".</summary>
    public string LastRequest => string.Join(' ', lastRequest.Select(part => part.ToString("X2", CultureInfo.InvariantCulture)));

    public event Action<PracticeSession>? SessionClosed;

    /// <summary>A character was let in; its client has been told and now waits for the rest.</summary>
    public event Action<PracticeSession>? CharacterEntered;

    /// <summary>Moves the clock on and runs what falls due on the way, each at its own time.</summary>
    public void Advance(double by)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(by);
        double end = seconds + by;
        while (timers.TryPeek(out var action, out var when) && when.Due <= end)
        {
            timers.Dequeue();
            seconds = Math.Max(seconds, when.Due);
            Guard("A timer", action);
        }
        seconds = end;
    }

    /// <summary>Runs an action once, when the clock has moved on by so many seconds.</summary>
    public void After(double delay, Action action) => timers.Enqueue(action, (seconds + delay, timersSet++));

    /// <summary>Takes over one kind of request. The last to ask for it has it.</summary>
    public void On<TRequest>(Action<PracticeSession, TRequest> handler) where TRequest : class, IMessage, new() =>
        handlers[(uint)new TRequest().getCode()] = (session, body) => handler(session, Messages.Read<TRequest>(body));

    /// <summary>From now on a request of this reply's code is answered with it, whoever else would handle it.</summary>
    public void Answers(ByteStream reply)
    {
        var code = reply.AsSpan();
        prepared[(uint)(code[0] << 8 | code[1])] = reply;
    }

    /// <summary>Sends a reply to every client.</summary>
    public void Sends(ByteStream reply)
    {
        foreach (var session in sessions.ToArray())
            session.Send(reply);
    }

    /// <summary>Takes in a client that is reached through <paramref name="wire"/>.</summary>
    public PracticeSession Connect(IPracticeWire wire)
    {
        var session = new PracticeSession(this, wire);
        sessions.Add(session);
        return session;
    }

    internal void Closed(PracticeSession session)
    {
        if (sessions.Remove(session))
            Guard("The end of a connection", () => SessionClosed?.Invoke(session));
    }

    internal void Entered(PracticeSession session) => CharacterEntered?.Invoke(session);

    internal void Handle(PracticeSession session, ByteStream request)
    {
        var bytes = request.AsSpan();
        uint code = (uint)(bytes[0] << 8 | bytes[1]);
        request.Position = 2;
        Guard($"Request {code >> 8}/{code & 255}", () =>
        {
            if (code != CMD.CMD_1_0)
                lastRequest = request.ToArray();
            Traffic?.Invoke(MessageText.Print(ShapeKind.Request, request.AsSpan()));
            if (prepared.TryGetValue(code, out var reply))
                session.Send(reply);
            else if (handlers.TryGetValue(code, out var handler))
                handler(session, request);
            else if (DefaultAnswers.To(code) is { } answer)
                session.Send(answer);
        });
    }

    // One failing feature must not take the world with it.
    internal void Guard(string source, Action action)
    {
        try
        {
            action();
        }
        catch (Exception mistake)
        {
            Log?.Invoke($"{source} failed: {mistake}");
        }
        Store.Commit();
    }
}
