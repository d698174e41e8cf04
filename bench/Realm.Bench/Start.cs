using System.Diagnostics;

namespace Realm.Bench;

/// <summary>From the command to the login screen: the real program, in a real window, for a player who has never started it.</summary>
public static class Start
{
    [Bench("start", "from the command to the login screen", Milliseconds = 3000, OnlyByName = true)]
    static (double Milliseconds, long Bytes) Measure(int runs = 5) =>
        (Enumerable.Range(0, runs).Select(_ => Once()).Order().ElementAt(runs / 2), 0);

    static double Once()
    {
        // Beside this program: artifacts/bin/Realm.Bench/release and artifacts/bin/Realm/release.
        var own = new DirectoryInfo(AppContext.BaseDirectory);
        string program = Path.Combine(own.Parent!.Parent!.FullName, "Realm", own.Name, "realm.dll");
        var data = Directory.CreateTempSubdirectory("realm-bench");
        var clock = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo("dotnet", [program, "--data", data.FullName]) { RedirectStandardError = true })!;
        game.BeginErrorReadLine();
        try
        {
            while (!Logged(Path.Combine(data.FullName, "realm.log")).Contains("Login screen", StringComparison.Ordinal))
            {
                if (game.HasExited || clock.Elapsed.TotalMinutes > 1) throw new InvalidOperationException($"{program} does not come to its login screen.");
                Thread.Sleep(20);
            }
            return clock.Elapsed.TotalMilliseconds;
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
            data.Delete(recursive: true);
        }
    }

    static string Logged(string file)
    {
        if (!File.Exists(file)) return "";
        using var log = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return log.ReadToEnd();
    }
}
