namespace Realm.Game.Combat.Buffs;

/// <summary>What else shapes a buff as it is put on.</summary>
public sealed class BuffParm
{
    /// <summary>Stars of the pet that applies it; each makes it last longer.</summary>
    public int petEvolution;
}
