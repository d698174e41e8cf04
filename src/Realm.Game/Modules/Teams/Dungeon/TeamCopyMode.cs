/*
 * Holds what the client knows of team dungeons and sends the requests about them; TeamCopyControl
 * writes replies into it, and DataUpdate tells the views. GetTeamCopyInfo asks for the list,
 * UpdateTeamCopyInfo sorts it into tabs, and IsOpen judges a single dungeon by level and preceding
 * maps. StartMatch remembers the dungeon and asks for teammates, while ShowIntoCopyTips leads the
 * player to a team already inside. The robot and own-team parts of the class use the same
 * notifications.
 */
namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>The team dungeons as their list shows them: which are open, matching for one, entering it, and praise.</summary>
public partial class TeamCopyMode : BaseMode<TeamCopyMode>
{
    /// <summary>
    /// Keys for DataUpdate. They share one range of numbers with UPDATE_TEAM_LIST below, so a new
    /// key must not repeat a value from either.
    /// </summary>
    public const int UPDATE_TEAMCOPY_INFO = 1, UPDATE_MATCH_SINGLE = 2, UPDATE_MATCH_CANCEL = 3, UPDATE_TEAM_INFO = 4,
        UPDATE_MEMBER_DAMAGE = 5, UPDATE_QUIT_TEAM = 6, UPDATE_MATCH_MULTI = 7, UPDATE_CAN_INVITE = 8, UPDATE_STATE = 9, UPDATE_ZAN = 10,
        UPDATE_RECEIVEZAN = 11, UPDATE_CHANGECOPY = 18, UPDATE_TeamDungeonQuitFlag = 30;
    public const byte UPDATE_TEAM_LIST = 12;

    public const byte MATCH_TYPE_SINGLE = 1, MATCH_TYPE_MULTI = 2;
    /// <summary>The value of <see cref="group"/> before the player has seen the list.</summary>
    public const int NoGroup = -1;
    const byte Running = 1;
    const int TeamSubtype = 31, SpiritStoneSubtype = 8;
    /// <summary>One walks into this one; into the others the server takes the player.</summary>
    const uint WalkInMap = 60011;
    const string Hint = "[9d7354]";

    public List<PTeamDungeon>? dungeonList;
    /// <summary>The dungeon of the ready check.</summary>
    public uint IntoMapId;
    /// <summary>By the tab that they stand under, from 1.</summary>
    public readonly Dictionary<int, List<PTeamDungeon>> dungeonDic = [];
    byte _state;
    public byte maxTime = 6, remainTime = 6;
    public List<PMemberGrade> teamCopyRateList = [];
    public uint zanNum;
    /// <summary>The tab and the dungeon that the list showed last.</summary>
    public int group = NoGroup, selectCopyId;
    /// <summary>
    /// Set when the server accepts 49_2, cleared by 49_4 or at once by CancelMatch.
    /// </summary>
    public bool isMatching;
    /// <summary>The dungeon of the match.</summary>
    public uint mapId;
    /// <summary>
    /// Null until the first 49_27 arrives, and no DataUpdate announces a change.
    /// </summary>
    public TeamDungeonTaskCountMsg_49_27? teamDungeonTaskCount;
    public bool TeamDungeonQuitFlag;

    /// <summary>
    /// True only while the activity runs, the function is open to the player and remainTime is not
    /// 0.
    /// </summary>
    public override bool ShowTips => IsDoubleTime && ShowTeamCopyTips;
    public bool IsDoubleTime => _state == Running;
    public bool ShowTeamCopyTips => IsFunctionOpen && remainTime != 0;

    static bool IsFunctionOpen => OpenLevelLimitManager.CheckOpenState(Function.TeamDungeons);

    /// <summary>
    /// A null map fails the pattern, so the answer is false and no check is needed before the call.
    /// </summary>
    public static bool IsTeamDungeon(SysMapVo? map) => map is { type: MapTypeConst.COPY_MAP, subtype: TeamSubtype };
    public bool IsTeamCopyMap() => IsTeamDungeon(MapParser.Instance.MapVo);
    public bool IsXiaoLingShi() => MapParser.Instance.MapVo is { type: MapTypeConst.CROSS, subtype: SpiritStoneSubtype };

    // ---- which are open

    public bool IsOpen(uint mapId, out string tip) => lvEnough(mapId, out tip) && preMapFinished(mapId, out tip);

    /// <summary>
    /// Runs first in IsOpen; when it fails, preMapFinished is not called, so the level stays the
    /// reason shown. For a map of level 50 a player of level 49 gets a tip and false. A map without
    /// an entry asks for level 0.
    /// </summary>
    public bool lvEnough(uint mapId, out string tip)
    {
        int level = BaseDataMgr.instance.GetMapVo(mapId)?.lvl ?? 0;
        tip = MeVo.instance.Level < level ? Hint + Word("TeamCopyMode_500", level) : "";
        return tip == "";
    }

    public bool preMapFinished(uint mapId, out string tip)
    {
        tip = "";
        // Each map that falls short overwrites the tip, so of several the last one listed is
        // named.
        foreach (uint before in StringUtils.GetStringToUInt(BaseDataMgr.instance.GetMapVo(mapId)?.pre_mapid ?? ""))
            if (GetStarNum(before) < 1)
                tip = $"{Hint}{Word("TeamCopyMode_800")}[-][96612d]{TeamMode.MapName(before)}{Hint}{Word("TeamCopyMode_900")}";
        return tip == "";
    }

    public bool preMapFinished(uint mapId) => preMapFinished(mapId, out _);

    /// <summary>Team dungeons give no stars.</summary>
    public int GetStarNum(uint mapId) => -1;

    /// <summary>
    /// &amp;&amp; binds before ||, so without stars all three of the other conditions have to hold
    /// together.
    /// </summary>
    public bool IsOpendCopy(uint mapId) => GetStarNum(mapId) > 0
        || CopyPointMode.Instance.takePreTask(mapId) && CopyPointMode.Instance.lvEnough(mapId) && preMapFinished(mapId);

    // ---- the list

    public void GetTeamCopyInfo()
    {
        if (IsFunctionOpen) Fetch(Module_49.write_49_1());
    }

    public void UpdateTeamCopyInfo(List<PTeamDungeon> list)
    {
        dungeonList = list;
        // The order matters below: grouping keeps it, so tab.First() is the lowest id that the
        // server named in that tab.
        list.StableSort(SortTeamCopyInfo);
        // Without this, tabs that the new list no longer has would stay.
        dungeonDic.Clear();
        // The server names each dungeon once, by its easiest map; the harder ones share its attempts.
        var rows = BaseDataMgr.instance.GetDataListByType<SysTeamDungeonVo>();
        // Say tab 2 has rows 101, 102 and 103 and the server names 101 with 3 attempts left: the
        // tab gets the server's record for 101 and new ones for 102 and 103, also with 3. A
        // dungeon without a table row has a null key and is left out.
        foreach (var tab in list.GroupBy(dungeon => rows.Find(row => row.id == dungeon.id)?.group))
            if (tab.Key is { } number)
                dungeonDic[number] = [.. rows.Where(row => row.group == number).OrderBy(row => row.id).Select(row =>
                    tab.FirstOrDefault(told => told.id == row.id) ?? new() { id = (uint)row.id, remainTimes = tab.First().remainTimes })];
        DataUpdate(UPDATE_TEAMCOPY_INFO);
    }

    public int SortTeamCopyInfo(PTeamDungeon x, PTeamDungeon y) => x.id.CompareTo(y.id);

    public void UpdateActivityState(byte state)
    {
        _state = state;
        DataUpdate(UPDATE_STATE);
        // ShowTips depends on _state, so the state has to be stored before this event is built for
        // the experience button.
        ExperienceMode.Instance.DataUpdateWithParam(ExperienceMode.UPDATE_EXPERIENCE_BTN_STATE,
            new ExperienceActBtnUpdateEvent(Function.TeamDungeons, ShowTips));
    }

    // ---- matching

    public void StartMatch(uint dungeon) => Match(mapId = dungeon);
    /// <summary>
    /// The parameter hides the field mapId. A direct call therefore leaves the remembered dungeon
    /// alone; StartMatch sets it, and the match window takes its name from there.
    /// </summary>
    public void Match(uint mapId) => Ask(Module_49.write_49_2(mapId), waits: true);

    public void CancelMatch()
    {
        // Does not wait for the server. The later 49_3 reply only sends UPDATE_MATCH_CANCEL to the
        // listeners.
        isMatching = false;
        Send(Module_49.write_49_3());
    }

    /// <summary>
    /// Any type other than MATCH_TYPE_SINGLE is announced as a match for several.
    /// </summary>
    public void UpdateMatchOK(byte matchType) => DataUpdate(matchType == MATCH_TYPE_SINGLE ? UPDATE_MATCH_SINGLE : UPDATE_MATCH_MULTI);
    public void UpdateMatchCancel() => DataUpdate(UPDATE_MATCH_CANCEL);

    // ---- joining a team that is inside

    public void ShowIntoCopyTips(uint id)
    {
        var map = MapParser.Instance;
        if (id == WalkInMap)
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("TeamCopyMode_1200", TeamMode.MapName(id)), "",
                () => MapMode.Instance.changeScene(id, isBornPlace: false)).While(MayFollow);
        else if (map.isSecondChangeJobFightMap || map.isSecondChangeJobMainMap) Request49_29();
        else ConfirmMgr.Instance.ShowOkCancelAlert(Word("TeamCopyMode_1300", TeamMode.MapName(id)), "", Request49_29).While(MayFollow);

        // Ties both prompts to having a team and not standing on the target map yet. It reads the
        // current team and map at each call, not those from when the prompt opened.
        bool MayFollow() => TeamMode.Instance.MyTeamInfo != null && map.MapId != id;
    }

    public void CallIntoCopy()
    {
        MessageManager.Show(Word("TeamControl_300"));
        Send(Module_49.write_49_28());
    }

    public void Request49_29() => Send(Module_49.write_49_29());

    // ---- after a run

    /// <summary>Praises a member.</summary>
    public void Request49_15(ulong playerId) => Send(Module_49.write_49_15(playerId));
    /// <summary>Asks how often the player was praised.</summary>
    public void Request49_16() => Send(Module_49.write_49_16());
    /// <summary>
    /// The answer arrives as 49_11 and opens TeamCopyFirstKillView.
    /// </summary>
    public void FirstKillerInfo(uint mapId) => Send(Module_49.write_49_11(mapId));

    public void UpdateTeamDungeonQuitFlag(byte b)
    {
        // Any value but 0 counts as set.
        TeamDungeonQuitFlag = b != 0;
        DataUpdate(UPDATE_TeamDungeonQuitFlag);
    }

    public void UpdateTeamDungeonTaskCount(TeamDungeonTaskCountMsg_49_27 msg) => teamDungeonTaskCount = msg;
}
