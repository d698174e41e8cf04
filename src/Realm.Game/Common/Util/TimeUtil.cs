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

// Texts for the time that is left or has gone by, in seconds.
public static partial class TimeUtil
{
    /// <summary>Day, hour, minute and second.</summary>
    public static string[] perUnit => [Word("TimeUtil_100"), Word("Time.Hour"), Word("TimeUtil_1000"), Word("TimeUtil_1100")];

    /// <summary>A number with a zero in front when it has one digit.</summary>
    static string Two(long value) => value < 10 ? $"0{value}" : $"{value}";

    static int Day(int t) => t / 86400;
    static int Hour(int t) => t % 86400 / 3600;
    static int Minute(int t) => t % 3600 / 60;
    static int Second(int t) => t % 60;

    public static string GetTimeMmss(int leftTime) => $"{Two(leftTime / 60)}:{Two(Second(leftTime))}";
    public static string GetTimeHhmmss(int leftTime) => $"{GetTimeHhmm(leftTime)}:{Two(Second(leftTime))}";
    public static string GetTimeHHMMSS(int leftTime) => GetTimeHhmmss(leftTime);
    public static string GetTimeHhmm(int leftTime) => $"{Two(leftTime / 3600)}:{Two(Minute(leftTime))}";

    /// <summary>Seconds, minutes and hours, for views that draw their digits as pictures.</summary>
    public static string[] GetTimeArrageToHMS(int leftTime) => [Two(Second(leftTime)), Two(Minute(leftTime)), Two(leftTime / 3600)];

    public static string GetTimeStr(int leftTime) =>
        $"{(Day(leftTime) == 0 ? "" : $"{Day(leftTime)}:")}{Two(Hour(leftTime))}:{Two(Minute(leftTime))}:{Two(Second(leftTime))}";

    public static string GetTimeDdHhmmss(int leftTime) => $"{GetTimeDdHhmmss2(leftTime)}{Two(Second(leftTime))}{Word("TimeUtil_1100")}";
    public static string GetTimeDdHhmmss2(int leftTime) => $"{GetTimeDdHh(leftTime)}{Two(Minute(leftTime))}{Word("TimeUtil_1000")}";
    public static string GetTimeDdHh(int leftTime) => $"{Day(leftTime)}{Word("TimeUtil_100")}{Two(Hour(leftTime))}{Word("TimeUtil_200")}";
    public static string GetTimeDdHhmm2(int leftTime) => GetTimeDdHh(leftTime);
    public static string GetTimeDdHhmm3(int leftTime) => $"{GetTimeDdHh(leftTime)}{Two(Minute(leftTime))}{Word("TimeUtil_1000")}";
    public static string GetTimeDdHhmm(int leftTime) => Day(leftTime) > 0 ? $"{Day(leftTime)}{Word("TimeUtil_100")}" : GetTimeHhmm(leftTime);
    public static string GetTimeDd(int leftTime) => $"{Day(leftTime)}{Word("TimeUtil_2900")}";
    public static string GetTimeHhmmss2(int leftTime) => $"{leftTime / 3600}{Word("TimeUtil_200")}{Two(Minute(leftTime))}{Word("TimeUtil_1000")}{Two(Second(leftTime))}{Word("TimeUtil_1100")}";

    public static string GetTimeHhmmss3(int leftTime) =>
        leftTime < 60 ? $"{leftTime}{Word("TimeUtil_1100")}" : $"{leftTime / 60}{Word("TimeUtil_1000")}{Two(Second(leftTime))}{Word("TimeUtil_1100")}";

    public static string GetTimeHhmm2(uint leftTime) =>
        $"{(leftTime < 3600 ? "" : $"{leftTime / 3600}{Word("ActivityItem_700")}")}{leftTime % 3600 / 60}{Word("ActivityItem_600")}";

    public static string GetTimeStr2(int leftTime) => leftTime switch
    {
        >= 86400 => $"{Day(leftTime)}{Word("TimeUtil_1400")}{Two(Hour(leftTime))}{Word("TimeUtil_1500")}{Two(Minute(leftTime))}{Word("TimeUtil_1700")}",
        >= 3600 => $"{Two(Hour(leftTime))}{Word("TimeUtil_1900")}{Two(Minute(leftTime))}{Word("TimeUtil_2100")}",
        _ => $"{Two(Minute(leftTime))}{Word("TimeUtil_2300")}",
    };

    public static string GetRemainTime(int leftTime) => leftTime switch
    {
        >= 86400 => GetTimeDdHh(leftTime),
        >= 3600 => $"{leftTime / 3600}{Word("TimeUtil_2500")}{Minute(leftTime)}{Word("TimeUtil_2600")}",
        _ => $"{leftTime / 60}{Word("TimeUtil_2700")}{Second(leftTime)}{Word("TimeUtil_2800")}",
    };

    /// <summary>Leaves out the parts that are 0.</summary>
    public static string GetCountdown(int leftTime)
    {
        if (leftTime < 1)
            return $"0{Word("TimeUtil_1100")}";
        int[] parts = [Day(leftTime), Hour(leftTime), Minute(leftTime), Second(leftTime)];
        return string.Concat(parts.Zip(perUnit).Where(part => part.First != 0).Select(part => $"{part.First}{part.Second}"));
    }

    /// <summary>"Three days ago" and the like.</summary>
    public static string GetElapesdTimeDesc(uint timeStamp) => GetElapsedTime(timeStamp) switch
    {
        { Days: >= 365 } time => Format("TimeUtil_400", time.Days / 365),
        { Days: >= 1 } time => Format("TimeUtil_500", time.Days),
        { Hours: >= 1 } time => Format("TimeUtil_600", time.Hours),
        { Minutes: >= 1 } time => Format("TimeUtil_700", time.Minutes),
        _ => Word("TimeUtil_800"),
    };
}
