using System.Runtime.InteropServices;
using static Realm.Desktop.LinuxDisplay;

namespace Realm.Desktop;

/// <summary>
/// The window library knows only whether a mouse button is down at the moment of a poll: a click that begins and ends in
/// between is lost, which a touchpad or a slow machine brings about every day. On Linux the display server is asked as well, and
/// presses that nobody saw are handed in afterwards.
/// </summary>
sealed unsafe partial class QuickClicks : IDisposable
{
    const int GenericEvent = 35, RawButtonPress = 15, AllMasterDevices = 1;

    readonly nint display;
    readonly int extension;
    /// <summary>Presses that the display server told of but no poll has seen, by button, and as they stood at the last poll.</summary>
    readonly int[] missing = new int[3], before = new int[3];

    QuickClicks(nint display, int extension) => (this.display, this.extension) = (display, extension);

    /// <summary>None where there is no such display server.</summary>
    public static QuickClicks? Open()
    {
        if (!OperatingSystem.IsLinux()) return null;
        try
        {
            nint display = XOpenDisplay(0);
            if (display == 0) return null;
            if (XQueryExtension(display, "XInputExtension", out int extension, out _, out _) != 0)
            {
                byte* wanted = stackalloc byte[4];
                *(int*)wanted = 0;
                wanted[RawButtonPress >> 3] |= 1 << (RawButtonPress & 7);
                var mask = new EventMask { Device = AllMasterDevices, Length = 4, Mask = wanted };
                if (XISelectEvents(display, XDefaultRootWindow(display), &mask, 1) == 0)
                {
                    XFlush(display);
                    return new(display, extension);
                }
            }
            XCloseDisplay(display);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { /* then clicks must last until a poll */ }
        return null;
    }

    /// <summary>A poll saw this button go down.</summary>
    public void Seen(int button) => missing[button]--;

    /// <summary>Reads what the display server tells. Called at each poll after <see cref="Seen"/>.</summary>
    public void Poll(bool pointerIsOurs)
    {
        byte* message = stackalloc byte[192];
        missing.CopyTo(before, 0);
        while (XPending(display) > 0)
        {
            XNextEvent(display, message);
            var cookie = (Cookie*)message;
            if (cookie->Type != GenericEvent || cookie->Extension != extension || XGetEventData(display, cookie) == 0) continue;
            int button = ((RawEvent*)cookie->Data)->Detail switch { 1 => 0, 3 => 1, 2 => 2, _ => -1 };
            if (cookie->Kind == RawButtonPress && button >= 0 && pointerIsOurs) missing[button]++;
            XFreeEventData(display, cookie);
        }
    }

    /// <summary>Whether a click of this button was over before anybody saw it. Both sides may differ by one poll, so it waits for one.</summary>
    public bool Take(int button, bool isDown)
    {
        if (missing[button] < 0 && !isDown) missing[button] = 0;
        if (isDown || before[button] <= 0 || missing[button] <= 0) return false;
        missing[button]--;
        before[button]--;
        return true;
    }

    public void Dispose() => XCloseDisplay(display);

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask { public int Device, Length; public byte* Mask; }

    [StructLayout(LayoutKind.Sequential)]
    struct Cookie { public int Type; public nuint Serial; public int Sent; public nint Display; public int Extension, Kind; public uint Number; public void* Data; }

    [StructLayout(LayoutKind.Sequential)]
    struct RawEvent { public int Type; public nuint Serial; public int Sent; public nint Display; public int Extension, Kind; public nuint Time; public int Device, Source, Detail; }

    [LibraryImport("libX11.so.6")] private static partial nuint XDefaultRootWindow(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XFlush(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XPending(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XNextEvent(nint display, byte* message);
    [LibraryImport("libX11.so.6")] private static partial int XGetEventData(nint display, Cookie* cookie);
    [LibraryImport("libX11.so.6")] private static partial void XFreeEventData(nint display, Cookie* cookie);
    [LibraryImport("libXi.so.6")] private static partial int XISelectEvents(nint display, nuint window, EventMask* masks, int count);
}
