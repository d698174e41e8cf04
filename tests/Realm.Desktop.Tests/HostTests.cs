/*
 * Checks three separate decisions of the desktop host, each with plain values and no window: which
 * addresses are opened and how, where a window is placed, and how many logic frames a turn runs.
 */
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
        // With the shell the address is the file name; otherwise it must be the only argument, so
        // a space in it cannot split it.
        Assert.Equal(argument, opener == null ? null : opener.UseShellExecute ? opener.FileName : Assert.Single(opener.ArgumentList));
    }

    [Theory]
    [InlineData(null, null, "31 113 962 541")]
    [InlineData("65535 65535", null, "0 0 1024 768")]
    [InlineData("800 600", "5 5 700 400", "112 84 800 600")]
    [InlineData(null, "10 20 -5 400", "31 113 962 541")]
    [InlineData(null, "10 20 3 4", "10 20 640 360")]
    [InlineData(null, "10 20 2147483647 400", "0 184 1024 400")]
    [InlineData(null, "1100 20 1600 900", "1100 20 1600 900")]
    [InlineData(null, "9000 20 800 600", "112 84 800 600")]
    [InlineData(null, "10 -30 800 600", "112 84 800 600")]
    public void A_window_opens_within_a_monitor(string? asked, string? remembered, string expected)
    {
        static int[]? Numbers(string? text) => text?.Split(' ').Select(int.Parse).ToArray();
        // A size that is asked for wins over a remembered place. Sizes are held between 640 × 360
        // and the monitor, and what does not fit where it was is centred: (1024 - 800) / 2 = 112.
        var place = WindowFit.Place([new(0, 0, 1024, 768), new(1024, 0, 1920, 1080)], density: 1,
            Numbers(asked) is [var wide, var high] ? (wide, high) : null,
            Numbers(remembered) is [var x, var y, var width, var height] ? new(x, y, width, height, false, false) : null);
        Assert.Equal(expected, $"{place.X} {place.Y} {place.Width} {place.Height}");
    }

    [Fact]
    public void Logic_frames_keep_their_rate_and_a_late_turn_runs_three_at_most()
    {
        var pacer = new Pacer();
        int frames = 0;
        // 600 turns of about 1/60 second are ten seconds, or 300 frames; rounding may hold back
        // the last.
        for (int turn = 0; turn < 600; turn++) frames += pacer.Advance(1 / 60.0 + (turn % 2 == 0 ? 0.001 : -0.001));
        Assert.InRange(frames, 299, 300);

        Assert.Equal(3, pacer.Advance(5));
        // Three frames use 0.1 of the 5 seconds.
        Assert.Equal(4.9, pacer.Lost, 0.04);
        Assert.Equal(0, pacer.Advance(0.01));
        Assert.Equal(0, pacer.Lost);
        // 0.01 of 1/30 second is 0.3, so nothing was carried over from the late turn.
        Assert.Equal(0.3f, pacer.Progress, 0.01f);
    }
}
