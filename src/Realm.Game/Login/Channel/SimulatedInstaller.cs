using System.Text.RegularExpressions;

namespace Realm.Game.Login.Channel;

/// <summary>
/// What a phone does with a package of the program, but for the installing: it notes the version, so that the next start finds that one
/// installed. Nothing of the package is ever unpacked or run.
/// </summary>
public static partial class SimulatedInstaller
{
    static string Note => Path.Combine(Platform.Folders.Data, "simulated-phone.txt");

    /// <summary>The version of the last package; nothing while the first one is still there.</summary>
    public static string? InstalledVersion => File.Exists(Note) ? File.ReadAllText(Note).Trim() : null;

    internal static void Install(string address)
    {
        if (PackageVersion().Match(address) is not { Success: true } found) return;
        File.WriteAllText(Note, found.Groups[1].Value);
        Log.Info($"The simulated phone has installed version {found.Groups[1].Value} of the program");
    }

    [GeneratedRegex(@"_(\d+)\.apk$")]
    private static partial Regex PackageVersion();
}
