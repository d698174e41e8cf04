namespace Realm.Practice.Features;

/// <summary>
/// Offers quests in their order, keeps how far each has come, and pays for it once. What is counted stands in <see cref="QuestGoals"/>;
/// a feature with a goal of its own calls <see cref="Measure(Goal, Func{Hero, uint})"/> or <see cref="Count"/>.
/// </summary>
public sealed partial class Quests : PracticeFeature
{
    public static class Refused
    {
        /// <summary>The client says nothing of it: a second click, or a second wish to go on.</summary>
        public const ushort NotHeld = 619;
        public const ushort NotOffered = 40601, TooYoung = 40602, GoalAhead = 40603, WrongPlace = 40604, MainStays = 40605, NoCard = 40606,
            GuildAsks = 40607;
    }

    const uint LampIsLit = 100130, LongestQuest = 3600;
    const byte UnderWay = 0, Reached = 1, MostStars = 5;
    const double HuntMinutes = 1.5;

    SortedDictionary<uint, Quest> Known =>
        field ??= new(Rules.Rows<SysTask>().ToDictionary(row => (uint)row.taskId, row => new Quest(row)));

    protected override void Register()
    {
        On<Request_6_1>((hero, _) => SendList(hero));
        On<Request_6_2>((hero, wish) => AcceptAsked(hero, wish.taskId));
        On<Request_6_3>((hero, wish) => GiveUp(hero, wish.taskId));
        On<Request_6_4>((hero, wish) => HandIn(hero, wish.taskId, wish.goodsId));
        On<Request_6_8>(FinishAtOnce);
        On<Request_6_32>((hero, _) => SendDone(hero));
        When<Created>(created =>
        {
            if (!World.TellsStory) Skip(created.Hero, 0).Quiet = true;
        });
        When<LevelChanged>(grown => Offer(grown.Hero));
        When<DayChanged>(day =>
        {
            CountHeldSupplies(day.Hero);
            SendRounds(day.Hero);
            // What goes with the day, and comes again later, is then new once more.
            day.Hero.Visit<Shown>().Offers.IntersectWith(Offers(day.Hero).Select(quest => quest.Id));
            Offer(day.Hero);
        });
        When<GuildJoined>(joined => Offer(joined.Hero));
        When<GuildLeft>(left => Withdraw(left.Hero, static quest => quest.IsForMembers));
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing) EndLateQuest(hero);
        });
        Order("quest ID", "puts heroes before a main quest or one that begins by itself, or with 'end' past the story", (hero, words) => SkipByOrder(hero, words[0]));
    }

    // ---- questions

    public bool IsDone(Hero hero, uint id) =>
        !Known.TryGetValue(id, out var quest) || hero.State<QuestBook>().Done.GetValueOrDefault(quest.Page) is var last
            && (Known.TryGetValue(last, out var done) ? !IsBefore(done, quest) : last >= id);

    /// <summary>Those that begin by themselves come by their levels: one that was written later may stand between two others.</summary>
    static (uint Level, uint Id) PlaceOf(Quest quest) => (quest.Type == Quest.SelfStarting ? quest.Level : 0, quest.Id);
    static bool IsBefore(Quest quest, Quest other) => PlaceOf(quest).CompareTo(PlaceOf(other)) < 0;

    public bool Holds(Hero hero, uint id) => Find(hero, id) != null;

    /// <summary>The first change of job still asks for something.</summary>
    public bool IsInTrials(Hero hero) => HeldBy(hero).Exists(static one => one.Quest.Type == Quest.Trial);

    /// <summary>The hero has lit the Sunlamp. Until then it is left alone with the story.</summary>
    public bool StoryIsOver(Hero hero) => IsDone(hero, LampIsLit);

    static HeldQuest? Find(Hero hero, uint id) => hero.State<QuestBook>().Held.Values.FirstOrDefault(held => held.Id == id);

    /// <summary>The quests that a hero holds; one whose row is gone is not among them.</summary>
    internal List<(Quest Quest, HeldQuest Held)> HeldBy(Hero hero) =>
        [.. hero.State<QuestBook>().Held.Values.Where(held => Known.ContainsKey(held.Id)).Select(held => (Known[held.Id], held))];

    /// <summary>The quests of a hero whose goal is this and still ahead.</summary>
    internal IEnumerable<Quest> Open(Hero hero, Goal goal) =>
        HeldBy(hero).Where(one => one.Quest.Goal == goal && !IsReached(one.Quest, one.Held)).Select(one => one.Quest);

    /// <summary>A quest of the hero still asks for these goods.</summary>
    public bool Wants(Hero hero, uint goodsId) => Open(hero, Goal.Bring).Concat(Open(hero, Goal.GetFlowers)).Any(quest => quest.Target == goodsId);

    // ---- accepting

    void AcceptAsked(Hero hero, uint id)
    {
        var quest = Known.GetValueOrDefault(id);
        // It may have begun by itself a moment ago.
        if (quest != null && Find(hero, id) is { } held) SendAccepted(hero, quest, held);
        else if (quest != null && (Offers(hero).Contains(quest) ? quest : RoundInstead(hero, quest)) is { } offered) Accept(hero, offered);
        else hero.Send(Reply_6.write_6_2(quest?.Level > hero.Level ? Refused.TooYoung : Refused.NotOffered, id, 0, [], 0, 0));
    }

    /// <summary>The round before may have brought a level at which the next is another.</summary>
    Quest? RoundInstead(Hero hero, Quest asked) =>
        DailyRow(asked.Type) == null || asked.Level > hero.Level ? null : Offers(hero).Find(offer => offer.Type == asked.Type && offer.Id != Tally);

    void Accept(Hero hero, Quest quest)
    {
        var held = hero.State<QuestBook>().Held[quest.Page] = new()
        {
            Id = quest.Id,
            Star = (byte)(quest.HasStars ? World.Chance.Next(1, MostStars + 1) : 0),
            Until = quest.Goal == Goal.KillInTime ? World.Timestamp + (uint)quest.Row.times : 0,
        };
        if (quest.Row.give_goods is not 0 and var goods && hero.Goods.Count(goods) == 0) hero.Goods.Grant(new Goods(goods));
        held.Count = CountAtStart(hero, quest);
        hero.Visit<Shown>().Offers.Remove(quest.Id);
        AddRounds(hero, quest.Type, 1);
        SendAccepted(hero, quest, held);
        World.Tell(new QuestAccepted(hero, quest.Row));
    }

    void SendAccepted(Hero hero, Quest quest, HeldQuest held)
    {
        var record = Record(quest, held);
        hero.Send(Reply_6.write_6_2(ResultCodes.Done, quest.Id, record.state, record.npcInfo, record.remainTime, record.star));
        // The reply has no counts.
        if (record.state == UnderWay || quest.IsSupply) SendTrack(hero, quest, held);
    }

    // ---- giving up

    void GiveUp(Hero hero, uint id)
    {
        ushort code = !Holds(hero, id) || !Known.ContainsKey(id) ? Refused.NotOffered : Known[id].Type == Quest.Main ? Refused.MainStays
            : Known[id].IsForMembers ? Refused.GuildAsks : ResultCodes.Done;
        hero.Send(Reply_6.write_6_3(code, id));
        if (code != ResultCodes.Done) return;
        hero.State<QuestBook>().Held.Remove(Known[id].Page);
        GoOn(hero, Known[id]);
    }

    /// <summary>After a hunt, the client hears again of what has waited.</summary>
    void GoOn(Hero hero, Quest ended)
    {
        if (ended.IsHunt) SendList(hero);
        else Offer(hero);
    }

    /// <summary>The robbers are gone. Who has caught one already is paid for it.</summary>
    internal void EndHunt(Hero hero)
    {
        if (HeldBy(hero).Find(one => one.Quest.IsHunt) is not ({ } quest, { } held)) return;
        if (IsReached(quest, held))
        {
            var reward = RewardOf(hero, quest, held.Star);
            Close(hero, quest);
            hero.Goods.Grant(reward);
        }
        else Withdraw(hero, static one => one.IsHunt);
        if (hero.Visit<Shown>().HasList) SendList(hero);
    }

    /// <summary>Nobody asks for these any more.</summary>
    void Withdraw(Hero hero, Predicate<Quest> which)
    {
        foreach (var (quest, _) in HeldBy(hero).Where(one => which(one.Quest)))
        {
            hero.State<QuestBook>().Held.Remove(quest.Page);
            hero.Send(Reply_6.write_6_3(ResultCodes.Done, quest.Id));
        }
    }

    /// <summary>The hero has come past quests of a type by order, and the client hears what is left.</summary>
    internal void Skip(Hero hero, Predicate<Quest> which)
    {
        foreach (var (quest, _) in HeldBy(hero).Where(one => which(one.Quest))) hero.State<QuestBook>().Held.Remove(quest.Page);
        if (hero.Visit<Shown>().HasList) SendList(hero);
    }

    void EndLateQuest(Hero hero)
    {
        if (hero.Visit<Shown>().Deadline is var deadline && (deadline == 0 || World.IsAhead(deadline, LongestQuest))) return;
        hero.Visit<Shown>().Deadline = 0;
        foreach (var (quest, held) in HeldBy(hero))
            if (held.Until != 0 && !World.IsAhead(held.Until, (uint)quest.Row.times) && !IsReached(quest, held)) GiveUp(hero, quest.Id);
    }

    // ---- handing in

    /// <param name="item">What the player has chosen to give, if anything.</param>
    void HandIn(Hero hero, uint id, uint item)
    {
        if (Find(hero, id) is not { } held || !Known.TryGetValue(id, out var quest))
        {
            hero.Send(Reply_6.write_6_4(Refused.NotHeld, id, 0, [], []));
            return;
        }
        ushort code = !IsReached(quest, held) ? Refused.GoalAhead
            : Rules.Row<SysNpcVo>(quest.Row.npcEnd) is { } npc && npc.mapid != hero.Character.Map ? Refused.WrongPlace
            : quest.Goal == Goal.Bring ? hero.Goods.Take(Gift(hero, quest, item)) : ResultCodes.Done;
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_6.write_6_4(code, id, 0, [], []));
            return;
        }
        var reward = RewardOf(hero, quest, held.Star);
        Close(hero, quest);
        if (quest.Type == Quest.Reward) Other<QuestCards>().Deal(hero);
        // The client accepts the next of this type by itself: right for a round, but a story waits for its NPC.
        bool repeats = DailyRow(quest.Type) != null && quest.Id != Tally;
        List<uint> again = [.. Offers(hero).Where(next => repeats && next.Type == quest.Type && !next.StartsByItself).Select(next => next.Id)];
        hero.Send(Reply_6.write_6_4(code, id, NextMain(hero)?.Id ?? 0, again, Goods.Records(reward)));
        // One gift is enough for this round.
        if (quest.IsSupply) Withdraw(hero, static other => other.IsSupply);
        hero.Goods.Grant(reward);
        // It may have been yesterday's.
        if (quest.Id == Tally) SendRounds(hero);
        GoOn(hero, quest);
    }

    /// <summary>The chosen stack goes first, and the rest comes from others of its kind.</summary>
    static IEnumerable<Goods> Gift(Hero hero, Quest quest, uint item)
    {
        uint chosen = 0;
        if (hero.Goods.Bag.Find(item) is { } stack && stack.GoodsId == quest.Target)
            yield return stack.Some(chosen = Math.Min(stack.Count, quest.Sum));
        if (chosen < quest.Sum) yield return new(quest.Target, quest.Sum - chosen);
    }

    /// <summary>Pays for all quests of a type that a hero holds as if each had been handed in, and takes nothing for it.</summary>
    public void Complete(Hero hero, int type)
    {
        foreach (var (quest, held) in HeldBy(hero).Where(one => one.Quest.Type == type))
        {
            var reward = RewardOf(hero, quest, held.Star);
            Close(hero, quest);
            hero.Goods.Grant(reward);
        }
        Offer(hero);
    }

    void Close(Hero hero, Quest quest)
    {
        var book = hero.State<QuestBook>();
        book.Held.Remove(quest.Page);
        book.Done[quest.Page] = quest.Id;
        World.Tell(new QuestDone(hero, quest.Row));
    }

    List<Goods> RewardOf(Hero hero, Quest quest, byte star)
    {
        const uint jobStep = 100_000;
        var extra = Rules.Rows<SysExpExtra>().Where(row => row.lvl <= hero.Level).MaxBy(row => row.lvl);
        ulong more = quest.Type == Quest.Exp ? extra?.task_exp ?? 0 : quest.IsSupply ? extra?.task_guild ?? 0 : 0;
        float factor = star switch { 2 => 1.2f, 3 => 1.5f, 4 => 2, 5 => 3, _ => 1 };
        Goods[] reward =
        [
            .. quest.Rewards.Select(goods => Goods.IsEquipment(goods.Id)
                ? goods with { Id = goods.Id + (hero.Character.Job - 1u) * jobStep } : goods),
            .. quest.IsHunt ? Wages.For(hero.Level, HuntMinutes) : [],
            new(Goods.Experience, (ulong)quest.Row.exp + more),
            new(Money.Gold, (ulong)quest.Row.gold),
        ];
        // The same goods from two sources are shown, and given, as one.
        return [.. reward.Where(goods => goods.Count > 0).Select(goods => goods with { Count = (uint)(goods.Count * factor) })
            .GroupBy(goods => goods with { Count = 0 }, (kind, alike) => kind with { Count = alike.Aggregate(0ul, (sum, one) => sum + one.Count) })];
    }

    // ---- by order

    /// <summary>All main quests before this one count as done, and nothing is paid for them. 0 is past the last.</summary>
    QuestBook Skip(Hero hero, uint id)
    {
        var book = hero.State<QuestBook>();
        book.Held.Remove(Quest.Main);
        book.Done.Remove(Quest.Main);
        for (var next = NextMain(hero); next != null && next.Id != id; next = NextMain(hero)) book.Done[Quest.Main] = next.Id;
        return book;
    }

    void SkipByOrder(Hero hero, string word)
    {
        uint id = word == "end" ? 0 : uint.Parse(word);
        if (Known.GetValueOrDefault(id) is { Type: Quest.SelfStarting } later)
        {
            hero.State<QuestBook>().Held.Remove(later.Page);
            hero.State<QuestBook>().Done[later.Page] = Known.Values.Where(quest => quest.Page == later.Page && IsBefore(quest, later)).MaxBy(PlaceOf)?.Id ?? id - 1;
            SendList(hero);
            return;
        }
        if (id != 0 && !Story().Any(quest => quest.Id == id)) throw new ArgumentException($"{id} is no quest of the story.");
        var book = Skip(hero, id);
        book.Quiet = false;
        // The client only ever replaces what it knows to be done.
        hero.Send(Reply_6.write_6_32([book.Done.GetValueOrDefault(Quest.Main, Before)]));
        SendList(hero);
    }
}
