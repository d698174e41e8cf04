/*
 * Checks how TimeUtil turns server times and durations into text. The constructor runs before each
 * test and puts in a small word list and a fresh ServerTime, set to zone 8 and to Noon; tests that
 * need another zone or moment change that clock. The clock is static, so Dispose replaces it for
 * whatever runs next. Words differ between similar units (hr, h, "h "), so the expected text also
 * shows which word a method looked up.
 */
namespace Realm.Game.Tests.Common.Util;

public sealed class TimeUtilTests : IDisposable
{
    const int Minute = 60, Hour = 3600, Day = 86400;
    /// <summary>
    /// 04:00 UTC plus the eight hours of the zone makes 12:00.
    /// </summary>
    const int Noon = 19_000 * Day + 4 * Hour;       // 2022-01-08 12:00, a Saturday, in the zone of these tests

    public TimeUtilTests()
    {
        // Blanks at the ends of words count: "h " gives the gap in "2h 3m" and " minutes" the one
        // in "00 minutes". Line endings are made uniform so that those of the source file don't
        // get into the words.
        LanguageManager.SetUp("""
            TimeUtil_100:d
            TimeUtil_200:h
            Time.Hour:hr
            TimeUtil_300:{0:yyyy.M.d}
            TimeUtil_400:{0} years ago
            TimeUtil_500:{0} days ago
            TimeUtil_600:{0} hours ago
            TimeUtil_700:{0} minutes ago
            TimeUtil_800:just now
            TimeUtil_1000:min
            TimeUtil_1100:s
            TimeUtil_1200:{0}/{1}
            TimeUtil_2300: minutes
            TimeUtil_2500:h 
            TimeUtil_2600:m
            """.ReplaceLineEndings("\n"));
        ServerTime.Instance = new ServerTime();
        ServerTime.Instance.SetTick1970(8);
        ServerTime.Instance.Timestamp = Noon;
    }

    public void Dispose() => ServerTime.Instance = new ServerTime();

    /// <summary>
    /// The zone byte is no plain offset: 13 puts second 0 at 23:00 of the day before, one hour
    /// behind UTC.
    /// </summary>
    [Theory]
    [InlineData(8, "1970-01-01 08:00:00")]
    [InlineData(13, "1969-12-31 23:00:00")]
    public void Dates_are_those_of_the_servers_zone(byte zone, string date)
    {
        ServerTime.Instance.SetTick1970(zone);
        Assert.Equal(date, TimeUtil.GetTimeYyyymmddHhmmss2(0));
        // There and back gives the same second in either zone.
        Assert.Equal(123456u, TimeUtil.ConvertDateTimeInt(TimeUtil.GetTime(123456)));
    }

    [Fact]
    public void Days_are_counted_from_midnight_to_midnight()
    {
        int midnight = Noon - 12 * Hour;
        // Today is day 1 from its first second. One second before midnight is already day 2, and
        // so is the first second of yesterday; 366 days before midnight gives 367.
        Assert.Equal([1, 2, 2, 367], new[] { midnight, midnight - 1, midnight - Day, midnight - 366 * Day }.Select(time => TimeUtil.GetDays(time)));
        Assert.Equal(6, TimeUtil.GetCurWeekDay());
        ServerTime.Instance.Timestamp = Noon + Day;
        // Sunday is 7, not 0.
        Assert.Equal(7, TimeUtil.GetCurWeekDay());
    }

    /// <summary>
    /// These rows are computed before the constructor has run for their case, so they can't count
    /// on its words or its clock. The largest unit runs on instead of wrapping, as in 61:40 and
    /// 25:01:01, and the array of the last row starts with the seconds.
    /// </summary>
    public static TheoryData<string, string> Texts => new()
    {
        { TimeUtil.GetTimeMmss(3700), "61:40" },
        { TimeUtil.GetTimeHhmmss(0), "00:00:00" },
        { TimeUtil.GetTimeHhmmss(Day + Hour + Minute + 1), "25:01:01" },
        { TimeUtil.GetTimeHhmm(36000), "10:00" },
        { TimeUtil.GetTimeStr(Day + Hour + Minute + 1), "1:01:01:01" },
        { TimeUtil.GetTimeStr(Hour), "01:00:00" },
        { string.Join(' ', TimeUtil.GetTimeArrageToHMS(25 * Hour + 5)), "05 00 25" },
    };

    [Theory, MemberData(nameof(Texts))]
    public void Time_left_is_written_in_digits(string text, string expected) => Assert.Equal(expected, text);

    [Fact]
    public void Time_left_is_written_in_words()
    {
        Assert.Equal("0s", TimeUtil.GetCountdown(0));
        // Units that are zero are left out, here the minutes; a duration of 0 still gives "0s".
        Assert.Equal("1hr5s", TimeUtil.GetCountdown(3605));
        Assert.Equal("1d", TimeUtil.GetCountdown(Day));
        Assert.Equal("1d02h03min04s", TimeUtil.GetTimeDdHhmmss(Day + 2 * Hour + 3 * Minute + 4));
        Assert.Equal("1d02h", TimeUtil.GetRemainTime(Day + 2 * Hour));
        Assert.Equal("2h 3m", TimeUtil.GetRemainTime(2 * Hour + 3 * Minute));
        // Seconds are dropped, not rounded up.
        Assert.Equal("00 minutes", TimeUtil.GetTimeStr2(59));
    }

    /// <summary>
    /// Years are counted in elapsed time and not by the calendar: 800 days are two years, though
    /// 2019 and 2022 lie three apart. The date is left out for a moment of today; 23 hours ago was
    /// yesterday, so it is written.
    /// </summary>
    [Theory]
    [InlineData(30, "just now", "11:59:30")]
    [InlineData(5 * Minute, "5 minutes ago", "11:55:00")]
    [InlineData(23 * Hour, "23 hours ago", "2022/01/07 13:00:00")]
    [InlineData(31 * Day, "31 days ago", "2021/12/08 12:00:00")]        // the same day of another month is not today
    [InlineData(800 * Day, "2 years ago", "2019/10/31 12:00:00")]
    public void The_past_is_measured_by_the_servers_clock(int secondsAgo, string description, string date)
    {
        Assert.Equal(description, TimeUtil.GetElapesdTimeDesc((uint)(Noon - secondsAgo)));
        Assert.Equal(date, TimeUtil.GetTimeYyyymmddHhmmss3((uint)(Noon - secondsAgo)));
    }

    [Fact]
    public void Words_can_hold_formats_of_their_own()
    {
        // The word formats the date itself here, while in the next line it receives month and day
        // as two numbers.
        Assert.Equal("2022.1.8", TimeUtil.GetTimeYyyymmdd2(Noon));
        Assert.Equal("1/8", TimeUtil.GetTimeMMDD(Noon));
    }
}
