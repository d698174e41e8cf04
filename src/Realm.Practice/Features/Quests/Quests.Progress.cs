namespace Realm.Practice.Features;

// How far a quest has come. A goal that nobody counts or measures holds nothing up.
public sealed partial class Quests
{
    readonly Dictionary<Goal, Func<Hero, Quest, uint>> measures = [];
    readonly HashSet<Goal> counted = [];

    /// <summary>For a goal that is a state, such as chapters claimed. Call <see cref="Recount"/> when it may have changed.</summary>
    public void Measure(Goal goal, Func<Hero, uint> measure) => Measure(goal, (hero, _) => measure(hero));

    internal void Measure(Goal goal, Func<Hero, Quest, uint> measure) => measures.Add(goal, measure);

    /// <summary>Says that somebody calls <see cref="Count"/> for these goals.</summary>
    public void Counts(params Goal[] goals) => counted.UnionWith(goals);

    /// <summary>A hero has done something, to a target or in general.</summary>
    public void Count(Hero hero, Goal goal, uint target = 0, uint times = 1)
    {
        foreach (var quest in Open(hero, goal))
            if (quest.Target == 0 || quest.Target == target) Advance(hero, quest, times);
    }

    internal void Advance(Hero hero, Quest quest, uint times = 1)
    {
        var held = Find(hero, quest.Id)!;
        held.Count = (uint)Math.Min(SumOf(quest), (ulong)held.Count + times);
        SendTrack(hero, quest, held);
    }

    public void Recount(Hero hero)
    {
        foreach (var (quest, held) in HeldBy(hero))
        {
            if (!measures.ContainsKey(quest.Goal) || CountAtStart(hero, quest) is var count && count == held.Count) continue;
            held.Count = count;
            SendTrack(hero, quest, held);
        }
    }

    uint CountAtStart(Hero hero, Quest quest) =>
        measures.TryGetValue(quest.Goal, out var measure) ? Math.Min(measure(hero, quest), SumOf(quest))
        : !counted.Contains(quest.Goal) || quest.Goal == Goal.Visit && hero.Place?.Map == quest.Target ? SumOf(quest) : 0;

    /// <summary>Power is too large to be counted up to: it is there or not.</summary>
    static uint SumOf(Quest quest) => quest.Goal == Goal.Power ? 1 : quest.Sum;

    static bool IsReached(Quest quest, HeldQuest held) => held.Count >= SumOf(quest);

    // ---- records

    void SendTrack(Hero hero, Quest quest, HeldQuest held)
    {
        var record = Record(quest, held);
        if (held.Until != 0) hero.Visit<Shown>().Deadline = held.Until;
        hero.Send(Reply_6.write_6_5(quest.Id, record.state, record.track));
    }

    PTaskDoing Record(Quest quest, HeldQuest held) => new()
    {
        taskId = quest.Id,
        state = IsReached(quest, held) ? Reached : UnderWay,
        track = quest.Goal == Goal.TalkChain
            ? [.. quest.Visits.Select((npc, step) => new PTaskTrack { id = npc, n = (ushort)(step < held.Count ? 1 : 0), sum = 1 })]
            : [new() { id = quest.Target, n = (ushort)held.Count, sum = (ushort)SumOf(quest) }],
        npcInfo = quest.Goal == Goal.Duel ? [QuestDuels.RivalOf(quest)] : [],
        remainTime = IsReached(quest, held) ? 0 : World.SecondsTo(held.Until, (uint)quest.Row.times),
        star = held.Star,
    };
}
