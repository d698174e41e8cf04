using Microsoft.CodeAnalysis;

namespace Realm.Analyzers.Tests;

public class RuleTests
{
    [Theory]
    [InlineData("left - used", "left.Less(used)")]
    [InlineData("left + 1 - used", "(left + 1).Less(used)")]
    [InlineData("left -= used", "left = left.Less(used)")]
    [InlineData("left--", "left = left.Less(1)")]
    [InlineData("(uint)(limit - used)", "(uint)Math.Max(0, limit - used)")]
    [InlineData("(uint)(limit - 1)", "(uint)Math.Max(0, limit - 1)")]
    [InlineData("left.Less(used)", null)]
    [InlineData("(uint)Math.Max(0, limit - used)", null)]
    [InlineData("unchecked(left - used)", null)]
    [InlineData("left + (5u - 1)", null)]
    [InlineData("limit - 1", null)]
    public void A_feature_takes_away_from_unsigned_numbers_by_Less(string difference, string? instead)
    {
        string[] messages = Planted.Messages(new UnsignedMinus(), $"class Shop {{ object Left(uint left, uint used, int limit) => {difference}; }}");
        Assert.Equal(instead == null ? [] : [$"'{difference}' becomes huge where it should fall below 0: write '{instead}'"], messages);
    }

    /// <summary>A line that names nothing forbids nothing, and nobody would notice.</summary>
    [Fact]
    public void Every_forbidden_call_exists()
    {
        var library = Planted.Compile("");
        string[] lines = [.. Directory.GetFiles(AppContext.BaseDirectory, "BannedSymbols*.txt").SelectMany(File.ReadAllLines)];
        Assert.True(lines.Length > 20);
        Assert.DoesNotContain(lines, line => DocumentationCommentId.GetFirstSymbolForDeclarationId(line.Split(';')[0], library) == null);
    }
}
