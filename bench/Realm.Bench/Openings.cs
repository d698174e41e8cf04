using Realm.Engine;

namespace Realm.Bench;

/// <summary>Opens a window of the real game several times, and measures its slowest frames.</summary>
static class Openings
{
    const int Rounds = 9, Rest = 10;

    /// <summary>The slowest frame of each round; the median of all.</summary>
    /// <param name="close">Checks what has opened, and closes it.</param>
    public static (double Milliseconds, long Bytes) Median(Func<(double Milliseconds, long Bytes)> open, Action close)
    {
        List<(double Milliseconds, long Bytes)> rounds = [];
        for (int round = 0; round < Rounds; round++)
        {
            rounds.Add(open());
            close();
            for (int frame = 0; frame < Rest; frame++) Platform.Frame();
        }
        return rounds.Order().ElementAt(Rounds / 2);
    }

    /// <param name="act">Comes before each frame, and counts with it.</param>
    public static (double Milliseconds, long Bytes) Slowest(int frames, Action<int> act)
    {
        (double Milliseconds, long Bytes) slowest = default;
        for (int frame = 0; frame < frames; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            double start = Windows.WorkOfThread();
            act(frame);
            Platform.Frame();
            var spent = (Milliseconds: Windows.WorkOfThread() - start, GC.GetAllocatedBytesForCurrentThread() - before);
            if (spent.Milliseconds > slowest.Milliseconds) slowest = spent;
        }
        return slowest;
    }
}
