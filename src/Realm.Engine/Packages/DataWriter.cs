/*
 * Appends values to one growing buffer with no names or types between them, so DataReader must ask
 * for the same types in the same order.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Realm.Engine.Packages;

/// <summary>Plain values and arrays one after another, lowest byte first.</summary>
sealed class DataWriter
{
    readonly ArrayBufferWriter<byte> buffer = new(4096);

    /// <summary>
    /// A view, not a copy: it lacks whatever is written after it was taken.
    /// </summary>
    public ReadOnlySpan<byte> Written => buffer.WrittenSpan;

    public void Byte(byte value) => buffer.Write([value]);
    public void Bool(bool value) => Byte(value ? (byte)1 : (byte)0);

    public void Int(int value)
    {
        // GetSpan only lends room; without Advance the next write would land on these four bytes.
        BinaryPrimitives.WriteInt32LittleEndian(buffer.GetSpan(4), value);
        buffer.Advance(4);
    }

    public void ULong(ulong value)
    {
        BinaryPrimitives.WriteUInt64LittleEndian(buffer.GetSpan(8), value);
        buffer.Advance(8);
    }

    public void Float(float value) => Int(BitConverter.SingleToInt32Bits(value));

    /// <summary>
    /// The count in front is of UTF-8 bytes, not characters: "é" gives 2, then two bytes.
    /// </summary>
    public void Text(string value) => Array<byte>(Encoding.UTF8.GetBytes(value));

    /// <summary>Values of fixed layout with their count in front.</summary>
    public void Array<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        // Counts elements, not bytes: three floats give 3, then 12 bytes.
        Int(values.Length);
        buffer.Write(MemoryMarshal.AsBytes(values));
    }

    /// <summary>
    /// Memory as it lies, with no count: the reader needs a T of the same size and layout.
    /// </summary>
    public void Value<T>(T value) where T : unmanaged => buffer.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));
}
