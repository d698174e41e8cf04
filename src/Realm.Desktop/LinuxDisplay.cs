using System.Runtime.InteropServices;

namespace Realm.Desktop;

/// <summary>
/// A connection to the display that stands while the window opens. Where it finds no display or no OpenGL, the window library takes the whole
/// program down: somebody must look before it does. And whoever has looked must stay, for a virtual display begins anew when its last client
/// leaves, and turns away who comes just then.
/// </summary>
sealed partial class LinuxDisplay : IDisposable
{
    const int Tries = 10, PauseMilliseconds = 100;

    readonly nint display;

    /// <exception cref="PlatformNotSupportedException">Says what a window lacks here.</exception>
    public LinuxDisplay()
    {
        string? name = Environment.GetEnvironmentVariable("DISPLAY");
        if (string.IsNullOrEmpty(name)) throw NoWindow("there is no display.");
        try
        {
            // Another program may have been its last client a moment ago.
            for (int tries = 1; (display = XOpenDisplay(0)) == 0 && tries < Tries; tries++) Thread.Sleep(PauseMilliseconds);
            if (display == 0) throw NoWindow($"the display {name} does not answer.");
            if (XQueryExtension(display, "GLX", out _, out _, out _) != 0) return;
        }
        catch (DllNotFoundException) { throw NoWindow("the library libX11.so.6 is missing."); }
        Dispose();
        throw NoWindow($"the display {name} has no OpenGL.");
    }

    static PlatformNotSupportedException NoWindow(string lack) => new(RaylibLog.NoWindow + lack);

    public void Dispose() => _ = XCloseDisplay(display);

    [LibraryImport("libX11.so.6")] internal static partial nint XOpenDisplay(nint name);
    [LibraryImport("libX11.so.6")] internal static partial int XCloseDisplay(nint display);
    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)] internal static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);
}
