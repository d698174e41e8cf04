using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Realm.Practice;

/// <summary>
/// Runs a practice world behind TCP and its pages behind HTTP, both on the loopback address only. The world lives on one
/// thread of its own, which moves its clock. After <see cref="Dispose"/> nothing of it is left running.
/// </summary>
public sealed class PracticeServer : IDisposable
{
    const double TickSeconds = 1 / 30.0;
    static readonly TimeSpan RetrySavingAfter = TimeSpan.FromSeconds(2);

    readonly PracticeWorld world;
    readonly bool ownClock;
    readonly BlockingCollection<Action> work = [];
    readonly TcpListener listener;
    readonly WebHost? web;
    readonly Thread thread;
    readonly ConcurrentDictionary<TcpWire, Task> clients = new();
    readonly Task accepting;
    bool disposed;

    /// <param name="port">0 takes any free port.</param>
    /// <param name="webPort">The same for its pages; with none they are not served.</param>
    /// <param name="ownClock">Otherwise time passes in the world only when somebody advances it, through <see cref="Run"/>.</param>
    public PracticeServer(PracticeWorld world, int port = 0, int? webPort = 0, bool ownClock = true)
    {
        (this.world, this.ownClock) = (world, ownClock);
        listener = new TcpListener(IPAddress.Loopback, port);
        listener.Start();
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        world.Address = ("127.0.0.1", Port);
        try
        {
            if (webPort != null)
                web = new WebHost(AnswerPage, webPort.Value);
        }
        catch
        {
            listener.Dispose();
            throw;
        }
        if (web != null) world.SiteAddress = $"http://127.0.0.1:{WebPort}";
        thread = new Thread(Live) { Name = "practice world", IsBackground = true };
        thread.Start();
        accepting = Task.Run(Accept);
    }

    public int Port { get; }
    public int WebPort => web?.Port ?? 0;

    /// <summary>Does something in the world, on its own thread, and brings back the result.</summary>
    public Task<T> Run<T>(Func<T> action)
    {
        var result = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        Post(() =>
        {
            try
            {
                result.SetResult(action());
            }
            catch (Exception mistake)
            {
                result.SetException(mistake);
            }
        }, () => result.TrySetCanceled());
        return result.Task;
    }

    public void Dispose()
    {
        if (disposed)
            return;
        disposed = true;
        listener.Dispose();
        web?.Dispose();
        accepting.Wait();
        Post(() =>
        {
            foreach (var session in world.Sessions.ToArray())
                session.Close();
        });
        work.CompleteAdding();
        thread.Join();
        foreach (var wire in clients.Keys)      // those that came too late to be let in
            wire.Close();
        Task.WaitAll([.. clients.Values]);
        work.Dispose();
    }

    async Task<PageAnswer> AnswerPage(PageRequest request)
    {
        var page = PageAnswer.Failure;
        await InTurn("A page", () => world.Step($"The page {request.Path}", () => page = world.Site.Answer(request)));
        return page;
    }

    /// <summary>Does something on the world's thread, where a failure is the world's to report.</summary>
    Task InTurn(string source, Action action)
    {
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Post(() =>
        {
            world.Guard(source, action);
            done.SetResult();
        }, done.SetResult);
        return done.Task;
    }

    void Post(Action action, Action? tooLate = null)
    {
        try
        {
            work.Add(action);
        }
        catch (InvalidOperationException)       // the server is being closed
        {
            tooLate?.Invoke();
        }
    }

    void Live()
    {
        long last = Stopwatch.GetTimestamp(), lastRetry = last;
        double Elapsed()
        {
            double seconds = Stopwatch.GetElapsedTime(last).TotalSeconds;
            last = Stopwatch.GetTimestamp();
            return seconds;
        }
        while (!work.IsCompleted)
        {
            // Without clients nothing moves that anybody could see: sleep until something is asked.
            var wait = world.Sessions.Count > 0 && ownClock ? TimeSpan.FromSeconds(TickSeconds)
                : world.Store.Trouble != null ? RetrySavingAfter : Timeout.InfiniteTimeSpan;
            bool asked = work.TryTake(out var action, wait);
            if (ownClock) world.Advance(Elapsed());
            if (asked)
                world.Guard("The server", action!);
            if (world.Store.Trouble == null || Stopwatch.GetElapsedTime(lastRetry) < RetrySavingAfter)
                continue;
            world.Store.Retry();
            lastRetry = Stopwatch.GetTimestamp();
        }
    }

    async Task Accept()
    {
        try
        {
            while (true)
            {
                var wire = new TcpWire(await listener.AcceptSocketAsync());
                var serving = clients[wire] = Serve(wire);
                _ = serving.ContinueWith(_ => clients.TryRemove(wire, out var _), TaskScheduler.Default);
            }
        }
        catch (Exception end) when (end is SocketException or ObjectDisposedException or InvalidOperationException)
        {
        }
    }

    async Task Serve(TcpWire wire)
    {
        await Task.Yield();
        PracticeSession? session = null;
        Post(() => session = world.Connect(wire), wire.Close);
        // One piece at a time, so that a client that sends without pause takes its turn with the others.
        while (await wire.Receive() is { Length: > 0 } bytes)
            await InTurn("A client", () => session!.Receive(bytes));
        if (wire.Overflowed)
            Post(() => world.Log?.Invoke("A client is sent away: it does not read."));
        Post(() => session?.Close());
        wire.Dispose();
    }
}
