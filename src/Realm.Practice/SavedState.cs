using System.Reflection;

namespace Realm.Practice;

/// <summary>
/// The objects that outlive the world. Whoever asks for one may change it, so each that was asked for during a step is handed to
/// the store at the end of that step.
/// </summary>
sealed class SavedState(PracticeStore store)
{
    readonly Dictionary<(string Owner, Type Type), Document> documents = [];
    readonly HashSet<Document> asked = [];

    sealed class Document(string key, object value)
    {
        public string Key => key;
        public object Value => value;
    }

    /// <param name="owner">The beginning of its key; the name of the type is the rest.</param>
    public T Get<T>(string owner) where T : class, new()
    {
        if (!documents.TryGetValue((owner, typeof(T)), out var document))
        {
            string key = owner + NameOf(typeof(T));
            documents[(owner, typeof(T))] = document = new(key, store.Load<T>(key));
        }
        asked.Add(document);
        return (T)document.Value;
    }

    public void Delete(string owner)
    {
        foreach (var (key, document) in documents)
            if (key.Owner == owner && documents.Remove(key)) asked.Remove(document);
        foreach (string key in store.Keys(owner)) store.Delete(key);
    }

    /// <summary>Has the next commit look at everything, as if a step had asked for it.</summary>
    public void AskForAll() => asked.UnionWith(documents.Values);

    public void Commit()
    {
        try
        {
            foreach (var document in asked) store.Save(document.Key, document.Value);
        }
        finally
        {
            asked.Clear();      // one that cannot be written must not stop all later steps
        }
        store.Commit();
    }

    /// <summary>Reads all that is saved once: only at the start is there a way back to a copy.</summary>
    /// <exception cref="DamagedSaveException">A document does not fit its class.</exception>
    public void Check(params string[] owners)
    {
        var frames = new[] { typeof(Daily<>), typeof(PerRun<>) }.ToDictionary(frame => frame.Name.Split('`')[0]);
        var keys = owners.SelectMany(store.Keys).ToList();
        if (keys.Count == 0) return;
        var types = typeof(SavedState).Assembly.GetTypes().Where(type => type is { IsClass: true, IsGenericType: false }).ToLookup(NameOf);
        var load = typeof(PracticeStore).GetMethod(nameof(store.Load))!;
        foreach (string key in keys)
        {
            string name = key[(key.LastIndexOf('/') + 1)..];
            var frame = frames.GetValueOrDefault(name.Split('.')[0]);
            foreach (var type in types[frame != null ? name[(name.IndexOf('.') + 1)..] : name])
                load.MakeGenericMethod(frame?.MakeGenericType(type) ?? type)
                    .Invoke(store, BindingFlags.DoNotWrapExceptions, null, [key], null);
        }
    }

    /// <summary>"Character", "Titles.Owned", "Daily.Shop.Bought": without namespaces, so that a feature may move.</summary>
    static string NameOf(Type type) =>
        type.IsGenericType ? $"{type.Name.Split('`')[0]}.{string.Join('.', type.GenericTypeArguments.Select(NameOf))}"
        : type.DeclaringType is { } outer ? $"{NameOf(outer)}.{type.Name}"
        : type.Name;
}

/// <summary>State that is good for one day.</summary>
sealed class Daily<T> where T : class, new()
{
    public int Day { get; set; }
    public T Value { get; set; } = new();

    public T Of(PracticeWorld world)
    {
        if (world.IsOver(Day)) (Day, Value) = (world.Day, new());
        return Value;
    }
}

/// <summary>
/// State that is good for one run of an event, by the event's name. The last few runs stay: where the machine's date is put back, a run
/// comes again, and what was claimed in it is still claimed.
/// </summary>
sealed class PerRun<T> where T : class, new()
{
    const int Remembered = 4;

    public sealed class Kept
    {
        public uint Run { get; set; }
        public T Value { get; set; } = new();
    }

    /// <summary>The one that was last asked for stands last.</summary>
    public SortedDictionary<string, List<Kept>> Runs { get; set; } = [];

    public uint Last(string name) => Runs.GetValueOrDefault(name) is [.., var last] ? last.Run : 0;

    public T In(string name, uint run)
    {
        if (!Runs.TryGetValue(name, out var all)) Runs[name] = all = [];
        var kept = all.Find(one => one.Run == run) ?? new() { Run = run };
        if (all is [.., var last] && last == kept) return kept.Value;
        all.Remove(kept);
        all.Add(kept);
        if (all.Count > Remembered) all.RemoveAt(0);
        return kept.Value;
    }
}
