/*
 * Measures the main screen twice over: at rest, where it must be quick and allocate nothing, and
 * after a burst of notices. Rests shows the screen in a prepared state and judges the second of
 * two runs, the first being its warm-up. Measure then goes on with the same screen, so Rests has
 * to come first. Both benches print their own figures and return only whether the budgets held.
 */
using System.Diagnostics;
using Realm.Cases;
using Realm.Engine;
using Realm.Game.Hud;
using Realm.Game.Modules.Chat;

namespace Realm.Bench;

/// <summary>The main screen with all its buttons, strips and red dots.</summary>
static class MainScreen
{
    const double MostMilliseconds = 0.3, LongestBurst = 16;
    /// <summary>Two runs end before the clock of the status bar shows another minute.</summary>
    const int Frames = 600;
    const int Burst = 1000;

    [Bench("screen", "the full main screen at rest, and under a thousand notices")]
    static bool Measure()
    {
        bool rests = Rests("at_rest");

        // One notice and a full run warm up the path of notices, so that the burst does not pay
        // for its first use.
        Notify(1);
        Run();
        long start = Stopwatch.GetTimestamp();
        Notify(Burst);
        Platform.Frame();
        // The burst is read before Run starts, so it covers the thousand notices and a single
        // frame; busy is the median of the 600 frames after it.
        double burst = Stopwatch.GetElapsedTime(start).TotalMilliseconds, busy = Run().Milliseconds;
        Console.WriteLine($"{Burst} notices: {burst:F2} ms, budget {LongestBurst}; then {busy:F3} ms, budget {MostMilliseconds}");
        return rests && burst <= LongestBurst && busy <= MostMilliseconds;
    }

    [Bench("events", "the main screen at rest while every event of days runs")]
    static bool MeasureEvents() => Rests("events");

    static bool Rests(string state)
    {
        Windows.Stage().Show(CaseFile.Of("MainView", state));
        Run();
        var (rest, bytes) = Run();
        Console.WriteLine($"main screen at rest: {rest:F3} ms, budget {MostMilliseconds}; {bytes} bytes in {Frames} frames, budget 0");
        return rest <= MostMilliseconds && bytes == 0;
    }

    static void Notify(int count)
    {
        for (int i = 0; i < count; i++)
        {
            NoticeMode.Instance.AddNotice(NoticeType.Rumor, $"Walker {i} has found a treasure.");
            ChatControl.Instance.SendNoticeMsg($"Walker {i} has won a prize.");
        }
    }

    /// <summary>The median of a frame, and what all of them allocate.</summary>
    static (double Milliseconds, long Bytes) Run()
    {
        var times = new double[Frames];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            Platform.Frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        // The array of times was made before the count began, so a frame that allocates nothing
        // gives exactly 0.
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        Array.Sort(times);
        return (times[Frames / 2], bytes);
    }
}
