namespace Realm.Practice.Features;

/// <summary>A rival whom only the hero on its trail can see, and whom it fights on a map of their own.</summary>
sealed class QuestDuels : PracticeFeature
{
    protected override void Register()
    {
        Other<Quests>().Counts(Goal.Duel);
        On<Request_6_22>(Challenge);
        When<QuestAccepted>(accepted => ShowRivals(accepted.Hero));
        When<MapEntered>(entered => ShowRivals(entered.Hero));
        When<DungeonWon>(won => Other<Quests>().Count(won.Hero, Goal.Duel, won.Place.Map));
    }

    protected internal override MapRules? RulesFor(SysMapVo map) =>
        Rules.Rows<SysTask>().Any(row => (Goal)row.subType == Goal.Duel && new Quest(row).Target == map.id) ? new DuelRules(World) : null;

    /// <summary>The row's trace says where the rival waits, and under which number.</summary>
    internal static PTaskNpc RivalOf(Quest quest)
    {
        var place = QuestTrace.Parse(quest.Row.trace_uncom);
        return new() { id = place.Target, npcId = uint.Parse(quest.Row.npcMid), mapId = place.Map, x = (ushort)place.X,
            y = (ushort)place.Y };
    }

    void ShowRivals(Hero hero)
    {
        foreach (var rival in Other<Quests>().Open(hero, Goal.Duel).Select(RivalOf))
            if (rival.mapId == hero.Place?.Map)
                hero.Send(Reply_4.write_4_36([new() { id = rival.id, npcId = rival.npcId, x = rival.x, y = rival.y }]));
    }

    void Challenge(Hero hero, Request_6_22 wish)
    {
        var quest = Other<Quests>().Open(hero, Goal.Duel).FirstOrDefault(open => open.Id == wish.taskId && wish.roleId == hero.Id);
        ushort code = quest == null ? Quests.Refused.NotOffered
            : RivalOf(quest).mapId != hero.Place?.Map ? Quests.Refused.WrongPlace : ResultCodes.Done;
        hero.Send(Reply_6.write_6_22(code));
        if (code == ResultCodes.Done) Other<Maps>().Travel(hero, quest!.Target);
    }
}

/// <summary>Only who has a score to settle is let in, and the quest is all the prize.</summary>
sealed class DuelRules(PracticeWorld world) : DungeonRules(world)
{
    const double Bow = 3;

    public override ushort Admit(Hero hero, SysMapVo map) =>
        World.Feature<Quests>().Open(hero, Goal.Duel).Any(quest => quest.Target == map.id) ? ResultCodes.Done : Quests.Refused.NotOffered;

    protected override void Win(Hero hero)
    {
        hero.Send(Reply_4.write_4_15(ResultCodes.Done));
        World.After(Bow, () =>
        {
            if (hero.Place == Place) SendOutside(hero);
        });
    }
}
