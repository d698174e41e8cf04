using System.Runtime.InteropServices;

namespace Realm.Desktop.Drawing;

/// <summary>Help for machines on which the processor draws.</summary>
static partial class SoftwareDrawing
{
    const int TrimThreshold = -1, TopPad = -2, MapThreshold = -3;

    /// <summary>
    /// The software driver asks for large pieces of memory at every draw call and gives them back at once. Linux then takes the
    /// pages away and clears new ones each time, which costs more than the drawing; so the process keeps what it had. Textures and unpacked
    /// pictures are larger than that: each thread would keep the room of its largest one for ever.
    /// </summary>
    /// <param name="large">Also the room of large pictures: whoever shows hundreds of windows in a row asks for it again at once.</param>
    public static void KeepMemory(bool large)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(TrimThreshold, 1 << 30);
            SetOption(TopPad, 64 << 20);
            SetOption(MapThreshold, large ? 32 << 20 : 4 << 20);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { /* another C library, which has no such option */ }
    }

    /// <summary>Lets go what was kept and is not in use: once for each scene that costs nothing.</summary>
    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { Trim(0); }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { /* as above */ }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint pad);
}
