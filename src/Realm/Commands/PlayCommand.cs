/*
 * Opens the game's window while a background task builds the practice home, and starts the game in
 * that window once the home is ready. Run checks the data folder first, then hands the finished
 * build to Begin, either directly or through BeginWhenBuilt, which looks at it again each frame.
 * Begin creates the driver object by way of Start, or handles a failed build. Failures that a
 * player can mend are told in the window; others leave Run as exceptions. One Notices object is
 * shared by the builder, the stage and the game, and the home is disposed only after the stage.
 */
using System.Collections;
using System.CommandLine;
using System.Diagnostics;
using System.Runtime.ExceptionServices;
using Realm.Desktop;
using Realm.Engine;
using Realm.Engine.Diagnostics;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Engine.Scene;
using Realm.Game.App;
using Realm.Game.Login;
using Realm.Game.Net;
using Realm.Game.Resources;
using Realm.Game.Resources.Update;
using Realm.Game.Scene.Entry;
using Realm.Journeys;

namespace Realm.Commands;

/// <summary>The game for a player.</summary>
static class PlayCommand
{
    public static readonly Option<(string Host, int Port)?> Server =
        Options.Value("--server", "HOST:PORT", "play on this server instead of the practice world", ServerOf);
    public static readonly Option<string?> Web =
        Options.Value("--web", "URL", "ask this address for the list of servers, accounts and updates", AddressOf);
    public static readonly Option<string> Hero = Options.Text("--hero", "NAME", "play this character at once, and make it if there is none");

    public static readonly Option<string?> Channel =
        Options.Value("--channel", "ID", "play the edition of this channel, such as _001001; the channel itself is simulated", ChannelOf);

    public static readonly Option<bool> Small = Options.Flag("--small", "play a small install, which fetches most of its files while you play");

    public static Symbol[] Takes => [Server, Web, Hero, Channel, Small, Options.Job, Options.Dev, .. Options.OfStage];

    public static Command Define() => CommandLine.Define("play", "play; the same as no command", Run, Takes);

    /// <summary>
    /// The last colon divides the text, so earlier ones stay with the host. The host must not be
    /// empty and the port must lie in 1 to 65535: localhost:7310 has its colon at 9 and gives
    /// localhost and 7310, while :7310 and localhost:0 give null.
    /// </summary>
    static (string, int)? ServerOf(string text) =>
        text.LastIndexOf(':') is > 0 and var colon && ushort.TryParse(text.AsSpan(colon + 1), out ushort port) && port > 0
            ? (text[..colon], port)
            : null;

    /// <summary>
    /// Leading underscores are skipped only for the test; the text is returned with them. So
    /// _001001 comes back whole, while _ alone and _12a give null.
    /// </summary>
    static string? ChannelOf(string text) => text.TrimStart('_') is { Length: > 0 } digits && digits.All(char.IsAsciiDigit) ? text : null;

    static string? AddressOf(string text) => Uri.TryCreate(text, UriKind.Absolute, out var web) && web.Scheme is "http" or "https" ? text : null;

    /// <summary>So long the window may stand still for a world that is not yet built.</summary>
    static readonly TimeSpan LongestStill = TimeSpan.FromSeconds(1);

    public static int Run(CommandLine line)
    {
        if (!line.Headless) OwnConsole.PutAway();
        var notices = new Notices();
        try
        {
            DataFolder.Require(line.Data);
            // This comes after Require, because it writes its note into the folder that Require
            // has just tried.
            if (line.IsSmall) ForgetOldParts(line);
        }
        catch (Exception failure) when (IsForThePlayer(line, failure))
        {
            Refuse(line, DataFolder.Reason(failure));
            return CommandLine.Failed;
        }
        // The world is built while the window opens.
        var building = Task.Run(() => new PracticeHome(line, notices: notices));
        bool failed;
        try
        {
            using var stage = new Stage(line, damaged: notices.Damaged);
            // WaitAny does not throw when the build has failed; Begin deals with that. A build
            // that ends within the second begins at once, a slower one begins from the frame loop,
            // and a headless run waits as long as it takes.
            Task.WaitAny([building], line.Headless ? Timeout.InfiniteTimeSpan : LongestStill);
            if (building.IsCompleted) Begin(line, building, notices);
            else Platform.Tasks.Start(BeginWhenBuilt(line, building, notices));
            stage.Run();
            // Errors alone count only if the login was never reached; a damaged installation
            // always counts.
            failed = notices.InstallIsDamaged || stage.Errors > 0 && !AppNet.main.GetIsLogin();
        }
        finally
        {
            // The window may close before the build has ended, so it is awaited here, or the home
            // would never be disposed. Waiting with WaitAny keeps a build failure from being
            // thrown in this place.
            Task.WaitAny(building);
            if (building.IsCompletedSuccessfully) building.Result.Dispose();
        }
        // The task wraps its failure; the inner one is thrown on with its own stack trace.
        if (building.Exception?.InnerException is { } reason && !IsForThePlayer(line, reason)) ExceptionDispatchInfo.Throw(reason);
        // IsFaulted must be asked before Result, which would throw after a failed build.
        // LostChanges is read after Dispose, so what goes wrong while the home closes can still
        // count.
        return failed || building.IsFaulted || building.Result.LostChanges ? CommandLine.Failed : 0;
    }

    /// <summary>The window says what the player can mend; everything else is for the console.</summary>
    static bool IsForThePlayer(CommandLine line, Exception failure) =>
        !line.Headless && failure is (UnauthorizedAccessException or IOException) and not PackageException;

    static IEnumerator BeginWhenBuilt(CommandLine line, Task<PracticeHome> building, Notices notices)
    {
        while (!building.IsCompleted) yield return null;
        Begin(line, building, notices);
    }

    /// <summary>The game begins, or the window says why there is no world for it.</summary>
    static void Begin(CommandLine line, Task<PracticeHome> building, Notices notices)
    {
        if (building.Exception?.InnerException is { } failure)
        {
            // GiveUp leaves the window open with the reason. Otherwise the window is asked to
            // close, so that stage.Run returns and Run can throw the failure on.
            if (IsForThePlayer(line, failure)) GiveUp(DataFolder.Reason(failure));
            else Platform.Window.CloseAsked = true;
            return;
        }
        building.Result.Invite();
        Start(line);
        // Only now are notices shown; those that came during the build have waited in their queue.
        Platform.Tasks.Start(notices.Show());
        Platform.Tasks.Start(NoteTheWay());
    }

    /// <summary>What was fetched from content that has been built anew since would hide the new one.</summary>
    static void ForgetOldParts(CommandLine line)
    {
        string note = Path.Combine(line.Data, "parts.txt"), updates = Path.Combine(line.Data, "update");
        // The content is known by the time of the last write to data.zip, which lies beside the
        // install folder. The note holds these ticks as text, and any difference, older or newer,
        // counts as new content.
        string now = File.GetLastWriteTimeUtc(Path.Combine(Path.GetDirectoryName(line.Install)!, "data.zip")).Ticks.ToString();
        if (File.Exists(note) && File.ReadAllText(note) == now) return;
        if (Directory.Exists(updates)) Directory.Delete(updates, recursive: true);
        // Channels that fetch everything at once have to do it again.
        using (var preferences = new Preferences(new Folders(line.Install, line.Data).PreferencesFile)) preferences.Delete(UpdateDataManager.DataVersion);
        // Written last: if a deletion above fails, the old note stays and the next start tries
        // again.
        File.WriteAllText(note, now);
    }

    /// <summary>Says in the window why the game cannot start: whoever began it with a click has no console.</summary>
    static void Refuse(CommandLine line, string reason)
    {
        // The player's data folder may be the very thing that failed, so this stage gets a
        // temporary one. The stage is disposed at the end of the try block, before the folder is
        // deleted.
        var scratch = Directory.CreateTempSubdirectory("realm");
        try
        {
            using var stage = new Stage(line with { Data = scratch.FullName });
            GiveUp(reason);
            stage.Run();
        }
        finally { scratch.Delete(recursive: true); }
    }

    static void GiveUp(string reason)
    {
        Console.Error.WriteLine($"realm: {reason}");
        Platform.Tasks.Start(AppStart.clientUpdate.GiveUp(new SceneObject("driver"), Notices.Words("Notice.CannotStart", reason),
            Notices.Words("QuitAlertView.Quit")));
    }

    static IEnumerator NoteTheWay()
    {
        while (AppNet.main?.GetIsLogin() != true || !LoginView.Instance.IsOpened || StartLoadingView.Instance.IsOpened) yield return null;
        LogTime("Login screen");
        AppStart.CompileEarly();
        while (MapMode.Instance.IsFirstInToScene || MapMode.Instance.IsChangingScene || StartLoadingView.Instance.IsOpened) yield return null;
        LogTime("In the world");
    }

    /// <summary>
    /// Counted from the start of the process, so the time before Run is included.
    /// </summary>
    static void LogTime(string place) =>
        Log.Info($"{place} {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s after the start");

    /// <summary>Puts the game on a stage; everything else follows from its first object.</summary>
    static void Start(CommandLine line)
    {
        // These static settings are made before the driver gets its components, so AppStart finds
        // them in place from its first moment.
        AppStart.debug = line.Dev ? 0 : 1;
        SDKType.init(line.Get(Channel));
        AppStart.isSubPackage = line.Get(Small);
        var driver = new SceneObject("driver");
        driver.Add<AppStart>();
        driver.Add<InitManager>();
        if (line.Get(Hero) is { } hero) Platform.Tasks.Start(QuickStart.Play(hero, line.Job));
    }
}
