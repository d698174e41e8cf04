using System.Collections;
using Realm.Engine;
using Realm.Engine.Time;

namespace Realm.Engine.Tests;

public sealed class TimeTests
{
    readonly List<string> seen = [];

    public TimeTests() => Platform.Start();

    [Fact]
    public void A_timer_with_no_delay_fires_on_the_next_frame_and_not_inside_the_call()
    {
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
        Platform.Frame();
        Platform.Frame();
        Assert.Equal(["works 0", "works 1", "works 2"], seen);

        IEnumerator Fails() { yield return null; throw new InvalidOperationException("meant"); }
        IEnumerator Works() { for (int i = 0; i < 5; i++) { seen.Add($"works {i}"); yield return null; } }
    }
}
