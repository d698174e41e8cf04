using System.Runtime.InteropServices;

namespace Realm.Desktop;

/// <summary>Where it finds no display or no OpenGL, the window library takes the whole program down: somebody must look before it does.</summary>
static partial class LinuxDisplay
{
    /// <summary>What a window lacks here, as a sentence; none if nothing.</summary>
    public static string? Lack()
    {
        string? name = Environment.GetEnvironmentVariable("DISPLAY");
        if (string.IsNullOrEmpty(name)) return "there is no display.";
        try
        {
            nint display = XOpenDisplay(0);
            if (display == 0) return $"the display {name} does not answer.";
            bool draws = XQueryExtension(display, "GLX", out _, out _, out _) != 0;
            XCloseDisplay(display);
            return draws ? null : $"the display {name} has no OpenGL.";
        }
        catch (DllNotFoundException) { return "the library libX11.so.6 is missing."; }
    }

    [LibraryImport("libX11.so.6")] internal static partial nint XOpenDisplay(nint name);
    [LibraryImport("libX11.so.6")] internal static partial int XCloseDisplay(nint display);
    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)] internal static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);
}
