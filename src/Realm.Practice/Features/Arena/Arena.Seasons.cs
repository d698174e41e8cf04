/*
 * Settles the arena's daily pay and weekly seasons, and sends the rankings. No timer here does it:
 * reading Now first pays the midnights gone by and then closes a season that is over, so code that
 * needs the ladder should go through Now. Scores of players come from their Fame, while those of
 * everybody else are worked out from level, id and the time passed in the week. Rankings are built
 * from both and sent in pages.
 */
namespace Realm.Practice.Features;

// What midnight pays, the weekly seasons and their rankings.
sealed partial class Arena
{
    const int PageSize = 20;

    /// <summary>The ladder of today: what is due since the last time is settled first.</summary>
    Ladder Now
    {
        get
        {
            // An empty ladder is filled on first use and starts with today, so nothing is owed for
            // earlier days.
            var ladder = World.State<Ladder>();
            if (ladder.Order.Count == 0)
                (ladder.Order, ladder.Day, ladder.Week) = (Ladder.Begin(People, PowerOf), World.Day, ThisWeek);
            if (!World.IsOver(ladder.Day)) return ladder;
            // From day 100 to day 103 three midnights are due, up to the limit. A day number that
            // went back gives 0 and pays nothing.
            int days = Math.Clamp(World.Day - ladder.Day, 0, DaysPaidAtOnce);
            // Set before paying, so that a read of Now on the way does not pay the same days
            // again.
            ladder.Day = World.Day;
            // Pay must come before the season's end: it compares each hero's week with the
            // ladder's, which EndSeason moves on.
            if (days > 0) PayPlaces(ladder, days);
            if (ladder.Week != ThisWeek) EndSeason(ladder);
            return ladder;
        }
    }

    /// <summary>The first day of all was a Monday.</summary>
    int ThisWeek => World.Day / DaysOfWeek;
    /// <summary>
    /// The start of a day in Unix seconds, at the offset that the world's clock has now.
    /// </summary>
    uint Midnight(int day) => (uint)new DateTimeOffset(DateOnly.FromDayNumber(day).ToDateTime(TimeOnly.MinValue), World.Now.Offset).ToUnixTimeSeconds();
    /// <summary>
    /// On day 15, in week 2, this is the midnight that begins day 21.
    /// </summary>
    uint SeasonEnds => Midnight((ThisWeek + 1) * DaysOfWeek);

    /// <summary>
    /// Places are numbered before the others are left out, so a player behind two wanderers still
    /// holds place 3.
    /// </summary>
    IEnumerable<(Hero Hero, int Place)> Players(Ladder ladder) =>
        ladder.Order.Select((id, place) => (World.Heroes.Find(id), place + 1)).Where(one => one.Item1 is { IsWanderer: false })!;

    /// <summary>
    /// Takes the first band that reaches down to the place, so the rows must rise by rank: with
    /// bands to 1, 3 and 10, place 2 is paid by the second. Below the last band the result is 0.
    /// </summary>
    uint PayOf(int place) => (uint)(Rules.Rows<SysFightReward>().FirstOrDefault(band => band.rank >= place)?.rank_award ?? 0);

    void PayPlaces(Ladder ladder, int days)
    {
        foreach (var (hero, place) in Players(ladder).ToList())
        {
            // Whoever has not come since the season began has no score in it yet.
            var fame = hero.State<Fame>();
            var grade = RowOf(GradeOf(fame.Week == ladder.Week ? fame.Score : 0));
            // Pay for the place and for the grade are merged by goods: 50 and 30 of one kind over
            // 2 days make a single 160. Missed days are all paid by the present place and score.
            var pay = Rules.Drop(PayOf(place)).Concat(Rules.Drop(grade.daily_award)).GroupBy(goods => goods.Id)
                .Select(same => new Goods(same.Key, (ulong)days * same.Aggregate(0ul, (sum, goods) => sum + goods.Count)));
            string times = days == 1 ? "At midnight" : $"On the last {days} midnights";
            Other<Mail>().Send(hero, "Your pay from the arena",
                $"Dear {Mail.Name(hero)},|{times} you held place {place}, as {grade.name}. Here is what the arena owes you.|The Keeper of the Ring", pay);
        }
    }

    // ---- seasons

    /// <summary>Of a player their own; all others fight as much as their strength lets them.</summary>
    uint ScoreOf(ulong id)
    {
        if (World.Heroes.Find(id) is { IsWanderer: false } hero) return FameOf(hero).Score;
        // The share of the week that is over: Wednesday noon is 2.5 / 7, about 0.36.
        double passed = (World.Day % DaysOfWeek + World.Now.TimeOfDay.TotalDays) / DaysOfWeek;
        return ScoreOfOther(id, passed);
    }

    /// <summary>
    /// Nothing is stored: the same id, level and time give the same score. At level 50 with id % 7
    /// = 3 a full week is worth 28 * 20 + 27 = 587; half of it is 293, cut to 290. Low levels and
    /// unknown ids get the least, 40 a week.
    /// </summary>
    uint ScoreOfOther(ulong id, double passed)
    {
        double level = Ladder.IsMadeUp(id) ? Ladder.LevelOf(id) : World.Heroes.Find(id)?.Level ?? 0;
        return (uint)(passed * Math.Max(40, 28 * (level - 30) + id % 7 * 9)) / 10 * 10;
    }

    /// <summary>
    /// Whoever has no points is not ranked. The sort is stable, so equal scores keep the order of
    /// the ladder.
    /// </summary>
    static List<Ladder.Line> Ranked(IEnumerable<Ladder.Line> lines) => [.. lines.Where(line => line.Score > 0).OrderByDescending(line => line.Score)];

    List<Ladder.Line> Ranking => Ranked(Now.Order.Select(id => new Ladder.Line(id, World.Heroes.Find(id)?.Name ?? "", ScoreOf(id))));

    void EndSeason(Ladder ladder)
    {
        // Kept, because ladder.Week moves on below while the dates still need the old one. If
        // several weeks went by, only this one is settled.
        int week = ladder.Week;
        ladder.LastSeason = Ranked(ladder.Order.Select(id => World.Heroes.Find(id) is { IsWanderer: false } hero
            ? new Ladder.Line(id, hero.Name, hero.State<Fame>() is var fame && fame.Week == week ? fame.Score : 0)
            : new Ladder.Line(id, World.Heroes.Find(id)?.Name ?? "", ScoreOfOther(id, 1))));
        (ladder.LastStart, ladder.LastEnd, ladder.Week) = (Midnight(week * DaysOfWeek), Midnight((week + 1) * DaysOfWeek) - 1, ThisWeek);
        // The place here is the rank by score, not the place on the ladder, though the same bands
        // pay for it. Players without points are not in the list and get no letter.
        foreach (var (place, line) in ladder.LastSeason.Index())
            if (World.Heroes.Find(line.Id) is { IsWanderer: false } hero)
                Other<Mail>().Send(hero, "The season is over",
                    $"Dear {Mail.Name(hero)},|you have ended the season on rank {place + 1}, with {line.Score} points. A new one has begun, and everybody starts from nothing.|The Keeper of the Ring",
                    Rules.Drop(PayOf(place + 1)));
    }

    void SendRanking(Hero hero)
    {
        // Read once, since each read of Ranking works out all scores anew, and they could change
        // between pages. A hero who is not found has index -1 and is sent as rank 0.
        var all = Ranking;
        SendPages(all, (page, pages, list) =>
            hero.Send(Reply_19.write_19_13(FameOf(hero).Score, (uint)(all.FindIndex(line => line.Id == hero.Id) + 1), page, pages, list)));
    }

    void SendLastRanking(Hero hero)
    {
        // Reading Now closes a season that is due, so the list is that of the latest one.
        var ladder = Now;
        int own = ladder.LastSeason.FindIndex(line => line.Id == hero.Id);
        SendPages(ladder.LastSeason, (page, pages, list) => hero.Send(Reply_19.write_19_14(ladder.LastStart, ladder.LastEnd,
            own < 0 ? 0 : ladder.LastSeason[own].Score, (uint)(own + 1), page, pages, list)));
    }

    /// <summary>All at once: clients ask for the next page under the number of the last.</summary>
    void SendPages(List<Ladder.Line> lines, Action<ushort, ushort, List<PHeroesScoreRank>> send)
    {
        // Rounded up, so 41 lines make 3 pages. An empty list still sends one page, so the client
        // gets an answer.
        int pages = Math.Max(1, (lines.Count + PageSize - 1) / PageSize);
        for (int page = 0; page < pages; page++)
            send((ushort)(page + 1), (ushort)pages, [.. lines.Skip(page * PageSize).Take(PageSize).Select((line, index) => new PHeroesScoreRank
            {
                pos = (uint)(page * PageSize + index + 1), id = line.Id, name = line.Name, score = line.Score, rank = GradeOf(line.Score),
            })]);
    }

    // ---- orders

    void RegisterOrders()
    {
        Order("arena place PLACE", "puts heroes on a place of the arena's ladder, or gives them a score, or has a rival win or lose against them: arena score POINTS, arena visit won, arena visit lost", (hero, words) =>
        {
            switch (words)
            {
                case ["place", var place]:
                    // The hero needs a place before it can be swapped.
                    Join(hero);
                    Now.Swap(Now.PlaceOf(hero.Id), Math.Clamp(int.Parse(place), 1, Now.Order.Count));
                    // Those chosen for the old place are dropped, so that FillUp picks new ones
                    // around the new place.
                    FameOf(hero).Rivals = [];
                    break;
                case ["score", var score]: FameOf(hero).Score = uint.Parse(score); break;
                // Any word but "won" counts as lost.
                case ["visit", var result]: Visit(hero, wins: result == "won"); break;
                default: throw new ArgumentException("Say what the arena is to do.");
            }
            SendStanding(hero);
        });
        World.Console.Add("season", "ends the arena's season", _ =>
        {
            // As if it had begun a week ago.
            foreach (var (hero, _) in Players(Now)) FameOf(hero).Week--;
            // Heroes and ladder step back together, because EndSeason counts a score only where
            // both weeks agree. It then puts the ladder in the present week and leaves the heroes
            // one behind, so their old scores no longer match.
            Now.Week--;
            EndSeason(Now);
            foreach (var hero in World.Heroes.Playing) SendStanding(hero);
            return "A new season has begun.";
        });
    }
}
