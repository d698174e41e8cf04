using System.Runtime.CompilerServices;

namespace Realm.Core;

/// <summary>
/// The bytes of one message or file with a place to read or write at. It grows when written to. Reads end at
/// <see cref="Length"/>: capacity that nobody has written to is never taken for data.
/// </summary>
public sealed class ByteStream
{
    byte[] buffer;
    int position;
    int length;

    public ByteStream(int capacity = 64) => buffer = new byte[capacity];

    /// <summary>Reads <paramref name="data"/> in place, from its first byte.</summary>
    public ByteStream(byte[] data)
    {
        ArgumentNullException.ThrowIfNull(data);
        buffer = data;
        length = data.Length;
    }

    public int Length => length;

    /// <summary>May stand behind the end; only the next read then fails.</summary>
    public int Position
    {
        get => position;
        set
        {
            ArgumentOutOfRangeException.ThrowIfNegative(value);
            position = value;
        }
    }

    /// <summary>Bytes between the position and the end.</summary>
    public int Remaining => Math.Max(0, length - position);

    /// <summary>The whole buffer, with the spare capacity behind <see cref="Length"/>.</summary>
    public byte[] GetBuffer() => buffer;

    public ReadOnlySpan<byte> AsSpan() => buffer.AsSpan(0, length);

    public byte[] ToArray() => AsSpan().ToArray();

    /// <summary>Forgets the content and keeps the buffer, for another use of the same stream.</summary>
    public void Clear() => position = length = 0;

    /// <summary>The next <paramref name="count"/> bytes; the position goes past them, or stays when they are not all there.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ReadOnlySpan<byte> Take(int count)
    {
        int at = position;
        if (count > length - at)
            throw End(count);
        position = at + count;
        return new ReadOnlySpan<byte>(buffer, at, count);
    }

    /// <summary>Room for <paramref name="count"/> bytes at the position, which goes past them. Fill it before the next call.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Span<byte> Put(int count)
    {
        int at = position;
        int end = checked(at + count);
        if (end > buffer.Length)
            Grow(end);
        position = end;
        if (end > length)
            length = end;
        return new Span<byte>(buffer, at, count);
    }

    void Grow(int needed) => Array.Resize(ref buffer, Math.Max(needed, (int)Math.Min(Array.MaxLength, buffer.Length * 2L)));

    [MethodImpl(MethodImplOptions.NoInlining)]
    WireException End(int count) =>
        new($"The data ends too early: {count} more bytes were expected at byte {position}, {Remaining} are left.");
}
