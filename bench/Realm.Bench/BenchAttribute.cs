namespace Realm.Bench;

/// <summary>
/// Marks a static method as a measurement, which is then found by itself. It returns (double Milliseconds, long Bytes), to be held against
/// the budgets; or it prints its own lines and returns false where they are over. It may take the words that follow its name,
/// as a string array.
/// Each runs in a process of its own, so it may start the game as it likes: <see cref="Town.Enter"/>, <see cref="Windows.Stage"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class BenchAttribute(string name, string what) : Attribute
{
    public string Name => name;
    public string What => what;
    public double Milliseconds { get; init; }
    /// <summary>0 = any.</summary>
    public int Kilobytes { get; init; }
    /// <summary>It needs a display, or has no budget.</summary>
    public bool OnlyByName { get; init; }
}
