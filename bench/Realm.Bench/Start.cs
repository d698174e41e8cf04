/*
 * Starts the game as a process of its own on a temporary data folder and measures it from outside.
 * The benchmarks all go through Run, which polls the log until it names a place, lets a callback
 * look at the living process, and then kills it. Measure takes the wall clock, Arrival the
 * difference of two times in the log, and Whole the working set. The folder may be deleted only
 * after Run has returned, because by then the process has ended.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Realm.Bench;

/// <summary>The real program, in a real window: how long a player waits for it.</summary>
public static class Start
{
    const double MostMegabytes = 500;
    const string Login = "Login screen", World = "In the world";

    [Bench("start", "from the command to the login screen", Milliseconds = 3000, OnlyByName = true)]
    static (double Milliseconds, long Bytes) Measure(int runs = 5) => Median(runs, () =>
    {
        // For a player who has never started it.
        var data = Directory.CreateTempSubdirectory("realm-bench");
        try
        {
            // Covers the whole of Run: the launch of dotnet, the wait for the log and the end of
            // the process.
            var clock = Stopwatch.StartNew();
            Run(data.FullName, Login);
            return clock.Elapsed.TotalMilliseconds;
        }
        finally { data.Delete(recursive: true); }
    });

    [Bench("arrival", "from the login screen into the town, without a pause", Milliseconds = 2000, OnlyByName = true)]
    static (double Milliseconds, long Bytes) Arrival(int runs = 5)
    {
        var data = Directory.CreateTempSubdirectory("realm-bench");
        try
        {
            // This run is not counted. The measured ones use the same folder and so find what it
            // has left there.
            Run(data.FullName, World, ["--hero", "Bench"]);
            return Median(runs, () =>
            {
                string log = Run(data.FullName, World, ["--hero", "Bench"]);
                // Both times come from one log, so what precedes the login screen cancels out: 7.5
                // s and 6.0 s give 1500 ms.
                return 1000 * (SecondsTo(World, log) - SecondsTo(Login, log));
            });
        }
        finally { data.Delete(recursive: true); }
    }

    /// <summary>Where no card draws, the pictures count, too.</summary>
    [Bench("process", "the whole process in the town, after half a minute", OnlyByName = true)]
    static bool Whole()
    {
        var data = Directory.CreateTempSubdirectory("realm-bench");
        try
        {
            double megabytes = 0;
            Run(data.FullName, World, ["--hero", "Bench"], game =>
            {
                Thread.Sleep(TimeSpan.FromSeconds(30));
                // Process keeps the figures it has once read; Refresh drops them. This has to
                // happen in the callback, while the game still lives.
                game.Refresh();
                megabytes = game.WorkingSet64 / 1e6;
            });
            Console.WriteLine($"the whole process in the town: {megabytes:0} MB, budget {MostMegabytes}");
            return megabytes <= MostMegabytes;
        }
        finally { data.Delete(recursive: true); }
    }

    /// <summary>
    /// With five runs this takes index 2 of the sorted times. At least one run is needed, or
    /// ElementAt throws. The bytes are 0 because the game allocates in another process.
    /// </summary>
    static (double Milliseconds, long Bytes) Median(int runs, Func<double> once) => (Enumerable.Range(0, runs).Select(_ => once()).Order().ElementAt(runs / 2), 0);

    /// <summary>
    /// The invariant culture reads the point as a decimal point on any machine. If the log has no
    /// such entry, the group is empty and Parse throws.
    /// </summary>
    static double SecondsTo(string place, string log) => double.Parse(Regex.Match(log, $@"{place} ([\d.]+) s after").Groups[1].Value, CultureInfo.InvariantCulture);

    /// <summary>Runs it until its log says that the player has come to a place, and answers the log.</summary>
    static string Run(string data, string place, string[]? words = null, Action<Process>? there = null)
    {
        string file = Path.Combine(data, "realm.log");
        // A log left by an earlier run in this folder would already name the place and end the
        // wait at once.
        File.Delete(file);
        var clock = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo("dotnet", [Program, "--data", data, .. words ?? []]) { RedirectStandardError = true })!;
        // Redirected output has to be drained, or the game would block as soon as the pipe is
        // full.
        game.BeginErrorReadLine();
        try
        {
            string log;
            while (!(log = Logged(file)).Contains(place, StringComparison.Ordinal))
            {
                if (game.HasExited || clock.Elapsed.TotalMinutes > 1) throw new InvalidOperationException($"{Program} does not come so far: {place}.");
                Thread.Sleep(20);
            }
            there?.Invoke(game);
            return log;
        }
        finally
        {
            // Also reached when the wait fails. Killing only asks for the end; waiting for it
            // makes the game let go of its files before the caller deletes the folder.
            game.Kill();
            game.WaitForExit();
        }
    }

    /// <summary>The game, beside this program: artifacts/bin/Realm.Bench/release and artifacts/bin/Realm/release.</summary>
    internal static string Program
    {
        get
        {
            // Two levels up lies the folder that both programs share. The name of the own folder
            // is used again, so a release build measures a release build.
            var own = new DirectoryInfo(AppContext.BaseDirectory);
            return Path.Combine(own.Parent!.Parent!.FullName, "Realm", own.Name, "realm.dll");
        }
    }

    static string Logged(string file)
    {
        if (!File.Exists(file)) return "";
        // The game still has the log open for writing, which this sharing mode allows.
        using var log = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return log.ReadToEnd();
    }
}
