using Realm.Engine.Diagnostics;
using Realm.Game.App;
using Realm.Game.Net;
using Realm.Protocol;
using Realm.Samples;

namespace Realm.Commands;

/// <summary>
/// Opens one window alone, in the state that a case describes: the server messages of cases/WINDOW/NAME.txt, written as
/// the traffic log prints them.
/// </summary>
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
        if (line["case"] is { } state) Play(Path.Combine("cases", name.Split('/')[^1], state + ".txt"));
        if (line["shot"] is not { } shot)
        {
            stage.Run();
            return 0;
        }
        for (int frame = sample?.FramesToSettle ?? 30; frame > 0; frame--) stage.Step();
        stage.Shoot(shot);
        return stage.Errors == 0 ? 0 : 1;
    }

    static void Play(string file)
    {
        foreach (var (kind, body) in MessageText.Parse(File.ReadAllText(file), file))
        {
            if (kind != ShapeKind.Reply) throw new ArgumentException($"{file}: a case holds what the server says; {MessageText.Print(kind, body.AsSpan())} is a request");
            var data = new NetData(body.Length);
            body.AsSpan().CopyTo(data.GetBuffer());
            if (AppNet.main is { } main) Log.Info("");
            else Log.Warning($"{file}: no feature listens to messages yet");
        }
    }
}
