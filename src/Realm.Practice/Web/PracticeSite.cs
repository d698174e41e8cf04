using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Realm.Practice.Web;

/// <summary>A request for a page. Names and values are decoded.</summary>
public sealed record PageRequest(string Path, IReadOnlyDictionary<string, string> Query, IReadOnlyDictionary<string, string> Form)
{
    /// <summary>A value of the form or the query; empty when it is missing.</summary>
    public string this[string name] => Form.GetValueOrDefault(name) ?? Query.GetValueOrDefault(name) ?? "";

    public string Method { get; init; } = "GET";
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>What was sent, byte for byte: an upload, or the form as it came.</summary>
    public byte[] Body { get; init; } = [];
}

/// <summary>A page: its bytes, or a file that is sent from the disk.</summary>
public sealed record PageAnswer(int Status, string Type, byte[] Body, string? File = null)
{
    /// <summary>Headers of the answer, beside its type and length.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>The line breaks after this part of what is left to send: a bad connection.</summary>
    public double? CutAfter { get; init; }

    /// <summary>A slow connection; 0 is as fast as it goes.</summary>
    public int BytesPerSecond { get; init; }

    /// <summary>Until this is done there is no page. It returns what the world then does to finish it.</summary>
    internal Func<Func<PageAnswer>>? Work { get; private init; }

    /// <summary>For what takes more than a few milliseconds: the world goes on while it is worked out, so <paramref name="work"/> may not touch it.</summary>
    public static PageAnswer Beside<T>(Func<T> work, Func<T, PageAnswer> then) => Failure with
    {
        Work = () =>
        {
            var result = work();
            return () => then(result);
        },
    };

    public static PageAnswer Text(string text, string type = "text/plain") => new(200, $"{type}; charset=utf-8", Encoding.UTF8.GetBytes(text));
    public static PageAnswer Json(object answer) => Text(JsonSerializer.Serialize(answer), "application/json");
    public static PageAnswer Bytes(byte[] body) => new(200, "application/octet-stream", body);
    public static PageAnswer FromFile(string path) => new(200, "application/octet-stream", [], path);

    /// <summary>A file of a folder or below it; names that lead out find nothing.</summary>
    public static PageAnswer FromFolder(string folder, string name)
    {
        if (name.Contains('\0')) return NotFound;
        string root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar, path = Path.GetFullPath(root + name);
        return path.StartsWith(root, StringComparison.Ordinal) && System.IO.File.Exists(path) ? FromFile(path) : NotFound;
    }

    public static PageAnswer Failure { get; } = new(500, "text/plain", "the page failed"u8.ToArray());
    public static PageAnswer NotFound { get; } = new(404, "text/plain", "not found"u8.ToArray());
}

/// <summary>The sum with which clients and pages sign.</summary>
public static class Signature
{
#pragma warning disable CA5351 // clients expect this one
    public static string Of(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
#pragma warning restore CA5351
}

/// <summary>The pages of the practice world. Features add theirs; without a network they are asked for with <see cref="Answer"/>.</summary>
public sealed class PracticeSite
{
    readonly Dictionary<string, Func<PageRequest, PageAnswer>> pages = [];
    readonly List<(string Path, Func<PageRequest, PageAnswer> Answer)> branches = [];

    /// <summary>Answers this very path.</summary>
    public void Page(string path, Func<PageRequest, PageAnswer> answer) => pages[path] = answer;

    /// <summary>Answers every path that begins like this.</summary>
    public void Branch(string path, Func<PageRequest, PageAnswer> answer) => branches.Add((path.TrimEnd('/') + "/", answer));

    /// <summary>Answers what nobody else does.</summary>
    public Func<PageRequest, PageAnswer> Otherwise { get; set; } = _ => PageAnswer.NotFound;

    public PageAnswer Answer(PageRequest request)
    {
        var page = Begin(request);
        while (page.Work is { } work) page = work()();
        return page;
    }

    /// <summary>The answer, or the work that it waits for.</summary>
    internal PageAnswer Begin(PageRequest request)
    {
        if (pages.TryGetValue(request.Path, out var page))
            return page(request);
        foreach (var (path, answer) in branches)
            if (request.Path.StartsWith(path, StringComparison.Ordinal))
                return answer(request);
        return Otherwise(request);
    }
}
