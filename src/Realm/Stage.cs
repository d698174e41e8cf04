using System.Diagnostics;
using Realm.Desktop;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Devices;
using Realm.Engine.Diagnostics;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Engine.Scene;
using Realm.Engine.Ui;
using Realm.Engine.Ui.Layout;
using Realm.Engine.Ui.Text;
using Realm.Game.App;
using Realm.Game.Resources.Update;
using Realm.Protocol;

namespace Realm;

/// <summary>
/// Everything that must stand before the game can begin: folders, log, window (or none), the platform, and the packages
/// that every window needs.
/// </summary>
sealed class Stage : IDisposable
{
    readonly LogFile log;
    readonly DesktopHost? host;

    /// <param name="pictures">Where pictures are kept, if any are to be taken: the window then has the same size on every machine.</param>
    /// <param name="damaged">Is told each file of the installation that turns out to be damaged, on any thread.</param>
    public Stage(CommandLine line, string? pictures = null, Action<string>? damaged = null)
    {
        // Otherwise each picture of a long run would fail by itself.
        if (pictures != null) Realm.DataFolder.Require(pictures);
        var folders = new Folders(line.Install, line.Data);
        folders.Packages.Damaged += damaged;
        Directory.CreateDirectory(folders.Data);
        log = new LogFile(folders.Data);
        Log.Written += WriteLog;
        AppDomain.CurrentDomain.UnhandledException += Unhandled;
        if (line.Traffic) TrafficLog.Write = text => Log.Info(text);

        var shared = ReadShared(folders.Packages);
        if (!line.Headless)
            host = new DesktopHost(new WindowSettings
            {
                FixedSize = pictures != null ? line.Size ?? (1440, 810) : null,
                Size = line.Size,
                Place = WindowMemory.Read(folders.Data),
                Remember = place => WindowMemory.Write(folders.Data, place),
            });
        Platform.Start(host?.Window, host?.Renderer, host?.Speaker, host?.Devices, folders);
        if (host != null) Platform.Microphone = host.Microphone;
        if (line.Seed is { } seed) Platform.Random = new Random(seed);
        if (line.Get(Options.FullScreen)) Platform.Window.FullScreen = true;
        foreach (var asset in shared) asset.Result();
        Layouts.Word = LanguageManager.GetWord;
    }

    /// <summary>What windows stand in that are shown without the game, which builds its own.</summary>
    public SceneObject Interface => field ??= BuildInterface();

    static SceneObject BuildInterface()
    {
        var root = UIRoot.Template().Clone();
        root.SurvivesSceneChange = true;
        return root;
    }

    public DesktopHost? Host => host;

    /// <summary>How many failures and errors the log has seen.</summary>
    public int Errors => errors;
    int errors;

    /// <summary>Warnings and errors go to the console as well as into the log.</summary>
    public bool PrintsErrors { get; set; } = true;

    /// <summary>One logic frame and, with a window, its picture, whatever the time.</summary>
    public void Step()
    {
        if (host != null) host.Step();
        else Platform.Frame();
    }

    /// <summary>Runs until the player closes the window.</summary>
    public void Run()
    {
        if (host != null) { host.Run(); return; }
        // Nobody looks, yet others who play see this one move at the usual speed.
        for (long last = Stopwatch.GetTimestamp(); !Platform.Window.CloseAsked;)
        {
            long now = Stopwatch.GetTimestamp();
            int due = Platform.Pacer.Advance(Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            for (int i = 0; i < due; i++) Platform.Frame(lost: i == 0 ? Platform.Pacer.Lost : 0);
            last = now;
            Tidying.Rest(Platform.Pacer.Rest);
            Thread.Sleep(TimeSpan.FromSeconds(Platform.Pacer.Rest));
        }
    }

    /// <summary>Writes what is on the screen into a file; without a window there is none.</summary>
    public PictureData? Shoot(string path)
    {
        host?.Show();
        if (Platform.Renderer.Capture() is not { } picture) return null;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, PngFile.Write(picture));
        return picture;
    }

    /// <summary>
    /// Reads the atlases, fonts and texts that every window needs while the window itself opens. What is missing or damaged is
    /// named in the log, and the game goes on without it.
    /// </summary>
    static Task<Action>[] ReadShared(PackageFiles packages)
    {
        return
        [
            .. BaseClientUpdate.SharedAtlases.Select(atlas => Read<AtlasData>(atlas, UIAtlases.Add)),
            .. BaseClientUpdate.SharedFonts.Select(font => Read<FileData>(font, file => UIFont.Register(Path.GetFileName(font), file.Bytes))),
            Read<FileData>(LanguageManager.URL, texts => LanguageManager.SetUp(texts.Text)),
        ];

        Task<Action> Read<T>(string address, Action<T> use) where T : class => Task.Run<Action>(() =>
        {
            try
            {
                var asset = packages.Open(address).Load<T>();
                return () => use(asset);
            }
            catch (PackageException error) { return () => Log.Error(error.Message); }
        });
    }

    /// <summary>A work tree keeps its data to itself; an installed game uses the player's own folder.</summary>
    internal static string DataFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Realm.slnx"))) return Path.Combine(folder.FullName, "artifacts", "data");
        return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Realm");
    }

    /// <summary>What ends the program stands in the log, too, and is reported at the next start.</summary>
    static void Unhandled(object sender, UnhandledExceptionEventArgs end)
    {
        if (end.ExceptionObject is Exception error) Log.Exception(error, "the program ended");
    }

    void WriteLog(string message, string trace, LogKind kind)
    {
        string entry = kind == LogKind.Info ? message : $"{kind}: {message}";
        log.Write($"{Platform.Clocks.Real,9:0.000} {entry}\n{(kind == LogKind.Exception ? trace + "\n" : "")}");
        if (kind is LogKind.Error or LogKind.Assert or LogKind.Exception) Interlocked.Increment(ref errors);
        if (kind != LogKind.Info && PrintsErrors) Console.Error.WriteLine(entry);
    }

    public void Dispose()
    {
        Platform.Stop();
        host?.Dispose();
        AppDomain.CurrentDomain.UnhandledException -= Unhandled;
        Log.Written -= WriteLog;
        TrafficLog.Write = null;
        log.Dispose();
    }
}
