using System.Diagnostics;

namespace Realm.Bench;

static class Median
{
    /// <summary>Median milliseconds of several runs after one to warm up, and the bytes that the last one allocated.</summary>
    public static (double Milliseconds, long Bytes) Of(int runs, Action run)
    {
        run();
        var times = new double[runs];
        long allocated = 0;
        for (int i = 0; i < runs; i++)
        {
            GC.Collect();
            long before = GC.GetAllocatedBytesForCurrentThread();
            long start = Stopwatch.GetTimestamp();
            run();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(times);
        return (times[runs / 2], allocated);
    }
}
