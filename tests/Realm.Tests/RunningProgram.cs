using System.Diagnostics;
using System.Text;

namespace Realm.Tests;

/// <summary>The real program in a process of its own.</summary>
sealed class RunningProgram : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    readonly Process process;
    readonly StringBuilder console = new();

    public RunningProgram(params string[] words) : this("dotnet", [Program, .. words]) { }

    RunningProgram(string file, string[] words)
    {
        process = Process.Start(new ProcessStartInfo(file, words)
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        process.OutputDataReceived += Hear;
        process.ErrorDataReceived += Hear;
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    static string Program => Path.Combine(AppContext.BaseDirectory, "realm.dll");

    /// <summary>In straits that a shell can make: a limit before it, or a place for its output behind it.</summary>
    public static RunningProgram InStraits(string limit, string output, params string[] words)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only tried on Linux.");
        return new("sh", ["-c", $"{limit} exec dotnet \"$@\" {output}", "sh", Program, .. words]);
    }

    public string Console
    {
        get { lock (console) return console.ToString(); }
    }

    public int ExitCode
    {
        get
        {
            Assert.True(process.WaitForExit(Patience), $"It does not end:\n{Console}");
            process.WaitForExit();      // for the last lines
            return process.ExitCode;
        }
    }

    public void Type(string line) => process.StandardInput.WriteLine(line);

    public void Says(string words) => Until(() => Console.Contains(words), words);

    public void Until(Func<bool> holds, string what)
    {
        SpinWait.SpinUntil(() => holds() || process.HasExited, Patience);
        if (process.HasExited) process.WaitForExit();
        Assert.True(holds(), $"It never came to this: {what}\n{Console}");
    }

    /// <summary>Asks it to end, as the system does when it shuts down.</summary>
    public void Terminate()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "There is no SIGTERM here.");
        using var kill = Process.Start("sh", ["-c", $"kill -TERM {process.Id}"]);
        _ = ExitCode;
    }

    /// <summary>Ends it without a chance to do anything more.</summary>
    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    void Hear(object sender, DataReceivedEventArgs line)
    {
        lock (console) console.AppendLine(line.Data);
    }
}
