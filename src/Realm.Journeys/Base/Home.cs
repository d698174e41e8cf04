using System.Web;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Game.Resources.Update;
using Realm.Practice.Web;
using Realm.Practice.World;

namespace Realm.Journeys;

/// <summary>A practice world that the game can reach, and whose time passes only when it is told so.</summary>
public interface IHome : IDisposable
{
    /// <summary>Does something in the world, on the thread that it lives on.</summary>
    T Ask<T>(Func<PracticeWorld, T> question);

    /// <summary>Gives it an order, as its console does.</summary>
    (bool Understood, string Answer) Order(string order) => Ask(world => (world.Console.TryRun(order, out string answer), answer));

    /// <summary>Lets time pass in it, and tells how late it is then.</summary>
    DateTimeOffset Pass(double seconds) => Ask(world =>
    {
        world.Advance(seconds);
        return world.Now;
    });
}

/// <summary>The world inside the loop of the game, behind a pipe in memory: each run goes exactly like the last one.</summary>
public sealed class MemoryHome : IHome
{
    readonly PracticeWorld world;
    readonly Func<string, int, INetLink> network = NetFactory.OpenLink;

    /// <param name="delay">Seconds from a request to its answer; without any it comes within the frame.</param>
    public MemoryHome(PracticeWorld world, double delay = 0)
    {
        this.world = world;
        NetFactory.OpenLink = (_, _) => delay > 0 ? new SlowLink(world, delay) : new MemoryLink(world);
        WebRequest.Stand = call => Page(world, call);
        ClientUpdate2.FileServer = "http://practice";
    }

    public T Ask<T>(Func<PracticeWorld, T> question) => question(world);

    public void Dispose()
    {
        foreach (var session in world.Sessions.ToArray()) session.Close();
        (NetFactory.OpenLink, WebRequest.Stand) = (network, null);
    }

    /// <summary>The tables and maps of an install.</summary>
    public static WorldRules ReadLand(string install)
    {
        var packages = new PackageFiles(install);
        return WorldRules.Read(packages.Open("Xml/BinData").Load<FileData>().Bytes, packages.Open("Xml/MapData").Load<FileData>().Bytes);
    }

    /// <summary>What the world's site answers; files are not its business.</summary>
    public static WebReply? Page(PracticeWorld world, WebCall call) => Read(call) is { } request ? Reply(call, world.Site.Answer(request)) : null;

    /// <summary>The same for a world that lives on a thread of its own; nothing for another address.</summary>
    public static Task<WebReply>? Page(PracticeServer server, WebCall call)
    {
        return call.Address.StartsWith($"http://127.0.0.1:{server.WebPort}/", StringComparison.Ordinal) && Read(call) is { } request ? Ask(request) : null;

        async Task<WebReply> Ask(PageRequest page) => Reply(call, await server.Answer(page).ConfigureAwait(false));
    }

    /// <summary>A request as the site gets it over the line; nothing for a file.</summary>
    static PageRequest? Read(WebCall call)
    {
        if (!Uri.TryCreate(call.Address, UriKind.Absolute, out var uri) || uri.IsFile) return null;
        var query = HttpUtility.ParseQueryString(uri.Query);
        return new PageRequest(Uri.UnescapeDataString(uri.AbsolutePath),
            query.AllKeys.OfType<string>().ToDictionary(key => key, key => query[key] ?? ""), new Dictionary<string, string>(call.Form ?? []))
        {
            Method = call.Method,
            Headers = new Dictionary<string, string>(call.Headers, StringComparer.OrdinalIgnoreCase),
            Body = call.Body,
        };
    }

    /// <summary>An answer as it comes over the line, also over a bad one.</summary>
    static WebReply Reply(WebCall call, PageAnswer answer)
    {
        var reply = new WebReply(answer.Status, answer.File == null ? answer.Body : File.ReadAllBytes(answer.File))
        {
            Headers = new Dictionary<string, string>(answer.Headers) { ["Content-Type"] = answer.Type },
        };
        if (answer.Status == 200 && call.Headers.TryGetValue("Range", out string? range)) reply = Part(reply, int.Parse(range["bytes=".Length..^1]));
        if (answer.BytesPerSecond > 0) reply = reply with { Seconds = (double)reply.Body.Length / answer.BytesPerSecond };
        return answer.CutAfter is { } cut ? Cut(reply, cut) : reply;
    }

    /// <summary>The line breaks: more was announced than comes.</summary>
    static WebReply Cut(WebReply whole, double part) => new(whole.Status, whole.Body[..(int)(whole.Body.Length * part)])
    {
        Headers = new Dictionary<string, string>(whole.Headers ?? new Dictionary<string, string>()) { ["Content-Length"] = $"{whole.Body.Length}" },
    };

    static WebReply Part(WebReply whole, int from)
    {
        bool some = from < whole.Body.Length;
        return new(some ? 206 : 416, some ? whole.Body[from..] : [])
        {
            Headers = new Dictionary<string, string>(whole.Headers ?? new Dictionary<string, string>())
            {
                ["Content-Range"] = some ? $"bytes {from}-{whole.Body.Length - 1}/{whole.Body.Length}" : $"bytes */{whole.Body.Length}",
            },
        };
    }
}
