namespace Realm.Practice.Features;

/// <summary>An event of days: it begins and ends for everybody, and keeps what heroes do in it to one run. See <see cref="EventDays"/>.</summary>
public sealed class DayEvent
{
    readonly EventDays calendar;

    internal DayEvent(EventDays calendar, string name, uint function, Season season, bool always) =>
        (this.calendar, Name, Function, Season, BeginsAlways) = (calendar, name, function, season, always);

    public string Name { get; }
    public uint Function { get; }
    public Season Season { get; }
    internal bool BeginsAlways { get; }
    internal event Action<Hero>? Told;
    internal event Action<Hero>? Over;

    public bool IsRunning => calendar.RunOf(this) != null;

    /// <summary>When its run began; 0 while it does not run.</summary>
    public uint Began => calendar.RunOf(this)?.Began ?? 0;

    /// <summary>When its last day is over; 0 while it does not run.</summary>
    public uint Ends => calendar.RunOf(this)?.Ends ?? 0;

    /// <summary>Which of its days today is, from 1 on; 0 while it does not run.</summary>
    public int Day => calendar.DayOf(this);

    /// <summary>When one of its days begins: today for <see cref="Day"/>, and the others from there.</summary>
    public uint StartOf(int day) => calendar.StartOf(this, day);

    /// <summary>Whether it runs, the hero is old enough, and its button's turn has come.</summary>
    public bool IsOpenTo(Hero hero) => calendar.IsOpenTo(this, hero);

    /// <summary>Sends a hero what its client must know of the event: when it opens to the hero, at each sign-in while it is open, and when it ends.</summary>
    public void Tells(Action<Hero> send) => Told += send;

    /// <summary>
    /// Runs once for each hero who took part, when the run is over or when the hero comes back: the moment to send by letter what it has
    /// earned and not fetched. <see cref="Kept{T}(Hero)"/> still gives that run's.
    /// </summary>
    public void Closes(Action<Hero> settle) => Over += settle;

    /// <summary>Like <see cref="Hero.State"/>, but new in each run. After the end the last one's stays until the next begins.</summary>
    public T Kept<T>(Hero hero) where T : class, new() => hero.State<PerRun<T>>().In(Name, calendar.RunFor(this, hero));

    /// <summary>The same for what belongs to no hero, such as who was first.</summary>
    public T Kept<T>() where T : class, new() => calendar.Shared<T>(this);

    /// <summary>Begins a new run today, whatever the season says. It ends with the last of so many days.</summary>
    public void Begin(int days) => calendar.Begin(this, days);

    internal void Tell(Hero hero) => Told?.Invoke(hero);
    internal void Close(Hero hero) => Over?.Invoke(hero);
}
