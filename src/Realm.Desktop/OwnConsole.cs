using System.Runtime.InteropServices;

namespace Realm.Desktop;

/// <summary>
/// Windows gives a program that writes to a terminal one of its own when it is started by a click. Beside the game it is an empty window, and whoever
/// closes it ends the game.
/// </summary>
public static partial class OwnConsole
{
    /// <summary>Puts away a console that was made for this program alone. A terminal from which it was started stays.</summary>
    public static void PutAway()
    {
        // It counts who shares the console, though there is room for one only.
        if (!OperatingSystem.IsWindows() || GetConsoleProcessList(out _, 1) != 1) return;
        // The handles of both end with the console, and the next file that is opened may get the same number.
        if (!Console.IsOutputRedirected) Console.SetOut(TextWriter.Null);
        if (!Console.IsErrorRedirected) Console.SetError(TextWriter.Null);
        _ = FreeConsole();
    }

    [LibraryImport("kernel32.dll")] private static partial uint GetConsoleProcessList(out uint process, uint room);
    [LibraryImport("kernel32.dll")] private static partial int FreeConsole();
}
