using System.Net.Sockets;
using System.Threading.Channels;

namespace Realm.Practice.Net;

/// <summary>A client behind TCP. Sending never waits: what the client does not take is queued, and too much of that ends it.</summary>
sealed class TcpWire : IPracticeWire, IDisposable
{
    const int MostQueuedBytes = 4 * 1024 * 1024;
    static readonly TimeSpan TimeForLastWords = TimeSpan.FromSeconds(1);

    readonly Socket socket;
    readonly TimeSpan longestSilence;
    readonly byte[] buffer = new byte[8192];
    readonly CancellationTokenSource patience = new();

    // While the client keeps up, all is on the line when Send returns.
    readonly Channel<byte[]> queue = Channel.CreateUnbounded<byte[]>(new() { SingleReader = true, AllowSynchronousContinuations = true });
    int queuedBytes;
    volatile bool closing;

    /// <param name="longestSilence">A client that says nothing for so long is gone, though nobody has closed the line.</param>
    public TcpWire(Socket socket, TimeSpan longestSilence)
    {
        (this.socket, this.longestSilence) = (socket, longestSilence);
        socket.NoDelay = true;
        _ = SendQueued();
    }

    /// <summary>It was dropped because it did not read.</summary>
    public bool Overflowed { get; private set; }

    /// <summary>What has come; nothing at the end of the connection.</summary>
    public async Task<byte[]> Receive()
    {
        try
        {
            patience.CancelAfter(longestSilence);
            // It may have been said goodbye to in this very moment.
            if (closing) patience.CancelAfter(TimeForLastWords);
            int count = await socket.ReceiveAsync(buffer, patience.Token);
            return buffer[..count];
        }
        catch (Exception end) when (IsEnd(end))
        {
            return [];
        }
    }

    public void Send(byte[] frames)
    {
        // However much is said at once, only what was left from before tells of a client that does not read.
        if (Interlocked.Add(ref queuedBytes, frames.Length) - frames.Length <= MostQueuedBytes)
            queue.Writer.TryWrite(frames);
        else if (queue.Writer.TryComplete())
        {
            (closing, Overflowed) = (true, true);
            patience.CancelAfter(0);        // the reader notices and ends the session
        }
    }

    /// <summary>Lets the last messages arrive and says goodbye; the reader then comes to the end and releases the socket.</summary>
    public void Close()
    {
        closing = true;
        if (queue.Writer.TryComplete())
            patience.CancelAfter(TimeForLastWords);
    }

    public void Dispose()
    {
        queue.Writer.TryComplete();
        socket.Dispose();
    }

    async Task SendQueued()
    {
        try
        {
            while (await queue.Reader.WaitToReadAsync())
                while (queue.Reader.TryRead(out var frames))
                {
                    for (int sent = 0; sent < frames.Length;)
                        sent += await socket.SendAsync(frames.AsMemory(sent), patience.Token);
                    Interlocked.Add(ref queuedBytes, -frames.Length);
                }
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception end) when (IsEnd(end))
        {
            Close();
        }
    }

    static bool IsEnd(Exception end) => end is SocketException or ObjectDisposedException or OperationCanceledException;
}
