using Xunit.v3;

namespace Realm.Testing;

/// <summary>
/// Which tests this process runs. TEST_WORDS="Bag Road" keeps the classes and the rows of theories that have one of these words in their
/// name. TEST_SHARE=2/8 keeps the second of eight shares, in the order in which one of <see cref="SideBySide"/>'s processes runs it.
/// </summary>
static class TestShare
{
    public const string Share = "TEST_SHARE", Chosen = "TEST_CHOSEN";

    public static string[] Words { get; } = Environment.GetEnvironmentVariable("TEST_WORDS")?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];

    public static bool IsGiven => Environment.GetEnvironmentVariable(Share) != null;

    public static IReadOnlyCollection<IXunitTestCase> Of(IReadOnlyCollection<IXunitTestCase> all)
    {
        if (Environment.GetEnvironmentVariable(Chosen) is { } list)
        {
            var chosen = File.ReadLines(list).ToHashSet();
            all = [.. all.Where(test => chosen.Contains(test.UniqueID))];
        }
        if (Words.Length > 0) all = [.. all.Where(test => Words.Any(word => IsAbout(test, word)))];
        if (Environment.GetEnvironmentVariable(Share)?.Split('/') is not [var which, var of]) return all;

        // Dealt out like cards, so that the rows of a long theory are spread evenly.
        var (share, shares) = (int.Parse(which), int.Parse(of));
        return [.. all.OrderBy(test => test.TestCaseDisplayName, StringComparer.Ordinal).ThenBy(test => test.UniqueID, StringComparer.Ordinal)
            .Where((_, place) => place % shares == share - 1)];
    }

    static bool IsAbout(IXunitTestCase test, string word) => test.TestClassName.Contains(word, StringComparison.OrdinalIgnoreCase)
        || test.TestCaseDisplayName.Split('(', 2) is [_, var row] && row.Contains(word, StringComparison.Ordinal);
}
