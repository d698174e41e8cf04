namespace Realm.Game.Net;

/// <summary>The body of one frame from the server: module, command, fields. The socket fills it and hands it on.</summary>
public sealed class NetData : INetData
{
    const int FirstField = 2;

    static long arrived;

    readonly byte[] bodyBuffer;
    readonly ByteStream msd;

    public NetData(int leng) : this(new byte[leng]) { }

    public NetData(byte[] body)
    {
        bodyBuffer = body;
        msd = new ByteStream(body);
    }

    public long Arrival { get; } = ++arrived;
    public uint GetCMD() => (uint)(bodyBuffer[0] << 8 | bodyBuffer[1]);
    public byte[] GetBuffer() => bodyBuffer;

    public ByteStream GetMemoryStream()
    {
        msd.Position = FirstField;
        return msd;
    }

    /// <summary>Frames a request. It uses up a sequence number, whether or not the frame is sent.</summary>
    public static byte[] Encode(ByteStream msdata)
    {
        AppNet.uniq = Frames.NextSequence(AppNet.uniq);
        return Frames.Request(msdata, AppNet.uniq, NetSocket.crypto);
    }
}
