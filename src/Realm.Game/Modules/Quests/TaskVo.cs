namespace Realm.Game.Modules.Quests;

/// <summary>A quest that the player holds or may take. Whoever has it shares it with <see cref="TaskModel"/>.</summary>
public sealed class TaskVo
{
    public const int OpenMark = 20024, ReadyMark = 20022;

    public uint TaskId;
    /// <summary>0 for rows of the tracker that are no quest of the server's.</summary>
    public TaskStatu Statu;
    public bool CanCommit;
    /// <summary>How many of its steps are done, from the first on.</summary>
    public uint NpcTalkNum;
    public uint Num, Sum = 1;
    public uint trackId;
    /// <summary>What is gathered. Like <see cref="monsterIndex"/> it is set when the quest's line is written.</summary>
    public int ItemId;
    /// <summary>Where the server has put the NPC to challenge.</summary>
    public string? npcTrace;
    public uint star;
    public int times, order, monsterIndex;
    uint _remainTime;

    // ---- its rows

    public SysTask? SysTaskVo => BaseDataMgr.instance.GetSysTaskVo(TaskId);
    /// <summary>The row of its type.</summary>
    public SysDailyTaskVo? SysDailyTask => SysTaskVo is { } row ? BaseDataMgr.instance.GetDataById<SysDailyTaskVo>(row.type) : null;
    /// <summary>The row of a daily activity, whose id it bears.</summary>
    public SysDailyTaskVo? sysDailyTaskVo => BaseDataMgr.instance.GetDataById<SysDailyTaskVo>(TaskId);
    public SysTeamTask? SysTeamTask => BaseDataMgr.instance.GetDataById<SysTeamTask>(TaskId);
    public PTaskCount? taskCountInfo => TaskModel.Instance.CountOf(type);

    // ---- its kind

    public TaskType type => (TaskType?)SysTaskVo?.type ?? TaskType.Max;
    public TaskSubType SubType => (TaskSubType)(SysTaskVo?.subType ?? 0);
    public int Order => SysTaskVo?.order ?? 0;
    public bool IsMain => type == TaskType.Main;
    public bool IsTeamTask => SysTeamTask != null;
    /// <summary>One of the guild's rounds.</summary>
    public bool IsGuideTask => TaskModel.IsGuildExpTask(type);
    public bool IsZhiXian => CheckIsZhiXian(type);
    public bool IsExperience => type is >= TaskType.Experience and <= TaskType.Experience5;

    public static bool CheckIsZhiXian(TaskType type) =>
        type is >= TaskType.ZhiXian and <= TaskType.ZhiXian14 or >= TaskType.zhixianRange1 and <= TaskType.zhixianRange2;

    /// <summary>
    /// Along the road a new level may bring it, in the middle of a fight: it stands right below the story in the list, and leads the hero nowhere
    /// before the player wants to go.
    /// </summary>
    public bool IsRecommended => SubType is TaskSubType.use or TaskSubType.again
        || type == TaskType.ZhiXian7 && SysTaskVo is { } row && LevelOf(row) > TaskModel.FirstChapter;

    // ---- its state

    public bool IsOffered => Statu == TaskStatu.StatuUnAccept;
    /// <summary>Accepted, with its goal still ahead.</summary>
    public bool IsUnderWay => Statu == TaskStatu.StatuAccepted && !CanCommit;
    /// <summary>It waits to be handed in. A main quest does so without ever being "finished".</summary>
    public bool IsReady => Statu == TaskStatu.StatuFinished || Statu == TaskStatu.StatuAccepted && CanCommit;

    public int Level => SysTaskVo is not { } row ? 0 : IsMain ? LevelOf(row) : TaskModel.Instance.GetTaskTypeOpenLv(type);
    public bool CanTake => (type != TaskType.Guild || MeVo.instance.guildId != 0) && MeVo.instance.Level >= Level;

    public static int LevelOf(SysTask row) => StringUtils.GetStringToInt(row.level) is [var level, ..] ? level : 1;

    /// <summary>The effect over the head of its NPC.</summary>
    public int TaskIcon => SysTaskVo == null ? 0 : IsReady ? ReadyMark : IsOffered || IsUnderWay ? OpenMark : 0;

    // ---- its people

    public uint TargetNpcId => SysTaskVo is not { } row ? 0
        : IsReady ? ParseNpcId(row.trace_com, 2)
        : IsOffered ? ParseNpcId(row.trace_accept, 2)
        : !IsUnderWay ? 0
        : IsMain || SubType != TaskSubType.npc ? ParseNpcId(row.trace_uncom, 2)
        : NpcOf(StepOf(row.trace_uncom), 2);

    /// <summary>Who gives it; 0 when nobody does.</summary>
    public uint GiverId => SysTaskVo is { } row ? QuestTrace.Parse(row.trace_accept).Target : 0;

    public List<uint> RelatedNpcList => SysTaskVo is not { } row ? []
        : [.. new[] { row.trace_accept, row.trace_uncom, row.trace_com }.Select(trace => QuestTrace.Chain(trace)[0])
            .Where(trace => trace.Code == TaskAction.Npc).Select(trace => trace.Target)];

    public uint ParseNpcId(string trace, int index) => NpcOf(QuestTrace.Parse(trace), index);

    static uint NpcOf(QuestTrace trace, int index) => trace.Code switch
    {
        TaskAction.Npc or TaskAction.Fly_To_Npc or TaskAction.TzNpc => trace.Number(index),
        TaskAction.Protect => trace.Number(index + 1),
        _ => 0,
    };

    /// <summary>To go on with it is to open a window.</summary>
    public bool OpensWindow => Step.Code is TaskAction.OpenUI or TaskAction.QiangHua or TaskAction.HouDong;

    /// <summary>To go on with it is to enter a dungeon.</summary>
    public bool LeadsToFight => Step.Code is TaskAction.MapEnter or TaskAction.FB or TaskAction.FBT or TaskAction.FB_Normal;

    /// <summary>To go on with it is to read in a window what to do, or where the goods are.</summary>
    public bool ShowsTheWay => OpensWindow || Step.Code == TaskAction.Item;

    /// <summary>What a click does now.</summary>
    public QuestTrace Step
    {
        get
        {
            // A hero who waits asks in every frame.
            var (trace, talk) = (TaskUtil.GetTraceInfo(this), SubType == TaskSubType.npc ? (long)NpcTalkNum : NoTalk);
            if (step == null || read != (trace, talk)) (step, read) = (talk == NoTalk ? QuestTrace.Parse(trace) : StepOf(trace), (trace, talk));
            return step;
        }
    }

    const long NoTalk = -1;
    QuestTrace? step;
    (string Trace, long Talk) read;

    QuestTrace StepOf(string chain)
    {
        var steps = QuestTrace.Chain(chain);
        return steps[Math.Min(NpcTalkNum, steps.Length - 1)];
    }

    public void SetTrack(List<PTaskTrack> track)
    {
        (Num, Sum) = ((uint)track.Sum(step => step.n), (uint)track.Sum(step => step.sum));
        if (track.Count > 0) (trackId, NpcTalkNum) = (track[0].id, TaskModel.GetCurrentPlanId(track));
    }

    // ---- its time

    /// <summary>Seconds. Only the quest that was given some last counts down.</summary>
    public uint RemainTime
    {
        get => _remainTime;
        set
        {
            _remainTime = value;
            if (value != 0) autoTime();
        }
    }

    public void autoTime()
    {
        Platform.Timers.Cancel(nameof(autoTime));
        if (_remainTime == 0) return;
        _remainTime = _remainTime.Less(1);
        Platform.Timers.After(1, autoTime, Main.Session);
    }
}
