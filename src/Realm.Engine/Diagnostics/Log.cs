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

    /// <summary>A failure that ended one step, timer, task or handler, named by its source; the program goes on.</summary>
    public static void Exception(Exception error, string source) =>
        Write($"{source}: {error.GetType().Name}: {error.Message}", error.StackTrace ?? "", LogKind.Exception);

    static void Write(string message, string trace, LogKind kind) => Written?.Invoke(message, trace, kind);
}
