namespace Realm.Practice.Features;

/// <summary>An event of days has begun, has ended, or both at once.</summary>
public sealed record EventTurned(DayEvent Event) : WorldEvent;

/// <summary>
/// The calendar of events that last for days, as <see cref="Timetable"/> is that of hours. Features add their events and ask them. To
/// each hero it opens one new button a day.
/// </summary>
public sealed class EventDays : PracticeFeature
{
    /// <summary>The events with a button on the main screen, in the order in which a hero meets them.</summary>
    public List<string> Buttons { get; } = ["gifts", "races", "celebration", "pass", "vault", "tavern", "festival", "carnival"];

    const uint NewServerGifts = 501;
    const int MostDays = 366;
    const uint SecondsOfDay = 24 * 3600;

    internal sealed record Run(uint Began, uint Ends);

    /// <summary>The last run of each event that an order or a player has begun or ended.</summary>
    sealed class Begun
    {
        public SortedDictionary<string, Run> Runs { get; set; } = [];
    }

    /// <summary>The runs of which the world has told. A restart is no new beginning.</summary>
    sealed class Told
    {
        public SortedDictionary<string, Run> Runs { get; set; } = [];
    }

    /// <summary>The day on which the hero first saw each button.</summary>
    sealed class Met
    {
        public SortedDictionary<string, int> Days { get; set; } = [];
    }

    /// <summary>The last run of each event in which the hero took part, and those that are settled.</summary>
    sealed class Joined
    {
        public SortedDictionary<string, uint> Runs { get; set; } = [];
        public SortedSet<string> Settled { get; set; } = [];
    }

    /// <summary>The runs that the hero's client was told of.</summary>
    sealed class Open
    {
        public Dictionary<DayEvent, Run?> Events { get; } = [];
    }

    readonly List<DayEvent> events = [];
    (DayEvent, Hero)? settling;

    /// <summary>The first week of the world, in which the sprites keep their stall.</summary>
    public DayEvent Gifts => field ??= Add("gifts", NewServerGifts, Season.SinceOpening(1, 7), always: true);

    protected override void Register()
    {
        _ = Gifts;
        Every(1, Watch);
        When<Entered>(entered => Greet(entered.Hero));
        When<DayChanged>(day => Greet(day.Hero));
        When<LevelChanged>(level => Greet(level.Hero));
        World.Console.Add("event NAME [DAYS]", "begins an event of days anew, for as long as usual or so many days; 0 ends it", BeginByOrder);
    }

    // ---- what features call

    /// <param name="name">For the order, and for what is saved.</param>
    /// <param name="function">Its row in SysGuideLimitVo has the level from which it opens to a hero.</param>
    /// <param name="always">Begins by itself also in a world without its story, where others wait for an order.</param>
    public DayEvent Add(string name, uint function, Season season, bool always = false)
    {
        if (events.Exists(known => known.Name == name)) throw new ArgumentException($"there is an event {name} already");
        var added = new DayEvent(this, name, function, season, always);
        events.Add(added);
        return added;
    }

    public DayEvent this[string name] => events.Find(known => known.Name == name)
        ?? throw new ArgumentException($"The events are {string.Join(", ", events.Select(known => known.Name).Order())}.");

    // ---- what an event asks

    internal Run? RunOf(DayEvent asked)
    {
        var begun = BegunOf(asked);
        if (begun != null && World.IsAhead(begun.Ends, MostDays * SecondsOfDay)) return begun;
        if (!World.TellsStory && !asked.BeginsAlways || asked.Season.RunOn(World.Day, FirstDay) is not { } first) return null;
        // A run that was replaced, or ended before its time, does not come back.
        return StartOf(first) < begun?.Ends ? null : new(StartOf(first), StartOf(first + asked.Season.Days));
    }

    /// <summary>One that is still to begin was begun while the machine's date was wrong, and must not hold up the others.</summary>
    Run? BegunOf(DayEvent asked) =>
        World.State<Begun>().Runs.GetValueOrDefault(asked.Name) is { } run && DayAt(run.Began) <= World.Day + 1 ? run : null;

    internal int DayOf(DayEvent asked) => RunOf(asked) is { } run ? World.Day - DayAt(run.Began) + 1 : 0;

    internal uint StartOf(DayEvent asked, int day) => StartOf(World.Day + day - DayOf(asked));

    internal bool IsOpenTo(DayEvent asked, Hero hero) => asked.IsRunning && hero.HasOpen(asked.Function)
        && (!Buttons.Contains(asked.Name) || hero.State<Met>().Days.ContainsKey(asked.Name));

    internal T Shared<T>(DayEvent asked) where T : class, new()
    {
        var kept = World.State<PerRun<T>>();
        return kept.In(asked.Name, RunOf(asked)?.Began ?? kept.Last(asked.Name));
    }

    internal void Begin(DayEvent asked, int days)
    {
        var runs = World.State<Begun>().Runs;
        // Two runs never begin at one time: that is how they are told apart.
        uint next = (BegunOf(asked)?.Began ?? 0) + 1, now = World.IsAhead(next, SecondsOfDay) ? next : World.Timestamp;
        runs[asked.Name] = new(now, days == 0 ? now : StartOf(World.Day + days));
        // An order is there to see the event: it does not wait for its turn.
        foreach (var hero in World.Heroes.Playing)
            if (days > 0 && hero.HasOpen(asked.Function)) hero.State<Met>().Days.TryAdd(asked.Name, World.Day);
        Watch();
    }

    string BeginByOrder(string[] words)
    {
        var wanted = this[words[0]];
        int days = words.Length > 1 ? int.Parse(words[1]) : wanted.Season.Days;
        if (days is < 0 or > MostDays) throw new ArgumentException("That is no number of days within a year.");
        Begin(wanted, days);
        return days == 0 ? $"{wanted.Name} is over." : $"{wanted.Name} runs until the end of {DateOnly.FromDayNumber(World.Day + days - 1):yyyy-MM-dd}.";
    }

    // ---- days

    int FirstDay => DayAt(Other<Characters>().WorldOpened);
    int DayAt(uint time) => DateOnly.FromDateTime(DateTimeOffset.FromUnixTimeSeconds(time).ToOffset(World.Now.Offset).DateTime).DayNumber;
    uint StartOf(int day) =>
        (uint)new DateTimeOffset(DateOnly.FromDayNumber(day).ToDateTime(TimeOnly.MinValue), World.Now.Offset).ToUnixTimeSeconds();

    void Watch()
    {
        bool changed = false;
        var running = World.State<Told>().Runs;
        foreach (var each in events)
        {
            var run = RunOf(each);
            if (run == running.GetValueOrDefault(each.Name)) continue;
            if (run == null) running.Remove(each.Name);
            else running[each.Name] = run;
            World.Tell(new EventTurned(each));
            changed = true;
        }
        if (!changed) return;
        foreach (var hero in World.Heroes.Playing) Greet(hero);
    }

    // ---- heroes

    /// <summary>Settles what is over, opens what is due, and tells the client of both.</summary>
    void Greet(Hero hero)
    {
        MeetNext(hero);
        var open = hero.Visit<Open>().Events;
        foreach (var each in events)
        {
            Settle(each, hero);
            var run = each.IsOpenTo(hero) ? RunOf(each) : null;
            if (run == open.GetValueOrDefault(each)) continue;
            open[each] = run;
            each.Tell(hero);
        }
    }

    void MeetNext(Hero hero)
    {
        var met = hero.State<Met>().Days;
        if (met.ContainsValue(World.Day)) return;
        string? next = Buttons.Find(name => !met.ContainsKey(name)
            && events.Exists(known => known.Name == name && known.IsRunning && hero.HasOpen(known.Function)));
        if (next != null) met.Add(next, World.Day);
    }

    /// <summary>The run to which belongs what the hero does now: the present one, or the last in which it took part.</summary>
    internal uint RunFor(DayEvent asked, Hero hero)
    {
        var joined = hero.State<Joined>();
        if (settling == (asked, hero)) return joined.Runs[asked.Name];
        Settle(asked, hero);
        if (RunOf(asked) is { } run && joined.Runs.GetValueOrDefault(asked.Name) != run.Began)
        {
            joined.Runs[asked.Name] = run.Began;
            joined.Settled.Remove(asked.Name);
        }
        return joined.Runs.GetValueOrDefault(asked.Name);
    }

    void Settle(DayEvent asked, Hero hero)
    {
        if (!hero.State<Joined>().Runs.TryGetValue(asked.Name, out uint last) || RunOf(asked)?.Began == last
            || !hero.State<Joined>().Settled.Add(asked.Name)) return;
        settling = (asked, hero);
        try { asked.Close(hero); }
        finally { settling = null; }
    }
}
