namespace Realm.Game.Net;

public enum LinkState { Connecting, Open, Closed }

/// <summary>
/// The bytes between this client and a server. It never waits: connecting goes on elsewhere, and only what has arrived can be
/// read.
/// </summary>
public interface INetLink
{
    LinkState State { get; }

    /// <summary>Why it was not reached or broke, when it is known.</summary>
    string? Failure { get; }

    int Available { get; }
    int Read(Span<byte> target);

    /// <exception cref="IOException">The server takes nothing more.</exception>
    void Write(ReadOnlySpan<byte> frame);
    void Close();
}
