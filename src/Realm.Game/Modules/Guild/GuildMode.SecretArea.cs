namespace Realm.Game.Modules.Guild;

// How often the player may still explore the three floors below the guild's hall, and when.
public sealed partial class GuildMode
{
    const uint FirstSAreaMap = 50001, SAreaFloors = 3;
    public const int SAreaFunction = 604;

    public DungeonGuildMysteryLandInfoMsg_8_85? msgCache_8_85;
    public DungeonGuildMysteryLandAssistCountMsg_8_87? msgCache_8_87;
    /// <summary>The wait when the server last told; 0 once its end was noticed.</summary>
    int lastSAreaCd;
    bool sareaHHHD;
    int timer_SArea;
    int sAreamMaxLv;

    /// <summary>Nothing for who has no guild.</summary>
    DungeonGuildMysteryLandInfoMsg_8_85? SArea => MeVo.instance.guildId != 0 ? msgCache_8_85 : null;
    static int SecondsUntil(uint? time) => (int)Math.Max((time ?? 0) - (long)ServerTime.Instance.Timestamp, 0);

    public int SAreaCD() => SecondsUntil(SArea?.enterCd);
    public int SAreaEndTime() => SecondsUntil(SArea?.endTime);
    public uint SAreaRemainTimes() => SArea?.remainTimes ?? 0;
    public uint SAreaMaxTimes() => SArea?.maxTimes ?? 0;
    public uint SAreaAssistRemainTimes() => msgCache_8_87?.remainTimes ?? 0;
    public uint SAreaAssistMaxTimes() => msgCache_8_87?.maxTimes ?? 0;
    public bool SAreaAssistHHHD() => SAreaAssistRemainTimes() != 0;
    public bool SAreaHHHD => OpenLevelLimitManager.CheckOpenState(SAreaFunction) && sareaHHHD;

    public void UpdateMsg_8_85(DungeonGuildMysteryLandInfoMsg_8_85? msg)
    {
        msgCache_8_85 = msg;
        lastSAreaCd = SAreaCD();
        CalculateSAreaHHHD();
        DataUpdate(UPDATE_INFO_SAREA);
        Platform.Timers.Cancel(timer_SArea);
        timer_SArea = Main.Session.Repeat(1, 1, int.MaxValue, UpdateSAreaCD);
    }

    public void UpdateMsg_8_86(uint endTime)
    {
        if (msgCache_8_85 == null) return;
        msgCache_8_85.endTime = endTime;
        CalculateSAreaHHHD();
        DataUpdate(UPDATE_INFO_SAREA);
        DataUpdate(UPDATE_SAREA_OPEN);
    }

    public void UpdateMsg_8_87(DungeonGuildMysteryLandAssistCountMsg_8_87 msg)
    {
        msgCache_8_87 = msg;
        DataUpdate(UPDATE_ASSIST_SAREA);
    }

    public void CalculateSAreaHHHD() =>
        sareaHHHD = MeVo.instance.guildId != 0 && (SAreaEndTime() > 0 || SAreaRemainTimes() != 0 && SAreaCD() == 0);

    /// <summary>Notices the end of the wait, once.</summary>
    public void UpdateSAreaCD()
    {
        if (lastSAreaCd < 1 || SAreaCD() > 0) return;
        lastSAreaCd = 0;
        CalculateSAreaHHHD();
        DataUpdate(UPDATE_INFO_SAREA);
    }

    /// <summary>Something may have opened or closed for the player.</summary>
    public void OnFuncWillChange() => DataUpdate(UPDATE_SArea_Open);

    // ---- floors

    public int SAreamMaxLv => sAreamMaxLv != 0 ? sAreamMaxLv : sAreamMaxLv = BaseDataMgr.instance.GetDataListByType<SysGuildAdventure>().LastOrDefault()?.lvl ?? 0;

    /// <summary>The guardian of the floor that comes next; after the last one, its own.</summary>
    public uint GetSAreaCurMonsterId()
    {
        uint most = SAreaMaxTimes(), used = most.Less(SAreaRemainTimes());
        return BaseDataMgr.instance.GetDataById<SysGuildAdventure>((uint)Math.Min(MeVo.instance.Level, SAreamMaxLv))
            ?.id.ElementAtOrDefault((int)Math.Min(used, most.Less(1))) ?? 0;
    }

    public uint GetSAreaCurMapId() => FirstSAreaMap + SAreaMaxTimes().Less(SAreaRemainTimes());
    public bool IsSAreaMap(uint id) => id is >= FirstSAreaMap and < FirstSAreaMap + SAreaFloors;
}
