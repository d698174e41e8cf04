/*
 * Comparers and the weight behind them: a smaller weight puts a quest earlier. GetTaskWeight tests
 * its cases from the top and the first match decides, so special ids come before types. Weighing
 * also writes: begun quests that reach Weigh are added to TaskModel's takingList.
 */
namespace Realm.Game.Modules.Quests;

// The order of quests in lists: the lighter, the earlier.
public static partial class TaskUtil
{
    const int MainWeight = -100, TeamWeight = -96, ChapterWeight = -98, LastWeight = 100;
    const int BegunBonus = 50, ReadyBonus = 100, AtHomeBonus = 200;

    public static int TaskListSort(TaskVo vo, TaskVo vo2) => GetTaskWeight(vo) - GetTaskWeight(vo2);

    /// <summary>For the tracker: what can be handed in follows the main quest, but a beaten boss of the job change goes last.</summary>
    public static int TaskListSort__(TaskVo vo, TaskVo vo2)
    {
        // The main quest is settled first, so the reversed order for bosses below cannot touch it.
        if (vo.IsMain != vo2.IsMain) return vo.IsMain ? -1 : 1;
        if (vo.CanCommit == vo2.CanCommit) return TaskListSort(vo, vo2);
        bool bosses = vo.type == TaskType.ChangeJob2BossTask && vo2.type == TaskType.ChangeJob2BossTask;
        return vo.CanCommit == bosses ? 1 : -1;
    }

    public static int GetTaskWeight(TaskVo vo)
    {
        if (vo.IsMain) return MainWeight;
        if (vo.TaskId == TaskModel.SpecialTaskId) return LastWeight;
        if (vo.TaskId == TaskModel.ExperienceInSiteId) return LastWeight + 1;
        if (TaskModel.Instance.IsDaily(vo.TaskId))
            return Weigh(vo, vo.sysDailyTaskVo, ExperienceMode.Instance.Infos.ContainsKey(vo.TaskId));
        // The id itself is the weight, so these quests sort among themselves by id.
        if (vo.type == TaskType.ChangeJob2BossTask) return (int)vo.TaskId;
        if (vo.IsTeamTask) return TeamWeight;
        if (TaskModel.Instance.IsChapterTask((uint)vo.type)) return ChapterWeight;
        // With order 30, a side quest weighs 30, or -70 once it can be handed in.
        if (vo.IsZhiXian) return vo.Order - (vo.CanCommit ? ReadyBonus : 0);
        return Weigh(vo, vo.SysDailyTask, vo.IsUnderWay || vo.IsReady)
            - (vo.IsGuideTask && MapParser.Instance.IsGuildMap ? AtHomeBonus : 0);
    }

    static int Weigh(TaskVo vo, SysDailyTaskVo? daily, bool begun)
    {
        var taking = TaskModel.Instance.takingList;
        // A sort weighs the same quest many times; the Contains test keeps it from entering the
        // list twice.
        if (begun && !taking.Contains(vo)) taking.Add(vo);
        return (daily?.order ?? 0) - (begun ? BegunBonus : 0);
    }
}
