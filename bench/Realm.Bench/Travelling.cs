/*
 * Sends the hero through a list of maps and finds the longest frame that no loading screen hides.
 * For each map it gives the order through Town's world, then advances world and game in turn until
 * the hero has been there for 150 frames. With a window, showing the picture counts as part of the
 * frame. The slowest visible frame of the whole journey must stay under the budget.
 */
using System.Diagnostics;
using System.Runtime;
using Realm.Desktop;
using Realm.Engine;
using Realm.Game.Common.Vo;
using Realm.Game.Resources;
using Realm.Game.Scene.Entry;

namespace Realm.Bench;

/// <summary>Frames that a player sees stop on the way into another map: those that no loading screen covers.</summary>
static class Travelling
{
    const double Budget = 50;

    /// <summary>
    /// One map comes twice, so its second visit is timed in a process that has been there before.
    /// </summary>
    static readonly uint[] maps = [10002, 20004, 10001, 10003, 20004];

    [Bench("travel", "slowest frame outside the loading screen on the way into each map; \"window\" draws, too")]
    static bool Measure(string[] words)
    {
        using var host = words.Contains("window") ? new DesktopHost(new WindowSettings { FixedSize = (1440, 810) }) : null;
        Town.Enter(host);
        Town.Order("level 60");
        host?.Show();
        // Town.Enter turns this on, so it can be turned off only after that call.
        Platform.Workers.Inline = false;
        double worst = 0;
        foreach (uint map in maps)
        {
            Town.world.Console.Run($"go {map}");
            double seen = 0, covered = 0;
            string what = "";
            for (int frame = 0, there = 0; there < 150; frame++)
            {
                if (frame > 6000) throw new TimeoutException($"The game does not come to map {map}.");
                // The world moves before the clock starts, which keeps the server's work out of
                // the frame.
                Town.world.Advance(Platform.Clocks.Delta);
                bool hidden = StartLoadingView.Instance.IsOpened;
                // Both are running totals. Their growth across the frame tells how much of a stop
                // was compiling on this thread or collecting garbage.
                double compiled = JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds, collected = GC.GetTotalPauseDuration().TotalMilliseconds;
                long start = Stopwatch.GetTimestamp();
                Platform.Frame();
                double logic = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                host?.Show();
                double took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                // The screen must be open both before and after the frame. A frame in which it
                // opens or closes counts as seen.
                if (hidden && StartLoadingView.Instance.IsOpened) covered = Math.Max(covered, took);
                else if (took > seen)
                {
                    seen = took;
                    what = $"frame {frame}, {there} after the arrival: logic {logic:0}, compiler {JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds - compiled:0}, "
                        + $"collector {GC.GetTotalPauseDuration().TotalMilliseconds - collected:0}, most in {Platform.Steps.Slowest.Name}";
                }
                // Counting on after the arrival catches stops that come late, when the map is
                // already visible.
                if (MeVo.instance.mapId == map && !MapMode.Instance.IsChangingScene) there++;
                Thread.Sleep(5);
            }
            worst = Math.Max(worst, seen);
            Console.WriteLine($"into {map}: {seen:0} ms seen ({what}), {covered:0} ms behind the loading screen");
        }
        return worst < Budget;
    }
}
