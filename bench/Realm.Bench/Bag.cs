using System.Diagnostics;
using Realm.Engine;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>The bag of the real game, opened for the first time: nothing of it has been loaded or compiled before, unless the game did so.</summary>
public static class Bag
{
    /// <summary>Milliseconds of the slowest frame, and the bytes allocated by the opening.</summary>
    [Bench("bag", "slowest frame of the bag's first opening, 200 cells", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        uint[] kinds = [1001, 1002, 1011, 2001, 2002, 101100301, 101100405];
        GoodsMode.Instance.UpdateGoodsInfo([.. Enumerable.Range(20, 200).Select(i =>
            new PGoods { id = 5000 + (uint)i, goodsId = kinds[i % kinds.Length], count = (ushort)(i % kinds.Length < 5 ? i : 1), pos = (byte)i })]);
        for (int frame = 0; frame < 150; frame++) Platform.Frame();
        double slowest = 0;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int frame = 0; frame < 40; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            if (frame == 0) GoodsView.Instance.OpenView();
            Platform.Frame();
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        GoodsView.Instance.CloseView();
        return (slowest, bytes);
    }
}
