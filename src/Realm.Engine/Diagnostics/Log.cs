namespace Realm.Engine.Diagnostics;

public enum LogKind { Info, Warning, Error, Assert, Exception }

/// <summary>The one log of the program. Observers get every entry on the thread that wrote it.</summary>
public static class Log
{
    /// <summary>Called with message, stack trace (empty for information and warnings) and kind.</summary>
    public static event Action<string, string, LogKind>? Written;

    public static void Info(string message) => Write(message, "", LogKind.Info);
    public static void Warning(string message) => Write(message, "", LogKind.Warning);
    public static void Error(string message) => Write(message, Environment.StackTrace, LogKind.Error);

    static readonly Dictionary<string, int> failures = [];

    /// <summary>
    /// A failure that ended one step, timer, task or handler, named by its source; the program goes on. One that comes back, as in
    /// every frame, is written the first, tenth, hundredth … time, so that it does not bury its cause.
    /// </summary>
    public static void Exception(Exception error, string source)
    {
        string message = $"{source}: {error.GetType().Name}: {error.Message}", trace = error.StackTrace ?? "";
        int times, ten = 1;
        lock (failures)
        {
            if (failures.Count > 1000) failures.Clear();
            times = ++System.Runtime.InteropServices.CollectionsMarshal.GetValueRefOrAddDefault(failures, message + trace.Split('\n', 2)[0], out _);
        }
        while (ten < times) ten *= 10;
        if (times == ten) Write(times == 1 ? message : $"{message} ({times} times)", trace, LogKind.Exception);
    }

    /// <summary>Every failure counts as new again.</summary>
    internal static void Forget()
    {
        lock (failures) failures.Clear();
    }

    static void Write(string message, string trace, LogKind kind) => Written?.Invoke(message, trace, kind);
}
