using System.Diagnostics;
using System.Globalization;

namespace Realm.Practice;

/// <summary>
/// The practice world: it answers the client's requests and keeps what the client needs to be played. It has no thread and
/// no clock of its own; whoever holds it calls <see cref="Advance"/>. A <see cref="PracticeServer"/> does so behind TCP, a
/// test inside the loop of the game. All that happens is a <see cref="Step"/>: a request, a timer or an order.
/// </summary>
public sealed class PracticeWorld
{
    internal const string Owner = "world/";
    const uint SecondsADay = 24 * 3600;

    /// <summary>Before this the machine's date is certainly wrong: a flat battery says 2000.</summary>
    static readonly DateTimeOffset firstDate = new(2024, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly PracticeFeature[] features;
    readonly Dictionary<uint, ByteStream> prepared = [];
    readonly List<PracticeSession> sessions = [], unsent = [];
    readonly PriorityQueue<Action, (double Due, long Order)> timers = new();
    readonly Dictionary<Type, List<Action<WorldEvent>>> listeners = [];
    readonly Queue<WorldEvent> untold = new();
    byte[] lastRequest = [];
    TimeSpan skipped, lost;
    long timersSet, lastTurn;
    bool stepping, gathering;

    /// <param name="start">What the clock shows at first.</param>
    /// <param name="store">Where it keeps its characters; without one they live as long as the world.</param>
    /// <param name="more">Features beside those of this assembly.</param>
    /// <param name="rules">Tables and maps; without them nobody gets further than the choice of a character.</param>
    public PracticeWorld(DateTimeOffset start, PracticeStore? store = null, IEnumerable<PracticeFeature>? more = null,
        Action<string>? log = null, WorldRules? rules = null)
    {
        Start = Tellable(start);
        Rules = rules ?? WorldRules.None;
        Log = log;
        Store = store ?? new PracticeStore();
        Saved = new SavedState(Store);
        Saved.Check(Owner, Heroes.Owner);
        Console = new PracticeConsole(this);
        Heroes = new Heroes(this);
        skipped = State<Clock>().Skipped;
        // Otherwise one such evening would put back the days of the world, end what runs, and begin it anew.
        if (Now < firstDate && LastDate >= firstDate) lost = LastDate - Now;
        features = [.. PracticeFeature.All().Concat(more ?? []).Where(feature => !feature.NeedsRules || !Rules.IsEmpty)];
        foreach (var feature in features) feature.Join(this);
        foreach (var feature in features) feature.Begin();
        Tell(new Started());
        // Only now: a world that cannot start must not seem to run.
        if (log != null) Failed = failure => log(failure.ToString());
    }

    public WorldRules Rules { get; }
    public Heroes Heroes { get; }
    public Requests Requests { get; } = new();
    public PracticeStore Store { get; }
    public PracticeConsole Console { get; }
    public PracticeSite Site { get; } = new();

    /// <summary>The folder with all files of the game, for those that lack some; none where nobody fetches any.</summary>
    public string? Files { get; set; }

    /// <summary>The archive with the data that some channels install later.</summary>
    public string? DataPackage => Files != null && Path.Combine(Path.GetDirectoryName(Path.GetFullPath(Files))!, "small", "data.zip") is var archive && File.Exists(archive) ? archive : null;

    /// <summary>What the world leaves to chance; a test gives its own.</summary>
    public Random Chance { get; set; } = new();

    /// <summary>Where a new character begins: map, tile column, tile row. The town square, until told otherwise.</summary>
    public (uint Map, ushort X, ushort Y) Home { get; set; } = (10001, 90, 9);

    /// <summary>New characters begin with the opening and the first quest; otherwise they stand at home, past the story.</summary>
    public bool TellsStory { get; set; }

    /// <summary>New characters miss the opening, and take their first quest at home.</summary>
    public bool SkipsOpening { get; set; }

    /// <summary>Where clients reach it; the list of servers names it.</summary>
    public (string Host, int Port) Address { get; set; } = ("127.0.0.1", 0);

    /// <summary>Where clients find its pages.</summary>
    public string SiteAddress { get; set; } = "http://practice";

    /// <summary>Why nobody may come in, as the list of servers says it; empty while it is open.</summary>
    public string ClosedText { get; set; } = "";

    /// <summary>How many stand in the queue before a client; 0 lets everybody in at once.</summary>
    public ushort Queue { get; set; }

    /// <summary>Receives a line for everything that is worth knowing.</summary>
    public Action<string>? Log { get; set; }

    /// <summary>Receives every message as text; none leaves it unprinted.</summary>
    public Action<string>? Traffic { get; set; }

    /// <summary>Receives what a feature has thrown, and the world goes on. Without it the exception is thrown at the caller.</summary>
    public Action<Exception>? Failed { get; set; }

    // ---- features and what they keep

    internal ReadOnlySpan<PracticeFeature> Features => features;
    internal SavedState Saved { get; }

    public T Feature<T>() where T : PracticeFeature
    {
        foreach (var feature in features)
            if (feature is T wanted) return wanted;
        throw new InvalidOperationException($"This world has no feature {typeof(T).Name}.");
    }

    /// <summary>Saved state that belongs to no hero. Ask for it at each use: that is how the world knows what to save.</summary>
    public T State<T>() where T : class, new() => Saved.Get<T>(Owner);

    /// <summary>Like <see cref="State"/>, but new on each day.</summary>
    public T Today<T>() where T : class, new() => State<Daily<T>>().Of(this);

    // ---- time

    sealed class Clock
    {
        public TimeSpan Skipped { get; set; }
        /// <summary>The last date on which somebody has played.</summary>
        public uint Last { get; set; }
    }

    DateTimeOffset LastDate => DateTimeOffset.FromUnixTimeSeconds(State<Clock>().Last is not 0 and var last ? last
        : Heroes.All.Select(hero => hero.Character.LastSeen).DefaultIfEmpty().Max());

    /// <summary>From here the world goes on if the machine has lost its date when it starts again.</summary>
    internal void KeepDate() => State<Clock>().Last = Timestamp;

    public DateTimeOffset Start { get; }

    /// <summary>
    /// The clock on the wall, at the nearest offset that clients can be told: whole hours, and 12 at most. The game then shows the same time in
    /// India or on Samoa, too; only the seconds since 1970 are an hour or so off, which nobody sees.
    /// </summary>
    static DateTimeOffset Tellable(DateTimeOffset time) => new(time.DateTime, TimeSpan.FromHours(Math.Clamp(Math.Round(time.Offset.TotalHours), -12, 12)));

    /// <summary>How long this world has run: for what is over in seconds, and is not saved.</summary>
    public double Seconds { get; private set; }

    /// <summary>The date, which orders can move on: for what is saved or told to the client.</summary>
    public DateTimeOffset Now => Start.AddSeconds(Seconds) + skipped + lost;

    /// <summary><see cref="Now"/> as messages carry it.</summary>
    public uint Timestamp => (uint)Now.ToUnixTimeSeconds();

    /// <summary>The number of today; it grows at midnight.</summary>
    public int Day => DateOnly.FromDateTime(Now.DateTime).DayNumber;

    /// <summary>
    /// Whether a day that was noted is over. One far ahead was noted while the machine's date was wrong, and must not last for years; a day
    /// ahead is but a journey to the west.
    /// </summary>
    public bool IsOver(int day) => day < Day || day > Day + 1;

    /// <summary>Whether a saved date is still to come. One farther ahead than it can have been set was set by a wrong clock, and is over.</summary>
    /// <param name="longest">Seconds from when such a date is set until it is reached.</param>
    public bool IsAhead(uint date, uint longest) => date > Timestamp && date - Timestamp <= (ulong)longest + SecondsADay;

    /// <summary>Seconds until a saved date; 0 when it is over.</summary>
    public uint SecondsTo(uint date, uint longest) => IsAhead(date, longest) ? date - Timestamp : 0;

    /// <summary>The new end of something that lasts so many seconds more: from its saved end, or from now if that is over.</summary>
    public uint Prolong(uint date, ulong seconds, uint longest) => Timestamp + (uint)Math.Min(SecondsTo(date, longest) + seconds, longest);

    /// <summary>
    /// Whether what was saved as past is so. A date that is still to come was noted by a wrong clock, and so was one from before there was this
    /// world.
    /// </summary>
    public bool HasBegun(uint date) => date != 0 && date <= Timestamp && (date >= firstDate.ToUnixTimeSeconds() || Now < firstDate);

    /// <summary>Seconds since something that was saved as past.</summary>
    public uint SecondsSince(uint date) => HasBegun(date) ? Timestamp - date : 0;

    /// <summary>The day from which something counts: as it was saved, or today where that was noted by a wrong clock.</summary>
    public int Since(int day) => day > Day + 1 || day < DateOnly.FromDateTime(firstDate.Date).DayNumber && Now >= firstDate ? Day : day;

    /// <summary>Moves the clock on and runs what falls due on the way, each at its own time.</summary>
    public void Advance(double by)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(by);
        double end = Seconds + by;
        while (timers.TryPeek(out var action, out var when) && when.Due <= end)
        {
            timers.Dequeue();
            Seconds = Math.Max(Seconds, when.Due);
            Step("A timer", action);
        }
        Seconds = end;
    }

    /// <summary>Runs an action once, when the clock has moved on by so many seconds.</summary>
    public void After(double delay, Action action) => timers.Enqueue(action, (Seconds + delay, timersSet++));

    /// <summary>Moves the date on for good, and no timer with it.</summary>
    internal void Skip(TimeSpan time) => skipped = State<Clock>().Skipped += time;

    // ---- steps and events

    /// <summary>
    /// Does something, tells the events that came of it, and saves all that has changed as one. Only then do clients hear of it: what
    /// they were told is never lost with the program.
    /// </summary>
    public void Step(string source, Action action)
    {
        if (stepping)
        {
            action();
            return;
        }
        stepping = true;
        try
        {
            Guard(source, action);
            TellEvents();
        }
        finally
        {
            stepping = false;
        }
        Settle();
    }

    /// <summary>
    /// Saves and sends several steps as one, so that a crowd that asks at the same time costs little more than a single request.
    /// </summary>
    public void Together(Action steps)
    {
        gathering = true;
        try
        {
            steps();
        }
        finally
        {
            gathering = false;
        }
        Settle();
    }

    void Settle()
    {
        if (gathering) return;
        Commit();
        Deliver();
    }

    public void When<TEvent>(Action<TEvent> listener) where TEvent : WorldEvent
    {
        if (!listeners.TryGetValue(typeof(TEvent), out var all)) listeners[typeof(TEvent)] = all = [];
        all.Add(news => listener((TEvent)news));
    }

    /// <summary>Listeners hear it in this step, once the running handler has finished: none of them meets half a change.</summary>
    public void Tell(WorldEvent news)
    {
        untold.Enqueue(news);
        if (!stepping) Step("An event", () => { });
    }

    internal void TellEvents()
    {
        while (untold.TryDequeue(out var news))
            foreach (var listener in listeners.GetValueOrDefault(news.GetType()) ?? [])
                Guard($"A listener to {news.GetType().Name}", () => listener(news));
    }

    /// <summary>Saves also what was changed by somebody who has not asked for it. That is a mistake, and a crash would have lost it.</summary>
    public void SaveAll()
    {
        Saved.AskForAll();
        Commit();
    }

    void Commit()
    {
        try
        {
            Saved.Commit();
        }
        catch (Exception mistake) when (Failed != null)
        {
            Failed(new InvalidOperationException($"Saving failed: {mistake.Message}", mistake));
        }
    }

    // One failing feature must not take the world with it.
    internal void Guard(string source, Action action)
    {
        try
        {
            action();
        }
        catch (Exception mistake) when (Failed != null)
        {
            Failed(new InvalidOperationException($"{source} failed: {mistake.Message}", mistake));
        }
    }

    // ---- clients

    /// <summary>
    /// So long may a client that has asked nothing wait for what others do: in a crowd it then gets many messages at once. Who asks is
    /// answered right after the step.
    /// </summary>
    public TimeSpan TurnOfAll { get; set; }

    /// <param name="listener">One that was told something and is not listed yet.</param>
    internal void Deliver(PracticeSession? listener = null)
    {
        if (listener != null) unsent.Add(listener);
        if (stepping || gathering) return;
        bool everybodysTurn = Stopwatch.GetElapsedTime(lastTurn) >= TurnOfAll;
        if (everybodysTurn) lastTurn = Stopwatch.GetTimestamp();
        unsent.RemoveAll(session => session.Deliver(everybodysTurn));
    }

    /// <summary>The connected clients, in the order in which they came.</summary>
    public IReadOnlyList<PracticeSession> Sessions => sessions;

    /// <summary>The bytes of the last request that was no heartbeat: "FA 02 00 00 00 01".</summary>
    public string LastRequest => string.Join(' ', lastRequest.Select(part => part.ToString("X2", CultureInfo.InvariantCulture)));

    public event Action<PracticeSession>? SessionClosed;

    /// <summary>No feature has handled a request of this code.</summary>
    public event Action<uint>? AnsweredByDefault;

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
            Step("The end of a connection", () => SessionClosed?.Invoke(session));
    }

    internal void Handle(PracticeSession session, ByteStream request)
    {
        var bytes = request.AsSpan();
        uint code = (uint)(bytes[0] << 8 | bytes[1]);
        request.Position = 2;
        Step($"Request {code >> 8}/{code & 255}", () =>
        {
            if (code != CMD.CMD_1_0)
                lastRequest = request.ToArray();
            Traffic?.Invoke(MessageText.Print(ShapeKind.Request, request.AsSpan()));
            if (prepared.TryGetValue(code, out var reply)) session.Send(reply);
            else Requests.Take(code, session, request, () => AnswerByDefault(session, code));
        });
    }

    void AnswerByDefault(PracticeSession session, uint code)
    {
        if (DefaultAnswers.To(code) is { } answer) session.Send(answer);
        AnsweredByDefault?.Invoke(code);
    }
}
