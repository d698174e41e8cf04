using System.CommandLine;
using System.Diagnostics;
using Realm.Engine;
using Realm.Engine.Devices;
using Realm.Engine.Resources;
using Realm.Journeys;
using Realm.Journeys.FirstHours;

namespace Realm.Commands;

/// <summary>Plays journeys in the real window: one line and one picture for each stage. It succeeds only when all reach their end.</summary>
sealed class TourCommand(CommandLine line, Stage stage)
{
    static readonly Argument<string[]> Names = new("JOURNEY") { Description = "a journey, or a folder of them; the road if none is named" };
    static readonly Option<bool> All = Options.Flag("--all", "play every journey");
    static readonly Option<bool> List = Options.Flag("--list", "name the journeys and end");
    static readonly Option<bool> Watch = Options.Flag("--watch", "show every frame at the speed of the game, even while taking pictures");
    static readonly Option<string> Shots = Options.Text("--shots", "DIR", "keep one picture for each stage, in a folder for each journey");

    readonly Practice.World.WorldRules land = WorldFiles.Read(line);
    long lastShown;

    public static Command Define() => CommandLine.Define("tour", "play a journey by itself, one line for each stage", Run,
        [Names, All, List, Shots, Watch, Options.Job, Options.Dev, .. Options.OfStage]);

    static int Run(CommandLine line)
    {
        List<Journey> known = [.. Journey.All()];
        if (line.Get(List))
        {
            known.ForEach(journey => Console.WriteLine(journey.Name));
            return 0;
        }
        string[] names = line.Get(Names) is [_, ..] named ? named : [nameof(Road)];
        if (Array.Find(names, name => !known.Exists(journey => journey.IsCalled(name))) is { } unknown)
        {
            Console.Error.WriteLine($"realm: there is no journey {unknown}; see realm tour --list");
            return CommandLine.Mistyped;
        }
        var chosen = known.FindAll(journey => line.Get(All) || names.Any(journey.IsCalled));
        using var stage = new Stage(line, pictures: line.Get(Shots) != null);
        int passed = chosen.Count(new TourCommand(line, stage).Play);
        Console.WriteLine($"{passed} of {chosen.Count} journeys reached their end");
        return passed == chosen.Count && stage.Errors == 0 ? 0 : CommandLine.Failed;
    }

    /// <summary>Where the processor has to draw, or pictures are wanted, probably nobody looks on.</summary>
    bool IsWatched => stage.Host is { } host && (line.Get(Watch) || !host.IsSoftware && line.Get(Shots) == null);

    bool Play(Journey journey)
    {
        if (Platform.Window.CloseAsked) return false;
        Console.WriteLine(journey.Name);
        string folder = Path.Combine("tour", journey.Name);
        string? shots = line.Get(Shots) is { } given ? Path.Combine(given, journey.Name) : null;
        List<string> pictures = [];
        int stages = 0;
        try
        {
            journey.Run(new Venue(new Folders(line.Content, Path.Combine(line.Data, folder)), land)
            {
                Job = (Job?)line.Job ?? Job.Knight,
                Seed = line.Seed ?? 1,
                Show = IsWatched ? ShowInTime : null,
                Reached = Reached,
                Stopped = () => Shoot("stopped here"),
                Installed = journey.StartsAsInstalled && !line.Dev ? () => new PracticeHome(line, Path.Combine(folder, "world"), ownClock: false) : null,
            });
            return true;
        }
        catch (JourneyException stop)
        {
            Console.WriteLine($"  FAILED at {stop.Message}");
            return false;
        }

        void Reached(string caption)
        {
            Console.WriteLine($"{++stages,4}  {caption}");
            Shoot(caption);
        }

        void Shoot(string caption)
        {
            if (shots == null) stage.Host?.Show();
            else
            {
                string words = string.Concat(caption.Replace(' ', '-').Where(letter => letter == '-' || char.IsLetterOrDigit(letter)));
                pictures.Add(Path.Combine(shots, $"{pictures.Count + 1:00}-{words}.png"));
                stage.Shoot(pictures[^1]);
            }
        }
    }

    void ShowInTime()
    {
        if (Platform.Window.CloseAsked) throw new JourneyException("the window was closed");
        stage.Host!.Show();
        var rest = TimeSpan.FromSeconds(Pacer.FrameSeconds) - Stopwatch.GetElapsedTime(lastShown);
        if (rest > TimeSpan.Zero) Thread.Sleep(rest);
        lastShown = Stopwatch.GetTimestamp();
    }
}
