namespace Realm.Protocol;

/// <summary>
/// Prints every message by name and field as it goes over the wire. Off until somebody listens. Secrets stay hidden; the
/// text can be read back with <see cref="MessageText.Parse"/>.
/// </summary>
public static class TrafficLog
{
    /// <summary>Receives each line; none turns the log off.</summary>
    public static Action<string>? Write { get; set; }

    public static void Sent(ByteStream request) => Write?.Invoke(MessageText.Print(ShapeKind.Request, request.AsSpan()));

    public static void Received(ReadOnlySpan<byte> reply) => Write?.Invoke(MessageText.Print(ShapeKind.Reply, reply));
}
