using System.Net.Http.Headers;

namespace Realm.Engine.Resources;

/// <summary>
/// A request over HTTP, or a local file by its full path, with or without "file://" before it. Poll <see cref="Done"/> or yield it from a task; everything that
/// went wrong, an error status included, stands in <see cref="Error"/>.
/// </summary>
public sealed class WebRequest : IWait, IDisposable
{
    const string FilePrefix = "file://";

    // A post is never sent twice, so it must not meet a kept connection that the server is just closing: it gets one of its own.
    static readonly HttpClient getter = Client(TimeSpan.FromMinutes(5)), poster = Client(TimeSpan.Zero);

    static HttpClient Client(TimeSpan kept) => new(new SocketsHttpHandler { PooledConnectionLifetime = kept }) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Answers a request within the call, given its address and form, or leaves it to the network. For tests.</summary>
    public static Func<string, IEnumerable<KeyValuePair<string, string>>?, (int Status, byte[] Body)?>? Stand { get; set; }

    readonly CancellationTokenSource cancel = new();
    readonly double timeOut, started = Platform.Clocks.Real;
    Answer? answer;
    long received, expected;
    UploadStream? upload;
    bool writesFile;
    string? givenUp;

    sealed record Answer(byte[] Bytes, int Status, string? Error, PictureData? Picture = null);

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
    /// <summary>What <see cref="GetPicture"/> asked for.</summary>
    public PictureData? Picture => answer?.Picture;
    public long BytesReceived => Interlocked.Read(ref received);

    /// <summary>0 to 1; stays 0 while the length is unknown.</summary>
    public float Progress => answer != null ? 1 : expected > 0 ? Math.Min(1, (float)BytesReceived / expected) : 0;

    /// <summary>0 to 1: how much of a post of bytes has left.</summary>
    public float UploadProgress => answer != null ? 1 : upload?.Share ?? 0;

    /// <param name="from">First byte wanted, for going on with a download. An answer with status 200 starts at 0 all the same.</param>
    /// <param name="timeOut">Real seconds; 0 or less means no limit.</param>
    public static WebRequest Get(string address, long from = 0, double timeOut = 0)
    {
        var request = new WebRequest(address, timeOut);
        if (!request.AnsweredHere(null)) request.Run(() => request.Fetch(from));
        return request;
    }

    /// <summary>A picture, unpacked elsewhere too; one that cannot be read is an error.</summary>
    public static WebRequest GetPicture(string address, double timeOut = 0)
    {
        var request = new WebRequest(address, timeOut);
        request.Run(async () =>
        {
            var file = await request.Fetch(0).ConfigureAwait(false);
            return file.Error != null ? file : file with { Picture = PictureFile.Read(file.Bytes, address) };
        });
        return request;
    }

    /// <summary>
    /// Fetches into a file, piece by piece, and goes on where an earlier try has stopped. <see cref="BytesReceived"/> is what the
    /// file holds, <see cref="Bytes"/> stays empty. Whether it is the right file is for the caller to check.
    /// </summary>
    public static WebRequest Download(string address, string path, double timeOut = 0)
    {
        var request = new WebRequest(address, timeOut) { writesFile = true };
        request.Run(async () =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            await using var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.Read);
            return await request.Send(new HttpRequestMessage(HttpMethod.Get, address), file.Length, file).ConfigureAwait(false);
        });
        return request;
    }

    async Task<Answer> Fetch(long from)
    {
        // Paths are joined unescaped, so this is a prefix and no real address.
        string path = Address.StartsWith(FilePrefix, StringComparison.Ordinal) ? Address[FilePrefix.Length..] : Address;
        return Path.IsPathFullyQualified(path)
            ? new(await File.ReadAllBytesAsync(path, cancel.Token).ConfigureAwait(false), 200, null)
            : await Send(new HttpRequestMessage(HttpMethod.Get, Address), from).ConfigureAwait(false);
    }

    /// <summary>Posts a form; the fields keep their order.</summary>
    public static WebRequest Post(string address, IEnumerable<KeyValuePair<string, string>> fields, double timeOut = 0)
    {
        var request = new WebRequest(address, timeOut);
        return request.AnsweredHere(fields) ? request : Post(address, new FormUrlEncodedContent(fields.ToArray()), timeOut);
    }

    public static WebRequest Post(string address, string text, string type = "application/json", double timeOut = 0) =>
        Post(address, new StringContent(text, System.Text.Encoding.UTF8, type), timeOut);

    /// <summary>Posts bytes as they are.</summary>
    public static WebRequest Post(string address, byte[] bytes, double timeOut = 0)
    {
        const int Piece = 4096;
        var request = new WebRequest(address, timeOut) { upload = new(bytes) };
        if (request.AnsweredHere(new RawBody(bytes))) return request;
        var content = new StreamContent(request.upload, Piece) { Headers = { ContentType = new("application/octet-stream") } };
        request.Run(() => request.Send(new HttpRequestMessage(HttpMethod.Post, address) { Content = content }));
        return request;
    }

    /// <summary>What <see cref="Stand"/> gets in place of a form when bytes are posted.</summary>
    public sealed class RawBody(byte[] bytes) : List<KeyValuePair<string, string>>
    {
        public byte[] Bytes => bytes;
    }

    /// <summary>Can still be asked how far it was read when it is closed.</summary>
    sealed class UploadStream(byte[] bytes) : MemoryStream(bytes, writable: false)
    {
        public float Share => Length == 0 ? 1 : (float)Position / Length;

        protected override void Dispose(bool disposing) { }
    }

    static WebRequest Post(string address, HttpContent content, double timeOut)
    {
        var request = new WebRequest(address, timeOut);
        request.Run(() => request.Send(new HttpRequestMessage(HttpMethod.Post, address) { Content = content }));
        return request;
    }

    bool AnsweredHere(IEnumerable<KeyValuePair<string, string>>? form)
    {
        if (Stand?.Invoke(Address, form) is not var (status, body)) return false;
        answer = new(body, status, status is >= 200 and < 300 ? null : $"{status}");
        return true;
    }

    async void Run(Func<Task<Answer>> work)
    {
        Answer result;
#pragma warning disable RS0030 // this is where requests leave the logic frame; their results come back into it
        try
        {
            var running = Task.Run(work, cancel.Token);
            // Tests that let work finish within the frame mean this, too.
            if (Platform.Workers.Inline) running.Wait(cancel.Token);
            result = await running.ConfigureAwait(false);
        }
#pragma warning restore RS0030
        catch (Exception error) { result = new([], 0, givenUp ?? error.Message); }
        // A time-out or Dispose has spoken first.
        Interlocked.CompareExchange(ref answer, result, null);
    }

    async Task<Answer> Send(HttpRequestMessage message, long from = 0, FileStream? file = null)
    {
        using (message)
        {
            if (from > 0) message.Headers.Range = new RangeHeaderValue(from, null);
            var client = message.Method == HttpMethod.Post ? poster : getter;
            using var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancel.Token).ConfigureAwait(false);
            var (status, headers) = ((int)response.StatusCode, response.Content.Headers);
            // Nothing is left to send: the file was complete.
            if (status == 416 && file != null && headers.ContentRange?.Length == from) return new([], status, null);
            string? error = response.IsSuccessStatusCode ? null : $"{status} {response.ReasonPhrase}";
            using var all = new MemoryStream((int)Math.Clamp(file == null ? headers.ContentLength ?? 0 : 0, 0, 16 << 20));
            if (file != null && error == null)
            {
                if (status == 206 && headers.ContentRange?.From != from) return new([], status, "another part was sent than was asked for");
                // The whole file comes when the server knows no parts.
                if (status != 206) file.SetLength(0);
                received = file.Seek(0, SeekOrigin.End);
            }
            expected = headers.ContentLength + received ?? 0;
            await using var body = await response.Content.ReadAsStreamAsync(cancel.Token).ConfigureAwait(false);
            Stream target = file != null && error == null ? file : all;
            var buffer = new byte[64 * 1024];
            int count;
            while ((count = await body.ReadAsync(buffer, cancel.Token).ConfigureAwait(false)) > 0)
            {
                target.Write(buffer, 0, count);
                Interlocked.Add(ref received, count);
            }
            return new(all.ToArray(), status, error);
        }
    }

    void GiveUp(string reason)
    {
        // A download ends when its file is closed, so that the next one can go on with it.
        if (!writesFile) Interlocked.CompareExchange(ref answer, new([], 0, reason), null);
        givenUp ??= reason;
        cancel.Cancel();
    }

    /// <summary>Gives up on a running request; its error is then "cancelled".</summary>
    public void Dispose() => GiveUp("cancelled");
}
