using System.CommandLine;
using Realm.Engine;
using Realm.Engine.Diagnostics;
using Realm.Engine.Ui;
using Realm.Tour;

namespace Realm.Commands;

/// <summary>
/// Plays the first hours by itself, the way a player would: one line and one picture for each stage. It succeeds only when
/// every stage was reached and the log has no errors.
/// </summary>
static class TourCommand
{
    const string World = "tour-world";

    static readonly Option<string> Shots = Options.Text("--shots", "DIR", "keep one picture for each stage");

    public static Command Define() => CommandLine.Define("tour", "play the first hours by itself, one line for each stage", Run,
        [Shots, Options.Job, Options.Dev, .. Options.OfStage]);

    static int Run(CommandLine line)
    {
        // Everybody begins as a newcomer.
        string data = line.Data;
        if (Directory.Exists(Path.Combine(data, World))) Directory.Delete(Path.Combine(data, World), recursive: true);
        using var home = new PracticeHome(line, World, ownClock: false);
        using var stage = new Stage(line, pictures: line.Get(Shots) != null);
        // One frame follows the other whatever the time: what is read or asked has come when the frame ends.
        Platform.Workers.Inline = true;
        // Where the processor has to draw, most frames go without their picture.
        int frame = 0, each = stage.Host is { IsSoftware: true } ? 10 : 1;
        UIHand.Frame = () =>
        {
            if (++frame % each == 0) stage.Step();
            else Platform.Frame();
            home.Pass(Platform.Clocks.Delta);
        };
        int number = 0;
        try
        {
            PlayCommand.Start(line);
            var road = new Road(Reached, order => Log.Info($"{order}: {home.Order(order)}"));
            if (!line.Dev) road.Start();
            road.Play("Tilda", line.Job ?? Road.Knight);
        }
        catch (Exception stop) when (stop is RoadException or InvalidOperationException)
        {
            Console.WriteLine($"  {stop.Message}");
            if (line.Get(Shots) is { } last) stage.Shoot(Path.Combine(last, "stopped-here.png"));
            return 1;
        }
        if (stage.Errors == 0) return 0;
        Console.WriteLine($"  the log has {stage.Errors} errors");
        return 1;

        void Reached(string what)
        {
            Console.WriteLine($"{++number,2}  {what}");
            Log.Info($"tour: {what}");
            if (line.Get(Shots) is { } shots) stage.Shoot(Path.Combine(shots, $"{number:00}-{what.Replace(",", "").Replace(' ', '-')}.png"));
        }
    }
}
