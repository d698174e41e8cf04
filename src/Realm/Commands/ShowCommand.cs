using Realm.Game.Net;
using Realm.Samples;

namespace Realm.Commands;

/// <summary>Opens one window alone, in the state that a case describes.</summary>
static class ShowCommand
{
    public static int Run(CommandLine line)
    {
        if (line.Subject is not { } name)
        {
            Console.Error.WriteLine($"realm: show wants a window: {string.Join(", ", Sample.Names)}, or the address of a layout like UI/Sample/SampleWindow");
            return 2;
        }
        using var stage = new Stage(line);
        var sample = Sample.Find(name);
        if (sample != null) sample.Open();
        else SampleWindow.OpenLayout(name);
        if (line["case"] is { } state) CaseFile.Play(CaseFile.PathOf(Environment.CurrentDirectory, name.Split('/')[^1], state));
        if (line["shot"] is not { } shot)
        {
            stage.Run();
            return 0;
        }
        for (int frame = sample?.FramesToSettle ?? 30; frame > 0; frame--) stage.Step();
        stage.Shoot(shot);
        return stage.Errors == 0 ? 0 : 1;
    }
}
