/*
 * Fills the hub's list up to 40 activities and finds the slowest of the 40 frames that begin with
 * its opening. The town is entered and left to run for 150 frames first, so that its own start
 * does not count. The result holds only if the hub really lists all 40 at the end.
 */
using System.Diagnostics;
using Realm.Engine;
using Realm.Tables;

namespace Realm.Bench;

/// <summary>The hub of activities, opened for the first time, with more to do than any day has.</summary>
public static class Hub
{
    const int Activities = 40;

    [Bench("hub", "slowest frame of the hub's first opening, 40 activities", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        for (int frame = 0; frame < 150; frame++) Platform.Frame();
        // The additions go into the very list that the mode hands out. Only the gap is filled:
        // with 12 there already, 28 are added, numbered from 30,001. More than 40 would make Range
        // throw.
        var list = ExperienceMode.Instance.GetActList();
        list.AddRange([.. Enumerable.Range(1, Activities - list.Count).Select(number => new SysDailyActivityVo
        {
            id = 30000 + number, order = number, name = $"Activity {number}", limit = 3, each = 5, icon = "icon_quest", color = 3, jb =
            [5, 2],
            rewards = "[900000,900003,1022]", info = "0", des = "Something to do.", hd = 1,
        })]);
        Platform.Workers.Inline = false;
        double slowest = 0;
        // Counts this thread only; what other threads allocate is left out.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int frame = 0; frame < 40; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            if (frame == 0) ExperienceView.Instance.OpenView();
            Platform.Frame();
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // The pause is outside the timed part and gives other threads the time they would have
            // between real frames.
            Thread.Sleep(TimeSpan.FromSeconds(1.0 / Engine.Time.Clocks.FramesPerSecond));
        }
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        int shown = ExperienceView.Instance.gameObject!.AllBelow<ExperienceItem>().Count;
        ExperienceView.Instance.CloseView();
        return shown == Activities ? (slowest, bytes) : throw new InvalidOperationException($"the hub lists {shown} activities");
    }
}
