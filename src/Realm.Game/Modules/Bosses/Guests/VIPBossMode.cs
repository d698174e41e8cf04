namespace Realm.Game.Modules.Bosses.Guests;

/// <summary>How often each guest of honour can still be challenged, and which of them are shown.</summary>
public sealed class VIPBossMode : BaseMode<VIPBossMode>
{
    public const int BOSSINFO_UPDATE = 1;

    const int Group = 8, AlwaysShown = 3;

    /// <summary>By the number of the boss; none until the server has told.</summary>
    public List<PKeyValue>? list;

    public void UpdateBossInfo(List<PKeyValue> list)
    {
        this.list = list;
        ShowTips = list.Exists(static boss => boss.val != 0);
        DataUpdate(BOSSINFO_UPDATE);
    }

    public int GetRemainTime(uint id) => (int)(list?.Find(boss => boss.key == id && boss.val != 0)?.val ?? 0);

    /// <param name="data">Pairs of a level and the drop from that level on.</param>
    public uint GetDrop(uint[] data)
    {
        for (int pair = data.Length - 2; pair >= 0; pair -= 2)
            if (data[pair] <= MeVo.instance.Level) return data[pair + 1];
        return data.ElementAtOrDefault(1);
    }

    /// <summary>All bosses of a VIP level are beaten.</summary>
    public bool IsOverByLevel(int level, List<SysBossFight> list) => !list.Exists(boss => boss.enter == level && GetRemainTime(boss.monster) > 0);

    /// <summary>Those below the player's level go, level by level, when all of it are beaten. The last three stay.</summary>
    public List<SysBossFight> GetVipBossList()
    {
        var all = BaseDataMgr.instance.GetBossFightList(Group);
        return [.. all.Where((boss, place) => place >= all.Count - AlwaysShown || boss.enter >= VIPModel.Instance.vipLevel || !IsOverByLevel((int)boss.enter, all))];
    }
}
