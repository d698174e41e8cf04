using System.Net.Http.Headers;
using System.Net.Sockets;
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
        var frame = Frames.Request(Module_1.write_1_9(1), 100, 0);
        await stream.WriteAsync(frame.AsMemory(0, 5));
        await stream.WriteAsync(frame.AsMemory(5));
        var reply = new byte[5];
        await stream.ReadExactlyAsync(reply);
        Assert.Equal("0003010900", Convert.ToHexString(reply));
        Assert.Single(await server.Run(() => world.Sessions.ToArray()));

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
        world.SessionClosed += _ => gone.SetResult();
        new TcpClient("127.0.0.1", server.Port).Dispose();
        await gone.Task.WaitAsync(TimeSpan.FromSeconds(10));
        Assert.Empty(await server.Run(() => world.Sessions.ToArray()));
    }

    [Fact]
    public async Task A_client_whose_cable_is_cut_is_forgotten_too()
    {
        server.LongestSilence = TimeSpan.FromSeconds(0.3);
        var gone = new TaskCompletionSource();
        world.SessionClosed += _ => gone.SetResult();
        using var silent = new TcpClient("127.0.0.1", server.Port);
        for (int beat = 0; beat < 5; beat++, await Task.Delay(100))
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
        server.Dispose();
        server = new PracticeServer(world);
        world.Site.Page("/echo", request => PageAnswer.Bytes([.. request.Body.Reverse()]));
        File.WriteAllText(Path.Combine(folder, "a b.bin"), "0123456789");
        File.WriteAllText(folder + ".secret", "x");
        world.Site.Branch("/files", request => PageAnswer.FromFolder(folder, request.Path["/files/".Length..]));
        world.Site.Page("/who", request => PageAnswer.Text($"{request["name"]} {request["id"]}"));
        world.Site.Page("/bad", _ => throw new InvalidOperationException("oh"));
        using var http = new HttpClient { BaseAddress = new Uri($"http://127.0.0.1:{server.WebPort}") };

        var form = new FormUrlEncodedContent([new("name", "Ä & b+")]);
        Assert.Equal("Ä & b+ 7", await (await http.PostAsync("/who?id=7", form)).Content.ReadAsStringAsync());
        byte[] upload = [.. Enumerable.Range(0, 1_000_000).Select(number => (byte)number)];
        Assert.Equal(upload.Reverse(), await (await http.PutAsync("/echo", new ByteArrayContent(upload))).Content.ReadAsByteArrayAsync());
        Assert.Equal("0123456789", await http.GetStringAsync("/files/a%20b.bin"));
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
}
