/*
 * Cuts a count of seconds by integer division into days, hours, minutes and seconds and joins the
 * parts with colons or words of the language table. Hour, Minute and Second drop what the larger
 * units hold, so a text that shows no larger unit divides the whole count itself, or that time
 * would vanish from it. Nothing is kept between calls, and only GetElapesdTimeDesc reads the
 * server's clock, through GetElapsedTime.
 */
namespace Realm.Game.Common.Util;

// Texts for the time that is left or has gone by, in seconds.
public static partial class TimeUtil
{
    /// <summary>Day, hour, minute and second.</summary>
    public static string[] perUnit => [Word("TimeUtil_100"), Word("Time.Hour"), Word("TimeUtil_1000"), Word("TimeUtil_1100")];

    /// <summary>A number with a zero in front when it has one digit.</summary>
    static string Two(long value) => value < 10 ? $"0{value}" : $"{value}";

    /// <summary>
    /// 90061 gives 1 for each of the four: 90061 % 86400 is 3661, which holds one hour, and so on
    /// down.
    /// </summary>
    static int Day(int t) => t / 86400;
    static int Hour(int t) => t % 86400 / 3600;
    static int Minute(int t) => t % 3600 / 60;
    static int Second(int t) => t % 60;

    /// <summary>
    /// Minutes run on past the hour: 3725 gives "62:05".
    /// </summary>
    public static string GetTimeMmss(int leftTime) => $"{Two(leftTime / 60)}:{Two(Second(leftTime))}";
    public static string GetTimeHhmmss(int leftTime) => $"{GetTimeHhmm(leftTime)}:{Two(Second(leftTime))}";
    public static string GetTimeHHMMSS(int leftTime) => GetTimeHhmmss(leftTime);
    /// <summary>
    /// Hours run on past the day: 90000 gives "25:00". An int picks this overload; a uint picks the
    /// one that takes a timestamp and gives a time of day.
    /// </summary>
    public static string GetTimeHhmm(int leftTime) => $"{Two(leftTime / 3600)}:{Two(Minute(leftTime))}";

    /// <summary>Seconds, minutes and hours, for views that draw their digits as pictures.</summary>
    public static string[] GetTimeArrageToHMS(int leftTime) => [Two(Second(leftTime)), Two(Minute(leftTime)), Two(leftTime / 3600)];

    /// <summary>
    /// The day and its colon appear from a full day on: 3661 gives "01:01:01", 90061 gives
    /// "1:01:01:01".
    /// </summary>
    public static string GetTimeStr(int leftTime) =>
        $"{(Day(leftTime) == 0 ? "" : $"{Day(leftTime)}:")}{Two(Hour(leftTime))}:{Two(Minute(leftTime))}:{Two(Second(leftTime))}";

    /// <summary>
    /// Builds on GetTimeDdHhmmss2 and that on GetTimeDdHh, so a change to either shows here as
    /// well.
    /// </summary>
    public static string GetTimeDdHhmmss(int leftTime) => $"{GetTimeDdHhmmss2(leftTime)}{Two(Second(leftTime))}{Word("TimeUtil_1100")}";
    public static string GetTimeDdHhmmss2(int leftTime) => $"{GetTimeDdHh(leftTime)}{Two(Minute(leftTime))}{Word("TimeUtil_1000")}";
    public static string GetTimeDdHh(int leftTime) => $"{Day(leftTime)}{Word("TimeUtil_100")}{Two(Hour(leftTime))}{Word("TimeUtil_200")}";
    public static string GetTimeDdHhmm2(int leftTime) => GetTimeDdHh(leftTime);
    public static string GetTimeDdHhmm3(int leftTime) => $"{GetTimeDdHh(leftTime)}{Two(Minute(leftTime))}{Word("TimeUtil_1000")}";
    /// <summary>
    /// From a full day on the hours and minutes are left out.
    /// </summary>
    public static string GetTimeDdHhmm(int leftTime) => Day(leftTime) > 0 ? $"{Day(leftTime)}{Word("TimeUtil_100")}" : GetTimeHhmm(leftTime);
    public static string GetTimeDd(int leftTime) => $"{Day(leftTime)}{Word("TimeUtil_2900")}";
    public static string GetTimeHhmmss2(int leftTime) => $"{leftTime / 3600}{Word("TimeUtil_200")}{Two(Minute(leftTime))}{Word("TimeUtil_1000")}{Two(Second(leftTime))}{Word("TimeUtil_1100")}";

    public static string GetTimeHhmmss3(int leftTime) =>
        leftTime < 60 ? $"{leftTime}{Word("TimeUtil_1100")}" : $"{leftTime / 60}{Word("TimeUtil_1000")}{Two(Second(leftTime))}{Word("TimeUtil_1100")}";

    public static string GetTimeHhmm2(uint leftTime) =>
        $"{(leftTime < 3600 ? "" : $"{leftTime / 3600}{Word("ActivityItem_700")}")}{leftTime % 3600 / 60}{Word("ActivityItem_600")}";

    /// <summary>
    /// Arms are tried from the top, so below a day Hour is already the whole number of hours.
    /// </summary>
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
        // Without this, 0 would leave no part to show and give an empty text.
        if (leftTime < 1)
            return $"0{Word("TimeUtil_1100")}";
        // Zip pairs by position, so the order must be that of perUnit.
        int[] parts = [Day(leftTime), Hour(leftTime), Minute(leftTime), Second(leftTime)];
        // 3605 gives 1 hour and 5 seconds, with no minutes between.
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
