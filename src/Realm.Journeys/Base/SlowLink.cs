using Realm.Practice.Net;

namespace Realm.Journeys;

/// <summary>A line to a practice world on which everything is a while under way, in either direction and in its order.</summary>
/// <param name="delay">Seconds from a request to its answer.</param>
public sealed class SlowLink(PracticeWorld world, double delay) : INetLink
{
    readonly MemoryWire wire = new(world);
    readonly Queue<(double Due, byte[] Bytes)> coming = new();
    int taken;
    bool isClosed;
    /// <summary>When the game hears that the world has ended the line.</summary>
    double? ends;

    double Way => delay / 2;

    public LinkState State
    {
        get
        {
            if (!wire.IsOpen) ends ??= world.Seconds + Way;
            return isClosed || ends <= world.Seconds && coming.Count == 0 ? LinkState.Closed : LinkState.Open;
        }
    }

    public string? Failure => null;

    public int Available
    {
        get
        {
            if (wire.Available > 0)
            {
                var news = new byte[wire.Available];
                wire.Read(news);
                coming.Enqueue((world.Seconds + Way, news));
            }
            return MemoryLink.Silent || !coming.TryPeek(out var first) || first.Due > world.Seconds ? 0 : first.Bytes.Length - taken;
        }
    }

    public int Read(Span<byte> target)
    {
        int count = Math.Min(Available, target.Length);
        if (count == 0) return 0;
        byte[] bytes = coming.Peek().Bytes;
        bytes.AsSpan(taken, count).CopyTo(target);
        taken += count;
        if (taken == bytes.Length)
        {
            coming.Dequeue();
            taken = 0;
        }
        return count;
    }

    public void Write(ReadOnlySpan<byte> frame)
    {
        if (State == LinkState.Closed) throw new IOException("The connection is closed.");
        byte[] copy = frame.ToArray();
        world.After(Way, () =>
        {
            if (wire.IsOpen) wire.Write(copy);
        });
    }

    /// <summary>What was written before still arrives.</summary>
    public void Close()
    {
        if (isClosed) return;
        isClosed = true;
        world.After(Way, wire.Close);
    }
}
