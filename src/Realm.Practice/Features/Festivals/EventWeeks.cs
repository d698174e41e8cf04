namespace Realm.Practice.Features;

/// <summary>
/// The great events and their weeks. A new server's first has races, gifts and a celebration; then festivals and carnivals follow each
/// other by turns, for ever. Their features ask these events, and keep in them what belongs to one run.
/// </summary>
public sealed class EventWeeks : PracticeFeature
{
    const int Week = 7, Turn = 2 * Week;
    const uint RacesFunction = 482, CelebrationFunction = 483, FestivalFunction = 478, CarnivalFunction = 643;
    const byte Over = 0, Runs = 1;

    public DayEvent Gifts => Other<EventDays>().Gifts;
    public DayEvent Races => field ??= Other<EventDays>().Add("races", RacesFunction, Season.SinceOpening(1, Week));
    public DayEvent Celebration => field ??= Other<EventDays>().Add("celebration", CelebrationFunction, Season.SinceOpening(1, Week));
    public DayEvent Festival => field ??= Other<EventDays>().Add("festival", FestivalFunction, Season.SinceOpening(Week + 1, 2 * Week, every: Turn));
    public DayEvent Carnival => field ??= Other<EventDays>().Add("carnival", CarnivalFunction, Season.SinceOpening(2 * Week + 1, 3 * Week, every: Turn));

    protected override void Register()
    {
        Lists(Gifts, 501);
        Lists(Races, 490, 491, 492, 493, 494, 495, 502, 503);
        Lists(Celebration, 485, 486, 487, 488, 489);
        Lists(Festival, 468, 469, 471, 472, 473, 474, 475, 476);
        _ = Carnival;
    }

    /// <summary>Tells clients which parts of an event run. They ask for the races only when one of them does.</summary>
    static void Lists(DayEvent days, params uint[] parts) => days.Tells(hero => hero.Send(Reply_29.write_29_118(
        [.. parts.Select(part => new PActState { id = part, actId = part, state = days.IsOpenTo(hero) ? Runs : Over })])));
}
