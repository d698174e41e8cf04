using Xunit.v3;

namespace Realm.Testing;

/// <summary>
/// Which tests this process runs; all, unless tools/game-tests says otherwise. TEST_WORDS="Bag Road" keeps the classes and the rows of
/// theories that have one of these words in their name. TEST_SHARE=2/4 keeps the second of four shares.
/// </summary>
static class TestShare
{
    public static IReadOnlyCollection<IXunitTestCase> Of(IReadOnlyCollection<IXunitTestCase> all)
    {
        string[] words = Environment.GetEnvironmentVariable("TEST_WORDS")?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
        if (words.Length > 0) all = [.. all.Where(test => words.Any(word => IsAbout(test, word)))];
        if (Environment.GetEnvironmentVariable("TEST_SHARE")?.Split('/') is not [var which, var of]) return all;

        // Dealt out like cards, so that the rows of a long theory are spread evenly.
        var (share, shares) = (int.Parse(which), int.Parse(of));
        Console.WriteLine($"Share {share} of {shares}; all shares hold {all.Count} tests");
        return [.. all.OrderBy(test => test.TestCaseDisplayName, StringComparer.Ordinal).ThenBy(test => test.UniqueID, StringComparer.Ordinal)
            .Where((_, place) => place % shares == share - 1)];
    }

    static bool IsAbout(IXunitTestCase test, string word) => test.TestClassName.Contains(word, StringComparison.OrdinalIgnoreCase)
        || test.TestCaseDisplayName.Split('(', 2) is [_, var row] && row.Contains(word, StringComparison.Ordinal);
}
