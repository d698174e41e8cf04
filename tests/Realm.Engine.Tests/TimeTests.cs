/*
 * Checks timers and tasks against frames that the tests run by hand. Each test starts the platform
 * afresh, registers work and calls Platform.Frame; callbacks and iterators write to seen, so its
 * order shows what ran and when. Tasks are iterators: one runs to its first yield inside Start and
 * goes on from there in later frames.
 */
using System.Collections;
using Realm.Engine;
using Realm.Engine.Resources;
using Realm.Engine.Time;

namespace Realm.Engine.Tests;

public sealed class TimeTests
{
    readonly List<string> seen = [];

    public TimeTests() => Platform.Start();

    [Fact]
    public void A_timer_with_no_delay_fires_on_the_next_frame_and_not_inside_the_call()
    {
        // The timer set inside the callback is due at once too, but must wait for the next frame,
        // or a callback that sets itself again would never let the frame end.
        Platform.Timers.After(0, () => { seen.Add("a"); Platform.Timers.After(0, () => seen.Add("b")); });
        Assert.Empty(seen);
        Platform.Frame();
        Assert.Equal(["a"], seen);
        Platform.Frame();
        Assert.Equal(["a", "b"], seen);
    }

    [Fact]
    public void A_task_goes_on_in_the_frame_in_which_the_one_it_waits_for_ends()
    {
        var inner = Platform.Tasks.Start(Inner());
        Platform.Tasks.Start(Outer(inner));
        Assert.Equal(["inner 1", "outer 1"], seen);
        // Inner ends in this frame and outer goes on in the same one, without losing a frame for
        // each link in a chain.
        Platform.Frame();
        Assert.Equal(["inner 1", "outer 1", "inner 2", "outer 2"], seen);

        IEnumerator Inner() { seen.Add("inner 1"); yield return null; seen.Add("inner 2"); }
        IEnumerator Outer(TaskHandle wait) { seen.Add("outer 1"); yield return wait; seen.Add("outer 2"); }
    }

    [Fact]
    public void A_failing_task_ends_alone()
    {
        Platform.Tasks.Start(Fails());
        Platform.Tasks.Start(Works());
        // The first task throws in this frame, and the second must still get its turn in it and in
        // the next.
        Platform.Frame();
        Platform.Frame();
        Assert.Equal(["works 0", "works 1", "works 2"], seen);

        IEnumerator Fails() { yield return null; throw new InvalidOperationException("meant"); }
        IEnumerator Works() { for (int i = 0; i < 5; i++) { seen.Add($"works {i}"); yield return null; } }
    }

    [Fact]
    public void A_failure_of_every_frame_does_not_fill_the_log()
    {
        void Keep(string message, string trace, LogKind kind) => seen.Add(message);
        Log.Written += Keep;
        // A count of 0 repeats without end, so the failure comes back frame after frame.
        Platform.Timers.Repeat(0, 0.01f, 0, () => throw new InvalidOperationException("meant"));
        for (int frame = 0; frame < 99; frame++) Platform.Frame();
        Log.Written -= Keep;
        // The first failure is logged, and the tenth with its count; the others up to 99 add no
        // line.
        Assert.Equal(2, seen.Count);
        Assert.EndsWith("InvalidOperationException: meant (10 times)", seen[1]);
    }

    [Fact]
    public void A_fast_repetition_holds_up_no_other_timer_and_catches_up_one_call_a_frame()
    {
        Platform.Timers.Repeat(0, 0.01f, 3, () => seen.Add("fast"));
        Platform.Timers.After(0.03f, () => seen.Add("once"));
        // A frame of 0.1 covers all three repetitions, but one is called and two stay owed. They
        // follow in the next frames even though no time passes, and the third of those brings
        // nothing.
        Platform.Frame(0.1f);
        Assert.Equal(["fast", "once"], seen);
        Platform.Frame(0);
        Platform.Frame(0);
        Platform.Frame(0);
        Assert.Equal(["fast", "once", "fast", "fast"], seen);
    }

    [Fact]
    public void Timers_are_cancelled_by_id_method_owner_and_scope()
    {
        var outer = new Scope("session");
        var node = new SceneObject("node");
        // No timer has the id 0, so an unset id can be cancelled without harm.
        Platform.Timers.Cancel(0);
        Platform.Timers.Cancel(Platform.Timers.After(0, Tell));
        Platform.Timers.After(0, Tell);
        Assert.True(Platform.Timers.IsPending(Tell));
        // Found by comparing delegates: each use of Tell makes one with the same target and
        // method, and those are equal.
        Platform.Timers.Cancel(Tell);
        Platform.Timers.After(0, Platform.Preferences.DeleteAll);
        Platform.Timers.Cancel(nameof(Preferences.DeleteAll));
        Assert.False(Platform.Timers.IsPending(Platform.Preferences.DeleteAll));
        // The timer's scope lies inside outer, so ending outer must cancel it as well.
        Platform.Timers.After(0, Tell, new("window", outer));
        outer.End();
        Platform.Timers.After(0, Tell, node.Scope);
        var task = Platform.Tasks.Start(Waits(), node.Scope);
        node.Destroy();
        // Whatever was not cancelled would fire here and show up in seen.
        Platform.Frame();
        Assert.Empty(seen);
        Assert.True(task is { Done: true, Broken: true });

        void Tell() => seen.Add("told");
        IEnumerator Waits() { while (true) yield return null; }
    }

    [Fact]
    public void A_task_that_stops_itself_lets_go_of_what_it_holds_and_tells_its_end_once()
    {
        TaskHandle? task = null;
        task = Platform.Tasks.Start(StopsItself());
        // The first listener throws, and the second must be told all the same.
        task.Finished += _ => throw new InvalidOperationException("meant");
        task.Finished += stopped => seen.Add($"finished {stopped}");
        Platform.Tasks.Start(Works());
        Platform.Frame();
        Platform.Frame();
        // The end is told inside Stop, while the iterator is still running. Its finally block can
        // run only after it has reached the next yield, so "let go" comes second. The other task
        // goes on in that frame, and the second frame repeats nothing.
        Assert.Equal(["finished True", "let go", "works"], seen);

        IEnumerator StopsItself()
        {
            try
            {
                // Gives Start time to return, as task is still null until then.
                yield return null;
                task!.Stop();
                yield return null;
                seen.Add("never");
            }
            finally { seen.Add("let go"); }
        }
        IEnumerator Works() { yield return null; seen.Add("works"); }
    }
}
