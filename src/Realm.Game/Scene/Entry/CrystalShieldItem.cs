namespace Realm.Game.Scene.Entry;

/// <summary>One shield: an area with hit points and a lifetime of its own.</summary>
public sealed class CrystalShieldItem
{
    /// <summary>0 once it is gone.</summary>
    public ulong PlayerId;
    public long CurHp;
    public ulong MaxHp;
}
