namespace Realm.Journeys.Daily;

/// <summary>
/// A grown hero takes part in all that the timetable of a week has, and sees the great events come and go until the month is over. A whole week
/// also has a quiet hour each morning, for what can be done at any time.
/// </summary>
public sealed partial class OneWeek : ClockJourney
{
    const int QuietHour = 11;

    protected override void Play()
    {
        BeginAt(level: 60);
        var end = Now.AddDays(7);
        if (!Venue.IsShort)
            foreach (var (name, act) in AtAnyHour)
            {
                LiveUntil(Now.Date.AddDays(1).AddHours(QuietHour));
                TakePart(name, act);
            }
        LiveUntil(end);
        for (int month = Now.Month; Now.Month == month;)
        {
            Jump(Now.Date.AddDays(1) - before);
            Wait(10);
            LookAtButtons();
        }
        Tell();
    }
}
