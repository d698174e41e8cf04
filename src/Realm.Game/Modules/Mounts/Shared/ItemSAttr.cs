namespace Realm.Game.Modules.Mounts.Shared;

/// <summary>What the items that were fed have added to one attribute.</summary>
public sealed class ItemSAttr
{
    public uint value;
    /// <summary>What one of each item adds: first the aptitude item, then the growth item.</summary>
    public List<PKeyValue> pkv = [];

    public uint GainOf(uint item) => pkv.Find(gain => gain.key == item)?.val ?? 0;
}
