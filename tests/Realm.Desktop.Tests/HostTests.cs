using Realm.Engine.Devices;

namespace Realm.Desktop.Tests;

public sealed class HostTests
{
    [Theory]
    [InlineData("https://example.org/a?b=c&d", "https://example.org/a?b=c&d")]
    [InlineData("http://example.org/$(id) ;x\"", "http://example.org/$(id)%20;x%22")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("--help", null)]
    [InlineData("", null)]
    public void Only_web_addresses_are_opened_and_each_as_one_argument(string address, string? argument)
    {
        var opener = DesktopWindow.Opener(address);
        Assert.Equal(argument, opener == null ? null : opener.UseShellExecute ? opener.FileName : Assert.Single(opener.ArgumentList));
    }

    [Fact]
    public void Logic_frames_keep_their_rate_and_a_late_turn_runs_three_at_most()
    {
        var pacer = new Pacer();
        int frames = 0;
        for (int turn = 0; turn < 600; turn++) frames += pacer.Advance(1 / 60.0 + (turn % 2 == 0 ? 0.001 : -0.001));
        Assert.InRange(frames, 299, 300);

        Assert.Equal(3, pacer.Advance(5));
        Assert.Equal(4.9, pacer.Lost, 0.04);
        Assert.Equal(0, pacer.Advance(0.01));
        Assert.Equal(0, pacer.Lost);
        Assert.Equal(0.3f, pacer.Progress, 0.01f);
    }
}
