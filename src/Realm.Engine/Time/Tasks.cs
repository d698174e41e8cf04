using System.Collections;

namespace Realm.Engine.Time;

/// <summary>What a resumable routine can yield to be resumed later than on the next frame.</summary>
public interface IWait
{
    bool Done { get; }
}

/// <summary>Waits for seconds of game time.</summary>
public sealed class WaitSeconds(float seconds) : IWait
{
    readonly double until = Platform.Clocks.Game + seconds;
    public bool Done => Platform.Clocks.Game >= until;
}

/// <summary>Waits until a condition holds, tested once a frame.</summary>
public sealed class WaitUntil(Func<bool> condition) : IWait
{
    public bool Done => condition();
}

/// <summary>A running routine. Can itself be yielded, to wait for its end.</summary>
public sealed class TaskHandle : IWait
{
    readonly Stack<IEnumerator> routines = new();
    IWait? waiting;
    internal int LastFrame = -1;

    internal TaskHandle(IEnumerator routine, Scope? scope)
    {
        routines.Push(routine);
        Scope = scope;
        Name = routine.GetType().Name;
    }

    public string Name { get; }
    public Scope? Scope { get; }
    public bool Done { get; private set; }
    public bool Paused { get; set; }

    /// <summary>Whether it was stopped or failed instead of running to its end.</summary>
    public bool Broken { get; private set; }

    /// <summary>Called once, when the routine ended by itself (false) or was stopped (true). Not called after a failure.</summary>
    public event Action<bool>? Finished;

    public void Stop()
    {
        if (Done) return;
        Broken = true;
        End();
        Finished?.Invoke(true);
    }

    void End()
    {
        Done = true;
        while (routines.TryPop(out var routine)) (routine as IDisposable)?.Dispose();
    }

    /// <summary>Runs up to the next wait that is not over. Answers whether anything moved.</summary>
    internal bool Advance()
    {
        if (Done || Paused) return false;
        if (Scope is { Ended: true }) { Stop(); return true; }
        if (waiting != null)
        {
            if (!waiting.Done) return false;
            waiting = null;
        }
        try
        {
            while (!Done && routines.TryPeek(out var routine))
            {
                if (!routine.MoveNext())
                {
                    // The caller goes on in the frame in which the inner routine ends.
                    if (Done) return true;
                    (routines.Pop() as IDisposable)?.Dispose();
                    continue;
                }
                if (Done) return true;
                switch (routine.Current)
                {
                    case IEnumerator inner: routines.Push(inner); continue;
                    case IWait { Done: true } over when over is TaskHandle: continue;
                    case IWait wait: waiting = wait; return true;
                    default: return true;
                }
            }
        }
        catch (Exception error)
        {
            Broken = true;
            End();
            Log.Exception(error, $"task {Name}");
            return true;
        }
        if (Done) return true;
        End();
        Finished?.Invoke(false);
        return true;
    }
}

/// <summary>
/// Resumable routines on the main thread. Starting one runs it up to its first wait, then it goes on once a frame;
/// one that waits for a request, a load or another routine goes on in the frame in which that ends.
/// </summary>
public sealed class Tasks
{
    readonly List<TaskHandle> running = [];

    public int Count => running.Count;

    public TaskHandle Start(IEnumerator routine, Scope? scope = null)
    {
        var task = new TaskHandle(routine, scope) { LastFrame = Platform.Clocks.FrameCount };
        task.Advance();
        if (!task.Done) running.Add(task);
        return task;
    }

    public void StopScope(Scope scope)
    {
        foreach (var task in running.ToArray())
            if (task.Scope == scope) task.Stop();
    }

    internal void Step()
    {
        int frame = Platform.Clocks.FrameCount;
        int count = running.Count;          // what starts now has already run its first step
        for (int i = 0; i < count; i++) Advance(running[i], frame);
        // A routine that waits for one further down the list still goes on in this frame.
        bool moved = true;
        while (moved)
        {
            moved = false;
            for (int i = 0; i < count; i++)
                if (running[i].LastFrame != frame) moved |= Advance(running[i], frame);
        }
        running.RemoveAll(task => task.Done);
    }

    static bool Advance(TaskHandle task, int frame)
    {
        if (task.LastFrame == frame || !task.Advance()) return false;
        task.LastFrame = frame;
        return true;
    }
}
