using System.Text.Json;
using Realm.Practice.Saving;

namespace Realm.Practice;

/// <summary>
/// Keeps what outlives the world, as JSON documents by key. Changes are gathered until <see cref="Commit"/>, which writes all of
/// them or none. Made with <c>new</c> it lives in memory, and a second world on the same store is a restart.
/// </summary>
public sealed class PracticeStore
{
    static readonly JsonSerializerOptions Format = new() { IncludeFields = true };

    readonly Dictionary<string, byte[]> documents;

    /// <summary>What the file does not know yet; null for a deleted document.</summary>
    readonly Dictionary<string, byte[]?> changes = [];
    readonly ISaveFile? file;

    public PracticeStore() => documents = [];

    public PracticeStore(ISaveFile file) => (this.file, documents) = (file, file.Read());

    /// <summary>Why the last changes are not on the disk yet; null while all is well.</summary>
    public string? Trouble { get; private set; }

    /// <summary>Something was written since the last <see cref="Fold"/>.</summary>
    public bool IsUnfolded { get; private set; }

    /// <summary>Saving has begun to fail, for this reason, or works again (null).</summary>
    public event Action<string?>? TroubleChanged;

    internal IReadOnlyDictionary<string, byte[]> Documents => documents;

    /// <summary>A store in memory that holds what this one holds now.</summary>
    public PracticeStore Copy()
    {
        var copy = new PracticeStore();
        foreach (var (key, json) in documents)
            copy.documents[key] = json;
        return copy;
    }

    public bool Has(string key) => documents.ContainsKey(key);

    /// <summary>The keys that begin like this, in the order of their letters.</summary>
    public IReadOnlyList<string> Keys(string prefix = "") =>
        [.. documents.Keys.Where(key => key.StartsWith(prefix, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];

    /// <summary>A copy of what was saved under this key, or a new one.</summary>
    /// <exception cref="DamagedSaveException">What stands there is no <typeparamref name="T"/>.</exception>
    public T Load<T>(string key) where T : class, new()
    {
        if (!documents.TryGetValue(key, out var json))
            return new T();
        try
        {
            return JsonSerializer.Deserialize<T>(json, Format) ?? throw new DamagedSaveException($"\"{key}\" holds nothing");
        }
        catch (JsonException mistake)
        {
            throw new DamagedSaveException($"\"{key}\" cannot be read: {mistake.Message}", mistake);
        }
    }

    /// <summary>Notes the public properties and fields of a value as they are now. An unchanged document costs no write.</summary>
    public void Save(string key, object value)
    {
        byte[] json = JsonSerializer.SerializeToUtf8Bytes(value, value.GetType(), Format);
        if (!documents.TryGetValue(key, out var known) || !json.AsSpan().SequenceEqual(known))
            changes[key] = documents[key] = json;
    }

    public void Delete(string key)
    {
        if (documents.Remove(key))
            changes[key] = null;
    }

    /// <summary>
    /// Writes the changes in one transaction. When that fails, <see cref="Trouble"/> says why, and they wait with all later ones
    /// for <see cref="Retry"/>: a sick disk must not hold up every step.
    /// </summary>
    public void Commit()
    {
        if (Trouble == null)
            Retry();
    }

    /// <summary>Commits, also after a failure.</summary>
    public void Retry()
    {
        if (changes.Count == 0)
            return;
        // On a full disk this may make room.
        if (Trouble != null) Fold();
        string? trouble = null;
        try
        {
            file?.Write(changes);
            changes.Clear();
            IsUnfolded = file != null;
        }
        catch (IOException failure)
        {
            trouble = failure.Message;
        }
        bool turned = (trouble == null) != (Trouble == null);
        Trouble = trouble;
        if (turned)
            TroubleChanged?.Invoke(trouble);
    }

    /// <summary>To be called every minute or so, when nobody waits: should the latest changes be damaged, no more than those are lost.</summary>
    public void Fold()
    {
        try
        {
            file?.Fold();
            IsUnfolded = false;
        }
        catch (IOException)
        {
            // They are safe where they are. A disk that takes no more tells so at the next change.
        }
    }
}
