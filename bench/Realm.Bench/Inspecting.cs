/*
 * Opens another player's window nine times and gives the round whose slowest frame is the median.
 * Each round opens the window, times 40 frames, checks that the figure and both sets have come,
 * and closes it again for the next round.
 */
using System.Diagnostics;
using Realm.Engine;

namespace Realm.Bench;

/// <summary>Another player's window in the real game.</summary>
public static class Inspecting
{
    const int Rounds = 9, Frames = 40;

    /// <summary>The median of several openings: each one's slowest frame, from the request until the figure stands.</summary>
    [Bench("inspect", "the slowest frame while another player's window opens, with figure, two sets and a pet", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        ulong petra = Town.world.Heroes.Find("Petra")!.Id;
        List<(double Milliseconds, long Bytes)> rounds = [];
        for (int round = 0; round < Rounds; round++)
        {
            OtherInfoView.Instance.OpenView(petra);
            // Tuples compare by their first part, so Max picks the slowest frame and brings the
            // bytes of that same frame along.
            rounds.Add(Enumerable.Range(0, Frames).Select(_ => TimedFrame()).Max());
            if (OtherEquipList.Instance.RoleModel is not { HasObject: true } || RoleMode.Instance.otherDicEquipt.Count != 2)
                throw new InvalidOperationException("The window does not show Petra with her sets.");
            OtherInfoView.Instance.CloseView();
        }
        return rounds.Order().ElementAt(Rounds / 2);
    }

    static (double, long) TimedFrame()
    {
        // The server's share passes before the clock starts, so only the game's own frame is
        // timed.
        Town.Pass(serverOnly: true);
        long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        Platform.Frame();
        return (Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
