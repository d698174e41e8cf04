namespace Realm.Game.Modules.Bosses.Gates;

/// <summary>When the gates open, at which of them a keeper stands, and who holds the one before the player.</summary>
public sealed class ZazeDoorBossMode : BaseMode<ZazeDoorBossMode>
{
    public const byte UPDATE_INFO = 1, UPDATE_RANK_LIST = 2;

    const byte Holds = 1;

    /// <summary>Server time; 0 while they are open.</summary>
    public uint nextOpenTime;
    /// <summary>Null before the first word of a fight.</summary>
    public List<PRankZazeDoor>? rankList;
    public List<ushort> aliveMaps = [];
    public PRankZazeDoor? ocuppier { get; private set; }
    /// <summary>Server time until which the player may not come back, and how often they have left.</summary>
    public int downTime, downTimes;

    public override bool ShowTips => nextOpenTime == 0 && aliveMaps.Count > 0 && OpenLevelLimitManager.CheckOpenState(Function.GateBoss);

    public bool IsAlive(uint map) => nextOpenTime == 0 && aliveMaps.Contains((ushort)map);
    public bool IsOcuppier(ulong id) => ocuppier?.id == id;

    public uint GetMyFouceAndAliveBossId()
    {
        foreach (ushort map in aliveMaps)
            if (BaseDataMgr.instance.GetDataById<SysBossFight>(map) is { } gate && gate.enter <= MeVo.instance.Level
                && BossRemindMode.Instance.GetFouceState(BossRemindMode.BossType.ZazeDoor, gate.monster)) return gate.monster;
        return 0;
    }

    public void UpdateZazeDoorInfo(ZazeDoorInfoMsg_156_1 msg)
    {
        (nextOpenTime, aliveMaps) = (msg.nextOpenTime, msg.aliveMaps);
        if (nextOpenTime != 0) (downTime, downTimes) = (0, 0);
        DataUpdate(UPDATE_INFO);
    }

    public void UpdateRankList(List<PRankZazeDoor> rankList)
    {
        this.rankList = rankList;
        ocuppier = rankList.Find(static one => one.isCurOccupy == Holds);
        DataUpdate(UPDATE_RANK_LIST);
    }
}
