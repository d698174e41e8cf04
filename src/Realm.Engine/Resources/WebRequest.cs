namespace Realm.Engine.Resources;

/// <summary>
/// A request over HTTP, or a local file by its full path, with or without "file://" before it. Poll <see cref="Done"/> or yield it from a task; everything that
/// went wrong, an error status included, stands in <see cref="Error"/>.
/// </summary>
public sealed class WebRequest : IWait, IDisposable
{
    const string FilePrefix = "file://", Fetching = "GET", Posting = "POST", ContentType = "Content-Type";

    // A post is never sent twice, so it must not meet a kept connection that the server is just closing: it gets one of its own.
    static readonly HttpClient getter = Client(TimeSpan.FromMinutes(5)), poster = Client(TimeSpan.Zero);

    static HttpClient Client(TimeSpan kept) => new(new SocketsHttpHandler { PooledConnectionLifetime = kept }) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Answers a request within the call, or leaves it to the network. For tests.</summary>
    public static Func<WebCall, WebReply?>? Stand { get; set; }

    /// <summary>
    /// Answers for a service that runs in this program, and leaves everything else to the network. Downloads take the line in any case: they come
    /// piece by piece.
    /// </summary>
    public static Func<WebCall, Task<WebReply>?>? Neighbour { get; set; }

    /// <summary>What an answer may bring, unless the caller knows better: a service that never ends it must not take all memory, or the disk.</summary>
    public const long MostInMemory = 64 << 20, MostInFile = 4L << 30;

    readonly CancellationTokenSource cancel = new();
    readonly double timeOut, started = Platform.Clocks.Real;
    double arrives;
    Answer? answer;
    long received, expected, most = MostInMemory;
    UploadStream? upload;
    bool writesFile;
    string? givenUp;

    sealed record Answer(byte[] Bytes, int Status, string? Error, IReadOnlyDictionary<string, string>? Headers = null, PictureData? Picture = null, bool DiskFull = false);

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
            if ((Volatile.Read(ref answer) == null || arrives > Platform.Clocks.Real) && timeOut > 0 && Platform.Clocks.Real - started > timeOut)
                GiveUp($"no answer within {timeOut} seconds");
            return answer != null && Platform.Clocks.Real >= arrives;
        }
    }

    /// <summary>Nothing when all went well, or while it runs.</summary>
    public string? Error => answer?.Error;
    public int Status => answer?.Status ?? 0;
    /// <summary>It failed because there was no room for the file.</summary>
    public bool DiskFull => answer is { DiskFull: true };
    public byte[] Bytes => answer?.Bytes ?? [];
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');
    /// <summary>A header of the answer; empty when it has none of this name.</summary>
    public string Header(string name) => answer?.Headers?.GetValueOrDefault(name) ?? "";

    /// <summary>What <see cref="GetPicture"/> asked for.</summary>
    public PictureData? Picture => answer?.Picture;
    public long BytesReceived => Interlocked.Read(ref received);

    /// <summary>0 to 1; stays 0 while the length is unknown.</summary>
    public float Progress => arrives > Platform.Clocks.Real ? (float)((Platform.Clocks.Real - started) / (arrives - started)) : answer != null ? 1 : expected > 0 ? Math.Min(1, (float)BytesReceived / expected) : 0;

    /// <summary>0 to 1: how much of a post of bytes has left.</summary>
    public float UploadProgress => answer != null ? 1 : upload?.Share ?? 0;

    /// <param name="from">First byte wanted, for going on with a download. An answer with status 200 starts at 0 all the same.</param>
    /// <param name="timeOut">Real seconds; 0 or less means no limit.</param>
    /// <param name="most">Bytes that the answer can have; a longer one is an error.</param>
    public static WebRequest Get(string address, long from = 0, double timeOut = 0, long most = MostInMemory) =>
        new WebRequest(address, timeOut) { most = most }.Begin(new(Fetching, address), from);

    /// <summary>A picture, unpacked elsewhere too; one that cannot be read is an error.</summary>
    public static WebRequest GetPicture(string address, double timeOut = 0) =>
        new WebRequest(address, timeOut).Begin(new(Fetching, address), read: file => file with { Picture = PictureFile.Read(file.Bytes, address) });

    /// <summary>
    /// Fetches into a file, piece by piece, and goes on where an earlier try has stopped. <see cref="BytesReceived"/> is what the
    /// file holds, <see cref="Bytes"/> stays empty. Whether it is the right file is for the caller to check.
    /// </summary>
    public static WebRequest Download(string address, string path, double timeOut = 0) => Download(new WebCall(Fetching, address), path, timeOut);

    /// <summary>The same with headers of its own.</summary>
    public static WebRequest Download(WebCall call, string path, double timeOut = 0)
    {
        var held = new FileInfo(path);
        return new WebRequest(call.Address, timeOut) { writesFile = true, most = MostInFile }.Begin(call, held.Exists ? held.Length : 0, path);
    }

    /// <summary>Posts a form; the fields keep their order.</summary>
    public static WebRequest Post(string address, IEnumerable<KeyValuePair<string, string>> fields, double timeOut = 0)
    {
        var form = fields.ToArray();
        using var text = new MemoryStream();
        new FormUrlEncodedContent(form).CopyTo(text, null, default);
        return Send(new(Posting, address) { Form = form, Body = text.ToArray(), Headers = Typed("application/x-www-form-urlencoded") }, timeOut);
    }

    /// <summary>Posts bytes as they are.</summary>
    public static WebRequest Post(string address, byte[] bytes, double timeOut = 0) =>
        Send(new(Posting, address) { Body = bytes, Headers = Typed("application/octet-stream") }, timeOut);

    /// <summary>Any other request, with headers of its own.</summary>
    public static WebRequest Send(WebCall call, double timeOut = 0) => new WebRequest(call.Address, timeOut).Begin(call);

    static Dictionary<string, string> Typed(string type) => new(StringComparer.OrdinalIgnoreCase) { [ContentType] = type };

    /// <summary>Can still be asked how far it was read when it is closed.</summary>
    sealed class UploadStream(byte[] bytes) : MemoryStream(bytes, writable: false)
    {
        public float Share => Length == 0 ? 1 : (float)Position / Length;

        protected override void Dispose(bool disposing) { }
    }

    WebRequest Begin(WebCall call, long from = 0, string? path = null, Func<Answer, Answer>? read = null)
    {
        if (from > 0) call = call.With("Range", $"bytes={from}-");
        if (call.Method != Fetching) upload = new(call.Body);
        if (Stand?.Invoke(call) is { } reply)
        {
            if (reply.Seconds > 0) arrives = Platform.Clocks.Real + reply.Seconds;
            try { answer = Work(Task.FromResult(Message(reply))).GetAwaiter().GetResult(); }
            catch (Exception error) { answer = Failure(error); }
        }
        else Run(() => FileOf(call.Address) is { } file && call.Method == Fetching ? ReadFile(file) : Work(path == null && Neighbour?.Invoke(call) is { } near ? Hear(near) : Ask(call)));
        return this;

        async Task<Answer> Work(Task<HttpResponseMessage> coming)
        {
            using var response = await coming.ConfigureAwait(false);
            return Read(path == null ? await Receive(response).ConfigureAwait(false) : await Keep(response, from, path).ConfigureAwait(false));
        }

        async Task<Answer> ReadFile(string file) => Read(new(await File.ReadAllBytesAsync(file, cancel.Token).ConfigureAwait(false), 200, null));

        Answer Read(Answer got) => got.Error == null && read != null ? read(got) : got;
    }

    // Paths are joined unescaped, so this is a prefix and no real address.
    static string? FileOf(string address)
    {
        string path = address.StartsWith(FilePrefix, StringComparison.Ordinal) ? address[FilePrefix.Length..] : address;
        return Path.IsPathFullyQualified(path) ? path : null;
    }

    Task<HttpResponseMessage> Ask(WebCall call)
    {
        const int Piece = 4096;
        var message = new HttpRequestMessage(new HttpMethod(call.Method), call.Address);
        if (upload != null) message.Content = new StreamContent(upload, Piece);
        foreach (var (name, value) in call.Headers)
            if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
        return (upload != null ? poster : getter).SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancel.Token);
    }

    async Task<HttpResponseMessage> Hear(Task<WebReply> coming)
    {
        var reply = await coming.ConfigureAwait(false);
        await Task.Delay(TimeSpan.FromSeconds(reply.Seconds), cancel.Token).ConfigureAwait(false);
        return Message(reply);
    }

    static HttpResponseMessage Message(WebReply reply)
    {
        var message = new HttpResponseMessage((System.Net.HttpStatusCode)reply.Status) { Content = new ByteArrayContent(reply.Body) };
        foreach (var (name, value) in reply.Headers ?? new Dictionary<string, string>())
            if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content.Headers.TryAddWithoutValidation(name, value);
        return message;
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
        catch (Exception error) { result = Failure(error); }
        // A time-out or Dispose has spoken first.
        Interlocked.CompareExchange(ref answer, result, null);
    }

    static Answer End(HttpResponseMessage response, byte[] bytes, string? error = null)
    {
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, values) in response.Headers.NonValidated.Concat(response.Content.Headers.NonValidated)) headers[name] = values.ToString();
        int status = (int)response.StatusCode;
        return new(bytes, status, error ?? (response.IsSuccessStatusCode ? null : $"{status} {response.ReasonPhrase}"), headers);
    }

    async Task<Answer> Receive(HttpResponseMessage response)
    {
        expected = response.Content.Headers.ContentLength ?? 0;
        using var all = new MemoryStream((int)Math.Clamp(expected, 0, 16 << 20));
        string? error = await Copy(response, all).ConfigureAwait(false);
        return End(response, all.ToArray(), error);
    }

    async Task<Answer> Keep(HttpResponseMessage response, long from, string path)
    {
        var (status, headers) = ((int)response.StatusCode, response.Content.Headers);
        // Nothing is left to send: the file was complete.
        if (status == 416 && headers.ContentRange?.Length == from)
        {
            received = from;
            return new([], status, null);
        }
        if (!response.IsSuccessStatusCode) return End(response, []);
        if (status == 206 && headers.ContentRange?.From != from) return End(response, [], "another part was sent than was asked for");
        if (headers.ContentEncoding.Any(encoding => encoding != "identity")) return End(response, [], "the file was sent in a compressed form");
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.Read);
        // The whole file comes when the server knows no parts.
        if (status != 206) file.SetLength(0);
        received = file.Seek(0, SeekOrigin.End);
        expected = headers.ContentLength + received ?? 0;
        string? error = await Copy(response, file).ConfigureAwait(false);
        if (received > most) file.SetLength(0);
        return End(response, [], error);
    }

    /// <returns>What is wrong with the end.</returns>
    async Task<string?> Copy(HttpResponseMessage response, Stream target)
    {
        using var body = await response.Content.ReadAsStreamAsync(cancel.Token).ConfigureAwait(false);
        var buffer = new byte[64 * 1024];
        int count;
        while ((count = await body.ReadAsync(buffer, cancel.Token).ConfigureAwait(false)) > 0)
        {
            if (Interlocked.Add(ref received, count) > most) return $"the answer is longer than {most} bytes";
            target.Write(buffer, 0, count);
        }
        return received < expected ? $"the answer broke off after {received} of {expected} bytes" : null;
    }

    Answer Failure(Exception error) => new([], 0, givenUp ?? error.Message, DiskFull: IsDiskFull(error));

    /// <summary>Whether a file could not be written for want of room.</summary>
    public static bool IsDiskFull(Exception error)
    {
        const int Windows = unchecked((int)0x80070070), WindowsHandle = unchecked((int)0x80070027), Unix = 28;
        return error is IOException && error.HResult is Windows or WindowsHandle or Unix;
    }

    void GiveUp(string reason)
    {
        if (arrives > Platform.Clocks.Real) (answer, arrives) = (new([], 0, reason), 0);
        // A download ends when its file is closed, so that the next one can go on with it.
        if (!writesFile) Interlocked.CompareExchange(ref answer, new([], 0, reason), null);
        givenUp ??= reason;
        cancel.Cancel();
    }

    /// <summary>Gives up on a running request; its error is then "cancelled".</summary>
    public void Dispose() => GiveUp("cancelled");
}
