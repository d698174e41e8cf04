namespace Realm.Engine.Time;

/// <summary>
/// What timers and tasks belong to: the application, a session, a map, a window. Ending a scope ends them and
/// those of its inner scopes, and nothing else.
/// </summary>
public sealed class Scope(string name, Scope? outer = null)
{
    public string Name { get; } = name;
    public Scope? Outer { get; } = outer;
    bool ended;

    public bool Ended => ended || Outer is { Ended: true };

    public void End() => ended = true;

    public override string ToString() => Name;
}
