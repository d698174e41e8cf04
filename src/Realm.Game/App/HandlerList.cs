namespace Realm.Game.App;

/// <summary>
/// Subscribers in the order of subscription, each at most once: one that subscribes again moves to the end.
/// Every change makes a new array, so whoever walks <see cref="All"/> keeps the state of that moment and a
/// notification allocates nothing.
/// </summary>
public sealed class HandlerList<T> where T : Delegate
{
    public T[] All { get; private set; } = [];

    public void Add(T handler) => All = [.. Without(handler), handler];

    public void Remove(T handler) => All = Without(handler);

    T[] Without(T handler)
    {
        int at = Array.IndexOf(All, handler);
        return at < 0 ? All : [.. All.AsSpan(0, at), .. All.AsSpan(at + 1)];
    }
}
