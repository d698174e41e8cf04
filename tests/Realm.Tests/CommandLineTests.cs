namespace Realm.Tests;

public sealed class CommandLineTests
{
    [Theory]
    [InlineData("", "play", null, null)]
    [InlineData("show Bag --case full --shot a.png", "show", "Bag", null)]
    [InlineData("--sound", null, null, "unknown setting --sound")]
    [InlineData("show Bag --case", null, null, "--case wants a value: NAME")]
    [InlineData("show Bag Map", null, null, "too many words: Map")]
    [InlineData("--seed x", null, null, "--seed x: expected N")]
    [InlineData("--size 10", null, null, "--size 10: expected WxH")]
    public void It_reads_what_was_typed_or_says_what_is_wrong(string typed, string? command, string? subject, string? error)
    {
        var (line, said) = CommandLine.Parse(typed.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Assert.Equal(error, said);
        if (error == null) Assert.Equal((command, subject), (line.Command, line.Subject));
    }
}
