using Realm.Testing;

namespace Realm.Game.Tests.Cases;

/// <summary>For one window, <c>realm show WINDOW --headless</c> says the same. Where TEST_WORDS name windows, it walks only through those.</summary>
public sealed class WalkTests : CaseTest
{
    /// <summary>Few enough that the stage is seldom built, and enough to keep several processes busy.</summary>
    const int Shares = 8;

    static readonly string[] words = [.. TestShare.Words.Where(word => Files(word).Any())];

    public static TheoryData<string> ShareNames => [.. Enumerable.Range(0, Shares).Select(share => $"{share} {words.FirstOrDefault()}".Trim())];

    static IEnumerable<CaseFile> Files(string word) => CaseFile.All().Where(file => file.Window.Contains(word, StringComparison.OrdinalIgnoreCase));

    static void None(IEnumerable<Finding> findings)
    {
        if (string.Join('\n', findings) is { Length: > 0 } text) Assert.Fail(text);
    }

    [Theory]
    [MemberData(nameof(ShareNames))]
    public void Every_window_is_sound_in_every_case(string share)
    {
        var walk = new Walk(Stage);
        var files = words.Length == 0 ? CaseFile.All() : words.SelectMany(Files).Distinct();
        None(files.Where((_, index) => index % Shares == share[0] - '0').SelectMany(file => walk.Through(file)));
    }

    [Fact]
    public void Every_built_window_has_a_case() => None(new Walk(Stage).WithoutCase(CaseFile.All()));
}
