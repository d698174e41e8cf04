using System.Buffers;
using System.Buffers.Binary;

namespace Realm.Practice;

/// <summary>How the world reaches a client. What the client sends is handed to <see cref="PracticeSession.Receive"/>.</summary>
public interface IPracticeWire
{
    /// <summary>One or more whole frames.</summary>
    void Send(byte[] frames);
    void Close();
}

/// <summary>One connected client. What it is told leaves when the world has saved the step in which that was said.</summary>
public sealed class PracticeSession
{
    const int UsualBytes = 16 * 1024;

    readonly PracticeWorld world;
    readonly IPracticeWire wire;
    readonly FrameReader frames = new();
    ArrayBufferWriter<byte> unsent = new(256);
    bool hasAsked, isWaiting;
    uint key;
    int sequence;

    internal PracticeSession(PracticeWorld world, IPracticeWire wire)
    {
        this.world = world;
        this.wire = wire;
    }

    public bool IsOpen { get; private set; } = true;

    /// <summary>What features remember about this client, by type.</summary>
    public SessionData Data { get; } = new();

    public void Send(ByteStream reply)
    {
        if (!IsOpen)
            return;
        world.Traffic?.Invoke(MessageText.Print(ShapeKind.Reply, reply.AsSpan()));
        Frames.AddReply(unsent, reply);
        Wait();
    }

    void Wait()
    {
        bool isListed = isWaiting;
        isWaiting = true;
        world.Deliver(isListed ? null : this);
    }

    /// <summary>Lets all go that it was told, as one piece. A client that has asked nothing may have to wait for its turn.</summary>
    /// <returns>Whether nothing is left.</returns>
    internal bool Deliver(bool everybodysTurn)
    {
        if (!everybodysTurn && !hasAsked && IsOpen) return false;
        hasAsked = isWaiting = false;
        if (unsent.WrittenCount > 0) wire.Send(unsent.WrittenSpan.ToArray());
        // A crowd of people came at once; the next piece is small again.
        if (unsent.Capacity > UsualBytes) unsent = new(256);
        else unsent.ResetWrittenCount();
        if (!IsOpen) wire.Close();
        return true;
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Wait();
        world.Closed(this);
    }

    /// <summary>Takes bytes from the client, in pieces of any size, and handles every request that is complete.</summary>
    public void Receive(ReadOnlySpan<byte> bytes)
    {
        hasAsked = true;
        frames.Add(bytes);
        while (IsOpen && frames.Next() is { } frame)
            if (Open(frame) is { } request)
                world.Handle(this, request);
    }

    // Checks length, signature and sequence; a client that gets them wrong is sent away.
    ByteStream? Open(byte[] frame)
    {
        if (frame.Length < Frames.RequestHeader + 2)
            return Refuse($"a frame of {frame.Length} bytes");
        uint code = BinaryPrimitives.ReadUInt16BigEndian(frame.AsSpan(Frames.RequestHeader));
        // The choice of a new key is the one frame that goes unsigned.
        if (!Frames.IsSigned(frame, code == CMD.CMD_1_9 ? 0 : key))
            return Refuse($"a wrong signature on {code >> 8}/{code & 255}");
        int number = BinaryPrimitives.ReadUInt16BigEndian(frame.AsSpan(4));
        if (sequence != 0 && !IsLater(number, sequence))
            return Refuse($"frame {number} after frame {sequence}");
        sequence = number;
        if (code == CMD.CMD_1_9)
        {
            int index = frame.Length > 8 ? frame[8] : 0;
            if (index < 1 || index > ConnectionKeys.Table.Length)
                return Refuse($"the unknown key {index}");
            key = ConnectionKeys.Table[index - 1];
        }
        var body = new ByteStream(frame.Length - Frames.RequestHeader);
        frame.AsSpan(Frames.RequestHeader).CopyTo(body.Put(frame.Length - Frames.RequestHeader));
        return body;
    }

    // Numbers may be left out, since a frame that was never sent has used one, but they never come again. They start over.
    static bool IsLater(int number, int last) => (ushort)(number - last) is > 0 and < 0x8000;

    ByteStream? Refuse(string reason)
    {
        world.Log?.Invoke($"A client is sent away: {reason}.");
        Close();
        return null;
    }
}

/// <summary>One object for each type that is asked for, made on first use.</summary>
public sealed class SessionData
{
    readonly Dictionary<Type, object> values = [];

    public T Get<T>() where T : class, new()
    {
        if (!values.TryGetValue(typeof(T), out var value))
            values[typeof(T)] = value = new T();
        return (T)value;
    }
}
