/*
 * Drives coroutine tasks frame by frame and checks the order in which steps and endings are
 * logged. Steps writes a line before every wait, and Watched wraps such a routine in a task that
 * is not yet started and logs both of its end signals. CoroutineManager is shared between tests,
 * so the constructor stops what is left over before it starts the platform.
 */
using System.Collections;

namespace Realm.Game.Tests.App;

public sealed class CoroutineTests
{
    readonly List<string> log = [];

    public CoroutineTests()
    {
        CoroutineManager.StopAllCoroutine();
        Platform.Start();
        Platform.Frame();
    }

    /// <summary>
    /// With a count of 0 the routine ends without waiting once.
    /// </summary>
    IEnumerator Steps(int count)
    {
        for (int i = 1; i <= count; i++)
        {
            log.Add("step " + i);
            yield return null;
        }
    }

    CoroutineTask Watched(IEnumerator routine)
    {
        // The false holds the task back until Start is called, so the listeners are in place
        // before the first step.
        var task = CoroutineManager.StartCoroutine(routine, false);
        // The flag tells a stop from outside (True) from a routine that ran to its end (False).
        task.Finished += manual => log.Add("finished " + manual);
        task.OnEnd.Add(() => log.Add("end"));
        return task;
    }

    [Fact]
    public void A_task_pauses_goes_on_and_reports_its_end_once()
    {
        var task = Watched(Steps(3));
        Platform.Frame();
        Assert.Empty(log);
        task.Start();
        // Start has already run the first step, so pausing here keeps back step 2 and not step 1.
        task.Pause();
        Platform.Frame();
        Assert.Equal(["step 1"], log);
        task.Unpause();
        // One frame more than the steps strictly need, so an end reported twice would show.
        for (int i = 0; i < 4; i++) Platform.Frame();
        Assert.Equal(["step 1", "step 2", "step 3", "finished False", "end"], log);
        Assert.True(task.Started && !task.Running);
        task.Stop();
        Assert.Equal(5, log.Count);
    }

    [Fact]
    public void Logout_stops_every_task_even_one_that_never_waited()
    {
        var waiting = Watched(Steps(9));
        waiting.Start();
        // This one ends inside Start, so it reports False before the others are stopped.
        Watched(Steps(0)).Start();
        CoroutineManager.StopAllCoroutine();
        Platform.Frame();
        Assert.Equal(["step 1", "finished False", "end", "finished True", "end"], log);
        Assert.Empty(CoroutineManager.Tasks);
    }

    [Fact]
    public void A_task_stays_known_until_it_has_ended()
    {
        for (int i = 0; i < 30; i++) CoroutineManager.StartCoroutine(Steps(i == 0 ? 1 : 99));
        // One frame resumes a routine once, however many seconds it spans: the first task ends,
        // the other 29 still wait.
        Platform.Frame(seconds: 99);
        CoroutineManager.CheckUnUseCoroutine();
        Assert.Equal(29, CoroutineManager.Tasks.Count);
    }
}
