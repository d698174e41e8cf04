/*
 * Runs races in which heroes are ranked by level, mount, pets, slots, wings or power. Register
 * adds each race with a function that measures a hero; the rows of its type give its first day,
 * its goals and its prizes. While a race runs, standings and goals are measured anew at each call;
 * once it is over, the first call of Standing keeps the result in Results. Claim pays goals during
 * the race, and Settle mails prizes and unclaimed goals once for each hero and race. Told
 * remembers the goal states last sent, so that TellGoals speaks up only when they change.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The races of a new server's first week. Each begins on a day of its own and lasts for three. On the way there are goals to claim, and
/// who is ahead at the end gets a prize by letter, with what was not claimed in time.
/// </summary>
sealed class Races : PracticeFeature
{
    public static class Refused
    {
        public const ushort IsOver = 42911, NotReached = 42912, Claimed = 42913;
    }

    const int Length = 3, Shown = 100, Leaders = 3;

    /// <summary>From here on the people of other places have run their races long ago.</summary>
    const ushort LevelOfVeterans = 40;

    const byte Runs = 1, Over = 2;
    const uint Open = 0, Waits = 1, Taken = 2;

    /// <param name="ranking">Names its full list.</param>
    /// <param name="measure">What counts first stands first. Who has nothing of it takes no part.</param>
    sealed class Race(WorldRules rules, int type, ushort ranking, Func<Hero, ulong[]> measure)
    {
        /// <summary>
        /// Rows of rank 0 are goals, the others are tiers of prizes. There has to be at least one
        /// row, since Day reads the first.
        /// </summary>
        readonly List<SysListActivityVo> rows = [.. rules.Rows<SysListActivityVo>().Where(row => row.type == type)];

        public int Type => type;
        public ushort Ranking => ranking;
        public int Day => (int)rows[0].day;
        public IEnumerable<SysListActivityVo> Goals => rows.Where(row => row.rank == 0);

        /// <summary>
        /// Larger values are capped at the highest uint instead of wrapping round to a small one.
        /// </summary>
        public uint[] Measure(Hero hero) => [.. measure(hero).Select(value => (uint)Math.Min(value, uint.MaxValue))];

        /// <summary>
        /// A tier reaches down to its rank, and the nearest one at or below the place pays. With
        /// tiers 1, 3 and 10, place 2 gets tier 3 and place 11 gets nothing; place 0 means unplaced
        /// and gets nothing either.
        /// </summary>
        public Goods[] Prize(int place) =>
            rows.Where(row => row.rank != 0 && place != 0 && row.rank >= place).MinBy(row => row.rank) is { } tier ? Of(rules, tier) : [];

        /// <summary>Whoever has less than this gets no place.</summary>
        public uint Least => rows.Find(row => row.rank == 1)?.ranking_list ?? 0;

        public static Goods[] Of(WorldRules rules, SysListActivityVo row) =>
            [.. rules.Row<SysDrop>(row.reward)!.drop_list.Select(entry => new Goods((uint)entry[0], entry[1]))];
    }

    public sealed class Runner
    {
        public ulong Hero { get; set; }
        public string Name { get; set; } = "";
        public uint[] Data { get; set; } = [];
    }

    /// <summary>How the races ended that are over.</summary>
    sealed class Results
    {
        /// <summary>
        /// By the type of the race.
        /// </summary>
        public SortedDictionary<int, List<Runner>> Races { get; set; } = [];
    }

    sealed class Entry
    {
        /// <summary>The goals that were claimed, or came by letter.</summary>
        public SortedSet<uint> Claimed { get; set; } = [];
        /// <summary>The races whose letter was sent.</summary>
        public SortedSet<int> Settled { get; set; } = [];
    }

    /// <summary>The goals as the client knows them, by race.</summary>
    sealed class Told
    {
        public Dictionary<int, List<uint>> Goals { get; } = [];
    }

    readonly List<Race> races = [];

    DayEvent Week => Other<EventWeeks>().Races;

    protected override void Register()
    {
        Add(20001, Rankings.Level, hero => Other<Growth>().Ranked(hero));
        // An empty array keeps a hero without a mount out of the race; pets and wings do the same.
        Add(20023, Rankings.Mount, hero => Mounts.LevelOf(hero) is > 0 and var level ? [(ulong)level] : []);
        Add(20034, Rankings.Pet, hero => Other<Inspection>().PetsOf(hero) is [_, ..] pets ? [(ulong)pets.Sum(pet => (long)pet.fightPoint)] : []);
        Add(20036, 30700, hero => [(ulong)SlotGrowth.StrengthOf(hero)]);
        // The star decides between heroes of the same grade.
        Add(20022, Rankings.Wing, hero => Wings.Standing(hero) is var (grade, star) ? [grade, star] : []);
        Add(20021, Rankings.Power, hero => [hero.Attributes.Power]);

        On<Request_29_133>((hero, _) => Send(hero));
        On<Request_29_134>((hero, wish) =>
        {
            // A ranking that is unknown, or whose race has not begun, is answered with an empty
            // list and place 0.
            if (Week.IsOpenTo(hero) && races.Find(race => race.Ranking == wish.rankType && HasBegun(race)) is { } race) SendRanking(hero, race);
            else hero.Send(Reply_29.write_29_134(wish.rankType, [], 0));
        });
        On<Request_29_136>((hero, wish) => hero.Send(Reply_29.write_29_136(Claim(hero, (int)wish.rankType, wish.goalId), wish.rankType, wish.goalId)));
        When<LevelChanged>(grown => TellGoals(grown.Hero));
        When<PowerChanged>(grown => TellGoals(grown.Hero));
        When<DayChanged>(day =>
        {
            if (!Week.IsOpenTo(day.Hero)) return;
            // Settled before the list is sent, so that goals which have just gone out by letter
            // appear as Taken.
            Settle(day.Hero);
            Send(day.Hero);
        });
        // Pays the races that were still open, because IsOver holds for all of them when the week
        // no longer runs.
        Week.Closes(Settle);
        // While it runs, the client asks.
        Week.Tells(hero => { if (!Week.IsOpenTo(hero)) Send(hero); });
    }

    void Add(int type, int ranking, Func<Hero, ulong[]> measure) => races.Add(new(Rules, type, (ushort)ranking, measure));

    // ---- when

    bool HasBegun(Race race) => Week.Day >= race.Day;
    /// <summary>
    /// A race that begins on day 2 runs on days 2, 3 and 4 and is over from day 5.
    /// </summary>
    bool IsOver(Race race) => !Week.IsRunning || Week.Day >= race.Day + Length;

    /// <summary>All end with the week.</summary>
    uint EndOf(Race race) => Math.Min(Week.Ends, Week.StartOf(race.Day + Length));

    // ---- who

    /// <summary>The best first. When a race is over, its first reader writes down how it ended.</summary>
    List<Runner> Standing(Race race)
    {
        if (!IsOver(race)) return Measure(race);
        var results = Week.Kept<Results>().Races;
        // From this reading on the places are fixed, whatever the heroes gain later, so lists and
        // prizes agree.
        if (!results.TryGetValue(race.Type, out var ended)) results[race.Type] = ended = Measure(race);
        return ended;
    }

    /// <summary>
    /// Ranks by the first value and then by the second, which counts as 0 where a race has just
    /// one. Heroes without a value, or below the least that the race asks for, are dropped, and the
    /// list ends after 100.
    /// </summary>
    List<Runner> Measure(Race race) =>
    [
        .. World.Heroes.All.Where(hero => hero.HasOpen(Week.Function) && !(hero.IsWanderer && hero.Level >= LevelOfVeterans))
            .Select(hero => new Runner { Hero = hero.Id, Name = hero.Name, Data = race.Measure(hero) })
            .Where(runner => runner.Data.Length > 0 && runner.Data[0] >= race.Least)
            .OrderByDescending(runner => runner.Data[0]).ThenByDescending(runner => runner.Data.ElementAtOrDefault(1)).Take(Shown),
    ];

    /// <summary>
    /// FindIndex gives -1 for a hero who is not in the list, which becomes place 0.
    /// </summary>
    static ushort PlaceOf(Hero hero, List<Runner> standing) => (ushort)(standing.FindIndex(runner => runner.Hero == hero.Id) + 1);

    // ---- goals

    static bool IsReached(uint[] data, uint[] goal)
    {
        // The first value that differs decides, and the later ones count only on a tie. For the
        // goal [3, 5], [4, 0] reaches it, [3, 4] does not and [3, 5] does. Missing values count as
        // 0.
        for (int at = 0; at < goal.Length; at++)
        {
            uint value = data.ElementAtOrDefault(at);
            if (value != goal[at]) return value > goal[at];
        }
        return true;
    }

    List<PKeyValue> Goals(Hero hero, Race race)
    {
        // Only claims are stored; whether a goal is reached follows from what the hero has at this
        // moment.
        uint[] data = race.Measure(hero);
        var claimed = Week.Kept<Entry>(hero).Claimed;
        return [.. race.Goals.Select(goal => new PKeyValue
        {
            key = goal.unikey, val = claimed.Contains(goal.unikey) ? Taken : IsReached(data, goal.condition) ? Waits : Open,
        })];
    }

    void TellGoals(Hero hero)
    {
        // This runs at each change of level or power, so whoever has no client to tell is sorted
        // out before anything is measured.
        if (hero.IsWanderer || hero.Session == null || !Week.IsOpenTo(hero)) return;
        var told = hero.Visit<Told>().Goals;
        foreach (var race in races)
        {
            // Before the whole list was sent, the client knows of no race.
            if (IsOver(race) || !told.TryGetValue(race.Type, out var known)) continue;
            var goals = Goals(hero, race);
            List<uint> states = goals.ConvertAll(goal => goal.val);
            if (states.SequenceEqual(known)) continue;
            // Without this the same list would go out again at the next change.
            told[race.Type] = states;
            hero.Send(Reply_29.write_29_135(race.Ranking, goals));
        }
    }

    ushort Claim(Hero hero, int type, uint goal)
    {
        // Once a race is over its goals cannot be claimed here; Settle sends them by letter.
        if (!Week.IsOpenTo(hero) || races.Find(race => race.Type == type && HasBegun(race) && !IsOver(race)) is not { } race) return Refused.IsOver;
        // A goal that the race does not have counts as Open and is refused as not reached.
        uint state = Goals(hero, race).Find(one => one.key == goal)?.val ?? Open;
        if (state != Waits) return state == Taken ? Refused.Claimed : Refused.NotReached;
        var gains = Race.Of(Rules, race.Goals.First(row => row.unikey == goal));
        ushort code = hero.Goods.Give(gains);
        if (code != ResultCodes.Done) return code;
        Week.Kept<Entry>(hero).Claimed.Add(goal);
        // The reply tells the client of this claim, so the new states are noted here and TellGoals
        // does not send the list again for it.
        hero.Visit<Told>().Goals[type] = Goals(hero, race).ConvertAll(one => one.val);
        Bag.ShowGains(hero, gains, RewardPopUp.Lines);
        return code;
    }

    /// <summary>Pays what is over: the prize for the place, and the goals that were reached and not claimed.</summary>
    void Settle(Hero hero)
    {
        var entry = Week.Kept<Entry>(hero);
        foreach (var race in races)
        {
            // Add returns false for a race that is already settled, so no letter goes twice.
            // IsOver has to be asked first, or a race still running would be marked as settled and
            // never paid.
            if (!IsOver(race) || !entry.Settled.Add(race.Type)) continue;
            var row = race.Goals.First();
            // Collected before the next line marks them as claimed; after that they would no
            // longer be Waits.
            var left = Goals(hero, race).FindAll(goal => goal.val == Waits);
            entry.Claimed.UnionWith(left.Select(goal => goal.key));
            int place = PlaceOf(hero, Standing(race));
            Goods[] prize = race.Prize(place), goals = [.. race.Goals.Where(goal => left.Exists(one => one.key == goal.unikey)).SelectMany(goal => Race.Of(Rules, goal))];
            if (prize.Length > 0) Other<Mail>().Send(hero, $"The race: {row.tab}", $"The race is over, and you have come in at place {place}. Well run!", prize);
            if (goals.Length > 0) Other<Mail>().Send(hero, $"The race: {row.tab}", "You had reached more goals than you claimed. Here is the rest.", goals);
        }
    }

    // ---- what the client is told

    void Send(Hero hero)
    {
        var told = hero.Visit<Told>().Goals;
        // The list replaces all that was sent before, so the memory starts afresh and ends up with
        // just the races in it.
        told.Clear();
        List<PRankActivity> list = [];
        foreach (var race in Week.IsOpenTo(hero) ? races.FindAll(HasBegun) : [])
        {
            var (standing, goals) = (Standing(race), Goals(hero, race));
            told[race.Type] = goals.ConvertAll(goal => goal.val);
            list.Add(new()
            {
                id = (uint)race.Type, rankType = race.Ranking, state = IsOver(race) ? Over : Runs, endTime = EndOf(race), goalReward = goals,
                myRank = PlaceOf(hero, standing), role = [.. standing.Take(Leaders).Select(Leader)],
            });
        }
        hero.Send(Reply_29.write_29_133(list));
    }

    PRankActivityRole Leader(Runner runner)
    {
        // A runner from a kept result may not be found any more. Name and data come from the
        // result, and the rest falls back to 0 or an empty text.
        var leader = World.Heroes.Find(runner.Hero);
        return new()
        {
            roleId = runner.Hero, roleName = runner.Name, data = [.. runner.Data], lvl = leader?.Level ?? 0, job = leader?.Character.Job ?? 0,
            sex = leader?.Character.Sex ?? 0, head = leader?.Character.Head ?? 0, customIcon = leader == null ? "" : Portraits.WornBy(leader),
        };
    }

    void SendRanking(Hero hero, Race race)
    {
        // Read once, so that the hero's own place fits the list beside it.
        var standing = Standing(race);
        hero.Send(Reply_29.write_29_134(race.Ranking,
            [.. standing.Select((runner, at) => new PActivityRank { pos = (ushort)(at + 1), name = runner.Name, data = [.. runner.Data] })],
            PlaceOf(hero, standing)));
    }
}
