/*
 * Downloads one file over a raw socket, or from a ready answer of this machine, and continues
 * whatever part of it is already on disk. The constructor starts the work at once; run then
 * connects, reads the header and lets Receive append the body. The length of the file on disk
 * serves as the offset for resuming. Callers follow the work through the properties, whose
 * volatile fields the running task writes, and failures are told through Err and not thrown.
 */
using System.Globalization;
using System.Net.Sockets;
using System.Text;

namespace Realm.Game.Resources.Update;

/// <summary>A download that speaks with the server itself: plain http, one connection for each.</summary>
public sealed class DownloadHelp : RangeDownload
{
    /// <summary>
    /// Patience is in milliseconds and covers one connect, one send or one read, never the whole
    /// download.
    /// </summary>
    const int Patience = 3000, Buffer = 102_400, LongestHeader = 64 * Kilo;
    const string Plain = "http://";

    readonly Uri uri;
    readonly WebReply? stood;
    volatile bool isDone, isRun = true, diskFull;
    volatile string err = "";
    /// <summary>
    /// Counted in units of Kilo, not in bytes.
    /// </summary>
    volatile int leng, position;
    volatile bool progressed;

    public DownloadHelp(string strUrl, string strFileName) : base(strUrl, strFileName)
    {
        // What is no full address fails like any other that does not answer.
        uri = Uri.TryCreate(strUrl, UriKind.Absolute, out var address) ? address : new("http://update.invalid/");
        long held = GetFileLeng(strFileName);
        var call = new WebCall("GET", strUrl) { Headers = held > 0 ? new Dictionary<string, string> { ["Range"] = $"bytes={held}-" } : [] };
        // An answer found here takes the place of the connection; with null, run opens a socket.
        stood = WebRequest.Stand?.Invoke(call);
        Platform.Workers.Run<bool>("download", run, static _ => { });
    }

    public override bool IsDone => isDone;
    public override string Err => err;
    public override int Leng { get => leng; set => leng = value; }
    public override int Position => position;
    public override bool DiskFull => diskFull;
    public override bool Progressed => progressed;
    public override void Close() => isRun = false;

    async Task<bool> run()
    {
        try
        {
            // Thrown inside the try, so a wrong address ends in Err like a broken connection.
            if (!StrUrl.StartsWith(Plain, StringComparison.OrdinalIgnoreCase)) throw new IOException($"no address of a file: {StrUrl}");
            string folder = Path.GetDirectoryName(StrFileName)!;
            if (!Directory.Exists(folder))
            {
                MyDebug.Log("创建文件夹:" + folder);
                Directory.CreateDirectory(folder);
            }
            long offset = GetFileLeng(StrFileName);
            MyDebug.Log("host:" + uri.Authority);
            using var link = new BufferedStream(stood != null ? Wire(stood) : await Connect(GetSendHeaders(uri, offset)).ConfigureAwait(false), Buffer);
            string header = await ReadHeader(link).ConfigureAwait(false);
            await Receive(link, header, offset).ConfigureAwait(false);
        }
        catch (Exception error)
        {
            MyDebug.LogWarning(StrUrl);
            // Set before Fail, so that whoever sees Err can already rely on DiskFull.
            diskFull = WebRequest.IsDiskFull(error);
            SaveLogFile($"down exception:{error}\n");
            Fail(error is OperationCanceledException ? "no answer in time" : error.Message);
        }
        return isDone;
    }

    // Told last: whoever sees it may open the file again at once.
    void Fail(string why) => err = why.Length > 0 ? why : "failed";

    async Task<Stream> Connect(byte[] question)
    {
        var client = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            // Connecting and sending have a time limit each; running out of it cancels, which run
            // reports as "no answer in time".
            using (var patience = new CancellationTokenSource(Patience)) await client.ConnectAsync(uri.DnsSafeHost, uri.Port, patience.Token).ConfigureAwait(false);
            using (var patience = new CancellationTokenSource(Patience))
                for (int sent = 0; sent < question.Length;) sent += await client.SendAsync(question.AsMemory(sent), patience.Token).ConfigureAwait(false);
            // The stream owns the socket from here on; until then the catch below must dispose it.
            return new NetworkStream(client, ownsSocket: true);
        }
        catch
        {
            client.Dispose();
            throw;
        }
    }

    /// <summary>An answer of this machine, as it would come over the line.</summary>
    static MemoryStream Wire(WebReply reply)
    {
        var header = new StringBuilder($"HTTP/1.1 {reply.Status} -\r\n");
        // Receive refuses an answer without a length, so one is added where the reply names none.
        if (reply.Headers?.ContainsKey("Content-Length") != true) header.Append(CultureInfo.InvariantCulture, $"Content-Length: {reply.Body.Length}\r\n");
        foreach (var (name, value) in reply.Headers ?? new Dictionary<string, string>()) header.Append(CultureInfo.InvariantCulture, $"{name}: {value}\r\n");
        return new([.. Encoding.Latin1.GetBytes(header.Append("\r\n").ToString()), .. reply.Body]);
    }

    async Task<int> Read(Stream link, Memory<byte> into)
    {
        // A new limit for each read: a slow download may go on, a silent one is cancelled.
        using var patience = new CancellationTokenSource(Patience);
        return await link.ReadAsync(into, patience.Token).ConfigureAwait(false);
    }

    async Task<string> ReadHeader(Stream link)
    {
        var header = new StringBuilder();
        byte[] one = new byte[1];
        // Read byte by byte up to the empty line, so that the next read of the link begins exactly
        // with the body.
        while (header.Length < 4 || header[^1] != '\n' || header[^2] != '\r' || header[^3] != '\n' || header[^4] != '\r')
        {
            if (!isRun) throw new IOException("closed");
            if (header.Length > LongestHeader || await Read(link, one).ConfigureAwait(false) == 0) throw new IOException("the answer has no end of its header");
            header.Append((char)one[0]);
        }
        // In capitals, because header names may come in any case; names and values must be
        // compared in capitals afterwards.
        return header.ToString().ToUpperInvariant();
    }

    static string? Field(string header, string name)
    {
        int at = header.IndexOf($"\r\n{name}:", StringComparison.Ordinal);
        if (at < 0) return null;
        // Skips the line break, the name and the colon: 2 + 14 + 1 = 17 characters for
        // CONTENT-LENGTH.
        at += name.Length + 3;
        return header[at..header.IndexOf("\r\n", at, StringComparison.Ordinal)].Trim();
    }

    async Task Receive(Stream link, string header, long offset)
    {
        // "HTTP/1.1 206 PARTIAL CONTENT" gives "206"; splitting at '\r' too keeps a status without
        // words clean.
        string status = header.StartsWith("HTTP/1.1 ", StringComparison.Ordinal) ? header.Split(' ', '\r')[1] : "";
        // Nothing is left to send: the file was complete.
        if (status == "416" && offset > 0 && Field(header, "CONTENT-RANGE") == $"BYTES */{offset}")
        {
            leng = position = (int)(offset / Kilo);
            isDone = true;
            return;
        }
        if (status is not ("200" or "206") || Field(header, "CONTENT-ENCODING") is not (null or "IDENTITY"))
        {
            SaveLogFile($"head error:{header}\n");
            Fail(header);
            return;
        }
        // The body is appended, so it must begin where the file ends: with 5000 bytes held, "BYTES
        // 5000-9999/10000" fits.
        if (status == "206" && Field(header, "CONTENT-RANGE") is { } range && !range.StartsWith($"BYTES {offset}-", StringComparison.Ordinal))
            throw new IOException("another part was sent than was asked for");
        if (!long.TryParse(Field(header, "CONTENT-LENGTH"), NumberStyles.None, CultureInfo.InvariantCulture, out long length)) throw new IOException("the answer has no length");

        // Kept apart because a 200 sets offset back to 0. With 5000 held, a restart that breaks
        // off at 3000 is no progress.
        long held = offset;
        using (var file = new FileStream(StrFileName, FileMode.OpenOrCreate, FileAccess.Write, FileShare.Read))
        {
            // The whole file comes when the server knows no parts.
            if (status == "200") file.SetLength(offset = 0);
            file.Seek(0, SeekOrigin.End);
            // A 206 gives only the length of the remaining part: 4000 held and 6000 to come make
            // 10000 bytes.
            leng = (int)((offset + length) / Kilo);
            position = (int)(offset / Kilo);
            byte[] buffer = new byte[Buffer];
            for (long body = 0; body < length && isRun;)
            {
                int count = await Read(link, buffer.AsMemory(0, (int)Math.Min(buffer.Length, length - body))).ConfigureAwait(false);
                // What was written stays in the file, and a later download continues from there.
                if (count == 0) throw new IOException($"the answer broke off after {body} of {length} bytes");
                file.Write(buffer, 0, count);
                body += count;
                // A server that always begins anew and always breaks off at the same place would be asked for ever.
                progressed |= offset + body > held;
                position = (int)((offset + body) / Kilo);
            }
        }
        // Set only once the file is closed, so it can be opened as soon as IsDone is seen.
        isDone = true;
    }
}
