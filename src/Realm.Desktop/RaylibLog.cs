using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Realm.Engine.Diagnostics;

namespace Realm.Desktop;

/// <summary>Brings the warnings of the window library into the program's log.</summary>
static unsafe class RaylibLog
{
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
            if (level >= (int)TraceLogLevel.Warning) Log.Warning(message);
        }
        catch (Exception) { /* nothing may leave a call that comes from outside, and there is nobody left to tell */ }
    }
}
