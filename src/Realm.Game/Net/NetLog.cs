/*
 * Writes the lines that the connection reports, each to one of two places: the console when
 * printWay is set, otherwise MyDebug. The methods named after a level all end in Write, which
 * drops a line unless its level is in the shared levelList. That list starts empty, so nothing is
 * written until addLevel has been called.
 */
using System.Globalization;

namespace Realm.Game.Net;

/// <summary>What the connection has to say; only the levels that somebody switched on are written.</summary>
public static class NetLog
{
    public const int DEBUG = 1, INFO = 2, WARIN = 3, ERROR = 4, ALL = 5, CLOSE = 6;

    public static readonly List<int> levelList = [];
    public static bool printWay { get; set; }

    public static void debug(string name, string log) => Write(name, DEBUG, "DEBUG", log);
    public static void info(string name, string log) => Write(name, INFO, "INFO", log);
    public static void warin(string name, string log) => Write(name, WARIN, "WARIN", log);
    public static void error(string name, string log) => Write(name, ERROR, "ERROR", log);

    public static void debug(object source, string log) => debug(source.GetType().FullName!, log);
    public static void info(object source, string log) => info(source.GetType().FullName!, log);
    public static void warin(object source, string log) => warin(source.GetType().FullName!, log);
    public static void error(object source, string log) => error(source.GetType().FullName!, log);

    public static void addLevel(int level)
    {
        if (level > 0) levelList.Add(level);
    }

    public static void ClearLog() => levelList.Clear();

    /// <summary>Takes "1,4".</summary>
    public static void addLevel(string? format)
    {
        if (string.IsNullOrEmpty(format)) return;
        foreach (string piece in format.Split(','))
        {
            // "1,4" switches on DEBUG and ERROR. Spaces around a number are accepted, but a piece
            // that is no number throws, and the levels before it stay added.
            int level = int.Parse(piece, CultureInfo.InvariantCulture);
            if (!levelList.Contains(level)) levelList.Add(level);
        }
    }

    public static string format(string name, string level, string log)
    {
        var now = Platform.Clocks.Device();
        // Milliseconds are not padded: 7 ms after the second ends in ":7".
        return string.Create(CultureInfo.InvariantCulture, $"[{level}][{now:yyyy-MM-dd HH:mm:ss}:{now.Millisecond}] [{name}] {log}");
    }

    static void Write(string name, int level, string word, string log)
    {
        // Levels are separate switches, not a threshold: 3 alone lets warin through but not error.
        if (!levelList.Contains(level) && !levelList.Contains(ALL)) return;
        if (printWay) Console.WriteLine(format(name, word, log));
        else MyDebug.Log(format(name, word, log));
    }
}
