using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Primitives;

namespace Realm.Practice.Web;

/// <summary>
/// Serves pages by Kestrel, on the loopback address only. Files go straight from the disk, whole or in ranges. Somebody who plays alone needs
/// none of it: the port is open from the start, yet Kestrel comes only when the first one knocks, and finds him waiting.
/// </summary>
sealed class WebHost : IDisposable
{
    const int LongestBody = 16 * 1024 * 1024, MostWaiting = 512;
    static readonly TimeSpan Glance = TimeSpan.FromSeconds(1);

    readonly Socket door = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    readonly Thread porter;
    readonly Lock opening = new();
    readonly Func<PageRequest, Task<PageAnswer>> answer;
    readonly Action<Exception> failed;
    WebApplication? app;
    volatile bool closed;

    /// <param name="failed">Hears why nobody can be served, on any thread.</param>
    /// <exception cref="SocketException">The port is taken.</exception>
    public WebHost(Func<PageRequest, Task<PageAnswer>> answer, int port, Action<Exception> failed)
    {
        (this.answer, this.failed) = (answer, failed);
        try
        {
            door.Bind(new IPEndPoint(IPAddress.Loopback, port));
            door.Listen(MostWaiting);
        }
        catch
        {
            door.Dispose();
            throw;
        }
        Port = ((IPEndPoint)door.LocalEndPoint!).Port;
        porter = new Thread(WaitForTheFirst) { Name = "practice pages", IsBackground = true };
        porter.Start();
    }

    public int Port { get; }

    public void Dispose()
    {
        lock (opening)
        {
            closed = true;
            if (app != null)
            {
                // Nobody waits for a download to end.
                WaitFor(() => app.StopAsync(new CancellationToken(canceled: true)));
                ((IDisposable)app).Dispose();
            }
        }
        // This also ends the waiting.
        door.Dispose();
        porter.Join();
    }

    void WaitForTheFirst()
    {
        try
        {
            // Not every system ends a wait with the socket: a game that quits must not hang on it.
            while (!door.Poll(Glance, SelectMode.SelectRead))
                if (closed) return;
            lock (opening)
                if (!closed) app = Open();
        }
        catch (Exception) when (closed) { /* nobody came */ }
        catch (Exception failure)
        {
            door.Dispose();
            failed(failure);
        }
    }

    WebApplication Open()
    {
        // An empty builder reads no settings from files or the environment, so nothing can make it listen elsewhere.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory });
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.ListenHandle((ulong)door.Handle);
            kestrel.Limits.MaxRequestBodySize = LongestBody;
            if (FileHandles.Most != int.MaxValue) kestrel.Limits.MaxConcurrentConnections = FileHandles.Most / 4;
        });
        var made = builder.Build();
        made.Run(Serve);
        try
        {
            WaitFor(() => made.StartAsync());
            return made;
        }
        catch
        {
            ((IDisposable)made).Dispose();
            throw;
        }
    }

    // On another thread: what is awaited inside must not wait for the one that is blocked here.
    static void WaitFor(Func<Task> work) => Task.Run(work).GetAwaiter().GetResult();

    async Task Serve(HttpContext context)
    {
        var page = await answer(await Read(context.Request));
        context.Response.StatusCode = page.Status;
        foreach (var (name, value) in page.Headers) context.Response.Headers[name] = value;
        if (page.CutAfter != null || page.BytesPerSecond > 0) context.Response.Body = new BadLine(context, page);
        bool ranges = page.Status == StatusCodes.Status200OK;
        var result = page.File == null
            ? Results.Bytes(page.Body, page.Type, enableRangeProcessing: ranges)
            : Results.File(Path.GetFullPath(page.File), page.Type, enableRangeProcessing: ranges);
        await result.ExecuteAsync(context);
    }

    static async Task<PageRequest> Read(HttpRequest request)
    {
        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body);
        body.Position = 0;
        request.Body = body;
        var form = request.HasFormContentType ? await ReadForm(request) : FormCollection.Empty;
        return new PageRequest(request.Path.Value ?? "/", Pairs(request.Query), Pairs(form))
        {
            Method = request.Method,
            Headers = Pairs(request.Headers, StringComparer.OrdinalIgnoreCase),
            Body = body.ToArray(),
        };
    }

    // Many a client calls any body a form; the page still gets its bytes.
    static async Task<IFormCollection> ReadForm(HttpRequest request)
    {
        try
        {
            return await request.ReadFormAsync();
        }
        catch (Exception mistake) when (mistake is InvalidDataException or IOException)
        {
            return FormCollection.Empty;
        }
    }

    static Dictionary<string, string> Pairs(IEnumerable<KeyValuePair<string, StringValues>> pairs, StringComparer? names = null) =>
        pairs.ToDictionary(pair => pair.Key, pair => pair.Value.LastOrDefault() ?? "", names);

    /// <summary>The usual lifetime would take Ctrl+C and SIGTERM for itself, and the program would no longer end by them.</summary>
    sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
