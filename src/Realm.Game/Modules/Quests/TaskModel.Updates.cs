/*
 * Applies the server's quest messages to TaskList, DoneDic and the counters, then raises the
 * events that views listen to. A full list rebuilds everything; after that, single messages offer,
 * accept, advance, give up or finish one quest. TaskList is keyed by type, so holding a quest
 * pushes out another of its type, and the order of removing and offering matters. A finished main
 * quest puts its follower into the list at once, while followers of other types wait in
 * nextTaskIds. Ids without a table row are skipped before a TaskVo is built from them.
 */
namespace Realm.Game.Modules.Quests;

// What the server says.
public sealed partial class TaskModel
{
    const uint StartsAtOnce = 901011, PreviewAfterFirstQuest = 11;
    const TaskType SelfStarting = TaskType.ZhiXian7;
    const byte CartArrived = 3;
    const int ConvoyRole = 703;

    /// <summary>Whether the table has a quest that the server names; the log tells of one that it lacks.</summary>
    public static bool IsKnown(uint taskId)
    {
        if (TaskVoFactory.IsExistTaskConfig(taskId)) return true;
        Log.Warning($"Quest {taskId} has no row and is left out");
        return false;
    }

    /// <summary>
    /// Counts the finished steps from the start and stops at the first open one: 3/3, 2/5, 1/1
    /// gives 1. An empty track gives 0, and a finished one its full length.
    /// </summary>
    public static uint GetCurrentPlanId(List<PTaskTrack> track) => (uint)track.TakeWhile(step => step.n == step.sum).Count();

    /// <summary>
    /// Uses the first NPC only. Map 5, NPC 7 at 10, 20 becomes the code of TzNpc followed by
    /// .5.7.10.20; an empty list gives null.
    /// </summary>
    public static string? GetNpcTrace(List<PTaskNpc> npcInfo) =>
        npcInfo is [var npc, ..] ? $"{TaskAction.TzNpc}.{npc.mapId}.{npc.id}.{npc.x}.{npc.y}" : null;

    TaskVo Hold(TaskVo vo) => TaskList[(int)vo.type] = vo;

    void Offer(uint taskId)
    {
        if (IsKnown(taskId)) Hold(TaskVoFactory.CreateTaskVoUnAccepted(taskId));
    }

    public void RemoveTask(uint taskId)
    {
        // Looks the quest up by id first, so that another quest of the same type is not removed in
        // its place.
        if (GetTaskVoById(taskId) is { } vo) RemoveTaskByType(vo.type);
    }

    public void RemoveTaskByType(TaskType type) => TaskList.Remove((int)type);

    // ---- the whole list

    public void UpdateTaskInfo(TaskInfoMsg_6_1 msg)
    {
        NextMainTaskId = msg.nextId == 0 ? LastMainTaskId : msg.nextId;
        // The message carries the complete state, so quests, convoy and job change are emptied
        // before they are filled again.
        TaskList.Clear();
        m_CurrConvoyTaskVo = null;
        ChangeJobTaskModel.Instance.ForgetTasks();
        foreach (var doing in msg.taskDoing)
        {
            if (!IsKnown(doing.taskId)) continue;
            var vo = TaskVoFactory.CreateTaskVo(doing);
            if (ChangeJobTaskModel.Instance.IsTrial(vo.type)) ChangeJobTaskModel.Instance.UpdateTask(vo);
            else if (ChangeJobTaskModel.Instance.isSecondeChangeJobTask(vo.type)) ChangeJobTaskModel.Instance.UpdateSecondTask(vo);
            else CreatConvoy(Hold(vo), doing.state == CartArrived);
        }
        // The next main quest is offered only if none is under way, because both would take the
        // same place in TaskList.
        if (CurrentMainTaskVo == null)
        {
            if (BaseDataMgr.instance.GetSysTaskVo(NextMainTaskId) is not { } next) return;
            if (next.type == (int)TaskType.Main && NextMainTaskId != LastMainTaskId) Offer(NextMainTaskId);
        }
        // The next main quest was dealt with above. Offering it here would push out a main quest
        // that is still under way.
        foreach (uint id in msg.visible)
            if (id != NextMainTaskId) Offer(id);
        DataUpdate(UpdateAllTask);
        DataUpdate(EventMainTaskStatuUpdate);
        // Passed once in the life of this model; later lists end here.
        if (!isFirstUpdate) return;
        isFirstUpdate = false;
        // Until now every main quest counted as done.
        OpenLevelLimitManager.ClearOpenDic();
        FunOpenMgr.Instance.Clear();
        NotifyTaskChanged();
    }

    public void UpdateCanTakeList(TaskVisibleMsg_6_6 msg)
    {
        // A quest that is already held keeps its object and only goes back to the offered state; a
        // new one takes the place of its type.
        foreach (uint id in msg.visible)
            if (GetTaskVoById(id) is { } held) held.Statu = TaskStatu.StatuUnAccept;
            else Offer(id);
        DataUpdate(UpdateAllTask);
    }

    // ---- the life of one quest

    public void UpdateTaskInfo(TaskAcceptMsg_6_2 msg)
    {
        // Null when the quest was not held before. The branches below depend on that: a held offer
        // becomes accepted, while a new quest may be announced or begun at once.
        CurAcceptTask = GetTaskVoById(msg.taskId);
        var vo = CurAcceptTask ?? Hold(TaskVoFactory.CreateTaskVo(msg.taskId, msg.state));
        (vo.star, vo.npcTrace, vo.RemainTime) = (msg.star, GetNpcTrace(msg.npcInfo), msg.remainTime);
        if (CurAcceptTask != null)
            (curTaskType, vo.Statu, vo.CanCommit) = ((int)vo.type, TaskStatu.StatuAccepted, msg.state == TaskVoFactory.GoalReached);
        // What somebody recommends is said, and waits for the player's click.
        else if (vo.IsRecommended) TaskUtil.TellTheWayInTurn(vo);
        else if (msg.taskId == StartsAtOnce || vo.type == SelfStarting) TaskUtil.DoTask(vo);
        CreatConvoy(vo);
        DataUpdate(UpdateAddTask);
        if (vo.IsMain) DataUpdate(EventMainTaskStatuUpdate);
    }

    public void UpdateTaskTrack(TaskTrackInfoMsg_6_5 msg)
    {
        // Progress of a quest that is not held is dropped without an event.
        if (GetTaskVoById(msg.taskId) is not { } vo) return;
        TaskVoFactory.SetState(vo, msg.state);
        vo.SetTrack(msg.track);
        // Once the goal is reached, neither the talk count nor the time limit applies any more.
        // SetState has to run before this, as CanCommit is read here.
        if (vo.CanCommit) (vo.NpcTalkNum, vo.RemainTime) = (0, 0);
        DataUpdateWithParam(UpdateTaskProgress, vo);
        DataUpdate(UpdateTaskProgress);
        if (!vo.CanCommit) return;
        DataUpdate(UpdateAllTask);
        // The check inside lets this through only up to showMainViewGuideTaskLv: a hero of level 1
        // is led on, one of level 2 is not.
        if (vo.IsMain && MapParser.Instance.IsWildMap) AutoGuideMainTask(true);
    }

    public void UpdataTaskInfo(TaskGiveUpMsg_6_3 msg)
    {
        // Removed first, or the search below would find the quest just given up. As a type has one
        // place, another quest turns up there only if it had already taken that place.
        RemoveTask(msg.taskId);
        if (BaseDataMgr.instance.GetSysTaskVo(msg.taskId) is { } row && GetTaskVoByType(row.type) is { } other)
            AccetpTask(other.TaskId, other.TargetNpcId);
        DataUpdate(UpdateGiveUp);
    }

    public void UpdateTaskInfo(TaskCommitMsg_6_4 msg)
    {
        if (GetTaskVoById(msg.taskId) is not { } vo) return;
        curTaskType = (int)vo.type;
        // Has to come before Offer below: the next main quest has the same key and would be
        // removed with the old one.
        RemoveTaskByType(vo.type);
        if (m_CurrConvoyTaskVo?.TaskID == msg.taskId) m_CurrConvoyTaskVo = null;
        if (!vo.IsMain)
        {
            vo.RemainTime = 0;
            // Takes at most one follower, of the type that was just handed in. IsKnown stands
            // first because the row is read without a null test.
            nextTaskIds.AddRange(msg.visible.Where(id => IsKnown(id) && BaseDataMgr.instance.GetSysTaskVo(id)!.type == curTaskType)
                .Take(1));
        }
        else if (msg.nextId != 0) Offer(msg.nextId);
        MainBottomView.Instance.ShowTaskAcceptedEffect();
        UpdateDoneTask(msg.taskId, true);
        DataUpdate(UpdateAllTask);
    }

    public void OnQuicklyFinishTask(TaskFinishMsg_6_8 msg)
    {
        // An offer under this type is the next quest and is queued for acceptance; anything else
        // there is the finished one and goes.
        if (GetTaskVoByType(msg.taskType) is { IsOffered: true } offer) nextTaskIds.Add(offer.TaskId);
        else TaskList.Remove(msg.taskType);
        DataUpdate(UpdateAllTask);
    }

    public void CreatConvoy(TaskVo? vo) => CreatConvoy(vo, vo?.Statu == TaskStatu.StatuFinished);

    /// <summary>
    /// A weekly convoy gets its cart only when it has arrived; other types get it at once. A null
    /// quest changes nothing.
    /// </summary>
    void CreatConvoy(TaskVo? vo, bool arrived)
    {
        if (vo?.SubType == TaskSubType.convoy && (arrived || vo.type != TaskType.Week))
            m_CurrConvoyTaskVo = new() { TaskID = vo.TaskId, Type = ConvoyRole };
    }

    // ---- counts and stars

    public void UpdateTaskLoopInfo(List<PTaskCount> list)
    {
        foreach (var count in list)
        {
            // Replaces the old count of this type; types that the message leaves out keep theirs.
            TaskLoopInfo.RemoveAll(old => old.type == count.type);
            TaskLoopInfo.Add(count);
        }
        DataUpdate(UpdateAllTask);
    }

    public void UpdateTaskStar(TaskRefreshStarMsg_6_24 msg)
    {
        GetTaskVoById(msg.taskId)?.star = msg.star;
        DataUpdate(UpdateTaskStarInfo);
    }

    public void UpdateTaskTimes(TaskFreeRefreshTimesMsg_6_25 msg)
    {
        foreach (var (type, vo) in TaskList)
            if (msg.times.Find(pair => pair.key == type) is { } pair) vo.times = (int)pair.val;
        // Without a quest of this type the last known number stays, rather than falling to 0.
        ExpTimes = GetTaskVoByType(TaskType.Exp)?.times ?? ExpTimes;
        GoldTimes = GetTaskVoByType(TaskType.Reward)?.times ?? GoldTimes;
        DataUpdate(updateTaskTimes);
    }

    // ---- what is done

    public void UpdateDoneLeafTaskList(List<uint> list)
    {
        // No NotifyTaskChanged for single ids, which would clear caches and raise the event again
        // for each quest in the list.
        foreach (uint id in list) UpdateDoneTask(id, false);
    }

    public void UpdateDoneTask(uint taskId, bool notify)
    {
        if (BaseDataMgr.instance.GetSysTaskVo(taskId) is { } row)
        {
            // One id stands for all before it: with 9 stored, IsDoneTask also says yes to 5. The
            // id is stored without comparing, so the last one told wins.
            DoneDic[row.type] = taskId;
            if (notify) NotifyTaskChanged();
        }
        FunOpenMgr.Instance.CheckNeedOpen();
        MainView.Instance.UpdateCommonViewVisible();
    }

    public void NotifyTaskChanged()
    {
        // Emptied before the others are told, so that they do not decide by answers from before
        // the change.
        OpenLevelLimitManager.ClearCloseDic();
        ExperienceMode.Instance.OnHeroTaskChanged();
        CMessageModel.Instance.OnTaskChanged();
        GuildMode.Instance.OnFuncWillChange();
        DataUpdate(TASK_FUN_CHANGED);
    }

    /// <summary>
    /// The row is looked up until one is found, and then kept for later calls.
    /// </summary>
    public void UpdateSkillOpen(uint taskId) =>
        huanlingVo ??= BaseDataMgr.instance.GetDataById<SysFunctionTrailerVo>(PreviewAfterFirstQuest);
}
