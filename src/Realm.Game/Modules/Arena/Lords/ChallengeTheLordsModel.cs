namespace Realm.Game.Modules.Arena.Lords;

/// <summary>The lords' challenge as the server last told it: the lord, both rankings, and the player's inspiration.</summary>
public sealed class ChallengeTheLordsModel : BaseMode<ChallengeTheLordsModel>
{
    /// <summary>The first comes plainly, and again with the message as its parameter.</summary>
    public const int UPDATE_RANK_INFO = 1, UPDATE_INSPIRENUM = 255;
    /// <summary>The function under which several realms take part together.</summary>
    public const uint CrossServer = 640;

    const uint Settings = 1, CrossSchedule = 110;
    const float Whole = 10_000;
    static readonly uint[] schedules = [108, 109];

    public ChallengeLordInfoMsg_127_1 cacheData { get; private set; } = new();
    /// <summary>What the last fight has earned, until the player is outside.</summary>
    public ChallengeLordFightResultMsg_127_7? cache127_7 { get; private set; }
    /// <summary>The lord on this map.</summary>
    public MonsterVo? bossVo;
    public uint inspireNum, inspireMaxNum;
    /// <summary>Today several realms challenge them together.</summary>
    public bool isCrossDay;

    SysChallengeLordVo? cacheCfg;
    public SysChallengeLordVo? CacheCfg => cacheCfg ??= BaseDataMgr.instance.GetDataById<SysChallengeLordVo>(Settings);

    // ---- questions

    /// <summary>How often a blow counts.</summary>
    /// <param name="f">The part of the lord's health that is left.</param>
    public uint GetPhase(float f)
    {
        foreach (uint[] band in CacheCfg?.score_coe.FirstOrDefault() ?? [])
            if (band is [var low, var high, var times, ..] && low / Whole <= f && high / Whole >= f) return times;
        return 1;
    }

    public bool IsOpend() => cacheData.endTime != 0;
    public bool BossIsAlive() => cacheData.bossHp != 0;

    public List<PChallengeLordRankRole> GetPersonRankList() => cacheData.personalRanks;
    public List<PChallengeLordRankGuild> GetGuildRankList() => cacheData.guildRanks;

    /// <summary>The player's own line.</summary>
    public PChallengeLordRankRole? GetPersonRankInfo() => cacheData.personalInfo.Find(static line => line.roleName == MeVo.instance.Name);

    public PChallengeLordRankGuild? GetGuildRankInfo() =>
        cacheData.guildInfo.Find(static line => GuildMode.GetGuildNameIcon(line.guildName).name == MeVo.instance.guildName);

    /// <summary>The activity whose hours are shown as the next ones.</summary>
    public uint GetCurActId()
    {
        if (IsCrossSchedule) return CrossSchedule;
        int day = LoginMode.Instance.serverOpenedDay;
        foreach (uint id in schedules)
            if (BaseDataMgr.instance.GetDataById<SysCrontabActivity>(id) is { day.Length: > 0 } row && VoUtils.IsFiterDay(row.day, day)) return id;
        return schedules[0];
    }

    /// <summary>From an age of the realm on, the days of several realms count.</summary>
    internal static bool IsCrossSchedule =>
        LoginMode.Instance.serverOpenedDay >= (BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(CrossServer)?.day ?? 0)
            && WorldServerModel.Instance.IsActOpenDay(CrossServer, false);

    /// <summary>When and at what hour the next lord comes.</summary>
    internal string NextOpening => BaseDataMgr.instance.GetDataById<SysCrontabActivity>(GetCurActId()) is { } row
        ? $"{VoUtils.GetActivityOpenWeek(row)}  {row.start_hour}:{row.start_min:00}" : "";

    // ---- changes

    public void UpdateRankInfo(ChallengeLordInfoMsg_127_1 msg)
    {
        (inspireMaxNum, cacheData, inspireNum) = (msg.maxStimulateTimes, msg, msg.stimulateTimes);
        DataUpdate(UPDATE_INSPIRENUM);
        DataUpdate(UPDATE_RANK_INFO);
        DataUpdateWithParam(UPDATE_RANK_INFO, msg);
    }

    public void UpdateInspireInfo(ChallengeLordInfoMsg_127_1 msg) => DataUpdateWithParam(UPDATE_RANK_INFO, msg);

    public void UpdateMsg_127_9(ChallengeLordStimulateMsg_127_9 msg)
    {
        inspireNum = msg.stimulateTimes;
        DataUpdate(UPDATE_INSPIRENUM);
    }

    public void Update_127_7(ChallengeLordFightResultMsg_127_7 msg) => cache127_7 = msg;
    public void Update_127_16(byte isCross) => isCrossDay = isCross == 1;

    /// <summary>The player is outside again, and sees what the fight has earned.</summary>
    public void TryShow127_7Award()
    {
        var msg = cache127_7;
        cache127_7 = null;
        if (msg == null) return;
        ChallengeTheLordsControl.ShowReward(msg);
        CommonNewItemsAlertView.Instance.addComplete(desc: Word("ChallengeTheLordsModel_100", msg.score));
    }

    public override void Clear()
    {
        (cache127_7, inspireNum, isCrossDay) = (null, 0, false);
        base.Clear();
    }
}
