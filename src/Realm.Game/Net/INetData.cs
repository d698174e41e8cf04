namespace Realm.Game.Net;

/// <summary>A message from the server.</summary>
public interface INetData
{
    /// <summary>Module × 256 + command.</summary>
    uint GetCMD();

    /// <summary>The body, standing at the first field.</summary>
    ByteStream GetMemoryStream();
}

public delegate void NetMsgCallback(INetData data);

/// <summary>A received frame without its length: module, command, fields.</summary>
public sealed class NetData(byte[] bodyBuffer) : INetData
{
    readonly ByteStream msd = new(bodyBuffer);

    /// <summary>0, which no message has, for a body too short to name one.</summary>
    public uint GetCMD() => bodyBuffer.Length < 2 ? 0 : (uint)(bodyBuffer[0] << 8 | bodyBuffer[1]);

    public ByteStream GetMemoryStream()
    {
        msd.Position = 2;
        return msd;
    }
}

public static class NetDataReader
{
    /// <summary>The message as its class; bytes that do not fit are refused with the name of the field.</summary>
    public static T Read<T>(this INetData data) where T : class, IWire, new() => Messages.Read<T>(data.GetMemoryStream());
}
