using System.Net.Sockets;

namespace Realm.Game.Net;

/// <summary>A server behind TCP.</summary>
public sealed class TcpLink : INetLink
{
    // The system alone would try for minutes, and the player would look at a locked screen.
    static readonly TimeSpan ConnectPatience = TimeSpan.FromSeconds(10);
    const int SendTimeout = 3000;

    Socket? socket;
    bool closed;

    public TcpLink(string host, int port) =>
        Platform.Workers.Run($"connect to {host}:{port}", () => Connect(host, port), Connected, Failed);

    public string? Failure { get; private set; }

    public LinkState State => closed ? LinkState.Closed : socket == null ? LinkState.Connecting : IsOver(socket) ? LinkState.Closed : LinkState.Open;

    public int Available => socket?.Available ?? 0;

    static async Task<Socket> Connect(string host, int port)
    {
        using var patience = new CancellationTokenSource(ConnectPatience);
        // A name may stand for addresses of both families, of which the server hears only one: each is tried.
        var made = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, SendTimeout = SendTimeout };
        try
        {
            await made.ConnectAsync(host, port, patience.Token).ConfigureAwait(false);
            return made;
        }
        catch
        {
            made.Dispose();
            throw;
        }
    }

    void Connected(Socket made)
    {
        // Whoever asked may have given up meanwhile.
        if (closed) made.Dispose();
        else socket = made;
    }

    void Failed(Exception error)
    {
        Failure = error is OperationCanceledException ? "no answer" : error.Message;
        closed = true;
    }

    /// <summary>A server that said goodbye leaves a connection that can be read and has nothing.</summary>
    static bool IsOver(Socket socket)
    {
        try { return socket.Poll(0, SelectMode.SelectRead) && socket.Available == 0; }
        catch (SocketException) { return true; }
    }

    public int Read(Span<byte> target) => socket!.Receive(target);

    public void Write(ReadOnlySpan<byte> frame)
    {
        if (socket == null || closed) throw new IOException("The connection is closed.");
        try
        {
            while (frame.Length > 0) frame = frame[socket.Send(frame)..];
        }
        catch (SocketException error) { throw new IOException(error.Message, error); }
    }

    public void Close()
    {
        closed = true;
        socket?.Dispose();
    }
}
