using System.Net.Sockets;
using System.Text.RegularExpressions;

namespace Realm.Practice.Net;

/// <summary>
/// Where the system counts file handles, clients must not take the last ones: without any the runtime can neither begin a thread nor load a
/// library, and ends.
/// </summary>
static partial class FileHandles
{
    const int Spare = 80;
    const string Limits = "/proc/self/limits";

    /// <summary>All that this program may have.</summary>
    public static int Most { get; } = File.Exists(Limits) && int.TryParse(Limit().Match(File.ReadAllText(Limits)).Groups[1].Value, out int most) ? most : int.MaxValue;

    /// <param name="newest">The system has given it the lowest number that was free.</param>
    public static bool AreScarce(Socket newest) => Most != int.MaxValue && newest.Handle >= Most - Spare;

    [GeneratedRegex(@"^Max open files +(\d+)", RegexOptions.Multiline)]
    private static partial Regex Limit();
}
