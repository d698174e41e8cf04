using System.Collections.Concurrent;

namespace Realm.Engine.Resources;

/// <summary>
/// Work on other threads (files, pictures, sockets). Results come back on the main thread at the start of a logic frame,
/// in the order in which the work ended. With <see cref="Inline"/> the work is done inside the call, for tests.
/// </summary>
public sealed class Workers
{
    readonly ConcurrentQueue<Action> finished = new();
    readonly SemaphoreSlim free = new(Math.Clamp(Environment.ProcessorCount - 1, 1, 6));
    int pending;

    public bool Inline { get; set; }

    /// <summary>Work that has not yet handed over its result.</summary>
    public int Pending => Volatile.Read(ref pending);

    /// <summary>Runs <paramref name="work"/> elsewhere, then one of the two callbacks on the main thread.</summary>
    public void Run<T>(string name, Func<T> work, Action<T> done, Action<Exception>? failed = null)
    {
        Interlocked.Increment(ref pending);
        if (Inline) { Work(); return; }
        ThreadPool.UnsafeQueueUserWorkItem(_ =>
        {
            free.Wait();
            try { Work(); }
            finally { free.Release(); }
        }, null);

        void Work()
        {
            Action handOver;
            try
            {
                var result = work();
                handOver = () => done(result);
            }
            catch (Exception error)
            {
                handOver = () =>
                {
                    if (failed != null) failed(error);
                    else Log.Exception(error, $"work {name}");
                };
            }
            finished.Enqueue(handOver);
        }
    }

    /// <summary>Puts a call from any thread into the next logic frame.</summary>
    public void Post(Action call)
    {
        Interlocked.Increment(ref pending);
        finished.Enqueue(call);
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
