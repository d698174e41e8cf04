namespace Realm.Practice.Features;

/// <summary>A floor of a tower: one hero against its guardian, whose strength the world keeps. A death loses it.</summary>
abstract class SoloFloorRules(PracticeWorld world) : DungeonRules(world)
{
    public override ulong CrowdOf(Hero hero) => hero.Id;
    public override void Died(Hero hero) => End(won: false);

    /// <summary>The floor's prize is all that it pays.</summary>
    public override void Reward(Hero killer, Beast beast) { }

    public override void Arrived(Hero hero)
    {
        base.Arrived(hero);
        // It has signed in again after falling.
        if (hero.Dead) End(won: false);
        else Health.Refresh(hero);
    }
}
