using System.Collections;

namespace Realm.Game.App;

/// <summary>The routines of the features, so that logout can stop them all.</summary>
public static class CoroutineManager
{
    static readonly List<CoroutineTask> taskList = [];

    /// <summary>Tracked tasks in the order of their start.</summary>
    public static IReadOnlyList<CoroutineTask> Tasks => taskList;

    public static CoroutineTask StartCoroutine(IEnumerator routine, bool autoStart = true)
    {
        var task = new CoroutineTask(routine, false);
        taskList.Add(task);
        if (autoStart) task.Start();
        return task;
    }

    /// <summary>Runs a routine that no logout stops.</summary>
    public static TaskHandle StartCoroutineNoManager(IEnumerator routine) => Platform.Tasks.Start(routine);

    public static void StopCoroutine(CoroutineTask t)
    {
        t.Stop();
        taskList.Remove(t);
    }

    public static void PauseCoroutine(CoroutineTask t) => t.Pause();
    public static void ResumeCoroutine(CoroutineTask t) => t.Unpause();

    public static void PauseAllCoroutine()
    {
        foreach (var task in taskList) task.Pause();
    }

    public static void ResumeAllCoroutine()
    {
        foreach (var task in taskList) task.Unpause();
    }

    public static void StopAllCoroutine()
    {
        // Emptied first: what an end callback starts is a new task and stays known.
        var stopped = taskList.ToArray();
        taskList.Clear();
        foreach (var task in stopped) task.Stop();
    }

    /// <summary>Forgets tasks that ended; logout stops all others, however old they are.</summary>
    public static void CheckUnUseCoroutine() => taskList.RemoveAll(static task => task.Routine is { Done: true });
}
