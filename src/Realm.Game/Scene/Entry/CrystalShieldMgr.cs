namespace Realm.Game.Scene.Entry;

/// <summary>Shields that stand on the map and take the hits of whoever put them there.</summary>
public sealed class CrystalShieldMgr
{
    const double CheckInterval = 0.5;

    public static readonly CrystalShieldMgr instance = new();

    readonly List<CrystalShieldItem> shieldList = [];
    double nextCheckTime;

    public CrystalShieldItem? getItem(ulong playerId) => shieldList.Find(item => item.PlayerId == playerId);

    /// <summary>One for each player who is here.</summary>
    public CrystalShieldItem? addShield(ulong playerId, uint skillId, Vector3 pos)
    {
        if (!IsHere(playerId) || getItem(playerId) != null) return null;
        var item = new CrystalShieldItem();
        item.SetData(skillId, pos, playerId);
        shieldList.Add(item);
        return item;
    }

    internal static bool IsHere(ulong playerId) => playerId == MeVo.instance.Id || PlayerMgr.instance.getPlayer(playerId) != null;

    public void removeShield(ulong playerId)
    {
        for (int i = shieldList.Count - 1; i >= 0; i--)
            if (shieldList[i].PlayerId == playerId) RemoveItem(i);
    }

    public void RemoveItem(int index)
    {
        var item = shieldList[index];
        shieldList.RemoveAt(index);
        item.Clear();
    }

    /// <summary>The map is left; its effects go with it.</summary>
    public void Clear() => shieldList.Clear();

    public void execute()
    {
        if (shieldList.Count == 0 || Platform.Clocks.Game < nextCheckTime) return;
        nextCheckTime = Platform.Clocks.Game + CheckInterval;
        for (int i = shieldList.Count - 1; i >= 0; i--)
            if (shieldList[i].CheckCanRemove()) RemoveItem(i);
    }

    /// <summary>Whether a hit at this place goes to the shield.</summary>
    public bool CheckAbsorb(ulong playerId, Vector3 pos, ulong hurt) => getItem(playerId)?.CheckAbsorb(pos, hurt) ?? false;
}
