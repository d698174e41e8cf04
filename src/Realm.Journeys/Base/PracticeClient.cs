using Realm.Practice.Net;

namespace Realm.Journeys;

/// <summary>Speaks to a practice world as the game does, over a pipe in memory.</summary>
public sealed class PracticeClient
{
    readonly FrameReader frames = new();
    uint key;
    int sequence = 99;

    public PracticeClient(PracticeWorld world) => Wire = new MemoryWire(world);

    public MemoryWire Wire { get; }

    public void ChooseKey(byte index)
    {
        Wire.Write(Frame(Module_1.write_1_9(index), 0));
        key = ConnectionKeys.Table[index - 1];
    }

    public byte[] Frame(ByteStream request, uint withKey) => Frames.Request(request, sequence = Frames.NextSequence(sequence), withKey);

    public void Send(ByteStream request) => Wire.Write(Frame(request, key));

    /// <summary>All that has come since the last time, as the traffic log prints it.</summary>
    public List<string> Received() => Replies().ConvertAll(reply => MessageText.Print(ShapeKind.Reply, reply));

    /// <summary>All that has come since the last time, each beginning with its code.</summary>
    public List<byte[]> Replies()
    {
        var bytes = new byte[Wire.Available];
        Wire.Read(bytes);
        frames.Add(bytes);
        List<byte[]> replies = [];
        while (frames.Next() is { } frame) replies.Add(frame);
        return replies;
    }
}
