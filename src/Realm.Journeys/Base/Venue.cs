using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Practice.World;

namespace Realm.Journeys;

/// <summary>
/// Where a journey is played: a game that has just been started on an empty folder, and a world of its own. It keeps whatever window the
/// platform has.
/// </summary>
/// <param name="folders">Whatever is below its data is deleted.</param>
public sealed class Venue(Folders folders, WorldRules land)
{
    /// <summary>A Saturday noon, far from the change of a day.</summary>
    public static readonly DateTimeOffset FirstDay = new(2025, 3, 1, 12, 0, 0, TimeSpan.Zero);

    PracticeStore store = new();
    DateTimeOffset now;
    /// <summary>Seconds since the first start, without those that orders have skipped: the world keeps these itself.</summary>
    double passed;
    IHome? home;

    /// <summary>The job of a hero whose journey names none.</summary>
    public Job Job { get; init; } = Job.Knight;

    /// <summary>Where the chance of game and world starts from.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>Seconds from a request to its answer, as on a slow line. A world behind real ports has a line of its own.</summary>
    public double Delay { get; init; }

    /// <summary>Seconds until the layout of a window is there, as on a slow machine.</summary>
    public double Load { get; init; }

    /// <summary>A journey of many hours ends after its first part.</summary>
    public bool IsShort { get; init; }

    /// <summary>Journeys by the clock do not jump from one event to the next.</summary>
    public bool EachMinutePasses { get; init; }

    /// <summary>Called after each frame that a watcher would want to see.</summary>
    public Action? Show { get; init; }

    /// <summary>Told of each stage that is worth a picture.</summary>
    public Action<string>? Reached { get; init; }

    /// <summary>Told while the screen still shows where a journey failed.</summary>
    public Action? Stopped { get; init; }

    /// <summary>Opens the world as the installed program does, behind real ports; the game then starts with updates and a channel.</summary>
    public Func<IHome>? Installed { get; init; }

    /// <summary>The world of a <see cref="IForTwo"/>, in which another program plays the other part.</summary>
    public SharedHome? Shared { get; init; }

    /// <summary>This game plays the second part of a <see cref="IForTwo"/>.</summary>
    public bool IsSecond { get; init; }

    bool HasPorts => Installed != null || Shared != null;

    /// <summary>The install lacks files, which are fetched.</summary>
    internal bool Small { get; set; }

    /// <summary>The windows in which a player who reads has been already; null for one who knows them all.</summary>
    internal HashSet<Type>? HasRead { get; set; }

    /// <summary>How long the hero of an evening has played at each level.</summary>
    internal LevelPace? Pace { get; set; }

    internal IHome Home => home ?? throw new InvalidOperationException("No journey is played here now.");

    internal void Clear()
    {
        Platform.Stop();
        if (Directory.Exists(folders.Data)) Directory.Delete(folders.Data, recursive: true);
        (store, passed, Pace) = (new(), 0, null);
    }

    /// <summary>Starts world and game, with whatever they have kept.</summary>
    /// <param name="channel">None for a development run, unless it is the installed program.</param>
    internal void Open(string? channel)
    {
        Features.ForgetNumbers();
        Features.Forget();
        MemoryLink.Silent = false;
        Platform.Start(Platform.Window, Platform.Renderer, Platform.Speaker, Platform.Devices,
            Small ? new(PackageFiles.FindSmall(folders.Install), folders.Data) : folders);
        Platform.Random = new Random(Seed);
        // One frame follows the other whatever the time: what is read or asked has come when the frame ends.
        Platform.Workers.Inline = true;
        // Nor does work in slices take more frames on a busy machine.
        Platform.Clocks.Spent = () => 0;
        // A window comes in pieces, one after the other.
        (AssetBundleLoader.LayoutsTake, UIHand.Patience) = (Load, 4 * Load);
        // The clock begins after everything that an earlier game of this process has noted.
        Platform.Frame(seconds: 5000);
        home = Shared?.Show() ?? Installed?.Invoke() ?? new MemoryHome(new PracticeWorld(FirstDay.AddSeconds(passed), store, rules: land, log: Log.Info) { Files = folders.Install }, Delay);
        now = Shared?.Now ?? home.Ask(world =>
        {
            world.Chance = new Random(Seed);
            world.Failed = failure => Log.Error($"the practice world: {failure}");
            return world.Now;
        });
        Platform.Clocks.Device = () => now;
        AppStart.debug = Installed == null && channel == null ? 0 : 1;
        SDKType.init(channel);
        AppStart.isSubPackage = Small && !AppStart.ComesWithoutData(channel);
        var driver = new SceneObject("driver");
        driver.Add<AppStart>();
        driver.Add<InitManager>();
    }

    /// <summary>Real ports answer in real time: a game that waits for them must not run ahead into its time-out.</summary>
    internal void KeepPaceWithPorts(double seconds)
    {
        const double LongSilence = 3;
        if (!HasPorts || AppNet.gameNet is not { } net) return;
        bool waits = net.connected()
            ? Platform.Clocks.Game - net.GetLastReceiveDataTime() > LongSilence
            : net.GetNetStatus() == NetParams.LINKING;
        if (waits) Thread.Sleep(TimeSpan.FromSeconds(seconds));
    }

    /// <summary>Lets time pass in the world.</summary>
    internal void Pass(double seconds)
    {
        passed += seconds;
        now = Home.Pass(seconds);
    }

    /// <summary>The next start comes so much later.</summary>
    internal void Sleep(double seconds) => passed += seconds;

    internal void Close()
    {
        // What belongs to a hero is partly kept in statics, which only a logout clears.
        if (AppNet.main.GetIsLogin()) AppNet.main.ClearData(true);
        Platform.Stop();
        // The other player goes on in a shared one.
        if (Shared == null) home?.Dispose();
        home = null;
        (AssetBundleLoader.LayoutsTake, UIHand.Patience) = (0, 0);
        AppStart.debug = 1;
        SDKType.init(null);
        AppStart.isSubPackage = false;
    }
}
