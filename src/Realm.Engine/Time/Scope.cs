using System.Collections;

namespace Realm.Engine.Time;

/// <summary>
/// What timers and tasks belong to: the application, a session, a map, a window. Ending a scope ends them and
/// those of its inner scopes, and nothing else.
/// </summary>
public sealed class Scope(string name, Scope? outer = null)
{
    public string Name { get; } = name;
    public Scope? Outer { get; } = outer;

    /// <summary>One that has ended, for who asks after the end.</summary>
    public static readonly Scope Over = new("over") { IsOver = true };

    /// <summary>It ended by itself, and not because the outer one did.</summary>
    internal bool IsOver { get; private set; }

    public bool Ended => IsOver || Outer is { Ended: true };

    public void End() => IsOver = true;

    // ---- what belongs to it

    public int After(float seconds, Action call) => Platform.Timers.After(seconds, call, this);

    /// <inheritdoc cref="Timers.Repeat"/>
    public int Repeat(float first, float interval, int count, Action call) => Platform.Timers.Repeat(first, interval, count, call, this);

    public TaskHandle Start(IEnumerator routine) => Platform.Tasks.Start(routine, this);

    /// <summary>The same call, which does nothing once the scope has ended: for what somebody else runs, such as the answer to a request.</summary>
    public Action Guard(Action call) => () =>
    {
        if (!Ended) call();
    };

    /// <inheritdoc cref="Guard(Action)"/>
    public Action<T> Guard<T>(Action<T> call) => value =>
    {
        if (!Ended) call(value);
    };

    public override string ToString() => Name;
}
