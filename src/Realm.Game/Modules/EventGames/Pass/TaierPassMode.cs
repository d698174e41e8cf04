namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>The battle pass: a season of levels, each with a reward for all and one for who owns the gold token, and its tasks.</summary>
public class TaierPassMode : BaseMode<TaierPassMode>
{
    /// <summary>Code 4 comes with the reply.</summary>
    public const byte UPDATE_AllDATAINFO = 1, UPDATE_GETTASKREWARD = 2, UPDATE_TASKRATE = 3, UPDATE_LVLREWARD = 4, UPDATE_BUYLUXURY = 5,
        UPDATE_EXPANDLVL = 6;

    const int None = -1;
    const byte Common = 1, Special = 2;
    const uint TasksOfAct = 100;

    public bool isFirstOpenItemGift = true, isFirstOpenXianShiGift = true;
    /// <summary>Whether gains of the pass are shown in a window of their own.</summary>
    public bool isShowReward = true;

    public uint actId, expire, CurTaierPassLvl, CurTaierPassExp, totalWeek;
    /// <summary>The player owns the gold token.</summary>
    public bool isLuxuly;

    public readonly Dictionary<uint, SysGiftPassportLevelData> SysGiftPassportLevelList = [];
    public readonly Dictionary<uint, SysGiftPassportData> SysGiftPassportList = [];

    /// <summary>The activities of module 175 that belong to it: itself, its limited packs, and its gifts.</summary>
    public readonly List<uint> act_list = [100020, 100021, 100022, 100023, 100024, 100025, 100026, 100027, 100028];

    int canlGetRewardLvl = None;
    /// <summary>What was marked as taken before the server has agreed.</summary>
    readonly List<(SysGiftPassportLevelData Level, bool Common, bool Special)> marked = [];

    // ---- questions

    public bool IsActivityOpen { get; private set; }
    public bool CanGetPassportLevelReward { get; private set; }
    public bool CanGetPassportTaskReward { get; private set; }

    /// <summary>The first level with a reward that is due; after all were claimed -1.</summary>
    public int CanlGetRewardLvl
    {
        get
        {
            UpdateCanGetPassportLevelRewardState();
            return canlGetRewardLvl;
        }
        set => canlGetRewardLvl = value;
    }

    /// <summary>The record of the level that the pass has, or of the next one; null where the tables have none.</summary>
    public SysGiftPassportLevel? LevelRecord(uint more = 0) => BaseDataMgr.instance.GetDataById<SysGiftPassportLevel>(CurTaierPassLvl + more);

    public bool IsAtTop => CurTaierPassLvl >= SysGiftPassportLevelList.Count;

    /// <summary>The prices of the pass.</summary>
    public static SysGiftPassportOther? Prices => BaseDataMgr.instance.GetDataById<SysGiftPassportOther>(1);

    /// <summary>The level that so much more experience would bring.</summary>
    public uint CanUpLvlByExp(uint exp)
    {
        uint level = CurTaierPassLvl, held = CurTaierPassExp;
        while (SysGiftPassportLevelList.TryGetValue(level + 1, out var next) && exp >= next.vo.exp.Less(held))
        {
            exp = exp.Less(next.vo.exp.Less(held));
            (level, held) = (level + 1, 0);
        }
        return level;
    }

    /// <summary>Whether its button is to be shown.</summary>
    public bool GetOpenAct() => OpenLevelLimitManager.CheckOpenState(Function.BattlePass) && AnyIsOpened();

    // Asked every second: without a closure.
    bool AnyIsOpened()
    {
        foreach (uint id in act_list)
            if (TeilTavernModel.Instance.IsOpened(id)) return true;
        return false;
    }

    /// <summary>One of its shops was not looked at yet.</summary>
    public bool isFirstOpen() => isFirstOpenItemGift || isFirstOpenXianShiGift;

    bool IsDue(SysGiftPassportLevelData level) =>
        level.vo.level != 0 && level.vo.level <= CurTaierPassLvl && (!level.GetCommon || isLuxuly && !level.GetSpecial);

    static uint KeyOf(uint actId, uint id) => actId * TasksOfAct + id;

    // ---- the season

    public void GiftPassportInfo(GiftPassportInfoMsg_29_120 msg)
    {
        IsActivityOpen = msg.actId != 0;
        if (!IsActivityOpen)
        {
            if (!TaierPassView.Instance.IsOpened) return;
            TaierPassView.Instance.CloseView();
            MessageManager.Show(Word("TaierPassMode_100"));
            return;
        }
        (actId, CurTaierPassLvl, CurTaierPassExp) = (msg.actId, msg.lvl, msg.exp);
        (expire, totalWeek, isLuxuly) = (msg.expire, msg.totalWeek, msg.isLuxuly);
        UpdateSysGiftPassportLevelList(msg.lvlRewardLsit);
        UpdateSysGiftPassportList(msg.taskList);
        DataUpdate(UPDATE_AllDATAINFO);
    }

    public void UpdateSysGiftPassportLevelList(List<PPassportLvlReward> claimed)
    {
        marked.Clear();
        SysGiftPassportLevelList.Clear();
        foreach (var row in BaseDataMgr.instance.GetDataListByType<SysGiftPassportLevel>())
            SysGiftPassportLevelList[row.level] = new()
            {
                vo = row,
                GetCommon = claimed.Exists(reward => reward.lvl == row.level && reward.type == Common),
                GetSpecial = claimed.Exists(reward => reward.lvl == row.level && reward.type == Special),
            };
        CanGetPassportLevelReward = SysGiftPassportLevelList.Values.Any(IsDue);
    }

    public void UpdateSysGiftPassportList(List<PPassportTarget> tasks)
    {
        SysGiftPassportList.Clear();
        foreach (var task in tasks)
            SysGiftPassportList[KeyOf(task.actId, task.id)] = new()
            {
                actId = task.actId, id = task.id, rate = task.rate, state = task.state,
                vo = BaseDataMgr.instance.GetDataById<SysGiftPassport>(task.id),
            };
        UpdateCanGetPassportTaskRewardState();
    }

    public void UpdateCanGetPassportLevelRewardState()
    {
        CanGetPassportLevelReward = false;
        foreach (var level in SysGiftPassportLevelList.Values)
        {
            if (!IsDue(level)) continue;
            (CanGetPassportLevelReward, canlGetRewardLvl) = (true, (int)level.vo.unikey);
            return;
        }
    }

    public void UpdateCanGetPassportTaskRewardState() =>
        CanGetPassportTaskReward = SysGiftPassportList.Values.Any(static task => task.state == SysGiftPassportData.Claimable);

    // ---- tasks

    public void UpdateTaskRewardLsit(GiftGetPassportRewardMsg_29_121 msg)
    {
        if (SysGiftPassportList.TryGetValue(KeyOf(msg.actId, msg.id), out var task)) task.state = SysGiftPassportData.Claimed;
        UpdateCanGetPassportTaskRewardState();
        DataUpdate(UPDATE_GETTASKREWARD);
    }

    public void UpdateTaskRateLsit(GiftUpdatePassportTargetMsg_29_122 msg)
    {
        if (SysGiftPassportList.Count == 0) return;
        foreach (var changed in msg.upList)
        {
            if (!SysGiftPassportList.TryGetValue(KeyOf(changed.actId, changed.id), out var task)) continue;
            (task.rate, task.state) = (changed.rate, changed.state);
            if (changed.state == SysGiftPassportData.Claimable) CanGetPassportTaskReward = true;
        }
        DataUpdate(UPDATE_TASKRATE);
    }

    // ---- levels

    public void UpdateLvlRewardLsit(GiftGetPassportLvlRewardMsg_29_123 msg)
    {
        marked.Clear();
        if (SysGiftPassportLevelList.TryGetValue(msg.lvl, out var level))
        {
            if (msg.type == Common) level.GetCommon = true;
            else if (msg.type == Special) level.GetSpecial = true;
        }
        UpdateCanGetPassportLevelRewardState();
        DataUpdateWithParam(UPDATE_LVLREWARD, msg);
    }

    public void UpdateGiftPassportBuyLuxury()
    {
        MessageManager.Show(Word("TaierPassMode_200"));
        isLuxuly = true;
        UpdateCanGetPassportLevelRewardState();
        DataUpdate(UPDATE_BUYLUXURY);
    }

    public void UpdateGiftPassportEXPANDLVL(GiftPassportLvlUpdateMsg_29_126 msg)
    {
        if (msg.lvl != CurTaierPassLvl)
        {
            CurTaierPassLvl = msg.lvl;
            UpdateCanGetPassportLevelRewardState();
        }
        CurTaierPassExp = msg.exp;
        DataUpdate(UPDATE_EXPANDLVL);
    }

    /// <summary>Marks everything that is due as taken, before the server has answered.</summary>
    public void OnClickGetAllReward()
    {
        marked.Clear();
        foreach (var level in SysGiftPassportLevelList.Values)
        {
            if (level.vo.level > CurTaierPassLvl) continue;
            marked.Add((level, level.GetCommon, level.GetSpecial));
            (level.GetCommon, level.GetSpecial) = (true, level.GetSpecial || isLuxuly);
        }
        CanlGetRewardLvl = None;
        DataUpdate(UPDATE_AllDATAINFO);
    }

    /// <summary>The server has refused: what was marked is still due.</summary>
    public void TakeMarksBack()
    {
        foreach (var (level, common, special) in marked) (level.GetCommon, level.GetSpecial) = (common, special);
        marked.Clear();
        UpdateCanGetPassportLevelRewardState();
        DataUpdate(UPDATE_AllDATAINFO);
    }
}
