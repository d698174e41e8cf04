using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Realm.Engine.Devices;

/// <summary>The number of the machine was damaged: it was restored from its copy, or is lost and replaced by a new one.</summary>
public enum IdLoss { Restored, Lost }

/// <summary>This computer, as servers ask for it.</summary>
public sealed class Machine(string? data)
{
    /// <summary>
    /// 32 hexadecimal digits that stay the same from start to start and say nothing about the player. Clearing the preferences
    /// leaves them.
    /// </summary>
    public string Id => (number ??= ReadOrMake()).Id;

    /// <summary>None if the number was found as it had been left, or is the first.</summary>
    public IdLoss? Loss => (number ??= ReadOrMake()).Loss;

    (string Id, IdLoss? Loss)? number;

    public string Model { get; } = $"PC {RuntimeInformation.OSArchitecture}";
    public string System { get; } = RuntimeInformation.OSDescription;

    /// <summary>Whether anything beyond this machine can be reached; its own servers can be without.</summary>
    public bool HasNetwork => NetworkInterface.GetIsNetworkAvailable();

    (string Id, IdLoss? Loss) ReadOrMake()
    {
        string made = Guid.NewGuid().ToString("N");
        if (data == null) return (made, null);
        // It is the player's account, and with it go the heroes: it is kept twice.
        string file = Path.Combine(data, "machine.txt"), spareFile = Path.Combine(data, "machine-copy.txt");
        string? known = Read(file), spare = Read(spareFile), id = known ?? spare ?? made;
        IdLoss? loss = known != null ? null
            : spare != null ? IdLoss.Restored
            : File.Exists(file) || File.Exists(spareFile) ? IdLoss.Lost : null;
        try
        {
            Directory.CreateDirectory(data);
            if (loss == IdLoss.Lost && File.Exists(file)) File.Move(file, $"{file}.{made[..8]}.damaged");
            if (known != id) Write(file, id);
            if (spare != id) Write(spareFile, id);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The number of this machine cannot be kept: {error.Message}");
        }
        return (id, loss);
    }

    static string? Read(string file)
    {
        try { return File.ReadAllText(file).Trim() is { Length: 32 } known && known.All(char.IsAsciiHexDigit) ? known : null; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }

    static void Write(string file, string id)
    {
        File.WriteAllText(file + ".new", id);
        File.Move(file + ".new", file, overwrite: true);
    }
}
