/*
 * Measures how long the player waits for common windows: the alert and the win reward with 200
 * gains, and three kinds of tips. Slowest opens a window inside its first timed frame and returns
 * the worst frame. Finish then proves that the window really stood open before closing it, so a
 * window that never appeared cannot pass as a fast one.
 */
using System.Diagnostics;
using Realm.Engine;
using Realm.Game.App;
using Realm.Game.Ui;
using Realm.Game.Ui.Rewards;
using Realm.Game.Ui.Tips;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>The windows that a player sees most often, in the real game.</summary>
public static class Gains
{
    const int Many = 200, FramesWatched = 60;

    [Bench("gains", "slowest frame while 200 gains are shown, as an alert and as a win", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        // These frames let the work of entering the town settle before anything is timed.
        for (int frame = 0; frame < 150; frame++) Platform.Frame();
        uint[] kinds = [900003, 1001, 1002, 2001, 2005, 3013, 101100301, 101100405];
        // Eight kinds take turns, so each appears 25 times.
        List<PGoodsSimple> gains = [.. Enumerable.Range(0, Many).Select(i => new PGoodsSimple { id = kinds[i % kinds.Length], count = 3 })];
        long before = GC.GetAllocatedBytesForCurrentThread();
        double alert = Slowest(() => GoodsControl.showNewItemGet(gains));
        Finish(CommonNewItemsAlertView.Instance);
        double win = Slowest(() =>
        {
            CopyWinReward.Instance.addPGoodsList(gains);
            CopyWinReward.Instance.addComplete();
        });
        Finish(CopyWinReward.Instance);
        // The bytes cover both windows together, with their closing, while the time is the worse
        // of the two.
        return (Math.Max(alert, win), GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>After its first time a tip stands in the frame of the click.</summary>
    [Bench("tips", "the frame in which a tip opens for the second time", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) MeasureTips()
    {
        Town.Enter();
        (IView View, Action Open)[] tips =
        [
            (GoodsTipsView.Instance, () => GoodsTipsView.Instance.openViewByGoodsId(3013, PopupRule.B_ManualRule)),
            (TextTipsView.Instance, () => TextTipsView.Instance.openView("A few words.", PopupRule.B_ManualRule)),
            (MonsterTipsView.Instance, () => MonsterTipsView.Instance.openViewByMonsterVo(11019, PopupRule.B_ManualRule)),
        ];
        double slowest = 0;
        long bytes = 0;
        foreach (var (view, open) in tips)
        {
            // The first opening is watched for 60 frames and its time dropped, so only the
            // repeated opening counts.
            Slowest(open);
            Finish(view);
            long before = GC.GetAllocatedBytesForCurrentThread();
            // One frame is enough here, because the tip must be open at its end or Finish throws.
            slowest = Math.Max(slowest, Slowest(open, frames: 1));
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
            Finish(view);
        }
        return (slowest, bytes);
    }

    static double Slowest(Action open, int frames = FramesWatched)
    {
        double slowest = 0;
        for (int frame = 0; frame < frames; frame++)
        {
            long start = Stopwatch.GetTimestamp();
            // Opening happens after the clock has started, so the call and the frame that follows
            // count as one.
            if (frame == 0) open();
            Platform.Frame();
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return slowest;
    }

    static void Finish(IView view)
    {
        // The pattern also fails on a missing game object, not just on a hidden one.
        if (view.gameObject is not { ActiveInTree: true }) throw new InvalidOperationException($"{view.GetType().Name} is not open");
        view.CloseView();
    }
}
