namespace Realm.Practice.Features;

/// <summary>
/// A place that a team enters together, with its wanderers and robots. A feature derives its own and names them in
/// <see cref="PracticeFeature.RulesFor"/>: then teams look for company for these maps, set out for them and fight there.
/// </summary>
public abstract class TeamRules(PracticeWorld world) : DungeonRules(world)
{
    readonly Dictionary<ulong, int> revivals = [];
    uint beaten;
    /// <summary>Whose client plays the robots.</summary>
    Hero? driver;

    TeamRuns Runs => World.Feature<TeamRuns>();

    // ---- asked before there is a place

    /// <summary>Asked of every player of a team when it looks for company, when it sets out, and at the entrance.</summary>
    public virtual ushort MayEnter(Hero hero, SysMapVo map) => hero.Level < map.lvl ? TeamRefusal.TooWeak : ResultCodes.Done;

    /// <summary>Whether somebody belongs into this leader's team, wanderers too; those who do not, do not answer its calls.</summary>
    public virtual bool IsWelcome(Hero mate, Hero leader) => true;

    /// <summary>Whether a leader may take the team in through this NPC, 49/22. Some go by the number that they have on their map.</summary>
    public virtual ushort MayEnterBy(uint npc, Hero leader) => TeamRefusal.NoDungeon;

    /// <summary>Whether a wanderer who leads asks first who is ready. Clients answer only in the open country.</summary>
    public virtual bool HasReadyCheck => true;

    /// <summary>The leader walks in without a ready check, and the team comes along.</summary>
    public virtual bool FollowsLeader => false;

    /// <summary>Whether a team that a match has brought together has more to do when it comes out. Otherwise its robots go home.</summary>
    public virtual bool GoesOn(Team team) => false;

    public override ushort Admit(Hero hero, SysMapVo map)
    {
        if (Runs.VisitOf(hero, (uint)map.id) != 0) return Runs.MayEnter([hero], (uint)map.id);
        return FollowsLeader ? Runs.LeadIn(hero, (uint)map.id) : TeamRefusal.NotAsked;
    }

    public override bool TakesBack(Hero hero) => CrowdOf(hero) != 0;
    public override ulong CrowdOf(Hero hero) => Runs.VisitOf(hero, hero.Character.Map);

    // ---- the life of a place

    /// <summary>The NPC through whom the team has come; 0 without one.</summary>
    protected uint Gate { get; private set; }

    public override void Open()
    {
        base.Open();
        Gate = Runs.GateOf(Place.Crowd);
    }

    public override void Arrived(Hero hero)
    {
        base.Arrived(hero);
        hero.Send(Reply_4.write_4_59(beaten));
        HandOverRobots(hero);
        if (!Place.Row.with_robot) BringWanderers(hero);
    }

    /// <summary>Also for whoever has lost its place in the team meanwhile.</summary>
    public override bool IsOverFor(Hero hero) => base.IsOverFor(hero) || Place.Crowd == 0;

    /// <summary>On these maps clients put down no copies of them.</summary>
    void BringWanderers(Hero leader)
    {
        foreach (var mate in World.Feature<Teams>().Mates(leader) ?? [])
            if (mate.IsWanderer && mate.Place != Place) World.Feature<Fighters>().Bring(mate, Place, new() { Seeks = Quarry.Monsters });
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

    public override void Reward(Hero killer, Beast beast) => RewardAll(beast);

    public override void Fell(Beast beast)
    {
        Place.Send(Reply_4.write_4_59(++beaten));
        base.Fell(beast);
    }

    public override byte? RevivalsLeft(Hero hero) => (byte)Math.Max(0, Place.Row.can_revive - revivals.GetValueOrDefault(hero.Id));

    internal void Revive(Hero hero, uint way)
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

    protected override void Ended(Hero hero)
    {
        base.Ended(hero);
        Runs.Finish(hero);
    }
}
