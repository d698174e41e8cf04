using System.Diagnostics;
using Raylib_cs;
using Realm.Desktop.Drawing;
using Realm.Desktop.Sound;
using Realm.Engine;
using Realm.Engine.Devices;
using Realm.Engine.Diagnostics;
using Realm.Engine.Time;

namespace Realm.Desktop;

/// <summary>
/// The machine that the game runs on: window, drawing, sound and devices. The program opens it, starts the platform with it
/// and then calls <see cref="Run"/>; a tour calls <see cref="Step"/> instead.
/// </summary>
public sealed class DesktopHost : IDisposable
{
    readonly DesktopWindow window;
    readonly DesktopDevices devices;
    readonly Renderer renderer;
    readonly DesktopSpeaker speaker;
    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly double refreshSeconds;
    bool shown;
    double lastPicture, interval = Pacer.FrameSeconds;
    double lastTurn, worked;

    public DesktopHost(WindowSettings settings)
    {
        window = new(settings);
        renderer = new(window, forPictures: settings.FixedSize != null);
        devices = new(window, Pressed);
        speaker = new();
        int rate = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
        refreshSeconds = 1.0 / (rate is >= 30 and <= 500 ? rate : 60);
        Log.Info($"Window {window.Width} × {window.Height}, {renderer.Description}");
    }

    public IWindow Window => window;
    public IRenderer Renderer => renderer;
    public bool IsSoftware => renderer.IsSoftware;
    public IDevices Devices => devices;
    public ISpeaker Speaker => speaker;
    public IMicrophone Microphone { get; } =
        OperatingSystem.IsWindows() ? new WindowsMicrophone() : OperatingSystem.IsLinux() ? new AlsaMicrophone() : new NoMicrophone();

    public FrameStatistics Statistics { get; } = new();

    /// <summary>Shows in the title bar what pictures and logic cost; F3 switches it.</summary>
    public bool ShowStatistics
    {
        get;
        set
        {
            field = value;
            window.Note = value ? Statistics.Text : "";
        }
    }

    /// <summary>Runs the game until the window is closed.</summary>
    public void Run(Func<bool>? goOn = null)
    {
        lastTurn = clock.Elapsed.TotalSeconds;
        // A logic frame sees that the player wants to leave, and may talk him out of it.
        for (int asked = int.MaxValue; Platform.Clocks.FrameCount <= asked && goOn?.Invoke() != false;)
        {
            Turn();
            asked = window.CloseAsked ? Math.Min(asked, Platform.Clocks.FrameCount) : int.MaxValue;
        }
    }

    /// <summary>One round: the logic frames that are due, then one picture.</summary>
    public void Turn()
    {
        double now = clock.Elapsed.TotalSeconds, passed = now - lastTurn;
        lastTurn = now;
        worked = 0;
        var pacer = Platform.Pacer;
        int due = 1;
        if (pacer.Unpaced) RunUnpaced(passed);
        else
        {
            due = pacer.Advance(passed);
            for (int i = 0; i < due; i++) Logic(1f / Clocks.FramesPerSecond, i == 0 ? pacer.Lost : 0);
        }

        // The processor has better things to do than to draw frames in between, and nobody looks at a window in the background.
        bool between = !renderer.IsSoftware && window.Focused && !pacer.Unpaced;
        if (!window.Minimised && (between || due > 0))
        {
            Show(between ? pacer.Progress : 1);
            now = clock.Elapsed.TotalSeconds;
            if (lastPicture > 0 && now - lastPicture < 1) interval += (now - lastPicture - interval) * 0.1;
            lastPicture = now;
            pacer.PicturesPerSecond = (float)(1 / interval);
        }
        // A minimised window whose game has no time to wait must still hear that it is opened again.
        else Poll();
        if (pacer.Unpaced) return;
        Tidying.Rest((between ? refreshSeconds : Pacer.FrameSeconds) - worked);
        // The card itself keeps pictures in step with the screen; this only holds where it does not.
        Wait(lastTurn + (between ? refreshSeconds * 0.9 : pacer.Rest));
    }

    /// <summary>Logic frames without a pause until it is time to show something again.</summary>
    void RunUnpaced(double passed)
    {
        double start = clock.Elapsed.TotalSeconds;
        do
        {
            double before = clock.Elapsed.TotalSeconds;
            Logic((float)Math.Clamp(passed, 0.0001, 0.1), Math.Max(0, passed - 0.1));
            passed = clock.Elapsed.TotalSeconds - before;
        }
        while (Platform.Pacer.Unpaced && clock.Elapsed.TotalSeconds - start < 0.03);
        lastTurn = clock.Elapsed.TotalSeconds;
        Platform.Pacer.Reset();
    }

    /// <summary>One logic frame and its picture, whatever the time.</summary>
    public void Step()
    {
        Logic(1f / Clocks.FramesPerSecond);
        Show(1);
    }

    /// <summary>Draws the last logic frame, for whoever ran it without <see cref="Step"/>.</summary>
    public void Show() => Show(1);

    void Logic(float seconds, double lost = 0)
    {
        double start = clock.Elapsed.TotalSeconds;
        Platform.Frame(seconds, lost);
        double spent = clock.Elapsed.TotalSeconds - start;
        worked += spent;
        Statistics.Logic(spent, Platform.Steps.Slowest);
    }

    void Show(float progress)
    {
        double start = clock.Elapsed.TotalSeconds;
        // One faulty picture is no reason to end the game.
        try { renderer.Draw(Platform.Drawing.Between(progress)); }
        catch (Exception error) { Log.Exception(error, "drawing"); }
        // Where the processor draws, a picture takes long enough to miss a click.
        while (renderer.IsSoftware && !renderer.Finished(milliseconds: 3)) Poll();
        double spent = clock.Elapsed.TotalSeconds - start;
        worked += spent;
        Statistics.Drawn(spent, clock.Elapsed.TotalSeconds, renderer.DrawCalls, renderer.Corners / 4);
        if (ShowStatistics) window.Note = Statistics.Text;
        Raylib.SwapScreenBuffer();
        if (!shown) Log.Info($"First picture {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s after the start");
        shown = true;
        Poll();
    }

    /// <summary>The window's own keys: F11 or Alt and Enter fill the screen, F3 is for whoever works on the game.</summary>
    void Pressed(Key key, bool alt)
    {
        if (key == Key.F11 || key == Key.Enter && alt) window.FullScreen = !window.FullScreen;
        if (key == Key.F3) ShowStatistics = !ShowStatistics;
    }

    void Poll()
    {
        Raylib.PollInputEvents();
        window.Poll();
        devices.Poll();
        speaker.Poll();
    }

    void Wait(double until)
    {
        for (double rest = until - clock.Elapsed.TotalSeconds; rest > 0.0005; rest = until - clock.Elapsed.TotalSeconds)
        {
            Thread.Sleep(TimeSpan.FromSeconds(Math.Min(rest, 0.004)));
            Poll();
        }
    }

    public void Dispose()
    {
        Microphone.Stop();
        speaker.Dispose();
        devices.Dispose();
        renderer.Dispose();
        window.Dispose();
    }
}

/// <summary>What the last frames cost; a line of text for whoever wants to see it.</summary>
public sealed class FrameStatistics
{
    double logic, draw, since;
    int logicFrames, drawnFrames;
    (string Name, double Seconds) slowest;

    /// <summary>Renewed once a second.</summary>
    public string Text { get; private set; } = "";
    public int DrawCalls { get; private set; }

    internal void Logic(double seconds, (string Name, double Seconds) part)
    {
        logic += seconds;
        logicFrames++;
        if (part.Seconds >= slowest.Seconds) slowest = part;
    }

    internal void Drawn(double seconds, double now, int calls, int quads)
    {
        draw += seconds;
        drawnFrames++;
        DrawCalls = calls;
        if (now - since < 1) return;
        Text = $"{drawnFrames / (now - since):0} pictures/s of {draw / drawnFrames * 1000:0.0} ms, logic {logic / Math.Max(1, logicFrames) * 1000:0.0} ms (at most {slowest.Seconds * 1000:0.0} ms in {slowest.Name}), {calls} draw calls, {quads} quads";
        (logic, draw, logicFrames, drawnFrames, since, slowest) = (0, 0, 0, 0, now, default);
    }
}
