namespace Realm.Practice.Features;

public sealed record ActivityBegan(SysCrontabActivity Row) : WorldEvent;

public sealed record ActivityEnded(SysCrontabActivity Row) : WorldEvent;

/// <summary>
/// Begins and ends the timed activities as their rows say, and takes the sign-ups. What happens in one is up to its feature.
/// </summary>
public sealed class Timetable : PracticeFeature
{
    public static class Refused
    {
        public const ushort NoSignUp = 45311, TooYoung = 45312;
    }

    const byte Stranger = 0, SignedUp = 1, TookPart = 2;
    const int Sunday = 7, UsualMinutes = 30;

    sealed class SignUps
    {
        public SortedSet<uint> Keys { get; set; } = [];
        public SortedSet<uint> TookPart { get; set; } = [];
    }

    sealed record Ordered(int Day, uint Start, uint End);

    /// <summary>What outlives the world: a run begins once, also where the world starts again in its middle, and one that ended meanwhile is told to be over.</summary>
    sealed class Runs
    {
        /// <summary>The start of each run that is going on. One of a whole day ends at the moment when the next begins.</summary>
        public SortedDictionary<uint, uint> Begun { get; set; } = [];
        /// <summary>Runs that an order has put in the place of the day's own.</summary>
        public SortedDictionary<uint, Ordered> ByOrder { get; set; } = [];
    }

    readonly Dictionary<uint, Func<List<PProfit>>> rankings = [];
    readonly Dictionary<uint, Func<uint>> closings = [];
    readonly List<Func<Hero, IEnumerable<PActivityStatus>>> others = [];
    /// <summary>A copy: whether something runs is asked at every blow.</summary>
    Dictionary<uint, Ordered> ByOrder => field ??= new(World.State<Runs>().ByOrder);

    /// <summary>A row without a duration has no feature yet.</summary>
    SysCrontabActivity[] Rows => field ??= [.. Rules.Rows<SysCrontabActivity>().Where(row => row.last_time > 0)];

    protected override void Register()
    {
        On<Request_53_8>((hero, _) => SendStates(hero));
        On<Request_53_9>(SignUp);
        When<DayChanged>(day => SendStates(day.Hero));
        When<GuildJoined>(joined => SendStates(joined.Hero));
        When<GuildLeft>(left => SendStates(left.Hero));
        Every(1, Watch);
        World.Console.Add("activity KEY [MINUTES]", "begins a timed activity now; 0 minutes end it", BeginByOrder);
    }

    // ---- what features call

    public bool IsRunning(uint key) => RunOf(key) is var (start, end) && start <= World.Timestamp && World.Timestamp < end;

    /// <summary>Whether it runs at its hour, or because somebody has ordered it.</summary>
    public bool IsByOrder(uint key) => OrderFor(key) != null;

    /// <summary>When today's run ends; 0 on a day without one.</summary>
    public uint EndOf(uint key) => RunOf(key).End;

    /// <summary>When it begins next; 0 for one that never does.</summary>
    public uint NextOf(uint key)
    {
        for (int day = 0; day <= Sunday; day++)
            if (RowOf(key) is { } row && RunOn(row, day).Start is var start && start > World.Timestamp) return start;
        return 0;
    }

    public static bool IsSignedUp(Hero hero, uint key) => hero.Today<SignUps>().Keys.Contains(key);

    /// <summary>
    /// For what may be over before its hours are, such as a hunt whose last boss has fallen: tells when that was, 0 if it goes on. Clients then
    /// invite nobody to it any more.
    /// </summary>
    public void Closes(uint key, Func<uint> date) => closings.Add(key, date);

    /// <summary>The guilds that are shown to who signs up, best first.</summary>
    public void Ranks(uint key, Func<List<PProfit>> guilds) => rankings.Add(key, guilds);

    /// <summary>
    /// Runs that keep no hours, as each hero is to hear of them. Call <see cref="SendToAll"/> when one begins or ends. A run that is over stays listed
    /// with its times: clients would announce the next one to nobody if it only vanished.
    /// </summary>
    public void AddRuns(Func<Hero, IEnumerable<PActivityStatus>> runs) => others.Add(runs);

    /// <summary>
    /// Counts that a hero has taken part, once a day for all runs of a function. From then on its client no longer points to this run.
    /// </summary>
    public void TakePart(Hero hero, uint key)
    {
        if (hero.IsWanderer || RowOf(key) is not { } row || !hero.Today<SignUps>().TookPart.Add(key)) return;
        if (Other<Activities>().Used(hero, row.id) == 0) Other<Activities>().Count(hero, row.id);
        SendStates(hero);
    }

    // ---- the clock

    SysCrontabActivity? RowOf(uint key) => Array.Find(Rows, row => row.key == key);

    Ordered? OrderFor(uint key) =>
        ByOrder.TryGetValue(key, out var run) && (run.Day == World.Day || World.IsAhead(run.End, run.End - run.Start)) ? run : null;

    (uint Start, uint End) RunOf(uint key)
    {
        var (start, end) = PlannedRunOf(key);
        uint closed = closings.GetValueOrDefault(key)?.Invoke() ?? 0;
        return (start, start <= closed && closed < end ? closed : end);
    }

    (uint Start, uint End) PlannedRunOf(uint key)
    {
        if (OrderFor(key) is { } run) return (run.Start, run.End);
        if (RowOf(key) is not { } row) return default;
        // Last night's may reach into the morning.
        var last = RunOn(row, -1);
        return World.Timestamp < last.End ? last : RunOn(row, 0);
    }

    (uint Start, uint End) RunOn(SysCrontabActivity row, int daysAhead)
    {
        var midnight = new DateTimeOffset(World.Now.Date, World.Now.Offset).AddDays(daysAhead);
        if (!row.time.Contains(midnight.DayOfWeek == DayOfWeek.Sunday ? Sunday : (uint)midnight.DayOfWeek)) return default;
        uint start = (uint)midnight.AddHours(row.start_hour).AddMinutes(row.start_min).ToUnixTimeSeconds();
        return (start, start + row.last_time);
    }

    void Watch()
    {
        bool changed = false;
        var begun = World.State<Runs>().Begun;
        foreach (var row in Rows)
        {
            uint before = begun.GetValueOrDefault(row.key), now = IsRunning(row.key) ? RunOf(row.key).Start : 0;
            if (now == before) continue;
            begun[row.key] = now;
            if (before != 0) World.Tell(new ActivityEnded(row));
            if (now != 0) World.Tell(new ActivityBegan(row));
            changed = true;
        }
        if (changed) SendToAll();
    }

    string BeginByOrder(string[] words)
    {
        var row = RowOf(uint.Parse(words[0])) ?? throw new ArgumentException("No timed activity has this key.");
        int minutes = words.Length > 1 ? ushort.Parse(words[1]) : UsualMinutes;
        World.State<Runs>().ByOrder[row.key] = ByOrder[row.key] = new(World.Day, World.Timestamp, (uint)World.Now.AddMinutes(minutes).ToUnixTimeSeconds());
        Watch();
        SendToAll();
        return minutes > 0 ? $"{row.name} runs for {minutes} minutes." : $"{row.name} is over.";
    }

    // ---- signing up

    void SignUp(Hero hero, Request_53_9 wish)
    {
        // The wish names a function, which may have several runs a day: one after the other.
        var row = Rows.Where(row => row.id == wish.id && World.Timestamp < RunOf(row.key).Start)
            .MinBy(row => (IsSignedUp(hero, row.key), RunOf(row.key).Start));
        ushort code = row == null ? Refused.NoSignUp
            : !hero.HasOpen(row.id) ? Refused.TooYoung
            : IsSignedUp(hero, row.key) ? ResultCodes.Done
            : hero.Goods.Give(row.sign_awr.Where(gift => gift.Length >= 2).Select(gift => new Goods((uint)gift[0], (ulong)gift[1])));
        bool done = code == ResultCodes.Done;
        if (done) hero.Today<SignUps>().Keys.Add(row!.key);
        hero.Send(Reply_53.write_53_9(code, done ? rankings.GetValueOrDefault(row!.key)?.Invoke() ?? [] : []));
        if (done) SendStates(hero);
    }

    // ---- what the client is told

    public void SendToAll()
    {
        foreach (var hero in World.Heroes.Playing) SendStates(hero);
    }

    void SendStates(Hero hero) => hero.Send(Reply_53.write_53_8([.. Rows.Select(row => Record(hero, row)), .. others.SelectMany(runs => runs(hero))]));

    PActivityStatus Record(Hero hero, SysCrontabActivity row)
    {
        var (start, end) = RunOf(row.key);
        // A start without an end says that there is no run today.
        if (end == 0) start = Enumerable.Range(1, Sunday).Select(days => RunOn(row, days).Start).FirstOrDefault(next => next != 0, 1u);
        // Nobody is called to what only guilds may join, nor when it is over: a client's clock may be a little late.
        bool isShut = row.is_guild && start <= World.Timestamp && Other<Fights>().GuildOf(hero) == 0;
        byte signUp = isShut || hero.Today<SignUps>().TookPart.Contains(row.key) ? TookPart : IsSignedUp(hero, row.key) ? SignedUp : Stranger;
        return new() { id = row.key, actId = row.id, startTime = start, endTime = end, signUp = signUp };
    }
}
