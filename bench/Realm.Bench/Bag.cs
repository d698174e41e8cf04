using System.Diagnostics;
using Realm.Engine;
using Realm.Game.Net;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>
/// The bag of the real game, opened for the first time: nothing of it has been loaded or compiled before, unless the game did so.
/// </summary>
public static class Bag
{
    /// <summary>Milliseconds of the slowest frame, and the bytes allocated by the opening.</summary>
    [Bench("bag", "slowest frame of the bag's first opening, 200 cells", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        uint[] kinds = [1001, 1002, 1011, 2001, 2002, 101100301, 101100405];
        GoodsMode.Instance.UpdateGoodsInfo([.. Enumerable.Range(20, 200).Select(i =>
            new PGoods { id = 5000 + (uint)i, goodsId = kinds[i % kinds.Length],
                count = (ushort)(i % kinds.Length < 5 ? i : 1), pos = (byte)i })]);
        for (int frame = 0; frame < 150; frame++) Platform.Frame();
        // Packages are read on other threads, as in the game, and get the time between two frames.
        Platform.Workers.Inline = false;
        double slowest = 0;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int frame = 0; frame < 40; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            if (frame == 0) GoodsView.Instance.OpenView();
            Platform.Frame();
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            Thread.Sleep(TimeSpan.FromSeconds(1.0 / Engine.Time.Clocks.FramesPerSecond));
        }
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        GoodsView.Instance.CloseView();
        return (slowest, bytes);
    }

    /// <summary>Milliseconds and bytes of the median of several lists: every cell gets a new record each time.</summary>
    [Bench("bag-list", "a list of 100 records with the bag open, arrows and red dots included", Milliseconds = 3)]
    public static (double Milliseconds, long Bytes) MeasureList()
    {
        Town.Enter();
        uint[] kinds = [1001, 1022, 1023, 2001, 4001, 101100301, 101100505];
        GoodsView.Instance.OpenView();
        List<(double Milliseconds, long Bytes)> rounds = [];
        for (int round = 0; round < 41; round++)
        {
            for (int frame = 0; frame < 10; frame++) Platform.Frame();
            var list = Reply_5.write_5_1(GoodsMode.GOODS_REPOS, [.. Enumerable.Range(20, 100).Select(i =>
                new PGoods { id = 5000 + (uint)i, goodsId = kinds[(i + round) % kinds.Length], count = 1, pos = (byte)i })]);
            var data = new NetData(list.Length);
            list.AsSpan().CopyTo(data.GetBuffer());
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            AppNet.main.CallHandlers(data);
            rounds.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before));
        }
        GoodsView.Instance.CloseView();
        return rounds.Order().ElementAt(rounds.Count / 2);
    }
}
