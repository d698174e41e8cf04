using System.Buffers;
using System.Buffers.Binary;

namespace Realm.Protocol;

/// <summary>
/// What wraps a message on the connection. Client: length, checksum, sequence number, message. Server: length, message.
/// </summary>
public static class Frames
{
    /// <summary>What stands between a client frame's length and its message.</summary>
    public const int RequestHeader = 6;

    /// <summary>What one frame can hold of a reply. Longer lists are sent in parts.</summary>
    public const int LongestReply = ushort.MaxValue;

    const int FirstSequence = 99;

    public static int NextSequence(int last) => last + 1 > ushort.MaxValue ? FirstSequence : last + 1;

    /// <param name="key">The connection's key; with 0 the frame stays unsigned.</param>
    public static byte[] Request(ByteStream body, int sequence, uint key)
    {
        int length = body.Length + RequestHeader;
        var frame = New(length, body, RequestHeader);
        BinaryPrimitives.WriteUInt16BigEndian(frame.AsSpan(6), (ushort)sequence);
        if (key != 0)
            BinaryPrimitives.WriteUInt32BigEndian(frame.AsSpan(2), CalcChecksum(frame, 6, key));
        return frame;
    }

    public static byte[] Reply(ByteStream body) => New(body.Length, body, 0);

    /// <summary>Writes a reply's frame behind others that leave with it.</summary>
    public static void AddReply(IBufferWriter<byte> frames, ByteStream body)
    {
        var frame = frames.GetSpan(2 + Checked(body.Length, body));
        BinaryPrimitives.WriteUInt16BigEndian(frame, (ushort)body.Length);
        body.AsSpan().CopyTo(frame[2..]);
        frames.Advance(2 + body.Length);
    }

    /// <summary>Whether a client frame, without its length, carries the signature of this key.</summary>
    public static bool IsSigned(ReadOnlySpan<byte> frame, uint key) =>
        BinaryPrimitives.ReadUInt32BigEndian(frame) == (key == 0 ? 0 : CalcChecksum(frame[4..], key));

    static int Checked(int length, ByteStream body) =>
        length <= ushort.MaxValue ? length : throw new WireException($"Message {body.AsSpan()[0]}/{body.AsSpan()[1]} has {body.Length} bytes, too many for a frame.");

    static byte[] New(int length, ByteStream body, int header)
    {
        var frame = new byte[2 + Checked(length, body)];
        BinaryPrimitives.WriteUInt16BigEndian(frame, (ushort)length);
        body.AsSpan().CopyTo(frame.AsSpan(2 + header));
        return frame;
    }
}

/// <summary>Cuts what arrives on a connection, in pieces of any size, into frames without their length.</summary>
public sealed class FrameReader
{
    byte[] waiting = new byte[4096];
    int start;
    int end;

    public void Add(ReadOnlySpan<byte> bytes)
    {
        if (end + bytes.Length > waiting.Length)
        {
            int kept = end - start;
            var room = kept + bytes.Length > waiting.Length ? new byte[Math.Max(waiting.Length * 2, kept + bytes.Length)] : waiting;
            Buffer.BlockCopy(waiting, start, room, 0, kept);
            (waiting, start, end) = (room, 0, kept);
        }
        bytes.CopyTo(waiting.AsSpan(end));
        end += bytes.Length;
    }

    /// <summary>The next whole frame, or none yet.</summary>
    public byte[]? Next()
    {
        if (end - start < 2)
            return null;
        int length = BinaryPrimitives.ReadUInt16BigEndian(waiting.AsSpan(start));
        if (end - start < 2 + length)
            return null;
        var frame = waiting.AsSpan(start + 2, length).ToArray();
        start += 2 + length;
        return frame;
    }
}
