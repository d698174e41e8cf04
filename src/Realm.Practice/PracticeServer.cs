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
    static readonly TimeSpan Tick = TimeSpan.FromSeconds(1 / 30.0);

    /// <summary>What is asked within this time is saved and sent together. Nobody would notice the wait.</summary>
    static readonly TimeSpan LongestTurn = TimeSpan.FromMilliseconds(1);
    static readonly TimeSpan RetrySavingAfter = TimeSpan.FromSeconds(2), FoldAfter = TimeSpan.FromMinutes(1);
    static readonly TimeSpan PauseOfAccepting = TimeSpan.FromSeconds(0.2);

    /// <param name="Saved">Tells whoever waits, when all is saved. Such jobs are done together; any other one by itself.</param>
    readonly record struct Job(Action Do, Action? Saved = null);

    readonly PracticeWorld world;
    readonly bool ownClock;
    readonly BlockingCollection<Job> work = [];
    readonly TcpListener listener;
    readonly WebHost? web;
    readonly Thread thread;
    readonly ConcurrentDictionary<TcpWire, Task> clients = new();
    readonly SemaphoreSlim working = new(1);
    readonly Task accepting;
    volatile bool disposed;

    /// <param name="port">0 takes any free port.</param>
    /// <param name="webPort">The same for its pages; with none they are not served.</param>
    /// <param name="ownClock">Otherwise time passes in the world only when somebody advances it, through <see cref="Run"/>.</param>
    public PracticeServer(PracticeWorld world, int port = 0, int? webPort = 0, bool ownClock = true)
    {
        (this.world, this.ownClock) = (world, ownClock);
        if (ownClock) world.TurnOfAll = Tick;
        listener = new TcpListener(IPAddress.Loopback, port);
        listener.Start();
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        world.Address = ("127.0.0.1", Port);
        try
        {
            if (webPort != null)
                web = new WebHost(Answer, webPort.Value,
                    failure => Post(new(() => world.Log?.Invoke($"The pages cannot be served: {failure.Message}"))));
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

    /// <summary>After this a silent client counts as gone, and others see its hero leave. Games are heard every few seconds.</summary>
    public TimeSpan LongestSilence { get; set; } = TimeSpan.FromSeconds(60);

    public int Port { get; }
    public int WebPort => web?.Port ?? 0;

    /// <summary>Does something in the world, on its own thread, and brings back the result.</summary>
    public Task<T> Run<T>(Func<T> action)
    {
        var result = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        Post(new(() =>
        {
            try
            {
                result.SetResult(action());
            }
            catch (Exception mistake)
            {
                result.SetException(mistake);
            }
        }), () => result.TrySetCanceled());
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
        Post(new(() =>
        {
            foreach (var session in world.Sessions.ToArray())
                session.Close();
        }));
        work.CompleteAdding();
        thread.Join();
        foreach (var wire in clients.Keys)      // those that came too late to be let in
            wire.Close();
        Task.WaitAll([.. clients.Values]);
        work.Dispose();
    }

    /// <summary>A page for somebody in this program, who needs no line to it.</summary>
    public async Task<PageAnswer> Answer(PageRequest request)
    {
        var page = await InWorld(() => world.Site.Begin(request));
        while (page.Work is { } work)
        {
            // One after the other: the world needs the processor, too.
            await working.WaitAsync();
            Func<PageAnswer> rest;
            try { rest = await Task.Run(work); }
            catch (Exception mistake) { rest = () => throw new InvalidOperationException(mistake.Message, mistake); }
            finally { working.Release(); }
            page = await InWorld(rest);
        }
        return page;

        async Task<PageAnswer> InWorld(Func<PageAnswer> answer)
        {
            var answered = PageAnswer.Failure;
            await InTurn("A page", () => world.Step($"The page {request.Path}", () => answered = answer()));
            return answered;
        }
    }

    /// <summary>Does something on the world's thread, where a failure is the world's to report.</summary>
    Task InTurn(string source, Action action)
    {
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Post(new(() => world.Guard(source, action), done.SetResult), done.SetResult);
        return done.Task;
    }

    void Post(Job job, Action? tooLate = null)
    {
        try
        {
            work.Add(job);
        }
        catch (InvalidOperationException)       // the server is being closed
        {
            tooLate?.Invoke();
        }
    }

    void Live()
    {
        long last = Stopwatch.GetTimestamp(), lastRetry = last, lastFolded = last;
        List<Action> saved = [];
        while (!work.IsCompleted)
        {
            // Without clients nothing moves that anybody could see: sleep until something is asked.
            var wait = world.Sessions.Count > 0 && ownClock ? Tick
                : world.Store.Trouble != null ? RetrySavingAfter
                : world.Store.IsUnfolded ? FoldAfter : Timeout.InfiniteTimeSpan;
            bool asked = work.TryTake(out var job, wait);
            world.Together(() =>
            {
                long now = Stopwatch.GetTimestamp();
                if (ownClock) world.Advance(Stopwatch.GetElapsedTime(last, now).TotalSeconds);
                last = now;
                for (; asked && job.Saved != null; asked = Stopwatch.GetElapsedTime(now) < LongestTurn && work.TryTake(out job))
                {
                    world.Guard("The server", job.Do);
                    saved.Add(job.Saved);
                }
            });
            foreach (var tell in saved) tell();
            saved.Clear();
            if (asked) world.Guard("The server", job.Do);
            if (world.Store.Trouble != null && Stopwatch.GetElapsedTime(lastRetry) >= RetrySavingAfter)
            {
                world.Store.Retry();
                lastRetry = Stopwatch.GetTimestamp();
            }
            if (world.Store.IsUnfolded && Stopwatch.GetElapsedTime(lastFolded) >= FoldAfter)
            {
                world.Store.Fold();
                lastFolded = Stopwatch.GetTimestamp();
            }
        }
    }

    async Task Accept()
    {
        for (string? hindrance = null; !disposed;)
        {
            string? before = hindrance;
            try
            {
                var socket = await listener.AcceptSocketAsync();
                hindrance = FileHandles.AreScarce(socket) ? "there are too many" : null;
                if (hindrance == null) LetIn(new TcpWire(socket, LongestSilence));
                else socket.Dispose();
            }
            catch (Exception end) when (end is ObjectDisposedException or InvalidOperationException)
            {
                return;
            }
            catch (SocketException failure)
            {
                // One that came may have gone again; the next may have more luck.
                if (disposed) return;
                hindrance = failure.Message;
                await Task.Delay(PauseOfAccepting);
            }
            if (hindrance != null && before == null) Post(new(() => world.Log?.Invoke($"Nobody can be let in just now: {hindrance}.")));
        }
    }

    void LetIn(TcpWire wire)
    {
        var serving = clients[wire] = Serve(wire);
        _ = serving.ContinueWith(_ => clients.TryRemove(wire, out var _), TaskScheduler.Default);
    }

    async Task Serve(TcpWire wire)
    {
        await Task.Yield();
        PracticeSession? session = null;
        Post(new(() => session = world.Connect(wire)), wire.Close);
        // One piece at a time, so that a client that sends without pause takes its turn with the others.
        while (await wire.Receive() is { Length: > 0 } bytes)
            await InTurn("A client", () => session!.Receive(bytes));
        if (wire.Overflowed)
            Post(new(() => world.Log?.Invoke("A client is sent away: it does not read.")));
        Post(new(() => session?.Close()));
        wire.Dispose();
    }
}
