using Realm.Engine;
using Realm.Engine.Scene;
using Realm.Game.App;

namespace Realm.Commands;

/// <summary>The game for a player.</summary>
static class PlayCommand
{
    public static int Run(CommandLine line)
    {
        using var home = new PracticeHome(line);
        using var stage = new Stage(line);
        Start(line);
        stage.Run();
        return 0;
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
