namespace Realm.Practice.Features;

/// <summary>A great boss that a hero fights alone, or among copies that its client moves. A kind of bosses derives from this and says who may come.</summary>
abstract class LoneBossRules(PracticeWorld world, SysBossFight boss) : DungeonRules(world)
{
    bool hasCome;

    protected SysBossFight Boss => boss;
    protected BossHunts Hunts => World.Feature<BossHunts>();

    /// <summary>What the boss bears, in the hero's plain blows; 0 for as much as its kind has.</summary>
    protected virtual ulong Blows => 0;

    public override void NextWave()
    {
        if (hasCome || Place.Heroes.Count == 0) return;
        hasCome = true;
        Spawn(new MapThing((int)boss.monster, (ushort)boss.coordinate[0], (ushort)boss.coordinate[1], MapPlan.Monster, 1));
    }

    protected override void Prepare(Beast beast)
    {
        if (Blows == 0) return;
        var hero = Place.Heroes[0];
        beast.Hp = beast.HpFull = Math.Min(Beast.Strength(beast.Kind), Blow.Usual(beast.Kind, hero.Strength, World.Feature<Skills>().Strokes(hero)[0], World.Chance) * Blows);
    }

    /// <summary>It leaves nothing on the ground: the hoard comes with the result.</summary>
    public override void Reward(Hero killer, Beast beast) { }

    protected void ShowSpoils(Hero hero, Goods[] spoils, ushort window) => AfterApplause(hero, () => Bag.ShowGains(hero, spoils, window));
}
