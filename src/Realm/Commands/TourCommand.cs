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

    public static int Run(CommandLine line)
    {
        if (line.Server != null)
        {
            Console.Error.WriteLine("realm: the tour gives its world orders, so it plays in one of its own, without --server");
            return 2;
        }
        // Everybody begins as a newcomer.
        string data = line["data"] ?? Stage.DataFolder();
        if (Directory.Exists(Path.Combine(data, World))) Directory.Delete(Path.Combine(data, World), recursive: true);
        using var home = new PracticeHome(line, World, ownClock: false);
        using var stage = new Stage(line);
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
            if (!line.Has("dev")) road.Start();
            road.Play("Tilda", line.Job ?? Road.Knight);
        }
        catch (Exception stop) when (stop is RoadException or InvalidOperationException)
        {
            Console.WriteLine($"  {stop.Message}");
            if (line["shots"] is { } last) stage.Shoot(Path.Combine(last, "stopped-here.png"));
            return 1;
        }
        if (stage.Errors == 0) return 0;
        Console.WriteLine($"  the log has {stage.Errors} errors");
        return 1;

        void Reached(string what)
        {
            Console.WriteLine($"{++number,2}  {what}");
            Log.Info($"tour: {what}");
            if (line["shots"] is { } shots) stage.Shoot(Path.Combine(shots, $"{number:00}-{what.Replace(",", "").Replace(' ', '-')}.png"));
        }
    }
}
