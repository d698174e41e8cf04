namespace Realm.Practice.Features;

/// <summary>The days on which an event runs by itself, once or again and again.</summary>
/// <param name="First">Its first day: the number of a date, or that of a day of the world, whose first is 1.</param>
/// <param name="Every">From one run's first day to that of the next; 0 means that there is only one.</param>
public readonly record struct Season(int First, int Days, int Every, bool OfWorld)
{
    /// <summary>Counted from the day on which the world opened, which is 1.</summary>
    public static Season SinceOpening(int first, int last, int every = 0) => last >= first ? new(first, last - first + 1, every, OfWorld: true)
        : throw new ArgumentException($"a season from day {first} to day {last} would never come");

    public static Season Weekly(DayOfWeek first, int days) => new(Monday + ((int)first + 6) % Week, days, Week, OfWorld: false);

    const int Week = 7, Monday = 0;

    /// <summary>The first day of the run that a day belongs to.</summary>
    public int? RunOn(int day, int worldsFirst)
    {
        int first = OfWorld ? worldsFirst + First - 1 : First, since = day - first;
        if (since < 0) return null;
        int within = Every == 0 ? since : since % Every;
        return within < Days ? day - within : null;
    }
}
