namespace Realm.Engine.Motion;

/// <summary>Calls to make at some moment, in order. The same method of the same object is held once.</summary>
public sealed class Callbacks
{
    readonly List<(Action Call, bool Once)> calls = [];

    public int Count => calls.Count;

    public void Add(Action call) { if (!Contains(call)) calls.Add((call, false)); }

    /// <summary>Adds a call that is made the next time only.</summary>
    public void AddOnce(Action call) { if (!Contains(call)) calls.Add((call, true)); }

    /// <summary>Makes this the only call.</summary>
    public void Set(Action call)
    {
        calls.Clear();
        calls.Add((call, false));
    }

    public bool Contains(Action call) => IndexOf(call) >= 0;

    public void Remove(Action call)
    {
        if (IndexOf(call) is var index and >= 0) calls.RemoveAt(index);
    }

    public void Clear() => calls.Clear();

    int IndexOf(Action call)
    {
        for (int i = 0; i < calls.Count; i++)
            if (calls[i].Call == call) return i;
        return -1;
    }

    /// <summary>Makes the calls that are held now; each may change the list. One that fails is logged and ends alone.</summary>
    public void Run(string source)
    {
        if (calls.Count == 0) return;
        var now = calls.ToArray();
        calls.RemoveAll(static entry => entry.Once);
        foreach (var (call, _) in now)
        {
            try { call(); }
            catch (Exception error) { Log.Exception(error, $"{source} {call.Method.DeclaringType?.Name}.{call.Method.Name}"); }
        }
    }
}
