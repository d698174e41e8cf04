/*
 * Builds the TaskVo objects for quests the server reports, for quests on offer and for the
 * tracker's own row. A reported quest passes through SetState, which turns the state byte into
 * Statu and CanCommit, and then takes its progress from the track.
 */
namespace Realm.Game.Modules.Quests;

public static class TaskVoFactory
{
    /// <summary>The state in which the server reports a quest whose goal is reached.</summary>
    public const byte GoalReached = 1;

    public static bool IsExistTaskConfig(uint id) => BaseDataMgr.instance.GetSysTaskVo(id) != null;

    public static TaskVo CreateTaskVo(uint TaskId, byte state)
    {
        var vo = new TaskVo { TaskId = TaskId };
        SetState(vo, state);
        return vo;
    }

    public static void SetState(TaskVo vo, byte state)
    {
        vo.CanCommit = state == GoalReached;
        // IsMain looks up the row by TaskId, so the id must be set before. State 1 makes a side
        // quest StatuFinished, while a main quest stays StatuAccepted with CanCommit true; IsReady
        // covers both.
        vo.Statu = vo.CanCommit && !vo.IsMain ? TaskStatu.StatuFinished : TaskStatu.StatuAccepted;
    }

    public static TaskVo CreateTaskVo(PTaskDoing data)
    {
        var vo = CreateTaskVo(data.taskId, data.state);
        vo.SetTrack(data.track);
        // With an empty track these keep their defaults. A RemainTime other than 0 starts the
        // countdown at once and cancels the one running for another quest.
        if (data.track.Count > 0) (vo.npcTrace, vo.RemainTime, vo.star) = (TaskModel.GetNpcTrace(data.npcInfo), data.remainTime, data.star);
        return vo;
    }

    public static TaskVo CreateTaskVoUnAccepted(uint TaskId) => new() { TaskId = TaskId, Statu = TaskStatu.StatuUnAccept };

    /// <summary>The tracker's row for what should be done today.</summary>
    public static TaskVo CreateSpecialTask() => new() { TaskId = TaskModel.SpecialTaskId, Statu = TaskStatu.StatuAccepted };
}
