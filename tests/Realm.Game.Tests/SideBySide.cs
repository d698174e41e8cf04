/*
 * Deals tests out to several child processes and merges their reports into one. Run writes the
 * chosen test IDs to a temporary file and starts one process for each share, which learns of both
 * through environment variables. Each child's output is read line by line, and HandOn passes its
 * messages to the sink, dropping repeated starts and adding up the totals. The end of the assembly
 * is reported once, after all children are done.
 */
using System.Diagnostics;
using Xunit.Runner.Common;
using Xunit.Sdk;
using Xunit.v3;
using ErrorMessage = Xunit.Runner.Common.ErrorMessage;
using TestAssemblyFinished = Xunit.Runner.Common.TestAssemblyFinished;

namespace Realm.Testing;

/// <summary>
/// The game is static, so a process runs one test at a time. Many tests are dealt out to a process for each core; what those say is
/// handed on, as if all had run here.
/// </summary>
sealed class SideBySide(IMessageSink sink)
{
    /// <summary>Fewer are not worth the start of another game.</summary>
    const int LeastTests = 40;

    /// <summary>
    /// The children are read at the same time; this lock guards the fields below and lets only one
    /// message at a time reach the sink.
    /// </summary>
    readonly Lock one = new();
    readonly HashSet<string> begun = [];
    readonly TestAssemblyFinished end = new()
    {
        AssemblyUniqueID = "", ExecutionTime = 0, FinishTime = default, TestsFailed = 0, TestsNotRun = 0, TestsSkipped = 0, TestsTotal = 0,
    };
    /// <summary>
    /// Set once the sink wants no more; each reader then kills its own process at the next message.
    /// </summary>
    bool stops;

    /// <summary>
    /// 39 tests give 1 process, 100 give 2, and 1,000 give 25 or the number of cores, if that is
    /// less. A process that was itself given a share is not divided again.
    /// </summary>
    public static int ProcessesFor(int tests) => TestShare.IsGiven ? 1 : Math.Clamp(tests / LeastTests, 1, Environment.ProcessorCount);

    public async Task Run(IReadOnlyCollection<IXunitTestCase> tests, int processes, CancellationToken cancel)
    {
        string chosen = Path.GetTempFileName();
        File.WriteAllLines(chosen, tests.Select(test => test.UniqueID));
        await Task.WhenAll(Enumerable.Range(1, processes).Select(share => Run(chosen, $"{share}/{processes}", cancel)));
        // The children read this file, so it may only go once all of them have ended.
        File.Delete(chosen);
        end.FinishTime = DateTimeOffset.Now;
        sink.OnMessage(end);
    }

    async Task Run(string chosen, string share, CancellationToken cancel)
    {
        string program = Environment.ProcessPath!, tests = typeof(SideBySide).Assembly.Location;
        // Under the dotnet host the program is not the test assembly, whose path must then come
        // first.
        string[] arguments = [.. Path.GetFileNameWithoutExtension(program) == "dotnet" ? [tests] : (string[])[], "-automated", "async"];
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true };
        (start.Environment[TestShare.Share], start.Environment[TestShare.Chosen]) = (share, chosen);
        using var process = Process.Start(start)!;
        using var _ = cancel.Register(() => process.Kill(entireProcessTree: true));
        bool ended = false;
        int failed = 0;
        // Reading is not cancelled itself: a cancel kills the process, which closes its output and
        // ends the loop.
        while (await process.StandardOutput.ReadLineAsync(CancellationToken.None) is { } line)
        {
            // What tests print stands between the messages.
            if (!line.StartsWith('{') || MessageSinkMessageDeserializer.Deserialize(line, null) is not { } message) continue;
            if (message is ITestFailed) failed++;
            // Without this sign a process that crashed midway would pass for one with fewer tests.
            ended |= message is ITestAssemblyFinished;
            lock (one) HandOn(message);
            if (stops) process.Kill(entireProcessTree: true);
        }
        await process.WaitForExitAsync(CancellationToken.None);
        if (!ended && !stops && !cancel.IsCancellationRequested)
            sink.OnMessage(ErrorMessage.FromException(new InvalidOperationException($"Process {share} ended with code {process.ExitCode} amid its tests"), end.AssemblyUniqueID));
        else if (failed > 0) await Console.Error.WriteLineAsync($"TEST_SHARE={share} runs {failed} that failed again, behind the same others");
    }

    /// <summary>What holds tests of several processes begins once.</summary>
    void HandOn(IMessageSinkMessage message)
    {
        switch (message)
        {
            case ITestAssemblyFinished part:
                end.TestsTotal += part.TestsTotal;
                end.TestsFailed += part.TestsFailed;
                end.TestsSkipped += part.TestsSkipped;
                end.TestsNotRun += part.TestsNotRun;
                // Times are summed over processes that ran side by side, so the total can exceed
                // the time that passed.
                end.ExecutionTime += part.ExecutionTime;
                return;
            case ITestAssemblyStarting assembly:
                end.AssemblyUniqueID = assembly.AssemblyUniqueID;
                if (!begun.Add(assembly.AssemblyUniqueID)) return;
                break;
            // The guards record the ID as they test it: a first start fails its guard and goes on
            // to the sink, a repeated one returns.
            case ITestCollectionStarting collection when !begun.Add(collection.TestCollectionUniqueID):
            case ITestClassStarting type when !begun.Add(type.TestClassUniqueID!):
            case ITestMethodStarting method when !begun.Add(method.TestMethodUniqueID!):
            // Ends are dropped, as another process may still be running tests of the same
            // collection, class or method.
            case ITestCollectionFinished or ITestClassFinished or ITestMethodFinished:
            case IDiscoveryStarting or IDiscoveryComplete:
                return;
        }
        stops |= !sink.OnMessage(message);
    }
}
