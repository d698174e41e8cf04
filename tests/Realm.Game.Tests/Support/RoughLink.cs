namespace Realm.Game.Tests.Support;

/// <summary>A bad line: what the server says comes late, in pieces, or with something else in between.</summary>
sealed class RoughLink(INetLink good) : INetLink
{
    readonly Queue<(double Due, byte Value)> onTheWay = new();
    readonly byte[] buffer = new byte[4096];

    /// <summary>Game seconds until something arrives.</summary>
    public double Delay { get; set; }

    /// <summary>So many bytes come at a time; 0 is no limit.</summary>
    public int Piece { get; set; }

    public LinkState State => good.State;
    public string? Failure => good.Failure;

    public int Available
    {
        get
        {
            while (good.Available > 0)
                for (int i = 0, count = good.Read(buffer); i < count; i++) onTheWay.Enqueue((Platform.Clocks.Game + Delay, buffer[i]));
            int ready = onTheWay.TakeWhile(part => part.Due <= Platform.Clocks.Game).Take(Piece == 0 ? int.MaxValue : Piece).Count();
            return ready;
        }
    }

    public int Read(Span<byte> target)
    {
        int count = Math.Min(Available, target.Length);
        for (int i = 0; i < count; i++) target[i] = onTheWay.Dequeue().Value;
        return count;
    }

    /// <summary>Puts bytes on the line that no server has said.</summary>
    public void Disturb(params ReadOnlySpan<byte> bytes)
    {
        foreach (byte value in bytes) onTheWay.Enqueue((0, value));
    }

    public void Write(ReadOnlySpan<byte> frame) => good.Write(frame);
    public void Close() => good.Close();
}
