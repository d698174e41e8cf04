namespace Realm.Game.Combat.Visual;

/// <summary>A skill's effect that ties actors together, each by an effect of its own.</summary>
public sealed class LinkSkill : Component
{
    [OwnState] public Effect? effect;
    [OwnState] public int maxNum;

    public bool CheckDamage(Damage damage, int index, bool isBullet) => false; // TODO
}
