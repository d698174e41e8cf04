namespace Realm.Journeys.Daily;

/// <summary>A grown hero takes part in all that the timetable of a week has, and sees the great events come and go until the month is over.</summary>
public sealed class OneWeek : ClockJourney
{
    protected override void Play()
    {
        BeginAt(level: 60);
        LiveUntil(Now.AddDays(7));
        for (int month = Now.Month; Now.Month == month;)
        {
            Jump(Now.Date.AddDays(1) - before);
            Wait(10);
            LookAtButtons();
        }
        Tell();
    }
}
