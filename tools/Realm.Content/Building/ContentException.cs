namespace Realm.Content.Building;

/// <summary>A fault in authored content. It stops the build and shows as an error with file and line.</summary>
public sealed class ContentException(string file, int line, string message) : Exception(message)
{
    public string File { get; } = file;
    public int Line { get; } = line;

    /// <summary>In the form that build tools and editors turn into a link.</summary>
    public override string ToString() => Line > 0 ? $"{File}({Line}): error RC1: {Message}" : $"{File}: error RC1: {Message}";

    /// <summary>Does a step for each item and reports all faults at once: an author mends a table in one go.</summary>
    public static void ThrowAll<T>(IEnumerable<T> items, Action<T> step)
    {
        var faults = new List<ContentException>();
        foreach (var item in items)
        {
            try { step(item); }
            catch (ContentException fault) { faults.Add(fault); }
        }
        if (faults.Count > 0) throw new AggregateException(faults);
    }
}
