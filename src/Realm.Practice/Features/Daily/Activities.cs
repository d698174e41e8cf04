namespace Realm.Practice.Features;

/// <summary>A hero's liveness has risen, and its client knows.</summary>
public sealed record LivenessGained(Hero Hero, ushort Points) : WorldEvent;

/// <summary>A hero has emptied a chest on the bar of the day, by the points that it takes. Features add what belongs to them.</summary>
public sealed record ChestOpened(Hero Hero, ushort Points) : WorldEvent;

public sealed record AttemptsAdded(Hero Hero, uint Id) : WorldEvent;

/// <summary>A hero has used attempts of an activity: by the number of a daily one, or the function of a timed one.</summary>
public sealed record ActivityDone(Hero Hero, uint Id, int Times) : WorldEvent;

/// <summary>
/// Counts each hero's attempts of the day, turns them into liveness, and pays chests and prizes once. A feature adds the row of its
/// activity, daily or timed, and calls <see cref="Count"/>.
/// </summary>
public sealed class Activities : PracticeFeature
{
    public static class Refused
    {
        /// <summary>The client knows this one, and lists its activities anew.</summary>
        public const ushort NoPrize = 5301;
        public const ushort ChestLocked = 45301, ChestEmpty = 45302;
    }

    sealed class Progress
    {
        public ushort Used { get; set; }
        public ushort Added { get; set; }
        public ushort Points { get; set; }
        public bool PrizeTaken { get; set; }
    }

    sealed class Diary
    {
        public int Day { get; set; }
        public SortedDictionary<uint, Progress> Activities { get; set; } = [];
        public SortedSet<ushort> Chests { get; set; } = [];
        /// <summary>The attempts that were used on the day before; none on a hero's first day.</summary>
        public SortedDictionary<uint, ushort>? Yesterday { get; set; }
    }

    readonly Dictionary<uint, Func<Hero, int>> allowances = [];

    protected override void Register()
    {
        On<Request_53_1>((hero, _) => SendAll(hero));
        On<Request_53_3>((hero, wish) => hero.Send(Reply_53.write_53_3(OpenChest(hero, wish.id), wish.id)));
        On<Request_53_6>((hero, wish) => hero.Send(Reply_53.write_53_6(TakePrize(hero, wish.id), wish.id)));
        // The client asks for its god stone after every list, and reads no answer.
        On<Request_53_4>((_, _) => { });
        When<DayChanged>(day => SendAll(day.Hero));
        Order("attempt ACTIVITY [TIMES]", "counts attempts at an activity, with their liveness", CountByOrder);
    }

    Diary DiaryOf(Hero hero)
    {
        var diary = hero.State<Diary>();
        if (!World.IsOver(diary.Day)) return diary;
        diary.Yesterday = diary.Day == 0 ? null
            : diary.Day < World.Day - 1 ? [] : new(diary.Activities.ToDictionary(one => one.Key, one => one.Value.Used));
        (diary.Day, diary.Activities, diary.Chests) = (World.Day, [], []);
        return diary;
    }

    Progress Seen(Hero hero, uint id) => DiaryOf(hero).Activities.GetValueOrDefault(id) ?? new();
    Progress Kept(Hero hero, uint id) => DiaryOf(hero).Activities[id] = Seen(hero, id);

    // ---- questions

    public ushort Liveness(Hero hero) => (ushort)DiaryOf(hero).Activities.Values.Sum(progress => progress.Points);
    public int Used(Hero hero, uint id) => Seen(hero, id).Used;
    public int Allowed(Hero hero, uint id) => Usual(hero, id) + Seen(hero, id).Added;
    public int Left(Hero hero, uint id) => Math.Max(0, Allowed(hero, id) - Used(hero, id));

    /// <summary>How many of its usual attempts the hero let pass yesterday.</summary>
    public int Missed(Hero hero, uint id) =>
        DiaryOf(hero).Yesterday is { } used ? Math.Max(0, Usual(hero, id) - used.GetValueOrDefault(id)) : 0;

    int Usual(Hero hero, uint id) =>
        allowances.TryGetValue(id, out var allowed) ? allowed(hero) : Rules.Row<SysDailyActivityVo>(id)?.limit ?? 0;

    // ---- what features call

    /// <summary>For a feature that knows better than the row how many attempts a hero has. When that changes, <see cref="Tell"/>.</summary>
    public void Allow(uint id, Func<Hero, int> attempts) => allowances.Add(id, attempts);

    /// <summary>Counts attempts that were made. Whether the hero had them is for the caller to check.</summary>
    /// <param name="id">Of a daily activity, or the function of a timed one, which gives its points once a day.</param>
    public void Count(Hero hero, uint id, int times = 1)
    {
        if (hero.IsWanderer || times <= 0) return;
        var (each, most) = Rules.Row<SysDailyActivityVo>(id) is { } daily ? (daily.each, daily.max > 0 ? daily.max : short.MaxValue)
            : Rules.Rows<SysCrontabActivity>().FirstOrDefault(row => row.id == id) is { } timed ? (timed.each, timed.each) : (0, 0);
        var progress = Kept(hero, id);
        ushort points = (ushort)Math.Clamp((long)each * times, 0, Math.Max(0, most - progress.Points));
        progress.Used = (ushort)Math.Min((long)progress.Used + times, ushort.MaxValue);
        progress.Points += points;
        Tell(hero, id);
        if (points > 0) World.Tell(new LivenessGained(hero, points));
        World.Tell(new ActivityDone(hero, id, times));
    }

    /// <summary>More attempts, for today only.</summary>
    public void AddAttempts(Hero hero, uint id, int more = 1)
    {
        var progress = Kept(hero, id);
        progress.Added = (ushort)Math.Clamp((long)progress.Added + more, 0, ushort.MaxValue);
        Tell(hero, id);
        World.Tell(new AttemptsAdded(hero, id));
    }

    /// <summary>Items of this kind are tickets for another attempt.</summary>
    public void AddTicket(uint ticket, uint id) => Other<Bag>().AddUse(ticket, use =>
    {
        ushort code = use.Spend();
        if (code == ResultCodes.Done) AddAttempts(use.Hero, id, use.Count);
        return code;
    });

    public void Tell(Hero hero, uint id) => hero.Send(Reply_53.write_53_2(Liveness(hero), Record(hero, id)));

    void CountByOrder(Hero hero, string[] words)
    {
        uint id = uint.Parse(words[0]);
        if (Rules.Row<SysDailyActivityVo>(id) == null) throw new ArgumentException($"{id} is no daily activity.");
        Count(hero, id, words.Length > 1 ? ushort.Parse(words[1]) : 1);
    }

    // ---- rewards

    ushort OpenChest(Hero hero, ushort points)
    {
        if (Rules.Row<SysLivenessVo>(points) is not { } chest || Liveness(hero) < points) return Refused.ChestLocked;
        if (DiaryOf(hero).Chests.Contains(points)) return Refused.ChestEmpty;
        ushort code = Bag.Pay(hero, Goods.From(chest.reward), RewardPopUp.Lines);
        if (code != ResultCodes.Done) return code;
        DiaryOf(hero).Chests.Add(points);
        World.Tell(new ChestOpened(hero, points));
        return code;
    }

    /// <summary>A row's prize is for who has made all of its usual attempts.</summary>
    bool PrizeWaits(Hero hero, uint id) => Rules.Row<SysDailyActivityVo>(id) is { max_reward.Length: >= 2, limit: > 0 } row
        && Seen(hero, id) is { PrizeTaken: false } progress && progress.Used >= row.limit;

    ushort TakePrize(Hero hero, uint id)
    {
        if (!PrizeWaits(hero, id)) return Refused.NoPrize;
        ushort code = Bag.Pay(hero, Goods.From(Rules.Row<SysDailyActivityVo>(id)!.max_reward.Chunk(2)), RewardPopUp.Lines);
        if (code == ResultCodes.Done) Kept(hero, id).PrizeTaken = true;
        return code;
    }

    // ---- what the client is told

    /// <summary>
    /// Every activity that has a limit, also at 0: windows read their totals from here. One without would read as used up.
    /// </summary>
    void SendAll(Hero hero)
    {
        var diary = DiaryOf(hero);
        var ids = Rules.Rows<SysDailyActivityVo>().Where(row => row.limit > 0).Select(row => (uint)row.id)
            .Union(allowances.Keys).Union(diary.Activities.Keys);
        hero.Send(Reply_53.write_53_1(Liveness(hero), [.. diary.Chests], [.. ids.Select(id => Record(hero, id))]));
    }

    PLiveness Record(Hero hero, uint id) => new()
    {
        id = id, value = Seen(hero, id).Points,
        // Herbs can be picked all day: to clients only as many as are asked for are done, not more.
        count = Allowed(hero, id) is > 0 and var all ? (ushort)Math.Min(Seen(hero, id).Used, all) : Seen(hero, id).Used,
        totalTimes = (byte)Math.Min(Allowed(hero, id), byte.MaxValue), isReward = (byte)(PrizeWaits(hero, id) ? 1 : 0),
    };
}
