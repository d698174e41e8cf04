using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Realm.Practice.Web;

/// <summary>
/// The little of HTTP that the client asks for, on the loopback address: GET, HEAD, POST of forms, and ranges of files. One
/// request a connection.
/// </summary>
sealed class WebHost : IDisposable
{
    const int LongestHead = 16 * 1024;
    const int LongestBody = 16 * 1024 * 1024;
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    readonly TcpListener listener;
    readonly Func<PageRequest, Task<PageAnswer>> answer;
    readonly CancellationTokenSource closing = new();
    readonly HashSet<Task> serving = [];
    readonly Task accepting;

    public WebHost(Func<PageRequest, Task<PageAnswer>> answer, int port)
    {
        this.answer = answer;
        listener = new TcpListener(IPAddress.Loopback, port);
        listener.Start();
        accepting = Task.Run(Accept);
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public void Dispose()
    {
        closing.Cancel();
        listener.Dispose();
        accepting.Wait();
        Task[] left;
        lock (serving)
            left = [.. serving];
        Task.WaitAll(left);
        closing.Dispose();
    }

    async Task Accept()
    {
        try
        {
            while (true)
            {
                var client = await listener.AcceptTcpClientAsync(closing.Token);
                var task = Task.Run(() => Serve(client));
                lock (serving)
                    serving.Add(task);
                _ = task.ContinueWith(done => { lock (serving) serving.Remove(done); }, TaskScheduler.Default);
            }
        }
        catch (Exception end) when (end is SocketException or ObjectDisposedException or OperationCanceledException)
        {
        }
    }

    async Task Serve(TcpClient client)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(closing.Token);
        patience.CancelAfter(Patience);
        using (client)
        {
            try
            {
                await using var stream = client.GetStream();
                await Answer(stream, patience);
            }
            catch (Exception end) when (end is IOException or OperationCanceledException or SocketException or ObjectDisposedException)
            {
                // The client has gone or the server closes: nobody is left to be told.
            }
        }
    }

    async Task Answer(NetworkStream stream, CancellationTokenSource patience)
    {
        var (head, rest) = await ReadHead(stream, patience.Token);
        var lines = head.Split("\r\n");
        var start = lines[0].Split(' ');
        if (start.Length != 3 || !start[1].StartsWith('/'))
        {
            await Send(stream, new PageAnswer(400, "text/plain", "bad request"u8.ToArray()), null, false, patience);
            return;
        }
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (string line in lines.Skip(1))
            if (line.IndexOf(':') is > 0 and var colon)
                headers[line[..colon]] = line[(colon + 1)..].Trim();

        string method = start[0];
        if (method is not ("GET" or "HEAD" or "POST"))
        {
            await Send(stream, new PageAnswer(405, "text/plain", "method not allowed"u8.ToArray()), null, false, patience);
            return;
        }
        byte[] body = [];
        if (headers.TryGetValue("Content-Length", out string? length))
        {
            if (!int.TryParse(length, NumberStyles.None, CultureInfo.InvariantCulture, out int size) || size > LongestBody)
            {
                await Send(stream, new PageAnswer(413, "text/plain", "too long"u8.ToArray()), null, false, patience);
                return;
            }
            if (headers.ContainsKey("Expect"))
                await stream.WriteAsync("HTTP/1.1 100 Continue\r\n\r\n"u8.ToArray(), patience.Token);
            body = new byte[size];
            int early = Math.Min(size, rest.Length);
            rest.AsSpan(0, early).CopyTo(body);
            await stream.ReadExactlyAsync(body.AsMemory(early), patience.Token);
        }
        var address = start[1].Split('?', 2);
        bool isForm = headers.GetValueOrDefault("Content-Type")?.StartsWith("application/x-www-form-urlencoded", StringComparison.OrdinalIgnoreCase) == true;
        var request = new PageRequest(Uri.UnescapeDataString(address[0]), Pairs(address.Length > 1 ? address[1] : ""), Pairs(isForm ? Encoding.UTF8.GetString(body) : ""));
        PageAnswer page;
        try
        {
            page = await answer(request);
        }
        catch (Exception mistake) when (mistake is not OperationCanceledException)
        {
            page = new PageAnswer(500, "text/plain", Encoding.UTF8.GetBytes(mistake.Message));
        }
        await Send(stream, page, headers.GetValueOrDefault("Range"), method == "HEAD", patience);
    }

    static async Task<(string Head, byte[] Early)> ReadHead(NetworkStream stream, CancellationToken patience)
    {
        var buffer = new byte[LongestHead];
        for (int length = 0; length < buffer.Length;)
        {
            int read = await stream.ReadAsync(buffer.AsMemory(length), patience);
            if (read == 0)
                break;
            length += read;
            int end = buffer.AsSpan(0, length).IndexOf("\r\n\r\n"u8);
            if (end >= 0)
                return (Encoding.Latin1.GetString(buffer, 0, end), buffer[(end + 4)..length]);
        }
        return ("", []);
    }

    static Dictionary<string, string> Pairs(string text)
    {
        static string Decode(string part) => Uri.UnescapeDataString(part.Replace('+', ' '));
        var pairs = new Dictionary<string, string>();
        foreach (string pair in text.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = pair.Split('=', 2);
            pairs[Decode(parts[0])] = parts.Length > 1 ? Decode(parts[1]) : "";
        }
        return pairs;
    }

    static async Task Send(NetworkStream stream, PageAnswer page, string? range, bool headOnly, CancellationTokenSource patience)
    {
        await using Stream content = page.File == null ? new MemoryStream(page.Body) : File.OpenRead(page.File);
        int status = page.Status;
        long first = 0, count = content.Length;
        string more = "";
        if (status == 200 && range != null && Range(range, content.Length) is { } part)
        {
            (first, count) = part;
            status = count > 0 ? 206 : 416;
            more = $"Content-Range: bytes {(count > 0 ? $"{first}-{first + count - 1}" : "*")}/{content.Length}\r\n";
        }
        string head = $"HTTP/1.1 {status} {(HttpStatusCode)status}\r\nContent-Type: {page.Type}\r\nContent-Length: {count}\r\nAccept-Ranges: bytes\r\n{more}Connection: close\r\n\r\n";
        await stream.WriteAsync(Encoding.Latin1.GetBytes(head), patience.Token);
        if (headOnly)
            return;
        content.Position = first;
        var buffer = new byte[64 * 1024];
        while (count > 0)
        {
            int read = await content.ReadAsync(buffer.AsMemory(0, (int)Math.Min(buffer.Length, count)), patience.Token);
            if (read == 0)
                throw new EndOfStreamException();
            patience.CancelAfter(Patience);     // a large file may take long, as long as it moves
            await stream.WriteAsync(buffer.AsMemory(0, read), patience.Token);
            count -= read;
        }
    }

    /// <summary>First byte and count of "bytes=a-b", "bytes=a-" or "bytes=-n"; a count of 0 when the file has no such part.</summary>
    static (long First, long Count)? Range(string range, long length)
    {
        var ends = range.StartsWith("bytes=", StringComparison.Ordinal) ? range[6..].Split('-') : [];
        if (ends.Length != 2)
            return null;
        bool hasFirst = long.TryParse(ends[0], NumberStyles.None, CultureInfo.InvariantCulture, out long first);
        bool hasLast = long.TryParse(ends[1], NumberStyles.None, CultureInfo.InvariantCulture, out long last);
        if (!hasFirst && !hasLast || !hasFirst && ends[0].Length > 0 || !hasLast && ends[1].Length > 0 || hasFirst && hasLast && last < first)
            return null;
        if (!hasFirst)
            return (Math.Max(0, length - last), Math.Min(last, length));
        last = hasLast ? Math.Min(last, length - 1) : length - 1;
        return (first, Math.Max(0, last - first + 1));
    }
}
