using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Journeys.FirstHours;
using Realm.Journeys.Roles;
using Realm.Journeys.Story;

namespace Realm.Game.Tests.Journeys;

/// <summary>
/// What <c>realm tour</c> plays in the real window, within seconds. Of the evenings with the story they play one chapter with one job;
/// <c>TEST_EVENING=1</c> plays all of them with each. <c>TEST_DELAY=300</c> plays them on a slow line, whose answers take so many milliseconds,
/// and <c>TEST_LOAD=0.5</c> on a slow machine, whose layouts take so many seconds.
/// </summary>
public sealed class JourneyTests
{
    static double Delay => int.TryParse(Environment.GetEnvironmentVariable("TEST_DELAY"), out int milliseconds) ? milliseconds / 1000.0 : 0;

    static double Load => double.TryParse(Environment.GetEnvironmentVariable("TEST_LOAD"), out double seconds) ? seconds : 0;

    static bool WholeEvening => Environment.GetEnvironmentVariable("TEST_EVENING") == "1";

    public static TheoryData<string, Job> Plays
    {
        get
        {
            var plays = new TheoryData<string, Job>();
            foreach (var journey in Journey.All().Where(one => one is not IForTwo && (WholeEvening || one is not (RoadEvening or WholeStory or EveningByHand))))
                foreach (var job in Enum.GetValues<Job>())
                    if (job == Job.Knight || journey is Road or ChangeJob || journey is Evening or FaceLords && WholeEvening) plays.Add(journey.Name, job);
            return plays;
        }
    }

    [Theory]
    [MemberData(nameof(Plays))]
    public void It_reaches_its_end(string journey, Job job) => Play(Journey.All().Single(one => one.Name == journey), job);

    [Fact]
    public void A_mage_too_lives_through_a_team_dungeon() => Play(new Realm.Journeys.Teams.MatchWithRobots(), Job.Mage);

    internal static void Play(Journey journey, Job job = Job.Knight)
    {
        var data = Directory.CreateTempSubdirectory("realm");
        Platform.Stop();
        Platform.Start();
        try
        {
            var folders = new Folders(PackageFiles.FindInstall(), Path.Combine(data.FullName, "game"));
            journey.Run(new Venue(folders, RunningGame.Land) { Job = job, Seed = (int)job, IsShort = !WholeEvening, EachMinutePasses = WholeEvening, Delay = Delay, Load = Load });
        }
        finally
        {
            Platform.Start();
            Features.Forget();
            data.Delete(recursive: true);
        }
    }
}
