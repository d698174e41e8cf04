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
using Realm.Protocol;

namespace Realm;

/// <summary>
/// Everything that must stand before the game can begin: folders, log, window (or none), the platform, and the packages
/// that every window needs.
/// </summary>
sealed class Stage : IDisposable
{
    readonly StreamWriter log;
    readonly DesktopHost? host;

    public Stage(CommandLine line)
    {
        var folders = new Folders(line["content"] ?? PackageFiles.FindInstall(), line["data"] ?? DataFolder());
        Directory.CreateDirectory(folders.Data);
        log = new StreamWriter(new FileStream(Path.Combine(folders.Data, "realm.log"), FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
        Log.Written += WriteLog;
        if (line.Has("traffic")) TrafficLog.Write = text => Log.Info(text);

        if (!line.Has("headless"))
            host = new DesktopHost(new WindowSettings
            {
                FixedSize = line.Size ?? (line["shot"] ?? line["shots"]) switch { null => null, _ => (1440, 810) },
                Place = WindowMemory.Read(folders.Data),
                Remember = place => WindowMemory.Write(folders.Data, place),
            });
        Platform.Start(host?.Window, host?.Renderer, host?.Speaker, host?.Devices, folders);
        if (line["seed"] is { } seed) Platform.Random = new Random(int.Parse(seed));
        if (line.Has("full-screen")) Platform.Window.FullScreen = true;
        LoadShared(folders.Packages);
        AddCameras();
    }

    public DesktopHost? Host => host;

    /// <summary>How many failures and errors the log has seen.</summary>
    public int Errors { get; private set; }

    /// <summary>One logic frame and, with a window, its picture, whatever the time.</summary>
    public void Step()
    {
        if (host != null) host.Step();
        else Platform.Frame();
    }

    /// <summary>Runs until the player closes the window.</summary>
    public void Run()
    {
        if (host != null) host.Run();
        else while (!Platform.Window.CloseAsked) Platform.Frame();
    }

    /// <summary>Writes what is on the screen into a file; without a window there is none.</summary>
    public void Shoot(string path)
    {
        if (Platform.Renderer.Capture() is not { } picture) return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, PngFile.Write(picture));
    }

    /// <summary>Atlases, fonts and the language table.</summary>
    static void LoadShared(PackageFiles packages)
    {
        foreach (string atlas in (string[])["common", "common1", "common2", "common3"])
            UIAtlases.Add(packages.Open($"UI/Common/{atlas}").Load<AtlasData>());
        foreach (string atlas in (string[])["CommonIcon", "CommonIcon1", "CommonIcon2"])
            UIAtlases.Add(packages.Open($"UI/Icon/CommonIcon/{atlas}").Load<AtlasData>());
        UIAtlases.Add(packages.Open("UI/Icon/SkillIcon/SkillIcon").Load<AtlasData>());
        foreach (string letters in (string[])["ImgFont", "HudFont"])
            UIAtlases.Add(packages.Open($"UI/Font/ImgFont/{letters}").Load<AtlasData>());
        foreach (string font in (string[])["Lato-Heavy", "Lato-Bold"])
            UIFont.Register(font, packages.Open($"Fonts/{font}").Load<FileData>().Bytes);
        LanguageManager.SetUp(packages.Open(LanguageManager.URL).Load<FileData>().Text);
        Layouts.Word = LanguageManager.GetWord;
    }

    /// <summary>The passes of the interface: windows, models between them, high windows, dialogs.</summary>
    static void AddCameras()
    {
        (string Name, int[] Layers)[] passes =
        [
            ("uicamera", [Layers.UI, Layers.UIEffect, Layers.Mode]),
            ("viewport camera", [Layers.Viewport]),
            ("top camera", [Layers.TopUI]),
        ];
        for (int i = 0; i < passes.Length; i++)
            UIRoot.AddCamera(new SceneObject(passes[i].Name) { SurvivesSceneChange = true }, 10 + i, passes[i].Layers);
    }

    /// <summary>A work tree keeps its data to itself; an installed game uses the player's own folder.</summary>
    internal static string DataFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Realm.slnx"))) return Path.Combine(folder.FullName, "artifacts", "data");
        return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Realm");
    }

    void WriteLog(string message, string trace, LogKind kind)
    {
        string entry = kind == LogKind.Info ? message : $"{kind}: {message}";
        lock (log)
        {
            log.WriteLine($"{Platform.Clocks.Real,9:0.000} {entry}");
            if (kind == LogKind.Exception) log.WriteLine(trace);
        }
        if (kind is LogKind.Error or LogKind.Assert or LogKind.Exception) Errors++;
        if (kind != LogKind.Info) Console.Error.WriteLine(entry);
    }

    public void Dispose()
    {
        host?.Dispose();
        Log.Written -= WriteLog;
        TrafficLog.Write = null;
        log.Dispose();
    }
}
