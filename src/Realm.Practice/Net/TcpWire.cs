using System.Net.Sockets;

namespace Realm.Practice.Net;

/// <summary>A client behind TCP.</summary>
sealed class TcpWire : IPracticeWire, IDisposable
{
    // A client that takes nothing for so long has stopped living.
    const int SendTimeout = 5000;

    readonly Socket socket;
    readonly byte[] buffer = new byte[8192];

    public TcpWire(Socket socket)
    {
        this.socket = socket;
        socket.NoDelay = true;
        socket.SendTimeout = SendTimeout;
    }

    public bool IsDisposed { get; private set; }

    /// <summary>What has come; nothing at the end of the connection.</summary>
    public async Task<byte[]> Receive()
    {
        try
        {
            int count = await socket.ReceiveAsync(buffer);
            return buffer[..count];
        }
        catch (Exception end) when (end is SocketException or ObjectDisposedException)
        {
            return [];
        }
    }

    public void Send(byte[] frame)
    {
        try
        {
            for (int sent = 0; sent < frame.Length;)
                sent += socket.Send(frame.AsSpan(sent));
        }
        catch (Exception end) when (end is SocketException or ObjectDisposedException)
        {
            Close();        // the reader notices and ends the session
        }
    }

    // Only says goodbye, so that the last messages still arrive; the reader then comes to the end and releases the socket.
    public void Close()
    {
        try
        {
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception end) when (end is SocketException or ObjectDisposedException)
        {
            // The client was faster.
        }
    }

    public void Dispose()
    {
        IsDisposed = true;
        socket.Dispose();
    }
}
