namespace Realm.Commands;

/// <summary>Plays the first minutes by itself and takes a picture of each stage.</summary>
static class TourCommand
{
    public static int Run(CommandLine line)
    {
        using var stage = new Stage(line);
        return 0;
    }
}
