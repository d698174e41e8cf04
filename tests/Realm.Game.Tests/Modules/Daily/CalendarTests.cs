namespace Realm.Game.Tests.Modules.Daily;

/// <summary>The calendar and the words of each entry say when a timed activity begins.</summary>
public sealed class CalendarTests
{
    const uint SecondsOfDay = 86400, Hour = 3600, Minute = 60;

    static readonly string[] days = ["Mon", "Tue", "Wed", "Thu", "Fri", "Sat", "Sun"];

    /// <summary>Those that begin at an hour of their own and are shown to somebody.</summary>
    static IEnumerable<SysCrontabActivity> Timed => RunningGame.Land.Rows<SysCrontabActivity>().Where(row => row is { last_time: > 0 and < SecondsOfDay, not_show: 0, level: < 999 });

    [Fact]
    public void The_week_shows_each_activity_at_its_hours_and_nothing_else()
    {
        var shown = RunningGame.Land.Rows<SysWeekActivityVo>()
            .SelectMany(slot => WeekItem.Days(slot).Index().Where(day => day.Item is not ("-" or "")).Select(day => (day.Item, Day: day.Index + 1, Seconds: (uint)slot.id)))
            .Where(entry => Timed.Any(row => row.name == entry.Item));
        var begins = Timed.SelectMany(row => row.time.Select(day => (row.name, (int)day, row.start_hour * Hour + row.start_min * Minute)));
        Assert.Equal(begins.Order(), shown.Order());
    }

    [Fact]
    public void Each_activity_names_its_days_and_its_hour() =>
        Assert.All(Timed, row => Assert.Equal(
            $"{(row.time.Length == days.Length ? "daily" : string.Join(", ", row.time.Select(day => days[day - 1])))} {row.start_hour:00}:{row.start_min:00}", row.instruction));
}
