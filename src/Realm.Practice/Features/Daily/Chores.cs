namespace Realm.Practice.Features;

/// <summary>
/// The daily activities that count by themselves: quests that come again, the dungeons of the country, gathering and hunting.
/// </summary>
sealed class Chores : PracticeFeature
{
    /// <summary>The rounds of a type of quests are the activity 10000 + type; the experience quest has an entry of its own, too.</summary>
    const uint TypeActivities = 10000, ExpQuest = 532, Supplies = 515;
    const uint Herbs = 20101, Elites = 20102, GlimmerHollow = 20103, HollowMap = 20004;
    const int Plant = 7, Daily = 1;

    protected override void Register()
    {
        Other<Activities>().Allow(TypeActivities + Quest.Exp, hero => Other<Activities>().Allowed(hero, ExpQuest));
        When<QuestDone>(done =>
        {
            if (Quest.IsSupplyType(done.Quest.type)) Count(done.Hero, Supplies);
            else CountRounds(done.Hero, done.Quest.type);
        });
        When<DungeonWon>(won =>
        {
            if (won.Place.Map == HollowMap) Count(won.Hero, GlimmerHollow);
        });
        When<Gathered>(gathered =>
        {
            if (IsHerb(Rules, gathered)) Count(gathered.Hero, Herbs);
        });
        When<Killed>(killed =>
        {
            if (killed.Beast.Kind.quality >= Beast.Elite && !killed.Place.Rules.IsDungeon) Count(killed.Hero, Elites);
        });
    }

    public static bool IsHerb(WorldRules rules, Gathered gathered) =>
        !gathered.IsMonster && rules.Row<SysTrapVo>(gathered.Id)?.type == Plant;

    /// <summary>These can be done as often as one likes, but count only so often.</summary>
    void Count(Hero hero, uint id, int times = 1)
    {
        var activities = Other<Activities>();
        if (hero.HasOpen(id)) activities.Count(hero, id, Math.Min(times, activities.Left(hero, id)));
    }

    /// <summary>Several rounds may have been finished at once.</summary>
    void CountRounds(Hero hero, int type)
    {
        if (Rules.Row<SysDailyTaskVo>((uint)type) is not { loop_type: Daily }) return;
        uint id = TypeActivities + (uint)type;
        int rounds = Math.Max(1, Other<Quests>().RoundsTaken(hero, type) - Other<Activities>().Used(hero, id));
        Count(hero, id, rounds);
        if (type == Quest.Exp) Count(hero, ExpQuest, rounds);
    }
}
