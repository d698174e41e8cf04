using System.Net.Http.Headers;

namespace Realm.Engine.Resources;

/// <summary>
/// A request over HTTP, or a local file under "file://". Poll <see cref="Done"/> or yield it from a task; everything that
/// went wrong, an error status included, stands in <see cref="Error"/>.
/// </summary>
public sealed class WebRequest : IWait, IDisposable
{
    const string FilePrefix = "file://";

    static readonly HttpClient client = new(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    readonly CancellationTokenSource cancel = new();
    readonly double timeOut, started = Platform.Clocks.Real;
    Answer? answer;
    long received, expected;

    sealed record Answer(byte[] Bytes, int Status, string? Error);

    WebRequest(string address, double timeOut)
    {
        Address = address;
        this.timeOut = timeOut;
    }

    public string Address { get; }

    /// <summary>Ended, well or not. Asking also ends a request whose time is over.</summary>
    public bool Done
    {
        get
        {
            if (Volatile.Read(ref answer) == null && timeOut > 0 && Platform.Clocks.Real - started > timeOut)
                GiveUp($"no answer within {timeOut} seconds");
            return answer != null;
        }
    }

    /// <summary>Nothing when all went well, or while it runs.</summary>
    public string? Error => answer?.Error;
    public int Status => answer?.Status ?? 0;
    public byte[] Bytes => answer?.Bytes ?? [];
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');
    public long BytesReceived => Interlocked.Read(ref received);

    /// <summary>0 to 1; stays 0 while the length is unknown.</summary>
    public float Progress => answer != null ? 1 : expected > 0 ? Math.Min(1, (float)BytesReceived / expected) : 0;

    /// <param name="from">First byte wanted, for going on with a download. An answer with status 200 starts at 0 all the same.</param>
    /// <param name="timeOut">Real seconds; 0 or less means no limit.</param>
    public static WebRequest Get(string address, long from = 0, double timeOut = 0)
    {
        var request = new WebRequest(address, timeOut);
        // The paths are joined unescaped, so this is a prefix and no real address.
        if (address.StartsWith(FilePrefix, StringComparison.Ordinal))
            request.Run(async () => new(await File.ReadAllBytesAsync(address[FilePrefix.Length..], request.cancel.Token), 200, null));
        else
            request.Run(() =>
            {
                var message = new HttpRequestMessage(HttpMethod.Get, address);
                if (from > 0) message.Headers.Range = new RangeHeaderValue(from, null);
                return request.Send(message);
            });
        return request;
    }

    /// <summary>Posts a form; the fields keep their order.</summary>
    public static WebRequest Post(string address, IEnumerable<KeyValuePair<string, string>> fields, double timeOut = 0) =>
        Post(address, new FormUrlEncodedContent(fields.ToArray()), timeOut);

    public static WebRequest Post(string address, string text, string type = "application/json", double timeOut = 0) =>
        Post(address, new StringContent(text, System.Text.Encoding.UTF8, type), timeOut);

    static WebRequest Post(string address, HttpContent content, double timeOut)
    {
        var request = new WebRequest(address, timeOut);
        request.Run(() => request.Send(new HttpRequestMessage(HttpMethod.Post, address) { Content = content }));
        return request;
    }

    async void Run(Func<Task<Answer>> work)
    {
        Answer result;
#pragma warning disable RS0030 // this is where requests leave the logic frame; their results come back into it
        try { result = await Task.Run(work, cancel.Token).ConfigureAwait(false); }
#pragma warning restore RS0030
        catch (Exception error) { result = new([], 0, error.Message); }
        // A time-out or Dispose has spoken first.
        Interlocked.CompareExchange(ref answer, result, null);
    }

    async Task<Answer> Send(HttpRequestMessage message)
    {
        using (message)
        {
            using var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancel.Token).ConfigureAwait(false);
            expected = response.Content.Headers.ContentLength ?? 0;
            await using var body = await response.Content.ReadAsStreamAsync(cancel.Token).ConfigureAwait(false);
            using var all = new MemoryStream((int)Math.Clamp(expected, 0, 16 << 20));
            var buffer = new byte[64 * 1024];
            int count;
            while ((count = await body.ReadAsync(buffer, cancel.Token).ConfigureAwait(false)) > 0)
            {
                all.Write(buffer, 0, count);
                Interlocked.Add(ref received, count);
            }
            int status = (int)response.StatusCode;
            return new(all.ToArray(), status, response.IsSuccessStatusCode ? null : $"{status} {response.ReasonPhrase}");
        }
    }

    void GiveUp(string reason)
    {
        Interlocked.CompareExchange(ref answer, new([], 0, reason), null);
        cancel.Cancel();
    }

    /// <summary>Gives up on a running request; its error is then "cancelled".</summary>
    public void Dispose() => GiveUp("cancelled");
}
