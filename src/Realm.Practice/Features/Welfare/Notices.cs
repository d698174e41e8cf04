/*
 * Shows a small set of notices in the rewards window while the "news" event is open to a hero.
 * Register enters the event with EventDays and sends the notices whenever the event tells a hero;
 * a client can also ask for them. Both paths go through Today, which picks the issue from the day
 * on which the run began.
 */
namespace Realm.Practice.Features;

/// <summary>News in the window of rewards, each on one day only: while there are any, that window begins with them.</summary>
sealed class Notices : PracticeFeature
{
    const byte InTheWindow = 1;
    const int DaysBetween = 9;

    static readonly PActivityNotice[][] issues =
    [
        [
            Notice(1, "Market day", "The market is open", "Traders from all over the realm have put up their stalls in Sunhaven."
                + "\n\nCome and see what they brought: seeds, maps, and [c=wound]a few things that hum[-]. The guards ask you not to feed the humming ones."),
            Notice(2, "Lost", "Have you seen this cat?", "Grey, one white paw, answers to Ash, or rather does not.\n\nLast seen on the roof of the town hall, looking down on everybody."),
        ],
        [
            Notice(1, "Weather", "Clear skies ahead", "The weather witch promises a dry week for the fields, and a wet one for whoever still owes her for the last."),
            Notice(2, "Thanks", "To whom it concerns", "Somebody has mended the fence at the old well. The council would like to say thank you, and the goats would like a word."),
        ],
    ];

    static PActivityNotice Notice(ushort order, string tag, string title, string text) => new() { order = order, tag = tag, title = title, content = text };

    DayEvent news = null!;

    protected override void Register()
    {
        news = Other<EventDays>().Add("news", Functions.Rewards, Season.SinceOpening(3, 3, DaysBetween));
        news.Tells(hero => hero.Send(Reply_29.write_29_40(InTheWindow, Today(hero))));
        // A wish for another type is answered too, with an empty list.
        On<Request_29_40>((hero, wish) => hero.Send(Reply_29.write_29_40(wish.type, wish.type == InTheWindow ? Today(hero) : [])));
    }

    /// <summary>
    /// Whole days, then whole spans of nine, choose the issue: a run begun on day 19,000 gives
    /// 19000 / 9 = 2111, and 2111 % 2 = 1; nine days later it is 2112, so issue 0.
    /// </summary>
    List<PActivityNotice> Today(Hero hero) => news.IsOpenTo(hero) ? [.. issues[news.Began / (24 * 3600) / DaysBetween % issues.Length]] : [];
}
