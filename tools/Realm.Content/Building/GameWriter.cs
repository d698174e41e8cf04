/*
 * Gathers values in memory in the order of the calls, with no padding or tags between them, until
 * ToArray copies out everything written so far.
 */
using System.Buffers.Binary;
using System.Text;

namespace Realm.Content.Building;

/// <summary>Numbers with the highest byte first, as the game reads them from its own streams.</summary>
sealed class GameWriter
{
    readonly MemoryStream stream = new();

    public void Byte(int value) => stream.WriteByte((byte)value);
    public void Bytes(byte[] value) => stream.Write(value);

    public void Short(int value)
    {
        Span<byte> two = stackalloc byte[2];
        BinaryPrimitives.WriteUInt16BigEndian(two, checked((ushort)value));
        stream.Write(two);
    }

    public void Int(int value)
    {
        Span<byte> four = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(four, value);
        stream.Write(four);
    }

    public void Text(string value)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(value);
        // The length counts UTF-8 bytes, not characters; above 65,535 Short throws before any of
        // this text is written.
        Short(bytes.Length);
        stream.Write(bytes);
    }

    public byte[] ToArray() => stream.ToArray();
}
