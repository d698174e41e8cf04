namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>What this realm shares with others: who they are, what all of them play together, and the floors on which they fight for bosses.</summary>
public sealed partial class WorldServerModel : BaseMode<WorldServerModel>
{
    public const int UPDATE_174_1 = 255, UPDATE_LOG = 254, UPDATE_FIGHT_TASK = 253, UPDATE_174_2 = 252, UPDATE_PK_MODE = 251, UPDATE_BOSS_FOURCE = 250,
        UPDATE_BOSS_HHHD = 249, UPDATE_ASSIST = 248, UPDATE_ACT_HHHD = 247, UPDATE_RANK_BOSS_591 = 246;

    /// <summary>The bosses of the floors.</summary>
    public const uint act_1 = 591;

    const uint Lords = 640, ElementMarks = 1106, ExitPause = 1110;
    const int ServersOfAPlatform = 100_000;

    public CrossServerInfoMsg_174_1? cacheMsg_174_1;
    /// <summary>Seconds for which a floor stays shut behind who has left; 0 until it has been asked for.</summary>
    public int actExitCD;
    string[][]? attrIcon;

    static BaseDataMgr Tables => BaseDataMgr.instance;
    static long Now => ServerTime.Instance.Timestamp;

    // ---- the realms

    public void UpdateMsg_174_1(CrossServerInfoMsg_174_1 msg)
    {
        cacheMsg_174_1 = msg;
        DataUpdate(UPDATE_174_1);
    }

    public int GetWorldServerCount() => cacheMsg_174_1?.serverList.Count ?? 0;
    public int GetServerCount() => GetWorldServerCount();
    public int GetWorldActCount() => cacheMsg_174_1?.actList.Count ?? 0;
    public int GetCurWorldServerLv() => cacheMsg_174_1?.crossWorldLvl ?? 0;
    public List<PCrossServer>? GetWorldServerList() => cacheMsg_174_1?.serverList;
    public PCrossServer? GetWorldServerData(int index) => GetWorldServerList()?.ElementAtOrDefault(index);
    public PCrossServer? GetWorldServerDataByPos(ushort pos) => GetWorldServerList()?.Find(group => group.pos == pos);
    public List<PCrossAct>? GetWorldActivityList() => cacheMsg_174_1?.actList;
    public PCrossAct? GetWorldActivity(int index) => GetWorldActivityList()?.ElementAtOrDefault(index);

    /// <summary>The realms of a group in one line. The text for the player's own brings its comma along.</summary>
    public string GetWorldServerName(PCrossServer data)
    {
        string names = string.Concat((data.serverList ?? []).Select(one => IsCurServer(one.key) ? Word("WorldServerModel_300") : one.val + ","));
        return names.EndsWith(',') ? names[..^1] : names;
    }

    /// <summary>The same for a label.</summary>
    public string NamesOf(PCrossServer group) => UILabel.Literal(GetWorldServerName(group)).Replace(",", ", ");

    public bool IsCurServer(uint id) => LoginMode.Instance.serverId % ServersOfAPlatform == id;

    public string GetServerName(uint id) => Tables.GetDataById<SysCrossSever>(id) is { } row ? $"【{row.name}】" : Word("WorldServerModel_500", $"{id}");

    /// <summary>Where players of several realms meet, their names say where they come from.</summary>
    public string GetRoleServerName(RoleDisplay role)
    {
        var map = MapParser.Instance;
        return role.BaseRoleVo is { } vo && (map.IsCrossBoss || map.isChallengeScore && IsActOpenDay(Lords, true)) ? GetServerName(vo.servId) : "";
    }

    // ---- what is open

    public bool IsBossActOpened() => IsActOpened(act_1);
    public bool IsActOpened() => IsActOpened(Lords);
    public bool IsActOpened(uint actId) => OpenLevelLimitManager.CheckOpenState((int)actId);

    /// <summary>Whether several realms play an activity together today.</summary>
    public bool IsActOpenDay(uint actId, bool needFuncOpened) => (!needFuncOpened || IsActOpened(actId))
        && (actId == Lords ? ChallengeTheLordsModel.Instance.isCrossDay
            : Tables.GetItem<SysCrontabActivity>(row => row.id == actId) is { } row && IsOpenWeekDay(row.time, TimeUtil.GetCurWeekDay()));

    public bool IsOpenWeekDay(int[] days, int day) => days.Contains(day);
    public bool IsOpenWeekDay(uint[] days, int day) => day >= 0 && days.Contains((uint)day);
    public int GetNextWeekDay(int[] days, int day) => days.FirstOrDefault(other => other > day, days.FirstOrDefault());
    public string GetWeekDayStr(int week) => VoUtils.GetWeekTime(week);

    // ---- what deserves a look now

    public bool Boss591HHHD { get; set; }
    public bool BossHHHD => Boss591HHHD;
    public bool Act640HHHD { get; set; }
    public bool ActHHHD => Act640HHHD;
    public override bool ShowTips => BossHHHD || ActHHHD;

    public bool GetActHHHD(uint actId) => actId == act_1 && Boss591HHHD;

    public void SetAct640HHHD(bool state)
    {
        Act640HHHD = state;
        DataUpdate(UPDATE_ACT_HHHD);
    }

    // ---- settings

    /// <summary>The mark of an element.</summary>
    public string GetAttrIconName(int attrType)
    {
        attrIcon ??= Tables.GetDataById<SysMiscClient>(ElementMarks)?.character;
        return attrIcon?.FirstOrDefault(row => row is [var element, _, ..] && element == $"{attrType}")?[1] ?? "";
    }

    public int ActExitCD => actExitCD != 0 ? actExitCD
        : actExitCD = Tables.GetDataById<SysMiscClient>(ExitPause)?.num is [[var seconds, ..], ..] ? (int)seconds : 0;

    public override void Clear()
    {
        actExitCD = 0;
        (cacheMsg_174_1, cacheMsg_174_2, cacheMsg_174_7, cacheMsg_174_8, cacheLogList) = (null, null, null, null, null);
        hasTaskTimes.Clear();
        actBossList.Clear();
        actMonsterList.Clear();
        cacheFightTaskInfo?.Clear();
        (Boss591HHHD, Act640HHHD) = (false, false);
        base.Clear();
        assistCd = 0;
    }
}
