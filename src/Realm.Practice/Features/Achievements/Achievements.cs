namespace Realm.Practice.Features;

/// <summary>The steps of one type and subtype share a count.</summary>
public readonly record struct AchievementGroup(byte Type, byte Subtype)
{
    internal int Key => Type << 8 | Subtype;

    internal static AchievementGroup Of(SysAchievementVo row) => new((byte)row.type, (byte)row.subtype);
}

/// <summary>
/// Keeps each hero's counts, notes the steps that they reach, and pays for each once. What is counted stands in
/// <see cref="AchievementCounts"/>; a feature with achievements of its own adds their rows and calls <see cref="Add"/>.
/// </summary>
public sealed class Achievements : PracticeFeature
{
    public static class Refused
    {
        public const ushort NothingToClaim = 43701;
    }

    sealed class Deeds
    {
        /// <summary>By the key of their group.</summary>
        public SortedDictionary<int, uint> Counts { get; set; } = [];
        /// <summary>When each achievement was reached.</summary>
        public SortedDictionary<uint, uint> Reached { get; set; } = [];
        public SortedSet<uint> Claimed { get; set; } = [];

        public bool Waits(uint id) => Reached.ContainsKey(id) && !Claimed.Contains(id);
    }

    ILookup<AchievementGroup, SysAchievementVo> Steps => field ??= Rules.Rows<SysAchievementVo>().ToLookup(AchievementGroup.Of);

    protected override void Register()
    {
        When<Entered>(entered => Welcome(entered.Hero));
        On<Request_37_1>((hero, _) => SendGroups(hero));
        On<Request_37_2>(ClaimOne);
        On<Request_37_4>(ClaimMany);
        On<Request_37_10>((hero, _) => SendPoints(hero));
        On<Request_37_13>((hero, _) => SendHistory(hero));
        Order("achieve TYPE SUBTYPE COUNT", "sets the count of a group of achievements", SetByOrder);
    }

    void Welcome(Hero hero)
    {
        // The table may have got new steps since the hero was last here.
        foreach (var steps in Steps) Reach(hero, steps.Key);
        SendGroups(hero);
        SendPoints(hero);
    }

    public static uint ClaimedBy(Hero hero) => (uint)hero.State<Deeds>().Claimed.Count;
    public static bool HasReached(Hero hero, uint id) => hero.State<Deeds>().Reached.ContainsKey(id);

    // ---- counting

    public void Add(Hero hero, AchievementGroup group, ulong more = 1) =>
        Set(hero, group, (uint)Math.Min(CountOf(hero, group) + Math.Min(more, uint.MaxValue), uint.MaxValue));

    /// <summary>For counts that are a best so far, such as a level.</summary>
    public void Raise(Hero hero, AchievementGroup group, uint best) => Set(hero, group, Math.Max(CountOf(hero, group), best));

    static uint CountOf(Hero hero, AchievementGroup group) => hero.State<Deeds>().Counts.GetValueOrDefault(group.Key);

    void Set(Hero hero, AchievementGroup group, uint count)
    {
        if (hero.IsWanderer || count == CountOf(hero, group)) return;
        hero.State<Deeds>().Counts[group.Key] = count;
        Reach(hero, group);
        hero.Send(Reply_37.write_37_3(group.Type, group.Subtype, count, Record(hero, group).doList));
    }

    /// <summary>A step that was reached stays so, also when its count falls.</summary>
    void Reach(Hero hero, AchievementGroup group)
    {
        foreach (var step in Steps[group].Where(step => CountOf(hero, group) >= step.condition))
            if (hero.State<Deeds>().Reached.TryAdd((uint)step.id, World.Timestamp)) World.Tell(new AchievementReached(hero));
    }

    void SetByOrder(Hero hero, string[] words)
    {
        var group = new AchievementGroup(byte.Parse(words[0]), byte.Parse(words[1]));
        if (!Steps.Contains(group)) throw new ArgumentException("No achievement has this type and subtype.");
        Set(hero, group, uint.Parse(words[2]));
    }

    // ---- claims

    void ClaimOne(Hero hero, Request_37_2 request)
    {
        ushort code = Pay(hero, request.id);
        hero.Send(Reply_37.write_37_2(code, request.id));
        if (code == ResultCodes.Done) AfterPaying(hero, [request.id]);
    }

    /// <summary>Pays all that it can: gold still arrives when the bag has no room for a potion.</summary>
    void ClaimMany(Hero hero, Request_37_4 request)
    {
        List<uint> paid = [];
        ushort refusal = ResultCodes.Done;
        foreach (uint id in request.list)
        {
            ushort code = Pay(hero, id);
            if (code == ResultCodes.Done) paid.Add(id);
            else refusal = code;
        }
        hero.Send(Reply_37.write_37_4(refusal, paid));
        if (paid.Count > 0) AfterPaying(hero, paid);
    }

    ushort Pay(Hero hero, uint id)
    {
        if (!hero.State<Deeds>().Waits(id) || Rules.Row<SysAchievementVo>(id) is not { } row) return Refused.NothingToClaim;
        ushort code = hero.Goods.Give(Goods.From([row.item_reward]));
        if (code == ResultCodes.Done) hero.State<Deeds>().Claimed.Add(id);
        return code;
    }

    void AfterPaying(Hero hero, List<uint> paid)
    {
        SendPoints(hero);
        Bag.ShowGains(hero, Goods.From(Rows(paid).Select(row => row.item_reward)), RewardPopUp.Lines);
        foreach (var row in Rows(paid).Where(row => row.title != 0)) Other<Titles>().Grant(hero, row.title);
    }

    // ---- what the client is told

    /// <summary>Every group, also at 0: the client ignores the progress of one that is not listed.</summary>
    void SendGroups(Hero hero) => hero.Send(Reply_37.write_37_1([.. Steps.Select(steps => Record(hero, steps.Key))]));

    void SendPoints(Hero hero) => hero.Send(Reply_37.write_37_10((uint)Rows(hero.State<Deeds>().Claimed).Sum(row => row.reward)));

    static void SendHistory(Hero hero) => hero.Send(Reply_37.write_37_13(
        ResultCodes.Done, [.. hero.State<Deeds>().Reached.Select(reached => new PKeyValue { key = reached.Key, val = reached.Value })]));

    PAchieve Record(Hero hero, AchievementGroup group)
    {
        var deeds = hero.State<Deeds>();
        var ids = Steps[group].Select(step => (uint)step.id);
        return new()
        {
            type = group.Type, subtype = group.Subtype, n = CountOf(hero, group),
            doList = [.. ids.Where(deeds.Waits)], doneList = [.. ids.Where(deeds.Claimed.Contains)],
        };
    }

    IEnumerable<SysAchievementVo> Rows(IEnumerable<uint> ids) => ids.Select(Rules.Row<SysAchievementVo>).OfType<SysAchievementVo>();
}

public sealed record AchievementReached(Hero Hero) : WorldEvent;
