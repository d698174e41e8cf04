/*
 * Runs the GoAndComeBack tour as a real process and expects exit code 0, showing its console
 * otherwise.
 */
namespace Realm.Tests;

/// <summary>Two programs play together, as <c>realm tour</c> has them do.</summary>
public sealed class TwoPlayerTests
{
    [Fact]
    public void One_of_two_friends_loses_the_line_and_the_game_and_comes_back()
    {
        string data = Directory.CreateTempSubdirectory("realm").FullName;
        try
        {
            // Declared inside the try, so the process has ended before finally deletes its folder.
            using var tour = new RunningProgram("tour", "GoAndComeBack", "--headless", "--data", data);
            Assert.True(tour.ExitCode == 0, tour.Console);
        }
        finally { Directory.Delete(data, recursive: true); }
    }
}
