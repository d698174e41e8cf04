namespace Realm.Game.Scene.Entry;

/// <summary>Shields that stand on the map and take the hits of whoever put them there.</summary>
public sealed class CrystalShieldMgr
{
    public static readonly CrystalShieldMgr instance = new();

    public CrystalShieldItem? addShield(ulong playerId, uint skillId, Vector3 pos) => null; // TODO
    public void removeShield(ulong playerId) { } // TODO
    public CrystalShieldItem? getItem(ulong playerId) => null; // TODO
    public void RemoveItem(int index) { } // TODO
    public void Clear() { } // TODO
    public void execute() { } // TODO
    public bool CheckAbsorb(ulong playerId, Vector3 pos, ulong hurt) => false; // TODO
}
