using System.Collections.Concurrent;
using System.Reflection;
using Realm.Testing;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestFramework(typeof(OneThread))]

namespace Realm.Testing;

/// <summary>
/// Runs all tests on one thread, as the game runs: scripts and the log know the main thread. Without it, the first test that waits for
/// something would move all later ones to other threads.
/// </summary>
public sealed class OneThread(string? settings) : XunitTestFramework(settings)
{
    readonly string? settings = settings;

    public OneThread() : this(null) { }

    protected override ITestFrameworkExecutor CreateExecutor(Assembly assembly) => new Executor(new XunitTestAssembly(assembly, settings));

    sealed class Executor(IXunitTestAssembly assembly) : XunitTestFrameworkExecutor(assembly)
    {
        public override ValueTask RunTestCases(IReadOnlyCollection<IXunitTestCase> cases, IMessageSink sink, ITestFrameworkExecutionOptions options, CancellationToken cancel)
        {
            cases = TestShare.Of(cases);
            if (SideBySide.ProcessesFor(cases.Count) is > 1 and var processes) return new(new SideBySide(sink).Run(cases, processes, cancel));
            var ended = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            new Thread(() =>
            {
                var loop = new Loop();
                SynchronizationContext.SetSynchronizationContext(loop);
                var tests = base.RunTestCases(cases, sink, options, cancel).AsTask();
                tests.ContinueWith(_ => loop.End(), TaskScheduler.Default);
                loop.Run();
                ended.SetFromTask(tests);
            }) { Name = "tests" }.Start();
            return new(ended.Task);
        }
    }

    /// <summary>What was waited for goes on in the thread that runs the loop.</summary>
    sealed class Loop : SynchronizationContext
    {
        readonly BlockingCollection<(SendOrPostCallback Call, object? State)> calls = [];

        public override void Post(SendOrPostCallback call, object? state) => calls.Add((call, state));
        public void End() => calls.CompleteAdding();

        public void Run()
        {
            foreach (var (call, state) in calls.GetConsumingEnumerable()) call(state);
        }
    }
}
