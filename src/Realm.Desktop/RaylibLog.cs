using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Realm.Engine.Diagnostics;

namespace Realm.Desktop;

/// <summary>Brings the warnings of the window library into the program's log.</summary>
static unsafe class RaylibLog
{
    public const string NoWindow = "No window could be opened: ";

    const int Failed = 1;
    /// <summary>Errors by which the window library says that the driver has no such OpenGL.</summary>
    static readonly string[] oldDriver = ["65542", "65543", "65545"];
    static readonly string[] failures = ["Failed to initialize", "Failed to create", "Failed to open"];

    /// <summary>The window is being made. When that fails the library goes on without one, and crashes: the program ends before that.</summary>
    public static bool IsOpening { get; set; }

    static readonly List<string> kept = [];
    static bool keeping;

    public static void Connect()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Info);
        Raylib.SetTraceLogCallback(&Write);
    }

    /// <summary>Everything that it says while something runs, instead of logging it.</summary>
    public static string[] Listen(Action action)
    {
        lock (kept) { kept.Clear(); keeping = true; }
        try { action(); }
        finally { lock (kept) keeping = false; }
        lock (kept) return [.. kept];
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* text, sbyte* args)
    {
        try
        {
            string message = Logging.GetLogMessage((nint)text, (nint)args);
            lock (kept)
                if (keeping) { kept.Add(message); return; }
            if (level < (int)TraceLogLevel.Warning) return;
            Log.Warning(message);
            if (IsOpening && message.StartsWith("GLFW", StringComparison.Ordinal)) EndWithoutWindow(message);
        }
        catch (Exception) { /* nothing may leave a call that comes from outside, and there is nobody left to tell */ }
    }

    static void EndWithoutWindow(string message)
    {
        string? lack = oldDriver.Any(message.Contains) ? "the graphics driver has no OpenGL 3.3." : failures.Any(message.Contains) ? message : null;
        if (lack == null) return;
        Console.Error.WriteLine($"realm: {NoWindow}{lack}");
        Environment.Exit(Failed);
    }
}
