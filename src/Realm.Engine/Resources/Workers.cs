using System.Collections.Concurrent;

namespace Realm.Engine.Resources;

/// <summary>
/// Work on other threads (files, pictures, sockets). Results come back on the main thread at the start of a logic frame,
/// in the order in which the work ended. With <see cref="Inline"/> the work is done inside the call, for tests.
/// </summary>
public sealed class Workers
{
    static readonly int mostThreads = Math.Clamp(Environment.ProcessorCount - 1, 1, 6);

    readonly ConcurrentQueue<Action> finished = new();
    readonly Queue<Action> waiting = new();
    int threads, pending;

    public bool Inline { get; set; }

    /// <summary>Work that has not yet handed over its result.</summary>
    public int Pending => Volatile.Read(ref pending);

    /// <summary>Runs <paramref name="work"/> elsewhere, then one of the two callbacks on the main thread.</summary>
    public void Run<T>(string name, Func<T> work, Action<T> done, Action<Exception>? failed = null)
    {
        Interlocked.Increment(ref pending);
        if (Inline) Work();
        else Start(Work);

        void Work()
        {
            try { HandOver(work(), done); }
            catch (Exception error) { HandOver(name, error, failed); }
        }
    }

    /// <summary>The same for work that mostly waits, for a server say: it keeps no thread from others.</summary>
    public void Run<T>(string name, Func<Task<T>> work, Action<T> done, Action<Exception>? failed = null)
    {
        Interlocked.Increment(ref pending);
        var task = Work();
        if (Inline) task.GetAwaiter().GetResult();

        async Task Work()
        {
            try { HandOver(await work().ConfigureAwait(false), done); }
            catch (Exception error) { HandOver(name, error, failed); }
        }
    }

    void HandOver<T>(T result, Action<T> done) => finished.Enqueue(() => done(result));

    void HandOver(string name, Exception error, Action<Exception>? failed) => finished.Enqueue(() =>
    {
        if (failed != null) failed(error);
        else Log.Exception(error, $"work {name}");
    });

    /// <summary>Work that finds all threads busy waits in line, not in a thread: others need those, too.</summary>
    void Start(Action work)
    {
        lock (waiting)
        {
            if (threads == mostThreads) { waiting.Enqueue(work); return; }
            threads++;
        }
        ThreadPool.UnsafeQueueUserWorkItem(_ =>
        {
            for (Action? next = work; next != null;)
            {
                next();
                lock (waiting)
                    if (!waiting.TryDequeue(out next)) threads--;
            }
        }, null);
    }

    internal void Step()
    {
        // What a callback starts is handed over in a later frame, also when the work is done inline.
        for (int count = finished.Count; count > 0 && finished.TryDequeue(out var call); count--)
        {
            Interlocked.Decrement(ref pending);
            try { call(); }
            catch (Exception error) { Log.Exception(error, $"result for {call.Method.DeclaringType?.Name}"); }
        }
    }
}
