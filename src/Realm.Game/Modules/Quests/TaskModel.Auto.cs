namespace Realm.Game.Modules.Quests;

// Quests that go on without a click.
public sealed partial class TaskModel
{
    /// <summary>The player has to begin this one.</summary>
    public const uint NeverByItself = 100076;
    /// <summary>It brings the first pet, and waits for the player or a guide to hand it in.</summary>
    public const uint FirstPetTask = 100019;

    // A quest that is first explained, and then leads to a window at an NPC.
    const uint ScriptedTask = 901012, ScriptedNpc = 100025;
    const int ScriptedGuide = 1070, ScriptedJump = 62;

    public bool isAutoTask = true;
    /// <summary>From this level on a main quest whose goal is reached waits for the player.</summary>
    public int AutoTaskLvl = 70;
    /// <summary>Up to this level the game leads on a player who does nothing, also into windows and dungeons.</summary>
    public const int FirstChapter = 20;

    public void DoTask(uint taskId)
    {
        if (GetTaskVoById(taskId) is { } vo) TaskUtil.DoTask(vo);
    }

    /// <summary>Goes on with a round of experience quests; with the main quest only when <paramref name="fromAi"/>.</summary>
    public void AutoFindTask(bool fromAi)
    {
        var map = MapParser.Instance;
        if (MapMode.Instance.IsChangingScene || !isAutoTask || !(map.IsWildMap || map.IsCityMap || map.IsCampWarMap) || map.IsFirstMap
            || AppMap.Instance.me is { HasStopped: true }) return;
        var list = GetTaskNavigatorList();
        list.StableSort(TaskUtil.TaskListSort);
        int level = MeVo.instance.Level;
        var next = curTaskType == (int)TaskType.Exp && !ExpTaskView.Instance.IsOpened ? FindTaskByTypeAndLevel(curTaskType, level, list)
            : null;
        if (fromAi) next ??= FindTaskByTypeAndLevel((int)TaskType.Main, level, list);
        if (next != null && CheckCanAuto(next) && !TaskUtil.IsAwayFrom(next)) TaskUtil.DoTask(next);
    }

    /// <summary>Only beginners are shown windows: the same one would open again every few seconds, over whatever the player is about to do.</summary>
    public bool CheckCanAuto(TaskVo vo) => vo.TaskId != NeverByItself && !(vo.OpensWindow && MeVo.instance.Level > FirstChapter) && !IsLost(vo);

    /// <summary>The step of the main quest on which the hero was beaten: it would walk into the same fight again and again. Its player clicks when it is ready.</summary>
    (uint, TaskStatu, bool)? lost;

    static (uint, TaskStatu, bool) StepOf(TaskVo vo) => (vo.TaskId, vo.Statu, vo.CanCommit);
    public bool IsLost(TaskVo vo) => StepOf(vo) == lost;
    public void NoteDefeat() => lost = CurrentMainTaskVo is { } quest ? StepOf(quest) : null;
    public void ForgetDefeat() => lost = null;

    /// <summary>Starts the guide that belongs to this moment. True when one comes, or a function opens now.</summary>
    public bool CheckStopAi(uint taskId, TriggerType type)
    {
        if (GuideScriptManager.Instance.TriggerGuide(taskId, type)) return true;
        uint done = type == TriggerType.FinishTask ? taskId : taskId.Less(1);
        return LimitList.Exists(function => function.condition == done && function.lvl <= MeVo.instance.Level);
    }

    public void AutoGuideMainTask(bool checkLv)
    {
        if (!checkLv || MeVo.instance.Level <= showMainViewGuideTaskLv) DataUpdate(EventMainTaskAutoGuide);
    }

    public bool CheckSpecailAutoTask(TaskVo vo)
    {
        if (vo.TaskId != ScriptedTask) return false;
        if (TaskUtil.m_CurrTask?.TaskId != ScriptedTask) GuideScriptManager.Instance.BeginScript(ScriptedGuide);
        else if (!MeVo.instance.CheckTeamFollowState(true) && BaseDataMgr.instance.GetNpcVoById(ScriptedNpc) is { } npc)
        {
            ViewManager.CloseAllView();
            if (MeVo.instance.mapId == npc.mapid) WalkToScriptedNpc(closeWindows: true);
            else TaskUtil.ChangeMap(npc.mapid, () => WalkToScriptedNpc(closeWindows: false));
        }
        return true;
    }

    static void WalkToScriptedNpc(bool closeWindows)
    {
        if (AppMap.Instance.GetNpcDisplay(ScriptedNpc) is not { } npc) return;
        AutoRoad.intance.WalkUpTo(npc, _ =>
        {
            if (closeWindows) ViewManager.CloseAllView();
            UIGuideConst.openByUIGuideID2(ScriptedJump);
        });
    }
}
