using System.Globalization;

namespace Realm.Game.Common.Util;

/// <summary>A span of time in parts.</summary>
public struct TimeProp
{
    public int Days;
    public int Hours;
    public int Minutes;
    public int Seconds;
}

/// <summary>
/// The server's dates and the texts made of them. A timestamp counts seconds since 1970; a date made of it is that of the
/// server's zone, whatever the player's machine says.
/// </summary>
public static partial class TimeUtil
{
    public static DateTime GetTime(long timeStamp) => new(ServerTime.Instance.Tick1970 + timeStamp * TimeSpan.TicksPerSecond);

    public static DateTime GetServerDateTime() => GetTime(ServerTime.Instance.Timestamp);

    /// <summary>A date of the server's zone back to its timestamp.</summary>
    public static uint ConvertDateTimeInt(DateTime time) => unchecked((uint)((time.Ticks - ServerTime.Instance.Tick1970) / TimeSpan.TicksPerSecond));

    /// <summary>Monday 1 to Sunday 7.</summary>
    public static int GetCurWeekDay() => GetServerDateTime().DayOfWeek is not DayOfWeek.Sunday and var day ? (int)day : 7;

    public static int GetYearDays(int year) => DateTime.IsLeapYear(year) ? 366 : 365;

    /// <summary>Days from a timestamp's date to today, both counted: today is 1.</summary>
    public static int GetDays(long timeStamp) => (GetServerDateTime().Date - GetTime(timeStamp).Date).Days + 1;

    public static TimeProp GetRealTime(long timeStame)
    {
        int seconds = unchecked((int)timeStame);
        return new() { Days = seconds / 86400, Hours = seconds % 86400 / 3600, Minutes = seconds % 3600 / 60, Seconds = seconds % 60 };
    }

    /// <summary>How long ago a timestamp was, by the server's clock; nothing for 0.</summary>
    public static TimeProp GetElapsedTime(uint timeStamp) => timeStamp == 0 ? default : GetRealTime(ServerTime.Instance.Timestamp - (long)timeStamp);

    /// <summary>The device's own time, for services that want to know when a request was made.</summary>
    public static int GetTimeStamp() => (int)Math.Round((Platform.Clocks.Device().UtcDateTime - DateTime.UnixEpoch).TotalSeconds);

    public static string GetTimeYyyymmddHhmmss(uint timeStamp) => Date("{0:yyyy/MM/dd HH:mm:ss}", timeStamp);
    public static string GetTimeYyyymmddHhmmss2(uint timeStamp) => Date("{0:yyyy-MM-dd HH:mm:ss}", timeStamp);

    /// <summary>Today the time alone.</summary>
    public static string GetTimeYyyymmddHhmmss3(uint timeStamp) =>
        GetTime(timeStamp).Date == GetServerDateTime().Date ? Date("{0:HH:mm:ss}", timeStamp) : GetTimeYyyymmddHhmmss(timeStamp);

    public static string GetTimeYyyymmddHhmmss4(uint timeStamp) => Date(Word("TimeUtil_1300"), timeStamp);
    public static string GetTimeYyyymmddHhmmss5(uint timeStamp) => Date("{0:MM-dd HH:mm:ss}", timeStamp);
    public static string GetTimeYyyymmddHhmm(uint timeStamp) => Date("{0:yyyy/MM/dd HH:mm}", timeStamp);
    public static string GetTimeHhmm(uint timeStamp) => Date("{0:HH:mm}", timeStamp);
    public static string GetTimeYyyymmdd(uint timeStamp) => Date("{0:yyyy-MM-dd}", timeStamp);
    public static string GetTimeYyyymmdd2(uint timeStamp) => Date(Word("TimeUtil_300"), timeStamp);
    public static string GetTimeYyyymmdd3(uint timeStamp) => Date("{0:yyyy/MM/dd}", timeStamp);
    public static string GetTimemmddHhmm(uint timeStamp) => Date(Word("TimeUtil_900"), timeStamp);
    public static string GetTimemmddHhmm2(uint timeStamp) => Date("{0:MM-dd HH:mm}", timeStamp);
    public static string GetTimeMMDD(uint timeStamp) => Format("TimeUtil_1200", GetTime(timeStamp).Month, GetTime(timeStamp).Day);

    /// <summary>As people say it: "today, 21:20", "19 Feb, 8:00", and after a year the day alone.</summary>
    public static string GetSaidTime(uint timeStamp) =>
        GetTime(timeStamp).Year == GetServerDateTime().Year ? $"{GetSaidDay(timeStamp)}, {GetTimeHhmm(timeStamp)}" : GetSaidDay(timeStamp);

    public static string GetSaidDay(uint timeStamp) => (GetServerDateTime().Date - GetTime(timeStamp).Date).Days switch
    {
        0 => Word("Time.Today"),
        1 => Word("Time.Yesterday"),
        -1 => Word("Time.Tomorrow"),
        _ => Date(Word(GetTime(timeStamp).Year == GetServerDateTime().Year ? "Time.Day" : "Time.DayAndYear"), timeStamp),
    };

    static string Date(string format, uint timeStamp) => string.Format(CultureInfo.InvariantCulture, format, GetTime(timeStamp));

    static string Format(string key, params ReadOnlySpan<object?> values) => StringUtils.Fill(Word(key), values);
}
