using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Realm.Engine.Packages;

/// <summary>Reads what <see cref="DataWriter"/> wrote. Every count is checked against the bytes that are left.</summary>
ref struct DataReader(ReadOnlySpan<byte> data)
{
    ReadOnlySpan<byte> rest = data;

    readonly int length = data.Length;

    public readonly int Left => rest.Length;
    public readonly ReadOnlySpan<byte> Rest => rest;
    /// <summary>How many bytes were read.</summary>
    public readonly int At => length - rest.Length;

    ReadOnlySpan<byte> Take(int count)
    {
        if ((uint)count > (uint)rest.Length) throw new InvalidDataException("it ends too early");
        var taken = rest[..count];
        rest = rest[count..];
        return taken;
    }

    public byte Byte() => Take(1)[0];
    public bool Bool() => Byte() != 0;
    public int Int() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public ulong ULong() => BinaryPrimitives.ReadUInt64LittleEndian(Take(8));
    public float Float() => BitConverter.Int32BitsToSingle(Int());

    /// <summary>A count of things that take at least this many bytes each.</summary>
    public int Count(int smallest = 1)
    {
        int count = Int();
        if (count < 0 || (long)count * smallest > rest.Length) throw new InvalidDataException($"it claims {count} entries");
        return count;
    }

    public string Text() => Encoding.UTF8.GetString(Take(Count()));

    /// <summary>An array of bytes where it lies, for whoever reads it at once.</summary>
    public ReadOnlySpan<byte> Bytes() => Take(Count());

    public T[] Array<T>() where T : unmanaged
    {
        int size = Unsafe.SizeOf<T>(), count = Count(size);
        var values = new T[count];
        Take(count * size).CopyTo(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }

    /// <summary>Passes over an array, and says how many it holds.</summary>
    public int Skip<T>() where T : unmanaged
    {
        int size = Unsafe.SizeOf<T>(), count = Count(size);
        Take(count * size);
        return count;
    }

    public T Value<T>() where T : unmanaged => MemoryMarshal.Read<T>(Take(Unsafe.SizeOf<T>()));
}
