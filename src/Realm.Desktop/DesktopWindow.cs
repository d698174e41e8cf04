using System.Diagnostics;
using Raylib_cs;
using Realm.Engine.Assets;
using Realm.Engine.Devices;
using Realm.Engine.Diagnostics;

namespace Realm.Desktop;

/// <summary>Where the window stood, to be kept until the next start.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool Maximised, bool FullScreen);

/// <summary>How the window opens.</summary>
public sealed class WindowSettings
{
    public string Title { get; init; } = "Realm";
    /// <summary>As it was remembered; none for a first start.</summary>
    public WindowPlace? Place { get; init; }
    /// <summary>Called with the new place when the window closes.</summary>
    public Action<WindowPlace>? Remember { get; init; }
    /// <summary>None shows the program's own.</summary>
    public PictureData? Icon { get; init; }
    /// <summary>Exactly this many pixels, for pictures; the remembered place is then neither used nor kept.</summary>
    public (int Width, int Height)? FixedSize { get; init; }
    /// <summary>This size, as far as the monitor has room for it; the remembered place is then neither used nor kept.</summary>
    public (int Width, int Height)? Size { get; init; }
}

/// <summary>The one window of the program.</summary>
public sealed unsafe class DesktopWindow : IWindow, IDisposable
{
    /// <summary>A window for pictures may be larger than the monitor, but not than a graphics driver can bear.</summary>
    const int LargestPicture = 4096;

    readonly WindowSettings settings;
    WindowPlace normal;
    bool closed;

    internal DesktopWindow(WindowSettings settings)
    {
        this.settings = settings;
        using var display = OperatingSystem.IsLinux() ? new LinuxDisplay() : null;
        RaylibLog.Connect();
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint;
        // Only there a window's size is counted in something else than pixels.
        if (OperatingSystem.IsMacOS()) flags |= ConfigFlags.HighDpiWindow;
        // The monitors are known only once there is a window: it stays hidden until it fits them.
        if (settings.FixedSize == null) flags |= ConfigFlags.HiddenWindow;
        Raylib.SetConfigFlags(flags);
        var (width, height) = settings.FixedSize ?? WindowFit.Smallest;
        RaylibLog.IsOpening = true;
        Raylib.InitWindow(Math.Clamp(width, 1, LargestPicture), Math.Clamp(height, 1, LargestPicture), settings.Title);
        RaylibLog.IsOpening = false;
        if (!Raylib.IsWindowReady()) throw new PlatformNotSupportedException(RaylibLog.NoWindow + "there is no display, or it has no OpenGL 3.3.");
        Raylib.SetExitKey(KeyboardKey.Null);
        title = settings.Title;
        SetIcon(settings.Icon ?? WindowIcon.Draw(64));
        if (settings.FixedSize == null) Restore();
        Poll();
    }

    // ---- size and place

    public int Width { get; private set; }
    public int Height { get; private set; }
    public bool Focused { get; private set; }
    public bool Minimised { get; private set; }
    public bool CloseAsked { get; set; }

    /// <summary>Pixels of the window for one unit of the pointer's place.</summary>
    internal float PointerScale => Raylib.GetScreenWidth() > 0 ? (float)Width / Raylib.GetScreenWidth() : 1;

    /// <summary>Takes over what the system says about the window; the system's messages have just been read.</summary>
    internal void Poll()
    {
        Minimised = Raylib.IsWindowMinimized();
        Focused = Raylib.IsWindowFocused();
        CloseAsked |= Raylib.WindowShouldClose();
        // A minimised window has no size, yet the interface must not be laid out for nothing.
        if (!Minimised || Width == 0)
            (Width, Height) = (Math.Max(1, Raylib.GetRenderWidth()), Math.Max(1, Raylib.GetRenderHeight()));
        if (!Minimised && !fullScreen && !Raylib.IsWindowMaximized()) normal = Place();
    }

    static WindowPlace Place()
    {
        var at = Raylib.GetWindowPosition();
        return new((int)at.X, (int)at.Y, Raylib.GetScreenWidth(), Raylib.GetScreenHeight(), false, false);
    }

    void Restore()
    {
        var monitors = Enumerable.Range(0, Raylib.GetMonitorCount())
            .OrderBy(monitor => monitor != Raylib.GetCurrentMonitor()).Select(AreaOf);
        float density = OperatingSystem.IsMacOS() ? 1 : Math.Max(1, Raylib.GetWindowScaleDPI().X);
        var place = WindowFit.Place([.. monitors], density, settings.Size, settings.Place);
        Raylib.SetWindowMinSize(Math.Min(place.Width, WindowFit.Smallest.Width), Math.Min(place.Height, WindowFit.Smallest.Height));
        Raylib.SetWindowSize(place.Width, place.Height);
        Raylib.SetWindowPosition(place.X, place.Y);
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Raylib.PollInputEvents();
        normal = place with { Maximised = false, FullScreen = false };
        if (place.Maximised) Raylib.MaximizeWindow();
        if (place.FullScreen) FullScreen = true;
    }

    static System.Drawing.Rectangle AreaOf(int monitor)
    {
        var at = Raylib.GetMonitorPosition(monitor);
        return new((int)at.X, (int)at.Y, Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
    }

    public bool FullScreen
    {
        get => fullScreen;
        set
        {
            if (fullScreen == value) return;
            fullScreen = value;
            // Without a border and as large as the monitor: switching to another program stays quick.
            Raylib.ToggleBorderlessWindowed();
            if (!value && normal.Width > 0)
            {
                Raylib.SetWindowSize(normal.Width, normal.Height);
                Raylib.SetWindowPosition(normal.X, normal.Y);
            }
            Poll();
        }
    }
    bool fullScreen;

    public string Title
    {
        get => title;
        set
        {
            title = value;
            ShowTitle();
        }
    }
    string title;

    /// <summary>Stands behind the title.</summary>
    internal string Note { get; set { if (field != value) { field = value; ShowTitle(); } } } = "";

    void ShowTitle() => Raylib.SetWindowTitle(Note == "" ? title : $"{title} – {Note}");

    static void SetIcon(PictureData icon)
    {
        byte[] pixels = [.. icon.Pixels];
        for (int i = 0; i < pixels.Length; i += 4)
            for (int k = 0; k < 3 && pixels[i + 3] > 0; k++) pixels[i + k] = (byte)Math.Min(255, pixels[i + k] * 255 / pixels[i + 3]);
        fixed (byte* data = pixels)
            Raylib.SetWindowIcon(new Image { Data = data, Width = icon.Width, Height = icon.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }

    // ---- addresses

    public void OpenAddress(string address)
    {
        if (Opener(address) is not { } opener)
        {
            Log.Warning($"Not opened, since it is no web address: {address}");
            return;
        }
        try { Process.Start(opener)?.Dispose(); }
        catch (Exception error) { Log.Warning($"No browser could be started for {address}: {error.Message}"); }
    }

    /// <summary>The system's own opener, given the address as one argument, so that no shell reads it; none for anything but http and https.</summary>
    internal static ProcessStartInfo? Opener(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps) return null;
        return OperatingSystem.IsWindows()
            ? new(uri.AbsoluteUri) { UseShellExecute = true }
            : new(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [uri.AbsoluteUri]) { RedirectStandardOutput = true, RedirectStandardError = true };
    }

    public void Dispose()
    {
        if (closed) return;
        closed = true;
        if ((settings.FixedSize ?? settings.Size) == null && normal.Width > 0)
            settings.Remember?.Invoke(normal with { Maximised = Raylib.IsWindowMaximized() && !fullScreen, FullScreen = fullScreen });
        // The library would take the next window for a full one.
        if (fullScreen) Raylib.ToggleBorderlessWindowed();
        Raylib.CloseWindow();
    }
}
