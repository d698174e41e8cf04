namespace Realm.Engine.Packages;

/// <summary>What many assets contain alike is kept once, for as long as one of them is in use. On any thread.</summary>
sealed class Common<T> where T : class
{
    public delegate T Reader(ReadOnlySpan<byte> bytes);

    const int Fewest = 1000;

    readonly Dictionary<(ulong Sum, int Length), WeakReference<T>> known = [];
    int most = Fewest;

    /// <summary>Reads it only when nobody has it.</summary>
    public T Get(ReadOnlySpan<byte> bytes, Reader read)
    {
        var key = (Package.Checksum(bytes), bytes.Length);
        lock (known)
            if (known.TryGetValue(key, out var place) && place.TryGetTarget(out var found)) return found;
        var made = read(bytes);
        lock (known)
        {
            known[key] = new(made);
            if (known.Count > most) ForgetUnused();
        }
        return made;
    }

    void ForgetUnused()
    {
        foreach (var (key, place) in known)
            if (!place.TryGetTarget(out _)) known.Remove(key);
        most = Math.Max(Fewest, known.Count * 2);
    }
}
