using System.Collections;

namespace Realm.Game.App;

/// <summary>Something that begins and tells when it has ended.</summary>
public interface IPlay
{
    void Begin();
    List<Action> OnEnd { get; }
}

/// <summary>A routine that can be started later, paused, resumed and stopped.</summary>
public sealed class CoroutineTask : IPlay
{
    public delegate void FinishedHandler(bool manual);

    readonly IEnumerator routine;
    bool paused;

    public CoroutineTask(IEnumerator c, bool autoStart)
    {
        routine = c;
        if (autoStart) Start();
    }

    /// <summary>Raised once: false when the routine ended by itself, true when it was stopped. Not after a failure.</summary>
    public event FinishedHandler? Finished;

    /// <summary>Called after <see cref="Finished"/>.</summary>
    public List<Action> OnEnd { get; } = [];

    public bool Started { get; private set; }

    /// <summary>From the start until the routine ended or was stopped; a routine that failed still reads as running.</summary>
    public bool Running { get; private set; }

    public bool Paused => paused;
    public TaskHandle? Routine { get; private set; }

    public void Begin() => Start();

    public void Start()
    {
        if (Started) return;
        Started = Running = true;
        Routine = Platform.Tasks.Start(Run());
        Routine.Paused = paused;
        // It may have stopped itself in its first step, before the handle existed.
        if (!Running) Routine.Stop();
    }

    IEnumerator Run()
    {
        while (paused) yield return null;
        yield return routine;
        if (Running) TaskFinished(false);
    }

    public void Stop()
    {
        if (!Running) return;
        Routine?.Stop();
        TaskFinished(true);
    }

    public void Pause() => SetPaused(true);

    public void Unpause() => SetPaused(false);

    void SetPaused(bool value)
    {
        paused = value;
        Routine?.Paused = value;
    }

    void TaskFinished(bool manual)
    {
        Running = false;
        Finished?.Invoke(manual);
        foreach (var callback in OnEnd.ToArray()) callback();
    }
}
