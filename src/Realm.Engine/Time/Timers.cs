namespace Realm.Engine.Time;

/// <summary>
/// One-shot and repeating calls in game time. A timer never fires inside the call that set it, even with delay 0.
/// Ids start at 1; 0 means "none" and may be cancelled without effect.
/// </summary>
public sealed class Timers
{
    sealed class Entry
    {
        public int Id;
        public double Due;
        public float Interval;
        public int Left;                // calls still to come; int.MaxValue repeats until cancelled
        public required Action Call;
        public Scope? Scope;
        public object? Owner;
        public long Order;
    }

    readonly PriorityQueue<Entry, (double Due, long Order)> queue = new();
    readonly Dictionary<int, Entry> live = [];
    readonly List<Entry> later = [];
    int sweepAt = 64;
    int lastId;
    long lastOrder;

    public int After(float seconds, Action call, Scope? scope = null) => Add(seconds, 0, 1, call, scope);

    /// <summary>Calls after <paramref name="first"/> seconds and then every <paramref name="interval"/>; count 0 or less repeats until cancelled.</summary>
    public int Repeat(float first, float interval, int count, Action call, Scope? scope = null) =>
        Add(first, interval, count <= 0 ? int.MaxValue : count, call, scope);

    int Add(float seconds, float interval, int count, Action call, Scope? scope)
    {
        var entry = new Entry
        {
            Id = ++lastId, Due = Platform.Clocks.Game + Math.Max(0, seconds), Interval = interval, Left = count,
            Call = call, Scope = scope, Owner = call.Target, Order = ++lastOrder,
        };
        live.Add(entry.Id, entry);
        queue.Enqueue(entry, (entry.Due, entry.Order));
        return entry.Id;
    }

    public bool IsPending(int id) => live.ContainsKey(id);

    /// <summary>Whether a call with this very method and target waits.</summary>
    public bool IsPending(Action call) => live.Values.Any(entry => entry.Call == call);

    /// <summary>All calls that are still to come.</summary>
    internal IEnumerable<Action> Pending => live.Values.Where(entry => entry.Scope is not { Ended: true }).Select(entry => entry.Call);

    public void Cancel(int id) => live.Remove(id);

    public void Cancel(Action call) => CancelWhere(entry => entry.Call == call);

    /// <summary>Cancels every timer whose method has this name, whomever it belongs to.</summary>
    public void Cancel(string method) => CancelWhere(entry => entry.Call.Method.Name == method);

    /// <summary>Cancels every timer whose method belongs to this object.</summary>
    public void CancelOwner(object owner) => CancelWhere(entry => ReferenceEquals(entry.Owner, owner));

    public void CancelAll() => live.Clear();

    void CancelWhere(Predicate<Entry> match)
    {
        foreach (var entry in live.Values.Where(entry => match(entry)).ToArray()) live.Remove(entry.Id);
    }

    internal void Step()
    {
        double now = Platform.Clocks.Game;
        long newest = lastOrder;
        while (queue.TryPeek(out var entry, out var key) && key.Due <= now)
        {
            queue.Dequeue();
            // What a callback adds, and a repetition that is due again already, wait for the next tick.
            if (key.Order > newest) { later.Add(entry); continue; }
            if (!live.ContainsKey(entry.Id)) continue;
            if (entry.Scope is { Ended: true }) { live.Remove(entry.Id); continue; }
            if (entry.Left != int.MaxValue) entry.Left--;
            if (entry.Left == 0) live.Remove(entry.Id);
            else
            {
                entry.Due += entry.Interval;
                entry.Order = ++lastOrder;
                queue.Enqueue(entry, (entry.Due, entry.Order));
            }
            try { entry.Call(); }
            catch (Exception error) { Log.Exception(error, $"timer {entry.Call.Method.DeclaringType?.Name}.{entry.Call.Method.Name}"); }
        }
        foreach (var entry in later) queue.Enqueue(entry, (entry.Due, entry.Order));
        later.Clear();
        if (queue.Count > sweepAt) Sweep();
    }

    /// <summary>Lets go of what was cancelled or whose scope has ended: until it is due, which may be days, it would keep a closed window alive.</summary>
    void Sweep()
    {
        CancelWhere(static entry => entry.Scope is { Ended: true });
        var kept = queue.UnorderedItems.Where(item => live.ContainsKey(item.Element.Id)).ToArray();
        queue.Clear();
        queue.EnqueueRange(kept);
        sweepAt = Math.Max(64, queue.Count * 2);
    }
}
