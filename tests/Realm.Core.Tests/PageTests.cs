/*
 * Runs once for each Markdown page of the project and checks two kinds of reference: links, with
 * their heading anchors, and plain paths in the words of the page. Leads judges the first kind
 * against the page's own folder, IsThere the second against the project root.
 */
using System.Text.RegularExpressions;

namespace Realm.Core.Tests;

/// <summary>What the project's own pages point at is there.</summary>
public sealed partial class PageTests
{
    static readonly string root = Root(AppContext.BaseDirectory);

    [GeneratedRegex(@"\]\(([^)\s]*)\)")]
    private static partial Regex Link { get; }

    /// <summary>
    /// The look-behind keeps the tail of a longer path from counting as a path from the root.
    /// </summary>
    [GeneratedRegex(@"(?<![\w/.])(?:src|content|tools|tests|docs)/[\w./*-]*\w")]
    private static partial Regex PathInWords { get; }

    [GeneratedRegex("^#+ (.+)$", RegexOptions.Multiline)]
    private static partial Regex Heading { get; }

    /// <summary>
    /// Climbs from the folder of the test binaries until Realm.slnx is found. Above the drive's
    /// root there is no parent, and Path.Combine throws on the null.
    /// </summary>
    static string Root(string folder) => File.Exists(Path.Combine(folder, "Realm.slnx")) ? folder : Root(Path.GetDirectoryName(folder)!);

    public static TheoryData<string> Pages =>
    [
        .. Directory.GetFiles(root, "*.md").Concat(new[] { "src", "content", "docs", "cases", "tools", "tests", "bench" }
            .SelectMany(folder => Directory.GetFiles(Path.Combine(root, folder), "*.md", SearchOption.AllDirectories))).Select(page => Path.GetRelativePath(root, page)),
    ];

    [Theory]
    [MemberData(nameof(Pages))]
    public void A_page_points_at_what_is_there(string page)
    {
        string file = Path.Combine(root, page), text = File.ReadAllText(file);
        var links = Link.Matches(text).Select(link => link.Groups[1].Value).Where(link => !link.Contains("://"));
        Assert.Empty(links.Where(link => !Leads(file, link)).Concat(PathInWords.Matches(text).Select(path => path.Value).Where(path => !IsThere(path))));
    }

    /// <summary>
    /// "#names" leads to a heading of the same page, "other.md#names" to one of another page.
    /// </summary>
    static bool Leads(string page, string link)
    {
        string[] parts = link.Split('#');
        string target = parts[0] == "" ? page : Path.GetFullPath(Path.Combine(Path.GetDirectoryName(page)!, parts[0]));
        return Path.Exists(target) && (parts.Length == 1 || Heading.Matches(File.ReadAllText(target)).Any(heading => Anchor(heading.Groups[1].Value) == parts[1]));
    }

    /// <summary>
    /// "The `req` field" becomes "the-req-field": punctuation goes, spaces become hyphens.
    /// </summary>
    static string Anchor(string heading) => string.Concat(heading.Trim().ToLowerInvariant().Where(letter => char.IsLetterOrDigit(letter) || letter is ' ' or '-' or '_')).Replace(' ', '-');

    static bool IsThere(string path)
    {
        if (!path.Contains('*')) return Path.Exists(Path.Combine(root, path));
        string folder = path[..path.IndexOf('*')], rest = Path.GetFileName(path);
        folder = Path.Combine(root, folder[..folder.LastIndexOf('/')]);
        return Directory.Exists(folder) && Directory.EnumerateFileSystemEntries(folder, rest, SearchOption.AllDirectories).Any();
    }
}
