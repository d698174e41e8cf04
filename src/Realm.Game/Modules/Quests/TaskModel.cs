namespace Realm.Game.Modules.Quests;

/// <summary>The player's quests as the server last told them: one of each type, and the last one of each type that was done.</summary>
public sealed partial class TaskModel : BaseMode<TaskModel>
{
    public const int EventMainTaskIdUpdate = 1, EventSubTaskIdUpdate = 2, UpdateTChapter = 99;      // for scripts
    public const int EventMainTaskStatuUpdate = 6;      // the whole list came, or a main quest was accepted
    public const int EventMainTaskAutoGuide = 7;        // a newcomer's main quest is to go on
    public const int UpdateAllTask = 10;
    public const int UpdateAddTask = 11;
    public const int UpdateTaskProgress = 12;           // first with the quest, then without
    public const int UpdateGiveUp = 13;
    public const int UpdateTaskStarInfo = 14;
    public const int updateTaskTimes = 16;
    public const int TASK_FUN_CHANGED = 18;             // functions that wait for a quest may have opened
    public const int UpdateDrawRefused = 20;            // the card that was turned last gave nothing

    /// <summary>Stands for the next main quest when there is none.</summary>
    public const uint LastMainTaskId = 110000;
    public const uint AutoTaskId = 100042, SpecialTaskId = uint.MaxValue;
    // Daily activities that stand among the quests.
    public const uint SnacksId = 281, ExpId = 136, GoldId = 137, ExperienceInSiteId = 319, HangUpOnlineId = 622;
    public const int ShowSpecialTaskLv = 40, showMainViewGuideTaskLv = 1, TASK_MAX_STAR = 5;
    public const byte AutoTaskLevel = 79;
    public const string doingEffectName = "doingEff";
    /// <summary>The function that opens a type of quests is this plus the type.</summary>
    public const int TypeFunctions = 10000;

    const uint LastPlainTask = 999;

    public readonly Dictionary<int, TaskVo> TaskList = [];
    public readonly List<PTaskCount> TaskLoopInfo = [];
    /// <summary>The tab of quests that can be taken shows a dot.</summary>
    internal bool tellsOfOffers;
    /// <summary>To be accepted as soon as the reward of the last one has been shown.</summary>
    public readonly List<uint> nextTaskIds = [];
    public List<PKeyValue> guildTrapsTime = [];

    /// <summary>How long what a quest asks for can still be found, in words; nothing for most.</summary>
    public string TrapTime(TaskVo task, string key) => guildTrapsTime.Find(limit => limit.key == task.trackId) is { } end
        ? Word(key, TimeUtil.GetTimeMmss((int)Math.Max(0, (long)end.val - ServerTime.Instance.Timestamp))) : "";

    /// <summary>The type that was last accepted or handed in.</summary>
    public int curTaskType = (int)TaskType.Main;
    public TaskVo? CurAcceptTask;
    /// <summary>The main quest as the tracker last showed it.</summary>
    public TaskVo? MainTask;
    public ConvoyTaskVo? m_CurrConvoyTaskVo;
    public SysFunctionTrailerVo? shenbingVo, shengwuVo, huanlingVo;
    /// <summary>A story has changed the map: the quest goes on there.</summary>
    public bool ChangeMapAndAutoTask;
    public bool HaveExeTask;
    /// <summary>An NPC that is to show its quest mark as soon as it stands.</summary>
    public uint needShowTaskNpcId;
    public uint taskGuildCount, TeamTaskRewardNum;
    /// <summary>The player's experience before the last hand-in.</summary>
    public ulong LastMeExp;
    bool isFirstUpdate = true;

    public Dictionary<int, uint> DoneDic { get; set; } = [];
    public uint NextMainTaskId { get; set; }
    public uint MainTaskId { get; set; }
    /// <summary>The function whose preview is shown.</summary>
    public byte TrainId { get; set; }
    public int GoldTimes { get; set; }
    public int ExpTimes { get; set; }
    public List<SysFunctionTrailerVo> LimitList => field ??= BaseDataMgr.instance.GetDataListByType<SysFunctionTrailerVo>();

    public TaskVo? TeamTask
    {
        get;
        set
        {
            field = value;
            if (value?.SysTeamTask is { } row) TeamTaskRewardNum = row.xm_num;
        }
    }

    // ---- one quest

    public TaskVo? GetTaskVoByType(int type) => TaskList.GetValueOrDefault(type);
    public TaskVo? GetTaskVoByType(TaskType type) => GetTaskVoByType((int)type);
    public TaskVo? CurrentMainTaskVo => GetTaskVoByType(TaskType.Main);
    public uint GetMainTaskId() => CurrentMainTaskVo?.TaskId ?? 0;
    public bool CheckHaveTask(uint taskId) => GetTaskVoById(taskId) != null;

    public TaskVo? GetTaskVoById(uint id)
    {
        foreach (var vo in TaskList.Values)
            if (vo.TaskId == id) return vo;
        return null;
    }

    /// <summary>Ids rise along each type. A quest that the tables do not know holds nothing up.</summary>
    public bool IsDoneTask(uint taskId)
    {
        if (BaseDataMgr.instance.GetSysTaskVo(taskId) is not { } quest) return true;
        if (DoneDic.TryGetValue(quest.type, out uint last)) return last >= taskId;
        return quest.type == (int)TaskType.Main && (CurrentMainTaskVo is not { } held || held.Order > quest.order);
    }

    public bool IsChapterTask(uint task) => task > LastPlainTask;

    /// <summary>The dungeon that the main quest leads into, or 0.</summary>
    public uint TaskCopyMapId => CurrentMainTaskVo switch
    {
        null => 0,
        { SysTaskVo.ins_req: [var dungeon, ..] } => dungeon,
        { Step: { Code: TaskAction.FB, Length: > 2 } step } => step.Number(2),
        { Step: { Code: TaskAction.FB or TaskAction.FBT or TaskAction.ChangeMap or TaskAction.MapEnter } step } => step.Map,
        _ => 0,
    };

    // ---- types

    public int GetTaskTypeOpenLv(TaskType type) =>
        type == TaskType.Main ? 0 : OpenLevelLimitManager.GetOpenLevel(TypeFunctions + (int)type);
    public static bool IsExpTask(TaskType type) => type == TaskType.Exp;
    public static bool IsGuildExpTask(TaskType type) => type is >= TaskType.Guild1 and <= TaskType.Guild3;

    public PTaskCount? CountOf(TaskType type) => TaskLoopInfo.Find(count => count.type == (int)type);

    /// <summary>What the player's level adds to the experience of a quest; the last row serves all levels above it.</summary>
    public static ulong GetTaskExtraExp(TaskType type)
    {
        if (BaseDataMgr.instance.GetDataListByType<SysExpExtra>() is not [.., var maxExpExtra]) return 0;
        int level = MeVo.instance.Level;
        var row = level >= maxExpExtra.lvl ? maxExpExtra : BaseDataMgr.instance.GetDataById<SysExpExtra>(level);
        return row == null ? 0 : IsExpTask(type) ? row.task_exp : IsGuildExpTask(type) ? row.task_guild : 0;
    }

    // ---- lists, in the order in which their types open

    public List<TaskVo> GetDoingTaskList() => Where(vo => vo.IsMain || !vo.IsOffered);
    public List<TaskVo> GetCanTakeTaskList() => Where(vo => vo.IsOffered);
    public List<TaskVo> GetCanTakeReallyTaskList() => Where(vo => !vo.IsMain && vo.IsOffered && vo.CanTake);
    public List<TaskVo> GetDoingTaskTZNPC() => Where(vo => vo is { Statu: TaskStatu.StatuAccepted, SubType: TaskSubType.tznpc });
    public bool HasCanTakeTask() => GetCanTakeReallyTaskList().Count > 0;
    public List<TaskVo> FilterTask(List<TaskVo> list) => [.. list];

    List<TaskVo> Where(Func<TaskVo, bool> fits) => [.. TaskList.Values.Where(fits).OrderBy(vo => GetTaskTypeOpenLv(vo.type))];

    public TaskVo? FindTaskByTypeAndLevel(int type, int roleLv, List<TaskVo> list) => list.Find(vo =>
        !IsDaily(vo.TaskId) && vo.SysTaskVo is { } row && row.type == type && TaskVo.LevelOf(row) <= roleLv && vo.CanTake);

    public TaskVo? FindTaskByLevelButType(TaskType type, int roleLv, List<TaskVo> list) =>
        list.Find(vo => vo.SysTaskVo is not { } row || vo.type != type && TaskVo.LevelOf(row) <= roleLv);

    // ---- gathering

    public bool IsCollection(int id)
    {
        if (MapParser.Instance.IsCrossBoss && BaseDataMgr.instance.GetDataById<SysCrossBoss>(id) is { } boss)
            return WorldServerModel.Instance.CanCollection((int)boss.task_type);
        foreach (var vo in TaskList.Values)
            if (Gathers(vo, id)) return true;
        return MainTask != null && Gathers(MainTask, id);

        static bool Gathers(TaskVo vo, int id) => vo.SubType == TaskSubType.guild_t || Wants(vo, TaskSubType.t, id);
    }

    public bool IsCollectionMonster(int id)
    {
        foreach (var vo in TaskList.Values)
            if (Wants(vo, TaskSubType.tmon, id)) return true;
        return false;
    }

    static bool Wants(TaskVo vo, TaskSubType how, int id) => vo.SubType == how && vo.IsUnderWay && vo.ItemId == id;

    // ---- requests

    public void GetTaskInfo() => Send(Module_6.write_6_1());
    public void AccetpTask(uint taskId, uint npcId, bool waits = false) => Ask(Module_6.write_6_2(taskId, npcId), waits: waits);
    public void GiveUpTask(uint taskId) => Send(Module_6.write_6_3(taskId));

    public void CommitTask(uint taskId, uint npcId, uint goodsId, bool waits = false)
    {
        LastMeExp = MeVo.instance.exp;
        Ask(Module_6.write_6_4(taskId, npcId, goodsId), waits: waits);
    }

    public void RequsetFinishTaskQuickly(byte taskType, byte type) => Send(Module_6.write_6_8(taskType, type));
    public void RequestNPCtalk(uint taskId, uint npcId) => Send(Module_6.write_6_10(taskId, npcId));
    public void RequestGetDrawAward(byte type, byte n) => Send(Module_6.write_6_21(type, n));
    public void SendUpdateStar(uint taskId) => Send(Module_6.write_6_24(taskId));
    public void PlayAction(uint taskId) => Send(Module_6.write_6_26(taskId, 0));
    public void GetTaskChapter(uint id) => Send(Module_6.write_6_29(id));

    public void AccpetNext()
    {
        foreach (uint id in nextTaskIds) AccetpTask(id, 0);
        nextTaskIds.Clear();
    }
}
