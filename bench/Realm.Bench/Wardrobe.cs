/*
 * Measures the frame whose work takes longest while a wardrobe of 200 generated looks is opened or
 * looks are tried on. Both benchmarks call Fill first, which writes the looks into the shared
 * SysWardrobe table and then lists the same ids to ClosetMode as the player's. They then drive
 * RoleDecorateView through Slowest, which runs an action within its first frame and goes on for
 * the number of frames asked.
 */
using Realm.Engine;
using Realm.Game.Config;
using Realm.Protocol;
using Realm.Tables;

namespace Realm.Bench;

/// <summary>The wardrobe of somebody who has collected for years. What counts is the work of its thread, so that a busy machine changes nothing.</summary>
public static class Wardrobe
{
    const uint Outfit = 2, FirstId = 900_000;
    const int Looks = 200, Frames = 60, Tries = 12, FramesOfTry = 10;

    [Bench("wardrobe", "slowest frame of the wardrobe's first opening, 200 looks of one type", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) Open()
    {
        Fill();
        var slowest = Slowest(Frames, RoleDecorateView.Instance.OpenView);
        RoleDecorateView.Instance.CloseView();
        return slowest;
    }

    /// <summary>Each look is put on twice: the first time it is loaded.</summary>
    [Bench("wardrobe-try", "slowest frame while looks are tried on that have been loaded", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) TryOn()
    {
        Fill();
        RoleDecorateView.Instance.OpenView();
        // The result is dropped: these 60 frames take up the work of opening, which would
        // otherwise count towards the first try.
        Slowest(Frames, () => { });
        (double Milliseconds, long Bytes) slowest = default;
        for (int i = 0; i < Tries * 2; i++)
        {
            int place = i % Tries;
            var spent = Slowest(FramesOfTry, () => RoleDecorate_Fashion_DressView.Instance.OnFashionItemBtnClick(FirstId + (uint)place, place));
            // Passes 0 to 11 only load; pass 12 comes back to place 0, and from there on the
            // results count.
            if (i >= Tries && spent.Milliseconds > slowest.Milliseconds) slowest = spent;
        }
        RoleDecorateView.Instance.CloseView();
        return slowest;
    }

    static void Fill()
    {
        Town.Enter();
        Windows.WaitAtTheLogin();
        var table = BaseDataMgr.instance.GetTable(nameof(SysWardrobe));
        SysWardrobe[] patterns = [.. table.Values.OfType<SysWardrobe>().Where(row => row is { type: Outfit, show: 1, role: 1 })];
        for (uint i = 0; i < Looks; i++)
        {
            // Looks take the patterns in turn: with 7 of them, look 7 is drawn like look 0.
            // Without any matching row the remainder would divide by zero.
            var pattern = patterns[i % patterns.Length];
            table[FirstId + i] = new SysWardrobe
            {
                id = FirstId + i, name = $"Outfit {i}", icon = pattern.icon, model = pattern.model, quality = 1 + i % 5, type = Outfit, rare = patterns[0].rare,
                goods = pattern.goods, show = 1, attribute = pattern.attribute,
            };
        }
        ClosetMode.Instance.UpdateInfo(new()
        {
            suitSelected = 1,
            wardrobeInfo = [new() { type = (byte)Outfit, wardrobeList = [.. Enumerable.Range(0, Looks).Select(i => new PWardrobeItem { id = FirstId + (uint)i })] }],
        });
        Slowest(Frames, () => { });
    }

    static (double Milliseconds, long Bytes) Slowest(int frames, Action first)
    {
        // Packages are read on other threads, as in the game, and get the time between two frames.
        Platform.Workers.Inline = false;
        (double Milliseconds, long Bytes) slowest = default;
        for (int frame = 0; frame < frames; frame++)
        {
            double work = Windows.WorkOfThread();
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            // The action runs after both readings, so its own cost belongs to frame 0.
            if (frame == 0) first();
            Platform.Frame();
            var spent = (Windows.WorkOfThread() - work, GC.GetAllocatedBytesForCurrentThread() - bytes);
            // Frames are compared by time alone; the bytes are those of that same frame, not the
            // highest seen.
            if (spent.Item1 > slowest.Milliseconds) slowest = spent;
            Thread.Sleep(TimeSpan.FromSeconds(1.0 / Engine.Time.Clocks.FramesPerSecond));
        }
        return slowest;
    }
}
