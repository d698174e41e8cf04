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
}

/// <summary>The one window of the program.</summary>
public sealed unsafe class DesktopWindow : IWindow, IDisposable
{
    readonly WindowSettings settings;
    WindowPlace normal;
    bool closed;

    internal DesktopWindow(WindowSettings settings)
    {
        this.settings = settings;
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            throw new PlatformNotSupportedException("No window could be opened: there is no display.");
        RaylibLog.Connect();
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint;
        // Only there a window's size is counted in something else than pixels.
        if (OperatingSystem.IsMacOS()) flags |= ConfigFlags.HighDpiWindow;
        Raylib.SetConfigFlags(flags);
        var (width, height) = settings.FixedSize ?? (settings.Place is { } old ? (old.Width, old.Height) : (1440, 810));
        Raylib.InitWindow(width, height, settings.Title);
        if (!Raylib.IsWindowReady()) throw new PlatformNotSupportedException("No window could be opened: there is no display, or it has no OpenGL 3.3.");
        Raylib.SetExitKey(KeyboardKey.Null);
        title = settings.Title;
        SetIcon(settings.Icon ?? WindowIcon.Draw(64));
        if (settings.FixedSize == null)
        {
            Raylib.SetWindowMinSize(640, 360);
            Restore();
        }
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
        if (settings.Place is not { } place)
        {
            // A first start: as large as the reference, or what fits, on screens of any density.
            int monitor = Raylib.GetCurrentMonitor();
            float scale = OperatingSystem.IsMacOS() ? 1 : Math.Max(1, Raylib.GetWindowScaleDPI().X);
            float fit = Math.Min(1, Math.Min(Raylib.GetMonitorWidth(monitor) * 0.94f / (1440 * scale), Raylib.GetMonitorHeight(monitor) * 0.88f / (810 * scale)));
            if (fit > 0 && (scale != 1 || fit < 1)) Raylib.SetWindowSize((int)(1440 * scale * fit), (int)(810 * scale * fit));
            return;
        }
        if (IsOnAMonitor(place)) Raylib.SetWindowPosition(place.X, place.Y);
        normal = place with { Maximised = false, FullScreen = false };
        if (place.Maximised) Raylib.MaximizeWindow();
        if (place.FullScreen) FullScreen = true;
    }

    /// <summary>Whether enough of the title bar would show to grasp it; a monitor may be gone since.</summary>
    static bool IsOnAMonitor(WindowPlace place)
    {
        for (int i = 0; i < Raylib.GetMonitorCount(); i++)
        {
            var at = Raylib.GetMonitorPosition(i);
            float shown = Math.Min(place.X + place.Width, at.X + Raylib.GetMonitorWidth(i)) - Math.Max(place.X, at.X);
            if (shown >= 120 && place.Y >= at.Y && place.Y < at.Y + Raylib.GetMonitorHeight(i) - 60) return true;
        }
        return false;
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
        if (settings.FixedSize == null && normal.Width > 0)
            settings.Remember?.Invoke(normal with { Maximised = Raylib.IsWindowMaximized() && !fullScreen, FullScreen = fullScreen });
        // The library would take the next window for a full one.
        if (fullScreen) Raylib.ToggleBorderlessWindowed();
        Raylib.CloseWindow();
    }
}
