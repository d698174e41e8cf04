/*
 * Runs a PracticeServer on real local sockets and checks how it carries a PracticeWorld: game
 * frames over TCP, web pages over HTTP, and the same pages answered in memory. The world belongs
 * to the server's turn, so while the server runs the tests look at its sessions through
 * server.Run, and events such as SessionClosed come back through a TaskCompletionSource. The
 * constructor starts a server without web pages; a test that fetches pages over HTTP disposes it
 * and puts one with a web port over the same world into the field. Dispose then ends whichever
 * server stands there and deletes the temporary folder.
 */
using System.Net.Http.Headers;
using System.Net.Sockets;
using Realm.Engine.Resources;
using Realm.Journeys;
using Realm.Practice;
using Realm.Practice.Web;

namespace Realm.Game.Tests.Practice;

public sealed class PracticeServerTests : IDisposable
{
    readonly PracticeWorld world = new(DateTimeOffset.UnixEpoch, log: _ => { });
    PracticeServer server;
    readonly string folder = Directory.CreateTempSubdirectory("realm").FullName;

    public PracticeServerTests() => server = new PracticeServer(world, webPort: null);

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task It_speaks_over_tcp_and_leaves_nothing_behind()
    {
        using var client = new TcpClient("127.0.0.1", server.Port);
        var stream = client.GetStream();
        // The frame is sent in two pieces, five bytes and then the rest, so the server has to
        // gather bytes until a frame is whole.
        var frame = Frames.Request(Module_1.write_1_9(1), 100, 0);
        await stream.WriteAsync(frame.AsMemory(0, 5));
        await stream.WriteAsync(frame.AsMemory(5));
        var reply = new byte[5];
        await stream.ReadExactlyAsync(reply);
        // The reply reads as a length of 0003, then module 01, command 09 and one byte of body,
        // 00, which says that there is no queue.
        Assert.Equal("0003010900", Convert.ToHexString(reply));
        Assert.Single(await server.Run(() => world.Sessions.ToArray()));

        // The port is noted while the server still runs. After Dispose a read of zero bytes means
        // that the line was closed from the other side, and a new connection to the same port has
        // to be refused.
        int port = server.Port;
        server.Dispose();
        Assert.Equal(0, await stream.ReadAsync(reply));
        Assert.Empty(world.Sessions);
        Assert.ThrowsAny<SocketException>(() => new TcpClient("127.0.0.1", port));
    }

    [Fact]
    public async Task A_client_that_goes_is_forgotten()
    {
        var gone = new TaskCompletionSource();
        // The handler is attached before the client connects, since connecting and leaving follow
        // each other at once and the event could otherwise be missed.
        world.SessionClosed += _ => gone.SetResult();
        new TcpClient("127.0.0.1", server.Port).Dispose();
        await gone.Task.WaitAsync(TimeSpan.FromSeconds(10));
        Assert.Empty(await server.Run(() => world.Sessions.ToArray()));
    }

    [Fact]
    public async Task A_client_whose_cable_is_cut_is_forgotten_too()
    {
        // Six beats 200 ms apart last about 1.2 seconds, longer than the one second of silence
        // allowed, so the client is still known after them only because each beat starts the count
        // anew. When the beats end, the same limit drops it though its socket stays open. The
        // frame numbers rise with each beat because an older number is refused.
        server.LongestSilence = TimeSpan.FromSeconds(1);
        var gone = new TaskCompletionSource();
        world.SessionClosed += _ => gone.SetResult();
        using var silent = new TcpClient("127.0.0.1", server.Port);
        // A busy machine may be late for a beat.
        for (int beat = 0; beat < 6; beat++, await Task.Delay(200))
            await silent.GetStream().WriteAsync(Frames.Request(Module_1.write_1_0(), 100 + beat, 0));
        Assert.False(gone.Task.IsCompleted);
        await gone.Task.WaitAsync(TimeSpan.FromSeconds(10));
    }

    [Fact]
    public async Task A_client_that_never_reads_is_dropped_and_holds_nobody_up()
    {
        var gone = new TaskCompletionSource();
        world.SessionClosed += _ => gone.TrySetResult();
        using var deaf = new TcpClient("127.0.0.1", server.Port);
        while (await server.Run(() => world.Sessions.Count) == 0) await Task.Delay(10);
        // What is said within one turn leaves as one piece, and only the next piece shows that nobody has read it.
        var large = Reply_1.write_1_1(accname: new string('x', 30_000));
        // Each round is a turn of its own that sends another 30,000 characters, until what the
        // client leaves unread makes the server drop it. A turn must end within 4 seconds, which
        // shows that sending does not wait for the reader; the 30 seconds bound the whole loop.
        for (var begun = DateTime.UtcNow; !gone.Task.IsCompleted; await Task.Delay(1))
        {
            Assert.InRange(DateTime.UtcNow - begun, TimeSpan.Zero, TimeSpan.FromSeconds(30));
            await server.Run(() =>
            {
                world.Sends(large);
                return true;
            }).WaitAsync(TimeSpan.FromSeconds(4));
        }
    }

    [Fact]
    public async Task Pages_answer_forms_and_uploads_and_files_come_in_parts()
    {
        // The server from the constructor has no web port, so it is replaced by one that has.
        server.Dispose();
        server = new PracticeServer(world);
        world.Site.Page("/echo", request => PageAnswer.Bytes([.. request.Body.Reverse()]));
        File.WriteAllText(Path.Combine(folder, "a b.bin"), "0123456789");
        // This file lies beside the folder, and its full path begins with the very text of the
        // folder's path. Comparing only the start of the two would let it through; the request
        // with ..%2F below must get 404.
        File.WriteAllText(folder + ".secret", "x");
        world.Site.Branch("/files", request => PageAnswer.FromFolder(folder, request.Path["/files/".Length..]));
        world.Site.Page("/who", request => PageAnswer.Text($"{request["name"]} {request["id"]}"));
        world.Site.Page("/bad", _ => throw new InvalidOperationException("oh"));
        using var http = new HttpClient { BaseAddress = new Uri($"http://127.0.0.1:{server.WebPort}") };

        // The name comes from the form and the id from the query, yet the page reads both through
        // the same lookup. The umlaut, spaces, ampersand and plus each have to survive the form's
        // escaping.
        var form = new FormUrlEncodedContent([new("name", "Ä & b+")]);
        Assert.Equal("Ä & b+ 7", await (await http.PostAsync("/who?id=7", form)).Content.ReadAsStringAsync());
        // The numbers wrap at 256, and the page turns them round, so a lost or misplaced piece of
        // the large body shows in the comparison.
        byte[] upload = [.. Enumerable.Range(0, 1_000_000).Select(number => (byte)number)];
        Assert.Equal(upload.Reverse(), await (await http.PutAsync("/echo", new ByteArrayContent(upload))).Content.ReadAsByteArrayAsync());
        Assert.Equal("0123456789", await http.GetStringAsync("/files/a%20b.bin"));
        // Both ends of a range count, so 2 to 4 gives three characters. Without an end it runs to
        // the last one, without a start it means the last 2, and an end of 99 is cut to the ten
        // that exist.
        foreach (var (from, to, part) in new (long?, long?, string)[] { (2, 4, "234"), (7, null, "789"), (null, 2, "89"), (8, 99, "89") })
        {
            var request = new HttpRequestMessage(HttpMethod.Get, "/files/a%20b.bin") { Headers = { Range = new RangeHeaderValue(from, to) } };
            var answer = await http.SendAsync(request);
            Assert.Equal(206, (int)answer.StatusCode);
            Assert.Equal(10, answer.Content.Headers.ContentRange!.Length);
            Assert.Equal(part, await answer.Content.ReadAsStringAsync());
        }
        Assert.Equal(404, (int)(await http.GetAsync($"/files/..%2F{Path.GetFileName(folder)}.secret")).StatusCode);
        Assert.Equal(500, (int)(await http.GetAsync("/bad")).StatusCode);
        File.Delete(folder + ".secret");
    }

    [Fact]
    public async Task What_a_page_works_out_holds_nobody_up()
    {
        using var gate = new ManualResetEventSlim();
        // Beside does its first function away from the world's turn and hands the result to the
        // second, which makes the page. The gate keeps the first one waiting, so server.Run can
        // return 5 in the meantime only if the turn is free. Wait gives True when the gate opens
        // and False after ten seconds, so the body also tells which of them happened.
        world.Site.Page("/slow", _ => PageAnswer.Beside(() => gate.Wait(10_000), opened => PageAnswer.Text($"{opened}")));
        world.Site.Page("/bad", _ => PageAnswer.Beside<int>(() => throw new InvalidOperationException("oh"), _ => PageAnswer.Text("")));
        PageRequest Look(string path) => new(path, new Dictionary<string, string>(), new Dictionary<string, string>());
        var slow = server.Answer(Look("/slow"));
        Assert.Equal(5, await server.Run(() => 5).WaitAsync(TimeSpan.FromSeconds(5)));
        Assert.False(slow.IsCompleted);
        gate.Set();
        Assert.Equal("True"u8.ToArray(), (await slow).Body);
        // An exception in the part that runs beside becomes a 500 just like one thrown by the page
        // itself.
        Assert.Equal(500, (await server.Answer(Look("/bad"))).Status);
    }

    [Fact]
    public async Task Pages_wait_for_whoever_knocks_first_and_bear_that_he_says_nothing()
    {
        server.Dispose();
        new PracticeServer(world).Dispose();        // nobody came
        server = new PracticeServer(world);
        world.Site.Page("/here", _ => PageAnswer.Text("here"));
        // One caller hangs up at once and the next stays connected without a word; the two real
        // requests must get their pages all the same.
        new TcpClient("127.0.0.1", server.WebPort).Dispose();
        using var silent = new TcpClient("127.0.0.1", server.WebPort);
        using var http = new HttpClient();
        Assert.Equal(["here", "here"], await Task.WhenAll(Enumerable.Range(0, 2).Select(_ => http.GetStringAsync($"http://127.0.0.1:{server.WebPort}/here"))));
    }

    [Fact]
    public void A_game_hears_the_same_from_its_own_world_with_and_without_a_line()
    {
        server.Dispose();
        server = new PracticeServer(world);
        File.WriteAllText(Path.Combine(folder, "a b.bin"), "0123456789");
        world.Site.Branch("/files", request => PageAnswer.FromFolder(folder, request.Path["/files/".Length..]));
        world.Site.Page("/who", request => PageAnswer.Text($"{request.Method} {request["name"]} {request["id"]} {request.Headers.GetValueOrDefault("X-Sign")} {request.Body.Length}"));
        world.Site.Page("/bad", _ => throw new InvalidOperationException("oh"));
        world.Site.Page("/cut", _ => PageAnswer.Bytes(new byte[50_000]) with { CutAfter = 0.5 });
        string site = $"http://127.0.0.1:{server.WebPort}";
        // Stand and Neighbour are static and outlive this test, so they are put back in the
        // finally block even if a check fails.
        var others = WebRequest.Stand;
        WebRequest.Stand = null;
        try
        {
            // Hear is a lazy iterator. Spreading it into an array makes the requests go out now,
            // before Neighbour is set; otherwise both rounds would be answered in memory.
            string[] overTheLine = [.. Hear()];
            WebRequest.Neighbour = call => MemoryHome.Page(server, call);
            Assert.Equal(overTheLine, Hear());
            // Entry 3 is the POST. The two spaces stand round the missing X-Sign header, and 20 is
            // the length of the escaped form, name=%C3%84+%26+b%2B.
            Assert.Contains("POST Ä & b+ 7  20", overTheLine[3]);
        }
        finally { (WebRequest.Stand, WebRequest.Neighbour) = (others, null); }

        IEnumerable<string> Hear()
        {
            foreach (var request in (WebRequest[])
            [
                WebRequest.Get($"{site}/files/a%20b.bin"), WebRequest.Get($"{site}/files/a%20b.bin", from: 4), WebRequest.Get($"{site}/files/a%20b.bin", from: 10),
                WebRequest.Post($"{site}/who?id=7", [KeyValuePair.Create("name", "Ä & b+")]),
                WebRequest.Send(new("PUT", $"{site}/who?name=%C3%84") { Body = [1, 2], Headers = new Dictionary<string, string> { ["X-Sign"] = "s" } }),
                WebRequest.Get($"{site}/bad"), WebRequest.Get($"{site}/nowhere"),
            ])
            {
                Assert.True(SpinWait.SpinUntil(() => request.Done, 10_000));
                yield return $"{request.Status} {request.Header("Content-Type")} {request.Header("Content-Range")} {request.Text} {request.Error == null}";
            }
            // The page breaks off after half of its 50,000 bytes. Only the presence of an error is
            // checked, so this request stays out of the compared lines.
            var cut = WebRequest.Get($"{site}/cut");
            Assert.True(SpinWait.SpinUntil(() => cut.Done, 10_000));
            Assert.NotNull(cut.Error);
        }
    }
}
