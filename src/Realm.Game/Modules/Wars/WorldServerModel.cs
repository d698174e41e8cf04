namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class WorldServerModel : BaseMode<WorldServerModel>
{
    const uint ElementMarks = 1106, Lords = 640;

    public bool ServerCanPK;
    /// <summary>The boss to walk to on the next map.</summary>
    public uint curSelectMonsterId;
    public int ActExitCD => 0;
    public uint GetMyFouceAndAliveBossId() => 0;
    public void TryCreateHeadStone() { }
    public void OnSetPKMode() { }
    public void OnEnterScene() { }
    public bool CanAttack(BaseRoleVo? enemy, bool rest) => rest;
    public uint remainFightVig => 0;
    public string GetRoleServerName(RoleDisplay display) => "";
    public void OnMonsterDieEvent(uint monsterId) { }
    public void OnBossDied(uint monsterId) { }
    /// <summary>The kinds of tasks that have attempts left.</summary>
    public readonly List<int> hasTaskTimes = [];
    /// <summary>The attempts that are left, by the kind of task.</summary>
    public List<PKeyValue> taskTimes = [];
    public bool CanCollection(int taskType) => hasTaskTimes.Contains(taskType);
    public uint GetBossRemainTimes(int taskType) => taskTimes.Find(entry => entry.key == taskType)?.val ?? 0;

    /// <summary>The mark of an element.</summary>
    public string GetAttrIconName(int attrType) =>
        BaseDataMgr.instance.GetDataById<SysMiscClient>(ElementMarks)?.character
            .FirstOrDefault(row => row is [var element, _, ..] && element == $"{attrType}")?[1] ?? "";

    public const int UPDATE_ACT_HHHD = 247;
    public bool Act640HHHD { get; set; }

    public void SetAct640HHHD(bool on)
    {
        Act640HHHD = on;
        DataUpdate(UPDATE_ACT_HHHD);
    }

    /// <summary>The bosses and the monsters of the floor, by their ids, each with the time at which it is back.</summary>
    public List<PKeyValue> actBossList = [], actMonsterList = [];
    /// <summary>Seconds until a boss is back.</summary>
    public int GetFightBOSSCD(uint bossId) =>
        (int)Math.Max(0, (actBossList.Find(boss => boss.key == bossId)?.val ?? 0) - ServerTime.Instance.Timestamp);
    public uint GetAliveBossNum() => (uint)actBossList.Count(boss => GetFightBOSSCD(boss.key) <= 0);
    public bool IsOpenWeekDay(int[] days, int today) => days.Contains(today);
    public bool IsOpenWeekDay(uint[] days, int today) => today >= 0 && days.Contains((uint)today);
    public bool IsActOpened() => IsActOpened(Lords);
    public bool IsActOpened(uint actId) => OpenLevelLimitManager.CheckOpenState((int)actId, false);

    /// <summary>Whether several realms play an activity together today.</summary>
    public bool IsActOpenDay(uint actId, bool needFuncOpened) => (!needFuncOpened || IsActOpened(actId))
        && (actId == Lords ? ChallengeTheLordsModel.Instance.isCrossDay
            : BaseDataMgr.instance.GetItem<SysCrontabActivity>(row => row.id == actId) is { } row && IsOpenWeekDay(row.time, TimeUtil.GetCurWeekDay()));

    public int GetNextWeekDay(int[] days, int today) => days.FirstOrDefault(day => day > today, days.FirstOrDefault());
    public string GetWeekDayStr(int day) => VoUtils.GetWeekTime(day);

    public string GetServerName(uint serverId) =>
        BaseDataMgr.instance.GetDataById<SysCrossSever>(serverId) is { } row ? $"[{row.name}]" : Word("WorldServerModel_500", $"{serverId}");
}
