using System.Collections;

namespace Realm.Game.Modules.Quests.Tracker;

// The main quest goes on by itself: each of its steps is run once, as if its row had been clicked.
public sealed partial class TaskNavigator
{
    /// <summary>Seconds after the last blow or step by hand until the player does nothing.</summary>
    const double AfterHand = 4;

    /// <summary>The step that was last run or seen. None: the next is only noted. Empty: the next is run, whichever it is.</summary>
    readonly Dictionary<TaskType, string> taskKeys = [];
    TaskHandle? task;
    /// <summary>The step that the runner has noted and waits to run.</summary>
    string? waitingKey;
    /// <summary>The step of a new level that has to wait for the player, and the map on which that began.</summary>
    (string Step, uint Map)? held;

    public void AutoDoMainTask(bool force)
    {
        StopRunner();
        task = Platform.Tasks.Start(AutoMainTask(force), Main.Session);
    }

    public void ResetTaskKey()
    {
        StopRunner();
        taskKeys[TaskType.Main] = "";
    }

    public void RecordTaskKey(TaskVo? vo)
    {
        if (vo is { IsMain: true }) (taskKeys[TaskType.Main], waitingKey) = (TaskUtil.GetTaskKey(vo), null);
    }

    /// <summary>The player has another aim: the step that waits goes on by a click, or when the hero stands idle.</summary>
    public void ForgetStep()
    {
        waitingKey = null;
        StopRunner();
    }

    void StopRunner()
    {
        task?.Stop();
        // A level or an offer that comes while a story holds the step up must not make it count as run.
        if (waitingKey != null) taskKeys[TaskType.Main] = "";
        (task, waitingKey) = (null, null);
    }

    public IEnumerator AutoMainTask(bool force)
    {
        while (MapMode.Instance.IsChangingScene) yield return null;
        if (!MapParser.Instance.IsCommonMap() || ChapterView.Instance.IsOpened) yield break;
        if (taskVOList.Find(one => one.IsMain) is not { } vo || !GoesByItself(vo, force)) yield break;

        string key = TaskUtil.GetTaskKey(vo);
        if (taskKeys.TryAdd(TaskType.Main, key) || taskKeys[TaskType.Main] == key) yield break;
        if (vo.Step is { Code: TaskAction.Guide, Length: > 1 } step && FunOpenMgr.Instance.IsIncludeGuide((int)step.Number(1))) yield break;
        taskKeys[TaskType.Main] = key;
        // It has filled up in passing.
        if (AppMap.Instance.me is { IsHalfAI: true, Defends: false } && MapParser.Instance.IsWildMap && !TaskUtil.IsBeingDone(vo)) yield break;
        waitingKey = key;

        int runs = TaskUtil.Runs;
        do yield return null;
        while (MapParser.Instance.IsCommonMap() && !(TaskUtil.Runs != runs && TaskUtil.m_CurrTask == vo) && !TryToRun(vo, key));
        (waitingKey, held) = (null, null);
    }

    static bool GoesByItself(TaskVo vo, bool force) =>
        vo is { IsOffered: false, SysTaskVo.task_effect: not [_, _, _, not 0, ..],
            SubType: not (TaskSubType.vip_upgrade or TaskSubType.vip) }
        && Quests.CheckCanAuto(vo) && (force || vo is not { TaskId: TaskModel.FirstPetTask, CanCommit: true });

    /// <summary>It has begun by itself when its level was reached, wherever the hero was. Where there is only somebody to talk to, it is ready at once.</summary>
    static bool ComesWithLevel(TaskVo vo) => (vo.IsUnderWay || vo is { IsReady: true, SubType: 0 }) && vo.Level == MeVo.instance.Level;

    static bool IsPlayerBusy =>
        ViewManager.HasOpenView() || MapView.Instance.IsOpened || AppMap.Instance.me is { } me
        && Platform.Clocks.Real - Math.Max(me.HandTime, me.MoveByDirectTime) < AfterHand;

    bool TryToRun(TaskVo vo, string key)
    {
        // The hero has just arrived, and the news that this was the goal is on its way.
        if (vo.Step is { Code: TaskAction.ChangeMap } step && step.Map == MapParser.Instance.MapId || Quests.IsLost(vo)) return true;
        if (held?.Step != key) held = null;
        // Meanwhile the next level may have come.
        if ((held != null || ComesWithLevel(vo)) && IsPlayerBusy)
        {
            held ??= (key, MapParser.Instance.MapId);
            return false;
        }
        // Whoever has gone elsewhere meanwhile, or is on the way, has another aim: the story goes on by a click, or when she stands idle there.
        if (held is { Map: var map } && map != MapParser.Instance.MapId || TaskUtil.IsAwayFrom(vo)) return true;
        // It would shut the map under its reader's eyes.
        if (MapView.Instance.IsOpened) return false;
        if (!FadeView.Instance.IsOpened) return TaskUtil.AutoDoMainTask(vo);
        // It runs the quest when it closes.
        FadeView.Instance.TaskId = vo.TaskId;
        return true;
    }
}
