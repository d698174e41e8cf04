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

/// <summary>A running routine. Can itself be yielded, to wait for its end.</summary>
public sealed class TaskHandle : IWait
{
    readonly Stack<IEnumerator> routines = new();
    IWait? waiting;
    bool moving;
    internal int LastFrame = -1;

    internal TaskHandle(IEnumerator routine, Scope? scope)
    {
        routines.Push(routine);
        Scope = scope;
        // An iterator's class is named "<Method>d__5" inside the class of its method.
        var type = Routine = routine.GetType();
        string name = type.Name;
        int end = name.IndexOf('>');
        Name = type.DeclaringType != null && name.StartsWith('<') && end > 1 ? $"{type.DeclaringType.Name}.{name[1..end]}" : name;
    }

    public string Name { get; }
    internal Type Routine { get; }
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
        TellFinished(true);
    }

    void End()
    {
        Done = true;
        // One that stops itself is still in the middle of a step; it is closed when that returns.
        if (moving) return;
        while (routines.TryPop(out var routine)) Close(routine);
    }

    void Close(IEnumerator routine)
    {
        try { (routine as IDisposable)?.Dispose(); }
        catch (Exception error) { Log.Exception(error, $"end of task {Name}"); }
    }

    void TellFinished(bool stopped)
    {
        if (Finished is not { } finished) return;
        foreach (var handler in Delegate.EnumerateInvocationList(finished))
        {
            try { handler(stopped); }
            catch (Exception error) { Log.Exception(error, $"finish of task {Name}"); }
        }
    }

    /// <summary>Another task decides when this one goes on.</summary>
    internal bool WaitsForTask => waiting is TaskHandle;

    /// <summary>Runs up to the next wait that is not over. Answers whether anything moved.</summary>
    internal bool Advance()
    {
        if (Done) return false;
        if (Scope is { Ended: true }) { Stop(); return true; }
        if (Paused) return false;
        try
        {
            if (waiting is { Done: false }) return false;
            waiting = null;
            while (!Done && routines.TryPeek(out var routine))
            {
                bool more;
                moving = true;
                try { more = routine.MoveNext(); }
                finally { moving = false; }
                if (Done) { End(); return true; }
                if (!more)
                {
                    // The caller goes on in the frame in which the inner routine ends.
                    Close(routines.Pop());
                    continue;
                }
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
        End();
        TellFinished(false);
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
    internal IReadOnlyList<TaskHandle> Running => running;

    public TaskHandle Start(IEnumerator routine, Scope? scope = null)
    {
        var task = new TaskHandle(routine, scope) { LastFrame = Platform.Clocks.FrameCount };
        task.Advance();
        if (!task.Done) running.Add(task);
        return task;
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
                if (running[i].WaitsForTask && running[i].LastFrame != frame) moved |= Advance(running[i], frame);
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
