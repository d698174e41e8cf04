namespace Realm.Practice.Features;

/// <summary>
/// Knows which functions a hero has used, for the quests that lead from one to the next. What counts in the hub, has a map of its own or
/// makes a hero stronger is known without a word; any other feature calls <see cref="Add"/>.
/// </summary>
public sealed class FirstUses : PracticeFeature
{
    /// <summary>The step of a quest whose function has its day, its hour or other players: to have read about it is enough.</summary>
    const string Page = "hd";

    /// <summary>The functions whose use is a visit, with the numbers of their maps.</summary>
    static readonly (uint Function, uint First, uint Last)[] places =
    [
        (117, 17001, 17099), (364, 17501, 17599), (400, 12001, 12001), (402, 12002, 12005), (403, 16002, 16004), (404, 16001, 16001),
        (480, 97201, 97201), (497, 17101, 17199), (498, 17201, 17299), (508, 36001, 36099), (512, 38101, 38101), (561, 24001, 24016),
        (573, 17401, 17499), (590, 59101, 59103),
    ];

    sealed class Used
    {
        public SortedSet<uint> Functions { get; set; } = [];
    }

    Dictionary<uint, PracticeFeature> Growths => field ??= new()
    {
        [2] = Other<SlotGrowth>(), [65] = Other<Wings>(), [345] = Other<Mounts>(), [410] = Other<Bloodline>(), [434] = Other<BloodTalents>(),
        [462] = Other<Couples>(), [510] = Other<MonsterCards>(), [545] = Other<BloodGear>(), [593] = Other<FightElves>(), [655] = Other<Wardrobe>(),
        [663] = Other<Godhead>(),
    };

    protected override void Register()
    {
        Other<Quests>().Counts(Goal.UseAgain);
        Other<Quests>().Measure(Goal.FirstUse, (hero, quest) => Knows(hero, quest.Target) ? 1u : 0);
        When<ActivityDone>(done => Add(done.Hero, done.Id, done.Times));
        When<MapEntered>(entered =>
        {
            foreach (var place in places)
                if (entered.Place.Map >= place.First && entered.Place.Map <= place.Last) Add(entered.Hero, place.Function);
        });
        Claim<Request_6_26>((hero, read) => LeadingTo(hero, read.taskId) != 0, (hero, read) =>
        {
            hero.Send(Reply_6.write_6_26(ResultCodes.Done));
            Learn(hero, LeadingTo(hero, read.taskId));
        });
    }

    public bool Knows(Hero hero, uint function) => hero.State<Used>().Functions.Contains(function)
        || Growths.GetValueOrDefault(function) is { } growth && hero.Attributes.PowerFrom(growth) > 0;

    /// <summary>A hero has used a function, by its row in SysGuideLimitVo.</summary>
    public void Add(Hero hero, uint function, int times = 1)
    {
        if (hero.IsWanderer) return;
        Learn(hero, function);
        Other<Quests>().Count(hero, Goal.UseAgain, function, (uint)times);
    }

    void Learn(Hero hero, uint function)
    {
        if (hero.State<Used>().Functions.Add(function)) Other<Quests>().Recount(hero);
    }

    /// <summary>The function about which a quest only wants to be read; 0 for any other quest.</summary>
    uint LeadingTo(Hero hero, uint id) => Other<Quests>().HeldBy(hero).Find(one => one.Quest.Id == id) is ({ Goal: Goal.FirstUse } quest, _)
        && QuestTrace.Parse(quest.Row.trace_uncom).Code == Page && hero.HasOpen(quest.Target) ? quest.Target : 0;
}
