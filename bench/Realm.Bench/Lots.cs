/*
 * Scrolls the auction window from its first to its last lot and returns the slowest frame with the
 * bytes allocated on this thread. Measure first enters the town and lets the game run idle, then
 * hands the world a ready reply for page 1 before it opens the window. In the loop each page is
 * prepared before the list can ask for it, so a request finds its answer waiting. The result
 * counts only if all lots have arrived; otherwise Measure throws.
 */
using System.Diagnostics;
using Realm.Engine;
using Realm.Engine.Ui;
using Realm.Game.App;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>The market of the real game, scrolled from the first to the last of many lots.</summary>
public static class Lots
{
    const int Count = 1000, PageSize = 12;

    /// <summary>Milliseconds of the slowest frame, and the bytes allocated on the way. Pages arrive between the frames.</summary>
    [Bench("lots", "slowest frame while 1,000 lots are scrolled through", Milliseconds = 8)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Town.Enter();
        Town.world.Step("An order", () => Town.world.Console.TryRun("level 40", out _));
        Settle(600);
        uint[] kinds = [102100201, 110001, 8103, 3013, 191050, 102200101, 701005040, 100405];
        List<PAuctionHouse> Page(int page) => [.. Enumerable.Range((page - 1) * PageSize, PageSize).Where(i => i < Count).Select(i => new PAuctionHouse
        {
            id = (ulong)i + 1, goodsId = kinds[i % kinds.Length], count = i % 2 == 0 ? 1u : 7, price = 40, status = 1, canFixedPrice = 1,
            expireTime = (uint)ServerTime.Instance.Timestamp + 9000, curBidderId = (ulong)(i % 3), isBidder = (byte)(i % 5 == 0 ? 1 : 0),
        })];
        // Rounds up: (1000 + 11) / 12 is 84, and the last page holds the 4 lots left after 83 full
        // ones.
        const int pages = (Count + PageSize - 1) / PageSize;
        void Prepare(int page) => Town.world.Answers(Reply_71.write_71_1((ushort)page, pages, Page(page)));
        Prepare(1);
        AuctionView.Instance.OpenView();
        Settle();
        var list = AuctionView.Instance.FindInChild<UIScrollView>("auctionView/list/MyBiddingView")!;

        // What the start of the game has left is not the list's.
        GC.Collect();
        double slowest = 0;
        int prepared = 1;
        long before = GC.GetAllocatedBytesForCurrentThread();
        var market = SubAuctionView.Instance;
        var rows = list.Owner.Find("items")!.Get<UIList>()!;
        // The cap on frames ends the loop if no more pages come; the check after it then reports
        // where the list stopped.
        for (int frame = 0; frame < 20_000 && rows.Count < Count; frame++)
        {
            // Stays one page ahead of the window. This runs before the clock of the frame starts,
            // but its allocations do count in the bytes.
            if (prepared <= market.curPage) Prepare(++prepared);
            long start = Stopwatch.GetTimestamp();
            list.MoveRelative(new(0, 60));
            if (list.RestrictWithinBounds(instant: true)) market.requestData();
            Platform.Frame();
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        if (rows.Count != Count) throw new InvalidOperationException($"The list has stopped at lot {rows.Count}.");
        AuctionView.Instance.CloseView();
        return (slowest, bytes);
    }

    static void Settle(int frames = 60)
    {
        for (int frame = 0; frame < frames; frame++) Platform.Frame();
    }
}
