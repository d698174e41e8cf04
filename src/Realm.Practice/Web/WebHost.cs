using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Primitives;

namespace Realm.Practice.Web;

/// <summary>Serves pages by Kestrel, on the loopback address only. Files go straight from the disk, whole or in ranges.</summary>
sealed class WebHost : IDisposable
{
    const int LongestBody = 16 * 1024 * 1024;

    readonly WebApplication app;
    readonly Func<PageRequest, Task<PageAnswer>> answer;

    /// <exception cref="IOException">The port is taken.</exception>
    public WebHost(Func<PageRequest, Task<PageAnswer>> answer, int port)
    {
        this.answer = answer;
        // An empty builder reads no settings from files or the environment, so nothing can make it listen elsewhere.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory });
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, port);
            kestrel.Limits.MaxRequestBodySize = LongestBody;
            if (FileHandles.Most != int.MaxValue) kestrel.Limits.MaxConcurrentConnections = FileHandles.Most / 4;
        });
        app = builder.Build();
        app.Run(Serve);
        try
        {
            WaitFor(() => app.StartAsync());
        }
        catch
        {
            ((IDisposable)app).Dispose();
            throw;
        }
        Port = new Uri(app.Urls.Single()).Port;
    }

    public int Port { get; }

    public void Dispose()
    {
        // Nobody waits for a download to end.
        WaitFor(() => app.StopAsync(new CancellationToken(canceled: true)));
        ((IDisposable)app).Dispose();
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
