using Realm.Practice.Net;

namespace Realm.Journeys;

/// <summary>The game's end of a pipe to a practice world.</summary>
public sealed class MemoryLink(PracticeWorld world) : INetLink
{
    readonly MemoryWire wire = new(world);

    /// <summary>Nothing arrives any more, though the line stands.</summary>
    public static bool Silent { get; set; }

    public LinkState State => wire.IsOpen ? LinkState.Open : LinkState.Closed;
    public string? Failure => null;
    public int Available => Silent ? 0 : wire.Available;
    public int Read(Span<byte> target) => wire.Read(target);
    public void Write(ReadOnlySpan<byte> frame) => wire.Write(frame);
    public void Close() => wire.Close();
}
