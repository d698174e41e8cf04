/*
 * Turns single values and lists into bytes on a ByteStream and back. Reads claim their bytes with
 * Take and writes with Put, so the order of the calls is the layout: a reader must ask for the
 * same types in the same order as the writer put them. List readers append to the list they are
 * given, numbers in one block through ReadNumbers, bools and texts one by one. The checksum at the
 * end draws its shifts and its prefix key from ConnectionKeys.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Realm.Core;

/// <summary>
/// One value of the wire at a time: messages, table files and scripts all read and write through these. Numbers are
/// big-endian; texts, byte arrays and lists begin with a signed 16-bit count.
/// </summary>
public static class proto_util
{
    /// <summary>
    /// The sum is made as a long, since an int position and a uint offset can pass the range of
    /// int: 10 and 4294967295 make 4294967305, which is cut to 2147483647 before the cast.
    /// </summary>
    public static void readStream(ByteStream oldStream, uint offset) =>
        oldStream.Position = (int)Math.Min(int.MaxValue, oldStream.Position + (long)offset);

    [MethodImpl(MethodImplOptions.AggressiveInlining)] public static sbyte readByte(ByteStream data) => (sbyte)data.Take(1)[0];
    [MethodImpl(MethodImplOptions.AggressiveInlining)] public static byte readUByte(ByteStream data) => data.Take(1)[0];
    [MethodImpl(MethodImplOptions.AggressiveInlining)] public static bool readBool(ByteStream data) => data.Take(1)[0] != 0;
    [MethodImpl(MethodImplOptions.AggressiveInlining)] public static short readShort(ByteStream data) => BinaryPrimitives.ReadInt16BigEndian(data.Take(2));
    [MethodImpl(MethodImplOptions.AggressiveInlining)] public static ushort readUShort(ByteStream data) => BinaryPrimitives.ReadUInt16BigEndian(data.Take(2));
    [MethodImpl(MethodImplOptions.AggressiveInlining)] public static int readInt(ByteStream data) => BinaryPrimitives.ReadInt32BigEndian(data.Take(4));
    [MethodImpl(MethodImplOptions.AggressiveInlining)] public static uint readUInt(ByteStream data) => BinaryPrimitives.ReadUInt32BigEndian(data.Take(4));
    [MethodImpl(MethodImplOptions.AggressiveInlining)] public static ulong readULong(ByteStream data) => BinaryPrimitives.ReadUInt64BigEndian(data.Take(8));

    public static string readString(ByteStream data)
    {
        // The count is in bytes, not letters. Zero is answered here, because TakeCounted treats
        // whatever is not above zero as an error.
        int count = readShort(data);
        return count == 0 ? "" : Encoding.UTF8.GetString(TakeCounted(data, count));
    }

    /// <summary>An empty array is read as a missing one.</summary>
    public static byte[]? readBinary(ByteStream data)
    {
        int count = readShort(data);
        return count == 0 ? null : TakeCounted(data, count).ToArray();
    }

    /// <summary>
    /// Callers have dealt with zero, so only a negative count fails here, such as FF FF, which is
    /// -1. The count has been read already; the message goes back two bytes to name the place where
    /// it stands.
    /// </summary>
    static ReadOnlySpan<byte> TakeCounted(ByteStream data, int count) =>
        count > 0 ? data.Take(count) : throw new WireException($"A text or byte array has the length {count}, at byte {data.Position - 2}.");

    public static void readLoopBool(ByteStream data, List<bool> _list)
    {
        for (int left = readListCount(data, _list, 1); left > 0; left--)
            _list.Add(readBool(data));
    }

    public static void readLoopByte(ByteStream data, List<sbyte> _list) => ReadNumbers(data, _list, static (from, to) => MemoryMarshal.Cast<byte, sbyte>(from).CopyTo(to));
    public static void readLoopUByte(ByteStream data, List<byte> _list) => ReadNumbers(data, _list, static (from, to) => from.CopyTo(to));
    /// <summary>
    /// The cast takes the bytes in the order of the processor, and the reversal then puts them
    /// right: 01 02 is 0x0201 on a little-endian one and becomes 0x0102, which is 258. Single bytes
    /// need no such step.
    /// </summary>
    public static void readLoopShort(ByteStream data, List<short> _list) => ReadNumbers(data, _list, static (from, to) => BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, short>(from), to));
    public static void readLoopUShort(ByteStream data, List<ushort> _list) => ReadNumbers(data, _list, static (from, to) => BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, ushort>(from), to));
    public static void readLoopInt(ByteStream data, List<int> _list) => ReadNumbers(data, _list, static (from, to) => BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, int>(from), to));
    public static void readLoopUInt(ByteStream data, List<uint> _list) => ReadNumbers(data, _list, static (from, to) => BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, uint>(from), to));
    public static void readLoopULong(ByteStream data, List<ulong> _list) => ReadNumbers(data, _list, static (from, to) => BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, ulong>(from), to));

    public static void readLoopString(ByteStream data, List<string> _list)
    {
        // Two bytes are the least a text can take: an empty one is just its count.
        for (int left = readListCount(data, _list, 2); left > 0; left--)
            _list.Add(readString(data));
    }

    /// <summary>
    /// Reads a list's count and makes room for its elements, but for no more than the remaining bytes can hold: a made-up
    /// count must not cost memory.
    /// </summary>
    public static int readListCount<T>(ByteStream data, List<T> _list, int smallestElement)
    {
        int count = readShort(data);
        // With a count of 30000, ten bytes left and elements of at least two bytes, room is made
        // for five. smallestElement must not be zero, as it divides.
        if (count > 0)
            MakeRoom(_list, Math.Min(count, data.Remaining / smallestElement));
        // Given back as read, not cut to what is present, so that a caller's loop runs into the
        // missing bytes instead of ending with a short list. It can be negative, and the loops
        // here then add nothing.
        return count;
    }

    // Exactly as much as comes: a list that grows by itself begins with room for four.
    static void MakeRoom<T>(List<T> list, int more)
    {
        if (list.Capacity < list.Count + more)
            list.Capacity = list.Count + more;
    }

    delegate void Convert<T>(ReadOnlySpan<byte> from, Span<T> to);

    static void ReadNumbers<T>(ByteStream data, List<T> list, Convert<T> convert) where T : unmanaged
    {
        int count = readShort(data);
        if (count < 1)
            return;
        // Five ints announced with 14 bytes left give three here: 12 bytes are converted, and the
        // request for another four at the end meets only two.
        int present = Math.Min(count, data.Remaining / Unsafe.SizeOf<T>());
        int start = list.Count;
        MakeRoom(list, present);
        // SetCount does not clear the new places, so convert has to fill them all. The span is
        // taken only afterwards, because a list that grows changes its array.
        CollectionsMarshal.SetCount(list, start + present);
        convert(data.Take(present * Unsafe.SizeOf<T>()), CollectionsMarshal.AsSpan(list)[start..]);
        if (present < count)
            data.Take(Unsafe.SizeOf<T>());      // fails: the rest of the list is missing
    }

    public static void writeByte(ByteStream data, sbyte tmpvalue) => data.Put(1)[0] = (byte)tmpvalue;
    public static void writeUByte(ByteStream data, byte tmpvalue) => data.Put(1)[0] = tmpvalue;
    public static void writeBool(ByteStream data, bool tmpvalue) => data.Put(1)[0] = tmpvalue ? (byte)1 : (byte)0;
    public static void writeShort(ByteStream data, short tmpvalue) => BinaryPrimitives.WriteInt16BigEndian(data.Put(2), tmpvalue);
    public static void writeUShort(ByteStream data, ushort tmpvalue) => BinaryPrimitives.WriteUInt16BigEndian(data.Put(2), tmpvalue);
    public static void writeInt(ByteStream data, int tmpvalue) => BinaryPrimitives.WriteInt32BigEndian(data.Put(4), tmpvalue);
    public static void writeUInt(ByteStream data, uint tmpvalue) => BinaryPrimitives.WriteUInt32BigEndian(data.Put(4), tmpvalue);
    public static void writeULong(ByteStream data, ulong tmpvalue) => BinaryPrimitives.WriteUInt64BigEndian(data.Put(8), tmpvalue);

    public static void writeString(ByteStream data, string _src)
    {
        ArgumentNullException.ThrowIfNull(_src);
        int count = Encoding.UTF8.GetByteCount(_src);
        WriteCount(data, count, "text");
        Encoding.UTF8.GetBytes(_src, data.Put(count));
    }

    /// <summary>
    /// With no count in front, readString cannot read this back; the reader has to know the length
    /// from elsewhere.
    /// </summary>
    public static void writeStringWithOutLength(ByteStream data, string _src) =>
        Encoding.UTF8.GetBytes(_src, data.Put(Encoding.UTF8.GetByteCount(_src)));

    public static void writeBinary(ByteStream data, byte[]? list)
    {
        // Null and an empty array both become a bare count of zero, and readBinary makes null of
        // either.
        WriteCount(data, list?.Length ?? 0, "byte array");
        list?.CopyTo(data.Put(list.Length));
    }

    public static void writeLoopBool(ByteStream data, List<bool> list) { writeListCount(data, list); foreach (var item in list) writeBool(data, item); }
    public static void writeLoopByte(ByteStream data, List<sbyte> list) { writeListCount(data, list); foreach (var item in list) writeByte(data, item); }
    public static void writeLoopUByte(ByteStream data, List<byte> list) { writeListCount(data, list); foreach (var item in list) writeUByte(data, item); }
    public static void writeLoopShort(ByteStream data, List<short> list) { writeListCount(data, list); foreach (var item in list) writeShort(data, item); }
    public static void writeLoopUShort(ByteStream data, List<ushort> list) { writeListCount(data, list); foreach (var item in list) writeUShort(data, item); }
    public static void writeLoopInt(ByteStream data, List<int> list) { writeListCount(data, list); foreach (var item in list) writeInt(data, item); }
    /// <summary>
    /// Takes null, unlike the other list writers, and sends it as an empty list; those fail in
    /// writeListCount before a byte is put.
    /// </summary>
    public static void writeLoopUInt(ByteStream data, List<uint>? list) { writeListCount(data, list ??= []); foreach (var item in list) writeUInt(data, item); }
    public static void writeLoopULong(ByteStream data, List<ulong> list) { writeListCount(data, list); foreach (var item in list) writeULong(data, item); }
    /// <summary>
    /// A text that is null or too long fails after the count and the texts before it have been put,
    /// so the stream then holds part of a list.
    /// </summary>
    public static void writeLoopString(ByteStream data, List<string> list) { writeListCount(data, list); foreach (var item in list) writeString(data, item); }

    public static void writeListCount<T>(ByteStream data, List<T> list)
    {
        ArgumentNullException.ThrowIfNull(list);
        WriteCount(data, list.Count, "list");
    }

    static void WriteCount(ByteStream data, int count, string what)
    {
        // Without this test 40000 would be cast to -25536, which a reader takes for a negative
        // count.
        if (count > short.MaxValue)
            throw new WireException($"A {what} of {count} is too long to be sent; {short.MaxValue} is the most.");
        writeShort(data, (short)count);
    }

    /// <summary>The signature of a frame's bytes from <paramref name="offset"/> to their end.</summary>
    public static uint CalcChecksum(byte[] sendBytes, int offset, uint crypto) => CalcChecksum(sendBytes.AsSpan(offset), crypto);

    public static uint CalcChecksum(ReadOnlySpan<byte> bytes, uint crypto)
    {
        var shifts = ConnectionKeys.ByteShifts;
        uint sum = 0;
        // Each byte adds itself and itself shifted left, by an amount that its own two lowest bits
        // pick: 6 adds 6 + (6 << shifts[2]). The table thus needs four entries.
        foreach (byte part in bytes)
            sum += part + ((uint)part << shifts[part & 3]);
        var keyShifts = ConnectionKeys.KeyShifts;
        // Shifts bind tighter than | and ^, so the key is shifted first and then combined. The
        // last arm stands for 3, the only value left.
        return (sum & 3) switch
        {
            0 => sum ^ crypto,
            1 => sum | crypto >> keyShifts[0],
            2 => sum ^ crypto >> keyShifts[1],
            _ => sum | crypto >> keyShifts[2],
        };
    }

    /// <summary>
    /// Consumes the checksum before the fields of some messages and records. It is only compared when it is the first thing
    /// in the stream, which it never is in a received message: there the module and command come first.
    /// </summary>
    public static bool IsChecksumValid(ByteStream msdata)
    {
        // Read before the test, so that the four bytes are consumed whatever the answer and the
        // next read begins at the first field. A position of 4 afterwards means that the checksum
        // began at 0.
        uint checksum = readUInt(msdata);
        return msdata.Position != 4 || checksum == CalcChecksum(msdata.AsSpan()[4..], ConnectionKeys.PrefixKey);
    }
}
