namespace Realm.Practice.Features;

/// <summary>A map for training: its monsters keep coming back, and pay at once, so that nothing piles up on the ground.</summary>
abstract class TrainingRules(PracticeWorld world) : DungeonRules(world)
{
    public const int Type = 6, Subtype = 20;

    const double MonsterRest = 5;
    const ulong KillsAMinute = 40, Percent = 100;

    /// <summary>How long the hero may still stay.</summary>
    public abstract uint SecondsFor(Hero hero);

    protected abstract ulong ExpAMinute(Hero hero);

    /// <summary>How many times over the hero is paid.</summary>
    public virtual uint Runs(Hero hero) => 1;

    protected IEnumerable<MapThing> Homes => Place.Plan.Things.Where(thing => thing.Kind == MapPlan.Monster);

    public override void Open() => Spawn(Homes);
    public override void NextWave() { }
    public override void Arrived(Hero hero) => World.Feature<Stays>().Begin(hero, Place);
    public override void Left(Hero hero) => World.Feature<Stays>().End(hero);
    public override void Fell(Beast beast) => World.After(MonsterRest, () => Spawn(beast.Home));

    public override void Reward(Hero killer, Beast beast)
    {
        ulong exp = ExpAMinute(killer) * Runs(killer) * (Percent + World.Feature<Camps>().Boost(killer)) / Percent / KillsAMinute;
        World.Feature<Stays>().Teach(killer, exp);
        killer.Goods.Grant(new Goods(Money.Gold, (ulong)(beast.Kind.gold is [var gold, ..] ? gold : 1) * Runs(killer)));
    }

    public override void Beat()
    {
        foreach (var hero in Place.Heroes.FindAll(hero => SecondsFor(hero) == 0)) SendOutside(hero);
    }
}
