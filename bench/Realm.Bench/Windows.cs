using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;
using Realm.Cases;
using Realm.Engine;
using Realm.Engine.Devices;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Engine.Ui;
using Realm.Game.App;

namespace Realm.Bench;

/// <summary>Every case is opened, and the windows with a slow frame are named.</summary>
public static class Windows
{
    const double Budget = 16;
    const int Repeats = 3;

    /// <summary>What a player has seen before any other window: the code that all windows share is compiled by then.</summary>
    static readonly string[] seenBefore = ["LoginView", "RoleCreateView", "MainView"];

    /// <summary>The stage of the cases, without a window.</summary>
    public static CaseStage Stage()
    {
        Platform.Start(folders: new Folders(PackageFiles.FindInstall(), Path.Combine(Path.GetTempPath(), "realm-bench-cases")));
        LanguageManager.SetUp(Platform.Folders.Packages.Open(LanguageManager.URL).Load<FileData>().Text);
        return new();
    }

    /// <summary>What is done in the game while the player signs in.</summary>
    public static void WaitAtTheLogin()
    {
        AppStart.CompileEarly().Join();
        // At its next quiet moment the runtime begins to count the calls of all these methods, and halts one frame for that.
        Thread.Sleep(TimeSpan.FromSeconds(1));
    }

    [Bench("windows", "slowest frame of every case, or of those that the patterns after the name mean")]
    static bool Measure(string[] patterns)
    {
        var stage = Stage();
        var before = Stopwatch.StartNew();
        WaitAtTheLogin();
        Console.WriteLine($"compiled ahead: {JitInfo.GetCompiledMethodCount()} methods in {before.Elapsed.TotalSeconds:0.0} s");
        CaseFile[] files = [.. CaseFile.All().Where(file => patterns.Length == 0 || patterns.Any(file.Matches))];
        foreach (string window in seenBefore) stage.Show(CaseFile.Of(window));
        int slow = 0;
        foreach (var file in files)
        {
            var first = SlowestFrame(stage, file);
            var later = Enumerable.Range(0, Repeats).Select(_ => SlowestFrame(stage, file))
                .OrderBy(spent => spent.Working).ElementAt(Repeats / 2);
            bool over = Math.Max(first.Working, later.Working) > Budget;
            if (over) slow++;
            if (over || patterns.Length > 0)
                Console.WriteLine($"{file,-56}{Math.Max(first.Working, later.Working),9:0.00} ms{Budget,9:0} ms{(over ? "   over" : "")}\n  first {first}\n  later {later}");
        }
        Console.WriteLine($"cases with a frame over {Budget} ms: {slow} of {files.Length}");
        return slow == 0 && files.Length > 0;
    }

    /// <summary>Milliseconds, and how many of them this thread has worked: on a busy machine it waits for the rest. Then what went to the compiler and the collector.</summary>
    readonly record struct Spent(double Time, double Working, double Compiling, double Collecting, long Bytes)
    {
        public static Spent SoFar => new(Stopwatch.GetElapsedTime(0).TotalMilliseconds, WorkOfThread(),
            JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds, GC.GetTotalPauseDuration().TotalMilliseconds,
            GC.GetAllocatedBytesForCurrentThread());

        public static Spent operator -(Spent a, Spent b) =>
            new(a.Time - b.Time, a.Working - b.Working, a.Compiling - b.Compiling, a.Collecting - b.Collecting, a.Bytes - b.Bytes);

        /// <summary>Where it was: the line of the case, the longest part of the frame, and what the collector did.</summary>
        public string Place { get; init; } = "";

        public override string ToString() =>
            $"{Time,9:0.00} ms (at work {Working:0.0}, compiler {Compiling:0.0}, collector {Collecting:0.0}, {Bytes / 1024} KB) {Place}";
    }

    /// <summary>Milliseconds that this thread has worked, whatever else the machine does; where nobody counts them, those that have passed.</summary>
    public static double WorkOfThread() => OperatingSystem.IsLinux() && ReadClock(ClockOfThread, out var time) == 0
        ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
        : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    const int ClockOfThread = 3;

    readonly record struct ClockTime(long Seconds, long Nanoseconds);

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int ReadClock(int clock, out ClockTime time);

    static string LastCollection()
    {
        var last = GC.GetGCMemoryInfo(GCKind.Any);
        return $", collected generation {last.Generation} with {last.PromotedBytes / 1024} KB alive";
    }

    /// <summary>
    /// A frame counts together with the line of the case that comes just before it. Packages and pictures are read on other threads, and
    /// garbage is collected between frames, as in the game.
    /// </summary>
    static Spent SlowestFrame(CaseStage stage, CaseFile file)
    {
        Spent? start = null;
        Spent slowest = default;
        CaseLine? line = null;
        UIHand.Frame = () =>
        {
            double began = WorkOfThread();
            Platform.Frame();
            var frame = Spent.SoFar - start;
            if (frame?.Working > slowest.Working)
                slowest = frame.Value with { Place = $"line {line?.Number}, {Platform.Steps.Slowest.Name}{(frame.Value.Collecting > 0 ? LastCollection() : "")}" };
            Tidying.Rest(Pacer.FrameSeconds - (WorkOfThread() - began) / 1000);
            if (frame == null) return;
            Thread.Sleep(1);
            start = Spent.SoFar;
        };
        Platform.Workers.Inline = false;
        stage.Show(file, beforeLine: next =>
        {
            // A loading screen covers the way into a map, and before it goes the game collects what only that has needed.
            if (line?.Verb == "map") GC.Collect();
            line = next;
            start = line.Verb == "map" ? null : Spent.SoFar;
        });
        return slowest;
    }
}
