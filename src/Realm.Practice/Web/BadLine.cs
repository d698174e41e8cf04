/*
 * Passes a response body on in pieces, at a limited rate or only up to a cut. The writing
 * overloads all end in the first WriteAsync, which counts in one field what has gone out over all
 * calls and aborts the connection once the limit is reached.
 */
using Microsoft.AspNetCore.Http;

namespace Realm.Practice.Web;

/// <summary>Sends an answer slowly, or not to its end.</summary>
sealed class BadLine(HttpContext context, PageAnswer page) : WriteOnlyStream
{
    const int Piece = 16 * 1024;
    static readonly TimeSpan TimeToArrive = TimeSpan.FromSeconds(0.2);

    readonly Stream line = context.Response.Body;
    long sent;

    public override async ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default)
    {
        // Of 100000 bytes with a part of 0.5, most is 50000; in one large write the fourth full
        // piece passes it, at 65536. Without a ContentLength it is 0, and the first piece is the
        // last.
        long most = page.CutAfter is { } part ? (long)((context.Response.ContentLength ?? 0) * part) : long.MaxValue;
        while (buffer.Length > 0)
        {
            var piece = buffer[..Math.Min(buffer.Length, Piece)];
            buffer = buffer[piece.Length..];
            await line.WriteAsync(piece, cancellationToken);
            sent += piece.Length;
            if (sent >= most)
            {
                await line.FlushAsync(cancellationToken);
                // A line takes along what is still on its way when it breaks.
                await Task.Delay(TimeToArrive, cancellationToken);
                context.Abort();
                return;
            }
            // At 32768 bytes per second a full piece waits half a second.
            if (page.BytesPerSecond > 0) await Task.Delay(TimeSpan.FromSeconds((double)piece.Length / page.BytesPerSecond), cancellationToken);
        }
    }

    public override Task WriteAsync(byte[] buffer, int offset, int count, CancellationToken cancellationToken) =>
        WriteAsync(buffer.AsMemory(offset, count), cancellationToken).AsTask();

    public override void Write(byte[] buffer, int offset, int count) => WriteAsync(buffer, offset, count, default).GetAwaiter().GetResult();
    public override Task FlushAsync(CancellationToken cancellationToken) => line.FlushAsync(cancellationToken);
}
