using System.Text.Json;

namespace Realm.Practice;

/// <summary>Keeps what outlives the world, one readable file for each feature; without a folder it forgets everything.</summary>
public sealed class PracticeStore(string? folder)
{
    static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };

    /// <summary>What was saved under this name, or a new one. A file that cannot be read is set aside, never overwritten.</summary>
    public T Load<T>(string name, Action<string>? log = null) where T : class, new()
    {
        if (folder == null || !File.Exists(PathOf(name)))
            return new T();
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllBytes(PathOf(name))) ?? new T();
        }
        catch (JsonException mistake)
        {
            string aside = $"{PathOf(name)}.{DateTime.UtcNow:yyyyMMddHHmmss}.broken";
            File.Move(PathOf(name), aside);
            log?.Invoke($"{PathOf(name)} cannot be read and is now {aside}: {mistake.Message}");
            return new T();
        }
    }

    public void Save<T>(string name, T value)
    {
        if (folder == null)
            return;
        Directory.CreateDirectory(folder);
        // Written beside the old file and then put in its place: a crash leaves one of the two whole.
        string next = PathOf(name) + ".new";
        using (var file = File.Create(next))
        {
            JsonSerializer.Serialize(file, value, Readable);
            file.Flush(flushToDisk: true);
        }
        File.Move(next, PathOf(name), overwrite: true);
    }

    string PathOf(string name) => Path.Combine(folder!, name + ".json");
}
