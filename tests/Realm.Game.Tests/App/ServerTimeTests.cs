/*
 * Drives ServerTime with frames of known length and checks its zone offset, its count of seconds
 * with the midnight event, and its smoothed millisecond clock. The clock and its events are
 * static, so the constructor starts them afresh and each test removes its own listeners.
 */
namespace Realm.Game.Tests.App;

public sealed class ServerTimeTests
{
    readonly ServerTime time;

    public ServerTimeTests()
    {
        Platform.Start();
        ServerTime.Instance = time = new ServerTime();
        ServerTime.milliSecond = default;
        // An earlier test may have left its game listening.
        ServerTime.dayChange -= Game.Hud.FunOpenMgr.OnDayChanged;
    }

    /// <summary>
    /// Passes the time in frames of 0.1 s, so 0.8 s are eight frames.
    /// </summary>
    static void Pass(float seconds)
    {
        for (int i = 0; i < seconds * 10; i++) Platform.Frame(0.1f);
    }

    /// <summary>
    /// Up to 12 the byte is the hours to the east. Above that, 12 is taken off for the hours to the
    /// west: 13 is one hour west, which falls on the evening before.
    /// </summary>
    [Theory]
    [InlineData(0, "1970-01-01 00:00:00")]
    [InlineData(8, "1970-01-01 08:00:00")]
    [InlineData(13, "1969-12-31 23:00:00")]
    public void The_zone_byte_counts_east_up_to_12_and_west_above(byte zone, string epoch)
    {
        time.SetTick1970(zone);
        Assert.Equal(epoch, new DateTime(time.Tick1970).ToString("yyyy-MM-dd HH:mm:ss"));
    }

    [Fact]
    public void Seconds_run_from_the_last_heartbeat_and_midnight_is_told_once()
    {
        int days = 0, seconds = 0;
        void Day() => days++;
        void Second() => seconds++;
        ServerTime.dayChange += Day;
        ServerTime.secondCall += Second;
        try
        {
            time.Timestamp = ServerTime.OneDaySecond - 2;
            Pass(0.5f);
            // The second heartbeat discards the half second already gathered; otherwise 0.5 + 0.8
            // would have told a second. Three more seconds make 3.8, which tells three and passes
            // midnight once.
            time.Timestamp = ServerTime.OneDaySecond - 2;
            Pass(0.8f);
            Assert.Equal((0, 0), (seconds, days));
            Pass(3);
            Assert.Equal(ServerTime.OneDaySecond + 1, time.Timestamp);
            Assert.Equal((3, 1), (seconds, days));
        }
        finally
        {
            ServerTime.dayChange -= Day;
            ServerTime.secondCall -= Second;
        }
    }

    [Fact]
    public void A_small_drift_is_spread_over_frames_and_a_long_sleep_is_caught_up_at_once()
    {
        ServerTime.SetMilliSecond(1_000_000);
        // The drift of 12 ms is taken in two steps of 6, one for each frame, and the third frame
        // adds nothing.
        ServerTime.SetMilliSecond(1_000_012);
        var read = new List<long>();
        for (int i = 0; i < 3; i++)
        {
            ServerTime.Update();
            read.Add(ServerTime.GetMilliSecond());
        }
        Assert.Equal([1_000_006, 1_000_012, 1_000_012], read);

        // A gap of almost 600,000 ms is too large to spread, so it is taken over without waiting
        // for Update.
        ServerTime.SetMilliSecond(1_600_000);
        Assert.Equal(1_600_000, ServerTime.GetMilliSecond());
        Platform.Frame(0.5f);
        ServerTime.Update();
        Assert.Equal(1_600_500, ServerTime.GetMilliSecond());
    }
}
