namespace Realm.Practice.Net;

/// <summary>
/// A connection without a network: the client's end of a pipe in memory. Requests are handled inside <see cref="Write"/>,
/// and what the world says waits until it is read.
/// </summary>
public sealed class MemoryWire : IPracticeWire
{
    readonly Queue<byte[]> arrived = new();
    readonly PracticeSession session;
    int taken;

    public MemoryWire(PracticeWorld world) => session = world.Connect(this);

    public bool IsOpen => session.IsOpen;

    /// <summary>Bytes that can be read at once.</summary>
    public int Available { get; private set; }

    public void Write(ReadOnlySpan<byte> frame)
    {
        if (!IsOpen)
            throw new IOException("The connection is closed.");
        session.Receive(frame);
    }

    /// <returns>How many bytes were there, up to the size of <paramref name="target"/>.</returns>
    public int Read(Span<byte> target)
    {
        int read = 0;
        while (read < target.Length && arrived.TryPeek(out var frame))
        {
            int count = Math.Min(target.Length - read, frame.Length - taken);
            frame.AsSpan(taken, count).CopyTo(target[read..]);
            read += count;
            taken += count;
            if (taken < frame.Length)
                break;
            arrived.Dequeue();
            taken = 0;
        }
        Available -= read;
        return read;
    }

    public void Close() => session.Close();

    void IPracticeWire.Send(byte[] frames)
    {
        arrived.Enqueue(frames);
        Available += frames.Length;
    }

    void IPracticeWire.Close() { }
}
