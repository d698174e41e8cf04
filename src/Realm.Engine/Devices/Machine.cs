using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Realm.Engine.Devices;

/// <summary>This computer, as servers ask for it.</summary>
public sealed class Machine(string? data)
{
    /// <summary>
    /// 32 hexadecimal digits that stay the same from start to start and say nothing about the player. Clearing the preferences
    /// leaves them.
    /// </summary>
    public string Id => id ??= ReadOrMake();
    string? id;

    public string Model { get; } = $"PC {RuntimeInformation.OSArchitecture}";
    public string System { get; } = RuntimeInformation.OSDescription;

    /// <summary>Whether anything beyond this machine can be reached; its own servers can be without.</summary>
    public bool HasNetwork => NetworkInterface.GetIsNetworkAvailable();

    string ReadOrMake()
    {
        string made = Guid.NewGuid().ToString("N");
        if (data == null) return made;
        string file = Path.Combine(data, "machine.txt");
        try
        {
            if (File.Exists(file) && File.ReadAllText(file).Trim() is { Length: 32 } known && known.All(char.IsAsciiHexDigit)) return known;
            Directory.CreateDirectory(data);
            File.WriteAllText(file, made);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"The number of this machine cannot be kept: {error.Message}"); }
        return made;
    }
}
