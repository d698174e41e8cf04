namespace Realm.Game.Tests.Cases;

/// <summary>For one window, <c>realm show WINDOW --headless</c> says the same.</summary>
public sealed class WalkTests : CaseTest
{
    /// <summary>Few enough that the stage is seldom built, and enough to keep several processes busy.</summary>
    const int Shares = 8;

    public static TheoryData<string> ShareNames => [.. Enumerable.Range(0, Shares).Select(share => $"{share}")];

    static void None(IEnumerable<Finding> findings)
    {
        if (string.Join('\n', findings) is { Length: > 0 } text) Assert.Fail(text);
    }

    [Theory]
    [MemberData(nameof(ShareNames))]
    public void Every_window_is_sound_in_every_case(string share)
    {
        var walk = new Walk(Stage);
        None(CaseFile.All().Where((_, index) => $"{index % Shares}" == share).SelectMany(file => walk.Through(file)));
    }

    [Fact]
    public void Every_built_window_has_a_case() => None(new Walk(Stage).WithoutCase(CaseFile.All()));
}
