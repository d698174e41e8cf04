namespace Realm.Game.Hud;

/// <summary>
/// Says whether a function of the game is open for the player: by the server's day, VIP, job change, level and a quest. Asked many
/// times a second, so answers are kept until something changes that can open a function.
/// </summary>
public static class OpenLevelLimitManager
{
    /// <summary>No hero gets there: the level of a function that is kept closed.</summary>
    const int Unreachable = 999;

    static readonly Dictionary<int, bool> OpenDic = [], closeDic = [];

    public static bool CheckOpenState(int id, bool isShowTips = false)
    {
        if (OpenDic.ContainsKey(id)) return true;
        if (closeDic.ContainsKey(id))
        {
            if (isShowTips) IsOpen(id, true);
            return false;
        }
        bool open = IsOpen(id, isShowTips);
        (open ? OpenDic : closeDic).Add(id, open);
        return open;
    }

    /// <summary>The first condition that is not met is told, if asked.</summary>
    public static bool IsOpen(int id, bool isShowTips)
    {
        if (BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(id) is not { } limit)
        {
            MyDebug.LogError($"function {id} has no row in SysGuideLimitVo, and so counts as open");
            return true;
        }
        var me = MeVo.instance;
        if (LoginMode.Instance.serverOpenedDay < (long)limit.day) return Closed("OpenLevelLimitManager_200", limit.day);
        if (me.vip < limit.vip) return Closed("OpenLevelLimitManager_300", limit.vip);
        if (me.ChangeJobLevel < limit.transfer) return Closed("OpenLevelLimitManager_400", limit.transfer);
        return CheckOpenStateByCondition(limit.lvl, limit.taskid, isShowTips);

        bool Closed(string key, long value)
        {
            if (isShowTips) MessageManager.Show(StringUtils.Fill(LanguageManager.GetWord(key), value));
            return false;
        }
    }

    public static bool CheckOpenStateByCondition(int level, uint task, bool isShowTips)
    {
        if (MeVo.instance.Level < level)
        {
            if (isShowTips) TellLevel(level);
            return false;
        }
        if (task == 0 || TaskModel.Instance.IsDoneTask(task)) return true;
        if (isShowTips && BaseDataMgr.instance.GetDataById<SysTask>(task) is { } quest)
            MessageManager.ShowError(StringUtils.Fill(Word("OpenLevelLimitManager_100"),
                StringUtils.GetStringToInt(quest.level) is [var from, ..] ? from : 1, TaskUtil.GetTaskTypeDesc((TaskType)quest.type, false, false), quest.name));
        return false;
    }

    public static int GetOpenLevel(int id) => BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(id)?.lvl ?? 0;

    /// <summary>True when the function is closed for this level; the player is told.</summary>
    public static bool checkLeveByGuideLimitID(int id, int playerLevel)
    {
        int level = GetOpenLevel(id);
        if (playerLevel >= level) return false;
        TellLevel(level);
        return true;
    }

    // Callers fill this text in two ways; both markers get the level.
    static void TellLevel(int level) =>
        MessageManager.ShowError(Word(level >= Unreachable ? "UIGuideConst.NotYet" : "OpenLevelLimitManager.levelLimit", level, level));

    public static void ClearCloseDic() => closeDic.Clear();
    public static void ClearOpenDic() => OpenDic.Clear();

    public static void ClearDicData()
    {
        ClearCloseDic();
        ClearOpenDic();
    }
}
