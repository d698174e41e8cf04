using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Journeys.FirstHours;

namespace Realm.Game.Tests.Journeys;

/// <summary>What <c>realm tour</c> plays in the real window, within seconds.</summary>
public sealed class JourneyTests
{
    public static TheoryData<string> Names => [.. Journey.All().Select(journey => journey.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void It_reaches_its_end(string journey) => Play(Journey.All().Single(one => one.Name == journey));

    [Theory]
    [InlineData(Job.Mage)]
    [InlineData(Job.Ranger)]
    public void The_other_jobs_come_to_the_end_of_the_road(Job job) => Play(new Road(), job);

    [Theory]
    [InlineData(Job.Mage)]
    [InlineData(Job.Ranger)]
    public void The_other_jobs_live_through_the_WholeStory(Job job) => Play(new Realm.Journeys.Quests.WholeStory(), job);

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
            journey.Run(new Venue(folders, RunningGame.Land) { Job = job, Seed = (int)job });
        }
        finally
        {
            Platform.Start();
            Features.Forget();
            data.Delete(recursive: true);
        }
    }
}
