namespace Realm.Practice.Features;

/// <summary>A hero has become somebody else.</summary>
public sealed record JobChanged(Hero Hero, byte Changes) : WorldEvent;

/// <summary>
/// How often a hero has changed its job. Each change takes the goods of its trials, or diamonds for what is missing, and brings
/// attributes, skills and a set of equipment.
/// </summary>
public sealed class JobChanges : PracticeFeature
{
    public static class Refused
    {
        public const ushort TooYoung = 54401, TrialsAhead = 54402, LastJob = 54403;
    }

    /// <summary>For each change, the level at which it is shown and the one at which it can be made.</summary>
    const uint Levels = 1134;
    const byte PaysForRest = 1, Second = 2;
    /// <summary>What the second change is worn with, by the job.</summary>
    const uint ClothesOfSecond = 1050;
    /// <summary>What the second change asks for costs half as much in it.</summary>
    const uint FirstRelic = 140001, LastRelic = 140003;

    sealed class Stage
    {
        public byte Level { get; set; }
    }

    public static byte Of(Hero hero) => hero.State<Stage>().Level;
    internal static void Set(Hero hero, byte level) => hero.State<Stage>().Level = level;

    protected override void Register()
    {
        Other<Quests>().Measure(Goal.ChangeJob, hero => Of(hero));
        When<JobChanged>(changed => Other<Quests>().Recount(changed.Hero));
        // There was a time when the second change brought no clothes.
        When<Returning>(returning =>
        {
            if (Of(returning.Hero) >= Second) Other<Wardrobe>().Give(returning.Hero, ClothesOfSecond + returning.Hero.Character.Job);
        });
        On<Request_144_1>((hero, _) => SendLevel(hero));
        On<Request_144_2>((hero, wish) => Change(hero, wish.round == PaysForRest));
        Order("jobchange LEVEL", "sets how often heroes have changed their job", (hero, words) =>
        {
            byte level = byte.Parse(words[0]);
            if (level > Rules.Rows<SysJob>().Max(job => job.lvl)) throw new ArgumentException($"No job changes {level} times.");
            Become(hero, level);
            Other<Quests>().Skip(hero, quest => quest.Type == Quest.Trial && level > 0 || quest.Type == Quest.SecondTrial && level > 1);
        });
    }

    void SendLevel(Hero hero) => hero.Send(Reply_144.write_144_1(Of(hero), 0, 0));

    // ---- the change: checked whole, paid at once, and saved in one step with all that it brings

    void Change(Hero hero, bool pays)
    {
        int type = Of(hero) == 0 ? Quest.Trial : Quest.SecondTrial;
        ushort code = Obstacle(hero, type, pays);
        if (code == ResultCodes.Done) code = hero.Goods.Take(CostOf(hero, type));
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_144.write_144_2(code));
            return;
        }
        byte changes = (byte)(Of(hero) + 1);
        Set(hero, changes);
        SendLevel(hero);
        hero.Send(Reply_144.write_144_2(ResultCodes.Done));
        Become(hero, changes);
        if (changes == Second) Other<Wardrobe>().Dress(hero, ClothesOfSecond + hero.Character.Job);
        Other<Quests>().Complete(hero, type);
        if (Rules.Rows<SysJob>().FirstOrDefault(row => row.job == hero.Character.Job && row.lvl == changes) is { } job)
            Other<Broadcasts>().Announce($"{Mail.Literal(hero.Name)} has become somebody else: the world greets its new {job.name}!");
    }

    /// <summary>Why a hero cannot change its job now.</summary>
    ushort Obstacle(Hero hero, int type, bool pays)
    {
        if (Rules.Row<SysMiscClient>(Levels)?.num.ElementAtOrDefault(Of(hero)) is not [_, var level, ..]) return Refused.LastJob;
        if (hero.Level < level) return Refused.TooYoung;
        if (type == Quest.SecondTrial && Other<SecondChange>().Phase != SecondChange.HandingIn) return Refused.TrialsAhead;
        var quests = Other<Quests>();
        return Rules.Rows<SysTask>().Where(row => row.type == type).Select(row => (uint)row.taskId)
            .All(id => quests.IsDone(hero, id) || pays && quests.Holds(hero, id)) ? ResultCodes.Done : Refused.TrialsAhead;
    }

    /// <summary>The goods of all trials that are left, and diamonds for those that are missing.</summary>
    List<Goods> CostOf(Hero hero, int type)
    {
        List<Goods> costs = [];
        ulong diamonds = 0;
        foreach (var (quest, _) in Other<Quests>().HeldBy(hero).Where(one => one.Quest.Type == type))
        {
            uint owned = Math.Min(hero.Goods.Owned(quest.Target), quest.Sum);
            if (owned > 0) costs.Add(new(quest.Target, owned));
            if (owned == quest.Sum) continue;
            ulong price = Shops.PriceOf(quest.Target, quest.Sum - owned).Count;
            diamonds += quest.Target is >= FirstRelic and <= LastRelic ? price / 2 : price;
        }
        if (diamonds > 0) costs.Add(new(Money.Diamonds, diamonds));
        return costs;
    }

    void Become(Hero hero, byte changes)
    {
        Set(hero, changes);
        hero.Remeasure();
        Health.Refresh(hero);
        Other<Skills>().SendAnew(hero);
        Other<Equipment>().SendSets(hero);
        foreach (var mate in Other<Teams>().Mates(hero) ?? []) mate.Send(Reply_50.write_50_36(hero.Id, changes));
        World.Tell(new JobChanged(hero, changes));
    }

    // ---- what everybody sees

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        foreach (var job in Rules.Rows<SysJob>())
            if (job.job == hero.Character.Job && job.lvl > 0 && job.lvl <= Of(hero)) sum.Add(job.attr);
    }

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.turnLvl = Of(hero);
    protected internal override void Describe(Hero hero, PMapRole record) => record.turnLvl = Of(hero);
    protected internal override void Describe(Hero hero, PLoginInfo record) => record.turnLvl = Of(hero);
}
