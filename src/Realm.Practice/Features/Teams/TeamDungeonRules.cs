namespace Realm.Practice.Features;

/// <summary>A team dungeon: one place for each visit, which only a ready check opens.</summary>
sealed class TeamDungeonRules(PracticeWorld world) : DungeonRules(world)
{
    readonly Dictionary<ulong, int> revivals = [];
    uint beaten;
    /// <summary>Whose client plays the robots.</summary>
    Hero? driver;

    TeamDungeons Dungeons => World.Feature<TeamDungeons>();

    public override ushort Admit(Hero hero, SysMapVo map) =>
        Dungeons.VisitOf(hero, (uint)map.id) == 0 ? TeamRefusal.NotAsked : Dungeons.MayEnter([hero], (uint)map.id);

    public override bool TakesBack(Hero hero) => CrowdOf(hero) != 0;
    public override ulong CrowdOf(Hero hero) => Dungeons.VisitOf(hero, hero.Character.Map);

    public override void Arrived(Hero hero)
    {
        base.Arrived(hero);
        hero.Send(Reply_4.write_4_59(beaten));
        // While this one was loading, the others have won, or it has lost its place in the team.
        if (IsOver || Place.Crowd == 0) World.After(0, () => SendOutside(hero));
        else HandOverRobots(hero);
    }

    public override void Left(Hero hero)
    {
        if (hero == driver && Place.Heroes is [var next, ..]) World.After(0, () => HandOverRobots(next));
    }

    /// <summary>Clients learn from the team's record whom the robots follow, and put them down anew.</summary>
    void HandOverRobots(Hero member)
    {
        if (World.Feature<Teams>().Of(member) is not { } team) return;
        var now = World.Feature<Companions>().Driver(team);
        if (now == driver) return;
        driver = now;
        World.Feature<Teams>().Show(team);
    }

    /// <summary>Every monster pays all who are here, whoever has struck the last blow.</summary>
    public override void Reward(Hero killer, Beast beast)
    {
        foreach (var hero in Place.Heroes.ToArray()) World.Feature<Loot>().Reward(hero, beast, Place);
    }

    public override void Fell(Beast beast)
    {
        Place.Send(Reply_4.write_4_59(++beaten));
        base.Fell(beast);
    }

    public override byte? RevivalsLeft(Hero hero) => (byte)Math.Max(0, Place.Row.can_revive - revivals.GetValueOrDefault(hero.Id));

    public void Revive(Hero hero, uint way)
    {
        if (!hero.Dead || RevivalsLeft(hero) == 0)
        {
            hero.Send(Reply_3.write_3_20(TeamRefusal.NoRevivals, way, hero.Id, 0, 0));
            return;
        }
        World.Feature<Health>().Revive(hero, way);
        if (!hero.Dead) revivals[hero.Id] = revivals.GetValueOrDefault(hero.Id) + 1;
    }

    /// <summary>Robots do not go on alone.</summary>
    public override void Died(Hero hero)
    {
        if (Place.Heroes.TrueForAll(member => member.Dead && RevivalsLeft(member) == 0)) End(won: false);
    }

    protected override void Win(Hero hero)
    {
        Dungeons.Finish(hero);
        hero.Send(Reply_4.write_4_15(ResultCodes.Done));
        Dungeons.Reward(hero, Place);
    }

    protected override void Lose(Hero hero)
    {
        Dungeons.Finish(hero);
        base.Lose(hero);
    }
}
