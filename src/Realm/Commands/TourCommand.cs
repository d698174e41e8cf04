/*
 * Plays the chosen journeys one after another on a single stage and counts those that reach their
 * end. Run checks the names before it opens the stage, then lets one TourCommand play them all.
 * Play gives each journey a Venue, whose callbacks lead back here: Reached numbers and pictures a
 * stage, Stopped pictures a failure, and ShowInTime keeps a watched game at its speed. A journey
 * for two also gets a Partner, and both sides meet at the port of a SharedHome; a program started
 * with --joins takes the second part and makes no partner of its own.
 */
using System.CommandLine;
using System.Diagnostics;
using Realm.Engine;
using Realm.Engine.Devices;
using Realm.Engine.Resources;
using Realm.Engine.Ui;
using Realm.Journeys;
using Realm.Journeys.FirstHours;

namespace Realm.Commands;

/// <summary>Plays journeys in the real window: one line and one picture for each stage. It succeeds only when all reach their end.</summary>
sealed class TourCommand(CommandLine line, Stage stage)
{
    static readonly Argument<string[]> Names = new("JOURNEY")
    {
        Description = "a journey, or a folder of them; the road if none is named",
        Validators =
        {
            given =>
            {
                // An unknown option would otherwise pass as the name of a journey.
                if (given.Tokens.FirstOrDefault(word => word.Value.StartsWith('-')) is { } slip) given.AddError($"tour has no option {slip}");
            },
        },
    };
    static readonly Option<bool> All = Options.Flag("--all", "play every journey");
    static readonly Option<bool> List = Options.Flag("--list", "name the journeys and end");
    public static readonly Option<bool> Watch = Options.Flag("--watch", "show every frame at the speed of the game, even while taking pictures");
    static readonly Option<string> Shots = Options.Text("--shots", "DIR", "keep a picture of each stage and contact sheets, by journey");

    static readonly Option<int?> Delay =
        Options.Value<int?>("--delay", "MS", "play on a slow line, whose answers take so long", text => Options.NumberOf(text) is >= 0 and var delay ? delay : null);
    /// <summary>
    /// From 0 up to but not including 60; NaN fails both comparisons and gives null.
    /// </summary>
    public static readonly Option<double?> Load = Options.Value<double?>("--load", "SECONDS", "play on a slow machine, whose windows take so long to load",
        text => double.TryParse(text, out double seconds) && seconds is >= 0 and < 60 ? seconds : null);

    /// <summary>Given by a tour to the program that plays the second part.</summary>
    static readonly Option<int?> Joins = new("--joins") { Hidden = true };

    /// <summary>
    /// Read once, and used for every journey and for the partner.
    /// </summary>
    readonly Practice.World.WorldRules land = WorldFiles.Read(line);
    long lastShown;

    public static Command Define() => CommandLine.Define("tour", "play a journey by itself, one line for each stage", Run,
        [Names, All, List, Shots, Watch, Delay, Load, Joins, Options.Job, Options.Dev, .. Options.OfStage]);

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
        // The order is that of the known journeys, not of the names given, and a journey called by
        // two names is played once. With --all the names no longer choose, though an unknown one
        // has already ended the run.
        var chosen = known.FindAll(journey => line.Get(All) || names.Any(journey.IsCalled));
        using var stage = new Stage(line, pictures: line.Get(Shots));
        // Count plays the journeys: it calls Play once for each, in order, and counts those that
        // return true.
        int passed = chosen.Count(new TourCommand(line, stage).Play);
        Console.WriteLine($"{passed} of {chosen.Count} journeys reached their end");
        // The errors must match the forgiven number exactly. Where two journeys forgive 0 and 1,
        // the stage must have seen 1 error; 0 fails as well as 2.
        return passed == chosen.Count && stage.Errors == chosen.Sum(static journey => journey.ErrorsForgiven) ? 0 : CommandLine.Failed;
    }

    /// <summary>Where the processor has to draw, or pictures are wanted, probably nobody looks on.</summary>
    bool IsWatched => stage.Host is { } host && (line.Get(Watch) || !host.IsSoftware && line.Get(Shots) == null);

    bool Play(Journey journey)
    {
        // Once the window is closed, the remaining journeys are not begun and count as not passed.
        if (Platform.Window.CloseAsked) return false;
        Console.WriteLine(journey.Name);
        string folder = Path.Combine("tour", journey.Name);
        string? shots = line.Get(Shots) is { } given ? Path.Combine(given, journey.Name) : null;
        var sheets = new ContactSheets();
        int stages = 0;
        int? joins = line.Get(Joins);
        using var partner = journey is IForTwo && joins == null ? new Partner(line, journey, land, shots) : null;
        using var shared = (joins ?? partner?.Port) is { } port ? new SharedHome(port) : null;
        try
        {
            journey.Run(new Venue(new Folders(line.Content, Path.Combine(line.Data, folder)), land)
            {
                // The fixed job and seed make runs alike unless others are given. The delay is
                // turned from milliseconds into seconds, so 250 becomes 0.25.
                Job = (Job?)line.Job ?? Job.Knight,
                Seed = line.Seed ?? 1,
                Delay = (line.Get(Delay) ?? 0) / 1000.0,
                Load = line.Get(Load) ?? 0,
                Show = IsWatched ? ShowInTime : null,
                Reached = Reached,
                Stopped = () => Shoot("stopped here", faulty: true),
                Shared = shared,
                IsSecond = joins != null,
                Installed = journey.StartsAsInstalled && !line.Dev ? () => new PracticeHome(line, Path.Combine(folder, "world"), ownClock: false).Invite() : null,
            });
            return true;
        }
        catch (JourneyException stop)
        {
            // Only a JourneyException is a failed journey, after which the tour goes on. Any other
            // exception ends the whole tour, once the finally block has run.
            Console.WriteLine($"  FAILED at {stop.Message}");
            return false;
        }
        finally
        {
            // The game has ended, and has taken its cameras along.
            UIRoot.Template().Clone();
            // Sheets are written after a failure too, so the picture of the stop is among them.
            // The shared home is closed before the partner's pictures are joined; its using
            // disposes it a second time.
            if (shots != null) sheets.Write(stage, shots);
            shared?.Dispose();
            partner?.JoinPictures();
        }

        void Reached(string caption)
        {
            // Shoot raises the number of the stage, so it must come before the line that prints
            // it.
            Shoot(caption, faulty: false);
            Console.WriteLine($"{stages,4}  {caption}");
        }

        void Shoot(string caption, bool faulty)
        {
            // Spaces become hyphens, and what is neither letter, digit nor hyphen is dropped: as
            // stage 4, "Level 2: the inn" gives 04-Level-2-the-inn.png.
            string file = $"{++stages:00}-{string.Concat(caption.Replace(' ', '-').Where(one => one == '-' || char.IsLetterOrDigit(one)))}.png";
            if (shots == null) stage.Host?.Show();
            else if (stage.Shoot(Path.Combine(shots, file)) is { } picture) sheets.Add(picture, $"{stages} {caption}", faulty);
        }
    }

    void ShowInTime()
    {
        // Thrown from within the journey, this ends it through the catch in Play.
        if (Platform.Window.CloseAsked) throw new JourneyException("the window was closed");
        stage.Host!.Show();
        // Only what is left of the frame is slept: were a frame 40 ms long and 25 ms gone, that is
        // 15 ms. The time is taken again after the sleep, so the pause is not counted towards the
        // next frame.
        var rest = TimeSpan.FromSeconds(Pacer.FrameSeconds) - Stopwatch.GetElapsedTime(lastShown);
        if (rest > TimeSpan.Zero) Thread.Sleep(rest);
        lastShown = Stopwatch.GetTimestamp();
    }
}
