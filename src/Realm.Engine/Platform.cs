namespace Realm.Engine;

/// <summary>
/// The platform's services and its one logic frame. Everything runs on the main thread. <see cref="Start"/> makes them
/// all anew, so that each test begins with an empty stage.
/// </summary>
public static class Platform
{
    public static Clocks Clocks { get; private set; } = new();
    public static SceneTree Scene { get; private set; } = new();
    public static Timers Timers { get; private set; } = new();
    public static Tasks Tasks { get; private set; } = new();
    internal static MovingList Clips { get; private set; } = new();
    internal static MovingList Moving { get; private set; } = new();
    public static Workers Workers { get; private set; } = new();
    public static PackageLoads Loads { get; private set; } = new();

    /// <summary>Settings that survive the program; in memory only until the program names a folder.</summary>
    public static Preferences Preferences { get; private set; } = new();
    public static Folders Folders { get; private set; } = new(AppContext.BaseDirectory, Path.Combine(Path.GetTempPath(), $"realm-{Environment.ProcessId}"));

    /// <summary>The frame to draw, made by the last step of each logic frame.</summary>
    public static DrawList Drawing { get; private set; } = new();

    /// <summary>The rhythm of logic frames, for whoever drives the program.</summary>
    public static Pacer Pacer { get; private set; } = new();

    // The outside world; the empty twins serve where there is none.
    public static IWindow Window { get; internal set; } = new NoWindow();
    public static IRenderer Renderer { get; private set; } = new NoRenderer();
    public static ISpeaker Speaker { get; private set; } = new NoSpeaker();
    public static IDevices Devices { get; private set; } = new NoDevices();
    /// <summary>None after each start, until somebody plugs one in.</summary>
    public static IMicrophone Microphone { get; set; } = new NoMicrophone();

    public static Machine Machine { get; private set; } = new(null);

    /// <summary>The devices as they were read for this frame.</summary>
    public static PlayerInput Input { get; private set; } = new();

    /// <summary>One seedable source of chance for the whole game.</summary>
    public static Random Random { get; set; } = new();

    /// <summary>
    /// What one logic frame does, in this order. Services add their own steps at their place when the platform starts.
    /// </summary>
    public static FrameSteps Steps { get; private set; } = new();

    public static void Start(IWindow? window = null, IRenderer? renderer = null, ISpeaker? speaker = null, IDevices? devices = null, Folders? folders = null)
    {
        // What an earlier stage left must not pass for living on this one.
        foreach (var top in Scene.Root.Children.ToArray()) top.Destroy();
        Log.Forget();
        Preferences.Dispose();
        Preferences = new(folders == null ? null : folders.PreferencesFile);
        Folders = folders ?? Folders;
        Window = window ?? new NoWindow();
        Renderer = renderer ?? new NoRenderer();
        Speaker = speaker ?? new NoSpeaker();
        Devices = devices ?? new NoDevices();
        Microphone = new NoMicrophone();
        Machine = new(folders?.Data);
        Clocks = new();
        Steps = new();
        Timers = new();
        Tasks = new();
        Clips = new();
        Moving = new();
        Workers = new();
        Loads = new();
        Drawing = new();
        Pacer = new();
        Scene = new();
        Scene.Root.ActivateRoot();
        Input = new();
        Steps.Input += Workers.Step;
        Steps.Input += Loads.Step;
        Steps.Input += Input.Step;
        Steps.Timers += Timers.Step;
        Steps.Components += Scene.Step;
        Steps.Tasks += Tasks.Step;
        Steps.Tweens += Clips.Step;
        Steps.Tweens += Moving.Step;
        Steps.Late += Scene.LateStep;
        Steps.DrawList += Drawing.Step;
        Ui.UIRoot.Start();
    }

    /// <summary>
    /// The program ends: all components are told, so that they close what they hold open and keep what must be kept.
    /// </summary>
    public static void Stop()
    {
        foreach (var top in Scene.Root.Children.ToArray()) top.Destroy();
        Preferences.Dispose();
        Preferences = new();
    }

    /// <summary>A loading screen is about to cover the scene, whose windows have closed.</summary>
    public static void SceneEnds() => Drawing.SceneEnds();

    /// <summary>A scenery has replaced another, and a loading screen covers it: room that only the old one needed goes back to the system.</summary>
    public static void SceneChanged(SceneObject scenery)
    {
        Drawing.SceneChanged();
        Assets.PixelRoom.Forget();
        Ui.Binder.Forget();
        Renderer.SceneChanged(scenery);
    }

    /// <summary>The loading screen is about to go: what was only needed on the way is given back before it could interrupt the player.</summary>
    public static void SceneReady()
    {
        Assets.PixelRoom.Forget();
        Renderer.SceneReady();
    }

    /// <summary>
    /// Runs one logic frame of the given length in real seconds. Those that were lost before it, on a machine that is too slow or
    /// was asleep, only move the real clock.
    /// </summary>
    public static void Frame(float seconds = 1f / Clocks.FramesPerSecond, double lost = 0)
    {
        Clocks.Advance(seconds, lost);
        Steps.Run();
    }

    /// <summary>Runs a hook of a component; a failure is logged with its source and ends this hook only.</summary>
    internal static void Guard<C>(C component, Action<C> hook, string what) where C : Component
    {
        try { hook(component); }
        catch (Exception error) { Log.Exception(error, $"{component.GetType().Name} {what} at {component.Owner}"); }
    }

    /// <summary>Calls everybody who listens; a failure is logged with its source and ends this one's call only.</summary>
    internal static void Tell(Action? listeners, string what)
    {
        if (listeners == null) return;
        foreach (var call in Delegate.EnumerateInvocationList(listeners))
        {
            try { call(); }
            catch (Exception error) { Log.Exception(error, $"{what} {call.Method.DeclaringType?.Name}.{call.Method.Name}"); }
        }
    }
}
