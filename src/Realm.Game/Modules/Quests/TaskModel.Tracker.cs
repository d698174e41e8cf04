/*
 * Builds the rows of the quest tracker and decides which quests still show a hint effect.
 * GetTaskNavigatorList joins the quests of TaskList with the daily activities, puts a few chosen
 * ones in front and cuts the rest to a fixed number. It also has side effects: it marks NPCs that
 * wait for a hand-in and renews ExpVo and GoldVo. The hints are a separate matter, with one entry
 * for each group in taskEffectList, made when a hint is first asked for and switched off by
 * SetTaskClick.
 */
namespace Realm.Game.Modules.Quests;

// What the tracker lists, and which of its rows ask for a click.
public sealed partial class TaskModel
{
    const int TrackedRows = 20, LastTypeKey = 99;
    /// <summary>Of the types that their row marks so, the tracker lists only one offer.</summary>
    const byte OneAtATime = 1;

    /// <summary>The quests of a group are pointed at until one of them is clicked.</summary>
    public sealed class TaskDoingEffectInfo
    {
        public uint taskGroupId;
        public bool clicked;
    }

    /// <summary>
    /// Only keys above 99 are daily activities here: 136 (ExpId) is taken, 99 is not.
    /// </summary>
    public readonly List<SysDailyTaskVo> dailyTaskList =
        BaseDataMgr.instance.GetDataListByType<SysDailyTaskVo>().FindAll(row => row.unikey > LastTypeKey);
    public readonly List<TaskVo> canTakeList = [], takingList = [];
    readonly List<TaskDoingEffectInfo> taskEffectList = [];

    public TaskVo? GoldVo { get; private set; }
    public TaskVo? ExpVo { get; private set; }
    public List<uint> dailyTaskIdList => dailyTaskList.ConvertAll(row => row.unikey);

    public bool IsDaily(uint taskId) => dailyTaskList.Exists(row => row.unikey == taskId);

    public TaskVo GetHangUpOnlineTask() => new() { TaskId = HangUpOnlineId };

    public List<TaskVo> GetTaskNavigatorList()
    {
        var map = MapParser.Instance;
        canTakeList.Clear();
        takingList.Clear();
        // On the maps of the second job change its boss quests replace the whole list; without
        // such a quest the usual list is built.
        if ((map.isSecondChangeJobFightMap || map.isSecondChangeJobMainMap) && ChangeJobTaskModel.Instance.SecondChangeJobTask != null)
            return [.. ChangeJobTaskModel.Instance.GetSecChangeJobTask(TaskType.ChangeJob2BossTask)];

        List<TaskVo> all = [.. GetDoingTaskList(), .. GetCanTakeReallyTaskList()];
        all.ForEach(MarkReceiver);
        if (map.IsCampWarMap) return all;
        AddDailies(all);
        all = [.. all.OrderBy(TaskUtil.GetTaskWeight)];

        // The order here is the order on screen. A search without a hit leaves a null, and one
        // quest can match twice, so the next step drops nulls and repeats.
        TaskVo?[] first =
        [
            all.Find(vo => vo.IsMain),
            all.Find(vo => vo is { type: TaskType.Monster, Statu: TaskStatu.StatuAccepted }),
            all.Find(vo => vo is { IsOffered: true, SysDailyTask.type: OneAtATime, type: not TaskType.Monster }),
            TeamTask,
            GetTaskVoByType(SelfStarting),
        ];
        List<TaskVo> getList = [.. first.OfType<TaskVo>().Distinct()];
        // ExpVo outlives the call that set it, so it counts only if this run has added it again.
        // If so, the gold activity gives way to it.
        bool hasExp = ExpVo != null && all.Contains(ExpVo);
        // Three quests in front leave room for 20 + 1 - 3 = 18 more. The hang-up row below comes
        // on top of that limit.
        getList.AddRange([.. all.Except(getList).Where(IsListed).Take(TrackedRows + 1 - getList.Count)]);
        if (OpenLevelLimitManager.CheckOpenState((int)HangUpOnlineId)) getList.Add(GetHangUpOnlineTask());
        return getList;

        bool IsListed(TaskVo vo) => vo.SysDailyTask?.type != OneAtATime && vo.SysTaskVo?.is_visible != 0 && !(hasExp && vo == GoldVo);
    }

    void MarkReceiver(TaskVo vo)
    {
        // An NPC that is not on the map yet cannot be marked, so its id is kept for later. There
        // is room for one id: the last one met stays.
        if (vo is not { CanCommit: true, Step: { Code: TaskAction.Npc } step }) return;
        if (AppMap.Instance.GetNpcDisplay(step.Target) is { } npc) npc.SetTaskInfo(true);
        else needShowTaskNpcId = step.Target;
    }

    void AddDailies(List<TaskVo> all)
    {
        foreach (var row in dailyTaskList)
        {
            if (ExperienceMode.CheckIsOver(row.unikey) || !OpenLevelLimitManager.CheckOpenState((int)row.unikey)) continue;
            var vo = new TaskVo { TaskId = row.unikey, order = row.order };
            all.Add(vo);
            if (row.unikey == ExpId) ExpVo = vo;
            else if (row.unikey == GoldId) GoldVo = vo;
        }
    }

    // ---- hints: a row's task_effect is [group, after quest, until quest, effect]

    public bool NeedShowTaskDoingEffect(uint task, out int effectId)
    {
        effectId = 0;
        if (BaseDataMgr.instance.GetSysTaskVo(task)?.task_effect is not [_, var after, var until, not 0 and var effect]) return false;
        effectId = effect;
        // With [5, 10, 20, 3] effect 3 shows once quest 10 is done and until quest 20 is. If the
        // second number is 0, neither quest is asked about.
        if (after != 0 && (!IsDoneTask((uint)after) || IsDoneTask((uint)until))) return false;
        if (HintOf(task) is { } hint) return !hint.clicked;
        taskEffectList.Add(new() { taskGroupId = GetTaskDoingEffectGroupId(task) });
        return true;
    }

    /// <summary>
    /// A quest without a group, or without a row, forms a group of its own under its own id.
    /// </summary>
    public uint GetTaskDoingEffectGroupId(uint task) =>
        BaseDataMgr.instance.GetSysTaskVo(task)?.task_effect is [not 0 and var group, ..] ? (uint)group : task;

    /// <summary>
    /// Does nothing while the group has no entry, that is before NeedShowTaskDoingEffect has first
    /// returned true for it.
    /// </summary>
    public void SetTaskClick(uint task) => HintOf(task)?.clicked = true;
    public bool GetTaskClickState(uint task) => HintOf(task) is { clicked: true };

    TaskDoingEffectInfo? HintOf(uint task) => taskEffectList.Find(hint => hint.taskGroupId == GetTaskDoingEffectGroupId(task));
}
