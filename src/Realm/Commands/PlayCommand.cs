using Realm.Samples;

namespace Realm.Commands;

/// <summary>The game for a player.</summary>
static class PlayCommand
{
    public static int Run(CommandLine line)
    {
        using var home = new PracticeHome(line);
        using var stage = new Stage(line);
        new SampleScene().Open();
        stage.Run();
        return 0;
    }
}
