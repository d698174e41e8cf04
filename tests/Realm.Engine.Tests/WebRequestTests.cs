/*
 * Runs WebRequest against a small HTTP server on the loopback address and against files in a
 * temporary folder. The constructor finds a port and starts Serve, which answers one call after
 * another in the background according to the path. The tests start a request, let End wait until
 * it is done, and then compare its text, bytes, headers, error or the file it wrote. The test
 * framework makes a new object for each case, so server and folder are not shared. Dispose closes
 * the server, which also ends the loop in Serve, and removes the folder.
 */
using System.Net;
using System.Net.Sockets;
using WebRequest = Realm.Engine.Resources.WebRequest;

namespace Realm.Engine.Tests;

public sealed class WebRequestTests : IDisposable
{
    /// <summary>
    /// The blanks and the "#" are wanted: they have a meaning in an address and must not change a
    /// path.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("realm test #1 ").FullName;
    readonly HttpListener server = new();
    readonly string address;
    /// <summary>
    /// Since 7 is odd, the pattern repeats only after 256 bytes, so a piece that is shifted by a
    /// few bytes does not compare equal.
    /// </summary>
    readonly byte[] content = [.. Enumerable.Range(0, 200_000).Select(i => (byte)(i * 7))];

    public WebRequestTests()
    {
        Platform.Start();
        // Port 0 lets the system pick a free port. HttpListener needs the number in its prefix, so
        // the port is read here and released before the server takes it.
        var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        // A listener prefix must end with a slash, so the tests append names without one.
        address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        free.Stop();
        server.Prefixes.Add(address);
        server.Start();
        _ = Serve();
    }

    public void Dispose()
    {
        // Closing makes the pending GetContextAsync throw, which Serve takes as its end.
        server.Close();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>"file" knows parts, "whole" does not, "form" sends back what it got, "late" never answers, "endless" never stops, all else is missing.</summary>
    async Task Serve()
    {
        while (server.IsListening)
        {
            HttpListenerContext call;
            try { call = await server.GetContextAsync(); }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException) { return; }
            var (request, response) = (call.Request, call.Response);
            string path = request.Url!.AbsolutePath;
            // The call is left open without an answer, so only the time limit of the request can
            // end it.
            if (path == "/late") continue;
            if (path == "/endless")
            {
                // Without a length the client cannot know in advance how much is coming and has to
                // count for itself.
                response.SendChunked = true;
                // Writing goes on until the client breaks the connection, which shows as an
                // exception; then the next call is served.
                try { while (true) response.OutputStream.Write(content); }
                catch (HttpListenerException) { continue; }
            }
            byte[] body = path == "/form" ? System.Text.Encoding.UTF8.GetBytes(new StreamReader(request.InputStream).ReadToEnd()) : content;
            if (path == "/file" && request.Headers["Range"] is { } range)
            {
                // Expects an open range such as "bytes=150000-": the prefix and the closing dash
                // are cut off, which leaves 150000.
                int from = int.Parse(range["bytes=".Length..^1]);
                response.StatusCode = from < body.Length ? 206 : 416;
                response.Headers["Content-Range"] = from < body.Length ? $"bytes {from}-{body.Length - 1}/{body.Length}" : $"bytes */{body.Length}";
                body = body[from..];
            }
            if (path is not ("/file" or "/whole" or "/form")) (response.StatusCode, body) = (404, "gone"u8.ToArray());
            // Sends the method and the "Note" header back, so a test can see what arrived.
            response.Headers["Seen"] = $"{request.HttpMethod} {request.Headers["Note"]}";
            // The length has to be set before the first byte is written, as the headers go out
            // with it.
            response.ContentLength64 = body.Length;
            response.OutputStream.Write(body);
            response.Close();
        }
    }

    /// <summary>
    /// Waits up to ten real seconds without running a frame, so transfers have to finish outside
    /// the frame loop.
    /// </summary>
    static WebRequest End(WebRequest request)
    {
        Assert.True(SpinWait.SpinUntil(() => request.Done, 10_000));
        return request;
    }

    [Fact]
    public void An_answer_without_an_end_is_given_up()
    {
        Assert.Equal("the answer is longer than 1000000 bytes", End(WebRequest.Get(address + "endless", most: 1_000_000)).Error);
    }

    [Fact]
    public void Answers_and_failures_stand_in_the_request()
    {
        // The fields keep their order; "&" becomes %26, the blank a plus, and é its two UTF-8
        // bytes.
        Assert.Equal("b=1&a=%26+%C3%A9", End(WebRequest.Post(address + "form", (KeyValuePair<string, string>[])[new("b", "1"), new("a", "& é")])).Text);
        Assert.Equal(content[199_990..], End(WebRequest.Get(address + "file", from: 199_990)).Bytes);
        var put = End(WebRequest.Send(new("PUT", address + "form") { Body = "text"u8.ToArray(), Headers = new Dictionary<string, string> { ["Note"] = "a" } }));
        // Header names are found whatever their case, and a missing header reads as empty text,
        // not null.
        Assert.Equal(("text", "PUT a", ""), (put.Text, put.Header("seen"), put.Header("none")));
        var missing = End(WebRequest.Get(address + "none"));
        Assert.Equal((404, "404 Not Found"), (missing.Status, missing.Error));
        var late = WebRequest.Get(address + "late", timeOut: 5);
        // The limit is counted in frame time: 4 seconds are below it, and 2 more pass it without
        // any real waiting.
        Platform.Frame(4);
        Assert.False(late.Done);
        Platform.Frame(2);
        Assert.True(late.Done);
        Assert.Equal("no answer within 5 seconds", late.Error);
    }

    [Fact]
    public void Local_files_are_read_by_their_path_as_it_is_written()
    {
        // The "%20" is part of the file name; decoding it would look for a file with a blank.
        string file = Path.Combine(folder, "a%20b.txt");
        File.WriteAllText(file, "text");
        Assert.Equal("text", End(WebRequest.Get(file)).Text);
        Assert.Equal("text", End(WebRequest.Get("file://" + file)).Text);
        // A text that is no picture, and below a file that does not exist, end as an error in the
        // request and not as an exception.
        Assert.NotNull(End(WebRequest.GetPicture(file)).Error);
        Assert.NotNull(End(WebRequest.Get(file + "x")).Error);
    }

    [Theory]
    [InlineData("file", 0)]
    [InlineData("file", 150_000)]
    [InlineData("file", 200_000)]
    [InlineData("whole", 150_000)]
    public void A_download_goes_on_where_the_file_ends(string name, int held)
    {
        // With 150,000 bytes held, "file" can send the missing 50,000 as 206. With all 200,000
        // held its 416 means that nothing is missing. "whole" ignores the range and sends
        // everything, so appending to the held part would spoil the file.
        string file = Path.Combine(folder, "new", "update.zip");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, content[..held]);
        Assert.Null(End(WebRequest.Download(address + name, file)).Error);
        Assert.Equal(content, File.ReadAllBytes(file));
        Assert.Equal("404 Not Found", End(WebRequest.Download(address + "none", file)).Error);
        // A failed download must leave the file as it was and not write the text of the 404 into
        // it.
        Assert.Equal(content, File.ReadAllBytes(file));
    }
}
