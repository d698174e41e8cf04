using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Game.Login;
using Realm.Game.Resources.Update;
using Realm.Practice;
using Realm.Practice.World;

namespace Realm.Game.Tests.Support;

/// <summary>The one game of the test process. It is started once and logs out between tests, as players do.</summary>
static class RunningGame
{
    static readonly string data = Directory.CreateTempSubdirectory("realm").FullName;
    static readonly Lazy<WorldRules> land = new(() => MemoryHome.ReadLand(PackageFiles.FindInstall()));
    static SceneTree? stage;
    /// <summary>The tables that it has loaded; other tests put in their own.</summary>
    static object? tables;
    static PracticeWorld world = null!;
    static readonly Queue<string> lastLines = new();

    /// <summary>Tables and maps as the practice world knows them.</summary>
    public static WorldRules Land => land.Value;

    /// <summary>What the log said last, for a test that fails.</summary>
    public static IEnumerable<string> LastLines => lastLines;

    static void Keep(string message, string trace, LogKind kind)
    {
        lastLines.Enqueue(kind == LogKind.Exception ? $"{message} {trace}" : message);
        if (lastLines.Count > 30) lastLines.Dequeue();
    }

    /// <summary>Another server takes the place of the one there is; with a store it knows whoever was saved there.</summary>
    public static GameServer Replace(PracticeStore? store = null)
    {
        var next = world = new PracticeWorld(new DateTimeOffset(2025, 3, 1, 12, 0, 0, TimeSpan.Zero), store, rules: land.Value, log: Log.Info);
        var server = new GameServer(next);
        next.Traffic = server.Hear;
        next.Failed = failure => Log.Exception(failure.InnerException!, failure.Message);
        NetFactory.OpenLink = (_, _) => new MemoryLink(next);
        return server;
    }

    public static GameServer Restart()
    {
        var server = Replace();
        MemoryLink.Silent = false;
        ConfirmMgr.Instance.CloseAll();
        WebRequest.Stand = call => MemoryHome.Page(world, call);
        Log.Written -= Keep;
        Log.Written += Keep;
        AppStart.debug = 0;
        // Who stood there in other tests.
        if (stage != Platform.Scene || tables != BaseDataMgr.instance.data)
        {
            AppMap.Instance.me = null;
            Start();
            tables = BaseDataMgr.instance.data;
        }
        Logout();
        return server;
    }

    /// <summary>Other tests know nothing of this game: what it has put in everybody's way goes.</summary>
    public static void Rest()
    {
        // The cards at the side would wait for its end for ever.
        if (MapMode.InStory) StoryActionMgr.Instance.DropStory();
        WebRequest.Stand = null;
        AppStart.debug = 1;
    }

    static void Start()
    {
        ClientUpdate2.FileServer = "http://practice";
        // Features that other tests have made listen to a root of theirs.
        Features.Forget();
        AppStart.debug = 0;
        Platform.Stop();
        Platform.Start(folders: new Folders(PackageFiles.FindInstall(), data));
        Platform.Workers.Inline = true;
        Platform.Clocks.Spent = () => 0;
        Platform.Random = new Random(1);
        // Its clock begins after everything that earlier tests have noted.
        Platform.Frame(seconds: 5000);
        stage = Platform.Scene;
        Platform.Steps.Input += () => world.Advance(Platform.Clocks.Delta);
        var before = AppNet.main;
        new SceneObject("driver").Add<AppStart>();
        for (int frames = 0; AppNet.main == before || !AppNet.main.GetIsLogin(); frames++)
        {
            if (frames == 2000) Assert.Fail("The game does not start:\n" + string.Join('\n', LastLines));
            Platform.Frame();
        }
    }

    static void Logout()
    {
        AppNet.main.ClearData(true);
        Platform.Preferences.DeleteAll();
        LoginView.Instance.OpenView();
        for (int i = 0; i < 3; i++) Platform.Frame();
    }
}
