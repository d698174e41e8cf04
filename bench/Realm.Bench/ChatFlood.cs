/*
 * Floods the world channel with chat lines for whole minutes while the chat window is open, and
 * watches both the slowest frame and the growth of the heap. Measure sets the stage, plays one
 * minute uncounted and then three that count; Minute makes the lines, hands them to ChatControl
 * and times each frame with the time the collector paused it. The method prints its figures and
 * judges its own budgets, as its attribute names none.
 */
using System.Diagnostics;
using Realm.Cases;
using Realm.Engine;
using Realm.Engine.Time;
using Realm.Game.App;
using Realm.Game.Modules.Chat;

namespace Realm.Bench;

/// <summary>The chat window over the main screen, while everybody talks at once.</summary>
static class ChatFlood
{
    const int LinesASecond = 100, Seconds = 60, Runs = 3;
    const double MostMilliseconds = 8;
    const long MostGrowth = 2 << 20;

    static readonly string[] Texts =
    [
        "Anyone for the Broodmother? /011", "Selling iron ore, whisper me. Fair prices /001/002", "lol",
        "Look what I have: [url=SHOWITEM#1001#3][5AA9E6]Small Health Potion*3[-][/url]", "[FF0000]Not a system line[-] at all, honestly",
    ];

    [Bench("chat", "100 lines a second for a minute, with the chat window open")]
    static bool Measure()
    {
        var stage = Windows.Stage();
        Windows.WaitAtTheLogin();
        stage.Show(CaseFile.Of("ChatSmallView"));
        ChatView.Instance.OpenView(ChatType.World);
        stage.Settle();
        // What the chat piles up in its first minute is there before the heap is weighed, so only
        // what goes on growing counts.
        Minute();
        long before = GC.GetTotalMemory(forceFullCollection: true);
        // Tuples sort by their first value, so this is the run with the middle slowest frame, and
        // the other two figures come from that same run.
        var (slowest, collector, usual) = Enumerable.Range(0, Runs).Select(_ => Minute()).Order().ElementAt(Runs / 2);
        long growth = GC.GetTotalMemory(forceFullCollection: true) - before;
        Console.WriteLine($"{LinesASecond} lines a second: {usual:F2} ms a frame, the slowest {slowest:F2} ms "
            + $"(collector {collector:F2}), budget {MostMilliseconds}");
        Console.WriteLine($"the heap grew by {growth / 1024} KB in {Runs} minutes, budget {MostGrowth / 1024}");
        return slowest <= MostMilliseconds && growth <= MostGrowth;
    }

    static (double Slowest, double Collector, double Usual) Minute()
    {
        var times = new (double Whole, double Collector)[Seconds * Clocks.FramesPerSecond];
        for (int frame = 0, said = 0; frame < times.Length; frame++)
        {
            var (start, paused) = (Stopwatch.GetTimestamp(), GC.GetTotalPauseDuration());
            // The total due so far is reckoned anew in each frame, so no fraction is lost: at 30
            // frames a second, the first three frames bring the count to 3, 6 and 10.
            for (; said < (frame + 1) * LinesASecond / Clocks.FramesPerSecond; said++)
            {
                var line = ChatVoFactory.GetChatVo();
                (line.chatType, line.content, line.IsTyped) = ((byte)ChatType.World, Texts[said % Texts.Length], true);
                (line.senderId, line.senderName) = (2000 + (ulong)line.id, $"Walker {line.id}");
                (line.senderJob, line.senderSex, line.senderLvl) = ((byte)(1 + said % 3), (byte)(1 + said % 2), (ushort)(1 + said % 60));
                ChatControl.Instance.SendChatMsg(line);
            }
            Platform.Frame();
            times[frame] = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, (GC.GetTotalPauseDuration() - paused).TotalMilliseconds);
        }
        // Sorted by the whole time. The collector's figure is therefore its share in the slowest
        // frame, not its longest pause.
        Array.Sort(times);
        return (times[^1].Whole, times[^1].Collector, times[times.Length / 2].Whole);
    }
}
