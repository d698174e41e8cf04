using System.Collections;
using System.Diagnostics;
using Realm.Engine;
using Realm.Engine.Diagnostics;
using Realm.Engine.Scene;
using Realm.Game.App;
using Realm.Game.Login;
using Realm.Game.Net;
using Realm.Game.Resources;

namespace Realm.Commands;

/// <summary>The game for a player.</summary>
static class PlayCommand
{
    public static int Run(CommandLine line)
    {
        using var home = new PracticeHome(line);
        using var stage = new Stage(line);
        Start(line);
        Platform.Tasks.Start(TellLoginTime());
        stage.Run();
        return 0;
    }

    static IEnumerator TellLoginTime()
    {
        while (AppNet.main?.GetIsLogin() != true || !LoginView.Instance.IsOpened || StartLoadingView.Instance.IsOpened) yield return null;
        Log.Info($"Login screen {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s after the start");
    }

    /// <summary>Puts the game on a stage; everything else follows from its first object.</summary>
    public static void Start(CommandLine line)
    {
        AppStart.debug = line.Has("dev") ? 0 : 1;
        var driver = new SceneObject("driver");
        driver.Add<AppStart>();
        driver.Add<InitManager>();
        if (line["hero"] is { } hero) Platform.Tasks.Start(QuickStart.Play(hero, line.Job));
    }
}
