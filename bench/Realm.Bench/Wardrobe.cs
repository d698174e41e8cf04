using System.Diagnostics;
using Realm.Engine;
using Realm.Game.Config;
using Realm.Protocol;
using Realm.Tables;

namespace Realm.Bench;

/// <summary>The wardrobe of somebody who has collected for years.</summary>
public static class Wardrobe
{
    const uint Outfit = 2, FirstId = 900_000;
    const int Looks = 200, Frames = 60;

    /// <summary>Milliseconds of the slowest frame, and the bytes allocated by the opening.</summary>
    [Bench("wardrobe", "slowest frame of the wardrobe's first opening, 200 looks of one type", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        var table = BaseDataMgr.instance.GetTable(nameof(SysWardrobe));
        var pattern = (SysWardrobe)table.Values.First(row => row is SysWardrobe { type: Outfit, show: 1, role: 1 });
        for (uint i = 0; i < Looks; i++)
            table[FirstId + i] = new SysWardrobe
            {
                id = FirstId + i, name = $"Outfit {i}", icon = pattern.icon, model = pattern.model, quality = 1 + i % 5, type = Outfit, rare = pattern.rare,
                goods = pattern.goods, show = 1, attribute = pattern.attribute,
            };
        ClosetMode.Instance.UpdateInfo(new()
        {
            suitSelected = 1,
            wardrobeInfo = [new() { type = (byte)Outfit, wardrobeList = [.. Enumerable.Range(0, Looks).Select(i => new PWardrobeItem { id = FirstId + (uint)i })] }],
        });
        for (int frame = 0; frame < Frames; frame++) Platform.Frame();
        // Packages are read on other threads, as in the game, and get the time between two frames.
        Platform.Workers.Inline = false;
        double slowest = 0;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int frame = 0; frame < Frames; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            if (frame == 0) RoleDecorateView.Instance.OpenView();
            Platform.Frame();
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            Thread.Sleep(TimeSpan.FromSeconds(1.0 / Engine.Time.Clocks.FramesPerSecond));
        }
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        RoleDecorateView.Instance.CloseView();
        return (slowest, bytes);
    }
}
