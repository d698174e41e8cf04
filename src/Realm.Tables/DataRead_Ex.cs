/*
 * Reads and writes the arrays inside table records as a count byte followed by the entries, with
 * nested arrays repeating that layout at each level. On reading, Each calls a routine for every
 * entry, while Numbers takes a whole block of fixed-size numbers and turns their bytes round in
 * one go. On writing, everything passes through the other Each. Both sides work at the stream's
 * current position, so calls must come in the order of the record's fields. SysDataRead.Skip walks
 * the same layout and must change along with it.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Realm.Core;

namespace Realm.Tables;

/// <summary>The arrays of table records: each level has one byte for its count, so at most 255 entries.</summary>
public static class DataRead_Ex
{
    public static bool[] readLoopBool(ByteStream data) => Each(data, proto_util.readBool);
    public static string[] readLoopString(ByteStream data) => Each(data, proto_util.readString);
    /// <summary>
    /// The count is read first, as the argument, and Take then starts just behind it; single bytes
    /// need no reversing.
    /// </summary>
    public static byte[] readLoopByte(ByteStream data) => data.Take(proto_util.readUByte(data)).ToArray();
    /// <summary>
    /// The type argument picks the overload of ReverseEndianness that fits the size of the number.
    /// </summary>
    public static short[] readLoopShort(ByteStream data) => Numbers<short>(data, BinaryPrimitives.ReverseEndianness);
    public static int[] readLoopInt(ByteStream data) => Numbers<int>(data, BinaryPrimitives.ReverseEndianness);
    public static ushort[] readLoopUShort(ByteStream data) => Numbers<ushort>(data, BinaryPrimitives.ReverseEndianness);
    public static uint[] readLoopUInt(ByteStream data) => Numbers<uint>(data, BinaryPrimitives.ReverseEndianness);
    public static ulong[] readLoopULong(ByteStream data) => Numbers<ulong>(data, BinaryPrimitives.ReverseEndianness);

    /// <summary>
    /// Each inner array has its own count, so rows may differ in length: [[1, 2], [3]] as uint
    /// takes 1 + (1 + 8) + (1 + 4) = 15 bytes.
    /// </summary>
    public static bool[][] readLoopBool2(ByteStream data) => Each(data, readLoopBool);
    public static string[][] readLoopString2(ByteStream data) => Each(data, readLoopString);
    public static byte[][] readLoopByte2(ByteStream data) => Each(data, readLoopByte);
    public static short[][] readLoopShort2(ByteStream data) => Each(data, readLoopShort);
    public static int[][] readLoopInt2(ByteStream data) => Each(data, readLoopInt);
    public static ushort[][] readLoopUShort2(ByteStream data) => Each(data, readLoopUShort);
    public static uint[][] readLoopUInt2(ByteStream data) => Each(data, readLoopUInt);
    public static ulong[][] readLoopULong2(ByteStream data) => Each(data, readLoopULong);

    public static uint[][][] readLoopUInt3(ByteStream data) => Each(data, readLoopUInt2);
    public static ulong[][][] readLoopULong3(ByteStream data) => Each(data, readLoopULong2);

    /// <summary>
    /// For entries that need a call each, such as strings, whose length varies, and inner arrays.
    /// </summary>
    static T[] Each<T>(ByteStream data, Func<ByteStream, T> read)
    {
        int count = proto_util.readUByte(data);
        if (count == 0)
            return [];
        // The count comes from one byte, so even a damaged file cannot ask for more than 255
        // entries here.
        var values = new T[count];
        for (int i = 0; i < values.Length; i++)
            values[i] = read(data);
        return values;
    }

    delegate void Reverse<T>(ReadOnlySpan<T> from, Span<T> to);

    /// <summary>
    /// The file has the high byte first: 00 00 01 02 becomes the uint 258. The reversal is
    /// unconditional, so it relies on a little-endian machine.
    /// </summary>
    static T[] Numbers<T>(ByteStream data, Reverse<T> reverse) where T : unmanaged
    {
        int count = proto_util.readUByte(data);
        if (count == 0)
            return [];
        // Three uints take 3 * 4 = 12 bytes; the block is taken whole, before the array is made.
        var bytes = data.Take(count * Unsafe.SizeOf<T>());
        // Clearing the array would be wasted work, because the reversal fills all count entries.
        var values = GC.AllocateUninitializedArray<T>(count);
        reverse(MemoryMarshal.Cast<byte, T>(bytes), values);
        return values;
    }
}

/// <summary>The other direction, for the tools that make a table file. A missing array is written as an empty one.</summary>
public static class DataWrite_Ex
{
    public static void writeLoopBool(ByteStream data, bool[]? values) => Each(data, values, proto_util.writeBool);
    public static void writeLoopString(ByteStream data, string[]? values) => Each(data, values, proto_util.writeString);
    public static void writeLoopByte(ByteStream data, byte[]? values) => Each(data, values, proto_util.writeUByte);
    public static void writeLoopInt(ByteStream data, int[]? values) => Each(data, values, proto_util.writeInt);
    public static void writeLoopUShort(ByteStream data, ushort[]? values) => Each(data, values, proto_util.writeUShort);
    public static void writeLoopUInt(ByteStream data, uint[]? values) => Each(data, values, proto_util.writeUInt);
    public static void writeLoopULong(ByteStream data, ulong[]? values) => Each(data, values, proto_util.writeULong);

    public static void writeLoopString2(ByteStream data, string[][]? values) => Each(data, values, writeLoopString);
    public static void writeLoopInt2(ByteStream data, int[][]? values) => Each(data, values, writeLoopInt);
    public static void writeLoopUInt2(ByteStream data, uint[][]? values) => Each(data, values, writeLoopUInt);
    public static void writeLoopULong2(ByteStream data, ulong[][]? values) => Each(data, values, writeLoopULong);

    public static void writeLoopUInt3(ByteStream data, uint[][][]? values) => Each(data, values, writeLoopUInt2);

    /// <summary>
    /// Null counts as 0 entries and therefore reads back as an empty array, not as null.
    /// </summary>
    static void Each<T>(ByteStream data, T[]? values, Action<ByteStream, T> write)
    {
        int count = values?.Length ?? 0;
        // Must come before the cast below: 256 would become the count 0, and the reader would take
        // the entries for the next field.
        if (count > byte.MaxValue)
            throw new WireException($"An array of {count} is too long for a table; {byte.MaxValue} is the most.");
        proto_util.writeUByte(data, (byte)count);
        for (int i = 0; i < count; i++)
            write(data, values![i]);
    }
}
