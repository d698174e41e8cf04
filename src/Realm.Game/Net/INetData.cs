namespace Realm.Game.Net;

/// <summary>A received message.</summary>
public interface INetData
{
    /// <summary>Module × 256 + command.</summary>
    uint GetCMD();

    /// <summary>Its place among all that have arrived; messages that wait are handled after younger ones that do not.</summary>
    long Arrival => 0;

    /// <summary>The message's bytes, always at the first field: every handler reads it from there.</summary>
    ByteStream GetMemoryStream();
}

public static class NetDataReading
{
    /// <summary>The message as the class that the handler wants; an error names the field that does not fit.</summary>
    public static T Read<T>(this INetData data) where T : class, IMessage, new() => Messages.Read<T>(data.GetMemoryStream());
}
