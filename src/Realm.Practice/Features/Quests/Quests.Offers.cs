namespace Realm.Practice.Features;

// What a hero may take, and the rounds of the quests that repeat.
public sealed partial class Quests
{
    /// <summary>A main quest that nobody plays, with an id below all of the story's: who has done it has done nothing.</summary>
    const uint Before = 100100;
    /// <summary>Comes after the last round of the experience quest, and is only handed in.</summary>
    const uint Tally = 306099;
    const uint TypeFunctions = 10000, Voucher = 100238, RoundPrice = 4901;
    const byte Weekly = 2, AllRounds = 2, DaysOfWeek = 7;

    /// <summary>What the client of this visit knows.</summary>
    sealed class Shown
    {
        public bool HasList { get; set; }
        public HashSet<uint> Offers { get; set; } = [];
        /// <summary>When a timed quest ends; 0 without one.</summary>
        public uint Deadline { get; set; }
    }

    SysDailyTaskVo? DailyRow(int type) => Rules.Row<SysDailyTaskVo>((uint)type);
    Quest? After(uint id) => Known.GetValueOrDefault(Known.GetValueOrDefault(id)?.Row.next_task ?? 0);

    IEnumerable<Quest> Story()
    {
        for (var quest = After(Before); quest != null; quest = After(quest.Id)) yield return quest;
    }

    /// <summary>The main quest that a hero holds or comes to next; none at the end of the story.</summary>
    Quest? NextMain(Hero hero) => After(hero.State<QuestBook>().Done.GetValueOrDefault(Quest.Main, Before));

    /// <summary>The robbers on whose trail a hero may set out now, as a quest; 0 for none. The hunt says so.</summary>
    internal Func<Hero, uint> Trail { get; set; } = _ => 0;

    /// <summary>Clients know one quest of each type: while a hero is after robbers, what began by itself waits.</summary>
    static bool Waits(Hero hero, int page) => page == Quest.SelfStarting && hero.State<QuestBook>().Held.ContainsKey(Quest.Hunts);

    /// <summary>Those of a change of job, and at most one of each other type that is free.</summary>
    List<Quest> Offers(Hero hero)
    {
        var book = hero.State<QuestBook>();
        if (book.Quiet) return [];
        var free = Known.Values.GroupBy(quest => quest.Page)
            .Where(page => page.Key != 0 && !(book.Held.TryGetValue(page.Key, out var held) && Known.ContainsKey(held.Id)))
            .Where(page => !Waits(hero, page.Key))
            .Where(page => hero.HasOpen(TypeFunctions + (uint)page.First().Type))
            .Where(page => !page.First().IsForMembers || Other<Guilds>().GuildOf(hero) != 0)
            .Where(page => !page.First().IsOneOfMany || IsDue(hero, page.First().Type));
        return [.. free.Select(Next).OfType<Quest>().Where(quest => quest.Level <= hero.Level && IsDone(hero, quest.Row.pre_task))];

        Quest? Next(IGrouping<int, Quest> page) => page.Key == Quest.Main ? NextMain(hero)
            : page.Key == Quest.Hunts ? page.FirstOrDefault(quest => quest.Id == Trail(hero))
            : DailyRow(page.Key) is not { } daily ? page.Where(quest => !IsDone(hero, quest.Id)).MinBy(PlaceOf)
            : RoundsTaken(hero, page.Key) < daily.number ? OfRound(hero, [.. page.Where(quest => quest.Level <= hero.Level && quest.Id != Tally)])
            : RoundsTaken(hero, page.Key) == daily.number ? page.FirstOrDefault(quest => quest.Id == Tally) : null;
    }

    /// <summary>A change of job has its trials in their time.</summary>
    bool IsDue(Hero hero, int type) => type switch
    {
        Quest.Trial => JobChanges.Of(hero) == 0,
        Quest.SecondTrial => JobChanges.Of(hero) == 1 && Other<SecondChange>().Phase == SecondChange.HandingIn,
        _ => JobChanges.Of(hero) > 0 && Other<SecondChange>().Phase == SecondChange.Expelling,
    };

    /// <summary>The last that the level allows; the wishes of a guild take turns.</summary>
    Quest? OfRound(Hero hero, Quest[] quests) =>
        quests is not [{ IsSupply: true } first, ..] ? quests.LastOrDefault() : quests[(World.Day + RoundsTaken(hero, first.Type)) % quests.Length];

    /// <summary>The hunt has a page of its own to begin at.</summary>
    static bool IsTold(Quest quest) => !quest.StartsByItself && quest.Type != Quest.Main && !quest.IsHunt;

    /// <summary>Begins what begins by itself, and tells of offers that are new.</summary>
    internal void Offer(Hero hero)
    {
        var shown = hero.Visit<Shown>();
        if (!shown.HasList) return;
        var offers = Offers(hero);
        foreach (var quest in offers.Where(quest => quest.StartsByItself)) Accept(hero, quest);
        List<uint> news = [.. offers.Where(quest => IsTold(quest) && shown.Offers.Add(quest.Id))
            .Select(quest => quest.Id)];
        if (news.Count > 0) hero.Send(Reply_6.write_6_6(news));
    }

    void SendList(Hero hero)
    {
        var shown = hero.Visit<Shown>();
        shown.HasList = true;
        shown.Offers = [.. Offers(hero).Where(IsTold).Select(quest => quest.Id)];
        CountHeldSupplies(hero);
        List<PTaskDoing> held = [.. HeldBy(hero).Where(one => !Waits(hero, one.Quest.Page)).Select(one => Record(one.Quest, one.Held))];
        shown.Deadline = HeldBy(hero).Select(one => one.Held.Until).DefaultIfEmpty().Max();
        hero.Send(Reply_6.write_6_1(ResultCodes.Done, NextMain(hero)?.Id ?? 0, held, [.. shown.Offers.Order()]));
        SendRounds(hero);
        Offer(hero);
    }

    void SendDone(Hero hero) =>
        hero.Send(Reply_6.write_6_32([.. hero.State<QuestBook>().Done.Where(done => done.Key != Quest.Hunts).Select(done => done.Value)]));

    // ---- rounds

    long PeriodOf(int type) => DailyRow(type)?.loop_type == Weekly ? World.Day / DaysOfWeek : World.Day;

    internal ushort RoundsTaken(Hero hero, int type) =>
        hero.State<QuestBook>().Rounds.GetValueOrDefault(type) is { } rounds
        && (rounds.Period == PeriodOf(type) || OwesTally(hero, type)) ? rounds.Accepted : default;

    /// <summary>Yesterday's rounds count until their tally is handed in: without them the client would not take it.</summary>
    bool OwesTally(Hero hero, int type) => Holds(hero, Tally) && Known.GetValueOrDefault(Tally)?.Type == type;

    void AddRounds(Hero hero, int type, int more)
    {
        if (DailyRow(type) == null) return;
        hero.State<QuestBook>().Rounds[type] = new(PeriodOf(type), (ushort)(RoundsTaken(hero, type) + more));
        SendRounds(hero);
    }

    void SendRounds(Hero hero)
    {
        if (hero.State<QuestBook>().Quiet) return;
        hero.Send(Reply_6.write_6_9(
        [
            .. Rules.Rows<SysDailyTaskVo>().Where(row => Known.Values.Any(quest => quest.Type == row.unikey))
                .Select(row =>
                    new PTaskCount { type = (byte)row.unikey, accept = RoundsTaken(hero, (int)row.unikey), total = (ushort)row.number }),
        ]));
    }

    /// <summary>A round that was begun on another day is the first of this one.</summary>
    void CountHeldSupplies(Hero hero)
    {
        foreach (var (quest, _) in HeldBy(hero).Where(one => one.Quest.IsSupply && RoundsTaken(hero, one.Quest.Type) == 0))
            hero.State<QuestBook>().Rounds[quest.Type] = new(PeriodOf(quest.Type), 1);
    }

    /// <summary>The round that is held, or all that are left: each for a voucher, or else for diamonds.</summary>
    void FinishAtOnce(Hero hero, Request_6_8 wish)
    {
        if (DailyRow(wish.taskType) is not { finish: true } daily
            || HeldBy(hero).Find(one => one.Quest.Type == wish.taskType) is not ({ Id: not Tally } quest, { } held))
        {
            hero.Send(Reply_6.write_6_8(Refused.NotOffered, wish.taskType, wish.type, []));
            return;
        }
        uint more = wish.type == AllRounds ? (uint)Math.Max(0, (int)daily.number - RoundsTaken(hero, quest.Type)) : 0, rounds = more + 1;
        uint vouchers = Math.Min(rounds, hero.Goods.Count(Voucher)), price = (uint)(Rules.Row<SysPriceVo>(RoundPrice)?.diam[0] ?? 0);
        Goods[] costs = [new(Voucher, vouchers), new(Money.Diamonds, price * (rounds - vouchers))];
        ushort code = hero.Goods.Take(costs.Where(cost => cost.Count > 0));
        List<Goods> reward = code == ResultCodes.Done
            ? RewardOf(hero, quest, held.Star).ConvertAll(one => one with { Count = one.Count * rounds }) : [];
        hero.Send(Reply_6.write_6_8(code, wish.taskType, wish.type, Goods.Records(reward)));
        if (code != ResultCodes.Done) return;
        Close(hero, quest);
        AddRounds(hero, quest.Type, (int)more);
        hero.Goods.Grant(reward);
        Offer(hero);
    }
}
