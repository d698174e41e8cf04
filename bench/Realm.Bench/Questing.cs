/*
 * Measures what quests cost in a frame by taking the same still scene twice, without and with
 * them, and subtracting the medians. Measure keeps InStory set during both, so that the two differ
 * only in the quests. Still warms up, then lets the server take its turn before the clock starts,
 * so that only the frame of the game is timed.
 */
using System.Diagnostics;
using Realm.Engine;
using Realm.Game.Modules.Quests;
using Realm.Game.Modules.Quests.Tracker;
using Realm.Game.Scene.Entry;

namespace Realm.Bench;

/// <summary>What quests add to a still frame: a full tracker, a marked NPC, and a runner that a story holds up.</summary>
public static class Questing
{
    const int Frames = 600, WarmUp = 600;

    [Bench("quests", "a still frame with a full tracker and a waiting runner, less one without", Milliseconds = 0.2)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        Town.Order("level 19");
        MapMode.InStory = true;
        var without = Still();

        Town.Order("quest 100125");
        TaskNavigator.Instance.ResetTaskKey();
        TaskNavigator.Instance.AutoDoMainTask(false);
        var with = Still();
        if (TaskModel.Instance.TaskList.Count < 8) throw new InvalidOperationException("The tracker is not full.");
        MapMode.InStory = false;
        if (with.Bytes > without.Bytes) throw new InvalidOperationException($"Quests allocate {with.Bytes - without.Bytes} bytes a frame.");
        // Noise can make the second median the smaller one, and then the cost is 0. The bytes were
        // checked above, where any growth throws, so 0 is reported.
        return (Math.Max(0, with.Milliseconds - without.Milliseconds), 0);
    }

    static (double Milliseconds, long Bytes) Still()
    {
        for (int i = 0; i < WarmUp; i++) Town.Pass();
        var (times, bytes) = (new double[Frames], new long[Frames]);
        for (int i = 0; i < Frames; i++)
        {
            Town.Pass(serverOnly: true);
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            Platform.Frame();
            (times[i], bytes[i]) = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return (times.Order().ElementAt(Frames / 2), bytes.Order().ElementAt(Frames / 2));
    }
}
