/*
 * Turns events in the world into progress on quests. At registration it tells Quests which goals
 * are counted and which are measured; its handlers then call Count, Advance or Recount. A counted
 * goal grows as events arrive, while a measured one is worked out again from the hero's present
 * state and so can also fall. Prey is let out when a quest is accepted or a map entered, and
 * catching it comes back as a count.
 */
namespace Realm.Practice.Features;

/// <summary>What counts for which goal.</summary>
sealed class QuestGoals : PracticeFeature
{
    const uint Tonic = 1101, Posy = 1102;
    const int LootPercent = 75;
    /// <summary>Columns: all are within reach of one who stands in the middle.</summary>
    const int PreyApart = 4;

    Quests Quests => Other<Quests>();

    protected override void Register()
    {
        // A goal that is neither counted nor measured starts at its full sum, so one left out here
        // would be reached as soon as its quest is accepted.
        Quests.Counts(Goal.Kill, Goal.KillInTime, Goal.KillCounted, Goal.Loot, Goal.Use, Goal.GiveFlowers, Goal.Spend, Goal.Visit,
            Goal.WinDungeon, Goal.TalkChain, Goal.Act, Goal.Gather, Goal.Catch);
        Quests.Measure(Goal.Bring, Owned);
        Quests.Measure(Goal.GetFlowers, Owned);
        Quests.Measure(Goal.Achievements, Achievements.ClaimedBy);
        Quests.Measure(Goal.Wear,
            (hero, quest) => (uint)Equipment.Worn(hero).Count(piece => Rules.Row<SysEquipVo>(piece.GoodsId)?.pos == quest.Target));
        // Only 1 or 0, because the sum of this goal is taken as 1 and the real threshold stays in
        // PowerFor.
        Quests.Measure(Goal.Power, (hero, quest) => hero.Attributes.Power >= PowerFor(quest) ? 1u : 0);

        On<Request_6_10>(Talk);
        On<Request_6_26>(Act);
        After<Request_37_2>((hero, _) => Quests.Recount(hero));
        After<Request_37_4>((hero, _) => Quests.Recount(hero));
        When<Killed>(killed => CountKill(killed.Hero, (uint)killed.Beast.Kind.id));
        // Whoever already stands on the map when accepting has the full count from the start,
        // without this event.
        When<MapEntered>(entered => Quests.Count(entered.Hero, Goal.Visit, entered.Place.Map));
        When<Gathered>(gathered => Quests.Count(gathered.Hero, gathered.IsMonster ? Goal.Catch : Goal.Gather, gathered.Id));
        When<QuestAccepted>(accepted => LetPreyOut(accepted.Hero));
        When<MapEntered>(entered => LetPreyOut(entered.Hero));
        When<DungeonWon>(won =>
        {
            // A won duel is counted by QuestDuels under a goal of its own.
            if (won.Place.Rules is not DuelRules) Quests.Count(won.Hero, Goal.WinDungeon, won.Place.Map);
        });
        When<PowerChanged>(changed => Quests.Recount(changed.Hero));
        When<GoodsChanged>(changed =>
        {
            // A loss of 250 counts as 250 spent; the cap comes before the cast, so that a huge sum
            // does not wrap to a small one.
            if (changed.Change < 0) Quests.Count(changed.Hero, Goal.Spend, changed.GoodsId, (uint)Math.Min(-changed.Change, uint.MaxValue));
            if (!Money.Is(changed.GoodsId)) Quests.Recount(changed.Hero);
        });
        When<GoodsOwed>(owed => Quests.Recount(owed.Hero));
        When<GoodsUsed>(used =>
        {
            Quests.Count(used.Hero, Goal.Use, used.GoodsId, used.Count);
            Quests.Count(used.Hero, Goal.GiveFlowers, used.GoodsId, used.Count);
        });
        Other<Bag>().AddUse(Posy, use => use.Spend());
        Other<Bag>().AddUse(Tonic, Drink);
    }

    /// <summary>With what waits for room: otherwise whoever has a full bag would go on collecting.</summary>
    static uint Owned(Hero hero, Quest quest) => hero.Goods.Owned(quest.Target);

    /// <summary>Side quests of power name a title of strength by order and rank, others a number.</summary>
    ulong PowerFor(Quest quest) => quest.Type != Quest.PowerSide ? quest.Sum
        : (ulong)Rules.Rows<SysFightPointTitleVo>().First(title => title.level == quest.Target && title.grade == quest.Sum).score;

    static ushort Drink(ItemUse use)
    {
        // The refreshing waits for the payment: if that is refused, health stays as it is and the
        // code goes back.
        ushort code = use.Spend();
        if (code == ResultCodes.Done) Health.Refresh(use.Hero);
        return code;
    }

    /// <summary>What is to be caught shows itself only to those who look for it, around the place that the trace names.</summary>
    internal void LetPreyOut(Hero hero)
    {
        foreach (var quest in Quests.Open(hero, Goal.Catch))
        {
            var haunt = QuestTrace.Parse(quest.Row.trace_uncom);
            // One beast of the kind still in the place is enough to hold back the whole batch, so
            // entering again does not pile them up.
            if (hero.Place is not { } place || place.Map != haunt.Map || place.Beasts.Values.Any(beast => beast.Kind.id == quest.Target))
                continue;
            // They stand in a row around the haunt: a sum of 5 gives columns -8, -4, 0, 4 and 8
            // from its middle, a sum of 4 gives -8 to 4.
            Other<Monsters>().Spawn(place, Enumerable.Range(0, (int)quest.Sum).Select(number =>
                new MapThing((int)quest.Target, (ushort)(haunt.X + (number - (int)quest.Sum / 2) * PreyApart), (ushort)haunt.Y, MapPlan.Monster, 0)),
                // Robbers do not come back for another pie; for whoever needs more of them, the hunt asks again.
                prey => prey.ComesOnce = quest.IsHunt);
        }
    }

    /// <summary>
    /// The quest's own list of monsters decides here, not its target, hence Advance instead of
    /// Count. Each quest rolls its own luck. Wanted goods are only granted: their count follows
    /// from the recount when goods change or are owed.
    /// </summary>
    void CountKill(Hero hero, uint monster)
    {
        foreach (var quest in Hunts(Goal.Kill, Goal.KillInTime, Goal.KillCounted)) Quests.Advance(hero, quest);
        foreach (var quest in Hunts(Goal.Loot))
            if (Other<Loot>().Lucky(LootPercent)) Quests.Advance(hero, quest);
        // What has to be brought is found while it is wanted.
        foreach (var quest in Hunts(Goal.Bring, Goal.GetFlowers))
            if (Other<Loot>().Lucky(LootPercent)) hero.Goods.Grant(new Goods(quest.Target));

        // Open leaves out quests that have reached their sum, so nothing more drops for them.
        List<Quest> Hunts(params Goal[] goals) =>
            [.. goals.SelectMany(goal => Quests.Open(hero, goal)).Where(quest => quest.Monsters.Contains(monster))];
    }

    /// <summary>
    /// The count held is also the index of the next NPC: at 1, only the second of the visits will
    /// do. Past the last one the lookup gives 0, which is refused even if the request names 0.
    /// </summary>
    void Talk(Hero hero, Request_6_10 talk)
    {
        var (quest, held) = Quests.HeldBy(hero).Find(one => one.Quest.Id == talk.taskId);
        ushort code = quest == null || quest.Visits.ElementAtOrDefault((int)held.Count) is var npc && (npc == 0 || npc != talk.npcId)
            ? Quests.Refused.NotOffered
            : Rules.Row<SysNpcVo>(talk.npcId)?.mapid != hero.Character.Map ? Quests.Refused.WrongPlace : ResultCodes.Done;
        hero.Send(Reply_6.write_6_10(code));
        if (code == ResultCodes.Done) Quests.Advance(hero, quest!);
    }

    /// <summary>
    /// A deed already done often enough is no longer open, and is refused like one never offered.
    /// </summary>
    void Act(Hero hero, Request_6_26 deed)
    {
        var quest = Quests.Open(hero, Goal.Act).FirstOrDefault(open => open.Id == deed.taskId);
        ushort code = quest == null ? Quests.Refused.NotOffered
            : QuestTrace.Parse(quest.Row.trace_uncom).Map != hero.Character.Map ? Quests.Refused.WrongPlace : ResultCodes.Done;
        hero.Send(Reply_6.write_6_26(code));
        if (code == ResultCodes.Done) Quests.Advance(hero, quest!);
    }
}
