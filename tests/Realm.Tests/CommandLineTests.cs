/*
 * Parses typed lines and checks that a slip is named in the first error, and that shared options
 * give the same values for each command and order tried.
 */
namespace Realm.Tests;

public sealed class CommandLineTests
{
    /// <summary>
    /// An option is not taken for the value of the one before it, as in "--data --dev". "serve"
    /// also refuses options that are good elsewhere, such as "--size 8x6".
    /// </summary>
    [Theory]
    [InlineData("--sound", "--sound")]
    [InlineData("--data", "--data")]
    [InlineData("--data --dev", "--data")]
    [InlineData("serve Map", "Map")]
    [InlineData("serve --size 8x6", "--size")]
    [InlineData("serve --server a:1", "--server")]
    [InlineData("--seed x", "--seed x: expected N")]
    [InlineData("--job 4", "--job 4: expected 1|2|3")]
    [InlineData("--size 10", "--size 10: expected WxH")]
    [InlineData("--server here", "--server here: expected HOST:PORT")]
    [InlineData("--web ftp://here", "--web ftp://here: expected URL")]
    public void A_slip_is_named(string typed, string named) =>
        Assert.Contains(named, CommandLine.Parse(typed.Split(' ')).Errors[0].Message);

    [Theory]
    [InlineData("--size 8x6 --data here --dev")]
    [InlineData("play --size 8x6 --data here --dev")]
    [InlineData("tour --dev --data here --size 8x6")]
    public void Shared_options_mean_the_same_everywhere(string typed)
    {
        var parsed = CommandLine.Parse(typed.Split(' '));
        var line = new CommandLine(parsed);
        Assert.Empty(parsed.Errors);
        // The seed was not typed, so it must stay null instead of getting a default here.
        Assert.Equal(((8, 6), "here", true, null), (line.Size, line.Data, line.Dev, line.Seed));
    }
}
