using Realm.Engine.Packages;

namespace Realm.Engine.Resources;

/// <summary>A package on its way. Everyone who asked for the same address while it was waiting or running shares it.</summary>
public sealed class PackageLoad(string address) : IWait
{
    public string Address { get; } = address;
    public int Priority { get; internal set; }
    public bool Done { get; internal set; }
    /// <summary>Nothing until it is done, and nothing after a failure.</summary>
    public Package? Package { get; internal set; }
    /// <summary>Why there is no package; it stands in the log too.</summary>
    public string? Error { get; internal set; }
    internal long Order;
}

/// <summary>
/// Opens packages on other threads: the highest priority first, then the oldest request; one start a frame and a few at a
/// time, so that a long queue does not stop the game.
/// </summary>
public sealed class PackageLoads
{
    readonly List<PackageLoad> waiting = [];
    readonly Dictionary<string, PackageLoad> byKey = [];
    long lastOrder;
    int running;

    public int MostAtOnce { get; set; } = 4;
    public int WaitingCount => waiting.Count;

    /// <summary>The load of this package; a higher priority moves one that waits to the front.</summary>
    public PackageLoad Load(string address, int priority = 0)
    {
        string key = PackageFiles.Key(address);
        if (!byKey.TryGetValue(key, out var load))
        {
            byKey[key] = load = new PackageLoad(key) { Priority = priority, Order = ++lastOrder };
            waiting.Add(load);
        }
        load.Priority = Math.Max(load.Priority, priority);
        return load;
    }

    internal void Step()
    {
        if (waiting.Count == 0 || running >= MostAtOnce) return;
        var next = waiting[0];
        foreach (var load in waiting)
            if (load.Priority > next.Priority || load.Priority == next.Priority && load.Order < next.Order) next = load;
        Begin(next);
    }

    // Apart from the step, which would otherwise make the closure in every frame.
    void Begin(PackageLoad next)
    {
        waiting.Remove(next);
        running++;
        var files = Platform.Folders.Packages;
        Platform.Workers.Run($"load {next.Address}", () => files.Open(next.Address), package => End(next, package, null), error => End(next, null, error));
    }

    void End(PackageLoad load, Package? package, Exception? error)
    {
        running--;
        byKey.Remove(load.Address);
        load.Package = package;
        load.Error = error?.Message;
        load.Done = true;
        if (error != null) Log.Error(error.Message);
    }
}
